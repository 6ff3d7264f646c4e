/*
 * Tells how a proposal was answered, in one of two notices that differ in background and text
 * width. showAll clears the form first, so the two never show together.
 */
#include "text/ui/popup/CoupleTiShiForm.h"

#include "platform/core/ShownText.h"
#include "rules/util/Characters.h"
#include "rules/util/KillGameConst.h"
#include "widgets/TextBlock.h"

CoupleTiShiForm::Notice::Notice(const QString& background, double textWidth)
    : DialogUI({.background = background}),
      text_({.size = 28, .lineSpacing = pcSpacing(5)}, textWidth),
      confirmBtn_(confirmPictures()) {
  addCloseButton();
  placeAtBottom(confirmBtn_);
  confirmBtn_.onClick(this, &Notice::close);
}

void CoupleTiShiForm::Notice::show(const QString& markup) {
  text_.setMarkup(markup);
  // Follows setMarkup, so that the layout is that of the new text.
  layMessage(text_);
}

CoupleTiShiForm::CoupleTiShiForm()
    : agreed_("CoupleAgreeFormBGPic", 480), refused_("CoupleRefuseFormBGPic", 550) {}

void CoupleTiShiForm::showAll(const QString& formType, const QString& targetNickname) {
  removeAll();
  // Any type but the agreeing one is shown as a refusal.
  const bool isAgreed = formType == KillGameConst::COUPLE_REQUEST_AGREE;
  Notice& notice = isAgreed ? agreed_ : refused_;
  notice.show('[' + ownWords(targetNickname) + ']' +
              (isAgreed ? Characters::COUPLE_AGREE_MESS : Characters::COUPLE_REFUSE_MESS));
  add(notice);
}
