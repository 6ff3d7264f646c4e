/*
 * Turns what the server reports about the night into marks on the seats, motions and chat lines.
 * The handler is picked by message name and writes to the table that all parts of the engine
 * share. Only then does it ask touches for new targets and icons, since these are worked out from
 * the table. Motions are queued per seat, so several results for one figure play in turn. The
 * steps that several roles share sit in haveActed, useOneAction and teamVote.
 */
#include "rules/table/NightResults.h"

#include "rules/table/GameLogicEngine.h"
#include "rules/table/GameRole.h"
#include "rules/table/TableRules.h"
#include "rules/util/ChatUtil.h"
#include "rules/util/KillRenWuConstant.h"

using Const = KillGameConst;
using Motions = KillRenWuConstant;

namespace {

QString team(const QString& text) { return ChatUtil::getTeamChatText(text); }

// A type that is not listed gives a null pointer, which cowboyKillOverToClient tests before it
// writes a line.
const QHash<QString, const char*> kBulletWords{
    {Const::BULLET_TYPE_EMPTY, "You failed to pick the bullet!"},
    {Const::BULLET_TYPE_NORMAL, "You've picked the bullet. The target is locked!"},
    {Const::BULLET_TYPE_LUCKY,
     "You've picked X2 bullet. The target is locked. You have another chance to choose!"},
    {Const::BULLET_TYPE_BAD,
     "You've picked a bad bullet. You discharge the pistol accidentally and shoot yourself!"},
};

}  // namespace

// The map is built at the first call and holds only method pointers; the object comes in with each
// call. A new message needs its entry here besides its method, for nothing else calls these
// handlers.
bool NightResults::handle(const ServerMessage& message) {
  static const MessageHandlers<NightResults> handlers = {
      {"PlayerPoliceTicketOver", &NightResults::playerPoliceTicketOverToClient},
      {"PoliceCheckResult", &NightResults::policeCheckResultToClient},
      {"PlayerKillerTicketOver", &NightResults::playerKillerTicketOverToClient},
      {"PlayerDoctorSaveOver", &NightResults::playerDoctorSaveOverToClient},
      {"DoctorActionResult", &NightResults::doctorActionResultToClient},
      {"SniperRemainShootCount", &NightResults::sniperRemainShootCountToClient},
      {"SpySaveOver", &NightResults::spySaveOverToClient},
      {"SpySaveResult", &NightResults::spySaveResultToClient},
      {"CowboyKillOver", &NightResults::cowboyKillOverToClient},
      {"KidnapResult", &NightResults::kidnapResultToClient},
      {"ZombieWorryOver", &NightResults::zombieWorryOverToClient},
      {"PlayerComeToZombie", &NightResults::playerComeToZombieToClient},
      {"RiotpoliceActionResult", &NightResults::riotpoliceActionResultToClient},
      {"RiotpoliceRemainShellCount", &NightResults::riotpoliceRemainShellCountToClient},
      {"PyromaniaActionResult", &NightResults::pyromaniaActionResultToClient},
      {"PyromaniaRemainFireCount", &NightResults::pyromaniaRemainFireCountToClient},
      {"TengMoActionResult", &NightResults::tengMoActionResultToClient},
      {"TianShaActionResult", &NightResults::tianShaActionResultToClient},
      {"TianShaSaveResult", &NightResults::tianShaSaveResultToClient},
      {"TianShaSkillType", &NightResults::tianShaSkillTypeToClient},
      {"ExposeNaughtyKidChairId", &NightResults::exposeNaughtyKidChairIdToClient},
  };
  return handlers.handle(*this, message);
}

// The mark goes onto the seat before the icon is asked for: showOperateIcon reads it back and
// draws it only if it equals the action of the player's own role.
void NightResults::haveActed(int roleNumber, int chair) {
  const GameRole& role = GameRole::of(roleNumber);
  engine_.table.hasActionFlg = 1;
  // skillType is what tianShaSkillTypeToClient stored last, so a change of skill affects the next
  // mark, not those already set.
  engine_.table.seat(chair).currentOperateFlg = role.actionWith(engine_.table.skillType);
  engine_.touches.setTargets();
  engine_.touches.showOperateIcon(chair);
  // A role whose hit is 0 still leaves its mark and icon, but the figure does nothing.
  if (role.hit > 0) engine_.motions.push(chair, role.hit);
}

