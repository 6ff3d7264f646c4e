/*
 * Shows how far a clan has come in finding its founders, and offers one way on that depends on who
 * is looking. The constructor creates one portrait for each of the terms::FOUNDERS places;
 * showCreatingMemberList() then refills everything from the latest answer and works out the price
 * of the empty places. quickCreate() asks about that stored price before it raises the event, so
 * the list must have been shown first.
 */
#include "family/ui/lobby/ExamineFamilyDiaUI.h"

#include "family/Events.h"
#include "platform/core/ShownText.h"
#include "widgets/PublicCommonUICollection.h"

namespace family {

namespace {
constexpr double kPicture = 90;
// From the corner of the background, which has a place for each founder
constexpr QPointF kLeaderPic(62, 104), kName(174, 106), kLeader(174, 152), kCount(472, 152), kDays(62, 220);
constexpr QPointF kFounder(104, 284), kFounderStep(168, 118), kNote(62, 640);
constexpr int kColumns = 3;
constexpr double kNameWidth = 398, kLeaderWidth = 290, kCountWidth = 100, kWidth = 510, kNoteHeight = 80;

TextStyle words(double size, const QColor& color, TextStyle::Align align = TextStyle::Align::Left) {
  return {.size = size, .color = color, .bold = true, .align = align};
}
}  // namespace

ExamineFamilyDiaUI::ExamineFamilyDiaUI()
    : DialogUI({.package = "family", .background = "ReviewBG", .middle = kStageMiddle}),
      leaderPic_(kPicture),
      name_(words(26, QColor(kInk)), kNameWidth),
      leader_(words(28, QColor(kInk)), kLeaderWidth),
      count_(words(32, QColor(kInk), TextStyle::Align::Right), kCountWidth),
      days_(words(32, QColor(0xB2512B), TextStyle::Align::Center), kWidth),
      note_({.size = 24, .color = QColor(kInk)}, kWidth, kNoteHeight),
      jiechuBtn_({"family", "RemoveNormalBtn"}),
      quickCreateBtn_({"family", "QuickCreateBtnPic"}) {
  remove(shade_);  // or nobody could reach the way out
  std::vector<Part> parts = {{leaderPic_, kLeaderPic}, {name_, kName}, {leader_, kLeader},
                             {count_, kCount},         {days_, kDays}, {note_, kNote}};
  // Places fill row by row, three to a row. Founder 4 has column 4 % 3 = 1 and row 4 / 3 = 1,
  // which puts him at (104 + 168, 284 + 118) = (272, 402).
  for (int i = 0; i < terms::FOUNDERS; ++i) {
    founders_[i] = std::make_unique<PortraitUI>(kPicture);
    parts.push_back({*founders_[i],
                     kFounder + QPointF(i % kColumns * kFounderStep.x(), i / kColumns * kFounderStep.y())});
  }
  for (const Part& part : parts) part.sprite.ignoreTouches();
  arrange(parts, {background_.x(), background_.y()});
  // Both buttons are placed alike, since only one of them is visible once a clan is shown.
  placeAtBottom(jiechuBtn_);
  placeAtBottom(quickCreateBtn_);
  jiechuBtn_.onClick(this, "ClickJieChuBtnFun");
  quickCreateBtn_.onClick(this, &ExamineFamilyDiaUI::quickCreate);
}

void ExamineFamilyDiaUI::showCreatingMemberList(const CreatingFamily& family, bool isCreateUser) {
  const int count = int(family.members.size());
  // Each missing founder costs FOUNDER_PRICE. The lower bound of 0 keeps the price from turning
  // negative if the answer lists more members than there are places.
  needMoney_ = terms::FOUNDER_PRICE * std::max(0, terms::FOUNDERS - count);
  leaderPic_.show(family.leaderPicUrl);
  // The line takes markup, so the name that a player made up goes through ownWords() before the
  // quotation marks are joined to it.
  name_.setMarkup(u'“' + ownWords(family.familyname) + u'”');
  leader_.setText(family.leadernickname);
  count_.setText(QString("%1/%2").arg(count).arg(terms::FOUNDERS));
  days_.setText("Remaining " + family.dayCount + (family.dayCount.toInt() == 1 ? " Day" : " Days"));
  // Runs over the places rather than the members: places without a member are cleared of whoever
  // stood there before, and members beyond the last place are not drawn.
  for (int i = 0; i < terms::FOUNDERS; ++i)
    i < count ? founders_[i]->show(family.members[i]) : founders_[i]->clear();
  // The leader can only skip the wait, and the other founders can only leave. The note below
  // explains whichever button is visible.
  jiechuBtn_.setVisible(!isCreateUser);
  quickCreateBtn_.setVisible(isCreateUser);
  note_.setText(isCreateUser
                    ? QString("Click 'Skip' to fill in empty spaces using diamonds. (%1 diamonds/space)")
                          .arg(terms::FOUNDER_PRICE)
                    : "Click 'Leave' to leave this clan.");
}

void ExamineFamilyDiaUI::quickCreate() {
  PublicCommonUICollection::ask(QString("Do you want to spend %1 diamond%2 filling a vacancy to create?")
                                    .arg(needMoney_)
                                    .arg(needMoney_ > 1 ? "s" : ""),
                                this,
                                {.ok = [this] { raise(QuickCreateFamilyEvent({.needMoney = needMoney_})); }});
}

}  // namespace family
