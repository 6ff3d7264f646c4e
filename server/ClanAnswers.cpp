// What the web server answers about clans. Requests that carry no password name the player by his uid, so
// each looks up what he may do.
#include <algorithm>

#include "server/Answers.h"
#include "server/Clans.h"
#include "server/GameTable.h"
#include "server/Profiles.h"

namespace {

constexpr int kFoundingDiamonds = 200, kFoundingGold = 20000, kPlaceDiamonds = 30;
constexpr int kNameDiamonds = 200, kTagDiamonds = 300;
constexpr int kLongestName = 20, kLongestTag = 4, kLongestText = 200, kHighestScore = 2000000;
constexpr int kHighestGrade = 16;
constexpr struct {
  int diamonds, gold;
} kGrades[kHighestGrade + 1] = {{0, 0},        {200, 30000},  {0, 50000},    {0, 70000},    {0, 90000},
                                {0, 110000},   {0, 130000},   {100, 150000}, {200, 180000}, {300, 210000},
                                {400, 240000}, {500, 270000}, {600, 300000}, {700, 350000}, {800, 400000},
                                {900, 450000}, {1000, 500000}},
                          kRecruiting[] = {{0, 2000}, {15, 0}, {40, 0}};
const char* const kNoClan = "This clan no longer exists.";
const char* const kHasLeft = "This player has left the clan.";
const char* const kRecruitNames[] = {"Normal Recruitment", "Senior Recruitment", "Super Recruitment"};

QString result(int flag, const QString& message, const QString& more = {}) {
  return element("r", elements({{"resFlag", flag}, {"message", message}}) + more);
}

Account* accountOf(World& world, const QString& uid) {
  Player* const player = world.player(uid.toInt());
  return player && !player->isBot ? static_cast<Account*>(player) : nullptr;
}

// Finding a clan

const Clan* wantedBy(World& world, int uid) {
  for (const auto& [id, clan] : allClans(world))
    if (clan.hasApplication(uid)) return &clan;
  return nullptr;
}

bool isFree(World& world, int uid) {
  return !clanOf(world, uid) && !foundingOf(world, uid) && !wantedBy(world, uid);
}

WebAnswer status(World& world, const WebRequest& request) {
  const int uid = request["a"].toInt();
  const Clan* const wanted = wantedBy(world, uid);
  const int status = clanOf(world, uid) ? 2 : foundingOf(world, uid) ? 4 : wanted ? 3 : 1;
  return element("r", elements({{"resStatus", status}, {"familyname", status == 3 ? wanted->name : ""}}));
}

int strengthOf(const Clan& clan) {
  int strength = clan.grade * 100;
  for (const auto& [uid, member] : clan.members) strength += member.charm;
  return strength;
}

std::vector<const Clan*> ranking(World& world) {
  std::vector<const Clan*> clans;
  for (const auto& [id, clan] : allClans(world))
    if (!clan.daysToFound) clans.push_back(&clan);
  std::ranges::stable_sort(clans, std::greater(), [](const Clan* clan) { return strengthOf(*clan); });
  return clans;
}

QString totals(World& world) {
  const auto founding =
      std::ranges::count_if(allClans(world), [](const auto& clan) { return clan.second.daysToFound > 0; });
  return elements(
      {{"recruitTaotalCount", allClans(world).size() - founding}, {"createTaotalCount", founding}});
}

// The clans of one page, those that the player searches for.
struct Page {
  Page(const std::vector<const Clan*>& all, const WebRequest& request) {
    const int size = std::clamp(request["d"].toInt(), 1, 20);
    std::vector<const Clan*> found;
    for (const Clan* const clan : all)
      if (clan->name.contains(request["b"], Qt::CaseInsensitive)) found.push_back(clan);
    count = (int(found.size()) + size - 1) / size;
    number = std::clamp(request["a"].toInt(), 1, std::max(1, count));
    for (int i = (number - 1) * size; i < std::min(number * size, int(found.size())); ++i)
      clans.push_back(found[i]);
  }
  int number = 1, count = 0;
  std::vector<const Clan*> clans;
};

WebAnswer list(World& world, const WebRequest& request) {
  const bool isFounding = request["c"] == "1";
  std::vector<const Clan*> all;
  for (const auto& [id, clan] : allClans(world))
    if (bool(clan.daysToFound) == isFounding) all.push_back(&clan);
  std::ranges::stable_sort(all, std::greater(), &Clan::recruitLevel);
  const Page page(all, request);
  QString rows;
  for (const Clan* const clan : page.clans)
    rows += element("oneFamily", elements({{"id", clan->id},
                                           {"familyname", clan->name},
                                           {"membercount", clan->members.size()},
                                           {"maxmembercount", isFounding ? kClanFounders : clan->room()},
                                           {"recruitintroduction", clan->recruiting},
                                           {"joinrequest", clan->lowScore},
                                           {"recruitlevel", clan->recruitLevel}}));
  return element("r", totals(world) + elements({{"pageCount", page.count}}) + element("AllFamily", rows));
}

WebAnswer rank(World& world, const WebRequest& request) {
  const std::vector<const Clan*> all = ranking(world);
  const Page page(all, request);
  QString rows;
  for (const Clan* const clan : page.clans)
    rows += element("onefamily",
                    elements({{"id", clan->id},
                              {"familyname", clan->name},
                              {"count", QString("%1/%2").arg(clan->members.size()).arg(clan->room())},
                              {"intro", clan->introduction},
                              {"strength", strengthOf(*clan)},
                              {"num", std::ranges::find(all, clan) - all.begin() + 1}}));
  return element(
      "r", elements({{"currentpage", page.number}, {"pagecount", page.count}, {"showflag", request["c"]}}) +
               (request["c"] == "0" ? totals(world) : QString()) + element("allfamily", rows));
}

Clan* clanOfId(World& world, const QString& id) {
  const auto found = allClans(world).find(id.toInt());
  return found == allClans(world).end() ? nullptr : &found->second;
}

QString described(World& world, const Clan& clan) {
  const Player& leader = *world.player(clan.leader());
  return elements({{"familyname", clan.name},
                   {"familynickname", clan.tag},
                   {"nickname", leader.nickname},
                   {"userPicUrl", portraitOf(world, leader)},
                   {"sex", leader.sex},
                   {"createtime", clan.created},
                   {"membercount", clan.members.size()},
                   {"maxmembercount", clan.daysToFound ? kClanFounders : clan.room()},
                   {"joinrequest", clan.lowScore},
                   {"recruitintroduction", clan.recruiting},
                   {"familyintroduction", clan.introduction}});
}

WebAnswer detail(World& world, const WebRequest& request) {
  const Clan* const clan = clanOfId(world, request["a"]);
  return clan ? result(1, {}, described(world, *clan)) : result(0, kNoClan);
}

// Founding, joining and leaving

QString nameTrouble(World& world, const QString& name) {
  if (name.trimmed().isEmpty()) return "Clan name cannot be empty!";
  if (name.toUtf8().size() > 3 * kLongestName || name.size() > kLongestName)
    return "This clan name is too long.";
  for (const auto& [id, clan] : allClans(world))
    if (clan.name.compare(name, Qt::CaseInsensitive) == 0) return "This clan name is taken.";
  return {};
}

// Tags stand in lists whose signs separate fields.
QString tagTrouble(World& world, const QString& tag) {
  if (tag.trimmed().isEmpty()) return "Clan tag cannot be empty!";
  if (tag.size() > kLongestTag) return "This clan tag is too long.";
  if (!World::isProperName(tag)) return "This clan tag is not allowed.";
  for (const auto& [id, clan] : allClans(world))
    if (clan.tag.compare(tag, Qt::CaseInsensitive) == 0) return "This clan tag is taken.";
  return {};
}

WebAnswer found(World& world, const WebRequest& request) {
  Account* const account = accountOf(world, request["a"]);
  if (!account || !isFree(world, account->uid)) return result(0, "You have a clan already.");
  for (const QString& trouble : {nameTrouble(world, request["b"]), tagTrouble(world, request["c"])})
    if (!trouble.isEmpty()) return result(0, trouble);
  if (account->diamonds < kFoundingDiamonds) return result(0, "Insufficient Diamonds");
  if (account->gold < kFoundingGold) return result(0, "Insufficient Gold");
  account->diamonds -= kFoundingDiamonds;
  account->gold -= kFoundingGold;
  foundClan(world, account->uid, request["b"], request["c"], request["d"].left(kLongestText),
            request["e"].left(kLongestText));
  return result(1, {}, elements({{"money", account->diamonds}, {"silver", account->gold}}));
}

WebAnswer founders(World& world, const WebRequest& request) {
  const Clan* const clan = foundingOf(world, request["a"].toInt());
  if (!clan) return result(0, clanOf(world, request["a"].toInt()) ? "Your clan is founded." : kNoClan);
  const Player& leader = *world.player(clan->leader());
  QString members;
  for (const auto& [uid, member] : clan->members)
    members += element("oneMember", elements({{"userPicUrl", portraitOf(world, *world.player(uid))}}));
  return element("r", elements({{"dayCount", clan->daysToFound},
                                {"familyname", clan->name},
                                {"leadernickname", leader.nickname},
                                {"leaderPicUrl", portraitOf(world, leader)}}) +
                          element("allMember", members));
}

WebAnswer foundAtOnce(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["a"], request["b"]);
  Clan* const clan = account ? foundingOf(world, account->uid) : nullptr;
  if (!clan || clan->leader() != account->uid) return result(0, "Your clan is founded.");
  const int price = std::max(0, kClanFounders - int(clan->members.size())) * kPlaceDiamonds;
  if (account->diamonds < price) return result(0, "Insufficient Diamonds");
  account->diamonds -= price;
  completeClan(world, *clan);
  QStringList founders;
  for (const auto& [uid, member] : clan->members) founders << QString::number(uid);
  return result(
      1, "Your clan is founded!",
      elements({{"money", account->diamonds}, {"familyId", clan->id}, {"userIdStr", founders.join(',')}}));
}

