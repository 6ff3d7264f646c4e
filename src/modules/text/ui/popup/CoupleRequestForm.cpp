/*
 * Shows a proposal and turns the player's choice into one event. setObj has to come first, since
 * answer sends the stored proposal back along with the flag. Answering does not take the form off.
 */
#include "text/ui/popup/CoupleRequestForm.h"

#include <cmath>

#include "platform/core/ShownText.h"
#include "rules/util/Characters.h"
#include "rules/util/KillGameConst.h"
#include "widgets/TextBlock.h"

namespace {
constexpr double kTextWidth = 550;
constexpr double kButtonGap = 60, kButtonsAbove = 40;
}  // namespace

CoupleRequestForm::CoupleRequestForm()
    : DialogUI({.background = "CoupleRequestFormBGPic"}),
      text_({.size = 28, .lineSpacing = pcSpacing(5)}, kTextWidth),
      agreeBtn_(confirmPictures()),
      refuseBtn_({"text", "JuJueBtnPic", Hover::Pressed}) {
  addCloseButton();
  closeBtn_.setLeadsBack(false);  // it refuses
  placeAtBottom(agreeBtn_, kButtonsAbove);
  placeAtBottom(refuseBtn_, kButtonsAbove);
  // Moves the buttons apart from one common place by half a width and half the gap: at a width of
  // 200 each goes 130, which leaves 60 between two equal buttons.
  const double aside = std::round((agreeBtn_.width() + kButtonGap) / 2);
  agreeBtn_.setX(agreeBtn_.x() - aside);
  refuseBtn_.setX(refuseBtn_.x() + aside);

  agreeBtn_.onClick(this, [this] { answer(KillGameConst::COUPLE_REQUEST_AGREE); });
  refuseBtn_.onClick(this, &CoupleRequestForm::close);
}

void CoupleRequestForm::setObj(const CoupleProposal& obj) {
  obj_ = obj;
  // The nickname is another player's text inside markup, hence ownWords.
  text_.setMarkup('[' + ownWords(obj.fromNickname) + ']' + Characters::COUPLE_REQUEST_MESS);
  layMessage(text_);
}

void CoupleRequestForm::close() { answer(KillGameConst::COUPLE_REQUEST_REFUSE); }

void CoupleRequestForm::answer(const QString& operateFlg) {
  CoupleAgreeOrRefuseEvent event;
  event.operateFlg = operateFlg;
  event.obj = obj_;
  raise(event);
}
