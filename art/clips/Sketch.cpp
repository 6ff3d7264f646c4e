/*
 * Builds drawings out of coloured paths and moving parts, and paints them. Figures go into the
 * sketch's own drawing, or into a nameless part on top once there are parts; add() gives a part
 * its first key, and the Movement it returns appends later ones. Painting and measuring go down
 * through the parts and read just the first key of each, so for another moment still() must first
 * turn that frame into the first key. A part therefore needs at least one key. tracked() makes
 * keys from a function and keeps those that matter.
 */
#include "art/clips/Sketch.h"

#include <QHash>
#include <QMutex>
#include <algorithm>
#include <cmath>

namespace {

constexpr double kShade = 0.22, kLight = 0.34;
constexpr int kGlowPixels = 48;

// Qt applies these from the last to the first: a point is scaled, then rotated, then moved, so x
// and y are not affected by the part's own scale.
QTransform placeOf(const ClipNode& part) {
  const ClipNode::Key& key = part.keys.front();
  return QTransform().translate(key.x, key.y).rotate(key.rotation).scale(key.scaleX, key.scaleY);
}

// Fades softly from the middle to nothing. Most glow in one of a few colours and share the picture.
QImage glowPicture(const QColor& color) {
  static QHash<quint64, QImage> pictures;
  static QMutex mutex;
  // Held until the copy for the caller is made, because another thread could insert a picture and
  // move the entry that the reference points to.
  const QMutexLocker lock(&mutex);
  QImage& picture = pictures[color.rgba64()];
  if (!picture.isNull()) return picture;
  picture = QImage(kGlowPixels, kGlowPixels, QImage::Format_ARGB32_Premultiplied);
  const double middle = (kGlowPixels - 1) / 2.0;
  for (int y = 0; y < kGlowPixels; ++y)
    for (int x = 0; x < kGlowPixels; ++x) {
      // Corners are farther away than the middle of a side; the limit makes them fully
      // transparent, so no square shows. Half way out the light is 0.25 of the colour's alpha.
      const double away = std::min(std::hypot(x - middle, y - middle) / middle, 1.0);
      const double light = (1 - away) * (1 - away) * color.alphaF();
      picture.setPixel(x, y,
                       qPremultiply(qRgba(color.red(), color.green(), color.blue(), qRound(light * 255))));
    }
  return picture;
}

constexpr double kNear = 0.1;  // units or degrees that nobody sees
using Key = ClipNode::Key;

bool looksLike(const Key& one, const Key& other) {
  const auto isNear = [&](double Key::*value, double most) {
    return std::abs(one.*value - other.*value) <= most;
  };
  return one.visible == other.visible && one.order == other.order && isNear(&Key::x, kNear) &&
         isNear(&Key::y, kNear) && isNear(&Key::rotation, kNear * 4) && isNear(&Key::scaleX, kNear / 20) &&
         isNear(&Key::scaleY, kNear / 20) && isNear(&Key::alpha, kNear / 4);
}

// Whether the way from one key to another passes all those between.
bool passes(const std::vector<Key>& keys, size_t from, size_t to, const QEasingCurve& arrival) {
  // Neighbouring keys have nothing between them and pass, which is what ends the search in
  // thinned().
  for (size_t i = from + 1; i < to; ++i) {
    const double way = arrival.valueForProgress(double(i - from) / (to - from));
    if (!looksLike(keys[from].towards(keys[to], way), keys[i])) return false;
  }
  return true;
}

// Of a key for each frame only those that are needed: each way is as long as can be, even or soft.
std::vector<Key> thinned(const std::vector<Key>& keys) {
  constexpr size_t kLongest = 30;
  static const QEasingCurve ways[] = {QEasingCurve::Linear, QEasingCurve::InOutSine, QEasingCurve::OutQuad,
                                      QEasingCurve::InQuad};
  // Of the keys at rest at the end the first one stays, as the moment of arrival.
  size_t end = keys.size();  // nothing moves from there on
  while (end > 1 && looksLike(keys[end - 2], keys.back())) --end;
  std::vector<Key> thin{keys.front()};
  for (size_t from = 0; from + 1 < end;) {
    size_t to = std::min(from + kLongest, end - 1);
    const QEasingCurve* way = nullptr;
    // Tries the farthest key first and comes nearer until a curve fits. Linear wins when several
    // do.
    for (; !way; --to)
      for (const QEasingCurve& each : ways)
        if (!way && passes(keys, from, to, each)) way = &each;
    // The loop has counted down once more after finding a way, so the key it found is to + 1.
    from = to + 1;
    thin.push_back(keys[from]);
    thin.back().arrival = way->type();
  }
  return thin;
}

}  // namespace

