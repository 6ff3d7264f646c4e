/*
 * Lays out the panel with the title, the note and two medicine buttons over a shade, and shows or
 * hides it. The constructor places everything once, and a click on a medicine is raised as an
 * event of the panel itself. setShown then switches the visibility and creates or drops the
 * angel's clip, so the clip exists only while the panel is shown.
 */
#include "gamepet/ui/lobby/PetDeathTipUI.h"

#include "rules/ApplicationConst.h"
#include "terms/Terms.h"
#include "widgets/OnStage.h"

namespace gamepet {

namespace {

constexpr double kShade = 0.5;
constexpr double kTop = 301, kDeathMC = 700;  // below the top
constexpr double kTitle = 24, kNote = 100, kMargin = 40, kButtons = 236, kBetweenButtons = 40;
constexpr QPointF kCurrency(104, 53), kPrice(140, 49);  // on a button
// Also on a button, like the two points above.
constexpr double kNameX = 66, kName = 14;

}  // namespace

// The name's box runs from kNameX to the right edge of the button, so its width is taken from the
// button. That relies on button being declared before name in the struct, since members are built
// in that order.
PetDeathTipUI::Medicine::Medicine(const QString& picture, const QString& currencyIn, const QString& nameIn,
                                  int priceIn)
    : button({"gamepet", picture + "NormalPic"}),
      currency("gamepet", currencyIn),
      name({.size = 25, .bold = true, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin},
           button.width() - kNameX),
      price({.size = 25, .bold = true, .outline = TextStyle::Outline::Thin}) {
  name.setText(nameIn);
  price.setText(QString::number(priceIn));
}

PetDeathTipUI::PetDeathTipUI()
    : title_({.size = 34, .bold = true, .align = TextStyle::Align::Center}),
      note_({.size = 26, .align = TextStyle::Align::Center, .lineSpacing = 4}),
      ordinary_("PuyaoBtn", "XiaoYinBiIconPic", "Ordinary", terms::PUTONG_YAO_PRICE),
      advanced_("GaoyaoBtn", "XiaoJinDouIconPic", "Advanced", terms::GAOJI_YAO_PRICE) {
  shade_.setAlpha(kShade);
  add(shade_);
  const double left = centredOnStage(background_);
  background_.moveTo(left, kTop);
  title_.setBox(background_.width());
  title_.setText("Veterinary Angel");
  title_.moveTo(left, kTop + kTitle);
  // Narrower by a margin on both sides, so the centred note keeps the same middle as the title.
  note_.setBox(background_.width() - 2 * kMargin);
  note_.setText("Urgent! Urgent! Urgent!\nYour pet is sick and choose pills to cure it.");
  note_.moveTo(left + kMargin, kTop + kNote);
  // An empty sprite that holds the angel's place, at half the screen's width. The clip comes and
  // goes inside it, so neither its position nor its turn among the panel's children, before the
  // buttons, has to be restored.
  angelPlace_.moveTo(ApplicationConst::SCREEN_WIDTH / 2, kTop + kDeathMC);
  add({background_, title_, note_, angelPlace_});
  for (Sprite* part : Sprites{&title_, &note_, &angelPlace_}) part->ignoreTouches();

  // Both buttons and the gap between them are centred as one block, so the pair stays in the
  // middle even when the pictures differ in width.
  const double width = ordinary_.button.width() + kBetweenButtons + advanced_.button.width();
  double x = left + centred(width, background_.width());
  for (const auto& [medicine, event] :
       {std::pair(&ordinary_, "ClickPuyaoBtnEvent"), {&advanced_, "ClickGaoyaoBtnEvent"}}) {
    const std::pair<Sprite*, QPointF> parts[] = {{&medicine->button, {}},
                                                 {&medicine->name, {kNameX, kName}},
                                                 {&medicine->currency, kCurrency},
                                                 {&medicine->price, kPrice}};
    for (const auto& [part, place] : parts) {
      part->moveTo(x + place.x(), kTop + kButtons + place.y());
      // Name, currency and price lie on the button; they let touches pass so that the whole button
      // can be pressed.
      if (part != &medicine->button) part->ignoreTouches();
      add(*part);
    }
    medicine->button.onClick(this, event);
    x += medicine->button.width() + kBetweenButtons;
  }
}

void PetDeathTipUI::setShown(bool isShown) {
  setVisible(isShown);
  // The visibility is set before this check, so a first setShown(false) still hides the panel
  // although there is no clip yet. A repeated setShown(true) keeps the running clip.
  if (isShown == (deathMC_ != nullptr)) return;
  deathMC_ = isShown ? std::make_unique<SeenClip>("DeathMC") : nullptr;
  if (deathMC_) angelPlace_.add(*deathMC_);
}

}  // namespace gamepet
