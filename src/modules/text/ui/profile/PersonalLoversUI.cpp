/*
 * Shows a player's couple or the lack of one. show() first builds the single state through
 * haveNoLover() and, if there is a partner, swaps its parts for the couple's; the buttons depend
 * on whether the profile is the player's own. The record is kept in player_ because the letter and
 * tracks buttons read it when clicked, long after show() has returned.
 */
#include "text/ui/profile/PersonalLoversUI.h"

#include "platform/core/ShownText.h"
#include "rules/event/Events.h"
#include "rules/util/LoverStateConstant.h"

namespace {
constexpr double kLoveLength = 543, kFlowerLength = 198, kShortest = 2;
constexpr int kFlowersInARound = 99;

constexpr QPointF kPicturePlace(142, 145), kName(262, 96), kTime(262, 152), kStage(116, 322),
    kLovePlace(65, 398), kFlowerLabel(60, 540), kFlowerPlace(400, 540), kLetter(309, 340), kSingle(48, 250);
constexpr QPointF kFirstButton(24, 684);
constexpr double kButtonStep = 224, kLineWidth = 300;
const TextStyle kLine{.size = 28, .bold = true},
    kOverBar{
        .size = 24, .bold = true, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin};

QString dateOf(const QString& time) { return time.section(' ', 0, 0); }
}  // namespace

PersonalLoversUI::PersonalLoversUI()
    : name_(kLine, kLineWidth),
      stage_(kLine, kLineWidth),
      time_(kLine, kLineWidth),
      loveText_(kOverBar, loveTrack_.width()),
      flowerText_(kOverBar, flowerTrack_.width()),
      single_({.size = 30, .color = QColor(0xB9BCE6), .align = TextStyle::Align::Center}, 600),
      love_({.start = "JinDuTiaoHeadPic",
             .middle = "JinDuTiaoPic",
             .end = "JinDuTiaoEndPic",
             .length = kLoveLength,
             .shortest = kShortest}),
      flowers_({.start = "FlowerCountJinDuTiaoHeadPic",
                .middle = "FlowerCountJinDuTiaoPic",
                .end = "FlowerCountJinDuTiaoEndPic",
                .length = kFlowerLength,
                .shortest = kShortest}),
      letter_({"text", "QingShuBtn", Hover::Pressed}),
      marriage_({"text", "MarriageBtnPic", Hover::Pressed}),
      tracks_({"text", "GameTracksBtnPic", Hover::Pressed}),
      breakUp_({"text", "FenShouBtnPic", Hover::Pressed}) {
  couple_.arrange({{coupleCaptions_, {}},
                   {partnerPic_, kPicturePlace},
                   {name_, kName},
                   {time_, kTime},
                   {stage_, kStage},
                   {loveTrack_, kLovePlace},
                   {love_, kLovePlace},
                   {loveText_, kLovePlace},
                   {flowerLabel_, kFlowerLabel},
                   {flowerTrack_, kFlowerPlace},
                   {flowers_, kFlowerPlace},
                   {flowerText_, kFlowerPlace}});
  // These shifts count from the place that arrange() has just set, so they have to come after it.
  loveText_.setY(loveText_.y() + 1);
  flowerText_.setY(flowerText_.y() + 4);
  couple_.ignoreTouches();
  stages_.ignoreTouches();

  single_.moveTo(kSingle);
  letter_.moveTo(kLetter);
  // The three buttons stand in a row at x 24, 248 and 472.
  double x = kFirstButton.x();
  for (Sprite* button : Sprites{&tracks_, &marriage_, &breakUp_}) {
    button->moveTo(x, kFirstButton.y());
    x += kButtonStep;
  }
  add(background_);

  marriage_.onClick(this, "ClickMarriageEvent");
  breakUp_.onClick(this, "ClickFenShouEvent");
  letter_.onClick(
      this, [this] { raise(ShowQingShuEvent({.fromName = player_.fromname, .fromuid = player_.fromuid})); });
  tracks_.onClick(this, [this] {
    // The place is joined as type, room and table with underscores between, so 3, 12 and 5 would
    // give "3_12_5".
    raise(LoverGameTacksEvent({.local = player_.gameType + '_' + player_.gameRoomId + '_' + player_.tableId,
                               .online = player_.online}));
  });
}

// Takes off the buttons too, so that those of the own profile don't stay when another player's is
// shown next. The background remains.
void PersonalLoversUI::clear() {
  for (Sprite* part : Sprites{&couple_, &stages_, &single_, &letter_, &marriage_, &tracks_, &breakUp_})
    remove(*part);
  partnerPic_.clear();
}

void PersonalLoversUI::haveNoLover() {
  clear();
  single_.setText("No partner yet.");
  add({stages_, single_, marriage_});
}

void PersonalLoversUI::show(bool isZiJiFlg, const ShuJuTongJiEntity& player) {
  player_ = player;
  // Clears what the last player left and adds marriage_, which stays on the tab with or without a
  // partner.
  haveNoLover();
  // A value of 2 is a waiting proposal. The player is still single then, so the line and the
  // letter button join the single state, and on another's profile the plain "No partner yet."
  // stands.
  if (player.havelover == 2 && isZiJiFlg) {
    single_.setMarkup(ownWords(player.fromname) + " has written you a letter.");
    add(letter_);
  }
  if (player.havelover != 1) return;

  // From here there is a partner: the single state's picture and line have to go before couple_
  // takes their place.
  remove(stages_);
  remove(single_);
  partnerPic_.show(player.loverlargepic);
  name_.setText(player.lovername);
  const int days = LoverStateConstant::daysTogether(player.loverstarttime, player.systemtime);
  // The plural starts above one: 1 gives "1 Day", 2 gives "2 Days", and 0 gives "0 Day".
  time_.setText(
      QString("%1(%2 Day%3)").arg(dateOf(player.loverstarttime)).arg(days).arg(days > 1 ? "s" : ""));
  const QString love = QString::number(player.lovevalue), next = LoverStateConstant::getNextValue(love);
  stage_.setText(LoverStateConstant::getTitle(love));
  loveText_.setText(love + '/' + next);
  love_.show(player.lovevalue / next.toDouble());
  refreshKnown(player.knownCount);
  add(couple_);
  if (!isZiJiFlg) return;
  add({tracks_, breakUp_});
}

// Counts the flowers within the current round only: 250 gives 52/99, while 99 or 198 starts again
// at 0/99. It touches nothing but this text and bar, so a new count needs no new show().
void PersonalLoversUI::refreshKnown(int known) {
  const int count = known % kFlowersInARound;
  flowerText_.setText(QString("%1/%2").arg(count).arg(kFlowersInARound));
  flowers_.show(double(count) / kFlowersInARound);
}
