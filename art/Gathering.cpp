/*
 * Paints the village as a background, with or without a group of people and pets in front. The
 * groups are laid out for a stage 1280 units high; lowered makes a copy that fits the real height,
 * and paintGathering paints it. Where the village should emerge from what is already on the
 * screen, paintRising paints it on a layer of its own and fades that in from above. The layer has
 * to be finished before the group is painted, or it would cover the people.
 */
#include "art/Gathering.h"

#include <functional>
#include <vector>

#include "art/Brushes.h"
#include "art/People.h"
#include "art/Scenes.h"
#include "art/Village.h"

namespace {
// Some people of the village with their pets in the light of a lamp.
struct Gathering {
  struct Person {
    int guest;  // guestLook
    QPointF feet;
    double scale;
    int motion, frame;
  };
  // Pets have no scale of their own; they share kPetSize and are painted after all the people.
  struct Pet {
    int number;
    QPointF feet;
  };
  QRectF light;
  std::vector<Person> people;
  std::vector<Pet> pets;
};

constexpr double kHorizon = 0.24;  // where houses stand that leave most of the screen to a list
constexpr double kPetSize = 1.6;
constexpr double kStage = 1280, kFriendsTop = 500, kFriendsFoot = 1170;

const Gathering kArrival{
    {-40, 991, 620, 210},
    {{0, {118, 1092}, 2.1, 9001, 17}, {2, {400, 1092}, 2.1, 9018, 20}, {1, {258, 1120}, 2.45, 9017, 20}},
    {{12, {182, 1136}}, {25, {346, 1138}}}};
const Gathering kFriends{
    {-20, 991, 760, 210},
    {{3, {180, 1092}, 2.1, 9017, 20}, {4, {540, 1092}, 2.1, 9018, 20}, {1, {360, 1110}, 2.4, 9001, 17}},
    {{12, {96, 1122}}, {25, {452, 1130}}}};

// A round light of radius 1, stretched to the place, so that the gradient becomes an oval along
// with the shape.
void paintLamplight(QPainter& painter, const QRectF& place) {
  painter.save();
  painter.translate(place.center());
  painter.scale(place.width() / 2, place.height() / 2);
  QRadialGradient light({}, 1);
  for (const auto& [at, alpha] : {std::pair(0.0, 0.48), {0.45, 0.32}, {0.8, 0.09}, {1.0, 0.0}})
    light.setColorAt(at, faded(0xFFC070, alpha));
  painter.setPen(Qt::NoPen);
  painter.setBrush(light);
  painter.drawEllipse(QPointF(), 1, 1);
  painter.restore();
}

// The width is measured from the middle to one side, as drawEllipse takes radii.
void paintShadow(QPainter& painter, QPointF feet, double width) {
  painter.setPen(Qt::NoPen);
  painter.setBrush(faded(0x140C24, 0.42));
  painter.drawEllipse(feet, width, width * 0.2);
}

// What begins at one height and is all there at another: above, one sees what lies below it, and nothing is
// painted.
void paintRising(QPainter& painter, const QSizeF& size, double from, double to,
                 const std::function<void(QPainter&)>& paint) {
  // The layer gets as many pixels as the painter's scale asks for, and at least one for each unit,
  // so it isn't blurred when it is drawn back.
  const double sharp = std::max(1.0, painter.deviceTransform().m11());
  const QRectF shown(0, from, size.width(), size.height() - from);
  QImage layer((shown.size() * sharp).toSize(), QImage::Format_ARGB32_Premultiplied);
  layer.fill(Qt::transparent);
  QPainter onLayer(&layer);
  onLayer.setRenderHints(painter.renderHints());
  onLayer.scale(sharp, sharp);
  // With this shift the callback uses the same coordinates as on the painter itself. Saving around
  // it keeps its clip and transform away from the fade below.
  onLayer.translate(0, -from);
  onLayer.save();
  paint(onLayer);
  onLayer.restore();
  QLinearGradient share(0, from, 0, to);
  share.setColorAt(0, Qt::transparent);
  share.setColorAt(1, Qt::black);
  // Keeps the layer's colours and multiplies their alpha by that of the gradient, so black here
  // just means all of it. Below the second height the gradient stays opaque.
  onLayer.setCompositionMode(QPainter::CompositionMode_DestinationIn);
  onLayer.fillRect(shown, share);
  onLayer.end();
  painter.drawImage(shown, layer);
}

// On high screens everything keeps its share of the height.
Gathering lowered(Gathering gathering, double above, double stretch) {
  const auto lower = [=](QPointF& feet) { feet.setY((feet.y() - above) * stretch); };
  for (Gathering::Person& person : gathering.people) lower(person.feet);
  for (Gathering::Pet& pet : gathering.pets) lower(pet.feet);
  gathering.light.moveTop((gathering.light.center().y() - above) * stretch - gathering.light.height() / 2);
  return gathering;
}

void paintGathering(QPainter& painter, const Gathering& gathering) {
  paintLamplight(painter, gathering.light);
  for (const auto& [guest, feet, scale, motion, frame] : gathering.people) {
    paintShadow(painter, feet, 32 * scale);
    paintSomebody(painter, guestLook(guest), feet, scale, motion, frame);
  }
  for (const auto& [number, feet] : gathering.pets) paintPet(painter, number, feet, kPetSize);
}
}  // namespace

void paintArrival(QPainter& painter, const QSizeF& size) {
  paintVillage(painter, size, 0, kHorizon);
  paintGathering(painter, lowered(kArrival, 0, size.height() / kStage));
}

void paintFriends(QPainter& painter, const QSizeF& size) {
  const double stretch = size.height() / (kFriendsFoot - kFriendsTop);
  paintRising(painter, size, 0, 310 * stretch, [&](QPainter& layer) {
    paintVillage(layer, {size.width(), kStage * stretch}, 0, kHorizon, false);  // rows would cut the moon
  });
  paintGathering(painter, lowered(kFriends, kFriendsTop, stretch));
}

void paintHouseRow(QPainter& painter, const QSizeF& size) {
  const double stretch = size.height() / kFriendsFoot;
  // Narrows the clip the painter already has. It isn't undone here, so whoever paints on
  // afterwards has to restore the painter.
  painter.setClipPath(rounded({{}, size}, 28), Qt::IntersectClip);
  paintRising(painter, size, 960 * stretch, 1050 * stretch, [&](QPainter& layer) {
    paintScene(layer, {size.width(), kStage * stretch}, u"lobby");
  });
}
