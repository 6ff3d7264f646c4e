/*
 * Builds filled outlines from a few numbers, combines them, and moves, turns or scales them. The
 * functions hand back new paths and keep no state, so calls can be nested freely. Smooth shapes
 * get their curves from through, while lines, smooth strokes and arcs become areas in stroked.
 * Whatever combines or simplifies areas works on paths enlarged by kGrown and shrinks the result
 * at the end, so limits inside those steps are in enlarged units.
 */
#include "art/clips/Paths.h"

#include <QFontMetricsF>
#include <algorithm>
#include <cmath>
#include <numbers>

#include "platform/view/Canvas.h"
#include "platform/view/Fonts.h"

namespace {

// Measured on enlarged paths: 0.2 there is 0.2 / 5 = 0.04 units in the finished shape.
constexpr double kGrown = 5, kUnseen = 0.2;
QPainterPath large(const QPainterPath& path) { return QTransform::fromScale(kGrown, kGrown).map(path); }
QPainterPath small(const QPainterPath& path) {
  return QTransform::fromScale(1 / kGrown, 1 / kGrown).map(path);
}

// Degrees run clockwise from the top, as y grows downwards: 0 lies above the center, 90 to its
// right.
QPointF onCircle(QPointF center, double radius, double degrees) {
  const double angle = degrees * std::numbers::pi / 180;
  return center + QPointF(std::sin(angle), -std::cos(angle)) * radius;
}

Path stroked(const Path& path, double width) {
  QPainterPathStroker stroker;
  stroker.setWidth(width);
  stroker.setCapStyle(Qt::RoundCap);
  stroker.setJoinStyle(Qt::RoundJoin);
  stroker.setCurveThreshold(0.05);  // figures are small and shown large
  return stroker.createStroke(path);
}

// Leaves out the corners that nobody sees: those that lie almost on the way between their neighbours.
QPolygonF thinned(const QPolygonF& polygon) {
  QPolygonF thin{polygon.first()};
  // first is the earliest corner left out since the last one kept. All corners from there on are
  // tested against each new way, so that small deviations cannot add up to a visible one.
  for (qsizetype i = 1, first = 1; i + 1 < polygon.size(); ++i) {
    const QPointF way = polygon[i + 1] - thin.last();
    const double unseen = kUnseen * std::hypot(way.x(), way.y());
    const bool isPassed = std::all_of(polygon.begin() + first, polygon.begin() + i + 1, [&](QPointF corner) {
      const QPointF from = corner - thin.last();
      // The cross product is the corner's distance from the way times the way's length. On a way
      // from (0, 0) to (10, 0) the corner (5, 0.1) gives 1, less than 0.2 * 10 = 2, and is
      // dropped. On a way of no length nothing passes, so the corner stays.
      return std::abs(way.x() * from.y() - way.y() * from.x()) < unseen;
    });
    if (isPassed) continue;
    thin << polygon[i];
    first = i + 1;
  }
  return thin << polygon.last();
}

QPainterPath thinned(const QPainterPath& path) {
  QPainterPath thin;
  for (const QPolygonF& contour : path.toSubpathPolygons()) thin.addPolygon(thinned(contour));
  thin.setFillRule(path.fillRule());
  return thin;
}

// A curve that passes each point in the direction of its neighbours.
Path through(const Points& points, bool isClosed) {
  const int count = int(points.size());
  // The loop asks for points before the first and after the last: closed paths wrap around, open
  // ones repeat their ends. At least one point is needed.
  const auto at = [&](int i) { return points[isClosed ? (i + count) % count : std::clamp(i, 0, count - 1)]; };
  Path path(at(0));
  // An open path has one piece less than it has points. Handles are a sixth of the way between a
  // point's neighbours, so pieces meet in the same direction, without a kink.
  for (int i = 0; i < count - !isClosed; ++i)
    path.cubicTo(at(i) + (at(i + 1) - at(i - 1)) / 6, at(i + 1) - (at(i + 2) - at(i)) / 6, at(i + 1));
  if (isClosed) path.closeSubpath();
  return path;
}

}  // namespace

// large returns a plain QPainterPath, so the operator inside is Qt's own and not this one again.
Path operator|(const Path& a, const QPainterPath& b) { return small(large(a) | large(b)); }
Path operator&(const Path& a, const QPainterPath& b) { return small(large(a) & large(b)); }
Path operator-(const Path& a, const QPainterPath& b) { return small(large(a) - large(b)); }

Path oval(double x, double y, double radiusX, double radiusY) {
  Path path;
  path.addEllipse({x, y}, radiusX, radiusY ? radiusY : radiusX);
  return path;
}

Path box(double x, double y, double width, double height, double radius) {
  Path path;
  path.addRoundedRect(x, y, width, height, radius, radius);
  return path;
}

