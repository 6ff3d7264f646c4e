/*
 * Shows one broadcast line with an icon and a background that fit its kind and length, and takes
 * it off after a set time. A further message overwrites the one on show, as there is no queue.
 */
#include "text/ui/popup/LaBaUI.h"

#include <cmath>

namespace {
constexpr int kStayTime = 5000;
constexpr double kTextX = 54, kTextY = -3, kTextWidth = 666, kTextHeight = 76;
constexpr double kIconY = -1;  // beside one line

QString colored(const char* color, const QString& markup) {
  return QStringLiteral("<font color='%1'>%2</font>").arg(QLatin1String(color), markup);
}
}  // namespace

LaBaUI::LaBaUI() : line_({.size = 26, .color = QColor(0xFFF95D)}, kTextWidth, kTextHeight) {
  line_.moveTo(kTextX, kTextY);
  for (Sprite* part : std::initializer_list<Sprite*>{&background_, &icon_, &line_}) add(*part);
}

void LaBaUI::setLaBaMessage(const QString& type, const QString& msg, const QString& familyNickname,
                            const QString& fromGameName) {
  // Any type other than "big" counts as local.
  const bool isBig = type == "big";
  // Names are escaped because the line is markup. A local message from the family Wolves opens
  // with "Local Broadcast --【Wolves-".
  const QString from =
      isBig ? "World Broadcast --【" + fromGameName.toHtmlEscaped() + '-'
            : "Local Broadcast --【" +
                  (familyNickname.isEmpty() ? QString() : familyNickname.toHtmlEscaped() + '-');
  line_.setMarkup(colored("#ffff00", from) + colored(isBig ? "#28ff28" : "#00ffff", msg) +
                  colored("#ffff00", "】"));

  // Lines can be counted only once the text is set, and the icon is centred by the height of the
  // background chosen here.
  const bool isTall = line_.lineCount() > 1;
  background_.show("text", isTall ? "LaBa2BGPic" : "LaBa1BGPic");
  icon_.show("text", isBig ? "DaLaBaPic" : "XiaoLaBaPic");
  icon_.setY(isTall ? std::round((background_.height() - icon_.height()) / 2) : kIconY);
  closing_.once(kStayTime);
}

void LaBaUI::removeLaBaUI() {
  closing_.stop();
  removeFromParent();
  raise("CloseSpecialPopPaneEvent");
}
