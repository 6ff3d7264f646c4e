#pragma once
// The screen of the start-up: the village of the login screen, and at its foot a bar with a line on the
// progress and one on what is being done. The loader owns it and takes it away when the login screen comes.
// After a failure a tap anywhere raises kTryAgain, once.
#include "platform/view/Shape.h"
#include "platform/view/TextField.h"
#include "widgets/VillageUI.h"

class LoaderPane : public Sprite {
 public:
  static inline const QString kTryAgain = QStringLiteral("TryAgain");

  LoaderPane();

  void setLoaderMessageText(const QString& text);
  QString loaderMessageText() const { return message_.text(); }
  void setLoaderProgressText(const QString& text);
  void showLoadProgress(double part);  // 0 to 1
  void offerToTryAgain();

 private:
  VillageUI village_;
  Picture background_{"loader", "LoadProgressBGPic"};
  Picture fill_{"loader", "LoadProgressPic"};
  Shape done_;  // masks the fill
  TextField progress_, message_;
};
