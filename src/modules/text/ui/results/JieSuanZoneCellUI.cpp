/*
 * Builds a row once, with its marks still empty, and fills it again for each player it has to
 * show. Each mark keeps the middle of its column and is centred there whenever its picture
 * changes. What does not apply to a player gets an empty name, so nothing of the previous player
 * stays in a reused row.
 */
#include "text/ui/results/JieSuanZoneCellUI.h"

#include <cmath>

#include "platform/core/ShownText.h"
#include "rules/StringHelper.h"

namespace {
constexpr double kHeight = 40, kChairWidth = 46, kScoreWidth = 92;
constexpr int kLongestName = 24;  // in letters; a long name is written smaller
const char* const kCamps[] = {"PingMin", "JingCha", "ShaShou", "JiangShi"};

struct RolePictures {
  const char *end, *start;
};
// The index is the role's number. Each role has one picture name for the end of the game and one
// for its start; an empty one means no picture, as for role 0 at the end or role 9 at the start.
constexpr RolePictures kRoles[] = {
    {"", "HuiPingMin"},
    {"", "HuiShaShou"},
    {"", "HuiJingCha"},
    {"YiSheng", "HuiYiSheng"},
    {"JuJi", "HuiJuJi"},
    {"TeGong", "HuiTeGong"},
    {"KongBu", "HuiKongBu"},
    {"NiuZai", "HuiNiuZai"},
    {"BangFei", "HuiBangFei"},
    {"JiangShi", ""},
    {"Riotpolice", "HuiRiotpolice"},
    {"Pyromania", "HuiPyromania"},
    {"Vinemagic", "VinemagicDis"},
    {"Dreadwind", "DreadwindDis"},
    {"Naughtykid", "NaughtykidDis"},
};

QString rolePicture(int role, const char* RolePictures::*when) {
  // The last test reads the first character, which is zero in an empty name.
  if (role < 0 || role >= int(std::size(kRoles)) || !*(kRoles[role].*when)) return {};
  return QString("JieSuanShenFen%1Pic").arg(kRoles[role].*when);
}

TextStyle style(double size) { return {.size = size, .bold = true, .align = TextStyle::Align::Center}; }
}  // namespace

JieSuanZoneCellUI::JieSuanZoneCellUI()
    : chairId_(style(24), kChairWidth), nickname_(style(22)), score_(style(22), kScoreWidth) {
  add(background_);
  for (Mark* mark : {&chair_, &offline_, &shenFen_, &arrow_, &startShenFen_, &dead_, &vip_, &lover_, &pet_})
    add(mark->picture);
  const std::pair<TextField*, double> texts[] = {{&chairId_, chair_.middle}, {&score_, kScoreMiddle}};
  for (const auto& [text, middle] : texts) {
    text->setSingleLine(true);
    // Any digit gives the line its height. The place found here is final, as showInfo changes only
    // the text of these two.
    text->setText("0");
    text->moveTo(middle - text->width() / 2, centred(text->textHeight(), kHeight));
    add(*text);
  }
  add(nickname_);
  ignoreTouches();
}

void JieSuanZoneCellUI::show(Mark& mark, const QString& name) {
  mark.picture.show("text", name);
  mark.picture.moveTo(std::round(mark.middle - mark.picture.width() / 2),
                      centred(mark.picture.height(), kHeight));
}

void JieSuanZoneCellUI::showInfo(const PlayerResult& player, int group, const GameResultEntity& result) {
  // A negative own chair matches no row, so none is then marked as the player's own.
  const bool isOwn = result.myChairId >= 0 && player.chairId == result.myChairId;
  const QString camp = kCamps[group];
  background_.show("text", isOwn ? QString("JieSuanSelfInfoCellBGPic") : "JieSuan" + camp + "CellBGPic");
  show(chair_, "JieSuan" + camp + "ChairPic");
  show(offline_, player.isOffline ? "JieSuanPlayerStateOffPic" : "");
  show(shenFen_, rolePicture(player.shenFen, &RolePictures::end));
  show(arrow_, player.startShenFen >= 0 ? "JieSuanJiangShiArrowPic" : "");
  show(startShenFen_, rolePicture(player.startShenFen, &RolePictures::start));
  show(dead_, player.isDead ? "JieSuanDeadIconPic" : "");
  show(vip_, player.isVip ? "GameResultVipPic" : "");
  show(lover_, player.hasLover ? "GameResultLoverPic" : "");
  show(pet_, player.hasPet ? "GameResultPetPic" : "");

  // Chairs count from 0 but are shown from 1. Widening before the addition keeps the largest
  // 32-bit number from overflowing.
  const QString chair = QString::number(qint64(player.chairId) + 1);
  chairId_.setText(chair);
  // In a match the others appear only by chair, as "Player 3"; the own name stays.
  const QString name = result.isMatch && !isOwn ? "Player " + chair : player.nickname;
  nickname_.setMarkup(ownWords(StringHelper::subStr(name, kLongestName)));
  // Back to full size before measuring, or the previous name's scale would affect this one. A name
  // 250 wide then gets 200 / 250 = 0.8, a short one stays at 1, and an empty one does not divide
  // by zero.
  nickname_.setScale(1);
  nickname_.setScale(std::min(1.0, kNameWidth / std::max(1.0, nickname_.width())));
  nickname_.moveTo(std::round(kNameMiddle - nickname_.width() / 2), centred(nickname_.height(), kHeight));
  score_.setText(result.isMatch ? QString() : player.score);
}
