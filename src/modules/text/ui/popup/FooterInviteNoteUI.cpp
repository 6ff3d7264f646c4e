/*
 * Keeps the invitations in a vector whose last entry is the one on show. The owner calls
 * saveOneInfo and then showInvite, which draws that entry and starts its ten seconds. A refusal
 * shortens the vector and draws again, and once it is empty the cancel event goes out. The ignore
 * button only flips a flag, which refuse() reads here and the owner through its getter.
 */
#include "text/ui/popup/FooterInviteNoteUI.h"

#include <cmath>

#include "platform/core/ShownText.h"
#include "rules/StringHelper.h"

namespace {
constexpr size_t kMost = 5;
constexpr int kStayTime = 10'000;
constexpr double kMargin = 40, kTextMiddle = 60, kButtonsY = 92;
constexpr int kWidestName = 20, kWidestTable = 8;
}  // namespace

FooterInviteNoteUI::FooterInviteNoteUI()
    : text_({.size = 30, .color = QColor(0xFAC529)}),
      agreeBtn_({"text", "AgreeYaoQingBtnPic"}),
      refuseBtn_({"text", "RefuseYaoQingBtnPic"}),
      ignoreBtn_({"text", "HulueVipBtnPic"}) {
  add(background_);
  text_.ignoreTouches();
  add(text_);
  double x = kMargin;
  for (Sprite* button : Sprites{&agreeBtn_, &refuseBtn_, &ignoreBtn_}) {
    button->moveTo(x, kButtonsY + centred(button->height(), agreeBtn_.height()));
    add(*button);
    x += button->width() + kMargin;
  }
  agreeBtn_.onClick(this, &FooterInviteNoteUI::agree);
  refuseBtn_.onClick(this, &FooterInviteNoteUI::refuse);
  ignoreBtn_.onClick(this, &FooterInviteNoteUI::switchIgnoring);
}

// Of several invitations by the same player the first one counts, with its table.
void FooterInviteNoteUI::saveOneInfo(const QString& nickName, const QString& tableId) {
  // A repeat keeps its old place too, so it does not become the newest.
  for (const Invitation& known : invitations_)
    if (known.nickName == nickName) return;
  if (invitations_.size() == kMost) invitations_.erase(invitations_.begin());
  invitations_.push_back({nickName, tableId});
}

bool FooterInviteNoteUI::showInvite() {
  if (invitations_.empty()) return false;
  leaving_.once(kStayTime);
  forgetPress();  // nobody has read this one
  const auto& [nickName, tableId] = invitations_.back();
  // Both values go in by one arg call, so a "%2" inside a nickname stays as it is.
  text_.setMarkup(QString("<font color=\"#ffc000\">%1</font> invite you to room %2 .")
                      .arg(ownWords(StringHelper::subStr(nickName, kWidestName)),
                           StringHelper::subStr(tableId, kWidestTable).toHtmlEscaped()));
  // The width follows the scale, so the scale of the last text must go before this one is
  // measured. On a strip 600 wide 520 remain: a text of 650 shrinks to 0.8, one of 400 keeps 1.
  text_.setScale(1);
  text_.setScale(std::min(1.0, (background_.width() - 2 * kMargin) / text_.width()));
  text_.moveTo(centred(text_.width(), background_.width()), std::round(kTextMiddle - text_.height() / 2));
  return true;
}

void FooterInviteNoteUI::agree() {
  if (invitations_.empty()) return;
  // A copy, as clear() destroys the entry.
  const QString tableId = invitations_.back().tableId;
  invitations_.clear();
  raise(InviteTogetherGameEvent({.tableId = tableId}));
}

void FooterInviteNoteUI::refuse() {
  if (huLueVipFlg_)
    invitations_.clear();
  else if (!invitations_.empty())
    invitations_.pop_back();
  if (!showInvite()) raise("ClickCancelBtnEvent");
}

void FooterInviteNoteUI::switchIgnoring() {
  huLueVipFlg_ = !huLueVipFlg_;
  huLueVipFlg_ ? ignoreBtn_.showSelBtn() : ignoreBtn_.showNomalBtn();
}
