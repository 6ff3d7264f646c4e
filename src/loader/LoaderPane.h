#pragma once
// The screen of the start-up: the village of the login screen, and at its foot a bar with a line on the
// progress and one on what is being done. The loader owns it and takes it away when the login screen comes.
#include "platform/view/Shape.h"
#include "platform/view/TextField.h"
#include "widgets/VillageUI.h"

class LoaderPane : public Sprite {
 public:
  LoaderPane();

  void setLoaderMessageText(const QString& text);
  void setLoaderProgressText(const QString& text);
  void showLoadProgress(double part);  // 0 to 1

 private:
  VillageUI village_;
  Picture background_{"loader", "LoadProgressBGPic"};
  Picture fill_{"loader", "LoadProgressPic"};
  Shape done_;  // masks the fill
  TextField progress_, message_;
};
