/*
 * Lets a test run the engine in memory. Server messages enter through hear and say, taps and other
 * events through raise, and what the engine shows or sends lands in the fields of the scene and in
 * sent, where the test reads it. A usual test sits down first, then starts a game, then a night or
 * a day, because each step builds on the state of the one before. Timers wait for the test to move
 * the clock.
 */
#pragma once
// The table engine without a screen: what the server says goes in, what is shown and sent comes out.
#include <QRegularExpression>
#include <QTemporaryDir>

#include "platform/core/RecordStore.h"
#include "rules/socketdata/XmlDataHelper.h"
#include "rules/table/GameLogicEngine.h"
#include "testing.h"

// Writes down what a player would see. Motions end at once, or when a test lets them.
struct SeenScene : TableScene, TableMiddle, TableFooter {
  // One object plays all three parts, so everything shown ends up in the same fields.
  TableMiddle& middle() override { return *this; }
  TableFooter& footer() override { return *this; }
  void prompt(const QString& message) override { prompts += message; }
  // Keeps only what a yes would do; a test says yes by calling confirm. The other callback is
  // dropped.
  void ask(const QString& question, std::function<void()> ok, std::function<void()>) override {
    prompts += question;
    confirm = std::move(ok);
  }
  void showButtons(const TableButtons& shown) override { buttons = shown; }
  void showPyromaniaBurnBtn(bool shows) override { canBurn = shows; }
  void showTask(const QString& words) override { task = words; }
  // Whole division rounds down, so 29960 milliseconds show as 29. After removal the clock reads
  // -1.
  void showTimeText(int milliseconds) override { clock = milliseconds / 1000; }
  void removeTimeUI() override { clock = -1; }
  void showReplayGameWaitTextUI(const UserTableEntity&, int count) override { gameWait = count; }
  void setReplayGameWaitText(int count) override { gameWait = count; }
  void removeReplayGameWaitTextUI() override { gameWait = -1; }
  // The motion is noted even when it is held back. With motionsEnd off the base class is not
  // called, and the test finishes the motion itself with endMotion.
  void playRenWuMotion(const UserTableEntity& table, const RenWuMotion& motion) override {
    motions += QString("%1:%2").arg(motion.chairId).arg(motion.motionNumber);
    if (motionsEnd) TableScene::playRenWuMotion(table, motion);
  }
  void playOperateMC(const RenWuMotion& motion) override {
    motions += QString("%1:%2").arg(motion.chairId).arg(motion.motionNumber);
    if (motionsEnd) TableScene::playOperateMC(motion);
  }
  void ignoreHastyTapsOn(int chair) override { unseen = chair; }
  void playPropEffectMC(int chair, int giftId) override {
    effects += QString("%1:%2").arg(chair).arg(giftId);
  }
  void playGameCenterActionMC(const QString& banner, int count) override {
    banners += count > 0 ? QString("%1 (%2)").arg(banner).arg(count) : banner;
    if (bannersEnd) TableScene::playGameCenterActionMC(banner, count);
  }
  void playGameOverMC() override {
    if (gameOverEnds) TableScene::playGameOverMC();
  }
  // An empty text still makes an entry, so a chair with an empty bubble differs from a chair with
  // none.
  void showYiYanPop(int chair, const QString& content) override { lastWords[chair] = content; }
  void removeYiYanPop(int chair) override { lastWords.remove(chair); }
  void removeAllYiYanPop() override { lastWords.clear(); }
  void showYiYanInputDiaUI() override { isWriting = true; }
  void removeYiYanInputDiaUI() override { isWriting = false; }
  QString getYiYanInputText() override { return written; }
  void showVotePlate(int chair, int voteChair) override { votes[chair] = voteChair; }
  void removeVotePlate(int chair) override { votes.remove(chair); }
  void removeAllVotes() override { votes.clear(); }
  void showGiftCancelSendUI(const GiftInfo&) override { hasGiftStrip = true; }
  void removeGiftCancelSendUI() override { hasGiftStrip = false; }
  void addChatContentText(int channel, const QString& markup) override {
    static const QRegularExpression tags("<[^>]*>");
    // Tags go, but escaped characters stay escaped. The untouched text is kept in markups, which
    // clearing the chat does not empty.
    chat += QString("%1 %2").arg(channel).arg(QString(markup).remove(tags));
    markups += markup;
  }
  void clearChatContentText() override { chat.clear(); }

