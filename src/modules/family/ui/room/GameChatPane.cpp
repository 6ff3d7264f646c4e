/*
 * Keeps one scrollback for each channel of a room and shows one of them above the input line.
 * Incoming text goes to its channel whether or not that one is showing; showChatUIBySelType()
 * swaps the visible one and lays out the tabs on top of it. What the player says, from the input
 * line or the send dialog, passes through send() and leaves as an event under the selected
 * channel.
 */
#include "family/ui/room/GameChatPane.h"

#include "family/Events.h"
#include "family/util/Constant.h"
#include "rules/ApplicationConst.h"
#include "rules/StringHelper.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"

namespace family {

namespace {

constexpr int kLines = 101;
constexpr double kTextWidth = 690;
constexpr double kTabsLeft = 3, kTabGap = 5, kTabHeight = 46;
constexpr double kInputLeft = 15;

// The tabs and the channel objects are both built from this list, which keeps them matched. A
// channel left out here is one that channelOf() does not find.
TabsUI::Places channelsOf(int location) {
  TabsUI::Places places{{{Constant::CHAT_UI_TYPE_FAMILY, "FamilyChatBtnPic"}},
                        {{Constant::CHAT_UI_TYPE_VIP, "GameChatVipBtnPic"}}};
  if (location == Constant::FAMILY_LOCATIN_LEADER_ROOM)
    places.push_back({{Constant::CHAT_UI_TYPE_PRESIDENT, "PresidentChatBtnPic"}});
  return places;
}

bool mayRead(int channel) {
  return channel != Constant::CHAT_UI_TYPE_VIP || ::PublicCommonEntity::myUserEntity->isVip();
}

QString backgroundOf(int uiType, bool isLarge) {
  return QString("GameChat") + (uiType == Constant::CHAT_UI_TYPE_VIP ? "Vip" : "") +
         (isLarge ? "LargeBGPic" : "DefaultBGPic");
}

}  // namespace

GameChatPane::Channel::Channel(int typeIn) : type(typeIn), content(kLines, kTextWidth) {}

GameChatPane::GameChatPane(int location, Sprite& room)
    : room_(room),
      tabs_(channelsOf(location), {.package = "family", .gap = kTabGap}),
      input_("family",
             location == Constant::FAMILY_LOCATIN_REST_ROOM ? "GameChatInputBGPic" : "GameChatInputBG2Pic") {
  for (const auto& place : channelsOf(location)) {
    // Held by pointer, so that a content keeps its address while the vector grows; the pane adds
    // and removes it by reference.
    Channel& channel = *channels_.emplace_back(std::make_unique<Channel>(place.front().id));
    channel.content.listen("ScaleChatContentEvent", this, [this] { setLargeFlg(!isLarge_); });
  }
  foot_.setY(ApplicationConst::SCREEN_HEIGHT - foot_.height());
  input_.moveTo(kInputLeft, foot_.y() + centred(input_.height(), foot_.height()));
  input_.open("Say something");
  add({foot_, input_});

  tabs_.listen(this, [this](const SwitchChatEvent& tap) {
    // The right to read is checked here, at the tap; showChatUIBySelType() does not check it.
    if (mayRead(tap.uiType)) showChatUIBySelType(tap.uiType);
  });
  input_.listen("KeyEnterChatInputEvent", this, [this] { send(StringHelper::trim(input_.getInputText())); });
  input_.listen("ClickGameChatInputUIEvent", this, [this] { room_.add(sendDialog_); });
  sendDialog_.listen("SendNothingEvent", this, &GameChatPane::closeSendDialog);
  sendDialog_.listen("CloseSendChatForAndroidDiaEvent", this, [this] {
    closeSendDialog();
    sendDialog_.setInputText({});
  });
  sendDialog_.listen(this, [this](const ::SendChatEvent& line) {
    closeSendDialog();  // or it would cover why the line is refused
    send(line.chatContent);
  });
  showChatUIBySelType(Constant::CHAT_UI_TYPE_FAMILY);
}

void GameChatPane::closeSendDialog() { room_.remove(sendDialog_); }

void GameChatPane::send(const QString& text) {
  if (!text.isEmpty()) raise(SendChatEvent({.uiType = selUIType_, .chatStr = text}));
}

void GameChatPane::clearChatInputUI() {
  closeSendDialog();
  input_.setInputText({});
  sendDialog_.setInputText({});
}

GameChatPane::Channel* GameChatPane::channelOf(int type) {
  const auto channel = std::ranges::find(channels_, type, [](const auto& each) { return each->type; });
  return channel != channels_.end() ? channel->get() : nullptr;
}

void GameChatPane::showChatUIBySelType(int uiType) {
  Channel* const selected = channelOf(uiType);
  // Leaves before anything has changed, so a channel this room lacks keeps the present one on
  // show.
  if (!selected) return;
  selUIType_ = uiType;
  for (const auto& channel : channels_) remove(channel->content);
  // Comes before height() is read, so that the content is placed by the picture it now has. With
  // the foot at 700 and a content 200 high, the content stands at 500 and the tabs at 500 - 46 =
  // 454.
  selected->content.showChatBGPic("family", backgroundOf(uiType, isLarge_));
  selected->content.setY(foot_.y() - selected->content.height());
  add(selected->content);
  tabs_.showAllChatBtn(uiType, uiType);
  tabs_.moveTo(kTabsLeft, selected->content.y() - kTabHeight);
  add(tabs_);  // on top, for its badges
}

void GameChatPane::setLargeFlg(bool isLarge) {
  isLarge_ = isLarge;
  // The size changes the background, and with it where the content and tabs belong, so the whole
  // layout is done again.
  showChatUIBySelType(selUIType_);
}

void GameChatPane::addChatContentText(int chatType, const QString& markup) {
  Channel* const channel = channelOf(chatType);
  if (!channel || markup.isEmpty()) return;
  channel->content.addHtmlText(markup);
  // A channel closed to the player still stores its lines, but they are not counted as unread.
  if (mayRead(chatType)) tabs_.addUnread(chatType);
}

}  // namespace family
