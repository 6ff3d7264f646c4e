#pragma once
// One chair of a table: who sits there, how that player fares in the running game, the marks that actions
// left, and the motions that the figure still has to play. The table's record owns one for each chair.
#include <QList>
#include <QString>
#include <functional>
#include <memory>

class Sprite;

// One motion of a seated figure.
struct RenWuMotion {
  int chairId = -1;
  int motionNumber = 0, motionType = 0;
  int playFlg = 0;   // 1: it has started
  int playType = 1;  // 0: shown at once in its end pose
  int soundPlayFlg = 1;
  std::shared_ptr<Sprite> giftPic = nullptr;  // held by the figure; none where nobody draws
  int absorbedShenFen = -1;                   // whose attack the dreadwind has taken in
  std::function<void()> onStart = nullptr;    // the figure may have to be fetched first
};

// What a seat string says: the fields of a player, joined by ";". Missing ones keep these values.
struct OneSitUserInfoEntity {
  explicit OneSitUserInfoEntity(const QString& oneSitUserInfo);

  int uid = 0;
  QString familyNickname, nickName, userTitle, figureStr;
  int vipGrade = 0, gamePlayer = 0, magicNumber = -1, matchGrade = 0;
  QString sex;
  int score = 0, dead = 0, deadReason = 0;
  int shenFen = -1;  // -2: as before
  int selfOut = 0, closeOut = 0;
};

// The fields stand together with those that are reset together.
struct SeatPlayer {
  int uid = 0;  // 0: the chair is free
  QString nickName, familyNickname, userTitle;
  int vipGrade = 0, matchGrade = 0, score = 0, charm = 0;
  int gamePlayerFlg = 0;                // 1: takes part in the running game
  int selfOutFlg = 0, closeOutFlg = 0;  // 1: has left it
};

struct SeatGame {
  int deadFlg = 0;
  int shenFen = -1;
  QString canOperateFlg;       // what a touch does now: one of KillGameConst::RENWU_OPERATE_FLG_...
  QString currentOperateFlg;   // what was done to the player in this turn
  QString continueOperateFlg;  // and lasts: "BangJia"
  int operateDayCount = 0;     // since this day
  int actionChairId = -1;      // who did it
  QString yanWuOperateFlg;     // "1": in smoke
  QString fireOperateFlg;      // "Pyromania": marked for burning
  int lastWordFlg = 0;         // 1: may speak when the death motion ends
};

struct SeatEntry {
  QString figureStr;
  QString sex = "0";                             // "1": female
  int qiuBiTeEffectFlg = 0, fuJiaEffectFlg = 0;  // 1: the effect of that lover gift waits to be shown
  QList<std::shared_ptr<RenWuMotion>> renWuMotionList;
  std::shared_ptr<RenWuMotion> isPlayRenWuMotionObject;  // none while the figure rests
};

struct OneUserEntity : SeatPlayer, SeatGame, SeatEntry {
  int chairId = -1;
  int magicNumber = 0;  // the shape that a gift gave the figure; ends with the game and with the entry
  int deadReason = 0;
  int huoJiEffectFlg = 0;

  void initInfo();         // the player has left the chair
  void initGameInfo();     // the game is over
  void initInfoByEnter();  // another table is entered

  // The queue of motions. Those without a number are not taken.
  using Motion = std::shared_ptr<RenWuMotion>;
  void pushOneRenWuMotion(const Motion& motion);
  void replaceLastRenWuMotion(const Motion& motion);
  void replaceFisrtRenWuMotion(const Motion& motion);
  Motion getNextRenWuMotion();             // forgets those that have started
  Motion getLastPlayMotionObject() const;  // started or not
};
