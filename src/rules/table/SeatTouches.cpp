#include "rules/table/SeatTouches.h"

#include "rules/socketdata/SendXmlHelper.h"
#include "rules/table/GameLogicEngine.h"
#include "rules/table/TableRules.h"

using Const = KillGameConst;

namespace {

// Roles whose marks stay on the seats when the night ends.
bool keepsIcons(int role) {
  return role == Const::ShenFen_Type_ShaShou || role == Const::ShenFen_Type_PingMin ||
         role == Const::ShenFen_Type_JuJi || role == Const::ShenFen_Type_KongBu ||
         role == Const::ShenFen_Type_BangFei || role == Const::ShenFen_Type_Pyromania;
}

// The role that sees the mark of an action; nothing for actions without one.
const QHash<QString, int> kIconRoles{
    {Const::RENWU_OPERATE_FLG_YANREN, Const::ShenFen_Type_JingCha},
    {Const::RENWU_OPERATE_FLG_SHIZHEN, Const::ShenFen_Type_YiSheng},
    {Const::RENWU_OPERATE_FLG_BAOHU, Const::ShenFen_Type_TeGong},
    {Const::RENWU_OPERATE_FLG_SIYAO, Const::ShenFen_Type_JiangShi},
    {Const::RENWU_OPERATE_FLG_QIANGJI, Const::ShenFen_Type_NiuZai},
    {Const::RENWU_OPERATE_FLG_RIOTPOLICE, Const::ShenFen_Type_Riotpolice},
    {Const::RENWU_OPERATE_FLG_PYROMANIA, Const::ShenFen_Type_Pyromania},
};

using Build = QString (*)(int tableId, int uid, int chair, const QString& syncId);
template <const auto& build>
QString toSeat(int tableId, int uid, int chair, const QString& syncId) {
  return build(tableId, uid, chair, syncId);
}

}  // namespace

SeatTouches::SeatTouches(GameLogicEngine& engine) : engine_(engine) {
  Notifier& events = engine.scene.events();
  events.listen(ClickRenWuEvent::kType, this, &SeatTouches::clickRenWuEvent);
  events.listen("PyromaniaBurnEvent", this, &SeatTouches::pyromaniaBurnEvent);
  for (const char* event : {"CancelSendGiftEvent", "ClickGameExpressionBtnEvent"})
    events.listen(event, this, &SeatTouches::releaseMouse);
}

void SeatTouches::setTargets() {
  UserTableEntity& table = engine_.table;
  if (table.gameStatus == Const::GAME_STATUS_NIGHT && TableRules::takesPart(table) &&
      engine_.mySeat().shenFen >= 0)
    TableRules::setNightTargets(table);
}

void SeatTouches::showPyromaniaBurnBtn() {
  engine_.scene.middle().showPyromaniaBurnBtn(TableRules::canBurn(engine_.table));
}

void SeatTouches::pyromaniaBurnEvent() {
  releaseMouse();
  engine_.scene.middle().showPyromaniaBurnBtn(false);
  engine_.table.clearAllCanOperateFlg();
  engine_.send(SendXmlHelper::buildClientPyromaniaNightActionXml(engine_.table.tableId, engine_.player.uid,
                                                                 "1", "", engine_.syncIds.actionSynId));
}

// Marks of actions

void SeatTouches::showOperateIcon(int chair) {
  const QString action = engine_.table.seat(chair).currentOperateFlg;
  const int role = engine_.mySeat().shenFen;
  if (action.isEmpty() || kIconRoles.value(action, -1) != role) return;
  const bool isTheOnlyOne = role == Const::ShenFen_Type_YiSheng || role == Const::ShenFen_Type_TeGong ||
                            role == Const::ShenFen_Type_JiangShi;
  for (int other = 0; isTheOnlyOne && other < Const::TABLE_SEAT_COUNT; ++other)
    if (engine_.table.seat(other).uid > 0 && engine_.table.seat(other).continueOperateFlg.isEmpty())
      engine_.scene.removeOperateIcon(other);
  engine_.scene.showOperateIcon(chair, action);
}