// The count is read twice: as a number for the table, where playBanner finds it later, and as text
// for the chat line. It is stored before setTargets, which works from the table.
void NightResults::useOneAction(int role, const ServerMessage& message) {
  engine_.table.hasActionFlg = 1;
  engine_.table.remainActionCount = message.number("remainCount");
  engine_.touches.setTargets();
  tellActionsLeft(role, message.text("remainCount"), true);
}

// Just used with "0" left gives lastAction; just used with "2" left gives actionsLeft with 2 in
// place of %1. If nothing was used, "0" also gives actionsLeft. A text that is no number counts as
// 0.
void NightResults::tellActionsLeft(int role, const QString& count, bool isUsed) {
  const QString words =
      isUsed && count.toInt() == 0 ? GameRole::of(role).lastAction : GameRole::of(role).actionsLeft;
  // A count below zero, such as "-1", writes no line, and neither does a role without words for
  // the case.
  if (!words.isEmpty() && count.toInt() >= 0)
    engine_.scene.footer().addChatContentText(Const::CHAT_UI_TYPE_PINGMIN,
                                              team(QString(words).replace("%1", count)));
}

// The votes of the two teams

void NightResults::teamVote(int roleNumber, const ServerMessage& vote) {
  // Both teams vote along this one path; the role supplies the chat channel, the words and the
  // mark.
  const GameRole& role = GameRole::of(roleNumber);
  UserTableEntity& table = engine_.table;
  const int voter = vote.number("actionChairId"), target = vote.number("choseChairId");
  // Only the player's own vote uses up his action. Those of his team mates are shown and marked
  // just the same.
  if (voter == table.chairId) table.hasActionFlg = 1;
  engine_.scene.footer().addChatContentText(role.chat,
                                            engine_.label(voter) + team(role.vote) + engine_.label(target));
  // A second vote for the same target overwrites the first voter here, so the seat names the
  // latest one. The number of votes comes from the server's ticketCount and is not counted from
  // the seats.
  table.seat(target).actionChairId = voter;
  table.seat(target).currentOperateFlg = role.action;
  engine_.touches.setTargets();
  engine_.scene.showVotePlate(voter, target);
  engine_.scene.showTicketCount(target, vote.number("ticketCount"));
}

void NightResults::playerPoliceTicketOverToClient(const ServerMessage& vote) {
  teamVote(Const::ShenFen_Type_JingCha, vote);
}
void NightResults::playerKillerTicketOverToClient(const ServerMessage& vote) {
  teamVote(Const::ShenFen_Type_ShaShou, vote);
}

// showCheckedRole sets no currentOperateFlg, so the icon appears only if the seat still carries a
// mark from before, such as the one of teamVote.
void NightResults::policeCheckResultToClient(const ServerMessage& result) {
  engine_.scene.removeAllVotes();
  showCheckedRole(result.number("resultChairId"), result.number("shenFenType"));
  engine_.touches.showOperateIcon(result.number("resultChairId"));
}

// The role is stored before showChairIdUI, which draws from the table. It stays on the seat, where
// later lines, such as the doctor's, take the name from it.
void NightResults::showCheckedRole(int chair, int role) {
  engine_.table.seat(chair).shenFen = role;
  engine_.scene.showChairIdUI(engine_.table, chair);
  engine_.scene.footer().addChatContentText(
      Const::CHAT_UI_TYPE_JINGCHA,
      engine_.label(chair) + team("'s identity is “") + Const::getShenFenNameByType(role) + team("”"));
  engine_.motions.push(chair, Motions::RenWu_MC_Type_Static);
}

// The doctor, the sniper, the agent

