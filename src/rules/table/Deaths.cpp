#include "rules/table/Deaths.h"

#include "rules/socketdata/SendXmlHelper.h"
#include "rules/table/GameLogicEngine.h"
#include "rules/table/TableRules.h"
#include "rules/util/ChatUtil.h"
#include "rules/util/KillRenWuConstant.h"

using Const = KillGameConst;
using Motions = KillRenWuConstant;

namespace {

constexpr int kLastWordsTicks = 20;
const QString kSavedByDoctor = "2";

QString step(const QString& text) { return ChatUtil::getSystemChatGameStepText(text); }
QString prompt(const QString& text) { return ChatUtil::getSystemChatPromptText(text); }

}  // namespace

// What a death shows on its victim's seat, and the line that tells of it: words before and after the name of
// the role. An agent takes along whom he guards, with motions of their own.
struct Deaths::Death {
  int motion = 0;
  const char *before = "", *after = "";
  int agentAlone = 0, agentWithOthers = 0, taken = 0;
  const char* saved = nullptr;     // the doctor came in time
  const char* nameless = nullptr;  // the role stays unknown
};

const QHash<int, Deaths::Death>& Deaths::deaths() {
  static const QHash<int, Death> deaths{
      {Const::DEAD_BY_KILLER,
       {Motions::RenWu_MC_Type_Dead_ShaRen, " was killed. The identity is “", "”!", 617, 618, 616,
        " was killed by werewolf but saved by doctor!"}},
      {Const::DEAD_BY_SNIPER,
       {Motions::RenWu_MC_Type_Dead_JuJi, " was shot by the sniper. The identity is “", "”!", 608, 609, 607}},
      {Const::DEAD_BY_DOCTOR,
       {Motions::RenWu_MC_Type_Dead_YiSheng503,
        " was killed by the doctor with a hollow needle. The identity is “", "”!", 620, 621, 619}},
      {Const::DEAD_BY_TERRORIST,
       {Motions::RenWu_MC_Type_Dead_KongBu803, " was killed in explosion by the terrorist. The identity is “",
        "”!", 611, 612, 610}},
      {Const::DEAD_BY_TERRORIST_BOMB_DOCTOR,
       {Motions::RenWu_MC_Type_Dead_YiSheng505, " was implicated by the terrorist. The identity is“", "”!"}},
      {Const::DEAD_BY_ZOMBIE,
       {Motions::RenWu_MC_Type_Dead_JiangShi1005, " was bitten and killed by three zombies. Identity：“",
        "”!", 605, 606, 604}},
      {Const::DEAD_BY_ZOMBIE_POISON,
       {Motions::RenWu_MC_Type_Dead_JiangShi1002, " was poisoned by zombie toxin. Identity：“", "”!"}},
      {Const::DEAD_BY_COWBOY,
       {Motions::RenWu_MC_Type_Dead_NiuZai701, " was shot by the cowboy. The identity is “", "”!", 614, 615,
        613, " was killed by the cowboy but saved by the doctor!"}},
      {Const::DEAD_BY_COWBOY_KILL_MYSELF,
       {Motions::RenWu_MC_Type_Dead_NiuZai702, "", "", 614, 615, 613,
        " was killed by the cowboy but saved by the doctor!"}},
      {Const::DEAD_BY_KIDNAPPER,
       {Motions::RenWu_MC_Type_Dead_SiPiao, " was killed by the kidnapper. The identity is “", "”!", 602, 603,
        601, " was killed by the kidnapper but saved by the doctor!"}},
      {Const::DEAD_BY_VOTE, {Motions::RenWu_MC_Type_Dead_GongJue, " was eliminated. Identity:“", "”!"}},
      {Const::DEAD_BY_RIOTPOLICE,
       {Motions::RenWu_MC_Type_Dead_Riotpolice1202,
        " was hit by successive smoke bombs and suffocated. The identity is “", "”!", 629, 630, 628, nullptr,
        " was hit by successive smoke bombs and suffocated!"}},
      {Const::DEAD_BY_PYROMANIA,
       {Motions::RenWu_MC_Type_Dead_Pyromania1302, " was burnt by Pyromania. The identity is “", "”!", 633,
        634, 632, nullptr, " was burnt by Pyromania!"}},
      {Const::DEAD_BY_TIANSHA,
       {Motions::RenWu_MC_Type_Dead_Dreadwind1502, " was killed by super power, his identity is \"", "\"!",
        639, 640, 601, nullptr, " was killed by super power!"}},
      {Const::DEAD_BY_TENGMO_1,
       {Motions::RenWu_MC_Type_Dead_Vinemagic1402, " was twined to death by vine, his identity is \"", "\"!",
        636, 637, 601, nullptr, " was twined to death by vine!"}},
      {Const::DEAD_BY_TENGMO_2,
       {Motions::RenWu_MC_Type_Dead_Vinemagic1402, " was twined to death by vine, his identity is \"", "\"!",
        636, 637, 601, nullptr, " was twined to death by vine!"}},
      {Const::DEAD_BY_TERRORIST_MYSELF, {Motions::RenWu_MC_Type_Dead_KongBu804}},
      {Const::DEAD_BY_DIVE, {}},
  };
  return deaths;
}

