#pragma once
#include "platform/core/TypedEvent.h"
#include "platform/view/List.h"
#include "text/ui/lobby/TableItemRenderer.h"

struct EnterGameRoomFields {
  QString tableId;
};
using EnterGameRoomEvent = TypedEvent<"EnterGameRoom", EnterGameRoomFields>;

// The lobby's list of tables. It knows all tables of the server in the order of their arrival and shows those
// of one type, or the one that was searched for. Raises EnterGameRoomEvent for a table that is touched.
class GameLobbyTableInfoRealListUI : public List<TableItemRenderer> {
 public:
  GameLobbyTableInfoRealListUI();

  void buildAllTableInfo(const QStringList& tableInfoDataList);  // shows at the next showTableListByType()
  void createTable(const QString& tableInfo, bool showFlag = false);
  void resetOneTableInfo(const QString& tableId, const QString& tableInfo);
  void deleteTable(const QString& tableId);
  void clearAllTableCellUIList();

  void showTableListByType(const QString& tableType);  // what shows already stays
  bool searchTableById(const QString& tableId);        // shows it alone, as no type; or tells the player
  QString getQuickEnterTableId() const;                // of those now shown the best one to join, "" for none
  int getVipTableCount() const { return static_cast<int>(vipTables_.size()); }

 private:
  bool isOfShownType(const LobbyTableEntity& table) const;
  void clickTableCellUI(const ItemEvent& tap);

  std::vector<LobbyTableEntity> allTableCellUIList_;
  QStringList vipTables_;  // the numbers of those that were VIP tables when they came
  QString tableType_;      // that is shown; "" until one is chosen, and for a table that was searched for
};
