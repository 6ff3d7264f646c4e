/*
 * Shows animated clips that sleep through the frames in which nothing looks different. A Clip
 * shares a read-only ClipNode tree and builds one part for each node below its own. While it
 * plays, sleep() finds the next frame that matters and sets the timer, advance() shows it and
 * sleeps again, and frame() reckons the present frame from the time passed. Unseen clips rest
 * until comeToSight() catches up. The trees come from a table of drawing functions by name or,
 * through a queue, from files.
 */
#include "platform/view/Clip.h"

#include <QElapsedTimer>
#include <QHash>
#include <algorithm>
#include <deque>
#include <limits>

#include "platform/view/Stage.h"

namespace {

constexpr int kMostDecoding = 6;  // ms at a time, so that the screen keeps moving
constexpr int kRounds = 1000;     // that pass before a clip that nobody sees looks around

using Key = ClipNode::Key;

// The first frame after this one that looks different.
int changeAfter(const std::vector<Key>& keys, int frame) {
  // Keys must be in the order of their frames. With equal keys at 1 and 10 and movement from 10 to
  // 20, frame 3 passes over the first pair and gives 11.
  for (auto next = std::ranges::upper_bound(keys, frame, {}, &Key::frame); next != keys.end(); ++next) {
    if (next == keys.begin()) return next->frame;
    const Key& last = *std::prev(next);
    if (last.towards(*next, 1) != last) return std::max(last.frame, frame) + 1;
    if (last.visible != next->visible || last.order != next->order) return next->frame;
  }
  return std::numeric_limits<int>::max();
}

// Every file that waits to be decoded, in the order of the calls.
class Decoder {
 public:
  struct Job {
    QByteArray file;
    std::weak_ptr<void> ownerLife;
    std::function<void(std::shared_ptr<const ClipNode>)> done;
  };

  static Decoder& get() {
    static Decoder decoder;
    return decoder;
  }
  void add(Job job) {
    jobs_.push_back(std::move(job));
    if (!turn_.isRunning()) turn_.once(0);
  }

 private:
  void work() {
    QElapsedTimer spent;
    spent.start();
    do {
      // Taken out of the queue first, as done() may add further jobs. At least one job runs in
      // each turn, however long it takes.
      const Job job = std::move(jobs_.front());
      jobs_.pop_front();
      if (!jobs_.empty()) turn_.once(0);
      if (!job.ownerLife.expired()) job.done(ClipFile::read(job.file));
    } while (!jobs_.empty() && spent.elapsed() < kMostDecoding);
    if (jobs_.empty()) turn_.stop();
  }

  std::deque<Job> jobs_;
  Timer turn_{[this] { work(); }};
};

struct CarriedClip {
  ClipNode (*draw)();
  std::shared_ptr<const ClipNode> drawn;  // kept: each sign-in makes its screens anew
};

// Made at first use, so that static CarriedClips objects can fill it in whatever order they are
// built.
QHash<QString, CarriedClip>& carriedClips() {
  static QHash<QString, CarriedClip> clips;
  return clips;
}

}  // namespace

CarriedClips::CarriedClips(std::initializer_list<std::pair<QString, ClipNode (*)()>> recipes) {
  for (const auto& [name, draw] : recipes) carriedClips().insert(name, {draw, nullptr});
}

void Clip::decode(const QByteArray& file, Notifier* owner, std::function<void(std::unique_ptr<Clip>)> done) {
  Decoder::get().add({file, owner->life(), [done = std::move(done)](Node node) {
                        done(node ? std::unique_ptr<Clip>(new Clip(std::move(node))) : nullptr);
                      }});
}

Clip::Clip() {
  static const Node empty = std::make_shared<ClipNode>();
  node_ = empty;
}

Clip::Clip(const QString& name) : Clip() {
  const auto carried = carriedClips().find(name);
  if (carried == carriedClips().end()) return;
  if (!carried->drawn) carried->drawn = std::make_shared<ClipNode>(carried->draw());
  build(carried->drawn);
}

void Clip::forgetUnused() {
  // A count of 1 means that only the table holds the tree; parts count too, as they share its
  // ownership. It is drawn again when next wanted.
  for (CarriedClip& clip : carriedClips())
    if (clip.drawn.use_count() == 1) clip.drawn.reset();
}

Clip::Clip(Node node) { build(std::move(node)); }

void Clip::build(Node node) {
  node_ = std::move(node);
  for (const ClipNode& part : node_->nodes) {
    // This pointer names the part but owns the whole tree, so a part kept by others stays valid
    // after this clip.
    parts_.emplace_back(new Clip(Node(node_, &part)));
    Sprite::add(*parts_.back());
    if (!part.onTouch.isEmpty())
      parts_.back()->listen(touch::kClick, this, [this, type = part.onTouch] { raise(type); });
    place(*parts_.back());
  }
  stackParts();
  if (!parts_.empty() || node_->drawing.size() > 2) keepPicture();
  play();
}

void Clip::play() {
  if (frameCount() > 1 && !isPlaying()) sleep();
}

void Clip::stop() {
  // Asked before the timer stops, because afterwards frame() gives only the last frame shown.
  frame_ = frame();
  ticks_.stop();
  // A resting clip has skipped changes of its parts, which are made up for now.
  if (std::exchange(rests_, false)) show(frame_);
}