WebAnswer join(World& world, const WebRequest& request) {
  const Account* const account = accountOf(world, request["a"]);
  Clan* const clan = clanOfId(world, request["b"]);
  if (!account) return result(0, "Please sign in again.");
  if (!clan) return result(0, kNoClan);
  if (!isFree(world, account->uid)) return result(0, "You have applied already.");
  if (clan->daysToFound) {
    joinClan(world, *clan, account->uid);
    return result(1, {});
  }
  if (int(clan->members.size()) >= clan->room()) return result(0, "This clan is full.");
  if (account->score < clan->lowScore) return result(0, "Insufficient Points");
  if (clan->answer != Clan::AtOnce) {
    applyToClan(world, *clan, account->uid, request["c"].left(kLongestText));
    return result(1, {});
  }
  joinClan(world, *clan, account->uid);
  return result(2, {}, elements({{"familyId", clan->id}, {"userIdStr", account->uid}}));
}

WebAnswer withdraw(World& world, const WebRequest& request) {
  const int uid = request["a"].toInt();
  if (const Clan* const clan = foundingOf(world, uid)) {
    if (clan->leader() == uid) return result(0, "Who founds a clan cannot leave it.");
    leaveClan(world, uid);
    return result(1, {});
  }
  qsizetype count = 0;
  for (auto& [id, clan] : allClans(world))
    count +=
        std::erase_if(clan.applications, [uid](const auto& application) { return application.first == uid; });
  return count ? result(1, {}) : result(0, "Your application has been answered.");
}

