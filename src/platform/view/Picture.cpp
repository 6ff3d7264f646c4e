#include "platform/view/Picture.h"

#include <QCoreApplication>
#include <QHash>
#include <QPointer>
#include <QThreadPool>
#include <algorithm>
#include <future>
#include <unordered_set>

#include "platform/view/Stage.h"

namespace {
const PictureSource* source = nullptr;

// A picture that grows or shrinks from frame to frame is not drawn anew each time: after this many sizes the
// nearest larger one is scaled.
constexpr size_t kExactSizes = 4;
constexpr int kLargest = 8192;  // in pixels; beyond it nothing is drawn

// All that is drawn may fill the screen so many times. Beyond it, what nobody has seen for the longest time
// goes.
constexpr int kScreens = 1;

bool isDrawable(QSize pixels) {
  return !pixels.isEmpty() && pixels.width() <= kLargest && pixels.height() <= kLargest;
}

qint64 bytes(const QPixmap& pixmap) { return qint64(pixmap.width()) * pixmap.height() * pixmap.depth() / 8; }

QImage drawn(QSize pixels, const QString& package, const QString& name, const QRectF& part) {
  QImage picture(pixels, QImage::Format_ARGB32_Premultiplied);
  picture.fill(Qt::transparent);
  QImage sheet = Canvas::sheetOn(picture);
  QPainter painter(&sheet);
  painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing |
                         QPainter::SmoothPixmapTransform);
  painter.scale(pixels.width() / part.width(), pixels.height() / part.height());
  painter.translate(-part.topLeft());
  source->paint(painter, package, name);
  return picture;
}

// A thread of its own writes the letters of what is drawn ahead, and its typefaces go with it. It draws one
// after the other, since large pictures take much memory meanwhile.
QThreadPool& drawerAhead() {
  static QPointer<QThreadPool> thread;
  if (!thread) {
    thread = new QThreadPool;
    thread->setMaxThreadCount(1);
    thread->setExpiryTimeout(0);
    qAddPostRoutine([] { delete thread; });  // while there still are typefaces
  }
  return *thread;
}
}  // namespace

struct DrawnPicture {
  std::vector<QPixmap> sizes;
  QPixmap tinted;
  QRgb tint = 0;
  qint64 turn = 0;            // when it was painted last, counted in pictures
  std::future<QImage> ahead;  // drawn by another thread
  QSize aheadPixels;          // empty when that was a rehearsal

  bool isComing() const { return ahead.valid() && !aheadPixels.isEmpty(); }
  qint64 size() const {
    qint64 all = bytes(tinted) + (isComing() ? 4LL * aheadPixels.width() * aheadPixels.height() : 0);
    for (const QPixmap& drawn : sizes) all += bytes(drawn);
    return all;
  }
  const QPixmap& at(QSize pixels, const QString& package, const QString& name, const QRectF& part) {
    if (const auto exact = std::ranges::find(sizes, pixels, &QPixmap::size); exact != sizes.end())
      return *exact;
    if (sizes.size() >= kExactSizes) {
      const QPixmap* nearest = nullptr;
      for (const QPixmap& drawn : sizes)
        if (drawn.width() >= pixels.width() && drawn.height() >= pixels.height() &&
            (!nearest || drawn.width() < nearest->width()))
          nearest = &drawn;
      if (nearest) return *nearest;
      sizes.erase(sizes.begin());
    }
    QImage picture =
        ahead.valid() && aheadPixels == pixels ? ahead.get() : drawn(pixels, package, name, part);
    return sizes.emplace_back(QPixmap::fromImage(std::move(picture)));  // notices what is opaque
  }
};

namespace {
// One pixel store for all pictures of a name, kept while any of them lives.
QHash<QString, std::weak_ptr<DrawnPicture>>& drawnPictures() {
  static QHash<QString, std::weak_ptr<DrawnPicture>> pictures;
  return pictures;
}
}  // namespace

// Screens that are not shown stay for long, and so would all that was ever drawn for them.
void Picture::makeRoom(const Stage& stage, int screens) {
  static qint64 most = 0;
  std::vector<std::shared_ptr<DrawnPicture>> drawn;
  qint64 all = 0;
  for (auto entry = drawnPictures().begin(); entry != drawnPictures().end();) {
    if (const auto picture = entry->lock()) {
      if (const qint64 size = picture->size()) drawn.push_back(picture), all += size;
      ++entry;
    } else {
      entry = drawnPictures().erase(entry);
    }
  }
  const qint64 budget = 4LL * screens * stage.pixels().width() * stage.pixels().height();
  if (all <= budget) most = 0;
  if (screens > 0 && all <= std::max(budget, most)) return;

  std::unordered_set<const DrawnPicture*> seen;
  const auto look = [&seen](const auto& again, const Sprite& sprite) -> void {
    if (!sprite.isVisible()) return;
    if (const auto picture = dynamic_cast<const Picture*>(&sprite)) seen.insert(picture->drawn_.get());
    for (const Sprite* child : sprite.children()) again(again, *child);
  };
  look(look, stage.root);
  std::ranges::sort(drawn, {}, [](const auto& picture) { return picture->turn; });
  for (const auto& picture : drawn) {
    if (all <= budget) break;
    if (seen.contains(picture.get()) || (screens > 0 && picture->isComing())) continue;
    all -= picture->size();
    *picture = {};
  }
  most = all + budget / 8;  // where all of it is to be seen, there is no use in looking at every picture
}

