#pragma once
// Something to wear, as the shop and the first figure offer it.
#include <QString>
#include <memory>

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
};

// A good is never copied: who chooses a colour for it writes that into the one that everybody has.
using Goods = std::shared_ptr<GoodsEntity>;
