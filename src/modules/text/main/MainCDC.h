#pragma once
#include "text/userplayer/ChoiceSeat.h"
#include "widgets/GameClientEntry.h"

namespace mirbkilltext {

// The entry of the game client's package: a thin container around the client controller. Each sign-in gets a
// new one, so that nothing of one account meets the next. The old one ends once the login screen is back.
class MainCDC : public GameClientEntry {
 public:
  void initGameClient() override;
  void startGame(const QString& userName, const QString& passWord,
                 const std::vector<GameConfig>& gameConfigList) override;
  void userLogout() override;
  OperatorTools operatorTools() override;

 private:
  LastSignIn lastSignIn_;
  std::unique_ptr<ChoiceSeat> choiceSeat_;
  Timer end_{[this] { choiceSeat_.reset(); }};  // never inside an event of its own
};

}  // namespace mirbkilltext
