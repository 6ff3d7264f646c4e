#pragma once
#include "activities/LoaderBigImageUI.h"

namespace activities {

// The button of an activity. Its owner hears touch::kClick.
class ActivitiesCellUI : public Sprite {
 public:
  explicit ActivitiesCellUI(int number);
  void setSelected(bool isSelected) { selected_.setVisible(isSelected); }
  void loadAgain();  // if there is no picture yet

 private:
  const QString name_;
  Picture ground_{"activities", "ActivitiesCellBGPic"}, selected_{"activities", "ActivitiesSelPic"};
  LoaderBigImageUI picture_;
};

}  // namespace activities
