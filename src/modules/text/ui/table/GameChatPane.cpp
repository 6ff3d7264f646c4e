/*
 * Sorts chat lines into four contents: public, system, VIP and one that all groups share.
 * contentOf() finds the content of a channel, while selUIType_ and myGroup_ remember the last
 * choice. A tap on a tab switches nothing here; it goes out as an event, and the channel changes
 * when showChatUIBySelType() is called, directly or through changeChatUIByGroup().
 */
#include "text/ui/table/GameChatPane.h"

#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "rules/util/KillGameConst.h"

using Const = KillGameConst;

namespace {

constexpr int kLines = 31, kMostUnread = 99;
constexpr double kTextWidth = 695, kTabHeight = 46, kSmall = 116, kLarge = 603;

TabsUI::Tab tab(int channel, const QString& name) { return {channel, "GameChat" + name + "BtnPic"}; }

// Only the VIP channel is restricted; as long as there is no player, it counts as closed.
bool mayRead(int channel) {
  const UserEntity* const player = PublicCommonEntity::myUserEntity;
  return channel != Const::CHAT_UI_TYPE_VIP || (player && player->isVip());
}

bool isGroupChat(int uiType) {
  // This relies on the group channels being numbered in a row, with YouLing first and PINGMIN
  // last; a new group has to lie between them.
  return uiType >= Const::CHAT_UI_TYPE_YouLing && uiType <= Const::CHAT_UI_TYPE_PINGMIN;
}

// Three groups have pictures of their own and the other channels except VIP share one: a large
// JINGCHA chat gives "GameChatJingChaLargeBGPic", a small public one "GameChatPlayerDefaultBGPic".
QString backgroundOf(int uiType, bool isLarge) {
  static const QHash<int, QString> own{{Const::CHAT_UI_TYPE_JINGCHA, "JingCha"},
                                       {Const::CHAT_UI_TYPE_SHASHOU, "ShaShou"},
                                       {Const::CHAT_UI_TYPE_JIANGSHI, "JiangShi"}};
  if (own.contains(uiType)) return "GameChat" + own[uiType] + (isLarge ? "LargeBGPic" : "BGPic");
  return QString("GameChat") + (uiType == Const::CHAT_UI_TYPE_VIP ? "Vip" : "Player") +
         (isLarge ? "LargeBGPic" : "DefaultBGPic");
}

}  // namespace

GameChatPane::GameChatPane()
    : tabs_({{tab(Const::CHAT_UI_TYPE_PUBLIC, "Public")},
             {tab(Const::CHAT_UI_TYPE_SYSTERM, "System")},
             {tab(Const::CHAT_UI_TYPE_PINGMIN, "PingMin"), tab(Const::CHAT_UI_TYPE_JINGCHA, "JingCha"),
              tab(Const::CHAT_UI_TYPE_SHASHOU, "ShaShou"), tab(Const::CHAT_UI_TYPE_JIANGSHI, "JiangShi"),
              tab(Const::CHAT_UI_TYPE_YouLing, "YouLing")},
             {tab(Const::CHAT_UI_TYPE_VIP, "Vip")}},
            {.mostUnread = kMostUnread}),
      public_(kLines, kTextWidth),
      system_(kLines, kTextWidth),
      group_(kLines, kTextWidth),
      vip_(kLines, kTextWidth) {
  for (GameChatContentUI* content : {&public_, &system_, &group_, &vip_}) {
    content->setY(kTabHeight);
    relay(*content, {"ScaleChatContentEvent"});
  }
  tabs_.listen(this, [this](const SwitchChatEvent& event) {
    // A tap on the VIP tab by a player who may not read it ends here.
    if (mayRead(event.uiType)) raise(event);
  });
}

GameChatContentUI* GameChatPane::contentOf(int uiType) {
  if (uiType == Const::CHAT_UI_TYPE_PUBLIC) return &public_;
  if (uiType == Const::CHAT_UI_TYPE_SYSTERM) return &system_;
  if (uiType == Const::CHAT_UI_TYPE_VIP) return &vip_;
  return isGroupChat(uiType) ? &group_ : nullptr;
}

void GameChatPane::showChatUIBySelType(int myGroup, int selUIType) {
  myGroup_ = myGroup;
  selUIType_ = selUIType;
  GameChatContentUI* const selected = contentOf(selUIType);
  // For a channel without a content all four go, and only the tabs remain.
  for (GameChatContentUI* content : {&public_, &system_, &group_, &vip_})
    if (content != selected) remove(*content);
  if (selected) {
    selected->showChatBGPic("text", backgroundOf(selUIType, isLarge_));
    add(*selected);
  }
  tabs_.showAllChatBtn(myGroup, selUIType);
  add(tabs_);  // on top, for its badges
}

void GameChatPane::changeChatUIByGroup(int myGroup) {
  // This has to come before the call below, which overwrites myGroup_: the count is dropped only
  // when the player has just come into this group.
  if (myGroup == Const::CHAT_UI_TYPE_YouLing && myGroup != myGroup_) tabs_.removeMsgCountUI(myGroup);
  // A reader of any group channel moves to the new group, a reader of another channel stays there,
  // and if none was chosen (0) the public one opens.
  showChatUIBySelType(myGroup, isGroupChat(selUIType_) ? myGroup
                               : selUIType_ == 0       ? Const::CHAT_UI_TYPE_PUBLIC
                                                       : selUIType_);
}

void GameChatPane::addChatContentText(int uiType, const QString& markup) {
  GameChatContentUI* const content = contentOf(uiType);
  if (!content || markup.isEmpty()) return;
  // The line is stored even if the player may not read the channel; just the unread mark is left
  // out.
  content->addHtmlText(markup);
  if (mayRead(uiType)) tabs_.addUnread(uiType);
}

void GameChatPane::clearChatContentText() {
  for (GameChatContentUI* content : {&public_, &system_, &group_, &vip_}) content->clearChatContentText();
  tabs_.removeMsgCountUI();
}

void GameChatPane::removeGroupMsgCountUI() { tabs_.removeMsgCountUI(Const::CHAT_UI_TYPE_PINGMIN); }

void GameChatPane::removeChatAllUI() {
  tabs_.removeMsgCountUI();
  // With 0 the next changeChatUIByGroup() opens the public channel.
  selUIType_ = 0;
  removeAll();
}

void GameChatPane::setLargeFlg(bool isLarge) {
  isLarge_ = isLarge;
  // If no content is selected, the size is only remembered, and the next showChatUIBySelType()
  // picks the background by it.
  if (GameChatContentUI* const content = contentOf(selUIType_))
    content->showChatBGPic("text", backgroundOf(selUIType_, isLarge));
}

// Small this is 46 + 116 = 162, large 46 + 603 = 649.
double GameChatPane::getUIHeight() const { return kTabHeight + (isLarge_ ? kLarge : kSmall); }
