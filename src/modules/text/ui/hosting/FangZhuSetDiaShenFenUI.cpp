/*
 * Draws the role slots as a grid and turns touch positions into slot numbers for roleSet, which
 * keeps the stroke and the selection. A press starts a stroke, moves extend it, and the release
 * ends it, puts the reset button and the roles in place of the explanation, and reports the chosen
 * slots. A tap on a role only raises an event: the owner has to change roleSet and then call
 * showIconList, or the cards keep their old look.
 */
#include "text/ui/hosting/FangZhuSetDiaShenFenUI.h"

#include "platform/view/Stage.h"
#include "rules/event/Events.h"
#include "rules/util/GameClientConst.h"
#include "text/ui/table/ShenFenPaiUI.h"
#include "widgets/BtnSoundHelper.h"

namespace {
constexpr int kColumns = 6;
constexpr double kStepX = 100, kStepY = 80, kRoleStepY = 76;
constexpr double kCardScale = 1.9;
constexpr double kMarkInset = 4;
constexpr double kGridWidth = kColumns * kStepX, kGridHeight = 3 * kStepY;
constexpr double kBelowGap = 8, kRolesGap = 8, kRolesTop = 5;

QString cardOf(int role, bool isFixed) {
  const QString card = ShenFenPaiUI::cardOf(role);
  // Puts "Dis" before the last three characters, so a name like "APic" becomes "ADisPic".
  return isFixed ? card.chopped(3) + "DisPic" : card;
}
}  // namespace

FangZhuSetDiaShenFenUI::FangZhuSetDiaShenFenUI()
    : touchArea_(kGridWidth, kGridHeight, Qt::transparent), resetBtn_({"text", "RoomSetZhiYeResetBtnPic"}) {
  grid_.add(touchArea_);
  for (int slot = 0; slot < RoleSetEntity::kSlots; ++slot) {
    Icon& icon = slots_.emplace_back();
    // Slot 7 is column 1 of row 1 and stands at (100, 80); getIndexByXValue does the reverse.
    icon.sprite.moveTo(slot % kColumns * kStepX, slot / kColumns * kStepY);
    icon.mark.show("text", "RoomSetZhiYeSelectBtnPic");
    icon.mark.moveTo(kStepX - icon.mark.width() - kMarkInset, kStepY - icon.mark.height() - kMarkInset);
    icon.sprite.add({icon.card, icon.mark});
    grid_.add(icon.sprite);
  }
  fixed_.moveTo(centred(fixed_.width(), RoleSetEntity::kFixed * kStepX), 0);
  grid_.add(fixed_);
  // The grid takes touches as a whole, since a stroke runs across many cards and finds its slot by
  // position.
  grid_.setChildrenTakeTouches(false);
  grid_.listen(touch::kDown, this, &FangZhuSetDiaShenFenUI::press);
  grid_.listen(touch::kMove, this, [this](const TouchEvent& event) {
    // Moves also come without a press on the grid, and must not change the selection then.
    if (!isStroking_) return;
    roleSet.slideTo(getIndexByXValue(event.stage));
    showIconList();
  });
  add(grid_);

  explain_.ignoreTouches();
  for (Sprite* part : Sprites{&explain_, &resetBtn_})
    part->moveTo(centred(part->width(), kGridWidth), kGridHeight + kBelowGap);
  resetBtn_.onClick(this, "resetEvent");

  rolesBackground_.moveTo(centred(rolesBackground_.width(), kGridWidth), 0);
  roles_.add(rolesBackground_);
  // Stands above the grid, at a negative y, so the owner has to leave room there.
  roles_.setY(-rolesBackground_.height() - kRolesGap);
  for (const int role : GameClientConst::FANGZHU_CHOOSE_SHENFEN_ARR) addRole(role);
  setOnlyShow(true);
}

void FangZhuSetDiaShenFenUI::addRole(int role) {
  const int i = int(roleBtns_.size());
  Icon& button = roleBtns_.emplace_back();
  button.mark.show("text", "ShenFenSelPic");
  button.mark.setVisible(false);
  button.card.show("text", cardOf(role, false));
  button.card.setScale(kCardScale);
  button.card.moveTo(centred(button.card.width(), button.mark.width()),
                     centred(button.card.height(), button.mark.height()));
  button.sprite.add({button.mark, button.card});
  button.sprite.setChildrenTakeTouches(false);
  button.sprite.moveTo(i % kColumns * kStepX, kRolesTop + i / kColumns * kRoleStepY);
  button.sprite.listen(touch::kDown, this, [this, &button] {
    BtnSoundHelper::playBtnSound();
    // Clears the other frames too: a finger that pressed one role and let go elsewhere leaves its
    // frame on.
    for (Icon& other : roleBtns_) other.mark.setVisible(&other == &button);
  });
  button.sprite.listen(touch::kUp, this, [this, &button, role] {
    button.mark.setVisible(false);
    raise(FangZhuSetClickShenFenBtnEvent({.roleType = role}));
  });
  roles_.add(button.sprite);
}

void FangZhuSetDiaShenFenUI::showIconList() {
  for (int slot = 0; slot < RoleSetEntity::kSlots; ++slot) {
    Icon& icon = slots_[slot];
    icon.card.show("text", cardOf(roleSet.shownRole(slot), roleSet.isFixed(slot)));
    icon.card.setScale(kCardScale);
    // Placed anew each time, as the pictures of two roles may differ in size.
    icon.card.moveTo(centred(icon.card.width(), kStepX), centred(icon.card.height(), kStepY));
    icon.mark.setVisible(roleSet.isSelected(slot));
  }
  // The fixed slots are fixed together or not at all, so slot 0 answers for all three.
  fixed_.setVisible(roleSet.isFixed(0));
}

// Goes back to the explanation in both modes; the reset button and the roles return only after the
// next stroke.
void FangZhuSetDiaShenFenUI::setOnlyShow(bool onlyShow) {
  grid_.setTakesTouches(!onlyShow);
  remove(resetBtn_);
  remove(roles_);
  add(explain_);
}

int FangZhuSetDiaShenFenUI::getIndexByXValue(QPointF stagePoint) const {
  const QPointF point = grid_.fromStage(stagePoint);
  // A point at (250, 90) gives 2 + 6 * 1 = 8. The clamp keeps a finger that has left the grid on a
  // valid slot, since roleSet uses the index unchecked.
  const int index = int(point.x() / kStepX) + kColumns * int(point.y() / kStepY);
  return std::clamp(index, 0, RoleSetEntity::kSlots - 1);
}

// A stroke ends with the next release, wherever the finger then is.
void FangZhuSetDiaShenFenUI::press(const TouchEvent& event) {
  BtnSoundHelper::playBtnSound();
  isStroking_ = true;
  roleSet.press(getIndexByXValue(event.stage));
  showIconList();
  // Listens on the root, because a release outside the grid would not reach the grid.
  stage()->root.listen(touch::kUp, this, &FangZhuSetDiaShenFenUI::release);
}

void FangZhuSetDiaShenFenUI::release() {
  // Lets each stroke end once, even if a further release arrives.
  if (!std::exchange(isStroking_, false)) return;
  if (stage()) stage()->root.unlisten(touch::kUp, this);
  if (roleSet.hasSlid()) BtnSoundHelper::playBtnSound();
  remove(explain_);
  add({resetBtn_, roles_});
  raise(FangZhuSetSelectedEvent({.selectIndexList = roleSet.selectIndexList()}));
}
