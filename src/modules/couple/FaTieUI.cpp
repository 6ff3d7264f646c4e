/*
 * Builds the dialog in which a player writes a notice and sees its price. The send button only
 * raises an event; the owner does the posting and calls posted when it has succeeded, so until
 * then the text stays for another try.
 */
#include "couple/FaTieUI.h"

#include "terms/Terms.h"

namespace couple {

namespace {
constexpr double kPaperTop = 104, kPaperMargin = 12, kPriceTop = 314;
}  // namespace

FaTieUI::FaTieUI()
    : DialogUI({.package = "couple", .background = "JiaoYouBG", .middle = kStageMiddle}),
      input_({.size = 26, .color = QColor(0xB2512B)}, paper_.width() - 2 * kPaperMargin,
             paper_.height() - 2 * kPaperMargin),
      price_({.size = 24, .color = QColor(kInk), .align = TextStyle::Align::Center}, background_.width()),
      send_({"couple", "XinJianNormalBtn"}) {
  // All places are reckoned from the background, which the base class has already put in position.
  const double left = background_.x() + centred(paper_.width(), background_.width()),
               top = background_.y() + kPaperTop;
  paper_.moveTo(left, top);
  input_.moveTo(left + kPaperMargin, top + kPaperMargin);
  input_.setSeveralLines(true);
  input_.setPlaceholder("Who are you, and whom do you look for?");
  input_.limits = {.length = terms::COUPLES_NOTICE_LENGTH};
  price_.moveTo(background_.x(), background_.y() + kPriceTop);
  price_.setText(QString("A notice costs %1 diamonds.").arg(terms::COUPLES_NOTICE));
  price_.ignoreTouches();
  add({paper_, input_, price_});
  placeAtBottom(send_);
  addCloseButton();
  send_.onClick(this, "ClickFaTieEvent");
}

void FaTieUI::posted() {
  // Emptied here, so that the same dialog does not offer the old notice when it is shown again.
  input_.setText({});
  removeFromParent();
}

}  // namespace couple
