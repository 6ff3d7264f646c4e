/*
 * Shows the card of one member and offers the buttons that change his standing. The owner fills it
 * in two steps: showMemberDetailInfo() for the person, showPosition() for his position and the
 * buttons that the player may use. A click changes nothing here; it raises PositionAdjustmentEvent
 * with the kind of change, and the owner, who knows whose card it is, does the rest.
 */
#include "family/ui/lobby/FamilyMemberDetailInfoUI.h"

#include "family/util/Constant.h"
#include "rules/entity/UserEntity.h"

namespace family {

namespace {
// From the corner of the background
constexpr QPointF kPicture(40, 84), kState(40, 222), kNickname(186, 40), kAddress(186, 92),
    kPosition(186, 136), kUid(290, 136);
constexpr QPointF kRank(186, 184), kCharm(228, 238), kKnown(396, 238);
constexpr double kPictureSize = 120, kButtonsY = 312, kUpX = 32, kDownX = 194, kDelX = 356;
const TextStyle kValue{.size = 24, .color = QColor(0xFFFF86)}, kNumber{.size = 24};
}  // namespace

FamilyMemberDetailInfoUI::FamilyMemberDetailInfoUI()
    : DialogUI({.package = "family", .background = "MemberDetailBG", .shade = 0.8, .middle = kStageMiddle}),
      picture_(kPictureSize),
      nickname_({.size = 30, .color = QColor(0xFFFF86), .bold = true}, 320),
      address_(kValue, 320),
      position_(kValue, 96),
      uid_(kValue, 216),
      charm_(kNumber, 110),
      known_(kNumber, 110),
      upBtn_({"family", "UpNormalBtn"}),
      downBtn_({"family", "DownNormalBtn"}),
      delBtn_({"family", "DelNormalBtn"}) {
  arrange({{captions_, {}},
           {picture_, kPicture},
           {state_, kState},
           {nickname_, kNickname},
           {address_, kAddress},
           {position_, kPosition},
           {uid_, kUid},
           {rank_, kRank},
           {charm_, kCharm},
           {known_, kKnown},
           {upBtn_, {kUpX, kButtonsY}},
           {downBtn_, {kDownX, kButtonsY}},
           {delBtn_, {kDelX, kButtonsY}}},
          {background_.x(), background_.y()});
  captions_.ignoreTouches();
  addCloseButton();
  const std::pair<ButtonUI*, Adjustment> buttons[] = {
      {&upBtn_, Adjustment::Promote}, {&downBtn_, Adjustment::Demote}, {&delBtn_, Adjustment::Boot}};
  // The three buttons differ just in the change they report. Each handler holds its own copy of
  // it, since the array is gone when the constructor ends.
  for (const auto& [button, change] : buttons)
    button->onClick(this, [this, change = change] { raise(PositionAdjustmentEvent({.change = change})); });
}

void FamilyMemberDetailInfoUI::showMemberDetailInfo(const FamilyMember& member) {
  nickname_.setText(member.nickname);
  // The id appears on the player's own card alone; on another's the line is emptied, so that
  // nothing remains from the card shown before.
  const bool isOwn = member.uid == QString::number(PublicCommonEntity::myUserEntity->uid);
  uid_.setText(isOwn ? "ID " + member.uid : QString());
  address_.setText(member.online == "0" ? QString() : Constant::getUserAddressInfo(member.userInfo));
  picture_.show(member.userPicUrl);
  charm_.setText(member.charm);
  known_.setText(member.known);
  rank_.show(member.ranklevel.toInt());
  state_.show(member);
}

// Must be called again whenever either position changes, as the buttons do not follow by
// themselves.
void FamilyMemberDetailInfoUI::showPosition(int ownPosition, int targetPosition) {
  position_.setText(Constant::getPosition(targetPosition));
  // A higher number stands higher, and equals have no power over each other. An elder (2) before a
  // member (1) may boot but not promote or demote; before another elder (2) he may do nothing. An
  // own position of -1, not known yet, leaves every button disabled.
  const bool isAbove = ownPosition > targetPosition;
  const bool isLeader = ownPosition == Constant::FAMILY_POSITION_HUIZHANG;
  for (auto* button : {&upBtn_, &downBtn_}) button->setEnabled(isAbove && isLeader);
  delBtn_.setEnabled(isAbove);
}

}  // namespace family
