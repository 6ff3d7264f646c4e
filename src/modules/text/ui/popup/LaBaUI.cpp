#include "text/ui/popup/LaBaUI.h"

namespace {
constexpr int kStayTime = 5000;
constexpr double kY = 282;  // below the lobby's filter, between two rows of seats at a table
constexpr double kTextX = 54, kTextWidth = 656, kTextHeight = 76;  // two lines

QString colored(const char* color, const QString& markup) {
  return QStringLiteral("<font color='%1'>%2</font>").arg(QLatin1String(color), markup);
}
}  // namespace

LaBaUI::LaBaUI() : line_({.size = 26, .color = QColor(0xFFF95D)}, kTextWidth, kTextHeight) {
  setY(kY);
  add({background_, icon_, line_});
}

void LaBaUI::setLaBaMessage(const QString& type, const QString& msg, const QString& familyNickname,
                            const QString& fromGameName) {
  const bool isBig = type == "big";
  const QString from =
      isBig ? "World Broadcast --【" + fromGameName.toHtmlEscaped() + '-'
            : "Local Broadcast --【" +
                  (familyNickname.isEmpty() ? QString() : familyNickname.toHtmlEscaped() + '-');
  line_.setMarkup(colored("#ffff00", from) + colored(isBig ? "#28ff28" : "#00ffff", msg) +
                  colored("#ffff00", "】"));

  const int lines = std::min(line_.lineCount(), 2);
  background_.show("text", lines > 1 ? "LaBa2BGPic" : "LaBa1BGPic");
  icon_.show("text", isBig ? "DaLaBaPic" : "XiaoLaBaPic");
  icon_.setY(centred(icon_.height(), background_.height()));
  line_.moveTo(kTextX, centred(line_.textHeight() * lines / line_.lineCount(), background_.height()));
  closing_.once(kStayTime);
}

void LaBaUI::removeLaBaUI() {
  closing_.stop();
  removeFromParent();
  raise("CloseSpecialPopPaneEvent");
}
