#pragma once
#include "rw/XingXiangEntity.h"
#include "widgets/PuppetUI.h"

namespace mirbkillrw {

// One player's figure: dressed in what the player owns or in the costume of the role, in the player's
// colours, and acting out a motion. The motion's body brings the slots for all that is worn. A pig or dung is
// a figure of its own, over which presents can still be seen. Everybody who shows players has this through a
// PeopleUtil.
class Main : public PeopleRenderer {
 public:
  void initRenWuPane(const FigureCallbacks& callbacks) override;
  void setRenWuInfoByStr(const QString& cdnUrl, const QString& figure) override;
  void setRoleNumber(int roleNumber) override { figure_.roleNumber = roleNumber; }
  void setMagicNumber(int magicNumber) override { figure_.magicNumber = magicNumber; }
  void setGiftPic(Sprite* giftPic) override { puppet_.setItemPic(giftPic); }
  void setSkillPic(Sprite* skillPic) override { puppet_.setSkillPic(skillPic); }
  void playActionByMotionNumber(int motionNumber, int playType) override;
  void clear() override;
  void dealShowRenWu() override;
  void changeChoseColor(const QString& type, int colorId) override;

 private:
  void put(const Worn& worn, const Clip& motion);
  bool isLeftOut(const QString& piece) const;
  void playEffect(const Worn& worn, const Clip& effect);
  void dye(const QString& type, std::optional<unsigned> color);

  QString cdnUrl_;
  XingXiangEntity figure_;                                   // as it will be with the next motion
  Outfit wanted_, outfit_;                                   // of the last motion asked for; on show
  QHash<QString, std::vector<std::shared_ptr<Clip>>> worn_;  // on show, by part
  PuppetUI puppet_;
};

}  // namespace mirbkillrw
