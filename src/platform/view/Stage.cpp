#include "platform/view/Stage.h"

#include <algorithm>

namespace {
// Each part of the screen is painted by itself. More parts than this, or parts that nearly touch, cost more
// than the pixels between them.
constexpr int kDamagedParts = 6;
constexpr double kDamagedShare = 0.5;

// What takes more of the stage is no button, though a touch there may do something.
constexpr double kLargestButton = 0.2;

double area(const QRectF& rect) { return rect.width() * rect.height(); }

bool isWorthItsParts(const QRegion& region) {
  double sum = 0;
  for (const QRect& part : region) sum += area(part);
  return region.rectCount() <= kDamagedParts && sum < kDamagedShare * area(region.boundingRect());
}
}  // namespace

Stage::Stage(QSize size) : size_(size), pixels_(size) { root.setStage(this); }

Stage::~Stage() {
  setFocus(nullptr);
  onChange = nullptr;
  onTyping = nullptr;
  root.removeAll();
  root.setStage(nullptr);
}

void Stage::resize(QSize size) {
  size_ = size;
  damage(QRect({}, pixels_));
}

Sprite* Stage::at(QPointF point) {
  Sprite* touched = root.touchedAt(point);
  return touched ? touched : &root;
}

void Stage::bubble(Sprite* target, const QString& type, int id, QPointF point, double wheel) {
  std::vector<std::pair<Sprite*, std::weak_ptr<void>>> way;  // handlers may change the tree
  for (Sprite* sprite = target; sprite; sprite = sprite->parent()) way.emplace_back(sprite, sprite->life());
  TouchEvent event(type);
  event.target = target;
  event.id = id;
  event.stage = point;
  event.wheel = wheel;
  for (const auto& [sprite, life] : way) {
    if (way.front().second.expired()) event.target = nullptr;
    if (!life.expired()) sprite->raise(event);
  }
}

// Tells the sprites that the finger left, innermost first, and then those it came into, outermost first.
void Stage::moveOver(int id, Sprite* target, QPointF point) {
  Sprite* before = fingers_[id].over;
  if (before == target) return;
  fingers_[id].over = target;
  std::vector<std::tuple<Sprite*, std::weak_ptr<void>, QString>> way;
  for (Sprite* sprite = before; sprite && !(target && target->isInside(*sprite)); sprite = sprite->parent())
    way.emplace_back(sprite, sprite->life(), touch::kLeave);
  const auto left = static_cast<std::ptrdiff_t>(way.size());
  for (Sprite* sprite = target; sprite && !(before && before->isInside(*sprite)); sprite = sprite->parent())
    way.emplace(way.begin() + left, sprite, sprite->life(), touch::kEnter);
  for (const auto& [sprite, life, type] : way) {
    if (life.expired()) continue;
    TouchEvent event(type);
    event.target = sprite;
    event.id = id;
    event.stage = point;
    sprite->raise(event);
  }
}

// The sprite is being taken away from under the fingers.
void Stage::leave(Sprite& sprite) {
  const auto life = sprite.life();
  while (!life.expired()) {
    const auto over = std::ranges::find_if(fingers_, [&](const auto& finger) {
      return finger.second.over && finger.second.over->isInside(sprite);
    });
    if (over == fingers_.end()) return;
    moveOver(over->first, sprite.parent(), over->second.point);
  }
}

// What will answer the click looks pressed: the target itself, or what it lies in.
void Stage::showPress(int id, Sprite* target) {
  while (target && !target->isListenedTo(touch::kClick)) target = target->parent();
  if (target && area(target->seenArea() & QRectF({}, size_)) > kLargestButton * area({{}, size_}))
    target = nullptr;
  Sprite* before = std::exchange(fingers_[id].answering, target);
  if (before == target) return;
  if (before) before->lookPressed(false);
  if (target && fingers_[id].answering == target) target->lookPressed(true);
}

void Stage::fingerDown(int id, QPointF point) {
  if (focus_ && !at(point)->isInside(focus_->sprite())) setFocus(nullptr);
  moveOver(id, at(point), point);
  Sprite* target = at(point);
  fingers_[id].pressed = target;
  fingers_[id].point = point;
  showPress(id, target);
  bubble(target, touch::kDown, id, point);
}

void Stage::fingerMove(int id, QPointF point) {
  fingers_[id].point = point;
  moveOver(id, at(point), point);
  Sprite* target = at(point);
  if (Sprite* pressed = fingers_[id].pressed) showPress(id, target == pressed ? target : nullptr);
  bubble(target, touch::kMove, id, point);
}