Path polygon(const Points& corners) {
  Path path(corners.front());
  for (QPointF corner : corners) path.lineTo(corner);
  path.closeSubpath();
  return path;
}

Path blob(const Points& points) { return through(points, true); }

Path arched(const Points& corners, const std::vector<double>& bulges) {
  // The sign of this sum tells which way round the corners run, so that bulges point outwards in
  // either order.
  double area = 0;
  for (size_t i = 0; i < corners.size(); ++i) {
    const QPointF a = corners[i], b = corners[(i + 1) % corners.size()];
    area += a.x() * b.y() - b.x() * a.y();
  }
  Path path(corners.back());
  for (size_t i = 0; i < corners.size(); ++i) {
    const QPointF from = path.currentPosition(), way = corners[i] - from;
    // On a clockwise shape, a side from (0, 0) to (10, 0) with a bulge of 0.1 gets its handle at
    // (5, -2) and passes through (5, -1).
    const double bulge = 2 * bulges[i] * (area > 0 ? 1 : -1);  // a curve passes half as far out as its handle
    if (bulge)
      path.quadTo(from + way / 2 + QPointF(way.y(), -way.x()) * bulge, corners[i]);
    else
      path.lineTo(corners[i]);
  }
  path.closeSubpath();
  return path;
}

Path line(const Points& points, double width) {
  Path path(points.front());
  for (QPointF point : points) path.lineTo(point);
  return stroked(path, width);
}

Path curve(const Points& points, double width) { return stroked(through(points, false), width); }

Path brush(const Points& points, double width, double start, double end) {
  constexpr double kSteps = 3;  // from one point to the next
  const Path way = through(points, false);
  // Takes two points or more: with one, steps would be 0 and share undefined.
  const int steps = int(kSteps * (points.size() - 1));
  Points left, right;
  for (int i = 0; i <= steps; ++i) {
    const double share = double(i) / steps, least = share < 0.5 ? start : end;
    // The width swells to its full value halfway. There the sine is 1 and least cancels out, so
    // changing from start to end causes no jump.
    const double half = width / 2 * (least + (1 - least) * std::sin(share * std::numbers::pi));
    const double angle = way.angleAtPercent(share) * std::numbers::pi / 180;
    const QPointF side = QPointF(std::sin(angle), std::cos(angle)) * half;
    left.push_back(way.pointAtPercent(share) - side);
    right.push_back(way.pointAtPercent(share) + side);
  }
  std::ranges::reverse(right);
  Path path = through(left, false);
  const auto roundTo = [&path](QPointF to) {
    // Handles of 0.66 of the gap take the curve 0.75 * 0.66, about half the gap, outwards: nearly
    // a half circle. At a pointed end the gap is zero.
    const QPointF from = path.currentPosition(), out = QPointF(to.y() - from.y(), from.x() - to.x()) * 0.66;
    path.cubicTo(from + out, to + out, to);
  };
  roundTo(right.front());
  path.connectPath(through(right, false));
  roundTo(left.front());
  return path;
}

Path limb(double joint, double end, double length) {
  // The straight sides touch both circles and lean by this angle. With joint 5, end 3 and length
  // 20 it is 5.7 degrees, and the arcs span 191.5 and 168.5. The radii may differ by length at
  // most, or asin has no result.
  const double tilt = std::asin((joint - end) / length) * 180 / std::numbers::pi;
  Path path;
  path.arcMoveTo(-joint, -joint, 2 * joint, 2 * joint, -tilt);
  path.arcTo(-joint, -joint, 2 * joint, 2 * joint, -tilt, 180 + 2 * tilt);
  path.arcTo(-end, length - end, 2 * end, 2 * end, 180 + tilt, 180 - 2 * tilt);
  path.closeSubpath();
  return path;
}

Path arc(double x, double y, double radius, double from, double degrees, double width) {
  const QRectF circle(x - radius, y - radius, 2 * radius, 2 * radius);
  Path path;
  // Qt counts counterclockwise from the right, hence 90 - from and the negative sweep.
  path.arcMoveTo(circle, 90 - from);
  path.arcTo(circle, 90 - from, -degrees);
  return stroked(path, width);
}

Path ring(double x, double y, double radius, double width) {
  return oval(x, y, radius + width / 2) - oval(x, y, radius - width / 2);
}

Path star(double x, double y, double radius, int points, double inner) {
  Points corners;
  for (int i = 0; i < 2 * points; ++i)
    corners.push_back(onCircle({x, y}, i % 2 ? radius * inner : radius, 180.0 * i / points));
  return polygon(corners);
}

