// What a clan's leaders decide: who joins, what the clan is called, and what its funds are spent on.
#include "server/ClanAnswers.h"
#include "server/Profiles.h"

namespace {

// Indexed by the recruiting level, like the names below. Level 0 costs gold, levels 1 and 2 cost
// diamonds. The two arrays must stay equally long, since setRecruitLevel checks a level against
// this one alone.
constexpr struct {
  int diamonds, gold;
} kRecruiting[] = {
    {0, terms::RECRUIT_PRICE_COMMON}, {terms::RECRUIT_PRICE_HIGH, 0}, {terms::RECRUIT_PRICE_SPECIAL, 0}};
const char* const kRecruitNames[] = {"Normal Recruitment", "Senior Recruitment", "Super Recruitment"};

using Decision = WebAnswer (*)(World& world, Clan& clan, const WebRequest& request);

// Answers only members of this position or a higher one.
template <ClanMember::Position position, Decision decide>
WebAnswer from(World& world, const WebRequest& request) {
  // Position and decision are template arguments, so every pairing becomes a plain function that
  // fits the table at the end. The decision gets the clan by reference and needn't test for null.
  const int uid = request["a"].toInt();
  Clan* const clan = clanOf(world, uid);
  // Without a clan the test stops before the lookup. The comparison needs the positions to rise
  // with rank, so that a Leader passes where an Elder is enough.
  const bool isAllowed = clan && clan->members[uid].position >= position;
  return isAllowed ? decide(world, *clan, request) : clanAnswer(0, kForLeaders);
}

// Flag 2 sets this apart from a plain refusal with flag 0, as the text asks for a donation.
WebAnswer fundsShort() { return clanAnswer(2, "The clan's funds are short. Would you like to donate?"); }

// Each uid among the applications must belong to a known player, since the result of the lookup is
// used without a test.
WebAnswer applicants(World& world, Clan& clan, const WebRequest&) {
  QString rows;
  for (const auto& [uid, words] : clan.applications) {
    const Player& player = *world.player(uid);
    rows += element("oneMember", elements({{"uid", uid},
                                           {"nickname", player.nickname},
                                           {"sex", player.sex},
                                           {"userPicUrl", portraitOf(world, player)},
                                           {"applycontent", words}}));
  }
  return clanAnswer(1, {}, element("allMember", rows));
}

WebAnswer decide(World& world, Clan& clan, const WebRequest& request) {
  const int uid = request["b"].toInt();
  const bool isWelcome = request["c"] == "1";
  // Compares the uid with the first half of each pair. Nothing is found when he has withdrawn or
  // when another leader has answered already, so a second decision does nothing.
  const auto application = std::ranges::find(clan.applications, uid, &std::pair<int, QString>::first);
  if (application == clan.applications.end()) return clanAnswer(0, "This player no longer wants to join.");
  // Only a welcome needs room. This stands before the removal, so with a full clan the application
  // stays and can be accepted later.
  if (isWelcome && int(clan.members.size()) >= clan.room()) return clanAnswer(0, "The clan is full.");
  // Goes in either case, as a refusal settles the matter too. The iterator is void from here on,
  // and what follows uses the uid.
  clan.applications.erase(application);
  if (isWelcome) {
    joinClan(world, clan, uid);
    decideOn(world, request["a"].toInt(), uid);
  }
  return clanAnswer(1, {}, elements({{"approveType", int(isWelcome)}, {"applayUid", uid}}));
}

WebAnswer applicant(World& world, Clan&, const WebRequest& request) {
  const Player* const player = world.player(request["b"].toInt());
  if (!player) return clanAnswer(0, "There is no such player.");
  return clanAnswer(1, {},
                    gamesOf(world, *player) + elements({{"largepic", portraitOf(world, *player)},
                                                        {"uid", player->uid},
                                                        {"nickname", player->nickname},
                                                        {"sex", player->sex},
                                                        {"usetitle", player->title},
                                                        {"totalscore", player->score},
                                                        {"figure", player->figure},
                                                        {"charm", player->charm},
                                                        {"known", player->fame},
                                                        {"ranklevel", levelOf(player->score)}}));
}

// The shared profile with three more fields: id, recruiting level and grade.
WebAnswer myClan(World& world, Clan& clan, const WebRequest&) {
  return clanAnswer(
      1, {},
      clanProfile(world, clan) +
          elements({{"id", clan.id}, {"recruitlevel", clan.recruitLevel}, {"grade", clan.grade}}));
}

// The grade is an index into FAMILY_GRADES, and the price is that of the grade to come: a clan at
// grade 2 pays what row 3 says. The test for the highest grade must come first, or the lookup
// would run past the last row.
WebAnswer upgrade(World&, Clan& clan, const WebRequest&) {
  if (clan.grade == terms::Family_Grade_Max)
    return clanAnswer(0, "The clan is at the highest lv, cannot upgrade!");
  const auto& next = terms::FAMILY_GRADES[clan.grade + 1];
  if (!spendOfClan(clan, "Clan upgrade", next.diamonds, next.gold)) return fundsShort();
  // Raised only once the funds are paid, and before the answer is built, so that room() already
  // tells the new size.
  ++clan.grade;
  return clanAnswer(1, "The clan has room for more members.",
                    elements({{"grade", clan.grade}, {"maxmembercount", clan.room()}}));
}

WebAnswer setName(World& world, Clan& clan, const WebRequest& request) {
  // A client that got no answer asks again, and its player pays once.
  if (clan.name == request["c"]) return clanAnswer(1, {}, elements({{"familyName", clan.name}}));
  // Stands after the test for an unchanged name, because the clan's own name would count as taken
  // here. It stands before the payment, so that a refused name costs nothing.
  if (const QString trouble = clanNameTrouble(world, request["c"]); !trouble.isEmpty())
    return clanAnswer(0, trouble);
  if (!spendOfClan(clan, "New clan name", terms::MODIFY_FAMILY_NAME_COST, 0)) return fundsShort();
  clan.name = request["c"];
  return clanAnswer(1, "The clan has a new name.", elements({{"familyName", clan.name}}));
}

// Keeps the order of setName: an unchanged tag is confirmed for free, then the tag is checked,
// then paid, then stored. Storing goes through setClanTag instead of a plain assignment.
WebAnswer setTag(World& world, Clan& clan, const WebRequest& request) {
  if (clan.tag == request["c"]) return clanAnswer(1, {}, elements({{"familyNickname", clan.tag}}));
  if (const QString trouble = clanTagTrouble(world, request["c"]); !trouble.isEmpty())
    return clanAnswer(0, trouble);
  if (!spendOfClan(clan, "New clan tag", terms::MODIFY_FAMILY_NICKNAME_COST, 0)) return fundsShort();
  setClanTag(world, clan, request["c"]);
  return clanAnswer(1, "The clan has a new tag.", elements({{"familyNickname", clan.tag}}));
}

// Costs nothing and refuses nothing: long texts are cut, and the score is forced into its range.
// Both "-5" and text that isn't a number end as 0, which join takes as no limit.
WebAnswer setInfo(World&, Clan& clan, const WebRequest& request) {
  clan.introduction = request["c"].left(terms::FAMILY_TEXT_LENGTH);
  clan.recruiting = request["d"].left(terms::FAMILY_TEXT_LENGTH);
  clan.lowScore = std::clamp(request["e"].toInt(), 0, terms::FAMILY_MAX_SCORE_LIMITE);
  return clanAnswer(1, "The clan's profile is changed.");
}

WebAnswer setRecruitLevel(World&, Clan& clan, const WebRequest& request) {
  const int level = request["c"].toInt();
  // The present level may be bought again, a lower one may not. At level 1, a request for 0 is
  // refused, 1 and 2 pass, and 3 lies beyond the table. This also guards the two lookups below.
  if (level < clan.recruitLevel || level >= int(std::size(kRecruiting)))
    return clanAnswer(0, "Unable to modify for requested lv below current lv!");
  // The name of the level is recorded as the purpose of the expense.
  if (!spendOfClan(clan, kRecruitNames[level], kRecruiting[level].diamonds, kRecruiting[level].gold))
    return fundsShort();
  clan.recruitLevel = level;
  return clanAnswer(1, "The clan is recruiting.", elements({{"recruitlevel", level}}));
}

WebAnswer setNotice(World& world, Clan& clan, const WebRequest& request) {
  // Cut and stored first, so that the members who are here, the clan and the answer all get the
  // same text.
  clan.notice = request["c"].left(terms::FAMILY_TEXT_LENGTH);
  for (Visitor* const visitor : visitorsInClan(world, clan))
    visitor->send("FamilyNotice", {{"familyId", clan.id}, {"notice", clan.notice}});
  return clanAnswer(1, "The notice is published.", elements({{"note", clan.notice}}));
}

// Each entry names the lowest position that may ask. The functions take a clan, which the table's
// type doesn't allow for, so none can be entered without from and its test. Elders deal with
// applications and the notice, and the rest is for the Leader.
const WebAnswers kAnswers{
    {"/web/MirbKillGame/GetAllJoinFamilyApplyList.do", from<ClanMember::Elder, applicants>},
    {"/web/MirbKillGame/ApproveJoinFamilyApply.do", from<ClanMember::Elder, decide>},
    {"/web/MirbKillGame/GetOneJoinFamilyApplyUserDetail.do", from<ClanMember::Elder, applicant>},
    {"/web/MirbKillGame/GetMyFamilyDetailInfo.do", from<ClanMember::Leader, myClan>},
    {"/web/MirbKillGame/UpFamilyGrade.do", from<ClanMember::Leader, upgrade>},
    {"/web/MirbKillGame/UpdateFamilyName.do", from<ClanMember::Leader, setName>},
    {"/web/MirbKillGame/UpdateFamilyNickname.do", from<ClanMember::Leader, setTag>},
    {"/web/MirbKillGame/UpdateFamilyInfo.do", from<ClanMember::Leader, setInfo>},
    {"/web/MirbKillGame/UpdateFamilyRecruitLevel.do", from<ClanMember::Leader, setRecruitLevel>},
    {"/web/MirbKillGame/UpdateFamilyNotice.do", from<ClanMember::Elder, setNotice>}};

}  // namespace