void Clip::playFrom(int frame) {
  stopAt(frame);
  play();
}

void Clip::stopAt(int frame) {
  stop();
  show(frame);
}

int Clip::frame() const {
  if (!isPlaying()) return frame_;
  // In a resting clip of 10 frames, 5 passed since frame 8 give (7 + 5) % 10 + 1 = 3. A late timer
  // cannot carry the result past the frame before the planned change.
  const qint64 passed = std::min<qint64>(Clock::frame() - shownSince_, sameFrames_ - 1);
  return int((frame_ - 1 + passed) % frameCount()) + 1;
}

// Until the frame that looks different: most figures on the screen only blink now and then.
void Clip::sleep() {
  // One past the end stands for frame 1 of the next round, as advance() wraps it.
  int next = frame_ < node_->lastFrame ? node_->lastFrame : frameCount() + 1;
  rests_ = stage() ? stage()->hides(*this) : wasOnStage_;
  if (rests_) {
    // With a last frame still ahead the clip wakes in time even unseen, so that kEnded is not
    // late.
    if (!node_->lastFrame) next += kRounds * frameCount();
  } else {
    for (const auto& part : parts_)
      if (has(*part)) next = std::min(next, changeAfter(part->node_->keys, frame_));
  }
  sameFrames_ = next - frame_;
  shownSince_ = Clock::frame();
  ticks_.afterFrames(sameFrames_);
}

void Clip::advance() {
  rests_ = false;
  show((frame_ - 1 + sameFrames_) % frameCount() + 1);
  if (frame_ == node_->lastFrame)
    raise(kEnded);
  else
    sleep();
}

void Clip::comeToSight() {
  wasOnStage_ = true;
  if (!std::exchange(rests_, false)) return;
  show(frame());
  sleep();
}

void Clip::show(int frame) {
  frame_ = std::clamp(frame, 1, frameCount());
  bool isStacked = true;
  for (const auto& part : parts_) {
    const bool movesHere = part->node_->keys.size() > 1 && has(*part);  // anything else is left to others
    // With &= instead of &&, every moving part is placed even after one has changed its order.
    if (movesHere) isStacked &= place(*part);
  }
  if (!isStacked) stackParts();
}

// True when the part keeps its place in the order.
bool Clip::place(Clip& part) {
  const Key place = part.node_->placeAt(frame_);
  part.moveTo(place.x, place.y);
  part.setScale(place.scaleX, place.scaleY);
  part.setRotation(place.rotation);
  part.setAlpha(place.alpha);
  part.setVisible(place.visible);
  return std::exchange(part.order_, place.order) == place.order;
}

void Clip::stackParts() {
  std::vector<Clip*> stack;
  for (const auto& part : parts_)
    if (has(*part)) stack.push_back(part.get());
  // Stable, so parts of equal order keep that of the nodes. They take the lowest places, which
  // leaves added sprites above them.
  std::ranges::stable_sort(stack, {}, &Clip::order_);
  for (size_t i = 0; i < stack.size(); ++i)
    if (children()[i] != stack[i]) addAt(*stack[i], int(i));
}

// The name arm/hand asks the part arm for hand. Parts are found even while taken out of the clip;
// guests are not.
std::shared_ptr<Clip> Clip::child(const QString& name) const {
  const qsizetype slash = name.indexOf('/');
  const QStringView first = QStringView(name).left(slash < 0 ? name.size() : slash);
  for (const auto& part : parts_)
    if (part->node_->name == first) return slash < 0 ? part : part->child(name.mid(slash + 1));
  return nullptr;
}

void Clip::add(Clip& part) {
  std::erase_if(guests_, [this](const auto& guest) { return !has(*guest); });
  Sprite::add(part);
  // Keeps a guest alive while it is here. One that no shared_ptr owns cannot be locked, and its
  // owner must keep it.
  if (const auto guest = part.weak_from_this().lock(); guest && has(part)) guests_.push_back(guest);
}

void Clip::removeAll() {
  const auto guests = std::exchange(guests_, {});  // they may end, but not before they are off
  Sprite::removeAll();
}

QRectF Clip::ownBounds() const {
  QRectF all;
  for (const ClipNode::Figure& figure : node_->drawing) all |= figure.path.boundingRect();
  return all;
}

void Clip::draw(Canvas& canvas) {
  for (const ClipNode::Figure& figure : node_->drawing) {
    if (figure.picture.isNull())
      canvas.painter.fillPath(figure.path, canvas.color(figure.color));
    else if (canvas.tint)
      canvas.painter.drawImage(figure.path.boundingRect(), Canvas::tinted(figure.picture, *canvas.tint));
    else
      canvas.painter.drawImage(figure.path.boundingRect(), figure.picture);
  }
}

QPainterPath Clip::ownShape() const {
  QPainterPath all;
  // Overlapping figures stay solid; the default odd-even rule would cut holes where two meet.
  all.setFillRule(Qt::WindingFill);
  for (const ClipNode::Figure& figure : node_->drawing) all.addPath(figure.path);
  return all;
}

bool Clip::covers(QPointF point) const {
  return std::ranges::any_of(node_->drawing, [point](const ClipNode::Figure& figure) {
    return QPainterPath(figure.path).contains(point);
  });
}
