#pragma once
// An animation: a tree of named clips, each with a timeline of its own at 24 frames a second that plays from
// the start, on the screen or off it; its parts stand still where nobody sees them. A clip comes from a
// signed, data-only file, so nothing in it runs.
#include <functional>

#include "platform/core/Clock.h"
#include "platform/view/ClipFile.h"
#include "platform/view/Sprite.h"

class Clip : public Sprite, public std::enable_shared_from_this<Clip> {
 public:
  static inline const QString kSuffix = QStringLiteral(".clip");
  static inline const QString kEnded = QStringLiteral("ClipEnded");  // stopped by its own end rule

  // Decodes later, never inside the call, and answers with a fresh tree, or with none when the bytes are
  // damaged or not signed. Answers come in the order of the calls, and none comes once `owner` has ended.
  static void decode(const QByteArray& file, Notifier* owner,
                     std::function<void(std::unique_ptr<Clip>)> done);

  Clip();
  explicit Clip(const QString& name);  // carried by the application (CarriedClips); an unknown one is empty
  static void forgetUnused();          // carried ones are drawn anew when they are next asked for

  void play();               // from the frame shown
  void stop();               // at the frame shown
  void playFrom(int frame);  // frames count from 1
  void stopAt(int frame);
  int frame() const;
  int frameCount() const { return node_->frames; }
  bool isPlaying() const { return ticks_.isRunning(); }

  // A direct child by its name, or one further down by a path ("MOV_Hand/Color"); or none. It is found here
  // also while it is shown in another clip.
  std::shared_ptr<Clip> child(const QString& name) const;

  // Puts a part of another clip on top. It stays here when its own clip has ended.
  void add(Clip& part);
  using Sprite::add;
  void removeAll();  // and keeps none of them alive

 protected:
  QRectF ownBounds() const override;
  void draw(Canvas& canvas) override;
  QPainterPath ownShape() const override;
  bool covers(QPointF point) const override;
  bool isDrawing() const override { return true; }
  void comeToSight() override;

 private:
  using Node = std::shared_ptr<const ClipNode>;  // keeps the whole file's data
  explicit Clip(Node node);
  void build(Node node);
  void show(int frame);
  void sleep();
  void advance();
  bool place(Clip& part);
  void stackParts();

  Node node_;
  std::vector<std::shared_ptr<Clip>> parts_;   // those of the file, in its order
  std::vector<std::shared_ptr<Clip>> guests_;  // parts of other files that were put here
  int frame_ = 1;          // shown last; those after it may look the same, or nobody sees them
  int sameFrames_ = 1;     // so many, with this one
  qint64 shownSince_ = 0;  // Clock::frame()
  int order_ = 0;
  bool wasOnStage_ = false;
  bool rests_ = false;  // nobody sees it
  Timer ticks_{[this] { advance(); }};
};

// Enters clips that the application carries, each as a recipe that draws it. For constants in the recipes'
// files:
//   const CarriedClips kClips{{"LoadingMV", loading}};
struct CarriedClips {
  CarriedClips(std::initializer_list<std::pair<QString, ClipNode (*)()>> recipes);
};
