/*
 * Keeps the list of a clan's members and carries out what the player decides about one of them.
 * clickFamilyMemberList() asks for the list, a tap on a row asks for that member's record and
 * opens the card, and the card's wish goes through adjust() to the web server. Once the server
 * agrees, updatePosition() or fireMember() changes members_.items in place, redraws, and raises an
 * event for the owner. targetUid_ and targetPosition_ say whom the card shows, currentPosition_
 * what the player himself may do.
 */
#include "family/ui/lobby/FamilyMemberPane.h"

#include "family/Events.h"
#include "family/util/Characters.h"
#include "rules/entity/UserEntity.h"
#include "widgets/PublicCommonUICollection.h"

namespace family {

namespace {
// From the corner of the background
constexpr QPointF kTotal(292, 97), kOnline(400, 79), kList(20, 160);
constexpr double kRowWidth = 650, kRowStep = 94, kPagerY = 930;
constexpr int kRows = 8;
}  // namespace

// Serves both the records of the list and the answer for a single card.
FamilyMember FamilyMember::of(const XmlNode& record) {
  return {.uid = record.text("uid"),
          .nickname = record.text("nickname"),
          .position = record.text("position"),
          .userInfo = record.text("userInfo"),
          .online = record.text("online"),
          .outSecond = record.text("outSecond"),
          .jindou = record.text("totaldonategold"),
          .yindou = record.text("totaldonatesilver"),
          .userPicUrl = record.text("userPicUrl"),
          .charm = record.text("charm"),
          .known = record.text("known"),
          .ranklevel = record.text("ranklevel")};
}

FamilyMemberPane::FamilyMemberPane(const FamilyEntity& family)
    : DialogUI({.package = "family", .background = "MemberBG", .shade = 0.8, .middle = kStageMiddle}),
      family_(family),
      onlineCount_({.size = 26, .bold = true}, 200),
      members_(pager_, {.rows = kRows, .stepX = kRowWidth, .stepY = kRowStep, .keepsPager = true}) {
  const double pagerX = centred(pager_.width(), background_.width());
  arrange({{total_, kTotal}, {onlineCount_, kOnline}, {members_, kList}, {pager_, {pagerX, kPagerY}}},
          {background_.x(), background_.y()});
  addCloseButton();
  members_.listen(PageWantedEvent::kType, this, &FamilyMemberPane::clickFamilyMemberList);
  // The card is filled from a fresh record and not from the row, because the row's record may lack
  // the picture, charm and rank.
  members_.listen(ItemList::kTap, this, [this](const ItemEvent& tap) {
    web_.ask(requests::kMember, {members_.items[tap.index].uid}, [this](const XmlNode& answer) {
      if (!tellRefusal(answer)) showCard(FamilyMember::of(answer));
    });
  });
  card_.listen(this, &FamilyMemberPane::adjust);
}

void FamilyMemberPane::clickFamilyMemberList() {
  // The exchange stores the current clan and hands back the former one. With 7 shown and 9 current
  // it compares 7 with 9 and clears the old figures; the next call compares 9 with 9 and leaves
  // them standing while the list is renewed. It stands first so that it runs whatever the page is.
  if (std::exchange(shownFamily_, family_.familyId) != family_.familyId || members_.page() == 0) {
    members_.awaitAnotherList();
    total_.clear();
    onlineCount_.setText({});
  }
  remove(card_);
  // An answer for a card still on its way would otherwise open that card over the new list.
  web_.giveUpAsking(requests::kMember);
  web_.ask(requests::kMembers, {}, [this](const XmlNode& answer) { showAllMemberList(answer); },
           {.failed = [this] { members_.showLastPage(); }});
}

void FamilyMemberPane::showAllMemberList(const XmlNode& answer) {
  std::vector<FamilyMember> members;
  for (const XmlNode& list : answer.children)
    for (const XmlNode& record : list.children)
      if (list.name == "allMember" && record.name == "oneMember" && !record.children.empty())
        members.push_back(FamilyMember::of(record));
  // An empty list therefore counts as a failure: the server's message is shown and the old members
  // stay.
  if (members.empty()) {  // where at least the player himself is
    WebActions::showRefusal(answer.text("message"));
    return members_.showLastPage();
  }
  // Stable, so the server's order survives within both groups: A, B, C, D with online 0, 1, 0, 1
  // become B, D, A, C.
  std::stable_partition(members.begin(), members.end(),
                        [](const FamilyMember& member) { return member.online == "1"; });
  // An answer without a position leaves the one known before.
  if (answer.child("position")) currentPosition_ = answer.text("position").toInt();
  // A card may have been opened while the list was under way, and its member need not be in the
  // new one.
  remove(card_);
  members_.showAll(std::move(members));
  showOnline();
}

// Counts what is in members_.items, so it has to run after every change to who is in there.
void FamilyMemberPane::showOnline() {
  total_.show(int(members_.items.size()));
  onlineCount_.setText(
      "Online: " + QString::number(std::ranges::count(members_.items, QString("1"), &FamilyMember::online)));
}

void FamilyMemberPane::showCard(const FamilyMember& member) {
  targetUid_ = member.uid;
  targetPosition_ = member.position.toInt();
  card_.showMemberDetailInfo(member);
  card_.showPosition(currentPosition_, targetPosition_);
  add(card_);
}

void FamilyMemberPane::adjust(const PositionAdjustmentEvent& wish) {
  // A copy, because the player answers the question later and targetUid_ may name someone else by
  // then.
  const QString uid = targetUid_;
  if (uid.isEmpty()) return;
  if (wish.change == Adjustment::Boot)
    return PublicCommonUICollection::ask(Characters::TI_CHENG_YUAN, &card_,
                                         {.ok = [this, uid] { fireFamilyMember(uid); }});
  const bool isUp = wish.change == Adjustment::Promote;
  // An elder's next step up is the lead of the clan, which the player gives away with it, so this
  // is asked first. Other promotions and all demotions go out at once.
  if (isUp && targetPosition_ == Constant::FAMILY_POSITION_FUHUIZHANG)
    return PublicCommonUICollection::ask(Characters::SHENG_HUI_ZHANG, &card_,
                                         {.ok = [this, uid] { updateFamilyMemberPosition(uid, true); }});
  updateFamilyMemberPosition(uid, isUp);
}

// The list changes when the server has agreed, with the uid and position from its answer. The last
// callback asks for the whole list anew in place of patching it.
void FamilyMemberPane::updateFamilyMemberPosition(const QString& uid, bool isUp) {
  web_.pay(
      requests::kSetPosition, {uid, isUp ? "1" : "0"},
      [this](const XmlNode& answer) {
        if (!tellRefusal(answer)) updatePosition(answer.text("targetUid"), answer.text("position").toInt());
      },
      [this] { clickFamilyMemberList(); });
}

void FamilyMemberPane::updatePosition(const QString& uid, int position) {
  const QString own = QString::number(PublicCommonEntity::myUserEntity->uid);
  const bool isHandedOver = position == Constant::FAMILY_POSITION_HUIZHANG;
  if (FamilyMember* member = find(uid)) member->position = QString::number(position);
  // A clan has one leader: when the target rises from 2 to 3, the player falls from 3 to 1. The
  // card then compares 1 with 3 and disables its buttons.
  if (isHandedOver) {
    currentPosition_ = Constant::FAMILY_POSITION_CHENGYUAN;
    if (FamilyMember* player = find(own)) player->position = QString::number(currentPosition_);
  }
  members_.redraw();
  // The card may show another member by now, whose position must not be overwritten. It is redrawn
  // in either case, as the player's own position may have changed.
  if (targetUid_ == uid) targetPosition_ = position;
  card_.showPosition(currentPosition_, targetPosition_);
  raise(UpdateUserPositionEvent({.uidStr = uid}));
  // A handover changes two members, so it is told twice.
  if (isHandedOver) raise(UpdateUserPositionEvent({.uidStr = own}));
}

void FamilyMemberPane::fireFamilyMember(const QString& uid) {
  web_.pay(
      requests::kDismiss, {uid},
      [this](const XmlNode& answer) {
        if (!tellRefusal(answer)) fireMember(answer.text("uid"));
      },
      [this] { clickFamilyMemberList(); });
}

// Unlike a change of position, this alters the number of members, so the totals are counted again.
// The card closes if it is still his.
void FamilyMemberPane::fireMember(const QString& uid) {
  std::erase_if(members_.items, [&uid](const FamilyMember& member) { return member.uid == uid; });
  members_.redraw();
  showOnline();
  if (targetUid_ == uid) remove(card_);
  raise(UpdateFamilyInfoEvent({.uidStr = uid, .joinOrLeave = kDismissed}));
}

// The pointer leads into members_.items and holds until that list is changed; callers must expect
// null for a uid that is not listed.
FamilyMember* FamilyMemberPane::find(const QString& uid) {
  const auto member = std::ranges::find(members_.items, uid, &FamilyMember::uid);
  return member == members_.items.end() ? nullptr : &*member;
}

}  // namespace family
