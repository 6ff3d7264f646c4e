/*
 * Assembles the table from its parts and passes calls about a chair to the sprites of that chair.
 * Children are added from back to front, so the order in the constructor and in layOutChairs
 * decides what covers what. Events of the parts are relayed, which lets a listener attach to this
 * pane alone. Between games initNewGameUI empties the parts but keeps them, and the constructor
 * uses it for the first state too.
 */
#include "text/ui/table/GamePane.h"

#include "rules/ApplicationConst.h"
#include "rules/entity/UserEntity.h"
#include "text/ui/table/PublicCommonUtility.h"
#include "widgets/OnStage.h"
#include "widgets/PublicCommonUICollection.h"

namespace {

constexpr double kColumn = YouXiRenWuUI::kWidth, kFirstRow = 142, kRow = 234;
constexpr int kColumns = 5;
constexpr double kPlateY = 116, kVotePlateY = -16, kVotePlateInset = 3, kYiYanPopY = -2, kChatPopY = 5;
const QColor kBackdrop(0x0F1136);
const QPointF kGiftPoint(kColumn / 2, 45);  // of a seat, where presents fly from and to
constexpr int kGiftRests = 6;

// In the two middle rows the middle column stays free.
QPoint placeOf(int chair) {
  // Twenty places in four rows hold the eighteen chairs. Chair 6 has place 6, chair 7 skips to
  // place 8, chair 10 has place 11 and chair 11 skips to 13, leaving 7 and 12 free. Chair 17 ends
  // at place 19, in the last column of the last row.
  const int place = chair + (chair >= 7) + (chair >= 11);
  return {int(place % kColumns * kColumn), int(kFirstRow + place / kColumns * kRow)};
}

}  // namespace

GamePane::GamePane()
    : backdrop_(ApplicationConst::SCREEN_WIDTH, ApplicationConst::SCREEN_HEIGHT, kBackdrop),
      flights_({.seat = [](int chair) -> std::optional<QPointF> {
                  // A chair that does not exist has no point, so the flights get an empty value
                  // instead of a place off the grid.
                  if (chair < 0 || chair >= KillGameConst::TABLE_SEAT_COUNT) return {};
                  return kGiftPoint + placeOf(chair);
                },
                .restFrames = kGiftRests}) {
  backdrop_.ignoreTouches();
  add({backdrop_, background_});
  layOutChairs();
  add({footer_, flights_, banners_});

  relay(room_, {"ExitGameEvent"});
  relay(centre_, {"JoinGameEvent", "WaitNextRoundEvent", "FangZhuSetEvent", "StartGameEvent",
                  "PyromaniaBurnEvent", "ZhuanFangZhuEvent", "CancelZhuanFangZhuEvent"});
  relay(footer_, {SendChatEvent::kType, SwitchChatEvent::kType, PlayOneExpressionEvent::kType,
                  GiftDiaClickOneGiftEvent::kType, "CancelSendGiftEvent", "ShowVipChargeEvent",
                  "ClickGameExpressionBtnEvent", "ClickGameGiftBtnEvent", "ClickSheZhiBtnEvent",
                  "ClickHelpBtnEvent", "ClickGameJieSuanBtnEvent", "ClickVIPInviteBtnEvent"});
  relay(flights_, {GiftMoveArriveEvent::kType});
  relay(banners_, {"GameCenterActionMCPlayOverEvent", "GameOverMCPlayOverEvent"});
  relay(yiYanInputDia_, {"SendYiYanEvent"});
  relay(fangZhuSetDia_, {FangZhuSetQDEvent::kType});
  // Renamed on the way, so that listeners hear the same event as from the footer.
  fangZhuSetDia_.listen("BuyVipEvent", this, [this] { raise("ShowVipChargeEvent"); });
  // The button toggles: a tap while the dialog is open closes it.
  room_.listen("ClickRoomIdBtnEvent", this, [this] { showRoomInfo(!has(roomDia_)); });
  roomDia_.listen("RoomInfoDiaOver", this, [this] { showRoomInfo(false); });
  // The reset needs the chairs and the other parts in place, so it comes after they are laid out.
  initNewGameUI();
  room_.showExitGameBtnPic(false);  // there is nothing to leave yet
}

