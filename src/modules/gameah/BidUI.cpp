/*
 * Shows what a bid on one record costs and lets the player choose the number of steps. setBid()
 * starts a record at one step, while renew() swaps the record under the number already typed. Both
 * end in showAmounts(), as does typing, so the amounts follow the record and the steps together.
 */
#include "gameah/BidUI.h"

#include <cmath>

namespace gameah {

namespace {
constexpr double kMiddle = 880;      // of the picture, on the stage
constexpr double kBidBtnAbove = 14;  // the picture
constexpr QRectF kAddPrice(44, 146, 150, 64), kTimes(245, 146, 150, 64), kIncrease(446, 146, 150, 64);
constexpr QRectF kTotal(300, 236, 296, 72);
constexpr double kDiamond = 60;  // the room of the sign beside the total
}  // namespace

BidUI::BidUI()
    : DialogUI({.package = "gameah", .background = "BidBGPic", .middle = kMiddle}),
      bidBtn_({"gameah", "BidBtnPic"}),
      addPrice_({.size = 32, .align = TextStyle::Align::Center}, kAddPrice.width() - 16),
      times_({.size = 32, .bold = true, .align = TextStyle::Align::Center}, kTimes.width(), kTimes.height()),
      increase_({.size = 32, .align = TextStyle::Align::Center}, kIncrease.width() - 16),
      total_({.size = 42, .bold = true, .align = TextStyle::Align::Center}, kTotal.width() - kDiamond - 16) {
  background_.ignoreTouches();
  bidBtn_.moveTo(std::round(background_.x() + (background_.width() - bidBtn_.width()) / 2),
                 background_.y() - bidBtn_.height() - kBidBtnAbove);
  // Two digits at most, and changeTimes turns a zero into 1, so the steps run from 1 to 99.
  times_.limits = {.length = 2, .characters = "0-9"};
  times_.isNumber = true;
  add({bidBtn_, addPrice_, times_, increase_, total_});
  addCloseButton();

  times_.listen(InputField::kTextChanged, this, &BidUI::changeTimes);
  bidBtn_.onClick(this, [this] { raise(TimesChangeEvent({.times = times_.text().toInt()})); });
}

void BidUI::setBid(const RecordsEntity& record) {
  // Set before renew(), whose showAmounts reads the steps from this field.
  times_.setText("1");
  renew(record);
}

void BidUI::renew(const RecordsEntity& record) {
  // Has to be compared before record_ is overwritten, or the two prices would always be equal.
  if (record.topprice != record_.topprice) bidBtn_.ignoreHastyTaps();  // they mean the price before
  record_ = record;
  showAmounts();
}

void BidUI::changeTimes() {
  // An emptied field also reads as 0, just like "0" or "00".
  if (times_.text().toInt() == 0) {
    times_.setText("1");
    times_.select(0, 1);  // the next digit takes its place
  }
  showAmounts();
}

void BidUI::showAmounts() {
  const int times = times_.text().toInt();
  addPrice_.setText(record_.addprice);
  increase_.setText(QString::number(record_.increase(times)));
  total_.setText(QString::number(record_.bidPrice(times)));
  // Centres a part in its box, which is measured from the picture's corner. It runs after the
  // texts are set because their widths count.
  const auto place = [this](Sprite& part, const QRectF& box) {
    part.moveTo(background_.x() + std::round(box.center().x() - part.width() / 2),
                background_.y() + std::round(box.center().y() - part.height() / 2));
  };
  place(addPrice_, kAddPrice);
  place(times_, kTimes);
  place(increase_, kIncrease);
  // The sign's room is cut off on the left: the box then spans 360 to 596, and the total is
  // centred on 478.
  place(total_, kTotal.adjusted(kDiamond, 0, 0, 0));
}

}  // namespace gameah
