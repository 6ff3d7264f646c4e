/*
 * Checks how ModuleHost turns events into modules on the pop-up layer, and when it closes, reuses
 * or deletes them. The lobby is a bare Notifier that raises the events; the host finds the module
 * class by its registered name, makes it once and shows it with a shade beneath. A module that
 * closes itself is kept for the next time, while closeAll ends those whose mayEnd agrees, and only
 * once the clock moves on.
 */
#include "Popups.h"
#include "platform/core/ClassRegistry.h"
#include "text/ui/popup/ModuleHost.h"

namespace {

// Two modules with a window each, as packages bring them.
struct Greeting : FeatureModule {
  Greeting() { add(window); }
  void open(const Event& request) override {
    asked << request.type;
    // A module must already be on the stage when it is told to open.
    EXPECT_TRUE(isOnScreen());
  }
  bool mayEnd() const override { return !isBusy; }
  void leave() { close(); }
  virtual void greet() {}

  Shape window{400, 400, Qt::white};
  QStringList asked;
  bool isBusy = false;
};
struct Boards : Greeting {};
struct Couples : Greeting {};
// Registers the class when the program starts, before a test runs, under the name by which the
// host asks for it.
const EntryClass<Boards> kBoards("com.vzk.application.mirbkillsoaringlist.main.MainCDC");
const EntryClass<Couples> kCouples("com.vzk.application.mirbkillcouple.main.MainCDC");

struct Hosting : Popups {
  Hosting() { host.openFor(lobby); }
  Sprite* touchedAt(QPointF point) { return stage.root.touchedAt(point); }

  // Declared before the host, so it is destroyed after it and the host never outlives what it
  // listens to.
  Notifier lobby;
  ModuleHost host{layer};
};

TEST_F(Hosting, OpensWhatSomebodyAsksFor) {
  int made = 0;
  host.listen(ModuleMadeEvent::kType, &lobby, [&] { ++made; });
  lobby.raise("ClickBiaoShengBtnEvent");
  Boards& boards = *host.find<Boards>();
  EXPECT_EQ(touchedAt({100, 100}), &boards.window);
  EXPECT_EQ(boards.asked, QStringList{"ClickBiaoShengBtnEvent"});
  // This point lies outside the window of 400 by 400, so the shade catches the touch.
  Sprite* shade = touchedAt({600, 1000});
  EXPECT_TRUE(dynamic_cast<TransparentShelterUI*>(shade));

  boards.raise("ClickMarriageEvent");  // a module opens another one
  Couples& couples = *host.find<Couples>();
  // There is one shade for all modules. It moves to just beneath the topmost, and the other open
  // modules lie under it.
  EXPECT_EQ(layer.children(), (std::vector<Sprite*>{&boards, shade, &couples}));
  lobby.raise("ClickBiaoShengBtnEvent");
  EXPECT_EQ(layer.children(), (std::vector<Sprite*>{&couples, shade, &boards}));
  EXPECT_EQ(boards.asked.size(), 1) << "it was open";
  boards.leave();
  EXPECT_EQ(layer.children(), (std::vector<Sprite*>{shade, &couples}));
  couples.leave();
  EXPECT_TRUE(layer.children().empty());

  lobby.raise("ClickBiaoShengBtnEvent");
  EXPECT_EQ(host.find<Boards>(), &boards);
  EXPECT_EQ(boards.asked.size(), 2);
  // One for each class: opening Boards a second time has made nothing new.
  EXPECT_EQ(made, 2);
}

TEST_F(Hosting, EndsForAGameWhatHasNothingLeftToDo) {
  lobby.raise("ClickBiaoShengBtnEvent");
  lobby.raise("ClickMarriageEvent");
  // Weak pointers turn false when their module is deleted, which makes the deletion visible here.
  const Weak<Greeting> boards = host.find<Boards>(), couples = host.find<Couples>();
  couples->isBusy = true;
  // closeAll runs while boards is still raising an event, so deleting it at once would pull the
  // object away from under its own call.
  boards->listen("Play", &lobby, [&] { host.closeAll(); });
  boards->raise("Play");
  EXPECT_TRUE(layer.children().empty());
  EXPECT_TRUE(boards) << "it is still telling";
  clock.advance(1);
  EXPECT_FALSE(boards);
  EXPECT_TRUE(couples);

  couples->isBusy = false;
  host.closeAll();
  // This comes before the clock has moved, so the module is wanted again in time and escapes its
  // end.
  lobby.raise("ClickMarriageEvent");
  clock.advance(1);
  EXPECT_TRUE(couples) << "the player has opened it again";
  lobby.raise("ClickBiaoShengBtnEvent");
  // The first Boards had been deleted, so this one has been asked only once.
  EXPECT_EQ(host.find<Boards>()->asked.size(), 1) << "a new one";
}

TEST_F(Hosting, TellsWhatDoesNotExistYet) {
  lobby.raise("ShowActivitiesEvent");
  EXPECT_TRUE(layer.children().empty()) << "nobody asked for it";
  lobby.raise("ClickTaskBtnEvent");
  EXPECT_EQ(texts(layer), QStringList{"Coming soon."});
}

}  // namespace
