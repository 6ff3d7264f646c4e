#pragma once
// The way to the clothing catalogue, a package of its own. It knows the clothes that a new player may choose
// from and the colours of all clothes, and it makes fitters, which show one good as a picture.
#include <QHash>
#include <QList>

#include "platform/view/Clip.h"
#include "rules/entity/GoodsEntity.h"

struct PartFitter : Sprite {
  // `good` is the root of a file with a part of a figure. The fitter takes the clips out of it, so that
  // nobody else can show this one.
  virtual void loaderPakByRes(const QString& goodsType, const Clip& good) = 0;
  virtual void changeChoseWuPinColor(int colorId) = 0;  // of the good that shows
  virtual void removeGoodsInfo() = 0;
};

struct ClothingInfo : Notifier {
  static inline const QString kClass =
      QStringLiteral("com.vzk.application.mirbkillgameclothinginfo.main.MainCDC");
  // What a new player may wear
  virtual QList<Goods> getCreateFigureObjectListByType(const QString& type) const = 0;
  virtual QHash<QString, QList<Goods>> getCreateFigureObject() const = 0;                         // by type
  virtual Goods getCreateFigureObjectByTypeAndNumber(const QString& type, int number) const = 0;  // or none
  virtual QString getCreateFigureNewStrByOldStr(const QString& figure) const = 0;  // for the registration

  virtual unsigned getColorValueByColorId(const QString& colorId) const = 0;  // 0, black, for an unknown one
  virtual std::unique_ptr<PartFitter> loaderPakByRes(const QString& goodsType, const Clip& good) const = 0;
};
