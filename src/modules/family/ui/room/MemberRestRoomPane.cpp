/*
 * Runs a room with chairs to sit on, three panels opened from buttons at the foot, and gifts that
 * fly between seats. Whether the player is seated is unknown until setSeated() is called, and that
 * state decides on the arrows, the prompt and the expression button. Panels open through press()
 * and go through closePanel(), which keeps them to one at a time and the buttons in step with
 * them.
 */
#include "family/ui/room/MemberRestRoomPane.h"

#include "family/util/Constant.h"
#include "rules/ApplicationConst.h"

namespace family {

namespace {
constexpr QPointF kSitBtnPlace(-16, 70), kGiftPoint(25, 55);  // from the corner of a figure
constexpr double kSitBtnMargin = 8, kPromptY = 400;
constexpr double kFootBtnsLeft = 465, kFootBtnGap = 15;
const auto& kSeats = Constant::MEMBER_REST_ROOM_RENWU_LOCAL;
}  // namespace

MemberRestRoomPane::SitDownBtnUI::SitDownBtnUI() {
  button.setTouchMargin(kSitBtnMargin);  // there is air between the arrow and the seat
  add(button);
}

MemberRestRoomPane::FootBtn::FootBtn(const QString& name, Sprite& panelIn)
    : button({"family", name + "BtnPic"}), panel(panelIn) {}

MemberRestRoomPane::MemberRestRoomPane()
    : RoomPane({.location = Constant::FAMILY_LOCATIN_REST_ROOM,
                .background = "MemberRestRoomBGPic",
                .seats = kSeats}),
      flights_({.seat = [](int chair) -> std::optional<QPointF> {
        // A chair outside the room has no point to fly from or to, so it gives none instead of
        // reading past the seats.
        if (chair < 0 || chair >= int(kSeats.size())) return {};
        return kSeats[chair] + kGiftPoint;
      }}) {
  for (int chair = 0; chair < int(kSeats.size()); ++chair) {
    SitDownBtnUI& button = sitBtns_.emplace_back();
    button.moveTo(kSeats[chair].x() + kSitBtnPlace.x(), kSeats[chair].y() + kSitBtnPlace.y());
    scene_.addAt(button, 0);  // below everybody's name
    // The arrow and the seat itself raise the same event, so a tap on either chooses the chair.
    for (Sprite* touched : Sprites{&button, &seats_[chair]})
      touched->listen(touch::kClick, this,
                      [this, chair] { raise(ClickRenWuEvent({.choseChairId = chair})); });
  }
  choseChairPrompt_.ignoreTouches();
  choseChairPrompt_.moveTo(int((ApplicationConst::SCREEN_WIDTH - choseChairPrompt_.width()) / 2), kPromptY);
  scene_.add(choseChairPrompt_);

  double left = kFootBtnsLeft;
  for (FootBtn* foot : {&expressionBtn_, &foodBtn_, &memberBtn_}) {
    ThreeStatusWithSelectBtnUI& button = foot->button;
    // Centred between the chat's foot and the bottom of the screen: with these at 700 and 760, a
    // button 40 high stands at (1460 - 40) / 2 = 710, with 10 free on either side.
    button.moveTo(left, std::round((chat.footTop() + ApplicationConst::SCREEN_HEIGHT - button.height()) / 2));
    left += button.width() + kFootBtnGap;
    add(button);
    button.onClick(this, [this, foot] { press(foot->panel); });
    foot->panel.setY(chat.footTop() - foot->panel.height());
  }
  giftCancelSendUI_.setY(ApplicationConst::SCREEN_HEIGHT - giftCancelSendUI_.height());
  add(flights_);

  expressionDiaUI_.listen("ShowVipChargeEvent", this, [this] {
    // The panel is closed before the request goes out; the events relayed below leave it as it is.
    closePanel();
    raise("ShowVipChargeEvent");
  });
  relay(expressionDiaUI_, {PlayOneExpressionEvent::kType});
  relay(familyCanYinUI_, {GiftDiaClickOneGiftEvent::kType});
  relay(giftCancelSendUI_, {"CancelSendGiftEvent"});
  relay(flights_, {GiftMoveArriveEvent::kType});
  // Stays last, because the reset works on the buttons, panels and prompt set up above.
  initRoomPane();
}

void MemberRestRoomPane::initRoomPane() {
  isSeated_.reset();
  RoomPane::initRoomPane();
  flights_.clear();
  familyCanYinUI_.initBuildAllList();
  closePanel();
  removeGiftCancelSendUI();
  choseChairPrompt_.setVisible(true);  // but no seat before the server has told which are free
}

void MemberRestRoomPane::showSeat(const OneUserEntity& seat, bool isOwn) {
  // The base goes first, as the arrow depends on the uid that the seat holds afterwards.
  RoomPane::showSeat(seat, isOwn);
  showSitDownBtn(seat.chairId);
}

void MemberRestRoomPane::removeOneChair(int chair) {
  RoomPane::removeOneChair(chair);
  showSitDownBtn(chair);
}

void MemberRestRoomPane::showSitDownBtn(int chair) {
  // An unset isSeated_ equals neither true nor false, so no arrow shows before setSeated(). After
  // that it takes a standing player and a chair whose uid is 0 or less. Chairs out of range are
  // ignored.
  if (chair >= 0 && chair < int(sitBtns_.size()))
    sitBtns_[chair].setVisible(isSeated_ == false && seats_[chair].uid <= 0);
}

void MemberRestRoomPane::setSeated(bool isSeated) {
  isSeated_ = isSeated;
  for (int chair = 0; chair < int(sitBtns_.size()); ++chair) showSitDownBtn(chair);
  choseChairPrompt_.setVisible(!isSeated);
  // Expressions are for the seated, so that panel closes when he stands; food and members may stay
  // open.
  if (!isSeated && has(expressionDiaUI_)) closePanel();
  showFootBtns();
}

// The panels

Sprite* MemberRestRoomPane::shownPanel() {
  // The first one found is the only one, since press() closes whatever is open before it adds a
  // panel.
  for (const FootBtn* foot : {&expressionBtn_, &foodBtn_, &memberBtn_})
    if (has(foot->panel)) return &foot->panel;
  return nullptr;
}

void MemberRestRoomPane::press(Sprite& panel) {
  // Noted before closing, or a second press on the same button would open the panel again instead
  // of shutting it.
  const bool wasOpen = has(panel);
  closePanel();
  if (wasOpen) return;
  chat.setLargeFlg(false);
  // Expressions are built afresh at each opening, while the food panel is reset only by
  // initRoomPane() and so keeps its tab and page.
  if (&panel == &expressionDiaUI_) expressionDiaUI_.initBuildAllList();
  add(panel);
  showFootBtns();
}

void MemberRestRoomPane::closePanel() {
  if (Sprite* const panel = shownPanel()) remove(*panel);
  showFootBtns();
}

void MemberRestRoomPane::showFootBtns() {
  for (FootBtn* foot : {&expressionBtn_, &foodBtn_, &memberBtn_})
    has(foot->panel) ? foot->button.showSelBtn() : foot->button.showNomalBtn();
  // Follows the loop, so that the disabled look replaces the one just set. The test also covers
  // the time when the state is still unknown.
  if (isSeated_ != true) expressionBtn_.button.showDisBtn();
}

// Presents

void MemberRestRoomPane::showGiftCancelSendUI(const GiftInfo& gift) {
  // The cancel bar takes the place of the panel from which the gift was picked.
  closePanel();
  giftCancelSendUI_.showGiftImg(gift.type.value_or(0), gift.number.value_or(0));
  add(giftCancelSendUI_);
}

void MemberRestRoomPane::playSendGiftFlowerToPlayerMC(const GiftInfo& gift, int sendChair, int receiveChair) {
  add(flights_);  // above what has been opened since
  flights_.playSendGiftFlowerToPlayerMC(gift, sendChair, {receiveChair});
}

}  // namespace family
