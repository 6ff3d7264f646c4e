#pragma once
#include "platform/view/InputField.h"
#include "widgets/DialogUI.h"
#include "widgets/LineUI.h"
#include "widgets/WebActions.h"

// The dialog in which a player buys another name. Raises UpdateNicknameAndMoneyEvent when he has it,
// and "MoneyNotEnoughEvent".
class RenameUI : public DialogUI {
 public:
  RenameUI();
  void open();  // the name typed before is still there

 private:
  void close() override;
  void clickOKBtn();
  void hear(const QString& wanted, const XmlNode& answer);

  InputField name_;
  LineUI price_, balance_;
  ThreeStatusWithNoteCommonBtnUI okBtn_{confirmPictures()};
  WebActions web_{this};
};
