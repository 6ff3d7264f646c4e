/*
 * Deals with the host of a table: who he is, the vote to change him, kicking, the table's settings
 * and the start of a game. Buttons and the settings dialog arrive as events and end in a message
 * to the server; changed settings are sent but not written to the local table here. The server's
 * news comes through handle, where the host's chair is stored for the later isHost tests. A vote
 * on kicking somebody notes his uid in accused_, so that stoodUp can withdraw the question.
 */
#include "rules/table/TableHost.h"

#include "platform/core/ShownText.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "rules/table/GameLogicEngine.h"
#include "rules/table/TableRules.h"
#include "rules/util/CommonMethod.h"
#include "rules/util/GameClientConst.h"

using Const = KillGameConst;

// What the dialog leaves open is none.
static bool isChange(const auto& chosen, const auto& current) {
  // Serves strings and lists, where empty means left open: "" against "1" is no change.
  return !chosen.isEmpty() && chosen != current;
}
// For numbers a negative value means left open, since 0 is a real choice: -1 against 8 is no
// change, 0 against 8 is one.
static bool isChange(int chosen, int current) { return chosen >= 0 && chosen != current; }

TableHost::TableHost(GameLogicEngine& engine) : engine_(engine) {
  Notifier& events = engine.scene.events();
  events.listen("FangZhuSetEvent", this, &TableHost::fangZhuSetEvent);
  events.listen(this, &TableHost::fangZhuSetQDEvent);
  events.listen("StartGameEvent", this, &TableHost::startGameEvent);
  events.listen("ZhuanFangZhuEvent", this, [this] { vote(Const::OPERATE_CHANGE_FANGZHU); });
  events.listen("CancelZhuanFangZhuEvent", this, [this] { vote(Const::OPERATE_CHANGE_FANGZHU_CANCEL); });
  events.listen("ClickVIPInviteBtnEvent", this, [this] {
    engine_.send(SendXmlHelper::buildVipYaoQingGameXml(engine_.table.tableId, engine_.player.uid));
  });
}

bool TableHost::handle(const ServerMessage& message) {
  static const MessageHandlers<TableHost> handlers = {
      {"FangZhuChairId", &TableHost::fangZhuChairIdToClient},
      {"ChangFangZhuangVoteInfo", &TableHost::changFangZhuangVoteInfoToClient},
      {"StartKickVote", &TableHost::fangZhuKickVipRequestToPlayer},
  };
  return handlers.handle(*this, message);
}

void TableHost::fangZhuChairIdToClient(const ServerMessage& host) {
  UserTableEntity& table = engine_.table;
  // Stored first, because every isHost test below must see the new host.
  table.fangZhu = host.number("fangZhuChairId");
  // A player who is not the host, or no longer, must not keep the dialog open.
  if (!TableRules::isHost(table)) engine_.scene.removeFangZhuSetDiaUI();
  if (table.tableType != GameClientConst::GameRoom_Type_REST && TableRules::isHost(table) &&
      !TableRules::isRunning(table))
    engine_.tellStep(
        "Host will be sent back to the main menu automatically if game doesn't start in 60 mins!");
  engine_.seats.showPlates();
  engine_.seats.showButtons();
}

void TableHost::showFangZhuKickBtn() {
  if (!TableRules::isHost(engine_.table))
    engine_.raise("RemoveFangZhuKickBtnEvent");
  else if (TableRules::isRunning(engine_.table))
    engine_.raise("ShowFangZhuKickDisableEffectEvent");
  else
    engine_.raise("ShowFangZhuKickNomalEffectEvent");
}

void TableHost::fangZhuKickFun(int uid) {
  // The message names a chair, not a uid. Looking it up now means that a player who has already
  // left gives no chair, and nobody who took his place is kicked.
  const int chair = engine_.table.getChairIdByUid(uid);
  if (chair >= 0)
    engine_.send(
        SendXmlHelper::buildClientFangZhuKickUserXml(engine_.table.tableId, engine_.player.uid, chair));
}

void TableHost::changFangZhuangVoteInfoToClient(const ServerMessage& votes) {
  // Any value but "1" ends the vote and takes the button away.
  if (votes.text("startVote") != "1") return engine_.scene.middle().removeZhuanFangZhuBtn();
  const bool isSeated = engine_.table.chairId >= 0;  // who watches sees no votes
  // Skipping empty parts keeps the count right: an empty text gives 0 voters, not 1, and "2,5,"
  // gives 2.
  const QStringList voters =
      isSeated ? votes.text("voteChairId").split(',', Qt::SkipEmptyParts) : QStringList();
  // Whole entries are compared, so chair 1 is not found in "11,12".
  engine_.scene.middle().showZhuanFangZhuBtn(voters.contains(QString::number(engine_.table.chairId)),
                                             int(voters.size()), votes.number("totalCount"));
}

