#pragma once
#include "friend/HeadUI.h"
#include "platform/view/Shape.h"
#include "platform/view/TextField.h"

namespace mirbkillfriend {

struct ChatLine {
  QString chatContent;
  bool isMyself = false;
  QString picUrl;  // of who wrote it
  int number = 0;  // of the lines that were sent from here, which the servers may refuse
};

// One line of a chat: a bubble beside the head of who wrote it, the player's own at the right.
class ChatItemRenderer : public Sprite {
 public:
  ChatItemRenderer();
  void show(const ChatLine& line);

 private:
  HeadUI head_;
  Shape chatPopBGUI_;
  TextField text_;
};

}  // namespace mirbkillfriend
