/*
 * Trims, measures and screens typed texts. Widths are counted in UTF-16 units, two for each above
 * 255 and one for the others, both when measuring and when cutting.
 */
#include "rules/StringHelper.h"

#include <QRegularExpression>
#include <algorithm>

#include "platform/core/ShownText.h"
#include "rules/ForbiddenWords.h"
#include "terms/Terms.h"

namespace {
constexpr QStringView kBlanks = u" \u3000\r";
constexpr QStringView kRefusedSigns = u",;|:\"'./!@#$%^&*_{}\\<>[] \u3000";
const QRegularExpression kStaff(terms::STAFF);

bool isBlank(QChar c) { return kBlanks.contains(c); }
}  // namespace

QString StringHelper::trim(const QString& str) { return trimBack(trimFront(str)); }

QString StringHelper::trimFront(const QString& str) {
  // In a text of nothing but blanks the search ends at the end, and mid() from there is empty.
  return str.mid(std::ranges::find_if_not(str, isBlank) - str.begin());
}

QString StringHelper::trimBack(const QString& str) {
  qsizetype size = str.size();
  while (size > 0 && isBlank(str[size - 1])) --size;
  return str.first(size);
}

int StringHelper::getStringByteLength(const QString& str) {
  return int(str.size() + std::ranges::count_if(str, [](QChar c) { return c.unicode() > 255; }));
}

QString StringHelper::subStr(const QString& text, int width) {
  const QString str = shownText(text, LineBreaks::Blanks);
  for (qsizetype i = 0; i < str.size(); ++i) {
    width -= str[i].unicode() > 255 ? 2 : 1;
    // With width 5, "abcdef" has 0 left after "e" and -1 at "f", giving "abcde..."; the dots come
    // on top of the width. If the second half of a surrogate pair no longer fits, the first half
    // goes too, lest half a character remain.
    if (width < 0) return str.first(str[i].isLowSurrogate() ? i - 1 : i) + "...";
  }
  return str;
}

bool StringHelper::checkStrLegal(const QString& str) {
  // The signs are sought in the text as typed, the staff pattern in its latinTwin.
  return std::ranges::none_of(str, [](QChar c) { return kRefusedSigns.contains(c); }) &&
         !latinTwin(str).contains(kStaff);
}

bool StringHelper::checkStrForbid(const QString& str) {
  return std::ranges::none_of(kForbiddenWords, [&](const QString& word) { return str.contains(word); });
}
