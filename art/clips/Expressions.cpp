// What players say without words: somebody who does it, looking out of a round window.
#include <algorithm>

#include "art/clips/Figure.h"
#include "art/clips/Recipes.h"

using namespace palette;

namespace {

constexpr double kBox = 60, kAround = 70;  // units, of the picture and of the figure's world that it shows
constexpr int kPixels = 174;

// The frame of each motion that tells it best, and how much lower one must look to see it.
constexpr struct {
  int frame;
  double below = 0;
} kMoments[] = {{17}, {13},     {10}, {16}, {46}, {25}, {34},     {12},     {12, -4}, {32, -7}, {12},
                {18}, {14, -5}, {26}, {30}, {30}, {8},  {7},      {15},     {17, 6},  {17},     {16},
                {14}, {20},     {8},  {30}, {18}, {20}, {23, -4}, {16, -2}, {28},     {53},     {14, 4}};

// Signs beside the head that the picture would cut come inside, or stay away where there is no room for them.
void pullIn(ClipNode& acting, const QRectF& picture) {
  for (ClipNode& node : acting.nodes) {
    ClipNode::Key& key = node.keys[0];
    const QRectF natural = sizeOf(node, false);
    if (!node.name.isEmpty() || !key.visible || natural.isEmpty()) continue;
    const QRectF sign = QRectF(key.x + natural.x() * key.scaleX, key.y + natural.y() * key.scaleY,
                               natural.width() * key.scaleX, natural.height() * key.scaleY)
                            .normalized();
    if (sign.width() > picture.width() / 2) {
      key.visible = sign.bottom() > picture.center().y();
      continue;
    }
    if (!sign.intersects(picture)) continue;
    key.x += std::max(0.0, picture.left() - sign.left()) - std::max(0.0, sign.right() - picture.right());
    key.y += std::max(0.0, picture.top() - sign.top());
  }
}

}  // namespace

ClipNode expression(int id) {
  if (id < 1 || id > int(std::size(kMoments))) return {};
  const ClipNode figure = dressedFigure(9000 + id, neighbourLook(id));
  const auto [frame, below] = kMoments[id - 1];
  ClipNode acting = still(figure.nodes[0], frame);
  const auto face = std::ranges::find(acting.nodes, "MOV_Face", &ClipNode::name);
  const QPointF head = QTransform().rotate(face->keys[0].rotation).map(QPointF(1, -23));
  const QPointF middle(face->keys[0].x + head.x(), face->keys[0].y + head.y() + below);
  pullIn(acting, {middle.x() - kAround / 2, middle.y() - kAround / 2, kAround, kAround});

  QImage picture(kPixels, kPixels, QImage::Format_ARGB32_Premultiplied);
  picture.fill(Qt::transparent);
  QPainter painter(&picture);
  painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
  painter.scale(kPixels / kAround, kPixels / kAround);
  painter.translate(QPointF(kAround / 2, kAround / 2) - middle);
  const Path window = oval(middle.x() - 1, middle.y() + 2.6, 31);
  painter.fillPath(grown(window, 1.2), kInk);
  painter.fillPath(window, kDusk);
  painter.fillPath(window - moved(window, 2, 3), faded(kMist, 0.5));
  // Nobody falls out below, but arms and signs reach out above. Long hair stays behind the frame.
  ClipNode hair = acting;
  std::erase_if(hair.nodes, [](const ClipNode& part) { return part.name != "MOV_Hair_B"; });
  std::erase_if(acting.nodes, [](const ClipNode& part) { return part.name == "MOV_Hair_B"; });
  painter.setClipPath(window);
  paint(painter, hair);
  painter.setClipPath(window | box(middle.x() - kAround / 2, middle.y() - kAround, kAround, kAround + 8));
  paint(painter, acting);
  painter.end();

  Sketch sketch;
  sketch.drawing.push_back({box(0, 0, kBox, kBox), kInk, picture});
  return sketch;
}
