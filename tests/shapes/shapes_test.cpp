// Whatever the shape of the screen, all buttons lie on it, no tap on a full picture reaches what it covers,
// and quick taps close one window after the other.
#include <QRegularExpression>

#include "Finger.h"
#include "Playing.h"
#include "platform/view/ScrollArea.h"
#include "platform/view/Shape.h"

namespace {

// Comes first: screens are made for the shape that they find.
struct Screen : testing::WithParamInterface<QSizeF> {
  // The scales are globals that screens read while they are built. A size equal to the constants
  // gives 1 for both.
  Screen() {
    ApplicationConst::SCALE_X = GetParam().height() / ApplicationConst::SCREEN_HEIGHT;
    ApplicationConst::SCALE_Y = GetParam().width() / ApplicationConst::SCREEN_WIDTH;
  }
  // The globals outlive the test, so whatever runs next in this program must find them at 1 again.
  ~Screen() { ApplicationConst::SCALE_X = ApplicationConst::SCALE_Y = 1; }
};

// Bases are constructed in the order in which they are listed, so Screen has to stay in front of
// Playing. Destruction goes the other way, and the scales are put back after the screens are gone.
struct Shapes : Screen, Playing {
  // Walks down the tree and reports each sprite that listens for clicks and has its middle off the
  // stage. A hidden sprite or a scroll area ends the walk there, children included.
  void look(Sprite& sprite) {
    if (!sprite.isVisible() || dynamic_cast<ScrollArea*>(&sprite)) return;  // what scrolls comes into sight
    const QPointF middle = sprite.toStage(sprite.bounds().center());
    const Picture* const picture = findPart<Picture>(sprite);
    if (sprite.isListenedTo(touch::kClick) && !QRectF({}, stage.size()).contains(middle))
      ADD_FAILURE() << qPrintable(picture ? picture->name() : typeid(sprite).name()) << " at " << middle.x()
                    << ' ' << middle.y();
    for (Sprite* child : sprite.children()) look(*child);
  }
  // All that shows, from the bottom up.
  static void collect(Sprite& sprite, std::vector<Sprite*>& shown) {
    // A parent is noted before its children and these in their own order, so a later entry lies
    // above an earlier one. The searches below rely on that.
    if (!sprite.isVisible()) return;
    shown.push_back(&sprite);
    for (Sprite* child : sprite.children()) collect(*child, shown);
  }
  // A picture counts as a page if it nearly fills the 720 by 1280 stage: 700 by 900 is enough, 690
  // by 1280 is not.
  static bool isPage(Sprite* sprite) {
    const auto picture = dynamic_cast<Picture*>(sprite);
    return picture && picture->width() >= 700 && picture->height() >= 900;
  }
  // Tries a grid of 24 by 43 places, x from 10 to 700 and y from 10 to 1270. Nothing is really
  // tapped, so the list of sprites collected at the start stays true throughout.
  void touchEverywhere() {
    std::vector<Sprite*> shown;
    collect(stage.root, shown);
    for (int y = 10; y < 1280; y += 30)
      for (int x = 10; x < 720; x += 30) {
        const QPointF place(x, y);
        // The search runs from the top down, so it finds the uppermost page under this place.
        const auto page = std::find_if(shown.rbegin(), shown.rend(), [&](Sprite* sprite) {
          return isPage(sprite) && sprite->bounds().contains(sprite->fromStage(place));
        });
        // A tap on a sprite that does not listen goes to the nearest parent that does.
        Sprite* hearer = stage.root.touchedAt(place);
        while (hearer && !hearer->isListenedTo(touch::kClick)) hearer = hearer->parent();
        // Nothing is wrong if nobody hears the tap, if no page lies here, or if the page is itself
        // a part of what hears it, such as the background of a window.
        if (!hearer || page == shown.rend() || (*page)->isInside(*hearer)) continue;
        // From page to rend() are the page and all that was drawn before it. A hearer that is not
        // among them was drawn later and may be tapped.
        if (std::find(page, shown.rend(), hearer) == shown.rend()) continue;  // it lies above
        const Picture* const picture = findPart<Picture>(*hearer);
        ADD_FAILURE() << qPrintable(picture ? picture->name() : typeid(*hearer).name()) << " hears a tap at "
                      << x << ' ' << y << " on " << qPrintable(dynamic_cast<Picture*>(*page)->name());
        // One report for a screen is enough, as a button that shines through would be hit at many
        // places of the grid.
        return;
      }
  }
  // The first of two quick taps closes a window that lies on the screen's way out, the second one leaves.
  void leaveQuickly(const QString& screen) {
    static const QRegularExpression wayOut("Close|Return|GoBack");
    std::vector<Sprite*> shown;
    collect(stage.root, shown);
    Sprite* button = nullptr;
    // The last match wins, and as the list runs from the bottom up, that is the uppermost way out.
    for (Sprite* sprite : shown)
      if (const auto picture = dynamic_cast<Picture*>(sprite); picture && picture->name().contains(wayOut))
        button = picture->parent();
    ASSERT_TRUE(button) << qPrintable(screen);
    Shape window(10, 10, Qt::red);
    // The window is 10 by 10, so half of that is taken off to centre it: over a button with its
    // middle at 100, 50 it starts at 95, 45. Both taps thus land on the same spot.
    window.moveTo(button->toStage(button->bounds().center()) - QPointF(5, 5));
    window.setLeadsBack(true);
    // The first tap takes the window away, which lays the button bare for the second one.
    window.listen(touch::kClick, &window, [&] { stage.root.remove(window); });
    stage.root.add(window);
    tapTwice(window);
    // The button is asked after its screen has closed, so closing may take it off the stage but
    // must not destroy it.
    EXPECT_FALSE(button->isOnScreen()) << qPrintable(screen);
  }
  void lookAt(const QString& screen) {
    SCOPED_TRACE(qPrintable(screen));
    look(stage.root);
    touchEverywhere();
  }
};

TEST_P(Shapes, AllButtonsAreInReachAndNothingBelowThem) {
  lookAt("login");
  signIn();
  lookAt("servers");
  chooseServer("1");
  for (const QString tab : {"XiaoXi", "HaoYou", "YouXi", "YouFaXian", "GeRen"}) {
    raise(seat().gameLobbyFooterPane, "Open" + tab + "Event");
    lookAt(tab);
  }
  for (const QString room : {"ShopBtnPic", "ShopGoToBagBtn"}) {
    tap(*findPicture(stage.root, room)->parent());
    rest();
    lookAt(room);
  }
  GameLobbyPopPane& layer = seat().gameLobbyPopPane;
  const std::pair<const char*, std::function<void()>> screens[] = {
      {"ranking", [&] { layer.showPaiHangBangUI(); }},
      {"settings", [&] { layer.showSheDingFun(true); }},
      {"tutorial", [&] { layer.showHelpMovieFun(); }},
      {"card", [&] { layer.showPersonalInfoPane(seat().myUserEntity.uid); }}};
  for (const auto& [name, show] : screens) {
    show();
    rest();
    lookAt(name);
    if (!sees<GameHelpMCPane>()) leaveQuickly(name);  // the film has a way out of its own
    layer.closeScreens();
  }
  // The host itself lists what it can open, so a new module is looked at without a change here.
  for (const QString& request : ModuleHost::requests()) {
    seat().moduleHost.open(Event(request));
    rest();
    lookAt(request);
    leaveQuickly(request);
    seat().moduleHost.closeAll();
  }
  raise(seat().gameLobbyFooterPane, "OpenYouXiEvent");
  touchTable("5");
  lookAt("table");
}

// The sides stand at 1.78, 1.6 and 2.17 to one, so there is a shape both squarer and longer than
// the first. The empty prefix is allowed and leaves the suite's plain name.
INSTANTIATE_TEST_SUITE_P(, Shapes,
                         testing::Values(QSizeF(720, 1280), QSizeF(1200, 1920), QSizeF(1080, 2340)));

}  // namespace
