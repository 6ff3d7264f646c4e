// How players find a clan: the lists, the ranking and what a clan says about itself.
#include "server/ClanAnswers.h"

namespace {

QString totals(World& world) {
  const auto founding =
      std::ranges::count_if(allClans(world), [](const auto& clan) { return clan.second.daysToFound > 0; });
  return elements(
      {{"recruitTaotalCount", allClans(world).size() - founding}, {"createTaotalCount", founding}});
}

// One page of the clans that the player searches for.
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
  const Page page(clanRanking(world), request);
  QString rows;
  for (const Clan* const clan : page.clans)
    rows += element("onefamily",
                    elements({{"id", clan->id},
                              {"familyname", clan->name},
                              {"count", QString("%1/%2").arg(clan->members.size()).arg(clan->room())},
                              {"intro", clan->introduction},
                              {"strength", clan->strength()},
                              {"num", clanRank(world, *clan)}}));
  return element(
      "r", elements({{"currentpage", page.number}, {"pagecount", page.count}, {"showflag", request["c"]}}) +
               (request["c"] == "0" ? totals(world) : QString()) + element("allfamily", rows));
}

WebAnswer detail(World& world, const WebRequest& request) {
  const Clan* const clan = clanOfId(world, request["a"].toInt());
  return clan ? clanAnswer(1, {}, clanProfile(world, *clan)) : clanAnswer(0, kNoClan);
}

const WebAnswers kAnswers{{"/web/MirbKillGame/GetMirbFamilyListInfo.do", list},
                          {"/web/MirbKillGame/GetMirbFamilyRankingListInfo.do", rank},
                          {"/web/MirbKillGame/GetMirbFamilyListDetailInfo.do", detail}};

}  // namespace
