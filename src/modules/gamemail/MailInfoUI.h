#pragma once
#include "gamemail/OneMailEntity.h"
#include "platform/view/Picture.h"
#include "widgets/LineUI.h"

namespace gamemail {

// One row of the mail box: who wrote, about what, and how many days are left to read it.
class MailInfoUI : public Sprite {
 public:
  MailInfoUI();
  void show(const OneMailEntity& mail);
  static QString key(const OneMailEntity& mail) { return mail.id; }

 private:
  Picture background_, selection_{"gamemail", "MailInfoBGSelPic"};
  Picture state_, goods_{"gamemail", "MailInfoFuJianTipPic"};
  LineUI sender_, title_, daysLeft_;
};

}  // namespace gamemail
