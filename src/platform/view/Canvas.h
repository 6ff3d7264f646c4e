#pragma once
// Where a sprite draws itself: the painter stands in the sprite's own units. Artwork that knows no sprites
// takes what it needs from here too.
#include <QColor>
#include <QImage>
#include <QPainter>
#include <QPixmap>
#include <functional>
#include <optional>

struct Canvas {
  QPainter& painter;
  std::optional<QRgb> tint;  // replaces every colour and keeps the opacity

  QColor color(const QColor& own) const;
  QSize pixels(QSizeF size) const;  // what a size in the sprite's units takes on the screen
  // On whole pixels while the sprite stands upright, so that it stays sharp.
  void drawPixmap(const QPixmap& pixmap, const QRectF& place) const;
  // To paint on in place of a picture that stays: the same pixels. The painter leaves its tools in whatever
  // it has painted on, and they take more memory than a small picture.
  static QImage sheetOn(QImage& picture);
  static QPixmap tinted(const QPixmap& pixmap, QRgb color);
  static QImage tinted(QImage picture, QRgb color);

  // Paints in a thread of Qt's pool, and waits for it. Elsewhere Qt cuts shapes, gradients and turned
  // pictures into pieces for that pool, and handing them out takes longer than painting.
  static void inPool(const std::function<void()>& paint);
  // All that has to do with letters: Qt keeps its typefaces for each thread. Whoever waits for the pool does
  // it meanwhile.
  static void outsidePool(const std::function<void()>& write);

  // Stages are stretched on high narrow screens; letters and icons are not. Presses what is painted from now
  // on towards this line, until the painter is restored. False, and nothing changes, where there is no need.
  static bool undoStretch(QPainter& painter, double y);
  // In a picture, whose edges would cut it, nothing becomes higher: broad screens make it narrower instead.
  static void undoStretch(QPainter& painter, QPointF still);
};
