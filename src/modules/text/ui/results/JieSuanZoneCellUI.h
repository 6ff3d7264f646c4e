#pragma once
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"
#include "text/ui/results/GameResultEntity.h"

// A row of the results: one player with his chair, his roles and what became of him.
class JieSuanZoneCellUI : public Sprite {
 public:
  // The middles of the columns that have a heading, and where the name begins and ends.
  static constexpr double kRoleMiddle = 136, kNameMiddle = 290, kNameWidth = 200, kScoreMiddle = 478;

  JieSuanZoneCellUI();
  void showInfo(const PlayerResult& player, int group, const GameResultEntity& result);

 private:
  struct Mark {
    Picture picture;
    double middle;  // across the row
  };
  void show(Mark& mark, const QString& name);

  Picture background_;
  Mark chair_{{}, 30}, offline_{{}, 74}, shenFen_{{}, 108}, arrow_{{}, 136}, startShenFen_{{}, 164},
      dead_{{}, 412}, vip_{{}, 546}, lover_{{}, 586}, pet_{{}, 626};
  TextField chairId_, nickname_, score_;
};
