#include "platform/core/ShownText.h"

#include <QList>
#include <algorithm>

static bool breaksLine(char32_t sign) {
  return (sign >= '\n' && sign <= '\r') || sign == 0x85 || sign == 0x2028 || sign == 0x2029;
}

bool turnsWriting(QChar sign) {
  return (sign >= u'\u202a' && sign <= u'\u202e') || (sign >= u'\u2066' && sign <= u'\u2069');
}

template <size_t size>
static bool isIn(const std::pair<char32_t, char32_t> (&ranges)[size], char32_t sign) {
  return std::ranges::any_of(
      ranges, [sign](const auto& range) { return sign >= range.first && sign <= range.second; });
}

// As empty as a blank and no blank by name.
static bool isFiller(char32_t sign) {
  constexpr std::pair<char32_t, char32_t> kFillers[] = {
      {0x115F, 0x1160}, {0x2800, 0x2800}, {0x3164, 0x3164}, {0xFFA0, 0xFFA0}, {0x1D159, 0x1D159}};
  return sign > 0x7F && isIn(kFillers, sign);
}

// They leave no trace, whatever a typeface knows of them.
static bool isUnseen(char32_t sign) {
  constexpr std::pair<char32_t, char32_t> kEmpty[] = {
      {0x34F, 0x34F},     {0x17B4, 0x17B5},   {0x180B, 0x180D},  {0x180F, 0x180F},
      {0x2065, 0x2065},   {0xFE00, 0xFE0F},   {0xFFF0, 0xFFF8},  {0xFFFC, 0xFFFC},
      {0x11D45, 0x11D45}, {0x11D97, 0x11D97}, {0xE0000, 0xE0FFF}};
  // Signs of Arabic, Syriac and Kaithi numbers; they hold others together, but can be seen.
  constexpr std::pair<char32_t, char32_t> kSeen[] = {{0x600, 0x605},    {0x6DD, 0x6DD}, {0x70F, 0x70F},
                                                     {0x890, 0x891},    {0x8E2, 0x8E2}, {0x110BD, 0x110BD},
                                                     {0x110CD, 0x110CD}};
  if (sign >= ' ' && sign < 0x7F) return false;
  const QChar::Category category = QChar::category(sign);
  return category == QChar::Other_Control || (category == QChar::Other_Format && !isIn(kSeen, sign)) ||
         isIn(kEmpty, sign);
}

// As wide as a sentence: a name of them would have lines of its own.
static bool isVast(char32_t sign) {
  constexpr std::pair<char32_t, char32_t> kVast[] = {{0x2E3A, 0x2E3B}, {0xFDFD, 0xFDFD}, {0x12000, 0x1254F}};
  return isIn(kVast, sign);
}

// Behind many blanks, or when no line may end at them, the rest would begin the next line. So one ordinary
// blank stays of each row, without what nobody sees in it.
static QString withPlainBlanks(const QString& text) {
  QList<uint> line;
  for (const uint sign : text.toUcs4()) {
    const bool isBlank = QChar::isSpace(sign) || isFiller(sign) || breaksLine(sign);
    if (!line.isEmpty() && line.last() == ' ' && (isBlank || isUnseen(sign))) continue;
    if (sign > 0xFFFF || !turnsWriting(QChar(sign))) line << (isBlank ? ' ' : sign);
  }
  return QString::fromUcs4(reinterpret_cast<const char32_t*>(line.constData()), line.size());
}

QString shownText(const QString& text, LineBreaks breaks) {
  const auto isPlain = [](QChar sign) { return !breaksLine(sign.unicode()) && !turnsWriting(sign); };
  if (breaks == LineBreaks::Blanks) {
    const auto isOrdinary = [](QChar sign) { return sign >= u' ' && sign < u'\u007f'; };
    return std::ranges::all_of(text, isOrdinary) && !text.contains("  ") ? text : withPlainBlanks(text);
  }
  if (std::ranges::all_of(text, isPlain)) return text;
  QString shown = text;
  shown.replace("\r\n", "\n").removeIf(turnsWriting);
  std::ranges::replace_if(
      shown, [](QChar sign) { return breaksLine(sign.unicode()); }, u'\n');
  return shown;
}

QString ownWords(const QString& text) { return ownMarkup(text.toHtmlEscaped()); }

QString ownMarkup(const QString& markup) { return markup.isEmpty() ? markup : "<bdi>" + markup + "</bdi>"; }

QString visibleName(const QString& name) {
  QList<uint> signs = name.toUcs4();
  signs.removeIf(
      [](uint sign) { return !QChar::isSpace(sign) && (isFiller(sign) || isUnseen(sign) || isVast(sign)); });
  const QString seen = QString::fromUcs4(reinterpret_cast<const char32_t*>(signs.constData()), signs.size());
  return withPlainBlanks(seen).normalized(QString::NormalizationForm_C);
}

QString latinTwin(const QString& name) {
  constexpr QStringView kOthers = u"αасԁεеԍιіıӏμмνοоѕτтυуү", kLatin = u"aacdeegiiilmmnoosttyyy";
  QString twin = name.normalized(QString::NormalizationForm_KD).toCaseFolded();
  twin.removeIf([](QChar sign) { return sign.isMark(); });
  for (QChar& letter : twin)
    if (const qsizetype at = kOthers.indexOf(letter); at >= 0) letter = kLatin[at];
  return twin;
}
