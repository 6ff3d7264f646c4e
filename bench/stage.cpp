// What the tree of sprites costs over painting the same pictures directly, and what a still screen costs.
#include <benchmark/benchmark.h>

#include <cmath>

#include "idle.h"
#include "platform/view/List.h"
#include "platform/view/Shape.h"
#include "platform/view/StageWindow.h"
#include "platform/view/TextField.h"

namespace {
constexpr int kPictures = 432;  // eighteen figures of 24 parts
const QSize kStage(720, 1280);

// One figure part, an ellipse drawn one pixel inside the edge so that its smoothed outline is not
// cut off.
QPixmap part() {
  QPixmap pixmap(40, 60);
  pixmap.fill(Qt::transparent);
  QPainter painter(&pixmap);
  painter.setRenderHint(QPainter::Antialiasing);
  painter.setBrush(QColor(200, 120, 60));
  painter.drawEllipse(pixmap.rect().adjusted(1, 1, -1, -1));
  return pixmap;
}

struct Place {
  double x, y, degrees;
};
// Eighteen pictures to a row, each circling its own spot by 10 and turning 2 degrees a frame.
// Picture 20 is in column 2 of row 1, so it circles around 112, 88. The number added to the turn
// keeps the pictures out of step.
Place place(int picture, int frame) {
  const double turn = frame * 0.1 + picture;
  return {40 + picture % 18 * 36 + 10 * std::sin(turn), 40 + picture / 18 * 48 + 10 * std::cos(turn),
          turn * 20};
}

void paintDirectly(benchmark::State& state) {
  const QPixmap pixmap = part();
  QImage screen(kStage, QImage::Format_ARGB32_Premultiplied);
  int frame = 0;
  for (auto _ : state) {
    QPainter painter(&screen);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    painter.fillRect(screen.rect(), Qt::black);
    for (int i = 0; i < kPictures; ++i) {
      const Place at = place(i, frame);
      QTransform transform = QTransform::fromTranslate(at.x, at.y);
      // Turns first and then moves, so each picture turns around its upper left corner.
      painter.setTransform(transform.rotate(at.degrees));
      painter.drawPixmap(0, 0, pixmap);
    }
    ++frame;
  }
}

void paintSprites(benchmark::State& state) {
  const QPixmap pixmap = part();
  Stage stage(kStage);
  // The pictures are owned here and the stage only gets references. Single allocations keep their
  // addresses while the vector grows.
  std::vector<std::unique_ptr<Bitmap>> pictures;
  for (int i = 0; i < kPictures; ++i)
    stage.root.add(*pictures.emplace_back(std::make_unique<Bitmap>(pixmap)));
  QImage screen(kStage, QImage::Format_ARGB32_Premultiplied);
  int frame = 0;
  for (auto _ : state) {
    for (int i = 0; i < kPictures; ++i) {
      // The same places as in paintDirectly(), so the two differ in the way of painting and not in
      // the motion.
      const Place at = place(i, frame);
      pictures[i]->moveTo(at.x, at.y);
      pictures[i]->setRotation(at.degrees);
    }
    // Taken after all pictures have moved, so one painting covers the changes of the whole frame.
    const QRegion region = stage.takeDamage();
    QPainter painter(&screen);
    painter.fillRect(region.boundingRect(), Qt::black);
    stage.paint(painter, kStage, region);
    ++frame;
  }
}

class Row : public Sprite {
 public:
  Row() {
    // The plate goes in first, to lie under the two texts.
    add(plate_);
    add(name_);
    add(place_);
    name_.moveTo(124, 16);
    place_.moveTo(124, 74);
  }
  // Gives a row a new number, and with it new texts to lay out. Number 9 becomes "Player 9 月光村"
  // and "2 District-Room 12".
  void show(int number) {
    name_.setText(QStringLiteral("Player %1 月光村").arg(number));
    place_.setText(QStringLiteral("%1 District-Room 12").arg(number % 7));
  }

 private:
  Shape plate_{720, 133, QColor(30, 40, 70)};
  TextField name_{{.size = 38, .bold = true}}, place_{{.size = 30}};
};

// One frame of a list of 2,000 rows that runs fast.
void scrollList(benchmark::State& state) {
  Stage stage(kStage);
  List<Row> list(720, 1080, {.gapY = 2});
  stage.root.add(list);
  std::vector<int> numbers(2000);
  for (int i = 0; i < 2000; ++i) numbers[i] = i;
  list.replaceAll(numbers);
  QImage screen(kStage * 1.5, QImage::Format_ARGB32_Premultiplied);
  for (auto _ : state) {
    // With 133 for a row and 2 for the gap, a new row comes in about every 2.25 frames. At the end
    // the list jumps back to the top.
    list.scrollTo(list.position() < list.end() ? list.position() + 60 : 0);
    const QRegion region = stage.takeDamage();
    QPainter painter(&screen);
    stage.paint(painter, screen.size(), region);
  }
}

void stillScreen(benchmark::State& state) {
  Stage stage(kStage);
  StageWindow window(stage);
  window.resize(kStage);
  std::vector<std::unique_ptr<Bitmap>> pictures;
  for (int i = 0; i < kPictures; ++i)
    stage.root.add(*pictures.emplace_back(std::make_unique<Bitmap>(part())));
  window.show();
  // The result is the counter, not the time, which is about 1.3 seconds by design.
  for (auto _ : state) state.counters["percent"] = idleCost(1000);
}

BENCHMARK(paintDirectly)->Unit(benchmark::kMillisecond);
BENCHMARK(paintSprites)->Unit(benchmark::kMillisecond);
BENCHMARK(scrollList)->Unit(benchmark::kMillisecond);
// One pass is enough, as each further one would only overwrite the counter.
BENCHMARK(stillScreen)->Iterations(1)->Unit(benchmark::kSecond);
}  // namespace
