#pragma once
#include "platform/core/Xml.h"
#include "platform/view/Clip.h"
#include "platform/view/TextField.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

namespace gamecheckin {

// A gift pack and the number of days that it takes. It gleams and can be pressed while it can be claimed.
class SignInPrizeUI : public ButtonUI {
 public:
  // Some packs come to an end one day; then these words take the place of the days.
  explicit SignInPrizeUI(const ButtonPictures& pictures, const QString& allReceived = {});

  void showAwardInfo(const XmlNode& award);
  bool canReceive() const { return packBtn_.getFlg(); }
  const QString& awardid() const { return awardid_; }

 private:
  ThreeStatusWithNoteCommonBtnUI packBtn_;
  TextField dayNum_, caption_;
  Clip hint_{"FooterTiShiPicMC"};
  Picture received_{"gamecheckin", "ReceivedPic"};
  const QString allReceived_;
  QString awardid_;  // of the pack to claim next
};

}  // namespace gamecheckin