WebAnswer leave(World& world, const WebRequest& request) {
  const int uid = request["a"].toInt();
  const Clan* const clan = clanOf(world, uid);
  if (!clan) return result(0, "You have no clan.");
  if (clan->leader() == uid && clan->members.size() > 1) return result(0, "Give the clan to an Elder first.");
  leaveClan(world, uid);
  return result(1, {});
}

// The bank

WebAnswer bank(World& world, const WebRequest& request) {
  const Clan* const clan = clanOf(world, request["a"].toInt());
  if (!clan) return result(0, "You have no clan.");
  std::vector<std::pair<int, ClanMember>> members(clan->members.begin(), clan->members.end());
  std::ranges::stable_sort(members, std::greater(), [](const auto& member) {
    return member.second.diamonds * 100 + member.second.gold;
  });
  QString donors, expenses;
  for (const auto& [uid, member] : members)
    if (member.diamonds || member.gold)
      donors += element("oneDonator", elements({{"nickname", world.player(uid)->nickname},
                                                {"position", member.position},
                                                {"lastDonateTime", member.lastDonation},
                                                {"donateGold", member.diamonds},
                                                {"donateSilver", member.gold}}));
  for (const ClanExpense& expense : clan->expenses)
    expenses += element("oneReport", elements({{"useplace", expense.purpose},
                                               {"useGold", expense.diamonds},
                                               {"useSilver", expense.gold},
                                               {"useTime", expense.time}}));
  return result(1, {},
                elements({{"goldcount", clan->diamonds}, {"silvercount", clan->gold}}) +
                    element("allDonator", donors) + element("allReport", expenses));
}

