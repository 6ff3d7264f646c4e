/*
 * Runs the couple hall by asking the web server for one page of couples or of singles' notices at
 * a time and by carrying out blessings, posts and deletions. A tab click or a wish for a page goes
 * through turnTo() to getPage(), and the answer goes to showCoupleList() or showUnmarriedList(),
 * which switch the tab and fill the list. isGetData_ links these steps: turnTo() sets it, and an
 * answer, a failure or a new opening clears it. Posting and deleting call getPage() directly, so
 * they replace a request under way instead of being turned away by it.
 */
#include "couple/MainCDC.h"

#include "platform/core/ClassRegistry.h"
#include "rules/StringHelper.h"
#include "rules/entity/UserEntity.h"
#include "rules/util/LoverStateConstant.h"
#include "terms/Terms.h"
#include "widgets/OnStage.h"
#include "widgets/PublicCommonUICollection.h"

namespace couple {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillcouple.main.MainCDC");

namespace {
constexpr QPointF kReturnBtn(26, 36), kTabs(122, 36), kList(35, 124);
constexpr double kPagerY = 1030, kFaTieY = 1134, kTabGap = 6;
// Two cells of 442 from y = 124 end at 124 + 2 * 442 = 1008, just above the pager at 1030. A
// change to one of these values has to respect the others.
constexpr double kCellWidth = 650, kCellStep = 442;
constexpr int kCells = 2;
// Derived from kCells, so that a page of the server fills exactly one page of the grid.
const QString kPageSize = QString::number(kCells);
const QString kCouplePage = "LoverGetInfo", kBoardPage = "MakeFriendsGetInfo";

void say(const QString& message) { PublicCommonUICollection::showMessage(message); }

PagedCells::Arrangement page(const QString& empty) {
  return {.rows = kCells, .stepX = kCellWidth, .stepY = kCellStep, .empty = empty, .isPatient = true};
}
}  // namespace

MainCDC::MainCDC()
    : faTieBtn_({"couple", "FaTieNormalBtn"}),
      tabs_("couple",
            {{{Popular, "RenQiQingLvBtnPic"}},
             {{Sweet, "TianMiQingLvBtnPic"}},
             {{Singles, "DanShenGuiZuBtnPic"}}},
            kTabGap),
      couples_(couplePager_, page("No couples here.")),
      singles_(singlesPager_, page("No notices yet. Post the first one!")),
      blessings_(*this, {.staysOpen = true,
                         .question = "Are you sure you want to send these flowers?",
                         .noUser = "User Not Found",
                         .noCouple = "No Records",
                         .thanks = "Received %1 Popularity Points",
                         .arrow = ", Cupid Arrows x1",
                         .say = say}) {
  for (FenYeUI* pager : {&couplePager_, &singlesPager_}) {
    pager->repeatsPage = true;
    pager->moveTo(centredOnStage(*pager), kPagerY);
  }
  couples_.moveTo(kList);
  singles_.moveTo(kList);
  // Each list shares a parent with its pager, so showTab() can switch both at once.
  couplePage_.add({couples_, couplePager_});
  singlesPage_.add({singles_, singlesPager_});
  arrange({{background_, {}},
           {returnBtn_, kReturnBtn},
           {tabs_, kTabs},
           {couplePage_, {}},
           {singlesPage_, {}},
           {faTieBtn_, {centredOnStage(faTieBtn_), kFaTieY}}});

  returnBtn_.onClick(this, [this] { close(); });
  faTieBtn_.onClick(this, [this] { add(faTie_); });
  tabs_.listen(this, [this](const ClickTabEvent& event) { turnTo(event.id, 1); });
  for (PagedCells* grid : std::initializer_list<PagedCells*>{&couples_, &singles_}) {
    // The cells' events first reach the grid. The hall itself handles BenisonEvent and the
    // deletion, and passes only the other two on to its own listeners.
    grid->relayCells(
        {"BenisonEvent", "ShowPersonalInfoDiaEvent", "AddFriendsForChatEvent", "ClickGmDeleteBtn"});
    grid->listen(this, [this](const PageWantedEvent& event) { turnTo(tab_, event.page); });
    relay(*grid, {"ShowPersonalInfoDiaEvent", "AddFriendsForChatEvent"});
  }
  couples_.listen(this, [this](const BenisonEvent& event) {
    const CoupleEntity& couple = event.couple;
    blessings_.open(couple.cid, couple.partners[0].name, couple.partners[1].name);
  });
  singles_.listen(this, &MainCDC::deleteNotice);
  faTie_.listen("ClickFaTieEvent", this, &MainCDC::postNotice);
  blessings_.listen(this, &MainCDC::blessed);
  PublicCommonEntity::myUserEntity->listen(Till::kLookedUp, this, [this] {
    // This goes past turnTo(), so isGetData_ stays false and the player can still turn a page
    // meanwhile. His request then takes the place of this one.
    if (isOnScreen() && tab_ != Singles && !isGetData_) getPage(tab_, couples_.page());
  });
  relay(blessings_, {"MoneyNotEnoughEvent", "MoneyOrSilverChangeEvent", "CompleteAchievementEvent",
                     "CompleteNewTaskEvent", "EffectEvent"});
}

void MainCDC::open(const Event&) {
  // Only takes the form off the stage. posted() is not called, as nothing has been posted.
  remove(faTie_);
  blessings_.close();
  isGetData_ = false;
  couples_.awaitAnotherList();
  singles_.awaitAnotherList();
  showTab(Popular);
  getPage(Popular, 1);
}

// Clicks made while a page is on its way are dropped, not queued.
void MainCDC::turnTo(int tab, int page) {
  if (isGetData_) return;
  isGetData_ = true;
  getPage(tab, page);
}

// The tab in sight stays until the answer. Of two pages asked for, the latter is wanted.
void MainCDC::getPage(int tab, int page) {
  web_.giveUp(kCouplePage);
  web_.giveUp(kBoardPage);
  // The flag must fall here too, or turnTo() would refuse every click until the next opening. Both
  // lists are told, because the page may have been asked for from the other tab.
  const auto failed = [this] {
    isGetData_ = false;
    couples_.showLastPage();
    singles_.showLastPage();
  };
  if (tab == Singles)
    return web_.askBody(kBoardPage, forBoard({QString::number(page), kPageSize}),
                        [this](const XmlNode& answer) { showUnmarriedList(answer); }, {.failed = failed});
  // Page 3 by sweetness is asked for as "1", "3", "2": the order, the page and the page size.
  web_.ask(kCouplePage, {tab == Sweet ? "1" : "0", QString::number(page), kPageSize},
           [this, tab](const XmlNode& answer) { showCoupleList(tab, answer); }, {.failed = failed});
}

void MainCDC::showTab(int tab) {
  tab_ = tab;
  tabs_.select(tab);
  couplePage_.setVisible(tab != Singles);
  singlesPage_.setVisible(tab == Singles);
}

void MainCDC::showCoupleList(int tab, const XmlNode& answer) {
  isGetData_ = false;
  const QString message = answer.text("message"), sort = answer.text("sorttype");
  // The order named in the answer counts more than the one asked for: "0" shows Popular even if
  // Sweet was wanted. The tab asked for is used only when the answer names neither.
  showTab(sort == "0" ? Popular : sort == "1" ? Sweet : tab);
  std::vector<CoupleEntity> couples;
  for (const XmlNode& record : answer.children) {
    // With any message but "0" no record is taken, so the list becomes empty with 0 pages.
    if (message != "0" || record.name != "loverecords") continue;
    CoupleEntity& couple = couples.emplace_back(CoupleEntity::of(record));
    // Counted up to the time in the answer, so the device's clock plays no part.
    couple.createNum = LoverStateConstant::daysTogether(couple.createDate, answer.text("systemtime"));
  }
  // A list with couples has at least one page, even if totalPage reads as 0. An empty one has
  // none, whatever the server says.
  const int pages = couples.empty() ? 0 : std::max(1, CommonMethod::wholeNumber(answer.text("totalPage")));
  couples_.showPage(std::move(couples), CommonMethod::wholeNumber(answer.text("pagenum")), pages);
  if (message == "1") say("User Not Found");
  if (message == "2") say("No Records of Couple's Hall");
}

void MainCDC::showUnmarriedList(const XmlNode& answer) {
  isGetData_ = false;
  showTab(Singles);
  std::vector<NoticeEntity> notices;
  for (const XmlNode& record : answer.children)
    if (answer.text("message") == "0" && record.name == "makefriendrecords" && !record.children.empty())
      notices.push_back(NoticeEntity::of(record));
  const int pages = notices.empty() ? 0 : std::max(1, CommonMethod::wholeNumber(answer.text("totalPage")));
  singles_.showPage(std::move(notices), CommonMethod::wholeNumber(answer.text("pagenum")), pages);
}

void MainCDC::blessed(const BlessedEvent& blessing) {
  // The new count is written into the page already here, which saves asking the server again. If
  // the couple is no longer on this page, nothing changes.
  for (CoupleEntity& couple : couples_.items)
    if (couple.cid == blessing.recordid) couple.benisonCount = blessing.known;
  couples_.redraw();
}

void MainCDC::postNotice() {
  // Trimming serves only to detect a blank notice. What is checked and sent are the words as
  // typed.
  const QString words = faTie_.words();
  if (words.trimmed().isEmpty()) return say("Propose cannot be empty!");
  if (!StringHelper::checkStrForbid(words)) return say("Propose contains inappropriate words!");
  // Something must be left.
  if (PublicCommonEntity::myUserEntity->money <= terms::COUPLES_NOTICE) return raise("MoneyNotEnoughEvent");
  const auto posted = [this](const XmlNode& answer) {
    // The form keeps its words after a refusal, so the player can try again.
    if (answer.text("message") != "0") return say("Fail to Post");
    raise(MoneyOrSilverChangeEvent({.totlemoney = answer.text("iMoney")}));
    faTie_.posted();
    if (!isOnScreen()) PublicCommonUICollection::showNews("Your notice hangs in the couples' hall.");
    getPage(Singles, 1);
  };
  const auto failed = [this] {  // the board tells whether it is there
    // Whoever has closed the form and gone to another tab is left alone. Otherwise the form goes
    // and the first page of the board is fetched.
    if (!has(faTie_) && tab_ != Singles) return;
    remove(faTie_);
    getPage(Singles, 1);
  };
  web_.payBody("MakeFriendsCreateInfo", forBoard({words}), posted,
               {.subject = "the couples' notice", .failed = failed});
}

void MainCDC::deleteNotice(const GmDeleteEvent& wish) {
  const auto renew = [this] {
    // Looks at the tab when the answer comes, not when the deletion was asked for, so a player who
    // has moved on is not pulled back. It also runs after a failure, since the notice may be gone
    // all the same.
    if (tab_ == Singles) getPage(Singles, singles_.page());
  };
  const auto answered = [renew](const XmlNode& answer) {
    answer.text("message") == "0" ? renew() : say("Fail to Delete");
  };
  web_.payBody("MakeFriendsGmDelete", forBoard({wish.recordid}), answered,
               {.subject = "the couples' notice", .failed = renew});
}

// The board wants its questions in another form.
QString MainCDC::forBoard(const QStringList& values) {
  return WebActions::body(WebActions::kByPassword, values, "ROOT", "item");
}

}  // namespace couple
