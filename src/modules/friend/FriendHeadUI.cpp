/*
 * Builds the bar's title and buttons once, then lets each screen choose among them. The
 * constructor places the buttons but does not add them, so none appears before showBtns names it.
 * setTitle shows a picture where there is one for the title and plain words otherwise, and centres
 * the picture together with the count.
 */
#include "friend/FriendHeadUI.h"

#include <QHash>
#include <cmath>

namespace mirbkillfriend {

namespace {

// Nicknames leave room for a button on either side.
constexpr double kNicknameWidth = 500, kCountGap = 8;
constexpr double kReturnX = 10;

// All buttons but the way back.
struct ButtonRow {
  const char *picture, *name, *event;
  double margin;  // from the right
};
// The order must follow the enum Button after Return, since showBtns takes an index for a Button.
// These buttons are placed from the right edge, so two shown together would overlap.
constexpr ButtonRow kButtons[] = {
    {"", "+Add", "ClickAddFriendBtn", 24},
    {"", "Ignore Unread", "ClickIgnoreMessageBtn", 20},
    {"ExtendsBtn", "", "ClickExtendsBtn", 10},
    {"TalkPersonalInfoBtn", "", "ClickTalkPersonalInfoBtn", 10},
    {"RefreshFriendListBtn", "", "ClickRefreshFriendListBtn", 20},
};
constexpr double kTextBtnReach = 20;  // a touch this far beside the words counts

// Keys are the exact titles given to setTitle; a title that is missing here is written as text.
const QHash<QString, QString> kTitlePics{
    {"Message", "MessageHeadPic"}, {"Details", "DetailsHeadPic"}, {"Blocklist", "BlacklistHeadPic"},
    {"Follower", "FansHeadPic"},   {"Friend", "FriendHeadPic"},   {"Add Friend", "AddFriendHeadPic"}};

}  // namespace

FriendHeadUI::FriendHeadUI()
    : titleText_({.size = 36, .align = TextStyle::Align::Center}, kNicknameWidth), count_({.size = 36}) {
  background_.ignoreTouches();
  titlePic_.ignoreTouches();
  count_.ignoreTouches();
  add({background_, titlePic_, titleText_, count_});
  titleText_.setText("X");  // names written smaller keep the middle of this line
  titleText_.moveTo((background_.width() - kNicknameWidth) / 2,
                    centred(titleText_.height(), background_.height()));
  // Return must be the first one in, because its enum value 0 is its index.
  buttons_.push_back(std::make_unique<ReturnBtnUI>(ButtonPictures{"friend", "FriendReturnBtn"}));
  buttons_[Return]->setX(kReturnX);
  buttons_[Return]->onClick(this, "ClickReturnBtn");
  for (const ButtonRow& row : kButtons) {
    ButtonUI& button = *buttons_.emplace_back(std::make_unique<CommonBtnUI>(
        CommonBtnUI::Look{.package = "friend", .normal = row.picture, .color = 0xFFE3B0}, row.name));
    button.setX(std::round(background_.width() - button.width() - row.margin));
    // Only buttons with words get the wider reach; pictures keep their own bounds.
    if (*row.name) button.setTouchMargin(kTextBtnReach);
    button.onClick(this, row.event);
  }
  for (const auto& button : buttons_) button->setY(centred(button->height(), background_.height()));
}

void FriendHeadUI::setTitle(const QString& title, int count) {
  const QString picture = kTitlePics.value(title);
  titlePic_.show("friend", picture);
  titleText_.setText(picture.isEmpty() ? title : "");
  count_.setText(count < 0 ? "" : '(' + QString::number(count) + ')');
  const auto place = [this](Sprite& part, double x) {
    part.moveTo(std::round(x), centred(part.height(), background_.height()));
  };
  // Picture, gap and count are centred as one. On a bar 720 wide, a picture of 120 and a count of
  // 52 start at (720 - 120 - 60) / 2 = 270, and the count stands at 398.
  const double gap = count < 0 ? 0 : kCountGap + count_.width();
  const double left = (background_.width() - titlePic_.width() - gap) / 2;
  place(titlePic_, left);
  place(count_, left + titlePic_.width() + kCountGap);
}

void FriendHeadUI::showBtns(const std::vector<Button>& buttons) {
  for (int i = 0; i < int(buttons_.size()); ++i)
    std::ranges::find(buttons, Button(i)) == buttons.end() ? remove(*buttons_[i]) : add(*buttons_[i]);
}

}  // namespace mirbkillfriend
