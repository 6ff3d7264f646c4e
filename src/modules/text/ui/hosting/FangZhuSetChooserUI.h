#pragma once
#include <deque>
#include <functional>

#include "platform/view/Picture.h"
#include "platform/view/TextField.h"

// A list that drops down in the host's settings: kinds of tables, scenes, or lowest scores. A tap on a cell
// that may be chosen raises "FangZhuChooseCellEvent"; the owner decides what becomes of it, marks the cell
// and takes the list down.
class FangZhuSetChooserUI : public Sprite {
 public:
  struct Choice {
    QString value, picture;  // the cell's
    QString icon = {}, text = {};
  };
  struct Look {
    QString background;
    int columns = 1;
    double stepX = 0, stepY = 0;
    QString forbidden = {};  // the picture of a cell that may not be chosen
  };
  FangZhuSetChooserUI(const Look& look, const std::vector<Choice>& choices);

  void showSelBGPic(const QString& value);  // marks that cell, or none
  void allow(const std::function<bool(const QString& value)>& isAllowed);
  const QString& getChosen() const { return chosen_; }  // the cell that was tapped last

 private:
  struct Cell {
    Choice choice;
    bool isAllowed = true;
    Sprite sprite;
    Picture background, icon, mark{"text", "RoomSetGameBGSelectedBtnPic"};
    TextField text;
  };

  const QString forbidden_;
  Picture background_;
  std::deque<Cell> cells_;
  QString chosen_;
};