Path heart(double x, double y, double width) {
  const double s = width / 20;
  Path path({0, 8});
  path.cubicTo(-3, 5, -10, 1, -10, -4);
  path.cubicTo(-10, -10, -2, -11, 0, -5);
  path.cubicTo(2, -11, 10, -10, 10, -4);
  path.cubicTo(10, 1, 3, 5, 0, 8);
  return moved(scaled(path, s, s), x, y);
}

Path ray(double length, double width) {
  const double wide = length * 0.55;
  return polygon({{0, 0}, {-width / 2, -wide}, {0, -length}, {width / 2, -wide}});
}

Path drop(double x, double y, double width, double height) {
  const double w = width / 2, tip = y - height / 2, low = y + height / 2;
  Path path({x, tip});
  path.cubicTo(x + w * 0.3, tip + height * 0.3, x + w, y, x + w, low - w);
  path.cubicTo(x + w, low + w * 0.33, x - w, low + w * 0.33, x - w, low - w);
  path.cubicTo(x - w, y, x - w * 0.3, tip + height * 0.3, x, tip);
  return path;
}

Path leaf(QPointF from, QPointF to, double width) {
  // The sides stand off by 0.75 * 0.66 of the width, about half of it each. The ends must differ,
  // or this divides by zero.
  const QPointF way = to - from,
                side = QPointF(-way.y(), way.x()) / std::hypot(way.x(), way.y()) * width * 0.66;
  Path path(from);
  path.cubicTo(from + way * 0.25 + side, from + way * 0.7 + side, to);
  path.cubicTo(from + way * 0.7 - side, from + way * 0.25 - side, from);
  return path;
}

Path cloud(double x, double y, double width) {
  const double w = width / 10;
  return (oval(x - 2.2 * w, y - 1.4 * w, 1.4 * w) | oval(x + 0.3 * w, y - 2.2 * w, 2 * w) |
          oval(x + 2.8 * w, y - 1.3 * w, 1.3 * w) | box(x - 5 * w, y - 1.6 * w, 10 * w, 1.6 * w, 0.8 * w));
}

Path words(const QString& text, double x, double y, double height) {
  double capital = 0;
  Path letters;
  // capital and letters are filled in here and used right after, so the call has to be finished by
  // then. Text is laid out at size 100 with the top of its capitals at 0, then scaled to the
  // height asked for.
  Canvas::outsidePool([&] {
    capital = QFontMetricsF(typeFont(100, true)).capHeight();
    letters.addText(0, capital, typeFont(100, true), text);
  });
  const double scale = height / capital;
  return scaled(letters, scale, scale).translated(x - letters.boundingRect().center().x() * scale, y);
}

Path moved(const Path& path, double x, double y) { return path.translated(x, y); }

Path turned(const Path& path, double degrees, QPointF around) {
  // The step written last is applied first: the center goes to the origin, the path turns, and the
  // center goes back.
  return QTransform()
      .translate(around.x(), around.y())
      .rotate(degrees)
      .translate(-around.x(), -around.y())
      .map(path);
}

Path scaled(const Path& path, double x, double y, QPointF around) {
  return QTransform()
      .translate(around.x(), around.y())
      .scale(x, y)
      .translate(-around.x(), -around.y())
      .map(path);
}

Path mirrored(const Path& path, double axis) { return scaled(path, -1, 1, {axis, 0}); }

Path both(const Path& path, double axis) { return path | mirrored(path, axis); }

Path around(const Path& path, int times, QPointF center) {
  Path all;
  for (int i = 0; i < times; ++i) all |= turned(path, 360.0 * i / times, center);
  return all;
}

Path grown(const Path& path, double by) { return outlineOf(path, by); }

Path outlineOf(const Path& path, double width) {
  // The stroke reaches width to each side of the edge, and the union with the inside leaves a
  // filled shape, larger by width all around. Thinning before each step keeps the number of
  // corners down.
  const QPainterPath inside = thinned(large(path));
  return small(thinned(inside | thinned(stroked(inside, 2 * width * kGrown))));
}

Path trimmed(const Path& path) {
  constexpr double kSplinter = 0.02 * kGrown * kGrown;  // its area
  QPainterPath trimmed;
  for (const QPolygonF& contour : large(path).toSubpathPolygons()) {
    double area = 0;
    for (qsizetype i = 0; i < contour.size(); ++i) {
      const QPointF a = contour[i], b = contour[(i + 1) % contour.size()];
      area += (a.x() * b.y() - b.x() * a.y()) / 2;
    }
    if (std::abs(area) > kSplinter) trimmed.addPolygon(thinned(contour));
  }
  trimmed.setFillRule(path.fillRule());
  // Flattened curves can have more elements than before, as with a plain circle. Then the path is
  // returned untouched, curves and all.
  return trimmed.elementCount() < path.elementCount() ? Path(small(trimmed)) : path;
}
