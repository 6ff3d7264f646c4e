/*
 * Fits a bubble picture around a text and places it over another sprite. setTipText() settles the
 * width of the text first, counts the lines at that width, picks the picture by that count and
 * then sizes and centres everything. showOver() needs the resulting width and height, so it sets
 * the text before it works out the position.
 */
#include "widgets/TipTextUI.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "rules/ApplicationConst.h"
#include "widgets/TextBlock.h"

namespace {
constexpr double kTextWidth = 174;
constexpr double kLongTextWidth = 348;  // a narrow bubble would reach over the whole screen
constexpr double kAside = 12;           // of the text
constexpr double kMargin = 10;          // above and below it
constexpr double kAbove = 10;           // over the item that it explains

struct Bubble {
  int mostLines;
  const char* picture;
};
// In rising order, because the search takes the first that holds the text: 4 lines get the picture
// for 5, and 10 lines find none.
constexpr Bubble kBubbles[] = {{1, "Tip4WordsPic"},  {2, "Tip14WordsPic"}, {3, "Tip21WordsPic"},
                               {5, "Tip35WordsPic"}, {6, "Tip42WordsPic"}, {7, "Tip49WordsPic"},
                               {9, "Tip63WordsPic"}};
}  // namespace

TipTextUI::TipTextUI() : uiText_({.size = 24, .color = Qt::black, .lineSpacing = pcSpacing(2)}, kTextWidth) {
  ignoreTouches();
}

void TipTextUI::setTipText(const QString& text) {
  removeAll();
  if (text.isEmpty()) return;
  uiText_.setText(text);
  uiText_.setBox(0);
  const double widest = std::ceil(uiText_.textWidth());  // of what is written line by line, and stays so
  // Only a text with its own line breaks can widen the box: a widest line of 200.3 gives 201, one
  // of 100 gives 174 and one of 500 gives 348. Rounding up keeps the widest line from breaking for
  // a fraction of a unit.
  uiText_.setBox(text.contains('\n') ? std::clamp(widest, kTextWidth, kLongTextWidth) : kTextWidth);
  const int lines = uiText_.lineCount();
  const auto fitting =
      std::ranges::find_if(kBubbles, [lines](const Bubble& b) { return lines <= b.mostLines; });
  const bool isLong = fitting == std::end(kBubbles);
  if (isLong) uiText_.setBox(kLongTextWidth);
  TextStyle style = uiText_.style();
  style.align = lines == 1 ? TextStyle::Align::Center : TextStyle::Align::Left;
  uiText_.setStyle(style);

  bubble_.show("text", isLong ? "TipWideWordsPic" : fitting->picture);
  bubble_.setWidth(uiText_.width() + 2 * kAside);
  // The height that the picture has after show() is the least; a text 300 high makes it at least
  // 320.
  bubble_.setHeight(std::max(bubble_.bounds().height(), uiText_.textHeight() + 2 * kMargin));
  uiText_.moveTo(int((bubble_.width() - uiText_.width()) / 2),
                 int((bubble_.height() - uiText_.textHeight()) / 2));
  uiHeight_ = int(bubble_.height());
  add({bubble_, uiText_});
}

void TipTextUI::showOver(const Sprite& item, const QString& text) {
  setTipText(text);
  if (!parent()) return;
  const QRectF box = item.bounds();
  const QPointF top = parent()->fromStage(item.toStage({box.center().x(), box.top()}));
  const double last = ApplicationConst::SCREEN_WIDTH - width();
  // A bubble 198 wide over an item centred at 50 would begin at -49 and is put at 0. The inner max
  // keeps the upper bound from falling below 0 when the bubble is wider than the screen, which
  // std::clamp does not allow.
  moveTo(std::clamp(std::trunc(top.x() - width() / 2), 0.0, std::max(0.0, last)),
         std::trunc(top.y()) - uiHeight_ - kAbove);
}
