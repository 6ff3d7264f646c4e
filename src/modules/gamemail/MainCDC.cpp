/*
 * Runs the mail box against the web server. A page is asked for by getMailInfoByPage() and drawn
 * by showMailInfo(), which also takes the page that may come with the answer to a deletion.
 * Tapping a row opens it in the letter view, which asks for a claim through an event. Single and
 * joint claims both end in setClaimed(), which keeps the row, the open letter and the count in
 * step, so the button for claiming all has to be worked out after it. When a payment call fails,
 * the current page is asked for again.
 */
#include "gamemail/MainCDC.h"

#include <algorithm>

#include "platform/core/ClassRegistry.h"
#include "rules/event/Events.h"
#include "rules/util/CommonMethod.h"
#include "widgets/PublicCommonUICollection.h"

namespace gamemail {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillgamemail.main.MainCDC");

namespace {
constexpr QPointF kReturnBtn(26, 36);
constexpr QPointF kGoodsMark(40, 114), kGoodsMailCount(82, 116);
constexpr QPointF kMails(28, 170), kEmptyMark(220, 480), kVillage(11, 800), kPager(119, 1058);
constexpr QPointF kReceiveAllBtn(36, 1146), kDeleteBtn(374, 1146);
constexpr double kEmptyMarkScale = 5, kEmptyMarkAlpha = 0.2;
// Eight rows of 110 from a top of 170 end at 1050, just above the pager at 1058.
constexpr int kRows = 8, kRowsAboveVillage = 6;
constexpr double kRowWidth = 664, kRowStep = 110;
}  // namespace

MainCDC::MainCDC()
    : receiveAllBtn_({"gamemail", "ReceiveAllBtnPic"}),
      deleteBtn_({"gamemail", "DeleteReadedMailBtnPic"}),
      goodsMailCount_({.size = 27, .bold = true}),
      mails_(pager_,
             {.rows = kRows, .stepX = kRowWidth, .stepY = kRowStep, .empty = "Your mail box is empty."}) {
  arrange({{background_, {}},
           {village_, kVillage},
           {emptyMark_, kEmptyMark},
           {returnBtn_, kReturnBtn},
           {goodsMark_, kGoodsMark},
           {goodsMailCount_, kGoodsMailCount},
           {mails_, kMails},
           {pager_, kPager},
           {receiveAllBtn_, kReceiveAllBtn},
           {deleteBtn_, kDeleteBtn}});
  village_.ignoreTouches();
  village_.setVisible(false);
  emptyMark_.setScale(kEmptyMarkScale);
  emptyMark_.setAlpha(kEmptyMarkAlpha);
  showGoodsMailCount();

  returnBtn_.onClick(this, [this] { close(); });
  receiveAllBtn_.onClick(this, &MainCDC::receiveAllMailFun);
  deleteBtn_.onClick(this, &MainCDC::deleteReadMail);
  mails_.listen(ItemList::kTap, this, &MainCDC::readMail);
  mails_.listen(this, [this](const PageWantedEvent& event) { getMailInfoByPage(event.page); });
  content_.listen("GetMailGoodsEvent", this, &MainCDC::getMailGoods);
}

void MainCDC::open(const Event&) {
  remove(content_);
  // Stays set until a page is shown, so after a failed first request the next one still sends "1".
  isOpening_ = true;
  mails_.awaitPage();
  pager_.setContentText(1, 1);
  getMailInfoByPage(1);
}

void MainCDC::getMailInfoByPage(int page) {
  // Off while the page is on its way; showMailInfo() or the failure branch decides about it again.
  receiveAllBtn_.showDisBtn();
  web_.ask("GetMirbMailByPage", {QString::number(page), isOpening_ ? "1" : "0"},
           [this](const XmlNode& info) { showMailInfo(info); },
           {.failed =
                [this] {
                  mails_.showLastPage();
                  showReceiveAllBtn();
                },
            .root = "r/MailInfo",
            .isCounted = true});
}

void MainCDC::showMailInfo(const XmlNode& info) {
  isOpening_ = false;
  std::vector<OneMailEntity> mails;
  if (const XmlNode* all = info.child("allMail"))
    for (const XmlNode& mail : all->children)
      if (mail.name == "oneMail") mails.push_back(OneMailEntity::of(mail));
  // Both pictures are set from the list before showPage() takes it over by move; after that
  // mails_.items is what can be read.
  emptyMark_.setVisible(mails.empty());
  village_.setVisible(mails.size() <= kRowsAboveVillage);
  mails_.showPage(std::move(mails), CommonMethod::wholeNumber(info.text("currentPage")),
                  CommonMethod::wholeNumber(info.text("pageCount")));
  // A letter open over the list may show an attachment that the new page tells as claimed, so it
  // is told of each such mail and then drawn again.
  for (const OneMailEntity& mail : mails_.items)
    if (!mail.hasGoods()) content_.setClaimed(mail.id);
  content_.showMailFuJianInfo();
  haveGoodsMailCount_ = CommonMethod::wholeNumber(info.text("haveGoodsMailCount"));
  showGoodsMailCount();
  const bool somethingWaits = haveGoodsMailCount_ > 0 && !mails_.items.empty();  // maybe on another page
  somethingWaits ? receiveAllBtn_.showNomalBtn() : showReceiveAllBtn();
  if (const QString expiring = info.text("noReadMailCount"); !expiring.isEmpty() && expiring != "0")
    PublicCommonUICollection::showMessage("Some of your emails are about to expire");
}

void MainCDC::readMail(const ItemEvent& tap) {
  for (OneMailEntity& mail : mails_.items) mail.isOpenedLast = false;
  OneMailEntity& mail = mails_.items[tap.index];
  mail.isOpenedLast = true;
  // Has to come before statusflag is set to "1" below, since isUnread() reads that flag; a mail
  // already read sends nothing. The row turns to read without waiting for the answer.
  if (mail.isUnread()) web_.ask("ReadMirbMail", {mail.id}, {}, {.failure = ""});
  mail.statusflag = "1";
  mails_.redraw();
  if (mail.goodsinfo.isEmpty()) showReceiveAllBtn();
  content_.showMailContent(mail);
  add(content_);
}

void MainCDC::deleteReadMail() {
  web_.pay(
      "DeleteMirbReadMail", {},
      [this](const XmlNode& answer) {
        if (answer.text("flg") == "1") {
          // Searches from the back, so the last MailInfo in the answer is shown; without one the
          // first page is asked for.
          const auto left =
              std::ranges::find(answer.children.rbegin(), answer.children.rend(), "MailInfo", &XmlNode::name);
          left == answer.children.rend() ? getMailInfoByPage(1) : showMailInfo(*left);
        }
        PublicCommonUICollection::showMessage(answer.text("message"));
      },
      options());
}

void MainCDC::getMailGoods() {
  // When pay() returns false the attachment is shown again here, because the letter allows one
  // claim until that is done.
  if (!web_.pay(
          "GetMirbMailGoods", {content_.mail().id},
          [this](const XmlNode& answer) { getMailGoodsComplete(answer); }, options()))
    content_.showMailFuJianInfo();
}

void MainCDC::getMailGoodsComplete(const XmlNode& answer) {
  const QString message = answer.text("message");
  if (answer.text("flg") != "1") {
    WebActions::showRefusal(message);
  } else {
    PublicCommonUICollection::showMessage(message);
    tellResults(answer, answer.text("goodsGame"));
    setClaimed(answer.text("mailid"));
    showReceiveAllBtn();
  }
  content_.showMailFuJianInfo();
}

void MainCDC::receiveAllMailFun() {
  QStringList ids;
  for (const OneMailEntity& mail : mails_.items) ids << mail.id;
  web_.pay(
      "GetMirbMoreMailGoods", {ids.join(',')},
      [this](const XmlNode& answer) { getAllMailGoodsComplete(answer); }, options());
}

void MainCDC::getAllMailGoodsComplete(const XmlNode& answer) {
  const QString message = answer.text("message");
  if (message == "0") PublicCommonUICollection::showMessage("Attachment received, go have a look.");
  if (message == "1") PublicCommonUICollection::showMessage("Non-existing User");
  tellResults(answer, answer.text("gameid"));
  // Only records with getFlag "1" count as claimed; the other mails keep their attachment and
  // their part of the count.
  for (const XmlNode& record : answer.children) {
    if (record.name != "mailrecords" || record.text("getFlag") != "1") continue;
    setClaimed(record.text("mailid"));
    showReceiveAllBtn();
  }
  content_.showMailFuJianInfo();
}

PayOptions MainCDC::options() {
  // The letter's attachment is shown again so that it can be claimed once more, and the page is
  // loaded afresh from the server.
  const auto failed = [this] {
    content_.showMailFuJianInfo();
    getMailInfoByPage(mails_.page());
  };
  return {.subject = "your mails", .failed = failed};
}

void MainCDC::tellResults(const XmlNode& answer, const QString& gameid) {
  raise(MailGoodsGetCompleteEvent({.gameid = gameid,
                                   .totlemoney = answer.text("totlemoney"),
                                   .totlesilver = answer.text("totlesilver")}));
  WebActions::tellCompletions(*this, answer);
}

void MainCDC::setClaimed(const QString& mailid) {
  content_.setClaimed(mailid);
  const auto mail = std::ranges::find(mails_.items, mailid, &OneMailEntity::id);
  // A mail that is not on this page changes only the letter, not the count.
  if (mail == mails_.items.end()) return;
  // Tested before the flag is cleared, so that a mail reported twice lowers the count once: with 3
  // waiting, the first call makes it 2 and the second leaves it.
  if (mail->hasGoods()) --haveGoodsMailCount_;
  mail->havegoodsflag = "0";
  mail->statusflag = "1";
  mails_.redraw();
  showGoodsMailCount();
}

void MainCDC::showGoodsMailCount() {
  goodsMailCount_.setText(QStringLiteral(" Item %1").arg(std::max(0, haveGoodsMailCount_)));
}

// Alive while there is something for it on this page.
void MainCDC::showReceiveAllBtn() {
  const bool isUseful = std::ranges::any_of(
      mails_.items, [](const OneMailEntity& mail) { return mail.isUnread() || mail.hasGoods(); });
  receiveAllBtn_.setEnabled(isUseful);
}

}  // namespace gamemail
