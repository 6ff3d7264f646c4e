/*
 * Paints the rest room and the council room in units of a picture 720 wide, and the council table
 * in the units of the size it gets. A Room scales the painter once and then offers the parts, such
 * as wall, floor and windows, that both rooms put together from the back to the front. Places that
 * depend on the depth of the room are multiplied by its stretch, while furniture keeps its size.
 * The parts count on the empty pen that Room sets, so whatever sets a pen has to clear it again.
 * None of the three painting functions restores the painter's scale, pen or brush as a whole.
 */
#include "art/ClanRooms.h"

#include <cmath>

#include "art/Brushes.h"
#include "art/Glyphs.h"
#include "art/clips/Figure.h"

namespace {

constexpr double kWidth = 720, kHeight = 1280;
const QColor kTimber(0x6B4335), kDarkTimber(0x3C2638), kBrass(0xF3B95A), kFire(0xFFA63B),
    kMoonlight(0xFFF4D0), kInk(0x1A1440);

// A room looked into from above its near end.
class Room {
 public:
  // One scale taken from the width serves both axes, so circles stay round. A size of 360 by 800
  // gives a scale of 0.5, a height of 1600 units and a stretch of 1.25. The scale stays on the
  // painter after the Room is gone.
  Room(QPainter& painterIn, const QSizeF& size) : painter(painterIn) {
    painter.setPen(Qt::NoPen);
    painter.scale(size.width() / kWidth, size.width() / kWidth);
    height = size.height() * kWidth / size.width();
    stretch = height / kHeight;
  }

  void fill(const QPainterPath& path, const QBrush& brush) { painter.fillPath(path, brush); }
  // Draws with the painter's current pen, so it has an outline unless the pen is empty.
  void oval(double x, double y, double radiusX, double radiusY, const QBrush& brush) {
    painter.setBrush(brush);
    painter.drawEllipse(QPointF(x, y), radiusX, radiusY);
  }

  void wall(double foot, QColor above, QColor below) {
    painter.fillRect(QRectF(0, 0, kWidth, foot), falling(0, foot, above, below));
    for (int x = -20; x < kWidth; x += 40) painter.fillRect(QRectF(x, 0, 18, foot), faded(0xFFFFFF, 0.025));
    // The posts are 14 wide and mirror each other: 0 pairs with 706, and 176 with 530.
    for (const double x : {0.0, 176.0, 530.0, 706.0})
      painter.fillRect(QRectF(x, 0, 14, foot), falling(0, foot, kDarkTimber, kTimber));
    // Painted after the posts, so that the board covers their feet.
    painter.fillRect(QRectF(0, foot - 20, kWidth, 20), kDarkTimber);
    painter.fillRect(QRectF(0, foot - 20, kWidth, 3), faded(kBrass, 0.5));
  }

  void floor(double top, QColor far, QColor near) {
    painter.fillRect(QRectF(0, top, kWidth, height - top), falling(top, height, far, near));
    // The joints between the boards all run away from this point, 520 above the far edge of the
    // floor, which makes the floor look deep.
    const QPointF eye(360, top - 520);
    painter.setPen(QPen(faded(0x120B2C, 0.45), 2));
    for (int i = -12; i <= 12; ++i) {
      // How much wider the boards are at the near edge. With the top at 500 and a height of 1280
      // it is 1300 / 520 = 2.5, so the joint that starts at 464 ends at 620.
      const double spread = (height - eye.y()) / (top - eye.y());
      painter.drawLine(QPointF(360 + i * 52, top), QPointF(360 + i * 52 * spread, height));
    }
    painter.setPen(QPen(faded(0x120B2C, 0.28), 2));
    for (int row = 0; row < 60; ++row) {  // where two boards meet
      // Remainders scatter the rows without chance, so each repaint gives the same floor. The
      // height has to be greater than the top for this. The scale here is the width of a board at
      // this depth, 1 at the far edge.
      const double y = top + std::fmod(row * 137.0, height - top), scale = (y - eye.y()) / (top - eye.y());
      // Steps of 7 among 25 joints reach each joint once before any repeats. The short line then
      // spans exactly one board.
      const double x = 360 + (row * 7 % 25 - 12) * 52 * scale;
      painter.drawLine(QPointF(x, y), QPointF(x + 52 * scale, y));
    }
    // The other parts draw their shapes without an outline and rely on this.
    painter.setPen(Qt::NoPen);
  }

