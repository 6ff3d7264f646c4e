/*
 * Shows a long run of items with few cells: arrange() walks the rows from the scroll position
 * downwards, gets a cell from slotFor() for each item there and replaces expected row heights with
 * measured ones. Changes only mark or renumber slots and then call contentChanged(), so cells are
 * filled nowhere but in an arrangement.
 */
#include "platform/view/List.h"

#include <algorithm>
#include <numeric>

#include "platform/view/Stage.h"

namespace {
constexpr double kLowestRow = 10;  // cells without any size would otherwise all be in sight
}

ItemList::ItemList(double width, double height, Arrangement arrangement)
    : ScrollArea(width, height), arrangement_(arrangement) {}

void ItemList::redraw(int index) {
  for (const auto& slot : slots_)
    if (slot->index == index) slot->isStale = true;
  contentChanged();
}

// The slot of a removed item gets index -1, which matches no item, so it is filled anew before it
// is used again. With one inserted at 3, the slot of item 5 goes on as item 6.
void ItemList::itemsChanged(int from, int inserted) {
  for (const auto& slot : slots_) {
    if (inserted == 0) slot->isStale = true;
    if (inserted < 0 && slot->index == from)
      slot->index = -1;
    else if (slot->index >= from)
      slot->index += inserted;
  }
  if (arrangement_.columns == 1 && from < static_cast<int>(rows_.size())) {
    if (inserted > 0) rows_.insert(rows_.begin() + from, inserted, expectedRow_);
    if (inserted < 0 && from < firstRow_) {  // what is in sight stands still
      shift(-rows_[from]);
      --firstRow_;
    }
    if (inserted < 0) rows_.erase(rows_.begin() + from);
  }
  contentChanged();
}

ItemList::Slot& ItemList::slotFor(int index) {
  Slot* slot = nullptr;  // the one that shows it, or else of those not in sight the farthest away
  for (const auto& other : slots_) {
    if (other->index == index) {
      slot = other.get();
      break;
    }
    if (!other->isInSight && (!slot || std::abs(other->index - index) > std::abs(slot->index - index)))
      slot = other.get();
  }
  if (!slot) {
    slot = slots_.emplace_back(std::make_unique<Slot>()).get();
    slot->sprite = makeCell();
    slot->sprite->setChildrenTakeTouches(false);
    // The slot shows other items later, so its index is read at the tap. The pointer stays good
    // while slots_ grows, since each slot has its own place on the heap.
    slot->sprite->listen(touch::kClick, this, [this, slot] {
      ItemEvent tap(kTap);
      tap.index = slot->index;
      raise(tap);
    });
    content.add(*slot->sprite);
  }
  if (slot->index != index || slot->isStale) {
    const QString before = std::exchange(slot->key, key(index));
    if (before != slot->key) slot->sprite->forgetPress();
    fill(*slot->sprite, index);
  }
  slot->index = index;
  slot->isStale = false;
  slot->isInSight = true;
  return *slot;
}

void ItemList::arrange() {
  const int items = count(), columns = arrangement_.columns;
  for (const auto& slot : slots_) slot->isInSight = false;
  if (expectedRow_ == 0 && items > 0) {
    const QRectF first = slotFor(0).sprite->bounds();
    expectedRow_ = std::max(first.bottom(), kLowestRow) + arrangement_.gapY;
    column_ = first.right() + arrangement_.gapX;
  }
  // Rounds up: 5 items in 2 columns make (5 + 1) / 2 = 3 rows.
  rows_.resize((items + columns - 1) / columns, expectedRow_);

  const int rows = static_cast<int>(rows_.size()), firstRowBefore = firstRow_;
  double top = arrangement_.top;
  int row = 0;
  while (row < rows && top + rows_[row] <= position()) top += rows_[row++];
  firstRow_ = row;
  for (; row < rows && top < position() + ownBounds().height(); ++row) {
    double height = kLowestRow;
    for (int index = row * columns; index < std::min(items, (row + 1) * columns); ++index) {
      Sprite& cell = *slotFor(index).sprite;
      cell.moveTo(index % columns * column_, top);
      height = std::max(height, cell.bounds().bottom());
    }
    height += arrangement_.gapY;
    // A row coming in from above may differ from what was expected: 60 instead of 50 moves the
    // position by 10, and the rows below stand still.
    if (row < firstRowBefore && isScrolling()) shift(height - rows_[row]);
    rows_[row] = height;
    top += height;
  }
  for (const auto& slot : slots_) slot->sprite->setVisible(slot->isInSight);
  contentHeight_ = std::accumulate(rows_.begin(), rows_.end(), arrangement_.top + arrangement_.bottom) -
                   (rows ? arrangement_.gapY : 0);
  // Comes after the loop, since shift() sets this y anew. place() does too before it arranges, so
  // the offset does not add up.
  if (arrangement_.isAtBottom)
    content.setY(content.y() + std::max(0.0, ownBounds().height() - contentHeight_));
}
