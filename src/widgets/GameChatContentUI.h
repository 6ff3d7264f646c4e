#pragma once
#include "platform/view/Picture.h"
#include "platform/view/ScrollText.h"

// The lines of one chat channel on their background, small or large. Where it is full, the next line begins
// it anew. A tap raises "ScaleChatContentEvent"; a finger that scrolls taps nothing.
class GameChatContentUI : public Sprite {
 public:
  GameChatContentUI(int lines, double textWidth);

  void showChatBGPic(const QString& package, const QString& picture);  // the text takes its size
  bool addHtmlText(const QString& markup);  // whether that emptied it; an empty line is none
  void clearChatContentText();

 private:
  Picture background_;
  ScrollText text_;
  int lines_, count_ = 0;
  double textWidth_;
};
