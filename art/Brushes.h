#pragma once
// The strokes that the whole theme shares: the tones of a moonlit village and its lamps, raised and sunken
// surfaces lit from above, and captions that fit their place.
#include <QPainter>
#include <QPainterPath>

enum class PictureState { Normal, Pressed, Disabled, Selected };

// A colour in three depths, with the colour in which a text on it reads best.
struct Tone {
  QColor light, base, dark, text;

  static Tone named(QStringView name);  // amber for an unknown name
  static bool has(QStringView name);
  bool isGolden() const;
  Tone in(PictureState state) const;  // pressed is darker, selected brighter, disabled grey
};

QColor mixed(QColor from, QColor to, double share);
QColor faded(QColor color, double alpha);
QPainterPath rounded(const QRectF& box, double radius);
// From one colour above to another below.
QLinearGradient falling(double top, double foot, QColor above, QColor below);
QLinearGradient falling(const QRectF& box, QColor above, QColor below);

// A surface that stands out: a light edge above, a rim below. Answers the face, where the content goes.
QRectF paintRaised(QPainter& painter, const QRectF& box, double radius, const Tone& tone,
                   PictureState state = PictureState::Normal);
// A flat surface with a fine edge, for plates and panels.
void paintSheet(QPainter& painter, const QRectF& box, double radius, const Tone& tone, double opacity = 1);
// A surface that lies deeper: fields to type in, tracks of bars.
void paintSunken(QPainter& painter, const QRectF& box, double radius, const Tone& tone);
void paintGlow(QPainter& painter, QPointF center, double radius, QColor color);

struct CaptionStyle {
  QColor color = QColor(0xFFF3D6);
  QColor outline;   // none when invalid
  double size = 0;  // of the letters; 0: as large as the box allows
  Qt::Alignment align = Qt::AlignCenter;
  QColor side = {};  // of letters that stand out: their lower edge
};
// Text drawn as shapes, on as many lines as it has line feeds, shrunk until it fits into the box.
void paintCaption(QPainter& painter, const QRectF& box, const QString& text, const CaptionStyle& style);
double captionWidth(QSizeF box, const QString& text, double size);  // as paintCaption would draw it
