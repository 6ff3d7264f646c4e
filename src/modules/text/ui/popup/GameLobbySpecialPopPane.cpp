/*
 * Queues each notice with the card that draws it. showFirst() fills the card of the front notice,
 * makes it the only child and offers the whole pane as a letter. While the pane is on the screen a
 * timer steps the card each frame until step() returns false; then the notice goes and the next
 * one follows, or the pane leaves.
 */
#include "text/ui/popup/GameLobbySpecialPopPane.h"

#include "widgets/PublicCommonUICollection.h"

namespace {
constexpr size_t kMostWaiting = 100;  // whatever a server sends
constexpr int kLongestNotice = 1000;
constexpr int kBreath = 20;  // in frames; the next letter may follow the one that has just gone
}  // namespace

GameLobbySpecialPopPane::GameLobbySpecialPopPane() {
  ignoreTouches();
  listen(kCameOnScreen, this, [this] {
    begin();
    frames_.everyFrame();
  });
  listen(kWentOffScreen, this, [this] { frames_.stop(); });
}

void GameLobbySpecialPopPane::setCompleteNewTaskInfo(const QString& completeNewTask) {
  append(taskShowerUI_, completeNewTask);
}

void GameLobbySpecialPopPane::showCompleteNewAchievement(const QString& completeAchievement) {
  append(chengJiuShowerUI_, completeAchievement);
}

void GameLobbySpecialPopPane::append(NoticeUI& card, const QString& list) {
  // Only an empty queue needs a start; otherwise the card on show would begin again with each
  // arrival.
  const bool wasEmpty = notices_.empty();
  for (const QString& item : list.split(',', Qt::SkipEmptyParts))
    if (notices_.size() < kMostWaiting) notices_.push_back({&card, item.left(kLongestNotice)});
  if (wasEmpty) showFirst();
}

void GameLobbySpecialPopPane::showFirst() {
  removeAll();
  if (notices_.empty()) return removeFromParent();
  const auto& [card, item] = notices_.front();
  card->fill(item);
  add(*card);
  begin();
  PublicCommonUICollection::showLetter(*this);
}

// Needs a notice in the queue, as front() of an empty deque is undefined.
void GameLobbySpecialPopPane::begin() { notices_.front().card->step(frame_ = 0); }

void GameLobbySpecialPopPane::nextFrame() {
  const bool isAlone = parent()->children().size() == 1;
  if (!isAlone || PublicCommonUICollection::isPromptOnShow() || PublicCommonUICollection::isAskOnShow()) {
    // Holds the card at its start while something else is to be read. After another letter the
    // count runs from -20 to 0 without a step, so the card moves at the 21st frame; after a prompt
    // or question it moves at the next.
    begin();
    if (!isAlone) frame_ = -kBreath;
    return;
  }
  PublicCommonUICollection::showLetter(*this);  // on top, whatever the player opens meanwhile
  if (++frame_ <= 0 || notices_.front().card->step(frame_)) return;
  notices_.pop_front();
  showFirst();
}
