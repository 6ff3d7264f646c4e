/*
 * Shows the boards by period and category. One request brings both periods; heard() stores them,
 * and after that the tabs and titles switch between stored lists without asking again. Each choice
 * changes one of period_, category_ and isFlower_ and then redraws through showBoards() or
 * showCouples(). Gifts and elite fill boardSide_, couples fill coupleSide_, and both sides use the
 * same preview figure.
 */
#include "soaringlist/MainCDC.h"

#include <cmath>

#include "platform/core/ClassRegistry.h"
#include "rules/ApplicationConst.h"
#include "widgets/OnStage.h"

namespace soaringlist {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillsoaringlist.main.MainCDC");

namespace {
const QString kAction = "GetAllUserRankInfo";
constexpr double kWindowTop = 90, kCategoriesTop = 126, kPeriodsTop = 200, kTabGap = 6;
constexpr double kListLeft = 37, kBoardTop = 290, kCouplesTop = 412, kPagerTop = 1060;
constexpr double kCoupleTitleTop = 274;
}  // namespace

MainCDC::MainCDC()
    : closeBtn_("soaringlist"),
      flowerTitle_({"soaringlist", "FlowerListTitleBtnPic"}),
      intimacyTitle_({"soaringlist", "IntimacyListTitleBtnPic"}),
      boardPages_(boardPager_, {.stepX = 646, .stepY = 700, .empty = "No boards yet.", .keepsPager = true}),
      couples_(couplePager_,
               {.rows = 5, .stepX = 646, .stepY = 125, .empty = "No couples yet.", .keepsPager = true}) {
  boardSide_.arrange(
      {{boardPages_, {kListLeft, kBoardTop}}, {boardPager_, {centredOnStage(boardPager_), kPagerTop}}});
  coupleSide_.arrange({{flowerTitle_, {centredOnStage(flowerTitle_), kCoupleTitleTop}},
                       {intimacyTitle_, {centredOnStage(intimacyTitle_), kCoupleTitleTop}},
                       {couples_, {kListLeft, kCouplesTop}},
                       {couplePager_, {centredOnStage(couplePager_), kPagerTop}}});
  arrange({{background_, {centredOnStage(background_), kWindowTop}},
           {closeBtn_, {660, kWindowTop - 8}},
           {boardSide_, {}},
           {coupleSide_, {}}});
  addTabs(categoryTabs_, {"LiWu", "JingYing", "ReLian"}, kCategoriesTop, &MainCDC::chooseCategory);
  addTabs(periodTabs_, {"ZhouBang", "YueBang"}, kPeriodsTop, &MainCDC::choosePeriod);
  preview_.setVisible(false);
  add(preview_);

  closeBtn_.onClick(this, [this] { close(); });
  // The visible title names the list on show, and a click on it leads to the other one: the flower
  // title opens closeness.
  flowerTitle_.onClick(this, [this] { chooseCouples(false); });
  intimacyTitle_.onClick(this, [this] { chooseCouples(true); });
  boardPages_.listen(PageWantedEvent::kType, this, &MainCDC::ask);
  // Nothing has arrived yet, so this marks the tabs and hides the couples' side.
  showBoards(false);
}

// One that is chosen can be touched again: its list then begins anew.
void MainCDC::addTabs(Tabs& tabs, const QStringList& names, double top, void (MainCDC::*choose)(int)) {
  double left = 0;
  for (const QString& name : names) {
    tabs.push_back(
        std::make_unique<ThreeStatusWithSelectBtnUI>(ButtonPictures{"soaringlist", name + "BtnPic"}));
    ThreeStatusWithSelectBtnUI& tab = *tabs.back();
    // The row of tabs is centred as a whole, which takes them to be equally wide: three tabs of
    // 100 with gaps of 6 need 3 * 106 - 6 = 312.
    const double width = names.size() * (tab.width() + kTabGap) - kTabGap;
    tab.moveTo(std::round((ApplicationConst::SCREEN_WIDTH - width) / 2 + left), top);
    left += tab.width() + kTabGap;
    add(tab);
    // The id is the tab's index, so the names given to addTabs() must follow the order of Category
    // and Period.
    tab.onClick(this, [this, choose, id = int(tabs.size()) - 1] { (this->*choose)(id); });
  }
}

// What was shown before stays until the answer comes.
void MainCDC::open(const Event&) { ask(); }

void MainCDC::ask() {
  // Before the first answer there is nothing to keep on show. Later requests leave the lists alone
  // until heard() replaces them.
  if (!areHere_) boardPages_.awaitAnotherList();
  web_.askBody(kAction, "<r><i></i></r>", [this](const XmlNode& answer) { heard(answer); },
               {.failed = [this] { boardPages_.showLastPage(); }, .mayBeEmpty = true});
}

// Each answer leads back to the gifts of the week and sets the couples to flowers, whatever was
// chosen before.
void MainCDC::heard(const XmlNode& answer) {
  areHere_ = true;
  boards_ = {readBoards(answer, "rankInfoWeek"), readBoards(answer, "rankInfoMonth")};
  period_ = Week;
  isFlower_ = true;
  chooseCategory(Gifts);
}

// A change of period keeps the page, so that the same board can be compared; a change of category
// starts from the first.
void MainCDC::choosePeriod(int period) {
  period_ = period;
  showBoards(true);
}

void MainCDC::chooseCategory(int category) {
  category_ = category;
  showBoards(false);
}

void MainCDC::chooseCouples(bool isFlower) {
  isFlower_ = isFlower;
  showCouples();
}

void MainCDC::showBoards(bool keepsPage) {
  for (int i = 0; i < int(categoryTabs_.size()); ++i)
    i == category_ ? categoryTabs_[i]->showSelBtn() : categoryTabs_[i]->showNomalBtn();
  for (int i = 0; i < int(periodTabs_.size()); ++i)
    i == period_ ? periodTabs_[i]->showSelBtn() : periodTabs_[i]->showNomalBtn();
  // Until the first answer the board side stays visible even under the couples' tab, as it is the
  // one that was told to wait.
  const bool isCouples = category_ == Couples && areHere_;
  boardSide_.setVisible(!isCouples);
  // Called for the other categories too, since it is what hides the couples' side and empties its
  // list.
  showCouples();
  if (isCouples || !areHere_) return;
  std::vector<BoardPage> pages;
  for (const Board& board : boards_[period_][category_]) pages.push_back({board, &preview_});
  if (!keepsPage) return boardPages_.showAll(std::move(pages));
  boardPages_.items = std::move(pages);
  boardPages_.redraw();
}

// There are either both boards of couples or none.
void MainCDC::showCouples() {
  const std::vector<Board>& boards = boards_[period_][Couples];
  // More than one board is required because isFlower_ serves as the index below: false is 0,
  // closeness, and true is 1, flowers.
  const bool isShown = category_ == Couples && boards.size() > 1;
  std::vector<CoupleRow> rows;
  if (isShown)
    for (const Entry& couple : boards[isFlower_].entries)
      rows.push_back({couple, int(rows.size()), isFlower_, &preview_});
  // If the couples are not shown, rows is empty and the former ones are dropped.
  couples_.showAll(std::move(rows));
  coupleSide_.setVisible(isShown);
  flowerTitle_.setVisible(isFlower_);
  intimacyTitle_.setVisible(!isFlower_);
}

}  // namespace soaringlist
