/*
 * Shows one window whose picture and text serve both tabs. open() takes the season from the event
 * and starts with the introduction; showTab sets what is visible and passes the rules on to
 * showRule, and both place picture and text anew, load the picture and set the markup.
 */
#include "matchinstructions/MainCDC.h"

#include "matchinstructions/Texts.h"
#include "platform/core/ClassRegistry.h"
#include "rules/ApplicationConst.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "widgets/OnStage.h"
#include "widgets/TextBlock.h"

namespace matchinstructions {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillmatchinstructions.main.MainCDC");

namespace {
const QString PicPath = "/web/resources/images/MirbMobileEN/MatchInstructions/";
const QString SAVEDATA_CURRENT_SEASON = "MatchInstructions/";

constexpr double kWindowTop = 140, kTabsTop = 250, kRulesTop = 346, kTabGap = 16, kTextWidth = 596;
// Below the tabs: the picture of the season, its heading and the introduction; or a rule's picture and text
constexpr double kSeasonPictureMiddle = 490, kHeadingTop = 640, kIntroductionTop = 736;
constexpr double kRulePictureMiddle = 524, kRuleBackgroundTop = 644, kRuleTop = 668;
constexpr QSizeF kLargestPicture(640, 220);

enum Tab { Introduction, Rules };

// A row's place is the id of its tab, so showRule can index by the tapped id. text refers to a
// string of another source file that is filled at program start; its contents are first read in
// showRule, so the order in which the files are initialised doesn't matter.
const struct Rule {
  const char *tab, *picture;
  const QString& text;
} kRules[] = {{"EnterBtnPic", "EnterRoomPic.png", EnterRoomStr},
              {"ModeBtnPic", "ModePic.png", GameModeStr},
              {"ComplaintBtnPic", "ComplaintPic.png", ComplaintStr}};

TabsUI::Places ruleTabs() {
  TabsUI::Places places;
  for (const Rule& rule : kRules) places.push_back({{int(places.size()), rule.tab}});
  return places;
}
}  // namespace

MainCDC::MainCDC()
    : closeBtn_("matchinstructions"),
      tabs_("matchinstructions", {{{Introduction, "IntroductionBtnPic"}}, {{Rules, "RuleBtnPic"}}}, kTabGap),
      rules_("matchinstructions", ruleTabs(), kTabGap),
      picture_({.size = kLargestPicture, .isCentred = true, .isWhole = true}),
      text_({.size = 23, .lineSpacing = pcSpacing(3)}, kTextWidth) {
  // Added in this order, with the backgrounds before what lies on them. The picture's 0 is
  // provisional: showTab and showRule set its place on the screen.
  const std::pair<Sprite*, double> parts[] = {{&background_, kWindowTop},
                                              {&tabs_, kTabsTop},
                                              {&rules_, kRulesTop},
                                              {&heading_, kHeadingTop},
                                              {&picture_, 0},
                                              {&textBackground_, kRuleBackgroundTop},
                                              {&text_, kIntroductionTop},
                                              {&closeBtn_, kWindowTop - 8}};
  for (const auto& [part, top] : parts) {
    part->moveTo(centredOnStage(*part), top);
    add(*part);
  }
  // Centred by the column's width, because the field has no text yet.
  text_.setX((ApplicationConst::SCREEN_WIDTH - kTextWidth) / 2);
  closeBtn_.setX(660);
  for (Sprite* part : Sprites{&heading_, &textBackground_, &text_}) part->ignoreTouches();

  closeBtn_.onClick(this, [this] { close(); });
  tabs_.listen(this, [this](const ClickTabEvent& tap) { showTab(tap.id); });
  rules_.listen(this, [this](const ClickTabEvent& tap) { showRule(tap.id); });
}

void MainCDC::open(const Event& request) {
  // Another kind of event keeps the season of the last one, or 0 and an empty type at first.
  if (const auto season = dynamic_cast<const ClickPKShuoMingBtnEvent*>(&request)) {
    season_ = season->currentSeason;
    seasonType_ = season->currentSeasonType;
  }
  showTab(Introduction);
}

void MainCDC::showTab(int tab) {
  tabs_.select(tab);
  const bool isRules = tab == Rules;
  heading_.setVisible(!isRules);
  for (Sprite* part : Sprites{&rules_, &textBackground_}) part->setVisible(isRules);
  // Coming back to the rules starts with the first one again.
  if (isRules) return showRule(0);
  picture_.setY(kSeasonPictureMiddle);
  // Season 7 loads "Season7Introduction.png".
  loadPicture(QString("Season%1Introduction.png").arg(season_));
  text_.setY(kIntroductionTop);
  text_.setMarkup(IntroductionStr);
}

void MainCDC::showRule(int rule) {
  rules_.select(rule);
  picture_.setY(kRulePictureMiddle);
  loadPicture(kRules[rule].picture);
  text_.setY(kRuleTop);
  // Works on a copy, as the text is shared. Type "4.0" puts "Sylvan Elf" in place of the marker;
  // texts without the marker stay as they are.
  text_.setMarkup(
      QString(kRules[rule].text).replace("currentSeasonType", getTableNameByTableType(seasonType_)));
}

void MainCDC::loadPicture(const QString& file) {
  picture_.load(PublicCommonEntity::myUserEntity->cdnUrl + PicPath + file, SAVEDATA_CURRENT_SEASON + file);
}

}  // namespace matchinstructions