  void window(const QRectF& glass) {
    const double round = glass.width() / 2;
    paintGlow(painter, glass.center(), glass.height() * 0.9, faded(0x9FA8F0, 0.3));
    // Grows the glass by the given amount on all sides: with 7 it is the frame, with 0 the pane.
    const auto arch = [&](double by) {
      const QRectF box = glass.adjusted(-by, -by, by, by);
      QPainterPath path = rounded(box, round + by);
      // Squares the lower corners, which the rounded box has rounded too. The winding rule keeps
      // the overlap of both shapes filled.
      path.addRect(QRectF(box.left(), box.top() + round + by, box.width(), box.height() - round - by));
      path.setFillRule(Qt::WindingFill);
      return path;
    };
    fill(arch(7), kTimber);
    fill(arch(0), falling(glass.top(), glass.bottom(), 0x1A1C58, 0x6F57A6));
    painter.save();
    painter.setClipPath(arch(0), Qt::IntersectClip);
    // The remainders spread the stars in a fixed pattern over the upper 70 percent of the glass;
    // the clip cuts off those that fall outside the arch.
    for (int i = 0; i < 9; ++i)
      oval(glass.left() + std::fmod(i * 37.0, glass.width()),
           glass.top() + std::fmod(i * 53.0, glass.height() * 0.7), 1.3, 1.3, faded(kMoonlight, 0.9));
    painter.restore();
    painter.fillRect(QRectF(glass.center().x() - 2.5, glass.top(), 5, glass.height()), kTimber);
    painter.fillRect(QRectF(glass.left(), glass.center().y() - 2.5, glass.width(), 5), kTimber);
  }

  void lantern(double x, double y) {
    paintGlow(painter, {x, y + 14}, 120, faded(kFire, 0.42));
    // The cord starts at 0 in the painter's coordinates, so a lantern has to be drawn without a
    // vertical shift for it to hang from the ceiling.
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

  // y is the foot of the pot. With a size of 92, the middle leaf reaches 115 above it and the
  // outermost ones about 67.
  void plant(double x, double y, double size) {
    oval(x, y, size * 0.5, size * 0.1, faded(0x0B0B28, 0.4));
    for (int i = -4; i <= 4; ++i) {
      QPainterPath leaf(QPointF(x, y - size * 0.4));
      const QPointF tip(x + i * size * 0.16, y - size * (1.25 - std::abs(i) * 0.13));
      const QPointF side(size * 0.09, 0);
      // The two curves bend to opposite sides between the same root and tip, which gives the leaf
      // its width.
      leaf.quadTo((QPointF(x, y - size * 0.8) + tip) / 2 - side, tip);
      leaf.quadTo((QPointF(x, y - size * 0.6) + tip) / 2 + side, QPointF(x, y - size * 0.4));
      fill(leaf, mixed(QColor(0x3A7D58), QColor(0x5DAE5B), (i + 4) / 8.0));
    }
    // The pot comes after the leaves and hides their common root.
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
      // Ends 12 before the right edge: a box 55 wide gets four books.
      for (int i = 0; box.left() + 8 + i * 11 < box.right() - 12; ++i) {
        // Between 0.6 and 0.84 of a row, from the numbers of book and row, so the heights vary but
        // are the same at each repaint.
        const double high = step * (0.6 + (i * 7 + row * 3) % 5 * 0.06);
        painter.fillRect(QRectF(box.left() + 6 + i * 11, foot - high, 9, high),
                         mixed(backs[(i * 5 + row) % 6], kDarkTimber, 0.25));
      }
      painter.fillRect(QRectF(box.left(), foot, box.width(), 5), kTimber);
    }
  }

