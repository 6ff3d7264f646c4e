/*
 * Builds the places one after another and keeps in each the id of the tab that shows there.
 * select() and setShown() change only that state, and show() then brings the buttons in line with
 * it.
 */
#include "widgets/TabsUI.h"

TabsUI::TabsUI(const QString& package, const Places& places, double gap, Direction direction) {
  const bool isColumn = direction == Direction::Down;
  double left = 0;
  for (const std::vector<Tab>& tabs : places) {
    Place& place = places_.emplace_back();
    place.left = left;
    for (const auto& [id, normal, pressed] : tabs) {
      ButtonPictures pictures{package, normal, Hover::Pressed, pressed};
      // show() disables the button of a selected place, so the disabled picture has to be the
      // selected one.
      pictures.disabled = pictures.in(PictureState::Selected);
      auto button = std::make_unique<ThreeStatusWithNoteCommonBtnUI>(pictures);
      isColumn ? button->setY(left) : button->setX(left);
      button->onClick(this, [this, id = id] { raise(ClickTabEvent({.id = id})); });
      place.tabs.emplace_back(id, std::move(button));
    }
    // Every place needs at least one tab; its first one shows at the start and sets the step to
    // the next place, so a width of 100 and a gap of 4 give 0, 104, 208.
    place.shown = tabs.front().id;
    const Sprite& first = *place.tabs.front().second;
    left += (isColumn ? first.height() : first.width()) + gap;
    show(place);
  }
}

TabsUI::Place* TabsUI::placeOf(int id) {
  for (Place& place : places_)
    for (const auto& tab : place.tabs)
      if (tab.first == id) return &place;
  return nullptr;
}

void TabsUI::select(int id) {
  const Place* const selected = placeOf(id);
  for (Place& place : places_) {
    place.isSelected = &place == selected;
    show(place);
  }
}

void TabsUI::setShown(int id, bool shown) {
  Place* const place = placeOf(id);
  if (!place) return;
  // As 0 means none, no tab can use it as its id.
  place->shown = shown ? id : 0;
  show(*place);
}

void TabsUI::show(Place& place) {
  for (const auto& [id, button] : place.tabs) {
    if (id != place.shown) {
      remove(*button);
      continue;
    }
    button->setEnabled(!place.isSelected);
    addAt(*button, 0);  // below what lies on the tabs
  }
}