WebAnswer donate(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["a"], request["b"]);
  Clan* const clan = account ? clanOf(world, account->uid) : nullptr;
  if (!clan) return result(0, "You have no clan.");
  const qint64 diamonds = request["c"].toLongLong(), gold = request["d"].toLongLong();
  if (diamonds < 0 || gold < 0 || diamonds + gold == 0) return result(0, "Illegal Donation Figure");
  if (account->diamonds < diamonds) return result(2, {});
  if (account->gold < gold) return result(0, "Insufficient Gold to Donate");
  account->diamonds -= int(diamonds);
  account->gold -= int(gold);
  clan->diamonds += int(diamonds);
  clan->gold += int(gold);
  ClanMember& member = clan->members[account->uid];
  member.diamonds += int(diamonds);
  member.gold += int(gold);
  member.lastDonation = clanTime();
  return result(1, {}, elements({{"money", account->diamonds}, {"silver", account->gold}}));
}

// The members

QString whereabouts(World& world, int uid, const ClanMember& member) {
  const QList<Visitor*> connections = world.connections(uid);
  const Player& player = *world.player(uid);
  QString place = player.isBot ? QString("1_%1_%2").arg(1 + uid % 2).arg(uid % 4 ? uid % 60 : 0) : "";
  for (const Visitor* const visitor : connections)
    if (!visitor->server.isCommon())
      place = QString("1_%1_%2").arg(visitor->server.id()).arg(visitor->table ? visitor->table->id : 0);
  const bool isOnline = player.isBot ? member.minutesAway == 0 : !connections.isEmpty();
  return elements({{"userInfo", isOnline ? place : ""},
                   {"online", int(isOnline)},
                   {"outSecond", isOnline ? 0 : std::max(1, member.minutesAway) * 60}});
}

WebAnswer members(World& world, const WebRequest& request) {
  const int uid = request["a"].toInt();
  const Clan* const clan = clanOf(world, uid);
  if (!clan) return result(0, "You have no clan.");
  QString members;
  for (const auto& [other, member] : clan->members)
    members += element("oneMember", elements({{"uid", other},
                                              {"nickname", world.player(other)->nickname},
                                              {"position", member.position},
                                              {"totaldonategold", member.diamonds},
                                              {"totaldonatesilver", member.gold}}) +
                                        whereabouts(world, other, member));
  return element(
      "r", elements({{"memberCount", clan->members.size()}, {"position", clan->members.at(uid).position}}) +
               element("allMember", members));
}

WebAnswer member(World& world, const WebRequest& request) {
  const int uid = request["a"].toInt();
  const Clan* const clan = clanOf(world, uid);
  if (!clan) return result(0, kHasLeft);
  const Player& player = *world.player(uid);
  const ClanMember& member = clan->members.at(uid);
  return result(1, {},
                elements({{"uid", uid},
                          {"nickname", player.nickname},
                          {"userPicUrl", portraitOf(world, player)},
                          {"position", member.position},
                          {"charm", member.charm},
                          {"known", player.fame},
                          {"ranklevel", levelOf(player)}}) +
                    whereabouts(world, uid, member));
}

// Who acts, and on whom. Nobody has power over his equals.
struct Order {
  Order(World& world, const WebRequest& request)
      : uid(request["a"].toInt()), target(request["b"].toInt()), clan(clanOf(world, uid)) {
    if (!clan || !clan->members.contains(target)) return;
    mine = clan->members[uid].position;
    his = clan->members[target].position;
  }
  bool isAllowed() const { return his && mine > his; }

  int uid, target;
  Clan* clan;
  int mine = 0, his = 0;
};

