/*
 * Leads from a season down to one champion's figure. showSeason() takes the season from seasons_
 * or asks the web for it, heard() stores the answer and show() draws it. show() ends in
 * showPage(0) and showPage() in choose(0), so cells, name and figure follow a change of season
 * together. season_ and page_ hold what is on the screen, and the arrow buttons count from them.
 */
#include "halloffame/MainCDC.h"

#include <cmath>

#include "platform/core/ClassRegistry.h"
#include "rules/ApplicationConst.h"
#include "widgets/ButtonUI.h"
#include "widgets/OnStage.h"
#include "widgets/PublicCommonUICollection.h"

namespace halloffame {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillhalloffame.main.MainCDC");

namespace {
const QString kAction = "GetCompetitionHallInfo", kSuccess = "0", kNoSeasonYet = "2";
const QString kTryAgain = "Touch here to try again.";
constexpr double kMiddle = ApplicationConst::SCREEN_WIDTH / 2.0;
constexpr double kWindowTop = 140, kTitleTop = 176, kTitleStep = 41, kTitleWidth = 340, kSeasonArrow = 236,
                 kSeasonArrowTop = 190;
constexpr double kNameTop = 276, kWordsWidth = 480, kScoreTop = 774;
constexpr double kNoChampionTop = 500, kNoChampionAlpha = 0.4, kHintTop = 690;
constexpr double kFigureScale = 3, kFigureWidth = 48;
constexpr double kFigureTop = 398;  // clear of the name, with a tall hat too
constexpr double kCellsLeft = 72, kCellsTop = 846, kCellStep = 198, kArrowTop = 930, kLeftArrow = 18,
                 kRightArrow = 658;
constexpr int kCells = 3;

TextStyle centredText(double size, const QColor& color = Qt::white) {
  return {.size = size, .color = color, .bold = true, .align = TextStyle::Align::Center};
}
}  // namespace

MainCDC::MainCDC()
    : closeBtn_("halloffame"),
      previousBtn_(
          {.package = "halloffame", .normal = "PreviousNormalBtnPic", .pressed = "PreviousDisableBtnPic"}),
      nextBtn_({.package = "halloffame", .normal = "NextNormalBtnPic", .pressed = "NextDisableBtnPic"}),
      leftBtn_({"halloffame", "LeftBtnPic"}),
      rightBtn_({"halloffame", "RightBtnPic"}),
      hint_({.size = 30, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin},
            kWordsWidth),
      ordinal_(centredText(32), kTitleWidth),
      seasonName_(centredText(32), kTitleWidth),
      name_(centredText(38), kWordsWidth),
      score_(centredText(34, QColor(0xFFDF94)), kWordsWidth) {
  // The figure's scale is set further down, so its final width is reckoned here: it starts 48 * 3
  // / 2 = 72 left of the middle.
  const QPointF figure(std::round(kMiddle - kFigureWidth * kFigureScale / 2), kFigureTop);
  arrange({{background_, {centredOnStage(background_), kWindowTop}},
           {closeBtn_, {660, kWindowTop - 8}},
           {previousBtn_, {kMiddle - kSeasonArrow, kSeasonArrowTop}},
           {nextBtn_, {kMiddle + kSeasonArrow - nextBtn_.width(), kSeasonArrowTop}},
           {ordinal_, {kMiddle - kTitleWidth / 2, kTitleTop}},
           {seasonName_, {kMiddle - kTitleWidth / 2, kTitleTop + kTitleStep}},
           {noChampion_, {centredOnStage(noChampion_), kNoChampionTop}},
           {hint_, {kMiddle - kWordsWidth / 2, kHintTop}},
           {figure_, figure},
           {trophy_, figure},
           {name_, {kMiddle - kWordsWidth / 2, kNameTop}},
           {score_, {kMiddle - kWordsWidth / 2, kScoreTop}},
           {leftBtn_, {kLeftArrow, kArrowTop}},
           {rightBtn_, {kRightArrow, kArrowTop}}});
  for (Sprite* part : Sprites{&figure_, &trophy_}) part->setScale(kFigureScale);
  for (Sprite* part : Sprites{&noChampion_, &trophy_}) part->ignoreTouches();
  noChampion_.setAlpha(kNoChampionAlpha);
  // The trophy waits for the figure: choose() hides it and this event brings it back.
  figure_.listen(PlayerFigureUI::kShown, this, [this] { trophy_.setVisible(true); });

  closeBtn_.onClick(this, [this] { close(); });
  previousBtn_.onClick(this, [this] { showSeason(season_.number - 1); });
  nextBtn_.onClick(this, [this] { showSeason(season_.number + 1); });
  leftBtn_.onClick(this, [this] { showPage(page_ - 1); });
  rightBtn_.onClick(this, [this] { showPage(page_ + 1); });
  for (int i = 0; i < kCells; ++i) {
    cells_[i].moveTo(kCellsLeft + i * kCellStep, kCellsTop);
    // Only the place in the row is bound here; choose() adds the page that is open at the time of
    // the touch.
    onSoundingClick(cells_[i], this, [this, i] { choose(i); });
  }
  // An empty season brings buttons, texts and cells into a defined state before the first answer.
  // The title has to be set after it, since show() writes "First Season" there.
  show({});
  ordinal_.setText("Hall of Fame");
  // This is the way to try again after a failure. Once a season is stored the touch does nothing,
  // and while a request is on its way showSeason() drops it.
  hint_.listen(touch::kClick, this, [this] {
    if (seasons_.empty()) showSeason(1);
  });
}

void MainCDC::open(const Event&) {
  // Makes showSeason() ask again for a stored season that was the latest, as it may have gained
  // champions or ended in the meantime.
  isFresh_ = false;
  showSeason(1);
}

// A season asked for while another is on its way is dropped.
void MainCDC::showSeason(int number) {
  const auto known = seasons_.find(number);
  // A finished season comes from the map; the latest does so only after an answer since the
  // opening has confirmed it. With 2 as the latest, going 1, 2, 1, 2 asks twice in all.
  if (known != seasons_.end() && (!known->second.isLatest || isFresh_)) return show(known->second);
  if (web_.isAsking(kAction)) return;
  tellNewcomer("Loading...");
  // The number goes along to heard(), because an answer without champions does not name its
  // season.
  web_.ask(kAction, {QString::number(number)},
           [this, number](const XmlNode& answer) { heard(number, answer); },
           {.failed = [this] { tellNewcomer(kTryAgain); }});
}

// A season that is on the screen stays there. Only without one is there room for words.
void MainCDC::tellNewcomer(const QString& words) {
  if (seasons_.empty()) hint_.setText(words);
}

void MainCDC::heard(int asked, const XmlNode& answer) {
  const QString message = answer.text("message");
  // This is no failure. The season shown has the default number 1 and counts as the latest, so
  // both season buttons are disabled; it is not stored, so it cannot pass for an answer later.
  if (message == kNoSeasonYet) return show({.name = "Doom Star"});
  if (message != kSuccess) {
    tellNewcomer(kTryAgain);
    return PublicCommonUICollection::showMessage(Characters::NO_ANSWER);
  }
  const Season season = Season::read(answer, asked);
  // The flag is only ever added to here, so an answer about a finished season does not undo what
  // the latest one has set.
  isFresh_ |= season.isLatest;
  // The key is the number found in the answer, which may differ from the one asked for; an older
  // state of that season is replaced.
  seasons_[season.number] = season;
  show(season);
}

void MainCDC::show(const Season& season) {
  // season_ is a copy, so a later change in seasons_ reaches the screen only through another
  // show().
  season_ = season;
  ordinal_.setText(season.ordinal());
  seasonName_.setText(season.name.isEmpty() ? QString() : "【" + season.name + "】");
  previousBtn_.setEnabled(season.number > 1);
  nextBtn_.setEnabled(!season.isLatest);
  noChampion_.setVisible(season.champions.empty());
  hint_.setText(season.champions.empty() ? "Nobody has won a day yet." : "");
  showPage(0);
}

void MainCDC::showPage(int page) {
  page_ = page;
  const int count = int(season_.champions.size());
  leftBtn_.setEnabled(page > 0);
  // Seven champions fill pages 0 to 2: on page 1 the test is 6 < 7 and the button works, on page 2
  // it is 9 < 7 and it does not.
  rightBtn_.setEnabled((page + 1) * kCells < count);
  for (Sprite* part : Sprites{&leftBtn_, &rightBtn_}) part->setVisible(count > 0);
  for (int i = 0; i < kCells; ++i) {
    // Cells are taken off first, so those left over on a short last page are neither seen nor
    // touched.
    remove(cells_[i]);
    if (page * kCells + i >= count) continue;
    cells_[i].show(season_.champions[page * kCells + i]);
    add(cells_[i]);
  }
  choose(0);
}

void MainCDC::choose(int cell) {
  const size_t place = page_ * kCells + cell;
  // showPage() chooses cell 0 for an empty season too. A default Champion then clears the name,
  // and the score stays blank instead of showing 0.
  const bool isThere = place < season_.champions.size();
  const Champion champion = isThere ? season_.champions[place] : Champion();
  for (int i = 0; i < kCells; ++i) cells_[i].setChosen(i == cell);
  name_.setText(champion.nickname);
  score_.setText(isThere ? QString::number(champion.score) : QString());
  // The trophy is hidden before the new figure is asked for; the other way round, a kShown that
  // came at once would be undone.
  trophy_.setVisible(false);
  figure_.clear();
  figure_.show(champion.userfigure);
}

}  // namespace halloffame
