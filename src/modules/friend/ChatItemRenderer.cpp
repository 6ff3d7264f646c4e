/*
 * Lays out one chat line from its text outwards: the measured words decide the size of the bubble,
 * which is then drawn beside the head with the words centred in it. One object can show line after
 * line, as each call clears the old bubble.
 */
#include "friend/ChatItemRenderer.h"

#include <cmath>

#include "rules/ApplicationConst.h"

namespace mirbkillfriend {

namespace {
constexpr double kHead = 80, kOwnHead = ApplicationConst::SCREEN_WIDTH - 100, kOtherHead = 20, kGap = 2;
constexpr double kTextWidth = 473, kLeastWidth = 70, kLeastHeight = 80, kBeside = 28, kAbove = 22;
constexpr double kCorner = 15, kTail = 8, kTailMiddle = 40, kTailHalf = 6;
const QColor kOwnColor(0x69B1EC), kOtherColor(0xC8C8C8);
}  // namespace

ChatItemRenderer::ChatItemRenderer()
    : head_(kHead), text_({.size = 32, .color = Qt::black, .isOwn = true}, kTextWidth) {
  add({chatPopBGUI_, text_, head_});
}

void ChatItemRenderer::show(const ChatLine& line) {
  head_.show(line.picUrl);
  head_.setX(line.isMyself ? kOwnHead : kOtherHead);

  text_.setText(line.chatContent);
  // The text must be set before it is measured here. Words 200 wide make a bubble of 228, while
  // words 10 wide get the least width, 70.
  const double width = std::floor(std::max(kLeastWidth, text_.textWidth() + kBeside));
  const double height = std::floor(std::max(kLeastHeight, text_.textHeight() + kAbove));
  // Another's bubble starts at 20 + 80 + 2 + 8 = 110, which leaves room for the tail.
  const double left = line.isMyself ? kOwnHead - kGap - kTail - width : kOtherHead + kHead + kGap + kTail;
  const double edge = line.isMyself ? width : 0, tip = line.isMyself ? width + kTail : -kTail;
  const QColor color = line.isMyself ? kOwnColor : kOtherColor;
  chatPopBGUI_.clear();
  chatPopBGUI_.fillRoundRect({0, 0, width, height}, kCorner, color);
  chatPopBGUI_.fillPolygon(
      QPolygonF({{edge, kTailMiddle - kTailHalf}, {edge, kTailMiddle + kTailHalf}, {tip, kTailMiddle}}),
      color);
  chatPopBGUI_.setX(left);
  text_.moveTo(left + centred(text_.textWidth(), width), centred(text_.textHeight(), height));
}

}  // namespace mirbkillfriend
