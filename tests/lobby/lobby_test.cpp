/*
 * Drives the lobby, the discover page, the tab bar, the table search and the server list by finger
 * on a 720 by 1280 stage, and checks what is listed and which events come out. The fixtures build
 * on one another: the base holds player, prompt and listener, and those for lobby and servers add
 * their screens. Tables go in as underscore-separated records, and the lobby's list follows only
 * when the hand clock has moved on. Events pile up in the shared listener until a test takes them,
 * so whatever is not taken turns up in the next check.
 */
#include "Finger.h"
#include "find.h"
#include "loopback.h"
#include "platform/core/Xml.h"
#include "rules/ApplicationConst.h"
#include "rules/entity/UserEntity.h"
#include "rules/util/KillGameConst.h"
#include "testing.h"
#include "text/ui/lobby/FaXianPane.h"
#include "text/ui/lobby/GameLobbyFooterPane.h"
#include "text/ui/lobby/GameLobbyPane.h"
#include "text/ui/lobby/GameServerInfoUI.h"
#include "text/ui/lobby/SearchTableUI.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

// Test data for one table. Positional values follow the order of the fields, so Table{"2", "2.0",
// 17, "1"} has 17 players and gameStart "1"; designated values must keep that order too.
struct Table {
  QString id;
  QString type = "2.0";
  int players = 0;
  QString gameStart = "0";
  int lowScore = 0;
  int vip = 0;
  QString limit = "18";
  int password = 0;

  // Being implicit, the conversion lets tables stand directly in a QStringList. Each arg call
  // fills the lowest markers still left, so the calls must stay in this order: Table{"2", "2.0",
  // 17, "1"} becomes 2_2.0_0_0_0_17_18_1_0__0_0_0.
  operator QString() const {
    return QStringLiteral("%1_%2_0_%3_%4_%5_%6_%7_0__%8_0_0")
        .arg(id, type)
        .arg(lowScore)
        .arg(password)
        .arg(players)
        .arg(limit, gameStart)
        .arg(vip);
  }
};

struct Listener : Notifier {
  QStringList heard;
  void hear(Notifier& source, std::initializer_list<QString> types) {
    // The lambda keeps its own copy of type, because the initializer list is gone by the time an
    // event is raised. Events of several sources share one list, in the order they were raised.
    for (const QString& type : types) source.listen(type, this, [this, type] { heard << type; });
  }
  // Empties the list while handing it over, so a check sees only what was raised since the last
  // one.
  QStringList take() { return std::exchange(heard, {}); }
};

struct Screens : testing::Test {
  Screens() {
    PublicCommonEntity::myUserEntity = &player;
    PublicCommonUICollection::setCommonPromptForm(prompt);
    events.hear(prompt, {"ShowPromptForm"});
  }

  UserEntity player;
  CommonPromptForm prompt;
  Stage stage{{720, 1280}};
  Listener events;
};

// The clock is declared before the pane, so the pane is built under the hand clock and destroyed
// before it. The list is a reference into the pane and has to come after it.
struct Lobby : Screens {
  Lobby() {
    stage.root.add(pane);
    events.hear(pane, {"CloseSearchTableUI", "ClickCreateTableBtn", "ClickGameLobbyReturnBtn"});
  }
  // The limit is static. Without this, a limit of 2 set by one test would still hold in the next,
  // which may expect that the server allows none.
  ~Lobby() override { KillGameConst::CREATE_TABLE_MAX_COUNT = 0; }

  // Showing the tables does not fill the list at once; it is built when 300 have passed on the
  // clock. Tests that look at the moment before that call showAllTableInfo themselves.
  void open(const QStringList& tables) {
    pane.showAllTableInfo(tables);
    clock.advance(300);
  }
  std::vector<QString> shown() const {
    std::vector<QString> ids;
    for (const auto& table : list.items()) ids.push_back(table.tableId);
    return ids;
  }
  void touch(double x, double y) {
    stage.fingerDown(0, {x, y});
    stage.fingerUp(0, {x, y}, false);
  }
  // The two arrows lie 234 to the right and to the left of the middle at 360. They step through
  // the types in a ring, in which Rest comes just before All.
  void nextType() { touch(594, 170); }
  void typeBefore() { touch(126, 170); }
  void touchCreate() { touch(118, 1110); }
  void touchReturn() { touch(60, 45); }

