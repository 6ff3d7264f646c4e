/*
 * Turns an address into something shown: load() clears what was there and starts the download,
 * decode() tells clip from picture by the suffix, and show() places the result and raises kLoaded.
 * A failed download or a damaged file ends in fail(). url_ marks what is here or on its way, so
 * clear() and fail() empty it.
 */
#include "widgets/ResourceUI.h"

#include "platform/view/PictureFile.h"
#include "rules/ApplicationConst.h"
#include "rules/SaveData.h"

namespace {
constexpr int kFinest = 4;            // pixels in a unit, on the largest screens
constexpr QSize kScreen(1440, 2560);  // of a large phone; nothing needs more

// What fills a place keeps its proportions on all screens: it loses its sides, or as much above and below.
QPixmap withoutEdges(const QPixmap& picture) {
  // Each side is multiplied by the other side's factor: for 100 by 100 pixels with uprightWidth 1
  // and uprightHeight 0.8, the middle 80 by 100 remain and 10 go at each side.
  const int width = int(std::round(picture.width() * ApplicationConst::uprightHeight())),
            height = int(std::round(picture.height() * ApplicationConst::uprightWidth()));
  return picture.copy((picture.width() - width) / 2, (picture.height() - height) / 2, width, height);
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
  // While the same address is still on its way this stays silent, as kLoaded follows when it
  // arrives.
  if (fit_.isKept && !url.isEmpty() && url == url_) {
    if (isLoaded()) raise(kLoaded);
    return;
  }
  // Has to come before the new address is stored, since it empties url_.
  clear();
  url_ = url;
  resourceName_ = resourceName;
  loader_.loadByteResouceAndSave(url, resourceName);
}

void ResourceUI::clear() {
  loader_.cancel();
  request_.reset();
  removeAll();
  picture_.show({});
  clip_.reset();
  url_.clear();
}

void ResourceUI::decode(const QByteArray& file) {
  request_ = std::make_unique<Notifier>();
  if (url_.endsWith(Clip::kSuffix))
    return Clip::decode(file, request_.get(), [this](std::unique_ptr<Clip> clip) {
      if (!clip) return failDamaged();
      clip_ = std::move(clip);
      show(*clip_);
    });
  // A size of 100 by 100 is decoded to at most 400 by 400 pixels, and 500 by 800 is held to 1440
  // by 2560. A size with either side 0 counts as empty and takes the screen's limit.
  const QSize largest = fit_.size.isEmpty() ? kScreen : (fit_.size * kFinest).toSize().boundedTo(kScreen);
  PictureFile::decode(
      file, largest, fit_.isWhole ? Qt::KeepAspectRatio : Qt::IgnoreAspectRatio, request_.get(),
      [this](const QImage& image) {
        if (image.isNull()) return failDamaged();
        const QPixmap picture = QPixmap::fromImage(image);
        picture_.show(fit_.round == 0
                          ? picture
                          : withRoundCorners(fit_.isWhole ? picture : withoutEdges(picture), fit_.round));
        show(picture_);
      });
}

void ResourceUI::show(Sprite& content) {
  put(content);
  raise(kLoaded);
}

void ResourceUI::put(Sprite& content) {
  scale(content);
  // The centre is in the content's own units, so scale() must have run before it is multiplied
  // here.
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
    // A side of 0 sets no limit. Content 400 wide for a width of 200, with uprightWidth 1 and no
    // height, gets min(1, 0.5, 1) = 0.5.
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
  // Without the address, load() fetches it anew even when the fit is kept.
  url_.clear();
  raise(kFailed);
}
