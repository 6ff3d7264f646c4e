/*
 * Takes pictures of the mail box when it is full, loading, empty, filled with odd letters and
 * without an answer. One box serves all but the last of these; a change of player needs signIn()
 * and then open(), which loads his letters.
 */
#include "MailBox.h"
#include "Screenshot.h"

// Every state of the mail box, for somebody to look at. The letters of the stand-in server carry every kind
// of goods.
TEST_F(MailBox, Looks) {
  open();
  clock.advance(1000);
  screenshot(stage, "mail-box");
  clock.advance(3000);
  for (int page = 1; page <= 3; ++page) {
    for (int row = 0; row < int(mails().items.size()); ++row) {
      readMail(row);
      screenshot(stage, QString("mail-%1-%2").arg(page).arg(row + 1));
      closeMail();
    }
    screenshot(stage, QString("mail-box-%1").arg(page));
    // Leaves before the tap, so two turns of the page serve three pictures of the box.
    if (page == 3) break;
    tap(button("NextNormalBtnPic"));
    screenshot(stage, "mail-loading");
    rest();
  }

  signIn("oskar", "moonlight3");
  open();
  screenshot(stage, "mail-empty");

  signIn("victor", "moonlight2");
  const QString longName(60, u'W');
  sendMail(servers.world, account(),
           {.sender = longName,
            .title = longName,
            .text = longName.repeated(20),
            .goods = "3_1_0_" + longName + "_99999"});
  sendMail(servers.world, account(), {.sender = "玩家玩家玩家", .title = "🐺🐺🐺", .goods = "77_1"});
  sendMail(servers.world, account(), {.goods = "0"});
  open();
  screenshot(stage, "mail-odd");
  for (int row = 0; row < 3; ++row) {
    readMail(row);
    screenshot(stage, QString("mail-odd-%1").arg(row + 1));
    closeMail();
  }

  servers.faults.add("/web/*=closed");
  // A fresh box has none of victor's letters left to show when the requests fail.
  box = std::make_unique<gamemail::MainCDC>();
  open();
  clock.advance(1000);
  screenshot(stage, "mail-no-answer");
}
