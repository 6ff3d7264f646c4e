#pragma once
// Something to wear, as the first figure and the shop offer it or as it lies in the player's bag.
#include <QDateTime>
#include <QStringList>
#include <memory>

struct XmlNode;

struct GoodsEntity {
  int id = 0;
  QString name;
  QString type;    // a part of the figure string
  int number = 0;  // of that part
  int sex = 2;
  int pricetype = 0;  // 0: diamonds, else gold
  int price = 0;
  int effecttime = 0;  // hours; -1 lasts for ever
  int notsale = 0, presentflag = 0, newflag = 0;
  int discount = 100;  // what is charged of the price, in per cent
  int vipflag = 0;
  int suitid = 0;     // 0: of none
  int initcolor = 0;  // the colour id in which it is shown, and bought
  QString allcolor;   // the colour ids that it comes in: "1,2,3"
  int activitydiscount = 0;

  // Only in the bag
  int haveDate = 0;  // the days that are left
  bool foreverflag = false;
  bool initflag = false;  // worn now
  QString suitType, suitName;

  static std::shared_ptr<GoodsEntity> ofShop(const XmlNode& clothing);
  static std::shared_ptr<GoodsEntity> ofBag(const XmlNode& wp, const QDateTime& now);

  int charge() const;        // after the discount
  QString dayCount() const;  // "7 Days", "Permanent"; "" for what nobody can have
  QStringList colours() const;
};

// A good is never copied: who chooses a colour for it writes that into the one that everybody has.
using Goods = std::shared_ptr<GoodsEntity>;
