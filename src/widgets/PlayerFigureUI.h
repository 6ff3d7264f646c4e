#pragma once
#include "widgets/RenWuXingXiangUI.h"

// A player's figure that stands still in a profile or a preview. It appears once all of it has loaded, if it
// is still wanted then, and raises kShown.
class PlayerFigureUI : public Sprite {
 public:
  static inline const QString kShown = QStringLiteral("FigureShown");

  explicit PlayerFigureUI(bool hasPet = true);
  void show(const QString& figure);  // what stood here stays until then; "" shows nobody
  void clear();

 private:
  void appear(bool isNew);

  bool isWanted_ = false;
  RenWuXingXiangUI figure_{{.loaded = [this] { appear(true); }, .shownAgain = [this] { appear(false); }}};
};
