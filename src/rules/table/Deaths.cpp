/*
 * Turns the server's word of a death into flags on a seat, a motion and a line of chat; the table
 * kDeaths says what belongs to which reason. makePlayerDeadResultToClient leads: it sets the
 * victim's state, lets applyReason add what is particular to the reason, then pushes motions and
 * tells the line. Last words take two steps: the death result flags who may speak, and
 * beginLastWords, called later, opens the player's input and starts the countdown that ends in
 * sendLastWordsXml. The seats in engine_.table are the state shared with the rest of the engine.
 */
#include "rules/table/Deaths.h"

#include "platform/core/ShownText.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "rules/table/GameLogicEngine.h"
#include "rules/table/TableRules.h"
#include "rules/util/ChatUtil.h"
#include "rules/util/KillRenWuConstant.h"
#include "terms/Terms.h"

using Const = KillGameConst;
using Motions = KillRenWuConstant;

namespace {

// Whole ticks; the division drops a remainder, so 10000 would give 10 ticks of 960. It must stay
// at least 1, because the dial's angle is divided by it.
constexpr int kLastWordsTicks = terms::LAST_WORDS / Countdown::kTick;
// Stands both in the result's doctorSaveRes and in the third field of an entry of deadWithSpyInfo.
const QString kSavedByDoctor = "2";

// What a death looks like, and the lines that tell of it: "@" is the one who died, "%1" his role.
struct Death {
  // An agent takes along whom he guards: his own motion without and with others, and theirs.
  struct Agent {
    // Zeros mean that the reason has no motions of its own for an agent; he then dies with the
    // row's ordinary motion.
    int alone = 0, withOthers = 0, taken = 0;
  };

