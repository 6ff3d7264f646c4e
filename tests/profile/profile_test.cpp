/*
 * Plays sessions against a test server and checks that the profile pages, the client's record and
 * the server's record agree. A test enters as a player, opens the own page or a card, presses
 * pictures by name, and then compares seat(), the client's side, with account(), the server's.
 * Faults added to the server delay, cut off or withhold answers, which is how late and lost
 * answers are tried. The last test needs no session and feeds XML straight to the profile reader.
 */
#include "Profiles.h"

#include "server/GameClient.h"
#include "server/GameTable.h"
#include "terms/Terms.h"
#include "text/ui/profile/ProfileAnswer.h"
#include "widgets/SeatFigureUI.h"

namespace {

const QString kProfile = "/web/MirbKillGame/GetMirbKillTextPersonalInfo.do";
const QString kNoAnswer = "No answer";

// Depth first, starting with the sprite itself; null if no figure of that player lies below it.
SeatFigureUI* figureOf(Sprite& sprite, int uid) {
  const auto figure = dynamic_cast<SeatFigureUI*>(&sprite);
  if (figure && figure->uid == uid) return figure;
  for (Sprite* child : sprite.children())
    if (SeatFigureUI* const found = figureOf(*child, uid)) return found;
  return nullptr;
}

TEST_F(Profiles, TheOwnOneShowsMore) {
  enter("victor", "moonlight2");
  openPage();
  for (const char* own : {"1002", "12800", "27 Days"}) EXPECT_TRUE(findText(page(), own)) << own;
  EXPECT_TRUE(findPicture(page(), "ChangeUserNameBtnPic"));
  // The own card shows the private values too, but offers no button to befriend oneself.
  openCard("victor");
  EXPECT_TRUE(findText(card(), "12800"));
  EXPECT_FALSE(findPicture(card(), "AddFriendBtnPic"));

  // Changes the client's record alone; the open card must follow without being opened again.
  seat().myUserEntity.updateTickets("71", "");
  EXPECT_TRUE(findText(card(), "71")) << "tickets bought meanwhile";

  openCard("lena");
  EXPECT_TRUE(findText(card(), "15400"));
  // The leading space of " Day" keeps the search to a count of days, as in "27 Days" above.
  for (const char* own : {"1001", "320", " Day"}) EXPECT_FALSE(findText(card(), own)) << own;
  for (const char* own : {"ChangeUserNameBtnPic", "ChengHaoSelNormalPic", "RankTicket1Pic"})
    EXPECT_FALSE(findPicture(card(), own)) << own;
  press("LoversBtnPic");
  EXPECT_FALSE(findPicture(card(), "FenShouBtnPic"));
}

TEST_F(Profiles, ALateAnswerIsNotForTheNextPlayer) {
  enter();
  QString befriended;
  card().listen(&card(),
                [&](const AddFriendsForChatEvent& event) { befriended = event.action + event.nickName; });
  openCard("victor");
  // Holds back Victor's answer so that Oskar's, asked for later, is there first.
  servers.faults.add(kProfile + "=late:300*1");
  seat().gameLobbyPopPane.showPersonalInfoPane(account("victor").uid);
  for (const char* tab : {"TongJiBtnPic", "WuPinBtnPic", "LoversBtnPic", "JiaZuBtnPic"}) {
    press(tab);
    // The card is used again, so no tab may still show Lena, Victor's partner, from the answer
    // before.
    EXPECT_FALSE(findText(card(), "Lena")) << "of the last answer";
  }
  seat().gameLobbyPopPane.showPersonalInfoPane(account("oskar").uid);
  EXPECT_TRUE(waitFor([&] { return findText(card(), "Oskar"); }));
  // Gives Victor's delayed answer time to arrive; it must not overwrite the card, which is Oskar's
  // by now.
  for (int i = 0; i < 8; ++i) settle();
  EXPECT_FALSE(findText(card(), "Victor"));
  press("AddFriendBtnPic");
  EXPECT_EQ(befriended, "AddFriendOskar");
  EXPECT_TRUE(findPicture(card(), "AddFriendBtnPic")) << "there are no friends here who take it";
  press("DelFriendBtnPic");
  EXPECT_EQ(befriended, "JoinBlackOskar");
}

TEST_F(Profiles, AFigureThatComesLateIsNotForTheNextPlayer) {
  enter();
  // Without a figure of his own, nothing would cover up Victor's if it were drawn late into this
  // card.
  account("oskar").figure.clear();
  openCard("victor");
  openCard("oskar");
  for (int i = 0; i < 12; ++i) {
    settle();
    clock.advance(50);
  }
  EXPECT_FALSE(findPart<PlayerFigureUI>(card())->children().front()->isVisible());
  // The counterpart: the same part does become visible for Victor, so the check above cannot pass
  // merely because figures never appear.
  openCard("victor");
  EXPECT_TRUE(waitFor([&] {
    clock.advance(10);
    return findPart<PlayerFigureUI>(card())->children().front()->isVisible();
  }));
}

TEST_F(Profiles, NewsOfTheOwnRecordReachEveryOwnProfileAndNoOther) {
  enter();
  // The own page and another player's card are open together, so the news must reach the one and
  // leave the other alone.
  openPage();
  openCard("victor");
  page().raise(MoneyOrSilverChangeEvent({.totlemoney = "1234567", .totlesilver = "12.5"}));
  page().raise(UpdateChengHaoEvent({.title = "Owl"}));
  for (const char* value : {"1234567", "12.5", "Owl"}) {
    EXPECT_TRUE(findText(page(), value)) << value;
    EXPECT_FALSE(findText(card(), value)) << value;
  }
}

// The answer to a payment may have been lost.
TEST_F(Profiles, TheOwnPageBringsTheBalancesThatTheServerHas) {
  enter();
  // Changed on the server alone; opening the page has to bring it to the client.
  account().diamonds = 77;
  openPage();
  EXPECT_EQ(seat().myUserEntity.money, 77);

  account().diamonds = 66;
  // The delayed answer carries 66, but the 55 announced meanwhile is newer. If the late answer
  // were simply taken over, the balance would jump back.
  servers.faults.add("/web/*=late:100*1");
  raise(seat().gameLobbyFooterPane, "OpenGeRenEvent");
  page().raise(MoneyOrSilverChangeEvent({.totlemoney = "55"}));  // newer than the answer on its way
  arrive();
  EXPECT_EQ(seat().myUserEntity.money, 55);
  EXPECT_TRUE(findText(page(), "55"));
}

TEST_F(Profiles, NamesAreBoughtOnceAndSeenByAll) {
  enter();
  sitDown();
  // A second player at the same table, to see what the others are told about the new name and
  // title.
  GameClient neighbour(servers, "game1");
  neighbour.enter("victor", "moonlight2", seat().gameLogicEngine.table.tableId);
  ASSERT_TRUE(neighbour.await("UserJoinTable").isValid());
  openCard("lena");
  press("ChangeUserNameBtnPic");
  InputField& name = *findPart<InputField>(get<RenameUI>());
  // Six Chinese characters are refused as more than 10 letters, so one counts for more than a
  // Latin letter. The last entry hides a zero-width space in "Victor" and must still count as
  // taken.
  const std::pair<const char*, const char*> refusals[] = {
      {"", "Please enter your username."},
      {"Le na", "The name contains inappropriate words! Please enter again."},
      {"Sigma", "The name contains inappropriate words! Please enter again."},
      {"玩家玩家玩家", "The name is more than 10 letters! Please enter again."},
      {"Vic\u200btor", "This name is taken."}};
  for (const auto& [typed, message] : refusals) {
    name.setText(typed);
    confirm();
    expectMessage(message);
  }
  // Refused names cost nothing.
  EXPECT_EQ(account().diamonds, 320);

  name.setText("Luna");
  name.takeFocus();
  name.raise(InputField::kEnter);
  EXPECT_FALSE(name.hasFocus() || Till::here().isPaying()) << "on phones that key puts the keyboard away";
  // Keeps the first request open while confirm() is called again. The price must be taken once:
  // 320 less one NEW_NAME, on both sides.
  servers.faults.add("/web/MirbKillGame/MirbKillGameUserUpdateName.do=late:100*1");
  confirm();
  confirm();  // the answer is still on its way
  expectMessage("Nickname Successfully Updated");
  settle();
  EXPECT_EQ(account().diamonds, 320 - terms::NEW_NAME);
  EXPECT_EQ(seat().myUserEntity.money, 320 - terms::NEW_NAME);
  EXPECT_FALSE(sees<RenameUI>());
  EXPECT_TRUE(findText(card(), "Luna"));
  EXPECT_TRUE(findText(seat().gamePane, "Luna"));
  EXPECT_EQ(seat().gameLogicEngine.mySeat().nickName, "Luna");
  WireMessage seen;  // others may sit down meanwhile
  // Skips news of other seats. An invalid message also ends the loop, and the check after it then
  // fails.
  do seen = neighbour.await("OneSitUserInfo");
  while (seen.isValid() && !seen["oneSitUserInfo"].contains(";Luna;"));
  EXPECT_TRUE(seen.isValid());
  press("ChengHaoSelNormalPic");
  press("ChengHaoTypeRoleBtnPic");
  press("ChengHaoNormalPic");
  press("ChengHaoRepBtn");
  expectMessage("Title Set");
  EXPECT_EQ(neighbour.await("PlayerUseTitle")["useTitle"], account().title);

  // What is left after the first name does not pay for a second, so the name stays Luna on the
  // server.
  press("ChangeUserNameBtnPic");
  name.setText("Lena");
  confirm();
  EXPECT_TRUE(waitFor([&] { return sees("Require More Diamonds"); }));
  EXPECT_EQ(account().nickname, "Luna");
}

TEST_F(Profiles, ANameWhoseAnswerWasLostIsFoundOut) {
  enter();
  openPage();
  press("ChangeUserNameBtnPic");
  findPart<InputField>(get<RenameUI>())->setText("Luna");
  // The server carries out the change and takes the price, but its answer is cut off. The client
  // has to learn both by itself, without the player trying again.
  servers.faults.add("/web/MirbKillGame/MirbKillGameUserUpdateName.do=truncated*1");
  confirm();
  EXPECT_TRUE(waitFor([&] { return seat().myUserEntity.nickname == "Luna"; }));
  EXPECT_FALSE(sees<RenameUI>());
  EXPECT_EQ(seat().myUserEntity.money, 320 - terms::NEW_NAME);
}

TEST_F(Profiles, ATitleWhoseAnswerWasLostIsFoundOut) {
  enter("victor", "moonlight2");
  openPage();
  // Presses the buttons while the answer to this action is cut off, then compares the client's
  // title with the server's.
  const auto change = [this](const QString& action, const QStringList& buttons) {
    press("ChengHaoSelNormalPic");
    servers.faults.add("/web/MirbKillGame/" + action + ".do=truncated*1");
    for (const QString& button : buttons) press(button);
    expectMessage(kNoAnswer);
    EXPECT_EQ(seat().myUserEntity.title, account("victor").title);
    // Another change of the figure makes the page draw anew, which must not bring the old title
    // back.
    seat().myUserEntity.raise(UserEntity::kFigureChangeEvent);  // other clothes
    EXPECT_TRUE(findText(page(), account("victor").title));
  };
  change("UpdateMirbKillTextUserTitle", {"ChengHaoNormalPic", "ChengHaoRepBtn"});
  change("DeleteMirbKillTextUserTitle", {"ChengHaoDelBtn", "ConfirmFormQDBtnPic"});

  servers.faults.add("/web/*=late:100*1");
  raise(seat().gameLobbyFooterPane, "OpenGeRenEvent");
  // As with the balances: the delayed answer still has the older title and must not replace this
  // one.
  page().raise(UpdateChengHaoEvent({.title = "Owl"}));  // newer than the answer on its way
  arrive();
  EXPECT_EQ(seat().myUserEntity.title, "Owl");
}

TEST_F(Profiles, TitlesAreWornAndTakenOff) {
  enter("victor", "moonlight2");
  openPage();
  press("ChengHaoSelNormalPic");
  // Has no effect and leaves the dialog open, as the next press still finds its buttons.
  press("ChengHaoRepBtn");  // nothing is selected
  press("WuPinNextPageBtnPic");
  press("ChengHaoNormalPic");
  EXPECT_TRUE(button("ChengHaoClickPic"));
  press("WuPinPrevPageBtnPic");
  EXPECT_FALSE(button("ChengHaoClickPic")) << "another page, another choice";
  press("ChengHaoNormalPic");
  press("ChengHaoRepBtn");
  expectMessage("Title Set");
  const QString title = account("victor").title;
  EXPECT_FALSE(title.isEmpty());
  EXPECT_EQ(seat().myUserEntity.title, title);
  EXPECT_TRUE(findText(page(), title));
  EXPECT_FALSE(sees<ChengHaoInfoUI>());

  press("ChengHaoSelNormalPic");
  press("ChengHaoDelBtn");
  // While the question whether to remove the title is open, the button behind it cannot be
  // pressed. Closing the question brings it back and changes nothing.
  EXPECT_FALSE(button("ChengHaoDelBtn"));
  press("CloseBtnPic");
  EXPECT_TRUE(button("ChengHaoDelBtn"));
  EXPECT_EQ(account("victor").title, title);
  press("ChengHaoDelBtn");
  confirm();
  expectMessage("Title Successully Removed");
  EXPECT_TRUE(button("ChengHaoDelBtn"));
  // Joined so that one comparison proves both the server's and the client's title empty.
  EXPECT_EQ(account("victor").title + seat().myUserEntity.title, "");
}

TEST_F(Profiles, BlessingsAreFreeOnceAndThenCostDiamonds) {
  enter();
  openPage();
  press("SendZhuFuBtnPic");
  ASSERT_TRUE(waitFor([&] { return sees("for free"); }));
  // Offers are counted from 0, in the order of the dialog's children; at() throws if there is no
  // such offer.
  const auto give = [this](int offer) {  // from the left
    std::vector<Sprite*> buttons;
    for (Sprite* part : get<BenisonUI>().children())
      if (findPicture(*part, "GiveBtnPic")) buttons.push_back(part);
    tap(*buttons.at(offer));
    confirm();
  };
  give(0);
  expectMessage("+ 5 Popularity");
  EXPECT_EQ(account().diamonds, 320);
  EXPECT_TRUE(waitFor([&] { return findText(page(), "577"); })) << "popularity";
  // A blessing of the third offer costs 99: 320, 221, 122, 23. The 23 left do not pay for a
  // fourth, which is tried below.
  for (const int left : {221, 122, 23}) {
    press("SendZhuFuBtnPic");
    ASSERT_TRUE(waitFor([&] { return sees<BenisonUI>(); }));
    EXPECT_FALSE(sees("for free"));
    give(2);
    expectMessage("+ 500 Popularity, 1 Cupid Arrow");
    EXPECT_EQ(seat().myUserEntity.money, left);
  }
  press("SendZhuFuBtnPic");
  ASSERT_TRUE(waitFor([&] { return sees<BenisonUI>(); }));
  give(2);
  EXPECT_TRUE(waitFor([&] { return sees("Require More Diamonds"); }));
  EXPECT_TRUE(waitFor([&] { return account().figure.contains("LoverEffect"); }));
}

TEST_F(Profiles, CouplesPartAndSinglesReadTheirLetters) {
  enter();
  openPage();
  press("LoversBtnPic");
  press("FenShouBtnPic");
  confirm();
  EXPECT_TRUE(waitFor([&] { return sees("No partner yet."); }));
  // Asked of the server's world, since the page alone might just have stopped showing the partner.
  EXPECT_FALSE(coupleOf(servers.world, account().uid));
  EXPECT_FALSE(findPicture(page(), "FenShouBtnPic"));

  // The second half needs a player without a partner who has a letter waiting.
  seat().userLogout();
  enter("warden", "moonlight4");
  openPage();
  press("LoversBtnPic");
  press("QingShuBtn");
  press("ConfirmFormQDBtnPic");
  expectMessage("Successful Operation");
  EXPECT_TRUE(waitFor([&] { return findPicture(page(), "FenShouBtnPic"); }));
  EXPECT_TRUE(coupleOf(servers.world, account("warden").uid));
  press("XinXiBtnPic");
  press("SendZhuFuBtnPic");  // the new couple's record is known
  ASSERT_TRUE(waitFor([&] { return sees<BenisonUI>(); }));
  press("GiveBtnPic");
  confirm();
  expectMessage("+ 500 Popularity");
}

TEST_F(Profiles, ALetterIsAnsweredOrSaysWhyNot) {
  enter("warden", "moonlight4");
  const auto openLetter = [this] {
    openPage();
    press("LoversBtnPic");
    press("QingShuBtn");
    EXPECT_TRUE(sees<CoupleRequestForm>());
  };
  // The place in this list is the code that the server is told to answer with, 0 being success.
  const char* const words[] = {"Successful Operation", "Non-existed User",  "You Married",
                               "No Proposal Records",  "Incorrect Suitors", "The Suitors Married"};
  for (int code = 0; code < 6; ++code) {
    servers.world.set("loveAnswer", QString::number(code));
    openLetter();
    confirm();
    expectMessage(words[code]);
  }
  // An unreadable answer and none at all lead to the same words. Silence is noticed only after a
  // while, so the wait below moves the clock by 100 a turn.
  for (const char* trouble : {"garbage", "silent"}) {
    ASSERT_TRUE(servers.faults.add(QString("/web/MirbKillGame/LoverDealProposeInfo.do=%1*1").arg(trouble)));
    openLetter();
    confirm();
    EXPECT_TRUE(waitFor([&] { return clock.advance(100), sees(kNoAnswer); }));
    clock.advance(1000);
    // The prompt must be gone before the next round, or its words would be taken for that round's
    // result.
    PublicCommonUICollection::closeCommonPromptForm();
  }

  openLetter();
  screenshot(stage, "letter-of-love");
  raise(seat().gameLobbyFooterPane, "OpenYouFaXianEvent");
  openPage();
  EXPECT_FALSE(sees<CoupleRequestForm>()) << "it has closed with the profile";
}

TEST_F(Profiles, ARefusedBreakUpLeavesTheCouple) {
  enter();
  openPage();
  press("LoversBtnPic");
  press("FenShouBtnPic");
  // Changed on the server after entering, so the client's request carries the old password and is
  // refused.
  account().password = "other";
  confirm();
  expectMessage("Non-existed User");
  EXPECT_TRUE(findText(page(), "Victor"));
}

TEST_F(Profiles, ABreakUpWhoseAnswerWasLostIsFoundOut) {
  enter();
  openPage();
  press("LoversBtnPic");
  press("FenShouBtnPic");
  // The couple is parted on the server though the answer is lost; the page must find that out and
  // show it.
  servers.faults.add("/web/MirbKillGame/LoverBreakUp.do=truncated*1");
  confirm();
  EXPECT_TRUE(waitFor([&] { return sees("No partner yet."); }));
}

TEST_F(Profiles, WhosePartnerHasLeftReadsSoWhenHeWouldBreakUp) {
  enter();
  openPage();
  press("LoversBtnPic");
  // Victor ends it with a request of his own, past the client under test. The request object has
  // to live until the server has dealt with it, which the wait below makes sure of.
  HttpRequest parting;  // at his device
  parting.post(servers.world.webUrl + "/web/MirbKillGame/LoverBreakUp.do",
               WebActions::body({"victor", "moonlight2"}), {}, {});
  ASSERT_TRUE(waitFor([&] { return !coupleOf(servers.world, account().uid); }));
  // The page has not heard of it yet, so the button for breaking up is still there to press.
  ASSERT_TRUE(findText(page(), "Victor"));
  press("FenShouBtnPic");
  confirm();
  expectMessage("No Record");
  EXPECT_TRUE(waitFor([&] { return sees("No partner yet."); }));
}

TEST_F(Profiles, HostsPutPlayersOutFromTheirCards) {
  enter();
  sitDown();
  UserTableEntity& table = seat().gameLogicEngine.table;
  // fangZhu holds the chair of the host, so this makes the player host of the table; with -1
  // nobody is, and the button goes.
  table.fangZhu = table.chairId;
  openCard("victor");
  // Either picture will do: what matters is that the button is there, not whether it can be used
  // now.
  EXPECT_TRUE(button("FangZhuKickBtnPic") || button("FangZhuKickDisBtnPic"));
  table.fangZhu = -1;
  openCard("victor");
  EXPECT_FALSE(button("FangZhuKickBtnPic") || button("FangZhuKickDisBtnPic"));

  card().removeFromParent();
  SeatFigureUI* const figure = figureOf(seat().gamePane, account().uid);
  ASSERT_TRUE(figure);
  EXPECT_TRUE(waitFor([&] {  // as soon as it has loaded
    // Holding a finger on a figure for 500 opens its card. The gesture is repeated by the wait,
    // because a figure that has not loaded does not react.
    stage.fingerDown(0, figure->toStage({25, 70}));
    clock.advance(500);
    stage.fingerUp(0, {}, false);
    return sees<PersonalInfoPane>();
  }));
  EXPECT_EQ(card().getSearchUid(), account().uid);
  leaveTable();
  EXPECT_FALSE(sees<PersonalInfoPane>());
}

TEST_F(Profiles, EveryTroubleEndsInAMessageAndAWayOn) {
  enter();
  // Replaces the fault set before; an empty kind lets the server answer properly again.
  const auto trouble = [this](const QString& kind) {
    servers.faults.clear();
    if (!kind.isEmpty()) servers.faults.add("/web/MirbKillGame/*=" + kind);
  };
  for (const QString kind : {"garbage", "silent"}) {
    const auto expectNoAnswer = [&](const char* what) {
      // Silence takes longer to notice: the requests are given time to go out, then the clock
      // jumps 30.5 seconds so that waiting comes to an end.
      for (int i = 0; i < 4 && kind == "silent"; ++i) settle();
      if (kind == "silent") clock.advance(30'500);
      EXPECT_TRUE(waitFor([&] { return sees(kNoAnswer); })) << qPrintable(kind) << what;
      clock.advance(5000);
      PublicCommonUICollection::closeCommonPromptForm();
    };
    trouble(kind);
    raise(seat().gameLobbyFooterPane, "OpenGeRenEvent");
    expectNoAnswer(" to the page");
    trouble({});
    // The failed page offers this line as its way on, and touching it loads the profile.
    tap(*findText(stage.root, "Touch here to try again."));
    ASSERT_TRUE(waitFor([&] { return findText(page(), "15400"); }));

    trouble(kind);
    press("SendZhuFuBtnPic");
    expectNoAnswer(" to a blessing");
    press("ChangeUserNameBtnPic");
    findPart<InputField>(get<RenameUI>())->setText("Luna");
    confirm();
    expectNoAnswer(" to a name");
    // After an unreadable answer the dialog closes, after silence it stays open for another try.
    // So in the silent round it is closed by hand, and the title dialog need not be opened again.
    const bool isDone = kind == "garbage";  // and the dialog has done its work
    EXPECT_EQ(sees<RenameUI>(), !isDone);
    if (!isDone) press("CloseBtnPic");
    press("ChengHaoSelNormalPic");
    press("ChengHaoTypeRoleBtnPic");
    press("ChengHaoNormalPic");
    press("ChengHaoRepBtn");
    expectNoAnswer(" to a title");
    EXPECT_EQ(sees<ChengHaoInfoUI>(), !isDone);
    if (isDone) press("ChengHaoSelNormalPic");
    press("ChengHaoDelBtn");
    confirm();
    expectNoAnswer(" to no title");
    press("ChengHaoCelBtn");
    // Undoes the renaming on the server, so that "Luna" is a new name in the second round too.
    account().nickname = "Lena";  // the server has heard it all
  }
  // The silent fault of the last round is still set. Without an answer the break-up must not be
  // shown as done, so the partner stays on the page.
  press("LoversBtnPic");
  press("FenShouBtnPic");
  confirm();
  for (int i = 0; i < 4; ++i) settle();
  clock.advance(30'500);
  EXPECT_TRUE(waitFor([&] { return sees(kNoAnswer); }));
  EXPECT_TRUE(findText(page(), "Victor"));
}

TEST(ProfileAnswer, IsReadFromWhateverComes) {
  // Wraps the fields in a root element, as the reader is given one node. The text must be
  // well-formed, because the result is dereferenced at once.
  const auto read = [](const char* inside) {
    return readProfile(*XmlNode::read(QByteArray("<c>") + inside + "</c>"));
  };
  const ShuJuTongJiEntity nothing = read("");
  EXPECT_EQ(nothing.competitionlevel, 1);
  EXPECT_EQ(nothing.competitionscore, "0");
  // NaN marks a balance that was not sent, which keeps it apart from a balance of 0.
  EXPECT_TRUE(std::isnan(nothing.money));

  const ShuJuTongJiEntity odd = read(
      "<nickname>A</nickname><nickname><![CDATA[<b>B</b>]]></nickname><money>1e999</money><charm>-7.9</charm>"
      "<known>99999999999999</known><alltitle><x><title>T</title></x><y/></alltitle><loverInfo><tableId>5"
      "</tableId></loverInfo><ipropinfo><propnum>1</propnum><propcount>2</propcount></ipropinfo><ipropinfo/"
      ">");
  // Of two nicknames the later one counts, and its markup is kept as plain text.
  EXPECT_EQ(odd.nickname, "<b>B</b>");
  // 1e999 is beyond what a double can hold and is treated like a missing value.
  EXPECT_TRUE(std::isnan(odd.money));
  // The fraction is cut off towards zero, not rounded: -7.9 becomes -7.
  EXPECT_EQ(odd.charm, -7);
  // Too large for a 32-bit number, so it falls back to 0.
  EXPECT_EQ(odd.known, 0);
  // Each child of alltitle is a title whatever its tag, even the empty one.
  ASSERT_EQ(odd.allTitle.size(), 2);
  EXPECT_EQ(odd.allTitle[0].title, "T");
  EXPECT_EQ(odd.tableId, "5");
  // The item with propnum 1 brings its propcount of 2 here, and the empty item after it does no
  // harm.
  EXPECT_EQ(odd.silverTickets, 2);
}

}  // namespace
