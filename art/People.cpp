/*
 * Paints dressed people and pets by the spot their feet stand on, and gives out looks as text.
 * Both kinds of figure go through standAt, which moves the painter so that the figure's own foot
 * point falls on that spot. The box overload only works out feet and scale and passes them on.
 * People are kept as finished images in a cache shared by the threads under one mutex; pets are
 * painted anew at each call.
 */
#include "art/People.h"

#include <QDebug>
#include <QHash>
#include <QMutex>

#include "art/clips/Figure.h"
#include "art/clips/Recipes.h"
#include "platform/view/Canvas.h"

namespace {
constexpr double kHeight = 111;      // of a figure's box, which goes on a little below the feet
constexpr QPointF kPetFeet(20, 31);  // in the pet's own box
constexpr int kMostPortraits = 40;
constexpr int kEarthly = 1, kAtRest = 1;

// A point of the figure passes these steps from the last to the first: its foot point goes to
// zero, is scaled, then lands on feet. Callers save and restore the painter.
void standAt(QPainter& painter, QPointF feet, double scale, QPointF origin) {
  Canvas::undoStretch(painter, feet);
  painter.translate(feet);
  painter.scale(scale, scale);
  painter.translate(-origin);
}
}  // namespace

// It takes long to dress somebody, and pictures are drawn again whenever they come back to the screen.
void paintSomebody(QPainter& painter, const QString& wear, QPointF feet, double scale, int motion,
                   int frame) {
  struct Portrait {
    QPoint corner;
    QImage image;
  };
  static QHash<QString, Portrait> portraits;
  static QMutex mutex;  // some pictures are drawn ahead in other threads
  painter.save();
  standAt(painter, feet, scale, body::kFeet);
  const QTransform place = painter.deviceTransform();
  // The whole device transform is in the key, so the same person at another place or size is
  // another entry.
  QString key;
  QDebug(&key) << wear << motion << frame << place;
  // Held for the lookup only, not for the slow painting. Two threads may paint the same portrait
  // at once; the later one stays.
  mutex.lock();
  if (portraits.size() > kMostPortraits) portraits.clear();  // the window has had other sizes
  Portrait portrait = portraits.value(key);
  mutex.unlock();
  if (portrait.image.isNull()) {
    const ClipNode somebody = still(dressedFigure(motion, wear).nodes[0], frame);
    const QRect area = place.mapRect(sizeOf(somebody)).toAlignedRect();
    portrait = {area.topLeft(), QImage(area.size(), QImage::Format_ARGB32_Premultiplied)};
    portrait.image.fill(Qt::transparent);
    QImage sheet = Canvas::sheetOn(portrait.image);
    QPainter inside(&sheet);
    inside.setRenderHints(painter.renderHints());
    // The transform of the screen, shifted by the corner: an area that begins at (300, 200) is
    // painted from (0, 0).
    inside.setTransform(place * QTransform::fromTranslate(-area.x(), -area.y()));
    paint(inside, somebody);
    inside.end();
    const QMutexLocker lock(&mutex);
    portraits[key] = portrait;
  }
  // The image already counts in device pixels; a transform left here would scale it twice.
  painter.resetTransform();
  painter.drawImage(portrait.corner, portrait.image);
  painter.restore();
}

// A box 222 high gives scale 2.
void paintSomebody(QPainter& painter, const QString& wear, const QRectF& box, int motion, int frame) {
  const double scale = box.height() / kHeight;
  const QPointF feet(box.center().x(), box.bottom() - (kHeight - body::kFeet.y()) * scale);
  paintSomebody(painter, wear, feet, scale, motion, frame);
}

void paintPet(QPainter& painter, int pet, QPointF feet, double scale) {
  painter.save();
  standAt(painter, feet, scale, kPetFeet);
  paint(painter, livelyPet(kEarthly, kAtRest, pet));
  painter.restore();
}

QString neighbourInRole(int role) {
  return neighbourLook(role) + (role ? QString(",Role_%1").arg(role) : QString());
}

QString guestLook(int number) {
  constexpr const char* kLooks[] = {
      "Face_1_F6C9A2,Hair_17_3D8FDB,EyeBrow_1_3D8FDB,Eye_8,Nose_5,Mouth_7,UpperCos_2_7E3023,LowerCos_8_"
      "5DAA64,"
      "Shoe_5_2B2B2B",
      "Face_8_FFD6A8,Hair_1_3FA35A,EyeBrow_1_3FA35A,Eye_3,Nose_1,Mouth_7,UpperCos_17_7A4BC9,LowerCos_6_"
      "7E2C22,"
      "Shoe_5_FCF9F9",
      "Face_3_F0C09A,Hair_11_6A48C4,HairAcss_3_D24FB7,FaceAcss_10,EyeBrow_1_6A48C4,Eye_3,Nose_1,Mouth_7,"
      "UpperCos_1_D24FB7,LowerCos_12_3CBDB0,Shoe_5_5DAA64",
      "Face_1_FDD8C5,Hair_20_9C2B2B,EyeBrow_1_9C2B2B,Eye_3,Nose_1,Mouth_7,UpperCos_2_E12020,LowerCos_6_"
      "FFBD0C,"
      "Shoe_3_D24FB7",
      "Face_2_C6875A,Hair_16_3D8FDB,EyeBrow_1_3D8FDB,Eye_3,Nose_1,Mouth_7,UpperCos_2_3CBDB0,LowerCos_3_"
      "7E2C22,"
      "Shoe_2_105797",
      "Face_1_B97A4E,Hair_4_3B7A45,HairAcss_10_E8731D,EyeBrow_1_3B7A45,Eye_3,Nose_1,Mouth_7,UpperCos_9_"
      "E12020,"
      "Shoe_2_105797"};
  // Wraps round: 7 gives the second look.
  return kLooks[number % std::size(kLooks)];
}
