/*
 * Shows the family tree of one egg at a time, with a pager to turn between eggs. setAllData keeps
 * all entries and picks out those of level 0, which become the pages. For each page the entries of
 * the egg's type are gathered, their number selects a shape from a fixed table, and place() puts
 * each form into the cell that the shape gives it. The cells are made once and refilled for each
 * page, so their handlers ask for the species only when they fire.
 */
#include "gamepet/ui/screens/PetTreeUI.h"

#include <cmath>

#include "gamepet/ui/screens/ScreenParts.h"
#include "widgets/ButtonUI.h"

namespace gamepet {

namespace {
constexpr int kHold = 500;  // until the name shows
constexpr QPointF kTitle(215, 30), kAboutBtn(574, 10), kName(245, 88), kTree(42, 30), kPager(49, 772);
constexpr double kTreeScale = 1.25;
// On a cell
constexpr double kMiddle = 40, kStrip = 40;
constexpr double kRaised = 33;  // the places in the table are above the middle of the picture
}  // namespace

// Where a family of this size stands. A branch is a form with so many children, side by side from the first.
struct PetTreeUI::Shape {
  // `firstChild` and `form` are slots, which index both `places` and the cells of the tree. The
  // children take `children` slots in a row from `firstChild`.
  struct Branch {
    int children, firstChild, form;
  };
  int familySize;
  const char* branchesPicture;
  double left;
  QPointF branchesPlace;
  std::vector<QPointF> places;
  std::vector<Branch> branches;
  int infant, egg;
};

// Within a shape each branch needs its own number of children, because place() tells branches
// apart by that alone. In the family of nine, the form with three children takes slot 5 and they
// take 0 to 2, the form with two takes 6 and they take 3 and 4, and infant and egg fill 7 and 8.
// The number of places equals familySize and must not exceed kMostCells.
const PetTreeUI::Shape PetTreeUI::kShapes[] = {
    {.familySize = 4,
     .branchesPicture = "TreeMode1Pic",
     .left = 154,
     .branchesPlace = {96, 165},
     .places = {{60, 130}, {60, 265}, {60, 400}, {60, 528}},
     .branches = {{1, 0, 1}},
     .infant = 2,
     .egg = 3},
    {.familySize = 9,
     .branchesPicture = "TreeMode2Pic",
     .left = 0,
     .branchesPlace = {0, 165},
     .places = {{0, 132},
                {98, 132},
                {196, 132},
                {303, 132},
                {404, 132},
                {96, 271},
                {340, 271},
                {208, 409},
                {208, 532}},
     .branches = {{3, 0, 5}, {2, 3, 6}},
     .infant = 7,
     .egg = 8},
    {.familySize = 6,
     .branchesPicture = "TreeMode3Pic",
     .left = 69,
     .branchesPlace = {55, 165},
     .places = {{44, 128}, {149, 128}, {253, 128}, {148, 281}, {148, 410}, {148, 530}},
     .branches = {{3, 0, 3}},
     .infant = 4,
     .egg = 5},
};

PetTreeCellInfoUI::PetTreeCellInfoUI() {
  arrange({{level_, {std::round(kMiddle - level_.width() / 2), kStrip}},
           {picture_, {kMiddle, 0}},
           {unknown_, {std::round(kMiddle - unknown_.width() / 2), std::round(-unknown_.height() / 2)}},
           {stars_,
            {std::round(kMiddle - stars_.width() / 2),
             std::round(kStrip + (level_.height() - stars_.height()) / 2)}}});
  setChildrenTakeTouches(false);
}

void PetTreeCellInfoUI::setPetTreeInfo(const AtlasEntry& pet) {
  // Kept even for a form that the player never had: its picture and stars are passed 0, but a tap
  // still raises its id and a long touch still tells its name.
  species_ = pet.species;
  const bool isOwned = pet.count > 0;
  unknown_.setVisible(!isOwned);
  picture_.show(isOwned ? species_.id.value_or(0) : 0);
  stars_.show(isOwned ? species_.starlevel.value_or(0) : 0);
}

PetTreeUI::PetTreeUI()
    : name_({.size = 24, .bold = true, .align = TextStyle::Align::Center}, nameBackground_.width()),
      aboutBtn_({"gamepet", "PetJieShaoBtnPic"}) {
  tree_.setScale(kTreeScale);
  arrange({{title_, kTitle},
           {nameBackground_, kName},
           {name_, kName},
           {tree_, kTree},
           {pager_, kPager},
           {aboutBtn_, kAboutBtn}});
  branches_.ignoreTouches();
  for (PetTreeCellInfoUI& cell : cells_) {
    onSoundingClick(cell, this,
                    [this, &cell] { raise(ShowSpeciesEvent({.petId = cell.species().id.value_or(0)})); });
    // Holding the cell by reference works because cells_ is a fixed member array. Its name is read
    // when the time is up, as no species is set yet at this point.
    holds_.emplace_back(cell, kHold, [this, &cell] {
      add(tip_);
      tip_.showOver(cell, cell.species().name);
    });
    for (const QString& end : {touch::kUp, touch::kLeave}) cell.listen(end, this, [this] { remove(tip_); });
  }
  pager_.listen("ClickPrevPageBtnEvent", this, [this] { --page_, showPage(); });
  pager_.listen("ClickNextPageBtnEvent", this, [this] { ++page_, showPage(); });
  aboutBtn_.onClick(this, "ClickPetJieShaoBtnEvent");
}

void PetTreeUI::setAllData(const QList<AtlasEntry>& pets) {
  pets_ = pets;
  eggs_.clear();
  std::ranges::copy_if(pets_, std::back_inserter(eggs_),
                       [](const AtlasEntry& pet) { return pet.species.level == 0; });
  page_ = 0;
  showPage();
}

void PetTreeUI::showPage() {
  pager_.setContentText(page_ + 1, int(eggs_.size()));
  // With no eggs at all, value() gives a default entry instead of failing.
  const PetInfo egg = eggs_.value(page_).species;
  name_.setText(egg.name);
  name_.setY(kName.y() + centred(name_.height(), nameBackground_.height()));
  // Emptied before the shape is looked up, so a family whose size has no shape leaves the tree
  // blank, and a smaller family keeps no cells of the larger one before it.
  tree_.removeAll();
  QList<AtlasEntry> family;
  std::ranges::copy_if(pets_, std::back_inserter(family),
                       [&](const AtlasEntry& pet) { return pet.species.type == egg.type; });
  const auto shape = std::ranges::find(kShapes, int(family.size()), &Shape::familySize);
  if (shape != std::end(kShapes)) place(*shape, family);
}

void PetTreeUI::place(const Shape& shape, const QList<AtlasEntry>& family) {
  branches_.show("gamepet", shape.branchesPicture);
  branches_.moveTo(shape.left + shape.branchesPlace.x(), shape.branchesPlace.y());
  tree_.add(branches_);
  const auto put = [&](int slot, const AtlasEntry& pet) {
    PetTreeCellInfoUI& cell = cells_[slot];
    cell.setPetTreeInfo(pet);
    // Places are relative to the shape's left edge and are scaled along with the tree. The first
    // slot of the family of four lands at (154 + 60, 130 + 33), which is (214, 163).
    cell.moveTo(shape.left + shape.places[slot].x(), shape.places[slot].y() + kRaised);
    tree_.add(cell);
  };
  // Egg and infant have fixed slots, while a form of level 2 finds its slot by how many entries
  // name it as their father. Higher levels are placed only through that father, in the order of
  // the list. If the number of children fits no branch, the form and its children are left out.
  for (const AtlasEntry& pet : family) {
    if (pet.species.level == 0) put(shape.egg, pet);
    if (pet.species.level == 1) put(shape.infant, pet);
    if (pet.species.level != 2) continue;
    QList<AtlasEntry> children;
    std::ranges::copy_if(family, std::back_inserter(children),
                         [&](const AtlasEntry& child) { return child.species.fatherid == pet.species.id; });
    const auto branch = std::ranges::find(shape.branches, int(children.size()), &Shape::Branch::children);
    if (branch == shape.branches.end()) continue;
    put(branch->form, pet);
    for (int i = 0; i < branch->children; ++i) put(branch->firstChild + i, children[i]);
  }
}

}  // namespace gamepet
