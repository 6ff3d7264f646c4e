/*
 * Keeps the tree of sprites, finds which of them a touch meets, and paints them. A change passes
 * through changed() or placeChanged(), which forget cached sizes and the pictures kept further up,
 * then report the sprite to its stage. Painting goes down from paintTree(), which works out place,
 * opacity, tint and mask, to paintContent(), which draws the sprite and then its children, or
 * shows a picture of them instead. Adding and removing run handlers that may change the tree or
 * end sprites, so the code checks after them that both sides still are as they were.
 */
#include "platform/view/Sprite.h"

#include <algorithm>
#include <cmath>

#include "platform/view/Stage.h"

namespace {
// Outlines of texts reach this far beyond the natural size.
constexpr double kOverhang = 9;

// Null bounds stay null, or an empty sprite would claim an area of 18 by 18.
QRectF withOutlines(const QRectF& bounds) {
  return bounds.isNull() ? bounds : bounds.adjusted(-kOverhang, -kOverhang, kOverhang, kOverhang);
}

// A picture of more pixels than any screen has would only cost memory.
constexpr int kLargestPicture = 8192;

// Kept pictures stay small, and are taken anew when they are shown much larger or smaller.
constexpr int kLargestKept = 700;
constexpr double kLeastGrown = 0.6, kMostGrown = 1.1;

const QColor kPressedShade(0x0A, 0x0A, 0x2C, 0x60);

// Upright rectangles are far quicker than other shapes.
void clipTo(QPainter& painter, const QPainterPath& shape) {
  const QRectF box = shape.boundingRect();
  // A rectangle's path has five elements, and so has a tilted one, whose corners however do not
  // all lie on the corners of its box.
  const bool isRect =
      shape.elementCount() == 5 && std::ranges::all_of(shape.toFillPolygon(), [&](QPointF corner) {
        return (corner.x() == box.left() || corner.x() == box.right()) &&
               (corner.y() == box.top() || corner.y() == box.bottom());
      });
  // The shape already is in pixels, so the painter's own transform must not move it again.
  painter.setTransform({});
  if (isRect)
    painter.setClipRect(box.toRect(), Qt::IntersectClip);
  else
    painter.setClipPath(shape, Qt::IntersectClip);
}
}  // namespace

Sprite::~Sprite() {
  endLife();
  if (stage_) stage_->forget(*this);  // before the children's handlers run
  letGoOfMask();
  if (maskOf_) maskOf_->setMask(nullptr);
  removeAll();
  if (parent_) {
    Sprite* parent = parent_;
    std::erase(parent->children_, this);
    parent->boundsChanged();
    parent->dropKeptPictures();
    parent_ = nullptr;
  }
  // The steps since the first call can report this sprite to the stage again, as changed() does
  // when it stops being a mask.
  if (stage_) stage_->forget(*this);
}

void Sprite::add(Sprite& child) { addAt(child, static_cast<int>(children_.size())); }

void Sprite::add(std::initializer_list<std::reference_wrapper<Sprite>> children) {
  for (Sprite& child : children) add(child);
}

void Sprite::arrange(const std::vector<Part>& parts, QPointF corner) {
  for (const auto& [sprite, place] : parts) {
    sprite.moveTo(corner.x() + place.x(), corner.y() + place.y());
    add(sprite);
  }
}

void Sprite::addAt(Sprite& child, int place) {
  // A sprite put inside its own descendant, or itself, would close the tree to a ring, and the
  // walks up to the root would not end.
  if (isInside(child)) return;
  if (child.parent_ == this) {
    // The place counts without the child. With A, B, C here, add(A) asks for place 3; after the
    // erasure two are left, the clamp makes it 2, and the order is B, C, A.
    std::erase(children_, &child);
  } else if (child.parent_) {
    const auto life = child.life(), ownLife = this->life();
    child.parent_->remove(child);
    // Meanwhile somebody may have ended either side, or put one of them elsewhere.
    if (life.expired() || ownLife.expired() || child.parent_ || isInside(child)) return;
  }
  child.parent_ = this;
  children_.insert(children_.begin() + std::clamp<int>(place, 0, static_cast<int>(children_.size())), &child);
  boundsChanged();
  if (stage_ && !child.stage_) {
    // The stage must be set before changed() can report anything to it. The event comes last, when
    // the tree is complete, since its handlers may take the child away again.
    child.setStage(stage_);
    child.changed();
    child.raiseInTree(kCameOnScreen);
  } else {
    child.changed();
  }
}

