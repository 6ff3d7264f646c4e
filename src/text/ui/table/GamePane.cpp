/*
 * Lays out the game table and shows its state: seats in a grid, clock, buttons, chat bubbles,
 * flying gifts and the field for last words. It decides nothing about the game: callers pass in
 * the table and a chair, and clicks leave as events. The constructor builds every seat once, and
 * later calls only fill, show or hide them. Chairs count from 0 and index the seats as well as the
 * shared position arrays, so the order must stay the same in all of them.
 */
#include "text/ui/table/GamePane.h"

#include "common/ApplicationConst.h"
#include "common/CommonEventName.h"
#include "text/dlgform/PublicCommonUICollection.h"
#include "text/table/TableRules.h"
#include "text/util/GameClientConst.h"
#include "text/util/KillRenWuConstant.h"
#include "text/util/PublicCommonUtility.h"

namespace {

constexpr double kColumn = 144, kFirstRow = 110, kRow = 150;
constexpr double kInputTop = 740;
const QPointF kGiftPoint(72, 45);  // of a seat, where presents fly from and to
constexpr int kGiftRests = 6;

ButtonPictures button(const QString& name) { return {"text", name + "BtnPic", {}, name + "ClickBtnPic", {}}; }

}  // namespace

// The loaded callback keeps a pointer to this seat, so a seat must stay at its address once built.
// The area is 136 by 140 in a cell of 144 by 150, which leaves a gap between neighbours.
GamePane::Seat::Seat(std::function<void(int motion)> motionPlayed)
    : area(kColumn - 8, kRow - 10, QColor(0x2A2F62)),
      figure({.loaded = [this] { figure.showLoadRenWu(); }, .motionPlayed = std::move(motionPlayed)}),
      name({.size = 20, .align = TextStyle::Align::Center}, kColumn - 8, 28),
      plate({.size = 18, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin},
            kColumn - 8),
      votes({.size = 22,
             .color = QColor(0xFFCC33),
             .align = TextStyle::Align::Center,
             .outline = TextStyle::Outline::Thin},
            kColumn - 8) {
  name.setSingleLine(true);
  figure.moveTo((kColumn - 8 - GameClientConst::RENWU_FIGURE_WIDTH) / 2, 26);
  plate.setY(88);
  votes.setY(28);
  for (Sprite* part : std::initializer_list<Sprite*>{&area, &figure, &name, &plate, &votes}) add(*part);
  // With the parts out of the way, a touch anywhere on them counts as a click on the seat itself.
  setChildrenTakeTouches(false);
  // An empty chair is not shown; setRenWuMessage makes the seat visible when someone sits there.
  setVisible(false);
}

