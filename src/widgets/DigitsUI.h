#pragma once
#include <deque>

#include "platform/view/Picture.h"

// A number made of pictures, one for each digit, side by side around the origin.
//   DigitsUI votes_{"text", "VoteChairIdNumTxt"};  // VoteChairIdNumTxt0Pic to VoteChairIdNumTxt9Pic
//   DigitsUI time_{"gamepet"};                     // ZeroPic to NinePic, MaohaoPic ":", FenhaoPic "/"
class DigitsUI : public Sprite {
 public:
  explicit DigitsUI(const QString& package, const QString& digits = {}, const QString& ending = "Pic");

  void show(int number, int places = 1);  // with zeros up to so many places; a number below 0 is blank
  void show(const QString& text);         // "12:05" or "45/100"
  void clear() { show(-1); }

 private:
  const QString package_, digits_, ending_;
  QString shown_;
  std::deque<Picture> pictures_;
};
