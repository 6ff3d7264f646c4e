#pragma once
#include "widgets/PuppetUI.h"

namespace mirbkillgamepetfigure {

// One pet. Its file brings the body, its kind the motions; for an adventure it flies off on a rocket.
// Everybody who shows pets has this through a PetFigureUtil.
class Main : public PetRenderer {
 public:
  void initRenWuPane(const FigureCallbacks& callbacks) override;
  void setPetInfo(const QString& cdnUrl, int petId, int colorId) override;
  void setItemPic(Sprite* itemPic) override { puppet_.setItemPic(itemPic); }
  void playActionByMotionNumber(int motionNumber, int playType) override;
  void clear() override;
  void dealShowFigure() override;
  void changeChoseColor(int colorId) override;
  int getPetId() const override { return petId_; }
  int getMotionNumber() const override { return puppet_.motionNumber(); }

 private:
  void dye(std::optional<QRgb> color);

  QString cdnUrl_;
  int wantedPetId_ = 0, colorId_ = 0;  // of the next motion
  int petId_ = 0;                      // of the last one that was asked for
  std::vector<std::shared_ptr<Clip>> parts_;
  PuppetUI puppet_;
};

}  // namespace mirbkillgamepetfigure
