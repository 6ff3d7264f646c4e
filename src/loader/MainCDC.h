#pragma once
#include "loader/ExitAskForm.h"
#include "loader/ModuleUpdater.h"
#include "loader/NativeApplicationUtils.h"

namespace loader {

// The outermost part of the application, for its whole life. It fits the design stage to the screen, shows
// the start-up's progress and then the login screen, which hosts all that follows, and asks before the back
// key ends it all.
class MainCDC : public Sprite {
 public:
  // `window` raises the events of a StageWindow.
  MainCDC(Stage& stage, Notifier& window, ModuleUpdater::Folders folders);

 private:
  void fitToScreen(QSizeF screen);
  void pressBackKey();
  void showLogin();
  void signInLaunched();

  NativeApplicationUtils awake_;
  Picture leftFiller_{"loader", "IpadBGLeftPic"},
      rightFiller_{"loader", "IpadBGRightPic"};  // the village goes on
  LoaderPane loaderPane_;
  ExitAskForm exitAskForm_;
  ModuleUpdater updater_;
  std::unique_ptr<LoginScreen> login_;
};

}  // namespace loader
