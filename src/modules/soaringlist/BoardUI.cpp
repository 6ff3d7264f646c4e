/*
 * Lays out a page with one board, and a row for a couple. Both are filled anew by show() and used
 * again for other data, so photos that are no longer needed are cleared, which also ends a hold on
 * them. The caller lends the preview figure, which the photos share, and it has to outlive its use
 * by them.
 */
#include "soaringlist/BoardUI.h"

#include <cmath>

namespace soaringlist {

namespace {
constexpr int kRows = 5, kHold = 300, kCoupleHold = 100;
constexpr double kWidth = 646, kRowsTop = 92, kRowStep = 122, kMiddle = 57;
constexpr double kBadge = 52, kPhoto = 156, kWords = 226, kWordsWidth = 390, kName = 14, kCount = 58;
// On a couple's row
constexpr double kPhotos[] = {152, 462}, kNames = 210, kNamesWidth = 194, kNameTops[] = {18, 58};
constexpr double kValue = 520, kValueWidth = 114, kValueTop = 38;

const TextStyle kNameStyle{.size = 28, .bold = true};
const TextStyle kCountStyle{.size = 28, .color = QColor(0xFFDF94), .bold = true};
TextStyle centredText(TextStyle style) {
  style.align = TextStyle::Align::Center;
  return style;
}

// Only ten places have one.
void showBadge(Picture& badge, int place) {
  // Places count from 0, pictures from 1: place 0 shows Number1Pic.
  badge.show("soaringlist", QString("Number%1Pic").arg(place + 1));
  badge.moveTo(std::round(kBadge - badge.width() / 2), std::round(kMiddle - badge.height() / 2));
}
}  // namespace

// One player of a board. show() takes the first player of the entry, so the entry must have one;
// readBoards() drops those without.
class BoardUI::Row : public Sprite {
 public:
  Row() : name_(kNameStyle, kWordsWidth), count_(kCountStyle, kWordsWidth) {
    photo_.moveTo(kPhoto, kMiddle);
    name_.moveTo(kWords, kName);
    count_.moveTo(kWords, kCount);
    badge_.ignoreTouches();
    add({background_, photo_, name_, count_, badge_});
  }
  void show(const Entry& entry, int place, HeldFigureUI& preview) {
    photo_.show(entry.players[0], preview);
    name_.setText(entry.players[0].nickname);
    count_.setText(entry.count);
    showBadge(badge_, place);
  }
  void clear() { photo_.clear(); }

 private:
  Picture background_{"soaringlist", "InfoCellBGPic"}, badge_;
  PhotoUI photo_{kHold};
  LineUI name_, count_;
};

// The name's width comes from plate_, which must therefore stay declared before name_. The 40
// leaves 20 free on either side.
BoardUI::BoardUI() : name_(centredText({.size = 34, .bold = true}), plate_.width() - 40) {
  plate_.moveTo(centred(plate_.width(), kWidth), 0);
  name_.moveTo(plate_.x() + 20, 10);
  add({plate_, name_, title_});
  for (int i = 0; i < kRows; ++i) {
    rows_.push_back(std::make_unique<Row>());
    rows_.back()->moveTo(0, kRowsTop + i * kRowStep);
  }
}

// Defined here, where Row is complete, because the vector of unique_ptr has to delete the rows.
BoardUI::~BoardUI() = default;

// A board may have a picture for its name.
void BoardUI::show(const BoardPage& page) {
  const Board& board = page.board;
  title_.show("soaringlist", board.rankName + "Pic");
  title_.moveTo(centred(title_.width(), kWidth), kRowsTop - title_.height());
  // A width of 0 means that there is no picture for this name; the plate with the written name
  // then takes its place.
  const bool hasPicture = title_.width() > 0;
  plate_.setVisible(!hasPicture);
  name_.setText(hasPicture ? QString() : board.rankName);
  for (int i = 0; i < kRows; ++i) {
    Row& row = *rows_[i];
    // Each row is taken off and cleared first, so with three entries the last two rows stay away.
    // Entries beyond the fifth are not shown.
    remove(row);
    row.clear();
    if (i >= int(board.entries.size())) continue;
    row.show(board.entries[i], i, *page.preview);
    add(row);
  }
}

CoupleUI::CoupleUI()
    : photos_{PhotoUI(kCoupleHold), PhotoUI(kCoupleHold)},
      names_{{centredText(kNameStyle), kNamesWidth}, {centredText(kNameStyle), kNamesWidth}},
      count_(centredText(kCountStyle), kValueWidth) {
  background_.ignoreTouches();
  add(background_);
  for (int i = 0; i < 2; ++i) {
    arrange({{photos_[i], {kPhotos[i], kMiddle}}, {names_[i], {kNames, kNameTops[i]}}});
  }
  count_.moveTo(kValue, kValueTop);
  badge_.ignoreTouches();
  add({count_, badge_});
}

void CoupleUI::show(const CoupleRow& row) {
  // The backgrounds alternate within a page: places 0 to 4 give 2, 1, 2, 1, 2. Due to the
  // remainder by kRows place 5 gives 2 again, so each page begins alike.
  background_.show("soaringlist", QString(row.isFlower ? "FlowerListPic%1" : "IntimacyListPic%1")
                                      .arg(row.place % kRows % 2 == 0 ? 2 : 1));
  for (int i = 0; i < 2; ++i) {
    // If a partner is missing, the name is emptied and the photo cleared, or those of the former
    // couple would remain.
    const bool isThere = i < int(row.couple.players.size());
    names_[i].setText(isThere ? row.couple.players[i].nickname : QString());
    isThere ? photos_[i].show(row.couple.players[i], *row.preview) : photos_[i].clear();
  }
  count_.setText(row.couple.count);
  showBadge(badge_, row.place);
}

}  // namespace soaringlist
