/*
 * Builds the founding form once and raises one ClickFamilyFoundEvent from its four fields. The
 * constructor places the fields and writes the fixed prices, while showBalances() fills in what
 * the player owns, both on open() and at each balance event. The button leads to found(), which
 * only asks a question; the event leaves from the answer's ok callback. Nothing here compares the
 * balances with the price or takes the form off the screen, so both are up to whoever handles the
 * event.
 */
#include "family/ui/lobby/CreateFamilyDiaUI.h"

#include "family/Events.h"
#include "family/util/Constant.h"
#include "platform/core/ShownText.h"
#include "rules/entity/UserEntity.h"
#include "terms/Terms.h"
#include "widgets/ByteLimits.h"
#include "widgets/PublicCommonUICollection.h"

namespace family {

namespace {
// From the corner of the background, whose captions stand above and beside these
constexpr double kInputX = 52, kWidth = 518, kHeight = 42, kIntroductionHeight = 132;
constexpr double kName = 136, kTag = 238, kProfile = 340, kIntroduction = 440;
// Prices and balances form a small table: silver stands in the column at 268 and money in the one
// at 440, with the cost row at 624 and the player's own row at 690.
constexpr double kCostY = 624, kOwnY = 690, kFirst = 268, kSecond = 440, kNumberWidth = 120;
const TextStyle kInput{.size = 30}, kSmallInput{.size = 26},
    kNumber{.size = 28, .color = QColor(0x783D0E), .bold = true};
}  // namespace

CreateFamilyDiaUI::CreateFamilyDiaUI()
    : DialogUI({.package = "family", .background = "FamilyCreateBG", .shade = 0.8, .middle = kStageMiddle}),
      name_(kInput, kWidth, kHeight),
      tag_(kInput, kWidth, kHeight),
      profile_(kSmallInput, kWidth, kHeight),
      introduction_(kSmallInput, kWidth, kIntroductionHeight),
      costSilver_(kNumber, kNumberWidth),
      costMoney_(kNumber, kNumberWidth),
      silver_(kNumber, kNumberWidth),
      money_(kNumber, kNumberWidth),
      familyFoundBtn_({"family", "FamilyFoundNormalBtn"}) {
  arrange({{name_, {kInputX, kName}},
           {tag_, {kInputX, kTag}},
           {profile_, {kInputX, kProfile}},
           {introduction_, {kInputX, kIntroduction}},
           {costSilver_, {kFirst, kCostY}},
           {costMoney_, {kSecond, kCostY}},
           {silver_, {kFirst, kOwnY}},
           {money_, {kSecond, kOwnY}}},
          {background_.x(), background_.y()});
  name_.limits = byteLimits(terms::FAMILY_NAME_LENGTH);
  // The tag is limited by a plain length, unlike the other three fields, which go through
  // byteLimits(). The placeholder quotes the same constant, so the two cannot drift apart.
  tag_.limits = {.length = terms::FAMILY_NICKNAME_LENGTH};
  tag_.setPlaceholder(QString("Up to %1 letters").arg(terms::FAMILY_NICKNAME_LENGTH));
  profile_.limits = byteLimits(Constant::RECRUIT_INTRODUCE_MAX_CHARS);
  introduction_.limits = byteLimits(terms::FAMILY_TEXT_LENGTH);
  introduction_.setSeveralLines(true);
  costSilver_.setText(QString::number(terms::CREATE_FAMILY_COST_SILVER));
  costMoney_.setText(QString::number(terms::CREATE_FAMILY_COST_MONEY));
  placeAtBottom(familyFoundBtn_);
  addCloseButton();
  familyFoundBtn_.onClick(this, &CreateFamilyDiaUI::found);
  // Keeps the balances current while the form is open, for instance when the player tops up before
  // he confirms.
  PublicCommonEntity::myUserEntity->listen(UserEntity::kBalanceChangeEvent, this,
                                           &CreateFamilyDiaUI::showBalances);
}

void CreateFamilyDiaUI::open() {
  for (InputField* input : {&name_, &tag_, &profile_, &introduction_}) input->setText({});
  showBalances();
}

void CreateFamilyDiaUI::showBalances() {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  money_.setText(CommonMethod::balanceText(player.money));
  silver_.setText(CommonMethod::balanceText(player.silver));
}

void CreateFamilyDiaUI::found() {
  PublicCommonUICollection::ask(
      QString("If failing to recruit %1 members in %2 days, you can't establish a clan and will lose the "
              "expenses. Go on?")
          .arg(terms::FOUNDERS)
          .arg(terms::DAYS_TO_FOUND),
      this, {.ok = [this] {
        // The fields are read when the player agrees, not when the question appears. Name and tag
        // pass through visibleName(), and the name also loses spaces at its ends; both longer
        // texts go out as typed.
        raise(ClickFamilyFoundEvent({.familyName = visibleName(name_.text()).trimmed(),
                                     .familyNickname = visibleName(tag_.text()),
                                     .recruitIntroduction = profile_.text(),
                                     .familyIntroduction = introduction_.text()}));
      }});
}

}  // namespace family
