#pragma once
#include "friend/ChatItemRenderer.h"
#include "friend/FriendHeadUI.h"
#include "platform/view/List.h"
#include "widgets/GameChatInputUI.h"
#include "widgets/SendChatForAndroidDiaUI.h"

namespace mirbkillfriend {

// One conversation, oldest line first.
struct Talk {
  int fuid = 0;
  QString fNickname, fPic;
  std::vector<ChatLine> lines;
  bool isOutdated = false;  // lines may be missing: it is asked for anew at its next showing
};

// The chat window. Lines are typed in its input line on "IOS" and in a dialog elsewhere. Raises
// "ClickReturnBtn", "ClickTalkPersonalInfoBtn" and SendChatEvent, also with an empty line.
class TalkWithFriendUI : public Sprite {
 public:
  TalkWithFriendUI();
  void showChatListUI(const Talk& talk);
  void addChat(const ChatLine& line);  // the list follows it while nobody reads elsewhere
  void closeSendDialog();

 private:
  void send(const QString& text);

  FriendHeadUI friendHeadUI_;
  Shape background_;
  Picture village_{"friend", "TalkGroundPic"};
  List<ChatItemRenderer> chatListUI_;
  Picture bottom_{"friend", "MessageBottomBGPic"};
  GameChatInputUI input_{"friend", "MessageInputBGPic"};
  ThreeStatusWithNoteCommonBtnUI sendBtn_{{"friend", "SendMessageBtn"}};
  SendChatForAndroidDiaUI sendDialog_{"friend"};
};

}  // namespace mirbkillfriend
