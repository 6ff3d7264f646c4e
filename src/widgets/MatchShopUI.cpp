/*
 * A dialog that sells up to four goods in two columns. showWuPin() fills the cells, a tap chooses
 * one or gives it up, and buy() sends the id of the chosen good; answered() then raises the events
 * for the rest of the screen and tells the player the result. The cells are made once and filled
 * again for new goods, so chosen_ may point to one of them for as long as the dialog lives.
 */
#include "widgets/MatchShopUI.h"

#include <cmath>

#include "rules/event/Events.h"
#include "widgets/BtnSoundHelper.h"
#include "widgets/LineUI.h"
#include "widgets/PressAndHold.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
constexpr int kMostCells = 4, kHold = 500;
constexpr int kColumns = 2;
constexpr double kMiddleOfWindow = 625;
constexpr double kCellStepX = 222, kCellStepY = 236;
// In a cell of 208 by 222
constexpr double kCellMiddle = 111, kMiddle = 104, kPriceLine = 16, kPriceGap = 8, kPicture = 112,
                 kCaptionLine = 176;
constexpr double kInUseMiddle = 146;
constexpr double kNoteHeight = 36;

const QString kAction = "BuyCompetitionProp", kShortOfDiamonds = "5";
}  // namespace

class MatchShopUI::Cell : public Sprite {
 public:
  Cell(const QString& package, std::function<void()> hold)
      : hold_(*this, kHold, std::move(hold)),
        package_(package),
        background_(package, "PKShangPinNormalBGPic"),
        frame_(package, "PKShangPinPressedBGPic"),
        price_({.size = 27, .bold = true}),
        caption_({.size = 25, .color = QColor(0xFFE9C0), .align = TextStyle::Align::Center},
                 2 * kMiddle - 16) {
    for (Sprite* part : Sprites{&background_, &frame_, &currency_, &price_, &picture_, &caption_, &inUse_}) {
      // The background alone takes the touches of a cell.
      if (part != &background_) part->ignoreTouches();
      add(*part);
    }
    caption_.moveTo(8, kCaptionLine);
    setChosen(false);
  }

  void show(const Good& shown) {
    good = shown;
    // A price shows only if the other one is "0": a goldPrice of "0" and a sliverPrice of "500"
    // give 500 with XiaoYinBiIconPic. If neither is "0", the cell has no price and no icon.
    const bool isDiamonds = good.sliverPrice == "0", isGold = good.goldPrice == "0";
    const QString price = isGold ? good.sliverPrice : isDiamonds ? good.goldPrice : QString();
    currency_.show(package_, price.isEmpty() ? QString() : isGold ? "XiaoYinBiIconPic" : "XiaoJinDouIconPic");
    price_.setText(price);
    // Icon, gap and price are centred as one: 24 + 8 + 60 = 92 units begin at 104 - 46 = 58.
    const double left = std::round(kMiddle - (currency_.width() + kPriceGap + price_.textWidth()) / 2);
    currency_.moveTo(left, kPriceLine + centred(currency_.height(), price_.textHeight()));
    price_.moveTo(left + currency_.width() + kPriceGap, kPriceLine);
    place(picture_, good.picture, kPicture);
    caption_.setText(good.caption);
    place(inUse_, good.isInUse ? "ShiYongZhongIconPic" : QString(), kInUseMiddle);
  }
  void setChosen(bool isChosen) {
    if (isChosen != frame_.isVisible()) forgetPress();
    frame_.setVisible(isChosen);
  }

  Good good;

 private:
  PressAndHold hold_;
  void place(Picture& picture, const QString& name, double middle) {
    picture.show(package_, name);
    picture.moveTo(std::round(kMiddle - picture.width() / 2), std::round(middle - picture.height() / 2));
  }

  QString package_;
  Picture background_, frame_, currency_, picture_, inUse_;
  TextField price_;
  LineUI caption_;
};

MatchShopUI::MatchShopUI(const QString& package, const Words& words, double top)
    : DialogUI({.package = package, .background = "MaiPiaoBGPic", .shade = 0, .middle = kMiddleOfWindow}),
      package_(package),
      words_(words),
      top_(top),
      goumaiBtn_({package, "PKGouMaiNormalBtn"}),
      note_(28, QColor(kInk)) {
  addCloseButton();
  placeAtBottom(goumaiBtn_);
  // The choice does not outlast the showing: the dialog comes back with nothing chosen.
  listen(kWentOffScreen, this, [this] { choose(nullptr); });
  goumaiBtn_.onClick(this, &MatchShopUI::buy);
  for (int i = 0; i < kMostCells; ++i) {
    // The note is read when the hold is over, so it belongs to the good that the cell shows by
    // then.
    cells_.push_back(
        std::make_unique<Cell>(package, [this, i] { tip_.showOver(*cells_[i], cells_[i]->good.note); }));
    Cell& cell = *cells_.back();
    cell.listen(touch::kDown, this, [] { BtnSoundHelper::playBtnSound(); });
    cell.listen(touch::kClick, this, [this, &cell] { choose(chosen_ == &cell ? nullptr : &cell); });
    for (const QString& end : {touch::kUp, touch::kLeave})
      cell.listen(end, this, [this] { tip_.setTipText({}); });
  }
}

