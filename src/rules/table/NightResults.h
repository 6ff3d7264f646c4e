#pragma once
// What the roles did at night, and what came of it: marks on the seats, motions and lines. The server
// chooses who hears of it. Deaths come by a message of their own.
#include "rules/socketdata/MessageHandlers.h"

class GameLogicEngine;

class NightResults {
 public:
  explicit NightResults(GameLogicEngine& engine) : engine_(engine) {}
  bool handle(const ServerMessage& message);

  void showCheckedRole(int chair, int role);  // the hunters know it now
  // How often a role may still act; `isUsed`: it just has.
  void tellActionsLeft(int role, const QString& count, bool isUsed);

 private:
  void playerPoliceTicketOverToClient(const ServerMessage& vote);
  void playerKillerTicketOverToClient(const ServerMessage& vote);
  void policeCheckResultToClient(const ServerMessage& result);
  void playerDoctorSaveOverToClient(const ServerMessage& action);
  void doctorActionResultToClient(const ServerMessage& result);
  void sniperRemainShootCountToClient(const ServerMessage& count);
  void spySaveOverToClient(const ServerMessage& action);
  void spySaveResultToClient(const ServerMessage& result);
  void cowboyKillOverToClient(const ServerMessage& shot);
  void kidnapResultToClient(const ServerMessage& result);
  void zombieWorryOverToClient(const ServerMessage& action);
  void playerComeToZombieToClient(const ServerMessage& player);
  void riotpoliceActionResultToClient(const ServerMessage& smoke);
  void riotpoliceRemainShellCountToClient(const ServerMessage& count);
  void pyromaniaActionResultToClient(const ServerMessage& marks);
  void pyromaniaRemainFireCountToClient(const ServerMessage& count);
  void tengMoActionResultToClient(const ServerMessage& action);
  void tianShaActionResultToClient(const ServerMessage& action);
  void tianShaSaveResultToClient(const ServerMessage& result);
  void tianShaSkillTypeToClient(const ServerMessage& skill);
  void exposeNaughtyKidChairIdToClient(const ServerMessage& kid);

  void teamVote(int role, const ServerMessage& vote);
  void haveActed(int role, int chair);  // the player's own action is accepted
  void useOneAction(int role, const ServerMessage& message);

  GameLogicEngine& engine_;
};