void TableHost::fangZhuKickVipRequestToPlayer(const ServerMessage& request) {
  const QString tableId = request.text("tableId"), uid = request.text("userId");
  accused_ = uid.toInt();
  // The callback keeps the ids of the request, so the answer still names the table where the vote
  // began.
  engine_.scene.askForOthers(
      "Host started a vote on booting “" + ownWords(request.text("nickname")) +
          "” out of the room. Do you agree?",
      [this, tableId, uid] {
        engine_.send(SendXmlHelper::buildKickVipReturnXml(tableId, engine_.player.uid, uid));
      });
}

void TableHost::stoodUp(int uid) {
  if (uid == accused_) engine_.scene.stopAskingForOthers();
}

// Puts the table's values into the dialog's own structure, so that fangZhuSetQDEvent can compare
// the two field by field.
FangZhuSetQDFields TableHost::settingsOf(const UserTableEntity& table) {
  FangZhuSetQDFields settings{.chooseTableType = table.tableType,
                              .lastwordsFlag = table.lastwordsFlag,
                              .chooseFastFlag = table.fastFlag,
                              .chooseBGId = table.currentBGId,
                              .chooseLowScore = table.lowScore,
                              .vipFlag = table.vipFlag,
                              .ipFlag = table.ipFlag,
                              .passwordFlag = table.passwordFlag,
                              .pwdText = table.pwdText,
                              .maxPlayerCount = table.maxGamePlayerCount};
  // Splitting an empty text would give one empty entry, and so a role that nobody chose.
  if (!table.userDefinedShenFen.isEmpty())
    for (const QString& role : table.userDefinedShenFen.split(','))
      settings.userDefinedShenFen += CommonMethod::wholeNumber(role);
  return settings;
}

void TableHost::fangZhuSetEvent() {
  engine_.touches.releaseMouse();
  if (TableRules::isHost(engine_.table) && !TableRules::isRunning(engine_.table))
    engine_.scene.showFangZhuSetDiaUI(engine_.table);
}

// Only what differs from the table's settings is worth a message, which then carries all of them.
void TableHost::fangZhuSetQDEvent(const FangZhuSetQDEvent& choice) {
  engine_.scene.removeFangZhuSetDiaUI();
  using Settings = FangZhuSetQDFields;
  const UserTableEntity& table = engine_.table;
  const Settings current = settingsOf(table);
  // Applies each member to both sides and stops at the first difference. A new setting must also
  // join the list below, or a change to it alone is never sent.
  const auto differs = [&](auto... settings) {
    return (isChange(choice.*settings, current.*settings) || ...);
  };
  // Compared apart from the rest, since the text counts only while the flag is "1", and there even
  // an empty one is a change. Switching the flag itself is found by the list below.
  const bool hasNewPassword = choice.passwordFlag == "1" && choice.pwdText != current.pwdText;
  if (!hasNewPassword &&
      !differs(&Settings::chooseTableType, &Settings::lastwordsFlag, &Settings::chooseFastFlag,
               &Settings::chooseBGId, &Settings::chooseLowScore, &Settings::vipFlag, &Settings::ipFlag,
               &Settings::passwordFlag, &Settings::maxPlayerCount, &Settings::userDefinedShenFen))
    return;
  // Back to the comma form that settingsOf takes apart.
  QStringList roles;
  for (const int role : choice.userDefinedShenFen) roles += QString::number(role);
  engine_.send(SendXmlHelper::buildClientFangZhuSetRoomInfoXml(
      table.tableId, engine_.player.uid, choice.pwdText, choice.chooseBGId, choice.chooseTableType,
      choice.chooseFastFlag, choice.chooseLowScore, roles.join(','), choice.passwordFlag, choice.vipFlag,
      choice.ipFlag, choice.lastwordsFlag, choice.maxPlayerCount));
}

void TableHost::startGameEvent() {
  engine_.touches.releaseMouse();
  engine_.send(SendXmlHelper::buildClientFangZhuStartGameXml(engine_.table.tableId, engine_.player.uid));
}

// Asking for a change of host and taking that back are the same message; only the flag differs.
void TableHost::vote(const QString& voteFlag) {
  engine_.touches.releaseMouse();
  engine_.send(SendXmlHelper::buildClientPlayerChangeFangZhuVoteXml(engine_.table.tableId, engine_.player.uid,
                                                                    voteFlag));
}
