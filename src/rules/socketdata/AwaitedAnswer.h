#pragma once
// The wait for the answer to something that the player asked the game server for. If none comes, the asker is
// told and goes on without it.
#include "rules/socketdata/ServerConnection.h"

class AwaitedAnswer {
 public:
  explicit AwaitedAnswer(std::function<void()> noAnswer) : timer_(std::move(noAnswer)) {}
  void start() { timer_.once(ServerConnection::kPatience); }
  void stop() { timer_.stop(); }
  bool isRunning() const { return timer_.isRunning(); }

 private:
  Timer timer_;
};