void Sprite::remove(Sprite& child) {
  if (child.parent_ != this) return;
  if (child.stage_) {
    Stage& stage = *stage_;
    const auto life = child.life();
    // Losing the focus, the touch and the screen may each run handlers. If one of them ends the
    // child or moves it elsewhere, the rest is no longer this call's business.
    const auto isHere = [&] { return !life.expired() && child.parent_ == this; };  // after each handler
    if (stage.focusSprite_ && stage.focusSprite_->isInside(child)) stage.setFocus(nullptr);
    if (isHere()) stage.leave(child);
    if (isHere()) child.raiseInTree(kWentOffScreen);
    if (!isHere()) return;
    child.setStage(nullptr);
  }
  std::erase(children_, &child);
  child.parent_ = nullptr;
  boundsChanged();
  dropKeptPictures();
}

void Sprite::removeAll() {
  // Looks at the list afresh each time, because handlers may have altered it or ended this sprite.
  for (const auto life = this->life(); !life.expired() && !children_.empty();) remove(*children_.back());
}

void Sprite::removeFromParent() {
  if (parent_) parent_->remove(*this);
}

bool Sprite::isInside(const Sprite& ancestor) const {
  const Sprite* sprite = this;
  while (sprite && sprite != &ancestor) sprite = sprite->parent_;
  return sprite != nullptr;
}

void Sprite::setStage(Stage* stage) {
  if (stage_) stage_->forget(*this);
  if (!stage && kept_) *kept_ = {};
  if (!stage) forgetPicture();
  stage_ = stage;
  for (Sprite* child : children_) child->setStage(stage);
  // The children have their stage by now, and their own call came before this one.
  if (stage) comeToSight();
}

void Sprite::raiseInTree(const QString& type) {
  // The life tokens tell which children ended during the handlers. One that has left the stage
  // meanwhile is skipped too.
  std::vector<std::pair<Sprite*, std::weak_ptr<void>>> below;  // the tree may change in the handlers
  for (Sprite* child : children_) below.emplace_back(child, child->life());
  raise(type);
  for (const auto& [child, life] : below)
    if (!life.expired() && child->stage_) child->raiseInTree(type);
}

void Sprite::moveTo(double x, double y) {
  if (x == x_ && y == y_) return;
  x_ = x;
  y_ = y;
  if (parent_) parent_->boundsChanged();
  placeChanged();
}

void Sprite::setScale(double scaleX, double scaleY) {
  if (scaleX == scaleX_ && scaleY == scaleY_) return;
  scaleX_ = scaleX;
  scaleY_ = scaleY;
  if (parent_) parent_->boundsChanged();
  placeChanged();
}

void Sprite::setRotation(double degrees) {
  if (degrees == rotation_) return;
  rotation_ = degrees;
  if (parent_) parent_->boundsChanged();
  placeChanged();
}

void Sprite::setAlpha(double alpha) {
  alpha = std::clamp(alpha, 0.0, 1.0);
  if (alpha == alpha_) return;
  alpha_ = alpha;
  // The own kept picture is taken at full opacity and faded when drawn, so it stays valid; only
  // those of the ancestors are dropped.
  placeChanged();
}

void Sprite::setVisible(bool visible) {
  if (visible == visible_) return;
  visible_ = visible;
  placeChanged();
}

void Sprite::setTint(std::optional<QRgb> tint) {
  if (tint == tint_) return;
  tint_ = tint;
  changed();
}

void Sprite::setMask(Sprite* mask, MaskBy by) {
  if (mask == this) return;
  letGoOfMask();
  mask_ = mask;
  maskBy_ = by;
  if (mask_) {
    // A mask serves one sprite at a time and is taken from the one before. Once maskOf_ is set,
    // takesPlace() is false for it, so it is neither painted nor touched by itself.
    if (mask_->maskOf_) mask_->maskOf_->mask_ = nullptr;
    mask_->maskOf_ = this;
    mask_->changed();
  }
  changed();
}

