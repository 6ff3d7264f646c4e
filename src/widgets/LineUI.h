#pragma once
#include "platform/view/TextField.h"

// A value on one line of a fixed width. Words that are too long for it are written a little smaller; what
// would be hard to read then ends with "...". It takes no touches.
class LineUI : public Sprite {
 public:
  LineUI(const TextStyle& style, double width);
  void setText(const QString& words);
  void setMarkup(const QString& markup);  // where a player's words stand amid others
  void setWidthOfLine(double width);
  void setStyle(const TextStyle& style);
  void setColor(const QColor& color);
  double textWidth() const { return text_.textWidth() * text_.scaleX(); }

 private:
  TextField text_;
  QString markup_;  // of all words
  double width_;
};