  // Only a reference: the painter has to outlive the Room.
  QPainter& painter;
  double height;
  double stretch;  // of the stage: where somebody stands grows with it, what stands there doesn't
};

// Two mirrored curves from the tip to a flat foot, which is 1.2 times the given width; the flame
// bulges out above it.
void flame(Room& room, double x, double foot, double high, double wide, QColor color) {
  QPainterPath path(QPointF(x, foot - high));
  path.cubicTo(x + wide * 0.5, foot - high * 0.62, x + wide * 1.5, foot - high * 0.2, x + wide * 0.6, foot);
  path.lineTo(x - wide * 0.6, foot);
  path.cubicTo(x - wide * 1.5, foot - high * 0.2, x - wide * 0.5, foot - high * 0.62, x, foot - high);
  room.fill(path, color);
}

// An open fire in a ring of stones.
void fire(Room& room, double x, double y) {
  constexpr int kStones = 18;
  constexpr double kAcross = 84, kDeep = 24;
  QPainter& painter = room.painter;
  room.oval(x, y + 9, 104, 34, faded(0x0B0B28, 0.45));
  room.oval(x, y, 88, 27, QColor(0x3A1F2A));
  // Paints one half of the ring at a time: the far half before the wood and flames and the near
  // half after them, so that the fire stands inside the ring.
  const auto stones = [&](bool isNear) {
    for (int i = 0; i < kStones; ++i) {  // from the farthest to the nearest, on both sides
      // The whole-number division pairs the stones: 0 and 1 lie 10 degrees to the left and right
      // of the farthest point, 2 and 3 lie 30 degrees away, and the last pair 170. So a nearer
      // stone overlaps a farther one.
      const double angle = M_PI * (i / 2 + 0.5) / (kStones / 2) * (i % 2 ? 1 : -1) - M_PI / 2;
      if ((std::sin(angle) > 0) != isNear) continue;
      // Nearer stones are larger, from about 0.86 to 1.14.
      const double size = 1 + std::sin(angle) * 0.14;
      const QPointF middle(x + std::cos(angle) * kAcross, y + std::sin(angle) * kDeep);
      const QRectF stone(middle - QPointF(17, 13) * size, QSizeF(34, 26) * size);
      const QColor color = mixed(QColor(0x8F93C6), QColor(0x9A7A7C), isNear ? 0 : 0.7);
      painter.setPen(QPen(kInk, 3));
      painter.setBrush(
          falling(stone.top(), stone.bottom(), mixed(color, Qt::white, 0.12), mixed(color, kInk, 0.25)));
      painter.drawPath(rounded(stone, 9));
      painter.setPen(Qt::NoPen);
      room.fill(rounded(QRectF(stone.left() + 6, stone.top() + 4, stone.width() * 0.45, 4), 2),
                faded(0xFFFFFF, isNear ? 0.28 : 0.12));
    }
  };
  stones(false);
  painter.setPen(QPen(kInk, 3));
  for (const double turn : {-11.0, 11.0}) {
    painter.save();
    painter.translate(x, y + 3);
    painter.rotate(turn);
    painter.setBrush(QColor(0x7A4A30));
    painter.drawRoundedRect(QRectF(-46, -7, 92, 14), 7, 7);
    painter.restore();
  }
  painter.setPen(Qt::NoPen);
  paintGlow(painter, {x, y - 24}, 90, faded(kFire, 0.6));
  // From the large, dark flames to the small, pale one; any other order would bury the bright
  // core.
  flame(room, x - 23, y + 2, 46, 19, 0xE2502E);
  flame(room, x + 23, y + 2, 48, 19, 0xE2502E);
  flame(room, x, y + 2, 72, 26, 0xFF8A3C);
  flame(room, x - 13, y + 2, 40, 13, 0xFFC05A);
  flame(room, x + 13, y + 2, 42, 13, 0xFFC05A);
  flame(room, x, y + 2, 30, 10, 0xFFF3CF);
  stones(true);
}

// Under a seat of the rest room, on the carpet.
void cushion(Room& room, double x, double y, QColor cloth) {
  room.oval(x + 3, y + 9, 50, 16, faded(0x0B0B28, 0.4));
  // Ink and darkened cloth lie 4 lower than the brass and show below it as the cushion's
  // thickness.
  room.oval(x, y + 4, 47.5, 15.5, kInk);
  room.oval(x, y + 4, 46, 14, mixed(cloth, kInk, 0.45));
  room.oval(x, y, 47, 14.5, kBrass);
  room.oval(x, y - 0.5, 44, 12.5, cloth);
  room.oval(x - 14, y - 4, 20, 4.5, faded(0xFFFFFF, 0.16));
}

void carpet(Room& room, const QRectF& place) {
  const QColor cloth(0x7D3364);
  // The radius shrinks about as much as the inset grows, so the borders keep nearly the same width
  // around the corners.
  const auto sheet = [&](double inset, double radius, const QBrush& brush) {
    room.fill(rounded(place.adjusted(inset, inset, -inset, -inset), radius), brush);
  };
  room.fill(rounded(place.translated(0, 12).adjusted(-3, 0, 3, 0), 76), faded(0x0B0B28, 0.4));
  sheet(0, 76, kBrass);
  sheet(8, 68, mixed(cloth, kInk, 0.34));
  sheet(33, 44, mixed(kBrass, cloth, 0.25));
  sheet(37, 40, falling(place.top(), place.bottom(), 0x8A3F66, 0x74305F));
}

// A chair with a high back, seen from before; whoever has it stands at its seat.
void chair(Room& room, double x, double feet) {
  QPainter& painter = room.painter;
  room.oval(x + 12, feet + 4, 62, 11, faded(0x0B0B28, 0.42));
  // The inset moves the sides and the top only; the foot stays at the feet. So -3 gives an outline
  // on three sides, and 8 leaves a golden frame.
  const auto back = [&](double inset) {
    const QRectF box(x - 47 + inset, feet - 128 + inset, 94 - 2 * inset, 128 - inset);
    QPainterPath path = rounded(box, 40 - inset);
    path.addRect(box.adjusted(0, 50, 0, 0));
    path.setFillRule(Qt::WindingFill);
    return path;
  };
  room.fill(back(-3), kInk);
  room.fill(back(0), falling(feet - 128, feet, 0xFFC868, 0xE8A448));
  room.fill(back(8), falling(feet - 128, feet, 0x93395A, 0x7A2C4C));
  // Reaches from 21 above the feet to 4 below them and covers the lower end of the back.
  const QRectF seat(x - 53, feet - 21, 106, 25);
  painter.setPen(QPen(kInk, 3));
  painter.setBrush(falling(seat.top(), seat.bottom(), 0xC75A7E, 0x9C3A5E));
  painter.drawPath(rounded(seat, 8));
  painter.setPen(Qt::NoPen);
  room.fill(rounded(QRectF(seat.left() + 7, seat.top() + 4, seat.width() - 14, 4), 2), faded(0xFFFFFF, 0.22));
}

}  // namespace

