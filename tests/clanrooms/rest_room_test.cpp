/*
 * Tests of the members' room with every message of the common server spoken by hand and every wish
 * of the room read from taken. They cover seats, the way out, food, expressions, panels, the
 * member list and chat, and mix in chairs and ids that do not exist, as well as silence. Whether
 * the player is seated decides what he may do, so several tests fill the chairs first.
 * TypedInPlace repeats the set-up for a phone where lines are typed in the room itself.
 */
#include "Room.h"
#include "rules/util/KillRenWuConstant.h"

namespace {

const QString kReturn = "PresidentRoomReturnBtnPic";
constexpr int kAnn = 51, kBo = 52;

}  // namespace

TEST_F(RestRoom, SeatsAreOfferedToWhoStands) {
  EXPECT_TRUE(picture("ChoseChairPromptPic"));
  EXPECT_EQ(offeredSeats(), 0);  // nobody knows yet which are free
  seats({{3, record(kAnn, "Ann")}});
  // Eighteen chairs less Ann's.
  EXPECT_EQ(offeredSeats(), 17);
  // A point 50 below a chair's place hits the figure on it; 95 below hits the offer of an empty
  // chair.
  touch(placeOf(3) + QPointF(25, 50));
  EXPECT_EQ(taken(), QStringList());  // nothing to give
  touch(placeOf(0) + QPointF(25, 95));
  // The wish names only the chair; uid and gift stay 0.
  EXPECT_EQ(taken(), QStringList("SitDown 0 0 0"));

  say("OneRestRoomSeatInfo", {"0", record(player.uid, "Victor")});
  // He sits only once the server has said so. From then on no chair is offered, and touching a
  // free one does nothing.
  EXPECT_EQ(offeredSeats(), 0);
  EXPECT_FALSE(picture("ChoseChairPromptPic"));
  // His own name has its own colour, the others are white.
  EXPECT_EQ(shownName("Victor"), "#ffc343");
  EXPECT_EQ(shownName("Ann"), "#ffffff");
  touch(placeOf(5) + QPointF(25, 95));
  EXPECT_EQ(taken(), QStringList());

  // The next one on that chair is somebody else.
  say("OneRestRoomSeatInfo", {"0", record(kBo, "Bo")});
  // Bo takes over the chair that was Victor's, so the colour of his own name must not stay behind.
  EXPECT_EQ(shownName("Bo"), "#ffffff");
  player.nickname = "Vic";
  // Victor has no chair any more, and his new nickname must not be written over Bo's.
  room.updateMyNickname();
  EXPECT_TRUE(sees("Bo"));
  // Eighteen less Ann and Bo. Victor stands again, so the free chairs are offered once more.
  EXPECT_EQ(offeredSeats(), 16);

  // No number, below the first, one past the last, too large for an int, and a letter.
  // QString::toInt gives 0 when it fails, so an unchecked value could seat Eve on chair 0.
  for (const QString chair : {"", "-1", "18", "99999999999", "x"})
    say("OneRestRoomSeatInfo", {chair, record(9, "Eve")});
  say("AllRestRoomSeatInfo", {""});
  // Forty colons put Eve on chair 40, far behind the last.
  say("AllRestRoomSeatInfo", {QString(":").repeated(40) + record(9, "Eve")});
  EXPECT_FALSE(sees("Eve"));
}

TEST_F(RestRoom, WhoIsSeatedStandsUpFirstAndNobodyIsLockedIn) {
  seats({{4, record(player.uid, "Victor")}});
  press(kReturn);
  // Seated, he asks to stand up first; the wish to leave needs another press.
  EXPECT_EQ(taken(), QStringList("PlayerStandUpEvent"));
  say("OneRestRoomSeatInfo", {"4", ""});
  // The emptied chair was the answer, so the end of the patience brings nothing.
  clock.advance(ServerConnection::kPatience);
  EXPECT_EQ(taken(), QStringList());
  press(kReturn);
  press(kReturn);
  // Each press sends the wish again, but the silence after them leads to the lobby only once.
  EXPECT_EQ(taken(), QStringList(2, "ExitMemberRestRoomEvent"));
  clock.advance(ServerConnection::kPatience);
  EXPECT_TRUE(sees("No answer from the server."));
  EXPECT_EQ(taken(), QStringList("ReturnToLobbyEvent"));

  say("OneRestRoomSeatInfo", {"4", record(player.uid, "Victor")});
  press(kReturn);  // and the server says nothing
  clock.advance(ServerConnection::kPatience);
  // An unanswered wish to stand up ends in the lobby as well.
  EXPECT_EQ(taken(), (QStringList{"PlayerStandUpEvent", "ReturnToLobbyEvent"}));
  press(kReturn);
  // Off the stage the room must stop waiting, or it would send a player to the lobby who has
  // already left.
  stage.root.remove(room);  // it has let him go
  clock.advance(ServerConnection::kPatience);
  EXPECT_EQ(taken(), QStringList("PlayerStandUpEvent"));
}

