/*
 * Passes chat lines, table passwords and proposals between the table and the rest of the game.
 * Lines for the table's chat are dropped while the player is in no game, and VIP chat goes to the
 * clans as well. A proposal comes from the server, is shown as a letter, and its answer goes back
 * over the game socket. The server then reports the outcome, which the proposer reads in a letter
 * and the table sees in its chat.
 */
#include "text/userplayer/TableRelay.h"

#include "platform/core/ShownText.h"
#include "rules/socketdata/MessageHandlers.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "rules/util/Characters.h"
#include "rules/util/ChatUtil.h"
#include "text/userplayer/ChoiceSeat.h"
#include "widgets/FamilyModule.h"

TableRelay::TableRelay(ChoiceSeat& seat) : seat_(seat) {
  GameLogicEngine& engine = seat.gameLogicEngine;
  engine.listen("ShowPasswdFormEvent", this, [this] { seat_.gameLobbyPopPane.showPasswdForm(); });
  seat.gameLobbyPopPane.listen("JoinGameByInputPwdEvent", this, [this] {
    // The form can outlast the game it was opened for, so the password is sent only if there still
    // is one.
    if (seat_.gameLogicEngine.inGame)
      seat_.gameLogicEngine.seats.sendSitDownXml(
          seat_.gameLobbyPopPane.getPasswdFormEventInfoObject().passwd);
  });
  engine.listen("MoneyNotEnoughEvent", this,
                [] { PublicCommonUICollection::ask(Characters::MONEY_NOT_ENOUGH); });
  proposal_.listen(this, &TableRelay::coupleAgreeOrRefuseEvent);
  engine.listen("BackChoiceTable", this, [this] {  // an answer from here would reach nobody at that table
    PublicCommonUICollection::takeBackLetters(proposal_);
  });
}

// False means that the message is none of these four and may belong to another handler.
bool TableRelay::handle(const ServerMessage& message) {
  static const MessageHandlers<TableRelay> handlers = {
      {"VipChat", &TableRelay::vipChatToClient},
      {"AnnouncementChat", &TableRelay::getAnnouncementChat},
      {"PlayerMakeProposal", &TableRelay::playerMakeProposalToClient},
      {"PlayerProposalReturn", &TableRelay::playerProposalReturnToClient},
  };
  return handlers.handle(*this, message);
}

void TableRelay::vipChatToClient(const ServerMessage& message) {
  const QString line =
      ChatUtil::getVipChatText(message.text("nickname"), message.text("chat"), message.text("vipLevel"));
  // An empty line means there is nothing to show. The two receivers are independent: a player
  // without a table still gets the line in the clan window, if that exists.
  if (line.isEmpty()) return;
  if (seat_.gameLogicEngine.inGame) seat_.gameLogicEngine.chat.addVip(line);
  if (const auto clans = seat_.moduleHost.find<FamilyModule>())
    clans->addChatContentText(FamilyModule::kVipChat, line);
}

void TableRelay::getAnnouncementChat(const ServerMessage& message) {
  if (seat_.gameLogicEngine.inGame && !message.text("announcement").isEmpty())
    seat_.gameLogicEngine.chat.addAnnouncement(
        ChatUtil::getColorText("#ffce25", message.text("announcement")));
}

void TableRelay::addLoudspeaker(const QString& kind, const QString& familyNickname, const QString& chat,
                                const char* color) {
  if (!seat_.gameLogicEngine.inGame) return;
  // Family "Foxes" and chat "Ann:hi" give "Local Broadcast --【Foxes-Ann:hi】"; without a family the
  // dash goes too. The outer brackets are added here in a colour of their own, so callers must
  // have replaced such brackets in the words already.
  const QString family = familyNickname.isEmpty() ? QString() : ownWords(familyNickname) + '-';
  seat_.gameLogicEngine.chat.addLoudspeaker(ChatUtil::getColorText("#ffff00", kind + "【" + family) +
                                            ChatUtil::getColorText(color, chat) +
                                            ChatUtil::getColorText("#ffff00", "】"));
}

void TableRelay::playerMakeProposalToClient(const ServerMessage& message) {
  const CoupleProposal proposal{.fromUid = message.number("uid"), .fromNickname = message.text("nickname")};
  // An answer needs somebody to go to, so a proposal without a valid uid or a nickname is dropped.
  if (proposal.fromUid <= 0 || proposal.fromNickname.isEmpty()) return;
  // One form serves all proposals, so it is filled by write and not at once. The function keeps
  // its own copy of the proposal, since the message may be gone when it runs.
  PublicCommonUICollection::showLetter({.form = &proposal_,
                                        .text = QString::number(proposal.fromUid),
                                        .write = [=, this] { proposal_.setObj(proposal); }});
}

void TableRelay::coupleAgreeOrRefuseEvent(const CoupleAgreeOrRefuseEvent& answer) {
  proposal_.removeFromParent();
  // The answer names the table, the player, and the uid and nickname of whoever proposed, taken
  // from the proposal that the form held.
  seat_.gameSocket.send(SendXmlHelper::buildPlayerProposalReturnXml(
      seat_.gameLogicEngine.table.tableId, seat_.myUserEntity.uid, answer.obj->fromUid,
      answer.obj->fromNickname, answer.operateFlg));
}

// The player who has proposed reads the answer, and everybody at the table sees what comes of it.
void TableRelay::playerProposalReturnToClient(const ServerMessage& answer) {
  // The "from" side has proposed and the "target" side has answered. Mind the order in the last
  // call below, where the answering one comes first.
  const TableGifts::Lover proposing{answer.number("fromuid"), answer.text("nickname"),
                                    answer.text("fromFamilyNickname")};
  const TableGifts::Lover answering{answer.number("targetUid"), answer.text("targetNickname"),
                                    answer.text("targetFamilyNickname")};
  const bool isAccepted = answer.text("flag") == "1";
  if (proposing.uid == seat_.myUserEntity.uid && !answering.nickname.isEmpty())
    PublicCommonUICollection::showLetter(
        {.form = &answer_,
         .text = answer.text("flag") + answering.nickname,
         .write = [this, answer, answering] { answer_.showAll(answer.text("flag"), answering.nickname); }});
  // The letter above reaches the proposer even away from a table; what follows needs one.
  if (!seat_.gameLogicEngine.inGame) return;
  TableGifts& gifts = seat_.gameLogicEngine.gifts;
  // The effect belongs to a yes alone, while the chat line is written for either answer.
  if (isAccepted)
    gifts.playYanHuoMCAndSound(KillGiftConstant::GIFT_ID_COUPLE_PRENSENT_RING,
                               KillGiftConstant::GIFT_TYPE_COUPLE_PRENSENT);
  gifts.showMakeCoupleInfoToPlayerChat(answering, proposing, isAccepted);
}
