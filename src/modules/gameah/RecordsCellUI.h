#pragma once
#include <deque>

#include "gameah/RecordsEntity.h"
#include "platform/view/Shape.h"
#include "widgets/LineUI.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

namespace gameah {

// One record in the list: its goods with their number, for whom and how long they are, and what they cost.
// Raises BuyRareRecordsEvent when the player touches the price of a treasure.
class RecordsCellUI : public Sprite {
 public:
  static constexpr double kHeight = 140;

  RecordsCellUI();
  void show(const RecordsEntity& record, bool isOverdue);
  const RecordsEntity& record() const { return record_; }
  void setSelected(bool isSelected);
  void overdueFun();

 private:
  void showMark(const QString& picture);

  RecordsEntity record_;
  Shape ground_;
  Picture background_, strip_{"gameah", "RecordsInfoBGPic"};
  LineUI number_;
  Picture sex_;
  Picture useTimeBG_{"gameah", "UseTimeBigBGPic"}, timeBG_{"gameah", "TimeBGPic"};
  LineUI useTime_, days_, surplus_;
  std::deque<GoodsBoxUI> goods_;
  Picture noteBG_{"gameah", "GoodsNoteBGPic"};
  TextField note_;

  Sprite bid_;  // the top price
  Picture priceBG_{"gameah", "GoodsPeiceBGPic"}, diamond_{"gameah", "MoneyIcoPic"};
  LineUI bidTitle_, topPrice_;

  Sprite sale_;  // the usual price, and the button with the price to pay
  Picture normalPriceBG_{"gameah", "OriginalPriceBGPic"},
      normalPriceTitle_{"gameah", "OriginalPriceIcoBGPic"};
  LineUI normalPrice_, price_;
  ThreeStatusWithNoteCommonBtnUI buyBtn_;

  Picture shadow_{"gameah", "RecordsShadowBGPic"}, mark_, myPrice_{"gameah", "MyPriceIcoPic"};
};

}  // namespace gameah
