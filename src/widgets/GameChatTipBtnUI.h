#pragma once
#include "widgets/GiftCellCountTextUI.h"
#include "widgets/TabsUI.h"

// The tabs of a chat, one for each channel, with a badge for the lines that came while another one was read.
// Channels that share a place share its badge. A tap takes the badge down and raises SwitchChatEvent; whether
// the channel then changes is for others to say.
class GameChatTipBtnUI : public TabsUI {
 public:
  struct Look {
    QString package = "text";
    double gap = 0;
    int mostUnread = 0;  // a badge counts no further; 0: no limit
  };
  GameChatTipBtnUI(const Places& channels, const Look& look);

  void showAllChatBtn(int myGroup, int selUIType);  // the team's channel, which shows of all in its place
  void addUnread(int channel);                      // nothing is unread on the selected channel
  void removeMsgCountUI(int channel);
  void removeMsgCountUI();

 private:
  struct Badge : GiftCellCountTextUI {
    int count = 0;
  };
  Badge* badgeOf(int channel);
  void setCount(Badge& badge, int count);

  std::vector<std::unique_ptr<Badge>> badges_;  // one a place
  int mostUnread_, selected_ = 0;
};