WebAnswer setPosition(World& world, const WebRequest& request) {
  const Order order(world, request);
  if (!order.his) return result(0, kHasLeft);
  if (!order.isAllowed() || order.mine != ClanMember::Leader)
    return result(0, "Only the Clan Leader decides on that.");
  const int position = order.his + (request["c"] == "1" ? 1 : -1);
  if (position < ClanMember::Plain) return result(0, "This player is a plain member.");
  order.clan->members[order.target].position = position;
  if (position == ClanMember::Leader) order.clan->members[order.uid].position = ClanMember::Plain;
  return result(1, {}, elements({{"position", position}, {"targetUid", order.target}}));
}

WebAnswer dismiss(World& world, const WebRequest& request) {
  const Order order(world, request);
  if (!order.his) return result(0, kHasLeft);
  if (!order.isAllowed()) return result(0, "You may not boot this player.");
  const int id = order.clan->id;
  leaveClan(world, order.target);
  return result(1, {}, elements({{"uid", order.target}, {"familyId", id}}));
}

// The leaders' room

// The clan that this player speaks for; none for a plain member.
Clan* ledBy(World& world, const WebRequest& request, int position = ClanMember::Elder) {
  const int uid = request["a"].toInt();
  Clan* const clan = clanOf(world, uid);
  return clan && clan->members[uid].position >= position ? clan : nullptr;
}
WebAnswer notAllowed() { return result(0, "Only the Clan Leader decides on that."); }
WebAnswer fundsShort() { return result(2, "The clan's funds are short. Would you like to donate?"); }

WebAnswer applicants(World& world, const WebRequest& request) {
  const Clan* const clan = ledBy(world, request);
  if (!clan) return notAllowed();
  QString rows;
  for (const auto& [uid, words] : clan->applications) {
    const Player& player = *world.player(uid);
    rows += element("oneMember", elements({{"uid", uid},
                                           {"nickname", player.nickname},
                                           {"sex", player.sex},
                                           {"userPicUrl", portraitOf(world, player)},
                                           {"applycontent", words}}));
  }
  return result(1, {}, element("allMember", rows));
}

WebAnswer decide(World& world, const WebRequest& request) {
  Clan* const clan = ledBy(world, request);
  if (!clan) return notAllowed();
  const int uid = request["b"].toInt();
  const bool isWelcome = request["c"] == "1";
  const auto application = std::ranges::find(clan->applications, uid, &std::pair<int, QString>::first);
  if (application == clan->applications.end()) return result(0, "This player no longer wants to join.");
  if (isWelcome && int(clan->members.size()) >= clan->room()) return result(0, "The clan is full.");
  clan->applications.erase(application);
  if (isWelcome) joinClan(world, *clan, uid);
  return result(1, {}, elements({{"approveType", int(isWelcome)}, {"applayUid", uid}}));
}

WebAnswer applicant(World& world, const WebRequest& request) {
  const Player* const player = world.player(request["b"].toInt());
  if (!ledBy(world, request)) return notAllowed();
  if (!player) return result(0, "There is no such player.");
  return result(1, {},
                gamesOf(*player) + elements({{"largepic", portraitOf(world, *player)},
                                             {"uid", player->uid},
                                             {"nickname", player->nickname},
                                             {"sex", player->sex},
                                             {"usetitle", player->title},
                                             {"totalscore", player->score},
                                             {"figure", player->figure},
                                             {"charm", player->charm},
                                             {"known", player->fame},
                                             {"ranklevel", levelOf(*player)}}));
}

WebAnswer myClan(World& world, const WebRequest& request) {
  const Clan* const clan = ledBy(world, request, ClanMember::Leader);
  if (!clan) return notAllowed();
  return result(
      1, {},
      described(world, *clan) +
          elements({{"id", clan->id}, {"recruitlevel", clan->recruitLevel}, {"grade", clan->grade}}));
}

WebAnswer upgrade(World& world, const WebRequest& request) {
  Clan* const clan = ledBy(world, request, ClanMember::Leader);
  if (!clan) return notAllowed();
  if (clan->grade == kHighestGrade) return result(0, "The clan is at the highest lv, cannot upgrade!");
  const auto [diamonds, gold] = kGrades[clan->grade + 1];
  if (!spendOfClan(*clan, "Clan upgrade", diamonds, gold)) return fundsShort();
  ++clan->grade;
  return result(1, "The clan has room for more members.",
                elements({{"grade", clan->grade}, {"maxmembercount", clan->room()}}));
}

