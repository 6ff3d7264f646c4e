#pragma once
#include <deque>

#include "activities/ActivitiesCellUI.h"
#include "platform/view/ScrollArea.h"
#include "widgets/CloseBtnUI.h"
#include "widgets/FeatureModule.h"

namespace activities {

// What is on: a button for each activity, and a large picture of the chosen one. It opens by itself after the
// sign-in.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event& request) override;

 private:
  void makeCells();
  void showBtnByIndex(int index);

  Sprite page_;
  Picture background_{"activities", "ActivitiesBGPic"};
  LoaderBigImageUI bigImage_;
  ScrollArea buttons_;
  CloseBtnUI closeBtn_{{"activities", "ActivitiesClosePic"}};
  std::deque<ActivitiesCellUI> cells_;
  std::deque<Picture> dots_;
  int selected_ = 0;
};

}  // namespace activities
