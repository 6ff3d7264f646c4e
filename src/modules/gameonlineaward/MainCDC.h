#pragma once
#include "gameonlineaward/AwardProcessUI.h"
#include "gameonlineaward/CountDownUI.h"
#include "widgets/CloseBtnUI.h"
#include "widgets/FeatureModule.h"
#include "widgets/ReceiveResultUI.h"

namespace gameonlineaward {

// Awards for time spent online, one after the other. The web server keeps the time; the window counts along,
// also while it is closed, and collects what is due.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event& request) override;
  bool mayEnd() const override { return false; }

 private:
  void getAllOnlineAwardInfo();
  void receiveOnlineAward();
  void receivedOnlineAward(const XmlNode& answer);
  void showAwards(const XmlNode& answer);

  Picture background_{"gameonlineaward", "OnlineAwardBGPic"};
  CloseBtnUI closeBtn_{"gameonlineaward"};
  CountDownUI countDown_;
  AwardProcessUI awards_;
  ReceiveResultUI result_;
};

}  // namespace gameonlineaward
