// What the full list of results costs: eighteen players in four camps. Beside it the same pictures and words,
// kept as bitmaps and painted directly.
#include <benchmark/benchmark.h>

#include "art/ThemePictures.h"
#include "platform/view/Stage.h"
#include "text/ui/results/JieSuanDiaUI.h"

namespace {

// Pixels of the screen for each unit of the stage: 1080 / 720 and 1920 / 1280 are both 1.5.
constexpr double kScale = 1.5;

struct Results {
  Results() {
    ThemePictures::install();
    QStringList rows[4];
    // Deals the chairs out in turn, so the first two camps get five players and the others four.
    // Chair 13 goes to the second camp as "13_1_4_0__Wolfgang W13_1_12_1_1_1".
    for (int chair = 0; chair < 18; ++chair)
      rows[chair % 4] += QString("%1_1_%2_0__Wolfgang W%1_1_12_1_1_1").arg(chair).arg(3 + chair % 12);
    list.showAllInfo(GameResultEntity({.myChairId = 3,
                                       .myGroup = 2,
                                       .winGroup = 1,
                                       .policeGroupPlayerResult = rows[0].join(';'),
                                       .pingminGroupPlayerResult = rows[1].join(';'),
                                       .killerGroupPlayerResult = rows[2].join(';'),
                                       .zombieGroupPlayerResult = rows[3].join(';')}));
    stage.root.add(list);
  }

  Stage stage{{720, 1280}};
  QImage screen{1080, 1920, QImage::Format_ARGB32_Premultiplied};
  JieSuanDiaUI list;
};

void paintResults(benchmark::State& state) {
  Results results;
  for (auto _ : state) {
    QPainter painter(&results.screen);
    // The whole screen is given as changed, so each pass paints the full list although nothing in
    // it moves.
    results.stage.paint(painter, results.screen.size(), results.screen.rect());
  }
}

struct Bitmap {
  QPoint place;
  QPixmap pixmap;
};

// Walks down to the visible sprites without children and keeps each as a bitmap, in the order of
// the children, so that later ones lie on top again.
void collect(Sprite& sprite, std::vector<Bitmap>& bitmaps) {
  if (!sprite.isVisible()) return;
  for (Sprite* child : sprite.children()) collect(*child, bitmaps);
  const QRectF box(sprite.toStage(sprite.bounds().topLeft()), sprite.toStage(sprite.bounds().bottomRight()));
  // Rounds outwards to whole pixels and cuts off what lies outside the screen. A box from 11 to
  // 111 becomes 16.5 to 166.5, so pixels 16 to 167.
  const QRect pixels =
      QRectF(box.topLeft() * kScale, box.size() * kScale).toAlignedRect() & QRect(0, 0, 1080, 1920);
  if (!sprite.children().empty() || pixels.isEmpty()) return;
  QPixmap pixmap(pixels.size());
  pixmap.fill(Qt::transparent);
  QPainter painter(&pixmap);
  painter.setRenderHint(QPainter::Antialiasing);
  // These steps work on a point from the last to the first: to its place on the stage, then to
  // pixels, then back by the corner of the bitmap. A sprite at 11 comes to 16.5 and lands at 0.5.
  painter.translate(-pixels.topLeft());
  painter.scale(kScale, kScale);
  painter.translate(sprite.toStage({0, 0}));
  sprite.paint(painter);
  bitmaps.push_back({pixels.topLeft(), pixmap});
}

void paintResultsDirectly(benchmark::State& state) {
  Results results;
  std::vector<Bitmap> bitmaps;
  // Done before the loop, so only the copying of finished bitmaps is timed.
  collect(results.list, bitmaps);
  for (auto _ : state) {
    QPainter painter(&results.screen);
    for (const auto& [place, pixmap] : bitmaps) painter.drawPixmap(place, pixmap);
  }
}

BENCHMARK(paintResults)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK(paintResultsDirectly)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

}  // namespace
