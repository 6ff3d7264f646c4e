#include "rules/entity/UserTableEntity.h"

#include <algorithm>

#include "rules/util/KillGiftConstant.h"

static constexpr int kMostBanners = 100;  // waiting; nobody would see the later ones

UserTableEntity::UserTableEntity() {
  // From here on a chairId of 0 or more marks a real chair; seat() and setSeat() rely on that.
  for (int chair = 0; OneUserEntity & seat : seats) seat.chairId = chair++;
}

void UserTableEntity::initTableEntity() {
  // Resets the TableEntry part alone; tableId and the other fields declared in UserTableEntity
  // itself keep their values.
  TableEntry::operator=({});
  initGameInfo();
  for (OneUserEntity& seat : seats) seat.initInfoByEnter();
}

void UserTableEntity::initGameInfo() {
  TableGame::operator=({});
  for (OneUserEntity& seat : seats) seat.initGameInfo();
}

const OneUserEntity& UserTableEntity::seat(int chair) const {
  static const OneUserEntity nobody = [] {
    OneUserEntity seat;
    seat.gamePlayerFlg = seat.magicNumber = -1;
    return seat;
  }();
  return chair >= 0 && chair < int(seats.size()) ? seats[chair] : nobody;
}

OneUserEntity& UserTableEntity::seat(int chair) {
  const OneUserEntity& seat = std::as_const(*this).seat(chair);
  // nobody_ is refilled on each call with a bad number, so earlier writes vanish. References from
  // two such calls share this one object.
  return seat.chairId >= 0 ? seats[chair] : nobody_ = seat;
}

void UserTableEntity::setSeat(int chair, const QString& oneSitUserInfo, int myUid) {
  OneUserEntity& seat = this->seat(chair);
  if (seat.chairId < 0) return;
  if (oneSitUserInfo.isEmpty()) return seat.initInfo();

  const OneSitUserInfoEntity info(oneSitUserInfo);
  // Has to come before the figure is set, which spares the player's own chair. Once known, the
  // chair isn't changed here.
  if (info.uid == myUid && chairId == -1) chairId = chair;
  seat.uid = info.uid;
  seat.familyNickname = info.familyNickname;
  seat.nickName = info.nickName;
  seat.userTitle = info.userTitle;
  seat.sex = info.sex;
  seat.score = info.score;
  setFigureStrByChairId(chair, info.figureStr);  // at a match table the sex decides
  seat.vipGrade = info.vipGrade;
  seat.gamePlayerFlg = info.gamePlayer;
  seat.magicNumber = info.magicNumber;
  seat.matchGrade = info.matchGrade;
  seat.deadFlg = info.dead;
  seat.deadReason = info.deadReason;
  // -2 leaves the role already known for this chair, while -1 overwrites it.
  if (info.shenFen != -2) seat.shenFen = info.shenFen;
  seat.selfOutFlg = info.selfOut;
  seat.closeOutFlg = info.closeOut;
}

int UserTableEntity::getChairIdByUid(int uid) const {
  const auto seat = std::ranges::find(seats, uid, &OneUserEntity::uid);
  // Free chairs have uid 0, so without the test for uid > 0 a search for 0 would return the first
  // free chair.
  return uid > 0 && seat != seats.end() ? seat->chairId : -1;
}

QString UserTableEntity::getNickNameByChairId(int chair) const {
  const OneUserEntity& seat = this->seat(chair);
  return isHidden(chair) && seat.chairId >= 0 ? "Player " + QString::number(chair + 1) : seat.nickName;
}

QString UserTableEntity::getFamilyNicknameByChairId(int chair) const {
  return isHidden(chair) ? QString() : seat(chair).familyNickname;
}

void UserTableEntity::setFigureStrByChairId(int chair, const QString& figureStr) {
  OneUserEntity& seat = this->seat(chair);
  seat.figureStr = figureStr;
  // A sex other than "0" or "1" keeps the figure that was passed in.
  if (matchTableFlag != "1" || chair == chairId) return;
  if (seat.sex == "0") seat.figureStr = KillGameConst::MATCH_TABLE_FIGURE_MALE;
  if (seat.sex == "1") seat.figureStr = KillGameConst::MATCH_TABLE_FIGURE_FEMALE;
}

bool UserTableEntity::isSpecialMagicByChairId(int chair) const {
  const int magic = seat(chair).magicNumber;
  return magic == KillGameConst::GIFT_MAGIC_NUMBER_PIG || magic == KillGameConst::GIFT_MAGIC_NUMBER_SHIT;
}

bool UserTableEntity::isCanReceiveGiftPlayer(int chair, int giftType) const {
  if (giftType < KillGiftConstant::GIFT_TYPE_PRENSENT ||
      giftType > KillGiftConstant::GIFT_TYPE_COUPLE_PRENSENT)
    return false;
  const OneUserEntity& seat = this->seat(chair);
  // With no game on, any taken chair will do; otherwise the player must take part, be alive and
  // not have left. A bad chair number fails on uid 0.
  return seat.uid > 0 && (gameStart == KillGameConst::GAME_START_NO ||
                          (seat.gamePlayerFlg == 1 && seat.deadFlg == 0 && seat.selfOutFlg == 0));
}

int UserTableEntity::getCanReceiveGiftPlayerCount(int giftType) const {
  return int(std::ranges::count_if(seats, [&](const OneUserEntity& seat) {
    const bool isOwnPresent = giftType == KillGiftConstant::GIFT_TYPE_PRENSENT && seat.chairId == chairId;
    return !isOwnPresent && isCanReceiveGiftPlayer(seat.chairId, giftType);
  }));
}

void UserTableEntity::clearAllCanOperateFlg(const QString& keep) {
  for (OneUserEntity& seat : seats)
    if (seat.canOperateFlg != keep) seat.canOperateFlg.clear();
}

void UserTableEntity::clearAllYanWuOperateFlg(const QString& keep) {
  for (OneUserEntity& seat : seats)
    if (seat.yanWuOperateFlg != keep) seat.yanWuOperateFlg.clear();
}

void UserTableEntity::pushOneGameCenterActionMC(const QString& picture) {
  if (!picture.isEmpty() && gameCenterActionMCList.size() < kMostBanners) gameCenterActionMCList << picture;
}

// The first picture counts as already played: from "a", "b" this drops "a" and returns "b", which
// stays in front. A picture pushed into an empty list must therefore be read directly, since this
// call would drop it.
QString UserTableEntity::getNextGameCenterActionMC() {
  if (!gameCenterActionMCList.isEmpty()) gameCenterActionMCList.removeFirst();
  return gameCenterActionMCList.value(0);
}
