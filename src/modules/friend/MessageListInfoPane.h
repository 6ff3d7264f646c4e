#pragma once
#include "friend/FriendHeadUI.h"
#include "friend/GroundUI.h"
#include "friend/MessageInfoItemRenderer.h"
#include "platform/core/TypedEvent.h"
#include "platform/view/List.h"
#include "widgets/ListNoteUI.h"

namespace mirbkillfriend {

struct OpenTalkFields {
  int uid = 0;
  QString nickname;
};
using OpenTalkEvent = TypedEvent<"OpenTalkEvent", OpenTalkFields>;

// The conversations, the newest first, with what is unread in each. Raises OpenTalkEvent for a touched row,
// "ClickIgnoreMessageBtn" when all has been marked as read, and ListNoteUI::kTryAgain.
class MessageListInfoPane : public Sprite {
 public:
  MessageListInfoPane();
  void showLoading();
  void showFailure();
  void buildAllMessageListInfo(std::vector<Conversation> conversations);

  void addOneChatContent(const Conversation& line, bool isUnread);  // of a known player or a new one
  bool markRead(int uid);                                           // whether anything was unread
  void deleteFriendInfo(int uid);
  int getNotReadCount() const;

 private:
  int placeOf(int uid) const;
  void sort();
  void show();
  void ignoreAll();

  FriendHeadUI friendHeadUI_;
  List<MessageInfoItemRenderer> messageListUI_;
  GroundUI ground_{messageListUI_};
  ListNoteUI note_;
};

}  // namespace mirbkillfriend
