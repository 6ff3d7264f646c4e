#pragma once
// The gate for pictures from outside. Whatever bytes a server sends, the screen keeps moving, and only what
// the place needs stays.
#include <QImage>
#include <functional>

#include "platform/core/Event.h"

struct PictureFile {
  // Answers later, with the picture in these proportions and no larger than this, or with none when the bytes
  // are no PNG or JPEG or beyond all measure. Another thread decodes them, one file after the other. No
  // answer comes once `owner` has ended.
  static void decode(const QByteArray& file, QSize largest, Qt::AspectRatioMode proportions,
                     const Notifier* owner, std::function<void(const QImage&)> done);
};
