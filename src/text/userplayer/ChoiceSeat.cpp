/*
 * Shows who signed in and how many servers came with the sign-in, above three buttons that each
 * raise their own event for the way back to the login.
 */
#include "text/userplayer/ChoiceSeat.h"

ChoiceSeat::ChoiceSeat() {
  add(background_);
  add(greeting_);
  greeting_.moveTo(60, 200);
  const char* const events[] = {"ReturnLogin", "SocketCloseAndReturnLogin",
                                "LoadGameDataErrorAndReturnLogin"};
  for (int i = 0; i < 3; ++i) {
    ways_[i].setText(events[i]);
    ways_[i].moveTo(60, 400 + 100 * i);
    // The name is copied into the lambda, which runs long after events and i are gone.
    ways_[i].listen(touch::kClick, this, [this, event = QString(events[i])] { raise(event); });
    add(ways_[i]);
  }
}

void ChoiceSeat::startGame(const QString& userName, const QString&,
                           const std::vector<GameConfig>& gameConfigList) {
  greeting_.setText(QString("%1, %2 servers").arg(userName).arg(gameConfigList.size()));
}
