/*
 * Opens the connection to the common server, signs the player in on it and sorts what arrives. A
 * message goes first to the handlers here, then to notices, while text that dateHelper can't turn
 * into a message goes to the clan module if there is one. A closed connection starts the countdown
 * of logout_, whose end takes the player back to the login screen. The friends and clan modules
 * may be absent, so they are looked up at each use.
 */
#include "text/userplayer/CommonTraffic.h"

#include "rules/ApplicationConst.h"
#include "rules/socketdata/MessageHandlers.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "rules/socketdata/XmlDataHelper.h"
#include "rules/util/ChatUtil.h"
#include "text/userplayer/ChoiceSeat.h"
#include "widgets/FamilyModule.h"

namespace {
// Servers that put a player out close both connections, and the game server tells why.
constexpr int kTimeToTellWhy = 500;
}  // namespace

CommonTraffic::CommonTraffic(ChoiceSeat& seat) : seat_(seat), logout_([this] { seat_.connectionLost(); }) {
  ServerConnection& server = seat.commonSocket;
  server.listen(ServerConnection::kConnected, this, &CommonTraffic::connected);
  // Only starts the countdown; connectionLost follows when 500 have run out, unless close() stops
  // it before.
  server.listen(ServerConnection::kClosed, this, [this] { logout_.once(kTimeToTellWhy); });
  server.listen(ServerConnection::kFailed, this,
                [] { PublicCommonUICollection::setCommonPromptMessage("Disconnected"); });
  server.listen(this, &CommonTraffic::commonSocketDateHelper);
  seat.moduleHost.listen(this, [this](const ModuleMadeEvent& event) {
    // The event comes for other modules as well; for those the cast gives null and nothing is set.
    if (const auto clans = dynamic_cast<FamilyModule*>(event.module))
      clans->setServers(seat_.gameSocket, seat_.commonSocket);
  });
}

void CommonTraffic::getCommonServerId(const QString& commonServerId) {
  const GameConfig* server = seat_.findServer("MirbKillTextCommon", commonServerId.toInt());
  // Leaves before close(), so an id that the sign-in did not name keeps the present connection as
  // it is.
  if (!server) return;
  close();
  seat_.commonSocket.open(server->gameSocketIp, server->gameSocketPort.toInt(), seat_.myUserEntity.username);
}

void CommonTraffic::close() {
  // Ends a countdown that is already running. Otherwise a logout or a change of server would be
  // followed by connectionLost from the old connection.
  logout_.stop();
  seat_.commonSocket.close();
}

void CommonTraffic::connected() {
  const UserEntity& player = seat_.myUserEntity;
  // The sign-in goes out first, before the modules are told that they can use the connection.
  seat_.commonSocket.send(SendXmlHelper::buildUserLoginCommonServerXml(player.username, player.pwd, 1,
                                                                       ApplicationConst::GAME_NAME));
  FriendsModule* const friends = seat_.friendRelay.module.get();
  // The exchange stands first so that the flag is set even without a friends module. It yields
  // false at the first connection and true at later ones, so just a renewal is reported.
  if (std::exchange(wasConnected_, true) && friends) friends->connectionRenewed();
  if (const auto clans = seat_.moduleHost.find<FamilyModule>()) clans->setCommonSocket();
}

void CommonTraffic::commonSocketDateHelper(const ServerConnection::MessageEvent& event) {
  static const MessageHandlers<CommonTraffic> handlers = {
      {"UserHaveNewMsg", &CommonTraffic::userHaveNewMsg},
      {"ReceiveNewFriendMsg", &CommonTraffic::receiveNewFriendMsg},
      {"SendNewFriendMsgResult", &CommonTraffic::sendNewFriendMsgResult},
      {"PlayerRemainMoney", &CommonTraffic::playerRemainMoneyToClient},
      {"FamilyChatInfo", &CommonTraffic::familyChatInfoToClient},
  };
  const std::optional<ServerMessage> message = XmlDataHelper::dateHelper(event.xml);
  if (message) {
    if (!handlers.handle(*this, *message)) seat_.notices.handleOfCommonServer(*message);
  } else if (const auto clans = seat_.moduleHost.find<FamilyModule>()) {
    clans->commonSocketDateHelper(event.xml);
  }
}

void CommonTraffic::userHaveNewMsg(const ServerMessage& message) {
  seat_.gameLobbyFooterPane.showUserHaveNewMsg(message.text("haveNewMsg"));
}

void CommonTraffic::receiveNewFriendMsg(const ServerMessage& message) {
  FriendsModule* const friends = seat_.friendRelay.module.get();
  // Without a friends module, or if it does not report the message as read, the footer gets its
  // mark.
  const bool isRead = friends && friends->receiveNewFriendMsg({.fuid = message.number("fuid"),
                                                               .username = message.text("name"),
                                                               .content = message.text("content"),
                                                               .userPic = message.text("userPic")});
  if (!isRead) seat_.gameLobbyFooterPane.showUserHaveNewMsg("1");
}

void CommonTraffic::sendNewFriendMsgResult(const ServerMessage& message) {
  if (FriendsModule* const friends = seat_.friendRelay.module.get())
    friends->sendNewFriendMsgResult(message.text("sendFlag"), message.text("message"));
}

void CommonTraffic::familyChatInfoToClient(const ServerMessage& line) {
  const QString markup = ChatUtil::getFamilyChatText(line.text("nickname"), line.text("content"),
                                                     line.text("vipLevel"), line.text("messType") == "1");
  // A line that yields no markup is dropped for both receivers. Otherwise the same line can go to
  // the table's chat and to the clan module.
  if (markup.isEmpty()) return;
  if (seat_.gameLogicEngine.inGame) seat_.gameLogicEngine.chat.addFamily(markup);
  if (const auto clans = seat_.moduleHost.find<FamilyModule>())
    clans->addChatContentText(line.number("type"), markup);
}

void CommonTraffic::playerRemainMoneyToClient(const ServerMessage& balances) {
  seat_.myUserEntity.updateMoneyOrSilver(balances.text("money"), balances.text("silver"));
}
