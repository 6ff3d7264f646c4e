/*
 * Sorts motion numbers into types and tells which sounds a motion plays, when each starts and how
 * long it lasts. Sounds are written down by motion in kStarts and by sound in kPlayTimes; the
 * first sound query merges both into two hashes, one from motion to names and one from sound to
 * times. To play a motion, take its names first, then look up each name and read the delay under
 * the same motion number. The hashes do not change once built, so later queries only read.
 */
#include "rules/util/KillRenWuConstant.h"

#include <algorithm>
#include <iterator>

namespace {
// Both ends belong to the range, so a single number is written twice, as in {8060, 8060}.
struct Range {
  int first, last;
};
// The gaps matter: 8015 to 8018, 8031 to 8034 and 8059 to 8060 are gift motions too, but
// isEffectsMotion says no to them.
constexpr Range kEffects[] = {{8003, 8014}, {8019, 8030}, {8035, 8058}, {8061, 8078}};
// Not a subset of kEffects: 8060, 8081, 8082 and 8084 are here alone, so a new motion has to be
// weighed for each table separately.
constexpr Range kNobody[] = {{8019, 8030}, {8038, 8040}, {8044, 8046}, {8050, 8052},
                             {8056, 8058}, {8060, 8060}, {8064, 8066}, {8070, 8072},
                             {8076, 8078}, {8081, 8082}, {8084, 8084}};

// N comes from the array itself, so a table can grow without a count to maintain.
template <size_t N>
bool isIn(const Range (&ranges)[N], int number) {
  return std::any_of(std::begin(ranges), std::end(ranges),
                     [=](Range range) { return range.first <= number && number <= range.last; });
}

// Milliseconds by sound.
using Times = QList<std::pair<const char*, int>>;

// clang-format off
// When the sounds of some motions start. 20 is at once.
const std::pair<QList<int>, Times> kStarts[] = {
    {{101},           {{"VoteSound", 917}, {"DeadSound", 2000}}},
    {{301},           {{"KillSound", 1208}, {"DeadSound", 2708}}},
    {{401},           {{"SniperShotSound", 125}, {"DeadSound", 667}}},
    {{501},           {{"DoctorInjectSound", 208}, {"RebornSound", 1833}}},
    {{502},           {{"DoctorInjectSound", 583}}},
    {{503},           {{"DoctorInjectSound", 583}, {"DeadSound", 3875}}},
    {{505},           {{"TerroristExplodeSound", 7833}}},
    {{601, 607, 613}, {{"MissFireSound", 1667}, {"SniperShotSound", 3042}, {"DeadSound", 3875}}},
    {{602},           {{"KidnapperKillSound", 417}, {"GuardFireSound", 1042}}},
    {{603},           {{"KidnapperKillSound", 417}, {"GuardFire3Sound", 1042}}},
    {{604},           {{"MissFireSound", 3375}, {"SniperShotSound", 4750}, {"DeadSound", 5500}}},
    {{605},           {{"GuardEattenSound", 20}, {"GuardFireSound", 3042}, {"DeadSound", 3250}}},
    {{606},           {{"GuardEattenSound", 20}, {"GuardFire3Sound", 2792}, {"DeadSound", 3250}}},
    {{608},           {{"SniperShotSound", 125}, {"DeadSound", 667}, {"GuardFireSound", 1000}}},
    {{609},           {{"SniperShotSound", 125}, {"DeadSound", 667}, {"GuardFire3Sound", 1000}}},
    {{610},           {{"MissFireSound", 5833}, {"SniperShotSound", 7208}, {"DeadSound", 8042}}},
    {{611},           {{"TerroristExplodeSound", 4292}, {"GuardFireSound", 5292}}},
    {{612},           {{"TerroristExplodeSound", 4292}, {"GuardFire3Sound", 5292}}},
    {{614},           {{"CowboyAttackSound", 20}, {"GuardFireSound", 1250}, {"DeadSound", 1792}}},
    {{615},           {{"CowboyAttackSound", 20}, {"GuardFire3Sound", 1042}, {"DeadSound", 1792}}},
    {{616},           {{"MissFireSound", 2750}, {"SniperShotSound", 4083}, {"DeadSound", 4875}}},
    {{617},           {{"KillSound", 1917}, {"GuardFireSound", 2167}, {"DeadSound", 3417}}},
    {{618},           {{"KillSound", 1917}, {"GuardFire3Sound", 2167}, {"DeadSound", 3417}}},
    {{619},           {{"MissFireSound", 3750}, {"SniperShotSound", 5125}, {"DeadSound", 5958}}},
    {{620},           {{"DoctorInjectSound", 625}, {"GuardFireSound", 3042}, {"DeadSound", 3458}}},
    {{621},           {{"DoctorInjectSound", 625}, {"GuardFire3Sound", 3042}, {"DeadSound", 3875}}},
    {{622},           {{"GuardSniperSound", 1000}}},
    {{623},           {{"GuardCowboyAttackSound", 20}}},
    {{624},           {{"GuardKillSound", 2125}}},
    {{625},           {{"GuardGuardSound", 2983}}},
    {{626},           {{"GuardInjectSound", 208}}},
    {{627},           {{"GuardSGrendSound", 1208}}},
    {{628, 632},      {{"MissFireSound", 2708}, {"SniperShotSound", 3375}, {"DeadSound", 4083}}},
    {{629},           {{"SmokeSuffocateSound", 20}, {"GuardFireSound", 2167}}},
    {{630},           {{"SmokeSuffocateSound", 20}, {"GuardFire3Sound", 2167}}},
    {{631},           {{"GuardGasSound", 20}}},
    {{633},           {{"FireIgniteSound", 583}, {"GuardFireSound", 2583}}},
    {{634},           {{"FireIgniteSound", 583}, {"GuardFire3Sound", 2583}}},
    {{635},           {{"GuardVinemagicSound", 20}}},
    {{636},           {{"VinemagicKillSound", 20}, {"GuardFireSound", 1670}}},
    {{637},           {{"VinemagicKillSound", 20}, {"GuardFire3Sound", 1460}}},
    {{638},           {{"GuardDreadwindSound", 20}}},
    {{639},           {{"DreadwindKillSound", 20}, {"GuardFireSound", 1250}}},
    {{640},           {{"DreadwindKillSound", 20}, {"GuardFire3Sound", 1500}}},
    {{701},           {{"CowboyAttackSound", 20}, {"DeadSound", 1750}}},
    {{702},           {{"CowboySelfFireSound", 1458}, {"DeadSound", 3167}}},
    {{801},           {{"DoctorInjectSound", 583}, {"DeadSound", 5208}, {"TerroristRollBombSound", 5833}}},
    {{802},           {{"DeadSound", 5417}}},
    {{803},           {{"TerroristExplodeSound", 4292}}},
    {{804},           {{"TerroristExplodeSound", 3875}}},
    {{901},           {{"KidnapperKillSound", 417}}},
    {{1001},          {{"ZombieShiftSound", 20}}},
    {{1002},          {{"ZombiePoisonSound", 20}, {"DeadSound", 1000}}},
    {{1003},          {{"ZombieBiteSound", 1542}}},
    {{1004},          {{"ZombieInstantShiftSound", 417}}},
    {{1005},          {{"ZombieEattenSound", 417}, {"DeadSound", 3292}}},
    {{1201},          {{"SmokeGrenadeSound", 20}}},
    {{1202},          {{"SmokeSuffocateSound", 20}}},
    {{1301},          {{"GlassBreakSound", 20}}},
    {{1302},          {{"FireIgniteSound", 583}}},
    {{1401},          {{"VinemagicAttackSound", 20}}},
    {{1402},          {{"VinemagicKillSound", 20}}},
    {{1501},          {{"DreadwindAttackSound", 20}}},
    {{1502},          {{"DreadwindKillSound", 20}}},
    {{1601},          {{"NaughtykidBornSound", 20}}},
    {{8015},          {{"BecomeThunderSound", 20}}},
    {{8016},          {{"BecomeShitSound", 20}}},
    {{8017},          {{"BecomePigSound", 20}}},
    {{8041, 8044, 8047, 8050, 8053, 8056},{{"GiftRedEnvelopeSendSound", 20}}},
    {{8042, 8045},    {{"GiftRedEnvelopeReceiveSound", 3000}}},
    {{8043, 8046},    {{"GiftRedEnvelopeSendSound", 20}, {"GiftRedEnvelopeReceiveSound", 3000}}},
    {{8048, 8051},    {{"GiftCaiShenReceiveSound", 2000}}},
    {{8049, 8052},    {{"GiftRedEnvelopeSendSound", 20}, {"GiftCaiShenReceiveSound", 2000}}},
    {{8054, 8057},    {{"GiftFuJiaReceiveSound", 2000}}},
    {{8055, 8058},    {{"GiftRedEnvelopeSendSound", 20}, {"GiftFuJiaReceiveSound", 2000}}},
    {{8059, 8060},    {{"GiftBaoZhuReceiveSound", 400}}},
    {{8079, 8081},    {{"GiftAllRedEnvelopeReceiveSound", 3000}}},
    {{8080, 8082},    {{"GiftRedEnvelopeSendSound", 20}, {"GiftAllRedEnvelopeReceiveSound", 3000}}},
    {{8083, 8084},    {{"GiftErTiJiaoReceiveSound", 400}}},
};

// The same pair type as in kStarts, but here the number is how long the sound lasts. In motion 101
// VoteSound starts at 917 and lasts 3542, so it runs until 4459, well past the start of DeadSound
// at 2000. A sound named in kStarts needs an entry here, or its play time would be 0.
const Times kPlayTimes = {
    {"BecomeThunderSound", 2019},           {"ZombiePoisonSound", 1206},
    {"BecomeShitSound", 1464},              {"ZombieBiteSound", 2894},
    {"BecomePigSound", 1438},               {"ZombieInstantShiftSound", 4130},
    {"VoteSound", 3542},                    {"ZombieEattenSound", 4148},
    {"DeadSound", 956},                     {"GuardSGrendSound", 1475},
    {"KillSound", 1034},                    {"SmokeSuffocateSound", 3343},
    {"SniperShotSound", 1922},              {"GuardGasSound", 2821},
    {"DoctorInjectSound", 1075},            {"FireIgniteSound", 3186},
    {"RebornSound", 1934},                  {"SmokeGrenadeSound", 3030},
    {"TerroristExplodeSound", 2241},        {"GlassBreakSound", 1097},
    {"MissFireSound", 2058},                {"GiftRedEnvelopeSendSound", 2063},
    {"KidnapperKillSound", 4182},           {"GiftRedEnvelopeReceiveSound", 2079},
    {"GuardFireSound", 1274},               {"GiftCaiShenReceiveSound", 5250},
    {"GuardFire3Sound", 1410},              {"GiftFuJiaReceiveSound", 5266},
    {"GuardEattenSound", 4336},             {"GiftBaoZhuReceiveSound", 3291},
    {"CowboyAttackSound", 3236},            {"GiftErTiJiaoReceiveSound", 5328},
    {"GuardSniperSound", 1776},             {"GiftAllRedEnvelopeReceiveSound", 4273},
    {"GuardCowboyAttackSound", 2676},       {"GuardVinemagicSound", 1900},
    {"GuardKillSound", 1212},               {"GuardDreadwindSound", 2700},
    {"GuardGuardSound", 3291},              {"VinemagicAttackSound", 2200},
    {"GuardInjectSound", 673},              {"VinemagicKillSound", 2700},
    {"CowboySelfFireSound", 3751},          {"DreadwindAttackSound", 1500},
    {"TerroristRollBombSound", 2903},       {"DreadwindKillSound", 2600},
    {"ZombieShiftSound", 2862},             {"NaughtykidBornSound", 1750},
};
// clang-format on

struct SoundTables {
  // Turns the rows around. The row of 601, 607 and 613 gives each of the three motions the same
  // list of three names, and gives MissFireSound the delay 1667 under each of them.
  SoundTables() {
    for (const auto& [sound, time] : kPlayTimes) properties[sound].playTime = time;
    for (const auto& [motions, starts] : kStarts) {
      for (const int motion : motions) {
        for (const auto& [sound, delay] : starts) {
          // Names are appended in the order of the row, so a row has to list its sounds by start
          // time. A motion in two rows would get the names of both.
          names[motion] += sound;
          // One delay for each pair of sound and motion: a sound listed twice for a motion would
          // keep just the later delay, though its name would appear twice.
          properties[sound].delays[motion] = delay;
        }
      }
    }
  }
  QHash<int, QStringList> names;
  // By sound name, since a sound keeps its length whatever motion plays it, while its delay
  // differs: DeadSound starts at 2000 in 101 and at 667 in 401.
  QHash<QString, KillRenWuConstant::SoundProperty> properties;
};
// Built on the first call and kept until the program ends. It reads the tables above just once, so
// the first call has to come after they are initialised, not from a static initialiser elsewhere.
const SoundTables& soundTables() {
  static const SoundTables tables;
  return tables;
}
}  // namespace

