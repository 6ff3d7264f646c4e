#pragma once
#include "platform/view/Sprite.h"

// Closes a panel when the player taps beside it, anywhere in the scene that it belongs to. The tap that opens
// a panel, or closes it by its button, ends here too; what lies over the scene, as a question, is not beside
// it.
//   TapBeside tapBeside_{scene, [this] { return shownPanel(); }, [this](Sprite& panel) { close(panel); }};
class TapBeside : public Notifier {
 public:
  using ShownPanel = std::function<Sprite*()>;  // none
  TapBeside(Sprite& scene, ShownPanel shownPanel, std::function<void(Sprite&)> close);

 private:
  void cameOnScreen();
  void down();
  void tap(const TouchEvent& touch);

  Sprite& scene_;
  ShownPanel shownPanel_;
  std::function<void(Sprite&)> close_;
  Sprite* openAtTouch_ = nullptr;  // what was open when the finger came down
};