  int reason = 0;
  int motion = 0;  // who comes later sees its last pose
  const char* words = "";
  const char* nameless = nullptr;  // where the role stays unknown
  const char* saved = nullptr;     // the doctor came in time
  const char* revived = nullptr;   // or afterwards
  Agent agent = {};
  bool isPartOfAnother = false;  // which is told instead
};
// One row for a reason, in any order, since deathBy searches by reason. A motion entered here also
// counts as a death in isDeath. A row without `saved` gets neither a rescue line nor a revival
// from the death result, even if the doctor's result says saved.
constexpr Death kDeaths[] = {
    {.reason = Const::DEAD_BY_KILLER,
     .motion = Motions::RenWu_MC_Type_Dead_ShaRen,
     .words = "@ was killed. The identity is “%1”!",
     .saved = "@ was killed by werewolf but saved by doctor!",
     .agent = {617, 618, 616}},
    {.reason = Const::DEAD_BY_SNIPER,
     .motion = Motions::RenWu_MC_Type_Dead_JuJi,
     .words = "@ was shot by the sniper. The identity is “%1”!",
     .agent = {608, 609, 607}},
    {.reason = Const::DEAD_BY_DOCTOR,
     .motion = Motions::RenWu_MC_Type_Dead_YiSheng503,
     .words = "@ was killed by the doctor with a hollow needle. The identity is “%1”!",
     .agent = {620, 621, 619}},
    {.reason = Const::DEAD_BY_TERRORIST,
     .motion = Motions::RenWu_MC_Type_Dead_KongBu803,
     .words = "@ was killed in explosion by the terrorist. The identity is “%1”!",
     .agent = {611, 612, 610}},
    {.reason = Const::DEAD_BY_TERRORIST_MYSELF,
     .motion = Motions::RenWu_MC_Type_Dead_KongBu804,
     .words = "@Detonation failed. One self-destructs on the spot!"},
    {.reason = Const::DEAD_BY_TERRORIST_BOMB_SUCCESS,
     .motion = Motions::RenWu_MC_Type_Dead_KongBu802,
     .words = "@Detonation was done!",
     .isPartOfAnother = true},
    {.reason = Const::DEAD_BY_TERRORIST_BOMB_DOCTOR,
     .motion = Motions::RenWu_MC_Type_Dead_YiSheng505,
     .words = "@ was implicated by the terrorist. The identity is“%1”!"},
    {.reason = Const::DEAD_BY_DOCTOR_KILL_TERRORIST,
     .motion = Motions::RenWu_MC_Type_Dead_KongBu801,
     .words = "@ was killed by the doctor with a hollow needle. The identity is “%1”!",
     .isPartOfAnother = true},
    {.reason = Const::DEAD_BY_ZOMBIE,
     .motion = Motions::RenWu_MC_Type_Dead_JiangShi1005,
     .words = "@ was bitten and killed by three zombies. Identity：“%1”!",
     .agent = {605, 606, 604}},
    {.reason = Const::DEAD_BY_ZOMBIE_POISON,
     .motion = Motions::RenWu_MC_Type_Dead_JiangShi1002,
     .words = "@ was poisoned by zombie toxin. Identity：“%1”!"},
    {.reason = Const::DEAD_BY_COWBOY,
     .motion = Motions::RenWu_MC_Type_Dead_NiuZai701,
     .words = "@ was shot by the cowboy. The identity is “%1”!",
     .saved = "@ was killed by the cowboy but saved by the doctor!",
     .agent = {614, 615, 613}},
    {.reason = Const::DEAD_BY_COWBOY_KILL_MYSELF,
     .motion = Motions::RenWu_MC_Type_Dead_NiuZai702,
     .words = "The cowboy @ discharged his pistol accidentally and shot himself.",
     .saved = "@ was killed by the cowboy but saved by the doctor!",
     .agent = {614, 615, 613}},
    {.reason = Const::DEAD_BY_KIDNAPPER,
     .motion = Motions::RenWu_MC_Type_Dead_SiPiao,
     .words = "@ was killed by the kidnapper. The identity is “%1”!",
     .saved = "@ was killed by the kidnapper but saved by the doctor!",
     .agent = {602, 603, 601}},
    {.reason = Const::DEAD_BY_SPY,
     .motion = Motions::RenWu_MC_Type_Dead_TeGong616,
     .words = "@Collaterally killed since the special agent was killed. The identity is “%1”!",
     .revived = "@ was involved by special agent but saved by doctor!",
     .isPartOfAnother = true},
    {.reason = Const::DEAD_BY_DIVE},  // without a motion, and told in red
    {.reason = Const::DEAD_BY_VOTE,
     .motion = Motions::RenWu_MC_Type_Dead_GongJue,
     .words = "@ was eliminated. Identity:“%1”!"},
    {.reason = Const::DEAD_BY_RIOTPOLICE,
     .motion = Motions::RenWu_MC_Type_Dead_Riotpolice1202,
     .words = "@ was hit by successive smoke bombs and suffocated. The identity is “%1”!",
     .nameless = "@ was hit by successive smoke bombs and suffocated!",
     .revived = "@ was stifled by riot police but saved by doctor!",
     .agent = {629, 630, 628}},
    {.reason = Const::DEAD_BY_PYROMANIA,
     .motion = Motions::RenWu_MC_Type_Dead_Pyromania1302,
     .words = "@ was burnt by Pyromania. The identity is “%1”!",
     .nameless = "@ was burnt by Pyromania!",
     .revived = "@ was burned by pyromania but saved by doctor!",
     .agent = {633, 634, 632}},
    {.reason = Const::DEAD_BY_TIANSHA,
     .motion = Motions::RenWu_MC_Type_Dead_Dreadwind1502,
     .words = "@ was killed by super power, his identity is \"%1\"!",
     .nameless = "@ was killed by super power!",
     .agent = {639, 640, 601}},
    {.reason = Const::DEAD_BY_TENGMO_1,
     .motion = Motions::RenWu_MC_Type_Dead_Vinemagic1402,
     .words = "@ was twined to death by vine, his identity is \"%1\"!",
     .nameless = "@ was twined to death by vine!",
     .revived = "@ was twined to death by vine, but saved by doctor!",
     .agent = {636, 637, 601}},
};
// Stands in for a reason that has no row: no motion and no line, while the seat's flags still
// change as with other deaths.
constexpr Death kUntold{.isPartOfAnother = true};

const Death& deathBy(int reason) {
  // Both reasons share one row, so the second needs no copy that could drift away from the first.
  if (reason == Const::DEAD_BY_TENGMO_2) reason = Const::DEAD_BY_TENGMO_1;
  const auto death = std::ranges::find(kDeaths, reason, &Death::reason);
  return death == std::end(kDeaths) ? kUntold : *death;
}

}  // namespace

// The dial gets an angle: with a limit of 10 ticks, count 3 gives 3 * 360 / 10 = 108. When the
// time is up, words already typed go out with "0", just as if the player had sent them himself; an
// empty input goes out with "1".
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

