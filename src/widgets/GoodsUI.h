#pragma once
#include "widgets/ClothingInfo.h"
#include "widgets/ResourceUI.h"

// A good of the clothing catalogue as a picture, fitted and dyed: in shops and bags, among prizes, and as a
// chat bubble. Raises ResourceUI::kLoaded when it shows and kFailed when it cannot be had.
class GoodsUI : public Sprite {
 public:
  GoodsUI();
  // What showed before goes at once. A colour of 0 or less leaves the good as it was drawn. A bubble has its
  // own one, as at a table.
  void show(const QString& type, const QString& number, int colorId = 0);
  void dye(int colorId);  // also one that is still on its way
  void clear();

 private:
  void fit();

  ResourceUI file_;
  std::unique_ptr<PartFitter> fitter_;
  QString type_;
  int colorId_ = 0;
};
