/*
 * Turns messages that the servers send unasked into changes of the player's record and into things
 * to see. Each of the two entry points looks the message up by name in a table of its own and
 * calls one member function. The handlers first write what they learn into the record that the
 * seat holds, then have boards, marks or listeners look at it again. The broadcasts instead clean
 * their words and hand them to the loudspeaker display and to the table's chat.
 */
#include "text/userplayer/Notices.h"

#include "platform/core/ShownText.h"
#include "rules/ApplicationUserInfo.h"
#include "rules/SaveData.h"
#include "rules/socketdata/MessageHandlers.h"
#include "rules/util/Characters.h"
#include "rules/util/ChatUtil.h"
#include "rules/util/KillGameConst.h"
#include "text/userplayer/ChoiceSeat.h"
#include "widgets/AuctionHouse.h"
#include "widgets/QuestBoard.h"

// The table is built at the first call and shared by later ones, so it holds member pointers, and
// the object to call them on is passed along with the message.
bool Notices::handleOfGameServer(const ServerMessage& message) {
  static const MessageHandlers<Notices> handlers = {
      {"SLaBa", &Notices::playerLaBa},
      {"SDaLaBa", &Notices::playerDaLaBa},
      {"VipYaoQingToVipUser", &Notices::inviteTogetherGame},
      {"GMMsg", &Notices::gmMsg},
      {"ServerGMKickMsg", &Notices::gmKick},
      {"ServerGMKickSaveObjectMsg", &Notices::gmKickSaveObject},
      {"GetRoomPlayerInfo", &Notices::getRoomPlayerInfo},
      {"YiDiLoginMsg", &Notices::getYiDiLoginMsg},
      {"UpdateMyFigure", &Notices::updateMyFigure},
      {"IticketsCount", &Notices::iticketsCountToClient},
      {"CompleteNewAchievement", &Notices::achievementToClient},
      {"CompleteNewTask", &Notices::taskToClient},
      {"UserUsableTaskCount", &Notices::getUserUsableTaskCount},
      {"UserOnlineTimeTask", &Notices::userOnlineTimeTask},
      {"NextOnlineAwardRemainTime", &Notices::setNextOnlineAwardRemainTime},
      {"UserCheckinPrompt", &Notices::userCheckinPrompt},
  };
  return handlers.handle(*this, message);
}

// Three of these names, YiDiLoginMsg, CompleteNewAchievement and CompleteNewTask, are in the game
// server's table too and lead to the same handlers, so a change to one of those handlers counts
// for both servers.
bool Notices::handleOfCommonServer(const ServerMessage& message) {
  static const MessageHandlers<Notices> handlers = {
      {"YiDiLoginMsg", &Notices::getYiDiLoginMsg}, {"CompleteNewAchievement", &Notices::achievementToClient},
      {"CompleteNewTask", &Notices::taskToClient}, {"WheelAllMsg", &Notices::getWheelAllMsg},
      {"HaveNewMail", &Notices::haveNewMail},      {"AlertUserMsg", &Notices::alertUserMsg},
  };
  return handlers.handle(*this, message);
}

// What stands between 【 and 】 is one broadcast: nobody's words end it and begin another, nor do brackets
// that look alike.
static QString withRoundBrackets(QString words) {
  // Swaps one character for one, so lengths and offsets into the words stay as they were. isPunct
  // spares the two signs in this range that are no brackets, 〒 and 〓. Example: "a】b【" becomes
  // "a)b(".
  for (QChar& sign : words)
    if (sign >= u'〈' && sign <= u'〛' && sign.isPunct())
      sign = sign.category() == QChar::Punctuation_Open ? u'(' : u')';
  return words;
}

void Notices::playerLaBa(const ServerMessage& message) {
  const QString family = withRoundBrackets(message.text("familyNickname"));
  // The brackets are replaced after name and chat are joined, so one pass covers both.
  const QString words =
      withRoundBrackets(ownWords(message.text("nickname")) + ':' + ownMarkup(message.text("chat")));
  seat_.laBaUI.setLaBaMessage("small", words, family);
  seat_.tableRelay.addLoudspeaker("Local Broadcast --", family, words, "#00ffff");
}

void Notices::playerDaLaBa(const ServerMessage& message) {
  const QString game = message.text("gameType") == KillGameConst::GameType ? "Tolvane" : "";
  // The words begin with the name once more. Each keeps its own direction.
  QString words = withRoundBrackets(message.text("chat"));
  // The length is taken from the converted name, which can be longer than the raw one, because
  // that is the form looked for at the start of the words.
  const qsizetype name = ChatUtil::getChatStrToHtml(message.text("nickname")).size();
  // For a converted name of three characters and the words "Ann:hi", the character at 3 is the
  // colon, so "Ann" and "hi" are marked up apart. If the words are too short, mid gives an empty
  // string, the test fails, and first is not called with a length beyond the end.
  words = words.mid(name, 1) == ":" ? ownMarkup(words.first(name)) + ':' + ownMarkup(words.mid(name + 1))
                                    : ownMarkup(words);
  seat_.laBaUI.setLaBaMessage("big", words, message.text("nickname"), game);
  seat_.tableRelay.addLoudspeaker("World Broadcast -- " + game, {}, words, "#28FF28");
}

void Notices::getWheelAllMsg(const ServerMessage& message) { seat_.laBaUI.showWheelMsg(message.text("msg")); }

