#pragma once
#include "platform/view/Clip.h"

// A carried clip that shows only while it is wanted, and costs nothing before and after.
class MarkClip : public Clip {
 public:
  explicit MarkClip(const QString& name) : Clip(name) { rest(); }
  void begin() {
    setVisible(true);
    playFrom(1);
  }
  void rest() {
    stopAt(1);
    setVisible(false);
  }
};
