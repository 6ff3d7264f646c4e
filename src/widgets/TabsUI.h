#pragma once
#include "platform/core/TypedEvent.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

struct ClickTabFields {
  int id = 0;
};
using ClickTabEvent = TypedEvent<"ClickTabEvent", ClickTabFields>;

// A row or column of tabs in pictures. The selected one wears its selected picture and takes no tap; a tap on
// another raises ClickTabEvent, and the owner selects it. Several tabs may share one place and take turns
// there.
class TabsUI : public Sprite {
 public:
  struct Tab {
    int id;
    QString normal;        // picture; its row in pictures.tsv names the selected one
    QString pressed = {};  // where it differs from the row
  };
  using Places = std::vector<std::vector<Tab>>;  // from the left or the top
  enum class Direction { Right, Down };
  TabsUI(const QString& package, const Places& places, double gap = 0,
         Direction direction = Direction::Right);

  void select(int id);                // its place is selected; an id of no tab selects none
  void setShown(int id, bool shown);  // in its place, or nothing there

 protected:
  struct Place {
    std::vector<std::pair<int, std::unique_ptr<ThreeStatusWithNoteCommonBtnUI>>> tabs;
    int shown = 0;  // id; 0 for none
    bool isSelected = false;
    double left = 0;
  };
  Place* placeOf(int id);  // none for an unknown id
  std::vector<Place> places_;

 private:
  void show(Place& place);
};