// VIPs invite VIPs.
void Notices::inviteTogetherGame(const ServerMessage& invitation) {
  const UserEntity& player = seat_.myUserEntity;
  const GameLogicEngine& engine = seat_.gameLogicEngine;
  // The table's number counts only while a game is on, so inGame is asked first. An invitation is
  // dropped if the player is no VIP, sent it himself or sits at that very table.
  const bool isHere = engine.inGame && invitation.text("tableId") == QString::number(engine.table.tableId);
  if (!player.isVip() || invitation.number("userId") == player.uid || isHere) return;
  seat_.gameLobbyPopPane.showInvite(invitation.text("nickname"), invitation.text("tableId"));
}

void Notices::gmMsg(const ServerMessage& message) {
  seat_.gmNoticeForm.setGMInfo(message.text("message"));
  seat_.add(seat_.gmNoticeForm);
}

// The words stay until the player taps OK: perhaps he does not look at the screen just now.
static void putOut(ChoiceSeat& seat, const QString& why) {
  seat.userLogout(why, CommonPromptForm::kUntilRead);
}

void Notices::gmKick(const ServerMessage&) { putOut(seat_, "You’ve been boot by the GM!"); }

void Notices::gmKickSaveObject(const ServerMessage&) {
  // Saved before the logout; the plain kick above leaves no such mark.
  SaveData::saveBeiFeng("1");
  putOut(seat_, "Your account has been frozen by the GM!");
}

void Notices::getRoomPlayerInfo(const ServerMessage& message) {
  // The event carries no list, so the list must be in SaveData before the event is raised.
  SaveData::userNameList = message.text("userNameList");
  seat_.raise("GetRoomPlayerInfoCompleteEvent");
}

void Notices::getYiDiLoginMsg(const ServerMessage& message) {
  // The message names the account it is about, and one for another account changes nothing. The
  // flag is only set here, not taken back.
  if (message.text("userId") == QString::number(seat_.myUserEntity.uid))
    ApplicationUserInfo::YiDiLoginFlg = true;
}

void Notices::updateMyFigure(const ServerMessage& message) {
  seat_.myUserEntity.setUserFigureByStr(message.text("userFigure"));
  // Raised after the figure is stored, so that listeners who read the record find the new one.
  seat_.myUserEntity.raise(UserEntity::kPersonChangeEvent);
}

void Notices::iticketsCountToClient(const ServerMessage& message) {
  seat_.myUserEntity.updateTickets(message.text("iSilverTicket"), message.text("iGoldTicket"));
}

// Takes a list with commas, where the digits before the first underscore of each entry are its
// kind. "0_12,2_7" adds one to meiriCountInt and one to huodongCountInt.
void Notices::completeNewTask(const QString& tasks) {
  if (tasks.isEmpty()) return;
  NewUserEntity& hints = seat_.myNewUserEntity;
  // The order here is the meaning of the kinds 0 to 3; a swap would credit the wrong count.
  int* const counts[] = {&hints.meiriCountInt, &hints.chengzhangCountInt, &hints.huodongCountInt,
                         &hints.meizhouCountInt};
  for (const QString& task : tasks.split(',')) {
    bool isNumber = false;
    const uint kind = task.section('_', 0, 0).toUInt(&isNumber);
    // A failed toUInt gives 0, which would pass for kind 0, hence isNumber. Kinds from 4 on are
    // not counted, but the whole list is still shown below.
    if (isNumber && kind < std::size(counts)) ++*counts[kind];
  }
  if (const auto board = seat_.moduleHost.find<QuestBoard>()) board->updateTaskCount(hints);
  taskShowerUI_.show(tasks);
  seat_.showFaXianTiShi();
}

// Replaces the four counts, where completeNewTask adds to them, so whatever had been added up
// before is overwritten by the given totals.
void Notices::setUsableTaskCount(const UpdateUnrewardTaskFields& counts) {
  NewUserEntity& hints = seat_.myNewUserEntity;
  hints.meiriCountInt = counts.meiriCountInt;
  hints.chengzhangCountInt = counts.chengzhangCountInt;
  hints.huodongCountInt = counts.huodongCountInt;
  hints.meizhouCountInt = counts.meizhouCountInt;
  seat_.showFaXianTiShi();
}

void Notices::getUserUsableTaskCount(const ServerMessage& message) {
  setUsableTaskCount({message.number("meiriCount"), message.number("chengzhangCount"),
                      message.number("huodongCount"), message.number("meizhouCount")});
  // setUsableTaskCount refreshes the marks but not the board, so an existing board is told here.
  if (const auto board = seat_.moduleHost.find<QuestBoard>()) board->updateTaskCount(seat_.myNewUserEntity);
}

void Notices::userOnlineTimeTask(const ServerMessage& message) {
  if (const auto board = seat_.moduleHost.make<QuestBoard>())
    board->setOnlineTaskTimer(message.number("completeCount"), message.number("totalCount"));
}

// These two show with the next look at the marks.
void Notices::setNextOnlineAwardRemainTime(const ServerMessage& message) {
  // Zero sets the flag and any other time clears it again.
  seat_.myNewUserEntity.onlineAwardflg = message.number("remainTime") == 0;
}
void Notices::userCheckinPrompt(const ServerMessage&) { seat_.myUserEntity.signAlert = 1; }

void Notices::haveNewMail(const ServerMessage&) {
  // Set before the marks are refreshed, as with the task counts, so that the refresh can take it
  // in.
  seat_.myNewUserEntity.mailShineFlg = true;
  seat_.showFaXianTiShi();
}

void Notices::alertUserMsg(const ServerMessage& message) {
  // Other types are dropped in silence. For type "1" the news is shown whether or not there is an
  // auction house to tell.
  if (message.text("msgtype") != "1") return;
  PublicCommonUICollection::showNews(Characters::AH_BE_COVERED_MSG);
  if (const auto auction = seat_.moduleHost.find<AuctionHouse>()) auction->outbid();
}
