#pragma once
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

// The lobby's filter: the type of tables that the list shows, between two arrows that go round. Raises
// "ChangeTableType" whenever it shows a type.
class GameLobbyTableInfoTypeUI : public Sprite {
 public:
  GameLobbyTableInfoTypeUI();
  void intTableTypeFun();  // back to all types
  const QString& getType() const;

 private:
  void step(int places);
  void showTableTypePic();

  int currentTypeIndex_ = 0;
  ThreeStatusWithNoteCommonBtnUI upBtn_{{"text", "TableTypeUpBtn"}};
  ThreeStatusWithNoteCommonBtnUI downBtn_{{"text", "TableTypeDownBtn"}};
  Picture typePic_{"text", "TableTypeAllPic"};
};
