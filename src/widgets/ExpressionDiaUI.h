#pragma once
#include "rules/util/KillExpressionConstant.h"
#include "widgets/PickerUI.h"
#include "widgets/ResourceUI.h"

struct ExpressionItem {
  ExpressionInfo expression;
  bool isLocked = false, isSelected = false;
};

class ExpressionDiaCellUI : public Sprite {
 public:
  ExpressionDiaCellUI();
  void show(const ExpressionItem& item);

 private:
  Shape area_;  // can be tapped without a picture too
  ResourceUI picture_;
  Picture lock_{"text", "ExpressionDiaCellBGPic"}, selection_{"text", "ExpressionDiaCellSelBGPic"};
};

// The picker for expressions: those for everybody, those for VIPs, and those that come with a suit, if there
// are any. Raises PlayOneExpressionEvent, or "ShowVipChargeEvent" when a player without VIP wants what is for
// VIPs. Others check and send it, and close the picker.
class ExpressionDiaUI : public PickerUI {
 public:
  explicit ExpressionDiaUI(
      const Look& look = {.height = 404},
      const QString& suitTip = "It can only be used when you're in related suit.");  // over a locked one
  void initBuildAllList();  // at every opening: the tables and the player may have changed

 private:
  void showTab(int kind) override;
  void pick(int index) override;
  QString hold(int index) override;
  bool isLocked(const ExpressionInfo& expression) const;
  void select(int index);

  const QString suitTip_;
  PagedGrid<ExpressionDiaCellUI> cells_;
  bool hasAskedForVip_ = false;  // during this press
};
