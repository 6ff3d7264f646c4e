#pragma once
// Draws one node of a clip: each call lies on top of what was drawn before.
//   Sketch apple;
//   apple.solid(palette::kRed, oval(25, 28, 20, 19)).solid(palette::kLeaf, leaf({25, 10}, {38, 3}, 8));
//   Sketch tree(48);  // frames
//   tree.add("Apple", apple, {.x = 30}).to(24, {.rotation = 12}).to(48);
#include <QPainter>
#include <functional>
#include <initializer_list>

#include "art/Brushes.h"
#include "art/clips/Paths.h"
#include "platform/view/ClipFile.h"

// A moonlit village at night: cool blues, and warm light where there are people.
namespace palette {
inline const QColor kInk(0x1b, 0x18, 0x3a), kNight(0x23, 0x2a, 0x5c), kDusk(0x3d, 0x4a, 0x8c),
    kMist(0x8f, 0xa3, 0xd9), kMoon(0xff, 0xf3, 0xcf), kLamp(0xff, 0xc0, 0x5a), kFlame(0xff, 0x8a, 0x3c),
    kRed(0xe2, 0x4b, 0x4b), kRose(0xf4, 0x7c, 0xa4), kPink(0xff, 0xb7, 0xcf), kGold(0xf7, 0xb7, 0x32),
    kYellow(0xff, 0xdd, 0x5e), kLeaf(0x5d, 0xae, 0x5b), kMoss(0x3a, 0x7d, 0x58), kMint(0x8b, 0xdc, 0xb4),
    kSky(0x5a, 0xb4, 0xee), kBlue(0x3d, 0x7d, 0xd8), kViolet(0x8d, 0x6a, 0xd8), kWood(0x9a, 0x66, 0x43),
    kBark(0x6b, 0x43, 0x35), kChocolate(0x5a, 0x35, 0x2c), kCream(0xff, 0xf0, 0xd8), kBread(0xe8, 0xa9, 0x5c),
    kSteel(0xb4, 0xc1, 0xd6), kIron(0x5b, 0x66, 0x84), kStone(0x8b, 0x90, 0xa8), kWhite(0xff, 0xff, 0xff);
}

class Sketch : public ClipNode {
 public:
  // How a part moves, seen from the place where it was added. The clip is as long as its longest movement.
  class Movement {
   public:
    Movement& to(int frame, const Key& change = {}, QEasingCurve::Type arrival = QEasingCurve::InOutSine);
    Movement& hide(int frame);  // from there on

   private:
    friend class Sketch;
    Movement(Sketch& clip, int part, const Key& start) : clip_(clip), part_(part), start_(start) {}
    Movement& append(int frame, Key key);
    Sketch& clip_;
    int part_;
    Key start_;
  };

  explicit Sketch(int framesIn = 1, int lastFrameIn = 0);

  Sketch& fill(const QColor& color, const Path& path);
  // With a dark outline, lit by the moon from the upper left.
  Sketch& solid(const QColor& color, const Path& path);
  Sketch& outlined(const Path& path, double width);  // only the dark outline, below everything
  // Only the colour, which the player chooses: a part named `Color`, one in each sketch.
  Sketch& colored(const QColor& color, const Path& path);
  Sketch& glow(const QColor& color, double x, double y, double radius);
  Sketch& eyes(double x, double y, double apart, double size);  // friendly dots with a spark

  Movement add(const QString& name, ClipNode part, const Key& start = {});
  Sketch& fitted(double size);  // its natural size begins at (0, 0) and is that wide or high

  Sketch& from(QPointF origin);  // counts everything from there
  Sketch& mirror(double axis);   // to the other side of x = axis

  double outline = 1.1;

 private:
  std::vector<Figure>& top();
  void shade(const Path& path, const QColor* color = nullptr);
  Sketch& transform(const QTransform& change);

  size_t outlines_ = 0;
  size_t overlay_ = 0;  // the number of parts when the last of them is an overlay of our own
};

QRectF sizeOf(const ClipNode& node, bool withGlows = true);  // the natural size on frame 1
void paint(QPainter& painter, const ClipNode& node);         // as it looks on frame 1
ClipNode still(ClipNode node, int frame);                    // as it looks on a frame, for good
double spread(int i, double from, double to);  // numbers without a pattern, the same at every drawing
// The keys of a movement that is known frame by frame, without those that make no difference.
std::vector<ClipNode::Key> tracked(int frames, const std::function<ClipNode::Key(int frame)>& at);