bool Deaths::isDeath(int motion) {
  // Rows without a motion or without an agent hold 0, so 0 has to be ruled out first or it would
  // match them. The same motion may stand in several rows, as 601 does, because the question here
  // is whether it is a death and not which one.
  return motion > 0 && std::ranges::any_of(kDeaths, [=](const Death& death) {
           const auto& [alone, withOthers, taken] = death.agent;
           return motion == death.motion || motion == alone || motion == withOthers || motion == taken;
         });
}

// Defined here because the table of deaths is here. It is narrower than isDeath: the excluded
// motion is the ordinary one of DEAD_BY_ZOMBIE, which isDeath accepts.
bool KillRenWuConstant::isDeadMotion(int motionNumber) {
  return Deaths::isDeath(motionNumber) && motionNumber != RenWu_MC_Type_Dead_JiangShi1005;
}

int Deaths::poseOf(int reason) { return deathBy(reason).motion; }

void Deaths::makePlayerDeadResultToClient(const ServerMessage& result) {
  // The order matters. grantLastWords may set the player's own deadFlg, and the target's flag is
  // written after it, so the doctor's result decides for the target. applyReason comes later
  // still, because it may overrule that flag and because the bomber's motion and line have to
  // precede the victim's.
  UserTableEntity& table = engine_.table;
  const int target = result.number("targetChairId"), reason = result.number("deadReason"),
            role = result.number("shenFen");
  const bool isSaved = result.text("doctorSaveRes") == kSavedByDoctor;
  const Death& death = deathBy(reason);
  // With -1 the seat keeps the role it has, and the line below is told with whatever name
  // getShenFenNameByType has for -1; if that is empty, `nameless` is preferred.
  if (role != -1) showRole(target, role);
  grantLastWords(result.text("lastWordPlayerInfo"));
  table.seat(target).magicNumber = 0;
  table.seat(target).deadFlg = !isSaved;
  applyReason(reason, result.number("actionChairId"), target);

  // An agent goes his own way only where the row has motions for him. Killed by DEAD_BY_VOTE, for
  // example, he falls through to the ordinary motion and deadWithSpyInfo is not read.
  if (role == Const::ShenFen_Type_TeGong && death.agent.alone > 0)
    dealTeGongDead(result.text("deadWithSpyInfo"), target, reason);
  else if (!death.isPartOfAnother)
    engine_.motions.push(target, death.motion);
  // Even a saved victim is given his death motion first; the revival is pushed after it.
  if (isSaved && death.saved) engine_.motions.pushRevival(target);
  // Asks about the player's own seat and not the target's, so this also runs when somebody else
  // dies while the player is dead already.
  if (engine_.mySeat().deadFlg == 1) updateDeadPlayer();
  if (!death.isPartOfAnother) tellDeath(reason, target, role, isSaved);
  if (!TableRules::takesPart(table)) table.clearAllCanOperateFlg();
  // Goes over all seats instead of the target alone, because applyReason and dealTeGongDead may
  // have killed others in the same message.
  for (const OneUserEntity& seat : table.seats)
    if (seat.uid > 0 && seat.gamePlayerFlg == 1 && seat.deadFlg == 1)
      engine_.scene.showTicketCount(seat.chairId, 0);
}

// What else belongs to some deaths
void Deaths::applyReason(int reason, int actor, int target) {
  UserTableEntity& table = engine_.table;
  const int myRole = engine_.mySeat().shenFen;
  switch (reason) {
    case Const::DEAD_BY_SNIPER:
      if (myRole != Const::ShenFen_Type_JuJi) break;
      table.seat(target).currentOperateFlg = Const::RENWU_OPERATE_FLG_JUJI;
      engine_.touches.setTargets();
      break;
    case Const::DEAD_BY_TERRORIST:
      if (actor == table.chairId) table.hasActionFlg = 1;
      killTerrorist(actor, Const::DEAD_BY_TERRORIST_BOMB_SUCCESS);
      break;
    case Const::DEAD_BY_TERRORIST_MYSELF:
      if (target == table.chairId && myRole == Const::ShenFen_Type_KongBu) table.hasActionFlg = 1;
      break;
    case Const::DEAD_BY_TERRORIST_BOMB_DOCTOR:  // nobody can save him
      // The actor may be dead from an earlier result; then his motion and line are not given a
      // second time.
      if (table.seat(actor).deadFlg == 0) killTerrorist(actor, Const::DEAD_BY_DOCTOR_KILL_TERRORIST);
      // Overrules the flag that the caller took from doctorSaveRes.
      table.seat(target).deadFlg = 1;
      showRole(target, Const::ShenFen_Type_YiSheng);
      break;
    case Const::DEAD_BY_DIVE:
      // This reason has no motion in the table, so the figure is changed directly.
      engine_.scene.showDefaultRenWu(target, Const::RENWU_XINGXIANG_STATIC_OFF);
      break;
    case Const::DEAD_BY_VOTE:  // nobody votes any more
      engine_.phases.stopClock();
      table.clearAllCanOperateFlg();
      break;
    default: break;
  }
}

