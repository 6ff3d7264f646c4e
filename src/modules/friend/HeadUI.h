#pragma once
#include "widgets/PortraitUI.h"

namespace mirbkillfriend {

// A player's head in a square with round corners, or a plain one for who has no picture. Each picture is
// prepared once for all that show it, and fetched only where it stays for a moment, so that lists may fly by.
class HeadUI : public Sprite {
 public:
  explicit HeadUI(double side);
  void show(const QString& url);

 private:
  void prepare();

  double side_;
  QString url_;
  Picture nobody_{"friend", "NobodyPic"};
  Bitmap head_;
  PortraitUI source_{{.size = {kPixels, kPixels}}};
  Timer load_{[this] { source_.load(url_); }};

  static constexpr int kPixels = 192;
};

}  // namespace mirbkillfriend
