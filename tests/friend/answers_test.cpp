/*
 * Feeds the friend module hand-written XML from a loopback server and checks its requests, its
 * order of conversations, its unread counts and how it bears malformed answers. answer() sets what
 * the server returns from then on, open() raises a tab's event and waits for a request, and the
 * tests then read the stage or the counts collected in unread.
 */
#include "Friending.h"

namespace {

// A server that says what the test wants, before the module alone.
struct Answers : testing::Test {
  Answers() {
    PublicCommonEntity::myUserEntity = &player;
    player.url = server.url("");
    player.uid = 7;
    player.username = "lena";
    player.pwd = "secret";
    stage.root.add(layer);
    stage.root.add(friends);
    friends.listen(&player, [this](const UnreadMessagesEvent& event) { unread << event.count; });
  }
  void answer(const QByteArray& xml) { server.answer = LoopbackServer::page("<r>" + xml + "</r>"); }
  void open(const char* tab) {
    // Cleared first, so that the wait below sees a request of this tab and not an earlier one.
    server.requests = 0;
    server.received.clear();
    friends.open(Event(tab));
    waitFor([&] { return server.requests > 0; });
    for (int i = 0; i < 2; ++i) settle();
  }
  bool sees(const QString& text) { return findText(stage.root, text); }

  // Members are built in this order and destroyed in reverse, so the clock is there before the
  // stage and the module and outlives them.
  Clock::ByHand clock;
  LoopbackServer server;
  Stage stage{{720, 1280}};
  UserEntity player;
  GameLobbyPopPane layer;
  mirbkillfriend::MainCDC friends;
  QList<int> unread;
};

// The list is asked for with the username, the search with uid 7 and the nickname.
TEST_F(Answers, AreAskedForInTheServersForm) {
  answer("<userPic/>");
  open("OpenHaoYouEvent");
  EXPECT_TRUE(
      server.received.endsWith("<r><i><a><![CDATA[lena]]></a><b><![CDATA[secret]]></b><c>1</c></i></r>"));
  server.received.clear();
  findPart<mirbkillfriend::FriendListInfoPane>(friends)->raise(
      mirbkillfriend::SearchEvent({.nickname = "Mira"}));
  settle();
  EXPECT_TRUE(server.received.endsWith("<r><i><a><![CDATA[7]]></a><b><![CDATA[Mira]]></b></i></r>"));
}

// The sender is the friend himself, so no line counts as the player's own.
QByteArray chat(int uid, const QByteArray& text, int unread, const char* time) {
  const QByteArray id = QByteArray::number(uid);
  return "<chat><fuid>" + id + "</fuid><name>Player" + id + "</name><notReadCount>" +
         QByteArray::number(unread) + "</notReadCount><senduid>" + id + "</senduid><content><![CDATA[" +
         text + "]]></content><createtime>" + time + "</createtime></chat>";
}

TEST_F(Answers, ConversationsMoveOnlyFromBelow) {
  QByteArray all;
  // The day is 40 - uid, from 29 for 11 down to 23 for 17: two digits throughout, and newest first
  // already.
  for (int uid = 11; uid <= 17; ++uid)
    all += chat(uid, "old", uid == 17 ? 120 : 0, ("2025-12-" + QByteArray::number(40 - uid)).constData());
  answer("<allchat>" + all + "</allchat>");
  open("OpenXiaoXiEvent");
  EXPECT_EQ(unread, QList{120});
  EXPECT_TRUE(sees("...")) << "a badge counts to 99";
  const auto rows = [&] {
    QStringList names;
    for (const auto& row : findPart<List<mirbkillfriend::MessageInfoItemRenderer>>(friends)->items())
      names << row.username.right(2);
    return names.join(' ');
  };
  EXPECT_EQ(rows(), "11 12 13 14 15 16 17");
  // 13 keeps its third place for now. It passes 11 and 12 only when 16 comes up from below, and
  // then either of the two may lead.
  friends.receiveNewFriendMsg({.fuid = 13, .username = "Player13", .content = "new"});
  EXPECT_EQ(rows(), "11 12 13 14 15 16 17");
  friends.receiveNewFriendMsg({.fuid = 16, .username = "Player16", .content = "new"});
  EXPECT_TRUE(rows().startsWith("13 16") || rows().startsWith("16 13")) << qPrintable(rows());
  friends.receiveNewFriendMsg({.fuid = 18, .username = "Player18", .content = "first"});
  // Seven spaces part eight rows, so 18 got a row of its own. The 120 unread and three new lines
  // make 123.
  EXPECT_EQ(rows().count(' '), 7);
  EXPECT_EQ(unread.last(), 123);
}

TEST_F(Answers, MayBeNonsense) {
  // Among these are empty elements, a negative uid, an unknown relation and a uid too large for 32
  // bits.
  for (const char* const nonsense :
       {"<x/>", "<allfriend><onefriend/><onefriend><uid>-4</uid></onefriend></allfriend>",
        "<allfriend><onefriend><uid>5</uid><relation>77</relation></onefriend></allfriend><allchat><chat/></"
        "allchat>",
        "<fuid>99999999999999</fuid><allchat>text</allchat>", "<res>1</res><flg>1</flg><onefriend/>"}) {
    SCOPED_TRACE(nonsense);
    answer(nonsense);
    for (const char* const tab : {"OpenHaoYouEvent", "OpenXiaoXiEvent"}) {
      // Makes the module ask again for a list it may already hold, since open() waits for a
      // request.
      friends.connectionRenewed();
      open(tab);
    }
    friends.dealAddFriendEvent("Mira");
    friends.dealJoinBlackEvent("");
    findPart<mirbkillfriend::MessageListInfoPane>(friends)->raise(
        mirbkillfriend::OpenTalkEvent({.uid = 5, .nickname = "Mira"}));
    settle();
    settle();
    EXPECT_FALSE(findPart<mirbkillfriend::TalkWithFriendUI>(friends));
    clock.advance(10000);
  }
  // Set directly, because answer() would wrap it in the r element whose absence is tested here.
  server.answer = LoopbackServer::page("<other><allfriend/></other>");
  friends.connectionRenewed();
  open("OpenHaoYouEvent");
  EXPECT_TRUE(sees("No answer from the server."));
}

}  // namespace
