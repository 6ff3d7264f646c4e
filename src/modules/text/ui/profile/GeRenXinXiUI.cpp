/*
 * Shows a player's person and balances in two layers over a fixed background: content_ for any
 * profile, and own_ above it for the own one. The constructor fills both layers but leaves them
 * off; setInfoFun writes the values and adds them, and removeAllPic takes them off. On the own
 * profile some values of the answer give way to those of the player's record, and showOwnBalances
 * and showOwnPerson write these again when the record changes. Clicks go out as events and change
 * nothing here.
 */
#include "text/ui/profile/GeRenXinXiUI.h"

#include <cmath>

#include "rules/entity/UserEntity.h"
#include "rules/util/CommonMethod.h"

namespace {
constexpr double kFigureScale = 2;
constexpr QPointF kFigurePlace(91, 120), kPicturePlace(347, 87), kVipPlace(18, 18), kSexPlace(424, 68),
    kRankPlace(40, 604);
constexpr double kSexSize = 40, kGradeGap = 12;
constexpr int kMostVipDays = 999;
const QColor kGivenTitle(0xd9a4ff);  // one that the player did not choose

// Values and buttons, in the places that the background leaves for them
constexpr QPointF kNickname(424, 22), kRename(624, 12), kUid(514, 72), kClan(486, 120), kTitle(344, 200),
    kChooseTitle(556, 190), kSilver(328, 282), kMoney(534, 282), kCharm(328, 364), kKnown(534, 364),
    kScore(360, 446), kAchievements(46, 448), kLover(180, 24), kBlessing(148, 448);
constexpr double kOwnNickname = 196, kNicknameWidth = 256, kOwnTitle = 204, kTitleWidth = 334;

const TextStyle kValue{.size = 28};
const QString kNone = QStringLiteral("None");
}  // namespace

GeRenXinXiUI::VipBadge::VipBadge()
    : days({.size = 20, .bold = true, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin},
           100, 29) {
  days.setY(52);
  add({crown, days});
}

// "1200" becomes "999 Days", "1" becomes "1 Day", and 0 is also written with "Day".
void GeRenXinXiUI::VipBadge::setVipDays(const QString& vipDays) {
  const int count = std::min(CommonMethod::wholeNumber(vipDays), kMostVipDays);
  days.setText(QString::number(count) + (count > 1 ? " Days" : " Day"));
}

GeRenXinXiUI::GeRenXinXiUI()
    : nickname_({.size = 28, .bold = true}, kNicknameWidth),
      uid_(kValue, 160),
      clan_(kValue, 194),
      title_(kValue, kTitleWidth),
      silver_(kValue, 150),
      money_(kValue, 146),
      charm_(kValue, 150),
      known_(kValue, 146),
      score_(kValue, 160),
      achievements_({"text", "PersonalInfoAchievementBtnPic", Hover::Pressed}),
      blessing_({"text", "SendZhuFuBtnPic", Hover::Pressed}),
      rename_({"text", "ChangeUserNameBtnPic", Hover::Pressed}),
      chooseTitle_({"text", "ChengHaoSelNormalPic", Hover::Pressed}) {
  figure_.setScale(kFigureScale);
  content_.arrange({{captions_, {}},
                    {figure_, kFigurePlace},
                    {largePic_, kPicturePlace},
                    {sex_, kSexPlace},
                    {nickname_, kNickname},
                    {clan_, kClan},
                    {title_, kTitle},
                    {silver_, kSilver},
                    {charm_, kCharm},
                    {known_, kKnown},
                    {score_, kScore},
                    {grade_, {}},
                    {rank_, kRankPlace},
                    {lover_, kLover},
                    {blessing_, kBlessing},
                    {achievements_, kAchievements}});
  own_.arrange({{ownCaptions_, {}},
                {vip_, kVipPlace},
                {uid_, kUid},
                {money_, kMoney},
                {rename_, kRename},
                {chooseTitle_, kChooseTitle}});
  // Pictures that answer no touch must not catch one either: ownCaptions_, for one, lies in the
  // layer above the buttons of content_.
  for (Sprite* part : Sprites{&captions_, &ownCaptions_, &largePic_, &vip_, &sex_, &lover_})
    part->ignoreTouches();
  add(background_);

  achievements_.onClick(this, "ShowAchievementsEvent");
  blessing_.onClick(this, "ShowBenisonEvent");
  rename_.onClick(this, "ClickRenameBtn");
  chooseTitle_.onClick(this, "ClickChengHaoBtn");
}

