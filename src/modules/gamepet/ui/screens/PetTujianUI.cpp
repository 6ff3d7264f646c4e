/*
 * Joins three views of the pet atlas on one screen: the family tree, the page of a single species,
 * and a list by category. Each of the three show methods prepares its view and hands it to
 * showView, which clears the others away, so that one is up at a time. The views raise events, and
 * the handlers set in the constructor turn these into the next view. All counts come from atlas_,
 * which maps a species id to a number.
 */
#include "gamepet/ui/screens/PetTujianUI.h"

#include "gamepet/PetSpecies.h"

namespace gamepet {

namespace {
constexpr double kMiddle = 630;
constexpr QPointF kTabs(1, -60);
constexpr double kTabGap = 8, kCloseBelow = 20;
constexpr QPointF kListTitle(215, 30), kListTreeBtn(574, 10), kPets(53, 126), kListPager(49, 772);
constexpr double kStep = 200;
constexpr int kColumns = 3;
constexpr int kNoTab = -1;
constexpr int kFirstPet = 1;
constexpr double kNumber = 10, kUnknownScale = 1.5;

TabsUI::Places tabs() {
  TabsUI::Places places;
  const char* kNames[] = {"All", "Egg", "Child", "Puberty", "Mature", "Strange"};  // as PetSpecies::Category
  // The position of a name becomes the tab's id, which showList passes on as a category, so a
  // changed order would open the wrong lists. "Egg" gets id 1 with the pictures "EggBtnPic" and
  // "EggBtnClickPic".
  for (int i = 0; i < int(std::size(kNames)); ++i) {
    const QString name = QString(kNames[i]) + "Btn";
    places.push_back({{i, name + "Pic", name + "ClickPic"}});
  }
  return places;
}
}  // namespace

PetInfoCellUI::PetInfoCellUI()
    : number_(
          {.size = 22, .bold = true, .align = TextStyle::Align::Right, .outline = TextStyle::Outline::Thin},
          background_.width() - 2 * kNumber) {
  picture_.moveTo(background_.width() / 2, background_.height() / 2);
  unknown_.setScale(kUnknownScale);
  unknown_.moveTo(centred(unknown_.width(), background_.width()),
                  centred(unknown_.height(), background_.height()));
  number_.moveTo(kNumber, kNumber);
  add({background_, unknown_, picture_, number_});
  setChildrenTakeTouches(false);
}

void PetInfoCellUI::show(const AtlasEntry& pet) {
  // A count of zero puts the unknown picture in place of the pet, but the number is shown either
  // way.
  unknown_.setVisible(!pet.count);
  picture_.show(pet.count ? pet.species.id.value_or(0) : 0);
  number_.setText(QString::number(pet.species.number.value_or(0)));
}

PetTujianUI::PetTujianUI()
    : PetScreenUI("PetTuJianBGPic", kMiddle, {"gamepet", "CloseTuJianBtnPic"}),
      tabs_("gamepet", tabs(), kTabGap),
      pets_(listPager_, {.columns = kColumns, .rows = kColumns, .stepX = kStep, .stepY = kStep}),
      listTreeBtn_({"gamepet", "PetTreeBtnPic"}) {
  list_.arrange(
      {{listTitle_, kListTitle}, {listTreeBtn_, kListTreeBtn}, {pets_, kPets}, {listPager_, kListPager}});
  addAt(closeBtn_, centred(closeBtn_.width(), background_.width()), background_.height() + kCloseBelow);
  // This first tree is built while atlas_ is still empty, so every form counts as not yet had
  // until setAllData brings the counts.
  showTree();

  tabs_.listen(this, [this](const ClickTabEvent& tab) { showList(tab.id); });
  pets_.listen(ItemList::kTap, this,
               [this](const ItemEvent& tap) { showSpecies(pets_.items[tap.index].species.id.value_or(0)); });
  tree_.listen(this, [this](const ShowSpeciesEvent& event) { showSpecies(event.petId); });
  tree_.listen("ClickPetJieShaoBtnEvent", this, [this] { showSpecies(kFirstPet); });
  species_.listen("ClickPetTreeBtnEvent", this, &PetTujianUI::showTree);
  listTreeBtn_.onClick(this, &PetTujianUI::showTree);
}

void PetTujianUI::setAllData(const QMap<int, int>& atlas) {
  atlas_ = atlas;
  const QList<AtlasEntry> all = entriesOf(PetInfoConstant::PET_INFO_ARR());
  tree_.setAllData(all);
  species_.setAllData(all);
  // Until a tab has been opened there is no category to fill the list with. After that the list is
  // refreshed even while another view is up.
  if (category_) fillList();
}

QList<AtlasEntry> PetTujianUI::entriesOf(const QList<PetInfo>& species) const {
  QList<AtlasEntry> entries;
  // A species missing from the atlas gets 0 from value(), the same as one that the player never
  // had.
  for (const PetInfo& pet : species) entries.append({pet, atlas_.value(pet.id.value_or(0))});
  return entries;
}

void PetTujianUI::fillList() {
  const QList<AtlasEntry> pets = entriesOf(PetSpecies::of(PetSpecies::Category(*category_)));
  pets_.showAll({pets.begin(), pets.end()});
}

void PetTujianUI::showView(Sprite& view, bool hasTabs) {
  // The tabs are taken off as well, since the tree goes without them, and are put back for the
  // other two views.
  for (Sprite* other : Sprites{&tree_, &species_, &list_, &tabs_}) remove(*other);
  addAt(view, 0, 0);
  if (hasTabs) addAt(tabs_, kTabs.x(), kTabs.y());
}

void PetTujianUI::showTree() {
  // Setting the data also sends the tree back to its first egg, so returning from a species does
  // not keep the page.
  tree_.setAllData(entriesOf(PetInfoConstant::PET_INFO_ARR()));
  showView(tree_, false);
}

void PetTujianUI::showList(int category) {
  // Must be set before fillList, which reads it.
  category_ = category;
  tabs_.select(category);
  fillList();
  showView(list_, true);
}

void PetTujianUI::showSpecies(int petId) {
  // No tab stands for a single species, so none stays marked. category_ is left alone and still
  // names the list that setAllData refreshes.
  tabs_.select(kNoTab);
  species_.showPet(petId);
  showView(species_, true);
}

}  // namespace gamepet
