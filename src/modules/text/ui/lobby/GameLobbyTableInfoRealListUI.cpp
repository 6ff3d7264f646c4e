/*
 * Keeps the tables of the server in allTableCellUIList_, up to a limit, and copies of those that
 * show as the rows of the List. tableType_ links the two: it decides which tables belong among the
 * rows, and is empty while a search result stands alone. Changes go to the store first and then,
 * where they concern it, to the rows; showTableListByType() fills the rows from the store. Quick
 * start looks at the rows only.
 */
#include "text/ui/lobby/GameLobbyTableInfoRealListUI.h"

#include <algorithm>

#include "rules/entity/UserEntity.h"
#include "rules/util/GameClientConst.h"
#include "widgets/BtnSoundHelper.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
constexpr double kWidth = 684, kHeight = 808;  // the thumb has room beside the tables
constexpr size_t kMostTables = 10'000;         // far more than any server has
constexpr double kFadeBelow = 60;  // the list's end can be scrolled above the fade that lies over it

// For quick start: how good it is to join a table, 0 being the best.
constexpr int kNever = 9;
// The order of the tests makes the rank. With all types shown and a score that suffices, a waiting
// table with 11 players gets 0, one with 3 gets 1, a running one 2 and an empty waiting one 4.
// Full and locked tables drop out before anything else, whatever the type.
int joinRank(const LobbyTableEntity& table, const QString& shownType, int score) {
  const int players = table.sitPlayerCount;
  if (players >= table.seatCount() || table.passwordFlag) return kNever;
  if (shownType == GameClientConst::GameRoom_Type_REST) return 0;
  if (table.tableType == GameClientConst::GameRoom_Type_REST || table.lowScore > score) return kNever;
  const bool waits = table.gameStart == "0";
  if (waits && players > 10) return 0;  // about to begin
  if (waits && players > 0) return 1;
  if (table.gameStart == "1") return 2;
  // With players, only a table whose gameStart is neither "0" nor "1" gets this far.
  if (shownType == GameClientConst::GameRoom_Type_ALL && players > 0) return 3;
  return waits && players == 0 ? 4 : kNever;
}

// The newest, should a number have come twice.
auto findTable(auto& tables, const QString& tableId) {
  // base() lies one place behind the table found, hence the std::prev. In A, B, A the search for A
  // stops at the last one, where base() is the end.
  const auto found = std::ranges::find(tables.rbegin(), tables.rend(), tableId, &LobbyTableEntity::tableId);
  return found == tables.rend() ? tables.end() : std::prev(found.base());
}
}  // namespace

GameLobbyTableInfoRealListUI::GameLobbyTableInfoRealListUI()
    : List(kWidth, kHeight, {.columns = 2, .gapX = 50, .gapY = 14, .bottom = kFadeBelow}) {
  setThumb("text", "Bar2Pic");
  listen(kTap, this, &GameLobbyTableInfoRealListUI::clickTableCellUI);
}

// While tableType_ is "", no table that has a type counts as shown, so none joins a search result.
bool GameLobbyTableInfoRealListUI::isOfShownType(const LobbyTableEntity& table) const {
  return tableType_ == GameClientConst::GameRoom_Type_ALL || tableType_ == table.tableType;
}

void GameLobbyTableInfoRealListUI::buildAllTableInfo(const QStringList& tableInfoDataList) {
  // The rows stay as they are for now; the emptied type keeps the next showTableListByType() from
  // returning early.
  tableType_.clear();
  allTableCellUIList_.clear();
  vipTables_.clear();
  for (const QString& tableInfo : tableInfoDataList) createTable(tableInfo);
}

void GameLobbyTableInfoRealListUI::createTable(const QString& tableInfo, bool showFlag) {
  if (allTableCellUIList_.size() >= kMostTables) return;
  const auto& table = allTableCellUIList_.emplace_back(tableInfo);
  if (table.vipFlag) vipTables_ << table.tableId;
  if (showFlag && isOfShownType(table)) add(table);
}

void GameLobbyTableInfoRealListUI::resetOneTableInfo(const QString& tableId, const QString& tableInfo) {
  const auto table = findTable(allTableCellUIList_, tableId);
  if (table == allTableCellUIList_.end()) return;
  *table = LobbyTableEntity(tableInfo);
  // The rows are copies, so the change has to be carried over. As the type may have changed too,
  // the table can join the rows, be replaced in its place or leave them. A search result stays
  // whatever its new type.
  const auto shown = findTable(items(), tableId);
  const int row = static_cast<int>(shown - items().begin());
  if (shown == items().end()) {
    if (isOfShownType(*table)) add(*table);
  } else if (tableType_.isEmpty() || isOfShownType(*table)) {
    set(row, *table);
  } else {
    removeAt(row);
  }
}

void GameLobbyTableInfoRealListUI::deleteTable(const QString& tableId) {
  std::erase_if(allTableCellUIList_, [&](const auto& table) { return table.tableId == tableId; });
  vipTables_.removeAll(tableId);
  // From the end, so that a removal does not shift the rows still to be looked at.
  for (int row = static_cast<int>(items().size()) - 1; row >= 0; --row)
    if (items()[row].tableId == tableId) removeAt(row);
}

void GameLobbyTableInfoRealListUI::clearAllTableCellUIList() {
  buildAllTableInfo({});
  replaceAll({});
}

void GameLobbyTableInfoRealListUI::showTableListByType(const QString& tableType) {
  // Returning here also keeps the place to which the player has scrolled.
  if (tableType == tableType_) return;
  tableType_ = tableType;
  std::vector<LobbyTableEntity> shown;
  std::ranges::copy_if(allTableCellUIList_, std::back_inserter(shown),
                       [this](const auto& table) { return isOfShownType(table); });
  replaceAll(std::move(shown));
  scrollTo(0);
}

bool GameLobbyTableInfoRealListUI::searchTableById(const QString& tableId) {
  const auto table = findTable(allTableCellUIList_, tableId);
  if (table == allTableCellUIList_.end()) {
    PublicCommonUICollection::setCommonPromptMessage("The room you searched for doesn't exist.");
    return false;
  }
  // Without this, going back to the type shown before the search would leave the single table
  // standing.
  tableType_.clear();
  replaceAll({*table});
  return true;
}

QString GameLobbyTableInfoRealListUI::getQuickEnterTableId() const {
  const UserEntity* player = PublicCommonEntity::myUserEntity;
  const int score = player ? std::max(player->score, 0) : 0;  // a table without a limit takes anybody
  const auto rank = [&](const auto& table) { return joinRank(table, tableType_, score); };
  // Among equals the first row wins. Without rows this is the end, which is tested before the
  // table is read.
  const auto best = std::ranges::min_element(items(), {}, rank);
  return best == items().end() || rank(*best) == kNever ? QString() : best->tableId;
}

void GameLobbyTableInfoRealListUI::clickTableCellUI(const ItemEvent& tap) {
  // A copy, so that the number outlasts any change a listener makes to the rows.
  const QString tableId = items()[tap.index].tableId;
  BtnSoundHelper::playBtnSound();
  raise(EnterGameRoomEvent({.tableId = tableId}));
}
