/*
 * Paints the places of the shape table by day and by night at a quarter of their size, and checks
 * that the mean lightness of the ground between seats lies within a band for each. Messages logged
 * meanwhile are gathered, so that trouble with a row fails the test even where the picture looks
 * right.
 */
#include "art/clips/Places.h"
#include "testing.h"

#include <QColor>

#include "art/clips/ShapeTable.h"

namespace {

constexpr double kScale = 0.25;
constexpr int kGarden = 2001;  // of the pets, where no table stands

QString warnings;

// Between seats, where names and number plates must be readable.
double groundLightness(const QImage& place) {
  double sum = 0;
  int count = 0;
  // QRect::bottom() is top + height - 1, so the first area is sampled at 330, 334 and so on to
  // 406: 20 points down its middle, 60 for the three areas.
  for (const QRect& area : {QRect(140, 330, 80, 80), QRect(500, 330, 80, 80), QRect(140, 560, 80, 80)})
    for (int y = area.top(); y < area.bottom(); y += 4, ++count)
      sum += QColor(place.pixel(int(area.center().x() * kScale), int(y * kScale))).lightnessF();
  return sum / count;
}

}  // namespace

TEST(Places, AreLitSoThatFiguresAndNamesStandOut) {
  const auto before = qInstallMessageHandler(
      [](QtMsgType, const QMessageLogContext&, const QString& text) { warnings += text + '\n'; });
  QStringList seen;
  for (const ShapeRow& row : ShapeTable::of("places").rows("Place")) {
    if (seen.contains(row.name)) continue;
    seen << row.name;
    const int number = row.name.section(' ', 0, 0).toInt();
    const double day = groundLightness(paintedPlace(number, false, kScale)),
                 night = groundLightness(paintedPlace(number, true, kScale));
    // The garden is left out after painting, so its rows can still add warnings.
    if (number == kGarden) continue;
    EXPECT_TRUE(day > 0.5 && day < 0.72) << row.name.toStdString() << " by day: " << day;
    EXPECT_TRUE(night > 0.25 && night < 0.5) << row.name.toStdString() << " by night: " << night;
  }
  qInstallMessageHandler(before);
  EXPECT_EQ(seen.size(), 15);
  EXPECT_EQ(warnings.toStdString(), "");  // every row can be read
}
