/*
 * Holds the missions of all roles in one flat table and turns the server's two lists of numbers
 * into the rows a player reads. An entry with flg of 0 or more opens a role, and the entries after
 * it belong to that role until the next such entry, so moving an entry across one gives it to
 * another role. getArrByType cuts out one role's stretch, and getRows joins the stretches of
 * several roles and marks the achieved missions by id. Both results point into the table, which
 * lasts as long as the program, so nobody has to free or copy it.
 */
#include "text/ui/results/KillGameContributeConstant.h"

#include <QSet>
#include <QStringList>
#include <algorithm>

namespace {
// clang-format off
constexpr ContributeInfo kMissions[] = {
    // civilian
    {.flg = 0},
    {  1, "10%", "Eliminate 1 werewolf-camp player"},
    {  2, "15%", "Eliminate 2 werewolf-camp players"},
    {  3, "25%", "Eliminate 3 werewolf-camp players"},
    {  4, "35%", "Eliminate 4 or more of the wolf camp"},
    {  5, "20%", "Eliminate a terrorist"},
    {  6, "20%", "Eliminate 1 werewolf"},
    {  7, "40%", "Eliminate 2 werewolves"},
    {  8, "60%", "Eliminate 3 werewolves"},
    {  9, "80%", "Eliminate 4 werewolves"},
    { 10, "5%",  "Eliminate 1 zombie"},
    { 11, "10%", "Eliminate 2 or more zombies"},
    // werewolf
    {.flg = 1},
    { 12, "20%", "Kill 1 civilian or hunter-camp player"},
    { 13, "25%", "Kill 2 civilians or hunter-camp players"},
    { 14, "35%", "Kill 3 civilians or hunter-camp players"},
    { 15, "45%", "Kill 4 or more civilians or players of the werewolf-hunter camp", true},
    { 16, "10%", "Kill a werewolf hunter"},
    { 17, "5%",  "Kill a doctor"},
    { 18, "5%",  "Kill an agent"},
    { 19, "10%", "Kill an agent and, with him, a civilian"},
    { 20, "20%", "Kill an agent and, with him, a hunter"},
    { 21, "15%", "Kill an agent and, with him, a doctor"},
    { 22, "40%", "2 werewolf-camp players survive"},
    { 23, "25%", "3 werewolf-camp players survive"},
    { 24, "60%", "4 or more players of the werewolf camp survive the game", true},
    { 25, "5%",  "Kill a cowboy"},
    { 26, "5%",  "Kill 1 zombie"},
    { 27, "10%", "Kill 2 or more zombies"},
    // werewolf hunter
    {.flg = 2},
    { 28, "10%", "Reveal 1 werewolf-camp player"},
    { 29, "20%", "Reveal 2 werewolf-camp players"},
    { 30, "30%", "Reveal 3 werewolf-camp players"},
    { 31, "45%", "Reveal 4 werewolf-camp players"},
    { 32, "60%", "Reveal 5 or more players of the werewolf camp in one game", true},
    { 33, "20%", "Reveal 1 werewolf-camp player, who is then eliminated", true},
    { 34, "35%", "Reveal 2 werewolf-camp players, who are then eliminated", true},
    { 35, "45%", "Reveal 3 or more werewolf-camp players, who are then eliminated", true},
    { 36, "15%", "Reveal 1 civilian or hunter-camp player without being eliminated", true},
    { 37, "25%", "Reveal 2 civilians or hunter-camp players without being eliminated", true},
    { 38, "45%", "Reveal 3 civilians or hunter-camp players without being eliminated", true},
    { 39, "65%", "Reveal 4 or more civilians or hunter-camp players without being eliminated", true},
    { 40, "5%",  "Reveal 1 zombie"},
    { 41, "10%", "Reveal 2 or more zombies"},
    { 42, "10%", "Eliminate a hunter turned zombie"},
    // doctor
    {.flg = 3},
    { 43, "10%", "Try once to bring a civilian or hunter-camp player back to life", true},
    { 44, "20%", "Try twice to bring civilians or hunter-camp players back to life", true},
    { 45, "35%", "Try 3 or more times to bring civilians or hunter-camp players back to life", true},
    { 46, "25%", "Bring a civilian back to life"},
    { 47, "40%", "Bring a werewolf hunter back to life with an injection", true},
    { 48, "30%", "Bring a doctor back to life"},
    { 49, "30%", "Bring an agent back to life"},
    { 50, "30%", "Kill a werewolf by injection"},
    { 51, "30%", "Kill a sniper by injection"},
    { 52, "25%", "Kill a terrorist by injection"},
    { 53, "30%", "Bring civilians or hunter-camp players back to life twice", true},
    { 54, "30%", "Bring a cowboy back to life"},
    { 55, "30%", "Kill a kidnapper by injection"},
    { 56, "20%", "Kill a zombie by injection"},
    // sniper
    {.flg = 4},
    { 57, "20%", "Shoot 1 civilian or player of the werewolf-hunter camp", true},
    { 58, "30%", "Shoot 2 civilians or players of the werewolf-hunter camp", true},
    { 59, "50%", "Shoot 3 civilians or players of the werewolf-hunter camp", true},
    { 60, "15%", "Shoot a werewolf hunter"},
    { 61, "10%", "Shoot a doctor"},
    { 62, "20%", "Shoot civilians or hunter-camp players in two different nights", true},
    { 63, "20%", "Shoot an agent and a civilian with him"},
    { 64, "15%", "Shoot an agent and a hunter with him"},
    { 65, "20%", "Shoot an agent and a doctor with him"},
    { 66, "10%", "Shoot a civilian or hunter-camp player whom a doctor brought back to life", true},
    { 67, "10%", "Shoot a cowboy"},
    { 68, "15%", "Shoot 1 zombie"},
    { 69, "25%", "Shoot 2 or more zombies"},
    // agent
    {.flg = 5},
    { 70, "25%", "Protect a civilian or hunter-camp player successfully once", true},
    { 71, "40%", "Protect civilians or hunter-camp players successfully twice", true},
    { 72, "60%", "Protect civilians or hunter-camp players successfully 3 times", true},
    { 73, "90%", "Protect civilians or hunter-camp players successfully 4 or more times", true},
    { 74, "20%", "Protect a werewolf hunter"},
    { 75, "20%", "Protect a doctor"},
    { 76, "20%", "Be killed and take a werewolf along"},
    { 77, "20%", "Be killed in any way and take a sniper along with you", true},
    { 78, "20%", "Be killed in any way and take a terrorist along with you", true},
    { 79, "20%", "Be killed and take a zombie along"},
    // terrorist
    {.flg = 6},
    { 80, "20%", "Blow up a civilian"},
    { 81, "30%", "Blow up a werewolf hunter"},
    { 82, "25%", "Blow up a doctor"},
    { 83, "25%", "Blow up an agent"},
    { 84, "25%", "Be killed by a doctor's needle and take the doctor along", true},
    { 85, "50%", "Blow up an agent and, with the agent, a civilian", true},
    { 86, "80%", "Blow up an agent and, with the agent, a werewolf hunter", true},
    { 87, "60%", "Blow up an agent and, with the agent, a doctor", true},
    { 88, "20%", "Blow up a civilian or hunter-camp player whom a doctor brought back to life", true},
    { 89, "25%", "Blow up a civilian who is protected by an agent", true},
    { 90, "50%", "Blow up a werewolf hunter who is protected by an agent", true},
    { 91, "35%", "Blow up a doctor who is protected by an agent", true},
    { 92, "20%", "Blow up a zombie"},
    // cowboy
    {.flg = 7},
    { 93, "20%", "Shoot 1 werewolf-camp player"},
    { 94, "30%", "Shoot 2 werewolf-camp players"},
    { 95, "50%", "Shoot 3 or more of the wolf camp"},
    { 96, "15%", "Shoot a werewolf"},
    { 97, "10%", "Shoot a sniper"},
    { 98, "10%", "Shoot a kidnapper"},
    { 99, "15%", "Shoot 1 zombie"},
    {100, "25%", "Shoot 2 or more zombies"},
    {101, "20%", "Shoot more than one werewolf-camp player in the same night", true},
    // kidnapper
    {.flg = 8},
    {102, "10%", "Kidnap a civilian or hunter-camp player"},
    {103, "15%", "Kidnap a doctor"},
    {104, "15%", "Kidnap a cowboy"},
    {105, "15%", "Kidnap once while two or fewer werewolf hunters remain", true},
    {106, "15%", "Kidnap a zombie"},
    {107, "25%", "Kill a civilian as kidnapper"},
    {108, "30%", "Kill a werewolf hunter as kidnapper"},
    {109, "25%", "Kill a doctor as kidnapper"},
    {110, "30%", "Kill a cowboy as kidnapper"},
    {111, "20%", "Kill a zombie as kidnapper"},
    // zombie
    {.flg = 9},
    {112, "20%", "Turn any player into a zombie"},
    {113, "10%", "Turn a sniper into a zombie"},
    {114, "10%", "Turn a cowboy into a zombie"},
    {115, "10%", "Turn a kidnapper into a zombie"},
    {116, "15%", "Bite any player to death"},
    {117, "10%", "Bite a sniper to death"},
    {118, "10%", "Bite a cowboy to death"},
    {119, "10%", "Bite a kidnapper to death"},
    // riot police
    {.flg = 10},
    {120, "10%", "Stop the werewolf camp from acting once with your smoke", true},
    {121, "20%", "Stop the werewolf camp from acting twice with your smoke", true},
    {122, "35%", "Stop the werewolf camp from acting 3 times with your smoke", true},
    {123, "35%", "Stop a terrorist from acting once with your smoke", true},
    {124, "30%", "Stop an arsonist from acting once with your smoke", true},
    {125, "30%", "Suffocate a werewolf"},
    {126, "30%", "Suffocate a terrorist"},
    {127, "30%", "Suffocate an arsonist"},
    // arsonist
    {.flg = 11},
    {128, "10%", "Burn 1 civilian or hunter-camp player"},
    {129, "20%", "Burn 2 civilians or hunter-camp players"},
    {130, "30%", "Burn 3 civilians or hunter-camp players"},
    {131, "40%", "Burn 4 or more civilians or players of the werewolf-hunter camp", true},
    {132, "20%", "Burn a werewolf hunter to death"},
    {133, "15%", "Burn a riot police to death"},
    {134, "15%", "Burn an agent to death"},
    {135, "20%", "Burn 2 civilians or hunter-camp players at the same time", true},
    {136, "35%", "Burn 3 civilians or hunter-camp players at the same time", true},
    {137, "50%", "Burn 4 or more civilians or hunter-camp players at the same time", true},
    // vine monster
    {.flg = 12},
    {146, "30%", "Strangle 1 civilian or player of the werewolf-hunter camp", true},
    {147, "55%", "Strangle 2 civilians or players of the werewolf-hunter camp", true},
    {148, "25%", "Strangle a werewolf hunter"},
    {149, "20%", "Strangle a doctor"},
    {150, "20%", "Strangle a dreadwind"},
    // dreadwind
    {.flg = 13},
    {138, "5%",  "Absorb an attack once"},
    {139, "15%", "Absorb an attack twice"},
    {140, "30%", "Absorb an attack 3 times"},
    {141, "20%", "Kill 1 werewolf-camp player"},
    {142, "30%", "Kill 2 werewolf-camp players"},
    {143, "20%", "Kill a werewolf"},
    {144, "15%", "Kill a sniper"},
    {145, "15%", "Kill a vine monster"},
    // naughty kid
    {.flg = 14},
    {151, "10%", "Eliminate 1 werewolf-camp player"},
    {152, "15%", "Eliminate 2 werewolf-camp players"},
    {153, "25%", "Eliminate 3 werewolf-camp players"},
    {154, "35%", "Eliminate 4 werewolf-camp players"},
    {155, "10%", "Eliminate 1 werewolf"},
    {156, "20%", "Eliminate 2 werewolves"},
    {157, "40%", "Eliminate 3 werewolves"},
    {158, "60%", "Eliminate 4 werewolves"},
    {159, "60%", "Win without being exposed"},
};
// clang-format on
}  // namespace

