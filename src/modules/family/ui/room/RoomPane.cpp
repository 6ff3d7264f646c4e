/*
 * Carries what the rooms have in common: seats, chat, the player's panel and the way out. A chair
 * number is the index into seats_, and the methods that take one ignore numbers outside it. Seats
 * start hidden, showSeat() fills one and removeOneChair() empties it, which initRoomPane() does
 * for the whole room. Events of seats and chat are relayed, so an owner need only listen to the
 * pane.
 */
#include "family/ui/room/RoomPane.h"

#include "family/Events.h"
#include "rules/ApplicationConst.h"
#include "rules/event/Events.h"

namespace family {

namespace {
constexpr int kLongPress = 1000;
constexpr double kReturnMargin = 10;
constexpr QRectF kSeatArea(-12, -34, 74, 146);  // from the name to the feet
}  // namespace

// Fixed, whatever the seat shows at the moment: x from -12 to 62 and y from -34 to 112, before the
// room's scale.
QRectF RoomPane::Seat::ownBounds() const { return kSeatArea; }

RoomPane::RoomPane(const Look& look) : chat(look.location, *this), background_("family", look.background) {
  for (const QPointF& place : look.seats) {
    const int chair = int(seats_.size());
    Seat& seat = seats_.emplace_back(chair, kLongPress);
    seat.moveTo(place);
    seat.setScale(look.scale);
    seat.setVisible(false);
    relay(seat, {RenWuMotionPlayOverEvent::kType, ShowPersonalInfoDiaEvent::kType, ShowPetInfoEvent::kType});
  }
  // Whoever sits nearer is in front, so nobody's name is behind another one.
  std::vector<Seat*> byDepth;
  for (Seat& seat : seats_) byDepth.push_back(&seat);
  // Only pointers are sorted, as seats_ itself has to stay in the order of chair numbers. Seats at
  // the same height keep that order among themselves.
  std::ranges::stable_sort(byDepth, {}, &Seat::y);
  for (Seat* const seat : byDepth) scene_.add(*seat);
  returnBtn_.moveTo(ApplicationConst::SCREEN_WIDTH - returnBtn_.width() - kReturnMargin, kReturnMargin);
  // The order is that of stacking, from the background up to the chat, which lies over the seats.
  add({background_, ownPanel_, scene_, returnBtn_, chat});
  returnBtn_.onClick(this, "ClickReturnBtnEvent");
  relay(chat, {SendChatEvent::kType});
}

void RoomPane::initRoomPane() {
  // The call is virtual, so a room that keeps something of its own for a chair clears it here as
  // well.
  for (int chair = 0; chair < int(seats_.size()); ++chair) removeOneChair(chair);
  chat.clearChatInputUI();
}

void RoomPane::showMyInfo(Sprite& myInfo) { ownPanel_.add(myInfo); }

void RoomPane::showSeat(const OneUserEntity& seat, bool isOwn) {
  if (seat.chairId < 0 || seat.chairId >= int(seats_.size())) return;
  Seat& figure = seats_[seat.chairId];
  // Has to come before uid is overwritten. For the same user the figure stays, so a mere change of
  // name does not make it vanish.
  if (figure.uid != seat.uid) figure.removeRenWuUI();  // nobody wears another one's face
  figure.uid = seat.uid;
  figure.showNickNameUI(seat.nickName, isOwn, seat.vipGrade > 0);
  figure.setVisible(true);
}

void RoomPane::removeOneChair(int chair) {
  if (chair < 0 || chair >= int(seats_.size())) return;
  Seat& figure = seats_[chair];
  figure.uid = 0;
  figure.removeNickNameUI();
  figure.removeRenWuUI();
  figure.setVisible(false);
}

// Sets neither uid nor visibility, so for a new occupant showSeat() has to come first. The other
// way round, it would find another uid and remove the figure just asked for.
void RoomPane::playRenWuMotion(const OneUserEntity& seat, const RenWuMotion& motion) {
  if (seat.chairId >= 0 && seat.chairId < int(seats_.size()))
    seats_[seat.chairId].showLoadRenWu(seat, motion, true);
}

void RoomPane::updateNickName(int chair, const QString& nickName) {
  if (chair >= 0 && chair < int(seats_.size())) seats_[chair].updateNickName(nickName);
}

}  // namespace family
