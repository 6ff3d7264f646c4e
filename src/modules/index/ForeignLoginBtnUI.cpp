/*
 * Lines up the buttons from a table that pairs each with its event, so the order in the table is
 * the order on the screen.
 */
#include "index/ForeignLoginBtnUI.h"

namespace {
constexpr double kGap = 24;
}  // namespace

ForeignLoginBtnUI::ForeignLoginBtnUI()
    : facebook_({"index", "FaceBookLoginBtnPic"}),
      google_({"index", "GoogleLoginBtnPic"}),
      twitter_({"index", "TwitterLoginBtnPic"}) {
  const std::pair<ThreeStatusWithNoteCommonBtnUI*, QString> buttons[] = {
      {&facebook_, "ClickFacebookLoginBtn"},
      {&google_, "ClickGoogleLoginBtn"},
      {&twitter_, "ClickTwitterLoginBtn"}};
  double x = 0;
  for (const auto& [button, event] : buttons) {
    button->moveTo(x, 0);
    // The real widths count: a first button 100 wide puts the second at 124.
    x += button->width() + kGap;
    add(*button);
    button->onClick(this, event);
  }
}
