#pragma once
#include "gamemail/MailContentUI.h"
#include "gamemail/MailInfoUI.h"
#include "widgets/FeatureModule.h"
#include "widgets/PagedGrid.h"
#include "widgets/ReturnBtnUI.h"

namespace gamemail {

// The mail box: pages of mails to read, to claim the attachments of, one or all at a time, and to delete.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event& request) override;

 private:
  void getMailInfoByPage(int page);
  void showMailInfo(const XmlNode& info);
  void readMail(const ItemEvent& tap);
  void deleteReadMail();

  void getMailGoods();
  void getMailGoodsComplete(const XmlNode& answer);
  void receiveAllMailFun();
  void getAllMailGoodsComplete(const XmlNode& answer);
  PayOptions options();
  void tellResults(const XmlNode& answer, const QString& gameid);
  void setClaimed(const QString& mailid);

  void showGoodsMailCount();
  void showReceiveAllBtn();

  Picture background_{"gamemail", "MailBGPic"};
  Picture village_{"gamemail", "MailVillagePic"};          // where few letters leave room
  Picture emptyMark_{"gamemail", "MailInfoNoReadTipPic"};  // large and faint in an empty box
  ReturnBtnUI returnBtn_{"gamemail"};
  ThreeStatusWithNoteCommonBtnUI receiveAllBtn_, deleteBtn_;
  Picture goodsMark_{"gamemail", "MailInfoFuJianTipPic"};
  TextField goodsMailCount_;
  FenYeUI pager_{"gamemail", true};
  PagedGrid<MailInfoUI> mails_;
  MailContentUI content_;

  int haveGoodsMailCount_ = 0;  // on all pages
  bool isOpening_ = false;      // no page has come yet
};

}  // namespace gamemail
