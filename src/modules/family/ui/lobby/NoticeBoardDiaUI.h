#pragma once
#include "widgets/DialogUI.h"

namespace family {

// What the leader tells his clan.
class NoticeBoardDiaUI : public DialogUI {
 public:
  NoticeBoardDiaUI();
  void setContentText(const QString& text);

 private:
  TextField text_;
};

}  // namespace family