// A kidnapping lasts for the next day and ends with the night after it.
void SeatTouches::clearNightMarks() {
  UserTableEntity& table = engine_.table;
  const int role = engine_.mySeat().shenFen;
  const bool keepsAll =
      role < 0 || role == Const::ShenFen_Type_JingCha || role == Const::ShenFen_Type_Naughtykid;
  for (int chair = 0; chair < Const::TABLE_SEAT_COUNT; ++chair) {
    OneUserEntity& seat = table.seat(chair);
    if (seat.uid <= 0) continue;
    const bool isKidnapped = seat.continueOperateFlg == Const::RENWU_OPERATE_FLG_BANGJIA;
    if (!keepsAll) {
      if (!isKidnapped) seat.actionChairId = -1;
      seat.currentOperateFlg.clear();
      if (!keepsIcons(role)) engine_.scene.removeOperateIcon(chair);
    }
    if (!isKidnapped || seat.operateDayCount <= 0 || table.gameDayCount != seat.operateDayCount + 1) continue;
    seat.actionChairId = -1;
    seat.currentOperateFlg.clear();
    seat.continueOperateFlg.clear();
    seat.operateDayCount = 0;
    engine_.scene.removeKidnappedIcon(chair);
  }
}

// Gifts

void SeatTouches::aimGift(const GiftInfo& gift) {
  gift_ = gift;
  engine_.scene.footer().showGiftCancelSendUI(gift);
}

// Forgets the gift before the scene hears of it, since the scene may answer at once.
void SeatTouches::releaseMouse() {
  if (!gift_) return;
  gift_.reset();
  engine_.scene.footer().removeGiftCancelSendUI();
}

// Touches

void SeatTouches::clickRenWuEvent(const ClickRenWuEvent& event) {
  const UserTableEntity& table = engine_.table;
  const int chair = event.choseChairId;
  if (const std::optional<GiftInfo> gift = gift_) {
    releaseMouse();
    if (table.isCanReceiveGiftPlayer(chair, gift->type.value_or(0)))
      engine_.gifts.sendPlayerUsePropXml(*gift, chair);
    return;
  }
  if (!TableRules::takesPart(table) || !TableRules::takesPart(table.seat(chair))) return;
  act(table.seat(chair).canOperateFlg, chair);
}

void SeatTouches::act(const QString& operateFlg, int chair) {
  using namespace SendXmlHelper;
  static const QHash<QString, Build> actions{
      {Const::RENWU_OPERATE_FLG_SHAREN, toSeat<buildClientKillerNightActionXml>},
      {Const::RENWU_OPERATE_FLG_YANREN, toSeat<buildClientPoliceNightActionXml>},
      {Const::RENWU_OPERATE_FLG_SHIZHEN, toSeat<buildClientDoctorNightActionXml>},
      {Const::RENWU_OPERATE_FLG_JUJI, toSeat<buildClientSniperNightActionXml>},
      {Const::RENWU_OPERATE_FLG_BAOHU, toSeat<buildClientSpyNightActionXml>},
      {Const::RENWU_OPERATE_FLG_BOMB, toSeat<buildClientTerroristNightActionXml>},
      {Const::RENWU_OPERATE_FLG_QIANGJI, toSeat<buildClientCowboyNightActionXml>},
      {Const::RENWU_OPERATE_FLG_BANGJIA, toSeat<buildClientKidnapperNightActionXml>},
      {Const::RENWU_OPERATE_FLG_SIYAO, toSeat<buildClientZombieNightActionXml>},
      {Const::RENWU_OPERATE_FLG_RIOTPOLICE, toSeat<buildClientRiotpoliceNightActionXml>},
      {Const::RENWU_OPERATE_FLG_VINEMAGIC, toSeat<buildClientVinemagicNightActionXml>},
      {Const::RENWU_OPERATE_FLG_TOUPIAO, toSeat<buildClientPlayerVoteActionXml>},
  };
  const int table = engine_.table.tableId, uid = engine_.player.uid;
  const QString id = engine_.syncIds.actionSynId;
  if (const Build build = actions.value(operateFlg))
    engine_.send(build(table, uid, chair, id));
  else if (operateFlg == Const::RENWU_OPERATE_FLG_PYROMANIA)
    engine_.send(buildClientPyromaniaNightActionXml(table, uid, "0", chair, id));
  else if (operateFlg == Const::RENWU_OPERATE_FLG_DREADWIND_ABSORB ||
           operateFlg == Const::RENWU_OPERATE_FLG_DREADWIND_BURST)
    engine_.send(buildClientDreadwindNightActionXml(table, uid, engine_.table.skillType, chair, id));
  else if (operateFlg == Const::RENWU_OPERATE_FLG_HUIPIAO)
    engine_.send(buildClientPlayerRegretActionXml(table, uid, id));
}
