// What a full table costs while all eighteen players act under a banner that fades in and out, and while they
// stand still and only some backdrops twinkle. Beside it the same pictures, painted directly.
#include <benchmark/benchmark.h>

#include "Players.h"
#include "art/ThemePictures.h"
#include "find.h"
#include "idle.h"
#include "text/ui/table/GamePane.h"

namespace {

// The division rounds down, so one is added to step past a whole frame. At 30 frames a second this
// would be 34 milliseconds, against 33.3.
constexpr int kFrame = 1000 / kFramesPerSecond + 1;
const QString kWerewolf = "NightActionShaShouBGPic";

// A night table with all chairs taken, the first few of them with a backdrop as well. Its clock is
// moved by hand, so each pass shows the same step of time however long the painting took.
struct Table {
  explicit Table(int backdrops = 0) {
    ThemePictures::install();
    for (const char* size : {"Tiny", "Large"})
      Wardrobe::keep(QString("/web/resources/images/MirbMobileEN/GameBG/%1/").arg(size),
                     QString("GameBG/%1/").arg(size), "Night_1.jpg");
    table.currentBGId = 1;
    table.gameStart = KillGameConst::GAME_START_YES;
    table.gameStatus = KillGameConst::GAME_STATUS_NIGHT;
    stage.root.add(pane);
    pane.setRoomBasicInfo(table);
    pane.loadGameBG(table, table.gameStatus);
    for (int chair = 0; chair < Players::kCount; ++chair) {
      // Numbered from 1, so that no chair has the user number 0.
      table.seat(chair).uid = chair + 1;
      table.seat(chair).nickName = "Captain Bo";
      table.seat(chair).figureStr = Players::kOutfit;
      if (chair < backdrops) {
        const QString number = QString::number(chair + 1);
        Wardrobe::keep(KillGameConst::Mobile_RenWu_Res_Path + "beijing/",
                       KillGameConst::SAVEDATA_RENWU_RES_BEIJING + QString("/"), number + Clip::kSuffix);
        table.seat(chair).figureStr += ",beijing_" + number;
      }
      pane.setRenWuMessage(table, chair, false);
      pane.playRenWuMotion(table, {.chairId = chair, .motionNumber = Players::kMotion, .playType = 0});
    }
    // Moves only the clock held by hand. The wait after it is in real time, which the decoding
    // needs.
    time.advance(1000);
    idle(500);  // another thread decodes the background
    // Only now have the chairs been given their figures and motions. The full painting that
    // follows leaves just the later changes to the timed loops.
    collect(pane);
    paint(screen.rect());
  }
  // Finds the motion of each person, three first children below the figure. The path must end in a
  // clip, as goOn() uses the pointers without asking. They belong to the pane's tree and not to
  // this list.
  void collect(Sprite& sprite) {
    if (const auto person = dynamic_cast<PeopleUtil*>(&sprite))
      motions.push_back(dynamic_cast<Clip*>(person->children()[0]->children()[0]->children()[0]));
    else
      for (Sprite* child : sprite.children()) collect(*child);
  }
  void paint(const QRegion& region) {
    QPainter painter(&screen);
    stage.paint(painter, screen.size(), region);
  }
  void goOn() {
    // Looks at the frame before counting it up, so the banner starts at once and then again every
    // 40 frames.
    if (frame++ % 40 == 0) pane.playGameCenterActionMC(kWerewolf, 0);
    time.advance(kFrame);
    // The motions run through frames 1 to 40: the first call shows 2, and the fortieth goes back
    // to 1.
    for (Clip* motion : motions) motion->stopAt(frame % 40 + 1);
  }

  Wardrobe wardrobe;
  Clock::ByHand time;
  Stage stage{{720, 1280}};
  QImage screen{1080, 1920, QImage::Format_ARGB32_Premultiplied};
  UserTableEntity table;
  GamePane pane;
  std::vector<Clip*> motions;
  int frame = 0;
};

void paintFullTable(benchmark::State& state) {
  Table table;
  for (auto _ : state) {
    table.goOn();
    table.paint(table.stage.takeDamage());
  }
}

void paintRestingTable(benchmark::State& state) {
  // Six chairs get backdrops. Without goOn() no banner starts and no motion is set by hand, only
  // the clock goes on.
  Table table(6);
  for (auto _ : state) {
    table.time.advance(kFrame);
    table.paint(table.stage.takeDamage());
  }
}

// Every picture that is to be seen where something has changed.
void paintDirectly(QPainter& painter, const QRegion& region, Sprite& sprite, double alpha) {
  if (!sprite.isVisible()) return;
  // Opacity multiplies on the way down: a half inside a half is painted at a quarter.
  alpha *= sprite.alpha();
  // These kinds paint themselves as one piece, so the walk ends at them. Other sprites count only
  // as holders of their children.
  const bool isPicture = dynamic_cast<Picture*>(&sprite) || dynamic_cast<TextField*>(&sprite) ||
                         dynamic_cast<Shape*>(&sprite) || dynamic_cast<PeopleUtil*>(&sprite) ||
                         dynamic_cast<ResourceUI*>(&sprite);
  if (!isPicture) {
    for (Sprite* child : sprite.children()) paintDirectly(painter, region, *child, alpha);
    return;
  }
  const QPointF place = sprite.toStage({0, 0});
  // Replaces the transform of the sprite before, so nothing has to be restored. A place of 100, 40
  // on the stage becomes pixel 150, 60.
  painter.setTransform(QTransform::fromScale(1.5, 1.5).translate(place.x(), place.y()));
  const QRect seen = painter.transform().mapRect(sprite.bounds()).toAlignedRect();
  if (!region.intersects(seen)) return;
  painter.setOpacity(alpha);
  sprite.paint(painter);
}

void paintFullTableDirectly(benchmark::State& state) {
  Table table;
  for (auto _ : state) {
    table.goOn();
    const QRegion region = table.stage.takeDamage();
    QPainter painter(&table.screen);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    // Set while the painter has no transform yet, so the region is taken in pixels of the screen.
    painter.setClipRegion(region);
    paintDirectly(painter, region, table.pane, 1);
  }
}

BENCHMARK(paintFullTable)->Unit(benchmark::kMillisecond);
BENCHMARK(paintRestingTable)->Unit(benchmark::kMillisecond);
BENCHMARK(paintFullTableDirectly)->Unit(benchmark::kMillisecond);

}  // namespace
