/*
 * Plays the rooms inside the whole game, where wishes travel to the common server and its answers
 * come back. A second client signs in as another member of the clan, acts through tell and shows
 * what the server passes on to others. The later tests hold answers back through servers.faults,
 * move the clock past the patience of the connection, and check who is told, who may leave and who
 * stays. Seats are read from the screen by their position, so a chair counts as taken only when it
 * is drawn so.
 */
#include "InClan.h"
#include "Screenshot.h"
#include "server/GameClient.h"

// Lena in the rooms of her clan, in the whole game, and Victor at another device.

namespace {

using namespace family;

struct TwoInClan : InClan {
  // Waits at each stage: the clan has to be known before its room is asked for, and the seats have
  // to be drawn before a test looks for a free one.
  void enterRestRoom() {
    openClans("lena", "moonlight1");
    ASSERT_TRUE(comes<DiQiuUI>());
    ASSERT_TRUE(waitFor([&] { return clans().myFamily.familyId > 0; }));
    layer().raise("ClickMemberRestRoomBtnEvent");
    ASSERT_TRUE(comes<MemberRestRoomEngine>());
    ASSERT_TRUE(waitFor([&] { return uidAt(0) >= 0 && findPicture(stage.root, "ChoseChairPromptPic"); }));
    settle();
  }
  // The second client goes through the lobby into location 2. The answer is awaited so that what
  // he does next happens inside the room.
  void callVictor() {
    victor.signIn("victor", "moonlight2");
    tell("UserGetFamilyLobbyInfo");
    tell("UserJoinInFamilySomeRoom", "<location>2</location>");
    ASSERT_TRUE(victor.await("MyLocationInfo", "location", "2").isValid());
  }
  int uidOf(const QString& name) { return servers.world.account(name)->uid; }
  // The fields are put into the message as they are, so they must already be well-formed XML.
  void tell(const QString& type, const QString& fields = {}) {
    victor.send(type, QString("<uid>%1</uid>").arg(uidOf("victor")) + fields);
  }

  // The seats on the screen
  static void collect(Sprite& sprite, std::vector<SeatFigureUI*>& seats) {
    // Stops at a seat and does not look for others inside it.
    if (auto seat = dynamic_cast<SeatFigureUI*>(&sprite)) return seats.push_back(seat);
    for (Sprite* child : sprite.children()) collect(*child, seats);
  }
  // Gives 0 for an empty chair and -1 when no seat is drawn there. Seats are matched by their
  // place on the stage, since only their uid is read from them. chairOf(0) therefore finds the
  // first free chair.
  int uidAt(int chair) {
    std::vector<SeatFigureUI*> seats;
    collect(clans(), seats);
    for (const SeatFigureUI* const seat : seats)
      if (seat->toStage({}) == Constant::MEMBER_REST_ROOM_RENWU_LOCAL[chair]) return seat->uid;
    return -1;
  }
  int chairOf(int uid) {
    for (int chair = 0; chair < 18; ++chair)
      if (uidAt(chair) == uid) return chair;
    return -1;
  }
  // The usual 50 hits a figure, 95 the offer of an empty chair.
  void touchChair(int chair, double y = 50) {
    const QPointF place = Constant::MEMBER_REST_ROOM_RENWU_LOCAL[chair] + QPointF(25, y);
    stage.fingerDown(0, place);
    stage.fingerUp(0, place, false);
  }
  bool sits(const QString& name) {
    return waitFor([&] { return chairOf(uidOf(name)) >= 0; });
  }
  void say(const QString& words) {
    tap(*findPart<GameChatInputUI>(clans()));
    get<SendChatForAndroidDiaUI>().setInputText(words);
    press("GameChatSendBtnPic");
  }

  void look(const QString& name) { screenshot(stage, clock, name); }

  // Built after the servers of the base, which it is given, and destroyed before them.
  GameClient victor{servers, "common"};
};

}  // namespace

