// How players find a clan: the lists, the ranking and what a clan says about itself.
#include <span>

#include "server/ClanAnswers.h"

namespace {

// A clan counts as being founded while it has days left to found; all the rest count as
// recruiting. Ten clans with three being founded give 7 and 3.
QString totals(World& world) {
  const auto founding =
      std::ranges::count_if(allClans(world), [](const auto& clan) { return clan.second.daysToFound > 0; });
  return elements(
      {{"recruitTaotalCount", allClans(world).size() - founding}, {"createTaotalCount", founding}});
}

// The clans that the player searches for, and which of them he wants to see.
Page find(std::vector<const Clan*>& clans, const WebRequest& request) {
  // This shortens the caller's own list, so the page counts only the matches. An empty search text
  // is contained in every name and keeps all clans.
  std::erase_if(clans,
                [&](const Clan* clan) { return !clan->name.contains(request["b"], Qt::CaseInsensitive); });
  // A page holds 1 to 20 clans: a request for 50 gets 20, and a missing or unreadable size becomes
  // 1.
  return {qsizetype(clans.size()), std::clamp(request["d"].toInt(), 1, 20), request["a"].toInt()};
}

WebAnswer list(World& world, const WebRequest& request) {
  const bool isFounding = request["c"] == "1";
  std::vector<const Clan*> clans;
  for (const auto& [id, clan] : allClans(world))
    if (bool(clan.daysToFound) == isFounding) clans.push_back(&clan);
  // The highest recruit level comes first. Equal levels keep the order of allClans, so a clan
  // doesn't jump between pages from one request to the next.
  std::ranges::stable_sort(clans, std::greater(), &Clan::recruitLevel);
  const Page page = find(clans, request);
  QString rows;
  // The page must come from the list after find has shortened it, or this cut could reach past the
  // end.
  for (const Clan* const clan : std::span(clans).subspan(page.begin, page.end - page.begin))
    rows += element("oneFamily", elements({{"id", clan->id},
                                           {"familyname", clan->name},
                                           {"membercount", clan->members.size()},
                                           {"maxmembercount", isFounding ? terms::FOUNDERS : clan->room()},
                                           {"recruitintroduction", clan->recruiting},
                                           {"joinrequest", clan->lowScore},
                                           {"recruitlevel", clan->recruitLevel}}));
  return element("r", totals(world) + elements({{"pageCount", page.count}}) + element("AllFamily", rows));
}

// The search leaves the ranking's order alone, and "num" is asked of the whole ranking. The third
// clan of all still shows its own rank when it is the only match.
WebAnswer rank(World& world, const WebRequest& request) {
  std::vector<const Clan*> clans = clanRanking(world);
  const Page page = find(clans, request);
  QString rows;
  for (const Clan* const clan : std::span(clans).subspan(page.begin, page.end - page.begin))
    rows += element("onefamily",
                    elements({{"id", clan->id},
                              {"familyname", clan->name},
                              {"count", QString("%1/%2").arg(clan->members.size()).arg(clan->room())},
                              {"intro", clan->introduction},
                              {"strength", clan->strength()},
                              {"num", clanRank(world, *clan)}}));
  // The flag goes back as it came, and only with "0" are the totals of all clans counted and
  // added.
  return element(
      "r", elements({{"currentpage", page.number}, {"pagecount", page.count}, {"showflag", request["c"]}}) +
               (request["c"] == "0" ? totals(world) : QString()) + element("allfamily", rows));
}

// The answer depends on the clan's id alone, so somebody without a clan can read it too.
WebAnswer detail(World& world, const WebRequest& request) {
  const Clan* const clan = clanOfId(world, request["a"].toInt());
  return clan ? clanAnswer(1, {}, clanProfile(world, *clan)) : clanAnswer(0, kNoClan);
}

const WebAnswers kAnswers{{"/web/MirbKillGame/GetMirbFamilyListInfo.do", list},
                          {"/web/MirbKillGame/GetMirbFamilyRankingListInfo.do", rank},
                          {"/web/MirbKillGame/GetMirbFamilyListDetailInfo.do", detail}};

}  // namespace
