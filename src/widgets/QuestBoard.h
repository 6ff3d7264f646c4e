#pragma once
#include "rules/entity/NewUserEntity.h"
#include "widgets/FeatureModule.h"

// The quest board as others call it. It also counts the player's time online while it is closed.
struct QuestBoard : FeatureModule {
  static inline const QString kPackage = QStringLiteral("task");

  virtual void updateTaskCount(const NewUserEntity& hints) = 0;  // of finished quests to claim
  // Raises "CompleteUserOnlineTimeTaskEvent" for each minute that is missing.
  virtual void setOnlineTaskTimer(int completeCount, int totalCount) = 0;
};
