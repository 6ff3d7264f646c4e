#pragma once
#include <array>

#include "widgets/DialogUI.h"
#include "widgets/LineUI.h"

// The dialog in which a player gives 1, 9 or 99 flowers to a couple. It sends nothing itself. Raises
// "LoverGetIfreeSongKnownEvent" to have the server asked whether the single flower is free, then BenisonEvent
// for each gift and "CloseBenisonEvent".
class BenisonUI : public DialogUI {
 public:
  BenisonUI();

  void showBenisonInfo(const QString& recordid, const QString& firstnickname, const QString& secondnickname);
  void setNotes(bool isFree);  // of the single flower

 private:
  void close() override { raise("CloseBenisonEvent"); }
  struct Offer {
    TextField note;
    Picture diamond{"text", "GiftDiaTinyGoldIconPic"};
    ThreeStatusWithNoteCommonBtnUI give{{"text", "GiveBtnPic"}};
  };
  void write(size_t offer, bool isFree);

  QString recordid_;
  LineUI first_, second_;
  Picture hearts_{"text", "HaveLoverPic"};
  std::array<Offer, 3> offers_;
};