Deaths::Deaths(GameLogicEngine& engine)
    : engine_(engine),
      yiYanTimer_(
          [this] { engine_.scene.playYiYanInputDiaTimerMC(yiYanTimer_.count() * 360 / kLastWordsTicks); },
          [this] { sendLastWordsXml(engine_.scene.getYiYanInputText().isEmpty() ? "1" : "0"); }) {
  engine.scene.events().listen("SendYiYanEvent", this, [this] { sendLastWordsXml("0"); });
}

bool Deaths::handle(const ServerMessage& message) {
  static const MessageHandlers<Deaths> handlers = {
      {"MakePlayerDeadResult", &Deaths::makePlayerDeadResultToClient},
      {"PlayerLastWords", &Deaths::playerLastWordsToClient},
  };
  return handlers.handle(*this, message);
}

void Deaths::showRole(int chair, int role) {
  if (role >= 0) engine_.table.seat(chair).shenFen = role;
  engine_.scene.showChairIdUI(engine_.table, chair);
}

void Deaths::makePlayerDeadResultToClient(const ServerMessage& result) {
  UserTableEntity& table = engine_.table;
  const int actor = result.number("actionChairId"), target = result.number("targetChairId"),
            reason = result.number("deadReason"), role = result.number("shenFen");
  const bool isSaved = result.text("doctorSaveRes") == kSavedByDoctor;
  const int myRole = engine_.mySeat().shenFen;
  OneUserEntity& victim = table.seat(target);
  if (role != -1) showRole(target, role);
  grantLastWords(result.text("lastWordPlayerInfo"));
  victim.magicNumber = 0;
  if (isSaved)
    victim.deadFlg = 0;
  else if (reason != Const::DEAD_BY_TERRORIST_BOMB_DOCTOR)
    victim.deadFlg = 1;

  switch (reason) {  // what else belongs to some deaths
    case Const::DEAD_BY_SNIPER:
      if (myRole != Const::ShenFen_Type_JuJi) break;
      victim.currentOperateFlg = Const::RENWU_OPERATE_FLG_JUJI;
      engine_.touches.setTargets();
      break;
    case Const::DEAD_BY_TERRORIST:
      if (actor == table.chairId) table.hasActionFlg = 1;
      killTerrorist(actor, Motions::RenWu_MC_Type_Dead_KongBu802, step("Detonation was done!"));
      break;
    case Const::DEAD_BY_TERRORIST_MYSELF:
      if (target == table.chairId && myRole == Const::ShenFen_Type_KongBu) table.hasActionFlg = 1;
      break;
    case Const::DEAD_BY_TERRORIST_BOMB_DOCTOR:
      if (table.seat(actor).deadFlg == 0)
        killTerrorist(actor, Motions::RenWu_MC_Type_Dead_KongBu801,
                      step(deaths()[Const::DEAD_BY_DOCTOR].before +
                           Const::getShenFenNameByType(Const::ShenFen_Type_KongBu) + "”!"));
      victim.deadFlg = 1;
      showRole(target, Const::ShenFen_Type_YiSheng);
      break;
    case Const::DEAD_BY_DIVE:
      engine_.scene.showDefaultRenWu(target, Const::RENWU_XINGXIANG_STATIC_OFF);
      break;
    case Const::DEAD_BY_VOTE:
      engine_.phases.stopClock();
      break;
    default:
      break;
  }

  const auto found = deaths().constFind(reason);
  if (found != deaths().cend()) {
    if (role == Const::ShenFen_Type_TeGong && found->agentAlone > 0)
      dealTeGongDead(result.text("deadWithSpyInfo"), target, *found);
    else
      engine_.motions.push(target, found->motion);
    if (isSaved && found->saved) engine_.motions.pushRevival(target);
  }
  if (engine_.mySeat().deadFlg == 1) updateDeadPlayer();
  if (found != deaths().cend())
    engine_.tell(
        reason == Const::DEAD_BY_TERRORIST_MYSELF
            ? engine_.label(target) + step("Detonation failed. One self-destructs on the spot!")
        : reason == Const::DEAD_BY_COWBOY_KILL_MYSELF && !isSaved
            ? step("The cowboy ") + engine_.label(target) +
                  step(" discharged his pistol accidentally and shot himself.")
        : reason == Const::DEAD_BY_DIVE
            ? prompt("[Tip]Player ") + engine_.label(target) +
                  prompt(" was kicked out of the game for not making a move in a while. The Identity is “") +
                  Const::getShenFenNameByType(role) + prompt("”.")
            : lineOf(*found, target, role, isSaved));
  if (!TableRules::takesPart(table)) table.clearAllCanOperateFlg();
  for (int chair = 0; chair < Const::TABLE_SEAT_COUNT; ++chair)
    if (const OneUserEntity& seat = table.seat(chair);
        seat.uid > 0 && seat.gamePlayerFlg == 1 && seat.deadFlg == 1)
      engine_.scene.showTicketCount(chair, 0);
}

