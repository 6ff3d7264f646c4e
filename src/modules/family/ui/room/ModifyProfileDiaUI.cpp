/*
 * Shows the leader his clan's details and lets him edit two texts, while name, tag and size are
 * changed elsewhere through events. Data arrives in two steps: showAllInfo() brings the details
 * and the texts, showFamily() the name, tag and size. showAllInfo() has to come first, because the
 * member count it keeps is only written out by showFamily(). On a press of the OK button the texts
 * stay in their fields, where the handler of the event fetches them through the two getters.
 */
#include "family/ui/room/ModifyProfileDiaUI.h"

#include "family/util/Constant.h"
#include "terms/Terms.h"
#include "widgets/ByteLimits.h"

namespace family {

namespace {

constexpr double kPortrait = 118;
constexpr double kValueLeft = 176, kValueWidth = 300, kButtonLeft = 540;
constexpr double kNameTop = 34, kTagTop = 96, kLeaderTop = 152, kTimeTop = 204, kMembersTop = 252,
                 kScoreTop = 300;
constexpr QPointF kPortraitPlace(476, 158);
constexpr double kFieldLeft = 34, kFieldWidth = 556, kHintLeft = 380;
constexpr double kRecruitingTop = 400, kRecruitingHeight = 44, kIntroductionTop = 518,
                 kIntroductionHeight = 160;
constexpr double kHintAbove = 48, kRecruitDemandTop = 706;
const TextStyle kValue{.size = 30}, kSmallValue{.size = 24}, kHint{.size = 23, .color = QColor(0xB9BCE6)};

QString hint(int bytes) { return QString("（< %1 Words）").arg(bytes); }

}  // namespace

ModifyProfileDiaUI::ModifyProfileDiaUI()
    : DialogUI(
          {.package = "family", .background = "ModifyProfileDiaBGPic", .shade = 0.8, .middle = kStageMiddle}),
      name_({.size = 36, .bold = true, .outline = TextStyle::Outline::Thin}, kValueWidth + 40),
      tag_(kValue, kValueWidth),
      leader_(kValue, kValueWidth - 10),
      createTime_(kSmallValue, kValueWidth - 10),
      members_(kSmallValue, 110),
      score_(kSmallValue, kValueWidth),
      portrait_(kPortrait),
      nameBtn_({"family", "ModifyFamilyNameBtnPic"}),
      tagBtn_({"family", "ModifyFamilyNameBtnPic"}),
      memberCountBtn_({"family", "ModifyFamilyMemberCountBtnPic"}),
      recruitingHint_(kHint),
      introductionHint_(kHint),
      recruiting_(kValue, kFieldWidth, kRecruitingHeight),
      introduction_(kValue, kFieldWidth, kIntroductionHeight),
      okBtn_({"family", "QDBtnPic"}) {
  // Each limit and the hint above its field come from the same constant, in bytes. Whoever changes
  // one has to change the other, or the player reads a limit that does not hold.
  recruiting_.limits = byteLimits(Constant::RECRUIT_INTRODUCE_MAX_CHARS);
  introduction_.limits = byteLimits(terms::FAMILY_TEXT_LENGTH);
  introduction_.setSeveralLines(true);
  recruitingHint_.setText(hint(Constant::RECRUIT_INTRODUCE_MAX_CHARS));
  introductionHint_.setText(hint(terms::FAMILY_TEXT_LENGTH));
  // Places are measured from the corner of the background. The table holds references, so the loop
  // moves and adds the members themselves, and its order is also the order in which they are
  // stacked.
  const struct {
    Sprite& part;
    double x, y;
  } parts[] = {{name_, kValueLeft, kNameTop},
               {tag_, kValueLeft, kTagTop},
               {leader_, kValueLeft, kLeaderTop},
               {createTime_, kValueLeft, kTimeTop},
               {members_, kValueLeft, kMembersTop},
               {score_, kValueLeft, kScoreTop},
               {portrait_, kPortraitPlace.x(), kPortraitPlace.y()},
               {nameBtn_, kButtonLeft, kNameTop},
               {tagBtn_, kButtonLeft, kTagTop - 2},
               {memberCountBtn_, kValueLeft + 120, kMembersTop - 6},
               {recruitingHint_, kHintLeft, kRecruitingTop - kHintAbove},
               {introductionHint_, kHintLeft, kIntroductionTop - kHintAbove},
               {recruiting_, kFieldLeft, kRecruitingTop},
               {introduction_, kFieldLeft, kIntroductionTop},
               {recruitDemand_, kFieldLeft - 10, kRecruitDemandTop}};
  for (const auto& [part, x, y] : parts) {
    part.moveTo(background_.x() + x, background_.y() + y);
    add(part);
  }
  placeAtBottom(okBtn_, 20);
  // The loop has already added it. This second call is about the stacking order, since okBtn_ has
  // been placed in the meantime.
  add(recruitDemand_);  // above all, for its tip
  addCloseButton();
  nameBtn_.onClick(this, "ModifyFamilyNameEvent");
  tagBtn_.onClick(this, "ModifyFamilyNicknameEvent");
  memberCountBtn_.onClick(this, "ModifyFamilyMemberCountEvent");
  okBtn_.onClick(this, "CommitModifyFamilyProfileEvent");
  for (Sprite* button : {&nameBtn_, &tagBtn_, &memberCountBtn_}) button->setTouchMargin(14);
  // The row of recruiting buttons raises this event itself; passed on from here, it reaches those
  // who listen to the dialog alone.
  relay(recruitDemand_, {ClickRecruitLevelBtnEvent::kType});
}

// Only keeps the member count: members_ shows its old text until showFamily() runs.
void ModifyProfileDiaUI::showAllInfo(const MyFamilyDetail& family) {
  memberCount_ = family.memberCount;
  leader_.setText(family.nickName);
  portrait_.show(family.largePic);
  createTime_.setText(family.createTime);
  score_.setText(family.joinRequest);
  // Both fields are overwritten, so a call while the leader is typing discards what he has typed.
  recruiting_.setText(family.recruitIntroduction);
  introduction_.setText(family.familyIntroduction);
}

// Leaves the two input fields alone, so it can run after a change of name or size without
// disturbing what is being typed. With a kept count of 37 and a maximum of 50 it writes "37/50";
// before any showAllInfo() the count is 0.
void ModifyProfileDiaUI::showFamily(const FamilyEntity& family) {
  name_.setText(family.familyName);
  tag_.setText(family.familyNickName);
  members_.setText(QString("%1/%2").arg(memberCount_).arg(family.familyMaxMemberCount));
}

}  // namespace family
