#pragma once
// The table at which the player is: its settings, the player's own part in the running game, the banners that
// wait to be shown, and its 18 chairs. The table engine owns the one record, fills it from the server's
// messages and reuses it for every table.
#include <array>

#include "rules/entity/OneUserEntity.h"
#include "rules/util/KillGameConst.h"

// The fields stand together with those that are reset together.
struct TableEntry {
  int chairId = -1;                                       // the player's own, -1 for none
  QString matchTableFlag = "0";                           // "1": a match table, where players are nameless
  QString sitNeedPasswordFlag = "0", passwordFlag = "0";  // "1": a chair asks for the password
  QString tableType;
  int lowScore = 0;  // 0: anybody may sit down
  QString fastFlag = "0";
  int fangZhu = -1;  // the chair of the host
  int currentBGId = 0;
  int realInSeatPlayerCount = 0;
  int gameOverCount = 0;  // 1: the results of a game can be seen again
};

struct TableGame {
  int gameStart = 0, gameStatus = -1;  // see KillGameConst, like the camp and the chat channel
  int gameDayCount = 0;
  int myGroup = -1, myTeamChatGroup = -1;
  int hasActionFlg = 0;  // 1: the action of this turn is used up
  QString skillType;     // the dreadwind's: "0" absorb, "1" burst
  int remainActionCount = 0, remainRegretCount = 0;
  int myUsingGiftId = 0;               // the role card in use
  QStringList gameCenterActionMCList;  // pictures of banners; the first is playing or has just played
  bool isPlayingBanner = false;
};

struct UserTableEntity : TableEntry, TableGame {
  int tableId = 0;                                     // 0: at no table
  QString userDefinedTable = "0", userDefinedShenFen;  // a table with its own set of roles: "1,2,0"
  QString vipFlag, ipFlag, lastwordsFlag, maxGamePlayerCount, pwdText;

  UserTableEntity();
  void initTableEntity();  // another table is entered
  void initGameInfo();     // the game is over

  std::array<OneUserEntity, KillGameConst::TABLE_SEAT_COUNT> seats;
  // By a number from outside. A chair that does not exist reads as nobody's, and what is written to it is
  // lost.
  OneUserEntity& seat(int chairId);
  const OneUserEntity& seat(int chairId) const;
  // What a seat string says; an empty one frees the chair. The player's own chair is known by the uid.
  void setSeat(int chairId, const QString& oneSitUserInfo, int myUid);
  int getChairIdByUid(int uid) const;

  // At a match table the others have neither names nor faces.
  void setMatchTableFlag(const QString& flag) { matchTableFlag = flag.isEmpty() ? "0" : flag; }
  QString getNickNameByChairId(int chairId) const;
  QString getFamilyNicknameByChairId(int chairId) const;
  void setFigureStrByChairId(int chairId, const QString& figureStr);

  bool isSpecialMagicByChairId(int chairId) const;  // a pig or dung
  bool isCanReceiveGiftPlayer(int chairId, int giftType) const;
  int getCanReceiveGiftPlayerCount(int giftType) const;  // a present of one's own does not count
  // Clears the flag of every chair, but not where it is `keep`.
  void clearAllCanOperateFlg(const QString& keep = {});
  void clearAllYanWuOperateFlg(const QString& keep = {});

  void pushOneGameCenterActionMC(const QString& picture);
  QString getNextGameCenterActionMC();  // forgets the first and gives the next, "" for none

 private:
  bool isHidden(int chairId) const { return matchTableFlag != "0" && chairId != this->chairId; }

  OneUserEntity nobody_;
};
