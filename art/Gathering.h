#pragma once
#include <QPainter>
#include <vector>

// Some people of the village with their pets in the light of a lamp.
struct Gathering {
  struct Person {
    int guest;  // guestLook
    QPointF feet;
    double scale;
    int motion, frame;
  };
  struct Pet {
    int number;
    QPointF feet;
  };
  QRectF light;
  std::vector<Person> people;
  std::vector<Pet> pets;
};
void paintGathering(QPainter& painter, const Gathering& gathering);

// The village behind the list of servers, with people who wait there.
void paintArrival(QPainter& painter, const QSizeF& size);
// The village that grows out of the ground of the friends' screens, with three who laugh.
void paintFriends(QPainter& painter, const QSizeF& size);
// The houses at the foot of a player's card, which rise out of it.
void paintHouseRow(QPainter& painter, const QSizeF& size);
