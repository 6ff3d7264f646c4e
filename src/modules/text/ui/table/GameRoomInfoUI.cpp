/*
 * Lays out the bar once in the constructor and then switches its parts as the state of the table
 * changes. setBasicInfo shows either the rules or the camp counts, and works out plateName_ and
 * hasDialog_, from which showGameRoomIdBySel picks the plate and touchRoomId decides whether a tap
 * counts. The seated count and the maximum arrive separately and meet in showCount. removeAllInfo
 * returns the bar to its state without a room, which is also the state it starts in.
 */
#include "text/ui/table/GameRoomInfoUI.h"

#include <cmath>

#include "rules/util/GameClientConst.h"
#include "widgets/BtnSoundHelper.h"

namespace {

constexpr double kExitX = 14, kGap = 4, kCountWidth = 84, kCampsApart = 85, kRight = 5;
constexpr double kCampCountX = 40, kCampCountWidth = 38;
constexpr QPointF kDigitsPlace(100, 23);

// The plates, by the kind of the table. Those without one of their own take the first.
const QHash<QString, QString> kPlates{
    {GameClientConst::GameRoom_Type_3, "3"},       {GameClientConst::GameRoom_Type_5, "5"},
    {GameClientConst::GameRoom_Type_6, "6"},       {GameClientConst::GameRoom_Type_8, "8"},
    {GameClientConst::GameRoom_Type_9, "9"},       {GameClientConst::GameRoom_Type_10, "10"},
    {GameClientConst::GameRoom_Type_REST, "Rest"}, {GameClientConst::GameRoom_Type_USER_DEFINED, "ZiDing"},
};

TextStyle numbers(double size) {
  return {.size = size, .bold = true, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin};
}

}  // namespace

GameRoomInfoUI::Camp::Camp(const char* name)
    : badge("text", QString("ShenFenPaiRemain%1Pic").arg(name)), count(numbers(27), kCampCountWidth) {
  count.setSingleLine(true);
}

GameRoomInfoUI::GameRoomInfoUI()
    : exitBtn_({"text", "TuiChuGameBtnPic"}),
      countText_(numbers(27), kCountWidth),
      camps_{Camp("JiangShi"), Camp("ShaShou"), Camp("JingCha"), Camp("PingMin")} {
  countText_.setSingleLine(true);
  double x = kExitX;
  // Takes x by reference, so each call uses the value reached so far; the steps between the calls
  // move it on.
  const auto place = [&](Sprite& part) {  // from the left, in the middle of the bar
    part.moveTo(x, std::trunc((background_.height() - part.height()) / 2));
    add(part);
  };
  add(background_);
  place(exitBtn_);
  x += exitBtn_.width() + kGap;
  place(countIcon_);
  x += countIcon_.width();
  countText_.setText("0");  // for its height
  place(countText_);
  countText_.setText({});
  x += kCountWidth + kGap;
  place(details_);
  for (int i = 0; i < int(std::size(camps_)); ++i) {
    auto& [badge, count] = camps_[i];
    badge.setX(i * kCampsApart);
    badge.add(count);
    count.moveTo(kCampCountX, 0);
    remaining_.add(badge);
  }
  // Shares its x with details_, as the two are never visible together. It is placed after the
  // badges are in it because its height comes from them.
  place(remaining_);
  for (Sprite* part : Sprites{&background_, &countIcon_, &countText_, &remaining_}) part->ignoreTouches();
  roomId_.setChildrenTakeTouches(false);
  roomId_.add(roomIdPlate_);
  roomId_.listen(touch::kClick, this, &GameRoomInfoUI::touchRoomId);
  exitBtn_.onClick(this, "ExitGameEvent");
  removeAllInfo();
}

void GameRoomInfoUI::setBasicInfo(const UserTableEntity& table) {
  const bool isRunning = table.gameStart != KillGameConst::GAME_START_NO;
  // An empty maximum leaves the earlier one standing.
  if (!table.maxGamePlayerCount.isEmpty()) {
    most_ = table.maxGamePlayerCount;
    showCount();
  }
  details_.setBasicInfo(table);
  details_.setVisible(!isRunning);
  remaining_.setVisible(isRunning);

  const bool isMatch = table.matchTableFlag == "1";
  // A match table takes the match plate whatever its kind. The name stays without its ending here;
  // showGameRoomIdBySel adds "Pic" or "SelPic".
  plateName_ = "GameRoomIdBG" + (isMatch ? "Match" : kPlates.value(table.tableType, "2"));
  hasDialog_ = !isMatch && table.tableType != GameClientConst::GameRoom_Type_REST;
  // Only the last three digits count: table 12345 gives 345. A negative id becomes 0, and a match
  // table passes -1 instead of its id.
  roomIdPlate_.showNumber(isMatch ? -1 : std::max(0, table.tableId) % 1000, 3);
  showGameRoomIdBySel(false);
  add(roomId_);
}

void GameRoomInfoUI::showGameRoomIdBySel(bool isSelected) {
  // Without a room there is no plate to choose, so a call after removeAllInfo changes nothing.
  if (plateName_.isEmpty()) return;
  roomIdPlate_.showBackground(plateName_ + (isSelected && hasDialog_ ? "SelPic" : "Pic"));
  roomIdPlate_.setGap(kDigitsPlace);
  // Worked out again at each change of picture, because the plate is held by its right edge and
  // its width may differ.
  roomId_.moveTo(background_.width() - roomId_.width() - kRight,
                 std::trunc((background_.height() - roomId_.height()) / 2));
}

void GameRoomInfoUI::touchRoomId() {
  if (!hasDialog_) return;
  BtnSoundHelper::playBtnSound();
  raise("ClickRoomIdBtnEvent");
  roomId_.forgetPress();  // another tap would take back what this one has opened
}

void GameRoomInfoUI::setRealInSeatPlayerCountTextUI(int count) {
  // Keeps the number between 0 and the seats of a table, whatever the caller counted.
  count_ = std::clamp(count, 0, KillGameConst::TABLE_SEAT_COUNT);
  showCount();
}

// With 5 seated and a maximum of 12 this reads "5/12".
void GameRoomInfoUI::showCount() { countText_.setText(QString::number(count_) + '/' + most_); }

void GameRoomInfoUI::setShenFenRemainCount(int zombies, int killers, int police, int civilians) {
  // Must stay in the order in which the constructor builds camps_, since the two are matched by
  // index.
  const int counts[] = {zombies, killers, police, civilians};
  for (size_t i = 0; i < std::size(camps_); ++i) {
    TextField& count = camps_[i].count;
    count.setText(QString::number(counts[i]));
    // Set after the text, whose height is needed to centre it on the badge.
    count.setY(std::trunc((camps_[i].badge.height() - count.textHeight()) / 2));
  }
}

void GameRoomInfoUI::showExitGameBtnPic(bool isEnabled) { exitBtn_.setEnabled(isEnabled); }

void GameRoomInfoUI::removeAllInfo() {
  exitBtn_.showNomalBtn();
  // The maximum falls back to the full number of seats until a table names its own. count_ keeps
  // its value, and the next showCount writes it again.
  most_ = QString::number(KillGameConst::TABLE_SEAT_COUNT);
  countText_.setText({});
  details_.setVisible(false);
  remaining_.setVisible(false);
  plateName_.clear();
  remove(roomId_);
}
