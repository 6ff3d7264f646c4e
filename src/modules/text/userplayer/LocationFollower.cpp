/*
 * Works out the next step towards locate() from where the player is now, and starts just that one.
 * Leaving a table or changing servers keeps the destination, and GameTraffic calls again from the
 * lobby or after the table list. The destination is cleared before the last step, or when the way
 * is given up.
 */
#include "text/userplayer/LocationFollower.h"

#include "rules/SaveData.h"
#include "rules/util/KillGameConst.h"
#include "text/userplayer/ChoiceSeat.h"

QString& LocationFollower::locate() const { return seat_.lastSignIn.locate; }

void LocationFollower::goWithFriend(const QString& location) {
  seat_.openYouXi();
  locate() = location;
  tryToGoToTheLocation(true);
}

void LocationFollower::joinTable(const QString& tableId) {
  if (tableId.toInt() == seat_.gameLogicEngine.table.tableId)
    return giveUp("You and your friend are in the same position.");
  // Table "12" on server 3 gives the game type followed by "_3_12", the same form a friend's
  // location has.
  locate() = QString("%1_%2_%3")
                 .arg(KillGameConst::GameType, QString::number(seat_.myUserEntity.gameroomid),
                      QString::number(tableId.toInt()));
  tryToGoToTheLocation(true);
}

void LocationFollower::tryToGoToTheLocation(bool showPromptFlag) {
  if (locate().isEmpty()) return;
  const QStringList parts = locate().split('_');
  // Missing or unreadable parts become 0. Without a server the way ends below, while table 0
  // stands for the lobby.
  const int server = parts.value(1).toInt(), table = parts.value(2).toInt();
  if (parts[0] != KillGameConst::GameType) return giveUp("Can't find any trace of this player!");
  if (server <= 0) return giveUp("Can't find trace of this player in any server!");

  const int ownServer = seat_.IS_LoginFlg ? seat_.myUserEntity.gameroomid : 0;  // one may have refused him
  GameLogicEngine& engine = seat_.gameLogicEngine;
  if (!engine.inGame) SaveData::saveGameRoomAndTable("", "", "");  // or he may still choose to stay there
  if (server == ownServer && table == engine.table.tableId)
    return giveUp(showPromptFlag ? "Both of you are at the same location!" : "");
  seat_.closePopUps();  // the way may begin above the screens
  if (engine.inGame) {
    engine.leave([this, &engine] {
      if (!engine.awaited.isAwaited("UserLeaveTable")) locate().clear();  // he stays
    });
  } else if (server == ownServer) {
    // Cleared before the request, so a refused entry is not repeated at the next return to the
    // lobby.
    locate().clear();
    seat_.gameTraffic.sendEnterGameRoomRequest(parts.value(2));
  } else if (ownServer != 0) {
    seat_.clickGameLobbyReturnBtn();
  } else if (!seat_.gameTraffic.enterChoseGameServer(server)) {
    locate().clear();  // or the way to every other server would end here
  }
}

void LocationFollower::giveUp(const QString& message) {
  locate().clear();
  if (!message.isEmpty()) PublicCommonUICollection::setCommonPromptMessage(message);
}
