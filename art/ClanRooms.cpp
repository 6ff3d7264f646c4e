#include "art/ClanRooms.h"

#include <cmath>

#include "art/Brushes.h"
#include "art/Glyphs.h"

namespace {

constexpr double kWidth = 720;
const QColor kTimber(0x6B4335), kDarkTimber(0x3C2638), kBrass(0xF3B95A), kFire(0xFFA63B),
    kMoonlight(0xFFF4D0);

// A room looked into from above its near end.
class Room {
 public:
  Room(QPainter& painterIn, const QSizeF& size) : painter(painterIn) {
    painter.setPen(Qt::NoPen);
    painter.scale(size.width() / kWidth, size.width() / kWidth);
    height = size.height() * kWidth / size.width();
  }

  void fill(const QPainterPath& path, const QBrush& brush) { painter.fillPath(path, brush); }
  void oval(double x, double y, double radiusX, double radiusY, const QBrush& brush) {
    painter.setBrush(brush);
    painter.drawEllipse(QPointF(x, y), radiusX, radiusY);
  }
  static QLinearGradient downwards(double top, double foot, QColor above, QColor below) {
    QLinearGradient gradient(0, top, 0, foot);
    gradient.setColorAt(0, above);
    gradient.setColorAt(1, below);
    return gradient;
  }

  void wall(double foot, QColor above, QColor below) {
    painter.fillRect(QRectF(0, 0, kWidth, foot), downwards(0, foot, above, below));
    for (int x = -20; x < kWidth; x += 40) painter.fillRect(QRectF(x, 0, 18, foot), faded(0xFFFFFF, 0.025));
    for (const double x : {0.0, 176.0, 530.0, 706.0})
      painter.fillRect(QRectF(x, 0, 14, foot), downwards(0, foot, kDarkTimber, kTimber));
    painter.fillRect(QRectF(0, foot - 20, kWidth, 20), kDarkTimber);
    painter.fillRect(QRectF(0, foot - 20, kWidth, 3), faded(kBrass, 0.5));
  }

  void floor(double top, QColor far, QColor near) {
    painter.fillRect(QRectF(0, top, kWidth, height - top), downwards(top, height, far, near));
    const QPointF eye(360, top - 520);
    painter.setPen(QPen(faded(0x120B2C, 0.45), 2));
    for (int i = -12; i <= 12; ++i) {
      const double spread = (height - eye.y()) / (top - eye.y());
      painter.drawLine(QPointF(360 + i * 52, top), QPointF(360 + i * 52 * spread, height));
    }
    painter.setPen(QPen(faded(0x120B2C, 0.28), 2));
    for (int row = 0; row < 60; ++row) {  // where two boards meet
      const double y = top + std::fmod(row * 137.0, height - top), scale = (y - eye.y()) / (top - eye.y());
      const double x = 360 + (row * 7 % 25 - 12) * 52 * scale;
      painter.drawLine(QPointF(x, y), QPointF(x + 52 * scale, y));
    }
    painter.setPen(Qt::NoPen);
  }

  void window(const QRectF& glass) {
    const double round = glass.width() / 2;
    paintGlow(painter, glass.center(), glass.height() * 0.9, faded(0x9FA8F0, 0.3));
    const auto arch = [&](double by) {
      const QRectF box = glass.adjusted(-by, -by, by, by);
      QPainterPath path = rounded(box, round + by);
      path.addRect(QRectF(box.left(), box.top() + round + by, box.width(), box.height() - round - by));
      path.setFillRule(Qt::WindingFill);
      return path;
    };
    fill(arch(7), kTimber);
    fill(arch(0), downwards(glass.top(), glass.bottom(), 0x1A1C58, 0x6F57A6));
    painter.save();
    painter.setClipPath(arch(0), Qt::IntersectClip);
    for (int i = 0; i < 9; ++i)
      oval(glass.left() + std::fmod(i * 37.0, glass.width()),
           glass.top() + std::fmod(i * 53.0, glass.height() * 0.7), 1.3, 1.3, faded(kMoonlight, 0.9));
    painter.restore();
    painter.fillRect(QRectF(glass.center().x() - 2.5, glass.top(), 5, glass.height()), kTimber);
    painter.fillRect(QRectF(glass.left(), glass.center().y() - 2.5, glass.width(), 5), kTimber);
  }

