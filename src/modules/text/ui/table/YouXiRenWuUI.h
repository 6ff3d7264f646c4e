#pragma once
// One chair of the table with everything at its player's figure: the marks of what was done to him, the votes
// that he got, his presents and what they leave around him. A tap anywhere between the name and the number
// below counts for the seat. Its origin is the corner of the chair's column, level with the figure's head.
//
// Raises a RenWuMotionPlayOverEvent at the end of every motion, and after a long press a
// ShowPersonalInfoDiaEvent or a ShowPetInfoEvent.
#include "rules/entity/UserTableEntity.h"
#include "text/ui/table/MarkClip.h"
#include "text/ui/table/RenWuGiftUI.h"
#include "text/ui/table/RenWuOperateIconUI.h"
#include "text/ui/table/RenWuPropEffectUI.h"
#include "widgets/ClipOnce.h"
#include "widgets/NumberPlateUI.h"
#include "widgets/SeatFigureUI.h"

class YouXiRenWuUI : public Sprite {
 public:
  static constexpr double kWidth = 144;

  explicit YouXiRenWuUI(int chair);

  // The player
  void showPlayer(const UserTableEntity& table);  // the name; the figure comes with its first motion
  void updateNickName(const QString& nickName) { figure_.updateNickName(nickName); }
  void showLoadRenWu(const UserTableEntity& table, const RenWuMotion& motion);
  void playOperateMC(int motionNumber);  // a clip over the figure: the doctor's needle
  void showDefaultRenWu(int type) { figure_.showDefaultRenWu(type); }
  void showSitDownMC() { sitting_.play(sitDownMC_); }

  // Marks. None starts anew while it shows.
  void showRightOperateIcon(const QString& operateFlg);
  void removeRightOperateIcon();
  void showKidnappedIcon(bool isOpen);  // open: the day after
  void removeKidnappedIcon();
  void showYanWuIcon(bool shows);
  void showVoteCountUI(int count);

  // Presents
  void playGiftFlowerFallMC(const std::shared_ptr<Sprite>& giftPic);  // onto the pile
  void showGiftUI(const std::shared_ptr<Sprite>& giftPic) { gifts_.showGiftPic(giftPic); }
  void playPropEffectMC(int giftId) { propEffects_.playPropEffectMC(giftId); }
  void removePropEffectMC(int giftId) { propEffects_.removePropEffectMCByGiftId(giftId); }

  void removeAllPic();   // all but the figure and what it acts
  void removeRenWuUI();  // these, and nothing of them arrives later

 protected:
  QRectF ownBounds() const override;                          // where it takes touches
  bool takesTouchesBeyond() const override { return false; }  // who explodes reaches over his neighbours

 private:
  void dropFlower();

  const int chair_;
  MarkClip yanRenLightMC_{"RenWuPoliceYanRenLightMC"};
  MarkClip yanWuBackMC_{"RenWuRiotpoliceYanWuBackIconMC"}, yanWuFrontMC_{"RenWuRiotpoliceYanWuFrontIconMC"};
  SeatFigureUI figure_;
  Picture kidnapOpenPic_{"text", "RenWuBeiBangFeiOpenIconPic"};
  MarkClip kidnapCloseMC_{"RenWuBeiBangFeiCloseIconMC"};
  RenWuPropEffectUI propEffects_;
  RenWuGiftUI gifts_;
  MarkClip giftFlowerFallMC_{"RenWuGiftFlowerFallMC"};
  std::shared_ptr<Sprite> fallingGift_;
  RenWuOperateIconUI operateIcon_;
  NumberPlateUI voteCount_{"text", "RenWuVoteCountBGPic", "VoteChairIdNumTxt"};
  MarkClip sitDownMC_{"SitDownMC"}, shiZhenMC_{"RenWuBeiShiZhenMC"};

  Picture skillPic_;  // the attack from which the dreadwind saved him

  ClipOnce sitting_, injection_, falling_;
};
