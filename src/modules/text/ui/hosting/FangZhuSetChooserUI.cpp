/*
 * Lays out the choices as a centred grid of cells and reports taps on them. A tap stores the
 * cell's value and then raises the event, so the owner can read getChosen in its handler. Marking
 * and allowing are separate passes over the cells, made when the owner calls for them.
 */
#include "text/ui/hosting/FangZhuSetChooserUI.h"

#include <cmath>

#include "widgets/ButtonUI.h"

namespace {
constexpr double kIconLeft = 14, kTextGap = 10;
}

FangZhuSetChooserUI::FangZhuSetChooserUI(const Look& look, const std::vector<Choice>& choices)
    : forbidden_(look.forbidden), background_("text", look.background) {
  add(background_);
  // Rounds up, so that a last row that is not full still counts: 7 choices in 2 columns give (7 +
  // 1) / 2 = 4 rows.
  const int columns = look.columns, rows = (int(choices.size()) + columns - 1) / columns;
  for (const Choice& choice : choices) {
    const int i = int(cells_.size());
    // A deque keeps its elements in place as it grows, which the click handler's reference to the
    // cell relies on.
    Cell& cell = cells_.emplace_back();
    cell.choice = choice;
    cell.background.show("text", choice.picture);
    const double width = cell.background.width(), height = cell.background.height();
    cell.icon.show("text", choice.icon);
    cell.text.setStyle({.size = 26, .bold = true});
    cell.text.setText(choice.text);
    const double icon = cell.icon.width();
    cell.icon.moveTo(kIconLeft, centred(cell.icon.height(), height));
    cell.text.moveTo(icon > 0 ? kIconLeft + icon + kTextGap : centred(cell.text.width(), width),
                     centred(cell.text.height(), height));
    cell.mark.setWidth(width);
    cell.mark.setHeight(height);
    cell.sprite.add({cell.background, cell.icon, cell.text, cell.mark});
    cell.sprite.setChildrenTakeTouches(false);

    // Centres the whole grid, not the single cell: the first cell moves left by half of all the
    // steps to its right.
    const double left = (background_.width() - (columns - 1) * look.stepX - width) / 2;
    const double top = (background_.height() - (rows - 1) * look.stepY - height) / 2;
    cell.sprite.moveTo(std::round(left + i % columns * look.stepX),
                       std::round(top + i / columns * look.stepY));
    onSoundingClick(cell.sprite, this, [this, &cell] {
      if (!cell.isAllowed) return;
      chosen_ = cell.choice.value;
      raise("FangZhuChooseCellEvent");
    });
    add(cell.sprite);
  }
  showSelBGPic({});
}

void FangZhuSetChooserUI::showSelBGPic(const QString& value) {
  for (Cell& cell : cells_) cell.mark.setVisible(cell.choice.value == value);
}

void FangZhuSetChooserUI::allow(const std::function<bool(const QString&)>& isAllowed) {
  for (Cell& cell : cells_) {
    cell.isAllowed = isAllowed(cell.choice.value);
    cell.background.show("text", cell.isAllowed ? cell.choice.picture : forbidden_);
    cell.text.setAlpha(cell.isAllowed ? 1 : 0.5);
  }
}