  bool motionsEnd = true, bannersEnd = true, gameOverEnds = true;
  QStringList prompts, motions, effects, banners, chat, markups;  // a line of chat: "<channel> <text>"
  QString written, task;
  std::function<void()> confirm;
  TableButtons buttons;
  bool canBurn = false, isWriting = false, hasGiftStrip = false;
  int clock = -1, gameWait = -1, unseen = -1;  // the chair where taps are ignored for a moment
  QMap<int, QString> lastWords;
  QMap<int, int> votes;
};

struct EngineTest : testing::Test {
  static constexpr int kUid = 100;  // on chair 0; the others follow

  EngineTest() {
    RecordStore::setFolder(store.path());
    player.uid = kUid;
    player.username = "lena";
    player.money = player.silver = 1000;
    Waiting::showOn([this](const QString* words, bool) { waiting = words ? *words : QString(); });
  }

  void hear(const QString& type, const QStringList& values) {
    engine.gameDateHelper(XmlDataHelper::types().message(type, values));
  }
  // A message that the server marks, so that repetitions are known.
  void say(const QString& type, QStringList values) {
    // Puts the table number in front and a rising mark behind: as the first message, StopNight
    // without values goes in as 7 and 1.
    hear(type, QStringList("7") + values + QStringList(QString::number(++mark)));
  }
  static QString record(int chair, const QString& role = "-1") {
    return QString("%1;;Name%2;;;0;0;0;0;1;500;0;0;%3;0;0").arg(kUid + chair).arg(chair).arg(role);
  }
  // Sits at a table with so many others. Chair 0 is the host's, and the player's unless he only watches.
  void sit(int players = 10, bool watches = false, const QString& isMatch = "0") {
    // No record has uid 1, as they start at 100, so the player finds himself on no chair.
    if (watches) player.uid = 1;
    engine.startGame(7, "8.0", isMatch);
    hear("RoomInfo", {"7", isMatch, "0", "1", "8.0", "0", "0", "0", "", "0", "0", "0", "18", "", "0", "0"});
    QStringList records;
    // The list names all 18 chairs, the free ones as empty text, so 10 players leave 8 empty
    // places.
    for (int chair = 0; chair < 18; ++chair) records += chair < players ? record(chair) : QString();
    hear("TableAllSeatInfo", {"7", "0", "0", records.join(':'), "0", ""});
    sent.clear();
  }
  void startGame(int role, int actionsLeft = 0) {
    say("GameStart", {});
    hear("TeamShenFenAndChairId", {"7", QString::number(role), "0", "1", QString::number(actionsLeft)});
  }
  void startNight(int day = 1, const QString& id = "pass") {
    say("StartNight", {QString::number(day), "25000"});
    // The role is read from the seat, so startGame has to come first.
    say("PlayerNightActionTimeAndSyncId", {QString::number(engine.mySeat().shenFen), "25000", id});
  }
  void startDay(int day = 2) {
    say("StartSpeakAndVote", {QString::number(day), "60000"});
    say("VoteSynIdAndRemianRegretCount", {"0", "vote", "2", ""});
  }
  void touch(int chair) { raise(ClickRenWuEvent({.choseChairId = chair})); }
  void endMotion(int chair, int motion) {
    raise(RenWuMotionPlayOverEvent({.chairId = chair, .motionNumber = motion}));
  }
  template <class Event>
  void raise(const Event& event) {
    scene.events().raise(event);
  }
  // The motions since the last look, "<chair>:<motion>", but for standing.
  QString takeMotions() {
    // Chair 4 standing is 4:1 and goes; 4:801 stays, as the colon has to be right before the 1.
    scene.motions.removeIf([](const QString& motion) { return motion.endsWith(":1"); });
    return std::exchange(scene.motions, {}).join(' ');
  }
  // Names of the messages since the last look, and what is in the last one.
  QStringList takeSent() {
    QStringList types;
    for (const QString& message : std::exchange(sent, {})) {
      // Takes the name of the first tag as the type. With nothing sent, last keeps its older
      // message.
      types += message.section('<', 1, 1).section('>', 0, 0);
      last = message;
    }
    return types;
  }

  QTemporaryDir store;
  Clock::ByHand clock;
  UserEntity player;
  GameSyncEntity syncIds;
  SeenScene scene;
  QStringList sent;
  QString last, waiting;  // ... and the words of the waiting form
  int mark = 0;
  // Declared last because it is handed members from above and writes into sent: it is built after
  // them and gone before them.
  GameLogicEngine engine{player, syncIds, scene, [this](const QString& message) { sent += message; }};
};
