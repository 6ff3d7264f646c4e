// The catalogues and the characters, between the sign-in and the lobby.
#include <QXmlStreamReader>

#include "WebClient.h"
#include "testing.h"

namespace {

struct DataTest : testing::Test {
  DataTest() { EXPECT_EQ(servers.start(), ""); }
  // Takes the versions that the client claims to have, as ready tags. An empty text claims none
  // and so brings all the catalogues.
  QString sync(const QString& versions) {
    return client.post("web", "/web/GetMirbKillTextMobileUpdateDataInfo.do",
                       "<ROOT><p>" + versions + "</p></ROOT>");
  }
  QString character(const QString& userName, const QString& password) {
    return client.post("web", "/web/GetUserMirbGameInfo.do",
                       "<ROOT><getUserGameInfo><userName>" + userName + "</userName><passWord>" + password +
                           "</passWord></getUserGameInfo></ROOT>");
  }
  Servers servers;
  WebClient client{servers};
};

TEST_F(DataTest, SendsTheCataloguesThatAreNewer) {
  const QString version = servers.world.setting("dataVersion"), all = sync("");
  EXPECT_EQ(all.count("<maxVersion>" + version + "</maxVersion>"), 19);
  EXPECT_TRUE(all.contains("<id>19</id><name>Red Rose</name>"));
  int pets = 0;
  QXmlStreamReader reader(all);
  // The flag is set at the opening tag of petInfo and cleared at its closing tag, so introductions
  // in other catalogues are not counted. The loop runs to the end of the text, which lets
  // hasError() below vouch for the whole answer being well-formed.
  for (bool isPets = false; !reader.atEnd(); reader.readNext()) {
    if (reader.name() == QLatin1String("petInfo")) isPets = reader.isStartElement();
    pets += isPets && reader.isStartElement() && reader.name() == QLatin1String("introduction");
  }
  EXPECT_FALSE(reader.hasError());
  EXPECT_EQ(pets, 57);
  // One catalogue is named with the current version and the others are not: the named one stays
  // away, the rest still comes.
  const QString some = sync("<giftInfoVersion>" + version + "</giftInfoVersion>");
  EXPECT_FALSE(some.contains("<giftInfo>"));
  EXPECT_TRUE(some.contains("<petInfo>"));
}

TEST_F(DataTest, GivesNewAccountsACharacterOrLetsThemMakeOne) {
  servers.world.set("askCharacter", "0");
  servers.world.createAccount("ready", "secret77");
  EXPECT_TRUE(character("ready", "secret77").contains("<nickname>ready</nickname>"));
  EXPECT_TRUE(character("lena", "wrong").contains("<res>2</res>"));

  // With this setting a new account has no character yet, and the answer is 0 instead of a
  // nickname. With "0" above, the account got one named like its user. A wrong password gives 2 in
  // either case.
  servers.world.set("askCharacter", "1");
  servers.world.createAccount("maker", "secret77");
  EXPECT_TRUE(character("maker", "secret77").contains("<res>0</res>"));
  const auto check = [&](const QString& name) {
    return client.post("web", "/web/CheckMirbUserNickname.do",
                       "<root><checkMirbUserNickname><nickname><![CDATA[" + name +
                           "]]></nickname></checkMirbUserNickname></root>");
  };
  // Nothing at all, a name that is taken, one with a semicolon, and one of eleven characters.
  for (const char* const bad : {"", "Lena", "a;b", "elevenchars"})
    EXPECT_TRUE(check(bad).contains("<res>2</res>")) << bad;
  EXPECT_TRUE(check("Mila").contains("<res>1</res>"));
  const QString made =
      client.post("web", "/web/MirbKillGame/RegisterMirbGamePlayer.do",
                  "<ROOT><RegisterPlayer><userName>maker</userName><passWord>secret77</passWord>"
                  "<nickname>Mila</nickname><choseSex>1</choseSex>"
                  "<figure>7_Face_2_5;9_Hair_3_1;evil:;</figure></RegisterPlayer></ROOT>");
  EXPECT_TRUE(made.contains("<res>1</res>"));
  // The figure was sent as "7_Face_2_5;9_Hair_3_1;evil:;". Each part loses its leading number, the
  // part that does not have this form is dropped, and commas take the place of the semicolons.
  EXPECT_TRUE(character("maker", "secret77").contains("<userFigure>Face_2_5,Hair_3_1,</userFigure>"));
}

TEST_F(DataTest, ListsTheServersAndCountsTheMails) {
  EXPECT_TRUE(client.post("web", "/web/GetAllMirbGameServerInfo.do", "<root/>").contains(">1_"));
  EXPECT_TRUE(
      client.post("web", "/web/MirbKillGame/GetNewMirbMail.do", "<r><i><a>lena</a><b>moonlight1</b></i></r>")
          .contains("<notReadMailCount>13</notReadMailCount>"));
}

}  // namespace