void GamePane::layOutChairs() {
  // A deque does not move its elements when it grows at the end, so references to a chair's
  // sprites stay valid.
  for (int chair = 0; chair < KillGameConst::TABLE_SEAT_COUNT; ++chair) chairs_.emplace_back(chair);
  // These lists are shared through PublicCommonUtility. They are emptied first so that the index
  // of an entry equals its chair, even if a table is laid out again.
  PublicCommonUtility::renWuLocalXArr.clear();
  PublicCommonUtility::renWuLocalYArr.clear();
  for (int chair = 0; chair < int(chairs_.size()); ++chair) {
    // The names follow the order of the members in Chair; a change there must be repeated here and
    // in removeOneChair.
    auto& [seat, plate, votePlate, chatPop, yiYanPop] = chairs_[chair];
    const QPoint place = placeOf(chair);
    const double middle = place.x() + kColumn / 2;
    const double top = place.y() + PeopleUtil::top();  // of the figure, where its name is
    seat.moveTo(place);
    plate.moveTo(int(middle - plate.plateWidth() / 2), place.y() + kPlateY);
    // Its right edge stays 3 inside the right edge of the column, whatever its width.
    votePlate.moveTo(place.x() + kColumn - votePlate.width() - kVotePlateInset, top + kVotePlateY);
    chatPop.moveTo(place.x(), top + kChatPopY);
    keepUpright(chatPop, {kColumn / 2, 0});
    if (place.y() == kFirstRow) chatPop.stayLow();  // a high one would reach into the bar
    yiYanPop.moveTo(middle, top + kYiYanPopY);
    relay(seat, {RenWuMotionPlayOverEvent::kType, ShowPersonalInfoDiaEvent::kType, ShowPetInfoEvent::kType});
    seat.listen(touch::kClick, this, [this, chair] { raise(ClickRenWuEvent({.choseChairId = chair})); });
    PublicCommonUtility::renWuLocalXArr += place.x();
    PublicCommonUtility::renWuLocalYArr += place.y();
  }
  // One loop for each layer: if each chair were added whole, the figure of a later seat could
  // cover the plate or bubble of an earlier one.
  for (Chair& chair : chairs_) add(chair.seat);
  for (Chair& chair : chairs_) add(chair.plate);
  add({room_, underBar});
  // Only its place is set here. It joins the pane when showRoomInfo opens it.
  roomDia_.setY(room_.height());
  add(centre_);
  for (Chair& chair : chairs_) add(chair.votePlate);
  for (Chair& chair : chairs_) add(chair.chatPop);
  for (Chair& chair : chairs_) add(chair.yiYanPop);
}

// Callers need not check the chair. An index outside the table reaches nobody_, which is never
// added to the pane, so the call shows nothing.
GamePane::Chair& GamePane::at(int chair) {
  return chair >= 0 && chair < int(chairs_.size()) ? chairs_[chair] : nobody_;
}

void GamePane::initNewGameUI() {
  stopAskingForOthers();
  background_.removeAllPic();
  room_.removeAllInfo();
  centre_.removeAllControls();
  for (int chair = 0; chair < int(chairs_.size()); ++chair) removeOneChair(chair);
  showRoomInfo(false);
  removeYiYanInputDiaUI();
  removeFangZhuSetDiaUI();
  flights_.clear();
  banners_.stopAllMC();
  footer_.initAll();
}

void GamePane::prompt(const QString& message) { PublicCommonUICollection::setCommonPromptMessage(message); }
void GamePane::ask(const QString& markup, std::function<void()> ok, std::function<void()> ended) {
  // takeBack compares with this text, so only the latest question can be withdrawn. An older one
  // passed to it leaves the current one alone.
  asked_ = markup;
  add(asker_);
  PublicCommonUICollection::ask(markup, &asker_,
                                {.ok = std::move(ok), .ended = std::move(ended), .isMarkup = true});
}

void GamePane::takeBack(const QString& question) {
  if (question == asked_) remove(asker_);
}

void GamePane::askForOthers(const QString& markup, std::function<void()> ok) {
  // There is one form for all such letters, so an earlier one is taken back before the form is
  // given new text. The lambda holds copies of the text and of the action, and does not depend on
  // the arguments outliving this call.
  stopAskingForOthers();
  PublicCommonUICollection::showLetter(
      {.form = &letter_, .write = [=, this] { letter_.ask(markup, nullptr, {.ok = ok, .isMarkup = true}); }});
}

void GamePane::stopAskingForOthers() { PublicCommonUICollection::takeBackLetters(letter_); }

void GamePane::setRoomBasicInfo(const UserTableEntity& table) {
  // The dialog gets the data even while closed, so opening it needs no table.
  room_.setBasicInfo(table);
  roomDia_.setBasicInfo(table);
}

