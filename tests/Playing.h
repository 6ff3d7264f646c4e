#pragma once
// A player at the whole program: the login screen, the game client behind it and the stand-in servers, over
// real connections. Time stands still unless a test turns the clock.
#include <QTemporaryDir>

#include "find.h"
#include "loopback.h"
#include "platform/core/ClassRegistry.h"
#include "platform/core/RecordStore.h"
#include "rules/ApplicationConst.h"
#include "server/Servers.h"
#include "testing.h"
#include "text/userplayer/ChoiceSeat.h"
#include "widgets/LoginScreen.h"

struct Playing : testing::Test {
  Playing() {
    RecordStore::setFolder(store.path());
    servers.world.set("activities", "0");  // their page would lie above the list of servers
    EXPECT_EQ(servers.start(), "");
    ApplicationConst::SERVER_URL = servers.world.webUrl;
    ApplicationConst::CDN_URL = servers.world.contentUrl;
    stage.root.add(*login);
  }

  // Whether a part is on the screen, or a text.
  template <class Part>
  bool sees() {
    return findPart<Part>(stage.root);
  }
  bool sees(const QString& text) { return findText(stage.root, text); }
  template <class Part>
  Part& get() {
    Part* part = findPart<Part>(stage.root);
    if (!part) throw std::runtime_error(typeid(Part).name());
    return *part;
  }
  bool isIdle() { return !sees<SystemInfomationForm>(); }
  bool isAtLogin() { return !sees<ChoiceSeat>(); }
  // Lets the servers answer until nothing is awaited any more. After a trouble that was ordered there may
  // come no answer: then half a minute passes.
  void order(const QString& trouble) {
    ASSERT_TRUE(servers.faults.add(trouble + "*1"));
    isOrdered = true;
  }
  bool hasStruck() { return isOrdered && servers.faults.list().isEmpty(); }
  void rest() {
    waitFor([&] {
      clock.advance(1);  // films and pictures take their turns
      return isIdle() || hasStruck();
    });
    if (!hasStruck()) return;
    isOrdered = false;
    settle();
    if (!isIdle()) clock.advance(ServerConnection::kPatience);
    settle();
  }

  void signIn(const QString& name = "lena", const QString& password = "moonlight1") {
    login->setUserNameAndPwd(name, password);
    login->clickLoginBtn();
    rest();
  }
  bool hearsTap(Sprite& part, QPointF place) {
    Notifier ears;
    bool hears = false;
    part.listen(touch::kClick, &ears, [&] { hears = true; });
    touch(place);
    return hears;
  }
  void touch(QPointF point) {
    stage.fingerDown(0, point);
    stage.fingerUp(0, point, false);
    rest();
  }
  // An exclamation mark on a tab of the main screens; "Messages" is the first of five.
  bool isMarked(int tab) {
    return std::ranges::any_of(seat().gameLobbyFooterPane.children(), [&](Sprite* part) {
      return dynamic_cast<Clip*>(part) && part->isVisible() && int(part->x() / (720 / 5)) == tab - 1;
    });
  }
  void chooseServer(const QString& id) {
    if (const TextField* name = findText(stage.root, "SERVER " + id)) touch(name->toStage({10, 10}));
    clock.advance(300);  // until the tables show
  }
  void touchTable(const QString& id) {
    get<GameLobbyPane>().raise(EnterGameRoomEvent({.tableId = id}));
    rest();
  }
  void leaveTable() {
    seat().gameLogicEngine.sendExitXml();
    waitFor([&] { return !sees<GamePane>() || hasStruck(); });
    settle();
    if (std::exchange(isOrdered, false) && sees<GamePane>()) clock.advance(ServerConnection::kPatience);
  }
  void raise(Notifier& screen, const QString& event) {
    screen.raise(event);
    rest();
  }
  // Goes on to a table and back, from wherever the player has ended up. False where something is in the way.
  bool playsOn() {
    if (isAtLogin()) signIn();
    if (sees<CommonPromptForm>()) return false;
    if (sees<GameServerInfoUI>()) {
      if (!sees("SERVER 1")) get<GameServerInfoUI>().sendGetAllMirbGameServerInfo(true);
      rest();
      chooseServer("1");
    }
    if (sees<GamePane>()) leaveTable();  // who lost the connection in his chair is back in it
    if (!sees<GameLobbyPane>()) return false;
    touchTable("5");
    if (!sees<GamePane>()) return false;
    leaveTable();
    return sees<GameLobbyPane>() && isIdle();
  }
  ChoiceSeat& seat() { return get<ChoiceSeat>(); }
  void reachLobby(const QString& server = "1") {
    signIn();
    chooseServer(server);
    ASSERT_TRUE(sees<GameLobbyPane>());
  }
  // The player's connections as the servers see them.
  QList<Visitor*> connections() {
    return servers.world.connections(servers.world.account(seat().myUserEntity.username)->uid);
  }
  Visitor& connection(bool isCommon = false) {
    waitFor([&] { return connections().size() == 2; });
    for (Visitor* visitor : connections())
      if (visitor->server.isCommon() == isCommon) return *visitor;
    throw std::runtime_error("not connected");
  }

  bool isOrdered = false;
  QTemporaryDir store;
  Clock::ByHand clock;
  Servers servers;
  Stage stage{{720, 1280}};
  std::unique_ptr<LoginScreen> login = ClassRegistry::create<LoginScreen>(LoginScreen::kClass);
};