  Clock::ByHand clock;
  GameLobbyPane pane;
  GameLobbyTableInfoRealListUI& list = *findPart<GameLobbyTableInfoRealListUI>(pane);
};

TEST_F(Lobby, ReadsRecordsOfAnyLength) {
  const LobbyTableEntity full("07_3.0_1_300.9_1_12_18_1_1_0,1,2_1_1_1_more_and_more");
  EXPECT_EQ(full.tableId, "07");
  EXPECT_EQ(full.lowScore, 300);
  EXPECT_EQ(full.sitPlayerCount, 12);
  EXPECT_TRUE(full.fastFlag && full.passwordFlag && full.vipFlag && full.ipFlag && full.jinYanFlag);
  // A record may be empty, stop after the id, hold words or huge numbers where a number belongs,
  // or consist of separators alone. Each still takes its place in the list, if need be with an
  // empty id.
  open({"", "5", "6_2.0_x_many_2_99999999999999999999", "____________", "7_4.0_<b>_-1_1_-5_</b>_1"});
  EXPECT_THAT(shown(), ElementsAre("", "5", "6", "", "7"));
  EXPECT_EQ(list.items()[1].sitPlayerCount, 0);
  // The password field of table 6 is "2", and that does not count as set. Table 5 has no field for
  // its players and gets 0.
  EXPECT_FALSE(list.items()[2].passwordFlag);
  // Nothing is compared here: the drawing only has to get through the odd records, including the
  // markup in table 7.
  stage.picture();
}

