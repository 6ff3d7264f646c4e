/*
 * Builds the lobby's buttons, each with a mark that can be switched on, and turns their clicks
 * into events of this sprite. The shop, colours, fostering and atlas buttons form a row; the
 * adventure button stands apart with its volcano. Three independent setters decide which buttons
 * show, which carry a mark, and what egg count the shop wears.
 */
#include "gamepet/ui/lobby/PetLobbyLeftUI.h"

namespace gamepet {

namespace {
constexpr double kRowX = 10, kRowY = 400, kGap = 25, kHuoShanY = 50;
constexpr QPointF kMark(84, -8), kCount(88, 88);  // on a button
constexpr double kCountWidth = 60;
}  // namespace

PetLobbyLeftUI::Way::Way(const QString& picture) : button({"gamepet", picture + "NormalPic"}) {
  tanhaoPic.moveTo(kMark);
  tanhaoPic.ignoreTouches();
  tanhaoPic.setVisible(false);
  add({button, tanhaoPic});
}

PetLobbyLeftUI::PetLobbyLeftUI()
    : count_({.size = 20, .bold = true, .align = TextStyle::Align::Center}, kCountWidth) {
  double x = kRowX;
  // The shop comes first, so hiding the others leaves no gap before it.
  for (Way* const way : {&shop_, &colors_, &jiyang_, &tujian_}) {
    way->moveTo(x, kRowY);
    x += way->button.width() + kGap;
  }
  for (const auto& [way, event] : {std::pair(&maoxian_, "ClickMaoxianBtnEvent"),
                                   {&shop_, "ClickShopBtnEvent"},
                                   {&colors_, "ClickChangecolorBtnEvent"},
                                   {&jiyang_, "ClickJiYangBtnEvent"},
                                   {&tujian_, "ClickTujianBtnEvent"}}) {
    add(*way);
    way->button.onClick(this, event);
  }
  const double width = maoxian_.button.width();  // the volcano was drawn for it
  // Centred by its scaled width. As a child of the adventure button's sprite, it is hidden
  // together with it.
  huoShanMC_.moveTo(centred(width * huoShanMC_.scaleX(), width), kHuoShanY);
  maoxian_.add(huoShanMC_);
  // The number's box shares the middle of its background even if it is wider: on one 40 wide it
  // starts (40 - 60) / 2 = -10 from the left edge.
  shop_.arrange({{countBackground_, kCount},
                 {count_, {kCount.x() + (countBackground_.width() - kCountWidth) / 2, kCount.y() + 2}}});
  for (Sprite* part : Sprites{&huoShanMC_, &countBackground_, &count_}) part->ignoreTouches();
  setPetEggCountInShopBtnFun(0);
}

void PetLobbyLeftUI::showButtons(Buttons buttons) {
  // The shop is never hidden here. ALL shows everything, SHOP leaves the shop alone, and any other
  // value leaves the shop and the adventure.
  for (Way* const way : {&colors_, &jiyang_, &tujian_}) way->setVisible(buttons == ALL);
  maoxian_.setVisible(buttons != SHOP);
}

void PetLobbyLeftUI::showTanhaoPic(const QString& guiding) {
  // Whole ids are compared: "6,8" marks the atlas and fostering, while a step such as "2_1" or an
  // empty text clears all three marks.
  const QStringList ids = guiding.split(',');
  for (const auto& [way, id] : {std::pair(&tujian_, "6"), {&colors_, "7"}, {&jiyang_, "8"}})
    way->tanhaoPic.setVisible(ids.contains(id));
}

void PetLobbyLeftUI::setPetEggCountInShopBtnFun(int count) {
  // 99 is still written out, 100 becomes "99+" to fit the small box, and at 0 the badge
  // disappears.
  count_.setText(count > 99 ? "99+" : QString::number(count));
  for (Sprite* part : Sprites{&countBackground_, &count_}) part->setVisible(count > 0);
}

}  // namespace gamepet
