#pragma once
#include "platform/core/Http.h"
#include "text/ui/lobby/GameServerInfoListUI.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"
#include "widgets/VillageLifeUI.h"

// The screen on which the player chooses a game server. It asks the web server for the list. Raises
// "EnterGameServer", "ReturnLogin" and, once a list that was not a refresh has arrived,
// "GetAllMirbGameServerInfoComplete".
class GameServerInfoUI : public Sprite {
 public:
  GameServerInfoUI();
  void sendGetAllMirbGameServerInfo(bool isRefresh, const QString& waitWords = {});
  const QString& getChoseServerId() const { return servers_.choseServerId; }

 private:
  void showServers(const QByteArray& answer);

  Picture background_{"text", "GameServerInfoBGPic"};
  VillageLifeUI life_{VillageLifeUI::kServers};
  GameServerInfoListUI servers_;
  ThreeStatusWithNoteCommonBtnUI logoutBtn_{{"text", "LogoutBtnPic"}};
  ThreeStatusWithNoteCommonBtnUI refreshBtn_{{"text", "GameServerRefreshPic"}};
  HttpRequest request_;
};
