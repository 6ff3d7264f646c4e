#pragma once
#include "gameah/RecordsEntity.h"
#include "platform/view/InputField.h"
#include "widgets/DialogUI.h"
#include "widgets/LineUI.h"

namespace gameah {

struct TimesChangeFields {
  int times = 1;
};
using TimesChangeEvent = TypedEvent<"TimesChangeEvent", TimesChangeFields>;

// The player says by how many steps he raises the top price of an outfit. Raises TimesChangeEvent when he
// bids, and stays open for the next bid; its close button takes it off.
class BidUI : public DialogUI {
 public:
  BidUI();
  void setBid(const RecordsEntity& record);
  void renew(const RecordsEntity& record);  // by the same number of steps, from another price
  const RecordsEntity& record() const { return record_; }

 private:
  void changeTimes();
  void showAmounts();

  RecordsEntity record_;
  ThreeStatusWithNoteCommonBtnUI bidBtn_;
  LineUI addPrice_;
  InputField times_;
  LineUI increase_, total_;
};

}  // namespace gameah
