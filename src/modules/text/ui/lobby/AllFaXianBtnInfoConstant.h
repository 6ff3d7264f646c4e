#pragma once
// The buttons of the discover panel: which there are in this edition, in their order, how they look and what
// they raise.
#include <QList>
#include <QString>

struct FaXianBtnInfo {
  int faxianBtnID;
  QString event;
  QString picture;  // those that need a game server have a disabled one in its row too
};

struct AllFaXianBtnInfoConstant {
  static constexpr int ONLINEAWARD_BTNID = 0;
  static constexpr int CHECKIN_BTNID = 1;
  static constexpr int TASK_BTNID = 2;
  static constexpr int MAIL_BTNID = 3;
  static constexpr int CHENGJIU_BTNID = 4;  // achievements
  static constexpr int AH_BTNID = 5;        // auction house
  static constexpr int FAMILY_BTNID = 6;
  static constexpr int PET_BTNID = 7;
  static constexpr int PHB_BTNID = 8;  // rankings
  static constexpr int COUPLE_BTNID = 9;
  static constexpr int LUCKYBOX_BTNID = 12;
  static constexpr int BIAOSHENG_BTNID = 13;  // weekly and monthly rankings

  static QList<FaXianBtnInfo> getAllFaXianBtnInfo();
};
