/*
 * Unfolds a chart and then lays a claimed quest's amounts, goods and buttons on it. showReward
 * keeps the quest and blanks what an earlier one left, then starts the background clip; the end of
 * the clip calls fill, which reads the kept quest. The amount fields and goods boxes are made once
 * and used again for every reward.
 */
#include "task/GetRewardUI.h"

#include <cmath>

#include "task/RewardGoods.h"
#include "widgets/OnStage.h"
#include "widgets/TextBlock.h"

namespace task {

namespace {
constexpr QPointF kChart(50, 400);
constexpr double kChartMiddle = 200;  // of its height
// On the chart
constexpr QRectF kFirstAmount(51, 145, 148, 42);
constexpr double kAmountStep = 185;
constexpr int kColumns = 5, kRows = 2;
// A single row starts 40 lower than two rows, half a row step, so both arrangements have the same
// middle.
constexpr double kGoodsLeft = 78, kGoodsStep = 100, kOneRow = 266, kTwoRows = 226, kRowStep = 80;
constexpr QPointF kCloseBtn(586, -14);
constexpr double kButtons = 446, kMiddle = 310, kButtonGap = 20;
}  // namespace

GetRewardUI::GetRewardUI() {
  shade_.setAlpha(0.5);
  add(shade_);
  chart_.moveTo(kChart);
  keepUpright(chart_, {kMiddle, kChartMiddle});
  add(chart_);
  background_.stopAt(1);
  background_.ignoreTouches();
  chart_.add(background_);
  for (TextField* amount : {&gold_, &score_, &silver_}) {
    amount->setStyle(
        {.size = 28, .color = QColor(0x5A352C), .bold = true, .align = TextStyle::Align::Center});
    chart_.add(*amount);
  }
  for (int i = 0; i < kColumns * kRows; ++i)
    chart_.add(*goods_.emplace_back(std::make_unique<GoodsBoxUI>("task", "LiwuKuangPic")));
  closeBtn_.moveTo(kCloseBtn);
  chart_.add({closeBtn_, wheelBtn_, eggBtn_});

  background_.listen(Clip::kEnded, this, &GetRewardUI::fill);
  closeBtn_.onClick(this, [this] { removeFromParent(); });
  wheelBtn_.onClick(this, "ClickWheelBtnEvent");
  eggBtn_.onClick(this, "ClickHappyeggBtnEvent");
}

void GetRewardUI::showReward(const ItaskItemEntity& quest, const QString& randomindex) {
  // Copies are kept because fill runs only when the clip has ended, after this call has returned.
  quest_ = quest;
  randomindex_ = randomindex;
  for (TextField* amount : {&gold_, &score_, &silver_}) amount->setText({});
  for (const auto& box : goods_) box->setVisible(false);
  wheelBtn_.setVisible(false);
  eggBtn_.setVisible(false);
  background_.playFrom(1);
}

void GetRewardUI::fill() {
  QRectF place = kFirstAmount;
  for (const auto& [amount, text] :
       {std::pair(&gold_, quest_.taskgold), {&score_, quest_.taskscore}, {&silver_, quest_.tasksilver}}) {
    amount->setText(text);
    layTextBlock(*amount, place);
    place.translate(kAmountStep, 0);
  }
  const std::vector<BoxedGood> goods = RewardGoods::received(quest_, randomindex_);
  const double top = goods.size() > kColumns ? kTwoRows : kOneRow;
  // Goods beyond the ten boxes are not shown. With six goods, the last has i = 5 and goes to
  // column 0 of the second row, at (78, 306).
  for (size_t i = 0; i < std::min(goods.size(), goods_.size()); ++i) {
    goods_[i]->show(goods[i]);
    // An empty good hides its box but still takes up its place in the row.
    goods_[i]->setVisible(!goods[i].isEmpty());
    goods_[i]->moveTo(kGoodsLeft + i % kColumns * kGoodsStep, top + i / kColumns * kRowStep);
  }
  const bool hasWheel = quest_.taskwheel > 0, hasEgg = quest_.taskhappyegg > 0;
  wheelBtn_.setVisible(hasWheel);
  eggBtn_.setVisible(hasEgg);
  const double width = wheelBtn_.width();
  // Two buttons leave a gap of 20 around x = 310: with a width of 100 the wheel starts at 200 and
  // the egg machine at 320. The wheel alone starts at 260.
  wheelBtn_.moveTo(hasEgg ? kMiddle - width - kButtonGap / 2 : std::round(kMiddle - width / 2), kButtons);
  eggBtn_.moveTo(hasWheel ? kMiddle + kButtonGap / 2 : std::round(kMiddle - width / 2), kButtons);
}

}  // namespace task
