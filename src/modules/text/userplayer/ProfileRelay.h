#pragma once
// What players do in a profile, beyond the profile itself: the player's record, both servers and the table
// learn of it. The client controller owns it and the page of the own profile, the pop-up layer the card of
// anybody's.
#include "rules/event/Events.h"

class ChoiceSeat;
class PersonalInfoPane;

class ProfileRelay : public Notifier {
 public:
  explicit ProfileRelay(ChoiceSeat& seat);
  void tellAll();  // what the player's record has learned

 private:
  void hear(PersonalInfoPane& pane);
  void updateNicknameAndMoney(const UpdateNicknameAndMoneyEvent& event);
  void tellNickname();
  void updateChengHao(const QString& title);
  void gameTacksFun(const LoverGameTacksEvent& event);

  ChoiceSeat& seat_;
};