void GamePane::showRoomInfo(bool shows) {
  room_.showGameRoomIdBySel(shows);
  // An open dialog is ended and removed in either case, so showing it twice starts it again
  // instead of leaving the first run going.
  roomDia_.end();
  remove(roomDia_);
  // It covers the names of the first row whole. Bubbles there would stand out below it.
  for (int chair = 0; chair < kColumns; ++chair) chairs_[chair].chatPop.setVisible(!shows);
  if (!shows) return;
  add(roomDia_);
  roomDia_.begin();
}

void GamePane::showButtons(const TableButtons& buttons) {
  centre_.showButtons(buttons);
  room_.showExitGameBtnPic(buttons.exit);
  footer_.showButtons(buttons);
}

void GamePane::showFangZhuSetDiaUI(const UserTableEntity& table) {
  fangZhuSetDia_.showAllInfo(table);
  add(fangZhuSetDia_);
}

// Seats

void GamePane::setRenWuMessage(const UserTableEntity& table, int chair, bool onlyFigure) {
  Chair& wanted = at(chair);
  // Before a game starts, a full update first clears the old pictures and the vote plate. With
  // onlyFigure, or once a game has started, they stay.
  if (table.gameStart == KillGameConst::GAME_START_NO && !onlyFigure) {
    wanted.seat.removeAllPic();
    wanted.votePlate.setVisible(false);
  }
  wanted.seat.showPlayer(table);
  wanted.seat.setVisible(true);
  showChairIdUI(table, chair);
}

void GamePane::removeOneChair(int chair) {
  auto& [seat, plate, votePlate, chatPop, yiYanPop] = at(chair);
  seat.removeAllPic();
  seat.removeRenWuUI();
  seat.setVisible(false);
  plate.setVisible(false);
  votePlate.setVisible(false);
  chatPop.removeAllPic();
  yiYanPop.removeAllPic();
}

void GamePane::showChairIdUI(const UserTableEntity& table, int chair) {
  at(chair).plate.showChairInfo(table);
  at(chair).plate.setVisible(true);
}

void GamePane::showVotePlate(int chair, int voteChair) {
  // Chairs count from 0 but are shown from 1, so a vote for chair 0 reads 1. A negative chair
  // means no vote to show and leaves the plate as it was.
  if (voteChair < 0) return;
  at(chair).votePlate.showNumber(voteChair + 1);
  at(chair).votePlate.setVisible(true);
}

void GamePane::removeAllVotes() {
  for (Chair& chair : chairs_) {
    chair.votePlate.setVisible(false);
    chair.seat.showVoteCountUI(0);
  }
}

void GamePane::removeAllYanWuIcon() {
  for (Chair& chair : chairs_) chair.seat.showYanWuIcon(false);
}

void GamePane::playSendGiftFlower(int giftId, int sendChair, const QList<int>& receiveChairs) {
  // A gift id that is not found makes nothing fly.
  if (const auto gift = KillGiftConstant::getGiftObjectById(giftId))
    flights_.playSendGiftFlowerToPlayerMC(*gift, sendChair, receiveChairs);
}

// Whatever plays over the table lies on top of all.

void GamePane::playGameCenterActionMC(const QString& banner, int remainCount) {
  // Dialogs join the pane later than the banners do, so each play adds the banners again to bring
  // them to the front.
  add(banners_);
  banners_.playActionMC(banner, remainCount);
}

void GamePane::playCenterNiuZaiBulletMC(const QString& bulletType) {
  add(banners_);
  // Empty text would convert to 0 and play the first clip; -1 is outside the range and plays
  // nothing.
  banners_.playCenterNiuZaiBulletMC(bulletType.isEmpty() ? -1 : bulletType.toInt());
}

void GamePane::playGameOverMC() {
  add(banners_);
  banners_.playGameOverMC();
  background_.drawReadyAhead();
}

void GamePane::playScenePropMC(int giftId) {
  add(banners_);
  banners_.playScenePropMC(giftId);
}

// Last words

void GamePane::removeAllYiYanPop() {
  for (Chair& chair : chairs_) chair.yiYanPop.removeAllPic();
}

void GamePane::showYiYanInputDiaUI() {
  yiYanInputDia_.begin();
  add(yiYanInputDia_);
}

void GamePane::removeYiYanInputDiaUI() {
  remove(yiYanInputDia_);
  // It begins anew on leaving as well as on opening, so its state is reset even if it is not
  // opened again.
  yiYanInputDia_.begin();
}
