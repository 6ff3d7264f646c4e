/*
 * Carries talk between the server, the footer and the player. Server messages enter through
 * handle, become coloured markup and go to a channel of the footer; public ones also raise a
 * bubble at the speaker's chair. What the player types arrives as a SendChatEvent, passes the
 * checks there, and say sends it and starts the throttle that holds up his next line. The team
 * channel is kept in table.myTeamChatGroup, so begin or joinTeam must have set it before a team or
 * loudspeaker line is added.
 */
#include "rules/table/TableChat.h"

#include "platform/core/ShownText.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "rules/table/GameLogicEngine.h"
#include "rules/table/TableRules.h"
#include "rules/util/Characters.h"
#include "rules/util/ChatUtil.h"
#include "rules/util/CommonMethod.h"
#include "terms/Terms.h"

using Const = KillGameConst;

namespace {

constexpr int kThrottleTicks = 2;
constexpr int kPlainBubble = 1;

// The nickname passes through ownWords and the chat through ownMarkup before they join the markup;
// a raw value put in here would reach the footer as it came.
QString serviceLine(const QString& nickname, const QString& chat) {
  return ChatUtil::getColorText("#FF0000",
                                "[Customer Service][" + ownWords(nickname) + "]:" + ownMarkup(chat));
}

}  // namespace

TableChat::TableChat(GameLogicEngine& engine) : engine_(engine) {
  Notifier& events = engine.scene.events();
  events.listen(this, &TableChat::sendChatEvent);
  events.listen(this, [this](const SwitchChatEvent& event) {
    engine_.scene.footer().showChat(engine_.table, event.uiType);
  });
}

bool TableChat::handle(const ServerMessage& message) {
  // Built on the first call and shared by every TableChat, which works because it holds member
  // pointers and gets the object with each call.
  static const MessageHandlers<TableChat> handlers = {
      {"PublicChatMessage", &TableChat::publicChatMessageToClient},
      {"TeamChatMessage", &TableChat::teamChatMessageToClient},
      {"FaGuanMessage", &TableChat::faGuanMessageToClient},
  };
  return handlers.handle(*this, message);
}

// While the player reads the results of a game, the channel that he has chosen stays.
void TableChat::begin() {
  UserTableEntity& table = engine_.table;
  const bool hasPlayed = !TableRules::isRunning(table) && table.gameOverCount == 1;
  table.myTeamChatGroup = TableRules::teamChannel(table);
  hasPlayed ? engine_.scene.footer().changeChatUIByGroup(table)
            : engine_.scene.footer().showChat(table, Const::CHAT_UI_TYPE_PUBLIC);
}

void TableChat::joinTeam() {
  engine_.table.myTeamChatGroup = TableRules::teamChannel(engine_.table);
  engine_.scene.footer().joinTeamChat(engine_.table);
}

// What others say

void TableChat::publicChatMessageToClient(const ServerMessage& message) {
  const UserTableEntity& table = engine_.table;
  const QString chat = message.text("chat");
  // An empty chairId becomes -1, so that a speaker without a chair is not taken for somebody at a
  // real one.
  const int chair = message.text("chairId").isEmpty() ? -1 : message.number("chairId");
  const bool isMatch = table.matchTableFlag == "1";
  const OneUserEntity& seat = table.seat(chair);
  if (chat.isEmpty()) return;
  // Comes before the line is chosen, so a seated speaker gets his bubble even when the match
  // branch below drops the text.
  showBubble(chair, chat);

  QString line;
  // The order decides the name. While a game runs, a seat with gamePlayerFlg 0 gets no chair
  // label: outside a match the nickname stands in, in a match the line is dropped instead of
  // showing it.
  if (message.text("gmflg") == "1")
    line = serviceLine(message.text("nickname"), chat);
  else if (seat.chairId >= 0 && (!TableRules::isRunning(table) || seat.gamePlayerFlg == 1))
    line = engine_.label(chair) + ChatUtil::getPublicChatText(':' + ownMarkup(chat));
  else if (!isMatch)
    line = ChatUtil::getNicknameText(true, -1, message.text("nickname"), message.text("familynickname")) +
           ChatUtil::getPublicChatText(':' + ownMarkup(chat));
  else
    return;
  if (!isMatch) line.prepend(ChatUtil::getCrownText(message.text("vipLevel")));
  engine_.scene.footer().addChatContentText(Const::CHAT_UI_TYPE_PUBLIC, line);
}

void TableChat::showBubble(int chair, const QString& chat) {
  const UserTableEntity& table = engine_.table;
  if (table.seat(chair).chairId < 0) return;
  // In a match the others all get the plain bubble, so its style tells nothing about their
  // figures.
  const bool isFaceless = table.matchTableFlag == "1" && chair != table.chairId;
  const QString style = isFaceless ? QString() : CommonMethod::getUserPop(table.seat(chair).figureStr);
  // The number before the first underscore: "7_2" gives 7. Text that is no number, or an empty
  // style, gives 0 and so the plain bubble.
  const int number = style.section('_', 0, 0).toInt();
  engine_.scene.setChairChatPopText(chair, chat, number > 0 ? number : kPlainBubble);
}

