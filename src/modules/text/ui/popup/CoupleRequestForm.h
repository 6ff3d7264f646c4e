#pragma once
#include "rules/event/Events.h"
#include "widgets/DialogUI.h"

// A love confession that another player sent. Every way out of it answers with a CoupleAgreeOrRefuseEvent;
// the owner then takes the form off.
class CoupleRequestForm : public DialogUI {
 public:
  CoupleRequestForm();
  void setObj(const CoupleProposal& obj);

 private:
  void close() override;  // is a refusal
  void answer(const QString& operateFlg);

  CoupleProposal obj_;
  TextField text_;
  ThreeStatusWithNoteCommonBtnUI agreeBtn_, refuseBtn_;
};
