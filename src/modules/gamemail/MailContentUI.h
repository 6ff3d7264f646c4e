#pragma once
#include "gamemail/OneMailEntity.h"
#include "platform/view/ScrollArea.h"
#include "widgets/DialogUI.h"

namespace gamemail {

// One letter over the mail box, with what is attached to it. Raises "GetMailGoodsEvent" when the player
// claims that, and lets him do so once, until its owner shows the attachment again.
class MailContentUI : public DialogUI {
 public:
  MailContentUI();

  void showMailContent(const OneMailEntity& mail);
  const OneMailEntity& mail() const { return mail_; }
  void setClaimed(const QString& id);  // nothing when another mail is open
  void showMailFuJianInfo();           // as it now stands

 private:
  OneMailEntity mail_;
  TextField sender_, title_, text_;
  ScrollArea page_;
  Picture goodsIcon_;
  TextField goodsName_;
  ThreeStatusWithNoteCommonBtnUI receiveBtn_;
};

}  // namespace gamemail
