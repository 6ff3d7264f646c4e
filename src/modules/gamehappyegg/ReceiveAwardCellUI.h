#pragma once
#include "widgets/GoodsBoxUI.h"

namespace gamehappyegg {

// What an egg held, as the web server writes it: "money_50", "silver_3000", "clothing_<id>_<part>_<number>_
// <colour>_<days>" or "prop_<id>_<type>_<number>".
class ReceiveAwardCellUI : public GoodsBoxUI {
 public:
  ReceiveAwardCellUI();
  void show(const QString& award);
};

}  // namespace gamehappyegg