GamePane::GamePane()
    : title_({.size = 28, .bold = true, .align = TextStyle::Align::Center}, ApplicationConst::SCREEN_WIDTH),
      time_({.size = 54, .bold = true, .align = TextStyle::Align::Center}, kColumn),
      exitBtn_({"text", "GameLobbyReturnBtn", {}, "GameLobbyReturnClickBtn", {}}),
      joinBtn_(button("JoinGame")),
      waitBtn_(button("WaitNextRound")),
      startBtn_(button("StartGame")),
      burnBtn_(button("PyromaniaBurn")),
      flights_({.seat = [](int chair) -> std::optional<QPointF> {
                  // Gives no point for a chair that does not exist. The positions are looked up on
                  // each call, so it does not matter that the arrays are filled only further down.
                  if (chair < 0 || chair >= KillGameConst::TABLE_SEAT_COUNT) return {};
                  return kGiftPoint + QPointF(PublicCommonUtility::getRenWuLocalXByChairId(chair),
                                              PublicCommonUtility::getRenWuLocalYByChairId(chair));
                },
                .restFrames = kGiftRests}),
      inputFrame_(ApplicationConst::SCREEN_WIDTH - 140, 60, Qt::white),
      input_({.size = 28, .color = Qt::black}, ApplicationConst::SCREEN_WIDTH - 160, 54) {
  add(background_);
  add(head_);
  add(title_);
  title_.setY(28);
  title_.ignoreTouches();
  // The arrays are shared and outlive this pane. Without clearing them, the seats of a new pane
  // would be appended after the old ones and the chair numbers would find the old places.
  PublicCommonUtility::renWuLocalXArr.clear();
  PublicCommonUtility::renWuLocalYArr.clear();
  for (int chair = 0; chair < KillGameConst::TABLE_SEAT_COUNT; ++chair) {
    Seat& seat = seats_.emplace_back([this, chair](int motion) {
      raise(RenWuMotionPlayOverEvent({.chairId = chair, .motionNumber = motion}));
    });
    // Places 7 and 12, the centre of the second and third rows, are skipped. Chair 6 keeps place
    // 6; chair 7 gets place 8, which is column 3 of row 1, at x 436 and y 260; chair 11 gets place
    // 13.
    const int place = chair + (chair >= 7) + (chair >= 11);  // the middle stays free in two rows
    seat.moveTo(place % 5 * kColumn + 4, kFirstRow + place / 5 * kRow);
    seat.listen(touch::kClick, this, [this, chair] { raise(ClickRenWuEvent({.choseChairId = chair})); });
    add(seat);
    // The bubble is a child of the pane and not of the seat, so its place is worked out from the
    // seat's. It is therefore hidden or emptied separately from the seat.
    seat.chatPop.moveTo(seat.x() - 4, seat.y() + 30);
    PublicCommonUtility::renWuLocalXArr.append(int(seat.x()));
    PublicCommonUtility::renWuLocalYArr.append(int(seat.y()));
  }
  // The clock stands in the column that the skipped places leave free.
  time_.moveTo(2 * kColumn, kFirstRow + kRow + 40);
  add(time_);
  // Join and wait share one place, and so do start and burn, so two of a pair shown together would
  // cover each other.
  const struct {
    ThreeStatusWithNoteCommonBtnUI& button;
    const char* event;
    QPointF place;
  } buttons[] = {{exitBtn_, "ExitGameEvent", {20, 20}},
                 {joinBtn_, "JoinGameEvent", {265, 440}},
                 {waitBtn_, "WaitNextRoundEvent", {265, 440}},
                 {startBtn_, "StartGameEvent", {265, 520}},
                 {burnBtn_, "PyromaniaBurnEvent", {265, 520}}};
  for (const auto& [button, event, place] : buttons) {
    button.moveTo(place.x(), place.y());
    button.listen(CommonEventName::CommonBtnClickEvent, this, [this, event] { raise(event); });
    add(button);
  }
  // Added after all seats and buttons, so that a bubble is not covered by a neighbouring seat.
  for (Seat& seat : seats_) add(seat.chatPop);
  // The input field and its frame are only placed here; showYiYanInputDiaUI adds them when they
  // are needed.
  inputFrame_.moveTo(20, kInputTop);
  input_.moveTo(30, kInputTop + 3);
  for (Sprite* part : std::initializer_list<Sprite*>{&footer_, &flights_}) add(*part);
  input_.setPlaceholder("Your last words");
  // The event carries no text, so whoever handles it has to fetch the words from the pane.
  input_.listen(InputField::kEnter, this, [this] { raise("SendYiYanEvent"); });
  relay(footer_,
        {SendChatEvent::kType, SwitchChatEvent::kType, PlayOneExpressionEvent::kType,
         GiftDiaClickOneGiftEvent::kType, "CancelSendGiftEvent", "ShowVipChargeEvent",
         "ClickGameExpressionBtnEvent", "ClickGameGiftBtnEvent", "ClickGameExpandBtnEvent",
         "ClickSheZhiBtnEvent", "ClickHelpBtnEvent", "ClickGameJieSuanBtnEvent", "ClickVIPInviteBtnEvent"});
  relay(flights_, {GiftMoveArriveEvent::kType});
  // Gives a newly built pane the same state as one that is cleared for another game.
  initNewGameUI();
}

// Hides the seats but does not empty them. Name, figure and plate are written anew by
// setRenWuMessage, while old votes stay until removeAllVotes or a count of 0 clears them.
void GamePane::initNewGameUI() {
  for (Seat& seat : seats_) {
    seat.setVisible(false);
    seat.chatPop.removeAllPic();
  }
  showButtons({});
  // The burn button is not among those that showButtons handles, so it needs its own line.
  burnBtn_.setVisible(false);
  removeTimeUI();
  removeYiYanInputDiaUI();
  footer_.initAll();
  flights_.clear();
  title_.setText({});
}

void GamePane::setChairChatPopText(int chair, const QString& markup, int popId) {
  // Messages for a chair outside the table are dropped, as in the other methods that take a chair.
  if (chair >= 0 && chair < int(seats_.size())) seats_[chair].chatPop.setChatText(markup, popId);
}

void GamePane::playSendGiftFlower(int giftId, int sendChair, const QList<int>& receiveChairs) {
  // An unknown gift id plays nothing.
  if (const auto gift = KillGiftConstant::getGiftObjectById(giftId))
    flights_.playSendGiftFlowerToPlayerMC(*gift, sendChair, receiveChairs);
}

