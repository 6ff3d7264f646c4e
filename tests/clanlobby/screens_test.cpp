/*
 * Tries the screens without waiting for a server: the tests hand lists and details to the panes
 * themselves and press the buttons. What the panes ask for in return comes out as events, which
 * the fixture writes down as short strings. A test takes these strings after each step and
 * compares them, so a request too many is noticed as well as a missing one. Requests and answers
 * alternate, and some tests break that order on purpose with late or repeated answers.
 */
#include "FamilyScreens.h"
#include "terms/Terms.h"
#include "widgets/ByteLimits.h"

using namespace family;

namespace {

struct ClanScreens : FamilyScreens {
  ClanScreens() {
    for (const char* type : {"ClickPresidentRoomBtnEvent", "ClickMemberRestRoomBtnEvent",
                             "ClickFamilyBankBtnEvent", "ClickUserLeaveFamilyEvent", "ClickJieChuBtnFun"})
      popPane.listen(type, &record, [this, type] { heard << type; });
    // Written as list/page/search/flag, so "0/2//1" is the second page of list 0 with no search.
    // The flag is 0 when the totals are wanted as well.
    popPane.listen(&record, [this](const ClickTabIconEvent& event) {
      heard << QStringList{event.listType, QString::number(event.currentPage), event.searchkey,
                           event.showflag}
                   .join('/');
    });
    popPane.listen(&record, [this](const FamilyApplyRequestEvent& event) {
      heard << event.familyId + ':' + event.applyRequest;
    });
    popPane.listen(
        &record, [this](const QuickCreateFamilyEvent& event) { heard << QString::number(event.needMoney); });
    popPane.listen(&record, [this](const DonationEvent& event) {
      heard << event.donateGold + '+' + event.donateSilver;
    });
  }
  // Empties the record while reading it, so each check sees only what came since the last one.
  // Calling it without a check throws away what does not matter.
  QStringList take() { return std::exchange(heard, {}); }
  // The answer names page 1 whatever was asked for. The tests rely on this to show that the page
  // number on the screen comes from the request.
  static FamilyList page(int clans, const QString& pageCount) {
    FamilyList list{
        .recruitTaotalCount = "27", .createTaotalCount = "3", .pageCount = pageCount, .currentPage = "1"};
    for (int i = 0; i < clans; ++i)
      list.families.push_back({.familyId = QString::number(i), .familyname = "Clan", .num = "1001"});
    return list;
  }

