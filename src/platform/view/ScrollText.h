#pragma once
// A text that grows at its end, line after line of markup, and scrolls. A new line comes into sight at once,
// unless a finger holds the text. What does not fit goes on indented, beside a bar: only a line of its own
// begins at the margin, so nobody's words pose as those of others.
#include <QStringList>

#include "platform/view/List.h"
#include "platform/view/TextField.h"

class ScrollText : public ItemList {
 public:
  ScrollText(TextStyle style, double width, double height, int kept);  // keeps only so many lines, the newest

  void addLine(const QString& markup);
  void clear();
  void setGround(const QColor& ground);  // what the text lies on

 private:
  int count() const override { return static_cast<int>(lines_.size()); }
  std::unique_ptr<Sprite> makeCell() override;
  void fill(Sprite& cell, int index) override;

  TextStyle style_;
  int kept_;
  QStringList lines_;
};