void Sprite::letGoOfMask() {
  if (!mask_) return;
  mask_->maskOf_ = nullptr;
  mask_->changed();
  mask_ = nullptr;
}

void Sprite::setFrozen(bool frozen) {
  if (frozen == frozen_) return;
  frozen_ = frozen;
  // An older picture goes in either case; paintFrozen() takes the new one when it is next needed.
  frozenPicture_.reset();
  changed();
}

// Points are scaled first, then turned, then moved. At (5, 5), turned by 90 degrees and scaled by
// 2, the point (10, 0) becomes (20, 0), then (0, 20), then (5, 25).
QTransform Sprite::transform() const {
  QTransform all = QTransform::fromTranslate(x_, y_);
  if (rotation_ != 0) all.rotate(rotation_);
  if (scaleX_ != 1 || scaleY_ != 1) all.scale(scaleX_, scaleY_);
  return all;
}

QRectF Sprite::bounds() const {
  if (!bounds_) {
    QRectF all = ownBounds();
    for (const Sprite* child : children_) {
      if (isWindow()) break;
      const QRectF part = child->bounds();
      // Uniting with an empty child's box must not matter, wherever that child was put.
      if (part.isNull()) continue;
      const QRectF placed = child->transform().mapRect(part);
      all = all.isNull() ? placed : all.united(placed);
    }
    bounds_ = all;
  }
  return *bounds_;
}

void Sprite::boundsChanged() {
  // The walk may stop at the first sprite without a cached size: whatever was computed from it has
  // been reset as well. A window's size may be cached while its children's are not, but does not
  // depend on them.
  for (Sprite* sprite = this; sprite && sprite->bounds_; sprite = sprite->parent_) sprite->bounds_.reset();
}

double Sprite::width() const { return transform().mapRect(bounds()).width(); }
double Sprite::height() const { return transform().mapRect(bounds()).height(); }

void Sprite::setWidth(double width) {
  // Measured before scaling: bounds 200 wide set to 100 give a scale of 0.5, whatever it was
  // before. An empty sprite keeps its scale, as there is nothing to divide by.
  if (const double natural = bounds().width(); natural > 0) setScale(width / natural, scaleY_);
}

void Sprite::setHeight(double height) {
  if (const double natural = bounds().height(); natural > 0) setScale(scaleX_, height / natural);
}

QTransform Sprite::toTreeRoot() const {
  QTransform all = transform();
  for (const Sprite* sprite = parent_; sprite; sprite = sprite->parent_) all *= sprite->transform();
  return all;
}

QRectF Sprite::seenArea() const {
  QRectF area = transform().mapRect(withOutlines(bounds()));
  for (const Sprite* sprite = parent_; sprite; sprite = sprite->parent_) {
    // Each window cuts in its own units, so before the area is mapped to its parent's.
    if (sprite->isWindow()) area &= sprite->ownBounds();
    area = sprite->transform().mapRect(area);
  }
  return area;
}

QPointF Sprite::toStage(QPointF point) const { return toTreeRoot().map(point); }
QPointF Sprite::fromStage(QPointF point) const { return toTreeRoot().inverted().map(point); }

QPainterPath Sprite::ownShape() const {
  QPainterPath path;
  if (const QRectF own = ownBounds(); !own.isNull()) path.addRect(own);
  return path;
}

void Sprite::collectShape(QPainterPath& path, const QTransform& toTarget) const {
  path.addPath(toTarget.map(ownShape()));
  for (const Sprite* child : children_)
    if (child->visible_) child->collectShape(path, child->transform() * toTarget);
}

QTransform Sprite::maskTransform() const {
  // With a parent, the way leads through the common root. Without one, the mask counts as lying
  // beside this sprite: a mask at x 30 for a sprite at x 10 begins at 20 in the own units.
  if (mask_->parent_) return mask_->toTreeRoot() * toTreeRoot().inverted();
  return mask_->transform() * transform().inverted();
}