void PictureSource::use(const PictureSource* sourceIn) {
  drawerAhead().waitForDone();  // with the old one
  source = sourceIn;
  for (const auto& drawn : drawnPictures())
    if (const auto picture = drawn.lock()) *picture = {};
}

void Picture::show(const QString& package, const QString& name) {
  if (package == package_ && name == name_ && part_.topLeft().isNull()) return;
  take(package, name, {{}, source ? source->size(package, name) : QSizeF()}, package + '/' + name);
}

void Picture::showPart(const QString& package, const QString& name, const QRectF& part) {
  take(package, name, part, QStringLiteral("%1/%2/%3/%4").arg(package, name).arg(part.x()).arg(part.width()));
}

void Picture::take(const QString& package, const QString& name, const QRectF& part, const QString& key) {
  package_ = package;
  name_ = name;
  part_ = part;
  drawn_ = drawnPictures().value(key).lock();
  if (!drawn_) {
    drawn_ = std::make_shared<DrawnPicture>();
    drawnPictures().insert(key, drawn_);
  }
  changed();
}

void Picture::drawAhead(const Sprite& ground, bool isKept) {
  const Stage* const stage = ground.stage();
  if (!source || part_.isEmpty() || !stage) return;
  if (QThreadPool::globalInstance()->maxThreadCount() < 2) return;  // who waits for it may hold the only one
  const QRectF place(ground.toStage({0, 0}), ground.toStage({part_.width(), part_.height()}));
  const QSize pixels(qRound(place.width() * stage->pixels().width() / stage->size().width()),
                     qRound(place.height() * stage->pixels().height() / stage->size().height()));
  const bool isThere = std::ranges::find(drawn_->sizes, pixels, &QPixmap::size) != drawn_->sizes.end();
  if (isThere || !isDrawable(pixels) || (drawn_->isComing() && drawn_->aheadPixels == pixels)) return;
  // Not std::async: a picture that ends before it is drawn would have to wait for the result.
  const auto task = std::make_shared<std::packaged_task<QImage()>>(
      [=, package = package_, name = name_, part = part_, wanted = std::weak_ptr(drawn_)] {
        QImage picture;
        if (!wanted.expired()) Canvas::inPool([&] { picture = drawn(pixels, package, name, part); });
        return isKept ? picture : QImage();
      });
  drawn_->ahead = task->get_future();
  drawerAhead().start([task] { (*task)(); });
  drawn_->aheadPixels = isKept ? pixels : QSize(0, 0);
}

QColor Picture::middleColor() const {
  if (!source || part_.isEmpty()) return {};
  QImage pixel(1, 1, QImage::Format_RGB32);
  pixel.fill(Qt::darkGray);  // shines through where the picture lets it
  QPainter painter(&pixel);
  painter.translate(-part_.center());
  source->paint(painter, package_, name_);
  painter.end();
  return pixel.pixelColor(0, 0);
}

bool Picture::isOpaque() const {
  return drawn_ && !drawn_->sizes.empty() && std::ranges::none_of(drawn_->sizes, &QPixmap::hasAlphaChannel);
}

void Picture::draw(Canvas& canvas) {
  const QSize pixels = canvas.pixels(part_.size());
  if (!source || !isDrawable(pixels)) return;
  static qint64 turns = 0;
  drawn_->turn = ++turns;
  const size_t sizes = drawn_->sizes.size();
  const QPixmap plain = drawn_->at(pixels, package_, name_, part_);
  if (stage() && drawn_->sizes.size() != sizes) makeRoom(*stage(), kScreens);
  if (canvas.tint && (drawn_->tint != *canvas.tint || drawn_->tinted.size() != plain.size())) {
    drawn_->tinted = Canvas::tinted(plain, *canvas.tint);
    drawn_->tint = *canvas.tint;
  }
  canvas.drawPixmap(canvas.tint ? drawn_->tinted : plain, ownBounds());
}

void Bitmap::show(QPixmap pixmap) {
  pixmap_ = std::move(pixmap);
  drawn_ = {};
  changed();
}

void Bitmap::draw(Canvas& canvas) {
  const QSize pixels = canvas.pixels(pixmap_.size());
  if (pixels.isEmpty() || pixels.width() > kLargest || pixels.height() > kLargest) return;
  if (drawn_.size() != pixels || drawnTint_ != canvas.tint) {
    drawn_ = pixels == pixmap_.size()
                 ? pixmap_
                 : pixmap_.scaled(pixels, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    if (canvas.tint) drawn_ = Canvas::tinted(drawn_, *canvas.tint);
    drawnTint_ = canvas.tint;
  }
  canvas.drawPixmap(drawn_, ownBounds());
}
