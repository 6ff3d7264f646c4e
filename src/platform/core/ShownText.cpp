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

static bool isUnseen(char32_t sign) {
  constexpr std::pair<char32_t, char32_t> kEmpty[] = {
      {0x34F, 0x34F},   {0x115F, 0x1160}, {0x17B4, 0x17B5}, {0x180B, 0x180D}, {0x180F, 0x180F},
      {0x2800, 0x2800}, {0x3164, 0x3164}, {0xFE00, 0xFE0F}, {0xFFA0, 0xFFA0}, {0xE0100, 0xE01EF}};
  return QChar::category(sign) == QChar::Other_Format ||
         std::ranges::any_of(
             kEmpty, [sign](const auto& range) { return sign >= range.first && sign <= range.second; });
}

QString visibleName(const QString& name) {
  QList<uint> signs = name.toUcs4();
  signs.removeIf(isUnseen);
  return QString::fromUcs4(reinterpret_cast<const char32_t*>(signs.constData()), signs.size());
}
