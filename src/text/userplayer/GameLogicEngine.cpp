/*
 * Runs the player's stay at one table: startGame marks him as seated and dresses the screen, the
 * exit button sends a request, and the server's UserLeaveTable ends the stay. Until that answer
 * comes the state remains as it was, so a lost request leaves him at the table.
 */
#include "text/userplayer/GameLogicEngine.h"

#include <cmath>

#include "common/ApplicationConst.h"
#include "common/CommonEventName.h"
#include "common/SaveData.h"
#include "text/socketdata/SendXmlHelper.h"
#include "text/util/GameClientConst.h"

namespace {
constexpr double kMargin = 20;
constexpr double kSettingsAboveBottom = 60;
}  // namespace

GameLogicEngine::GameLogicEngine(ServerConnection& gameSocket, const UserEntity& myUserEntity,
                                 const GameSyncEntity& gameSyncEntity)
    : gameSocket_(gameSocket),
      myUserEntity_(myUserEntity),
      gameSyncEntity_(gameSyncEntity),
      title_({.size = 32, .bold = true, .align = TextStyle::Align::Center}, ApplicationConst::SCREEN_WIDTH) {
  for (Sprite* part : std::initializer_list<Sprite*>{&background_, &head_, &title_, &exitBtn_, &settingsBtn_})
    add(*part);
  exitBtn_.moveTo(kMargin, std::round((head_.height() - exitBtn_.height()) / 2));
  settingsBtn_.moveTo(std::round((ApplicationConst::SCREEN_WIDTH - settingsBtn_.width()) / 2),
                      ApplicationConst::SCREEN_HEIGHT - kSettingsAboveBottom - settingsBtn_.height());
  // The title is as wide as the screen and reaches across the exit button, so it has to let
  // touches through.
  title_.ignoreTouches();
  exitBtn_.listen(CommonEventName::CommonBtnClickEvent, this, &GameLogicEngine::sendExitXml);
  settingsBtn_.listen(CommonEventName::CommonBtnClickEvent, this, [this] { raise("ClickSheZhiBtnEvent"); });
}

void GameLogicEngine::startGame(int tableId, const QString& tableType) {
  inGame = true;
  this->tableId = tableId;
  const bool isRest = tableType == GameClientConst::GameRoom_Type_REST;
  background_.show("text", isRest ? "RestRoomGameReadyBGPic" : "GameBGPic");
  title_.setText(
      QString("Table %1: %2").arg(tableId).arg(GameClientConst::getTableNameByTableType(tableType)));
  // Centred only after setText, as the height depends on the text.
  title_.setY(std::round((head_.height() - title_.height()) / 2));
}

void GameLogicEngine::gameDateHelper(const ServerMessage& message) {
  // Other players leave too; only a message with the player's own uid in field 2 ends his stay.
  if (message.type == "UserLeaveTable" && message.number(2) == myUserEntity_.uid) userLeaveTableToClient();
}

void GameLogicEngine::sendExitXml() {
  // If this wait runs out, the player gets a prompt and inGame stays true.
  exit_.start();
  gameSocket_.send(
      SendXmlHelper::buildClientTuiChuXml(tableId, myUserEntity_.uid, gameSyncEntity_.outRoomSynId));
}

void GameLogicEngine::userLeaveTableToClient(bool dispatchFlg) {
  exit_.stop();
  inGame = false;
  tableId = 0;
  SaveData::saveGameRoomAndTable("", "", "");  // who left does not come back by himself
  // Raised last, so listeners already find inGame false and tableId 0; with dispatchFlg false the
  // same clearing happens silently.
  if (dispatchFlg) raise("BackChoiceTable");
}
