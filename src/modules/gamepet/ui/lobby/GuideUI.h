#pragma once
#include <vector>

#include "platform/view/Sprite.h"

namespace gamepet {

// The hints of the tutorial over the lobby and its screens: tips, and fingers that show what to touch. Each
// belongs to a step and to what lies on top. They take no touches themselves.
class GuideUI : public Sprite {
 public:
  GuideUI() { ignoreTouches(); }

  // READY: in the garden, where a state is over and the pet waits for a touch.
  enum Place { ELSEWHERE = 0, GARDEN = 1, PROPS = 2, SHOP = 4, MAP = 8, CARD = 16, READY = 32 };
  void show(const QString& step, Place place);  // "<guide>_<step>"
  void pointAtEgg(QPointF aside);               // the one to hatch, from the first on the shop's page

 private:
  void showHints();

  QString step_;
  Place place_ = ELSEWHERE;
  std::optional<QPointF> egg_;
  std::vector<std::unique_ptr<Sprite>> hints_;
};

}  // namespace gamepet
