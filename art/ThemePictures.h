#pragma once
// The pictures of the whole program: drawn by the theme, or taken from a folder of PNG files when an artist
// has made one, "<folder>/<package>/<name>.png". Made once by the application, before its first screen.
#include <QSet>

#include "art/PictureTable.h"
#include "platform/view/Picture.h"

class ThemePictures : public PictureSource {
 public:
  explicit ThemePictures(const QString& folder = {});

  // Makes the theme the source of all pictures, for the rest of the program's life.
  static void install(const QString& folder = {});

  QSizeF size(const QString& package, const QString& name) const override;
  void paint(QPainter& painter, const QString& package, const QString& name) const override;

 private:
  const PictureTable& table_ = PictureTable::carried();
  QString folder_;
  QSet<QString> files_;  // "<package>/<name>"
};
