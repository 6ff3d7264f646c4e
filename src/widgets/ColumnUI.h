#pragma once
#include <deque>

#include "platform/view/Picture.h"
#include "widgets/LineUI.h"

// Values below each other, each behind its caption. The rows share the height evenly.
class ColumnUI : public Sprite {
 public:
  struct Look {
    TextStyle caption, value = {.size = 28, .bold = true};
    double valueX, valueWidth, height;
  };
  struct Row {
    QString caption, value;
    QString icon = {};  // a picture of the game client; it stands left of the column
    double width = 0;   // of the value, if it has less room than the others
  };
  explicit ColumnUI(const Look& look) : look_(look) { ignoreTouches(); }
  void show(const std::vector<Row>& rows);
  static TextStyle captionOf(double size);  // in the letters of pictures, which are smaller on broad screens

 private:
  Look look_;
  std::deque<LineUI> lines_;
  std::deque<Picture> icons_;
};