// Takes off own_ too. setInfoFun adds that layer but does not remove it, so this has to run
// between the own profile and another player's.
void GeRenXinXiUI::removeAllPic() {
  figure_.clear();
  largePic_.clear();
  remove(content_);
  remove(own_);
}

void GeRenXinXiUI::setInfoFun(bool isZiJiFlg, const ShuJuTongJiEntity& player) {
  figure_.show(player.userFigure);
  largePic_.show(player.largepic);
  sex_.show("text", player.sex == 0 ? "NanIconPic" : "NvIconPic");
  // Back to full size before the width is read, or the scale of the last icon would count twice.
  // An icon 50 wide gets a scale of 0.8 and ends up 40 wide.
  sex_.setScale(1);
  sex_.setScale(kSexSize / sex_.width());
  // The own nickname has less room because of the rename button: 424 + 196 ends at 620, just
  // before the button at 624.
  nickname_.setWidthOfLine(isZiJiFlg ? kOwnNickname : kNicknameWidth);
  nickname_.setText(player.nickname);
  clan_.setText(player.familyname.isEmpty() ? kNone : player.familyname);
  // Shortened for the same reason: 344 + 204 ends at 548, before the title button at 556.
  title_.setWidthOfLine(isZiJiFlg ? kOwnTitle : kTitleWidth);
  refreshChengHao(player.usetitle, player.canupdatetitleflg);
  silver_.setText(CommonMethod::balanceText(player.silvercount));
  charm_.setText(QString::number(player.charm));
  refreshMingQi(player.known);
  score_.setText(QString::number(player.totalscore));
  grade_.show(player.totalscore);
  // The grade follows the score's text, so it can be placed only once that is set. A text 80 wide
  // puts it at 360 + 80 + 12 = 452.
  grade_.moveTo(std::round(kScore.x() + score_.textWidth() + kGradeGap), kScore.y() - 8);
  rank_.setRankInfo(player.competitionlevel, player.competitionscore, player.risescore);
  showLoverState(player.havelover);
  add(content_);
  // Another player's profile ends here, without tickets and without the second layer.
  if (!isZiJiFlg) return rank_.removeTicketPicFun();

  const UserEntity& own = *PublicCommonEntity::myUserEntity;
  uid_.setText(QString::number(own.uid));
  // Replaces the silver written above with that of the record, which later changes are shown from
  // too.
  showOwnBalances();
  vip_.setVisible(own.isVip());
  vip_.setVipDays(own.vipDays);
  add(own_);
}

void GeRenXinXiUI::showOwnBalances() {
  const UserEntity& own = *PublicCommonEntity::myUserEntity;
  silver_.setText(CommonMethod::balanceText(own.silver));
  money_.setText(CommonMethod::balanceText(own.money));
  rank_.setTicketCount(own.goldTicket, own.silverTicket);
}

void GeRenXinXiUI::showOwnPerson() {
  const UserEntity& own = *PublicCommonEntity::myUserEntity;
  // A record without a figure leaves the one that came with the profile.
  if (const QString figure = own.getUserFigureStr(); !figure.isEmpty()) figure_.show(figure);
  nickname_.setText(own.nickname);
  // The flag 1 gives white, the colour of a title that the player chose.
  refreshChengHao(own.title, 1);
  vip_.setVisible(own.isVip());
  vip_.setVipDays(own.vipDays);
}

void GeRenXinXiUI::refreshChengHao(const QString& title, int flg) {
  // 0 is a given title and 1 a chosen one. Any other flag keeps the colour that the line has.
  if (flg == 0 || flg == 1) title_.setColor(flg == 0 ? kGivenTitle : QColor(Qt::white));
  title_.setText(title.isEmpty() ? kNone : title);
}

// The blessing button goes with the lover's picture: 1 shows both, any other state hides both.
void GeRenXinXiUI::showLoverState(int haveLover) {
  lover_.setVisible(haveLover == 1);
  blessing_.setVisible(haveLover == 1);
}
