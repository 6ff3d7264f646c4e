#pragma once
#include "gamebuyvip/PromptUI.h"
#include "platform/view/Clip.h"
#include "terms/Terms.h"
#include "widgets/FeatureModule.h"
#include "widgets/ReturnBtnUI.h"

namespace gamebuyvip {

// Sells VIP days for diamonds, in two offers. The server decides what a purchase costs; what stands here only
// tells the player beforehand.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event& request) override;

 private:
  // A button with the price on it, and during a sale with the old one struck through.
  class Offer : public ButtonUI {
   public:
    Offer(int days, int price, const QColor& letters);
    void show(bool isSale);
    const int days, price;

   private:
    ThreeStatusWithNoteCommonBtnUI button_;
    TextField priceText_, oldPrice_;
    Picture line_{"gamebuyvip", "LinePic"}, sale_{"gamebuyvip", "SalePic"};
  };

  void ask(const Offer& offer);
  void buy();
  void bought(const XmlNode& answer);
  void showOffers(bool isShown);
  void showBalance();

  Picture background_{"gamebuyvip", "BuyVipBGPic"};
  ReturnBtnUI returnBtn_{"gamebuyvip"};
  Picture balanceBox_{"gamebuyvip", "ManeyInputBGPic"};
  TextField balance_;
  Clip emblem_{"VipMC"};
  Offer month_{30, terms::VIP_MONTH, 0x4B2307},
      quarter_{90, terms::VIP_QUARTER, 0xFFF6E6};  // dark letters on gold
  Picture success_{"gamebuyvip", "BuySuccessPic"}, successText_{"gamebuyvip", "SuccessTextPic"}, days_;
  PromptUI prompt_;
  int wantedDays_ = 0;
};

}  // namespace gamebuyvip
