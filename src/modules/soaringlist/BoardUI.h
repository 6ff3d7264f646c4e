#pragma once
#include "soaringlist/PhotoUI.h"
#include "widgets/LineUI.h"

namespace soaringlist {

struct BoardPage {
  Board board;
  HeldFigureUI* preview = nullptr;
};

// A board of gifts or of the elite, which fills a page: its name and its first five players.
class BoardUI : public Sprite {
 public:
  BoardUI();
  ~BoardUI() override;
  void show(const BoardPage& page);

 private:
  class Row;

  Picture title_, plate_{"soaringlist", "TitleBGPic"};
  LineUI name_;
  std::vector<std::unique_ptr<Row>> rows_;
};

struct CoupleRow {
  Entry couple;
  int place = 0;  // from 0
  bool isFlower = false;
  HeldFigureUI* preview = nullptr;
};

// A couple on the board of flowers or of closeness.
class CoupleUI : public Sprite {
 public:
  CoupleUI();
  void show(const CoupleRow& row);

 private:
  Picture background_, badge_;
  PhotoUI photos_[2];
  LineUI names_[2], count_;
};

}  // namespace soaringlist
