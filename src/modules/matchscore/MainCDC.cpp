/*
 * Shows the ranking of the competition, grouped by level from the highest down. open() asks the
 * web server, heard() turns the answer into rows for the list, and a list that wants a page
 * triggers open() again, which asks for the whole ranking anew. On failure or refusal the list is
 * told to show its last page.
 */
#include "matchscore/MainCDC.h"

#include <algorithm>

#include "platform/core/ClassRegistry.h"
#include "rules/event/Events.h"
#include "rules/util/CommonMethod.h"
#include "widgets/OnStage.h"
#include "widgets/PublicCommonUICollection.h"

namespace matchscore {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillmatchscore.main.MainCDC");

namespace {
const QString kAction = "GetCompetitionRankInfo";
constexpr int kHighest = 13, kLowest = 11;
constexpr double kWindowTop = 90, kListLeft = 48, kListTop = 200, kPagerTop = 1080;

RankRow readRow(const XmlNode& rank) {
  const auto number = [&rank](const char* name) { return CommonMethod::wholeNumber(rank.text(name)); };
  return {.uid = number("uid"),
          .nickname = rank.text("nickname"),
          .userpic = rank.text("userpic"),
          .score = number("score"),
          .newLevel = number("newlevel"),
          .originalLevel = number("originallevel")};
}
}  // namespace

MainCDC::MainCDC() : closeBtn_("matchscore") {
  arrange({{background_, {centredOnStage(background_), kWindowTop}},
           {closeBtn_, {658, kWindowTop - 8}},
           {ranks_, {kListLeft, kListTop}},
           {pager_, {centredOnStage(pager_), kPagerTop}}});
  closeBtn_.onClick(this, [this] { close(); });
  ranks_.listen(PageWantedEvent::kType, this, [this] { open(Event("")); });
  ranks_.relayCells({ShowPersonalInfoDiaEvent::kType});
  relay(ranks_, {ShowPersonalInfoDiaEvent::kType});
}

// What was shown before stays until the answer comes.
void MainCDC::open(const Event&) {
  if (ranks_.items.empty()) ranks_.awaitAnotherList();
  web_.ask(kAction, {}, [this](const XmlNode& answer) { heard(answer); },
           {.failed = [this] { ranks_.showLastPage(); }});
}

void MainCDC::heard(const XmlNode& answer) {
  if (answer.text("message") != "0") {
    PublicCommonUICollection::showMessage(Characters::NO_ANSWER);
    return ranks_.showLastPage();
  }
  std::vector<RankRow> rows;
  for (int level = kHighest; level >= kLowest; --level) {
    // An index, since push_back may move the rows and would make an iterator invalid.
    const size_t first = rows.size();
    for (const XmlNode& child : answer.children)
      if (child.name == "CompetitionRank")
        if (const RankRow row = readRow(child); row.newLevel == level) rows.push_back(row);
    // Sorts this level's part by falling score; equal scores keep the order of the answer.
    std::stable_sort(rows.begin() + first, rows.end(),
                     [](const RankRow& one, const RankRow& other) { return one.score > other.score; });
    // A level without players gets a row of its own, so rows[first] below exists. With players at
    // 13 and 11 alone, the list reads 13, nobody at 12, then 11.
    if (rows.size() == first) rows.push_back({.isNobody = true});
    // Marks the group's first row; the others keep the default level.
    rows[first].level = level;
  }
  ranks_.showAll(std::move(rows));
}

}  // namespace matchscore
