#pragma once
// What a touch on a seat does: the role's action at night, the vote by day, the receiver of a gift that the
// player has picked, or, before a game, who sits there. A touch changes nothing here; the server's answer
// does.
#include "rules/event/Events.h"
#include "rules/util/KillGiftConstant.h"

class GameLogicEngine;

class SeatTouches : public Notifier {
 public:
  explicit SeatTouches(GameLogicEngine& engine);

  void setTargets();                // of the player's role, while it is night
  void showTask();                  // what the player may tap now, or what he waits for
  void showPyromaniaBurnBtn();      // if somebody can be burnt
  void showOperateIcon(int chair);  // the mark of what was done to it, where the player's role has one
  void clearNightMarks();           // those that his role does not keep

  // While a gift waits for its receiver
  bool isGiftAimed() const { return gift_.has_value(); }
  void aimGift(const GiftInfo& gift);
  void releaseMouse();

 private:
  void clickRenWuEvent(const ClickRenWuEvent& event);
  void act(const QString& action, int chair);
  void pyromaniaBurnEvent();

  GameLogicEngine& engine_;
  std::optional<GiftInfo> gift_;
};