QString Deaths::lineOf(const Death& death, int chair, int role, bool isSaved) const {
  const QString name = Const::getShenFenNameByType(role);
  if (isSaved && death.saved) return engine_.label(chair) + step(death.saved);
  if (name.isEmpty() && death.nameless) return engine_.label(chair) + step(death.nameless);
  return engine_.label(chair) + step(death.before + name + death.after);
}

// The one who set off the bomb. His line comes before the victim's.
void Deaths::killTerrorist(int chair, int motion, const QString& line) {
  OneUserEntity& terrorist = engine_.table.seat(chair);
  terrorist.deadFlg = 1;
  terrorist.magicNumber = 0;
  showRole(chair, Const::ShenFen_Type_KongBu);
  engine_.motions.push(chair, motion);
  engine_.tell(engine_.label(chair) + line);
}

// Whom the agent guarded dies with him, unless the doctor or the agent himself prevents it:
// "<chair>_<role>_<doctor's result>_<saved by the agent>" joined by ",".
void Deaths::dealTeGongDead(const QString& deadWithSpyInfo, int agent, const Death& death) {
  const QStringList entries = deadWithSpyInfo.split(',', Qt::SkipEmptyParts);
  engine_.motions.push(agent, entries.isEmpty() ? death.agentAlone : death.agentWithOthers);
  for (const QString& entry : entries) {
    const QStringList fields = entry.split('_');
    const int chair = TableRules::chairOf(entry), role = fields.value(1, "-1").toInt();
    if (chair < 0) continue;
    OneUserEntity& guarded = engine_.table.seat(chair);
    guarded.magicNumber = 0;
    showRole(chair, role);
    if (fields.value(3) == "1") {
      engine_.motions.push(chair, Motions::RenWu_MC_Type_Dead_TeGong625);
      engine_.tell(step("The special agent saved ") + engine_.label(chair) +
                   step(" from collateral damage!"));
      continue;
    }
    const bool isSaved = fields.value(2) == kSavedByDoctor;
    if (!isSaved) guarded.deadFlg = 1;
    engine_.motions.push(chair, death.taken);
    if (!isSaved) {
      engine_.tell(engine_.label(chair) +
                   step("Collaterally killed since the special agent was killed. The identity is “" +
                        Const::getShenFenNameByType(role) + "”!"));
    } else if (engine_.table.gameStatus != Const::GAME_STATUS_NIGHT) {
      engine_.motions.pushRevival(chair);
    }
  }
}

