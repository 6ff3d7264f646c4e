/*
 * Builds a titled dialog from the parts of DialogUI and leaves the screen at its close button.
 */
#include "widgets/ContactusForm.h"

#include "rules/CommonEventName.h"

ContactusForm::ContactusForm()
    : DialogUI({.background = "ContactusBGPic", .shade = 0.8, .title = "Contact Us", .titleSize = 45}) {
  addCloseButton();
  closeBtn_.listen(CommonEventName::CommonBtnClickEvent, this, [this] { removeFromParent(); });
}
