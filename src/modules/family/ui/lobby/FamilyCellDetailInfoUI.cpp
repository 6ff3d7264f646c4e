#include "family/ui/lobby/FamilyCellDetailInfoUI.h"

#include "family/Events.h"
#include "family/util/Characters.h"
#include "rules/entity/UserEntity.h"
#include "widgets/PublicCommonUICollection.h"

namespace family {

namespace {
// From the corner of the background
constexpr QPointF kName(32, 40), kPicture(46, 196), kProfile(40, 500), kIntroduction(40, 620);
constexpr double kPictureSize = 154;
constexpr double kValueX = 350, kFirstValueY = 134, kStep = 60, kValueWidth = 236;
constexpr double kTextWidth = 544, kIntroductionHeight = 200;
const TextStyle kValue{.size = 28, .bold = true};
}  // namespace

FamilyCellDetailInfoUI::FamilyCellDetailInfoUI()
    : DialogUI(
          {.package = "family", .background = "FamilyDetailBGPic", .shade = 0.8, .middle = kStageMiddle}),
      name_({.size = 40,
             .bold = true,
             .align = TextStyle::Align::Center,
             .outline = TextStyle::Outline::Thin,
             .outlineColor = QColor(0xD16039)},
            560),
      tag_(kValue, kValueWidth),
      leader_(kValue, kValueWidth),
      createTime_(kValue, kValueWidth),
      members_(kValue, kValueWidth),
      score_(kValue, kValueWidth),
      profile_({.size = 28}, kTextWidth),
      introduction_({.size = 28, .lineSpacing = 2, .isOwn = true}, kTextWidth, kIntroductionHeight),
      leaderPic_(kPictureSize),
      applyBtn_({"family", "FamilyApplyNormalBtn"}) {
  std::vector<Part> parts = {{captions_, {}},
                             {name_, kName},
                             {leaderPic_, kPicture},
                             {profile_, kProfile},
                             {introduction_, kIntroduction}};
  double y = kFirstValueY;
  for (LineUI* value : {&tag_, &leader_, &createTime_, &members_, &score_}) {
    parts.push_back({*value, {kValueX, y}});
    y += kStep;
  }
  for (const Part& part : parts) part.sprite.ignoreTouches();
  arrange(parts, {background_.x(), background_.y()});
  placeAtBottom(applyBtn_);
  addCloseButton();
  applyBtn_.onClick(this, &FamilyCellDetailInfoUI::apply);
  familyApplyRequestUI_.listen("ClickCommitBtn", this, [this] {
    remove(familyApplyRequestUI_);
    raise(FamilyApplyRequestEvent({.familyId = familyId_, .applyRequest = familyApplyRequestUI_.text()}));
  });
}

void FamilyCellDetailInfoUI::showFamilyCellDetailInfo(const FamilyDetail& family,
                                                      const QString& conditionType) {
  remove(familyApplyRequestUI_);
  familyId_ = family.familyId;
  conditionType_ = conditionType;
  targetScore_ = CommonMethod::wholeNumber(family.joinrequest);
  name_.setText(family.familyname);
  tag_.setText(family.familynickname);
  leader_.setText(family.nickname);
  createTime_.setText(family.createtime);
  members_.setText(family.membercount + '/' + family.maxmembercount);
  score_.setText(family.joinrequest);
  profile_.setText(family.recruitintroduction);
  introduction_.setText(family.familyintroduction);
  leaderPic_.show(family.userPicUrl);
  applyBtn_.setEnabled(conditionType == "0" || conditionType == "1");
}

void FamilyCellDetailInfoUI::apply() {
  if (conditionType_ == "1") return raise(FamilyApplyRequestEvent({.familyId = familyId_}));
  if (targetScore_ != 0 && targetScore_ > PublicCommonEntity::myUserEntity->score)
    return PublicCommonUICollection::showMessage(Characters::SCORE_NOT_ENOUGH);
  familyApplyRequestUI_.initTextValue();
  add(familyApplyRequestUI_);
}

}  // namespace family
