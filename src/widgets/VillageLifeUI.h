#pragma once
// What still moves in a picture of the village while nobody does anything: a cloud drifts, a star brightens
// for a moment, a window goes out or lights up again, fireflies glow. A screen adds it over the picture,
// below all else. Twice a second one of these changes, so that a resting screen costs next to nothing; all
// stops while somebody types, under a dialog and in the background.
#include <deque>

#include "platform/core/Clock.h"
#include "platform/view/Picture.h"

class VillageLifeUI : public Sprite {
 public:
  // Which picture it lies on; places count from the line on which the houses stand.
  struct View {
    double ground;
    double cloudFoot;                       // 0: no cloud
    std::vector<QPointF> stars, fireflies;  // as many of both
    std::vector<QRectF> windows;            // some that are lit in the picture
  };
  static const View kLogin, kServers, kLobby;

  explicit VillageLifeUI(const View& view);

 private:
  void fitToPicture();
  bool isDisturbed() const;
  void step();

  // One after the other is seen for a while.
  struct Turns {
    std::deque<Picture> pictures = {};
    int changes = 0;
    void next();
  };
  void put(Turns& turns, const char* name, const QRectF& place);

  Picture cloud_{"index", "VillageCloudPic"};
  Turns lights_;       // stars and fireflies
  Turns darkWindows_;  // over the lit ones
  int steps_ = 0;
  Timer timer_{[this] { step(); }};
};
