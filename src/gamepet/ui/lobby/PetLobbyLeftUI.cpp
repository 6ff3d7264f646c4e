/*
 * Lays out the lobby's buttons and turns a click on each into its own event for whoever listens to
 * this sprite. Four buttons form a row, while maoxian_ keeps its own place beside the huoShanMC_
 * animation. Marks and the egg count lie over the buttons and ignore touches, so a tap on them
 * still reaches the button below.
 */
#include "gamepet/ui/lobby/PetLobbyLeftUI.h"

#include "common/CommonEventName.h"

namespace gamepet {

namespace {
constexpr double kRowX = 10, kRowY = 400, kGap = 25, kHuoShanY = 50;
constexpr QPointF kMark(84, -8), kCount(88, 88);  // on a button
constexpr double kCountWidth = 60;
}  // namespace

PetLobbyLeftUI::PetLobbyLeftUI()
    : count_({.size = 20, .bold = true, .align = TextStyle::Align::Center}, kCountWidth) {
  double x = kRowX;
  // Each button starts where the one before it ends plus kGap: with a first width of 100, the
  // second stands at 10 + 100 + 25 = 135.
  for (Way* const way : {&shop_, &colors_, &jiyang_, &tujian_}) {
    way->button.moveTo(x, kRowY);
    way->tanhaoPic.moveTo(x + kMark.x(), kRowY + kMark.y());
    x += way->button.width() + kGap;
  }
  for (const auto& [way, event] : {std::pair(&maoxian_, "ClickMaoxianBtnEvent"),
                                   {&shop_, "ClickShopBtnEvent"},
                                   {&colors_, "ClickChangecolorBtnEvent"},
                                   {&jiyang_, "ClickJiyangBtnEvent"},
                                   {&tujian_, "ClickTujianBtnEvent"}}) {
    add(way->button);
    way->button.listen(CommonEventName::CommonBtnClickEvent, this, [this, event] { raise(event); });
    way->tanhaoPic.ignoreTouches();
    way->tanhaoPic.setVisible(false);
  }
  // The marks are added after all the buttons, so that a neighbour in the row does not cover them.
  for (Way* const way : {&colors_, &jiyang_, &tujian_}) add(way->tanhaoPic);
  huoShanMC_.setY(kHuoShanY);
  countBackground_.moveTo(shop_.button.x() + kCount.x(), kRowY + kCount.y());
  // Centres the text field on its background even when it is the wider one: a background 40 wide
  // gives (40 - 60) / 2, so the field starts 10 to its left.
  count_.moveTo(countBackground_.x() + (countBackground_.width() - kCountWidth) / 2,
                countBackground_.y() + 2);
  for (Sprite* part : std::initializer_list<Sprite*>{&huoShanMC_, &countBackground_, &count_}) {
    part->ignoreTouches();
    add(*part);
  }
  setPetEggCountInShopBtnFun(0);
}

// The shop button is left alone here and so stays in every mode; with SHOP it is the only one.
void PetLobbyLeftUI::showButtons(Buttons buttons) {
  for (Way* const way : {&colors_, &jiyang_, &tujian_}) way->button.setVisible(buttons == ALL);
  const bool hasAdventure = buttons != SHOP;
  maoxian_.button.setVisible(hasAdventure);
  huoShanMC_.setVisible(hasAdventure);
  hasAdventure ? huoShanMC_.playFrom(1) : huoShanMC_.stopAt(1);
}

// Ids are compared whole, so "6,8" marks tujian_ and jiyang_ and clears the mark of colors_, while
// "16" marks nothing.
void PetLobbyLeftUI::showTanhaoPic(const QString& guiding) {
  const QStringList ids = guiding.split(',');
  tujian_.tanhaoPic.setVisible(ids.contains("6"));
  colors_.tanhaoPic.setVisible(ids.contains("7"));
  jiyang_.tanhaoPic.setVisible(ids.contains("8"));
}

void PetLobbyLeftUI::setPetEggCountInShopBtnFun(int count) {
  count_.setText(count > 99 ? "99+" : QString::number(count));
  for (Sprite* part : std::initializer_list<Sprite*>{&countBackground_, &count_}) part->setVisible(count > 0);
}

}  // namespace gamepet