bool Sprite::hasShapeAt(QPointF point) const {
  if (!ownBounds().isNull() && covers(point)) return true;
  return std::ranges::any_of(children_, [point](const Sprite* child) {
    // takesPlace() also keeps out a scale of zero, which could not be inverted.
    return child->takesPlace() && child->hasShapeAt(child->transform().inverted().map(point));
  });
}

bool Sprite::isTouchedAt(QPointF point) const {
  const double m = touchMargin_;
  return hasShapeAt(point) || (m > 0 && bounds().adjusted(-m, -m, m, m).contains(point));
}

void Sprite::forgetPress() {
  if (stage_) stage_->forgetPress(*this);
}

void Sprite::ignoreHastyTaps() {
  if (stage_) stage_->ignoreHastyTaps(*this);
}

Sprite* Sprite::touchedAt(QPointF point) {
  // The point is in the own units. A window turns away what lies outside it before its children
  // are asked.
  if (!takesPlace() || (!takesTouchesBeyond() && !ownBounds().contains(point))) return nullptr;
  if (mask_) {
    QPainterPath shape;
    mask_->collectShape(shape, maskTransform());
    if (!shape.contains(point)) return nullptr;
  }
  if (!childrenTakeTouches_) return takesTouches_ && isTouchedAt(point) ? this : nullptr;
  // From the top down, the reverse of the painting order, so that the first hit is what the player
  // sees there.
  for (auto child = children_.rbegin(); child != children_.rend(); ++child)
    if (Sprite* touched = (*child)->touchedAt((*child)->transform().inverted().map(point))) return touched;
  return takesTouches_ && !ownBounds().isNull() && covers(point) ? this : nullptr;
}

void Sprite::lookPressed(bool pressed) {
  if (pressed == pressed_) return;
  pressed_ = pressed;
  placeChanged();
}

void Sprite::changed() {
  dropKeptPictures();
  placeChanged();
}

// What shows the sprite looks different, but not the sprite itself.
void Sprite::placeChanged() {
  boundsChanged();
  if (parent_) parent_->dropKeptPictures();
  // A change anywhere inside a mask alters what its wearer shows, so the wearer is told too.
  for (const Sprite* sprite = this; sprite; sprite = sprite->parent_)
    if (sprite->maskOf_) sprite->maskOf_->changed();
  if (stage_) looksDifferent();
}

void Sprite::looksDifferent() {
  // The first change notes where the sprite was seen; further ones before it is repainted add to
  // that, so no old place is lost. The exchange below lets it wait in the stage's list only once.
  left_ = damaged_ ? left_ | painted_ : painted_;
  if (std::exchange(damaged_, true)) return;
  stage_->look(*this);
}

void Sprite::dropKeptPictures() {
  for (Sprite* sprite = this; sprite; sprite = sprite->parent_) {
    // Goes on past a picture that is already dropped, as ancestors may still keep theirs. The
    // reset also clears isStill, so paintKept() waits for another turn.
    if (!sprite->kept_ || !sprite->kept_->isStill) continue;
    const bool wasShown = !sprite->kept_->picture.isNull();
    *sprite->kept_ = {};
    if (wasShown && stage_) sprite->looksDifferent();  // the place of what lies in it is not known
  }
}

void Sprite::paint(QPainter& painter) {
  Look look;
  look.world = painter.transform();
  // No corner is set, so painting for somebody else leaves painted_ alone.
  look.clip = QRect(0, 0, painter.device()->width(), painter.device()->height());
  painter.save();
  paintContent(painter, look);
  painter.restore();
}

QTransform Sprite::placedIn(const QTransform& parentWorld) const {
  QTransform world = transform() * parentWorld;
  if (parent_ && parent_->isWindow() && world.type() <= QTransform::TxScale)  // or what scrolls would tremble
    world *=
        QTransform::fromTranslate(std::round(world.dx()) - world.dx(), std::round(world.dy()) - world.dy());
  return world;
}

