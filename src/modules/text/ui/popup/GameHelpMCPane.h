#pragma once
#include "platform/view/Shape.h"
#include "rules/ApplicationConst.h"
#include "rules/Waiting.h"
#include "widgets/ResourceUI.h"

// The tutorial, a film with a way out from its first moment. Behind the wait form it is fetched once, on
// "IOS" it is carried. Raises "ClickFanHui" at its end, also when it cannot be had.
class GameHelpMCPane : public Sprite {
 public:
  GameHelpMCPane();
  void playScenePropMC();  // the owner has put the pane on the screen

 private:
  void show(const std::shared_ptr<Clip>& film);
  void end();

  ResourceUI film_;
  Waiting waiting_;             // for it
  std::shared_ptr<Clip> clip_;  // once there is one
  Shape stage_{ApplicationConst::SCREEN_WIDTH, ApplicationConst::SCREEN_HEIGHT, Qt::black};  // its mask
};