void NightResults::playerDoctorSaveOverToClient(const ServerMessage& action) {
  // Here setTargets runs twice, and the second run already has the new count.
  haveActed(Const::ShenFen_Type_YiSheng, action.number("choseChairId"));
  useOneAction(Const::ShenFen_Type_YiSheng, action);
}

// "1" brings the dead back. "0" means a needle for the living if deadFlg is 0, otherwise a failed
// rescue. Any other text changes nothing.
void NightResults::doctorActionResultToClient(const ServerMessage& result) {
  const int chair = result.number("resultChairId");
  OneUserEntity& seat = engine_.table.seat(chair);
  if (result.text("resurgence") == "1") {
    engine_.deaths.revive(chair, result.number("deadReason"));
  } else if (result.text("resurgence") == "0" && seat.deadFlg == 0) {
    engine_.tellStep("@ was needled once by doctor!", chair);
    engine_.motions.push(chair, Motions::RenWu_MC_Type_Dead_YiSheng502);
  } else if (result.text("resurgence") == "0") {
    engine_.tellStep("@The doctor failed to save the dead, whose identity is “" +
                         Const::getShenFenNameByType(seat.shenFen) + "”!",
                     chair);
    // It is the motion that pushRevival begins with, but no YiSheng504 follows it, so the figure
    // does not get up.
    engine_.motions.push(chair, Motions::RenWu_MC_Type_Dead_YiSheng501);
  }
}

void NightResults::sniperRemainShootCountToClient(const ServerMessage& count) {
  useOneAction(Const::ShenFen_Type_JuJi, count);
}

void NightResults::spySaveOverToClient(const ServerMessage& action) {
  haveActed(Const::ShenFen_Type_TeGong, action.number("choseChairId"));
}

void NightResults::spySaveResultToClient(const ServerMessage& result) {
  const int chair = result.number("chairId"), attacker = result.number("killerShenFenType");
  // This is the role of the attacker, not of the agent: the words and the motion depend on whose
  // attack was prevented.
  const GameRole& role = GameRole::of(attacker);
  // A role with no prevented hit ends here, before any mark, line or motion.
  if (role.preventedHit == 0) return;
  // Only a player who is a sniper himself gets the mark of the prevented shot. Everybody else who
  // is told gets the line and the motion alone.
  if (attacker == Const::ShenFen_Type_JuJi && engine_.mySeat().shenFen == Const::ShenFen_Type_JuJi) {
    engine_.table.seat(chair).currentOperateFlg = Const::RENWU_OPERATE_FLG_JUJI;
    engine_.touches.setTargets();
  }
  engine_.tellStep(role.prevented, chair);
  engine_.motions.push(chair, role.preventedHit);
}

// The cowboy, the kidnapper, the zombies

// A lucky bullet leaves him one more shot, under another id.
void NightResults::cowboyKillOverToClient(const ServerMessage& shot) {
  const int chair = shot.number("choseChairId");
  const QString bullet = shot.text("bulletType");
  // SeatTouches::act sends this id with the next action, so the second shot after a lucky bullet
  // goes out under the new one.
  engine_.syncIds.actionSynId = shot.text("synId");
  // A lucky bullet sets the flag back to 0, and any other type sets it to 1, the empty one
  // included. That is why setTargets below runs even when no seat was marked.
  engine_.table.hasActionFlg = bullet != Const::BULLET_TYPE_LUCKY;
  if (bullet != Const::BULLET_TYPE_EMPTY) {
    engine_.table.seat(chair).currentOperateFlg = Const::RENWU_OPERATE_FLG_QIANGJI;
    engine_.touches.showOperateIcon(chair);
  }
  engine_.touches.setTargets();
  if (const char* words = kBulletWords.value(bullet))
    engine_.scene.footer().addChatContentText(Const::CHAT_UI_TYPE_PINGMIN, team(words));
  engine_.scene.playCenterNiuZaiBulletMC(bullet);
}

