/*
 * Shows the outcome, the reason and the badges of one game on a page that moves up or down as a
 * whole, depending on whether missions stand below it. The missions come in first through
 * setJobMissionInfo and wait there until showAllInfo draws them together with the result. From
 * then on they count as shown, and only then does clearAllInfo drop them.
 */
#include "text/ui/results/JieSuanReasonUI.h"

#include <cmath>

#include "rules/ApplicationConst.h"
#include "rules/util/CommonMethod.h"
#include "rules/util/KillGameConst.h"
#include "widgets/OnStage.h"

using Const = KillGameConst;

namespace {
constexpr double kMiddle = ApplicationConst::SCREEN_WIDTH / 2.0;
constexpr double kWonMiddle = 140, kWonY = 14, kLostMiddle = 190;
constexpr double kReasonY = 376, kBadgesY = 438, kBadgeGap = 24, kButtonsY = 590, kButtonGap = 24;
constexpr double kMissionsY = 690;
constexpr double kWithoutMissions = 250;  // how much lower the rest then stands
constexpr double kScoreMiddle = 54, kSilverMiddle = 88;
constexpr QRgb kNight = 0x0D0E30;

// In the order of overReason, which counts from 1: 1 is "ShaShouDead" and 6 is "JuShuShangXian".
const char* const kReasons[] = {"ShaShouDead",      "JingChaDead",       "PingMinDead",
                                "ShaShouCondition", "JiangShiCondition", "JuShuShangXian"};

void centre(Sprite& sprite, double y) { sprite.moveTo(centredOnStage(sprite), y); }
}  // namespace

JieSuanReasonUI::JieSuanReasonUI()
    : totalScore_(kScoreMiddle),
      gainSilver_(kSilverMiddle),
      chaKanBtn_({"text", "ChaKanBtnPic", Hover::Pressed}),
      matchCenterBtn_({"text", "MatchCenterBtnPic", Hover::Pressed}),
      continueBtn_({"text", "ContinueBtnPic", Hover::Pressed}) {
  shade_.setAlpha(1);
  shade_.setTint(kNight);
  village_.moveTo(0, ApplicationConst::SCREEN_HEIGHT - village_.height());
  add({shade_, village_, page_});
  page_.add({background_, camp_, reason_});
  for (Picture* picture : {&village_, &background_, &camp_, &reason_}) picture->ignoreTouches();
  // Half the gap lies on each side of the middle, so this button ends 12 left of it and the other
  // begins 12 right of it.
  chaKanBtn_.setX(kMiddle - kButtonGap / 2 - chaKanBtn_.width());
  page_.add(chaKanBtn_);
  // Both may share one place because showAllInfo puts only one of them on the page.
  for (Sprite* next : {&matchCenterBtn_, &continueBtn_}) next->setX(kMiddle + kButtonGap / 2);
  centre(contribute_, kMissionsY);

  chaKanBtn_.onClick(this, "ClickChaKanBtn");
  matchCenterBtn_.onClick(this, "ClickMatchCenterBtn");
  continueBtn_.onClick(this, "ClickContinueBtn");
  listen(kCameOnScreen, this, [this] { page_.ignoreHastyTaps(); });  // they mean the seat there
}

void JieSuanReasonUI::setJobMissionInfo(const JobMissionInfoFields& missions) {
  missions_ = missions;
  // New missions wait for their result, so a clearAllInfo that comes in between leaves them alone.
  areMissionsShown_ = false;
}

void JieSuanReasonUI::clearAllInfo() {
  // Reads the mark and resets it in one step, so a second call finds nothing to clear.
  if (std::exchange(areMissionsShown_, false)) missions_ = {};
}

void JieSuanReasonUI::showAllInfo(const GameResultEntity& result) {
  areMissionsShown_ = true;
  showGameOverReason(result);
  showScores(result);
  page_.remove(result.isMatch ? continueBtn_ : matchCenterBtn_);
  page_.add(result.isMatch ? matchCenterBtn_ : continueBtn_);
}

