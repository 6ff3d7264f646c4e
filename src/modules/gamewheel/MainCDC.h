#pragma once
#include "gamewheel/WheelAnimationUI.h"
#include "widgets/FeatureModule.h"
#include "widgets/NumberPlateUI.h"
#include "widgets/ReturnBtnUI.h"

namespace gamewheel {

// The lucky wheel. The web server counts the spins and chooses the prizes; spins left and balances change
// with its answer, everything else that a spin brings is told when the wheel stands still.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  ~MainCDC() override;
  void open(const Event& request) override;
  bool mayEnd() const override { return false; }  // it may still turn, and its switches stay as they are

 private:
  void getWheelInfo();
  void showWheelInfo(const XmlNode& answer);
  void setIcurrency(const QString& count);
  void getWheelReward();
  void setWheeling(bool isWheeling);
  void getWheelRewardComplete(const XmlNode& answer);
  void runEnd();

  void clickVoice();
  void clickQuick();
  static void show(Picture& toggle, const QString& name);
  void closeWheel();
  void playSound(const QString& name);
  void playRolling();

  Picture background_{"gamewheel", "WheelDanjianBgPic"}, title_{"gamewheel", "WheelTitlePic"};
  ReturnBtnUI returnBtn_{"gamewheel"};
  WheelAnimationUI wheel_;
  NumberPlateUI icurrency_{"gamewheel", "IcurrencyBgPic", "Number"};
  Picture voiceBtn_{"gamewheel", "VoiceBtn_NormalPic"}, quickBtn_{"gamewheel", "UnQuickBtn_NormalPic"};

  std::optional<int> wheelcount_;  // the spins left, once they are known
  QString rewardGroup_ = "1";      // goes back with each spin
  bool wheeling_ = false;          // a spin has been asked for and has not ended
  XmlNode reward_;                 // the answer to the last spin
  bool isMuted_ = false, isQuick_ = false;
  int rolling_ = 0;  // the sound
};

}  // namespace gamewheel