TEST_F(RestRoom, FoodIsPickedAimedAndGiven) {
  seats({{2, record(kAnn, "Ann")}, {9, record(player.uid, "Victor")}});
  press("RestRoomFoodBtnPic");
  EXPECT_TRUE(picture("RestRoomFoodBtnSelectPic"));
  // One gold short of the apple's price of 100.
  player.silver = 99;
  Sprite& apple = *findPart<family::FamilyCanYinPropCellUI>(*findPart<family::FamilyCanYinUI>(stage.root));
  const QPointF middle = apple.toStage(apple.bounds().center());
  stage.fingerDown(0, middle);
  clock.advance(KillGameConst::TIP_DISPLAY_DELAY_TIME);
  EXPECT_TRUE(sees("Apple\ncharisma:1\nfame:1\ncost:100 gold"));
  // Unlike with the recruiting buttons, lifting the finger after the tip still picks the food, so
  // the shortage is noticed here.
  stage.fingerUp(0, middle, false);
  EXPECT_TRUE(sees("Gold Shortage"));
  // The first cell is looked up anew, because the panel goes away with each successful pick.
  const auto pickFirst = [this] {
    tap(*findPart<family::FamilyCanYinPropCellUI>(*findPart<family::FamilyCanYinUI>(stage.root)));
  };
  // Exactly the price is enough.
  player.silver = 100;
  pickFirst();  // an apple
  EXPECT_TRUE(sees("CANCEL"));
  EXPECT_FALSE(findPart<family::FamilyCanYinUI>(stage.root));
  touch(placeOf(2) + QPointF(25, 50));
  // Gift 48 for Ann, uid 51, on chair 2. The aim is spent with it, so touching her again gives
  // nothing.
  EXPECT_EQ(taken(), QStringList("PresentGift 2 51 48"));
  EXPECT_FALSE(sees("CANCEL"));
  touch(placeOf(2) + QPointF(25, 50));
  EXPECT_EQ(taken(), QStringList());

  press("RestRoomFoodBtnPic");
  pickFirst();
  tap(*findText(stage.root, "CANCEL"));
  touch(placeOf(2) + QPointF(25, 50));
  EXPECT_EQ(taken(), QStringList());

  // What the server tells all of them. Names are no markup, and chairs may be missing.
  say("FamilyPlayerUsePropResult", {"9", "Victor", "2", "<b>Ann", "42", "0", "50"});
  // The 50 of the message appears twice, as the giver's reputation and as the receiver's charm.
  // The tag in the name is shown as it was typed.
  EXPECT_TRUE(
      sees("[Victor] proposed [<b>Ann] donate Lemon Tea. [Victor] reputed 50 points. [<b>Ann] obtained "
           "charm 50. [<b>Ann] received 3 diamonds."));
  EXPECT_TRUE(findPart<GiftPicUI>(*findPart<GiftFlyMCUI>(room)));
  clock.advance(1100);
  EXPECT_FALSE(findPart<GiftPicUI>(*findPart<GiftFlyMCUI>(room)));
  // Twelve pairs of chairs, each with a giver who has no seat. The room only has to handle them
  // and go on.
  for (const QString chair : {"-1", "18", "-5", ""})
    for (const QString other : {"2", "77", "-1"}) {
      say("FamilyPlayerUsePropResult", {chair, "A", other, "B", "42", "0", "50"});
      clock.advance(1100);
    }
  say("FamilyPlayerUsePropResult", {"1", "A", "2", "B", "20", "0", "50"});  // no such thing in this room
  EXPECT_FALSE(findPart<GiftPicUI>(*findPart<GiftFlyMCUI>(room)));
}

