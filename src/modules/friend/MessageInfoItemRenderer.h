#pragma once
#include "friend/FriendEntity.h"
#include "friend/HeadUI.h"
#include "platform/view/Shape.h"
#include "widgets/LineUI.h"

namespace mirbkillfriend {

// A row of the conversations: with whom, its last line and how many are unread.
class MessageInfoItemRenderer : public Sprite {
 public:
  MessageInfoItemRenderer();
  void show(const Conversation& conversation);
  static QString key(const Conversation& conversation) { return QString::number(conversation.uid); }

 private:
  Picture background_{"friend", "FriendListTypeBtnBGPic"};
  HeadUI userPicUI_;
  LineUI nicknameTextUI_;
  TextField lastChatTextUI_, lastChatTimeTextUI_;
  Shape notReadCountUI_;
  TextField notReadCount_;
};

}  // namespace mirbkillfriend
