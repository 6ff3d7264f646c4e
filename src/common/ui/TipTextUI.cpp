#include "common/ui/TipTextUI.h"

#include <algorithm>
#include <iterator>

#include "common/ApplicationConst.h"

namespace {
constexpr double kFirstTextWidth = 174;

struct Bubble {
  int mostLines;
  const char* picture;
  double stretchX, stretchY;
  double margin;  // how much narrower the text is
};
constexpr Bubble kBubbles[] = {
    {1, "Tip4WordsPic", 1, 1, 10},    {2, "Tip14WordsPic", 1, 1, 18},
    {3, "Tip21WordsPic", 1, 1, 18},   {5, "Tip35WordsPic", 1, 1, 18},
    {6, "Tip42WordsPic", 1, 1, 18},   {7, "Tip49WordsPic", 1, 1, 18},
    {9, "Tip63WordsPic", 1.1, 1, 18}, {1 << 30, "Tip63WordsPic", 1.1, 1.35, 18},
};
}  // namespace

TipTextUI::TipTextUI() : uiText_({.size = 24, .color = Qt::black}, kFirstTextWidth) {
  bubble_.ignoreTouches();
}

void TipTextUI::setTipText(const QString& text) {
  removeAll();
  if (text.isEmpty()) return;
  uiText_.setText(text);
  const int lines = uiText_.lineCount();
  const Bubble& look =
      *std::ranges::find_if(kBubbles, [lines](const Bubble& b) { return lines <= b.mostLines; });

  bubble_.show("text", look.picture);
  bubble_.setScale(look.stretchX, look.stretchY);
  uiText_.setBox(bubble_.width() - look.margin);
  TextStyle style = uiText_.style();
  style.lineSpacing = ApplicationConst::RUN_MOBILE_OS == "PC" ? 2 : 0;
  style.align = lines == 1 ? TextStyle::Align::Center : TextStyle::Align::Left;
  uiText_.setStyle(style);
  uiText_.moveTo(int((bubble_.width() - uiText_.width()) / 2),
                 int((bubble_.height() - uiText_.textHeight()) / 2));
  uiHeight_ = int(bubble_.height());
  add(bubble_);
  add(uiText_);
}
