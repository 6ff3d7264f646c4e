#pragma once
#include <deque>

#include "platform/view/Shape.h"
#include "text/ui/hosting/RoleSetEntity.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

// The roles of a table as cards, which a finger chooses by strokes, and the ten roles that the chosen ones
// can take. Raises FangZhuSetSelectedEvent after a stroke, FangZhuSetClickShenFenBtnEvent for a role, and
// "resetEvent"; the owner changes the role set and shows it again.
class FangZhuSetDiaShenFenUI : public Sprite {
 public:
  FangZhuSetDiaShenFenUI();

  RoleSetEntity roleSet;
  void showIconList();
  void setOnlyShow(bool onlyShow);  // or let the host choose
  void removeShenfensetBtnFun() { remove(roles_); }

 private:
  struct Icon {  // a card with its frame
    Sprite sprite;
    Picture card, mark;
  };
  int getIndexByXValue(QPointF stagePoint) const;
  void press(const TouchEvent& event);
  void release();
  void addRole(int role);

  Sprite grid_, roles_;
  Shape touchArea_;
  std::deque<Icon> slots_, roleBtns_;
  Picture fixed_{"text", "FixedShenFenBGPic"}, explain_{"text", "FangZhuSetDiaExplainPic"},
      rolesBackground_{"text", "RoomSetZhiYeBGPic"};
  ThreeStatusWithNoteCommonBtnUI resetBtn_;
  bool isStroking_ = false;
};
