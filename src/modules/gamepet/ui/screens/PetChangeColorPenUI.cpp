/*
 * Shows the pens in rows and, once one is chosen, a strip of its shades with a marker to drag
 * along. A tap leads through choose() to setColor(), which paints the strip and picks the first
 * shade; from then on the finger's moves pick others. A newly picked shade goes out as
 * ClickColorPenEvent, which the outer sprite relays, and the OK button sends pen and shade
 * together as BuyColorQDEvent.
 */
#include "gamepet/ui/screens/PetChangeColorPenUI.h"

#include <cmath>

#include "platform/view/Stage.h"
#include "terms/Terms.h"
#include "widgets/ButtonUI.h"

namespace gamepet {

namespace {
constexpr int kPensInRow = 6;
constexpr double kStepX = 90, kStepY = 112, kPens = 73;
constexpr double kInfo = 232, kHint = 280;
constexpr QPointF kShades(20, 242), kPriceIcon(458, 268), kPrice(494, 262);
constexpr double kOkBtn = 376;
// Of the shades
constexpr double kWidth = 38, kHeight = 66, kStep = 42, kRim = 2;
constexpr double kBesideSelector = 16;  // where a finger still catches it
}  // namespace

PetColorInfoUI::PetColorInfoUI() {
  swatches_.ignoreTouches();
  add(swatches_);
  selector_.setChildrenTakeTouches(false);
  selector_.setTouchMargin(kBesideSelector);
  // Half its width to the left, so that the selector's own x is the middle of the marker.
  selectorPicture_.moveTo(-std::round(selectorPicture_.width() / 2), 0);
  selector_.add({selectorPicture_, bgColor_});
  add(selector_);
  selector_.listen(touch::kDown, this, &PetColorInfoUI::touchBegin);
}

void PetColorInfoUI::setColor(const ColorPen& pen) {
  pen_ = pen;
  swatches_.clear();
  for (int i = 0; i < PetColors::kShades; ++i) {
    // A black block with the shade laid 2 inside it leaves a rim on all four sides.
    swatches_.fillRect({i * kStep, 0, kWidth, kHeight}, Qt::black);
    swatches_.fillRect({i * kStep + kRim, kRim, kWidth - 2 * kRim, kHeight - 2 * kRim},
                       QColor(PetColors::rgb(pen.shade(i)).value_or(0)));
  }
  // Forgets the old index; otherwise a marker already at 0 would make showColorChoseUI() return
  // early, with the old pen's colour in it and no event for the new one.
  index_ = -1;
  showColorChoseUI(0);
}

void PetColorInfoUI::showColorChoseUI(int index) {
  // A finger beyond either end of the strip holds the marker at the first or last shade. The check
  // after it keeps a drag within one shade from raising the event again.
  index = std::clamp(index, 0, PetColors::kShades - 1);
  if (index == index_) return;
  index_ = index;
  // The middle of the shade's lower edge: index 3 gives x = 3 * 42 + 19 = 145, y = 66.
  selector_.moveTo(index * kStep + kWidth / 2, kHeight);
  bgColor_.clear();
  bgColor_.fillCircle({0, selectorPicture_.height() * 0.6}, selectorPicture_.width() * 0.28,
                      QColor(PetColors::rgb(getColorValue()).value_or(0)));
  raise(ClickColorPenEvent({.colorValue = getColorValue()}));
}

void PetColorInfoUI::touchBegin(const TouchEvent& event) {
  finger_ = event.id;
  // Listens at the root, so the drag goes on when the finger slides off the marker. The id kept in
  // finger_ tells this finger from others on the screen.
  stage()->root.listen(touch::kMove, this, &PetColorInfoUI::follow);
  stage()->root.listen(touch::kUp, this, [this](const TouchEvent& event) {
    if (event.id == finger_) touchEnd();
  });
}

void PetColorInfoUI::follow(const TouchEvent& event) {
  // The position is brought into this sprite's coordinates first: x = 130 gives floor(129 / 42) =
  // 3, the fourth shade.
  if (event.id == finger_ && stage())
    showColorChoseUI(int(std::floor((fromStage(event.stage).x() - 1) / kStep)));
}

void PetColorInfoUI::touchEnd() {
  finger_ = -1;
  if (!stage()) return;
  stage()->root.unlisten(touch::kMove, this);
  stage()->root.unlisten(touch::kUp, this);
}

// hint_ takes its width from infoBackground_, which must stay declared before it in the class to
// be built first.
PetChangeColorPenUI::PetChangeColorPenUI()
    : hint_({.size = 26, .align = TextStyle::Align::Center}, infoBackground_.width()),
      price_({.size = 26, .bold = true, .outline = TextStyle::Outline::Thin}),
      okBtn_({"gamepet", "QDBtnPic"}) {
  for (int i = 0; i < PetColors::kColors; ++i) {
    Cell& cell = cells_[i];
    cell.pen.show("gamepet", QString("Color%1BtnPic").arg(i + 1));
    cell.pen.moveTo(centred(cell.pen.width(), cell.selection.width()),
                    centred(cell.pen.height(), cell.selection.height()));
    cell.add({cell.selection, cell.pen});
    cell.setChildrenTakeTouches(false);
    // The pen with i = 7 stands second in the second row, at x = 73 + 90 = 163, y = 112. Pens are
    // numbered from 1, in picture names as in choose().
    cell.moveTo(kPens + i % kPensInRow * kStepX, i / kPensInRow * kStepY);
    onSoundingClick(cell, this, [this, i] { choose(i + 1); });
    add(cell);
  }
  price_.setText(QString::number(terms::COLOR_PRICE));
  arrange({{infoBackground_, {0, kInfo}},
           {shades_, kShades},
           {priceIcon_, kPriceIcon},
           {price_, kPrice},
           {okBtn_, {centred(okBtn_.width(), infoBackground_.width()), kOkBtn}}});
  hint_.setText("Pick a pen, then slide along its shades.");
  hint_.setY(kHint);
  add(hint_);
  initColorPenFun();
  relay(shades_, {ClickColorPenEvent::kType});
  okBtn_.onClick(this, [this] {
    // The button is hidden until choose() has run, so pen_ is a real number here and not its
    // initial 0.
    raise(BuyColorQDEvent({.colorId = ColorPen{pen_}.id(), .colorValue = shades_.getColorValue()}));
  });
}

void PetChangeColorPenUI::initColorPenFun() {
  hint_.setVisible(true);
  for (Cell& cell : cells_) cell.selection.setVisible(false);
  for (Sprite* part : Sprites{&infoBackground_, &shades_, &priceIcon_, &price_, &okBtn_})
    part->setVisible(false);
}

void PetChangeColorPenUI::choose(int pen) {
  pen_ = pen;
  hint_.setVisible(false);
  for (int i = 0; i < PetColors::kColors; ++i) cells_[i].selection.setVisible(i + 1 == pen);
  for (Sprite* part : Sprites{&infoBackground_, &shades_, &priceIcon_, &price_, &okBtn_})
    part->setVisible(true);
  // Tapping the pen already in hand also comes here and sends its shades back to the first.
  shades_.setColor({pen});
}

}  // namespace gamepet
