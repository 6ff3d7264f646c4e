/*
 * Shows a tip in a speech bubble chosen by the number of lines its text wraps to. setTipText()
 * rebuilds the whole content at each call: it measures the text, picks and stretches the bubble,
 * then centres the text in it.
 */
#include "common/ui/TipTextUI.h"

#include <algorithm>
#include <iterator>

#include "common/ApplicationConst.h"

namespace {
constexpr double kTextWidth = 174;

struct Bubble {
  int mostLines;
  const char* picture;
};
// Must stay in rising order, as the first that fits is taken: four lines get the bubble for five.
constexpr Bubble kBubbles[] = {{1, "Tip4WordsPic"},  {2, "Tip14WordsPic"}, {3, "Tip21WordsPic"},
                               {5, "Tip35WordsPic"}, {6, "Tip42WordsPic"}, {7, "Tip49WordsPic"},
                               {9, "Tip63WordsPic"}};
}  // namespace

TipTextUI::TipTextUI()
    : uiText_({.size = 24,
               .color = Qt::black,
               .lineSpacing = ApplicationConst::RUN_MOBILE_OS == "PC" ? 2.0 : 0.0},
              kTextWidth) {
  ignoreTouches();
}

void TipTextUI::setTipText(const QString& text) {
  removeAll();
  if (text.isEmpty()) return;
  uiText_.setText(text);
  const int lines = uiText_.lineCount();
  TextStyle style = uiText_.style();
  style.align = lines == 1 ? TextStyle::Align::Center : TextStyle::Align::Left;
  uiText_.setStyle(style);

  const auto fitting =
      std::ranges::find_if(kBubbles, [lines](const Bubble& b) { return lines <= b.mostLines; });
  // More than nine lines get the largest bubble.
  bubble_.show("text", fitting == std::end(kBubbles) ? std::prev(fitting)->picture : fitting->picture);
  // Stretched in height alone: a text of 300 in a bubble of 240 gives 1.25.
  bubble_.setScale(1, std::max(1.0, uiText_.textHeight() / bubble_.bounds().height()));
  uiText_.moveTo(int((bubble_.width() - kTextWidth) / 2), int((bubble_.height() - uiText_.textHeight()) / 2));
  uiHeight_ = int(bubble_.height());
  add(bubble_);
  add(uiText_);
}
