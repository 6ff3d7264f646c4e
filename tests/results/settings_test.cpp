// The host's settings: what he may change, and what he sends.
#include "Results.h"

#include <QKeyEvent>

#include "rules/entity/UserTableEntity.h"
#include "text/ui/hosting/FangZhuSetDiaUI.h"

// Tests change table or player and call open() again, because showAllInfo() is what hands the
// table to the dialog. The listener keeps the last confirmed fields in sent, and confirm() returns
// them.
struct HostSettings : Results {
  HostSettings() {
    stage.root.addAt(dialog, 0);
    table.tableType = "2.0", table.currentBGId = 3, table.maxGamePlayerCount = "12";
    table.vipFlag = table.ipFlag = "0", table.lastwordsFlag = "1";
    table.userDefinedTable = "1";
    player.vipLevel = "1", player.score = 300;
    dialog.listen(&player, [this](const FangZhuSetQDEvent& event) { sent = event; });
    dialog.listen("BuyVipEvent", &player, [this] { ++vipOffers; });
    open();
  }
  void open() { dialog.showAllInfo(table); }
  void click(const QString& picture) {
    Sprite* button = findPicture(dialog, picture);
    ASSERT_TRUE(button) << qPrintable(picture);
    tap(*button);
  }
  // A list by its place, and a cell of it by its words or picture.
  void choose(int list, const QString& cell) {
    openList(list);
    Sprite* found = findText(dialog, cell);
    if (!found) found = findPicture(dialog, cell);
    ASSERT_TRUE(found) << qPrintable(cell);
    tap(*found);
  }
  // The place counts visible buttons from 0, so it depends on what is shown: without VIP there are
  // two lists, and openList(2) would be out of range.
  void openList(int list) { tap(*buttons()[list]); }
  QList<Sprite*> buttons() {
    QList<Sprite*> found;
    for (Sprite* child : dialog.children())
      if (child->isVisible() && findPicture(*child, "FangZhuSetDiaChooseBtnPic")) found += child;
    return found;
  }
  bool isListOpen() { return findPart<FangZhuSetChooserUI>(dialog); }
  FangZhuSetQDFields confirm() {
    // ASSERT_TRUE inside click() leaves click() alone, so a missing button fails the test, but
    // this still returns the fields of the confirmation before.
    click("FangZhuSetDiaQDBtnPic");
    return sent;
  }
  // Fields go by their order among the children: 0 takes the password, 1 the number of players.
  InputField& field(int place) {
    QList<InputField*> fields;
    for (Sprite* child : dialog.children())
      if (auto field = dynamic_cast<InputField*>(child)) fields += field;
    return *fields[place];
  }
  FangZhuSetDiaShenFenUI& editor() { return *findPart<FangZhuSetDiaShenFenUI>(dialog); }
  void stroke(int slot) {
    // Slots run in rows of six, 100 wide and 80 high, and the finger goes to the middle. Slot 10
    // is column 4 of row 1: 10 % 6 * 100 + 50 = 450 and 10 / 6 * 80 + 40 = 120.
    const QPointF place = editor().toStage({slot % 6 * 100 + 50.0, slot / 6 * 80 + 40.0});
    stage.fingerDown(0, place);
    stage.fingerUp(0, place, false);
  }

  FangZhuSetDiaUI dialog;
  UserTableEntity table;
  FangZhuSetQDFields sent;
  int vipOffers = 0;
};

TEST_F(HostSettings, SendsBackWhatTheTableHas) {
  table.passwordFlag = "1", table.pwdText = "owl", table.lowScore = 1000;
  table.tableType = "UserDefined", table.userDefinedShenFen = "5,6,7,3,3,3,3,3,3,3,3,3,3,3,3,3,3,3";
  open();
  const FangZhuSetQDFields same = confirm();
  EXPECT_EQ(same.chooseTableType, "UserDefined");
  EXPECT_EQ(same.lastwordsFlag + same.chooseFastFlag + same.vipFlag + same.ipFlag + same.passwordFlag,
            "10001");
  EXPECT_EQ(same.chooseBGId, 3);
  // The table's own lowest score goes back unchanged even though it is above the host's score of
  // 300; his score limits what he chooses anew.
  EXPECT_EQ(same.chooseLowScore, 1000);
  EXPECT_EQ(same.pwdText, "owl");
  EXPECT_EQ(same.maxPlayerCount, "12");
  EXPECT_EQ(same.userDefinedShenFen.first(4), QList<int>({5, 6, 7, 3}));
}

TEST_F(HostSettings, SendsEveryChange) {
  choose(0, "RoomSetTypeMoRiBtnPic");
  choose(1, "Cemetery");
  choose(2, "300 Scores");
  EXPECT_FALSE(isListOpen());
  for (const char* toggle :
       {"RoomSetLastWordsProhibitedBtnPic", "RoomSetQuickBtnPic", "RoomSetCrownDisBtnPic", "RoomSetIPBtnPic"})
    click(toggle);
  field(0).setText("moon");
  const FangZhuSetQDFields changed = confirm();
  EXPECT_EQ(changed.chooseTableType, "8.0");
  EXPECT_EQ(changed.userDefinedShenFen.first(10).last(), 4);
  EXPECT_EQ(changed.lastwordsFlag + changed.chooseFastFlag + changed.vipFlag + changed.ipFlag, "0111");
  EXPECT_EQ(changed.chooseBGId, 5);
  EXPECT_EQ(changed.chooseLowScore, 300);
  EXPECT_EQ(changed.passwordFlag + changed.pwdText, "1moon");

  click("RoomSetResetBtnPic");
  const FangZhuSetQDFields reset = confirm();
  EXPECT_EQ(reset.chooseTableType, "2.0");
  EXPECT_EQ(reset.lastwordsFlag + reset.chooseFastFlag + reset.vipFlag + reset.ipFlag + reset.passwordFlag,
            "10000");
  EXPECT_EQ(reset.chooseBGId, 3);
}