TEST_F(TwoInClan, MeetTreatEachOtherAndTalk) {
  enterRestRoom();
  callVictor();
  tell("UserSitDownRestRoom", QString("<chairId>%1</chairId>").arg(chairOf(0)));
  ASSERT_TRUE(sits("victor"));
  // Victor is on the screen by now, so chairOf(0) yields another chair than the one he took.
  touchChair(chairOf(0), 95);
  ASSERT_TRUE(sits("lena"));
  EXPECT_TRUE(
      victor.await("OneRestRoomSeatInfo", "sitChairId", QString::number(chairOf(uidOf("lena")))).isValid());

  press("ExpressionBtnPic");
  ASSERT_TRUE(comes<ExpressionDiaCellUI>());
  tap(get<ExpressionDiaCellUI>());
  EXPECT_TRUE(victor.await("FamilyPlayerUseExpression", "chairId", QString::number(chairOf(uidOf("lena"))))
                  .isValid());

  // Remembered before the gift, which costs 10 diamonds. The new sum comes with the server's
  // answer and has to be waited for.
  const double diamonds = me().money;
  press("RestRoomFoodBtnPic");
  press("YinPinBtnPic");
  PagedCells& drinks = *findPart<PagedGrid<FamilyCanYinPropCellUI>>(get<FamilyCanYinUI>());
  tap(*drinks.children().at(7));  // the seventh, after the words for an empty list
  touchChair(chairOf(uidOf("victor")));
  // Victor's own connection shows which gift the server has passed on, and to whom.
  const WireMessage gift = victor.await("FamilyPlayerUsePropResult", "nickname", me().nickname);
  EXPECT_EQ(gift["propid"], "42");
  EXPECT_EQ(gift["targetNickname"], "Victor");
  EXPECT_TRUE(waitFor([&] { return me().money == diamonds - 10; }));
  EXPECT_TRUE(waitFor([&] { return sees("donate Lemon Tea."); }));

  // The brackets have to survive the way through XML to Victor and the markup of the chat on the
  // screen.
  say("Is it <good>?");
  EXPECT_EQ(victor.await("FamilyChatInfo", "nickname", me().nickname)["content"], "Is it <good>?");
  EXPECT_TRUE(waitFor([&] { return sees("Is it <good>?"); }));
  say("Hello?");
  // Checked without waiting: the second line, right behind the first, is refused at once. Its text
  // stays in the dialog and can be sent two seconds later.
  EXPECT_TRUE(sees("You're speaking too fast"));
  press("GameChatInputBGPic");
  EXPECT_EQ(get<SendChatForAndroidDiaUI>().getInputText(), "Hello?");
  clock.advance(2000);
  press("GameChatSendBtnPic");
  EXPECT_TRUE(victor.await("FamilyChatInfo", "content", "Hello?").isValid());
  tell("FamilyPlayerChat", "<content>Delicious.</content><type>1</type>");
  EXPECT_TRUE(waitFor([&] { return sees("Delicious."); }));
  // Changed in the server's world behind the game's back; the message then makes the server tell
  // the room.
  servers.world.account("victor")->nickname = "Victorious";
  tell("UpdateNickName");
  EXPECT_TRUE(waitFor([&] { return sees("Victorious"); }));
  look("two-in-clan");

  // Who has stood up can leave.
  press("PresidentRoomReturnBtnPic");
  // The first press only makes her stand up. The second leaves, and Victor hears of it.
  EXPECT_TRUE(waitFor([&] { return chairOf(uidOf("lena")) < 0; }));
  press("PresidentRoomReturnBtnPic");
  EXPECT_TRUE(comes<DiQiuUI>());
  EXPECT_EQ(victor.await("UserLeaveRestRoom", "userId", QString::number(uidOf("lena"))).isValid(), true);
}

// Whatever the common server does, there is a way out.
TEST_F(TwoInClan, NobodyIsLockedIn) {
  // When she is seated, the withheld answer is the one to standing up; otherwise it is the one to
  // leaving.
  const struct {
    const char* trouble;
    bool isSeated;
    const char* words;
  } cases[] = {{"MyLocationInfo=silent", false, "No answer from the server."},
               {"MyLocationInfo=garbage", false, "No answer from the server."},
               {"OneRestRoomSeatInfo=silent", true, "No answer from the server."}};
  enterRestRoom();
  for (const auto& [trouble, isSeated, words] : cases) {
    SCOPED_TRACE(trouble);
    // The case before has ended outside, so the room has to be entered again.
    if (!sees<MemberRestRoomEngine>()) {
      layer().raise("ClickMemberRestRoomBtnEvent");
      ASSERT_TRUE(comes<MemberRestRoomEngine>());
      ASSERT_TRUE(waitFor([&] { return findPicture(stage.root, "RestRoomFoodBtnPic") && chairOf(0) >= 0; }));
      settle();
    }
    if (isSeated) {
      touchChair(chairOf(0), 95);
      ASSERT_TRUE(sits("lena"));
    }
    ASSERT_TRUE(servers.faults.add(trouble));
    press("PresidentRoomReturnBtnPic");
    settle();
    // Neither silence nor garbage throws her out at once; only the end of the patience does.
    EXPECT_TRUE(sees<MemberRestRoomEngine>());
    clock.advance(ServerConnection::kPatience);
    EXPECT_TRUE(sees(words));
    EXPECT_TRUE(sees<DiQiuUI>());
    EXPECT_FALSE(sees<MemberRestRoomEngine>());
    servers.faults.clear();
    // Lets the message leave, so that the next case cannot be met by the old one.
    clock.advance(5000);
  }
}

