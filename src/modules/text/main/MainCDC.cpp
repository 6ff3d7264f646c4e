/*
 * Holds one controller per sign-in: initGameClient builds it, startGame shows it and signs in, and
 * a logout, by event or by call, arms the timer that deletes it.
 */
#include "text/main/MainCDC.h"

#include "platform/core/ClassRegistry.h"

namespace mirbkilltext {
namespace {
const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkilltext.main.MainCDC");
}

void MainCDC::initGameClient() {
  // A timer still armed by the last logout would otherwise delete the controller built below.
  end_.stop();
  choiceSeat_ = std::make_unique<ChoiceSeat>(lastSignIn_);
  relay(*choiceSeat_, {"GetRoomPlayerInfoCompleteEvent"});
  for (const char* logout : {"ReturnLogin", "SocketCloseAndReturnLogin", "LoadGameDataErrorAndReturnLogin"}) {
    relay(*choiceSeat_, {logout});
    // Arms the timer only, since the controller is still raising this event.
    choiceSeat_->listen(logout, this, [this] { end_.once(0); });
  }
}

void MainCDC::startGame(const QString& userName, const QString& passWord,
                        const std::vector<GameConfig>& gameConfigList) {
  add(*choiceSeat_);
  choiceSeat_->startGame(userName, passWord, gameConfigList);
}

void MainCDC::userLogout() {
  if (!choiceSeat_) return;
  choiceSeat_->dealUserLogout();
  end_.once(0);
}

OperatorTools MainCDC::operatorTools() {
  return OperatorTools([this](const QString& message) {
    if (choiceSeat_) choiceSeat_->gameSocket.send(message);
  });
}

}  // namespace mirbkilltext
