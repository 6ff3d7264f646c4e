#include "platform/view/Fonts.h"

#include <algorithm>

QFont typeFont(double size, bool bold) {
  QFont font(QStringLiteral("Noto Sans CJK SC"));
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
