/*
 * Lists records in cells that are made once and reused. showAllRecords() adds cells when a longer
 * list comes, fills the first count_ of them and puts only those into the content. The selection
 * is remembered by record id and kind, not by cell, so it survives a new list.
 */
#include "gameah/RecordsContainerUI.h"

#include "widgets/ButtonUI.h"

namespace gameah {

RecordsContainerUI::RecordsContainerUI(double width, double height) : ScrollArea(width, height) {
  setThumb("gameah", "Bar1Pic");
}

void RecordsContainerUI::showAllRecords(const std::vector<RecordsEntity>& records, bool isOverdue) {
  // The click handler keeps a reference to its cell, which holds because a deque does not move its
  // elements as it grows.
  while (cells_.size() < records.size()) {
    RecordsCellUI& cell = cells_.emplace_back();
    cell.setY((cells_.size() - 1) * RecordsCellUI::kHeight);
    onSoundingClick(cell, this, [this, &cell] {
      select(cell);
      raise(ClickRecordsEvent({.record = cell.record()}));
    });
    relay(cell, {BuyRareRecordsEvent::kType});
  }
  count_ = records.size();
  content.removeAll();
  RecordsCellUI* selected = nullptr;
  for (size_t i = 0; i < count_; ++i) {
    cells_[i].show(records[i], isOverdue);
    content.add(cells_[i]);
    if (!selectedId_.isEmpty() && records[i].recordid == selectedId_ && records[i].isAuction == isAuction_)
      selected = &cells_[i];
  }
  contentChanged();
  // Only after the loop, since show() deselects each cell it fills.
  if (selected) select(*selected);
}

void RecordsContainerUI::select(RecordsCellUI& cell) {
  for (RecordsCellUI& other : cells_) other.setSelected(&other == &cell);
  selectedId_ = cell.record().recordid;
  isAuction_ = cell.record().isAuction;
}

void RecordsContainerUI::overdueFun() {
  for (RecordsCellUI& cell : cells_) cell.overdueFun();
}

void RecordsContainerUI::clearRecordEntity() { selectedId_.clear(); }

}  // namespace gameah