// Parts count where their first key puts them, even if hidden there; later movement is not
// included.
QRectF sizeOf(const ClipNode& node, bool withGlows) {
  QRectF all;
  for (const ClipNode::Figure& figure : node.drawing)
    if (withGlows || figure.picture.isNull()) all |= figure.path.boundingRect();
  for (const ClipNode& part : node.nodes)
    if (const QRectF inside = sizeOf(part, withGlows); !inside.isNull()) all |= placeOf(part).mapRect(inside);
  return all;
}

void paint(QPainter& painter, const ClipNode& node) {
  for (const ClipNode::Figure& figure : node.drawing) {
    if (figure.picture.isNull())
      painter.fillPath(figure.path, figure.color);
    else
      painter.drawImage(figure.path.boundingRect(), figure.picture);
  }
  std::vector<const ClipNode*> parts;
  for (const ClipNode& part : node.nodes)
    if (part.keys.front().visible) parts.push_back(&part);
  // Stable, so that parts of equal order keep the order in which they were added.
  std::ranges::stable_sort(parts, {}, [](const ClipNode* part) { return part->keys.front().order; });
  for (const ClipNode* part : parts) {
    painter.save();
    painter.setTransform(placeOf(*part), true);
    painter.setOpacity(painter.opacity() * part->keys.front().alpha);
    paint(painter, *part);
    painter.restore();
  }
}

// Works on a copy and fixes the direct parts alone; parts within them keep their keys.
ClipNode still(ClipNode node, int frame) {
  for (ClipNode& part : node.nodes) {
    part.keys = {part.placeAt(frame)};
    part.keys[0].frame = 1;
  }
  node.frames = 1, node.lastFrame = 0;
  return node;
}

double spread(int i, double from, double to) {
  // Steps by the golden ratio, so neighbours land far apart without a random generator: i = 0, 1,
  // 2 give shares of 0.618, 0.236 and 0.854.
  const double share = std::fmod((i + 1) * 0.6180339887, 1);
  return from + share * (to - from);
}

Sketch::Sketch(int framesIn, int lastFrameIn) {
  frames = framesIn;
  lastFrame = lastFrameIn;
}

// A new figure lies above all parts that were added before.
std::vector<ClipNode::Figure>& Sketch::top() {
  if (nodes.empty()) return drawing;
  // overlay_ is the number of nodes just after the last overlay was made. When it no longer
  // matches, a part has been added since, and the figure needs a new overlay above it.
  if (overlay_ != nodes.size()) {
    nodes.emplace_back();
    overlay_ = nodes.size();
  }
  return nodes.back().drawing;
}

Sketch& Sketch::fill(const QColor& color, const Path& path) {
  top().push_back({path, color});
  return *this;
}

// In shade at the lower right, in the moon's light at the upper left. A colour that may change shows through.
void Sketch::shade(const Path& path, const QColor* color) {
  const QRectF box = path.boundingRect();
  // A shape of 20 x 30 gets 2.8; the limits keep the rim visible on small shapes and narrow on big
  // ones.
  const double depth = std::clamp(std::min(box.width(), box.height()) * 0.14, 0.5, 5.0);
  // A shape less its copy moved to the upper left leaves a rim at the lower right, and the other
  // way round.
  const Path dark = path - path.translated(-depth, -depth),
             bright = path - path.translated(depth * 0.6, depth * 0.6);
  fill(color ? mixed(*color, palette::kInk, kShade) : faded(palette::kInk, kShade), dark);
  fill(color ? mixed(*color, palette::kWhite, kLight) : faded(palette::kWhite, kLight), bright);
}

Sketch& Sketch::outlined(const Path& path, double width) {
  // The first outlines_ entries of drawing are outlines, so a later one still lies below the
  // fills.
  drawing.insert(drawing.begin() + outlines_++, {outlineOf(path, width), palette::kInk});
  return *this;
}

