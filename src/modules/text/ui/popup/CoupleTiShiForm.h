#pragma once
#include "widgets/DialogUI.h"

// Tells the player who proposed how the other one answered. It takes itself off the screen.
class CoupleTiShiForm : public Sprite {
 public:
  CoupleTiShiForm();
  void showAll(const QString& formType, const QString& targetNickname);  // "1": accepted

 private:
  class Notice : public DialogUI {
   public:
    Notice(const QString& background, double textWidth);
    void show(const QString& markup);

   private:
    void close() override { parent()->removeFromParent(); }

    TextField text_;
    ThreeStatusWithNoteCommonBtnUI confirmBtn_;
  };

  Notice agreed_, refused_;
};