void NightResults::kidnapResultToClient(const ServerMessage& result) {
  UserTableEntity& table = engine_.table;
  const int kidnapper = result.number("actionChairId"), chair = result.number("choseChairId");
  engine_.tellStep("@You're kidnapped tonight and cannot do anything!", chair);
  OneUserEntity& seat = table.seat(chair);
  seat.actionChairId = kidnapper;
  // clearNightMarks empties currentOperateFlg for most roles, but continueOperateFlg stays until
  // isKidnapped picks the seat for release. While it is set, showOperateIcon does not remove the
  // seat's icon to make room for another.
  seat.continueOperateFlg = seat.currentOperateFlg = Const::RENWU_OPERATE_FLG_BANGJIA;
  seat.operateDayCount = table.gameDayCount;
  if (kidnapper == table.chairId && engine_.mySeat().shenFen == Const::ShenFen_Type_BangFei)
    table.hasActionFlg = 1;
  engine_.touches.setTargets();
  // With a day count of 0 the seat is marked, but no icon is shown.
  if (seat.operateDayCount > 0) engine_.scene.showKidnappedIcon(chair, false);
  engine_.touches.showPyromaniaBurnBtn();
  // The new victim had his flag set above and so keeps his icon. The loop takes it from those
  // seated players who are no longer held.
  for (const OneUserEntity& other : table.seats)
    if (other.uid > 0 && other.continueOperateFlg.isEmpty()) engine_.scene.removeKidnappedIcon(other.chairId);
}

void NightResults::zombieWorryOverToClient(const ServerMessage& action) {
  haveActed(Const::ShenFen_Type_JiangShi, action.number("choseChairId"));
}

// Only zombies are told, so the player is one from now on, whoever has just joined them.
void NightResults::playerComeToZombieToClient(const ServerMessage& player) {
  UserTableEntity& table = engine_.table;
  const int chair = player.number("chairId");
  // The exchange stores the new role and hands back the old one. At the first such message they
  // differ and the player joins the team chat; at later ones, about other newcomers, the old role
  // is already the zombie's and he does not join again.
  const int role = std::exchange(engine_.mySeat().shenFen, Const::ShenFen_Type_JiangShi);
  table.myGroup = Const::GROUP_JIANGSHI;
  // The player's own seat is redrawn, not that of the newcomer, whose role is not written here
  // unless he is the player.
  engine_.scene.showChairIdUI(table, table.chairId);
  if (role != Const::ShenFen_Type_JiangShi) engine_.chat.joinTeam();
  if (chair == table.chairId)
    engine_.scene.footer().addChatContentText(Const::CHAT_UI_TYPE_JIANGSHI, team("You've become a zombie."));
  if (player.text("type") == "0") engine_.motions.push(chair, Motions::RenWu_MC_Type_Dead_JiangShi1001);
  if (player.text("type") == "1") engine_.motions.push(chair, Motions::RenWu_MC_Type_Dead_JiangShi1004);
}

// Smoke and fire

void NightResults::riotpoliceActionResultToClient(const ServerMessage& smoke) {
  const GameRole& role = GameRole::of(Const::ShenFen_Type_Riotpolice);
  QStringList labels;
  // One message can name several seats. They share a single chat line, their labels joined by
  // commas, and an empty list writes none.
  for (const auto& [chair, fields] : TableRules::entriesOf(smoke.text("choseChairId"))) {
    // This flag outlasts clearNightMarks, which empties only currentOperateFlg.
    engine_.table.seat(chair).yanWuOperateFlg = "1";
    engine_.table.seat(chair).currentOperateFlg = role.action;
    labels += engine_.label(chair);
    // With a motion, the icon waits for its end, when SeatMotions shows it. Without one it is
    // shown at once, but only at night.
    if (smoke.text("showMovie") == "1")
      engine_.motions.push(chair, role.hit);  // ends in smoke that stays
    else if (TableRules::isPhaseAtNight(engine_.table))
      engine_.scene.showYanWuIcon(chair);
  }
  if (!labels.isEmpty())
    engine_.tell(labels.join(',') + ChatUtil::getSystemChatGameStepText(" is surrounded by smoke!"));
  engine_.touches.showPyromaniaBurnBtn();
}

