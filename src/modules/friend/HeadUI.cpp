#include "friend/HeadUI.h"

#include <QPixmapCache>

namespace mirbkillfriend {

namespace {
constexpr int kMoment = 100;  // milliseconds

QString keyOf(const QString& url) { return "HeadUI " + url; }
}  // namespace

HeadUI::HeadUI(double side) : side_(side) {
  ignoreTouches();
  nobody_.setWidth(side);
  nobody_.setHeight(side);
  add(nobody_);
  source_.listen(ResourceUI::kLoaded, this, &HeadUI::prepare);
  source_.listen(ResourceUI::kFailed, this, [this] { url_.clear(); });  // the next showing asks again
}

void HeadUI::show(const QString& url) {
  if (url == url_) return;
  url_ = url;
  // prepare caches under the current url_, so the former load must be stopped first.
  load_.stop();
  source_.clear();
  QPixmap head;
  QPixmapCache::find(keyOf(url), &head);
  head_.show(head);
  if (head.isNull()) {
    remove(head_);
    if (!url.isEmpty()) load_.once(kMoment);
    return;
  }
  head_.setScale(side_ / head.width());
  add(head_);
}

void HeadUI::prepare() {
  QPixmap head(kPixels, kPixels);
  head.fill(Qt::transparent);
  QPainter painter(&head);
  painter.setRenderHint(QPainter::SmoothPixmapTransform);
  source_.paint(painter);
  // Painting must end before the pixmap is cached and shown.
  painter.end();
  source_.clear();
  QPixmapCache::insert(keyOf(url_), head);
  head_.show(head);
  head_.setScale(side_ / kPixels);
  add(head_);
}

}  // namespace mirbkillfriend
