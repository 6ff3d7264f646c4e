/*
 * Shows one line at a time through a mask, and both kinds of news end in show(), which sets the
 * text, starts the run of a long line and sets the closing timer. Broadcasts go there directly,
 * while wins queue in wins_. close() drops a win that has had its time and shows the next, or
 * hides the strip. isWin_ tells whether the front of wins_ is the line on show.
 */
#include "text/ui/popup/LaBaUI.h"

#include <algorithm>

#include "platform/core/ShownText.h"

namespace {
constexpr int kStayTime = 5000;
constexpr int kBreath = 1200;         // before a long line runs, and at its end
constexpr double kSpeed = 0.12;       // units a millisecond
constexpr double kLongestWay = 6000;  // whatever a server sends
constexpr double kIconX = 8, kTextX = 58, kTextWidth = 650;
constexpr size_t kMostWins = 10;  // older ones are no news
constexpr char kGold[] = "#ffd75e";

struct Prize {
  QString kind;
  const char *icon, *one, *several;
};
const Prize kPrizes[] = {
    {"1", "WheelMoneyiconPic", "Diamond”.", "Diamonds”."},
    {"2", "WheelVipIconPic", "VIP”.", "VIPs”."},
    {"3", "WheelSuitIconPic", "Set”.", "Sets”."},
};

bool isOne(const QString& number) {
  bool isNumber = true;
  return number.isEmpty() || (number.toDouble(&isNumber) <= 1 && isNumber);
}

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
  // A win that is pushed aside stays at the front of wins_, and close() shows it again from its
  // start.
  isWin_ = false;
  show(colored(kGold, from) + colored(isBig ? "#b6ecac" : "#fff3d6", msg) + colored(kGold, "】"),
       isBig ? "DaLaBaPic" : "XiaoLaBaPic");
}

void LaBaUI::showWheelMsg(const QString& msg) {
  const QStringList fields = msg.split('_');
  const auto prize = std::ranges::find(kPrizes, fields[0], &Prize::kind);
  if (prize == std::end(kPrizes)) return;
  // The last field is the number and all between is the nickname: "1_a_b_5" gives "a_b" and "5".
  // With "1_a" the index is held at 2, so "a" remains the nickname and the number is empty.
  const qsizetype last = std::max(qsizetype(2), fields.size() - 1);  // a nickname may have "_" in it too
  const QString nickname = fields.mid(1, last - 1).join('_'), number = fields.value(last);
  const QString words = "Congratulation “" + ownWords(nickname) + "” for winning “" + number.toHtmlEscaped() +
                        (isOne(number) ? prize->one : prize->several);
  // The oldest win goes, but not the one on show: then isWin_ counts as 1 and the second is
  // erased, as close() will still pop the first.
  if (wins_.size() == kMostWins) wins_.erase(wins_.begin() + isWin_);
  wins_.push_back({prize->icon, colored(kGold, words)});
  if (!isVisible()) showWin();
}

void LaBaUI::showWin() {
  isWin_ = true;
  show(wins_.front().markup, wins_.front().icon);
}

void LaBaUI::show(const QString& markup, const char* icon) {
  line_.setMarkup(markup);
  line_.moveTo(kTextX, centred(line_.textHeight(), background_.height()));
  icon_.show("text", icon);
  icon_.moveTo(kIconX, centred(icon_.height(), background_.height()));

  // Zero or less when the line fits, and then nothing runs.
  const double way = std::min(line_.textWidth() - kTextWidth, kLongestWay);
  start_ = Clock::now();
  way > 0 ? frames_.everyFrame() : frames_.stop();
  setVisible(true);
  // A way of 600 takes 5000 ms plus two pauses of 1200, about 7400 in all. A way of 120 would need
  // only 3400, so the 5000 hold.
  closing_.once(way > 0 ? std::max(kStayTime, 2 * kBreath + int(way / kSpeed)) : kStayTime);
}

void LaBaUI::run() {
  const double way = line_.textWidth() - kTextWidth, run = double(Clock::now() - start_ - kBreath) * kSpeed;
  // During the first pause the run is negative and is held at 0, so the line stands still; at the
  // end it stops with its last letter at the edge.
  line_.setX(kTextX - std::clamp(run, 0.0, way));
  if (run >= way) frames_.stop();
}

void LaBaUI::close() {
  frames_.stop();
  // The flag is cleared along with the pop, so that a win is dropped once only.
  if (std::exchange(isWin_, false)) wins_.pop_front();
  if (!wins_.empty()) return showWin();
  setVisible(false);
}
