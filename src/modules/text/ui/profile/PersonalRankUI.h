#pragma once
#include "widgets/BarUI.h"
#include "widgets/LineUI.h"
#include "widgets/RankNumberUI.h"

// Where a player stands in the competition: the level, the score within it as a bar, what is missing to the
// next level, and the player's own tickets.
class PersonalRankUI : public Sprite {
 public:
  PersonalRankUI();
  void setRankInfo(int level, const QString& score, const QString& riseScore);
  void setTicketCount(const QString& gold, const QString& silver);
  void removeTicketPicFun() { remove(tickets_); }

 private:
  RankNumberUI number_;
  Picture track_{"text", "RankTrackPic"};
  BarUI bar_;
  LineUI score_, riseScore_;
  Sprite tickets_;
  Picture gold_{"text", "RankTicket1Pic"}, silver_{"text", "RankTicket2Pic"};
  LineUI goldCount_, silverCount_;
};
