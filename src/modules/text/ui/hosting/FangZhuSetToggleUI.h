#pragma once
#include "platform/view/Picture.h"

// A switch of the host's settings: a flag and a picture for each of its two sides. One of them is exact; any
// other text counts as the other side and stays as it came.
class FangZhuSetToggleUI : public Sprite {
 public:
  struct Side {
    const char *flag, *picture;
  };
  FangZhuSetToggleUI(const Side& exact, const Side& other);

  void init(const QString& flag);
  const QString& getFlag() const { return flag_; }

 private:
  const Side exact_, other_;
  QString flag_;
  Picture picture_;
};
