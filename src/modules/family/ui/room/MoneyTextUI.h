#pragma once
#include "platform/view/Picture.h"
#include "widgets/LineUI.h"

namespace family {

// What the clan has to pay for something, in diamonds or in gold.
class MoneyTextUI : public Sprite {
 public:
  explicit MoneyTextUI(int moneyType);  // Constant::MONEY_TYPE_...
  void show(int price) { price_.setText(QString::number(price)); }

 private:
  Picture background_;
  LineUI price_;
};

}  // namespace family
