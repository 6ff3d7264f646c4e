#pragma once
#include "platform/core/Xml.h"

namespace gamemail {

// One mail as the web server tells it.
struct OneMailEntity {
  static OneMailEntity of(const XmlNode& mail) {
    return {.id = mail.text("id"),
            .sendusername = mail.text("sendusername"),
            .title = mail.text("title"),
            .content = mail.text("content"),
            .statusflag = mail.text("statusflag"),
            .goodsinfo = mail.text("goodsinfo"),
            .havegoodsflag = mail.text("havegoodsflag"),
            .remaindate = mail.text("remaindate"),
            .createtime = mail.text("createtime")};
  }
  bool isUnread() const { return statusflag == "0"; }
  bool hasGoods() const { return havegoodsflag == "1"; }

  QString id, sendusername, title, content;
  QString statusflag;     // "0": unread, "1": read
  QString goodsinfo;      // what is attached, as Prize reads it
  QString havegoodsflag;  // "1": still to be claimed
  QString remaindate;     // days until it expires
  QString createtime;
  bool isOpenedLast = false;
};

}  // namespace gamemail
