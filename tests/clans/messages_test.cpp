// What the clans write on the wire and read from it.
#include "family/entity/Answers.h"
#include "family/socketdata/SendXmlHelper.h"
#include "family/socketdata/XMLOption.h"
#include "family/socketdata/XmlDataHelper.h"
#include "family/util/Constant.h"
#include "loopback.h"
#include "rules/entity/UserEntity.h"
#include "terms/Terms.h"
#include "testing.h"

namespace family {
namespace {

// The comparison is exact, so the order of the elements and the choice of plain text or CDATA are
// part of the contract. The builders differ in this on purpose of the wire: the chat wraps its uid
// in CDATA, while using an expression or a prop writes it bare.
TEST(ClanMessages, AreWhatTheServersExpect) {
  namespace Xml = SendXmlHelper;
  // Each pair holds what a builder returns and the text it must equal. The arguments differ from
  // each other within a row, so that two swapped parameters would show.
  const std::pair<QString, const char*> messages[] = {
      {Xml::buildUserGetFamilyLobbyInfoXml(1234),
       "<UserGetFamilyLobbyInfo><root><uid><![CDATA[1234]]></uid></root></UserGetFamilyLobbyInfo>"},
      {Xml::buildFamilyPlayerChatXml(12, "hi", 1),
       "<FamilyPlayerChat><root><uid><![CDATA[12]]></uid><content><![CDATA[hi]]></content>"
       "<type><![CDATA[1]]></type></root></FamilyPlayerChat>"},
      {Xml::buildUpdateFamilyInfoXml(56, "1234", 0),
       "<UpdatePlayerFamilyInfo><root><familyId>56</familyId><uidStr>1234</uidStr>"
       "<joinOrLeave>0</joinOrLeave></root></UpdatePlayerFamilyInfo>"},
      {Xml::buildClientPlayerUseExpressionXml(5, 12, "ann", "pw", 3),
       "<PlayerUseExpression><root><familyId>5</familyId><uid>12</uid><username><![CDATA[ann]]></username>"
       "<password><![CDATA[pw]]></password><expressionId>3</expressionId></root></PlayerUseExpression>"},
      {Xml::buildPlayerUsePropXml(12, "ann", "pw", 40, "Lemon Tea", 13),
       "<PlayerUseProp><root><uid>12</uid><username><![CDATA[ann]]></username><password><![CDATA[pw]]>"
       "</password><propId>40</propId><propName><![CDATA[Lemon Tea]]></propName><targetUid>13</targetUid>"
       "</root></PlayerUseProp>"},
  };
  for (const auto& [built, expected] : messages) EXPECT_EQ(built, expected);
}

// The requests differ in how they name the player: kDetail leaves him out, kJoin and kDecide put
// his uid first, kDonate his username and password. The caller's own value follows, and the
// letters a, b, c are given by position, so "x" is a, b or c depending on what precedes it.
// kDecide also uses shorter outer tags.
TEST(ClanRequests, NameThePlayerAsEachOfThemWants) {
  UserEntity player;
  // The request takes the player's data from this global, which points at a local variable here
  // and must therefore be reset before the test returns.
  PublicCommonEntity::myUserEntity = &player;
  LoopbackServer server;
  server.answer = LoopbackServer::page("<r><resFlag>1</resFlag></r>");
  // The player's own url decides where requests go, so this turns them to the loopback server.
  player.url = server.url("");
  player.uid = 7;
  player.username = "ann";
  player.pwd = "pw";
  const struct {
    Request request;
    const char* expected;
  } rows[] = {
      {requests::kDetail, "<ROOT><item><a><![CDATA[x]]></a></item></ROOT>"},
      {requests::kJoin, "<ROOT><item><a><![CDATA[7]]></a><b><![CDATA[x]]></b></item></ROOT>"},
      {requests::kDonate,
       "<ROOT><item><a><![CDATA[ann]]></a><b><![CDATA[pw]]></b><c><![CDATA[x]]></c></item></ROOT>"},
      {requests::kDecide, "<r><i><a><![CDATA[7]]></a><b><![CDATA[x]]></b></i></r>"},
  };
  XMLOption web;
  for (const auto& [request, expected] : rows) {
    // Without this the checks of the start and the end could match bytes of an earlier request.
    server.received.clear();
    bool isAnswered = false;
    web.ask(request, {"x"}, [&](const XmlNode&) { isAnswered = true; });
    // Waiting here keeps the flag, which the callback holds by reference, in scope until the
    // answer has come.
    EXPECT_TRUE(waitFor([&] { return isAnswered; }));
    // The path is built from the action of the request, so the same row checks address and body.
    EXPECT_TRUE(server.received.startsWith("POST /web/MirbKillGame/" + QByteArray(request.action) + ".do"));
    EXPECT_TRUE(server.received.endsWith(expected)) << server.received.constData();
  }
  // The player dies with this function, and the global would otherwise point at a dead object for
  // the tests that follow.
  PublicCommonEntity::myUserEntity = nullptr;
}

// The result is dereferenced without a look, so this helper is only for XML that parses.
XmlNode read(const char* xml) { return *XmlNode::read(QByteArray(xml)); }

// The flag of FamilyList::of chooses the spelling: false reads AllFamily and oneFamily, true reads
// allfamily and onefamily. Reading an answer with the wrong flag yields an empty list and no
// failure. An answer without showflag counts as "1".
TEST(ClanAnswers, ListAndRankingHaveNamesOfTheirOwn) {
  const XmlNode list = read(
      "<r><pageCount>3</pageCount><AllFamily><oneFamily><id>5</id></oneFamily><oneFamily/></AllFamily></r>");
  EXPECT_EQ(FamilyList::of(list, false).families.size(), 1u) << "a clan without anything is none";
  EXPECT_EQ(FamilyList::of(list, false).pageCount, "3");
  EXPECT_TRUE(FamilyList::of(list, true).families.empty());
  EXPECT_EQ(FamilyList::of(list, true).showflag, "1");

  const XmlNode ranking = read(
      "<r><showflag>0</showflag><pagecount>2</pagecount><allfamily><onefamily><num>1</num></onefamily></"
      "allfamily></r>");
  EXPECT_EQ(FamilyList::of(ranking, true).families.at(0).num, "1");
  EXPECT_EQ(FamilyList::of(ranking, true).showflag, "0");
  EXPECT_TRUE(FamilyList::of(ranking, false).families.empty());
}

// A place is three parts joined by underscores, and the first never shows in the words. Room 0 or
// no room at all means the hall, so "5_2_0" and "5_2" read alike. A district that is empty or
// "null" is left out, and an empty place gives empty words.
TEST(ClanWords, TellWhereAMemberIs) {
  const std::pair<const char*, const char*> rows[] = {
      {"5_2_0", "2 District Hall"}, {"5_2_31", "2 District Room 31"}, {"5__31", "Room 31"},
      {"5_null_31", "Room 31"},     {"5_2", "2 District Hall"},       {"", ""}};
  for (const auto& [place, words] : rows) EXPECT_EQ(Constant::getUserAddressInfo(place), words) << place;
}

// The first and last grades that can be bought are compared with the table itself, so a change of
// prices needs no change here. Grades 0 and 17 lie just outside and must give zeros.
TEST(ClanWords, PricesOfGrades) {
  const auto& [room1, diamonds1, gold1] = terms::FAMILY_GRADES[1];
  const auto& [room16, diamonds16, gold16] = terms::FAMILY_GRADES[16];
  const int rows[][4] = {
      {0, 0, 0, 0}, {1, room1, diamonds1, gold1}, {16, room16, diamonds16, gold16}, {17, 0, 0, 0}};
  for (const auto& [grade, room, diamonds, gold] : rows) {
    EXPECT_EQ(Constant::getUpgradeFamilyMaxMemberCount(grade), room);
    EXPECT_EQ(Constant::getUpgradeFamilyMaxMemberCountCostMoney(grade), diamonds);
    EXPECT_EQ(Constant::getUpgradeFamilyMaxMemberCountCostSilver(grade), gold);
  }
}

}  // namespace
}  // namespace family
