/*
 * Sets up a titled dialog with a close button and nothing else.
 */
#include "text/ui/popup/ContactusForm.h"

ContactusForm::ContactusForm()
    : DialogUI({.background = "ContactusBGPic", .shade = 0.8, .title = "Contact Us", .titleSize = 45}) {
  addCloseButton();
}
