/*
 * Checks how XML from the servers becomes a message with a type and values. Position decides: the
 * texts are taken in order, and the type's own field names are laid over them afterwards. One test
 * runs through a file of samples, others take odd, broken or shortened XML, and the last damages
 * the samples at random. XML that is malformed or of an unknown type gives no message at all.
 */
#include <random>

#include "Messages.h"
#include "rules/socketdata/XmlDataHelper.h"
#include "testing.h"

// The file holds each type as the servers write it, its values numbered.
TEST(ServerMessages, AreReadByPosition) {
  const QStringList messages = messagesIn("server_messages.txt");
  EXPECT_EQ(messages.size(), 113);
  for (const QString& xml : messages) {
    const auto message = XmlDataHelper::dateHelper(xml);
    // The closing tags less those of the message and its record give the number of values: a
    // single field makes three closings, so 1. This runs before the assertion below, hence the
    // look at message first.
    const qsizetype count = message && message->type == "GiftBagInfo" ? 0 : xml.count("</") - 2;
    ASSERT_TRUE(message) << xml.toStdString();
    EXPECT_EQ(message->type, xml.section('>', 0, 0).mid(1));
    EXPECT_EQ(message->values, numbered(count)) << xml.toStdString();
  }
}

TEST(ServerMessages, FollowTheWireAsItIs) {
  // In PlayerRemainMoney the second silver fills the second place and the coin is left over. An
  // empty element still gives an empty value, or the later ones would move up a place. In SDaLaBa
  // the first text is decoded while the second keeps its entities.
  const struct {
    const char* xml;
    QStringList expected;  // type and values, nothing where there is no message
  } cases[] = {
      {"<HaveNewMail><r><count>3</count></r>7<x/><r><count>4</count></r></HaveNewMail>",
       {"HaveNewMail", "3", "4"}},
      {"<PlayerRemainMoney><r><silver>1</silver><silver>2</silver><coin>9</coin></r></PlayerRemainMoney>",
       {"PlayerRemainMoney", "1", "2"}},
      {"<VipYaoQingToVipUser><r><tableId/><userId> </userId><nickname><b>x</b></nickname></r>"
       "</VipYaoQingToVipUser>",
       {"VipYaoQingToVipUser", "", "", ""}},
      {"<StartPlayNightMC><r><zombieCount>1</zombieCount><remainShootCount>2</remainShootCount></r>"
       "</StartPlayNightMC>",
       {"StartPlayNightMC", "1", "2"}},
      {"<LoginInfo><root/></LoginInfo>", {"LoginInfo"}},
      {"<SDaLaBa><r><c0>&lt;</c0><c1>&lt;b&gt; 村 BITCHES &amp;amp;</c1></r></SDaLaBa>",
       {"SDaLaBa", "<", "&lt;b&gt; * *****ES &amp;amp;"}},
      {"<LoginInfo></LoginInfo>", {}},
      {"<logininfo><r><uid>1</uid></r></logininfo>", {}},
      {"<Foo><root><a>1</a></root></Foo>", {}},
      {"<LoginInfo><root><uid>1</root></LoginInfo>", {}},
      {"", {}},
  };
  for (const auto& [xml, expected] : cases) {
    const auto message = XmlDataHelper::dateHelper(xml);
    EXPECT_EQ(message ? QStringList(message->type) + message->values : QStringList(), expected) << xml;
  }
}

TEST(ServerMessages, AnswerForEveryField) {
  // There are five values for six names, so f reads as empty or 0. Whole numbers drop the
  // fraction, -12.9 giving -12, and 99999999999, too large for an int, gives 0 like a word does.
  const ServerMessage message{"X", {"7", "-12.9", "x", "99999999999", "nan"}, {"a", "b", "c", "d", "e", "f"}};
  EXPECT_EQ(message.text("a"), "7");
  EXPECT_EQ(message.real("b"), -12.9);
  EXPECT_EQ(message.real("e"), 0);
  const std::pair<const char*, int> numbers[] = {{"a", 7}, {"b", -12}, {"c", 0},
                                                 {"d", 0}, {"e", 0},   {"f", 0}};
  for (const auto& [field, number] : numbers) EXPECT_EQ(message.number(field), number) << field;
  EXPECT_EQ(message.text("f"), "");
}

// Whatever the elements are called, and though the server leaves some out.
TEST(ServerMessages, AreReadByName) {
  // The first value sent is 7, so tableId reads 7 although its element was called filterId. The
  // field filterId lies past the four values sent and reads as empty.
  const ServerMessage night = *XmlDataHelper::dateHelper(
      "<StartPlayNightMC><r><filterId>7</filterId><gameDayCount>2</gameDayCount><tableId>x</tableId>"
      "<zombieCount>4</zombieCount></r></StartPlayNightMC>");
  EXPECT_EQ(night.text("tableId"), "7");
  EXPECT_EQ(night.text("gameDayCount"), "2");
  EXPECT_EQ(night.text("zombieCount"), "4");
  EXPECT_EQ(night.text("filterId"), "");
  const ServerMessage call = *XmlDataHelper::dateHelper("<SLaBa><r><c0>Moon</c0><c1>Greta</c1></r></SLaBa>");
  EXPECT_EQ(call.text("nickname"), "Greta");
#ifdef SANITIZED
  EXPECT_DEATH(night.text("remainShootCount"), "StartPlayNightMC has no field \"remainShootCount\"");
#else
  EXPECT_EQ(night.text("remainShootCount"), "");
#endif
}

TEST(ServerMessages, StandDamage) {
  // A fixed seed gives the same row of numbers in each run, so a failure can be repeated.
  std::mt19937 random(1);
  const QStringList messages = messagesIn("server_messages.txt");
  const QString pieces[] = {"<", ">",    "</",       "/>",  "<![CDATA[", "]]>",
                            "&", "&#0;", "&#xD800;", "<r>", "\"",        QChar(0)};
  for (int round = 0; round < 20000; ++round) {
    QString xml = messages[random() % messages.size()];
    // One to four blows, each taking out up to eight characters and putting a piece in their
    // place.
    for (unsigned damage = random() % 4 + 1; damage > 0; --damage)
      xml.replace(random() % xml.size(), random() % 9, pieces[random() % std::size(pieces)]);
    const auto message = XmlDataHelper::dateHelper(xml);
    EXPECT_TRUE(!message || !message->type.isEmpty());
  }
}