void paintRestRoom(QPainter& painter, const QSizeF& size) {
  const QColor cushions[] = {0x4F8FD8, 0xD98532, 0x47986A, 0x8E6BDB, 0xD25578};
  Room room(painter, size);
  // What hangs on the wall is measured from this line, so it moves with it: at a stretch of 1.25
  // it lies at 293.75.
  const double floor = 235 * room.stretch;
  room.wall(floor, 0x2E2460, 0x6B4270);
  // The middle window is narrower to fit between the shelves, which leave free the space from 317
  // to 403.
  for (const double x : {34.0, 320.0, 586.0}) room.window({x, floor - 143, x == 320 ? 82.0 : 100.0, 116});
  for (const double x : {204.0, 262.0, 403.0, 461.0}) room.shelf({x, floor - 160, 55, 135});
  room.lantern(190, floor - 175);
  room.lantern(530, floor - 175);
  // Comes after the windows, because their glow reaches below the wall and the floor has to cover
  // it.
  room.floor(floor, 0xA0685A, 0x2C1C3E);

  // Only the top and the height follow the stretch; the width is fixed by the unit.
  carpet(room, {10, 254 * room.stretch, 700, 697 * room.stretch});
  const QPointF hearth(376, 366 * room.stretch);
  painter.save();  // its light on the carpet
  painter.translate(hearth);
  // Presses the glow to 340 across and 272 in depth, so that it seems to lie on the carpet.
  painter.scale(1, 0.8);
  paintGlow(painter, {}, 340, faded(kFire, 0.62));
  painter.restore();
  fire(room, hearth.x(), hearth.y());
  // A seat plus kFeet is the point where the feet stand, and only its height is stretched. The
  // colours start again after the fifth cushion.
  for (size_t seat = 0; seat < kRestRoomSeats.size(); ++seat)
    cushion(room, kRestRoomSeats[seat].x() + body::kFeet.x(),
            (kRestRoomSeats[seat].y() + body::kFeet.y()) * room.stretch,
            cushions[seat % std::size(cushions)]);
}

