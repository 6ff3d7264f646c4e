/*
 * Builds three columns, each a button with a panel of prop cells, and sees to it that at most one
 * panel is visible. A touched button only raises RespondPetEvent; the panel opens when the owner
 * calls showPropIcon. Whether a panel is open is read from its visibility, so there is no separate
 * flag to keep in step.
 */
#include "gamepet/ui/lobby/PetLobbyRightUI.h"

#include "widgets/ButtonUI.h"

namespace gamepet {

namespace {

constexpr double kColumnStep = 144;
constexpr double kPanelX = -530, kPanelY[] = {-36, -106, -176};  // from the button
constexpr double kArrowInset = 4;
constexpr QPointF kCells(23, 22);
constexpr int kCellsInRow = 5;
constexpr double kCellStepX = 97, kCellStepY = 94;

ButtonPictures button(int type) {
  const QString name = std::array{"PropWeishiBtn", "PropCleanBtn", "PropWanleBtn"}[type - 1];
  return {"gamepet", name + "NormalPic"};
}

// Slots count from 0 along the rows: slot 7 is the third cell of the second row, at (217, 116).
void place(PetLobbyPropCellUI& cell, int slot) {
  cell.moveTo(kCells.x() + slot % kCellsInRow * kCellStepX, kCells.y() + slot / kCellsInRow * kCellStepY);
}

}  // namespace

PetLobbyRightUI::Column::Column(int type) : button(gamepet::button(type)) {
  panel.add({background, arrow});
  for (const PetProp& prop : PetPropConstant::ofType(type)) {
    PetLobbyPropCellUI& cell = *cells.emplace_back(std::make_unique<PetLobbyPropCellUI>(prop));
    place(cell, int(cells.size()) - 1);
    panel.add(cell);
  }
  const double y = (type - 1) * kColumnStep, top = kPanelY[type - 1];
  button.setY(y);
  panel.moveTo(kPanelX, y + top);
  panel.setVisible(false);
  // The arrow lies inside the panel, so taking off top brings it back to the middle of the button.
  // The third panel starts 176 above its button, and its arrow is that much lower within it.
  arrow.moveTo(background.width() - kArrowInset, std::round((button.height() - arrow.height()) / 2 - top));
  arrow.ignoreTouches();
}

PetLobbyRightUI::PetLobbyRightUI() {
  for (Column& column : columns_) {
    const int type = int(&column - columns_) + 1;
    add({column.button, column.panel});
    column.button.onClick(this, [this, type] { raise(RespondPetEvent({.propType = type})); });
    for (const auto& cell : column.cells)
      onSoundingClick(*cell, this, [this, &prop = cell->prop()] {
        // Raised before the panel closes, so a listener still finds it open.
        raise(ClickPropCellEvent({.propInfo = &prop}));
        close();
      });
  }
}

void PetLobbyRightUI::showPropIcon(int propType) {
  Column* const wanted = columnOf(propType);
  if (!wanted) return;
  if (parent()) parent()->forgetPress();  // another tap, here or at the pet, would undo it
  // Has to be read before close, which hides the wanted panel too and would make every tap look
  // like an opening.
  const bool opens = !wanted->panel.isVisible();
  close();
  if (!opens) return;
  // Pictures are loaded only when their panel is first needed.
  for (const auto& cell : wanted->cells) cell->load();
  wanted->panel.setVisible(true);
  raise(kLobbyChangedEvent);
}

void PetLobbyRightUI::close() {
  // With nothing open, no event is raised, so calling this at any time is harmless.
  if (!isOpen()) return;
  for (Column& column : columns_) column.panel.setVisible(false);
  raise(kLobbyChangedEvent);
}

bool PetLobbyRightUI::isOpen() const {
  return std::ranges::any_of(columns_, [](const Column& column) { return column.panel.isVisible(); });
}

void PetLobbyRightUI::setPropCellCount(int type, int number, int count) {
  if (Column* const column = columnOf(type))
    for (const auto& cell : column->cells)
      if (cell->prop().number == number) cell->showCount(count);
}

void PetLobbyRightUI::updatePropCellX(int type, int number) {
  Column* const column = columnOf(type);
  // Without a prop of that number no cell would take slot 0, and the front place would stay empty.
  if (!column || !PetPropConstant::find(type, number)) return;
  int slot = 1;
  // The order of cells itself never changes. With number 3 in front the row reads 3, 1, 2, 4, and
  // a later call for another prop sends 3 back to its place.
  for (const auto& cell : column->cells) place(*cell, cell->prop().number == number ? 0 : slot++);
}

}  // namespace gamepet
