/*
 * Maps a prize to what the goods box can draw and picks the frame by the kind of draw. goodOf()
 * chooses the picture, garment or gift from the prize's kind; show() sets the frame, then hands
 * the good to the base class.
 */
#include "gameluckybox/ReceiveAwardCellUI.h"

#include "rules/util/CommonMethod.h"

namespace gameluckybox {

namespace {

BoxedGood goodOf(const Prize& prize) {
  // Only goods carry the "x": 30 diamonds read "30", while 30 props read "x30".
  const QString count = 'x' + prize.count;
  switch (prize.kind) {
    case Prize::Diamonds: return {.picture = "MoneyIconPic", .count = prize.count};
    case Prize::Gold: return {.picture = "SilverIconPic", .count = prize.count};
    case Prize::Score: return {.picture = "JiFenBGPic", .count = prize.count};
    case Prize::Clothing:
      // "Coat_12" splits into part "Coat" and number "12".
      return {.part = prize.picture.section('_', 0, 0),
              .number = prize.picture.section('_', 1, 1),
              .color = CommonMethod::wholeNumber(prize.color)};
    case Prize::GameProp: return BoxedGood::gift(prize.picture, count);
    case Prize::PetProp: return BoxedGood::petProp(prize.picture, count);
    case Prize::PetEgg: return BoxedGood::petEgg(prize.picture, count);
    case Prize::CompetitionProp:
      // For these tickets the picture field holds a code rather than a name; codes other than "1"
      // and "5" give no picture name.
      return {.picture = prize.picture == "1"   ? "GoldTicketPic"
                         : prize.picture == "5" ? "SilverTicketPic"
                                                : "",
              .count = count};
    default: return {};
  }
}

}  // namespace

ReceiveAwardCellUI::ReceiveAwardCellUI()
    : GoodsBoxUI("gameluckybox", "CommonResBGPic",
                 {.margin = 12, .fileScale = 1.5, .countPlate = "CountBgPic", .isPlateClear = true}) {}

void ReceiveAwardCellUI::show(const Award& award) {
  // A draw type that is neither common nor rare gets an empty frame name.
  showFrame(award.drawType == Common ? "CommonResBGPic" : award.drawType == Rare ? "RareResBGPic" : "");
  GoodsBoxUI::show(goodOf(award.prize));
}

}  // namespace gameluckybox