void paintCouncilRoom(QPainter& painter, const QSizeF& size) {
  constexpr double kFloor = 490, kScale = 1.2;  // the figures here are larger
  const QColor cloth(0x8E2F4C);
  Room room(painter, size);
  const double floor = kFloor * room.stretch;
  room.wall(floor, 0x171A4E, 0x3C2F78);
  painter.save();
  // Lets windows and banners use the heights of an unstretched room. At a stretch of 1.2 the floor
  // is at 588, and everything on the wall moves down by 98.
  painter.translate(0, floor - kFloor);
  room.window({52, 170, 88, 210});
  room.window({226, 150, 82, 160});
  room.window({432, 150, 82, 160});
  for (const double x : {150.0, 528.0}) {  // the clan's colours
    QPainterPath banner(QPointF(x, 140));
    banner.lineTo(x + 62, 140);
    banner.lineTo(x + 62, 336);
    banner.lineTo(x + 31, 306);
    banner.lineTo(x, 336);
    banner.closeSubpath();
    room.fill(banner, falling(140, 336, 0xA63A4E, 0x6E2148));
    painter.fillRect(QRectF(x - 5, 134, 72, 9), kBrass);
    paintGlyph(painter, "crown", {x + 9, 190, 44, 44}, 0.95);
  }
  // The floor already gets its stretched height, so the shift has to end first.
  painter.restore();
  room.floor(floor, 0x6A4A66, 0x1D1638);

  // The way from the table to the round carpet, and the clan's crown in its middle
  const QPointF middle(345, 869 * room.stretch);
  // Only the depth grows with the stage, so the carpet gets rounder on a tall one.
  const double wide = 338, deep = 193 * room.stretch;
  room.oval(middle.x() + 4, middle.y() + 10, wide + 4, deep + 4, faded(0x0B0B28, 0.4));
  // Runs on to the middle of the carpet, where the rings painted later hide its end. The cloth
  // over it leaves 6 of brass on each side and takes on the carpet's own colour at the far edge.
  painter.fillRect(QRectF(286, floor, 148, middle.y() - floor), kBrass);
  painter.fillRect(QRectF(292, floor, 136, middle.y() - floor),
                   falling(floor, middle.y() - deep, 0x7A2644, 0x8E2F4C));
  const struct {
    double share;
    QColor color;
  } rings[] = {{1, kBrass},    {0.983, mixed(cloth, kInk, 0.32)}, {0.9, mixed(kBrass, cloth, 0.2)},
               {0.888, cloth}, {0.47, mixed(kBrass, cloth, 0.1)}, {0.455, mixed(cloth, kInk, 0.18)}};
  // From the largest to the smallest, so that each one leaves a ring of the one before.
  for (const auto& [share, color] : rings)
    room.oval(middle.x(), middle.y(), wide * share, deep * share, color);
  paintGlyph(painter, "crown", QRectF(middle - QPointF(63, 63), QSizeF(126, 126)), 0.5);

  // The leader's seat
  const double leader = (kCouncilSeats[0].y() + body::kFeet.y() * kScale) * room.stretch;
  paintGlow(painter, {370, leader - 105}, 210, faded(kFire, 0.4));
  // Outline, brass and cloth, 3 and then 8 further in at the sides and the top.
  room.fill(rounded(QRectF(309, leader - 222, 122, 232), 49), kInk);
  room.fill(rounded(QRectF(312, leader - 219, 116, 226), 46), kBrass);
  room.fill(rounded(QRectF(320, leader - 211, 100, 216), 40), cloth);
  paintGlyph(painter, "crown", {346, leader - 249, 48, 48}, 1);
  // Starts at 1, because the first seat is the leader's. The order of the seats is the order of
  // painting, so changing it could put a far chair over a near one.
  for (size_t seat = 1; seat < kCouncilSeats.size(); ++seat)  // from the farthest to the nearest
    chair(room, kCouncilSeats[seat].x() + body::kFeet.x() * kScale,
          (kCouncilSeats[seat].y() + body::kFeet.y() * kScale) * room.stretch);
  // Adds the shift of the wall by hand instead of moving the painter, so that the cord still
  // starts at the ceiling.
  room.lantern(196, floor - kFloor + 96);
  room.lantern(546, floor - kFloor + 96);
  room.plant(40, 590 * room.stretch, 92);
}