TEST_F(HostSettings, ClampsTheNumberOfPlayers) {
  // The range is 6 to 18. A number inside it is sent as typed, so 07 keeps its zero; 5 and an
  // empty field rise to 6, and 99 falls to 18.
  const std::pair<const char*, const char*> cases[] = {
      {"", "6"}, {"5", "6"}, {"07", "07"}, {"18", "18"}, {"99", "18"}};
  for (const auto& [typed, kept] : cases) {
    field(1).takeFocus();
    field(1).setText(typed);
    EXPECT_EQ(confirm().maxPlayerCount, kept) << typed;
  }
  // An empty count from the table becomes the upper end, 18, unlike an emptied field, which became
  // 6.
  table.maxGamePlayerCount.clear();
  open();
  EXPECT_EQ(confirm().maxPlayerCount, "18");
}

TEST_F(HostSettings, TakesPasswordsThatEverybodyCanType) {
  field(0).takeFocus();
  // Eight keys are pressed. The Chinese character is dropped, which leaves seven, and the field
  // stops at six, without the 3.
  for (const char* key : {"o", "村", "w", "l", "!", "1", "2", "3"}) {
    QKeyEvent press(QEvent::KeyPress, 0, Qt::NoModifier, key);
    stage.focus()->key(press);
  }
  EXPECT_EQ(confirm().pwdText, "owl!12");
  field(0).setText("");
  // The addition takes sent by reference and runs after confirm(), so it reads the new password
  // and not the one before.
  EXPECT_EQ(confirm().passwordFlag + sent.pwdText, "0");
}

TEST_F(HostSettings, RefusesWhatTheHostMayNot) {
  choose(2, "4000 Scores");
  EXPECT_TRUE(isListOpen());  // more than his own
  EXPECT_EQ(confirm().chooseLowScore, 0);

  player.vipLevel = "0";
  open();
  choose(0, "RoomSetTypeZiDingBtnPic");
  EXPECT_EQ(vipOffers, 1);
  EXPECT_TRUE(isListOpen());
  EXPECT_EQ(confirm().chooseTableType, "2.0");
  EXPECT_EQ(buttons().size(), 2);  // no lowest score
  stroke(10);
  // The event is raised by hand, past any role button, so it is the editor itself that has to
  // refuse role 9.
  editor().raise(FangZhuSetClickShenFenBtnEvent({.roleType = 9}));
  EXPECT_FALSE(confirm().userDefinedShenFen.contains(9));
  click("RoomSetCrownDisBtnPic");
  EXPECT_EQ(confirm().vipFlag, "1");

  player.vipLevel = "";
  open();
  EXPECT_EQ(buttons().size(), 3) << "only \"0\" is no VIP";
  table.userDefinedTable = "0";
  open();
  choose(0, "RoomSetTypeZiDingBtnPic");
  EXPECT_TRUE(findText(layer, "Custom Mode can only be defined in"));
}

TEST_F(HostSettings, OpenTheirLockForANewVip) {
  player.vipLevel = "0", player.score = -20, table.lowScore = 300;
  open();
  // These two changes come before the purchase and are looked for at the end: the unlocking must
  // not fill the dialog from the table again.
  choose(1, "Cemetery");
  click("RoomSetQuickBtnPic");
  choose(0, "RoomSetTypeZiDingBtnPic");
  ASSERT_EQ(vipOffers, 1);
  player.vipLevel = "1";
  player.raise(UserEntity::kPersonChangeEvent);
  EXPECT_FALSE(findPicture(dialog, "RoomSetNonCrownBGPic"));
  // The refused choice left the list of types open, so the cell can be tapped without opening the
  // list first.
  click("RoomSetTypeZiDingBtnPic");
  choose(2, "Unlimited");
  EXPECT_FALSE(isListOpen()) << "everybody may choose that";
  EXPECT_EQ(confirm().chooseTableType, "UserDefined");
  EXPECT_EQ(sent.chooseBGId, 5);
  EXPECT_EQ(sent.chooseFastFlag, "1");
}

TEST_F(HostSettings, MakesARoleSet) {
  stroke(10);
  stroke(11);
  click("ShenFenPaiYiShengPic");  // among the roles to choose from
  // The table was of type 2.0; changing a role is enough to make it UserDefined, without touching
  // the list of types.
  EXPECT_EQ(confirm().chooseTableType, "UserDefined");
  EXPECT_EQ(sent.userDefinedShenFen, QList<int>({0, 1, 2, 3, 3, 1, 1, 1, 1, 1, 0, 0, 0, 0, 0, 0, 0, 0}));
  stroke(17);
  click("RoomSetZhiYeResetBtnPic");
  editor().raise(FangZhuSetClickShenFenBtnEvent({.roleType = 9}));  // nothing is chosen any more
  EXPECT_EQ(confirm().userDefinedShenFen, QList<int>({0, 2, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}));
}
