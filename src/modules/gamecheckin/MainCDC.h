#pragma once
#include "gamecheckin/CalendarUI.h"
#include "gamecheckin/SignInPrizeUI.h"
#include "widgets/FeatureModule.h"
#include "widgets/ListNoteUI.h"
#include "widgets/ReceiveResultUI.h"
#include "widgets/ReturnBtnUI.h"

namespace gamecheckin {

// The daily check-in: the player signs today, makes up a missed day for diamonds, and claims gift packs for
// days in a row and for days in all. The web server keeps it all; the screen shows what it said last.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event& request) override;

 private:
  void send(const QString& action, const QStringList& values,
            void (MainCDC::*accepted)(const XmlNode& answer));
  void getCheckInMessage();
  void setCheckInInfo(const XmlNode& answer);
  void checkedIn(const XmlNode& answer);
  void askForRemedy();
  void remedied(const XmlNode& answer);
  void receivedAward(const XmlNode& answer);
  void receivedTotalAward(const XmlNode& answer);
  void showReceived(const XmlNode& answer);

  void setTotal(qint64 total);
  void showStreak(const XmlNode& answer);
  void offerAgain();  // while there is nothing to see

  Picture background_{"gamecheckin", "SignInBGPic"};
  ReturnBtnUI returnBtn_{"gamecheckin"};
  ThreeStatusWithNoteCommonBtnUI signInBtn_, supplementSignBtn_;
  TextField continuedCount_, accumulateCount_;
  SignInPrizeUI continuedPrize_, accumulatePrize_;
  CalendarUI calendar_;
  ListNoteUI note_{36};
  ReceiveResultUI result_;

  qint64 total_ = 0;  // days in all
};

}  // namespace gamecheckin
