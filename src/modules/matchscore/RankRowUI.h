#pragma once
#include "platform/view/Picture.h"
#include "widgets/PHBPlayerUI.h"

namespace matchscore {

// A player of one of the highest levels, or the word that a level has none.
struct RankRow {
  int level = 0;  // 0: not the first row of its level, which carries the level's sign
  bool isNobody = false;
  int uid = 0;
  QString nickname, userpic;
  int score = 0, newLevel = 0, originalLevel = 0;
};

// A row of the ranks: where the player comes from, and whether he has risen, fallen or stayed. A tap on his
// name raises ShowPersonalInfoDiaEvent.
class RankRowUI : public Sprite {
 public:
  RankRowUI();
  void show(const RankRow& row);

 private:
  int uid_ = 0;
  Picture line_{"matchscore", "RankLinePic"}, level_, nobody_{"matchscore", "NoDataPic"};
  Picture box_{"matchscore", "CellBGPic"}, originalLevel_, status_;
  TextField levelText_;
  PHBPlayerUI player_;
};

}  // namespace matchscore
