#include "widgets/GameChatContentUI.h"

#include <cmath>

#include "widgets/ButtonUI.h"

namespace {
constexpr double kLeft = 15, kMargin = 8;  // above and below the text
constexpr double kSpare = 0.1;             // of a line, above its letters
constexpr double kTextSize = 26;           // as in lines that name one; three fit into the small chat

double lineHeight() {
  TextField line({.size = kTextSize});
  line.setText("X");
  return line.textHeight();
}
}  // namespace

GameChatContentUI::GameChatContentUI(int lines, double textWidth)
    : text_({.size = kTextSize}, textWidth, 0, lines), textWidth_(textWidth) {
  text_.setChildrenTakeTouches(false);  // a tap may end on another line than it began
  text_.moveTo(kLeft, kMargin);
  add({background_, text_});
  onSoundingClick(*this, this, "ScaleChatContentEvent");
  listen(kCameOnScreen, this, [this] { text_.scrollToEnd(); });
}

void GameChatContentUI::showChatBGPic(const QString& package, const QString& picture) {
  if (picture == background_.name()) return;
  const double before = background_.height();
  background_.show(package, picture);
  text_.setGround(background_.middleColor());
  if (background_.height() == before) return;  // who reads an older line goes on with it
  // Whole lines, or the uppermost would be cut.
  const double line = lineHeight(), room = background_.height() - 2 * kMargin;
  const double height = std::floor(room / line + kSpare) * line;
  text_.setBox(textWidth_, height);
  text_.setY(std::round(centred(height, background_.height())));
  text_.scrollToEnd();
  forgetPress();  // another tap would scale it back
}
