/*
 * Keeps a role per slot and the selection a finger makes. press and slideTo build the selection,
 * and setRole spends it; setting a type or custom roles drops it.
 */
#include "text/ui/hosting/RoleSetEntity.h"

#include "rules/util/GameClientConst.h"

void RoleSetEntity::setType(const QString& tableType) {
  tableType_ = tableType;
  const GameClientConst::Roles& roles = GameClientConst::getShenFenListByGameType(tableType);
  roles_ = {roles.begin(), roles.end()};
  isSelected_ = {};
}

void RoleSetEntity::setCustom(const QList<int>& roles) {
  tableType_ = GameClientConst::GameRoom_Type_USER_DEFINED;
  // A list that is too short fills the remaining slots with 0.
  for (int slot = 0; slot < kSlots; ++slot) roles_[slot] = roles.value(slot);
  isSelected_ = {};
}

bool RoleSetEntity::isFixed(int slot) const {
  return slot < kFixed && tableType_ == GameClientConst::GameRoom_Type_USER_DEFINED;
}

QList<int> RoleSetEntity::selectIndexList() const {
  QList<int> selected;
  for (int slot = 0; slot < kSlots; ++slot)
    if (isSelected_[slot]) selected += slot;
  return selected;
}

void RoleSetEntity::press(int slot) {
  start_ = first_ = last_ = slot;
  paints_ = !isSelected_[slot];
  select(slot, paints_);
}

void RoleSetEntity::slideTo(int slot) {
  first_ = std::min(first_, slot);
  last_ = std::max(last_, slot);
  const auto [from, to] = std::minmax(start_, slot);
  // Pressed at 4, slid to 8 and back to 6, slots 4 to 6 take the stroke's state and 7 and 8 the
  // opposite.
  for (int i = first_; i <= last_; ++i) select(i, (i >= from && i <= to) == paints_);
}

void RoleSetEntity::setRole(int role) {
  QList<int> chosen = selectIndexList();
  if (chosen.isEmpty()) return;
  if (tableType_ != GameClientConst::GameRoom_Type_USER_DEFINED) {
    tableType_ = GameClientConst::GameRoom_Type_USER_DEFINED;
    for (int slot = 0; slot < kFixed; ++slot) roles_[slot] = slot;
    // Slots 5 and 9 become 3 and 4. With all 18 chosen the targets run to 20, and the check below
    // drops those past 17.
    for (int i = 0; i < int(chosen.size()); ++i) chosen[i] = kFixed + i;
  }
  for (const int slot : chosen)
    if (slot < kSlots) roles_[slot] = role;
  isSelected_ = {};
}
