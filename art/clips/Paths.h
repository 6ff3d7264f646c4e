#pragma once
// The shapes that recipes draw with, in units. `a | b` is both, `a & b` what they share, `a - b` what is left
// of a.
#include <QPainterPath>
#include <vector>

// QPainterPath makes corners of curves when it combines small shapes. These are combined while they are
// large.
class Path : public QPainterPath {
 public:
  using QPainterPath::QPainterPath;
  Path(const QPainterPath& path) : QPainterPath(path) {}
  Path& operator|=(const QPainterPath& other) { return *this = *this | other; }

  friend Path operator|(const Path& a, const QPainterPath& b);
  friend Path operator&(const Path& a, const QPainterPath& b);
  friend Path operator-(const Path& a, const QPainterPath& b);
};
using Points = std::vector<QPointF>;

Path oval(double x, double y, double radiusX, double radiusY = 0);  // around a point; one radius: a circle
Path box(double x, double y, double width, double height, double radius = 0);
Path polygon(const Points& corners);
Path blob(const Points& points);  // smooth and closed, through all points
// Each side bulges outwards by its share of its length; the first one leads from the last corner to the
// first.
Path arched(const Points& corners, const std::vector<double>& bulges);
Path line(const Points& points, double width);   // round ends and corners
Path curve(const Points& points, double width);  // a smooth line through all points
// A smooth stroke, thick in the middle; its ends are as round as these shares of the width, or pointed.
Path brush(const Points& points, double width, double start = 0, double end = 0);
Path limb(double joint, double end, double length);  // half its width here and there; hangs from (0, 0)
Path arc(double x, double y, double radius, double from, double degrees,
         double width);  // clockwise from the top
Path ring(double x, double y, double radius, double width);
Path star(double x, double y, double radius, int points = 5, double inner = 0.45);
Path heart(double x, double y, double width);
Path drop(double x, double y, double width, double height);  // its tip above
Path ray(double length, double width);                       // of light, from (0, 0) upwards to a point
Path leaf(QPointF from, QPointF to, double width);
// Their middle at x, below y, the capitals that high.
Path words(const QString& text, double x, double y, double height);
Path cloud(double x, double y, double width);  // flat below, standing on y

Path moved(const Path& path, double x, double y);
Path turned(const Path& path, double degrees, QPointF around = {});
Path scaled(const Path& path, double x, double y, QPointF around = {});
Path mirrored(const Path& path, double axis);              // to the other side of x = axis
Path both(const Path& path, double axis);                  // the path and its mirror image
Path around(const Path& path, int times, QPointF center);  // copies on a circle
Path grown(const Path& path, double by);
Path outlineOf(const Path& path, double width);  // as much inside as outside
// Without the corners and splinters that nobody sees. Combined paths have many of them.
Path trimmed(const Path& path);