WebAnswer setName(World& world, const WebRequest& request) {
  Clan* const clan = ledBy(world, request, ClanMember::Leader);
  if (!clan) return notAllowed();
  // Who has heard nothing asks again, and pays once.
  if (clan->name == request["c"]) return result(1, {}, elements({{"familyName", clan->name}}));
  if (const QString trouble = nameTrouble(world, request["c"]); !trouble.isEmpty()) return result(0, trouble);
  if (!spendOfClan(*clan, "New clan name", kNameDiamonds, 0)) return fundsShort();
  clan->name = request["c"];
  return result(1, "The clan has a new name.", elements({{"familyName", clan->name}}));
}

WebAnswer setTag(World& world, const WebRequest& request) {
  Clan* const clan = ledBy(world, request, ClanMember::Leader);
  if (!clan) return notAllowed();
  if (clan->tag == request["c"]) return result(1, {}, elements({{"familyNickname", clan->tag}}));
  if (const QString trouble = tagTrouble(world, request["c"]); !trouble.isEmpty()) return result(0, trouble);
  if (!spendOfClan(*clan, "New clan tag", kTagDiamonds, 0)) return fundsShort();
  setClanTag(world, *clan, request["c"]);
  return result(1, "The clan has a new tag.", elements({{"familyNickname", clan->tag}}));
}

WebAnswer setInfo(World& world, const WebRequest& request) {
  Clan* const clan = ledBy(world, request, ClanMember::Leader);
  if (!clan) return notAllowed();
  clan->introduction = request["c"].left(kLongestText);
  clan->recruiting = request["d"].left(kLongestText);
  clan->lowScore = std::clamp(request["e"].toInt(), 0, kHighestScore);
  return result(1, "The clan's profile is changed.");
}

WebAnswer setRecruitLevel(World& world, const WebRequest& request) {
  Clan* const clan = ledBy(world, request, ClanMember::Leader);
  if (!clan) return notAllowed();
  const int level = request["c"].toInt();
  if (level < clan->recruitLevel || level >= int(std::size(kRecruiting)))
    return result(0, "Unable to modify for requested lv below current lv!");
  if (!spendOfClan(*clan, kRecruitNames[level], kRecruiting[level].diamonds, kRecruiting[level].gold))
    return fundsShort();
  clan->recruitLevel = level;
  return result(1, "The clan recruits for three days.", elements({{"recruitlevel", level}}));
}

WebAnswer setNotice(World& world, const WebRequest& request) {
  Clan* const clan = ledBy(world, request);
  if (!clan) return notAllowed();
  clan->notice = request["c"].left(kLongestText);
  for (Visitor* const visitor : visitorsInClan(world, *clan))
    visitor->send("FamilyNotice", {{"familyId", clan->id}, {"notice", clan->notice}});
  return result(1, "The notice is published.", elements({{"note", clan->notice}}));
}

const WebAnswers kAnswers{
    {"/web/MirbKillGame/GetMyFamilyStatus.do", status},
    {"/web/MirbKillGame/GetMirbFamilyListInfo.do", list},
    {"/web/MirbKillGame/GetMirbFamilyRankingListInfo.do", rank},
    {"/web/MirbKillGame/GetMirbFamilyListDetailInfo.do", detail},
    {"/web/MirbKillGame/UserCreateFamilyApply.do", found},
    {"/web/MirbKillGame/GetCreatingFamilyDetailInfo.do", founders},
    {"/web/MirbKillGame/QuickCreateFamily.do", foundAtOnce},
    {"/web/MirbKillGame/UserJoinFamilyApply.do", join},
    {"/web/MirbKillGame/UserCancelJoinFamilyApply.do", withdraw},
    {"/web/MirbKillGame/UserLeaveFamily.do", leave},
    {"/web/MirbKillGame/GetMyFamilyGoldRoomInfo.do", bank},
    {"/web/MirbKillGame/UserDonateMoney.do", donate},
    {"/web/MirbKillGame/GetAllMyFamilyMemberListInfo.do", members},
    {"/web/MirbKillGame/GetOneFamilyMemberInfo.do", member},
    {"/web/MirbKillGame/UpdateFamilyMemberPosition.do", setPosition},
    {"/web/MirbKillGame/FireFamilyMember.do", dismiss},
    {"/web/MirbKillGame/GetAllJoinFamilyApplyList.do", applicants},
    {"/web/MirbKillGame/ApproveJoinFamilyApply.do", decide},
    {"/web/MirbKillGame/GetOneJoinFamilyApplyUserDetail.do", applicant},
    {"/web/MirbKillGame/GetMyFamilyDetailInfo.do", myClan},
    {"/web/MirbKillGame/UpFamilyGrade.do", upgrade},
    {"/web/MirbKillGame/UpdateFamilyName.do", setName},
    {"/web/MirbKillGame/UpdateFamilyNickname.do", setTag},
    {"/web/MirbKillGame/UpdateFamilyInfo.do", setInfo},
    {"/web/MirbKillGame/UpdateFamilyRecruitLevel.do", setRecruitLevel},
    {"/web/MirbKillGame/UpdateFamilyNotice.do", setNotice},
};

