#pragma once
#include <memory>
#include <vector>

#include "platform/view/Clip.h"
#include "platform/view/Picture.h"

namespace gamepet {

// The tutorial over the lobby: for each step some tips and a finger that shows what to touch. Most steps have
// two halves, before and after that touch. It takes no touches itself. Steps that begin in the egg shop raise
// "ClickShopBtnEvent".
class GuideUI : public Sprite {
 public:
  GuideUI() { ignoreTouches(); }

  void setGuideUI(const QString& guiding);           // "<guide>_<step>"
  void showClickGuideTip();                          // the other half
  void setFingerCoordinateByFingerIndex(int place);  // points at an egg of the shop's page, from 0

 private:
  struct Shown {
    int click;
    std::unique_ptr<Picture> tip;
    std::unique_ptr<Clip> finger;
  };
  void showRows(int guide, int step, bool areFingers, QPointF aside = {});
  void showHalf();

  std::vector<Shown> tips_, fingers_;
  bool isClicked_ = false;
};

}  // namespace gamepet
