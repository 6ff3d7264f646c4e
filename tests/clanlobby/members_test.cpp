#include "FamilyScreens.h"
#include "Screenshot.h"
#include "server/Clans.h"

using namespace family;

namespace {

// Victor leads a clan of 23.
struct Members : FamilyScreens {
  Members() {
    clan.familyId = home().id;
    clan.location = 1;
    // Both kinds of event go into one list and differ in form: a bare uid for a new position,
    // uid/number for somebody who joined or left.
    popPane.listen(&record, [this](const UpdateUserPositionEvent& event) { heard << event.uidStr; });
    popPane.listen(&record, [this](const UpdateFamilyInfoEvent& event) {
      heard << event.uidStr + '/' + QString::number(event.joinOrLeave);
    });
    popPane.showDiQiu();
  }
  // Looks the clan up on the server at each call. Victor must belong to one, since the result is
  // dereferenced.
  Clan& home() { return *clanOf(servers.world, servers.world.account("victor")->uid); }
  void open() {
    press("FamilyMemberNormalBtnPic");
    EXPECT_TRUE(waitFor([&] { return sees("Online: "); }));
  }
  // The grid's own items and not a copy, so tests can reorder or change what is shown. The server
  // knows nothing of such changes.
  std::vector<FamilyMember>& members() { return findPart<PagedGrid<FamilyMemberCellUI>>(popPane)->items; }
  // The first one in this position, with his card on the screen.
  QString openCard(const QString& position) {
    // Rotating moves the member to the front and keeps the order of those he passes: A, B, C with
    // B wanted becomes B, A, C. After the redraw he is in the first cell, which is the one that
    // gets the tap. Somebody must hold the position.
    auto& grid = *findPart<PagedGrid<FamilyMemberCellUI>>(popPane);
    const auto member = std::ranges::find(members(), position, &FamilyMember::position);
    EXPECT_NE(member, members().end());
    std::rotate(members().begin(), member, member + 1);
    grid.redraw();
    const QString uid = members()[0].uid;
    tap(*findPart<FamilyMemberCellUI>(grid));
    EXPECT_TRUE(waitFor([&] { return findPart<FamilyMemberDetailInfoUI>(popPane); }));
    return uid;
  }
  // Reads the server's record and throws for somebody who has left the clan.
  int positionOf(const QString& uid) { return home().members.at(uid.toInt()).position; }

