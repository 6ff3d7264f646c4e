#include "platform/view/ScrollText.h"

static constexpr int kLongestLine = 10'000;  // signs, whatever a server sends: many lines are kept

ScrollText::ScrollText(TextStyle style, double width, double height, int kept)
    : ItemList(width, height, {}), style_(std::move(style)), kept_(kept) {
  style_.indent = style_.size;
}

void ScrollText::addLine(const QString& markup) {
  lines_ << markup.left(kLongestLine);
  itemsChanged(count() - 1, 1);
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

std::unique_ptr<Sprite> ScrollText::makeCell() {
  return std::make_unique<TextField>(style_, ownBounds().width());
}

void ScrollText::fill(Sprite& cell, int index) {
  auto& field = static_cast<TextField&>(cell);
  field.setStyle(style_);
  field.setMarkup(lines_[index]);
}
