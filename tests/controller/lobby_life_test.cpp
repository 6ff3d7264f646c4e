// What happens to a player in the lobby: invitations, proposals, the competition, and the words of game
// masters.
#include "AtGameTable.h"
#include "Finger.h"
#include "Screenshot.h"
#include "server/Couples.h"
#include "server/GameClient.h"
#include "widgets/FeatureModule.h"
#include "widgets/GameClientEntry.h"

namespace {

// It shows nothing. The tests only ask whether it is on the stage, and close it by raising kClose
// on it.
struct Window : FeatureModule {
  void open(const Event&) override {}
};
const EntryClass<Window> kManual("com.vzk.application.mirbkillgamemanual.main.MainCDC");

// Adds to the table fixture what the server sends to a player on its own account, and the taps
// that answer it. The tests drive two things: settle() and waitFor() let messages arrive,
// clock.advance() moves the time of the application.
struct LobbyLife : AtGameTable {
  // A failed ASSERT leaves only this method, not the test that called it, so a missing button is
  // reported and the test goes on.
  void press(const QString& picture) {
    Sprite* const button = findPicture(stage.root, picture);
    ASSERT_TRUE(button) << qPrintable(picture);
    tap(*button);
    rest();
  }
  // Sends what the server would send if somebody invited him: for table 7 the sender is user 9007.
  // It hides the method of the same name in AtGameTable, which is why the tests name that class to
  // ask guests to a table.
  void invite(const QString& name, int table) {
    connection().send("VipYaoQingToVipUser",
                      {{"tableId", table}, {"userId", 9000 + table}, {"nickname", name}});
    settle();
    clock.advance(1000);  // until he can answer
  }
  void enterAs(const QString& name, const QString& password) {
    signIn(name, password);
    chooseServer("1");
  }
  // Where a game can start, and nothing goes on by itself.
  void sitWithGuests() {
    // The player is a VIP, so the same seat serves the tests that send him invitations as well.
    enterAs("victor", "moonlight2");
    empty(kTable);
    enter(kTable);
    sitDown();
    AtGameTable::invite(kTable);
    // Comes last, after the guests have been asked.
    servers.world.set("speed", "1");
  }
  // Whatever the order made of an answer, the player reads this in the end.
  void expectNoAnswer() {
    // Time may pass only when the ordered fault has been used up. Otherwise the clock could run
    // ahead of a request that has not reached the server yet.
    waitFor([&] { return servers.faults.list().isEmpty(); });
    settle();
    // The comma advances the clock in each round and then looks, so the wait depends on the time
    // of the application rather than on a fixed number of steps.
    EXPECT_TRUE(waitFor([&] { return clock.advance(100), sees("No answer from the server."); }));
    EXPECT_TRUE(isIdle());
    // The message has to go, or a later check for the same words would find this one.
    clock.advance(5000);
  }
  // The pane alone is not enough, since its clip is loaded separately. Steps of 1 ms keep the
  // clock from running far ahead of the loading.
  bool seesTutorial() {
    return waitFor([&] {
      clock.advance(1);
      return isIdle() && sees<GameHelpMCPane>() && findPart<Clip>(get<GameHelpMCPane>());
    });
  }
  // The account has to exist, as the pointer is followed without a check.
  Account& account(const QString& name) { return *servers.world.account(name); }
};

TEST_F(LobbyLife, VipsAreInvitedToTables) {
  enterAs("victor", "moonlight2");
  // They lie on one another. The two refusals take away those to tables 8 and 9, so the one that
  // is accepted is the first, to table 7.
  for (int table : {7, 8, 9}) invite("Ann" + QString::number(table), table);
  screenshot(stage, "invited-in-lobby");
  press("RefuseYaoQingBtnPic");
  press("RefuseYaoQingBtnPic");
  press("AgreeYaoQingBtnPic");
  EXPECT_TRUE(waitFor([&] { return table().tableId == 7; }));

  invite("Bo", 7);
  EXPECT_FALSE(sees<FooterInviteNoteUI>()) << "he is there already";
  // Accepting at a table means leaving it first: table 7 is given up, the lobby passes by, and
  // isIdle() tells that the way to table 8 has ended.
  invite("Bo", 8);
  screenshot(stage, "invited-at-table");
  press("AgreeYaoQingBtnPic");
  EXPECT_TRUE(waitFor([&] { return table().tableId == 8 && isIdle(); })) << "by way of the lobby";
  leaveTable();
  EXPECT_TRUE(sees<GameLobbyPane>() && isIdle());
  EXPECT_EQ(table().tableId, 0);

  invite("Cy", 9);
  // Going back to the choice of servers has to drop what waits, because a table number means
  // something only on its own server.
  raise(seat().gameLobbyPane, "ClickGameLobbyReturnBtn");
  EXPECT_FALSE(sees<FooterInviteNoteUI>()) << "the next server has another table 9";
  raise(seat().gameServerInfoUI, "ReturnLogin");

  enterAs("lena", "moonlight1");
  invite("Ann", 7);
  EXPECT_FALSE(sees<FooterInviteNoteUI>()) << "she is no VIP";
}

TEST_F(LobbyLife, WhoIsSignedOutByASecondDeviceCanReadSoLater) {
  reachLobby();
  // The same account from a second connection makes the server sign out the first.
  GameClient second(servers, "game1");
  second.signIn("lena", "moonlight1");
  ASSERT_TRUE(waitFor([&] { return clock.advance(100), isAtLogin(); }));
  // Ten rounds of 60,000 ms make ten minutes, far longer than a passing prompt stays.
  for (int i = 0; i < 10; ++i) {
    settle();
    clock.advance(60000);
  }
  EXPECT_TRUE(sees("Please beware your login location have changed."));
  touch({360, 600});  // its OK
  EXPECT_FALSE(sees("Please beware your login location have changed."));

  reachLobby();
  // The other order of events: the notice has arrived, and the client sees its connection fail
  // before the server closes it. The failure must not replace the reason he is to read.
  connection().send("YiDiLoginMsg", {{"userId", account("lena").uid}});
  settle();
  seat().gameSocket.raise(ServerConnection::kFailed);  // it breaks before the server has closed it
  EXPECT_TRUE(sees("Please beware your login location have changed."));
}

// Neither what he read in the lobby covers the table, nor what belongs to the table the lobby.
TEST_F(LobbyLife, ComingAndLeavingClearTheScreen) {
  servers.world.set("speed", "1");  // nobody of the house invites him meanwhile
  enterAs("victor", "moonlight2");
  GameLobbyPopPane& layer = seat().gameLobbyPopPane;
  // The tutorial is opened first and waited for, as its clip has to load. An ASSERT that fails
  // here leaves only the lambda.
  const auto open = [&] {
    layer.showHelpMovieFun();
    ASSERT_TRUE(seesTutorial());
    seat().moduleHost.open(Event("ShowManualEvent"));
    layer.showPaiHangBangUI();
    layer.showSelectTableUI();
    layer.showHelpFun();
    layer.showSheDingFun(true);
    layer.showContactusForm();
    layer.showPasswdForm();
    layer.showPersonalInfoPane(account("lena").uid);
    // Added directly, so that the results are on the screen without a game having been played.
    layer.add(layer.jieSuanDiaPane);
    rest();
  };
  // Names what is on the screen, joined by spaces, so that a failure tells which pane was left.
  // Ten names have nine spaces between them, and an empty string means that nothing covers.
  const auto covering = [&] {
    QStringList found;
    for (const auto& [name, isThere] :
         std::initializer_list<std::pair<const char*, bool>>{{"rankings", sees<PaiHangBangUI>()},
                                                             {"search", sees<SearchTableUI>()},
                                                             {"help", sees<HelpUI>()},
                                                             {"tutorial", sees<GameHelpMCPane>()},
                                                             {"settings", sees<SheDingUI>()},
                                                             {"contact", sees<ContactusForm>()},
                                                             {"password", sees<CommonPasswdForm>()},
                                                             {"card", sees<PersonalInfoPane>()},
                                                             {"results", sees<JieSuanDiaPane>()},
                                                             {"invitation", sees<FooterInviteNoteUI>()}})
      if (isThere) found += name;
    return found.join(' ');
  };
  invite("Ann", 7);
  open();
  EXPECT_EQ(covering().count(' '), 9) << "all ten";
  // A question still has to be answered wherever he goes, so it is not among the panes that
  // covering() counts.
  PublicCommonUICollection::ask("Really?");
  seat().locationFollower.joinTable("7");
  EXPECT_TRUE(waitFor([&] { return table().tableId == 7 && isIdle(); }));
  EXPECT_EQ(covering(), "");
  EXPECT_FALSE(sees<Window>());
  EXPECT_TRUE(sees("Really?"));
  // It stays until somebody answers it, so it is taken away before the way back is tried.
  get<CommonAskForm>().removeFromParent();

  open();
  clock.advance(100);
  invite("Bo", 8);
  leaveTable();
  EXPECT_TRUE(sees<GameLobbyPane>());
  // The manual stays open on the way back, and an invitation does not come while a module is open,
  // so it is closed here first.
  get<Window>().raise(FeatureModule::kClose);
  clock.advance(2000);
  EXPECT_EQ(covering(), "invitation") << "it has waited behind the results";
}

TEST_F(LobbyLife, LoudspeakersStandUnderTheTopBarAndBelowDialogs) {
  reachLobby();
  LaBaUI& strip = seat().laBaUI;
  const auto lightness = [&] {
    clock.advance(0);
    // One pixel inside the strip is enough. If a dialog is drawn above the strip, its shade
    // darkens this pixel too, which proves the order of drawing without asking for it.
    return stage.picture().pixelColor(strip.toStage({0, 1}).toPoint()).lightness();
  };
  // The message is set before the first reading, so both readings see the strip itself and differ
  // only by the dialog.
  const auto expectUnder = [&](double topBar, const std::function<void()>& openDialog) {
    strip.setLaBaMessage("small", "Ann:hello", "");
    EXPECT_EQ(strip.toStage({0, 0}).y(), topBar);
    const int before = lightness();
    openDialog();
    EXPECT_LT(lightness(), before) << "its shade";
  };
  // The bar is 90 high in the lobby and 65 at a table, and the strip has to follow when the player
  // changes from one to the other.
  expectUnder(90, [&] { seat().gameLobbyPopPane.showSelectTableUI(); });
  enter(kTable);
  expectUnder(65, [&] { pane().showFangZhuSetDiaUI(table()); });
}

TEST_F(LobbyLife, LoudspeakersCoverNoTabs) {
  reachLobby();
  // Compares the stage below the bar, rows 90 to 127 over the full width of 720, just before and
  // just after a message. Any difference means that the strip was drawn there.
  const auto shows = [this] {
    const auto underTheBar = [this] {
      clock.advance(0);
      return stage.picture().copy(0, 90, 720, 38);
    };
    clock.advance(6000);  // the last one has gone
    const QImage before = underTheBar();
    seat().laBaUI.setLaBaMessage("small", "Ann:hello", "");
    return underTheBar() != before;
  };
  EXPECT_TRUE(shows());
  press("PKTabBtnPic");
  ASSERT_TRUE(sees<PKDaTingUI>());
  EXPECT_FALSE(shows()) << "the hall's tickets";
  // The second value tells whether the tab leaves these rows free, so that a message may show
  // there.
  const std::pair<const char*, bool> tabs[] = {
      {"OpenGeRenEvent", false}, {"OpenYouFaXianEvent", true}, {"OpenYouXiEvent", true}};
  for (const auto& [tab, hasRoom] : tabs) {
    raise(seat().gameLobbyFooterPane, tab);
    EXPECT_EQ(shows(), hasRoom) << tab;
  }
  raise(seat().gameLobbyPane, "ClickGameLobbyReturnBtn");
  EXPECT_TRUE(shows());
  // The same tab had room above, when a server was chosen. Without one it has words of its own in
  // that place.
  raise(seat().gameLobbyFooterPane, "OpenYouFaXianEvent");
  EXPECT_FALSE(shows()) << "the words for who has chosen no server";
}

TEST_F(LobbyLife, LettersWaitForWhoPlays) {
  sitWithGuests();
  // Sent straight to the client, so neither Ann nor Bo needs to be a player at the table. The name
  // hides the inherited propose() within this test.
  const auto propose = [this](int uid, const QString& name) {
    connection().send("PlayerMakeProposal", {{"tableId", kTable}, {"uid", uid}, {"nickname", name}});
    settle();
  };
  propose(5, "Ann");
  invite("Cy", 7);
  EXPECT_TRUE(sees("[Ann]") && !sees<FooterInviteNoteUI>()) << "one after another";
  const auto isFree = [this] { return !sees<CoupleRequestForm>() && !sees<FooterInviteNoteUI>(); };

  // Opened before the start, to see that a game also closes a card that was there already.
  seat().gameLobbyPopPane.showPersonalInfoPane(5);
  serverTable(kTable).start();
  ASSERT_TRUE(waitFor([&] { return isPlaying(); }));
  clock.advance(100);
  EXPECT_TRUE(isFree()) << "the game has begun";
  EXPECT_FALSE(sees<PersonalInfoPane>());
  // These arrive in the middle of the game. They must be kept for its end, neither shown nor lost.
  propose(6, "Bo");
  invite("Di", 8);
  EXPECT_TRUE(isFree());

  Game& game = *serverTable(kTable).game;
  const int chair = table().chairId;
  // Being dead does not free him for letters: the game goes on around him, and 20 seconds later
  // still nothing may have come.
  game.fates.kill(chair, ByVote);
  ASSERT_TRUE(waitFor([&] { return table().seat(chair).deadFlg == 1; }));
  settle();
  clock.advance(20'000);
  settle();
  EXPECT_TRUE(isFree()) << "he is dead, and the others vote";
  game.end(1, 2);
  ASSERT_TRUE(waitFor([&] {
    clock.advance(100);
    return sees<JieSuanDiaPane>();
  }));
  EXPECT_TRUE(isFree());
  clock.advance(Stage::kGlance);
  press("ContinueBtnPic");
  EXPECT_TRUE(isFree()) << "a second tap there would refuse him";
  // Proposals come before invitations and in the order in which they were made. Ann wrote before
  // the game and Bo during it, so she is first, he is second, and the invitation of Di follows
  // when both are refused.
  for (const char* suitor : {"[Ann]", "[Bo]"}) {
    clock.advance(3000);
    EXPECT_TRUE(sees(suitor));
    press("JuJueBtnPic");
  }
  clock.advance(1000);
  EXPECT_TRUE(sees("Di"));
}

TEST_F(LobbyLife, CardsFollowAnInvitationThatNobodyAnswers) {
  servers.world.set("speed", "1");  // nobody of the house invites him meanwhile
  enterAs("victor", "moonlight2");
  invite("Ann", 7);
  ASSERT_TRUE(sees<FooterInviteNoteUI>());
  connection().send("CompleteNewAchievement", {{"completeAchievement", "3_Night owl"}});
  settle();
  // Longer than an invitation stays without an answer. It makes room by itself, and the card that
  // waited behind it has to be fully faded in, not only present.
  clock.advance(11'000);
  EXPECT_FALSE(sees<FooterInviteNoteUI>());
  EXPECT_TRUE(sees("Night owl") && get<ChengJiuShowerUI>().alpha() == 1);
}

TEST_F(LobbyLife, NoTapMeantForSomethingElseAnswersALetter) {
  enterAs("victor", "moonlight2");
  // Sent without invite(), which would let the second pass in which a tap does not count yet.
  connection().send("VipYaoQingToVipUser", {{"tableId", 7}, {"userId", 9007}, {"nickname", "Ann"}});
  ASSERT_TRUE(waitFor([&] { return sees<FooterInviteNoteUI>(); }));
  // The finger may have been on its way to something else when the invitation appeared. This tap
  // neither accepts nor closes it, and the same tap a second later does.
  press("AgreeYaoQingBtnPic");
  EXPECT_TRUE(sees<GameLobbyPane>() && sees<FooterInviteNoteUI>());
  clock.advance(1000);
  press("AgreeYaoQingBtnPic");
  EXPECT_TRUE(waitFor([&] { return table().tableId == 7; }));
}

TEST_F(LobbyLife, NoTapMeantForALetterReachesTheTable) {
  sitWithGuests();
  while (serverTable(kTable).seated() < GameTable::kSeats) serverTable(kTable).sit(servers.world.hireBot());
  // The chairs that were free have been filled with bots, so the table is full when it starts.
  serverTable(kTable).start();
  ASSERT_TRUE(waitFor([&] { return isPlaying(); }));
  serverTable(kTable).game->end(1, 2);
  ASSERT_TRUE(waitFor([&] { return clock.advance(100), sees<JieSuanDiaPane>(); }));
  clock.advance(Stage::kGlance);
  press("ContinueBtnPic");
  connection().send("PlayerMakeProposal", {{"tableId", kTable}, {"uid", 5}, {"nickname", "Ann"}});
  settle();
  clock.advance(3000);
  ASSERT_TRUE(sees("[Ann]"));
  Sprite& button = *findPicture(stage.root, "JuJueBtnPic");
  // Taken while the letter is still open, since the button goes with it. Afterwards only the place
  // on the stage is left to tap.
  const QPointF place = button.toStage(button.bounds().center());
  letAnotherHost();
  // The next game closes the letter under the finger of whoever was about to answer. For a moment
  // the table must not hear a tap at that place, and a second later it must hear it again.
  ASSERT_TRUE(waitFor([&] { return clock.advance(100), engine().phases.isNextNear(); }));
  clock.advance(100);
  EXPECT_FALSE(sees("[Ann]"));
  EXPECT_FALSE(hearsTap(pane(), place));
  clock.advance(1000);
  EXPECT_TRUE(hearsTap(pane(), place));
}

TEST_F(LobbyLife, AnInvitationWaitsForTheEndOfAGameThatThePlayerLeaves) {
  enterAs("victor", "moonlight2");
  empty(kTable);
  enter(kTable);
  sitDown();
  // The first of these asks guests to the table, so that a game can start. The next one is an
  // invitation to the player himself, to another table.
  this->AtGameTable::invite(kTable);
  invite("Cy", 7);
  EXPECT_TRUE(sees<FooterInviteNoteUI>());
  serverTable(kTable).start();
  ASSERT_TRUE(waitFor([&] { return isPlaying(); }));
  // The invitation was on the screen before the start. It has to go while he plays and be kept,
  // since it comes back when he has left.
  clock.advance(20'000);
  EXPECT_FALSE(sees<FooterInviteNoteUI>());
  leaveTable();
  EXPECT_TRUE(sees<GameLobbyPane>());
  clock.advance(2000);
  EXPECT_TRUE(sees<FooterInviteNoteUI>());
}

TEST_F(LobbyLife, AnInvitationCoversNoModule) {
  enterAs("victor", "moonlight2");
  invite("Cy", 7);
  EXPECT_TRUE(sees<FooterInviteNoteUI>());
  // The invitation is already open, so the module has to push it aside and not merely keep a new
  // one away.
  seat().moduleHost.open(Event("ShowManualEvent"));
  clock.advance(5000);
  EXPECT_FALSE(sees<FooterInviteNoteUI>());
  connection().send("CompleteNewAchievement", {{"completeAchievement", "3_Night owl"}});
  settle();
  clock.advance(1000);
  EXPECT_TRUE(sees("Night owl")) << "nothing else waits for that";
  clock.advance(5000);
  get<Window>().raise(FeatureModule::kClose);
  // By now 14 seconds or more have passed since the invitation came, longer than it would stay
  // unanswered on the screen. The time it spent behind the module does not use it up.
  clock.advance(2000);
  EXPECT_TRUE(sees<FooterInviteNoteUI>());
}

TEST_F(LobbyLife, NoCardCoversWhatThePlayerTypes) {
  reachLobby();
  clock.advance(5000);
  // A field of its own on the stage, so the rule is tested for typing as such and not for one
  // chat. The tap gives it the cursor.
  InputField field({.size = 20}, 300, 40);
  stage.root.add(field);
  tap(field);
  field.setText("Who");
  connection().send("CompleteNewAchievement", {{"completeAchievement", "3_Night owl"}});
  settle();
  // Fifty steps of 100 ms look at five whole seconds, so a card that came only briefly would be
  // seen too.
  for (int i = 0; i < 50; ++i) {
    EXPECT_FALSE(sees("Night owl")) << i;
    clock.advance(100);
  }
  // The cursor stays in the field, but there is no text left that a card could cover.
  field.setText("");
  clock.advance(3000);
  EXPECT_TRUE(sees("Night owl")) << "the cursor alone says nothing";
  clock.advance(5000);
  field.setText("Why");
  connection().send("PlayerMakeProposal", {{"tableId", kTable}, {"uid", 5}, {"nickname", "Ann"}});
  settle();
  clock.advance(100);
  EXPECT_TRUE(sees("[Ann]")) << "she would wait for the end of the whole chat";
}

TEST_F(LobbyLife, NothingCoversTheEndOfAGame) {
  sitWithGuests();
  // Half a second is given before looking, so that what is about to come has come. One of the four
  // is enough to count as covering.
  const auto isCovered = [this] {
    settle();
    clock.advance(500);
    return sees("Night owl") || sees("Ten games") || sees("[Ann]") || sees("“Edda”");
  };
  // One of each kind that can come unasked: two cards, a proposal and a vote. They are sent during
  // the game and again after its end, as both moments have to hold them back.
  const auto send = [this] {
    connection().send("CompleteNewAchievement", {{"completeAchievement", "3_Night owl"}});
    connection().send("CompleteNewTask", {{"completeNewTask", "0_1_Ten games"}});
    connection().send("PlayerMakeProposal", {{"tableId", kTable}, {"uid", 5}, {"nickname", "Ann"}});
    connection().send("StartKickVote",
                      {{"tableId", kTable}, {"chairId", 3}, {"userId", 9003}, {"nickname", "Edda"}});
  };
  serverTable(kTable).start();
  ASSERT_TRUE(waitFor([&] { return isPlaying(); }));
  send();
  EXPECT_FALSE(isCovered()) << "he plays";
  // He may open a card himself while he plays. It has to close when the game ends, because it
  // would hide the outcome.
  seat().gameLobbyPopPane.showPersonalInfoPane(account("warden").uid);
  EXPECT_TRUE(sees<PersonalInfoPane>());
  serverTable(kTable).game->end(1, 2);
  ASSERT_TRUE(waitFor([&] { return findPicture(stage.root, "GameOverPic"); }));
  EXPECT_FALSE(sees<PersonalInfoPane>());
  send();
  EXPECT_FALSE(isCovered()) << "the game is over";
  clock.advance(2000);
  ASSERT_TRUE(sees<JieSuanDiaPane>());
  EXPECT_FALSE(isCovered()) << "he reads who has won";
  clock.advance(Stage::kGlance);
  press("ContinueBtnPic");
  clock.advance(2000);
  EXPECT_TRUE(isCovered());
  EXPECT_TRUE(sees("[Ann]") && !sees("booting “Edda”"));
  clock.advance(1000);
  press("JuJueBtnPic");
  // Everything has waited together, so now the order shows: the proposal, then the vote, then the
  // cards one after another.
  clock.advance(100);
  EXPECT_TRUE(sees("booting “Edda”") && !sees("Night owl")) << "what he has to answer comes first";
  // Ends the question without an answer, so that the cards get their turn.
  seat().gamePane.stopAskingForOthers();
  clock.advance(2500);
  EXPECT_TRUE(sees("Night owl") && !sees("Ten games"));
  clock.advance(5000);

  // Nobody is asked about somebody who has gone.
  GameTable& table = serverTable(kTable);
  // The chair after his own, counted round the table: after the last chair comes 0. So the vote is
  // never about himself.
  const int chair = (table.chairOf(connection()) + 1) % GameTable::kSeats;
  if (!table.seats[chair].player) table.seats[chair].player = &servers.world.hireBot();
  // The client has to know who sits there before it is asked to vote on him.
  table.sendSeat(chair);
  connection().send("StartKickVote", {{"tableId", kTable},
                                      {"chairId", chair},
                                      {"userId", table.seats[chair].player->uid},
                                      {"nickname", "Finn"}});
  ASSERT_TRUE(waitFor([&] { return clock.advance(10), sees("booting “Finn”"); }));
  table.standUp(chair);
  EXPECT_TRUE(waitFor([&] { return !sees("booting “Finn”"); }));
}

TEST_F(LobbyLife, SuitorsWaitForEachOther) {
  enterAs("warden", "moonlight4");
  enter(kTable);
  Player &ann = servers.world.hireBot(), &bo = servers.world.hireBot();
  ann.nickname = "Ann";
  bo.nickname = "Bo";
  // Ann asks twice, with Bo in between, but is to be shown only once.
  for (const Player* const suitor : {&ann, &bo, &ann}) propose(*suitor, connection());
  ASSERT_TRUE(waitFor([&] { return sees("[Ann]"); }));
  settle();
  EXPECT_FALSE(sees("[Bo]"));
  screenshot(stage, "proposal");
  clock.advance(1000);
  press("JuJueBtnPic");
  clock.advance(100);
  ASSERT_TRUE(sees("[Bo]"));
  // Bo has just taken the place of Ann, so this tap was meant for her letter. It must not refuse
  // him as well.
  press("JuJueBtnPic");
  EXPECT_TRUE(sees("[Bo]")) << "a second tap answers nobody";
  clock.advance(1000);
  press("ConfirmFormQDBtnPic");
  EXPECT_TRUE(waitFor([&] { return coupleOf(servers.world, account("warden").uid); }));
  EXPECT_EQ(coupleOf(servers.world, account("warden").uid)->partnerOf(account("warden").uid), bo.uid);
  clock.advance(1000);
  // The second proposal of Ann would show here if it had been kept.
  EXPECT_FALSE(sees<CoupleRequestForm>());

  propose(ann, connection());
  ASSERT_TRUE(waitFor([&] { return sees("[Ann]"); }));
  // Leaving takes the open proposal away, although nobody has answered it.
  engine().userLeaveTableToClient();
  EXPECT_FALSE(sees<CoupleRequestForm>()) << "it was made at the table";
}

// He has opened it himself, so it waits for nothing and leaves with the profile.
TEST_F(LobbyLife, ALetterOfLoveOpensOverTheTableToo) {
  enterAs("warden", "moonlight4");
  empty(kTable);
  enter(kTable);
  sitDown();
  AtGameTable::invite(kTable);
  servers.world.set("speed", "1");
  serverTable(kTable).start();
  ASSERT_TRUE(waitFor([&] { return isPlaying(); }));
  // It is his own account, so this is his own profile and not the card of another player.
  const auto openCard = [this] { seat().gameLobbyPopPane.showPersonalInfoPane(account("warden").uid); };
  openCard();
  ASSERT_TRUE(waitFor([&] { return !sees("Loading..."); }));
  press("LoversBtnPic");
  press("QingShuBtn");
  // Letters that others send are kept back during a game. This one opens at once, although he
  // plays.
  EXPECT_TRUE(sees<CoupleRequestForm>());
  screenshot(stage, "letter-of-love-at-table");
  // The end of this game and the start of the next are played through, because the nearness of the
  // next one closes the profile.
  serverTable(kTable).game->end(1, 2);
  ASSERT_TRUE(waitFor([&] { return clock.advance(100), sees<JieSuanDiaPane>(); }));
  clock.advance(Stage::kGlance);
  press("ContinueBtnPic");
  letAnotherHost();
  ASSERT_TRUE(waitFor([&] { return clock.advance(100), engine().phases.isNextNear(); }));
  EXPECT_FALSE(sees<CoupleRequestForm>()) << "the profile had to close";
  openCard();
  EXPECT_FALSE(sees<CoupleRequestForm>()) << "and the letter with it";
}

TEST_F(LobbyLife, TheCompetitionTabLeadsIntoAMatch) {
  reachLobby();
  for (const char* trouble : {"silent", "garbage", "truncated"}) {
    SCOPED_TRACE(trouble);
    // The client is told 8 while the server has its own number. If the 8 is still there at the
    // end, the failed answer has changed nothing.
    seat().myUserEntity.updateTickets("8", "9");
    ASSERT_TRUE(
        servers.faults.add(QString("/web/MirbKillGame/GetLobbyCompetitionInfo.do=%1*1").arg(trouble)));
    // Only a tap, without the rest() of press(), so that the words shown while waiting can still
    // be read.
    tap(*findPicture(stage.root, "PKTabBtnPic"));
    EXPECT_TRUE(sees("Receiving Match Data....."));
    expectNoAnswer();
    EXPECT_FALSE(sees<PKDaTingUI>());
    EXPECT_TRUE(findPicture(stage.root, "YouXiTabBtnClickPic")) << "the tables are chosen again";
    EXPECT_EQ(seat().myUserEntity.silverTicket, "8");
  }
  account("lena").silverTickets = 0;
  press("PKTabBtnPic");
  ASSERT_TRUE(sees<PKDaTingUI>());
  // Makes the hall act as if the player had been looked up, and the tab is changed before that
  // comes to its end. What arrives afterwards must not open the hall again.
  seat().myUserEntity.raise(Till::kLookedUp);
  tap(*findPicture(stage.root, "YouXiTabBtnPic"));
  settle();
  EXPECT_FALSE(sees<PKDaTingUI>()) << "what it shows comes too late";
  press("PKTabBtnPic");
  ASSERT_TRUE(sees<PKDaTingUI>());
  EXPECT_EQ(seat().myUserEntity.silverTicket, "0");
  press("PKJiaRuNormalBtn");
  EXPECT_TRUE(sees("You don't have enough tickets."));
  clock.advance(5000);

  press("PKJiFenCiTieNormalBtn");
  EXPECT_TRUE(waitFor([&] { return findPicture(stage.root, "PKJiFenCiTiePressedBtn"); }));
  screenshot(stage, "hall-in-game");
  // Enough for exactly two attempts. The one without an answer takes the first ticket, which
  // leaves 1, and the one that succeeds takes the second, which leaves 0.
  account("lena").silverTickets = 2;
  // A tap on the tab that is already chosen leads back to the hall from the page opened before.
  press("PKTabBtnClickPic");
  order("UserJoinTable=silent");
  press("PKJiaRuNormalBtn");
  expectNoAnswer();
  EXPECT_TRUE(waitFor([&] { return seat().myUserEntity.silverTicket == "1"; }));
  press("PKJiaRuNormalBtn");
  EXPECT_TRUE(waitFor([&] { return sees<GamePane>() && table().chairId >= 0; }));
  EXPECT_EQ(table().matchTableFlag, "1");
  EXPECT_EQ(account("lena").silverTickets, 0);
  engine().userLeaveTableToClient();
  rest();
  EXPECT_TRUE(sees<GameLobbyPane>());
  EXPECT_FALSE(sees<PKDaTingUI>()) << "back at the tables";
}

TEST_F(LobbyLife, HelpLeadsToTheTutorialAndBack) {
  reachLobby();
  // The second round shows that closing the tutorial leaves nothing behind that would keep it from
  // opening again.
  for (int i = 0; i < 2; ++i) {
    press("GameLobbyHelpBtnPic");
    screenshot(stage, "help-in-lobby");
    press("FaststartBtnPic");
    ASSERT_TRUE(seesTutorial());
    clock.advance(1000);
    screenshot(stage, "tutorial");
    tap(*findPart<Clip>(get<GameHelpMCPane>())->child("TuiChuJiaoXueBtn"));
    EXPECT_FALSE(sees<GameHelpMCPane>());
    EXPECT_TRUE(sees<GameLobbyPane>() && isIdle());
  }
}

TEST_F(LobbyLife, ANewPlayerGoesOnWithoutTheTutorial) {
  servers.world.createAccount("newcomer", "moonlight9");
  servers.world.createCharacter(account("newcomer"), "Nova", 1, {});
  signIn("newcomer", "moonlight9");
  // Set between two sign-ins, so that the second one still treats him as new although he has a
  // character already.
  seat().lastSignIn.isNewPlayerFlg = 1;  // as after a registration whose answer got lost
  raise(seat().gameServerInfoUI, "ReturnLogin");
  // Damages one file of the tutorial, once. He has to reach the choice of servers all the same,
  // without a pane that never fills.
  ASSERT_TRUE(servers.faults.add("/web/resources/images/MirbMobileEN/GameHelpMC/*=damaged*1"));
  signIn("newcomer", "moonlight9");
  EXPECT_TRUE(waitFor([&] {
    clock.advance(1);
    return sees("SERVER 1") && isIdle();
  }));
  EXPECT_TRUE(sees("No answer from the server."));
  EXPECT_FALSE(sees<GameHelpMCPane>());
  clock.advance(5000);
  EXPECT_TRUE(playsOn());
}

TEST_F(LobbyLife, GameMastersRuleWithoutAScreen) {
  enterAs("warden", "moonlight4");
  GameClientEntry& client = get<GameClientEntry>();
  const OperatorTools tools = client.operatorTools();
  // The angle brackets have to be read as they were written, not be taken for markup.
  tools.sendGMAllMsg("Supper <is> ready");
  EXPECT_TRUE(waitFor([&] { return sees("Supper <is> ready"); }));
  tools.sendGMMsgToPlayer("warden", "Only you");
  EXPECT_TRUE(waitFor([&] { return sees("Only you"); }));
  tools.getNameListBySaveDate();
  // The request returns before its answer is there, so the list is asked for until it has come.
  EXPECT_TRUE(waitFor([&] { return tools.getGMUseRoomAllPlayerInfo() == "warden"; }));
  tools.sendGMUpdatePW("oskar", "owl12345");
  tools.sendGMSaveObjectMsg("lena");
  EXPECT_TRUE(waitFor([&] { return account("oskar").password == "owl12345" && account("lena").isFrozen; }));
  // An empty password and an empty name must change nothing. That is checked after the chat
  // message below has arrived, when these two orders have had time to act: victor keeps his
  // password, and warden is still signed in to read it.
  tools.sendGMUpdatePW("victor", "");
  tools.sendGMKTMsg("");
  touchTable("5");
  tools.sendGMAllChatMsg("Good night");
  EXPECT_TRUE(waitFor([&] { return sees("Good night"); }));
  EXPECT_EQ(account("victor").password, "moonlight2");
  // With a name the same order does act, here on himself, so it has to be the last one.
  tools.sendGMKTMsg("warden");
  EXPECT_TRUE(waitFor([&] { return isAtLogin(); }));
}

TEST_F(LobbyLife, AnOldInvitationComesNoMore) {
  enterAs("victor", "moonlight2");
  seat().moduleHost.open(Event("ShowManualEvent"));
  invite("Cy", 7);
  // A minute behind the module is too long. After some seconds there it would still come back, but
  // by now nobody waits at that table.
  clock.advance(60'000);
  get<Window>().raise(FeatureModule::kClose);
  clock.advance(3000);
  EXPECT_FALSE(sees<FooterInviteNoteUI>());
}

TEST_F(LobbyLife, WhoWatchesKeepsACardThroughTheEndOfAGame) {
  enterAs("victor", "moonlight2");
  empty(kTable);
  enter(kTable);
  // He asks guests but takes no chair himself. Nothing of the outcome is his, so the card he has
  // opened may stay where that of a player would close.
  AtGameTable::invite(kTable);
  serverTable(kTable).start();
  ASSERT_TRUE(waitFor([&] { return table().gameStart == 1; }));
  seat().gameLobbyPopPane.showPersonalInfoPane(account("warden").uid);
  serverTable(kTable).game->end(1, 2);
  ASSERT_TRUE(waitFor([&] { return findPicture(stage.root, "GameOverPic"); }));
  EXPECT_TRUE(sees<PersonalInfoPane>());
}

TEST_F(LobbyLife, WhatBecameOfAPaymentWaitsForTheEndOfAGame) {
  const auto pay = [this] {
    // The object is gone when the lambda returns, before an answer can come. What becomes of the
    // payment is therefore told without it.
    WebActions web(&pane());
    web.pay("MirbBuyVip", {"1"}, [](const XmlNode&) {}, {.subject = "the VIP days"});
  };
  const auto tellsIt = [this] { return sees("No answer about the VIP days"); };
  sitWithGuests();
  // Holds for every payment of this test, as no number of times is given.
  servers.faults.add("/web/MirbKillGame/MirbBuyVip.do=closed");
  pay();
  ASSERT_TRUE(waitFor([&] { return clock.advance(100), tellsIt(); }));
  serverTable(kTable).start();
  ASSERT_TRUE(waitFor([&] { return isPlaying(); }));
  clock.advance(100);
  EXPECT_FALSE(tellsIt()) << "it would cover his role";
  clock.advance(10'000);
  EXPECT_FALSE(tellsIt());
  // The words are there at once, before the new request can have failed, so they are those kept
  // from the first payment.
  pay();
  EXPECT_TRUE(tellsIt()) << "he pays again, and has to know";
  clock.advance(Stage::kGlance);
  press("ConfirmFormQDBtnPic");
  // There is nothing left to tell from before. The failure of this payment waits again, until he
  // leaves the table.
  pay();
  EXPECT_FALSE(tellsIt());
  clock.advance(10'000);
  EXPECT_FALSE(tellsIt());

  leaveTable();  // where he has paid
  EXPECT_TRUE(waitFor([&] { return clock.advance(100), tellsIt(); }));
  // Unlike a passing prompt this one stays until he confirms it, and then it does not return.
  clock.advance(60'000);
  EXPECT_TRUE(tellsIt());
  press("ConfirmFormQDBtnPic");
  clock.advance(10'000);
  EXPECT_FALSE(tellsIt());
}

TEST_F(LobbyLife, WhatBecameOfAPaymentIsToldAtTheSignInAtTheLatest) {
  // Three ways back to the sign-in: his own wish, a lost connection and a second device. The words
  // of the last two must stay readable beside those about the payment.
  const struct {
    const char* words;  // that tell why he is there
    std::function<void()> leave;
  } kWays[] = {{"", [&] { seat().userLogout(); }},
               {"Disconnected From Server", [&] { connection().close(); }},
               {"Please beware your login location have changed.", [&] {
                  // The notice has to be sent before the connection is closed, or it would not
                  // arrive.
                  connection().send("YiDiLoginMsg", {{"userId", account("lena").uid}}), connection().close();
                }}};
  // With true the payment fails while he is still in the lobby and the message is already open
  // when he leaves. With false the server is silent, and he leaves with the payment undecided.
  for (const bool isLost : {false, true}) {
    for (const auto& [words, leave] : kWays) {
      SCOPED_TRACE(words);
      reachLobby();
      servers.faults.add(QString("/web/MirbKillGame/MirbBuyVip.do=") + (isLost ? "closed*1" : "silent*1"));
      WebActions().pay("MirbBuyVip", {"1"}, [](const XmlNode&) {}, {.subject = "the VIP days"});
      EXPECT_TRUE(!isLost || waitFor([&] { return clock.advance(100), sees("No answer about"); }));
      leave();
      ASSERT_TRUE(waitFor([&] { return isAtLogin(); }));
      clock.advance(60'000);
      EXPECT_TRUE(sees("No answer about the VIP days") && sees(words));
      // The length of the words tells the pictures apart, for example 24 for the lost connection.
      screenshot(stage, QString("paid-and-gone-%1").arg(QString(words).size()));
      press("ConfirmFormQDBtnPic");
    }
  }
}

TEST_F(LobbyLife, WhatBecameOfAPaymentFollowsThePromptThatIsRead) {
  sitWithGuests();
  clock.advance(5000);
  PublicCommonUICollection::setCommonPromptMessage("Please beware.");
  // The letter arrives before the message about the payment is announced, but both find the prompt
  // on the screen. The later one has to come first.
  connection().send("PlayerMakeProposal", {{"tableId", kTable}, {"uid", 5}, {"nickname", "Ann"}});
  settle();
  PublicCommonUICollection::promptLater("No answer.");
  // Short of the time a prompt stays. With the 1.5 seconds below, 5 seconds have passed and its
  // place is free.
  clock.advance(3500);
  EXPECT_TRUE(sees("Please beware."));
  EXPECT_FALSE(sees("[Ann]")) << "she would cover it, and what is urgent would wait for her";
  clock.advance(1500);
  EXPECT_TRUE(sees("No answer."));
  press("ConfirmFormQDBtnPic");
  clock.advance(3000);
  EXPECT_TRUE(sees("[Ann]"));

  // Now the letter is on the screen already when the message is announced. The game hides the
  // letter, and after the game the two compete again.
  PublicCommonUICollection::promptLater("No answer again.");
  serverTable(kTable).start();
  ASSERT_TRUE(waitFor([&] { return isPlaying(); }));
  clock.advance(100);
  EXPECT_FALSE(sees("[Ann]"));
  serverTable(kTable).game->end(1, 2);
  ASSERT_TRUE(waitFor([&] { return clock.advance(100), sees<JieSuanDiaPane>(); }));
  clock.advance(Stage::kGlance);
  press("ContinueBtnPic");
  // Waits for whichever of the two comes first, so that the next line can tell which it was.
  EXPECT_TRUE(waitFor([&] { return clock.advance(100), sees("No answer again.") || sees("[Ann]"); }));
  EXPECT_FALSE(sees("[Ann]")) << "that comes first";
}

TEST_F(LobbyLife, NobodyStaysInAChatThatIsSilentForHisRole) {
  // The picture of a chosen tab has its name in the middle, as in GameChatPublicSelBtnPic, so
  // finding it proves that the tab is the chosen one.
  const auto reads = [this](const char* tab) {
    return findPicture(stage.root, QString("GameChat%1SelBtnPic").arg(tab)) != nullptr;
  };
  sitWithGuests();
  for (const auto& [role, tab] : {std::pair(Civilian, "Public"), {Werewolf, "ShaShou"}, {Doctor, "Public"}}) {
    // Every seat gets the same role, so the player has it too, whichever chair is his.
    serverTable(kTable).rules.ownRoles = joined(QList<int>(GameTable::kSeats, role));
    serverTable(kTable).rules.type = "UserDefined";
    // Chosen anew in each round, because the start of a game has moved him to another tab in the
    // round before.
    pane().raise(SwitchChatEvent({.uiType = KillGameConst::CHAT_UI_TYPE_PINGMIN}));
    EXPECT_TRUE(reads("PingMin"));
    serverTable(kTable).start();
    ASSERT_TRUE(waitFor([&] { return isPlaying(); }));
    EXPECT_TRUE(reads(tab)) << tab;
    // The table has to be without a game before the next round can set other roles, and the client
    // has to know it.
    serverTable(kTable).endGame();
    ASSERT_TRUE(waitFor([&] { return table().gameStart == 0; }));
  }
}

}  // namespace
