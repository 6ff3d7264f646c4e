/*
 * Draws one good in a grid cell: a background by status, the days, the picture, the price and some
 * marks. show() first sets the texts and what is visible, then layOut() gives the room that is
 * left to the picture. A cell can be filled again with another good, so show() sets these parts
 * anew.
 */
#include "text/ui/shop/DJSCGoodsInfoCellUI.h"

#include "rules/util/KillGameConst.h"
#include "widgets/TextBlock.h"

namespace {
constexpr double kDaysRoom = 29, kPriceRoom = 33, kPictureSide = 80;
constexpr QPointF kBubble(11, 68);  // between both in a cell of the usual height
constexpr double kBubbleScaleX = 0.7, kBubbleScaleY = 0.42, kBubbleRoom = 88;
constexpr double kMarkY = 28, kGap = 5;
constexpr double kDayCountWidth = 74;  // beside the cancel mark
constexpr double kIconX = 6, kPriceX = 34;
const QColor kAmber(0xF9B000);
const TextStyle kSmall{
    .size = 18, .bold = true, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin};
}  // namespace

DJSCGoodsInfoCellUI::Price::Price(const QString& name) : plate("text", name), text_(kSmall) {
  add({plate, icon_, text_, stroke_});
}

// Clears the old stroke, so strike() has to come after show().
void DJSCGoodsInfoCellUI::Price::show(int pricetype, int price) {
  stroke_.clear();
  icon_.show("text", pricetype == 0 ? "PriceIconMoneyPic" : "PriceIconSilverPic");
  icon_.moveTo(kIconX, centred(icon_.height(), plate.height()));
  text_.setText(QString::number(price));
  layTextBlock(text_, {kPriceX, 0, plate.width() - kPriceX - kIconX, plate.height()});
}

void DJSCGoodsInfoCellUI::Price::strike() {
  const double middle = plate.height() / 2;
  stroke_.line({kPriceX, middle}, {plate.width() - kIconX, middle}, 2, Qt::white);
}

DJSCGoodsInfoCellUI::DJSCGoodsInfoCellUI() : background_("text", "ShopGoodsCellBG1Pic"), dayCount_(kSmall) {
  const double width = background_.width();
  TextStyle amber = kSmall;
  amber.color = kAmber;
  dayCount_.setStyle(amber);
  frame_.moveTo(centred(frame_.width(), width), kGap);
  newMark_.moveTo(kGap, kMarkY);
  vipMark_.moveTo(width - vipMark_.width() - kGap, kMarkY);
  cancelBtn_.moveTo(width - cancelBtn_.width() + 6, -2);
  // These parts ignore touches one by one, so that in the cart, where children take them,
  // cancelBtn_ alone answers.
  for (Sprite* part : Sprites{&background_, &frame_, &picture_, &dayCount_, &price_, &discountPrice_,
                              &newMark_, &vipMark_, &noSaleMark_}) {
    part->ignoreTouches();
    add(*part);
  }
}

// What is not told leaves its room to the picture.
void DJSCGoodsInfoCellUI::layOut(double height) {
  background_.setHeight(height);
  const double width = background_.width();
  // Depends on the visibility that show() has set: with days and price in a cell of 150, room is
  // 150 - 29 - 33 = 88; without them it is 140.
  const double top = frame_.isVisible() ? kDaysRoom : kGap;
  const double room = height - top - (price_.isVisible() ? kPriceRoom : kGap);
  if (goods_->type == KillGameConst::RenWu_Resource_Type_Pop) {
    // A bubble stretches in height alone: in a cell of 150 it gets 88 and a stretch of 1, in one
    // of 189 it gets 127 and about 1.44.
    const double bubble = height - kDaysRoom - kPriceRoom, stretch = bubble / kBubbleRoom;
    picture_.moveTo(kBubble.x(), top + centred(bubble, room) + kBubble.y() * stretch);
    picture_.setScale(kBubbleScaleX, kBubbleScaleY * stretch);
  } else {
    // Other pictures keep their proportions: a side of 88 gives a scale of 1.1.
    const double side = std::min(room, width - 2 * kGap);
    picture_.moveTo(centred(side, width), top + centred(side, room));
    picture_.setScale(side / kPictureSide);
  }
  const double priceX = centred(price_.width(), width), priceY = height - price_.height() - kGap;
  price_.moveTo(priceX, priceY);
  discountPrice_.moveTo(priceX, priceY - discountPrice_.height());
  noSaleMark_.moveTo(centred(noSaleMark_.width(), width), centred(noSaleMark_.height(), height));
}

void DJSCGoodsInfoCellUI::show(const GoodsInCell& content) {
  const GoodsEntity& goods = *content.goods;
  // The same good again, perhaps with another status or colour: dyeing is enough, the picture
  // stays.
  if (goods_ == content.goods) {
    picture_.dye(goods.initcolor);
  } else {
    goods_ = content.goods;
    picture_.show(goods.type, QString::number(goods.number), goods.initcolor);
  }
  // The pictures are numbered one above the status: a status of 1 takes ShopGoodsCellBG2Pic.
  const QString look = QString::number(content.status + 1);
  background_.show("text", "ShopGoodsCellBG" + look + "Pic");
  price_.plate.show("text", "ShopGoodsPriceBG" + look + "Pic");

  // Goods that are not for sale or have a price of 0 show no price. With a price of 100 and a
  // charge() of 80, the 100 is struck out and 80 stands above it.
  const bool hasPrice = content.hasTerms && goods.notsale != 1 && goods.price > 0;
  const bool isCheaper = hasPrice && goods.charge() != goods.price;
  dayCount_.setText(content.hasTerms ? goods.dayCount() : QString());
  const double dayCountWidth = content.isInCart ? kDayCountWidth : frame_.width();
  layTextBlock(dayCount_, {frame_.x(), frame_.y(), dayCountWidth, frame_.height()});
  frame_.setVisible(!dayCount_.text().isEmpty());
  price_.setVisible(hasPrice);
  price_.show(goods.pricetype, goods.price);
  discountPrice_.setVisible(isCheaper);
  if (isCheaper) {
    discountPrice_.show(goods.pricetype, goods.charge());
    price_.strike();
  }
  newMark_.setVisible(goods.newflag == 1);
  vipMark_.setVisible(goods.vipflag == 1);
  noSaleMark_.setVisible(goods.notsale == 1);
  // Has to follow the setVisible() calls, since layOut() goes by what is visible.
  layOut(content.height);
  // In the cart the cell leaves touches to its children; elsewhere it takes them itself, as a
  // whole.
  setChildrenTakeTouches(content.isInCart);
  setTakesTouches(!content.isInCart);
  content.isInCart ? add(cancelBtn_) : remove(cancelBtn_);
}
