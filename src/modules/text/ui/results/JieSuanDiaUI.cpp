/*
 * Lays out the rows of all players under a heading for each camp and shows the whole list as one
 * frozen picture. The fixed parts are placed once, and showAllInfo puts the headings and rows of
 * each new game on the same page. The page has to be unfrozen before a change and frozen again
 * after it. Heads and cells are kept from game to game and only filled anew.
 */
#include "text/ui/results/JieSuanDiaUI.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr double kLeft = 17, kTitlesY = 106, kTop = 148, kHeadHeight = 50, kCellHeight = 47;
constexpr double kMostBetweenCamps = 16;
constexpr QRgb kNight = 0x0D0E30;
const char* const kCamps[] = {"PingMin", "JingCha", "ShaShou", "JiangShi"};
}  // namespace

JieSuanDiaUI::JieSuanDiaUI()
    : DialogUI({.background = "JieSuanDiaBGPic", .shade = 1, .middle = kStageMiddle}) {
  shade_.setTint(kNight);
  village_.moveTo(background_.x(), background_.y() + background_.height() - village_.height());
  page_.add({background_, village_});
  page_.ignoreTouches();
  add(page_);
  addCloseButton();
  listen(kCameOnScreen, this, [this] {  // which may have another size by now
    page_.setFrozen(false);
    page_.setFrozen(true);
  });
  const std::pair<const char*, double> titles[] = {{"Character", JieSuanZoneCellUI::kRoleMiddle},
                                                   {"Name", JieSuanZoneCellUI::kNameMiddle},
                                                   {"Points", JieSuanZoneCellUI::kScoreMiddle}};
  for (size_t i = 0; i < titles_.size(); ++i) {
    titles_[i].setStyle({.size = 24, .color = 0xB9BCE6, .bold = true});
    titles_[i].setText(titles[i].first);
    // A column's middle counts from the left edge of the rows, so with the background at 100 a
    // "Name" 60 wide starts at 100 + 17 + 290 - 30 = 377.
    titles_[i].moveTo(std::round(background_.x() + kLeft + titles[i].second - titles_[i].width() / 2),
                      background_.y() + kTitlesY);
    page_.add(titles_[i]);
  }
}

void JieSuanDiaUI::showAllInfo(const GameResultEntity& result) {
  page_.setFrozen(false);
  for (Head& head : heads_) page_.remove(head.camp), page_.remove(head.win);
  for (JieSuanZoneCellUI& cell : cells_) page_.remove(cell);

  // What remains below the titles after all headings and rows. With a background 700 high and
  // camps of 5 and 3 players, 535 - 2 * 50 - 8 * 47 leaves 59.
  double room = background_.height() - kTop - kLeft, camps = 0;
  for (const auto& rows : result.camps)
    if (!rows.empty()) room -= kHeadHeight + kCellHeight * double(rows.size()), ++camps;
  // From 59 for two camps, 29 each is cut to 16. A list that is too long gets no gap, never a
  // negative one, and without any camp the divisor stays 1.
  const double gap = std::clamp(std::floor(room / std::max(camps, 1.0)), 0.0, kMostBetweenCamps);
  village_.setVisible(room - gap * camps >= village_.height());  // rows would cut it

  const double left = background_.x() + kLeft;
  double y = background_.y() + kTop;
  size_t used = 0;
  for (const int group : result.campOrder()) {
    const auto& rows = result.camps[group];
    if (rows.empty()) continue;
    Head& head = heads_[group];
    head.camp.show("text", QString("JieSuan%1ZhenYingPic").arg(kCamps[group]));
    head.camp.moveTo(left, y);
    page_.add(head.camp);
    if (result.hasWon(group)) {
      head.win.moveTo(left + background_.width() - 2 * kLeft - head.win.width(), y);
      page_.add(head.win);
    }
    y += kHeadHeight;
    for (const auto& row : rows) {
      // A deque leaves its elements in place when it grows, so cells already added to the page
      // stay valid.
      if (used == cells_.size()) cells_.emplace_back();
      JieSuanZoneCellUI& cell = cells_[used++];
      cell.showInfo(row, group, result);
      cell.moveTo(left, y);
      page_.add(cell);
      y += kCellHeight;
    }
    y += gap;
  }
  page_.setFrozen(true);
}
