// Draws pictures of the theme with their names, to be looked at: picture_sheet [package] [out.png]
// A package with many pictures takes several sheets: out.png, out-2.png ... "glyphs" shows the icons by name.
#include <QGuiApplication>
#include <QTextStream>

#include "art/Glyphs.h"
#include "art/ThemePictures.h"
#include "platform/view/Fonts.h"

namespace {
constexpr int kWidth = 1600, kMostHeight = 1700, kGap = 14, kLabel = 14;
constexpr double kLargest = 260, kGlyph = 84;  // larger pictures are shown smaller

struct Cell {
  QString name;
  QSizeF size;   // of the picture
  QRectF place;  // on the sheet
};
}  // namespace

int main(int count, char** words) {
  QGuiApplication application(count, words);
  const QString package = application.arguments().value(1, "text");
  const QString out = application.arguments().value(2, package + ".png");
  const bool glyphs = package == "glyphs";
  const ThemePictures pictures;

  // The first pass only lays out the cells, because the height of a sheet is known once its last
  // row is. There is one sheet from the start, so back() is valid for the first cell.
  std::vector<std::vector<Cell>> sheets(1);
  double x = kGap, y = kGap, row = 0;
  for (const QString& name : glyphs ? glyphNames() : PictureTable::carried().names(package)) {
    const QSizeF size = glyphs ? QSizeF(kGlyph, kGlyph) : pictures.size(package, name);
    // Pictures are never enlarged: 520 by 130 is shown at half size, as 260 by 65.
    const double scale = std::min(1.0, kLargest / std::max(size.width(), size.height()));
    // A long name may be wider than its picture, and then it sets the width of the cell.
    const double width = std::max(size.width() * scale, QFontMetricsF(typeFont(10)).horizontalAdvance(name));
    const double height = size.height() * scale + kLabel;
    // The row is broken before the height is checked, since the new y decides whether the cell
    // still fits on this sheet.
    if (x + width + kGap > kWidth) x = kGap, y += row + kGap, row = 0;
    if (y + height > kMostHeight) sheets.emplace_back(), x = y = kGap, row = 0;
    sheets.back().push_back({name, size, {QPointF(x, y), size * scale}});
    x += width + kGap;
    row = std::max(row, height);
  }

  for (size_t page = 0; page < sheets.size(); ++page) {
    double bottom = 0;
    for (const Cell& cell : sheets[page]) bottom = std::max(bottom, cell.place.bottom());
    // The sheet ends below the lowest picture, with room for its label and a margin.
    QImage sheet(kWidth, int(bottom) + kLabel + kGap, QImage::Format_ARGB32_Premultiplied);
    sheet.fill(QColor(0x6B7194));
    QPainter painter(&sheet);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing |
                           QPainter::SmoothPixmapTransform);
    for (const Cell& cell : sheets[page]) {
      painter.save();
      painter.translate(cell.place.topLeft());
      // Painting happens in the natural size of the picture, so the scale is taken back from the
      // two sizes. restore() then keeps it away from the label.
      painter.scale(cell.place.width() / cell.size.width(), cell.place.height() / cell.size.height());
      if (glyphs)
        paintGlyph(painter, cell.name, {{}, cell.size});
      else
        pictures.paint(painter, package, cell.name);
      painter.restore();
      painter.setFont(typeFont(10));
      painter.setPen(Qt::white);
      painter.drawText(cell.place.bottomLeft() + QPointF(0, 11), cell.name);
    }
    painter.end();
    QString file = out;
    // The second sheet has index 1 and becomes "text-2.png", the number standing before the last
    // dot.
    if (page > 0) file.insert(file.lastIndexOf('.'), '-' + QString::number(page + 1));
    if (!sheet.save(file)) QTextStream(stderr) << "cannot write " << file << "\n";
  }
}
