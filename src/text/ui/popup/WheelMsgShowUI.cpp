/*
 * Congratulates winners of the wheel, one message at a time through the queue of the base class.
 * Each message has the form kind_name_number, and the kind picks icon and wording from a table.
 */
#include "text/ui/popup/WheelMsgShowUI.h"

#include <algorithm>

namespace {
constexpr int kFrames = 60;
constexpr double kTextX = 100, kTextY = 8, kTextWidth = 460, kTextHeight = 87;

struct Prize {
  QString kind, icon, one, several;
};
const Prize kPrizes[] = {
    {"1", "WheelMoneyiconPic", "Diamond”.", "Diamonds”."},
    {"2", "WheelVipIconPic", "VIP”.", "VIPs”."},
    {"3", "WheelSuitIconPic", "Set”.", "Sets”."},
};

// An empty number counts as one, as does anything up to 1; text that is not a number takes the
// plural.
bool isOne(const QString& number) {
  bool isNumber = true;
  return number.isEmpty() || (number.toDouble(&isNumber) <= 1 && isNumber);
}
}  // namespace

WheelMsgShowUI::WheelMsgShowUI() : NoticeQueueUI(kFrames), text_({.size = 30}, kTextWidth, kTextHeight) {
  add(pane_);
  for (Sprite* part : std::initializer_list<Sprite*>{&background_, &frame_, &prize_, &text_})
    pane_.add(*part);
  text_.moveTo(kTextX, kTextY);
}

void WheelMsgShowUI::showWheelMsg(const QString& msg) { append({msg}); }

bool WheelMsgShowUI::fill(const QString& msg) {
  const QStringList fields = msg.split('_');
  const auto prize = std::ranges::find(kPrizes, fields[0], &Prize::kind);
  // An unknown kind is turned down before picture or text is touched. "2_Ann_3" finds the VIP row
  // and ends in “3VIPs”.
  if (prize == std::end(kPrizes)) return false;
  const QString number = fields.value(2);
  prize_.show("text", prize->icon);
  text_.setText("Congratulation “" + fields.value(1) + "” for winning “" + number +
                (isOne(number) ? prize->one : prize->several));
  return true;
}
