#pragma once
// The wait for the answer to something that the player asked the game server for. If none comes, the player
// is told and stays where he is.
#include "text/dlgform/PublicCommonUICollection.h"
#include "text/socketdata/ServerConnection.h"

class AwaitedAnswer {
 public:
  void start() { timer_.once(ServerConnection::kPatience); }
  void stop() { timer_.stop(); }

 private:
  Timer timer_{[] {
    PublicCommonUICollection::removeCommonSystemMessage();
    PublicCommonUICollection::setCommonPromptMessage("No answer from the server.");
  }};
};
