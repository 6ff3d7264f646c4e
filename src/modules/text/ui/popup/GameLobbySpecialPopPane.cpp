#include "text/ui/popup/GameLobbySpecialPopPane.h"

#include "widgets/PublicCommonUICollection.h"

namespace {
constexpr size_t kMostWaiting = 100;  // whatever a server sends
constexpr int kLongestNotice = 1000;
}  // namespace

GameLobbySpecialPopPane::GameLobbySpecialPopPane() { ignoreTouches(); }

void GameLobbySpecialPopPane::setCompleteNewTaskInfo(const QString& completeNewTask) {
  append(taskShowerUI_, completeNewTask);
}

void GameLobbySpecialPopPane::showCompleteNewAchievement(const QString& completeAchievement) {
  append(chengJiuShowerUI_, completeAchievement);
}

void GameLobbySpecialPopPane::append(NoticeUI& card, const QString& list) {
  const bool wasEmpty = notices_.empty();
  for (const QString& item : list.split(',', Qt::SkipEmptyParts))
    if (notices_.size() < kMostWaiting) notices_.push_back({&card, item.left(kLongestNotice)});
  if (wasEmpty) showFirst();
}

void GameLobbySpecialPopPane::hold(bool isHeld) {
  if (isHeld != std::exchange(isHeld_, isHeld)) showFirst();
}

void GameLobbySpecialPopPane::showFirst() {
  frames_.stop();
  removeAll();
  if (notices_.empty()) return removeFromParent();
  if (isHeld_) return;
  const auto& [card, item] = notices_.front();
  frame_ = 0;
  card->fill(item);
  card->step(0);
  add(*card);
  frames_.everyFrame();
}

void GameLobbySpecialPopPane::nextFrame() {
  if (frame_ == 0 && PublicCommonUICollection::isPromptOnShow()) return;  // that is read first
  if (notices_.front().card->step(++frame_)) return;
  notices_.pop_front();
  showFirst();
}
