#pragma once
// A room of the clan as a place: its background, the player's own panel, the seats with their members, the
// way out and the talk. It shows what the engine of the room says and reports what the player does.
//
// Raises the chat's SendChatEvent, "ClickReturnBtnEvent", and of a seated figure a RenWuMotionPlayOverEvent
// and, once it is held, a ShowPersonalInfoDiaEvent or a ShowPetInfoEvent.
#include <deque>
#include <span>

#include "family/ui/room/GameChatPane.h"
#include "widgets/ReturnBtnUI.h"
#include "widgets/SeatFigureUI.h"

namespace family {

class RoomPane : public Sprite {
 public:
  virtual void initRoomPane();      // for a new visit; the talk stays
  void showMyInfo(Sprite& myInfo);  // it leaves the place where it was shown before
  virtual void showSeat(const OneUserEntity& seat, bool isOwn);  // the figure comes with its first motion
  virtual void removeOneChair(int chair);
  void playRenWuMotion(const OneUserEntity& seat, const RenWuMotion& motion);
  void updateNickName(int chair, const QString& nickName);

  GameChatPane chat;

 protected:
  struct Look {
    int location;
    QString background;
    std::span<const QPointF> seats;
    double scale = 1;
  };
  explicit RoomPane(const Look& look);

  // Can be touched before the figure has come too.
  class Seat : public SeatFigureUI {
   public:
    using SeatFigureUI::SeatFigureUI;

   protected:
    QRectF ownBounds() const override;
  };
  std::deque<Seat> seats_;  // by their chairs
  Sprite scene_;            // they and what stands between them
  ReturnBtnUI returnBtn_{{"family", "PresidentRoomReturnBtnPic"}};

 private:
  Picture background_;
  Sprite ownPanel_;
};

}  // namespace family
