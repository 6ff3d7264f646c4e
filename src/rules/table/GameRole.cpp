/*
 * Holds the table of all roles and answers questions about them by number or by action. The number
 * of a role is its index in kRoles, so a row may not be moved, and a new one belongs at the place
 * of its number. Rows name only what differs from the defaults in GameRole, and whatever is left
 * out counts as “does not have this”: an empty text, no message, or no marks. Whoever finds no row
 * gets kUnknown, so callers always hold a valid role. The KillGameConst functions at the end read
 * the same table, which keeps names and actions in one place.
 */
#include "rules/table/GameRole.h"

#include "rules/entity/UserTableEntity.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "rules/util/KillRenWuConstant.h"

using Const = KillGameConst;
using Motions = KillRenWuConstant;
using namespace SendXmlHelper;

namespace {

// Makes a plain function of the common message type from a builder that takes table, player, chair
// and id. The builder is a template argument because a function pointer cannot carry it along.
// With uid 12, chair 3 and id "7" the call becomes build(tableId, 12, 3, "7").
template <const auto& build>
QString act(const UserTableEntity& table, int uid, int chair, const QString& syncId) {
  return build(table.tableId, uid, chair, syncId);
}
// This builder wants one more text between player and chair, so act<> does not fit. A tap on a
// seat always sends "0" there.
QString markForBurning(const UserTableEntity& table, int uid, int chair, const QString& syncId) {
  return buildClientPyromaniaNightActionXml(table.tableId, uid, "0", chair, syncId);
}
// The skill is read from the table when the message is built. It is the same value by which
// actionWith() picks the action, so skillType must not change between the choice and the tap, or
// the two would disagree.
QString useSkill(const UserTableEntity& table, int uid, int chair, const QString& syncId) {
  return buildClientDreadwindNightActionXml(table.tableId, uid, table.skillType, chair, syncId);
}

// In the order of their numbers
constexpr GameRole kRoles[] = {
    {.name = "civilian",
     .sign = "PingMin",
     .nightEnd = GameRole::KeepsMarks,
     .banner = "NightActionPingMinBGPic"},
    {.name = "werewolf",
     .color = "Red",
     .sign = "ShaShou",
     .chat = Const::CHAT_UI_TYPE_SHASHOU,
     .action = Const::RENWU_OPERATE_FLG_SHAREN,
     .task = "Tap whom to kill",
     .message = act<buildClientKillerNightActionXml>,
     .targets = GameRole::OtherRoles,
     .nightEnd = GameRole::KeepsMarks,
     .banner = "NightActionShaShouBGPic",
     .call = "vote on who to kill.",
     .vote = " vote to murder ",
     .preventedHit = Motions::RenWu_MC_Type_Dead_TeGong624,
     .prevented = "The special agent saves @ from the killer's knife!"},
    {.name = "werewolf hunter",
     .color = "Blue",
     .sign = "JingCha",
     .chat = Const::CHAT_UI_TYPE_JINGCHA,
     .action = Const::RENWU_OPERATE_FLG_YANREN,
     .task = "Tap whom to unmask",
     .message = act<buildClientPoliceNightActionXml>,
     .targets = GameRole::OtherRoles,
     .marks = GameRole::ManyMarks,
     .nightEnd = GameRole::KeepsAll,
     .banner = "NightActionJingChaBGPic",
     .call = "vote to inspect a player's identity.",
     .vote = " vote to inspect "},
    {.name = "doctor",
     .color = "Blue",
     .sign = "YiSheng",
     .action = Const::RENWU_OPERATE_FLG_SHIZHEN,
     .task = "Tap whom to treat",
     .message = act<buildClientDoctorNightActionXml>,
     .targets = GameRole::Everybody,
     .needsActionsLeft = true,
     .marks = GameRole::OneMark,
     .banner = "NightActionYiShengBGPic",
     .countBanner = "YiShengRemainCountBGPic",
     .actionsLeft = "You can perform %1 more injections. Mind your choice.",
     .lastAction = "It was the last injection.",
     .preventedHit = Motions::RenWu_MC_Type_Dead_TeGong626,
     .prevented = "The special agent saves @ from the doctor's needle!"},
    {.name = "sniper",
     .color = "Red",
     .sign = "JuJi",
     .action = Const::RENWU_OPERATE_FLG_JUJI,
     .task = "Tap whom to shoot",
     .message = act<buildClientSniperNightActionXml>,
     .needsActionsLeft = true,
     .nightEnd = GameRole::KeepsMarks,
     .banner = "NightActionJuJiBGPic",
     .countBanner = "JuJiRemainCountBGPic",
     .actionsLeft = "You have %1 more chances to snipe. Mind your choice.",
     .lastAction = "The last one has been sent.",
     .preventedHit = Motions::RenWu_MC_Type_Dead_TeGong622,
     .prevented = "The special agent saves @ from the sniper's shot!"},
    {.name = "agent",
     .color = "Blue",
     .sign = "TeGong",
     .action = Const::RENWU_OPERATE_FLG_BAOHU,
     .task = "Tap whom to protect",
     .message = act<buildClientSpyNightActionXml>,
     .choosesAnew = true,
     .marks = GameRole::OneMark,
     .banner = "NightActionTeGongBGPic"},
    {.name = "terrorist",
     .color = "Red",
     .sign = "KongBu",
     .action = Const::RENWU_OPERATE_FLG_BOMB,
     .task = "Tap whom to blow up",
     .message = act<buildClientTerroristNightActionXml>,
     .choosesAnew = true,
     .nightEnd = GameRole::KeepsMarks,
     .banner = "NightActionKongBuBGPic"},
    {.name = "cowboy",
     .color = "Blue",
     .sign = "NiuZai",
     .action = Const::RENWU_OPERATE_FLG_QIANGJI,
     .task = "Tap whom to shoot",
     .message = act<buildClientCowboyNightActionXml>,
     .choosesAnew = true,
     .marks = GameRole::ManyMarks,
     .banner = "NightActionNiuZaiBGPic",
     .preventedHit = Motions::RenWu_MC_Type_Dead_TeGong623,
     .prevented = "The special agent saves @ from the cowboy's shot!"},
    {.name = "kidnapper",
     .color = "Red",
     .sign = "BangFei",
     .action = Const::RENWU_OPERATE_FLG_BANGJIA,
     .task = "Tap whom to kidnap",
     .message = act<buildClientKidnapperNightActionXml>,
     .nightEnd = GameRole::KeepsMarks,
     .banner = "NightActionBangFeiBGPic"},
    {.name = "zombie",
     .color = "Green",
     .sign = "JiangShi",
     .chat = Const::CHAT_UI_TYPE_JIANGSHI,
     .action = Const::RENWU_OPERATE_FLG_SIYAO,
     .task = "Tap whom to bite",
     .message = act<buildClientZombieNightActionXml>,
     .choosesAnew = true,
     .marks = GameRole::OneMark,
     .banner = "NightActionJiangShiBGPic",
     .hit = Motions::RenWu_MC_Type_Dead_JiangShi1003},
    {.name = "riot police",
     .color = "Blue",
     .sign = "Riotpolice",
     .action = Const::RENWU_OPERATE_FLG_RIOTPOLICE,
     .task = "Tap where to fire smoke",
     .message = act<buildClientRiotpoliceNightActionXml>,
     .targets = GameRole::Everybody,
     .marks = GameRole::ManyMarks,
     .banner = "NightActionRiotpoliceBGPic",
     .countBanner = "RiotpoliceRemainCountBGPic",
     .actionsLeft = "You have %1 more smoke bombs. Mind your choice.",
     .lastAction = "The last smoke bombs is used.",
     .hit = Motions::RenWu_MC_Type_Dead_Riotpolice1201,
     .preventedHit = Motions::RenWu_MC_Type_Dead_TeGong627,
     .prevented = "The special agent saves @ from riot police's smoke bomb!"},
    {.name = "arsonist",
     .color = "Red",
     .sign = "Pyromania",
     .action = Const::RENWU_OPERATE_FLG_PYROMANIA,
     .task = "Tap whom to soak",
     .message = markForBurning,
     .choosesAnew = true,
     .marks = GameRole::ManyMarks,
     .nightEnd = GameRole::KeepsMarks,
     .banner = "NightActionPyromaniaBGPic",
     .countBanner = "PyromaniaRemainCountBGPic",
     .actionsLeft = "You have %1 more chances to burn.",
     .lastAction = "The last chance to burn is used.",
     .hit = Motions::RenWu_MC_Type_Dead_Pyromania1301,
     .preventedHit = Motions::RenWu_MC_Type_Dead_TeGong631,
     .prevented = "The special agent saves @ from Pyromania's  Molotov cocktail!"},
    {.name = "vine monster",
     .color = "Red",
     .sign = "TengMo",
     .action = Const::RENWU_OPERATE_FLG_VINEMAGIC,
     .task = "Tap whom to entangle",
     .message = act<buildClientVinemagicNightActionXml>,
     .targets = GameRole::Everybody,
     .banner = "NightActionTengMoBGPic",
     .hit = Motions::RenWu_MC_Type_Dead_Vinemagic1401,
     .preventedHit = Motions::RenWu_MC_Type_Dead_TeGong635,
     .prevented = "Special agent prevented vine monster from implanting seeds into @!"},
    {.name = "dreadwind",
     .color = "Blue",
     .sign = "TianSha",
     .action = Const::RENWU_OPERATE_FLG_DREADWIND_ABSORB,
     .secondAction = Const::RENWU_OPERATE_FLG_DREADWIND_BURST,
     .task = "Tap whom to shield",
     .secondTask = "Tap whom to strike",
     .message = useSkill,
     .targets = GameRole::Everybody,
     .banner = "NightActionTianShaAbsorbBGPic",
     .secondBanner = "NightActionTianShaBurstBGPic",
     .preventedHit = Motions::RenWu_MC_Type_Dead_TeGong638,
     .prevented = "Special agent prevented dreadwind from releasing shock wave to @!"},
    {.name = "naughty kid", .color = "Green", .sign = "XiongHaiZi", .nightEnd = GameRole::KeepsAll},
};
// All texts are empty and message is null. The night's end keeps everything, so somebody without a
// known role loses no marks by it.
constexpr GameRole kUnknown{.nightEnd = GameRole::KeepsAll};

}  // namespace