  QStringList heard;
};

TEST_F(Members, TheLeaderPromotesBootsAndHandsOver) {
  open();
  screenshot(stage, "members");
  EXPECT_EQ(members().size(), 23u);
  // Eight fit on a page, so 23 members make pages of 8, 8 and 7.
  EXPECT_TRUE(sees("1/3"));
  const QString plain = openCard("1");
  screenshot(stage, "member-card");
  press("UpNormalBtn");
  press("UpNormalBtn");  // a second touch must not make him the leader
  ASSERT_TRUE(waitFor([&] { return !heard.isEmpty(); }));
  // Leaves time for an answer to the second touch, which would show up as another entry below.
  settle();
  EXPECT_EQ(heard, QStringList(plain));
  EXPECT_EQ(positionOf(plain), ClanMember::Elder);
  EXPECT_TRUE(findText(*findPart<FamilyMemberDetailInfoUI>(popPane), "Elder")) << "the leader sees it";
  press("DownNormalBtn");
  // Waits for the server and for the screen's event, as either may be first.
  EXPECT_TRUE(waitFor([&] { return positionOf(plain) == ClanMember::Plain && heard.size() == 2; }));

  press("DelNormalBtn");
  EXPECT_TRUE(sees("Sure you want to boot him?"));
  confirm();
  // The 2 after the uid marks a member who is gone.
  EXPECT_TRUE(waitFor([&] { return heard.contains(plain + "/2"); }));
  EXPECT_FALSE(home().members.contains(plain.toInt()));
  EXPECT_EQ(members().size(), 22u);
  EXPECT_FALSE(findPart<FamilyMemberDetailInfoUI>(popPane));

  heard.clear();
  const QString elder = openCard("2");
  press("UpNormalBtn");
  EXPECT_TRUE(sees("Sure you want to give Clan Leader away?"));
  confirm();
  const QString own = QString::number(record.uid);
  // Handing over changes two positions, and they are told in this order: first the new leader,
  // then the old one.
  EXPECT_TRUE(waitFor([&] { return heard == QStringList({elder, own}); }));
  EXPECT_EQ(home().leader(), elder.toInt());
  for (const char* button : {"UpNormalBtn", "DownNormalBtn", "DelNormalBtn"}) EXPECT_FALSE(picture(button));
  screenshot(stage, "member-card-handed-over");
}

TEST_F(Members, AnEldersCardsOnlyBoot) {
  // Before the list is opened, because it comes from the server with the positions of that moment.
  home().members[record.uid].position = ClanMember::Elder;
  open();
  openCard("1");
  EXPECT_FALSE(picture("UpNormalBtn"));
  EXPECT_FALSE(picture("DownNormalBtn"));
  EXPECT_TRUE(picture("DelNormalBtn"));
  // Searched within the card, as the list behind it has a button of the same name.
  tap(*findPicture(*findPart<FamilyMemberDetailInfoUI>(popPane), "CloseBtnPic")->parent());
  openCard("2");
  EXPECT_FALSE(picture("DelNormalBtn"));
}

// Two full pages of eight and one member more make 17, so booting the last one must lead back from
// page 3 to page 2.
TEST_F(Members, TheLastPageGoesWithItsLastMember) {
  while (home().members.size() > 17) leaveClan(servers.world, home().members.rbegin()->first);
  open();
  press("NextNormalBtnPic");
  press("NextNormalBtnPic");
  EXPECT_TRUE(sees("3/3"));
  // Index 16 is the seventeenth member. Calling him plain in the list makes his card offer the
  // boot button, whatever he is on the server.
  members()[16].position = "1";
  tap(*findPart<FamilyMemberCellUI>(popPane));
  ASSERT_TRUE(waitFor([&] { return findPart<FamilyMemberDetailInfoUI>(popPane); }));
  if (!picture("DelNormalBtn")) GTEST_SKIP() << "the player himself";
  press("DelNormalBtn");
  confirm();
  EXPECT_TRUE(waitFor([&] { return sees("2/2"); }));
  EXPECT_TRUE(findPart<FamilyMemberCellUI>(popPane));
}

TEST_F(Members, EveryTroubleEndsInAMessageAndAWayOn) {
  const QString list = "/web/MirbKillGame/GetAllMyFamilyMemberListInfo.do";
  for (const char* trouble : {"silent", "garbage", "closed", "status:500", "empty"}) {
    servers.faults.clear();
    // The *1 spoils one answer only, so the second try gets a good one.
    servers.faults.add(list + '=' + trouble + "*1");
    ++clan.familyId;  // another clan: nobody of the last one is shown
    press("FamilyMemberNormalBtnPic");
    EXPECT_FALSE(sees("Online: "));
    EXPECT_TRUE(waitFor([&] {
      // No answer will come here, so the clock is pushed on at each look until the request gives
      // up.
      if (QString(trouble) == "silent") clock.advance(100);
      return sees("Touch here to try again.");
    })) << trouble;
    EXPECT_TRUE(sees("No answer")) << trouble;
    // Five seconds later the offer to try again must still be there.
    clock.advance(5000);
    tap(*findText(popPane, "Touch here to try again."));
    EXPECT_TRUE(waitFor([&] { return sees("Online: "); })) << trouble;
    press("CloseBtnPic");
  }
}

TEST_F(Members, WhoIsGoneIsGoneForSoManyHours) {
  // Hours are rounded up: 3600 seconds are 1 and 3601 already 2. The largest 64-bit number must
  // not overflow on the way, and its first digits are enough to tell. What is no number counts as
  // 0.
  const struct {
    const char *seconds, *words;
  } rows[] = {{"0", "< 0 Hour"},
              {"3600", "< 1 Hour"},
              {"3601", "< 2 Hours"},
              {"9223372036854775807", "< 256204"},
              {"soon", "< 0 Hour"}};
  for (const auto& [seconds, words] : rows) {
    MemberStateUI state;
    state.show({.online = "0", .outSecond = seconds});
    EXPECT_TRUE(findText(state, words)) << seconds;
  }
}

}  // namespace
