#pragma once
#include "platform/view/TextField.h"
#include "widgets/FigureBridges.h"
#include "widgets/PressAndHold.h"
#include "widgets/ResourceUI.h"

// One player's figure: its backdrop, its pet, a placeholder with a caption, and the person. Seats, the
// profile and the shop each show players through one. Its owner drives the person: on `loaded` it calls
// removeAllPic() and showLoadRenWu(), on `shownAgain` removeAllPic() and addLoadRenWu(). A long press raises
// "ShowPersonalInfoDiaEvent" on the person and "ShowPetInfoEvent" on the pet, where asked for.
class RenWuXingXiangUI : public Sprite {
 public:
  static constexpr int kLongPress = 500;  // milliseconds
  explicit RenWuXingXiangUI(const FigureCallbacks& callbacks, int longPress = kLongPress);

  void setRenWuInfoByStr(const QString& cdnUrl, const QString& figure, int motionNumber = 1,
                         int playType = 1);
  void showDefaultRenWu(int flag);  // KillGameConst::RENWU_XINGXIANG_STATIC_...
  void showUIText(const QString& text);
  void removeAllPic();  // placeholder, caption and person
  void showLoadRenWu();
  void addLoadRenWu();
  void clear();  // nothing of the figure is left, nor arrives later

  void setRoleNumber(int roleNumber) { renWu_.setRoleNumber(roleNumber); }
  void setMagicNumber(int magicNumber) { renWu_.setMagicNumber(magicNumber); }
  void setGiftPic(Sprite* giftPic) { renWu_.setGiftPic(giftPic); }
  void setSkillPic(Sprite* skillPic) { renWu_.setSkillPic(skillPic); }
  void changeChoseColor(const QString& type, int colorId) { renWu_.changeChoseColor(type, colorId); }
  bool petShowFlag = true;  // the next figure brings its pet
  bool eventFlag = false;   // long presses raise events

  void removeRenWuBG();
  void showRenWuBG();
  void removePetFigure();
  void showPetFigure();

 private:
  void showBackdropOf(const QStringList& items, const QString& cdnUrl);
  void showPetOf(const QStringList& items, const QString& cdnUrl);

  void hold(const QString& event);

  ResourceUI backdrop_;
  int backdropNumber_ = 0;  // 0: none
  PetFigureUtil petFigure_;
  QStringList pet_;          // its item in the figure string; none wants one that loads too late
  bool isPetThere_ = false;  // and has loaded
  Picture renWuDefaultPic_{"text", "RenWuDefaultPic"};
  PeopleUtil renWu_;
  TextField uiText_;
  PressAndHold renWuHold_, petHold_;
};
