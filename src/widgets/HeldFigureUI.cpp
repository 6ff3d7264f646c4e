/*
 * Keeps the stage on frame 1 until the figure reports kShown, and plays it from there; clear()
 * turns it back.
 */
#include "widgets/HeldFigureUI.h"

HeldFigureUI::HeldFigureUI(const QString& stage, double scale, bool hasPet) : stage_(stage), figure_(hasPet) {
  ignoreTouches();
  stage_.stopAt(1);
  // Without the mark the figure stays at the origin.
  if (const auto mark = stage_.child("PT_Avatar")) figure_.moveTo(mark->x(), mark->y());
  figure_.setScale(scale);
  add({stage_, figure_});
  figure_.listen(PlayerFigureUI::kShown, this, [this] { stage_.playFrom(1); });
}

void HeldFigureUI::show(const QString& figure) {
  clear();
  figure_.show(figure);
}

void HeldFigureUI::clear() {
  figure_.clear();
  stage_.stopAt(1);
}
