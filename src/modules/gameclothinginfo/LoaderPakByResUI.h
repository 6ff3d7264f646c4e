#pragma once
#include "widgets/ClothingInfo.h"

namespace mirbkillgameclothinginfo {

// One good as a picture, for cells of about 80 by 80 units: its clips lie in a holder that is drawn for goods
// of that type. Whoever shows goods keeps one for each cell and loads the files himself.
class LoaderPakByResUI : public PartFitter {
 public:
  void loaderPakByRes(const QString& goodsType, const Clip& good) override;
  void changeChoseWuPinColor(int colorId) override;
  void removeGoodsInfo() override { removeAll(); }

 private:
  std::unique_ptr<Clip> holder_;
  std::vector<std::shared_ptr<Clip>> dyed_;
};

}  // namespace mirbkillgameclothinginfo