void Stage::fingerUp(int id, QPointF point, bool hovers) {
  Sprite* target = at(point);
  showPress(id, nullptr);
  bubble(target, touch::kUp, id, point);
  // A handler may have ended the target; then forget() has cleared the press.
  Sprite* pressed = fingers_[id].pressed;
  fingers_[id].pressed = nullptr;
  if (pressed && pressed == target) bubble(pressed, touch::kClick, id, point);
  if (hovers) {
    moveOver(id, at(point), point);
  } else {
    moveOver(id, nullptr, point);
    fingers_.erase(id);
  }
}

void Stage::dragBegins(int id) {
  fingers_[id].pressed = nullptr;
  showPress(id, nullptr);
}

void Stage::loseFingers() {
  while (!fingers_.empty()) {
    auto& [id, finger] = *fingers_.begin();
    finger.pressed = nullptr;
    fingerUp(id, finger.point, false);
  }
}

void Stage::wheel(QPointF point, double turned) { bubble(at(point), touch::kWheel, 0, point, turned); }

void Stage::setFocus(Typist* typist) {
  if (typist == focus_) return;
  Typist* before = std::exchange(focus_, typist);
  focusSprite_ = typist ? &typist->sprite() : nullptr;
  if (before) before->focusOut();
  if (typist && focus_ == typist) typist->focusIn();
  typistChanged();
}

void Stage::moveFocus(int step) {
  std::vector<Typist*> typists;
  const auto collect = [&](auto& again, Sprite& sprite) -> void {
    Typist* typist = sprite.typist();
    if (typist && at(sprite.toStage(sprite.bounds().center()))->isInside(sprite)) typists.push_back(typist);
    for (Sprite* child : sprite.children()) again(again, *child);
  };
  collect(collect, root);
  if (typists.empty()) return;
  const auto count = static_cast<std::ptrdiff_t>(typists.size());
  const auto now = std::ranges::find(typists, focus_) - typists.begin();
  const auto next = now < count ? now + step : step > 0 ? 0 : -1;
  setFocus(typists[(next + count) % count]);
}

void Stage::typistChanged() {
  if (onTyping) onTyping();
}

void Stage::damage(const QRect& pixels) {
  const QRect seen = pixels & QRect({}, pixels_);
  if (seen.isEmpty()) return;
  damage_ += seen;
  if (damage_.rectCount() > kDamagedParts) damage_ = damage_.boundingRect();
  if (!told_ && onChange) {
    told_ = true;
    onChange();
  }
}

void Stage::look(Sprite& sprite) {
  changed_.push_back(&sprite);
  if (!told_ && onChange) {
    told_ = true;
    onChange();
  }
}

void Stage::forget(Sprite& sprite) {
  damage(sprite.painted_);
  sprite.painted_ = {};
  if (sprite.damaged_) {
    std::erase(changed_, &sprite);
    sprite.damaged_ = false;
  }
  for (auto& [id, finger] : fingers_) {
    if (finger.over == &sprite) finger.over = nullptr;
    if (finger.pressed == &sprite) finger.pressed = nullptr;
    if (finger.answering == &sprite) finger.answering = nullptr;
  }
  sprite.pressed_ = false;
  if (focusSprite_ == &sprite) {  // too late to tell it
    focus_ = nullptr;
    focusSprite_ = nullptr;
    typistChanged();
  }
}

QTransform Stage::toPixels(QSize pixels) const {
  return QTransform::fromScale(double(pixels.width()) / size_.width(),
                               double(pixels.height()) / size_.height());
}

QRegion Stage::takeDamage() {
  const QTransform scaled = toPixels(pixels_);
  for (Sprite* sprite : changed_) {
    sprite->damaged_ = false;
    damage(scaled.mapRect(sprite->seenArea()).toAlignedRect());
  }
  changed_.clear();
  told_ = false;
  const QRegion taken = std::exchange(damage_, {});
  return isWorthItsParts(taken) ? taken : taken.boundingRect();
}

void Stage::paint(QPainter& painter, QSize pixels, const QRegion& region) {
  pixels_ = pixels;
  for (const QRect& part : region) {
    painter.save();
    painter.setClipRect(part, Qt::IntersectClip);
    paint(painter, pixels, part, QPoint());
    painter.restore();
  }
}

void Stage::paint(QPainter& painter, QSize pixels, const QRect& clip, std::optional<QPoint> corner) {
  Sprite::Look look;
  look.world = toPixels(pixels);
  look.clip = clip;
  look.corner = corner;
  painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing |
                         QPainter::SmoothPixmapTransform);
  root.paintTree(painter, look);
}

QImage Stage::picture(double scale) {
  QImage image((QSizeF(size_) * scale).toSize(), QImage::Format_ARGB32_Premultiplied);
  image.fill(Qt::black);
  QPainter painter(&image);
  paint(painter, image.size(), image.rect(), std::nullopt);
  return image;
}
