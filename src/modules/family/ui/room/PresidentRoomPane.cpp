/*
 * Adds a table, a column of buttons and a badge with the number of applicants to the common room.
 * The constructor places what never changes, while showFamily() decides by the player's position
 * which buttons he sees and stacks them without gaps. The buttons only raise events; the dialogs
 * are members that others open, and initRoomPane() takes them off again.
 */
#include "family/ui/room/PresidentRoomPane.h"

#include "family/util/Constant.h"
#include "widgets/OnStage.h"

namespace family {

namespace {

constexpr double kScale = 1.2, kTableY = 434;
constexpr double kRight = 12, kTop = 150, kGap = 20, kBadgeStandsOut = 5;

}  // namespace

PresidentRoomPane::PresidentRoomPane()
    : RoomPane({.location = Constant::FAMILY_LOCATIN_LEADER_ROOM,
                .background = "PresidentRoomBGPic",
                .seats = Constant::PRESIDENT_ROOM_RENWU_LOCAL,
                .scale = kScale}),
      initiateAskBtn_({"family", "PresidentRoomInitiateAskBtnPic"}),
      modifyProfileBtn_({"family", "PresidentRoomModifyProfileBtnPic"}),
      noticeBoardBtn_({"family", "PresidentRoomNoticeBoardBtnPic"}),
      familyListBtn_({"family", "PresidentFamilyListBtnPic"}) {
  table_.ignoreTouches();
  table_.moveTo(centredOnStage(table_), kTableY);
  // The base constructor has already filled scene_ with the seats, the hindmost first. Index 1
  // therefore puts the table in front of that one seat and behind the others.
  scene_.addAt(table_, 1);  // the leader sits behind it
  const std::pair<ThreeStatusWithNoteCommonBtnUI*, QString> buttons[] = {
      {&initiateAskBtn_, "ShowInitiateAskUIEvent"},
      {&modifyProfileBtn_, "ShowModifyProfileUIEvent"},
      {&noticeBoardBtn_, "ShowNoticeBoardUIEvent"},
      {&familyListBtn_, "ShowFamilyListUIEvent"}};
  // Only x is set here, because y depends on which buttons are shown and comes from showFamily().
  for (const auto& [button, event] : buttons) {
    button->setX(ApplicationConst::SCREEN_WIDTH - button->width() - kRight);
    scene_.add(*button);
    button->onClick(this, event);
  }
  applyCount_.ignoreTouches();
  // The badge can be placed once and for all: its button heads the column for everyone, so it is
  // always at kTop.
  applyCount_.moveTo(initiateAskBtn_.x() - kBadgeStandsOut, kTop - kBadgeStandsOut);
  scene_.add(applyCount_);
}

void PresidentRoomPane::initRoomPane() {
  // Dialogs are removed, not closed: close() of the notice board would also throw away a notice
  // that is being written.
  RoomPane::initRoomPane();
  chat.setLargeFlg(false);
  for (Sprite* dialog :
       Sprites{&initiateAskListDiaUI, &modifyProfileDiaUI, &modifyFamilyNameDiaUI, &modifyFamilyNicknameDiaUI,
               &modifyFamilyMemberCountDiaUI, &noticeBoardPublishDiaUI})
    remove(*dialog);
}

void PresidentRoomPane::showFamily(const FamilyEntity& family) {
  const bool leads = family.familyPosition == Constant::FAMILY_POSITION_HUIZHANG;
  const std::pair<ThreeStatusWithNoteCommonBtnUI*, bool> buttons[] = {{&initiateAskBtn_, true},
                                                                      {&modifyProfileBtn_, leads},
                                                                      {&noticeBoardBtn_, family.isLeading()},
                                                                      {&familyListBtn_, leads}};
  // A hidden button does not move top on, so the next one takes its place. With buttons 80 high
  // the holder of the top position sees four, at 150, 250, 350 and 450; if only isLeading() holds,
  // the applicants' button is at 150 and the notice board at 250.
  for (double top = kTop; const auto& [button, isShown] : buttons) {
    button->setVisible(isShown);
    button->setY(top);
    if (isShown) top += button->height() + kGap;
  }
  applyCount_.setUIText(QString::number(family.applyCount));
  applyCount_.setVisible(family.isLeading() && family.applyCount > 0);
}

}  // namespace family
