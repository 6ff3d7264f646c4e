/*
 * Turns a message into a prize picture and one sentence, while the base class queues the messages
 * and gives each its frames. A message whose prize kind is not in kPrizes is refused by fill.
 */
#include "text/ui/popup/WheelMsgShowUI.h"

#include <algorithm>

#include "platform/core/ShownText.h"
#include "rules/ApplicationConst.h"
#include "widgets/TextBlock.h"

namespace {
constexpr int kFrames = 60;
constexpr double kY = 368;  // between two rows of seats at a table
constexpr QRectF kText(104, 8, 440, 87);

struct Prize {
  QString kind, icon, one, several;
};
const Prize kPrizes[] = {
    {"1", "WheelMoneyiconPic", "Diamond”.", "Diamonds”."},
    {"2", "WheelVipIconPic", "VIP”.", "VIPs”."},
    {"3", "WheelSuitIconPic", "Set”.", "Sets”."},
};

// Chooses the wording: "1", "0.5" and an empty text take the singular, "2" the plural. A text that
// is no number reads as 0, so isNumber has to be checked too, and it gets the plural.
bool isOne(const QString& number) {
  bool isNumber = true;
  return number.isEmpty() || (number.toDouble(&isNumber) <= 1 && isNumber);
}
}  // namespace

WheelMsgShowUI::WheelMsgShowUI() : NoticeQueueUI(kFrames), text_({.size = 30}) {
  add({background_, frame_, prize_, text_});
  setX((ApplicationConst::SCREEN_WIDTH - background_.width()) / 2);
}

void WheelMsgShowUI::showWheelMsg(const QString& msg) { append({msg}); }

bool WheelMsgShowUI::fill(const QString& msg) {
  const QStringList fields = msg.split('_');
  const auto prize = std::ranges::find(kPrizes, fields[0], &Prize::kind);
  if (prize == std::end(kPrizes)) return false;
  // "2_a_b_3" has four fields, so last is 3, the nickname "a_b" and the number "3". The lower
  // bound of 2 keeps "2_a" readable: the nickname is "a" and the number is empty.
  const qsizetype last = std::max(qsizetype(2), fields.size() - 1);  // a nickname may have "_" in it too
  const QString nickname = fields.mid(1, last - 1).join('_'), number = fields.value(last);
  prize_.show("text", prize->icon);
  text_.setMarkup("Congratulation “" + ownWords(nickname) + "” for winning “" + number.toHtmlEscaped() +
                  (isOne(number) ? prize->one : prize->several));
  layTextBlock(text_, kText);
  return true;
}

void WheelMsgShowUI::step(int frame) { passBy(frame, kY); }
