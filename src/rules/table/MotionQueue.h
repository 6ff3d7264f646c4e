#pragma once
// What the figures at a table, or in a room of a clan, have to act: each seat plays its motions one after the
// other. Its owner shows them and tells when one has ended.
#include <functional>

#include "rules/entity/UserTableEntity.h"

class MotionQueue {
 public:
  // The end can come inside `show`.
  MotionQueue(UserTableEntity& table, std::function<void(const RenWuMotion&)> show)
      : table_(table), show_(std::move(show)) {}

  // In its turn, which follows from what the figure does (TableRules). True if something gives way to it.
  bool push(RenWuMotion motion);
  void playInstead(RenWuMotion motion);  // of what the figure does now

  bool end(int chair, int motion);  // false for one that is not playing
  bool playNext(int chair);         // false if nothing waits

 private:
  void play(OneUserEntity::Motion motion);

  UserTableEntity& table_;
  std::function<void(const RenWuMotion&)> show_;
};
