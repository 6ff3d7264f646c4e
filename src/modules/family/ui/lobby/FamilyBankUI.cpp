/*
 * Shows the bank's contents on two tabs, the donations and the spending, and sends off what a
 * member wants to give. showBankInfo() fills both tabs at once, and showTab() merely switches
 * which one is visible, so changing tabs needs no new data. Each list draws its rows through a
 * cell class whose show() overwrites the whole row, which lets cells be used again for other
 * entries. The donation leaves as the text of the two input fields, and clearDonation() sets these
 * back to zero.
 */
#include "family/ui/lobby/FamilyBankUI.h"

#include "family/Events.h"
#include "family/util/Constant.h"
#include "platform/core/ShownText.h"

namespace family {

namespace {
const QColor kDiamonds(0x05E5FF), kGold(0xFFC84A);

// Keeps what stands before the first space, so "2000-01-02 10:30" becomes "2000-01-02". Text
// without a space stays whole.
QString dateOf(const QString& time) { return time.section(' ', 0, 0); }

// Rows, from their corner
constexpr double kRowWidth = 640, kRowMargin = 16, kDateWidth = 130;
constexpr double kDonatorStep = 110, kReportStep = 82;
constexpr double kDonatorNameWidth = 460, kDonatorNumbersY = 54, kDonatorMoney = 60, kDonatorSilver = 300;
constexpr double kReportY = 19, kPlaceWidth = 190, kContentWidth = 272, kReportGap = 5;
}  // namespace

FamilyBankRecruiterCellUI::FamilyBankRecruiterCellUI()
    : name_({.size = 28, .bold = true}, kDonatorNameWidth),
      date_({.size = 24, .align = TextStyle::Align::Right}, kDateWidth),
      money_({.size = 26, .color = kDiamonds}, 180),
      silver_({.size = 26, .color = kGold}, 180) {
  arrange({{background_, {}},
           {name_, {kRowMargin, 10}},
           {date_, {kRowWidth - kRowMargin - kDateWidth, 14}},
           {money_, {kDonatorMoney, kDonatorNumbersY}},
           {silver_, {kDonatorSilver, kDonatorNumbersY}}});
  ignoreTouches();
}

void FamilyBankRecruiterCellUI::show(const DonateEntity& donator) {
  // Only the player's name goes through ownWords(), as the line takes markup. A position that is
  // not a number is looked up as 0.
  name_.setMarkup(ownWords(donator.userName) + '(' + Constant::getPosition(donator.position.toInt()) + ')');
  date_.setText(dateOf(donator.lastDonateTime));
  money_.setText(donator.donateGold);
  silver_.setText(donator.donateSilver);
}

FamilyBankReportCellUI::FamilyBankReportCellUI()
    : place_({.size = 24, .color = kGold}, kPlaceWidth),
      content_({.size = 24, .color = kGold}, kContentWidth),
      date_({.size = 24, .color = kGold, .align = TextStyle::Align::Right}, kDateWidth) {
  // The content's x of 0 is provisional: show() sets it once the width of the place is known.
  arrange({{background_, {}},
           {place_, {kRowMargin, kReportY}},
           {content_, {0, kReportY}},
           {date_, {kRowWidth - kRowMargin - kDateWidth, kReportY}}});
  ignoreTouches();
}

void FamilyBankReportCellUI::show(const ReportEntity& report) {
  const auto isSpent = [](const QString& amount) { return !amount.isEmpty() && amount != "0"; };
  QString content;
  // An amount that is empty or "0" is left out altogether. With "5" and "200" the line reads "5
  // Diamonds 200 Gold ", and with "0" and "200" just "200 Gold ".
  if (isSpent(report.useGold))
    content += report.useGold + (report.useGold.toLongLong() > 1 ? " Diamonds " : " Diamond ");
  if (isSpent(report.useSilver)) content += report.useSilver + " Gold ";
  content_.setText(content);
  // The content must be set before this, because its measured width decides how much is left.
  // Amounts 100 wide leave 190 + 272 - 100 = 362 for the place.
  place_.setWidthOfLine(kPlaceWidth + kContentWidth - content_.textWidth());  // all that the amounts leave
  place_.setText(report.usePlace + "： ");
  // Contents line up in a column at 16 + 190 + 5 = 211 as long as the place is no wider than 190.
  // A place 300 wide pushes its own content to 321.
  content_.setX(kRowMargin + std::max(kPlaceWidth, place_.textWidth()) + kReportGap);
  date_.setText(dateOf(report.useTime));
}

namespace {
// The window, from the corner of the background
constexpr double kMoneyY = 124, kSilverY = 184, kOwnX = 120, kOwnWidth = 180, kInputX = 446,
                 kInputWidth = 200;
constexpr double kInputHeight = 40, kDonationY = 244, kTabsY = 326, kListY = 406, kPagerY = 758;
constexpr int kLongestAmount = 10;
}  // namespace

FamilyBankUI::FamilyBankUI()
    : DialogUI({.package = "family", .background = "FamilyBankBGPic", .middle = kStageMiddle}),
      money_({.size = 28, .color = QColor(0xFFFF86), .bold = true}, kOwnWidth),
      silver_({.size = 28, .bold = true}, kOwnWidth),
      moneyInput_({.size = 28, .color = kDiamonds}, kInputWidth, kInputHeight),
      silverInput_({.size = 28, .color = kGold}, kInputWidth, kInputHeight),
      donationBtn_({"family", "DonationBtnPic"}),
      tabs_("family", {{{Recruiters, "BankRecruiterPic"}}, {{Reports, "BankReportTipPic"}}}, 12),
      recruiters_(recruiterPager_, {.rows = 3,
                                    .stepX = kRowWidth,
                                    .stepY = kDonatorStep,
                                    .empty = "Nobody has given anything yet.",
                                    .keepsPager = true}),
      reports_(reportPager_, {.rows = 4,
                              .stepX = kRowWidth,
                              .stepY = kReportStep,
                              .empty = "Nothing spent yet.",
                              .keepsPager = true}) {
  const double width = background_.width();
  // Both lists and both pagers share these positions, since only one tab is visible at a time. The
  // pagers are built alike, so the width of one centres the other too.
  const QPointF list(centred(kRowWidth, width), kListY),
      pager(centred(recruiterPager_.width(), width), kPagerY);
  // List and pager go into one sprite for each tab, so that a single setVisible() hides both.
  recruiterUI_.arrange({{recruiters_, list}, {recruiterPager_, pager}});
  reportUI_.arrange({{reports_, list}, {reportPager_, pager}});
  // The two tab sprites sit right at the background's corner, so the positions inside them count
  // from the same corner as everything else here.
  arrange({{money_, {kOwnX, kMoneyY}},
           {silver_, {kOwnX, kSilverY}},
           {moneyInput_, {kInputX, kMoneyY}},
           {silverInput_, {kInputX, kSilverY}},
           {donationBtn_, {kInputX + centred(donationBtn_.width(), kInputWidth), kDonationY}},
           {tabs_, {centred(tabs_.width(), width), kTabsY}},
           {recruiterUI_, {}},
           {reportUI_, {}}},
          {background_.x(), background_.y()});
  for (InputField* input : {&moneyInput_, &silverInput_}) {
    input->limits = {.length = kLongestAmount, .characters = "0-9"};
    input->isNumber = true;
    // An emptied field turns back into "0" when the player leaves it. The lambda copies the
    // pointer, not the loop variable, and it points to a member that lives as long as the dialog.
    input->listen(InputField::kFocusOut, this, [input] {
      if (input->text().isEmpty()) input->setText("0");
    });
  }
  addCloseButton();
  donationBtn_.onClick(this, [this] {
    raise(DonationEvent({.donateGold = moneyInput_.text(), .donateSilver = silverInput_.text()}));
  });
  tabs_.listen(this, [this](const ClickTabEvent& event) { showTab(event.id); });
  // Without this first call both tabs would be visible on top of each other until the player chose
  // one.
  showTab(Recruiters);
}

void FamilyBankUI::showTab(int tab) {
  tabs_.select(tab);
  recruiterUI_.setVisible(tab == Recruiters);
  reportUI_.setVisible(tab == Reports);
}

// Zero rather than blank, which is also what an empty field becomes when the player leaves it.
void FamilyBankUI::clearDonation() {
  moneyInput_.setText("0");
  silverInput_.setText("0");
}

void FamilyBankUI::showBankInfo(const BankInfo& bank) {
  money_.setText(bank.goldCount);
  silver_.setText(bank.silverCount);
  recruiters_.showAll(bank.donatorList);
  reports_.showAll(bank.reportList);
}

}  // namespace family