TEST_F(RestRoom, ExpressionsAreForWhoIsSeatedAndCanPay) {
  seats({});
  // Who stands gets the disabled button, and pressing it opens nothing.
  press("ExpressionBtnDisPic");
  EXPECT_FALSE(findPart<ExpressionDiaUI>(stage.root));
  seats({{1, record(player.uid, "Victor")}});
  press("ExpressionBtnPic");
  ExpressionDiaUI& picker = *findPart<ExpressionDiaUI>(stage.root);
  player.silver = 10;
  player.money = 10;
  // Raises the choice on the picker itself. Price type 1 is paid with gold and 0 with diamonds,
  // and type 1 is kept for VIPs. A refused choice leaves the picker open, so the reference stays
  // good until the one that succeeds.
  const auto pick = [&](int type, int priceType, double price) {
    picker.raise(::PlayOneExpressionEvent({3, type, priceType, price}));
    return taken();
  };
  EXPECT_EQ(pick(0, 1, 11), QStringList());
  EXPECT_TRUE(sees("Gold Shortage"));
  EXPECT_EQ(pick(0, 0, 11), QStringList("MoneyNotEnoughEvent"));
  EXPECT_EQ(pick(1, 0, 0), QStringList());  // for VIPs
  EXPECT_TRUE(findPart<ExpressionDiaUI>(stage.root));
  // Ten diamonds pay a price of 10, where 11 was too much.
  EXPECT_EQ(pick(0, 0, 10), QStringList("expression 3"));
  EXPECT_FALSE(findPart<ExpressionDiaUI>(stage.root));
  EXPECT_TRUE(picture("ExpressionBtnPic"));
  // Nothing is checked but that the room handles them, odd ids and a chair past the last included.
  for (const QString id : {"3", "0", "34", "-1", ""}) say("FamilyPlayerUseExpression", {"1", id});
  say("FamilyPlayerUseExpression", {"20", "3"});
}

TEST_F(RestRoom, OnePanelIsOpenAndATapBesideClosesIt) {
  press("RestRoomMemberBtnPic");
  EXPECT_TRUE(sees("Online Member"));
  // A tap inside the panel is not one beside it.
  tap(*findText(stage.root, "Online Member"));
  EXPECT_TRUE(sees("Online Member"));
  press("RestRoomFoodBtnPic");
  EXPECT_FALSE(sees("Online Member"));
  EXPECT_TRUE(findPart<family::FamilyCanYinUI>(stage.root));
  // An open panel's button has another picture, and pressing that closes the panel.
  press("RestRoomFoodBtnSelectPic");
  EXPECT_FALSE(findPart<family::FamilyCanYinUI>(stage.root));
  press("RestRoomFoodBtnPic");
  touch({360, 300});
  EXPECT_FALSE(findPart<family::FamilyCanYinUI>(stage.root));
  EXPECT_TRUE(picture("RestRoomFoodBtnPic"));
}

TEST_F(RestRoom, MembersComeAndGoOnce) {
  // Both %1 are filled by the first arg: member(1) is "1#,##,#Member 1#,##,#10#,#".
  const auto member = [](int uid) { return QString("%1#,##,#Member %1#,##,#%2#,#").arg(uid).arg(uid * 10); };
  const auto sees = [this](int uid) { return this->sees(QString("Member %1").arg(uid)); };
  press("RestRoomMemberBtnPic");
  // The second value tells a change, "1", from an arrival, "0".
  say("FamilyRestRoomOneUserInfo", {member(1), "1"});  // who is not there cannot change
  EXPECT_FALSE(sees(1));
  // Nothing but a separator is an empty list.
  say("FamilyRestRoomAllUserInfo", {"&;&"});
  say("FamilyRestRoomOneUserInfo", {member(1), "0"});
  say("FamilyRestRoomOneUserInfo", {member(1), "0"});
  EXPECT_TRUE(sees(1));
  // He was announced twice, and one departure has to remove him altogether.
  say("UserLeaveRestRoom", {"1"});
  EXPECT_FALSE(sees(1));

  QStringList all;
  for (int uid = 1; uid <= 7; ++uid) all += member(uid);
  say("FamilyRestRoomAllUserInfo", {all.join("&;&") + "&;&"});
  press("NextPageBtnPic");
  // Six members fill a page, so the seventh is alone on the second. The separator at the end adds
  // no member.
  EXPECT_TRUE(sees(7) && !sees(6));
  say("FamilyRestRoomOneUserInfo", {member(8), "0"});
  EXPECT_TRUE(sees(8));
  say("UserLeaveRestRoom", {"7"});
  say("UserLeaveRestRoom", {"8"});
  // With 7 and 8 gone the second page no longer exists, and the list falls back to the first.
  EXPECT_TRUE(sees(6));
  EXPECT_TRUE(this->sees("1/1"));
}

