/*
 * Runs the friend screens: two lists, a chat window and a player's card raise events, the
 * constructor binds these to methods here, and the methods ask the web server and hand its answers
 * back to the screens. Lists and chat histories are kept once loaded; hasFriends_, hasMessages_
 * and a talk's isOutdated tell whether they still hold. Since answers come late, place_ is copied
 * when a card or chat is asked for and compared on return, so that nothing opens over a screen
 * chosen since. Sent lines show at once and are taken back when a result refuses them.
 */
#include "friend/MainCDC.h"

#include <QDateTime>

#include "platform/core/ClassRegistry.h"
#include "platform/core/ShownText.h"
#include "rules/ApplicationConst.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "rules/socketdata/ClientMessage.h"
#include "widgets/PublicCommonUICollection.h"

namespace mirbkillfriend {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillfriend.main.MainCDC");

namespace {

constexpr int kRefreshPause = 5000;  // milliseconds
constexpr double kFooterTop = 1170;  // of the tab bar, which stays in use

const UserEntity& player() { return *PublicCommonEntity::myUserEntity; }

void prompt(const QString& message) {
  if (!message.isEmpty()) PublicCommonUICollection::setCommonPromptMessage(message);
}

// Shows what the server says. False where it does not even tell whether it worked.
bool tell(const XmlNode& answer, const char* result) {
  if (answer.text(result).isEmpty() && answer.text("message").isEmpty()) {
    PublicCommonUICollection::showMessage(Characters::NO_ANSWER);
    return false;
  }
  prompt(answer.text("message"));
  return true;
}

template <class Row>
std::vector<Row> rowsOf(const XmlNode& answer, const char* list, const char* name) {
  // Pictures come in a list of their own, so they are gathered by uid first and joined to the rows
  // below. A row whose uid has no picture gets an empty picUrl, as QHash gives a default value for
  // an unknown key.
  QHash<int, QString> pictures;
  if (const XmlNode* all = answer.child("allfriendpic"))
    for (const XmlNode& picture : all->children)
      if (picture.name == "friendpic") pictures[picture.text("fuid").toInt()] = picture.text("userpic");
  std::vector<Row> rows;
  if (const XmlNode* all = answer.child(list))
    for (const XmlNode& node : all->children)
      if (node.name == name) rows.push_back(Row::of(node)), rows.back().picUrl = pictures[rows.back().uid];
  return rows;
}

}  // namespace

MainCDC::MainCDC() : background_(ApplicationConst::SCREEN_WIDTH, kFooterTop, kNight) {
  add(background_);
  friendListInfoPane_.listen(this, [this](const SearchEvent& event) { search(event.nickname); });
  friendListInfoPane_.listen("ClickRefreshFriendListBtn", this, &MainCDC::refreshFriendList);
  friendListInfoPane_.listen(ListNoteUI::kTryAgain, this, &MainCDC::getAllFriend);

  messageListInfoPane_.listen(this,
                              [this](const OpenTalkEvent& event) { openTalk(event.uid, event.nickname); });
  messageListInfoPane_.listen("ClickIgnoreMessageBtn", this, &MainCDC::ignoreAllMessage);
  messageListInfoPane_.listen(ListNoteUI::kTryAgain, this, &MainCDC::getAllMessage);

  talkWithFriendUI_.listen("ClickReturnBtn", this, &MainCDC::closeTalk);
  talkWithFriendUI_.listen("ClickTalkPersonalInfoBtn", this, [this] { search(talks_[talkUid_].fNickname); });
  talkWithFriendUI_.listen(this, [this](const SendChatEvent& line) { sendLine(line.chatContent); });

  // Reads the card when the button is pressed, not when the listeners are bound, so each action
  // concerns the player shown at that moment.
  const auto shown = [this] { return playerDetailInfoUI_.getPlayerInfo(); };
  playerDetailInfoUI_.listen("ClickReturnBtn", this, &MainCDC::closeCard);
  playerDetailInfoUI_.listen("ClickSendMessageBtn", this,
                             [=, this] { openTalk(shown().uid, shown().username); });
  playerDetailInfoUI_.listen("ClickAddFriendBtn", this, [=, this] { dealAddFriendEvent(shown().username); });
  playerDetailInfoUI_.listen("AddBlackEvent", this, [=, this] { dealJoinBlackEvent(shown().username); });
  playerDetailInfoUI_.listen("DeleteFriendEvent", this, &MainCDC::deletePlayer);
  playerDetailInfoUI_.listen("ClickFindPlayerBtn", this, [=, this] {
    // Closing takes the card off the screen but leaves its player stored, so shown() still gives
    // the location afterwards.
    closeCard();
    raise(GoWithFriendEvent({.location = shown().locate}));
  });
}

// The tabs

void MainCDC::open(const Event& tab) {
  // Clears the old screen first, as both branches only add their own pane. Any type other than
  // "OpenHaoYouEvent" leads to the messages.
  leaveTab();
  tab.type == "OpenHaoYouEvent" ? showAllFriendsInfo() : showAllMessageInfoUI();
}

void MainCDC::leaveTab() {
  // Makes requests under way for a card or a chat stale: one sent at place 4 finds place 5 on
  // return and opens nothing.
  ++place_;
  closeCard();
  talkWithFriendUI_.closeSendDialog();
  talkUid_ = 0;
  for (Sprite* part : Sprites{&friendListInfoPane_, &messageListInfoPane_, &talkWithFriendUI_}) remove(*part);
}

void MainCDC::showAllFriendsInfo() {
  add(friendListInfoPane_);
  if (!hasFriends_) getAllFriend();
}

void MainCDC::showAllMessageInfoUI() {
  add(messageListInfoPane_);
  chooseMessages();
}

// The list below a talk counts what is unread elsewhere.
void MainCDC::chooseMessages() {
  // The list is loaded even while a talk covers it, because the unread count is summed from its
  // rows.
  if (!hasMessages_) getAllMessage();
  raise(kShowsMessages);
  resetNotReadCount();
}

void MainCDC::getAllFriend() {
  friendListInfoPane_.showLoading();
  web_.askBody(
      "GetMirbAllMyFriend",
      XmlWriter()
          .open("r")
          .open("i")
          .cdata("a", player().username)
          .cdata("b", player().pwd)
          .plain("c", "1")
          .take(),
      [this](const XmlNode& answer) {
        // Set only on an answer, so after a failure the next visit to the tab asks again.
        hasFriends_ = true;
        ownPic_ = answer.text("userPic");
        friendListInfoPane_.buildFriendListInfo(rowsOf<FriendEntity>(answer, "allfriend", "onefriend"));
      },
      {.failed = [this] { friendListInfoPane_.showFailure(); }});
}

void MainCDC::getAllMessage() {
  messageListInfoPane_.showLoading();
  web_.ask("GetMirbAllMyFriendMessage", {},
           [this](const XmlNode& answer) {
             hasMessages_ = true;
             ownPic_ = answer.text("userPic");
             messageListInfoPane_.buildAllMessageListInfo(rowsOf<Conversation>(answer, "allchat", "chat"));
             // The server's list may still count lines of the talk that is open, so its row is
             // cleared before the total is raised below.
             if (isInTalkWith(talkUid_)) messageListInfoPane_.markRead(talkUid_);
             resetNotReadCount();
           },
           {.failed = [this] { messageListInfoPane_.showFailure(); }});
}

void MainCDC::renew() {
  // A friend list that is not on the screen is only marked as stale and loaded on the next visit.
  // The card is renewed by searching for its player again.
  hasFriends_ = false;
  if (has(friendListInfoPane_)) getAllFriend();
  if (has(playerDetailInfoUI_)) search(playerDetailInfoUI_.getPlayerInfo().username);
}

void MainCDC::refreshFriendList() {
  // Only the button is held back; the note's retry calls getAllFriend() directly. A refresh at
  // 10000 ms blocks others until 15000 ms, and a refused press does not lengthen the wait.
  if (Clock::now() < nextRefresh_) return prompt("Please wait a while before \nrefreshing.");
  nextRefresh_ = Clock::now() + kRefreshPause;
  getAllFriend();
}

void MainCDC::ignoreAllMessage() {
  // The pane has already cleared its rows when this runs, so zero is reported without waiting for
  // the server. If the request fails, the list counts as stale and is loaded again when next
  // needed.
  raise(UnreadMessagesEvent({.count = 0}));
  web_.ask("IgnoreMirbAllMessage", {}, {}, {.failed = [this] { hasMessages_ = false; }});
}

// Before the list has come nobody here knows what is unread.
void MainCDC::resetNotReadCount() {
  if (hasMessages_ && isOnScreen())
    raise(UnreadMessagesEvent({.count = messageListInfoPane_.getNotReadCount()}));
}

void MainCDC::connectionRenewed() {
  hasFriends_ = hasMessages_ = false;
  answered_ = sent_;
  for (auto& [uid, talk] : talks_) talk.isOutdated = true;
  if (talkUid_ != 0 && isOnScreen()) getChatHistory(talkUid_, talks_[talkUid_].fNickname, place_);
}

// The card

void MainCDC::search(const QString& nickname) {
  if (nickname.isEmpty()) return;
  web_.askBody("GetMirbSearchFriendInfo", WebActions::body(WebActions::kByUid, {nickname}),
               [this, nickname, place = place_](const XmlNode& answer) {
                 // A name that is not found is tried once more as visibleName() gives it, if that
                 // differs. Only when both are the same is the server's message shown.
                 const QString result = answer.text("res"), visible = visibleName(nickname);
                 if (result.isEmpty() || result == "0")  // new names are chosen without what nobody sees
                   return visible != nickname ? search(visible) : void(tell(answer, "res"));
                 if (isStillAt(place)) showCard(PlayerInfo::of(answer));
               });
}

void MainCDC::showCard(const PlayerInfo& found) {
  PlayerInfo shown = found;
  // The server's record is compared with the player's own uid here, since the card chooses its
  // buttons by this flag.
  shown.isMyself = found.uid == player().uid;
  playerDetailInfoUI_.showPlayerDetailInfo(shown);
  talkWithFriendUI_.closeSendDialog();
  talkWithFriendUI_.setVisible(false);  // its input line lies over the tab bar
  add(playerDetailInfoUI_);
}

void MainCDC::closeCard() {
  remove(playerDetailInfoUI_);
  // Undoes the hiding in showCard(). leaveTab() relies on this too, or the next talk would open
  // with an invisible window.
  talkWithFriendUI_.setVisible(true);
}

void MainCDC::dealAddFriendEvent(const QString& nickname) {
  changeRelation("AddMirbFriend", nickname, "following a player");
}

void MainCDC::dealJoinBlackEvent(const QString& nickname) {
  changeRelation("PutMirbFriendInBlacklist", nickname, "blocking a player");
}

void MainCDC::changeRelation(const char* action, const QString& nickname, Subject subject) {
  // After a failure the lists and the card may differ from what the server holds, so renew()
  // fetches what is shown again.
  web_.pay(action, {nickname}, [this](const XmlNode& answer) { changeRelationComplete(answer); },
           {.subject = subject, .failed = [this] { renew(); }});
}

void MainCDC::changeRelationComplete(const XmlNode& answer) {
  if (!tell(answer, "flg")) return;
  const XmlNode* const changed = answer.child("onefriend");
  FriendEntity known = changed ? FriendEntity::of(*changed) : FriendEntity();
  // Success alone is not enough: without a "onefriend" entry that has a positive uid there is
  // nobody to update.
  if (answer.text("flg") == "1" && known.uid > 0) {
    known.picUrl = answer.text("userPic");
    friendListInfoPane_.chageFriendInfo(known);
    PlayerInfo shown = playerDetailInfoUI_.getPlayerInfo();
    // The card may have been closed or moved on to another player while the request ran. If it
    // still shows this one, only the relation, online state and location are replaced; score,
    // charm and the rest stay as found by the search.
    if (has(playerDetailInfoUI_) && shown.uid == known.uid) {
      shown.relation = known.relation;
      shown.isOnline = known.isOnline;
      shown.locate = known.locate;
      playerDetailInfoUI_.showPlayerDetailInfo(shown);
    }
  }
  WebActions::tellCompletions(*this, answer);
}

void MainCDC::deletePlayer() {
  web_.pay("DeleteMirbFriend", {QString::number(playerDetailInfoUI_.getPlayerInfo().uid)},
           [this](const XmlNode& answer) { deletePlayerComplete(answer); },
           {.subject = "unfollowing a player", .failed = [this] { renew(); }});
}

void MainCDC::deletePlayerComplete(const XmlNode& answer) {
  if (!tell(answer, "res") || answer.text("res") != "1") return;
  const int fuid = answer.text("fuid").toInt();
  const QString relation = answer.text("newRelation");
  // An answer without a new relation means that none is left.
  const int newRelation = relation.isEmpty() ? Relation::Stranger : relation.toInt();
  friendListInfoPane_.chageRelation(fuid, newRelation);
  PlayerInfo shown = playerDetailInfoUI_.getPlayerInfo();
  if (has(playerDetailInfoUI_) && shown.uid == fuid) {
    shown.relation = newRelation;
    if (newRelation == Relation::Stranger) shown.isOnline = false, shown.locate.clear();
    playerDetailInfoUI_.showPlayerDetailInfo(shown);
  }
  // Someone who is still related, such as a follower, keeps the conversation; only a stranger's
  // row, chat and stored history are dropped.
  if (newRelation != Relation::Stranger) return;
  messageListInfoPane_.deleteFriendInfo(fuid);
  // Must come before the erase: closing resets talkUid_, and talks_[talkUid_] with an erased uid
  // would create an empty talk.
  if (talkUid_ == fuid) closeTalk();
  talks_.erase(fuid);
  resetNotReadCount();
}

// The chats

void MainCDC::openTalk(int fuid, const QString& nickname) {
  // The chat may be hidden under the card, so uncovering it is enough.
  if (isInTalkWith(fuid)) return closeCard();
  const auto known = talks_.find(fuid);
  // The raised place lets the last choice win: after asking for one chat at place 6 and another at
  // place 7, the first answer is stored but does not open.
  if (known == talks_.end() || known->second.isOutdated) return getChatHistory(fuid, nickname, ++place_);
  showTalk(known->second);
}

void MainCDC::getChatHistory(int fuid, const QString& nickname, int place) {
  // From here on addLine() notes this uid again if a line passes in either direction before the
  // history arrives.
  outrun_.remove(fuid);
  web_.ask("GetMirbFriendChatHistory", {QString::number(fuid), nickname, "0"},
           [this, place](const XmlNode& answer) { getChatHistoryComplete(answer, place); });
}

void MainCDC::getChatHistoryComplete(const XmlNode& answer, int place) {
  Talk talk{.fuid = answer.text("fuid").toInt(),
            .fNickname = answer.text("username"),
            .fPic = answer.text("userPic")};
  // Without a positive uid the answer cannot be assigned to anyone, so nothing is stored.
  if (talk.fuid <= 0) return PublicCommonUICollection::showMessage(Characters::NO_ANSWER);
  // A line came or went while the history was on its way, so the answer may lack it. The history
  // is asked for again, for the same place, rather than merged by guesswork.
  if (outrun_.contains(talk.fuid)) return getChatHistory(talk.fuid, talk.fNickname, place);
  if (const XmlNode* const all = answer.child("allchat"))
    for (const XmlNode& line : all->children) {
      if (line.name != "chat") continue;
      const bool isMyself = line.text("senduid").toInt() == player().uid;
      talk.lines.push_back({line.text("content"), isMyself, isMyself ? ownPic_ : talk.fPic});
    }
  // Stored even if the player has gone elsewhere, so that the chat can open without a request next
  // time.
  const Talk& kept = talks_[talk.fuid] = talk;
  // This talk is already in the window, as after a renewed connection, so only its lines are
  // redrawn.
  if (isInTalkWith(kept.fuid)) return talkWithFriendUI_.showChatListUI(kept);
  if (!isStillAt(place)) return;
  // Clearing the row here makes markRead() in showTalk() return false, which spares a needless
  // setReceived().
  messageListInfoPane_.markRead(kept.fuid);  // the servers did so with their answer
  showTalk(kept);
}

void MainCDC::showTalk(const Talk& talk) {
  // Must precede the next line, since leaveTab() resets talkUid_ to 0.
  leaveTab();
  talkUid_ = talk.fuid;
  talkWithFriendUI_.showChatListUI(talk);
  add(talkWithFriendUI_);
  // Only a talk opened from the stored history can still have unread lines here, and then the
  // server has to be told.
  if (messageListInfoPane_.markRead(talk.fuid)) setReceived(talk.fuid);
  chooseMessages();
}

// Back to the list, which may lie below a card.
void MainCDC::closeTalk() {
  ++place_;
  talkUid_ = 0;
  talkWithFriendUI_.closeSendDialog();
  remove(talkWithFriendUI_);
  // Place 1 is just above the background, so a card that is open stays on top.
  addAt(messageListInfoPane_, 1);
  if (!hasMessages_) getAllMessage();
}

void MainCDC::sendLine(const QString& typed) {
  const QString text = inOneLine(typed);
  if (text.isEmpty()) return prompt("Can't be blank!");
  // This entry exists before addLine() runs, so the line is appended to it and lines.back() below
  // is the one just typed.
  const Talk& talk = talks_[talkUid_];
  addLine({.uid = talk.fuid,
           .username = talk.fNickname,
           .picUrl = talk.fPic,
           .senduid = player().uid,
           .content = text});
  // The number is how takeBack() finds the line again if it is refused.
  talks_[talkUid_].lines.back().number = ++sent_;
  raise(SendFriendMessageEvent({.fuid = talkUid_, .content = text}));
}

bool MainCDC::receiveNewFriendMsg(const PrivateMessage& message) {
  // Without a positive uid there is no conversation to put the line in.
  if (message.fuid <= 0) return false;
  addLine({.uid = message.fuid,
           .username = message.username,
           .picUrl = message.userPic,
           .senduid = message.fuid,
           .content = message.content});
  // A line counts as read only if its talk is in the window and the module is on the screen. Then
  // the server is told; otherwise addLine() has raised the row's unread count.
  const bool isRead = isInTalkWith(message.fuid);
  if (isRead) setReceived(message.fuid);
  resetNotReadCount();
  return isRead;
}

void MainCDC::addLine(const Conversation& line) {
  // uid names the conversation and senduid the writer, so the two differ only for the player's own
  // lines.
  const bool isMyself = line.senduid != line.uid;
  outrun_.insert(line.uid);
  // Without a loaded history only the row in the list changes; the line itself comes with the
  // history later.
  if (const auto talk = talks_.find(line.uid); talk != talks_.end()) {
    talk->second.lines.push_back({line.content, isMyself, isMyself ? ownPic_ : talk->second.fPic});
    if (isInTalkWith(line.uid)) talkWithFriendUI_.addChat(talk->second.lines.back());
  }
  Conversation row = line;
  // Stamped from the client's clock, year first and zero-padded, so that sorting by text is
  // sorting by time.
  row.createtime = QDateTime::fromMSecsSinceEpoch(Clock::wallTime()).toString("yyyy-MM-dd hh:mm:ss");
  messageListInfoPane_.addOneChatContent(row, !isMyself && !isInTalkWith(line.uid));
}

void MainCDC::setReceived(int fuid) {
  web_.ask("SetMirbReceiveMsg", {QString::number(fuid)}, {}, {.failure = ""});
}

void MainCDC::sendNewFriendMsgResult(const QString& sendFlag, const QString& message) {
  const int answered = answered_ < sent_ ? ++answered_ : 0;
  if (sendFlag == "1") return;
  prompt(message.isEmpty() ? "Not sent." : message);
  if (answered > 0) takeBack(answered);
}

void MainCDC::keptNewestLine(const QString& message) {
  prompt(message);
  takeBack(sent_);
}

// The servers know what stands last in the conversation then.
void MainCDC::takeBack(int number) {
  for (auto& [uid, talk] : talks_)
    if (std::erase_if(talk.lines, [=](const ChatLine& line) { return line.number == number; }) > 0 &&
        isInTalkWith(uid))
      talkWithFriendUI_.showChatListUI(talk);
  // The list's row already shows the withdrawn line as the last one, so the list is fetched again.
  // If it was not valid anyway, no request is made here.
  if (std::exchange(hasMessages_, false)) getAllMessage();
}

}  // namespace mirbkillfriend
