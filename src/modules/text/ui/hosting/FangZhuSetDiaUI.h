#pragma once
#include "platform/view/InputField.h"
#include "rules/event/Events.h"
#include "text/ui/hosting/FangZhuSetChooserUI.h"
#include "text/ui/hosting/FangZhuSetDiaShenFenUI.h"
#include "text/ui/hosting/FangZhuSetToggleUI.h"
#include "widgets/DialogUI.h"

struct UserTableEntity;

// The dialog in which the host sets up a table before its game. It starts with the table's settings and
// raises all of them as FangZhuSetQDEvent when the host confirms; "BuyVipEvent" when he wants what takes a
// VIP. The table scene owns it.
class FangZhuSetDiaUI : public DialogUI {
 public:
  FangZhuSetDiaUI();
  void showAllInfo(const UserTableEntity& table);

 private:
  struct Row {  // a setting with a list to choose from
    TextField label;
    Picture value;
    ThreeStatusWithNoteCommonBtnUI button;
    FangZhuSetChooserUI chooser;
    Row(const char* name, const FangZhuSetChooserUI::Look& look,
        const std::vector<FangZhuSetChooserUI::Choice>& choices);
  };
  void lay(Row& row, double y, void (FangZhuSetDiaUI::*choose)());
  void closeChoosers();
  void reset();           // to the table's settings
  bool isLocked() const;  // what takes a VIP
  void showLock();
  void hostChanged();
  void confirm();

  void chooseType();
  void chooseBG();
  void chooseLowScore();
  void showType();
  void showBG();
  void showLowScore();
  void setRole(const FangZhuSetClickShenFenBtnEvent& event);

  FangZhuSetQDFields table_, chosen_;  // the roles stand in the editor
  bool isCrownTable_ = false;

  Row type_, scene_, lowScore_;
  Picture sceneIcon_;
  TextField sceneName_, lowScoreText_;
  FangZhuSetToggleUI lastWords_, fast_, crown_, ip_;
  TextField pwdLabel_, countLabel_;
  Picture pwdBackground_{"text", "RoomSetPwdBGPic"}, countBackground_{"text", "RoomSetCountBGPic"};
  InputField pwd_, count_;
  FangZhuSetDiaShenFenUI shenFen_;
  Picture locked_{"text", "RoomSetNonCrownBGPic"};
  ThreeStatusWithNoteCommonBtnUI confirmBtn_, cancelBtn_, resetBtn_;
};
