#pragma once
#include "rules/util/KillGiftConstant.h"
#include "widgets/GiftCellCountTextUI.h"
#include "widgets/GiftPicUI.h"
#include "widgets/PickerUI.h"

// The player's balances, side by side: diamonds and gold.
class GiftDiaMoneyUI : public Sprite {
 public:
  GiftDiaMoneyUI();
  void showMoneyInfo(double money, double silver);

 private:
  struct Plate : Sprite {
    explicit Plate(const QString& icon);
    void show(double amount);
    Picture background{"text", "GiftDiaMoneyBGPic"}, icon;
    TextField text;
  };
  Plate money_{"GiftDiaLargeGoldIconPic"}, silver_{"GiftDiaLargeSilverIconPic"};
};

struct GiftItem {
  GiftInfo gift;
  bool isSelected = false;
};

// A gift with its name, and with its price or, if the player owns some, how many.
class GiftDiaCellUI : public Sprite {
 public:
  GiftDiaCellUI();
  void show(const GiftItem& item);

 private:
  Picture background_, discount_{"text", "GiftDiscountPic"}, currency_;
  GiftPicUI picture_;
  TextField name_, price_;
  GiftCellCountTextUI count_;
};

// The picker for gifts: tricks, props and what lovers give. It knows how many of each the player owns, as
// long as the sign-in lasts. Raises GiftDiaClickOneGiftEvent; what then happens others decide.
class GiftDiaUI : public PickerUI {
 public:
  GiftDiaUI();
  void initBuildAllList();  // at every opening: the table may have changed

  void setAllUserPropInfo(const QString& list);  // "<type>_<number>_<count>" joined by ","
  void updateOneGiftCount(const QString& item);  // one of them

 private:
  void showTab(int kind) override;
  void pick(int index) override;
  QString hold(int index) override;
  void select(int index);
  void take(const QString& item);
  int owned(const GiftInfo& gift) const;
  void showCounts();
  void showMyMoneyUI();

  GiftDiaMoneyUI money_;
  PagedGrid<GiftDiaCellUI> cells_;
  QHash<std::pair<int, int>, int> owned_;  // by type and number
};
