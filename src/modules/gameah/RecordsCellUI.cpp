/*
 * Draws one row of the list from a RecordsEntity. The constructor builds the parts for both kinds
 * of record once; show() then fills them and makes either bid_ or sale_ visible, so a cell can be
 * handed a different record at any time. The record is kept as a copy, and the buy button sends
 * that copy with its event. A row is a strip of 38 with the title data, and below it a body of 102
 * with goods, note and price.
 */
#include "gameah/RecordsCellUI.h"

#include <cmath>

#include "widgets/TextBlock.h"

namespace gameah {

namespace {
// Goods beyond the fifth are not shown. The fifth slot starts at 12 + 4 * 66 = 276, left of the
// note at 344.
constexpr int kSlots = 5;
constexpr double kStripHeight = 38, kSlotStep = 66;
constexpr QPointF kGoods(12, 55);
constexpr QPointF kSex(104, 4), kUseTimeBG(142, 4), kTimeBG(252, 4);
constexpr double kNumberLeft = 12, kUseTimeLeft = 147, kDaysLeft = 256, kSurplusLeft = 400;
constexpr QRectF kNote(344, 45, 200, 84);
constexpr double kNoteMargin = 5, kSmallestNote = 0.75;
constexpr QPointF kPrice(548, 62), kPriceDiamond(556, 68);
constexpr QPointF kNormalPrice(536, 4), kNormalPriceTitle(540, 4), kBuyBtn(548, 54);
constexpr double kMyPriceTop = 102;
constexpr double kCorner = 14;
const QColor kNight(0x10123A);

// In the middle of the strip or of a plate, at this left edge.
void place(Sprite& line, double left, double top, double height) {
  line.moveTo(left, std::round(top + (height - line.height()) / 2));
}

// Hours become days, rounded up: "24" gives 1, "25" gives 2.
QString daysOf(const QString& hours) {
  if (hours == "-1") return "Permanent";
  return QString::number(qint64(std::ceil(CommonMethod::wholeNumber(hours) / 24.0)));
}
}  // namespace

RecordsCellUI::RecordsCellUI()
    : number_({.size = 24, .bold = true}, 88),
      useTime_({.size = 22, .align = TextStyle::Align::Center}, 98),
      days_({.size = 22, .bold = true, .align = TextStyle::Align::Center}, 128),
      surplus_({.size = 22, .color = QColor(0xFFE9C0)}, 130),
      note_({.size = 20, .color = QColor(0x5A352C), .lineSpacing = -2}),
      bidTitle_({.size = 22, .align = TextStyle::Align::Center}, 130),
      topPrice_({.size = 26, .bold = true, .align = TextStyle::Align::Center}, 84),
      normalPrice_({.size = 22, .align = TextStyle::Align::Center}, 78),
      price_(
          {.size = 28, .bold = true, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin},
          82),
      buyBtn_({"gameah", "BuyBtnPic"}) {
  useTime_.setText("Valid For");
  bidTitle_.setText("Bid");
  // Lit windows of the village would shine between two rows.
  ground_.fillRoundRect({0, kStripHeight, strip_.width(), kHeight - kStripHeight}, kCorner, kNight);
  arrange({{ground_, {}},
           {background_, {0, kStripHeight}},
           {strip_, {}},
           {number_, {}},
           {sex_, kSex},
           {useTimeBG_, kUseTimeBG},
           {useTime_, {}},
           {timeBG_, kTimeBG},
           {days_, {}},
           {surplus_, {}},
           {noteBG_, kNote.topLeft()},
           {note_, {}},
           {bid_, {}},
           {sale_, {}}});
  // Covers only what arrange() has added so far; the slots and marks come later. Background and
  // strip still take touches so that the row can be clicked, and sale_ does because the buy button
  // is in it.
  for (Sprite* part : children())
    if (part != &background_ && part != &strip_ && part != &sale_) part->ignoreTouches();
  for (int i = 0; i < kSlots; ++i) {
    // A deque leaves its elements in place as it grows, so the slots already added as children
    // stay valid.
    GoodsBoxUI& slot =
        goods_.emplace_back("gameah", "GoodsNullBGPic",
                            GoodsBoxUI::Look{.margin = 1, .fileScale = 1.2, .countPlate = "CountBGPic"});
    slot.moveTo(kGoods.x() + i * kSlotStep, kGoods.y());
    add(slot);
  }

  bid_.arrange({{priceBG_, kPrice}, {diamond_, kPriceDiamond}, {bidTitle_, {}}, {topPrice_, {}}});
  normalPriceBG_.moveTo(kNormalPrice);
  normalPriceTitle_.moveTo(kNormalPriceTitle);
  buyBtn_.moveTo(kBuyBtn);
  for (Sprite* part : Sprites{&normalPriceBG_, &normalPriceTitle_, &normalPrice_, &buyBtn_, &price_}) {
    if (part != &buyBtn_) part->ignoreTouches();
    sale_.add(*part);
  }
  // Added last, to lie over the goods and prices.
  for (Sprite* part : Sprites{&shadow_, &mark_, &myPrice_}) {
    part->ignoreTouches();
    add(*part);
  }
  // Reads record_ at the moment of the click, so it is the record shown last.
  buyBtn_.onClick(this, [this] { raise(BuyRareRecordsEvent({.record = record_})); });
}

// Sets every part that depends on the record, since the cell may have shown another before. It
// also drops the selection and the mark, so a caller that wants the row selected has to do that
// afterwards.
void RecordsCellUI::show(const RecordsEntity& record, bool isOverdue) {
  record_ = record;
  setSelected(false);
  showMark({});

  number_.setText("NO." + record.number);
  const std::vector<Good> goods = record.goodsList();
  sex_.show("gameah", record.gender == "0" ? "BoyIcoPic" : "GirlIcoPic");
  // For a treasure the first item decides: goods starting with "0" are clothes and show the sign.
  sex_.setVisible(record.isAuction || record.goods.startsWith('0'));  // gifts are for everybody
  const QString days = daysOf(record.validtime);
  days_.setText(days == "Permanent" ? days : days + (days == "0" || days == "1" ? " Day" : " Days"));
  // With a sum of 50 and sales of 20 this reads "Remain 30".
  surplus_.setText(record.isAuction     ? ""
                   : record.sum == "-1" ? "permanent"
                                        : "Remain " + QString::number(record.left()));
  for (const auto& [line, left] : {std::pair(&number_, kNumberLeft),
                                   {&useTime_, kUseTimeLeft},
                                   {&days_, kDaysLeft},
                                   {&surplus_, kSurplusLeft}})
    place(*line, left, 0, kStripHeight);

  for (int i = 0; i < kSlots; ++i) {
    const bool isThere = i < int(goods.size());
    // Slots past the end of the goods get the empty frame and an empty good, which clears what an
    // earlier record left there.
    goods_[i].showFrame(isThere ? "GoodsBGPic" : "GoodsNullBGPic");
    goods_[i].show(isThere ? goods[i].boxed() : BoxedGood());
  }
  note_.setText(record.note);
  layTextBlock(note_, kNote.adjusted(kNoteMargin, kNoteMargin / 2, -kNoteMargin, -kNoteMargin / 2),
               kSmallestNote);

  bid_.setVisible(record.isAuction);
  sale_.setVisible(!record.isAuction);
  topPrice_.setText(record.topprice);
  normalPrice_.setText(record.normalprice);
  price_.setText(record.limitprice);
  place(bidTitle_, kPrice.x(), 0, kStripHeight);
  place(topPrice_, kPriceDiamond.x() + diamond_.width(), kPrice.y(), priceBG_.height());
  place(normalPrice_, kNormalPriceTitle.x() + normalPriceTitle_.width(), 0, kStripHeight);
  place(price_, kBuyBtn.x() + 42, kBuyBtn.y(), buyBtn_.height() - 6);

  myPrice_.moveTo(kPrice.x() + centred(myPrice_.width(), priceBG_.width()), kMyPriceTop);
  // RecordsEntity::of() leaves isMyPrice false, so the caller has to set it before the record is
  // shown.
  myPrice_.setVisible(record.isAuction && record.isMyPrice);
  // The two marks cannot compete: this one is for auctions, and isSoldOut() is true only for
  // treasures.
  if (record.isAuction && isOverdue) overdueFun();
  if (record.isSoldOut()) showMark("SoldOutIcoPic");
}

void RecordsCellUI::setSelected(bool isSelected) {
  background_.show("gameah", isSelected ? "RecordsClickedBGPic" : "RecordsBGPic");
}

void RecordsCellUI::overdueFun() { showMark("OverdueIcoPic"); }

// An empty name takes the shadow away. The mark is moved after its picture is set, because its
// position depends on the picture's size.
void RecordsCellUI::showMark(const QString& picture) {
  shadow_.setVisible(!picture.isEmpty());
  mark_.show("gameah", picture);
  mark_.moveTo(centred(mark_.width(), shadow_.width()),
               kStripHeight + centred(mark_.height(), kHeight - kStripHeight));
}

}  // namespace gameah
