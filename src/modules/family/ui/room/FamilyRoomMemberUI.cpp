/*
 * Turns the server's text into a list of members and draws it as a paged grid with a count. A
 * whole list replaces the items, while a join or a leave edits them in place, with the uid telling
 * members apart. These paths meet in showChange(), which takes the grid and the number from the
 * same items.
 */
#include "family/ui/room/FamilyRoomMemberUI.h"

#include <cmath>

namespace family {

namespace {
constexpr double kPortrait = 65, kPortraitLeft = 5;
constexpr double kNameLeft = 80, kNameTop = 8, kNameWidth = 168, kCharmGap = 6;
constexpr double kBubbleLeft = 18, kCaptionGap = 10;
constexpr double kLeft = 24, kTop = 102, kStepX = 270, kStepY = 91, kPagerRight = 8;
constexpr int kMostShown = 99;
}  // namespace

RoomMember RoomMember::of(const QString& record) {
  // Fields 1 and 3 are not used. value() gives an empty string past the end, so a short record
  // leaves blanks instead of failing: "7#,#x#,#Ann" gives uid 7 and nickname Ann, without charm or
  // picture.
  const QStringList fields = record.split("#,#");
  return {.uid = fields.value(0),
          .nickname = fields.value(2),
          .charm = fields.value(4),
          .picture = fields.value(5)};
}

FamilyRoomMemberCellUI::FamilyRoomMemberCellUI()
    : portrait_(kPortrait),
      name_({.size = 23, .bold = true}, kNameWidth),
      charm_(
          {.size = 20, .bold = true, .outline = TextStyle::Outline::Thin, .outlineColor = QColor(0xB3202A)}) {
  portrait_.moveTo(kPortraitLeft, centred(kPortrait, background_.height()));
  name_.moveTo(kNameLeft, kNameTop);
  heart_.moveTo(kNameLeft, background_.height() - heart_.height() - kNameTop);
  charm_.moveTo(heart_.x() + heart_.width() + kCharmGap, heart_.y());
  add({background_, portrait_, name_, heart_, charm_});
  ignoreTouches();  // there is nothing to do with them
}

void FamilyRoomMemberCellUI::show(const RoomMember& member) {
  portrait_.show(member.picture);
  name_.setText(member.nickname);
  charm_.setText(member.charm);
}

FamilyRoomMemberUI::FamilyRoomMemberUI()
    : caption_({.size = 36, .outline = TextStyle::Outline::Thin}),
      members_(pager_, {.columns = 2, .rows = 3, .stepX = kStepX, .stepY = kStepY, .keepsPager = true}) {
  const double middle = band_.height() / 2;
  bubble_.moveTo(kBubbleLeft, std::round(middle - bubble_.height() / 2));
  count_.moveTo(kBubbleLeft + bubble_.width() / 2, middle);
  caption_.setText("Online Member");
  caption_.moveTo(kBubbleLeft + bubble_.width() + kCaptionGap,
                  std::round(middle - caption_.textHeight() / 2));
  members_.moveTo(kLeft, kTop);
  pager_.moveTo(background_.width() - pager_.width() - kPagerRight,
                background_.height() - pager_.height() - kPagerRight);
  add({background_, band_, bubble_, count_, caption_, pager_, members_});
  // Starts from an empty list, so that the bubble reads 0 until the server has told of somebody.
  allRestRoomMemberInfoToClient({});
}

void FamilyRoomMemberUI::allRestRoomMemberInfoToClient(const QString& list) {
  std::vector<RoomMember> members;
  // Without SkipEmptyParts an empty list would still give one blank member, and so would a
  // separator at the end.
  for (const QString& record : list.split("&;&", Qt::SkipEmptyParts))
    members.push_back(RoomMember::of(record));
  members_.showAll(std::move(members));
  showChange();
}

void FamilyRoomMemberUI::restRoomJoinMemberInfoToClient(const QString& record, const QString& type) {
  const RoomMember member = RoomMember::of(record);
  const auto known = std::ranges::find(members_.items, member.uid, &RoomMember::uid);
  if (member.uid.isEmpty()) return;
  // A known uid is overwritten where it stands, whatever the type, so a repeated join neither
  // doubles the member nor moves him. A new one is added for type "0" alone.
  if (known != members_.items.end())
    *known = member;
  else if (type == "0")
    members_.items.push_back(member);
  showChange();
}

void FamilyRoomMemberUI::restRoomLeaveMemberInfoToClient(const QString& uid) {
  // An unknown uid removes nothing.
  std::erase_if(members_.items, [&uid](const RoomMember& member) { return member.uid == uid; });
  showChange();
}

void FamilyRoomMemberUI::showChange() {
  members_.redraw();
  const int count = int(members_.items.size());
  // 99 still shows as 99, and 100 as 99+.
  count_.show(count > kMostShown ? QString::number(kMostShown) + '+' : QString::number(count));
}

}  // namespace family