// The one who set off the bomb. His line comes before the victim's.
void Deaths::killTerrorist(int chair, int reason) {
  // Runs inside the victim's result, before the caller pushes the victim's motion. Flags are set
  // here because the caller sets them for the target alone.
  OneUserEntity& terrorist = engine_.table.seat(chair);
  terrorist.deadFlg = 1;
  terrorist.magicNumber = 0;
  showRole(chair, Const::ShenFen_Type_KongBu);
  engine_.motions.push(chair, deathBy(reason).motion);
  // Has to be told here: the rows of both reasons used for the bomber are marked isPartOfAnother,
  // so a death result that carries such a reason itself gets no line.
  tellDeath(reason, chair, Const::ShenFen_Type_KongBu, false);
}

void Deaths::tellDeath(int reason, int chair, int role, bool isSaved) {
  const Death& death = deathBy(reason);
  const QString name = Const::getShenFenNameByType(role);
  const auto prompt = [](const QString& text) { return ChatUtil::getSystemChatPromptText(text); };
  // Put together by hand, because tellStep would give these words the markup of a game step
  // instead of a prompt.
  if (reason == Const::DEAD_BY_DIVE)
    return engine_.tell(
        prompt("[Tip]Player ") + engine_.label(chair) +
        prompt(" was kicked out of the game for not making a move in a while. The Identity is “") + name +
        prompt("”."));
  // A rescue goes before everything else, then comes the unknown role. DEAD_BY_PYROMANIA with an
  // empty name gives "@ was burnt by Pyromania!"; a row without `nameless` uses `words`, with
  // nothing between its quotes.
  const char* words = isSaved && death.saved             ? death.saved
                      : name.isEmpty() && death.nameless ? death.nameless
                                                         : death.words;
  // The role is filled in before tellStep replaces the "@" with the label, so a "%1" inside a
  // nickname is left alone.
  engine_.tellStep(QString(words).replace("%1", name), chair);
}

// Whom the agent guarded dies with him, unless the doctor or the agent himself prevents it:
// "<chair>_<role>_<doctor's result>_<saved by the agent>" joined by ",".
void Deaths::dealTeGongDead(const QString& deadWithSpyInfo, int agent, int reason) {
  // Example for DEAD_BY_KILLER with "3_1_0_0,7_4_2_0": the agent gets 618 since there are others,
  // chairs 3 and 7 get 616. Chair 3 is marked dead and told of; chair 7 was saved by the doctor
  // and keeps its deadFlg. With an empty list the agent gets 617 and the loop does nothing.
  const Death::Agent& motions = deathBy(reason).agent;
  const auto others = TableRules::entriesOf(deadWithSpyInfo);
  engine_.motions.push(agent, others.isEmpty() ? motions.alone : motions.withOthers);
  for (const auto& [chair, fields] : others) {
    // A missing field gives -1, which showRole takes as "leave the role as it is".
    const int role = fields.value(1, "-1").toInt();
    OneUserEntity& guarded = engine_.table.seat(chair);
    guarded.magicNumber = 0;
    showRole(chair, role);
    // Checked before the doctor's result, so the agent's rescue wins if both are given. The
    // guarded player then keeps his deadFlg and gets no `taken` motion.
    if (fields.value(3) == "1") {
      engine_.motions.push(chair, Motions::RenWu_MC_Type_Dead_TeGong625);
      engine_.tellStep("The special agent saved @ from collateral damage!", chair);
      continue;
    }
    engine_.motions.push(chair, motions.taken);
    // For someone the doctor saved, the revival follows at once except at night, when the `taken`
    // motion is all that is pushed here.
    if (fields.value(2) != kSavedByDoctor) {
      guarded.deadFlg = 1;
      tellDeath(Const::DEAD_BY_SPY, chair, role, false);
    } else if (engine_.table.gameStatus != Const::GAME_STATUS_NIGHT) {
      engine_.motions.pushRevival(chair);
    }
  }
}

