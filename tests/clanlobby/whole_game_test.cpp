#include "InClan.h"
#include "Screenshot.h"
#include "terms/Terms.h"

// By touches alone, as players find their way.

namespace {

using namespace family;

struct ClansByHand : InClan {
  // Fields are counted from 0 in the order in which they are found, and an index beyond the last
  // one throws.
  InputField& field(Sprite& dialog, int index = 0) {
    std::vector<InputField*> fields;
    collect(dialog, fields);
    return *fields.at(index);
  }
  // Goes depth first and takes a sprite before its children, so the fields come in the order in
  // which they were added to the dialog.
  static void collect(Sprite& sprite, std::vector<InputField*>& fields) {
    if (auto* const found = dynamic_cast<InputField*>(&sprite)) fields.push_back(found);
    for (Sprite* child : sprite.children()) collect(*child, fields);
  }
  void search(const QString& name) {
    field(get<FamilyListDiaUI>()).setText(name);
    press("GoNormalBtn");
    // The full list has five pages, so "1/1" tells that the shorter one has arrived.
    ASSERT_TRUE(waitFor([&] { return sees("1/1") && sees(name); })) << qPrintable(name);
  }
};

TEST_F(ClansByHand, ANewcomerAppliesAndWithdraws) {
  openClans("oskar", "moonlight3");
  ASSERT_TRUE(waitFor([&] { return sees("1/5"); }));
  screenshot(stage, "game-list");
  // An invisible space, a double blank and capitals must not keep the clan from being found.
  search("the\u200b  MILL ");  // of the House of the Mill
  press("FamilyCellNormalBtn");
  ASSERT_TRUE(waitFor([&] { return sees("The miller is deaf"); }));
  screenshot(stage, "game-detail");
  press("FamilyApplyNormalBtn");
  field(get<FamilyApplyRequestUI>()).setText("I bring my own flour.");
  press("FamilyCommitNormalBtn");
  ASSERT_TRUE(waitFor([&] { return sees("Waiting for House of the Mill Reply..."); }));
  EXPECT_EQ(clan("House of the Mill").applications.back().second, "I bring my own flour.");
  // Withdrawing leads back to the list, and the server must have dropped the application by then.
  press("PendingNormalBtn");
  ASSERT_TRUE(comes<FamilyListDiaUI>());
  EXPECT_TRUE(clan("House of the Mill").applications.empty());
}

TEST_F(ClansByHand, ARichPlayerFoundsAClanAndFillsItsBank) {
  openClans("greta", "moonlight5");
  ASSERT_TRUE(waitFor([&] { return sees("1/5"); }));
  press("FamilyCreateNormalBtn");
  field(get<CreateFamilyDiaUI>(), 0).setText("Out of the Woods");
  field(get<CreateFamilyDiaUI>(), 1).setText("Wood");
  press("FamilyFoundNormalBtn");
  answerYes();
  ASSERT_TRUE(comes<ExamineFamilyDiaUI>());
  // The player who founds the clan counts as the first of the nine.
  EXPECT_TRUE(sees("1/9"));
  // Joins on the server alone. The screen learns of it when the player leaves and opens the clans
  // again.
  joinClan(servers.world, clan("Out of the Woods"), servers.world.hireBot().uid);
  press("PresidentRoomReturnBtnPic");
  reopen();
  ASSERT_TRUE(waitFor([&] { return sees("2/9"); })) << "founders arrive";
  screenshot(stage, "game-founding");
  press("QuickCreateBtnPic");
  // Greta and the newcomer are there, so the price covers all founders but two.
  const int price = (terms::FOUNDERS - 2) * terms::FOUNDER_PRICE;
  EXPECT_TRUE(sees(QString("spend %1 diamonds").arg(price)));
  answerYes();
  ASSERT_TRUE(comes<DiQiuUI>());
  // She begins with 800 and pays for the founding and then for the missing founders.
  const int left = 800 - terms::CREATE_FAMILY_COST_MONEY - price;
  EXPECT_EQ(me().money, left);
  EXPECT_TRUE(waitFor([&] { return sees("Greta") && sees(QString::number(left)); }));
  screenshot(stage, "game-lobby");

  press("BankNormalBtn");
  ASSERT_TRUE(comes<FamilyBankUI>());
  // Gives all but 100 first and then the last 100, so the gifts add up to what she had on entering
  // the bank.
  for (const int rest : {100, 0}) {
    field(get<FamilyBankUI>()).setText(QString::number(me().money - rest));
    press("DonationBtnPic");
    answerYes();
    // Waits until the panel and the server's account both show the rest.
    EXPECT_TRUE(
        waitFor([&] { return findText(layer().myInfoUI, QString::number(rest)) && me().money == rest; }));
  }
  EXPECT_TRUE(waitFor([&] { return sees(QString::number(left)) && sees("Greta(Leader)"); }))
      << "what is in the bank, and from whom";
  screenshot(stage, "game-bank");
  field(get<FamilyBankUI>()).setText("1");
  // Nothing is left, so a single diamond is too much. The message is expected at once, without
  // waiting for an answer.
  press("DonationBtnPic");
  EXPECT_TRUE(sees("Require More Diamonds"));
}

TEST_F(ClansByHand, WhoPromotesAgainAfterALostAnswerKeepsTheClan) {
  openClans("victor", "moonlight2");
  ASSERT_TRUE(comes<DiQiuUI>());
  press("FamilyMemberNormalBtnPic");
  ASSERT_TRUE(waitFor([&] { return sees("Elder"); }));
  FamilyMemberPane& members = get<FamilyMemberPane>();
  QString name;
  // The server knows the whole clan but the pane shows one page, so the member must be plain and
  // also visible. If several are, the last one is taken.
  for (const auto& [uid, member] : clan("The Night Watch").members)
    if (member.position == ClanMember::Plain && findText(members, servers.world.player(uid)->nickname))
      name = servers.world.player(uid)->nickname;
  tap(*findText(members, name));
  // Garbles one answer. The promotion itself still happens on the server, but the screen cannot
  // read that it did.
  servers.faults.add("/web/MirbKillGame/UpdateFamilyMemberPosition.do=garbage*1");
  press("UpNormalBtn");
  ASSERT_TRUE(waitFor([&] { return !sees<FamilyMemberDetailInfoUI>(); }));
  settle();
  ::PublicCommonUICollection::closeCommonPromptForm();  // he has read it
  tap(*findText(members, name));
  press("UpNormalBtn");
  // The second touch finds an elder, for whom the same button means handing over the clan. It has
  // to ask first.
  EXPECT_TRUE(sees("Sure you want to give Clan Leader away?"));
}

TEST_F(ClansByHand, TheLeaderHandsHisClanOver) {
  openClans("victor", "moonlight2");
  ASSERT_TRUE(comes<DiQiuUI>());
  // The buttons on the card depend on who leads, so this must be known before a card is opened.
  ASSERT_TRUE(waitFor([&] { return clans().myFamily.isLeading(); }));
  press("FamilyMemberNormalBtnPic");
  ASSERT_TRUE(waitFor([&] { return sees("Elder"); }));
  // Searched within the list, so that the word elsewhere on the stage is not hit.
  tap(*findText(get<FamilyMemberPane>(), "Elder"));
  press("UpNormalBtn");
  answerYes();
  EXPECT_TRUE(waitFor([&] { return !clans().myFamily.isLeading(); })) << "the common server says so";
  EXPECT_NE(clan("The Night Watch").leader(), me().uid);
}

}  // namespace
