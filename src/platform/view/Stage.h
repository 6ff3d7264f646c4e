#pragma once
// The stage carries the tree of sprites, finds out what a finger touches, keeps the focus of the typist and
// knows which part of the screen looks different since it was last painted. It needs no window: StageWindow
// shows one, and tests drive one directly.
#include <QImage>
#include <QInputMethodEvent>
#include <QKeyEvent>
#include <QRegion>
#include <functional>
#include <map>
#include <unordered_set>

#include "platform/core/Clock.h"
#include "platform/view/Sprite.h"

// A sprite that takes what is typed while it has the focus.
class Typist {
 public:
  virtual ~Typist() = default;
  virtual Sprite& sprite() = 0;
  virtual void focusIn() = 0;
  virtual void focusOut() = 0;
  virtual void key(QKeyEvent& event) = 0;
  virtual void compose(QInputMethodEvent& event) = 0;
  virtual QVariant composing(Qt::InputMethodQuery query) const = 0;  // places are in stage units
};

class Stage {
 public:
  explicit Stage(QSize size);
  ~Stage();

  // Every touch reaches the root last, also one that nothing takes: listen here for the next release
  // anywhere.
  Sprite root;

  QSize size() const { return size_; }
  QSize pixels() const { return pixels_; }  // that it was last painted on
  void resize(QSize size);

  // Fingers, in stage units, and when they did it. A mouse hovers; a finger enters as it comes down and
  // leaves as it goes up. The second tap of a quick double was not meant for what has appeared since the
  // first, nor are more of them: they click only what has heard the first, too, or leads further back.
  static constexpr int kDoubleTap = 400;  // milliseconds
  static constexpr int kGlance = 600;     // until the player has seen what changes by itself
  static constexpr int kDrumming = 1000;  // nobody taps on for longer on what has gone
  void fingerDown(int id, QPointF point, qint64 time = Clock::now(), bool isSecond = false);
  void fingerMove(int id, QPointF point, qint64 time = Clock::now());
  void fingerUp(int id, QPointF point, bool hovers, qint64 time = Clock::now());
  bool mayClick(int id) const;  // it has come down on something, and moves nothing
  void dragBegins(int id);      // the finger moves something now: what it came down on gets no click
  void loseFingers(qint64 time = Clock::now());  // the system took them for itself: all go up and none clicks
  void wheel(QPointF point, double turned);

  void setFocus(Typist* typist);
  Typist* focus() const { return focus_; }
  void moveFocus(
      int step);         // to the next field, or with -1 to the one before, of those that a finger reaches
  void typistChanged();  // the typist calls it when its text or cursor has changed

  // Whether something around this drawing or above it hides it. Then it comes to sight later.
  bool hides(Sprite& drawing);

  // Paints the parts inside the region, given in pixels, with the stage scaled to `pixels`.
  void paint(QPainter& painter, QSize pixels, const QRegion& region);
  QImage picture(double scale = 1);  // the whole stage as it looks now

  // Called once when the look first changes after takeDamage(), which tells the pixels to paint again.
  std::function<void()> onChange;
  bool isInFront = true;           // its window is; nothing needs to move in the background
  std::function<void()> onTyping;  // the focus, or the text or cursor there, has changed
  QRegion takeDamage();

 private:
  friend class Sprite;
  struct Finger {
    Sprite* over = nullptr;       // hovers or presses here
    Sprite* pressed = nullptr;    // came down here
    Sprite* answering = nullptr;  // will hear the click, and looks pressed
    QPointF point;
    qint64 time = 0;
  };

  // A large part that hides all that lies below it. What nobody can see there is not painted.
  struct Page {
    const Sprite* sprite;
    QRect pixels;
    bool hides(const Sprite& other) const;
  };

  QTransform toPixels(QSize pixels) const;
  std::vector<Page> findPages(QSize pixels) const;  // from the bottom up
  void lookAround();
  bool isHidden(const Sprite& drawing) const;
  static bool isInDrawing(const Sprite& part) {
    return part.isDrawing() && part.parent_ && part.parent_->isDrawing();
  }
  static void findPages(const Sprite& sprite, const QTransform& parentWorld, const QRect& clip, int least,
                        std::vector<Page>& pages);
  void paint(QPainter& painter, QSize pixels, const QRect& clip, std::optional<QPoint> corner,
             const std::vector<Page>& pages);
  void damage(const QRect& pixels);
  void look(Sprite& sprite);
  void forget(Sprite& sprite);
  void letGo(const Sprite& sprite);
  void forgetPress(const Sprite& sprite);
  void ignoreHastyTaps(Sprite& part);
  Sprite* at(QPointF point);
  Sprite* hearerAt(QPointF point);
  bool isMeant(QPointF point, qint64 time, bool isSecond);
  void bubble(Sprite* target, const QString& type, int id, QPointF point, double wheel = 0);
  void showPress(int id, Sprite* target);
  void moveOver(int id, Sprite* target, QPointF point);
  void leave(Sprite& sprite);

  QSize size_;
  QSize pixels_;
  std::vector<Sprite*> changed_;
  std::vector<QRect> damage_;
  std::vector<Page> pages_;
  bool isRearranged_ = true;  // since the damage was taken; what moves inside drawings hides nothing
  std::unordered_set<Sprite*> hidden_;  // drawings that rest
  int turn_ = 0;                        // counts what is painted
  bool told_ = false;
  std::map<int, Finger> fingers_;
  Sprite* heard_ = nullptr;  // what the last tap that counted has reached
  qint64 heardAt_ = 0;
  bool hasLedBack_ = false;
  std::vector<std::pair<Weak<Sprite>, qint64>> unseen_;  // parts that ignore hasty taps, and until when
  bool wasHasty_ = false;                                // since then no tap has counted
  Typist* focus_ = nullptr;
  Sprite* focusSprite_ = nullptr;
};
