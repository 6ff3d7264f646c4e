// The application itself, as a desktop starts it.
#include <QProcess>
#include <QTemporaryDir>

#include "loopback.h"
#include "server/Servers.h"
#include "testing.h"

// One client gets the password through its input, the other gets none and must begin by itself. If
// that one waited for input, it would never send the request.
TEST(Application, WaitsForAPasswordOnlyWhenAsked) {
  Servers servers;
  ASSERT_EQ(servers.start(), "");
  for (const bool isAsked : {false, true}) {
    // Delays the first request and is then used up, so an empty list of faults shows that the
    // client has asked.
    servers.faults.add("/web/GetMirbKillTextMobileServerInfo.do=late:1*1");
    const auto hasBegun = [&] { return servers.faults.list().isEmpty(); };
    const QTemporaryDir store;
    QProcess client;
    client.start(QCoreApplication::applicationDirPath() + "/client",
                 QStringList{"--os", "IOS", "--user", "lena", "--store", store.path(), "--server",
                             servers.world.webUrl} +
                     QStringList(isAsked, "--password-stdin"));
    if (isAsked) {
      client.write("moonlight1\n");
      // A connection under lena's uid exists once the password has been read and accepted.
      EXPECT_TRUE(
          waitFor([&] { return !servers.world.connections(servers.world.account("lena")->uid).isEmpty(); }));
    }
    EXPECT_TRUE(waitFor(hasBegun));
    client.kill();
    client.waitForFinished();
  }
}
