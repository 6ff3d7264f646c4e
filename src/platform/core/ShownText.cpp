#include "platform/core/ShownText.h"

#include <QList>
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

// They have no width, whatever a typeface knows of them.
static bool isUnseen(char32_t sign) {
  constexpr std::pair<char32_t, char32_t> kEmpty[] = {{0x34F, 0x34F},   {0x115F, 0x1160}, {0x17B4, 0x17B5},
                                                      {0x180B, 0x180D}, {0x180F, 0x180F}, {0x2065, 0x2065},
                                                      {0x2800, 0x2800}, {0x3164, 0x3164}, {0xFE00, 0xFE0F},
                                                      {0xFFA0, 0xFFA0}, {0xFFF0, 0xFFF8}, {0xE0000, 0xE0FFF}};
  return sign >= 0xAD && (QChar::category(sign) == QChar::Other_Format ||
                          std::ranges::any_of(kEmpty, [sign](const auto& range) {
                            return sign >= range.first && sign <= range.second;
                          }));
}

// Behind many blanks, or when no line may end at them, the rest would begin the next line. So one ordinary
// blank stays of each row, without what nobody sees in it.
static QString withPlainBlanks(const QString& text) {
  QList<uint> line;
  for (const uint sign : text.toUcs4()) {
    const bool isBetween = sign <= 0xFFFF && (isBlank(QChar(sign)) || breaksLine(QChar(sign)));
    if (!line.isEmpty() && line.last() == u' ' && (isBetween || isUnseen(sign))) continue;
    if (sign > 0xFFFF || !turnsWriting(QChar(sign))) line << (isBetween ? u' ' : sign);
  }
  return QString::fromUcs4(reinterpret_cast<const char32_t*>(line.constData()), line.size());
}

QString shownText(const QString& text, LineBreaks breaks) {
  const auto isPlain = [](QChar sign) { return !breaksLine(sign) && !turnsWriting(sign); };
  if (breaks == LineBreaks::Blanks) {
    const auto isOrdinary = [](QChar sign) { return sign >= u' ' && sign < u'\u007f'; };
    return std::ranges::all_of(text, isOrdinary) && !text.contains("  ") ? text : withPlainBlanks(text);
  }
  if (std::ranges::all_of(text, isPlain)) return text;
  QString shown = text;
  shown.replace("\r\n", "\n").removeIf(turnsWriting);
  std::ranges::replace_if(shown, breaksLine, u'\n');
  return shown;
}

QString ownWords(const QString& text) { return ownMarkup(text.toHtmlEscaped()); }

QString ownMarkup(const QString& markup) { return markup.isEmpty() ? markup : "<bdi>" + markup + "</bdi>"; }

QString visibleName(const QString& name) {
  QList<uint> signs = name.toUcs4();
  signs.removeIf(isUnseen);
  for (uint& sign : signs)
    if (QChar::isSpace(sign)) sign = u' ';
  return QString::fromUcs4(reinterpret_cast<const char32_t*>(signs.constData()), signs.size());
}