  void lantern(double x, double y) {
    paintGlow(painter, {x, y + 14}, 120, faded(kFire, 0.42));
    painter.fillRect(QRectF(x - 1.5, 0, 3, y), QColor(0x1B183A));
    painter.setBrush(QColor(0x1B183A));
    painter.drawPolygon(QPolygonF({{x - 13, y + 2}, {x, y - 9}, {x + 13, y + 2}}));
    painter.setBrush(QColor(0xFFE6A0));
    painter.drawPolygon(QPolygonF({{x - 11, y + 2}, {x + 11, y + 2}, {x + 8, y + 27}, {x - 8, y + 27}}));
    painter.fillRect(QRectF(x - 10, y + 27, 20, 4), QColor(0x1B183A));
  }

  void rug(double x, double y, double radiusX, double radiusY, QColor cloth) {
    const struct {
      double size;
      QColor color;
    } rings[] = {{1.03, faded(0x0B0B28, 0.35)},         {1, kBrass},   {0.965, mixed(cloth, Qt::black, 0.25)},
                 {0.86, mixed(cloth, Qt::white, 0.14)}, {0.83, cloth}, {0.45, faded(kBrass, 0.75)},
                 {0.43, mixed(cloth, Qt::black, 0.2)}};
    for (const auto& [share, color] : rings) oval(x, y, radiusX * share, radiusY * share, color);
    for (int i = 0; i < 24; ++i) {
      const double angle = i * M_PI / 12;
      oval(x + std::cos(angle) * radiusX * 0.912, y + std::sin(angle) * radiusY * 0.912, 7, 5,
           faded(kBrass, 0.8));
    }
  }

  void plant(double x, double y, double size) {
    oval(x, y, size * 0.5, size * 0.1, faded(0x0B0B28, 0.4));
    for (int i = -4; i <= 4; ++i) {
      QPainterPath leaf(QPointF(x, y - size * 0.4));
      const QPointF tip(x + i * size * 0.16, y - size * (1.25 - std::abs(i) * 0.13));
      const QPointF side(size * 0.09, 0);
      leaf.quadTo((QPointF(x, y - size * 0.8) + tip) / 2 - side, tip);
      leaf.quadTo((QPointF(x, y - size * 0.6) + tip) / 2 + side, QPointF(x, y - size * 0.4));
      fill(leaf, mixed(QColor(0x3A7D58), QColor(0x5DAE5B), (i + 4) / 8.0));
    }
    painter.setBrush(QColor(0xB3603A));
    painter.drawPolygon(QPolygonF({{x - size * 0.26, y - size * 0.44},
                                   {x + size * 0.26, y - size * 0.44},
                                   {x + size * 0.18, y},
                                   {x - size * 0.18, y}}));
    painter.fillRect(QRectF(x - size * 0.3, y - size * 0.5, size * 0.6, size * 0.1), QColor(0xCF7A4A));
  }

  void shelf(const QRectF& box) {
    fill(rounded(box, 5), kDarkTimber);
    const QColor backs[] = {0x8D3F6B, 0x3D7DD8, 0xC98A45, 0x3A7D58, 0x8D6AD8, 0xB3402E};
    const double step = box.height() / 3;
    for (int row = 0; row < 3; ++row) {
      const double foot = box.top() + (row + 1) * step - 5;
      for (int i = 0; box.left() + 8 + i * 11 < box.right() - 12; ++i) {
        const double high = step * (0.6 + (i * 7 + row * 3) % 5 * 0.06);
        painter.fillRect(QRectF(box.left() + 6 + i * 11, foot - high, 9, high),
                         mixed(backs[(i * 5 + row) % 6], kDarkTimber, 0.25));
      }
      painter.fillRect(QRectF(box.left(), foot, box.width(), 5), kTimber);
    }
  }

