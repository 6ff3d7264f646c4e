#pragma once
// The host of the room: what he sets, starts and whom he puts out, and the votes about him.
#include "rules/entity/UserTableEntity.h"
#include "rules/event/Events.h"
#include "rules/socketdata/MessageHandlers.h"

class GameLogicEngine;

class TableHost : public Notifier {
 public:
  explicit TableHost(GameLogicEngine& engine);
  bool handle(const ServerMessage& message);

  // As his dialog shows them and sends them back.
  static FangZhuSetQDFields settingsOf(const UserTableEntity& table);

  // Tells the controller whether a profile may offer to put its player out.
  void showFangZhuKickBtn();
  void fangZhuKickFun(int uid);

  void stoodUp(int uid);  // nobody need be asked about him any more

 private:
  void fangZhuChairIdToClient(const ServerMessage& host);
  void changFangZhuangVoteInfoToClient(const ServerMessage& votes);
  void fangZhuKickVipRequestToPlayer(const ServerMessage& request);

  void fangZhuSetEvent();
  void fangZhuSetQDEvent(const FangZhuSetQDEvent& choice);
  void startGameEvent();
  void vote(const QString& voteFlag);

  GameLogicEngine& engine_;
  int accused_ = 0;  // whom others want to put out
};
