/*
 * Hands out the program's fonts: the first call of typeFont() registers the carried font files,
 * once, and latinSigns() swaps the family of what typeFont() gives.
 */
#include "platform/view/Fonts.h"

#include <QDir>
#include <QFontDatabase>
#include <algorithm>

// Where systems lack the typeface, the application brings it along.
static void addCarriedFonts() {
  for (const QFileInfo& font : QDir(":/fonts").entryInfoList())
    QFontDatabase::addApplicationFont(font.filePath());
}

QFont typeFont(double size, bool bold) {
  static const bool isReady = (addCarriedFonts(), true);
  Q_UNUSED(isReady);
  QFont font(QStringLiteral("Noto Sans CJK SC"));
  // Qt takes no pixel size below 1, so 0.3 becomes 1.
  font.setPixelSize(std::clamp(qRound(size), 1, 400));
  font.setBold(bold);
  font.setHintingPreference(QFont::PreferNoHinting);
  return font;
}

QFont latinSigns(double size, bool bold) {
  QFont font = typeFont(size, bold);
  font.setFamily(QStringLiteral("Noto Sans CJK KR"));
  return font;
}
