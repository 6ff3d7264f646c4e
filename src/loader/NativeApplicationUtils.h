#pragma once
#include "platform/core/Device.h"
#include "platform/view/StageWindow.h"

// Keeps the screen from dimming while the application is in front. `window` raises the events of a
// StageWindow.
class NativeApplicationUtils : public Notifier {
 public:
  explicit NativeApplicationUtils(Notifier& window) {
    Device::keepScreenAwake(true);
    window.listen(StageWindow::kActivated, this, [] { Device::keepScreenAwake(true); });
    window.listen(StageWindow::kDeactivated, this, [] { Device::keepScreenAwake(false); });
  }
  ~NativeApplicationUtils() override { Device::keepScreenAwake(false); }
};
