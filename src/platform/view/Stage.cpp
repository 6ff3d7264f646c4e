#include "platform/view/Stage.h"

#include <algorithm>

namespace {
// Each part of the screen is painted by itself, which costs as much as so many pixels. More parts than this
// are painted as one, and so are those that fill most of what lies around them.
constexpr double kPartCost = 3000;
constexpr size_t kDamagedParts = 24;
constexpr double kDamagedShare = 0.6;

// What takes more of the stage is no button, though a touch there may do something.
constexpr double kLargestButton = 0.2;

// What is smaller than this share of the stage hides too little to be looked for.
constexpr double kLeastPage = 0.2;

// Qt paints what has more pixels in height piece by piece, unless a thread of its pool does.
constexpr int kHighestInOnePiece = 95;

// The pixels that lie in it with nothing left over. Places are computed, and may miss a whole pixel by a
// hair.
QRect wholePixels(const QRectF& rect) {
  constexpr double kHair = 1e-6;
  return {QPoint(int(std::ceil(rect.left() - kHair)), int(std::ceil(rect.top() - kHair))),
          QPoint(int(std::floor(rect.right() + kHair)) - 1, int(std::floor(rect.bottom() + kHair)) - 1)};
}

double area(const QRectF& rect) { return rect.width() * rect.height(); }

// Parts become one where that paints no more than so many other pixels.
void addPart(std::vector<QRect>& parts, QRect part, double others) {
  for (auto other = parts.begin(); other != parts.end();) {
    const QRect both = *other | part;
    if (area(both) > area(*other) + area(part) + others) {
      ++other;
      continue;
    }
    part = both;
    parts.erase(other);
    other = parts.begin();
  }
  parts.push_back(part);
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
  isRearranged_ = true;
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
  event.time = fingers_[id].time;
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

// The innermost part there that answers touches, or the root.
Sprite* Stage::hearerAt(QPointF point) {
  Sprite* part = at(point);
  while (part != &root && !part->isListenedTo(touch::kDown) && !part->isListenedTo(touch::kClick))
    part = part->parent();
  return part;
}

// Whether a tap there was meant for what lies there now, and not for what the player saw a moment ago.
bool Stage::isMeant(QPointF point, qint64 time, bool isSecond) {
  std::erase_if(unseen_, [](const auto& part) { return !part.first || Clock::now() >= part.second; });
  if (std::ranges::any_of(unseen_, [&](const auto& part) { return at(point)->isInside(*part.first); })) {
    if (isSecond) return false;
    heard_ = nullptr;
    heardAt_ = time;
    wasHasty_ = true;
    return false;
  }
  const Sprite& hearer = *hearerAt(point);
  const bool isSoon = time - heardAt_ < (wasHasty_ || hearer.leadsBack_ ? kDoubleTap : kDrumming);
  return !isSecond || !isSoon || &hearer == heard_ || (hearer.leadsBack_ && hasLedBack_);
}

void Stage::fingerDown(int id, QPointF point, qint64 time, bool isSecond) {
  fingers_[id].time = time;
  fingers_[id].point = point;
  if (!isMeant(point, time, isSecond)) {
    Sprite* list = hearerAt(point);  // it scrolls all the same
    while (list && (!list->isWindow() || list->typist())) list = list->parent();
    if (list) bubble(list, touch::kDown, id, point);
    return;
  }
  if (focus_ && !at(point)->isInside(focus_->sprite())) setFocus(nullptr);
  moveOver(id, at(point), point);
  heard_ = hearerAt(point);
  heardAt_ = time;
  wasHasty_ = false;
  hasLedBack_ = heard_->leadsBack_;
  Sprite* target = at(point);
  fingers_[id].pressed = target;
  showPress(id, target);
  bubble(target, touch::kDown, id, point);
}

void Stage::fingerMove(int id, QPointF point, qint64 time) {
  fingers_[id].time = time;
  fingers_[id].point = point;
  moveOver(id, at(point), point);
  Sprite* target = at(point);
  if (Sprite* pressed = fingers_[id].pressed) showPress(id, target == pressed ? target : nullptr);
  bubble(target, touch::kMove, id, point);
}

void Stage::fingerUp(int id, QPointF point, bool hovers, qint64 time) {
  fingers_[id].time = time;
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

bool Stage::mayClick(int id) const {
  const auto finger = fingers_.find(id);
  return finger != fingers_.end() && finger->second.pressed;
}

void Stage::dragBegins(int id) {
  fingers_[id].pressed = nullptr;
  showPress(id, nullptr);
}

// No finger that rests there clicks it.
void Stage::letGo(const Sprite& sprite) {
  for (const auto& [id, finger] : fingers_)
    if (finger.pressed && finger.pressed->isInside(sprite)) dragBegins(id);
}

void Stage::forgetPress(const Sprite& sprite) {
  if (heard_ && heard_->isInside(sprite)) heard_ = nullptr;
  letGo(sprite);
}

void Stage::ignoreHastyTaps(Sprite& part) {
  letGo(part);
  unseen_.emplace_back(&part, Clock::now() + kGlance);
}

void Stage::loseFingers(qint64 time) {
  while (!fingers_.empty()) {
    auto& [id, finger] = *fingers_.begin();
    finger.pressed = nullptr;
    fingerUp(id, finger.point, false, time);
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
  addPart(damage_, seen, kPartCost);
  if (!told_ && onChange) {
    told_ = true;
    onChange();
  }
}

void Stage::look(Sprite& sprite) {
  changed_.push_back(&sprite);
  isRearranged_ |= !isInDrawing(sprite);
  if (!told_ && onChange) {
    told_ = true;
    onChange();
  }
}

void Stage::forget(Sprite& sprite) {
  isRearranged_ |= !isInDrawing(sprite);
  hidden_.erase(&sprite);
  damage(sprite.painted_);
  sprite.painted_ = {};
  if (sprite.damaged_) {
    damage(sprite.left_);
    std::erase(changed_, &sprite);
    sprite.damaged_ = false;
  }
  if (heard_ == &sprite) heard_ = nullptr;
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

void Stage::findPages(const Sprite& sprite, const QTransform& parentWorld, const QRect& clip, int least,
                      std::vector<Page>& pages) {
  const bool isPlain = sprite.takesPlace() && sprite.alpha_ == 1 && !sprite.mask_ && !sprite.frozen_;
  if (!isPlain || sprite.isDrawing()) return;
  const QTransform world = sprite.placedIn(parentWorld);
  const auto isLarge = [least](const QRect& pixels) { return pixels.width() * pixels.height() >= least; };
  if (world.type() > QTransform::TxScale || !isLarge(world.mapRect(sprite.bounds()).toAlignedRect() & clip))
    return;
  const QRect own = wholePixels(world.mapRect(sprite.ownBounds())) & clip;
  if (sprite.isOpaque() && isLarge(own)) pages.push_back({&sprite, own});
  for (const Sprite* child : sprite.children_)
    findPages(*child, world, sprite.isWindow() ? own : clip, least, pages);
}

std::vector<Stage::Page> Stage::findPages(QSize pixels) const {
  std::vector<Page> pages;
  findPages(root, toPixels(pixels), QRect({}, pixels), int(kLeastPage * pixels.width() * pixels.height()),
            pages);
  return pages;
}

// Whether the other one is painted before the page, and is no part of it.
bool Stage::Page::hides(const Sprite& other) const {
  const Sprite* part = &other;
  while (part->parent_ && !sprite->isInside(*part->parent_)) part = part->parent_;
  if (!part->parent_ || part->parent_ == sprite || sprite->isInside(*part)) return false;
  const auto& parts = part->parent_->children_;
  return std::ranges::find(parts, part) <
         std::ranges::find_if(
             parts, [this](const Sprite* way) { return sprite->isInside(*way); });
}

// A drawing may move beyond its present place, but hardly beyond the page that it stands on. Its parts move
// with it.
bool Stage::isHidden(const Sprite& drawing) const {
  const Sprite* whole = &drawing;
  for (const Sprite* sprite = drawing.parent_; sprite; sprite = sprite->parent_) {
    if (sprite->isDrawing())
      whole = sprite;
    else if (!sprite->visible_)
      return true;
  }
  const auto standsOn = [&](const Page& ground) {
    const QRect place = toPixels(pixels_).mapRect(whole->seenArea()).toAlignedRect() & QRect({}, pixels_);
    return ground.pixels.contains(place) && !ground.hides(drawing);
  };
  return std::ranges::any_of(pages_, [&](const Page& ground) {
    const auto covers = [&](const Page& page) {
      return page.pixels.contains(ground.pixels) && page.hides(drawing);
    };
    return drawing.isInside(*ground.sprite->parent_) && std::ranges::any_of(pages_, covers) &&
           standsOn(ground);
  });
}

bool Stage::hides(Sprite& drawing) {
  if (isRearranged_ || !isHidden(drawing)) return false;  // in doubt it asks again at its next change
  hidden_.insert(&drawing);
  return true;
}

// Finds what hides others now, and calls those that nothing hides any more.
void Stage::lookAround() {
  if (!isRearranged_) return;
  pages_ = findPages(pixels_);
  std::erase_if(hidden_, [this](Sprite* drawing) {
    const bool isSeen = !isHidden(*drawing);
    if (isSeen) drawing->comeToSight();
    return isSeen;
  });
}

QRegion Stage::takeDamage() {
  const QTransform scaled = toPixels(pixels_);
  lookAround();
  if (!std::exchange(isRearranged_, false) && !changed_.empty()) pages_ = findPages(pixels_);
  for (Sprite* sprite : changed_) {
    sprite->damaged_ = false;
    for (const QRect& place : {sprite->left_, scaled.mapRect(sprite->seenArea()).toAlignedRect()}) {
      const QRect seen = place & QRect({}, pixels_);
      if (std::ranges::none_of(
              pages_, [&](const Page& page) { return page.pixels.contains(seen) && page.hides(*sprite); }))
        damage(seen);
    }
  }
  changed_.clear();
  told_ = false;
  QRegion region;
  double sum = 0;
  for (const QRect& part : damage_) {
    region += part;
    sum += area(part);
  }
  const bool isWorthItsParts =
      damage_.size() <= kDamagedParts && sum < kDamagedShare * area(region.boundingRect());
  damage_.clear();
  return isWorthItsParts ? region : region.boundingRect();
}

void Stage::paint(QPainter& painter, QSize pixels, const QRegion& region) {
  isRearranged_ |= pixels != pixels_;
  pixels_ = pixels;
  ++turn_;
  lookAround();
  std::vector<QRect> parts;  // a region is cut into bands across all of them
  for (const QRect& band : region) addPart(parts, band, 0);
  for (const QRect& part : parts) {
    painter.save();
    painter.setClipRect(part, Qt::IntersectClip);
    paint(painter, pixels, part, QPoint(), pages_);
    painter.restore();
  }
}

void Stage::paint(QPainter& painter, QSize pixels, const QRect& clip, std::optional<QPoint> corner,
                  const std::vector<Page>& pages) {
  Sprite::Look look;
  look.world = toPixels(pixels);
  look.clip = clip;
  look.corner = corner;
  look.turn = turn_;
  for (const Page& page : pages)
    if (page.pixels.contains(clip)) look.page = page.sprite;
  painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing |
                         QPainter::SmoothPixmapTransform);
  const auto paintTree = [&] { root.paintTree(painter, look); };
  clip.height() > kHighestInOnePiece ? Canvas::inPool(paintTree) : paintTree();
}

QImage Stage::picture(double scale) {
  ++turn_;
  lookAround();
  QImage image((QSizeF(size_) * scale).toSize(), QImage::Format_ARGB32_Premultiplied);
  image.fill(Qt::black);
  QPainter painter(&image);
  paint(painter, image.size(), image.rect(), std::nullopt, findPages(image.size()));
  return image;
}