// Who may not go now has been told so, and stays where he is.
TEST_F(TwoInClan, ARefusalIsAnAnswer) {
  enterRestRoom();
  const int chair = chairOf(0);
  touchChair(chair, 95);
  ASSERT_TRUE(sits("lena"));
  // Seated, the first press asks to stand up. The second round starts with her standing, so the
  // press asks to leave.
  for (const char* answer : {"OneRestRoomSeatInfo", "MyLocationInfo"}) {
    ASSERT_TRUE(servers.faults.add(QString(answer) + "=silent*1"));
    press("PresidentRoomReturnBtnPic");
    // The entry works once and is then gone, so an empty list means that the server has kept its
    // answer back.
    ASSERT_TRUE(waitFor([&] { return servers.faults.list().isEmpty(); }));
    // Words from the server answer the wish too: the patience runs out without a message and she
    // stays in the room.
    connection(true).send("MessageInfo", {{"familyId", 1}, {"content", "Not now!"}});
    EXPECT_TRUE(reads("Not now!"));
    clock.advance(ServerConnection::kPatience);
    EXPECT_FALSE(sees("No answer from the server."));
    EXPECT_TRUE(sees<MemberRestRoomEngine>());
    // Empties the chair by hand, which lets the second round begin with her standing.
    connection(true).send("OneRestRoomSeatInfo",
                          {{"familyId", 1}, {"sitChairId", chair}, {"oneSeatInfo", ""}});
    EXPECT_TRUE(waitFor([&] { return chairOf(uidOf("lena")) < 0; }));
  }
}

TEST_F(TwoInClan, ASilentServerIsToldOf) {
  enterRestRoom();
  ASSERT_TRUE(servers.faults.add("*=silent"));
  touchChair(chairOf(0), 95);
  settle();
  clock.advance(ServerConnection::kPatience);
  // Only wishes to stand up or leave end in the lobby. A chair that was not granted brings just
  // the message, and she stays.
  EXPECT_TRUE(sees("No answer from the server."));
  EXPECT_TRUE(sees<MemberRestRoomEngine>());
}

// What others do and say is no answer.
TEST_F(TwoInClan, EveryWishHasItsOwnAnswer) {
  enterRestRoom();
  callVictor();
  tell("UserSitDownRestRoom", QString("<chairId>%1</chairId>").arg(chairOf(0)));
  ASSERT_TRUE(sits("victor"));
  // Holds back the answer to one wish and lets Victor talk meanwhile. His line reaches the screen
  // but must not end the waiting, so the message still has to come when the patience runs out.
  const auto expectNoAnswer = [this](const char* trouble, const std::function<void()>& wish) {
    SCOPED_TRACE(trouble);
    ASSERT_TRUE(servers.faults.add(trouble));
    wish();
    settle();
    servers.faults.clear();
    tell("FamilyPlayerChat", QString("<content>After %1</content><type>1</type>").arg(trouble));
    EXPECT_TRUE(waitFor([&] { return sees(QString("After %1").arg(trouble)); }));
    EXPECT_FALSE(sees("No answer from the server."));
    clock.advance(ServerConnection::kPatience);
    EXPECT_TRUE(sees("No answer from the server."));
    clock.advance(5000);
  };
  const auto treatVictor = [this] {
    press("RestRoomFoodBtnPic");
    tap(get<FamilyCanYinPropCellUI>());
    touchChair(chairOf(uidOf("victor")));
  };
  expectNoAnswer("FamilyPlayerUsePropResult=silent", treatVictor);
  // Chosen before the wish is made, as the lambda runs only later.
  const int chair = chairOf(0);
  expectNoAnswer("OneRestRoomSeatInfo=silent", [&] { touchChair(chair, 95); });

  // The same gift with its answer let through: now the end of the patience brings no message.
  treatVictor();
  EXPECT_TRUE(waitFor([&] { return sees("donate Apple."); }));
  clock.advance(ServerConnection::kPatience);
  EXPECT_FALSE(sees("No answer from the server."));
}

TEST_F(TwoInClan, TheChamberListensToItsLeaders) {
  openClans("victor", "moonlight2");
  ASSERT_TRUE(comes<DiQiuUI>());
  // The position comes with the clan's data, and the chamber is only asked for once he is known to
  // lead.
  ASSERT_TRUE(waitFor([&] { return clans().myFamily.isLeading(); }));
  servers.world.set("speed", "30");
  layer().raise("ClickPresidentRoomBtnEvent");
  ASSERT_TRUE(comes<PresidentRoomEngine>());
  const int before = int(clan("The Night Watch").applications.size());
  // The number on the screen's side has passed what the server had on entry, so new applications
  // reach the room without being asked for.
  EXPECT_TRUE(waitFor([&] { return clans().myFamily.applyCount > before; })) << "people ask to join";
  press("PresidentChatBtnPic");
  say("Who reads them?");
  EXPECT_TRUE(waitFor([&] { return sees("Who reads them?"); }));
  look("in-the-chamber");

  press("PresidentRoomNoticeBoardBtnPic");
  findPart<InputField>(get<NoticeBoardPublishDiaUI>())->setText("Tea at eight.");
  press("QDBtnPic");
  EXPECT_TRUE(waitFor([&] { return !sees<NoticeBoardPublishDiaUI>(); }));
  press("PresidentRoomReturnBtnPic");
  ASSERT_TRUE(comes<DiQiuUI>());
  // The notice is read again outside the chamber, which shows that publishing it reached further
  // than the dialog.
  press("GaoShiBtnPic");
  EXPECT_TRUE(waitFor([&] { return sees("Tea at eight."); }));
}
