/*
 * Shows fostered pets in a paged grid and the details of the chosen one above it. The list in
 * pets_ is the source from which fillPage() builds the grids; the calls that report one change
 * patch the existing grids instead, so the rest stay where they are. Taps and holds lead to
 * choose() and showPet(), which keeps the pet in shownPet_ for takeBack(). While on screen, a
 * timer renews the cooling pictures once a second.
 */
#include "gamepet/ui/screens/PetJiyangUI.h"

#include <cmath>

#include "gamepet/Events.h"
#include "gamepet/PetSpecies.h"
#include "terms/Terms.h"

namespace gamepet {

namespace {
constexpr double kMiddle = 736;
constexpr int kColumns = 4, kRows = 2;
constexpr double kStepX = 141, kStepY = 133;
constexpr QPointF kFigure(175, 216), kTakeBackBtn(90, 366);
constexpr double kHint = 170, kHintWidth = 230;
constexpr double kValues = 452, kValueWidth = 200;
constexpr double kNickname = 88, kBirthday = 134, kStage = 184, kStars = 230, kGrow = 274;
constexpr QPointF kHealthIcon(414, 320), kHealthTrough(452, 324), kCount(270, 436);
constexpr double kNameGap = 6;
constexpr double kRim = 3;  // of the trough
constexpr QPointF kGrids(69, 486), kPager(124, 770);
constexpr int kSecond = 1000, kMinute = 60, kHour = 3600;

// Tenths of the time, roughly: the last minute counts as one.
QString percentPicture(int seconds) {
  // Counts the steps not yet passed below: seven tenths left is within 9 and 8 and gives
  // Percent2Icon, six tenths gives Percent3Icon, and 0 meets all ten for Percent10Icon. Seven
  // tenths has no step of its own.
  constexpr int kTenth = terms::FREEZE_PET_CD / 10;
  constexpr int kSteps[] = {9 * kTenth, 8 * kTenth, 6 * kTenth, 5 * kTenth, 4 * kTenth,
                            3 * kTenth, 2 * kTenth, kTenth,     kMinute,    0};
  return QString("Percent%1Icon").arg(std::ranges::count_if(kSteps, [=](int step) {
    return seconds <= step;
  }));
}

QString tipOf(int seconds) {
  if (seconds <= 0) return {};
  if (seconds < kMinute) return "1 min for cooling.";
  if (seconds < kHour) return QString("cool \n%1 min(s)").arg(seconds / kMinute);
  // Rounded down to whole minutes: 3725 seconds reads 1 hour and 2 minutes, 7200 reads 2 hours and
  // 0 min.
  const int minutes = seconds % kHour / kMinute;
  return QString("cool \n%1 hour(s) %2")
      .arg(seconds / kHour)
      .arg(minutes ? QString("%1 min(s)").arg(minutes) : "0 min");
}
}  // namespace

PetJiyangCellUI::PetJiyangCellUI() : frame_("gamepet", "JiYangPetNormalPic") {
  picture_.moveTo(frame_.width() / 2, frame_.height() / 2);
  add({frame_, picture_, percent_, lock_});
  setChildrenTakeTouches(false);
}

void PetJiyangCellUI::show(const FosterGrid& grid) {
  // Kept so that showPercent() can work out the time again later without the grid.
  pet_ = grid.pet;
  frame_.show("gamepet", grid.isChosen ? "JiYangPetPressedPic" : "JiYangPetNormalPic");
  picture_.show(pet_ ? pet_->petid : 0);
  lock_.setVisible(grid.isLocked);
  showPercent();
}

void PetJiyangCellUI::showPercent() {
  const QString picture = pet_ ? percentPicture(pet_->freezeEnd.remaining()) : QString();
  // Called every second, so it stops here unless the picture has to change. Without a pet the name
  // is empty.
  if (picture == percent_.name()) return;
  percent_.show("gamepet", picture);
  percent_.moveTo(frame_.width() - percent_.width(), frame_.height() - percent_.height());
}

PetJiyangUI::PetJiyangUI()
    : PetScreenUI("JiYangBG", kMiddle),
      hint_({.size = 24, .align = TextStyle::Align::Center, .lineSpacing = 4}, kHintWidth),
      nickname_({.size = 24, .bold = true, .isOwn = true}, kValueWidth),
      birthday_({.size = 24, .bold = true}, kValueWidth),
      stageName_({.size = 24, .bold = true}),
      grow_({.size = 24, .bold = true}),
      health_(
          {.size = 22, .bold = true, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin},
          healthTrough_.width()),
      count_({.size = 28, .bold = true, .align = TextStyle::Align::Center}, 140),
      takeBackBtn_({"gamepet", "JiYangJieChuNormalBtn"}),
      grids_(pager_, {.columns = kColumns, .rows = kRows, .stepX = kStepX, .stepY = kStepY}),
      seconds_([this] {
        // The cast picks out the cells and passes over other children the grid may have.
        for (Sprite* cell : grids_.children())
          if (auto grid = dynamic_cast<PetJiyangCellUI*>(cell)) grid->showPercent();
      }) {
  addAt(figure_, kFigure.x(), kFigure.y());
  addAt(hint_, kFigure.x() - kHintWidth / 2, kHint);
  addAt(nickname_, kValues, kNickname);
  addAt(birthday_, kValues, kBirthday);
  addAt(stage_, kValues, kStage);
  addAt(stageName_, kValues, kStage);
  addAt(stars_, kValues, kStars);
  addAt(grow_, kValues, kGrow);
  addAt(healthIcon_, kHealthIcon.x(), kHealthIcon.y());
  addAt(healthTrough_, kHealthTrough.x(), kHealthTrough.y());
  addAt(healthBar_, kHealthTrough.x() + kRim, kHealthTrough.y() + kRim);
  addAt(health_, kHealthTrough.x(), kHealthTrough.y() - kRim);
  addAt(takeBackBtn_, kTakeBackBtn.x(), kTakeBackBtn.y());
  addAt(count_, kCount.x(), kCount.y());
  addAt(grids_, kGrids.x(), kGrids.y());
  addAt(pager_, kPager.x(), kPager.y());
  addCloseButton();
  for (TextField* line : {&nickname_, &birthday_}) line->setSingleLine(true);
  showPet({});

  grids_.listen(ItemList::kTap, this, [this](const ItemEvent& tap) { touchGrid(tap.index); });
  grids_.listen(this, [this](const CellHeldEvent& held) {
    // A held grid is chosen like a tapped one; the tip comes in addition, if a pet is there.
    if (const auto& pet = grids_.items[held.index].pet) {
      add(tip_);
      tip_.showOver(*held.cell, tipOf(pet->freezeEnd.remaining()));
    }
    choose(held.index);
  });
  grids_.listen("CellReleased", this, [this] { remove(tip_); });
  // Filling from pets_ again closes the gaps that pets taken back have left.
  for (const char* turn : {"ClickPrevPageBtnEvent", "ClickNextPageBtnEvent"})
    pager_.listen(turn, this, [this] { fillPage(grids_.page()); });
  takeBackBtn_.onClick(this, &PetJiyangUI::takeBack);
  listen(kCameOnScreen, this, [this] { seconds_.every(kSecond); });
  listen(kWentOffScreen, this, [this] { seconds_.stop(); });
}

void PetJiyangUI::setAllInfo(int petCount, const QList<UserPetInfoEntity>& allFreezePetInfo,
                             int mudroomgridcount) {
  pets_ = allFreezePetInfo;
  openGrids_ = std::clamp(mudroomgridcount, 0, terms::FREEZE_TOTAL_COUNT);
  remove(tip_);
  showCount(petCount);
  // A screen that was closed starts at page 1, and the search below then finds no pet to keep.
  fillPage(isOnScreen() ? grids_.page() : 1);
  const auto shown = std::ranges::find_if(grids_.items, [this](const FosterGrid& grid) {
    return isOnScreen() && shownPet_ && grid.pet && grid.pet->userpetid == shownPet_->userpetid;
  });
  if (shown == grids_.items.end()) return showPet({});
  // Takes the new data of the same pet, so that takeBack() reckons with its current end time.
  // fillPage() made fresh grids, hence the mark is set again.
  shownPet_ = shown->pet;
  shown->isChosen = true;
  grids_.redraw();
}

void PetJiyangUI::fillPage(int page) {
  // With 5 open grids and 3 pets this makes three filled grids, two empty ones and a locked one at
  // the end. Pets beyond the open grids are left out, and no locked grid follows once all are
  // open.
  std::vector<FosterGrid> grids(openGrids_);
  for (int i = 0; i < std::min(openGrids_, int(pets_.size())); ++i) grids[i].pet = pets_[i];
  if (openGrids_ < terms::FREEZE_TOTAL_COUNT) grids.push_back({.isLocked = true});
  grids_.showAll(std::move(grids), page);
}

void PetJiyangUI::userOpenMudroomGridComplete() {
  if (openGrids_ >= terms::FREEZE_TOTAL_COUNT) return;
  std::vector<FosterGrid> grids = grids_.items;
  // Relies on the locked grid being the last, as fillPage() leaves it. It opens in place, and a
  // new locked one follows unless the total is reached.
  grids.back().isLocked = false;
  if (++openGrids_ < terms::FREEZE_TOTAL_COUNT) grids.push_back({.isLocked = true});
  grids_.showAll(std::move(grids), grids_.page());
}

// Its grid stays empty until the page is filled again.
void PetJiyangUI::showAfterJieChuPetInfo(const QList<UserPetInfoEntity>& allFreezePetInfo, int userPetId) {
  // Set before showPet(), which chooses its hint by whether the list is empty.
  pets_ = allFreezePetInfo;
  showPet({});
  showCount(petCount_ - 1);
  for (FosterGrid& grid : grids_.items)
    if (grid.pet && grid.pet->userpetid == userPetId) grid = {};
  grids_.redraw();
}

void PetJiyangUI::userFreezePetCompleteFun(const QList<UserPetInfoEntity>& allFreezePetInfo) {
  pets_ = allFreezePetInfo;
  showCount(petCount_ + 1);
  // With no pet on show, this renews the hint, since the list may have been empty until now.
  if (!shownPet_) showPet({});
  constexpr int kOnPage = kColumns * kRows;
  // The new pet is last in the list, so its page is the last one: with 8 grids a page, 9 pets give
  // (9 + 7) / 8 = 2. If another page is open, the pet appears when its page is filled.
  if (pets_.isEmpty() || (pets_.size() + kOnPage - 1) / kOnPage != grids_.page()) return;
  const auto inSight = grids_.itemsInSight();
  const auto empty =
      std::ranges::find_if(inSight, [](const FosterGrid& grid) { return !grid.pet && !grid.isLocked; });
  // Takes the first free grid in view, which after a removal can lie before the pet's place in the
  // list.
  if (empty != inSight.end()) empty->pet = pets_.last();
  grids_.redraw();
}

void PetJiyangUI::touchGrid(int index) {
  // A locked grid just raises the request here; userOpenMudroomGridComplete() does the opening.
  grids_.items[index].isLocked ? raise(kClickJiYangUnlockEvent) : choose(index);
}

void PetJiyangUI::choose(int index) {
  for (FosterGrid& grid : grids_.items) grid.isChosen = false;
  grids_.items[index].isChosen = true;
  grids_.redraw();
  // An empty grid can be chosen too; it has no pet to pass, which clears the details.
  showPet(grids_.items[index].pet);
}

void PetJiyangUI::showPet(const std::optional<UserPetInfoEntity>& pet) {
  shownPet_ = pet;
  takeBackBtn_.setVisible(pet.has_value());
  hint_.setText(pet               ? ""
                : pets_.isEmpty() ? "Touch the little house at a nest to bring a pet here."
                                  : "Touch a pet to see how it is.");
  const PetInfo species = PetInfoConstant::getPetInfoByPetId(pet ? pet->petid : 0);
  stage_.setGrowthInfo(species.level.value_or(0));
  stageName_.setText(PetSpecies::stageName(species));
  stageName_.setX(stage_.x() + stage_.shownWidth() + kNameGap);
  stars_.show(species.starlevel.value_or(0));
  nickname_.setText(pet ? pet->nickname : QString());
  birthday_.setText(pet ? pet->birthday : QString());
  // The growth is cut to a whole number: 12.9 shows as 12.
  grow_.setText(pet ? QString("%1/%2").arg(int(pet->grow)).arg(species.upgrow.value_or(0)) : QString());
  health_.setText(pet ? QString("%1/%2").arg(pet->health).arg(terms::FULL_HEALTH) : QString());
  // The bar fills the trough inside its rim: at half health in a trough 206 wide it is 100 long.
  // Health is clamped for the bar, while the text above gives the number as it is.
  const double length = (healthTrough_.width() - 2 * kRim) *
                        (pet ? std::clamp(pet->health, 0, terms::FULL_HEALTH) : 0) / terms::FULL_HEALTH;
  // At zero the bar is hidden instead of being drawn with an empty part.
  healthBar_.setVisible(length > 0);
  if (length > 0)
    healthBar_.showPart("gamepet", "JiYangHealthBar", {0, 0, length, healthTrough_.height() - 2 * kRim});
  pet ? figure_.show(pet->petid, pet->color) : figure_.clear();
}

void PetJiyangUI::showCount(int petCount) {
  petCount_ = std::max(0, petCount);
  count_.setText(QString("%1/%2").arg(petCount_).arg(terms::FREEZE_TOTAL_COUNT));
}

void PetJiyangUI::takeBack() {
  if (!shownPet_) return;
  raise(ClickJieChuBtnEvent(
      {.userpetid = shownPet_->userpetid,
       .receivePrice = shownPet_->freezeEnd.remaining() / kMinute * terms::RECEIVE_FREEZE_PRICE}));
}

}  // namespace gamepet
