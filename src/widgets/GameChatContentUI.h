#pragma once
#include "platform/view/Picture.h"
#include "platform/view/ScrollText.h"

// The newest lines of one chat channel on their background, small or large. A tap raises
// "ScaleChatContentEvent"; a finger that scrolls taps nothing.
class GameChatContentUI : public Sprite {
 public:
  GameChatContentUI(int lines, double textWidth);  // keeps so many

  void showChatBGPic(const QString& package, const QString& picture);  // the text takes its size
  void addHtmlText(const QString& markup) { text_.addLine(markup); }
  void clearChatContentText() { text_.clear(); }

 private:
  Picture background_;
  ScrollText text_;
  double textWidth_;
};
