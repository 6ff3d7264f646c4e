/*
 * Plays the clans from the player's side: each test signs in, raises events or presses buttons,
 * and compares the screens with the client's state and with what the servers hold. Tests change
 * the servers' world directly to stand for other people, and add faults that delay, spoil or
 * swallow answers. A fault has to be in place before the action it is meant for. Because answers
 * arrive later, a test waits for a screen or value before it goes on, and lets things settle
 * before it claims that something did not happen.
 */
#include "InClan.h"
#include "Screenshot.h"
#include "terms/Terms.h"

namespace {

using namespace family;

// Goes through the three ends of an application: withdrawn by the player, refused by the leader,
// and accepted while he waits.
TEST_F(InClan, ANewcomerFindsOne) {
  openClans("oskar", "moonlight3");
  ASSERT_TRUE(comes<FamilyListDiaUI>());
  ASSERT_TRUE(waitFor([&] { return sees("House of the Moon"); }));
  screenshot(stage, "clans-list");

  // Events carry the clan's id as text, so the name is looked up in the servers' world first.
  const auto apply = [&](const char* name) {
    layer().raise(
        FamilyApplyRequestEvent({.familyId = QString::number(clan(name).id), .applyRequest = "Take me in!"}));
  };
  apply("House of the Mill");  // where nobody ever answers
  ASSERT_TRUE(waitFor([&] { return sees("Waiting for House of the Mill Reply..."); }));
  screenshot(stage, "clans-pending");
  EXPECT_FALSE(sees<FamilyListDiaUI>());
  // While an application is pending, this event withdraws it and the list returns.
  clans().familyPane.raise("ClickJieChuBtnFun");
  ASSERT_TRUE(comes<FamilyListDiaUI>());

  apply("House of the Mill");
  ASSERT_TRUE(waitFor([&] { return sees("Waiting for House of the Mill Reply..."); }));
  // Only the servers know of the refusal. The client still shows the waiting screen, so the
  // withdrawal that follows finds nothing to withdraw and the player must be told.
  clan("House of the Mill").applications.clear();  // whose leader has refused him
  clans().familyPane.raise("ClickJieChuBtnFun");
  EXPECT_TRUE(reads("Your application has been answered."));
  ASSERT_TRUE(comes<FamilyListDiaUI>()) << "he can look for another one";

  // The world has to run faster before he applies, as this clan takes its time to answer.
  servers.world.set("speed", "100");
  apply("House of the Owls");  // which answers after a while, and the lobby appears by itself
  ASSERT_TRUE(comes<DiQiuUI>());
  // The lobby may appear before the clan's data has arrived, so the id is waited for.
  ASSERT_TRUE(waitFor([&] { return clans().myFamily.familyId == clan("House of the Owls").id; }));
  EXPECT_TRUE(clan("House of the Owls").members.contains(me().uid));
  screenshot(stage, "clans-lobby");
}

// Joining and leaving are both checked on the servers' side too, since a right screen alone would
// not prove that the membership ended.
TEST_F(InClan, WhoIsTakenInAtOnceStandsInTheLobby) {
  openClans("oskar", "moonlight3");
  ASSERT_TRUE(comes<FamilyListDiaUI>());
  layer().raise(FamilyApplyRequestEvent({.familyId = QString::number(clan("Honest Liars").id)}));
  ASSERT_TRUE(comes<DiQiuUI>());
  ASSERT_TRUE(waitFor([&] { return clans().myFamily.familyId > 0; }));

  layer().raise("ClickUserLeaveFamilyEvent");
  // Leaving is confirmed in a prompt first, and nothing is sent until it is answered.
  answerYes();
  ASSERT_TRUE(comes<FamilyListDiaUI>());
  EXPECT_FALSE(sees<DiQiuUI>());
  EXPECT_FALSE(clan("Honest Liars").members.contains(me().uid));
}

// What the servers owe him then is no matter to who has closed the clans.
TEST_F(InClan, WhoIsTakenInMayBeElsewhereBeforeTheLobbyShows) {
  openClans("oskar", "moonlight3");
  ASSERT_TRUE(comes<FamilyListDiaUI>());
  layer().raise(FamilyApplyRequestEvent({.familyId = QString::number(clan("Honest Liars").id)}));
  // Waits for the end of the request and not for the lobby, so that the clans are closed between
  // the two.
  ASSERT_TRUE(waitFor([&] { return !clans().web.isAsking(requests::kJoin); }));
  clans().familyPane.raise("ClickGoBackBtnEvent");
  settle();
  // A wait still pending would now run out and bring up its message, even though the player has
  // left the clans.
  clock.advance(ServerConnection::kPatience);
  EXPECT_FALSE(sees("No answer"));
  // The membership itself was kept, so opening the clans again leads to the lobby and not to the
  // list.
  reopen();
  EXPECT_TRUE(comes<DiQiuUI>());
}

TEST_F(InClan, ANewClanShowsNothingOfTheLast) {
  openClans("oskar", "moonlight3");
  ASSERT_TRUE(comes<FamilyListDiaUI>());
  // A failed ASSERT in here leaves only the lambda, and the test itself goes on.
  const auto join = [&](const char* name) {
    layer().raise(FamilyApplyRequestEvent({.familyId = QString::number(clan(name).id)}));
    ASSERT_TRUE(comes<DiQiuUI>());
  };
  // Set before he joins, so that the client has a notice of the old clan to forget.
  clan("Honest Liars").notice = "Tea at eight.";
  join("Honest Liars");
  ASSERT_TRUE(waitFor([&] { return clans().myFamily.familyNotice == "Tea at eight."; }));
  layer().raise("ClickMemberRestRoomBtnEvent");
  ASSERT_TRUE(comes<MemberRestRoomEngine>());
  clans().memberRestRoomEngine->raise(family::SendChatEvent({.uiType = 1, .chatStr = "Among liars"}));
  ASSERT_TRUE(waitFor([&] { return sees("Among liars"); }));
  clans().memberRestRoomEngine->raise("ExitMemberRestRoomEvent");
  ASSERT_TRUE(comes<DiQiuUI>());
  // Reads the first text field within the first LineUI of a screen. Both must exist, as the
  // pointers are followed unchecked.
  const auto value = [](Sprite& screen) { return findPart<TextField>(*findPart<LineUI>(screen))->text(); };
  Sprite &star = clans().familyPane.dailyStarUI, &world = layer().diQiuUI;
  // Both values must have been filled once, or their emptiness in the second clan would prove
  // nothing.
  ASSERT_TRUE(waitFor([&] { return !value(star).isEmpty() && !value(world).isEmpty(); }));

  layer().raise("ClickUserLeaveFamilyEvent");
  answerYes();
  ASSERT_TRUE(comes<FamilyListDiaUI>());
  // With these three messages silent, nothing from the servers can overwrite the old values. They
  // are empty later only if the client cleared them itself.
  servers.faults.add("FamilyNotice=silent");  // as of a new clan, which has none of this yet
  servers.faults.add("FamilyNum=silent");
  servers.faults.add("TodayCharmKing=silent");
  // The clan takes him in without waiting for anybody, so the lobby follows directly.
  clan("The Night Watch").answer = Clan::AtOnce;
  join("The Night Watch");
  ASSERT_TRUE(waitFor([&] { return clans().myFamily.familyId == clan("The Night Watch").id; }));
  EXPECT_EQ(clans().myFamily.familyNotice, "");
  // The joined text is empty only when both parts are.
  EXPECT_EQ(value(star) + value(world), "");
  layer().raise("ClickMemberRestRoomBtnEvent");
  ASSERT_TRUE(comes<MemberRestRoomEngine>());
  EXPECT_FALSE(sees("Among liars"));
}

TEST_F(InClan, AFounderSeesThatHisListIsLoadingAndKeepsItWhenHeMayNotLeave) {
  openClans("oskar", "moonlight3");
  ASSERT_TRUE(comes<FamilyListDiaUI>());
  // The delay, for one answer only, keeps the loading sign up long enough to be seen.
  servers.faults.add("/web/MirbKillGame/GetCreatingFamilyDetailInfo.do=late:300*1");
  layer().raise(FamilyApplyRequestEvent({.familyId = QString::number(clan("Knights of Soup").id)}));
  EXPECT_TRUE(waitFor([&] { return sees("Loading..."); }));
  ASSERT_TRUE(comes<ExamineFamilyDiaUI>());
  EXPECT_TRUE(isIdle());

  // Changed on the servers alone: the client still takes him for a plain founder, offers to leave,
  // and learns of the refusal from the answer.
  clan("Knights of Soup").members[me().uid].position = ClanMember::Leader;  // another device sees him as one
  // The others are set to plain members so that the clan has a single leader.
  for (auto& [uid, member] : clan("Knights of Soup").members)
    if (uid != me().uid) member.position = ClanMember::Plain;
  layer().raise("ClickJieChuBtnFun");
  EXPECT_TRUE(reads("Who founds a clan cannot leave it."));
  // A screen change set off by the refusal would have happened by now, so the check below means
  // that the list stayed.
  settle();
  EXPECT_TRUE(sees<ExamineFamilyDiaUI>());
}

// The account gets the price plus 300 diamonds and 10 gold, so exactly these must be left after
// one founding. The client's figures and the servers' are both compared.
TEST_F(InClan, FoundingCostsThePlayer) {
  servers.world.account("oskar")->diamonds = terms::CREATE_FAMILY_COST_MONEY + 300;
  servers.world.account("oskar")->gold = terms::CREATE_FAMILY_COST_SILVER + 10;
  openClans("oskar", "moonlight3");
  ASSERT_TRUE(comes<FamilyListDiaUI>());
  const auto found = [&](const QString& name, const QString& tag) {
    layer().raise(ClickFamilyFoundEvent({.familyName = name, .familyNickname = tag}));
  };
  found("", "Tag");
  EXPECT_TRUE(reads("Clan name cannot be empty!"));
  found("Name", "");
  EXPECT_TRUE(reads("Clan tag cannot be empty!"));
  found("Honest Liars", "Tag");
  EXPECT_TRUE(reads("This clan name is taken."));
  // None of the three refusals above may have cost anything.
  EXPECT_EQ(me().money, terms::CREATE_FAMILY_COST_MONEY + 300);

  found("Out of the Woods", "Wood");
  // Raised before the first is answered. The balance of exactly 300 below shows that only one
  // founding was paid for.
  found("Out of the Woods again", "Wod2");  // while the first is on its way
  ASSERT_TRUE(comes<ExamineFamilyDiaUI>());
  EXPECT_EQ(me().money, 300);
  EXPECT_EQ(me().silver, 10);
  EXPECT_EQ(servers.world.account("oskar")->diamonds, 300);
  screenshot(stage, "clans-founding");

  // One diamond more than the 300 he has left, which is the smallest amount that must be refused.
  layer().raise(QuickCreateFamilyEvent({.needMoney = 301}));
  EXPECT_TRUE(reads("Insufficient Diamonds"));
  layer().raise(QuickCreateFamilyEvent({.needMoney = 240}));
  ASSERT_TRUE(comes<DiQiuUI>());
  // The price is due for every founder but one, so the sum is built from the terms and not from
  // the needMoney of the event.
  EXPECT_EQ(me().money, 300 - (terms::FOUNDERS - 1) * terms::FOUNDER_PRICE);
  EXPECT_EQ(me().silver, 10) << "of which the answer says nothing";
  ASSERT_TRUE(waitFor([&] { return clans().myFamily.familyPosition == Constant::FAMILY_POSITION_HUIZHANG; }));
}

// A lost answer does not tell whether the request took effect. With "closed" it never did, with
// "garbage" it did and only the answer is unreadable, and the client has to find out which and
// show the matching screen.
TEST_F(InClan, ALostAnswerLeavesNobodyOnTheWrongScreen) {
  openClans("greta", "moonlight5");
  ASSERT_TRUE(comes<FamilyListDiaUI>());
  press("FamilyCreateNormalBtn");
  const auto found = [&](const char* trouble, const char* truth) {
    // The fault is used up by one request, so the question the client asks afterwards gets a
    // proper answer.
    servers.faults.add(QString("/web/MirbKillGame/UserCreateFamilyApply.do=%1*1").arg(trouble));
    layer().raise(ClickFamilyFoundEvent({.familyName = "Out of the Woods", .familyNickname = "Wood"}));
    EXPECT_TRUE(reads(truth));
  };
  found("closed", "Look whether it worked");  // before it was asked
  settle();
  EXPECT_TRUE(sees<CreateFamilyDiaUI>()) << "with all that was typed";
  // The same name is accepted now, which also shows that the first attempt left no clan behind.
  found("garbage", "but you have paid ");  // after that
  EXPECT_TRUE(comes<ExamineFamilyDiaUI>());

  // The clan is completed although the answer cannot be read, so the lobby is the true screen.
  servers.faults.add("/web/MirbKillGame/QuickCreateFamily.do=garbage*1");
  layer().raise(QuickCreateFamilyEvent());
  EXPECT_TRUE(comes<DiQiuUI>());
}

// Victor starts with 12800 diamonds and 96000 gold, and the table tries amounts just above both.
// Nothing leaves his account until the last prompt is confirmed.
TEST_F(InClan, TheBankTakesWhatThePlayerHas) {
  openClans("victor", "moonlight2");
  ASSERT_TRUE(comes<DiQiuUI>());
  layer().raise("ClickFamilyBankBtnEvent");
  ASSERT_TRUE(comes<FamilyBankUI>());
  ASSERT_TRUE(standsIn(Constant::FAMILY_LOCATIN_GOLD_ROOM));
  screenshot(stage, "clans-bank");

  // The event's donateGold carries the diamonds and its donateSilver the gold.
  const auto donate = [&](const char* diamonds, const char* gold) {
    layer().raise(DonationEvent({.donateGold = diamonds, .donateSilver = gold}));
  };
  // Row two exceeds both balances and names the diamonds, so these are checked first. 4294967297
  // is 2^32 + 1: cut to 32 bits it would become 1 and pass as a small gift. One diamond is worded
  // in the singular.
  const struct {
    const char *diamonds, *gold, *answer;
  } rows[] = {{"", "0", "Illegal Donation Figure"},
              {"12801", "999999", "Require More Diamonds"},
              {"4294967297", "0", "Require More Diamonds"},
              {"0", "96001", "Insufficient Gold to Donate"},
              {"1", "0", "Sure you want to donate 1 diamond?"},
              {"5", "300", "Sure you want to donate 5 diamonds 300 gold?"},
              {"0", "300", "Sure you want to donate  300 gold?"}};
  for (const auto& [diamonds, gold, answer] : rows) {
    donate(diamonds, gold);
    EXPECT_TRUE(sees(answer)) << answer;
    // Compares pointers, not texts, to find the last row. Its prompt stays open for the answer
    // below, and the others are closed so that they do not cover the next.
    if (answer != rows[std::size(rows) - 1].answer)
      tap(*findPicture(get<CommonAskForm>(), "CloseBtnPic")->parent());
  }
  const int before = clan("The Night Watch").gold;
  answerYes();
  // 96000 less the 300 of the last row. The diamonds stay at 12800, since the prompts that offered
  // some were closed without a yes.
  ASSERT_TRUE(waitFor([&] { return me().silver == 95700; }));
  EXPECT_EQ(me().money, 12800);
  EXPECT_EQ(clan("The Night Watch").gold, before + 300);
  EXPECT_TRUE(waitFor([&] { return sees(QString::number(before + 300)); })) << "the bank follows";

  get<FamilyBankUI>().raise("CloseFamilyBankEvent");
  EXPECT_TRUE(standsIn(Constant::FAMILY_LOCATIN_LOBBY));
}

// The server has yet to hear that he came when he is gone again.
TEST_F(InClan, WhoClosesTheBankTooSoonDoesNotStayThere) {
  openClans("victor", "moonlight2");
  ASSERT_TRUE(comes<DiQiuUI>());
  // Holds back one location message, so that he leaves before the servers have heard of his
  // coming.
  ASSERT_TRUE(servers.faults.add("MyLocationInfo=late:300*1"));
  layer().raise("ClickFamilyBankBtnEvent");
  ASSERT_TRUE(comes<FamilyBankUI>());
  get<FamilyBankUI>().raise("CloseFamilyBankEvent");
  // The client's own idea of the place changes at once, without waiting for the servers.
  EXPECT_EQ(clans().myFamily.location, Constant::FAMILY_LOCATIN_LOBBY);
  // The bank has to be seen first. Waiting for the lobby alone could succeed before the late
  // message arrived, as he was there to begin with.
  ASSERT_TRUE(waitFor([&] { return placeInClan(servers.world, me().uid) == ClanBank; }));
  EXPECT_TRUE(waitFor([&] { return placeInClan(servers.world, me().uid) == ClanLobby; }));

  // Nor does the news that he was there call him back from where he went next.
  ASSERT_TRUE(standsIn(Constant::FAMILY_LOCATIN_LOBBY));
  ASSERT_TRUE(waitFor([&] { return clans().myFamily.isLeading(); }));
  // Two messages are delayed this time, so news about the bank arrives while he is already in
  // another room.
  ASSERT_TRUE(servers.faults.add("UserJoinInFamilySomeRoom=late:300*2"));
  layer().raise("ClickFamilyBankBtnEvent");
  ASSERT_TRUE(comes<FamilyBankUI>());
  get<FamilyBankUI>().raise("CloseFamilyBankEvent");
  layer().raise("ClickPresidentRoomBtnEvent");
  ASSERT_TRUE(comes<PresidentRoomEngine>());
  // Gives the late news time to arrive, as only then could it pull him out of the room.
  settle();
  EXPECT_TRUE(sees<PresidentRoomEngine>());
}

// The servers book the gift, but the answer is unreadable. Bank and purse must show the new sums
// all the same, and the input must be reset so that another press does not give again.
TEST_F(InClan, ALostAnswerDoesNotHideTheDonation) {
  openClans("victor", "moonlight2");
  ASSERT_TRUE(comes<DiQiuUI>());
  layer().raise("ClickFamilyBankBtnEvent");
  ASSERT_TRUE(comes<FamilyBankUI>());
  const int before = clan("The Night Watch").diamonds;
  const double own = me().money;
  // The first input field of the bank is the one for diamonds.
  InputField& diamonds = *findPart<InputField>(get<FamilyBankUI>());
  diamonds.setText("301");
  servers.faults.add("/web/MirbKillGame/UserDonateMoney.do=garbage*1");
  press("DonationBtnPic");
  answerYes();
  EXPECT_TRUE(waitFor([&] { return sees(QString::number(before + 301)) && me().money == own - 301; }))
      << "or he pays twice";
  EXPECT_EQ(diamonds.text(), "0");

  // He is called to a game while he gives.
  ::PublicCommonUICollection::closeCommonPromptForm();  // he has read what became of it
  layer().raise(DonationEvent({.donateGold = "0", .donateSilver = "1"}));
  answerYes();
  clans().familyPane.raise("ClickGoBackBtnEvent");
  // One gold of 96000 is gone, so the gift was booked although he has closed the clans.
  ASSERT_TRUE(waitFor([&] { return me().silver == 95999; }));
  // The comma moves the clock on by 100 at each look and then checks the text, so a message that
  // waits for time to pass can appear.
  EXPECT_TRUE(waitFor([&] { return clock.advance(100), sees("Your clan has received your donation."); }));
  // With the clans closed there is no bank to refresh, so nothing may be asked for it.
  EXPECT_FALSE(clans().web.isAsking(requests::kBank));
}

// Follows the leader through his duties: accepting an applicant, being sent to the bank by an
// upgrade the clan cannot afford, and dismissing a member. The results are read from the servers'
// clan.
TEST_F(InClan, TheLeaderTakesInAndPutsOut) {
  openClans("victor", "moonlight2");
  ASSERT_TRUE(comes<DiQiuUI>());
  ASSERT_TRUE(waitFor([&] { return clans().myFamily.isLeading(); }));
  layer().raise("ClickPresidentRoomBtnEvent");
  ASSERT_TRUE(comes<PresidentRoomEngine>());
  Clan& watch = clan("The Night Watch");
  // The first applicant's uid is noted now, because his entry may be gone once he is accepted.
  const int applicant = watch.applications.at(0).first;
  press("PresidentRoomInitiateAskBtnPic");
  press("InitiateAskListDetailProfileBtnPic");
  press("InitiateAskAgreeBtnPic");
  EXPECT_TRUE(waitFor([&] { return watch.members.contains(applicant); }));
  press("CloseBtnPic");

  // The clan cannot pay for its next grade, and its leader fills the bank.
  watch.gold = 0;
  press("PresidentRoomModifyProfileBtnPic");
  press("ModifyFamilyMemberCountBtnPic");
  press("UpgradeBtnPic");
  // The prompt about the missing gold leads to the bank when confirmed, and the player's location
  // must follow.
  press("ConfirmFormQDBtnPic");
  ASSERT_TRUE(comes<FamilyBankUI>());
  ASSERT_TRUE(standsIn(Constant::FAMILY_LOCATIN_GOLD_ROOM));
  get<FamilyBankUI>().raise("CloseFamilyBankEvent");
  ASSERT_TRUE(comes<DiQiuUI>());

  const int lena = servers.world.account("lena")->uid;
  // The leader must stay in as well, since he is the one who acts.
  std::erase_if(watch.members, [&](const auto& member) {  // so that she stands on the first page
    return member.first != lena && member.first != me().uid;
  });
  press("FamilyMemberNormalBtnPic");
  ASSERT_TRUE(waitFor([&] { return sees("Lena"); }));
  // The tap picks the member that the delete button then applies to.
  tap(*findText(get<FamilyMemberPane>(), "Lena"));
  press("DelNormalBtn");
  answerYes();
  EXPECT_TRUE(waitFor([&] { return !watch.members.contains(lena); }));
}

TEST_F(InClan, ClosedClansOnlyRemember) {
  openClans("lena", "moonlight1");
  ASSERT_TRUE(comes<DiQiuUI>());
  ASSERT_TRUE(waitFor([&] { return clans().myFamily.familyId > 0; }));
  clans().familyPane.raise("ClickGoBackBtnEvent");
  EXPECT_FALSE(sees<FamilyEngine>());
  // She sits down at a table, so that any clan screen or message popping up would disturb a game.
  seat().showAllLobbyPane();
  touchTable("5");
  ASSERT_TRUE(sees<GamePane>());

  // Victor puts her out meanwhile.
  leaveClan(servers.world, me().uid);
  Visitor& common = connection(true);
  common.send("MyLocationInfo", {{"familyId", 0}, {"location", 0}, {"oldLocation", 1}});
  common.send("MessageInfo", {{"familyId", 1}, {"content", "You are out"}});
  // Shows that the news was taken in. The checks after it then prove that it was kept quiet, not
  // that it was missed.
  ASSERT_TRUE(standsIn(Constant::FAMILY_LOCATIN_OUTSIDE));
  settle();
  EXPECT_TRUE(sees<GamePane>());
  EXPECT_FALSE(sees<FamilyEngine>());
  EXPECT_FALSE(sees("You are out"));

  leaveTable();
  raise(seat().gameLobbyFooterPane, "OpenYouFaXianEvent");
  // While the status is on its way, the client has only what it remembers, and that must not bring
  // back the old lobby.
  servers.faults.add("/web/MirbKillGame/GetMyFamilyStatus.do=late:300*1");
  seat().faXianPane.raise("ClickFamilyBtnEvent");
  EXPECT_TRUE(sees<FamilyEngine>());
  EXPECT_FALSE(sees<DiQiuUI>()) << "the lobby of a clan that is hers no more";
  EXPECT_TRUE(comes<FamilyListDiaUI>());
}

TEST_F(InClan, AFoundingEndsWithItsDays) {
  servers.world.set("speed", "100");
  openClans("oskar", "moonlight3");
  ASSERT_TRUE(comes<FamilyListDiaUI>());
  // A reference into the servers' world, so the later checks see its current members and not a
  // copy.
  const Clan& founding = clan("Knights of Soup");
  layer().raise(FamilyApplyRequestEvent({.familyId = QString::number(founding.id)}));
  ASSERT_TRUE(comes<ExamineFamilyDiaUI>());
  EXPECT_TRUE(founding.members.contains(me().uid));
  // The founding runs out once enough days have passed. Its members are released, and the client
  // returns to the list by itself.
  servers.world.set("days", "8");
  EXPECT_TRUE(comes<FamilyListDiaUI>());
  EXPECT_FALSE(founding.members.contains(me().uid));

  // It ends just after the player has been told that he is one of its founders.
  clock.advance(400);  // no double tap
  layer().raise(FamilyApplyRequestEvent({.familyId = QString::number(founding.id)}));
  ASSERT_TRUE(comes<ExamineFamilyDiaUI>());
  clans().familyPane.raise("ClickGoBackBtnEvent");
  servers.faults.add("/web/MirbKillGame/GetMyFamilyStatus.do=late:300*1");
  seat().faXianPane.raise("ClickFamilyBtnEvent");
  // An empty fault list means that the delayed status question has been taken up. Removing him
  // only now makes its answer say that he is a founder when he no longer is.
  ASSERT_TRUE(waitFor([&] { return servers.faults.list().isEmpty(); }));
  leaveClan(servers.world, me().uid);
  EXPECT_TRUE(reads("This clan no longer exists."));
  EXPECT_FALSE(sees<FamilyEngine>());
}

TEST_F(InClan, ASecondAccountFindsNothingOfTheFirst) {
  openClans("victor", "moonlight2");
  ASSERT_TRUE(comes<DiQiuUI>());
  // There must be a notice to forget before the account changes.
  ASSERT_TRUE(waitFor([&] { return !clans().myFamily.familyNotice.isEmpty(); }));
  seat().userLogout();
  ASSERT_TRUE(waitFor([&] { return isAtLogin(); }));
  clock.advance(4000);
  openClans("oskar", "moonlight3");
  ASSERT_TRUE(comes<FamilyListDiaUI>());
  EXPECT_EQ(clans().myFamily.familyNotice, "");
  // Victor was the leader, so a position left over from him would show here.
  EXPECT_EQ(clans().myFamily.familyPosition, Constant::FAMILY_POSITION_CHENGYUAN);
}

TEST_F(InClan, WhoIsPutOutOfARoomStandsOutside) {
  openClans("lena", "moonlight1");
  ASSERT_TRUE(comes<DiQiuUI>());
  layer().raise("ClickMemberRestRoomBtnEvent");
  ASSERT_TRUE(comes<MemberRestRoomEngine>());
  // The servers drop him first, and the message then only tells his client to look.
  leaveClan(servers.world, me().uid);
  clans().tellMembership(QString::number(me().uid), kDismissed);  // as the leader's client does
  EXPECT_TRUE(reads("You are no longer a member of this clan."));
  EXPECT_FALSE(sees<FamilyEngine>());
  reopen();
  // The room he was put out of must not be remembered as the place to return to.
  EXPECT_TRUE(comes<FamilyListDiaUI>());
  EXPECT_FALSE(sees<MemberRestRoomEngine>());
}

TEST_F(InClan, WhoIsFasterThanTheServersKeepsWhatHeOpened) {
  openClans("victor", "moonlight2");
  ASSERT_TRUE(comes<DiQiuUI>());
  settle();
  clans().familyPane.raise("ClickGoBackBtnEvent");
  // Keeps the status answer back until he has already entered a room from the lobby he was shown
  // at once.
  servers.faults.add("/web/MirbKillGame/GetMyFamilyStatus.do=late:300*1");
  reopen();
  layer().raise("ClickMemberRestRoomBtnEvent");
  ASSERT_TRUE(comes<MemberRestRoomEngine>());
  // Only after the late answer has been handled does it mean anything that the room is still
  // there.
  ASSERT_TRUE(waitFor([&] { return !clans().web.isAsking(requests::kStatus); }));
  settle();
  EXPECT_TRUE(sees<MemberRestRoomEngine>());

  clans().memberRestRoomEngine->raise("ExitMemberRestRoomEvent");
  ASSERT_TRUE(comes<DiQiuUI>());
  press("FamilyMemberNormalBtnPic");
  // News that he is in the lobby, sent as the servers would, while the member list is open above
  // it.
  connection(true).send("MyLocationInfo", {{"familyId", 1}, {"location", 1}, {"oldLocation", 4}});
  settle();
  const std::vector<Sprite*>& parts = layer().children();
  // The last child is drawn on top, so the lobby must not be raised above the list by that news.
  EXPECT_EQ(parts.back(), &get<FamilyMemberPane>()) << "the lobby lies below";
}

// Whatever happens to an answer: the player reads something and gets on.
TEST_F(InClan, NoAnswerLeavesThePlayerAlone) {
  openClans("victor", "moonlight2");
  ASSERT_TRUE(comes<DiQiuUI>());
  // Pairs each action on the server with the gesture that asks for it. Gifts and leaving need a
  // yes before anything is sent.
  const struct {
    const char* action;
    std::function<void()> wish;
  } rows[] = {
      {"GetMyFamilyGoldRoomInfo", [&] { layer().raise("ClickFamilyBankBtnEvent"); }},
      {"GetMirbFamilyListDetailInfo", [&] { layer().raise(ClickDetailBtnFunEvent({.familyId = "1"})); }},
      {"UserJoinFamilyApply", [&] { layer().raise(FamilyApplyRequestEvent({.familyId = "1"})); }},
      {"UserCreateFamilyApply",
       [&] { layer().raise(ClickFamilyFoundEvent({.familyName = "Name", .familyNickname = "Tag"})); }},
      {"QuickCreateFamily", [&] { layer().raise(QuickCreateFamilyEvent()); }},
      {"UserCancelJoinFamilyApply", [&] { layer().raise("ClickJieChuBtnFun"); }},
      {"UserDonateMoney",
       [&] {
         layer().raise(DonationEvent({.donateGold = "1", .donateSilver = "0"}));
         answerYes();
       }},
      {"UserLeaveFamily",
       [&] {
         layer().raise("ClickUserLeaveFamilyEvent");
         answerYes();
       }},
  };
  for (const auto& [action, wish] : rows)
    for (const char* trouble : {"closed", "garbage", "empty"}) {
      // Hits one request only, so that the client's question about the true state goes through.
      ASSERT_TRUE(servers.faults.add(QString("/web/MirbKillGame/%1.do=%2*1").arg(action, trouble)));
      wish();
      EXPECT_TRUE(reads("No answer")) << action << ' ' << trouble;
      // After a lost answer the client asks for its status again. The next round must not start
      // before that is done, or its fault could meet the wrong moment.
      EXPECT_TRUE(waitFor([&] { return !clans().web.isRunning(); })) << "until the screens are true again";
      EXPECT_TRUE(sees<DiQiuUI>()) << action << ' ' << trouble;
    }
  // The gift is tried with each of the three troubles. "closed" stops it before the servers book
  // it, the other two spoil only the answer: 12800 - 2 = 12798.
  EXPECT_EQ(me().money, 12798) << "two of the three gifts have reached the clan";

  // The trouble is for this question, not for the one that each lost answer brings.
  ASSERT_TRUE(waitFor([&] { return !clans().web.isAsking(family::requests::kStatus); }));
  // Now the status question itself is hit, so nothing is left to tell which screen is true, and
  // the clans close.
  servers.faults.add("/web/MirbKillGame/GetMyFamilyStatus.do=garbage*1");
  clans().getMyFamilyStatus();
  EXPECT_TRUE(reads("No answer"));
  EXPECT_FALSE(sees<FamilyEngine>()) << "what it showed may no longer be true";
  reopen();
  EXPECT_TRUE(comes<DiQiuUI>());
}

TEST_F(InClan, ALobbyThatStaysEmptySaysWhy) {
  servers.faults.add("FamilyLobbyInfo=silent");
  openClans("victor", "moonlight2");
  ASSERT_TRUE(comes<DiQiuUI>());
  // Lets the other answers come in, so that the silent lobby message is the only one still
  // awaited.
  settle();
  // Moves the clock past the limit for waiting instead of really waiting that long.
  clock.advance(ServerConnection::kPatience);
  EXPECT_TRUE(sees("No answer"));
}

TEST_F(InClan, CountsWithoutAListAreAnEmptyList) {
  openClans("oskar", "moonlight3");
  ASSERT_TRUE(waitFor([&] { return sees("House of the Moon"); }));
  // Gives the same page to every question, whether it asks for a list, the ranking or the status,
  // so the page carries the fields of all of them.
  LoopbackServer server;
  server.answer = LoopbackServer::page(
      "<r><pageCount>0</pageCount><pagecount>0</pagecount><resStatus>4</resStatus><dayCount>3</dayCount>"
      "<familyname>Lonely Hearts</familyname></r>");
  // From here on his requests go to the page above and no longer to the servers he signed in on.
  seat().myUserEntity.url = server.url("");
  // Covers both spellings of the page count, and neither may treat the missing list as a lost
  // answer.
  for (const char* list : {"0", "2"}) {
    layer().raise(ClickTabIconEvent({.currentPage = 1, .listType = list}));
    EXPECT_TRUE(waitFor([&] { return sees("No clans here."); }));
  }
  clans().getMyFamilyStatus();
  EXPECT_TRUE(waitFor([&] { return sees("Lonely Hearts"); })) << "it is being founded";
  EXPECT_FALSE(sees("No answer"));
}

TEST_F(InClan, NobodyWaitsForNewsOfThePlaceWhereHeIs) {
  servers.faults.add("MyLocationInfo=silent");
  openClans("victor", "moonlight2");
  ASSERT_TRUE(comes<DiQiuUI>());
  // He is there already, so no news is due and no wait may begin, even though the message is
  // silent.
  clans().goTo(Constant::FAMILY_LOCATIN_LOBBY);
  settle();
  clock.advance(ServerConnection::kPatience);
  EXPECT_FALSE(sees("No answer"));
  // Going somewhere else does wait for news, and so the same silence ends in a message.
  layer().raise("ClickMemberRestRoomBtnEvent");
  clock.advance(ServerConnection::kPatience);
  EXPECT_TRUE(reads("No answer"));
}

TEST_F(InClan, WhatTheClanCannotPayIsNoMatterOnceTheClansAreClosed) {
  openClans("victor", "moonlight2");
  ASSERT_TRUE(comes<DiQiuUI>());
  ASSERT_TRUE(waitFor([&] { return clans().myFamily.isLeading(); }));
  layer().raise("ClickPresidentRoomBtnEvent");
  ASSERT_TRUE(comes<PresidentRoomEngine>());
  // An empty clan purse makes the upgrade fail, which in open clans brings up a prompt leading to
  // the bank.
  clan("The Night Watch").gold = 0;
  press("PresidentRoomModifyProfileBtnPic");
  press("ModifyFamilyMemberCountBtnPic");
  press("UpgradeBtnPic");
  // Closes the clans before the refusal arrives. The prompt would otherwise open over whatever he
  // does next.
  clans().familyPane.raise("ClickGoBackBtnEvent");
  settle();
  EXPECT_FALSE(sees<CommonAskForm>());
}

TEST_F(InClan, DoorsLeadNowhereWithoutTheCommonServer) {
  openClans("victor", "moonlight2");
  ASSERT_TRUE(comes<DiQiuUI>());
  layer().raise("ClickMemberRestRoomBtnEvent");
  ASSERT_TRUE(comes<MemberRestRoomEngine>());
  // The move has to be complete before the connection goes, or the test would cut off the way in
  // and not the way out.
  ASSERT_TRUE(standsIn(Constant::FAMILY_LOCATIN_REST_ROOM));
  seat().commonSocket.close();
  clans().memberRestRoomEngine->raise(family::SendChatEvent({.uiType = 1, .chatStr = "Hello?"}));
  EXPECT_TRUE(reads("Disconnected"));
  clans().memberRestRoomEngine->raise("ExitMemberRestRoomEvent");
  EXPECT_TRUE(reads("Disconnected"));
  // Leaving a room works without the server, while entering one, or opening the clans anew, does
  // not.
  EXPECT_TRUE(sees<DiQiuUI>()) << "he is not locked in";
  layer().raise("ClickPresidentRoomBtnEvent");
  EXPECT_TRUE(reads("Disconnected"));

  clans().familyPane.raise("ClickGoBackBtnEvent");
  reopen();
  EXPECT_TRUE(reads("Disconnected"));
  EXPECT_FALSE(sees<FamilyEngine>());
}

}  // namespace
