/*
 * Lays out one achievement row and fills it from a Progress. show() converts the raw count into
 * the shown unit, derives from it the share that is done, and lets that share drive both the bar
 * and the mask over the medal. A row can be filled again at any time, since each call sets every
 * part that varies.
 */
#include "gameachievement/AchievementInfoUI.h"

#include "rules/ApplicationConst.h"
#include "rules/util/KillGameConst.h"

namespace gameachievement {

namespace {
constexpr QPointF kFrame(12, 13), kIcon(67, 68);
constexpr double kTextLeft = 136, kTextWidth = 396;
constexpr double kName = 5, kNote = 40, kBar = 99;
constexpr double kNoteHeight = 58, kLongNoteHeight = 84;
constexpr double kBarLength = 280, kCountLeft = 14;
constexpr int kMasks = 10;
}  // namespace

AchievementInfoUI::AchievementInfoUI()
    : name_({.size = 28, .bold = true}, kTextWidth),
      note_({.size = 22, .color = QColor(0xC9CCF2)}, kTextWidth),
      bar_({.package = "gameachievement",
            .start = "WanChengZhongBGPicStartPic",
            .middle = "WanChengZhongBGPic",
            .end = "WanChengZhongBGPicEndPic",
            .full = "WanChengBGPic",
            .length = kBarLength,
            .hasLoneCaps = false}),
      count_({.size = 22, .bold = true, .outline = TextStyle::Outline::Thin}) {
  arrange({{background_, {}},
           {frame_, kFrame},
           {icon_, kIcon},
           {mask_, kFrame},
           {name_, {kTextLeft, kName}},
           {note_, {kTextLeft, kNote}},
           {track_, {kTextLeft, kBar}},
           {bar_, {kTextLeft, kBar}},
           {count_, {kTextLeft + kCountLeft, kBar}}});
  ignoreTouches();
}

void AchievementInfoUI::show(const Progress& progress) {
  const auto& [achievement, count] = progress;
  const QString file = QStringLiteral("chengjiu%1.png").arg(achievement.id);
  icon_.load(ApplicationConst::CDN_URL + KillGameConst::CHENGJIU_PIC_PATH + file,
             KillGameConst::SAVEDATA_CHENGJIU_PIC_PATH + file);
  name_.setText(achievement.name);

  // In the shown unit, so it can be 0 for a small needcount; the row then has no bar, and nothing
  // is divided by it.
  const qint64 needed = achievement.shown(achievement.needcount);
  const bool isDone = achievement.isDone(count), hasBar = !achievement.isOneOff() && needed > 0;
  // A count beyond the goal is capped: at 60 to 1, 900 of 600 reads 10/10 and not 15/10.
  const qint64 reached = isDone ? needed : achievement.shown(count);
  // Taken from the rounded numbers, so the bar agrees with the text: 90 of 120 at 60 to 1 is 1/2,
  // hence 0.5.
  const double share = isDone ? 1 : hasBar ? double(reached) / needed : 0;
  const double noteHeight = hasBar ? kNoteHeight : kLongNoteHeight;
  note_.setBox(kTextWidth, noteHeight);
  note_.setText(achievement.note);
  // Needs the new text and box to be set. Name and note move down by the same amount, which
  // centres the note in its room and keeps their distance.
  const double lower = centred(note_.textHeight(), noteHeight);
  name_.setY(kName + lower);
  note_.setY(kNote + lower);
  for (Sprite* part : Sprites{&track_, &bar_, &count_}) part->setVisible(hasBar);
  bar_.show(share);
  count_.setText(QString("%1/%2").arg(reached).arg(needed));
  count_.setY(kBar + centred(count_.height(), track_.height()));
  showMask(share);
}

void AchievementInfoUI::showMask(double share) {
  const int percent = int(share * 100);
  // Steps of ten percent, rounded up: 0 gives mask 0 (A), 1 to 10 give 1 (B), 35 gives 4 (E). From
  // 91 on it is 10, which has no picture, and the medal is uncovered.
  const int mask = percent <= 0 ? 0 : (percent - 1) / 10 + 1;
  mask_.setVisible(mask < kMasks);
  if (mask < kMasks) mask_.show("gameachievement", QString("ZheZhao%1Pic").arg(QChar('A' + mask)));
}

}  // namespace gameachievement
