/*
 * Parses the server's text into chests with their awards. Both formats go through read() and
 * differ in the field that holds the prizes and in whether a draw type comes along.
 */
#include "gameluckybox/Chest.h"

#include "rules/util/CommonMethod.h"

namespace gameluckybox {

namespace {

// Without a drawTypeField every award gets 0, which is Common. Otherwise the chest's one number
// goes to all its prizes.
std::vector<Chest> read(const QString& text, int prizesField, int drawTypeField = -1) {
  std::vector<Chest> chests;
  for (const QString& chest : text.split('&', Qt::SkipEmptyParts)) {
    const QStringList fields = chest.split(':');
    const int drawType = drawTypeField < 0 ? 0 : CommonMethod::wholeNumber(fields.value(drawTypeField));
    Chest& read = chests.emplace_back();
    for (const Prize& prize : Prize::listOf(fields.value(prizesField)))
      read.awards.push_back({.prize = prize, .drawType = drawType});
  }
  return chests;
}

}  // namespace

std::vector<Chest> Chest::onOffer(const QString& awardInfo) { return read(awardInfo, 2); }
std::vector<Chest> Chest::bought(const QString& allAwardInfo) { return read(allAwardInfo, 3, 1); }

}  // namespace gameluckybox
