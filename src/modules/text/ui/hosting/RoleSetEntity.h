#pragma once
// The roles of a table while its host changes them: a role for each of the eighteen slots, and the slots that
// his finger has chosen for the next one. A custom set begins with three fixed roles.
#include <QList>
#include <QString>
#include <array>

#include "rules/util/KillGameConst.h"

class RoleSetEntity {
 public:
  static constexpr int kSlots = KillGameConst::TABLE_SEAT_COUNT, kFixed = 3;

  // Both leave no slot chosen.
  void setType(const QString& tableType);  // with the roles that this type begins with
  void setCustom(const QList<int>& roles);

  const QString& tableType() const { return tableType_; }
  const QList<int>& roles() const { return roles_; }
  bool isFixed(int slot) const;
  int shownRole(int slot) const { return isFixed(slot) ? slot : roles_[slot]; }
  bool isSelected(int slot) const { return isSelected_[slot]; }
  QList<int> selectIndexList() const;

  // A press turns one slot over. Sliding on gives all slots up to the finger the same state, and those that
  // it left again the opposite one.
  void press(int slot);
  void slideTo(int slot);
  bool hasSlid() const { return first_ != last_; }  // over more than one slot

  // Gives the chosen slots a role and chooses none. A table of another type becomes a custom one: as many
  // slots as were chosen take the role, from the first free one on.
  void setRole(int role);

 private:
  void select(int slot, bool isSelected) { isSelected_[slot] = isSelected && !isFixed(slot); }

  QString tableType_;
  QList<int> roles_ = QList<int>(kSlots, 0);
  std::array<bool, kSlots> isSelected_{};
  bool paints_ = true;
  int start_ = 0, first_ = 0, last_ = 0;  // of the running stroke
};
