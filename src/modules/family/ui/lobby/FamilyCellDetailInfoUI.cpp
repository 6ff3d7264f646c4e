/*
 * Shows one clan in detail and takes an application to it. showFamilyCellDetailInfo() stores the
 * clan's id, the type of its list and the score it asks for, and apply() later decides from these.
 * For type "1" the event goes out at once, without words. Otherwise the player's score is checked
 * and the request form opens on top, whose commit button raises the same event with his text.
 */
#include "family/ui/lobby/FamilyCellDetailInfoUI.h"

#include "family/Events.h"
#include "family/util/Characters.h"
#include "rules/entity/UserEntity.h"
#include "widgets/PublicCommonUICollection.h"

namespace family {

namespace {
// From the corner of the background
constexpr QPointF kName(32, 40), kPicture(46, 196), kFacts(224, 134), kProfile(40, 500),
    kIntroduction(40, 620);
constexpr double kPictureSize = 154;
constexpr double kTextWidth = 544, kIntroductionHeight = 200;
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
      profile_({.size = 28}, kTextWidth),
      facts_({.caption = ColumnUI::captionOf(24), .valueX = 126, .valueWidth = 236, .height = 300}),
      introduction_({.size = 28, .lineSpacing = 2, .isOwn = true}, kTextWidth, kIntroductionHeight),
      leaderPic_(kPictureSize),
      applyBtn_({"family", "FamilyApplyNormalBtn"}) {
  const std::vector<Part> parts = {{captions_, {}},  {name_, kName},       {leaderPic_, kPicture},
                                   {facts_, kFacts}, {profile_, kProfile}, {introduction_, kIntroduction}};
  for (const Part& part : parts) part.sprite.ignoreTouches();
  arrange(parts, {background_.x(), background_.y()});
  placeAtBottom(applyBtn_);
  addCloseButton();
  applyBtn_.onClick(this, &FamilyCellDetailInfoUI::apply);
  // The form is a member and is used again for each clan. The id is read on commit, so it is that
  // of the clan on show.
  familyApplyRequestUI_.listen("ClickCommitBtn", this, [this] {
    remove(familyApplyRequestUI_);
    raise(FamilyApplyRequestEvent({.familyId = familyId_, .applyRequest = familyApplyRequestUI_.text()}));
  });
}

void FamilyCellDetailInfoUI::showFamilyCellDetailInfo(const FamilyDetail& family,
                                                      const QString& conditionType) {
  // A form left open for the clan shown before must go, or its words would be sent to this one.
  remove(familyApplyRequestUI_);
  familyId_ = family.familyId;
  conditionType_ = conditionType;
  targetScore_ = CommonMethod::wholeNumber(family.joinrequest);
  name_.setText(family.familyname);
  facts_.show({{"Tag", family.familynickname},
               {"Leader", family.nickname},
               {"Founded", family.createtime},
               {"Members", family.membercount + '/' + family.maxmembercount},
               {"Points", family.joinrequest}});
  profile_.setText(family.recruitintroduction);
  introduction_.setText(family.familyintroduction);
  leaderPic_.show(family.userPicUrl);
  // Types "0" and "1" can apply; any other, "" included, leaves the button disabled. apply()
  // relies on this when it treats everything but "1" as recruiting.
  applyBtn_.setEnabled(conditionType == "0" || conditionType == "1");
}

void FamilyCellDetailInfoUI::apply() {
  if (conditionType_ == "1") return raise(FamilyApplyRequestEvent({.familyId = familyId_}));
  // A target of 0 means that no score is asked for. Reaching the target is enough: with 1500
  // needed, 1500 points open the form and 1499 bring the message.
  if (targetScore_ != 0 && targetScore_ > PublicCommonEntity::myUserEntity->score)
    return PublicCommonUICollection::showMessage(Characters::SCORE_NOT_ENOUGH);
  // Emptied at each opening, so words meant for another clan do not turn up again.
  familyApplyRequestUI_.initTextValue();
  add(familyApplyRequestUI_);
}

}  // namespace family
