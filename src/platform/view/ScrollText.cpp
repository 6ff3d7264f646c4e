/*
 * Keeps the newest lines of markup in a list whose cells are text fields with a grey bar. Each
 * change to the lines is reported to the list by itemsChanged(), and fill() gives a cell its line
 * and the present style.
 */
#include "platform/view/ScrollText.h"

#include "platform/view/Shape.h"

namespace {
constexpr int kLongestLine = 10'000;  // signs, whatever a server sends: many lines are kept
constexpr double kBar = 3;

class Line : public TextField {
 public:
  Line(const TextStyle& style, double width) : TextField(style, width) {
    bar_.ignoreTouches();
    add(bar_);
  }
  void show(const TextStyle& style, const QString& markup) {
    setStyle(style);
    setMarkup(markup);
    const double top = cursorAt(0).bottom();
    bar_.clear();
    // At an indent of 15 the bar stands at (15 - 3) / 2 = 6, in the middle of the empty margin.
    bar_.fillRect({(style.indent - kBar) / 2, top, kBar, textHeight() - top}, Qt::gray);
  }

 private:
  Shape bar_;  // beside what goes on
};
}  // namespace

ScrollText::ScrollText(TextStyle style, double width, double height, int kept)
    : ItemList(width, height, {}), style_(std::move(style)), kept_(kept) {
  style_.indent = style_.size;
}

void ScrollText::addLine(const QString& markup) {
  lines_ << markup.left(kLongestLine);
  itemsChanged(count() - 1, 1);
  // Each removal is reported singly, so that the list and count() agree at every step.
  while (count() > kept_) {
    lines_.removeFirst();
    itemsChanged(0, -1);
  }
  if (!isTouched()) scrollToEnd();
}

void ScrollText::clear() {
  lines_.clear();
  itemsChanged(0);
}

void ScrollText::setGround(const QColor& ground) {
  if (ground == style_.ground) return;
  style_.ground = ground;
  itemsChanged(0);
}

std::unique_ptr<Sprite> ScrollText::makeCell() { return std::make_unique<Line>(style_, ownBounds().width()); }

void ScrollText::fill(Sprite& cell, int index) { static_cast<Line&>(cell).show(style_, lines_[index]); }
