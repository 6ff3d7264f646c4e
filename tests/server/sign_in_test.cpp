// The web server as a client meets it on its way to the sign-in.
#include <QDir>
#include <QTemporaryDir>

#include "SigningKey.h"
#include "WebClient.h"
#include "platform/core/Files.h"
#include "platform/core/Package.h"
#include "platform/core/Sound.h"
#include "rules/StringHelper.h"
#include "testing.h"

namespace {

// Every test gets servers of its own, so settings, faults and new accounts do not carry over to
// the next. The client is declared after them because it is built from them.
struct SignIn : testing::Test {
  SignIn() { EXPECT_EQ(servers.start(), ""); }

  QString checkUser(const QString& userName, const QString& password) {
    // The name and password are wrapped as character data, so signs that mean something in XML
    // reach the server unchanged.
    return client.post("web", "/web/CheckUser.do",
                       "<ROOT><userLogin><userName><![CDATA[" + userName +
                           "]]></userName><passWord><![CDATA[" + password +
                           "]]></passWord></userLogin></ROOT>");
  }
  QString registerUser(const QString& userName, const QString& password) {
    // Only the name is wrapped here, so a password given to this must be free of XML's special
    // signs.
    return client.post("web", "/web/member/SaveRegisterUserIOS.do",
                       "<ROOT><register><userName><![CDATA[" + userName + "]]></userName><passWord>" +
                           password + "</passWord><sex>3</sex><email></email></register></ROOT>");
  }

