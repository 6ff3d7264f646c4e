/*
 * Makes the client controller once and hands sign-ins and sign-outs to it. initGameClient() has to
 * come before startGame(), which uses the controller without a test.
 */
#include "text/main/MainCDC.h"

#include "platform/core/ClassRegistry.h"

namespace mirbkilltext {
namespace {
const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkilltext.main.MainCDC");
}

void MainCDC::initGameClient() {
  // A second call would otherwise replace the running controller and lose its state.
  if (choiceSeat_) return;
  choiceSeat_ = std::make_unique<ChoiceSeat>();
  relay(*choiceSeat_, {"ReturnLogin", "SocketCloseAndReturnLogin", "LoadGameDataErrorAndReturnLogin",
                       "GetRoomPlayerInfoCompleteEvent"});
}

void MainCDC::startGame(const QString& userName, const QString& passWord,
                        const std::vector<GameConfig>& gameConfigList) {
  add(*choiceSeat_);
  choiceSeat_->startGame(userName, passWord, gameConfigList);
}

void MainCDC::userLogout() {
  if (choiceSeat_) choiceSeat_->dealUserLogout();
}

}  // namespace mirbkilltext