void GamePane::prompt(const QString& message) { PublicCommonUICollection::setCommonPromptMessage(message); }
// An empty message takes the waiting notice away again.
void GamePane::wait(const QString& message) {
  message.isEmpty() ? PublicCommonUICollection::removeCommonSystemMessage()
                    : PublicCommonUICollection::setCommonSystemMessage(message);
}
void GamePane::ask(const QString& question, std::function<void()> ok) {
  PublicCommonUICollection::ask(question, this, {.ok = std::move(ok)});
}

void GamePane::setRoomBasicInfo(const UserTableEntity& table) {
  title_.setText(QString("Table %1: %2")
                     .arg(table.tableId)
                     .arg(GameClientConst::getTableNameByTableType(table.tableType)));
}

void GamePane::showGameBGByGameStatus(const UserTableEntity& table) {
  const bool isRest = table.tableType == GameClientConst::GameRoom_Type_REST;
  background_.show("text", isRest ? "RestRoomGameReadyBGPic" : "GameBGPic");
}

void GamePane::showButtons(const TableButtons& buttons) {
  footer_.showButtons(buttons);
  joinBtn_.setVisible(buttons.join);
  waitBtn_.setVisible(buttons.waitNextRound);
  startBtn_.setVisible(buttons.start);
  // Unlike the other buttons, exit stays in sight when it is not allowed: it is dimmed and takes
  // no touches.
  exitBtn_.setAlpha(buttons.exit ? 1 : 0.4);
  exitBtn_.setTakesTouches(buttons.exit);
}

void GamePane::showTimeText(int milliseconds) {
  // Shows whole seconds, rounded down: 9900 gives 9 and 999 gives 0. Time that has run out below
  // zero also shows 0.
  time_.setText(QString::number(std::max(0, milliseconds / 1000)));
}

// Seats a player: name, resting figure and plate are filled from the table. The last argument has
// no effect here.
void GamePane::setRenWuMessage(const UserTableEntity& table, int chair, bool) {
  if (chair < 0 || chair >= int(seats_.size())) return;
  seats_[chair].name.setText(table.getNickNameByChairId(chair));
  playRenWuMotion(table, {.chairId = chair, .motionNumber = KillRenWuConstant::RenWu_MC_Type_Static});
  seats_[chair].setVisible(true);
  showChairIdUI(table, chair);
}

void GamePane::removeOneChair(int chair) {
  if (chair < 0 || chair >= int(seats_.size())) return;
  seats_[chair].figure.removeAllPic();
  seats_[chair].setVisible(false);
}

// Takes role, magic number and figure from the table, but gift, motion and play type from the
// motion. The end of the motion comes back through the callback given to the seat and leaves as
// RenWuMotionPlayOverEvent.
void GamePane::playRenWuMotion(const UserTableEntity& table, const RenWuMotion& motion) {
  if (motion.chairId < 0 || motion.chairId >= int(seats_.size())) return;
  const OneUserEntity& seat = table.seat(motion.chairId);
  RenWuXingXiangUI& figure = seats_[motion.chairId].figure;
  figure.setRoleNumber(seat.shenFen);
  figure.setMagicNumber(seat.magicNumber);
  figure.setGiftPic(motion.giftPic.get());
  figure.setRenWuInfoByStr(ApplicationConst::CDN_URL, seat.figureStr, motion.motionNumber, motion.playType);
}

void GamePane::showChairIdUI(const UserTableEntity& table, int chair) {
  if (chair < 0 || chair >= int(seats_.size())) return;
  const OneUserEntity& seat = table.seat(chair);
  const QString role = KillGameConst::getShenFenNameByType(seat.shenFen);
  // Players see chairs counted from 1, and the star marks the chair in table.fangZhu: chair 2
  // there reads "3 *", with the role below.
  seats_[chair].plate.setText(QString::number(chair + 1) + (chair == table.fangZhu ? " *" : "") + '\n' +
                              role);
  // A dead player's whole seat is dimmed, and later calls with another flag bring it back to full
  // strength.
  seats_[chair].setAlpha(seat.deadFlg == 1 ? 0.4 : 1);
}

void GamePane::showTicketCount(int chair, int count) {
  // A count of 0 or less clears the text instead of showing "0 votes".
  if (chair >= 0 && chair < int(seats_.size()))
    seats_[chair].votes.setText(count > 0 ? QString("%1 votes").arg(count) : QString());
}

void GamePane::removeAllVotes() {
  for (Seat& seat : seats_) seat.votes.setText({});
}

void GamePane::showYiYanInputDiaUI() {
  hasLastWords_ = true;
  // Clears what was typed the last time the field was open.
  input_.setText({});
  add(inputFrame_);
  add(input_);
}

// Also runs from the constructor through initNewGameUI, when frame and field have never been
// added, so it must work without them on the pane.
void GamePane::removeYiYanInputDiaUI() {
  hasLastWords_ = false;
  remove(inputFrame_);
  remove(input_);
}
