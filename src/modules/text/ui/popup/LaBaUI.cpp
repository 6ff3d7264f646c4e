#include "text/ui/popup/LaBaUI.h"

#include "platform/core/ShownText.h"

namespace {
constexpr int kStayTime = 5000;
constexpr int kBreath = 1200;         // before a long line runs, and at its end
constexpr double kSpeed = 0.12;       // units a millisecond
constexpr double kLongestWay = 6000;  // whatever a server sends
constexpr double kIconX = 8, kTextX = 58, kTextWidth = 650;

QString colored(const char* color, const QString& markup) {
  return QStringLiteral("<font color='%1'>%2</font>").arg(QLatin1String(color), markup);
}
}  // namespace

LaBaUI::LaBaUI() : window_(kTextWidth, background_.height(), Qt::black), line_({.size = 24}) {
  ignoreTouches();
  line_.setSingleLine(true);
  line_.setMask(&window_);
  window_.setX(kTextX);
  add({background_, icon_, window_, line_});
  close();
}

void LaBaUI::setLaBaMessage(const QString& type, const QString& msg, const QString& familyNickname,
                            const QString& fromGameName) {
  const bool isBig = type == "big";
  const QString from = isBig ? "World Broadcast --【" + fromGameName.toHtmlEscaped() + '-'
                             : "Local Broadcast --【" +
                                   (familyNickname.isEmpty() ? QString() : ownWords(familyNickname) + '-');
  line_.setMarkup(colored("#ffd75e", from) + colored(isBig ? "#b6ecac" : "#fff3d6", msg) +
                  colored("#ffd75e", "】"));
  line_.moveTo(kTextX, centred(line_.textHeight(), background_.height()));
  icon_.show("text", isBig ? "DaLaBaPic" : "XiaoLaBaPic");
  icon_.moveTo(kIconX, centred(icon_.height(), background_.height()));

  const double way = std::min(line_.textWidth() - kTextWidth, kLongestWay);
  start_ = Clock::now();
  way > 0 ? frames_.everyFrame() : frames_.stop();
  setVisible(true);
  closing_.once(way > 0 ? std::max(kStayTime, 2 * kBreath + int(way / kSpeed)) : kStayTime);
}

void LaBaUI::run() {
  const double way = line_.textWidth() - kTextWidth, run = double(Clock::now() - start_ - kBreath) * kSpeed;
  line_.setX(kTextX - std::clamp(run, 0.0, way));
  if (run >= way) frames_.stop();
}

void LaBaUI::close() {
  frames_.stop();
  setVisible(false);
}
