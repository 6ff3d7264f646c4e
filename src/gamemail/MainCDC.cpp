/*
 * Runs the mailbox: pages of mail, the reading of one, the claiming of attached goods and the
 * deletion of read mail. open() asks for page 1, and shwoMailInfo() puts a page that arrives into
 * mails_, from which the buttons are set. A claim raises isSubmit_, which holds off reading,
 * paging, deleting and further claims until endClaim(). Its answer is told to the host as events
 * and entered in the rows by setClaimed(), without fetching the page again.
 */
#include "gamemail/MainCDC.h"

#include <cmath>
#include <ranges>

#include "common/ApplicationConst.h"
#include "common/CommonEventName.h"
#include "platform/core/ClassRegistry.h"
#include "text/dlgform/PublicCommonUICollection.h"
#include "text/event/Events.h"
#include "text/util/CommonMethod.h"

namespace gamemail {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillgamemail.main.MainCDC");

namespace {
constexpr QPointF kBackground(8, 20), kReturnBtn(26, 36), kGoodsCount(40, 116);
constexpr QPointF kMails(28, 170);
constexpr double kEmptyMarkTop = 480, kEmptyMarkScale = 5, kEmptyMarkAlpha = 0.2;
constexpr int kRows = 8;
constexpr double kRowStep = 110;
constexpr double kPagerTop = 1058;
constexpr QPointF kReceiveAllBtn(36, 1146), kDeleteBtn(374, 1146);
}  // namespace

MainCDC::MainCDC()
    : returnBtn_({"gamemail", "GameLobbyReturnBtn", "GameLobbyReturnBtn", "GameLobbyReturnClickBtn", {}}),
      receiveAllBtn_({"gamemail", "ReceiveAllBtnPic", "ReceiveAllBtnPic", "ReceiveAllBtnClickPic",
                      "ReceiveAllBtnDisPic"}),
      deleteBtn_({"gamemail",
                  "DeleteReadedMailBtnPic",
                  "DeleteReadedMailBtnPic",
                  "DeleteReadedMailClickBtnPic",
                  {}}),
      goodsMailCount_({.size = 27, .bold = true}),
      pager_({.package = "gamemail",
              .background = "FenYeBGPic",
              .prev = "PreviousNormalBtnPic",
              .prevClick = "PreviousHoverBtnPic",
              .prevDisabled = "PreviousDisableBtnPic",
              .next = "NextNormalBtnPic",
              .nextClick = "NextHoverBtnPic",
              .nextDisabled = "NextDisableBtnPic",
              .textSize = 28,
              .field = "TiaoZhuanBGPic",
              .go = "GoNormalPic",
              .goClick = "GoPressedPic"}),
      mails_(pager_, {.rows = kRows, .stepX = 664, .stepY = kRowStep, .empty = "Your mail box is empty."}) {
  background_.moveTo(kBackground.x(), kBackground.y());
  emptyMark_.setScale(kEmptyMarkScale);
  emptyMark_.setAlpha(kEmptyMarkAlpha);
  emptyMark_.moveTo(std::round((ApplicationConst::SCREEN_WIDTH - emptyMark_.width()) / 2), kEmptyMarkTop);
  returnBtn_.moveTo(kReturnBtn.x(), kReturnBtn.y());
  goodsMark_.moveTo(kGoodsCount.x(), kGoodsCount.y());
  // The number follows directly on the right of its mark, however wide that is.
  goodsMailCount_.moveTo(kGoodsCount.x() + goodsMark_.width(), kGoodsCount.y());
  mails_.moveTo(kMails.x(), kMails.y());
  pager_.moveTo(std::round((ApplicationConst::SCREEN_WIDTH - pager_.width()) / 2), kPagerTop);
  receiveAllBtn_.moveTo(kReceiveAllBtn.x(), kReceiveAllBtn.y());
  deleteBtn_.moveTo(kDeleteBtn.x(), kDeleteBtn.y());
  for (Sprite* part :
       std::initializer_list<Sprite*>{&background_, &emptyMark_, &returnBtn_, &mails_, &receiveAllBtn_,
                                      &deleteBtn_, &goodsMark_, &goodsMailCount_, &pager_})
    add(*part);

  returnBtn_.listen(CommonEventName::CommonBtnClickEvent, this, [this] { close(); });
  receiveAllBtn_.listen(CommonEventName::CommonBtnClickEvent, this, &MainCDC::receiveAllMailFun);
  deleteBtn_.listen(CommonEventName::CommonBtnClickEvent, this, &MainCDC::deleteReadMail);
  mails_.listen(ItemList::kTap, this, &MainCDC::readMail);
  mails_.listen(PageWantedEvent::kType, this, [this](const PageWantedEvent& event) {
    // A page turn during a claim is refused, and the list goes back to the page it had.
    isClaiming() ? mails_.showLastPage() : getMailInfoByPage(event.page);
  });
  content_.listen("GetMailGoodsEvent", this, &MainCDC::getMailGoods);
  showGoodsMailCount();
}

void MainCDC::open(const Event&) {
  remove(content_);
  isSubmit_ = false;  // the answer to an earlier claim is heard all the same
  // Sent with the page request as "1". It falls when a page arrives, so a request repeated after a
  // failure still counts as the opening one.
  isOpening_ = true;
  mails_.awaitPage();
  getMailInfoByPage(1);
}

// Of two pages asked for, the player wants the latter.
void MainCDC::getMailInfoByPage(int page) {
  web_.giveUp("GetMirbMailByPage");
  web_.send("GetMirbMailByPage", {QString::number(page), isOpening_ ? "1" : "0"},
            [this](const XmlNode& info) { shwoMailInfo(info); },
            {.failed = [this] { mails_.showLastPage(); }, .root = "r/MailInfo"});
}

// Takes a page from either source, the page request or the answer to a deletion. Without an
// "allMail" node the list is empty and the mark for an empty box appears.
void MainCDC::shwoMailInfo(const XmlNode& info) {
  isOpening_ = false;
  std::vector<OneMailEntity> mails;
  if (const XmlNode* all = info.child("allMail"))
    for (const XmlNode& mail : all->children)
      if (mail.name == "oneMail") mails.push_back(OneMailEntity::of(mail));
  // Has to be asked before the list is moved away in the next step.
  emptyMark_.setVisible(mails.empty());
  mails_.showPage(std::move(mails), CommonMethod::wholeNumber(info.text("currentPage")),
                  CommonMethod::wholeNumber(info.text("pageCount")));
  haveGoodsMailCount_ = CommonMethod::wholeNumber(info.text("haveGoodsMailCount"));
  showGoodsMailCount();
  // Looks at the rows in mails_, so the new page must be in there already.
  showReceiveAllBtn();
  if (const QString expiring = info.text("noReadMailCount"); !expiring.isEmpty() && expiring != "0")
    PublicCommonUICollection::showMessage("Some of your emails are about to expire");
}

void MainCDC::readMail(const ItemEvent& tap) {
  if (isClaiming()) return;
  for (int i = 0; i < int(mails_.items().size()); ++i) {
    OneMailEntity mail = mails_.items()[i];
    // Two rows at most need a change: the one opened last loses its mark, the tapped one gains it.
    // With row 2 open and row 5 tapped, the others are passed over. The same row tapped again is
    // merely set anew.
    if (!mail.isOpenedLast && i != tap.index) continue;
    mail.isOpenedLast = i == tap.index;
    if (mail.isOpenedLast && mail.isUnread()) {
      // The row counts as read at once, without waiting for the server's answer.
      mail.statusflag = "1";
      web_.send("ReadMirbMail", {mail.id}, [](const XmlNode&) {}, {.failure = ""});
    }
    mails_.set(i, mail);
  }
  const OneMailEntity& mail = mails_.items()[tap.index];
  // A mail without goods may have been the last that kept the button alive. One with goods leaves
  // the button as it is.
  if (mail.goodsinfo.isEmpty()) showReceiveAllBtn();
  content_.showMailContent(mail);
  add(content_);
}

void MainCDC::deleteReadMail() {
  // A second tap while the deletion is under way sends nothing.
  if (isClaiming() || web_.isRunning("DeleteMirbReadMail")) return;
  web_.send("DeleteMirbReadMail", {}, [this](const XmlNode& answer) {
    if (answer.text("flg") == "1") {
      // The answer may bring the page that is left; of several "MailInfo" nodes the last one is
      // used. With none, page 1 is asked for.
      const auto left = std::ranges::find(answer.children | std::views::reverse, "MailInfo", &XmlNode::name);
      left == answer.children.rend() ? getMailInfoByPage(1) : shwoMailInfo(*left);
    }
    if (const QString message = answer.text("message"); !message.isEmpty())
      PublicCommonUICollection::showMessage(message);
  });
}

void MainCDC::getMailGoods() {
  if (isClaiming()) return;
  // Raised before the request goes out, since both its answer and its failure lower it again
  // through endClaim().
  isSubmit_ = true;
  web_.send("GetMirbMailGoods", {content_.mail().id},
            [this](const XmlNode& answer) { getMailGoodsComplete(answer); }, {.failed = [this] {
              receiveAllBtn_.showDisBtn();
              endClaim();
            }});
}

void MainCDC::getMailGoodsComplete(const XmlNode& answer) {
  // Off for now; after flag "1", showReceiveAllBtn() decides anew once the row is marked. With
  // another flag it stays off until something else sets it.
  receiveAllBtn_.showDisBtn();
  if (const QString message = answer.text("message"); !message.isEmpty())
    PublicCommonUICollection::showMessage(message);
  if (answer.text("flg") == "1") {
    tellResults(answer, answer.text("goodsGame"));
    // The row must be marked before the button is worked out, or this mail would still count as
    // having goods.
    setClaimed(answer.text("mailid"));
    showReceiveAllBtn();
  }
  endClaim();
}

void MainCDC::receiveAllMailFun() {
  if (isClaiming()) return;
  QStringList ids;
  // The ids of the whole page go out, with goods or without: mails 7, 8 and 9 give "7,8,9". Other
  // pages are not touched.
  for (const OneMailEntity& mail : mails_.items()) ids << mail.id;
  isSubmit_ = true;
  web_.send("GetMirbMoreMailGoods", {ids.join(',')},
            [this](const XmlNode& answer) { getAllMailGoodsComplete(answer); },
            {.failed = [this] { endClaim(); }});
}

void MainCDC::getAllMailGoodsComplete(const XmlNode& answer) {
  const QString message = answer.text("message");
  if (message == "0") PublicCommonUICollection::showMessage("Attachment received, go have a look.");
  if (message == "1") PublicCommonUICollection::showMessage("Non-existing User");
  // Told whatever the message says. The game id stands under another name here than in the answer
  // for a single mail.
  tellResults(answer, answer.text("gameid"));
  for (const XmlNode& record : answer.children) {
    // The server reports on single mails; those without getFlag "1" keep their goods and their
    // place in the count.
    if (record.name != "mailrecords" || record.text("getFlag") != "1") continue;
    setClaimed(record.text("mailid"));
    receiveAllBtn_.showDisBtn();
  }
  endClaim();
}

// Not a silent query: during a claim it also shows the player a message. So it belongs at the
// start of something he asked for, not in code that merely looks at the state.
bool MainCDC::isClaiming() const {
  if (isSubmit_) PublicCommonUICollection::showMessage("Downloading attachment, please wait...");
  return isSubmit_;
}

// Each way out of a claim has to come through here, failures included, or the mailbox would stay
// blocked until it is opened again. The flag falls first, then the open mail shows its goods anew.
void MainCDC::endClaim() {
  isSubmit_ = false;
  content_.showMailFuJianInfo();
}

// The first event goes out even when nothing was won; the other two need a text in the answer.
void MainCDC::tellResults(const XmlNode& answer, const QString& gameid) {
  raise(MailGoodsGetCompleteEvent({.gameid = gameid,
                                   .totlemoney = answer.text("totlemoney"),
                                   .totlesilver = answer.text("totlesilver")}));
  if (const QString achievement = answer.text("completeNewAchievement"); !achievement.isEmpty())
    raise(CompleteAchievementEvent({.completeAchievement = achievement}));
  if (const QString task = answer.text("completeNewTask"); !task.isEmpty())
    raise(CompleteNewTaskEvent({.completeNewTask = task}));
}

void MainCDC::setClaimed(const QString& mailid) {
  content_.setClaimed(mailid);
  const auto found = std::ranges::find(mails_.items(), mailid, &OneMailEntity::id);
  // The claimed mail need not be on the page shown; then neither the rows nor the count change.
  if (found == mails_.items().end()) return;
  OneMailEntity mail = *found;
  // Asked before the flag is cleared below. A mail that is already claimed has no goods left, so
  // reporting it twice lowers the count once, say from 3 to 2.
  if (mail.hasGoods()) --haveGoodsMailCount_;
  mail.havegoodsflag = "0";
  mail.statusflag = "1";
  // The change was made to a copy, so it has to be handed back to the list.
  mails_.set(int(found - mails_.items().begin()), mail);
  showGoodsMailCount();
}

void MainCDC::showGoodsMailCount() {
  // The count is lowered here between two pages from the server, so a negative one is shown as 0.
  goodsMailCount_.setText(QStringLiteral(" Item %1").arg(std::max(0, haveGoodsMailCount_)));
}

// Alive while there is something for it on this page.
void MainCDC::showReceiveAllBtn() {
  const bool isUseful = std::ranges::any_of(
      mails_.items(), [](const OneMailEntity& mail) { return mail.isUnread() || mail.hasGoods(); });
  isUseful ? receiveAllBtn_.showNomalBtn() : receiveAllBtn_.showDisBtn();
}

}  // namespace gamemail
