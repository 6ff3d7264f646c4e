/*
 * Finds the size of a picture and paints it from two sources: a table of shapes and a folder of
 * PNG files listed once at construction. Where both hold a picture, the file gives the pixels, but
 * the table's row still sets the size.
 */
#include "art/ThemePictures.h"

#include <QDirIterator>
#include <QImageReader>

#include "art/Theme.h"
#include "art/clips/ShapeTable.h"

ThemePictures::ThemePictures(const QString& folder) : folder_(folder) {
  if (folder.isEmpty()) return;
  for (QDirIterator files(folder, {"*.png"}, QDir::Files, QDirIterator::Subdirectories); files.hasNext();)
    files_ << QDir(folder).relativeFilePath(files.next()).chopped(4);
}

void ThemePictures::install(const QString& folder) {
  // Built by the first call only; a later call with another folder still installs the first one's
  // pictures.
  static const ThemePictures pictures(folder);
  PictureSource::use(&pictures);
}

// A file may hold more pixels than the picture has units, and is then shown the sharper.
QSizeF ThemePictures::size(const QString& package, const QString& name) const {
  if (const PictureRow* row = table_.find(package, name)) return row->size;
  const QString file = package + '/' + name;
  return files_.contains(file) ? QSizeF(QImageReader(folder_ + '/' + file + ".png").size()) : QSizeF();
}

void ThemePictures::paint(QPainter& painter, const QString& package, const QString& name) const {
  const QReadLocker lock(&ShapeTable::inUse);
  const QString file = package + '/' + name;
  const QImage image = files_.contains(file) ? QImage(folder_ + '/' + file + ".png") : QImage();
  // A listed file that fails to load gives a null image, and the table's drawing takes its place.
  if (!image.isNull())
    painter.drawImage(QRectF({}, size(package, name)), image);
  else if (const PictureRow* row = table_.find(package, name))
    paintPicture(painter, *row);
}
