#pragma once
#include "platform/view/Sprite.h"
#include "rules/CommonEventName.h"

// What all buttons have in common: an enabled one raises "CommonBtnClickEvent" when it is clicked.
class ButtonUI : public Sprite {
 public:
  // Each click calls this member or lambda of the owner, or raises this event on him.
  template <class Owner, class Action>
  void onClick(Owner* owner, Action action) {
    if constexpr (std::convertible_to<Action, QString>)
      onClick(owner, [owner, event = QString(action)] { owner->raise(event); });
    else
      listen(CommonEventName::CommonBtnClickEvent, owner, action);
  }
};
