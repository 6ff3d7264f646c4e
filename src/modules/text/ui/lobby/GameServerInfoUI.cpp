/*
 * Fetches the list of game servers and hands it to the rows, whose "EnterGameServer" is passed on.
 * The one request is cancelled when the screen goes away. A refresh by the button differs from the
 * first fetch only in that no event follows.
 */
#include "text/ui/lobby/GameServerInfoUI.h"

#include "platform/core/Xml.h"
#include "rules/ApplicationConst.h"
#include "rules/Waiting.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
constexpr QPointF kList(25, 470), kLogoutBtn(16, 16), kRefreshBtn(524, 1082);
}

GameServerInfoUI::GameServerInfoUI() {
  servers_.moveTo(kList);
  logoutBtn_.moveTo(kLogoutBtn);
  refreshBtn_.moveTo(kRefreshBtn);
  add({background_, life_, servers_, logoutBtn_, refreshBtn_});
  logoutBtn_.onClick(this, [this] {  // a second tap on the lobby's way back comes down here
    PublicCommonUICollection::ask("Do you want to log out?", this, {.ok = [this] { raise("ReturnLogin"); }});
  });
  refreshBtn_.onClick(this, [this] { sendGetAllMirbGameServerInfo(true); });
  relay(servers_, {"EnterGameServer"});
  listen(kWentOffScreen, this, [this] { request_.cancel(); });
}

void GameServerInfoUI::sendGetAllMirbGameServerInfo(bool isRefresh, const QString& waitWords) {
  // The Waiting object belongs to the answer's handler and lives as long as that is kept, so
  // nothing here has to end it.
  request_.post(
      ApplicationConst::SERVER_URL + "/web/GetAllMirbGameServerInfo.do",
      XmlWriter().open("root").plain("GetAllMirbGameServerInfo", "").take(),
      [this, isRefresh, wait = Waiting(waitWords)](const QByteArray& answer) {
        // The rows are filled first, so that a listener to the event finds them in place.
        showServers(answer);
        if (!isRefresh) raise("GetAllMirbGameServerInfoComplete");
      },
      [] { PublicCommonUICollection::setCommonPromptMessage("Disconnected"); });
}

void GameServerInfoUI::showServers(const QByteArray& answer) {
  // An answer that cannot be read is reported like a lost connection, and the old rows stay.
  if (const auto root = XmlNode::read(answer))
    servers_.showAllGameServerInfoDetail(root->text("allMirbGameServerInfo"));
  else
    PublicCommonUICollection::setCommonPromptMessage("Disconnected");
}