// Gives the opening entry together with the missions after it: "5" yields 11 entries, the opening
// one and the ids 70 to 79. Roles are found by a search and not by position, because their
// stretches differ in length.
std::span<const ContributeInfo> KillGameContributeConstant::getArrByType(const QString& type) {
  // The number is compared as text, so "7" finds its role but "07" does not. Missions keep flg at
  // -1; testing for 0 or more first prevents the text "-1" from matching one of them.
  const auto begin = std::find_if(std::begin(kMissions), std::end(kMissions), [&type](const auto& entry) {
    return entry.flg >= 0 && type == QString::number(entry.flg);
  });
  // An unknown role or an empty text gives an empty span, which getRows takes as a sign to pass
  // over the role.
  if (begin == std::end(kMissions)) return {};
  // The search for the end starts one entry later, or it would stop at the opening entry itself
  // and the span would be empty. Role 14 has no role after it, so its stretch runs to the end of
  // the table: the opening entry and the ids 151 to 159.
  return {begin,
          std::find_if(begin + 1, std::end(kMissions), [](const auto& entry) { return entry.flg >= 0; })};
}

// Roles appear in the order the server names them, each with all its missions, achieved or not.
// For "0,9" and "6,112" there are 12 rows for role 0 and 9 for role 9, 21 in all, of which the
// rows of missions 6 and 112 are complete. An achieved id that belongs to none of the named roles
// has no row and is passed over.
std::vector<ContributeRow> KillGameContributeConstant::getRows(const QString& jobInfo,
                                                               const QString& allCompleteJobMission) {
  // A set, because each mission is looked up in it, and an id sent twice then counts once.
  QSet<int> complete;
  // Empty parts are left out, so "6,,112," gives two ids and an empty text none. A part that is no
  // number becomes 0, which the test at the rows below keeps from marking anything.
  for (const QString& id : allCompleteJobMission.split(',', Qt::SkipEmptyParts)) complete += id.toInt();
  // Roles stay texts here, as getArrByType compares texts.
  QStringList roles = jobInfo.split(',', Qt::SkipEmptyParts);
  // The first mention of a role keeps its place: "0,9,0" becomes "0,9". Otherwise the same
  // missions would be listed twice.
  roles.removeDuplicates();
  // The place of a row in this list matters, since the list is read in tens: rows 0 to 9 are the
  // first ten, 10 to 19 the next.
  std::vector<ContributeRow> rows;
  for (const QString& role : roles) {
    const std::span<const ContributeInfo> missions = getArrByType(role);
    // Has to come before the blank row below. An unknown role then adds nothing at all, and no
    // blank row can be left at the end of the list.
    if (missions.empty()) continue;
    // With 9 rows present, a role's opening entry would be the tenth, cut off from its missions in
    // the next ten. For "9,0", role 9 takes 9 rows, a blank one fills the ten, and role 0 begins
    // at row 10, which makes 22 rows in all. The blank row has no info, so whoever reads the rows
    // must test for that first.
    if (rows.size() % 10 == 9) rows.emplace_back();  // no role begins at the end of ten rows
    // The opening entry becomes a row too, and its id is 0. Asking for an id above 0 keeps it from
    // being marked complete when the set holds a 0. The ids do not rise through the whole table,
    // as role 12 has 146 to 150 and role 13 has 138 to 145, so the match goes by id and never by
    // position. A mission whose name takes two lines still counts as one row in the tens.
    for (const ContributeInfo& info : missions)
      rows.push_back({&info, info.id > 0 && complete.contains(info.id)});
  }
  // Empty when no role was named or none is known.
  return rows;
}
