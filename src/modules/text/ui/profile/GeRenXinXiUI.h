#pragma once
#include "text/ui/profile/PersonalRankUI.h"
#include "text/ui/profile/ScoreGradeUI.h"
#include "text/ui/profile/ShuJuTongJiEntity.h"
#include "widgets/PlayerFigureUI.h"
#include "widgets/PortraitUI.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

// The first tab of a profile: who the player is, how he looks and what he has. The own profile shows more,
// and follows the player's record. Raises "ClickRenameBtn", "ClickChengHaoBtn" (to choose a title),
// "ShowBenisonEvent" and "ShowAchievementsEvent".
class GeRenXinXiUI : public Sprite {
 public:
  GeRenXinXiUI();

  void setInfoFun(bool isZiJiFlg, const ShuJuTongJiEntity& player);
  void removeAllPic();  // leaves the empty tab

  // Of the own profile, from the player's record
  void showOwnBalances();
  void showOwnPerson();

  void refreshChengHao(const QString& title, int flg);  // the flag chooses its colour
  void refreshMingQi(int known) { known_.setText(QString::number(known)); }
  void showLoverState(int haveLover);

 private:
  struct VipBadge : Sprite {
    VipBadge();
    void setVipDays(const QString& vipDays);
    Picture crown{"text", "RenWuVipPic"};
    TextField days;
  };

  Picture background_{"text", "GeRenXinXiBGPic"}, captions_{"text", "GeRenXinXiCaptionsPic"};
  Sprite content_, own_;  // off while nothing is known; the second one for the own profile only
  Picture ownCaptions_{"text", "GeRenXinXiOwnPic"};
  PlayerFigureUI figure_;
  PortraitUI largePic_{{.size = {130, 130}, .isCentred = true}};
  VipBadge vip_;
  Picture sex_;
  LineUI nickname_, uid_, clan_, title_, silver_, money_, charm_, known_, score_;
  ScoreGradeUI grade_;
  PersonalRankUI rank_;
  Picture lover_{"text", "HaveLoverPic"};
  ThreeStatusWithNoteCommonBtnUI achievements_, blessing_, rename_, chooseTitle_;
};