  QPainter& painter;
  double height;
};

void fireplace(Room& room, double x, double foot) {
  QPainter& painter = room.painter;
  paintGlow(painter, {x, foot - 40}, 330, faded(kFire, 0.5));
  room.fill(rounded(QRectF(x - 92, foot - 138, 184, 146), 8), QColor(0x6A6A94));
  for (int row = 0; row < 6; ++row)
    for (int i = 0; i < 5; ++i)
      room.fill(rounded(QRectF(x - 88 + i * 37 - row % 2 * 12, foot - 132 + row * 23, 33, 19), 5),
                mixed(QColor(0x7C7CA8), QColor(0x565685), (i * 3 + row * 5) % 7 / 7.0));
  QPainterPath mouth = rounded(QRectF(x - 56, foot - 92, 112, 120), 52);
  painter.save();
  painter.setClipRect(QRectF(x - 60, foot - 96, 120, 98), Qt::IntersectClip);
  room.fill(mouth, QColor(0x1B1230));
  paintGlow(painter, {x, foot - 18}, 80, faded(kFire, 0.9));
  const struct {
    double x, high, wide;
    QRgb color;
  } flames[] = {{-22, 46, 17, 0xE2502E}, {20, 52, 18, 0xE2502E}, {0, 70, 24, 0xFF8A3C},
                {-9, 42, 12, 0xFFC05A},  {10, 36, 11, 0xFFC05A}, {0, 28, 9, 0xFFF3CF}};
  for (const auto& flame : flames) {
    QPainterPath path(QPointF(x + flame.x, foot - 10 - flame.high));
    path.cubicTo(x + flame.x + flame.wide, foot - 10 - flame.high * 0.4, x + flame.x + flame.wide, foot - 8,
                 x + flame.x, foot - 8);
    path.cubicTo(x + flame.x - flame.wide, foot - 8, x + flame.x - flame.wide, foot - 10 - flame.high * 0.4,
                 x + flame.x, foot - 10 - flame.high);
    room.fill(path, QColor(flame.color));
  }
  for (const double turn : {-9.0, 8.0}) {
    painter.save();
    painter.translate(x, foot - 8);
    painter.rotate(turn);
    room.fill(rounded(QRectF(-38, -6, 76, 12), 6), kTimber);
    painter.restore();
  }
  painter.restore();
  room.fill(rounded(QRectF(x - 104, foot - 152, 208, 18), 5), kTimber);
  painter.fillRect(QRectF(x - 104, foot - 152, 208, 3), faded(kBrass, 0.7));
}

}  // namespace

void paintRestRoom(QPainter& painter, const QSizeF& size) {
  constexpr double kFloor = 286;
  Room room(painter, size);
  room.wall(kFloor, 0x241D55, 0x57386E);
  room.window({44, 128, 96, 118});
  room.window({580, 128, 96, 118});
  room.shelf({204, 132, 52, 134});
  room.shelf({464, 132, 52, 134});
  room.floor(kFloor, 0x8A5A52, 0x2C1C3E);
  fireplace(room, 360, kFloor);
  painter.save();  // its light on the boards
  painter.translate(360, kFloor + 60);
  painter.scale(1, 0.5);
  paintGlow(painter, {}, 520, faded(kFire, 0.34));
  painter.restore();
  room.rug(360, 660, 322, 212, QColor(0x7A2F63));
  room.lantern(160, 108);
  room.lantern(560, 108);
  room.plant(36, 430, 74);
  room.plant(690, 430, 74);
  room.plant(30, 950, 90);
  room.plant(694, 950, 90);
}

