#pragma once
#include "rules/entity/OneUserEntity.h"
#include "widgets/LineUI.h"
#include "widgets/RenWuXingXiangUI.h"

// A seated player, at a table or in the rooms of a clan: the figure with its pet, above it the name, and the
// crown of a VIP. Its origin is the corner of the figure's box.
//
// Raises a RenWuMotionPlayOverEvent at the end of each motion, also when the figure could not be loaded, and
// after a long press a ShowPersonalInfoDiaEvent or a ShowPetInfoEvent.
class SeatFigureUI : public Sprite {
 public:
  explicit SeatFigureUI(int chair, int longPress = RenWuXingXiangUI::kLongPress);

  int uid = 0;  // who is seated

  void showNickNameUI(const QString& nickName, bool isOwn, bool hasCrown);
  void updateNickName(const QString& nickName) { name_.setText(nickName); }
  void removeNickNameUI();

  // The pet shows, and long presses count, where the player may be known.
  void showLoadRenWu(const OneUserEntity& seat, const RenWuMotion& motion, bool isKnown,
                     Sprite* skillPic = nullptr);
  void showDefaultRenWu(int type);  // KillGameConst::RENWU_XINGXIANG_STATIC_...
  void removeRenWuUI();             // and nothing of it arrives later

 private:
  void arrive(bool isNew);
  void start();
  void tellEnd(int motion);

  const int chair_;
  RenWuXingXiangUI figure_;
  bool isAwaited_ = false;  // what loads now is still wanted
  bool isWaiting_ = false;  // stands aside, and shows as a placeholder
  int motion_ = 0;
  std::function<void()> onStart_;
  std::shared_ptr<Sprite> giftPic_;
  Picture ownBackground_{"text", "MyUserNameBGPic"}, crown_{"text", "HuangGuanPic"};
  LineUI name_;
};
