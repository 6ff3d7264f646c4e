/*
 * Reads a player's seat from one line of text, resets the seat in parts, and keeps a queue of
 * motions. Motions enter at the back and are taken from the front, where each stays until its
 * playFlg is 1.
 */
#include "rules/entity/OneUserEntity.h"

#include "rules/util/CommonMethod.h"

OneSitUserInfoEntity::OneSitUserInfoEntity(const QString& oneSitUserInfo) {
  const QStringList fields = oneSitUserInfo.split(';');
  // An empty field, or one past the end of a short text, keeps the member's initial value:
  // "7;;Ann" sets uid to 7 and nickName to "Ann" and leaves vipGrade as it was.
  const auto number = [&fields](int field, int missing) {
    const QString text = fields.value(field);
    return text.isEmpty() ? missing : CommonMethod::wholeNumber(text);
  };
  uid = number(0, uid);
  familyNickname = fields.value(1);
  nickName = fields.value(2);
  userTitle = fields.value(3);
  figureStr = fields.value(4);
  vipGrade = number(5, vipGrade);
  gamePlayer = number(6, gamePlayer);
  magicNumber = number(7, magicNumber);
  matchGrade = number(8, matchGrade);
  sex = fields.value(9);
  score = number(10, score);
  dead = number(11, dead);
  deadReason = number(12, deadReason);
  shenFen = number(13, shenFen);
  selfOut = number(14, selfOut);
  closeOut = number(15, closeOut);
}

void OneUserEntity::initInfo() {
  SeatPlayer::operator=({});
  initGameInfo();
  initInfoByEnter();
}

void OneUserEntity::initGameInfo() {
  // Assigns only the SeatGame part anew; the other parts of the object keep their values.
  SeatGame::operator=({});
  magicNumber = 0;
}

void OneUserEntity::initInfoByEnter() {
  SeatEntry::operator=({});
  // Also cleared in initGameInfo, so either reset does it when called alone.
  magicNumber = 0;
}

static constexpr int kMostMotions = 100;  // waiting; nobody would see the later ones

// Keeps null pointers out of the queue, whose entries getNextRenWuMotion dereferences without a
// test.
static bool canPlay(const OneUserEntity::Motion& motion) { return motion && motion->motionNumber > 0; }

void OneUserEntity::pushOneRenWuMotion(const Motion& motion) {
  // Once 100 are waiting, a further motion is dropped silently.
  if (canPlay(motion) && renWuMotionList.size() < kMostMotions) renWuMotionList.append(motion);
}

void OneUserEntity::replaceLastRenWuMotion(const Motion& motion) {
  if (canPlay(motion) && !renWuMotionList.isEmpty()) renWuMotionList.last() = motion;
}

void OneUserEntity::replaceFisrtRenWuMotion(const Motion& motion) {
  if (canPlay(motion) && !renWuMotionList.isEmpty()) renWuMotionList.first() = motion;
}

OneUserEntity::Motion OneUserEntity::getNextRenWuMotion() {
  // Removes played motions wherever they stand. The one returned stays in the queue, so calling
  // again before it is played gives the same one; an empty queue gives null.
  renWuMotionList.removeIf([](const Motion& motion) { return motion->playFlg == 1; });
  return renWuMotionList.value(0);
}

OneUserEntity::Motion OneUserEntity::getLastPlayMotionObject() const {
  // For an empty queue the index is -1, for which value() gives null. Played motions are not
  // removed first, so the result may be one of them.
  return renWuMotionList.value(renWuMotionList.size() - 1);
}