// The special ranges are tested first and whatever is left counts as a role's motion. So 616 is
// ROLE, and so are numbers that no range knows, such as 8085 or 9034.
int KillRenWuConstant::getRenWuMotionType(int motionNumber) {
  // 0 and negative numbers also mean the standing pose, including the 0 that
  // getMotionNumberByExpressionId returns for an unknown expression.
  if (motionNumber <= RenWu_MC_Type_Static) return RENWU_MOTION_TYPE_STATIC;
  if (isGiftMotion(motionNumber)) return RENWU_MOTION_TYPE_GIFT;
  if (isExpressMotion(motionNumber)) return RENWU_MOTION_TYPE_EXPRESS;
  // 1101 and 1102 lie among the numbers of the roles, between 1005 and 1201, so this must come
  // before the fallback.
  if (isGameOverMotion(motionNumber)) return RENWU_MOTION_TYPE_GAMEOVER;
  return RENWU_MOTION_TYPE_ROLE;
}

bool KillRenWuConstant::isGameOverMotion(int motionNumber) {
  return motionNumber == RenWu_MC_Type_GameOver_Win || motionNumber == RenWu_MC_Type_GameOver_Lose;
}

bool KillRenWuConstant::isEffectsMotion(int motionNumber) { return isIn(kEffects, motionNumber); }
bool KillRenWuConstant::isEffectsMotion_Nobody(int motionNumber) { return isIn(kNobody, motionNumber); }

int KillRenWuConstant::getMotionNumberByExpressionId(int expressionId) {
  // 1 gives 9001 and 33 gives 9033, the bounds that isExpressMotion accepts; 0 and 34 give 0.
  return expressionId >= 1 && expressionId <= EXPRESSIONS ? 9000 + expressionId : 0;
}

QStringList KillRenWuConstant::getSoundNameListByMotionNumber(int motionNumber) {
  // value() returns an empty list for a motion without sounds. The result is a copy, which the
  // caller may change freely.
  return soundTables().names.value(motionNumber);
}

const KillRenWuConstant::SoundProperty* KillRenWuConstant::getRenWuSoundPropertyObjBySoundName(
    const QString& soundName) {
  const auto& properties = soundTables().properties;
  const auto found = properties.constFind(soundName);
  // Points into the shared table, which keeps ownership, and stays valid because the table is not
  // changed after it is built. A motion that does not play the sound is missing from delays.
  return found == properties.constEnd() ? nullptr : &*found;
}