void JieSuanReasonUI::showGameOverReason(const GameResultEntity& result) {
  // A watcher sees the winners win.
  const int group = !result.isWatcher() ? result.myGroup : result.winGroup;
  // For a watcher, group is the winning one, so he gets the winning pictures whatever the game's
  // end was.
  const bool hasWon = result.isWatcher() || result.hasWon(group);
  const bool isPolice = !result.isWatcher() && result.shenFen == Const::ShenFen_Type_JingCha;
  // Groups 0 and 1 share one picture, which depends on the player's own role: "JingCha" for him
  // who had it, "PingMin" for all others in both groups.
  const char* const camps[] = {isPolice ? "JingCha" : "PingMin", isPolice ? "JingCha" : "PingMin", "ShaShou",
                               "JiangShi"};
  const bool isKnown = group >= 0 && group < int(std::size(camps));
  // The picture comes first, since its height is needed to place its middle at 140 after a win or
  // 190 after a defeat.
  background_.show("text", hasWon ? "WinBGPic" : "LoseBGPic");
  centre(background_, std::round((hasWon ? kWonMiddle : kLostMiddle) - background_.height() / 2));
  camp_.show("text", isKnown ? QString(camps[group]) + (hasWon ? "WinPic" : "LosePic") : QString());
  centre(camp_, hasWon ? kWonY : std::round(kLostMiddle - camp_.height() / 2));
  const bool hasReason = result.overReason >= 1 && result.overReason <= int(std::size(kReasons));
  reason_.show("text",
               hasReason ? QString("JieSuanWinReason%1Pic").arg(kReasons[result.overReason - 1]) : QString());
  centre(reason_, kReasonY);
}

void JieSuanReasonUI::showScores(const GameResultEntity& result) {
  // All badges and the missions leave the page first, so what this result lacks does not remain
  // from the last one.
  for (Sprite* part : Sprites{&totalScore_, &gainSilver_, &percentage_, &contribute_}) page_.remove(*part);
  std::vector<Sprite*> badges;
  const PlayerResult* own = result.own();
  // At a match table the score comes with the missions, elsewhere from the player's own result.
  // Without an own result there is no score badge.
  if (result.isMatch) {
    if (!missions_.silver.isEmpty()) {
      gainSilver_.show("MatchGainSilverPic", missions_.silver);
      badges.push_back(&gainSilver_);
    }
    totalScore_.show("JieSuanRankJiFenBGPic", missions_.score);
    badges.push_back(&totalScore_);
  } else if (own) {
    totalScore_.show("JieSuanTotalScorePic", own->score);
    badges.push_back(&totalScore_);
  }

  // Outside a match a watcher gets no missions, even if some were sent.
  const bool hasMissions = !missions_.jobInfo.isEmpty() && (result.isMatch || !result.isWatcher());
  if (hasMissions) {
    percentage_.getMemberCount(CommonMethod::wholeNumber(missions_.totalContribution));
    const int score = CommonMethod::wholeNumber(missions_.score);
    // A negative number brings its own sign: 5 becomes "+5", 0 "+0" and -3 "-3". In a match the
    // text stays empty.
    percentage_.setScoreText(result.isMatch ? QString() : (score < 0 ? "" : "+") + QString::number(score));
    badges.push_back(&percentage_);
    contribute_.setContributeInfo(missions_.jobInfo, missions_.allCompleteJobMission);
    page_.add(contribute_);
  }
  village_.setVisible(!hasMissions);
  page_.setY(hasMissions ? 0 : kWithoutMissions);

  // Measured on the page, which may itself stand 250 lower. Without badges and missions the
  // buttons move up to 438 + 24 = 462 there, which is 712 on the stage.
  for (Sprite* button : Sprites{&chaKanBtn_, &matchCenterBtn_, &continueBtn_})
    button->setY(badges.empty() ? kBadgesY + kButtonGap : kButtonsY);

  // Starting one gap below zero leaves gaps only between badges: widths of 200 and 160 make -24 +
  // 224 + 184 = 384, so the first begins 192 left of the middle.
  double width = -kBadgeGap;
  for (const Sprite* badge : badges) width += badge->width() + kBadgeGap;
  double x = std::round(kMiddle - width / 2);
  for (Sprite* badge : badges) {
    badge->moveTo(x, kBadgesY);
    page_.add(*badge);
    x += badge->width() + kBadgeGap;
  }
}
