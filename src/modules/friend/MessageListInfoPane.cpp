/*
 * Keeps the conversations with their unread counts and draws them as a list that MainCDC fills
 * from the server and updates line by line. Changes to the rows end in show(), directly or through
 * sort(), which brings the ground, the empty note and the ignore button into line with them.
 */
#include "friend/MessageListInfoPane.h"

#include "rules/ApplicationConst.h"
#include "widgets/BtnSoundHelper.h"

namespace mirbkillfriend {

namespace {
constexpr double kTop = 92, kHeight = 1078, kGap = 2;
constexpr int kQuietPlaces = 5;  // the first rows stay where they are when a line comes
}  // namespace

MessageListInfoPane::MessageListInfoPane()
    : messageListUI_(ApplicationConst::SCREEN_WIDTH, kHeight, {.gapY = kGap}), note_(60) {
  friendHeadUI_.setTitle("Message");
  messageListUI_.setY(kTop);
  messageListUI_.setThumb("friend", "Bar2Pic");
  add({ground_, messageListUI_, note_, friendHeadUI_});
  relay(note_, {ListNoteUI::kTryAgain});
  friendHeadUI_.listen("ClickIgnoreMessageBtn", this, &MessageListInfoPane::ignoreAll);
  messageListUI_.listen(ItemList::kTap, this, [this](const ItemEvent& tap) {
    BtnSoundHelper::playBtnSound();
    const Conversation& chosen = messageListUI_.items()[tap.index];
    raise(OpenTalkEvent({.uid = chosen.uid, .nickname = chosen.username}));
  });
}

void MessageListInfoPane::showLoading() {
  // Rows that are already there stay readable during a reload, so the note appears only over an
  // empty list; the same goes for a failure.
  if (messageListUI_.items().empty()) note_.showLoading();
}

void MessageListInfoPane::showFailure() {
  if (messageListUI_.items().empty()) note_.showFailure();
}

void MessageListInfoPane::buildAllMessageListInfo(std::vector<Conversation> conversations) {
  // placeOf() finds only the first row of a uid, so a second one would never be updated.
  keepOneOfEach(conversations);
  messageListUI_.replaceAll(std::move(conversations));
  sort();
}

void MessageListInfoPane::addOneChatContent(const Conversation& line, bool isUnread) {
  // For a new player this is the number of rows, one past the last, and the row is put there.
  const int place = placeOf(line.uid);
  Conversation row = line;
  row.notReadCount = int(isUnread);
  if (place < int(messageListUI_.items().size())) {
    const Conversation& before = messageListUI_.items()[place];
    // The new row replaces the old one, so its count is carried over: 3 unread and one more make
    // 4. A name or picture that the line lacks is kept as well.
    row.notReadCount += before.notReadCount;
    if (row.username.isEmpty()) row.username = before.username;
    if (row.picUrl.isEmpty()) row.picUrl = before.picUrl;
  }
  messageListUI_.set(place, row);
  // A change at places 0 to 4 moves nothing, so rows do not jump under the finger. From place 5 on
  // the whole list is sorted, which may shift the first rows too.
  place < kQuietPlaces ? show() : sort();
}

bool MessageListInfoPane::markRead(int uid) {
  const int place = placeOf(uid);
  if (place == int(messageListUI_.items().size())) return false;
  Conversation row = messageListUI_.items()[place];
  // Returns false for a row without unread lines, as for an unknown uid, so callers can skip
  // telling the server.
  if (std::exchange(row.notReadCount, 0) == 0) return false;
  messageListUI_.set(place, row);
  show();
  return true;
}

void MessageListInfoPane::deleteFriendInfo(int uid) {
  messageListUI_.removeAt(placeOf(uid));
  sort();
}

int MessageListInfoPane::getNotReadCount() const {
  // Summed in 64 bits and capped, so that large counts from the server cannot overflow an int.
  qint64 count = 0;
  for (const Conversation& row : messageListUI_.items()) count += row.notReadCount;
  return int(std::min<qint64>(count, INT_MAX));
}

int MessageListInfoPane::placeOf(int uid) const {
  return int(std::ranges::find(messageListUI_.items(), uid, &Conversation::uid) -
             messageListUI_.items().begin());
}

void MessageListInfoPane::sort() {
  std::vector<Conversation> rows = messageListUI_.items();
  // Times are compared as text, the greatest first; rows with equal times keep their order.
  std::ranges::stable_sort(rows, std::greater(), &Conversation::createtime);
  messageListUI_.replaceAll(std::move(rows));
  show();
}

void MessageListInfoPane::show() {
  ground_.showBelow(messageListUI_.items().size());
  messageListUI_.items().empty() ? note_.showEmpty("You currently don't have any message") : note_.clear();
  friendHeadUI_.showBtns(getNotReadCount() > 0 ? std::vector{FriendHeadUI::IgnoreMessage}
                                               : std::vector<FriendHeadUI::Button>());
}

void MessageListInfoPane::ignoreAll() {
  for (int place = 0; place < int(messageListUI_.items().size()); ++place) {
    Conversation row = messageListUI_.items()[place];
    // Only rows that had something unread are set again. All are cleared before the event is
    // raised, so listeners already find a count of zero.
    if (std::exchange(row.notReadCount, 0) != 0) messageListUI_.set(place, row);
  }
  show();
  raise("ClickIgnoreMessageBtn");
}

}  // namespace mirbkillfriend
