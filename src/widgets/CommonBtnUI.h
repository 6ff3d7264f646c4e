#pragma once
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"
#include "widgets/ButtonUI.h"

// A button that carries its name as a text, on a picture or, without one, on nothing. Its owner listens for
// "CommonBtnClickEvent".
class CommonBtnUI : public ButtonUI {
 public:
  struct Look {
    QString package = {}, normal = {};  // its picture
    QColor color = Qt::white;
    double size = 32;
  };
  CommonBtnUI(const Look& look, const QString& name);

  void setBtnName(const QString& name);  // one too long for the picture is written smaller
  void lookPressed(bool pressed) override;

 private:
  Look look_;
  Picture background_;
  TextField name_;
};
