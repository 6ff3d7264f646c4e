#pragma once
#include "widgets/ClothingInfo.h"

namespace mirbkillgameclothinginfo {

// The clothing catalogue. It has no state but its table, which all objects share: one object serves all.
struct MainCDC : ClothingInfo {
  QList<Goods> getCreateFigureObjectListByType(const QString& type) const override;
  QHash<QString, QList<Goods>> getCreateFigureObject() const override;
  Goods getCreateFigureObjectByTypeAndNumber(const QString& type, int number) const override;
  QString getCreateFigureNewStrByOldStr(const QString& figure) const override;
  unsigned getColorValueByColorId(const QString& colorId) const override;
  std::unique_ptr<PartFitter> loaderPakByRes(const QString& goodsType, const Clip& good) const override;
};

}  // namespace mirbkillgameclothinginfo