  QStringList heard;
};

TEST_F(ClanScreens, TheListAsksForWhatThePlayerWants) {
  popPane.initShowAllFamilyCell();
  EXPECT_EQ(take(), QStringList("0/1//0")) << "with the totals, which nobody knows yet";
  EXPECT_FALSE(picture("CloseBtnPic")) << "he has nowhere else to go";
  EXPECT_TRUE(picture("FamilyCreateNormalBtn"));
  press("FamilyPaiHangPressedTabIcon");
  // A touch on a tab while a list is on its way is dropped and not kept for later.
  EXPECT_EQ(take(), QStringList()) << "until the first list is there";
  popPane.familyListDiaUI.showAllFamilyCell(page(6, "3"));
  press("NextNormalBtnPic");
  EXPECT_EQ(take(), QStringList("0/2//1"));
  EXPECT_TRUE(sees("Loading..."));
  popPane.familyListDiaUI.showAllFamilyCell(page(2, "3"));
  // The answer said page 1, but page 2 was asked for.
  EXPECT_TRUE(sees("2/3"));

  // Blanks at both ends go, the wide one of Chinese text and the line break included. The search
  // also starts again at page 1, although page 2 was open.
  findPart<InputField>(popPane)->setText(" \r　Owls ");
  press("GoNormalBtn");
  EXPECT_EQ(take(), QStringList("0/1/Owls/1"));
  popPane.familyListDiaUI.showAllFamilyCell(page(0, "0"));
  // Nothing found leaves the page at 1, even with 0 pages.
  EXPECT_TRUE(sees("1/0"));
  EXPECT_TRUE(sees("No clans here."));

  press("FamilyPaiHangPressedTabIcon");
  EXPECT_EQ(take(), QStringList("2/1//1"));
  popPane.familyListDiaUI.showFailure();
  EXPECT_TRUE(sees("Touch here to try again."));
  press("FamilyDengDaiPressedTabIcon");
  EXPECT_EQ(take(), QStringList("1/1//1")) << "a failure frees the tabs";
}

TEST_F(ClanScreens, MembersOnlyLookAroundInTheList) {
  clan.location = 4;  // he has just left the bank
  popPane.initLobbyShowAllFamilyCell();
  EXPECT_EQ(take(), QStringList("2/1//0")) << "a member's first ranking brings the totals";
  EXPECT_TRUE(picture("CloseBtnPic"));
  EXPECT_FALSE(picture("FamilyCreateNormalBtn"));
  popPane.familyListDiaUI.showAllFamilyRankCell(page(1, "0"));
  // The answer counts 0 pages but brings a clan, so one page is shown.
  EXPECT_TRUE(sees("1/1"));
  popPane.familyListDiaUI.showFamilyCellDetailInfo({.familyId = "7"});
  EXPECT_FALSE(picture("FamilyApplyNormalBtn"));
  popPane.removeFamilyListDiaUI();
  // The list has been closed by now, as when an answer is slower than the player.
  popPane.familyListDiaUI.showAllFamilyRankCell(page(1, "1"));
  EXPECT_FALSE(popPane.has(popPane.familyListDiaUI)) << "a late answer opens nothing";
}

TEST_F(ClanScreens, ApplicationsGoToTheClanOnTheScreen) {
  popPane.initShowAllFamilyCell();
  popPane.familyListDiaUI.showAllFamilyCell(page(6, "1"));
  take();
  press("FamilyCellNormalBtn");
  record.score = 500;
  // One point more than the player has, and he is told so at once. With exactly 500 below, he may
  // apply.
  popPane.familyListDiaUI.showFamilyCellDetailInfo({.familyId = "7", .joinrequest = "501"});
  press("FamilyApplyNormalBtn");
  EXPECT_TRUE(sees("Insufficient Points"));
  // Replaces the details on the screen without another touch on the list. The application must
  // carry this id, 8, and not that of the clan shown before.
  popPane.familyListDiaUI.showFamilyCellDetailInfo({.familyId = "8", .joinrequest = "500"});
  press("FamilyApplyNormalBtn");
  findPart<InputField>(*findPart<FamilyApplyRequestUI>(popPane))->setText("Hello");
  press("FamilyCommitNormalBtn");
  EXPECT_EQ(take(), QStringList("8:Hello"));

  press("CloseBtnPic");
  press("FamilyDengDaiPressedTabIcon");
  popPane.familyListDiaUI.showAllFamilyCell(page(1, "1"));
  // Drops the request that the tab has just made.
  take();
  press("FamilyCellNormalBtn");
  // Again 501 points against 500, but a clan still looking for founders does not mind, and the
  // application leaves at once with an empty text.
  popPane.familyListDiaUI.showFamilyCellDetailInfo({.familyId = "9", .joinrequest = "501"});
  press("FamilyApplyNormalBtn");
  EXPECT_EQ(take(), QStringList("9:")) << "founders are asked nothing";
}

TEST_F(ClanScreens, WhatAClanIsCalledHasItsLimits) {
  const auto limits = byteLimits(20);
  const QString nineteen(19, u'a');
  // A Latin letter counts 1 and a Chinese one 2, so ten of those fill the 20 and leave no room for
  // an "a". After nineteen letters another plain one fits, while the accented one is already too
  // much.
  const std::tuple<QString, QString, bool> cases[] = {{nineteen, "a", true},
                                                      {nineteen, "月", false},
                                                      {nineteen, "é", false},
                                                      {nineteen + 'a', "a", false},
                                                      {"", "月月月月月月月月月月", true},
                                                      {"", "月月月月月月月月月月a", false}};
  for (const auto& [text, entry, isAccepted] : cases)
    EXPECT_EQ(limits.size(text + entry) <= limits.length, isAccepted) << qPrintable(text + '+' + entry);

  popPane.initShowAllFamilyCell();
  press("FamilyCreateNormalBtn");
  auto& form = *findPart<CreateFamilyDiaUI>(popPane);
  EXPECT_TRUE(findText(form, "1000000")) << "never 1e+06";
  findPart<InputField>(form)->setText("Owls");
  popPane.familyListDiaUI.showAllFamilyCell(page(6, "1"));
  EXPECT_TRUE(findText(form, "Owls")) << "a late list leaves what was typed";
  QString founded;
  popPane.listen(&record, [&](const ClickFamilyFoundEvent& event) { founded = event.familyName; });
  press("FamilyFoundNormalBtn");
  // The button only asks. The name goes out once the question is answered.
  EXPECT_EQ(founded, "");
  confirm();
  EXPECT_EQ(founded, "Owls");
}

TEST_F(ClanScreens, TheLeaderMayPayForMissingFounders) {
  // Nobody is missing once the number is reached, and more founders than needed must not make the
  // price negative.
  const struct {
    int founders, missing;
  } cases[] = {
      {0, terms::FOUNDERS}, {3, terms::FOUNDERS - 3}, {terms::FOUNDERS, 0}, {terms::FOUNDERS + 3, 0}};
  for (const auto& [founders, missing] : cases) {
    const int price = missing * terms::FOUNDER_PRICE;
    // At a price of 0 the word stays singular: "0 diamond".
    const QString question = QString("spend %1 diamond%2 filling").arg(price).arg(price ? "s" : "");
    CreatingFamily family{.leadernickname = record.nickname, .dayCount = "1"};
    family.members.resize(founders);
    popPane.showCreatingMemberList(family);
    EXPECT_TRUE(sees(QString("%1/%2").arg(founders).arg(terms::FOUNDERS)));
    EXPECT_TRUE(sees("Remaining 1 Day"));
    EXPECT_FALSE(picture("RemoveNormalBtn"));
    press("QuickCreateBtnPic");
    EXPECT_TRUE(sees(question)) << qPrintable(question);
    // A newer list takes the open question away, so the leader cannot agree to a price worked out
    // from the older one. He has to press again.
    popPane.showCreatingMemberList(family);
    EXPECT_FALSE(sees(question)) << "the price may be another one now";
    press("QuickCreateBtnPic");
    confirm();
    EXPECT_EQ(take(), QStringList(QString::number(price)));
  }
  // For anybody but the leader, the button to withdraw stands there and the one to pay does not.
  popPane.showCreatingMemberList({.leadernickname = "Somebody", .dayCount = "7"});
  EXPECT_FALSE(picture("QuickCreateBtnPic"));
  press("RemoveNormalBtn");
  EXPECT_EQ(take(), QStringList("ClickJieChuBtnFun"));
}

TEST_F(ClanScreens, DoorsOpenAtATapAndTellTheirGuestsWhenHeld) {
  popPane.showDiQiu();
  popPane.diQiuUI.huiZhangShiNumber = "5";
  popPane.diQiuUI.xiuXiShiNumber = "1";
  popPane.diQiuUI.bankNumber = "2";
  const std::tuple<const char*, const char*, const char*> doors[] = {
      {"HuiZhangShiNormalBtn", "5 People", "ClickPresidentRoomBtnEvent"},
      {"DaTingNormalBtn", "1 People", "ClickMemberRestRoomBtnEvent"},
      {"BankNormalBtn", "2 Peoples", "ClickFamilyBankBtnEvent"}};
  for (const auto& [name, tip, event] : doors) {
    Sprite& door = *picture(name)->parent();
    const QPointF place = door.toStage({60, 60});
    // Half a second of holding shows the tip, and lifting the finger then hides it without opening
    // the door. The short tap that follows does open it.
    stage.fingerDown(0, place);
    clock.advance(500);
    EXPECT_TRUE(sees(tip)) << tip;
    stage.fingerUp(0, place, false);
    EXPECT_FALSE(sees(tip));
    EXPECT_EQ(take(), QStringList());
    tap(door);
    EXPECT_EQ(take(), QStringList(event));
  }
  Sprite& bank = *picture("BankNormalBtn")->parent();
  // This finger is not lifted. The door leaves the stage under it and must have forgotten it on
  // coming back.
  stage.fingerDown(0, bank.toStage({60, 60}));
  clock.advance(500);
  popPane.removeDiQiu();
  popPane.showDiQiu();
  EXPECT_FALSE(sees("2 Peoples")) << "nobody touches it any more";
}

TEST_F(ClanScreens, TheBankListsGiftsAndExpenses) {
  BankInfo bank{.goldCount = "460", .silverCount = "132000"};
  // Three gifts fit on a page, so seven make three pages. Position 3 is the leader; 7 has no name,
  // and its brackets stay empty.
  for (int i = 0; i < 7; ++i)
    bank.donatorList.push_back(
        {.userName = "Lena", .position = i ? "7" : "3", .lastDonateTime = "2026-12-03 12:30:00"});
  // An amount that is empty or 0 is left out, and a single diamond has no plural.
  const std::tuple<const char*, const char*, const char*> spent[] = {
      {"1", "300", "1 Diamond 300 Gold "}, {"2", "0", "2 Diamonds "}, {"", "5", "5 Gold "}, {"0", "", ""}};
  // The fields are named one step off from the words on the screen: useGold is shown as diamonds
  // and useSilver as gold.
  for (const auto& [diamonds, gold, text] : spent)
    bank.reportList.push_back({.usePlace = "Name", .useGold = diamonds, .useSilver = gold});
  popPane.showFamilyBank(bank);
  EXPECT_TRUE(sees("Lena(Leader)"));
  EXPECT_TRUE(sees("Lena()"));
  EXPECT_TRUE(sees("2026-12-03"));
  EXPECT_FALSE(sees("12:30"));
  EXPECT_TRUE(sees("1/3"));
  press("BankReportTipPic");
  EXPECT_TRUE(sees("Name： "));
  for (const auto& [diamonds, gold, text] : spent) EXPECT_TRUE(sees(text)) << text;
  EXPECT_TRUE(sees("1/1"));

  press("DonationBtnPic");
  // Untouched fields hold 0 and are sent as such.
  EXPECT_EQ(take(), QStringList("0+0"));
  InputField& diamonds = *findPart<InputField>(*findPart<FamilyBankUI>(popPane));
  diamonds.takeFocus();
  // Goes to whatever has the focus, as a real key would. Taking the focus must have cleared the 0
  // first.
  QKeyEvent five(QEvent::KeyPress, 0, Qt::NoModifier, "5");
  diamonds.stage()->focus()->key(five);
  EXPECT_EQ(diamonds.text(), "5") << "or 500 would become 0500";
  diamonds.setText("500");
  press("DonationBtnPic");
  EXPECT_EQ(take(), QStringList("500+0"));
  popPane.showFamilyBank({});
  EXPECT_TRUE(sees("Nothing spent yet.")) << "the tab stays";
  EXPECT_EQ(diamonds.text(), "500") << "news do not disturb who is typing";
  // Closing the bank is what resets the fields. The reference stays good because the same field is
  // used again when the bank reopens.
  popPane.removeBankUIFun();
  popPane.showFamilyBank({});
  EXPECT_EQ(diamonds.text(), "0");
}

TEST_F(ClanScreens, ThePlayersPanelFollowsHimEverywhere) {
  popPane.showMyInfo();
  clan.charm = 77;
  clan.raise(FamilyEntity::kChangeEvent);
  record.updateMoneyOrSilver("12.5", "1500");
  record.nickname = "Renamed";
  // The nickname is a plain field, so the screens learn of it through this event.
  record.raise(UserEntity::kPersonChangeEvent);
  Sprite room;
  stage.root.add(room);
  // Moves the panel to another parent. Removing it from the pane afterwards must not pull it out
  // of the room, and it must still show the latest values.
  room.add(popPane.myInfoUI);
  popPane.removeMyInfo();
  for (const char* text : {"77", "12.5", "1500", "Renamed"}) EXPECT_TRUE(findText(room, text)) << text;
}

}  // namespace