void paintCouncilRoom(QPainter& painter, const QSizeF& size) {
  constexpr double kFloor = 490;
  Room room(painter, size);
  room.wall(kFloor, 0x171A4E, 0x3C2F78);
  room.window({52, 170, 88, 210});
  room.window({226, 150, 82, 160});
  room.window({412, 150, 82, 160});
  for (const double x : {150.0, 508.0}) {  // the clan's colours
    QPainterPath banner(QPointF(x, 140));
    banner.lineTo(x + 62, 140);
    banner.lineTo(x + 62, 336);
    banner.lineTo(x + 31, 306);
    banner.lineTo(x, 336);
    banner.closeSubpath();
    room.fill(banner, Room::downwards(140, 336, 0xA63A4E, 0x6E2148));
    painter.fillRect(QRectF(x - 5, 134, 72, 9), kBrass);
    paintGlyph(painter, "crown", {x + 9, 190, 44, 44}, 0.95);
  }
  room.floor(kFloor, 0x6A4A66, 0x1D1638);
  QPainterPath carpet;
  carpet.addPolygon(QPolygonF({{286, kFloor}, {434, kFloor}, {640, room.height}, {80, room.height}}));
  room.fill(carpet, kBrass);
  QPainterPath inner;
  inner.addPolygon(QPolygonF({{292, kFloor}, {428, kFloor}, {622, room.height}, {98, room.height}}));
  room.fill(inner, Room::downwards(kFloor, room.height, 0x8E2F4C, 0x541A3E));
  // The leader's seat
  paintGlow(painter, {370, 420}, 210, faded(kFire, 0.4));
  room.fill(rounded(QRectF(312, 306, 116, 226), 46), kBrass);
  room.fill(rounded(QRectF(320, 314, 100, 216), 40), QColor(0x8E2F4C));
  paintGlyph(painter, "crown", {346, 276, 48, 48}, 1);
  room.lantern(196, 96);
  room.lantern(536, 96);
  room.plant(40, 560, 92);
  room.plant(682, 560, 92);
}

void paintCouncilTable(QPainter& painter, const QSizeF& size) {
  const double wide = size.width(), foot = size.height();
  painter.setPen(Qt::NoPen);
  painter.setBrush(faded(0x0B0B28, 0.4));
  painter.drawEllipse(QPointF(wide / 2, foot - 14), wide * 0.47, 12);
  for (const double x : {0.12, 0.84})
    painter.fillRect(QRectF(wide * x, foot - 52, wide * 0.04, 42), kDarkTimber);
  // Hides the leader and his backdrop down to the feet
  painter.fillPath(rounded(QRectF(wide * 0.04, foot - 76, wide * 0.92, 44), 8), kTimber);
  QPainterPath top(QPointF(wide * 0.1, foot - 100));
  top.lineTo(wide * 0.9, foot - 100);
  top.lineTo(wide, foot - 70);
  top.lineTo(0, foot - 70);
  top.closeSubpath();
  painter.fillPath(top, Room::downwards(foot - 100, foot - 70, 0xB07A4E, 0x9A6643));
  painter.fillRect(QRectF(0, foot - 70, wide, 7), kDarkTimber);
  painter.fillRect(QRectF(0, foot - 70, wide, 2), faded(kBrass, 0.7));
  paintGlyph(painter, "scroll", {wide * 0.2, foot - 110, 40, 40}, 1);
  paintGlyph(painter, "letter", {wide * 0.72, foot - 108, 36, 36}, 1);
  paintGlow(painter, {wide * 0.5, foot - 108}, 60, faded(kFire, 0.5));
  painter.fillRect(QRectF(wide * 0.5 - 4, foot - 104, 8, 20), kMoonlight);
  painter.setBrush(QColor(0xFFC05A));
  painter.drawEllipse(QPointF(wide * 0.5, foot - 110), 4, 8);
}
