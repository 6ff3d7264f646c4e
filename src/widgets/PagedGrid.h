#pragma once
// One page of cells with its pager: of a whole list, which the player leafs through, or of a list that the
// web server gives out page by page. A cell is a sprite class with an operation show(item); one that is
// tapped as a whole lets its children take no touches. The owner puts grid and pager on the screen.
//
//   PagedGrid<MailInfoUI> mails_{pager_, {.rows = 8, .stepX = 660, .stepY = 110, .empty = "No mails."}};
//   mails_.listen(ItemList::kTap, this, &MailBox::open);
//   mails_.listen(this, &MailBox::askForPage);  // then showPage() or showLastPage()
#include <span>

#include "platform/view/List.h"
#include "widgets/PagerUI.h"
#include "widgets/PressAndHold.h"

struct PageWantedFields {
  int page = 1;
};
using PageWantedEvent = TypedEvent<"PageWantedEvent", PageWantedFields>;

// A finger rests on a cell: time to explain it. "CellReleased" follows; a tap may come after that.
struct CellHeldFields {
  int index = 0;
  const Sprite* cell = nullptr;
};
using CellHeldEvent = TypedEvent<"CellHeld", CellHeldFields>;

class PagedCells : public Sprite {
 public:
  struct Arrangement {
    int columns = 1, rows = 1;
    double stepX = 0, stepY = 0;  // from one cell to the next
    QString empty = {};           // the words in place of an empty page
    bool isPatient = false;       // a page stays until the next has come, and any number may be asked for
    bool keepsPager = false;      // also under an empty list
  };

  int page() const { return page_; }                      // from 1; 0 before the first one
  void turnTo(int page);                                  // there may be no such page
  void setStepY(double stepY);                            // for cells of another height
  void awaitPage();                                       // another page is on its way: the cells go blank
  void awaitAnotherList();                                // nothing of this one comes back
  void showLastPage();                                    // and did not come
  void redraw();                                          // items have changed, or are fewer or more now
  void relayCells(std::initializer_list<QString> types);  // what cells raise, the grid raises too

 protected:
  PagedCells(PagerUI& pager, const Arrangement& arrangement, std::vector<std::unique_ptr<Sprite>> cells);
  virtual int count() const = 0;  // of the items at hand
  virtual void fill(Sprite& cell, int index) = 0;
  virtual QString key(int index) const = 0;  // see List
  virtual void forget() = 0;                 // all items
  void show(int page, int pageCount, bool isWhole);
  int first() const { return isWhole_ ? std::max(0, page_ - 1) * int(cells_.size()) : 0; }  // item in sight
  int end() const { return std::min(count(), first() + int(cells_.size())); }

 private:
  void ask(int page);

  PagerUI& pager_;
  int columns_;
  QString empty_;
  bool isPatient_, keepsPager_;
  std::vector<std::unique_ptr<Sprite>> cells_;
  std::vector<QString> keys_;  // of what they show
  std::vector<std::unique_ptr<PressAndHold>> holds_;
  TextField hint_;  // in place of the cells
  int page_ = 0, pageCount_ = 0;
  bool isWhole_ = false, isAwaiting_ = false;
};

template <class Cell>
class PagedGrid : public PagedCells {
 public:
  using Item = decltype(itemShownBy(&Cell::show));

  PagedGrid(PagerUI& pager, const Arrangement& arrangement)
      : PagedCells(pager, arrangement, makeCells(arrangement.columns * arrangement.rows)) {}

  std::vector<Item> items;  // the whole list, or the server's page, be it longer than the grid
  std::span<Item> itemsInSight() { return std::span(items).subspan(first(), end() - first()); }

  void showAll(std::vector<Item> all, int page = 1) {
    replace(std::move(all));
    show(page, 0, true);
  }
  void showPage(std::vector<Item> some, int page, int pageCount) {
    replace(std::move(some));
    show(page, pageCount, false);
  }

 private:
  void replace(std::vector<Item> others) {
    items = std::move(others);
    if constexpr (!HasKey<Cell, Item>) forgetPress();  // each cell may show another one now
  }
  static std::vector<std::unique_ptr<Sprite>> makeCells(int count) {
    std::vector<std::unique_ptr<Sprite>> cells(count);
    for (auto& cell : cells) cell = std::make_unique<Cell>();
    return cells;
  }
  int count() const override { return int(items.size()); }
  void fill(Sprite& cell, int index) override { static_cast<Cell&>(cell).show(items[index]); }
  QString key(int index) const override { return keyOf<Cell>(items[index]); }
  void forget() override { items.clear(); }
};
