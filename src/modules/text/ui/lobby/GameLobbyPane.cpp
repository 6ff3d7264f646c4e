/*
 * Ties the lobby's parts together. A change of the filter only starts a timer, and the list takes
 * over the type when that runs out, or at once when the screen is left or a quick start is asked
 * for. A new list, a new table or a deleted one goes to the list first and then has the create
 * button checked, which depends on the number of VIP tables. The competition hall is a child only
 * while it shows.
 */
#include "text/ui/lobby/GameLobbyPane.h"

#include <cmath>

#include "rules/ApplicationConst.h"
#include "rules/entity/UserEntity.h"
#include "rules/util/KillGameConst.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
constexpr QPointF kTables(25, 248);
constexpr double kTypeTop = 138, kHallTop = 90;  // loudspeakers show above the filter
constexpr double kButtonsTop = 1066, kButtonGap = 20;
constexpr double kFadeBottom = 1170;  // down to the tab bar
constexpr int kRefreshDelay = 300;    // so that quick taps through the types build the list once
}  // namespace

GameLobbyPane::GameLobbyPane() {
  const double width = ApplicationConst::SCREEN_WIDTH;
  type_.moveTo(centred(type_.width(), width), kTypeTop);
  fade_.moveTo(0, kFadeBottom - fade_.height());
  fade_.ignoreTouches();
  tables_.moveTo(kTables);
  add({background_, life_, tables_, head_, type_, fade_});

  const struct {
    ThreeStatusWithNoteCommonBtnUI& button;
    const char* event;
  } buttons[] = {{createTableBtn_, "ClickCreateTableBtn"},
                 {quickStartBtn_, "ClickQuickStartBtn"},
                 {selectTableBtn_, "ClickSelectTableBtn"}};
  // Three buttons have two gaps between them, and half of those is one gap, so one comes off after
  // the halving. With buttons of 200 in a width of 720 the row starts at 60 - 20 = 40 and ends at
  // 680.
  double x = std::round(
      (width - createTableBtn_.width() - quickStartBtn_.width() - selectTableBtn_.width()) / 2 - kButtonGap);
  for (const auto& [button, event] : buttons) {
    button.moveTo(x, kButtonsTop + centred(button.height(), quickStartBtn_.height()));
    add(button);
    x += button.width() + kButtonGap;
    button.onClick(this, event);
  }

  createTableBtn_.listen(touch::kClick, this, &GameLobbyPane::tellWhyNoneIsCreated);

  relay(tables_, {EnterGameRoomEvent::kType});
  type_.listen("ChangeTableType", this, [this] { refresh_.once(kRefreshDelay); });
  listen(kWentOffScreen, this, &GameLobbyPane::showTables);  // a search ends there
  head_.listen("ClickGameLobbyReturnBtn", this, &GameLobbyPane::clearAllTableCellUIList);
  head_.listen("ClickYouXiTabBtnEvent", this, &GameLobbyPane::showYouXiTabUIFun);
  relay(head_, {"ClickGameLobbyReturnBtn", "ClickPkTabBtnEvent", "ClickGameLobbyHelpBtn"});
  pkDaTingUI.setY(kHallTop);
  relay(pkDaTingUI, {ClickPKJiaRuBtnEvent::kType, ClickZengYiBtnEvent::kType, ClickPKShuoMingBtnEvent::kType,
                     "ClickPKRongYuBtnEvent", "ClickPKJiFenBtnEvent", "PKBuyTicket", "ClickPKMianChengJiuPic",
                     "PKBuyProps"});
}

// The help stays hidden until showYouXiTabUIFun() takes the hall away again.
void GameLobbyPane::showPKUIFun(const QString& message, const XmlNode& competition) {
  pkDaTingUI.showPKDaTingUIInfo(message, competition);
  add(pkDaTingUI);
  head_.showHelp(false);
}

// This also runs without a touch on the tab, hence the tab is marked here too.
// head_.showYouXiTab() raises nothing, so the two do not call each other in a circle.
void GameLobbyPane::showYouXiTabUIFun() {
  remove(pkDaTingUI);
  head_.showYouXiTab();
  head_.showHelp(true);
}

void GameLobbyPane::showAllTableInfo(const QStringList& tableInfoDataList) {
  tables_.buildAllTableInfo(tableInfoDataList);
  // The new list has no type yet and shows nothing new by itself. Setting the filter back raises
  // "ChangeTableType", which starts the timer, and that shows the tables 300 ms later.
  type_.intTableTypeFun();
  checkCreateRoomBtn();
}

void GameLobbyPane::createTable(const QString& tableInfo, bool showFlag) {
  tables_.createTable(tableInfo, showFlag);
  checkCreateRoomBtn();
}

void GameLobbyPane::resetOneTableInfo(const QString& tableId, const QString& tableInfo) {
  tables_.resetOneTableInfo(tableId, tableInfo);
}

void GameLobbyPane::deleteTable(const QString& tableId) {
  tables_.deleteTable(tableId);
  // With a type that merely has no tables left, this changes nothing as long as the filter still
  // stands at that type.
  if (tables_.items().empty()) showTables();  // it was the one that had been searched for
  checkCreateRoomBtn();
}

void GameLobbyPane::searchTableById(const QString& tableId) {
  if (!tables_.searchTableById(tableId)) return;
  // Setting the filter back starts the timer, so the stop has to come after it; the other way
  // round the whole list would soon replace the table found.
  type_.intTableTypeFun();
  refresh_.stop();  // the table stands alone until the player turns to others
  raise("CloseSearchTableUI");
}

// The list does nothing when it shows this type already, so calling this once too often costs
// nothing. After a search or a new list its type is "", which makes it fill its rows again.
void GameLobbyPane::showTables() { tables_.showTableListByType(type_.getType()); }

// It may be asked for before the list shows the type that the player has just chosen.
QString GameLobbyPane::getQuickEnterTableId() {
  showTables();
  return tables_.getQuickEnterTableId();
}

void GameLobbyPane::tellWhyNoneIsCreated() {
  if (createTableBtn_.getFlg()) return;
  const UserEntity* player = PublicCommonEntity::myUserEntity;
  PublicCommonUICollection::showMessage(player && player->isVip() ? "There are enough VIP tables now."
                                                                  : "Only VIPs can create a table.");
}

// Without a known player the button is disabled, and tellWhyNoneIsCreated() then gives the words
// for those who are not VIPs.
void GameLobbyPane::checkCreateRoomBtn() {
  const UserEntity* player = PublicCommonEntity::myUserEntity;
  createTableBtn_.setEnabled(player && player->isVip() &&
                             tables_.getVipTableCount() < KillGameConst::CREATE_TABLE_MAX_COUNT);
}