TEST_F(RestRoom, WhatIsTypedStaysUntilItIsTaken) {
  // Returns what the dialog held when it opened. With an empty text it leaves that as it is and
  // sends it.
  const auto type = [this](const QString& text) {
    press("GameChatInputBGPic");
    SendChatForAndroidDiaUI& dialog = *findPart<SendChatForAndroidDiaUI>(stage.root);
    const QString before = dialog.getInputText();
    if (!text.isEmpty()) dialog.setInputText(text);
    press("GameChatSendBtnPic");
    EXPECT_FALSE(findPart<SendChatForAndroidDiaUI>(stage.root));
    return before;
  };
  type("Hello!");
  takesLines = false;
  // The first line was taken, so the dialog opens empty. This one is refused and must be there
  // again next time.
  EXPECT_EQ(type("Too fast"), "");
  takesLines = true;
  EXPECT_EQ(type({}), "Too fast");
  // "Too fast" is heard twice, once refused and once taken. The empty line after it is not sent at
  // all.
  EXPECT_EQ(taken(), (QStringList{"1: Hello!", "1: Too fast", "1: Too fast"}));
  EXPECT_EQ(type({}), "");
  EXPECT_EQ(taken(), QStringList());
  press("GameChatInputBGPic");
  room.startRoomEngine();  // another visit
  EXPECT_FALSE(findPart<SendChatForAndroidDiaUI>(stage.root));

  // Lines of other channels wait; the VIPs' is for VIPs, and the council has none here.
  room.addChatContentText(family::Constant::CHAT_UI_TYPE_VIP, "Among us");
  room.addChatContentText(family::Constant::CHAT_UI_TYPE_VIP, "Still among us");
  room.addChatContentText(family::Constant::CHAT_UI_TYPE_PRESIDENT, "Secret");
  EXPECT_FALSE(sees("2"));
  press("GameChatVipBtnPic");
  EXPECT_FALSE(sees("Among us"));
  player.vipLevel = "1";
  for (int i = 0; i < 2; ++i) room.addChatContentText(family::Constant::CHAT_UI_TYPE_VIP, "And among us");
  // Two lines are counted, not four: those that came before he was a VIP do not show in the
  // number.
  EXPECT_TRUE(sees("2"));
  press("GameChatVipBtnPic");
  EXPECT_TRUE(sees("Among us"));
  EXPECT_FALSE(sees("Secret"));
}

// The system's name is static and would outlive the test, so the destructor puts "Android" back.
struct OnAPhoneWithItsOwnLine {
  OnAPhoneWithItsOwnLine() { ApplicationConst::RUN_MOBILE_OS = "IOS"; }
  ~OnAPhoneWithItsOwnLine() { ApplicationConst::RUN_MOBILE_OS = "Android"; }
};
// Bases are built in this order and destroyed in reverse, so the system is set before the room is
// built and put back after it has gone.
struct TypedInPlace : OnAPhoneWithItsOwnLine, RestRoom {};

TEST_F(TypedInPlace, ALineIsTrimmedAndStaysWhenItIsRefused) {
  InputField& line = *findPart<InputField>(*findPart<GameChatInputUI>(room));
  takesLines = false;
  line.setText("  Hello!  ");
  line.raise(InputField::kEnter);
  // Only the line that is sent gets trimmed. The field keeps its blanks when the line is refused.
  EXPECT_EQ(line.text(), "  Hello!  ");
  takesLines = true;
  line.raise(InputField::kEnter);
  EXPECT_EQ(line.text(), "");
  line.setText("   ");
  line.raise(InputField::kEnter);
  // One refused, one taken; a line of blanks is never sent.
  EXPECT_EQ(taken(), QStringList(2, "1: Hello!"));
}
