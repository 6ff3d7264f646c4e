#pragma once
#include "platform/view/List.h"
#include "text/ui/lobby/GameServerInfoItemRenderer.h"

// The list of game servers. Raises "EnterGameServer" when one is picked.
class GameServerInfoListUI : public List<GameServerInfoItemRenderer> {
 public:
  GameServerInfoListUI();
  void showAllGameServerInfoDetail(const QString& allMirbGameServerInfo);  // "" leaves the list as it was

  QString choseServerId;  // the last one picked

 private:
  void enterGameServer(const ItemEvent& tap);
};