// The common server: where a member is, and what his clan's lobby shows

void tellMembership(Visitor& visitor, const Clan& clan) {
  const ClanMember& member = clan.members.at(visitor.account->uid);
  visitor.send("MyFamilyMemberInfo",
               {{"familyId", clan.id}, {"position", member.position}, {"charm", member.charm}});
}

void showLobby(Visitor& visitor, const WireMessage&) {
  World& world = visitor.server.world;
  Clan* const clan = clanOf(world, visitor.account->uid);
  if (!clan) return;
  tellMembership(visitor, *clan);
  visitor.send("FamilyNotice", {{"familyId", clan->id}, {"notice", clan->notice}});
  const std::vector<const Clan*> all = ranking(world);
  visitor.send("FamilyNum",
               {{"num", std::ranges::find(all, clan) - all.begin() + 1}, {"strength", strengthOf(*clan)}});
  const auto& [uid, star] =
      *std::ranges::max_element(clan->members, {}, [](const auto& member) { return member.second.charm; });
  const Player& player = *world.player(uid);
  visitor.send("TodayCharmKing", {{"familyId", clan->id},
                                  {"uid", uid},
                                  {"nickname", player.nickname},
                                  {"charm", star.charm},
                                  {"figure", player.figure}});
  moveInClan(visitor, *clan, ClanLobby);
}

void enter(Visitor& visitor, const WireMessage& message) {
  Clan* const clan = clanOf(visitor.server.world, visitor.account->uid);
  const int place = message["location"].toInt();
  if (!clan || place < ClanLobby || place > ClanBank) return;
  if (place == LeaderRoom && clan->members[visitor.account->uid].position == ClanMember::Plain)
    return visitor.send("MessageInfo", {{"familyId", clan->id},
                                        {"content", "Only Clan Leader and Elders can enter the chamber!"}});
  moveInClan(visitor, *clan, ClanPlace(place));
}

// Whoever has joined gets a new common connection, and with it his screens.
void joined(Visitor& visitor, const WireMessage& message) {
  if (message["joinOrLeave"] != "0") return;
  for (const QString& uid : message["uidStr"].split(','))
    renewCommonConnection(visitor.server.world, uid.toInt());
}

// Whoever was put out stands outside.
void putOut(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  const int uid = message["uidStr"].toInt();
  if (message["joinOrLeave"] != "2" || clanOf(world, uid)) return;
  for (Visitor* const other : world.connections(uid)) {
    if (!other->server.isCommon()) continue;
    other->send("MessageInfo", {{"familyId", 0}, {"content", "You are no longer a member of this clan."}});
    other->send("MyLocationInfo",
                {{"familyId", 0}, {"location", int(Outside)}, {"oldLocation", int(ClanLobby)}});
  }
}

void promoted(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  const int uid = message["uidStr"].toInt();
  if (const Clan* const clan = clanOf(world, uid))
    for (Visitor* const other : world.connections(uid))
      if (other->server.isCommon()) tellMembership(*other, *clan);
}

const GameAnswers kCommonAnswers(GameAnswers::kCommon, {{"UserGetFamilyLobbyInfo", showLobby},
                                                        {"UserJoinInFamilySomeRoom", enter},
                                                        {"UpdatePlayerFamilyInfo", putOut},
                                                        {"UpdateUserPosition", promoted}});
const GameAnswers kGameAnswers(GameAnswers::kGame, {{"UpdatePlayerFamilyInfo", joined}});

}  // namespace
