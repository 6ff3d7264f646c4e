#pragma once
#include "platform/view/Shape.h"

// The lowest layer of the stage, where the long lists live. It shows one screen at a time and, over it when
// asked, an invisible cover that keeps fingers off it. The loader makes the one pane there is, before any
// screen.
class GfxPane : public Sprite {
 public:
  GfxPane();

  void showGfxUI(Sprite& screen);  // on top, in place of the one before
  void clearGfxUI();
  void addLobbyShape();  // over all that is shown now
  void removeLobbyShape();

 private:
  Weak<Sprite> screen_;
  Shape lobbyShape_;
};

struct StaticGfxPaneContainer {
  static inline Weak<GfxPane> Gfx_Pane;  // none until the layer exists
};