// Defined here because destroying the cells needs the whole of Cell, which only this place knows.
MatchShopUI::~MatchShopUI() = default;

void MatchShopUI::showWuPin(const QList<Good>& goods) {
  // Noted before the cells are filled anew. The same good may come back in another cell, so it is
  // its id that is looked for, not the cell.
  const QString wanted = chosen_ ? chosen_->good.id : QString();
  choose(nullptr);
  const int count = std::min(int(goods.size()), kMostCells), rows = (count + kColumns - 1) / kColumns;
  const double above = background_.y() + top_, gap = kCellStepY - 2 * kCellMiddle;
  // Centres the rows between the top and the button; the last row has no gap below it, so one is
  // given back. With 500 above, the button at 1000 and two rows this is (1500 - 472 + 14) / 2 =
  // 521, which leaves 21 units on either side.
  const double top = (above + goumaiBtn_.y() - rows * kCellStepY + gap) / 2;
  for (int i = 0; i < kMostCells; ++i) {
    Cell& cell = *cells_[i];
    // Also those beyond the count come off, or they would go on showing old goods.
    remove(cell);
    if (i >= count) continue;
    cell.show(goods[i]);
    // columns counts the cells of this row. Of three goods the last has i = 2 and column 0, so
    // min(2, 3 - 2 + 0) = 1, and it stands alone in the middle.
    const int column = i % kColumns, columns = std::min(kColumns, count - i + column);
    const double left = (background_.width() - 2 * kMiddle - (columns - 1) * kCellStepX) / 2;
    cell.moveTo(std::round(background_.x() + left + column * kCellStepX),
                std::round(top + i / kColumns * kCellStepY));
    add(cell);
    // A good that has come into use meanwhile is not chosen again.
    if (cell.good.id == wanted && !cell.good.isInUse) choose(&cell);
  }
  // Without goods rows is 0, and top lies 7 units below the middle of the free room.
  note_.setY(std::round(top - kNoteHeight / 2));
  note_.showEmpty(goods.isEmpty() ? "Nothing is on sale right now." : QString());
  // Added after the cells, to lie above them.
  add({note_, tip_});
  tip_.setTipText({});
}

void MatchShopUI::showIn(const QString& background) {
  background_.show(package_, background);
  // The new picture may have another height; its middle stays where it was, and the buttons are
  // placed after it.
  background_.setY(std::round(kMiddleOfWindow - background_.height() / 2));
  placeAtBottom(goumaiBtn_);
  addCloseButton();
}

void MatchShopUI::choose(const Cell* chosen) {
  chosen_ = chosen;
  for (const auto& cell : cells_) cell->setChosen(cell.get() == chosen);
  // With nothing chosen the button stays enabled, so that buy() can tell the player to choose
  // first.
  goumaiBtn_.setEnabled(!chosen || !chosen->good.isInUse);
}

void MatchShopUI::buy() {
  if (!chosen_) return PublicCommonUICollection::setCommonPromptMessage(Characters::NOTHING_CHOSEN);
  web_.payBody(kAction, WebActions::body(WebActions::kByPassword, {chosen_->good.id}, "ROOT", "item"),
               [this](const XmlNode& answer) { answered(answer); }, {.subject = words_.goods});
}

void MatchShopUI::answered(const XmlNode& answer) {
  const QString code = answer.text("message");
  // Comes before the other refusals, because this one is raised for others to handle and shows no
  // words here.
  if (code == kShortOfDiamonds) return raise("MoneyNotEnough");
  // The words begin with code 1: "3" takes the entry at 2.
  if (code != "0") return WebActions::showRefusal(words_.refusals.value(code.toInt() - 1));
  raise(
      MoneyOrSilverChangeEvent({.totlemoney = answer.text("iMoney"), .totlesilver = answer.text("iSilver")}));
  // The event only points to the answer, which belongs to the caller: a listener copies what it
  // wants to keep.
  raise(BoughtEvent({.answer = &answer}));
  PublicCommonUICollection::showMessage(words_.success);
}
