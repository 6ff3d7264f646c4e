#pragma once
// Presents in the air: each flies from its giver's seat to every receiver's within a second. The view takes
// no touches. It raises a GiftMoveArriveEvent for each receiver, exactly once, with the picture: that belongs
// to whoever takes it then. Of a flood of presents some hundreds fly; the others never arrive.
#include <list>

#include "platform/core/Clock.h"
#include "rules/event/Events.h"
#include "rules/util/KillGiftConstant.h"
#include "widgets/GiftPicUI.h"

class GiftFlyMCUI : public Sprite {
 public:
  struct Look {
    std::function<std::optional<QPointF>(int chair)>
        seat;            // the point to fly from or to; none: no such chair
    int restFrames = 0;  // before it is handed over
  };
  explicit GiftFlyMCUI(Look look);

  // What is still in the air from the same giver arrives first, and at once.
  void playSendGiftFlowerToPlayerMC(const GiftInfo& gift, int sendChair, const QList<int>& receiveChairs);
  void clear();  // nothing arrives any more

 private:
  using Picture = std::shared_ptr<GiftPicUI>;
  struct Flight {
    int giftId, sender, receiver;
    QPointF from, to;
    qint64 start;
    Picture picture;
    int rested = 0;
  };
  void moveOn();
  void arrive(const QList<Picture>& pictures);

  Look look_;
  std::list<Flight> flights_;
  Timer frames_{[this] { moveOn(); }};
};