  Servers servers;
  WebClient client{servers};
};

TEST_F(SignIn, ServerInformationNamesTheAddresses) {
  const QString answer = client.post("web", "/web/GetMirbKillTextMobileServerInfo.do", "<ROOT/>");
  // The ports are asked for and not written out, as they are known only once the servers have
  // started.
  EXPECT_TRUE(answer.contains(QString("<serveUrl>http://127.0.0.1:%1</serveUrl>").arg(servers.port("web"))));
  EXPECT_TRUE(answer.contains(QString("<cdnUrl>http://127.0.0.1:%1</cdnUrl>").arg(servers.port("content"))));
}

TEST_F(SignIn, ChecksThePasswordAndListsTheServers) {
  // A wrong password and an unknown name get the same answer, which does not tell whether the
  // account exists.
  EXPECT_EQ(checkUser("lena", "wrong"), "<root loginSuccess=\"false\"/>");
  EXPECT_EQ(checkUser("nobody", ""), "<root loginSuccess=\"false\"/>");
  const QString answer = checkUser("lena", "moonlight1");
  // Two game servers and one common server; each of them has to be listed.
  EXPECT_EQ(answer.count("<gameType>MirbKillText</gameType>"), 2);
  EXPECT_EQ(answer.count("<gameType>MirbKillTextCommon</gameType>"), 1);
  EXPECT_TRUE(answer.contains(QString("<gameSocketPort>%1</gameSocketPort>").arg(servers.port("game2"))));
}

TEST_F(SignIn, AnnouncesANewerVersion) {
  client.get("control", "/control/set?newestVersion=9.9");
  EXPECT_TRUE(checkUser("lena", "moonlight1").startsWith("<root loginSuccess=\"true\" downVersion=\"9.9\">"));
  // The address has a question mark and an equals sign of its own, so the setting must be divided
  // at the first equals sign only, or the end of the address would be lost.
  client.get("control", "/control/set?downloadUrl=https://example.org/a?b=1");
  EXPECT_TRUE(checkUser("lena", "moonlight1").contains("downUrl=\"https://example.org/a?b=1\""));
}

TEST_F(SignIn, RegistersOrTellsWhyNot) {
  EXPECT_EQ(registerUser("newcomer", "secret77"), "<root loginSuccess=\"success\"/>");
  EXPECT_TRUE(checkUser("newcomer", "secret77").contains("MirbKillText"));
  const struct {
    const char *userName, *password, *word;
  } refused[] = {{"", "secret77", "eNoName"},           {"big gm", "secret77", "eErroName"},
                 {"g\u2060m", "secret77", "eErroName"}, {"Server2", "secret77", "eUnuseableName"},
                 {"G\u041c", "secret77", "eErroName"},  {"System", "secret77", "eErroName"},
                 {"other", "", "eNoPassWord"},          {"newcomer", "secret77", "eHaveName"}};
  for (const auto& row : refused) {
    EXPECT_EQ(registerUser(row.userName, row.password), QString("<root loginSuccess=\"%1\"/>").arg(row.word));
  }
  // Set after the table, where it would have hidden the other reasons. One account has just been
  // made, so a limit of 1 already refuses a proper name.
  servers.world.set("registrationsPerMinute", "1");
  EXPECT_EQ(registerUser("another", "secret77"), "<root loginSuccess=\"eFastRegister\"/>");
}

TEST_F(SignIn, TheClientRefusesTheSameNamesAsTheServers) {
  // Only agreement is checked, not the verdict: a name that one side accepts and the other refuses
  // would leave a player stuck between the two.
  for (const QString name : {"Badminton", "Administrator", "Волк", "G-M", "Gṁ", "官方号", "Mоderаtor",
                             "Unofficial", "a.b", "a?b", "a[b", "a b"})
    EXPECT_EQ(StringHelper::checkStrLegal(name), World::isProperName(name)) << name.toStdString();
}

TEST_F(SignIn, ContentComesFromThePackageFolderAndTheArtwork) {
  QTemporaryDir folder;
  // A folder within the temporary one, so that the file called secret lies just outside it. The
  // paths with two dots, plain or with an encoded slash, would reach that file if they were
  // followed.
  servers.world.packageFolder = folder.filePath("packages");
  QDir().mkpath(servers.world.packageFolder);
  const auto write = [&](const QString& name, const QByteArray& bytes) {
    QFile file(folder.filePath(name));
    EXPECT_TRUE(file.open(QIODevice::WriteOnly) && file.write(bytes) == bytes.size());
  };
  write("packages/versions.tsv", "index\t1.18\ngame\t1.20\n");
  write("packages/index.pak", "the package");
  write("secret", "not for you");
  EXPECT_EQ(client.post("web", "/web/GetMirbKillTextAndriodVersion.do", ""),
            "<root><game><gameFile><fileName>index</fileName><fileVersion>1.18</fileVersion></gameFile>"
            "<gameFile><fileName>game</fileName><fileVersion>1.20</fileVersion></gameFile></game></root>");
  // What follows the question mark is no part of the file's name.
  EXPECT_EQ(client.get("content", "/web/resources/paks/index.pak?1"), "the package");
  for (const char* const path : {"/web/resources/paks/none.pak", "/web/resources/paks/../secret",
                                 "/web/resources/paks/..%2Fsecret", "/web/resources/images/none.png"}) {
    client.get("content", path);
    EXPECT_EQ(client.status, 404) << path;
  }
  client.get("content", "/web/resources/images/MirbMobileEN/GameGift/4_3.clip");
  EXPECT_EQ(client.status, 200);
  client.get("content", "/web/resources/images/MirbMobileEN/GameSound/BGSound/Night2.0BGSound.mp3");
  // Playing the bytes proves that they are music that can be decoded, which the status alone would
  // not.
  EXPECT_NE(Sound::playMusic(client.body, 1), 0);
  QTcpSocket listeners[2];  // who both ask for music that is yet to be drawn
  // Bare sockets, because the client waits for its answer before it can ask again, and here the
  // second request must come while the first is still being served.
  for (QTcpSocket& listener : listeners) {
    listener.connectToHost("127.0.0.1", quint16(servers.port("content")));
    listener.write(
        "GET /web/resources/images/MirbMobileEN/GameSound/BGSound/Day2.0BGSound.mp3 HTTP/1.1\r\n"
        "Host: localhost\r\n\r\n");
  }
  EXPECT_TRUE(waitFor([&] {
    return std::ranges::all_of(listeners,
                               [](const QTcpSocket& one) { return one.bytesAvailable() > 10'000; });
  }));
  client.get("content", "/web/resources/images/MirbMobileEN/GameSound/BGSound/None.mp3");
  EXPECT_EQ(client.status, 404);
}

TEST_F(SignIn, AnnouncedPackagesHaveTheirVersion) {
  QTemporaryDir folder;
  servers.world.packageFolder = folder.path();
  EXPECT_TRUE(replaceFile(folder.filePath("versions.tsv"), "game\t1.18\n"));
  EXPECT_TRUE(
      replaceFile(folder.filePath("game.pak"), Package{"game", "1.18", "", "code"}.signedFile(SIGNING_KEY)));
  for (const QString version : {"1.18", "1.20"}) {
    // The first round leaves the setting alone, so the version comes from the list in the folder.
    // In the second the file on disk still says 1.18, yet the package sent must say 1.20 and keep
    // its contents.
    if (version != "1.18") servers.world.set("packageVersion", version);
    EXPECT_TRUE(client.post("web", "/web/GetMirbKillTextAndriodVersion.do", "").contains(version));
    client.get("content", "/web/resources/paks/game.pak?1");
    const auto package = Package::read(client.body);
    ASSERT_TRUE(package);
    EXPECT_EQ(package->version, version);
    EXPECT_EQ(package->library, "code");
  }
}

TEST_F(SignIn, FaultsStrikeAsOrdered) {
  const QString path = "/web/TotalMobileLogin.do";
  const struct {
    const char* fault;
    int status;
    bool whole;
  } cases[] = {{"garbage", 200, true}, {"status:503", 503, true}, {"truncated", 200, false},
               {"closed", 0, false},   {"empty", 200, true},      {"late:50", 200, true}};
  // Fetched before any fault is set, as the measure for all later answers.
  const QByteArray usual = client.post("web", path, "<ROOT/>").toUtf8();
  for (const auto& row : cases) {
    SCOPED_TRACE(row.fault);
    // The ending orders a single strike, so the request after the struck one must be answered as
    // usual again.
    client.get("control", "/control/fault?" + path + "=" + row.fault + "*1");
    client.post("web", path, "<ROOT/>");
    EXPECT_EQ(client.status, row.status);
    EXPECT_EQ(client.isWhole, row.whole);
    // Holds in both directions: a late answer or one with another status keeps the usual body, and
    // every other fault must change it.
    EXPECT_EQ(client.body == usual,
              QString(row.fault).startsWith("late") || QString(row.fault).startsWith("status"));
    EXPECT_EQ(client.post("web", path, "<ROOT/>").toUtf8(), usual) << "struck more than once";
  }
  client.get("control", "/control/fault?nonsense");
  EXPECT_EQ(client.status, 400);
}

}  // namespace
