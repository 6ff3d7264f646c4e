/*
 * Draws one species at a time from a list that setAllData() hands over, and turns through it in a
 * circle. The arrows go through turnTo(), which wraps the index, while showPet() looks an id up;
 * both end in showPage(), which fills all parts from the entry at page_. Text, number and stars
 * are shown for a species the player never had, but its picture gives way to a placeholder.
 */
#include "gamepet/ui/screens/PetJieShaoUI.h"

#include <cmath>

#include "gamepet/PetSpecies.h"
#include "gamepet/ui/screens/ScreenParts.h"

namespace gamepet {

namespace {
constexpr QPointF kTitle(215, 30), kTreeBtn(574, 10), kPanel(25, 120), kPager(49, 772);
constexpr QPointF kPicture(345, 284);
constexpr double kUnknownScale = 2.2;
constexpr QPointF kCount(560, 150);
constexpr double kLeft = 52, kName = 450, kNumber = 496, kStars = 544, kStage = 590;
constexpr QRectF kIntroduction(316, 450, 320, 270);
}  // namespace

// The name gets 316 - 52 - 8 = 256 of width, so it ends 8 before the introduction. count_ is as
// wide as countBackground_, which has to be declared before it.
PetJieShaoUI::PetJieShaoUI()
    : count_({.size = 26, .bold = true, .align = TextStyle::Align::Center}, countBackground_.width()),
      name_({.size = 26, .bold = true}, kIntroduction.x() - kLeft - 8),
      number_({.size = 24, .bold = true}),
      stageName_({.size = 24, .bold = true}),
      introduction_({.size = 24, .lineSpacing = 4}, kIntroduction.width() - 16),
      introductionArea_(kIntroduction.width(), kIntroduction.height()),
      treeBtn_({"gamepet", "PetTreeBtnPic"}) {
  unknown_.setScale(kUnknownScale);
  // This is also the order of adding, so the panel comes before what stands on it.
  const std::pair<Sprite*, QPointF> parts[] = {
      {&title_, kTitle},
      {&panel_, kPanel},
      {&unknown_, kPicture - QPointF(unknown_.width(), unknown_.height()) / 2},
      {&egg_, kPicture},
      {&figure_, kPicture},
      {&countBackground_, kCount},
      {&count_, kCount + QPointF(0, (countBackground_.height() - 34) / 2)},
      {&name_, {kLeft, kName}},
      {&number_, {kLeft, kNumber}},
      {&stars_, {kLeft, kStars}},
      {&stage_, {kLeft, kStage}},
      {&stageName_, {kLeft, kStage}},
      {&introductionArea_, kIntroduction.topLeft()},
      {&pager_, kPager},
      {&treeBtn_, kTreeBtn}};
  for (const auto& [part, place] : parts) {
    part->moveTo(std::round(place.x()), std::round(place.y()));
    add(*part);
  }
  introductionArea_.content.add(introduction_);
  pager_.listen("ClickPrevPageBtnEvent", this, [this] { turnTo(page_ - 1); });
  pager_.listen("ClickNextPageBtnEvent", this, [this] { turnTo(page_ + 1); });
  treeBtn_.onClick(this, "ClickPetTreeBtnEvent");
}

void PetJieShaoUI::setAllData(const QList<AtlasEntry>& pets) {
  pets_ = pets;
  // Goes through turnTo() to bring the index into the new list: page 9 of a list that now has 8
  // entries becomes page 1. An empty list leaves the drawn page as it was.
  turnTo(page_);
}

void PetJieShaoUI::showPet(int petId) {
  // An id that is not in the list leaves page_ unchanged, and that page is drawn again.
  for (int i = 0; i < pets_.size(); ++i)
    if (pets_[i].species.id == petId) page_ = i;
  showPage();
}

void PetJieShaoUI::turnTo(int page) {
  if (pets_.isEmpty()) return;
  // The size is added first because % keeps the sign of a negative number: with 12 pets, -1
  // becomes 11 and 12 becomes 0.
  page_ = int((page + pets_.size()) % pets_.size());
  showPage();
}

void PetJieShaoUI::showPage() {
  // value() yields a default entry when page_ is outside the list, as with an empty one.
  const auto& [species, count] = pets_.value(page_);
  pager_.setContentText(page_ + 1, int(pets_.size()));
  const int id = species.id.value_or(0), level = species.level.value_or(-1);
  const bool isOwned = count > 0;
  unknown_.setVisible(!isOwned);
  // Level 0 is drawn as an egg. A missing level was turned into -1 above, so it counts as a
  // figure.
  egg_.show(isOwned && level == 0 ? id : 0);
  figure_.clear();
  if (isOwned && level != 0) figure_.show(id);
  countBackground_.setVisible(isOwned);
  count_.setText(isOwned ? QString::number(count) : QString());
  name_.setText(species.name);
  number_.setText("No. " + QString::number(species.number.value_or(0)));
  stageName_.setText(PetSpecies::stageName(species));
  stage_.setGrowthInfo(level);
  // Must follow setGrowthInfo(), as the width shown depends on the level.
  stageName_.setX(kLeft + stage_.shownWidth());
  introduction_.setText(species.introduction);
  introductionArea_.scrollTo(0);
  stars_.show(species.starlevel.value_or(0));
}

}  // namespace gamepet