// Two bounds are checked: the list stops at 10,000 tables although 20,001 are sent, and no id
// stays longer than 1000 characters although a change brings one of 1,048,576.
TEST_F(Lobby, NoServerFillsTheMemoryWithTables) {
  open({Table{"1"}});
  for (int i = 0; i < 20'000; ++i) pane.createTable(Table{QString::number(i)}, true);
  EXPECT_EQ(list.items().size(), 10'000);
  pane.resetOneTableInfo("1", "1_1.0_" + QString(1 << 20, '1'));
  pane.resetOneTableInfo("2", QString(1 << 20, '2'));
  for (const LobbyTableEntity& table : list.items()) EXPECT_LE(table.tableId.size(), 1000);
}

TEST_F(Lobby, FilterGoesRoundAndBuildsTheListOnce) {
  open({Table{"1"}, Table{"2", "Rest"}, Table{"3", "UserDefined"}, Table{"4", "3.0"}});
  EXPECT_THAT(shown(), ElementsAre("1", "2", "3", "4"));
  typeBefore();
  // At 299 the old four tables are still listed, and one step later the chosen type takes effect.
  // Quick touches in a row therefore cost one building of the list, for the type reached last.
  clock.advance(299);
  EXPECT_EQ(shown().size(), 4);
  clock.advance(1);
  EXPECT_THAT(shown(), ElementsAre("2"));
  for (int i = 0; i < 3; ++i) nextType();  // All, 2.0, 3.0
  clock.advance(300);
  EXPECT_THAT(shown(), ElementsAre("4"));
}

TEST_F(Lobby, SingleTablesComeChangeAndGo) {
  open({Table{"1"}, Table{"2", "3.0"}, Table{"3"}});
  nextType();
  clock.advance(300);
  EXPECT_THAT(shown(), ElementsAre("1", "3"));
  // Under type 2.0 the list starts as 1, 3. Table 1 drops out, 2 is added at the end, 9 is ignored
  // as unknown, 4 is added and 5 has another type, which leaves 3, 2, 4.
  pane.resetOneTableInfo("1", Table{"1", "5.0"});  // leaves the type
  pane.resetOneTableInfo("2", Table{"2", "2.0"});  // enters it
  pane.resetOneTableInfo("9", Table{"9"});         // was never listed
  pane.createTable(Table{"4"}, true);
  pane.createTable(Table{"5", "6.0"}, true);
  EXPECT_THAT(shown(), ElementsAre("3", "2", "4"));
  pane.resetOneTableInfo("2", Table{"2", "2.0", 17});
  EXPECT_EQ(list.items()[1].sitPlayerCount, 17);
  pane.deleteTable("3");
  // A second delete of the same id must change nothing.
  pane.deleteTable("3");
  EXPECT_THAT(shown(), ElementsAre("2", "4"));
  typeBefore();
  clock.advance(300);
  // Tables hidden by the type were kept up to date all along. Under All they stand in the order in
  // which they first came, so 1 is still ahead of 2 although it left the filtered list.
  EXPECT_THAT(shown(), ElementsAre("1", "2", "4", "5"));
}

// With the same id listed twice, a change goes to the last entry only, while a delete takes both.
// Otherwise an entry nobody can remove would remain.
TEST_F(Lobby, ATableListedTwiceGoesAsAWhole) {
  open({Table{"1"}, Table{"2"}, Table{"1", "2.0", 3}});
  pane.resetOneTableInfo("1", Table{"1", "2.0", 4});
  EXPECT_EQ(list.items()[0].sitPlayerCount, 0);  // the newer one is meant
  EXPECT_EQ(list.items()[2].sitPlayerCount, 4);
  pane.deleteTable("1");
  EXPECT_THAT(shown(), ElementsAre("2"));
}

TEST_F(Lobby, AChangedTableRedrawsOnlyItsCell) {
  QStringList tables;
  for (int i = 0; i < 2000; ++i) tables << Table{QString::number(i)};
  open(tables);
  // Drawing once and taking the damage discards what opening the list left behind, so that
  // afterwards only the change is measured.
  stage.picture();
  stage.takeDamage();
  pane.resetOneTableInfo("3", Table{"3", "2.0", 5});
  const QRect damage = stage.takeDamage().boundingRect();
  EXPECT_FALSE(damage.isEmpty());
  // Table 3 is the fourth, so it sits on the right in the second row, at 385, 442 with 310 by 180.
  // Two units are allowed on each side for the edges.
  EXPECT_TRUE(QRect(385, 442, 310, 180).adjusted(-2, -2, 2, 2).contains(damage));
  pane.resetOneTableInfo("1500", Table{"1500", "2.0", 5});  // out of sight
  EXPECT_TRUE(stage.takeDamage().isEmpty());
}

TEST_F(Lobby, QuickStartPrefersTablesAboutToBegin) {
  player.score = 200;
  // Each case isolates one step of the ranking, and the better table usually stands behind a worse
  // one, so that taking the first would fail. In the score case 300 is more than the player's 200,
  // while a table asking for exactly 200 is open to him.
  const struct {
    const char* what;
    QStringList tables;
    const char* chosen;
  } cases[] = {
      {"nearly full ones first", {Table{"1", "2.0", 3}, Table{"2", "2.0", 18}, Table{"3", "2.0", 12}}, "3"},
      {"then any that wait", {Table{"1"}, Table{"2", "2.0", 17, "1"}, Table{"3", "2.0", 10}}, "3"},
      {"then running ones", {Table{"1"}, Table{"2", "2.0", 18, "1"}, Table{"3", "2.0", 5, "1"}}, "3"},
      {"then those in no known state", {Table{"1"}, Table{"2", "2.0", 4, "?"}}, "2"},
      {"empty ones last", {Table{"1", "2.0", 18}, Table{"2"}}, "2"},
      {"only where the score suffices",
       {Table{"1", "2.0", 12, "0", 300}, Table{"2", "2.0", 1, "0", 200}},
       "2"},
      {"no resting tables", {Table{"1", "Rest", 12}}, ""},
      {"none with a password",
       {Table{.id = "1", .players = 12, .password = 1}, Table{.id = "2", .password = 1}},
       ""},
      {"none that its own limit has filled",
       {Table{.id = "1", .players = 12, .limit = "12"}, Table{"2"}},
       "2"},
      {"no limit: all chairs",
       {Table{.id = "1", .players = 18, .limit = "0"}, Table{.id = "2", .players = 17, .limit = ""}},
       "2"},
      {"more than all chairs", {Table{.id = "1", .players = 18, .limit = "99"}}, ""},
  };
  for (const auto& [what, tables, chosen] : cases) {
    open(tables);
    EXPECT_EQ(pane.getQuickEnterTableId(), chosen) << what;
  }
  // While resting, neither score nor state matters: table 2 is running and asks for 9000 but has
  // 17 of 18 seats taken, so it wins. Before it, 1 is full, 5 has a password and 6 has reached its
  // own limit of 12.
  open({Table{"1", "Rest", 18}, Table{.id = "5", .type = "Rest", .password = 1},
        Table{.id = "6", .type = "Rest", .players = 12, .limit = "12"}, Table{"2", "Rest", 17, "1", 9000},
        Table{"3", "Rest"}, Table{"4", "2.0", 12}});
  typeBefore();
  clock.advance(300);
  EXPECT_EQ(pane.getQuickEnterTableId(), "2") << "while resting: the first with a free seat";
  // Showing tables anew returns the type to All, so one step leads to 2.0. There a table with
  // state "?" is refused, although under All it was accepted.
  open({Table{"1", "2.0", 4, "?"}});
  nextType();
  clock.advance(300);
  EXPECT_EQ(pane.getQuickEnterTableId(), "") << "no unknown state under a type";

  // The clock stands still from here on. The choice must come from the tables and type just set,
  // not from the list on the screen, which still waits to be rebuilt.
  pane.showAllTableInfo({Table{"1", "2.0", 12}, Table{"2", "3.0"}});
  EXPECT_EQ(pane.getQuickEnterTableId(), "1") << "the lobby has just come";
  for (int i = 0; i < 2; ++i) nextType();
  EXPECT_EQ(pane.getQuickEnterTableId(), "2") << "of the type that has just been chosen";
}

TEST_F(Lobby, AFoundTableHidesTheOthersFromNobodyForLong) {
  const auto search = [this] {
    open({Table{"12", "2.0", 11}, Table{.id = "7", .players = 18}});
    pane.searchTableById("7");
    clock.advance(300);
    EXPECT_THAT(shown(), ElementsAre("7"));
  };
  search();
  // The search narrows only what is listed. Table 7 is full with 18 players, so quick start still
  // finds 12.
  EXPECT_EQ(pane.getQuickEnterTableId(), "12");
  search();
  // Once the found table is gone, the others must come back at once, or the player would face an
  // empty list.
  pane.deleteTable("7");
  EXPECT_THAT(shown(), ElementsAre("12"));
  search();
  stage.root.remove(pane);
  stage.root.add(pane);
  EXPECT_THAT(shown(), ElementsAre("12", "7")) << "back from a table";
}

TEST_F(Lobby, AFoundTableShowsAloneUntilTheTypeChanges) {
  open({Table{"12"}, Table{"7", "Rest"}});
  nextType();
  clock.advance(300);
  // Ids are compared as text, so "0012" does not find table 12. Each miss raises one prompt and
  // leaves the list as it was.
  for (const char* wrong : {"0012", "", "8"}) pane.searchTableById(wrong);
  EXPECT_EQ(events.take().count("ShowPromptForm"), 3);
  EXPECT_THAT(shown(), ElementsAre("12"));

  // Table 7 is a Rest table and is found although type 2.0 is chosen: the search covers all
  // tables, not just the listed ones.
  pane.searchTableById("7");
  EXPECT_EQ(events.take(), QStringList("CloseSearchTableUI"));
  clock.advance(300);
  EXPECT_THAT(shown(), ElementsAre("7"));
  pane.resetOneTableInfo("12", Table{"12", "2.0", 3});
  EXPECT_THAT(shown(), ElementsAre("7"));
  pane.resetOneTableInfo("7", Table{"7", "Rest", 4});
  EXPECT_EQ(list.items()[0].sitPlayerCount, 4);
  // The search has set the type back to All, so one step on and one back end there and both tables
  // appear. Had 2.0 been kept, only 12 would be listed.
  nextType();
  typeBefore();
  clock.advance(300);
  EXPECT_THAT(shown(), ElementsAre("12", "7"));
}

TEST_F(Lobby, VipPlayersCreateTablesUpToTheLimit) {
  const auto canCreate = [this] {
    touchCreate();
    return events.take().contains("ClickCreateTableBtn");
  };
  player.vipLevel = "1";
  open({Table{"1"}});
  EXPECT_FALSE(canCreate()) << "the server allows none";
  KillGameConst::CREATE_TABLE_MAX_COUNT = 2;
  open({Table{"1"}, {Table{.id = "2", .vip = 1}}});
  EXPECT_TRUE(canCreate());
  pane.createTable(Table{.id = "3", .vip = 1}, true);
  EXPECT_FALSE(canCreate());
  pane.deleteTable("1");
  EXPECT_FALSE(canCreate()) << "an ordinary table leaves no room";
  // Table 3 turns ordinary and then goes. The count of VIP tables must fall from 2 to 1 at the
  // change and stay there at the delete; only then is there room under the limit of 2.
  pane.resetOneTableInfo("3", Table{"3"});
  pane.deleteTable("3");
  EXPECT_TRUE(canCreate());
  player.vipLevel = "0";
  pane.createTable(Table{"4"}, true);
  EXPECT_FALSE(canCreate());
  // This call opens the button even for a player of level 0.
  pane.showCreateTableBtn();
  EXPECT_TRUE(canCreate());
}

TEST_F(Lobby, SaysWhyNoTableIsCreated) {
  MessageTextUI message;
  PublicCommonUICollection::setMessageText(message);
  const auto told = [&] {
    // The dash is put in first, so that reading it back proves the touch produced no message.
    message.setMessage("-");
    touchCreate();
    return findPart<TextField>(message)->text();
  };
  open({Table{"1"}});
  EXPECT_TRUE(told().startsWith("Only VIPs"));
  player.vipLevel = "1";
  open({Table{"1"}});
  EXPECT_TRUE(told().startsWith("There are enough"));
  pane.showCreateTableBtn();
  EXPECT_EQ(told(), "-");
}

TEST_F(Lobby, ATouchedTableIsEnteredUnlessTheListScrolled) {
  QStringList entered;
  pane.listen(&events, [&](const EnterGameRoomEvent& event) { entered << event.tableId; });
  QStringList tables;
  for (int i = 0; i < 100; ++i) tables << Table{QString::number(i)};
  open(tables);
  touch(500, 300);
  EXPECT_EQ(entered, QStringList("1"));
  stage.fingerDown(0, {500, 600});
  for (int y = 600; y > 400; y -= 20) stage.fingerMove(0, {500, double(y)});
  stage.fingerUp(0, {500, 400}, false);
  // Lets the list come to rest after the drag. The count of entered tables is still 1 further
  // down, which covers both the drag and the touch on the pop-up.
  clock.advance(3000);
  EXPECT_GT(list.position(), 0);
  TransparentShelterUI popUp;
  stage.root.add(popUp);
  touch(500, 300);
  EXPECT_EQ(entered.size(), 1);
  stage.root.remove(popUp);
  touch(500, 300);
  EXPECT_EQ(entered.size(), 2);

  // Replaces the tables while the finger is down. A table is entered only if the same id is still
  // under the finger: table 2 with more players counts, but table 10 moved into its place does
  // not.
  const auto touchWhile = [&](const QStringList& tablesNow) {
    open({Table{"1"}, Table{"2"}, Table{"10"}});
    entered.clear();
    stage.fingerDown(0, {500, 300});
    open(tablesNow);
    stage.fingerUp(0, {500, 300}, false);
    return entered.join(' ');
  };
  EXPECT_EQ(touchWhile({Table{"1"}, Table{"2", "2.0", 7}}), "2") << "somebody has sat down there";
  EXPECT_EQ(touchWhile({Table{"1"}, Table{"10"}}), "");
}

TEST_F(Lobby, NothingOfTheOldServerStays) {
  KillGameConst::CREATE_TABLE_MAX_COUNT = 1;
  open({Table{.id = "1", .vip = 1}});
  touchReturn();
  EXPECT_EQ(events.take(), QStringList("ClickGameLobbyReturnBtn"));
  EXPECT_THAT(shown(), IsEmpty());
  EXPECT_EQ(list.getVipTableCount(), 0);
  EXPECT_EQ(pane.getQuickEnterTableId(), "");
  // Looking for the old id must end in the prompt, which shows that the search has forgotten the
  // tables too and not just the list.
  pane.searchTableById("1");
  EXPECT_EQ(events.take(), QStringList("ShowPromptForm"));
}

TEST_F(Screens, DiscoverButtonsRaiseTheirEventsWhileTheyMay) {
  constexpr double kBelowTheHead = 200;
  Clock::ByHand clock;
  FaXianPane pane;
  stage.root.add(pane);
  QStringList all;
  for (const auto& button : AllFaXianBtnInfoConstant::getAllFaXianBtnInfo()) {
    all << button.event;
    events.hear(pane, {button.event});
  }
  auto& scroll = *findPart<ScrollArea>(pane);
  const auto touchAll = [&] {
    for (Sprite* button : scroll.content.children()) {
      // Buttons far down are out of reach, so each is first scrolled to 200 below the upper edge,
      // clear of the head.
      scroll.scrollTo(button->y() - kBelowTheHead);
      tap(*button);
    }
    return events.take();
  };
  pane.showMessageByIsLoginFlg(true);
  EXPECT_EQ(touchAll(), all);
  pane.showMessageByIsLoginFlg(false);
  QStringList free = all;
  // Expecting exactly one removal guards against a misspelt name, which would otherwise leave the
  // list as it was and weaken the comparison.
  for (const char* event : {"ClickOnlineAwardBtnEvent", "ClickFamilyBtnEvent", "ClickCoupleBtnEvent"})
    EXPECT_EQ(free.removeAll(event), 1);
  EXPECT_EQ(touchAll(), free);
  pane.showMessageByIsLoginFlg(true);
  EXPECT_EQ(touchAll(), all);
}

TEST(DiscoverButtons, DependOnTheEdition) {
  const auto events = [](const QString& system) {
    ApplicationConst::RUN_MOBILE_OS = system;
    QStringList events;
    for (const auto& button : AllFaXianBtnInfoConstant::getAllFaXianBtnInfo()) events << button.event;
    return events;
  };
  const QStringList onIos = events("IOS");
  QStringList all = events("Android");
  EXPECT_EQ(all.removeAll("ClickLuckyboxBtnEvent"), 1);
  EXPECT_EQ(onIos, all);
}

TEST_F(Screens, TabBarMarksTheTouchedTab) {
  GameLobbyFooterPane footer;
  stage.root.add(footer);
  events.hear(footer, {"OpenXiaoXiEvent", "OpenHaoYouEvent", "OpenYouXiEvent", "OpenYouFaXianEvent",
                       "OpenGeRenEvent"});
  // Five tabs share the width of 720, so each is 144 wide and tab 3 has its middle at 504.
  // Touching the chosen tab raises nothing, which the test uses to learn which one is marked.
  const auto touch = [this](int tab) {
    stage.fingerDown(0, {72.0 + 144 * tab, 1225});
    stage.fingerUp(0, {72.0 + 144 * tab, 1225}, false);
    return events.take();
  };
  EXPECT_THAT(touch(2), IsEmpty());  // chosen from the start
  EXPECT_THAT(touch(3), ElementsAre("OpenYouFaXianEvent"));
  EXPECT_THAT(touch(1), ElementsAre("OpenHaoYouEvent"));
  footer.showTabBefore();  // there are no friends yet
  EXPECT_THAT(touch(3), IsEmpty());
  EXPECT_THAT(touch(1), ElementsAre("OpenHaoYouEvent"));
  footer.showFootXiaoXiChose();
  EXPECT_THAT(touch(0), IsEmpty());
}

TEST_F(Screens, SearchTakesFourDigits) {
  SearchTableUI search;
  stage.root.add(search);
  events.hear(search, {"ClickConfirmSearchTableBtn"});
  // The letter and the blank are dropped and the 5 comes after the fourth digit, so 1234 remains.
  // The keys go to whatever has the focus, so the search must have taken it on being added.
  for (const char letter : {'1', 'a', ' ', '2', '3', '4', '5'}) {
    QKeyEvent key(QEvent::KeyPress, 0, Qt::NoModifier, QString(letter));
    stage.focus()->key(key);
  }
  EXPECT_EQ(search.getTextValue(), "1234");
  stage.fingerDown(0, {600, 305});
  stage.fingerUp(0, {600, 305}, false);
  EXPECT_EQ(events.take(), QStringList("ClickConfirmSearchTableBtn"));
  EXPECT_TRUE(search.isOnScreen());
  stage.fingerDown(0, {300, 800});
  stage.fingerUp(0, {300, 800}, false);
  EXPECT_FALSE(search.isOnScreen());
  search.clearTextUI();
  EXPECT_EQ(search.getTextValue(), "");
}

struct Servers : Screens {
  Servers() {
    PublicCommonUICollection::setCommonSystemForm(wait);
    // The form only asks to be shown, so the fixture puts it on the stage. That lets answer see
    // the waiting begin and end.
    wait.listen("ShowSystemInfomation", &events, [this] { stage.root.add(wait); });
    ApplicationConst::SERVER_URL = web.url("");
    stage.root.add(screen);
    events.hear(screen, {"EnterGameServer", "ReturnLogin", "GetAllMirbGameServerInfoComplete"});
  }
  // The page must be set before the request goes out. The waiting form has to be up right after
  // sending, and its disappearance marks the end of the exchange, so the events taken are
  // complete.
  QStringList answer(const QByteArray& page, bool isRefresh = false) {
    web.answer = page;
    screen.sendGetAllMirbGameServerInfo(isRefresh);
    EXPECT_TRUE(wait.isOnScreen());
    EXPECT_TRUE(waitFor([this] { return !wait.isOnScreen(); }));
    return events.take();
  }
  void touch(double x, double y) {
    stage.fingerDown(0, {x, y});
    stage.fingerUp(0, {x, y}, false);
  }

  LoopbackServer web;
  SystemInfomationForm wait;
  GameServerInfoUI screen;
};

TEST_F(Servers, ListAnswersAndPick) {
  const auto page = [](const QByteArray& servers) {
    return LoopbackServer::page("<r>\n<x/><allMirbGameServerInfo>" + servers +
                                "</allMirbGameServerInfo></r>");
  };
  // An entry without a number, such as lonely, is kept as a server, and the comma at the end adds
  // none. Line breaks and unknown elements in the page do no harm.
  EXPECT_THAT(answer(page("1_35,lonely,2_120,")), ElementsAre("GetAllMirbGameServerInfoComplete"));
  EXPECT_TRUE(web.received.endsWith("<root><GetAllMirbGameServerInfo></GetAllMirbGameServerInfo></root>"));
  touch(500, 520);
  EXPECT_EQ(screen.getChoseServerId(), "lonely");
  touch(200, 650);
  EXPECT_EQ(screen.getChoseServerId(), "2");
  EXPECT_THAT(events.take(), ElementsAre("EnterGameServer", "EnterGameServer"));

  CommonAskForm question;
  PublicCommonUICollection::setCommonAskForm(question);
  question.listen("ShowAskForm", &events, [&] { stage.root.add(question); });
  touch(60, 45);  // twice on the lobby's arrow
  EXPECT_THAT(events.take(), IsEmpty());
  ASSERT_TRUE(question.isOnScreen());
  tap(*findPicture(question, "ConfirmFormQDBtnPic"));
  EXPECT_THAT(events.take(), ElementsAre("ReturnLogin"));

  // A refresh replaces the list without the event. An empty list, broken XML and an error status
  // then all leave 7_1 in place, and only the last of them omits the completion event.
  EXPECT_THAT(answer(page("7_1"), true), IsEmpty());
  // Whatever comes then, the last list stays.
  EXPECT_THAT(answer(page("")), ElementsAre("GetAllMirbGameServerInfoComplete"));
  EXPECT_THAT(answer(LoopbackServer::page("<r><allMirb")),
              ElementsAre("ShowPromptForm", "GetAllMirbGameServerInfoComplete"));
  EXPECT_THAT(answer(LoopbackServer::page("", "500 Broken")), ElementsAre("ShowPromptForm"));
  EXPECT_THAT((*findPart<GameServerInfoListUI>(screen)).items(), ElementsAre("7_1"));
}
}  // namespace
