/*
 * Runs the achievements screen of one player. open() settles whose achievements are shown and asks
 * the web server; showCounters() turns the answer into counters by type, and count() and
 * showKind() compare these with the catalogue for the figures under the tabs and the rows. Until
 * counters_ is filled the figures are blank and the list is empty, which keeps "not known yet"
 * apart from "nothing done".
 */
#include "gameachievement/MainCDC.h"

#include <cmath>

#include "platform/core/ClassRegistry.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "widgets/OnStage.h"

namespace gameachievement {

const EntryClass<MainCDC, AchievementInfoConst> kEntry(
    "com.vzk.application.mirbkillgameachievement.main.MainCDC");

namespace {
// The position in this table is the tab's id, the index into done_ and the value of kind_, so one
// order serves all three.
const struct {
  QString picture;  // begins the names of its tab's pictures
  QString dataSet;
} kKinds[] = {{"YiBan", "yiBanAchievementInfo"},
              {"SheJiao", "sheJiaoAchievementInfo"},
              {"ZhiYe", "zhiYeAchievementInfo"},
              {"ChongWu", "chongWuAchievementInfo"},
              {"JingSai", "jingSaiAchievementInfo"}};
const QString kAction = "GetMirbKillTextAchievementInfo";
constexpr QPointF kReturnBtn(16, 36), kTabColumn(12, 130), kRowsAt(164, 124);
constexpr double kTabGap = 54, kDoneGap = 6, kPagerTop = 1158;
constexpr int kRows = 7;
constexpr double kRowStep = 145;

TabsUI::Places tabs() {
  TabsUI::Places places;
  for (int id = 0; const auto& kind : kKinds) places.push_back({{id++, kind.picture + "NormalBtnPic"}});
  return places;
}
}  // namespace

MainCDC::MainCDC()
    : title_({.size = 46, .bold = true}),
      tabs_("gameachievement", tabs(), kTabGap, TabsUI::Direction::Down),
      pager_("gameachievement"),
      rows_(pager_, {.rows = kRows, .stepY = kRowStep}) {
  title_.setText("Achievements");
  const double titleLeft = centredOnStage(title_);
  // A row is built just to measure its width, so that the pager can be centred under the rows.
  const double pagerLeft = std::round(kRowsAt.x() + (AchievementInfoUI().width() - pager_.width()) / 2);
  arrange({{background_, {}},
           {returnBtn_, kReturnBtn},
           {title_, {titleLeft, 38}},
           {note_, {note_.x() + kRowsAt.x() / 2, note_.y()}},
           {tabs_, kTabColumn},
           {rows_, kRowsAt},
           {pager_, {pagerLeft, kPagerTop}}});
  // Walks down the column with the same gap that tabs_ was given. A change to kTabGap moves both;
  // other spacing in the tabs would have to be repeated here.
  double top = kTabColumn.y();
  for (size_t kind = 0; kind < std::size(kKinds); ++kind) {
    const Picture tab("gameachievement", kKinds[kind].picture + "NormalBtnPic");
    done_.push_back(std::make_unique<TextField>(
        TextStyle{.size = 24, .bold = true, .align = TextStyle::Align::Center}, tab.width()));
    done_.back()->moveTo(kTabColumn.x(), top + tab.height() + kDoneGap);
    done_.back()->ignoreTouches();
    add(*done_.back());
    top += tab.height() + kTabGap;
  }

  returnBtn_.onClick(this, [this] { close(); });
  tabs_.listen(this, [this](const ClickTabEvent& event) { showKind(event.id); });
  note_.listen(ListNoteUI::kTryAgain, this, &MainCDC::ask);
}

// An event of another type leaves the cast null, and the signed-in player is shown. The counters
// are dropped before anything is drawn, so that the figures of the player shown before do not stay
// during the wait.
void MainCDC::open(const Event& request) {
  const auto other = dynamic_cast<const ShowChengJiuEvent*>(&request);
  uid_ = other ? other->uid : PublicCommonEntity::myUserEntity->uid;
  counters_.reset();
  count();
  showKind(0);
  ask();
}

void MainCDC::ask() {
  note_.showLoading();
  web_.askBody(kAction, XmlWriter().open("r").open("i").cdata("uid", QString::number(uid_)).take(),
               [this](const XmlNode& answer) { showCounters(answer); },
               {.failed = [this] { note_.showFailure(); }, .root = "root", .mayBeEmpty = true});
}

void MainCDC::showCounters(const XmlNode& answer) {
  // Filled even when the answer holds no counter at all: the tabs then read 0 of their total
  // instead of staying blank.
  QHash<QString, int>& counters = counters_.emplace();
  for (const XmlNode& counter : answer.children) {
    if (counter.name != "cj" || counter.children.empty()) continue;
    const QString type = counter.text("type");
    if (!counters.contains(type))  // the first of a type counts
      counters[type] = CommonMethod::wholeNumber(counter.text("totalcount"));
  }
  note_.clear();
  count();
  // Draws the tab that is chosen by now, which may have changed during the wait.
  showKind(kind_);
}

void MainCDC::count() {
  for (size_t kind = 0; kind < std::size(kKinds); ++kind) {
    if (!counters_) {
      done_[kind]->setText({});
      continue;
    }
    const QList<Achievement>& all = AchievementInfoConst::of(kKinds[kind].dataSet);
    // An achievement whose type has no counter is not done, whatever its needcount. Three done of
    // twenty read "3/20".
    const auto done = std::ranges::count_if(all, [this](const Achievement& achievement) {
      const auto counter = counters_->constFind(achievement.type);
      return counter != counters_->constEnd() && achievement.isDone(*counter);
    });
    done_[kind]->setText(QString("%1/%2").arg(done).arg(all.size()));
  }
}

void MainCDC::showKind(int kind) {
  kind_ = kind;
  tabs_.select(kind);
  std::vector<Progress> rows;
  // Here a missing counter is taken as 0, so the achievement still gets its row.
  if (counters_)
    for (const Achievement& achievement : AchievementInfoConst::of(kKinds[kind].dataSet))
      rows.push_back({achievement, counters_->value(achievement.type)});
  rows_.showAll(std::move(rows));
}

}  // namespace gameachievement