void NightResults::riotpoliceRemainShellCountToClient(const ServerMessage& count) {
  useOneAction(Const::ShenFen_Type_Riotpolice, count);
}

void NightResults::pyromaniaActionResultToClient(const ServerMessage& marks) {
  engine_.table.hasActionFlg = 1;
  engine_.scene.middle().showPyromaniaBurnBtn(false);
  const GameRole& role = GameRole::of(Const::ShenFen_Type_Pyromania);
  // The list is kept because it is needed again after the loop: an empty one uses up the action
  // but leaves the targets alone.
  const auto chosen = TableRules::entriesOf(marks.text("choseChairId"));
  for (const auto& [chair, fields] : chosen) {
    OneUserEntity& seat = engine_.table.seat(chair);
    // The two flags part later: clearNightMarks can empty currentOperateFlg, while fireOperateFlg
    // stays until the seats are burnt and pyromaniaRemainFireCountToClient clears it.
    seat.fireOperateFlg = seat.currentOperateFlg = role.action;
    engine_.touches.showOperateIcon(chair);
    if (marks.text("showMovie") == "1") engine_.motions.push(chair, role.hit);
  }
  if (!chosen.isEmpty()) engine_.touches.setTargets();
}

void NightResults::pyromaniaRemainFireCountToClient(const ServerMessage& count) {
  if (count.text("type") != "1") {  // he has marked somebody, not burnt them
    engine_.table.hasActionFlg = 1;
    engine_.table.remainActionCount = count.number("remainCount");
    return;
  }
  // The marks go before useOneAction, whose setTargets then finds these seats unmarked. Empty
  // seats and those whose gamePlayerFlg is not 1 are passed over and keep what they have.
  for (OneUserEntity& seat : engine_.table.seats) {
    if (seat.uid <= 0 || seat.gamePlayerFlg != 1) continue;
    seat.fireOperateFlg.clear();
    seat.currentOperateFlg.clear();
    engine_.scene.removeOperateIcon(seat.chairId);
  }
  useOneAction(Const::ShenFen_Type_Pyromania, count);
}

// The vine, the dreadwind, the kid

void NightResults::tengMoActionResultToClient(const ServerMessage& action) {
  haveActed(Const::ShenFen_Type_Vinemagic, action.number("choseChairId"));
}

void NightResults::tianShaActionResultToClient(const ServerMessage& action) {
  haveActed(Const::ShenFen_Type_Dreadwind, action.number("choseChairId"));
}

// killerShenFenType is a role number, not a seat: it gives the name in the line and goes along
// with the motion.
void NightResults::tianShaSaveResultToClient(const ServerMessage& result) {
  const int chair = result.number("chairId"), attacker = result.number("killerShenFenType");
  engine_.scene.footer().addChatContentText(
      Const::CHAT_UI_TYPE_SYSTERM, team("Dreadwind absorded ") + engine_.label(chair) +
                                       team("'s attack from " + Const::getShenFenNameByType(attacker) + "!"));
  // The whole motion is written out because push(chair, number) has no place for the absorbed
  // role.
  engine_.motions.push({.chairId = chair,
                        .motionNumber = Motions::RenWu_MC_Type_Dead_Dreadwind1501,
                        .absorbedShenFen = attacker});
}

// Nothing is shown yet; haveActed reads the skill when it chooses the mark.
void NightResults::tianShaSkillTypeToClient(const ServerMessage& skill) {
  engine_.table.skillType = skill.text("skillType");
}

// The role is stored first because showChairIdUI draws it from the table. No chat line goes with
// it.
void NightResults::exposeNaughtyKidChairIdToClient(const ServerMessage& kid) {
  engine_.table.seat(kid.number("chairId")).shenFen = Const::ShenFen_Type_Naughtykid;
  engine_.scene.showChairIdUI(engine_.table, kid.number("chairId"));
  engine_.motions.push(kid.number("chairId"), Motions::RenWu_MC_Type_Dead_Naughtykid1601);
}
