/*
 * Lays out a player's level, score bar, missing score and tickets, and turns a total score into
 * progress within its level. The first three are on the sprite from the start and setRankInfo()
 * fills them; the tickets appear only once setTicketCount() is called, and removeTicketPicFun()
 * takes them off again.
 */
#include "text/ui/profile/PersonalRankUI.h"

#include "rules/util/CommonMethod.h"
#include "text/ui/results/KillGameRankConstant.h"

namespace {
constexpr int kHighestBand = 10;  // above it a level has no end
constexpr double kBarLength = 296, kBarY = 92;
constexpr QPointF kRisePlace(520, 2), kTicketsPlace(366, 92);
constexpr double kRiseWidth = 110, kTicketWidth = 70, kGap = 6, kNumberScale = 1.4;
const TextStyle kCount{.size = 26, .bold = true};
}  // namespace

PersonalRankUI::PersonalRankUI()
    : bar_({.start = "RankHuangTiaoStartPic",
            .middle = "RankHuangTiaoPic",
            .end = "RankHuangTiaoEndPic",
            .full = "RankHongTiaoPic",
            .length = kBarLength}),
      score_(
          {.size = 24, .bold = true, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin},
          track_.width()),
      riseScore_(kCount, kRiseWidth),
      goldCount_(kCount, kTicketWidth),
      silverCount_(kCount, kTicketWidth) {
  ignoreTouches();
  for (Sprite* part : Sprites{&track_, &bar_, &score_}) part->setY(kBarY);
  number_.setScale(kNumberScale);
  number_.setY(-8);
  riseScore_.moveTo(kRisePlace);
  add({number_, track_, bar_, score_, riseScore_});

  tickets_.moveTo(kTicketsPlace);
  double x = 0;
  for (Sprite* part : Sprites{&gold_, &goldCount_, &silver_, &silverCount_}) {
    part->setX(x);
    // A picture advances x by its own width, a count by its fixed column, so longer numbers don't
    // move what follows.
    x += (part == &gold_ || part == &silver_ ? part->width() : kTicketWidth) + kGap;
    tickets_.add(*part);
  }
}

void PersonalRankUI::setRankInfo(int level, const QString& score, const QString& riseScore) {
  number_.show(level);
  // The band is read as the score where the level starts and the length of the level, not its end.
  // With "1000,500" a score of 1200 shows 200/500 and fills 0.4 of the bar.
  const QStringList band = KillGameRankConstant::getScoreByLevel(level).split(',');
  const qint64 span = band.value(1).toLongLong();
  const qint64 done = CommonMethod::wholeNumber(score) - band.value(0).toLongLong();
  score_.setText(level > kHighestBand || span <= 0 ? QString::number(done)
                                                   : QString("%1/%2").arg(done).arg(span));
  // Without a length there is nothing to divide by, so the bar is full for a score above the start
  // and empty otherwise.
  bar_.show(span > 0 ? double(done) / double(span) : done > 0);
  riseScore_.setText(riseScore.toDouble() < 0 ? "0" : riseScore);
}

void PersonalRankUI::setTicketCount(const QString& gold, const QString& silver) {
  goldCount_.setText(gold);
  silverCount_.setText(silver);
  add(tickets_);
}
