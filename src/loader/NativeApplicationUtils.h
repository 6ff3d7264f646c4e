#pragma once
#include "platform/core/Device.h"
#include "platform/core/Sound.h"
#include "platform/view/StageWindow.h"

// Keeps the screen from dimming while the application is in front, and makes no sound in the background.
// `window` raises the events of a StageWindow.
class NativeApplicationUtils : public Notifier {
 public:
  explicit NativeApplicationUtils(Notifier& window) {
    Device::keepScreenAwake(true);
    window.listen(StageWindow::kActivated, this, [] { Device::keepScreenAwake(true); });
    window.listen(StageWindow::kDeactivated, this, [] { Device::keepScreenAwake(false); });
    window.listen(StageWindow::kHidden, this, [] { Sound::setSilent(true); });
    window.listen(StageWindow::kShown, this, [] { Sound::setSilent(false); });
  }
  ~NativeApplicationUtils() override { Device::keepScreenAwake(false); }
};
