#pragma once
#include "gameah/RecordsCellUI.h"
#include "platform/view/ScrollArea.h"

namespace gameah {

// The records of a tab, one below the other. One of them may be selected; when it comes back with another
// list, it is selected anew. Raises ClickRecordsEvent for a touched one, and BuyRareRecordsEvent.
class RecordsContainerUI : public ScrollArea {
 public:
  RecordsContainerUI(double width, double height);
  void showAllRecords(const std::vector<RecordsEntity>& records, bool isOverdue);
  void overdueFun();
  void clearRecordEntity();  // what comes next is not selected

 private:
  void select(RecordsCellUI& cell);

  std::deque<RecordsCellUI> cells_;  // as many as the longest list had
  size_t count_ = 0;                 // in sight
  QString selectedId_;
  bool isAuction_ = true;  // the selected one
};

}  // namespace gameah
