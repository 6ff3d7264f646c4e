/*
 * Keeps a fixed set of cells and refills them for each page, either cut from a whole list at hand
 * or delivered by the owner after a PageWantedEvent. Pager events go through turnTo(), which shows
 * a page of a whole list directly and asks for it otherwise. Both ways end in showLastPage(),
 * which draws from page_, pageCount_ and the items. While isAwaiting_ is set the cells are off the
 * screen and the hint stands in for them.
 */
#include "widgets/PagedGrid.h"

#include <cmath>

#include "rules/util/KillGameConst.h"
#include "widgets/BtnSoundHelper.h"
#include "widgets/PublicCommonUICollection.h"

PagedCells::PagedCells(PagerUI& pager, const Arrangement& arrangement,
                       std::vector<std::unique_ptr<Sprite>> cells)
    : pager_(pager),
      columns_(arrangement.columns),
      empty_(arrangement.empty),
      isPatient_(arrangement.isPatient),
      keepsPager_(arrangement.keepsPager),
      cells_(std::move(cells)),
      keys_(cells_.size()),
      hint_({.size = 30, .color = QColor(0xB9BCE6), .align = TextStyle::Align::Center},
            arrangement.columns * arrangement.stepX) {
  for (int i = 0; i < int(cells_.size()); ++i) {
    Sprite& cell = *cells_[i];
    cell.setX(i % columns_ * arrangement.stepX);
    cell.listen(touch::kClick, this, [this, i, &cell](const TouchEvent& event) {
      if (event.target != &cell) return;  // something in the cell has a use of its own
      BtnSoundHelper::playBtnSound();
      ItemEvent tap(ItemList::kTap);
      // An index into the items at hand: in a whole list with 8 cells, cell 3 of page 2 gives 11;
      // in a server's page it is just 3.
      tap.index = first() + i;
      raise(tap);
    });
    holds_.push_back(std::make_unique<PressAndHold>(
        cell, KillGameConst::TIP_DISPLAY_DELAY_TIME,
        [this, i, &cell] { raise(CellHeldEvent({.index = first() + i, .cell = &cell})); },
        PressAndHold::TapAfterIt::Counts));
    for (const QString& end : {touch::kUp, touch::kLeave})
      cell.listen(end, this, [this] { raise("CellReleased"); });
  }
  setStepY(arrangement.stepY);
  hint_.setY(std::round(arrangement.rows * arrangement.stepY / 4));  // clear of messages in the middle
  hint_.listen(touch::kClick, this, [this] {
    // Page 0 means that no page of this list has come yet; an empty page counts as 1 and isn't
    // asked for again.
    if (page_ == 0) ask(1);
  });
  add(hint_);

  pager_.setVisible(false);
  pager_.listen("ClickPrevPageBtnEvent", this, [this] { turnTo(page_ - 1); });
  pager_.listen("ClickNextPageBtnEvent", this, [this] { turnTo(page_ + 1); });
  pager_.listen(this, [this](const GoPageEvent& event) { turnTo(event.page); });
}

void PagedCells::setStepY(double stepY) {
  for (int i = 0; i < int(cells_.size()); ++i) cells_[i]->setY(i / columns_ * stepY);
}

void PagedCells::turnTo(int page) {
  if (!isPatient_ && (page < 1 || page > pageCount_))
    return PublicCommonUICollection::showMessage("Non-existed Page");
  if (isWhole_)
    show(page, 0, true);
  else
    ask(page);
}

void PagedCells::ask(int page) {
  // A patient grid leaves the old page in sight, but before the first page there is none to leave.
  if (!isPatient_ || page_ == 0) awaitPage();
  raise(PageWantedEvent({.page = page}));
}

void PagedCells::awaitPage() {
  isAwaiting_ = true;
  for (const auto& cell : cells_) remove(*cell);
  hint_.setText("Loading...");
}

void PagedCells::awaitAnotherList() {
  forget();
  page_ = pageCount_ = 0;
  isWhole_ = false;
  pager_.setVisible(false);
  awaitPage();
}

void PagedCells::show(int page, int pageCount, bool isWhole) {
  const int size = int(cells_.size());
  isWhole_ = isWhole;
  // Rounded up: 17 items in 8 cells make 3 pages. An empty list has 0, or 1 if the pager is to
  // stay.
  pageCount_ = isWhole ? std::max<int>(keepsPager_, (count() + size - 1) / size) : pageCount;
  // A page past the end of a whole list falls back to the last one; a server's page number is only
  // kept from going below 1.
  page_ = std::max(1, isWhole ? std::min(page, pageCount_) : page);
  showLastPage();
}

void PagedCells::showLastPage() {
  isAwaiting_ = false;
  pager_.setVisible(pageCount_ > 0 || (keepsPager_ && page_ > 0));
  pager_.setContentText(page_, pageCount_);
  for (int i = 0; i < int(cells_.size()); ++i) {
    if (first() + i >= count()) {
      remove(*cells_[i]);
      continue;
    }
    // A press that began on another item must not count for the new one; if the key is the same,
    // the press goes on.
    const QString before = std::exchange(keys_[i], key(first() + i));
    if (before != keys_[i]) cells_[i]->forgetPress();
    fill(*cells_[i], first() + i);
    add(*cells_[i]);
  }
  hint_.setText(page_ == 0 ? "Touch here to try again." : count() == 0 ? empty_ : QString());
}

void PagedCells::relayCells(std::initializer_list<QString> types) {
  for (const auto& cell : cells_) relay(*cell, types);
}

void PagedCells::redraw() {
  // Waiting cells stay blank, or old items would come back under "Loading...". For a whole list
  // the pages are counted anew: if 17 items become 16, page 3 of 8 cells turns into page 2.
  if (!isAwaiting_) isWhole_ ? show(page_, 0, true) : showLastPage();
}
