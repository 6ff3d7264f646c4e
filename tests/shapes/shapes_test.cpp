// Whatever the shape of the screen, all buttons lie on it.
#include "Playing.h"
#include "platform/view/ScrollArea.h"

namespace {

// Comes first: screens are made for the shape that they find.
struct Screen : testing::WithParamInterface<QSizeF> {
  Screen() {
    ApplicationConst::SCALE_X = GetParam().height() / ApplicationConst::SCREEN_HEIGHT;
    ApplicationConst::SCALE_Y = GetParam().width() / ApplicationConst::SCREEN_WIDTH;
  }
  ~Screen() { ApplicationConst::SCALE_X = ApplicationConst::SCALE_Y = 1; }
};

struct Shapes : Screen, Playing {
  static void SetUpTestSuite() { ThemePictures::install(); }
  void look(Sprite& sprite) {
    if (!sprite.isVisible() || dynamic_cast<ScrollArea*>(&sprite)) return;  // what scrolls comes into sight
    const QPointF middle = sprite.toStage(sprite.bounds().center());
    const Picture* const picture = findPart<Picture>(sprite);
    if (sprite.isListenedTo(touch::kClick) && !QRectF({}, stage.size()).contains(middle))
      ADD_FAILURE() << qPrintable(picture ? picture->name() : typeid(sprite).name()) << " at " << middle.x()
                    << ' ' << middle.y();
    for (Sprite* child : sprite.children()) look(*child);
  }
  void lookAt(const QString& screen) {
    SCOPED_TRACE(qPrintable(screen));
    look(stage.root);
  }
};

TEST_P(Shapes, AllButtonsLieOnTheStage) {
  lookAt("login");
  signIn();
  lookAt("servers");
  chooseServer("1");
  for (const QString tab : {"XiaoXi", "HaoYou", "YouXi", "YouFaXian", "GeRen"}) {
    raise(seat().gameLobbyFooterPane, "Open" + tab + "Event");
    lookAt(tab);
  }
  for (const QString& request : ModuleHost::requests()) {
    seat().moduleHost.open(Event(request));
    rest();
    lookAt(request);
    seat().moduleHost.closeAll();
  }
  raise(seat().gameLobbyFooterPane, "OpenYouXiEvent");
  touchTable("5");
  lookAt("table");
}

INSTANTIATE_TEST_SUITE_P(, Shapes,
                         testing::Values(QSizeF(720, 1280), QSizeF(1200, 1920), QSizeF(1080, 2340)));

}  // namespace