void Sprite::paintTree(QPainter& painter, const Look& parentLook) {
  if (!takesPlace() || alpha_ == 0) {
    // What is hidden now covers no pixels of the screen, so its next change has no old place to
    // clear.
    if (parentLook.corner) painted_ = {};
    return;
  }
  Look look = parentLook;
  look.world = placedIn(parentLook.world);
  look.alpha *= alpha_;
  // The outermost tint wins; an own one counts only if no ancestor has any.
  if (!look.tint) look.tint = tint_;
  const QRect area = look.world.mapRect(withOutlines(bounds())).toAlignedRect();
  // Noted before the test against the clip, so that it holds the whole area even if this part of
  // the painting shows none of it.
  if (look.corner) painted_ = area.translated(*look.corner);
  if ((area & look.clip).isEmpty()) return;

  if (mask_ && maskBy_ == MaskBy::Picture) {
    paintThroughMask(painter, look, area & look.clip);
  } else if (mask_) {
    QPainterPath shape;
    mask_->collectShape(shape, maskTransform() * look.world);
    painter.save();
    clipTo(painter, shape);
    look.clip &= shape.boundingRect().toAlignedRect();
    if (!look.clip.isEmpty()) paintContent(painter, look);
    painter.restore();
  } else {
    paintContent(painter, look);
  }
}

// A picture of the content alone, with the area's corner at its own.
QImage Sprite::paintApart(QPainter& painter, const Look& look, const QTransform& world, const QRect& area) {
  QImage picture(area.size(), QImage::Format_ARGB32_Premultiplied);
  picture.fill(Qt::transparent);
  QImage sheet = Canvas::sheetOn(picture);
  QPainter onPicture(&sheet);
  onPicture.setRenderHints(painter.renderHints());
  Look inner = look;
  // Puts the area's corner at the picture's origin: with an area at (300, 40), the pixel (310, 45)
  // becomes (10, 5).
  inner.world = world * QTransform::fromTranslate(-area.x(), -area.y());
  inner.clip = picture.rect();
  // The callers fade the finished picture as a whole, or overlapping parts would shine through
  // each other.
  inner.alpha = 1;
  // Keeps painted_ in pixels of the screen, although the painting goes to a smaller picture.
  if (inner.corner) *inner.corner += area.topLeft();
  paintContent(onPicture, inner);
  return picture;
}

void Sprite::paintThroughMask(QPainter& painter, const Look& look, const QRect& area) {
  QImage content = paintApart(painter, look, look.world, area);
  QPainter cut(&content);
  // Multiplies the content by the mask's opacity, pixel by pixel. The mask is painted by
  // paintApart(), which does not ask takesPlace() and so shows it here alone.
  cut.setCompositionMode(QPainter::CompositionMode_DestinationIn);
  cut.drawImage(0, 0, mask_->paintApart(painter, look, maskTransform() * look.world, area));
  cut.end();
  painter.setTransform({});
  painter.setOpacity(look.alpha);
  painter.drawImage(area.topLeft(), content);
}

void Sprite::paintFrozen(QPainter& painter, const Look& look) {
  if (!frozenPicture_) {
    const QRect area = look.world.mapRect(withOutlines(bounds())).toAlignedRect();
    if (area.isEmpty() || area.width() > kLargestPicture || area.height() > kLargestPicture) return;
    // Cleared while the picture is taken, or paintContent() would come straight back here. The
    // whole area is painted, not just the part in the clip, since the picture is shown later at
    // other places.
    frozen_ = false;
    frozenPicture_ = std::make_unique<FrozenPicture>(
        FrozenPicture{QPixmap::fromImage(paintApart(painter, look, look.world, area)),
                      look.world.inverted().mapRect(QRectF(area))});
    frozen_ = true;
  }
  painter.setOpacity(look.alpha);
  painter.setTransform(look.world);
  Canvas{painter, {}}.drawPixmap(frozenPicture_->picture, frozenPicture_->place);
}

void Sprite::paintPressed(QPainter& painter, const Look& look) {
  // Taken anew at each painting, so the part inside the clip is enough.
  const QRect area = look.world.mapRect(withOutlines(bounds())).toAlignedRect() & look.clip;
  if (area.isEmpty()) return;
  // Without this, paintContent() would call this method again without end.
  pressed_ = false;
  QImage picture = paintApart(painter, look, look.world, area);
  pressed_ = true;
  QPainter shade(&picture);
  // Shades only where the content has pixels, so no dark box appears around it.
  shade.setCompositionMode(QPainter::CompositionMode_SourceAtop);
  shade.fillRect(picture.rect(), kPressedShade);
  shade.end();
  painter.setTransform({});
  painter.setOpacity(look.alpha);
  painter.drawImage(area.topLeft(), picture);
}

