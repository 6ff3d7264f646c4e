// Draws pictures of the theme with their names, to be looked at: picture_sheet [package] [out.png]
// A package with many pictures takes several sheets: out.png, out-2.png ...
#include <QGuiApplication>
#include <QTextStream>

#include "art/ThemePictures.h"
#include "platform/view/Fonts.h"

namespace {
constexpr int kWidth = 1600, kMostHeight = 1800, kGap = 14, kLabel = 14;
constexpr double kLargest = 380;  // larger pictures are shown smaller

struct Cell {
  QString name;
  QRectF place;
};

void save(const ThemePictures& pictures, const QString& package, const std::vector<Cell>& cells,
          double height, const QString& file) {
  QImage sheet(kWidth, int(height) + kGap, QImage::Format_ARGB32_Premultiplied);
  sheet.fill(QColor(0x6B7194));
  QPainter painter(&sheet);
  painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing |
                         QPainter::SmoothPixmapTransform);
  for (const Cell& cell : cells) {
    const QSizeF size = pictures.size(package, cell.name);
    painter.save();
    painter.translate(cell.place.topLeft());
    painter.scale(cell.place.width() / size.width(), cell.place.width() / size.width());
    pictures.paint(painter, package, cell.name);
    painter.restore();
    painter.setFont(typeFont(10));
    painter.setPen(Qt::white);
    painter.drawText(QPointF(cell.place.left(), cell.place.bottom() + 11), cell.name);
  }
  painter.end();
  if (!sheet.save(file)) QTextStream(stderr) << "cannot write " << file << "\n";
}
}  // namespace

int main(int count, char** words) {
  QGuiApplication application(count, words);
  const QStringList arguments = application.arguments();
  const QString package = arguments.value(1, "text"), out = arguments.value(2, package + ".png");
  const ThemePictures pictures;
  std::vector<Cell> cells;
  double x = kGap, y = kGap, row = 0;
  int page = 1;
  const auto finish = [&] {
    QString file = out;
    if (page > 1) file.insert(file.lastIndexOf('.'), '-' + QString::number(page));
    save(pictures, package, cells, y + row, file);
    cells.clear();
    ++page;
    x = y = kGap;
    row = 0;
  };
  for (const QString& name : pictures.table().names(package)) {
    const QSizeF size = pictures.size(package, name);
    const double scale = std::min(1.0, kLargest / std::max(size.width(), size.height()));
    const double width = std::max(size.width() * scale, QFontMetricsF(typeFont(10)).horizontalAdvance(name));
    const double height = size.height() * scale + kLabel;
    if (x + width + kGap > kWidth) x = kGap, y += row + kGap, row = 0;
    if (y + height > kMostHeight) finish();
    cells.push_back({name, {QPointF(x, y), size * scale}});
    x += width + kGap;
    row = std::max(row, height);
  }
  if (!cells.empty()) finish();
  return 0;
}
