/*
 * Lays out the clan list dialog and turns what the player does there into requests for pages.
 * Tabs, the refresh button, the search field and the pager end in ask(), which raises
 * ClickTabIconEvent with the page, the search key and the list type. The answer comes back through
 * showAllFamilyCell(), showAllFamilyRankCell() or showFailure(), and each of them clears
 * isGetData_, which a touched tab had set to hold back the other tabs. The type, key and page last
 * asked for stay in members, because later requests and answers rely on them.
 */
#include "family/ui/lobby/FamilyListDiaUI.h"

#include "family/Events.h"
#include "family/util/Constant.h"
#include "platform/core/ShownText.h"
#include "rules/StringHelper.h"
#include "rules/util/CommonMethod.h"

namespace family {

namespace {
// From the corner of the background
constexpr double kSearchY = 84, kSearchMargin = 18, kSearchHeight = 40, kSearchGap = 10;
constexpr double kTabsY = 176, kTabGap = 10;
constexpr double kHeadsY = 256, kNameX = 62, kMembersX = 294, kValueX = 402;
// The x also serves as the right margin: a row is as wide as the background less 2 * 20.
constexpr QPointF kList(20, 300);
constexpr double kRowStep = 104, kPagerY = 938, kButtonsY = 1014, kButtonGap = 40;
constexpr QPointF kCount(-12, -14);  // from the upper right corner of its tab
constexpr int kLongestKey = 10;

int number(const QString& text) { return CommonMethod::wholeNumber(text); }
}  // namespace

// Some initialisers read other members: search_ takes its width from searchBG_, and cells_ is
// built on pager_. Members are initialised in the order of their declaration, so those two must
// stay declared before the ones that use them.
FamilyListDiaUI::FamilyListDiaUI()
    : DialogUI({.package = "family", .background = "FamilyListBG", .shade = 0.8, .middle = kStageMiddle}),
      search_({.size = 26, .bold = true}, searchBG_.width() - 2 * kSearchMargin, kSearchHeight),
      searchBtn_({"family", "GoNormalBtn"}),
      createBtn_({"family", "FamilyCreateNormalBtn"}),
      refreshBtn_({"family", "FamilyRefreshNormalBtn"}),
      tabs_("family",
            {{{DengDai, "FamilyDengDaiPressedTabIcon"}},
             {{ZhaoMu, "FamilyZhaoMuPressedTabIcon"}},
             {{PaiHang, "FamilyPaiHangPressedTabIcon"}}},
            kTabGap),
      cells_(pager_, {.rows = Constant::FAMILY_ONE_PAGE_COUNT,
                      .stepX = background_.width() - 2 * kList.x(),
                      .stepY = kRowStep,
                      .empty = "No clans here.",
                      .keepsPager = true}) {
  const double width = background_.width();
  const double searchX = centred(searchBG_.width() + kSearchGap + searchBtn_.width(), width);
  // The width of one tab, without the two gaps: tabs 620 wide in all would give (620 - 20) / 3 =
  // 200.
  const double tabsX = centred(tabs_.width(), width), tab = (tabs_.width() - 2 * kTabGap) / 3;
  const double buttonsX = centred(createBtn_.width() + kButtonGap + refreshBtn_.width(), width);
  // The upper right corner of the first tab, DengDai, shifted by kCount. The plate for ZhaoMu sits
  // one tab and one gap further right, 210 with tabs of 200.
  const QPointF count = kCount + QPointF(tabsX + tab, kTabsY);
  arrange({{searchBG_, {searchX, kSearchY}},
           {search_, {searchX + kSearchMargin, kSearchY + (searchBG_.height() - kSearchHeight) / 2}},
           {searchBtn_,
            {searchX + searchBG_.width() + kSearchGap,
             kSearchY + (searchBG_.height() - searchBtn_.height()) / 2}},
           {tabs_, {tabsX, kTabsY}},
           {createCount_, count},
           {recruitCount_, count + QPointF(tab + kTabGap, 0)},
           {name_, {kNameX, kHeadsY}},
           {members_, {kMembersX, kHeadsY}},
           {value_, {kValueX, kHeadsY}},
           {cells_, kList},
           {pager_, {centred(pager_.width(), width), kPagerY}},
           {createBtn_, {buttonsX, kButtonsY}},
           {refreshBtn_, {buttonsX + createBtn_.width() + kButtonGap, kButtonsY}}},
          {background_.x(), background_.y()});
  search_.limits = {.length = kLongestKey};
  search_.setPlaceholder("Name of a clan");
  // Both totals are still empty here, so this hides the two plates until an answer fills them.
  showCounts();
  for (Sprite* part : Sprites{&searchBG_, &name_, &members_, &value_}) part->ignoreTouches();
  addCloseButton();

  searchBtn_.onClick(this, &FamilyListDiaUI::search);
  search_.listen(InputField::kEnter, this, &FamilyListDiaUI::search);
  refreshBtn_.onClick(this, &FamilyListDiaUI::refresh);
  createBtn_.onClick(this, [this] {
    createFamilyDiaUI_.open();
    add(createFamilyDiaUI_);
  });
  // The ids are the Tab values handed to tabs_ in the initialiser, which is what makes the cast
  // valid.
  tabs_.listen(this, [this](const ClickTabEvent& event) { clickTab(Tab(event.id)); });
  cells_.relayCells({"ClickDetailBtnFunEvent"});
  // Noted at the moment of the click, since the player may have gone to another tab by the time
  // the details arrive.
  cells_.listen(ClickDetailBtnFunEvent::kType, this, [this] { detailType_ = listType(); });
  // Turning a page keeps conditionStr_, so the pages of a search stay within that search.
  cells_.listen(this, [this](const PageWantedEvent& event) { ask(event.page); });
  relay(cells_, {"ClickDetailBtnFunEvent"});
  relay(createFamilyDiaUI_, {"ClickFamilyFoundEvent"});
  relay(detailInfoUI_, {"FamilyApplyRequestEvent"});
}

// The location counts only after the tab has asked for its list: a member's first ranking brings the totals.
void FamilyListDiaUI::open(Tab tab, int location) {
  for (Sprite* dialog : Sprites{&createFamilyDiaUI_, &detailInfoUI_}) remove(*dialog);
  // A request left unanswered from an earlier opening would otherwise make clickTab() return at
  // once, and the old list would stay.
  isGetData_ = false;
  // This runs through refresh() to ask(), which still sees the location of the previous opening,
  // or 0 the first time.
  clickTab(tab);
  setCurrentLocation(location);
}

// Outside a clan this dialog is the player's home: it has neither shade nor close button, and
// founding a clan is possible. Elsewhere it is the other way round.
void FamilyListDiaUI::setCurrentLocation(int location) {
  currentLocation_ = location;
  const bool isHome = location == Constant::FAMILY_LOCATIN_OUTSIDE;
  shade_.setVisible(!isHome);
  closeBtn_.setVisible(!isHome);
  createBtn_.setEnabled(isHome);
}

void FamilyListDiaUI::clickTab(Tab tab) {
  // While a tab's list is awaited, further touches change nothing, so the selected tab and
  // conditionType_ keep matching the answer to come.
  if (isGetData_) return;
  conditionType_ = tab;
  tabs_.select(tab);
  value_.show("family", tab == PaiHang ? "FamilyMeiLiPic" : "FamilyYaoQiuPic");
  // Set here and not in refresh(), so the refresh button, a search or a turned page does not lock
  // the tabs.
  isGetData_ = true;
  refresh();
}

// Starts the current list afresh: the search key is dropped and page 1 is asked for.
void FamilyListDiaUI::refresh() {
  search_.setText({});
  conditionStr_.clear();
  cells_.awaitAnotherList();
  // Either total is enough to count as known. An outside player for whom both are empty asks with
  // "0", and a ranking answer marked "0" is the one from which the totals are taken; otherwise the
  // flag is "1".
  const bool knowsCounts = !recruitTaotalCount_.isEmpty() || !createTaotalCount_.isEmpty();
  ask(1, currentLocation_ == Constant::FAMILY_LOCATIN_OUTSIDE && !knowsCounts ? "0" : "1");
}

void FamilyListDiaUI::search() {
  search_.dropFocus();
  conditionStr_ = StringHelper::trim(visibleName(search_.text()));  // as clans are named
  cells_.awaitAnotherList();
  // Back to page 1, because the page shown so far belonged to a list with another key.
  ask(1);
}

void FamilyListDiaUI::ask(int page, const QString& showflag) {
  // Kept for showAllFamilyCell(), which takes the page number from here and not from the answer.
  pageNum_ = page;
  // listType() counts from zero: ZhaoMu gives "0", DengDai "1" and PaiHang "2".
  raise(ClickTabIconEvent(
      {.currentPage = page, .searchkey = conditionStr_, .listType = listType(), .showflag = showflag}));
}

// Takes the answer for the two lists that are not the ranking. The member column joins two texts:
// "12" and "50" become "12/50".
void FamilyListDiaUI::showAllFamilyCell(const FamilyList& list) {
  std::vector<FamilyCell> cells;
  for (const OneFamily& family : list.families)
    cells.push_back({.familyId = family.familyId,
                     .name = family.familyname,
                     .members = family.membercount + '/' + family.maxmembercount,
                     .value = family.joinrequest,
                     .recruitlevel = family.recruitlevel});
  recruitTaotalCount_ = list.recruitTaotalCount;
  createTaotalCount_ = list.createTaotalCount;
  showList(std::move(cells), pageNum_, number(list.pageCount));
}

void FamilyListDiaUI::showAllFamilyRankCell(const FamilyList& list) {
  std::vector<FamilyCell> cells;
  for (const OneFamily& family : list.families)
    cells.push_back({.familyId = family.familyId,
                     .name = family.familyname,
                     .members = family.count,
                     .value = family.strength,
                     .num = number(family.num)});
  // With another flag the totals already known stay as they are.
  if (list.showflag == "0") {
    recruitTaotalCount_ = list.recruitTaotalCount;
    createTaotalCount_ = list.createTaotalCount;
  }
  // Unlike the other lists, the ranking names its own page. A page count of 0 is raised to 1, so
  // an empty ranking still has one page.
  showList(std::move(cells), number(list.currentPage), std::max(1, number(list.pageCount)));
}

// The common end of both kinds of answer: it frees the tabs, takes away the details of a clan from
// the former list and fills the grid.
void FamilyListDiaUI::showList(std::vector<FamilyCell> cells, int page, int pageCount) {
  isGetData_ = false;
  remove(detailInfoUI_);
  // Counted from zero, so the first row is even and the second odd. It has to happen before the
  // cells are moved into the grid.
  for (size_t i = 0; i < cells.size(); ++i) cells[i].isOdd = i % 2;
  cells_.showPage(std::move(cells), page, pageCount);
  showCounts();
}

void FamilyListDiaUI::showCounts() {
  const std::pair<NumberPlateUI&, const QString&> counts[] = {{recruitCount_, recruitTaotalCount_},
                                                              {createCount_, createTaotalCount_}};
  for (const auto& [plate, count] : counts) {
    // An empty text means that the total is not known yet, which is different from "0": a zero is
    // shown, an unknown total hides its plate.
    plate.setVisible(!count.isEmpty());
    plate.showNumber(std::max(0, number(count)));
  }
}

void FamilyListDiaUI::showFailure() {
  // Without this the tabs would stay locked after a failed request, as no list would come to free
  // them.
  isGetData_ = false;
  cells_.showLastPage();
}

void FamilyListDiaUI::showFamilyCellDetailInfo(const FamilyDetail& family) {
  add(detailInfoUI_);
  // Who already belongs somewhere gets an empty type in place of the list's, and may just read the
  // details.
  const bool mayApply = currentLocation_ == Constant::FAMILY_LOCATIN_OUTSIDE;
  detailInfoUI_.showFamilyCellDetailInfo(family, mayApply ? detailType_ : QString());
}

}  // namespace family
