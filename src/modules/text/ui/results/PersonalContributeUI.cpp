/*
 * Turns the two mission strings of a game into a paged list. setContributeInfo() has
 * KillGameContributeConstant make rows of them, the grid spreads these six to a page, and a cell
 * draws its row as a role heading or as a mission with its count.
 */
#include "text/ui/results/PersonalContributeUI.h"

namespace {
constexpr double kStep = 78, kTop = 18, kPagerGap = 8;
constexpr double kNameLeft = 20, kNameWidth = 510, kCountLeft = 540, kCountWidth = 84;
// Indexed by the flg of a row's info, so the order is fixed: flg 2 gives ContributeJingChaPic.
const char* const kRoles[] = {"PingMin", "ShaShou", "JingCha", "YiSheng", "JuJiShou",
                              "TeGong",  "KongBu",  "NiuZai",  "BangFei", "JiangShi",
                              "FangBao", "ZongHuo", "TengMo",  "TianSha", "XiongHaiZi"};
}  // namespace

PersonalContributeCellUI::PersonalContributeCellUI()
    : name_({.size = 26, .bold = true}, kNameWidth),
      count_({.size = 28, .bold = true, .align = TextStyle::Align::Right}, kCountWidth) {
  add({background_, role_, name_, count_});
  ignoreTouches();
}

void PersonalContributeCellUI::show(const ContributeRow& row) {
  // A flg of 0 or more marks a role heading, a negative one a mission; a row without info is
  // neither and leaves both texts empty.
  const bool isRole = row.info && row.info->flg >= 0, isMission = row.info && !isRole;
  background_.show("text", !isMission       ? QString()
                           : row.isComplete ? "ContributeCompleteBGPic"
                                            : "ContributeBGPic");
  role_.show("text", isRole ? QString("Contribute%1Pic").arg(kRoles[row.info->flg]) : QString());
  name_.setText(isMission ? row.info->name : "");
  count_.setText(isMission ? row.info->count : "");
  const double height = background_.height();
  // Set before the name is centred, since its height depends on the size.
  name_.setStyle({.size = isMission && row.info->flag ? 23.0 : 26.0, .bold = true});
  name_.moveTo(kNameLeft, centred(name_.textHeight(), height));
  count_.moveTo(kCountLeft, centred(count_.height(), height));
  // Centred on the step, since a role row has no background picture to measure.
  role_.setY(centred(role_.height(), kStep) - 4);
}

PersonalContributeUI::PersonalContributeUI() : missions_(pager_, {.rows = 6, .stepY = kStep}) {
  add(background_);
  const Picture row("text", "ContributeBGPic");
  arrange({{missions_, {centred(row.width(), background_.width()), kTop}},
           {pager_, {centred(pager_.width(), background_.width()), kTop + 6 * kStep + kPagerGap}}});
}

void PersonalContributeUI::setContributeInfo(const QString& jobInfo, const QString& allCompleteJobMission) {
  missions_.showAll(KillGameContributeConstant::getRows(jobInfo, allCompleteJobMission));
}
