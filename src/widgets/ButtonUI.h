#pragma once
#include "platform/view/Sprite.h"
#include "rules/CommonEventName.h"
#include "widgets/BtnSoundHelper.h"

// What all buttons have in common: an enabled one raises "CommonBtnClickEvent" when it is clicked.
class ButtonUI : public Sprite {
 public:
  // Each click calls this member or lambda of the owner, or raises this event on the owner.
  template <class Owner, class Action>
  void onClick(Owner* owner, Action action) {
    listen(CommonEventName::CommonBtnClickEvent, owner, handler(owner, action));
  }

  template <class Owner, class Action>
  static auto handler(Owner* owner, Action action) {
    if constexpr (std::convertible_to<Action, QString>)
      return [owner, event = QString(action)] { owner->raise(event); };
    else
      return action;
  }
};

// The same for a sprite that is no button, with the sound of one.
template <class Owner, class Action>
void onSoundingClick(Sprite& sprite, Owner* owner, Action action) {
  sprite.listen(touch::kClick, owner, [] { BtnSoundHelper::playBtnSound(); });
  sprite.listen(touch::kClick, owner, ButtonUI::handler(owner, action));
}
