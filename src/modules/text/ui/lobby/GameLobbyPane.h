#pragma once
#include "text/ui/lobby/GameLobbyTableInfoHeadUI.h"
#include "text/ui/lobby/GameLobbyTableInfoRealListUI.h"
#include "text/ui/lobby/GameLobbyTableInfoTypeUI.h"
#include "text/ui/lobby/PKDaTingUI.h"
#include "widgets/VillageLifeUI.h"

// The lobby's screen: head, filter and buttons around the list of tables, and the competition hall that may
// lie over them. The client controller hands it what the servers tell, and answers "ClickGameLobbyReturnBtn",
// "ClickPkTabBtnEvent", "ClickGameLobbyHelpBtn", "ClickCreateTableBtn", "ClickQuickStartBtn",
// "ClickSelectTableBtn" (search), "CloseSearchTableUI" (a search found its table), EnterGameRoomEvent and
// what the hall raises.
class GameLobbyPane : public Sprite {
 public:
  GameLobbyPane();

  // The tables of a server. Clear them when the list is asked for, so that none of another server is touched.
  void clearAllTableCellUIList() { tables_.clearAllTableCellUIList(); }
  void showAllTableInfo(const QStringList& tableInfoDataList);
  void createTable(const QString& tableInfo, bool showFlag);
  void resetOneTableInfo(const QString& tableId, const QString& tableInfo);
  void deleteTable(const QString& tableId);

  void searchTableById(const QString& tableId);
  QString getQuickEnterTableId();  // "" when none fits

  void showCreateTableBtn() { createTableBtn_.showNomalBtn(); }  // whatever the limits, until tables change
  void showPKUIFun(const QString& message, const XmlNode& competition);  // the hall; see there
  void showYouXiTabUIFun();                                              // the tables again

  PKDaTingUI pkDaTingUI;

 private:
  void showTables();
  void checkCreateRoomBtn();
  void tellWhyNoneIsCreated();

  Picture background_{"text", "GameLobbyBGPic"};
  VillageLifeUI life_{VillageLifeUI::kLobby};
  GameLobbyTableInfoRealListUI tables_;
  GameLobbyTableInfoHeadUI head_;
  GameLobbyTableInfoTypeUI type_;
  Picture fade_{"text", "GameLobbyTableInfoBodyMaskPic"};
  ThreeStatusWithNoteCommonBtnUI createTableBtn_{{"text", "CreateTableBtn"}};
  ThreeStatusWithNoteCommonBtnUI quickStartBtn_{{"text", "QuickStartBtn"}};
  ThreeStatusWithNoteCommonBtnUI selectTableBtn_{{"text", "SelectTableBtn"}};
  Timer refresh_{[this] { showTables(); }};
};
