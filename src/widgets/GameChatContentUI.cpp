#include "widgets/GameChatContentUI.h"

#include "widgets/ButtonUI.h"

namespace {
constexpr double kLeft = 15, kMargin = 8;  // above and below the text
constexpr double kTextSize = 26;           // as in lines that name one; three fit into the small chat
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
  text_.setBox(textWidth_, background_.height() - 2 * kMargin);
  text_.scrollToEnd();
}
