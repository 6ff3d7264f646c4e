#pragma once
#include "common/ui/GameClientEntry.h"
#include "text/userplayer/ChoiceSeat.h"

namespace mirbkilltext {

// The entry of the game client's package: a thin container around the client controller, which it makes once,
// starts at every sign-in, and whose events it passes up to the login screen.
class MainCDC : public GameClientEntry {
 public:
  void initGameClient() override;
  void startGame(const QString& userName, const QString& passWord,
                 const std::vector<GameConfig>& gameConfigList) override;
  void userLogout() override;

 private:
  std::unique_ptr<ChoiceSeat> choiceSeat_;
};

}  // namespace mirbkilltext
