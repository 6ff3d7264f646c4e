#include "platform/core/ShownText.h"

#include <algorithm>

static bool breaksLine(QChar sign) {
  return (sign >= u'\n' && sign <= u'\r') || sign == u'\u0085' || sign == u'\u2028' || sign == u'\u2029';
}

// Some signs are as empty as a blank and no blank by name.
static bool isBlank(QChar sign) {
  return sign.isSpace() || sign == u'\u2800' || sign == u'\u3164' || sign == u'\uffa0';
}

bool turnsWriting(QChar sign) {
  return (sign >= u'\u202a' && sign <= u'\u202e') || (sign >= u'\u2066' && sign <= u'\u2069');
}

QString shownText(const QString& text, LineBreaks breaks) {
  const bool areKept = breaks == LineBreaks::Kept;
  const auto isPlain = [](QChar sign) { return !breaksLine(sign) && !turnsWriting(sign); };
  const auto areBlank = [](QChar first, QChar second) { return isBlank(first) && isBlank(second); };
  if (std::ranges::all_of(text, isPlain) &&
      (areKept || std::ranges::adjacent_find(text, areBlank) == text.end()))
    return text;
  QString shown = text;
  shown.replace("\r\n", "\n").removeIf(turnsWriting);
  std::ranges::replace_if(shown, breaksLine, areKept ? u'\n' : u' ');
  // Behind many blanks, the rest would begin the next line.
  if (!areKept) shown.erase(std::unique(shown.begin(), shown.end(), areBlank), shown.end());
  return shown;
}

QString ownWords(const QString& text) { return ownMarkup(text.toHtmlEscaped()); }

QString ownMarkup(const QString& markup) { return markup.isEmpty() ? markup : "<bdi>" + markup + "</bdi>"; }