void TableChat::teamChatMessageToClient(const ServerMessage& message) {
  const UserTableEntity& table = engine_.table;
  const QString chat = message.text("chat");
  if (chat.isEmpty()) return;
  if (message.text("gmflg") == "1")
    return engine_.scene.footer().addChatContentText(table.myTeamChatGroup,
                                                     serviceLine(message.text("nickname"), chat));

  const bool hasChair = !message.text("chairId").isEmpty(), isMatch = table.matchTableFlag == "1";
  const int chair = hasChair ? message.number("chairId") : -1;
  const OneUserEntity& seat = table.seat(chair);
  QString name;
  // A player of the game goes by his label. Otherwise the names kept for the seat win over those
  // in the message, which serve only when no seat is found.
  if (hasChair && seat.gamePlayerFlg == 1)
    name = engine_.label(chair);
  else if (hasChair && isMatch)
    return;
  else if (seat.chairId >= 0)
    name = ChatUtil::getNicknameText(true, chair, seat.nickName, seat.familyNickname);
  else
    name = ChatUtil::getNicknameText(hasChair, -1, message.text("nickname"), message.text("familynickname"));
  engine_.scene.footer().addChatContentText(table.myTeamChatGroup,
                                            name + ChatUtil::getTeamChatText(':' + ownMarkup(chat)));
}

void TableChat::faGuanMessageToClient(const ServerMessage& message) {
  if (!message.text("message").isEmpty()) engine_.tell(message.text("message"));
}

// This and the next three methods pass on finished markup as it is, so the caller must already
// have treated the names in it.
void TableChat::addVip(const QString& markup) {
  if (!markup.isEmpty()) engine_.scene.footer().addChatContentText(Const::CHAT_UI_TYPE_VIP, markup);
}
void TableChat::addFamily(const QString& markup) {
  if (!markup.isEmpty()) engine_.scene.footer().addChatContentText(Const::CHAT_UI_TYPE_JIAZU, markup);
}
void TableChat::addLoudspeaker(const QString& markup) {
  if (!markup.isEmpty()) engine_.scene.footer().addChatContentText(engine_.table.myTeamChatGroup, markup);
}
void TableChat::addAnnouncement(const QString& markup) {
  if (!markup.isEmpty()) engine_.scene.footer().addChatContentText(Const::CHAT_UI_TYPE_PUBLIC, markup);
}

// What the player says

void TableChat::sendChatEvent(const SendChatEvent& line) {
  if (line.chatContent.isEmpty()) return;
  // Loudspeaker lines leave here, before the throttle and maySpeak, so neither holds for them.
  if (line.laBaType == Const::CHAT_TYPE_XIAOLABA || line.laBaType == Const::CHAT_TYPE_DALABA)
    return askForLoudspeaker(line.laBaType, line.chatContent);

  const bool isVipChannel = line.uiType == Const::CHAT_UI_TYPE_VIP;
  if (isVipChannel && !engine_.player.isVip()) return;
  // A channel outside this list must stop here, because say sends whatever is neither public nor
  // VIP as team chat.
  const bool isKnown = line.uiType == Const::CHAT_UI_TYPE_PUBLIC || isVipChannel ||
                       line.uiType == Const::CHAT_UI_TYPE_YouLing ||
                       line.uiType == Const::CHAT_UI_TYPE_JINGCHA ||
                       line.uiType == Const::CHAT_UI_TYPE_SHASHOU;
  if (!isKnown || tellToSlowDown(line.uiType)) return;
  const bool isService = engine_.player.gmFlg == "1" && line.uiType == Const::CHAT_UI_TYPE_PUBLIC;
  if (isService || TableRules::maySpeak(engine_.table, line.uiType)) {
    say(line.uiType, line.chatContent);
  } else if (isVipChannel) {  // a game has begun while he typed
    engine_.scene.footer().clearChatInput();
    engine_.scene.footer().closeChatInput(false);
    engine_.scene.footer().changeChatUIByGroup(engine_.table);
  }
}

// True means that the line must be dropped. The typed text is not cleared, so he can send it again
// later.
bool TableChat::tellToSlowDown(int channel) {
  if (!throttle_.isRunning()) return false;
  engine_.scene.footer().closeChatInput(true);
  engine_.scene.footer().addChatContentText(channel, ChatUtil::getPublicChatText("Slow down a bit!"));
  return true;
}

void TableChat::say(int channel, const QString& text) {
  const int table = engine_.table.tableId, uid = engine_.player.uid;
  engine_.scene.footer().closeChatInput(false);
  engine_.scene.footer().clearChatInput();
  // Only a line that is sent starts the wait; refused attempts do not lengthen it.
  throttle_.start(kThrottleTicks);
  engine_.send(
      channel == Const::CHAT_UI_TYPE_PUBLIC ? SendXmlHelper::buildClientPublicChatMessageXml(table, uid, text)
      : channel == Const::CHAT_UI_TYPE_VIP  ? SendXmlHelper::buildVipChatContextXml(uid, text)
                                            : SendXmlHelper::buildClientTeamChatMessageXml(table, uid, text));
}

void TableChat::askForLoudspeaker(const QString& kind, const QString& text) {
  // Both strings are copied into the callback, since the answer may come after the event that held
  // them is gone.
  engine_.scene.ask(Characters::getSendLaBaCostMess(kind), [this, kind, text] { sendLaBaXml(kind, text); });
}

void TableChat::sendLaBaXml(const QString& kind, const QString& text) {
  const bool isSmall = kind == Const::CHAT_TYPE_XIAOLABA;
  const UserEntity& player = engine_.player;
  engine_.scene.footer().closeChatInput(false);
  // Checked when he agrees, against the balance of that moment. Exactly the price is enough, and
  // on a shortage the typed text stays, as it is cleared only afterwards.
  if (player.money < (isSmall ? terms::XIAOLABA_COST_MONEY : terms::DALABA_COST_MONEY))
    return void(engine_.raise("MoneyNotEnoughEvent"));
  engine_.scene.footer().clearChatInput();
  engine_.send(isSmall ? SendXmlHelper::buildClientLaBaXml(player.uid, text)
                       : SendXmlHelper::buildClientDaLaBaXml(player.username, player.pwd, text));
}
