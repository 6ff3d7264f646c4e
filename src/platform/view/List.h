#pragma once
// A scrolling list, one below the other or in columns. However many items there are, only the cells in sight
// exist; as they leave they show other items. A cell is a sprite class with an operation show(item), called
// at every change of its item. It takes the touches on its children, so that the whole cell can be tapped:
//
//   List<ServerCell> servers_{670, 610, {.columns = 2, .gapX = 15, .gapY = 20}};
//   servers_.listen(ItemList::kTap, this, &ServerScreen::tapServer);
//   servers_.replaceAll(names);
//
// Where others change the items, a cell has an operation key(item) too: the same for a server, however full
// it is. A finger that rests on one of them does not tap what comes in its place. Where a tap chooses an item
// and another one lets go of it, the key tells whether it is chosen: a quick double chooses it.
#include "platform/view/ScrollArea.h"

struct ItemEvent : Event {
  using Event::Event;
  int index = 0;
};

class ItemList : public ScrollArea {
 public:
  static inline const QString kTap =
      QStringLiteral("ItemTap");  // an ItemEvent; no tap while anything scrolls

  struct Arrangement {
    int columns = 1;
    double gapX = 0, gapY = 0;
    double top = 0, bottom = 0;  // free above the first and below the last row
    bool isAtBottom = false;     // where few items do not fill the list
  };
  ItemList(double width, double height, Arrangement arrangement);

  void redraw(int index);  // the item itself has changed

 protected:
  virtual int count() const = 0;
  virtual std::unique_ptr<Sprite> makeCell() = 0;
  virtual void fill(Sprite& cell, int index) = 0;
  virtual QString key(int /*index*/) const { return {}; }
  void itemsChanged(int from, int inserted = 0);  // inserted or, below 0, removed there; the position stays

 private:
  struct Slot {
    std::unique_ptr<Sprite> sprite;
    int index = -1;
    QString key;
    bool isStale = false;  // its item has changed
    bool isInSight = false;
  };
  double contentHeight() const override { return contentHeight_; }
  void arrange() override;
  Slot& slotFor(int index);

  Arrangement arrangement_;
  std::vector<std::unique_ptr<Slot>> slots_;  // one a cell
  std::vector<double> rows_;                  // their heights and gaps, as expected until they were in sight
  double expectedRow_ = 0, column_ = 0, contentHeight_ = 0;
  int firstRow_ = 0;  // in sight
};

template <class Cell, class Argument>
std::remove_cvref_t<Argument> itemShownBy(void (Cell::*)(Argument));

template <class Cell, class Item>
concept HasKey = requires(const Item& item) {
  Cell::key(item);
};

template <class Cell, class Item>
QString keyOf(const Item& item) {
  if constexpr (HasKey<Cell, Item>)
    return Cell::key(item);
  else
    return {};
}

template <class Cell>
class List : public ItemList {
 public:
  using Item = decltype(itemShownBy(&Cell::show));

  List(double width, double height, Arrangement arrangement = {}) : ItemList(width, height, arrangement) {}

  const std::vector<Item>& items() const { return items_; }
  void replaceAll(std::vector<Item> items) {
    items_ = std::move(items);
    itemsChanged(0);
  }
  void set(int index, Item item) {  // also right behind the last one
    if (index == count()) return insert(index, std::move(item));
    if (index < 0 || index > count()) return;
    items_[index] = std::move(item);
    redraw(index);
  }
  void insert(int index, Item item) {
    index = std::clamp(index, 0, count());
    items_.insert(items_.begin() + index, std::move(item));
    itemsChanged(index, 1);
  }
  void add(Item item) { insert(count(), std::move(item)); }
  void removeAt(int index) {
    if (index < 0 || index >= count()) return;
    items_.erase(items_.begin() + index);
    itemsChanged(index, -1);
  }

 private:
  int count() const override { return static_cast<int>(items_.size()); }
  std::unique_ptr<Sprite> makeCell() override { return std::make_unique<Cell>(); }
  void fill(Sprite& cell, int index) override { static_cast<Cell&>(cell).show(items_[index]); }
  QString key(int index) const override { return keyOf<Cell>(items_[index]); }

  std::vector<Item> items_;
};
