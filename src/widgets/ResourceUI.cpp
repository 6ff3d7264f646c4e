#include "widgets/ResourceUI.h"

#include <QImageReader>

#include "rules/ApplicationConst.h"
#include "rules/SaveData.h"

namespace {
constexpr int kMostMegabytes = 32;  // of a decoded picture; a small file can hold one that fills a phone
constexpr int kFinest = 4;          // pixels in a unit, on the largest screens

// What fills a place keeps its proportions on all screens: it loses its sides, or as much above and below.
QPixmap withoutEdges(const QPixmap& picture) {
  const int width = int(std::round(picture.width() * ApplicationConst::uprightHeight())),
            height = int(std::round(picture.height() * ApplicationConst::uprightWidth()));
  return picture.copy((picture.width() - width) / 2, (picture.height() - height) / 2, width, height);
}

// No larger than its place needs.
QPixmap forPlace(const QPixmap& picture, const ResourceFit& fit) {
  const QSize most = (fit.size * kFinest).toSize();
  if (most.isEmpty() || picture.size().boundedTo(most) == picture.size()) return picture;
  const QSize size = fit.isWhole ? picture.size().scaled(most, Qt::KeepAspectRatio).expandedTo({1, 1})
                                 : picture.size().boundedTo(most);
  return picture.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
}

QPixmap withRoundCorners(const QPixmap& picture, double share) {
  const double radius = share * std::min(picture.width(), picture.height());
  QPixmap round(picture.size());
  round.fill(Qt::transparent);
  QPainter painter(&round);
  painter.setRenderHint(QPainter::Antialiasing);
  painter.setPen(Qt::NoPen);
  painter.setBrush(picture);
  painter.drawRoundedRect(round.rect(), radius, radius);
  return round;
}
}  // namespace

void ResourceUI::load(const QString& url, const QString& resourceName) {
  if (fit_.isKept && !url.isEmpty() && url == url_) {
    if (isLoaded()) raise(kLoaded);
    return;
  }
  clear();
  url_ = url;
  resourceName_ = resourceName;
  loader_.loadByteResouceAndSave(url, resourceName);
}

void ResourceUI::clear() {
  loader_.cancel();
  decoding_.stop();
  request_.reset();
  removeAll();
  picture_.show({});
  clip_.reset();
  url_.clear();
}

void ResourceUI::decode() {
  const QByteArray bytes = std::exchange(bytes_, {});
  const char* format = bytes.startsWith("\x89PNG") ? "PNG" : bytes.startsWith("\xFF\xD8") ? "JPG" : nullptr;
  if (format) {
    QImageReader::setAllocationLimit(kMostMegabytes);
    QPixmap pixmap;
    if (!pixmap.loadFromData(bytes, format)) return failDamaged();
    if (fit_.round > 0)
      picture_.show(
          withRoundCorners(forPlace(fit_.isWhole ? pixmap : withoutEdges(pixmap), fit_), fit_.round));
    else
      picture_.show(pixmap, bytes);
    return show(picture_);
  }
  request_ = std::make_unique<Notifier>();
  Clip::decode(bytes, request_.get(), [this](std::unique_ptr<Clip> clip) {
    if (!clip) return failDamaged();
    clip_ = std::move(clip);
    show(*clip_);
  });
}

void ResourceUI::show(Sprite& content) {
  put(content);
  raise(kLoaded);
}

void ResourceUI::put(Sprite& content) {
  scale(content);
  const QPointF centre = content.bounds().center();
  content.moveTo(fit_.isCentred ? -int(centre.x() * content.scaleX()) : 0,
                 fit_.isCentred ? -int(centre.y() * content.scaleY()) : 0);
  add(content);
}

void ResourceUI::scale(Sprite& content) const {
  content.setScale(1);
  const auto& [width, height] = fit_.size;
  if (fit_.isWhole) {
    const double uprightWidth = ApplicationConst::uprightWidth(),
                 uprightHeight = ApplicationConst::uprightHeight();
    const double wide = width > 0 ? width / (content.width() * uprightWidth) : 1;
    const double high = height > 0 ? height / (content.height() * uprightHeight) : 1;
    const double scale = std::min({1.0, wide, high});
    return content.setScale(scale * uprightWidth, scale * uprightHeight);
  }
  if (width > 0) content.setWidth(width);
  if (height > 0) content.setHeight(height);
}

void ResourceUI::failDamaged() {
  // A stored copy that cannot be shown would stay for good.
  if (!resourceName_.isEmpty()) SaveData::clearKillGameResource(resourceName_);
  fail();
}

void ResourceUI::fail() {
  url_.clear();
  raise(kFailed);
}