// Heights are fixed distances from the foot and most widths are shares, so a taller size only adds
// empty space above the table.
void paintCouncilTable(QPainter& painter, const QSizeF& size) {
  const double wide = size.width(), foot = size.height();
  painter.setPen(Qt::NoPen);
  painter.setBrush(faded(0x0B0B28, 0.4));
  painter.drawEllipse(QPointF(wide / 2, foot - 14), wide * 0.47, 12);
  for (const double x : {0.12, 0.84})
    painter.fillRect(QRectF(wide * x, foot - 52, wide * 0.04, 42), kDarkTimber);
  // Hides the leader and his backdrop down to the feet
  painter.fillPath(rounded(QRectF(wide * 0.04, foot - 76, wide * 0.92, 44), 8), kTimber);
  // The far edge takes 80 percent of the width and the near edge all of it, so one looks down on
  // the top.
  QPainterPath top(QPointF(wide * 0.1, foot - 100));
  top.lineTo(wide * 0.9, foot - 100);
  top.lineTo(wide, foot - 70);
  top.lineTo(0, foot - 70);
  top.closeSubpath();
  painter.fillPath(top, falling(foot - 100, foot - 70, 0xB07A4E, 0x9A6643));
  painter.fillRect(QRectF(0, foot - 70, wide, 7), kDarkTimber);
  painter.fillRect(QRectF(0, foot - 70, wide, 2), faded(kBrass, 0.7));
  paintGlyph(painter, "scroll", {wide * 0.2, foot - 110, 40, 40}, 1);
  paintGlyph(painter, "letter", {wide * 0.72, foot - 108, 36, 36}, 1);
  // The glow lies behind the candle. The flame reaches down to 102 above the foot and overlaps the
  // candle, which begins at 104.
  paintGlow(painter, {wide * 0.5, foot - 108}, 60, faded(kFire, 0.5));
  painter.fillRect(QRectF(wide * 0.5 - 4, foot - 104, 8, 20), kMoonlight);
  painter.setBrush(QColor(0xFFC05A));
  painter.drawEllipse(QPointF(wide * 0.5, foot - 110), 4, 8);
}