// The player has died, now or before: what he may still do.
void Deaths::updateDeadPlayer() {
  engine_.chat.changeChatUIByGroup();
  engine_.scene.footer().closeGiftDiaUI();
  engine_.scene.footer().closeExpressionDiaUI();
  engine_.seats.showButtons();
  engine_.touches.showPyromaniaBurnBtn();
  engine_.touches.releaseMouse();
}

// Last words

// "<chair>_<id>" joined by ",": who may speak once his death has been seen, and the id that his words carry.
void Deaths::grantLastWords(const QString& list) {
  for (const QString& entry : list.split(',', Qt::SkipEmptyParts)) {
    const int chair = TableRules::chairOf(entry);
    if (chair < 0) continue;
    OneUserEntity& seat = engine_.table.seat(chair);
    seat.lastWordFlg = 1;
    if (chair != engine_.table.chairId) continue;
    seat.deadFlg = 1;
    seat.magicNumber = 0;
    engine_.syncIds.actionSynId = entry.section('_', 1, 1);
  }
}

void Deaths::beginLastWords(int chair) {
  OneUserEntity& seat = engine_.table.seat(chair);
  seat.deadFlg = 1;
  seat.magicNumber = 0;
  seat.lastWordFlg = 0;
  engine_.scene.showYiYanPop(chair, {});
  if (chair != engine_.table.chairId) return;
  engine_.touches.releaseMouse();
  engine_.scene.footer().closeChatInput(false);
  engine_.scene.showYiYanInputDiaUI();
  yiYanTimer_.start(kLastWordsTicks);
}

void Deaths::closeLastWords() {
  yiYanTimer_.stop();
  engine_.scene.removeYiYanInputDiaUI();
}

void Deaths::sendLastWordsXml(const QString& timeOver) {
  const QString words = engine_.scene.getYiYanInputText();
  closeLastWords();
  engine_.send(SendXmlHelper::buildClientPlayerSendLastWordsXml(
      engine_.table.tableId, engine_.player.uid, words, timeOver, engine_.syncIds.actionSynId));
}

// Words can come before their speaker's death has been seen here. Then nothing may empty the bubble any more.
void Deaths::playerLastWordsToClient(const ServerMessage& words) {
  const int chair = words.number("chairId");
  if (!TableRules::isRunning(engine_.table)) return;
  if (OneUserEntity& seat = engine_.table.seat(chair);
      seat.lastWordFlg == 1 && chair != engine_.table.chairId) {
    seat.deadFlg = 1;
    seat.lastWordFlg = 0;
  }
  if (words.text("content").isEmpty()) return engine_.scene.removeYiYanPop(chair);  // has kept silent
  engine_.tell(step("[Last Words]") + ChatUtil::getOneChairIdText(chair) + step(words.text("content")));
  engine_.scene.showYiYanPop(chair, words.text("content"));
}

// Whoever lives again has nothing to say for the moment.
void Deaths::revive(int chair) {
  OneUserEntity& seat = engine_.table.seat(chair);
  seat.deadFlg = 0;
  seat.magicNumber = 0;
  seat.lastWordFlg = 0;
  engine_.scene.removeYiYanPop(chair);
  if (chair != engine_.table.chairId) return;
  closeLastWords();
  engine_.chat.changeChatUIByGroup();
  engine_.seats.showButtons();
}
