/*
 * Builds a season from a server answer in which each "CompetitionHall" child is one champion and
 * also carries the season's title and number.
 */
#include "halloffame/Season.h"

#include <algorithm>

#include "platform/core/Xml.h"
#include "rules/util/CommonMethod.h"

namespace halloffame {

// The champions name their season. One without any is the season that was asked for.
Season Season::read(const XmlNode& answer, int asked) {
  // An endflag of 0 marks the latest season, which MainCDC asks for again after each opening.
  Season season{.number = asked, .isLatest = CommonMethod::wholeNumber(answer.text("endflag")) == 0};
  for (const XmlNode& hall : answer.children) {
    if (hall.name != "CompetitionHall") continue;
    season.name = hall.text("title");
    // A number of 0 or less is passed over, so the one already set stays. If the children differ,
    // the last positive number wins, and likewise the last title.
    if (const int number = CommonMethod::wholeNumber(hall.text("season")); number > 0) season.number = number;
    season.champions.push_back({.nickname = hall.text("nickname"),
                                .userpic = hall.text("userpic"),
                                .userfigure = hall.text("userfigure"),
                                .gamedate = hall.text("gamedate"),
                                .score = CommonMethod::wholeNumber(hall.text("score")),
                                .number = CommonMethod::wholeNumber(hall.text("number"))});
  }
  // The pages rely on the order of the days; champions with the same number stay in the order of
  // the answer.
  std::ranges::stable_sort(season.champions, {}, &Champion::number);
  return season;
}

QString Season::ordinal() const {
  static const QStringList words = {"",      "First", "Second",  "Third",  "Fourth",
                                    "Fivth", "Sixth", "Seventh", "Eighth", "Ninth"};
  // The list covers numbers up to 9, so 3 gives "Third Season"; 12 lies beyond it and gives "12th
  // Season".
  const QString word = number < words.size() ? words.value(number) : QString("%1th").arg(number);
  return word + " Season";
}

}  // namespace halloffame