Sketch& Sketch::colored(const QColor& color, const Path& path) {
  const auto found = std::ranges::find(nodes, "Color", &ClipNode::name);
  (found != nodes.end() ? *found : nodes.emplace_back(ClipNode{.name = "Color"}))
      .drawing.push_back({path, color});
  return *this;
}

Sketch& Sketch::solid(const QColor& color, const Path& path) {
  outlined(path, outline).fill(color, path);
  shade(path, &color);
  return *this;
}

Sketch& Sketch::glow(const QColor& color, double x, double y, double radius) {
  top().push_back({box(x - radius, y - radius, 2 * radius, 2 * radius), color, glowPicture(color)});
  return *this;
}

Sketch& Sketch::eyes(double x, double y, double apart, double size) {
  for (double side : {-apart / 2, apart / 2}) {
    fill(palette::kInk, oval(x + side, y, size * 0.8, size));
    fill(palette::kWhite, oval(x + side - size * 0.25, y - size * 0.35, size * 0.32));
  }
  return *this;
}

std::vector<ClipNode::Key> tracked(int frames, const std::function<ClipNode::Key(int frame)>& at) {
  std::vector<ClipNode::Key> keys;
  for (int frame = 1; frame <= frames; ++frame) {
    keys.push_back(at(frame));
    keys.back().frame = frame;
  }
  return thinned(keys);
}

Sketch::Movement Sketch::add(const QString& name, ClipNode part, const Key& start) {
  part.name = name;
  part.keys = {start};
  nodes.push_back(std::move(part));
  // Refers to the part by index, since adding nodes may move them in memory. The sketch itself
  // must stay in place while the Movement is used.
  return {*this, int(nodes.size()) - 1, start};
}

Sketch::Movement& Sketch::Movement::append(int frame, Key key) {
  std::vector<Key>& keys = clip_.nodes[part_].keys;
  key.frame = std::max(frame, keys.back().frame + 1);  // whatever a recipe's sums come to, time goes on
  keys.push_back(key);
  clip_.frames = std::max(clip_.frames, key.frame);
  return *this;
}

Sketch::Movement& Sketch::Movement::to(int frame, const Key& change, QEasingCurve::Type arrival) {
  // Place, rotation and order are added to those of the start and scales multiplied, but alpha is
  // taken as it is: scale 2 at the start and 0.5 here give 1.
  Key key = change;
  key.arrival = arrival;
  key.x += start_.x;
  key.y += start_.y;
  key.scaleX *= start_.scaleX;
  key.scaleY *= start_.scaleY;
  key.rotation += start_.rotation;
  key.order += start_.order;
  return append(frame, key);
}

Sketch::Movement& Sketch::Movement::hide(int frame) {
  Key key = clip_.nodes[part_].keys.back();
  key.visible = false;
  return append(frame, key);
}

Sketch& Sketch::fitted(double size) {
  const QRectF box = sizeOf(*this);
  // An empty box keeps scale 1, which avoids dividing by zero. A drawing of 40 x 20 fitted to 10
  // becomes 10 x 5.
  const double scale = box.isEmpty() ? 1 : size / std::max(box.width(), box.height());
  return transform(QTransform::fromTranslate(-box.x(), -box.y()) * QTransform::fromScale(scale, scale));
}

Sketch& Sketch::from(QPointF origin) {
  return transform(QTransform::fromTranslate(-origin.x(), -origin.y()));
}

// x becomes 2 * axis - x: with axis 25, 10 goes to 40.
Sketch& Sketch::mirror(double axis) { return transform(QTransform(-1, 0, 0, 1, 2 * axis, 0)); }

Sketch& Sketch::transform(const QTransform& change) {
  for (Figure& figure : drawing) figure.path = change.map(figure.path);
  // What is inside a part follows its keys and needs no change. A Movement made before still
  // counts from its old start.
  for (ClipNode& part : nodes)
    for (Key& key : part.keys) {
      change.map(key.x, key.y, &key.x, &key.y);
      key.scaleX *= change.m11();
      key.scaleY *= change.m22();
    }
  return *this;
}