// False when there is nothing to gain: the picture is taken only once the same was painted in a turn before.
bool Sprite::paintKept(QPainter& painter, const Look& look) {
  KeptPicture& kept = *kept_;
  // The root of the ratio of areas is the growth in length: twice as wide and twice as high gives
  // 4, and so 2.
  const double grown = std::sqrt(std::abs(look.world.determinant() / kept.taken.determinant()));
  if (kept.picture.isNull() || kept.tint != look.tint || grown < kLeastGrown || grown > kMostGrown) {
    const QRect area = look.world.mapRect(bounds()).toAlignedRect().adjusted(-1, -1, 1, 1);
    // Painted first in turn 7 after a change, it notes 7 and returns false, also for further parts
    // of that turn. In turn 8 the numbers differ and the picture is taken.
    if (!std::exchange(kept.isStill, true)) kept.turn = look.turn;
    if (kept.turn == look.turn || area.width() > kLargestKept || area.height() > kLargestKept) return false;
    Look plain = look;
    // Keeps paintContent() from coming back here for this sprite, and from taking pictures of the
    // parts within the picture.
    plain.keepsPictures = false;
    kept.picture = paintApart(painter, plain, look.world, area);
    kept.taken = look.world * QTransform::fromTranslate(-area.x(), -area.y());
    kept.tint = look.tint;
  }
  // Leads from the picture's pixels back to the own units, and from there to where the sprite lies
  // now.
  QTransform way = kept.taken.inverted() * look.world;
  const QPoint whole(qRound(way.dx()), qRound(way.dy()));
  const bool isShifted = way.type() <= QTransform::TxTranslate;
  // Less than a hundredth of a pixel off counts as whole. The slight slant used otherwise shifts
  // the far edge of a picture 700 wide by only 0.007.
  if (isShifted && std::hypot(way.dx() - whole.x(), way.dy() - whole.y()) < 0.01)
    way = QTransform::fromTranslate(whole.x(), whole.y());
  else if (isShifted)  // the painter moves pictures by whole pixels only, and parts would tremble, unless it
                       // turns them
    way = QTransform(1, 1e-5, 0, 1, way.dx(), way.dy());
  painter.setTransform(way);
  painter.setOpacity(look.alpha);
  painter.setRenderHint(QPainter::Antialiasing, false);  // its border is transparent
  painter.drawImage(0, 0, kept.picture);
  painter.setRenderHint(QPainter::Antialiasing);
  return true;
}

void Sprite::paintContent(QPainter& painter, const Look& look) {
  // The order matters: the pressed look takes its picture through this method again, and so
  // includes a frozen or kept one.
  if (pressed_) return paintPressed(painter, look);
  if (frozen_) return paintFrozen(painter, look);
  if (kept_ && look.keepsPictures && paintKept(painter, look)) return;
  // A page hides what lies below it, so its ancestors do not draw themselves. The page itself is
  // painted in full.
  const Sprite* const page = look.page == this ? nullptr : look.page;
  if (!page && !ownBounds().isNull()) {
    painter.setTransform(look.world);
    painter.setOpacity(look.alpha);
    Canvas canvas{painter, look.tint};
    draw(canvas);
  }
  if (children_.empty()) return;
  Look inside = look;
  if (isWindow()) {
    QPainterPath box;
    box.addRect(ownBounds());
    box = look.world.map(box);
    inside.clip &= box.boundingRect().toAlignedRect();
    painter.save();
    clipTo(painter, box);
  }
  auto child = children_.begin();
  if (page) {
    while (!page->isInside(**child)) ++child;
    (*child++)->paintTree(painter, inside);
  }
  inside.page = nullptr;
  for (; child != children_.end(); ++child) (*child)->paintTree(painter, inside);
  if (isWindow()) painter.restore();
}