void Deaths::showRole(int chair, int role) {
  // A negative role does not overwrite what is known, but the seat is drawn anew in either case.
  if (role >= 0) engine_.table.seat(chair).shenFen = role;
  engine_.scene.showChairIdUI(engine_.table, chair);
}

// The player has died, now or before: what he may still do.
void Deaths::updateDeadPlayer() {
  // Called again with later death results while the player is dead, so these steps must bear
  // repetition.
  engine_.chat.joinTeam();
  engine_.scene.footer().closeGiftDiaUI();
  engine_.scene.footer().closeExpressionDiaUI();
  engine_.seats.showButtons();
  engine_.touches.showPyromaniaBurnBtn();
  engine_.touches.releaseMouse();
}

// Last words

// "<chair>_<id>" joined by ",": who may speak once his death has been seen, and the id that his words carry.
void Deaths::grantLastWords(const QString& list) {
  // Example: "5_881,8_882" flags chairs 5 and 8. If the player sits on 5, he counts as dead from
  // now on and 881 is kept for sendLastWordsXml. Chair 8 gets no deadFlg here; that comes with its
  // own death result, with beginLastWords or with its words.
  for (const auto& [chair, fields] : TableRules::entriesOf(list)) {
    OneUserEntity& seat = engine_.table.seat(chair);
    seat.lastWordFlg = 1;
    if (chair != engine_.table.chairId) continue;
    seat.deadFlg = 1;
    seat.magicNumber = 0;
    engine_.syncIds.actionSynId = fields.value(1);
  }
}

void Deaths::beginLastWords(int chair) {
  // Clearing lastWordFlg uses up the permission that grantLastWords gave. The empty bubble opens
  // on whichever chair it is, while the input and the countdown are for the player's own.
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
  // Goes further than stop(), which leaves the input on the screen.
  yiYanTimer_.stop();
  engine_.scene.removeYiYanInputDiaUI();
}

void Deaths::sendLastWordsXml(const QString& timeOver) {
  // Read first, because the next call removes the input that holds the text.
  const QString words = engine_.scene.getYiYanInputText();
  // Also stops the countdown, so words sent early are not sent once more when the time runs out.
  closeLastWords();
  engine_.send(SendXmlHelper::buildClientPlayerSendLastWordsXml(
      engine_.table.tableId, engine_.player.uid, words, timeOver, engine_.syncIds.actionSynId));
}

// Words can come before their speaker's death has been seen here. Then nothing may empty the bubble any more.
void Deaths::playerLastWordsToClient(const ServerMessage& words) {
  const int chair = words.number("chairId");
  if (!TableRules::isRunning(engine_.table)) return;
  // A flag that is still 1 means that beginLastWords has not yet run for this speaker. The
  // player's own seat is left out: its flag is for beginLastWords to clear, which also opens his
  // input.
  if (OneUserEntity& seat = engine_.table.seat(chair);
      seat.lastWordFlg == 1 && chair != engine_.table.chairId) {
    seat.deadFlg = 1;
    seat.lastWordFlg = 0;
  }
  if (words.text("content").isEmpty()) return engine_.scene.removeYiYanPop(chair);  // has kept silent
  // The chat line is markup, so the words go through ownMarkup there; the bubble gets them as they
  // came.
  engine_.tell(ChatUtil::getSystemChatGameStepText("[Last Words]") + ChatUtil::getOneChairIdText(chair) +
               ChatUtil::getSystemChatGameStepText(ownMarkup(words.text("content"))));
  engine_.scene.showYiYanPop(chair, words.text("content"));
}

// Whoever lives again has nothing to say for the moment.
void Deaths::revive(int chair, int reason) {
  // The flags are reset before anything is shown. For the player himself joinTeam and showButtons,
  // called at his death by updateDeadPlayer, are called again now that deadFlg is 0.
  OneUserEntity& seat = engine_.table.seat(chair);
  seat.deadFlg = 0;
  seat.magicNumber = 0;
  seat.lastWordFlg = 0;
  engine_.scene.removeYiYanPop(chair);
  if (chair == engine_.table.chairId) {
    closeLastWords();
    engine_.chat.joinTeam();
    engine_.seats.showButtons();
  }
  // `reason` is that of the death being undone. DEAD_BY_SPY has a line for it; DEAD_BY_KILLER has
  // none, and then the revival is pushed without words.
  if (const char* words = deathBy(reason).revived) engine_.tellStep(words, chair);
  engine_.motions.pushRevival(chair);
}
