#include "platform/core/ShownText.h"

#include <algorithm>

static bool breaksLine(QChar sign) {
  return (sign >= u'\n' && sign <= u'\r') || sign == u'\u0085' || sign == u'\u2028' || sign == u'\u2029';
}

bool turnsWriting(QChar sign) {
  return (sign >= u'\u202a' && sign <= u'\u202e') || (sign >= u'\u2066' && sign <= u'\u2069');
}

QString shownText(const QString& text, LineBreaks breaks) {
  const auto isPlain = [](QChar sign) { return !breaksLine(sign) && !turnsWriting(sign); };
  if (std::ranges::all_of(text, isPlain)) return text;
  QString shown = text;
  shown.replace("\r\n", "\n").removeIf(turnsWriting);
  std::ranges::replace_if(shown, breaksLine, breaks == LineBreaks::Kept ? u'\n' : u' ');
  return shown;
}