// Both ends are checked, because -1 is a usual value for a seat whose role is not known. With 15
// rows, 13 gives the dreadwind and 14 the naughty kid, while 15 and -1 give kUnknown. The rows
// live as long as the program, so the reference may be kept. A known role can still have a null
// message, as the civilian does, so test it before the call.
const GameRole& GameRole::of(int role) {
  return role >= 0 && role < int(std::size(kRoles)) ? kRoles[role] : kUnknown;
}

const GameRole& GameRole::of(const QString& action) {
  // The test for an empty action is needed: the civilian has none and stands first, so an empty
  // text would find him, and a missing second action would match in the same way. Both actions of
  // the dreadwind lead to its one row. The first match wins, so no two roles may share an action.
  for (const GameRole& role : kRoles)
    if (!action.isEmpty() && (action == role.action || action == role.secondAction)) return role;
  return kUnknown;
}

// Tells the two kinds of banner apart by their picture alone: "YiShengRemainCountBGPic" is found
// in the doctor's row, while his "NightActionYiShengBGPic" is not a count.
bool GameRole::isCountBanner(const QString& banner) {
  return std::ranges::any_of(kRoles, [&](const GameRole& role) { return banner == role.countBanner; });
}

// A role with one skill ignores skillType, so a value left from elsewhere does no harm. For the
// dreadwind "0" gives the absorbing action and "1" the bursting one; with another value there is
// no action yet, and of() turns that empty text into kUnknown.
QString GameRole::actionWith(const QString& skillType) const {
  if (secondAction.isEmpty() || skillType == "0") return action;
  // The explicit QString gives both branches one type, as secondAction is a QLatin1String.
  return skillType == "1" ? QString(secondAction) : QString();
}

// Expects an action of this very role, as actionWith() returns it. There is no third case: what is
// not the first action gets the second task, which is empty for roles with one skill.
QString GameRole::taskOf(const QString& chosenAction) const {
  return chosenAction == action ? task : secondTask;
}

// What others ask of a role by its number
QString KillGameConst::getShenFenNameByType(int shenFenType) { return GameRole::of(shenFenType).name; }

// Unknown numbers give an empty text, since kUnknown has neither a first nor a second action.
QString KillGameConst::getNightOperateFlgByShenFen(int shenFen, const QString& skillType) {
  return GameRole::of(shenFen).actionWith(skillType);
}
