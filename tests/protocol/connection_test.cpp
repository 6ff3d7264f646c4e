/*
 * Runs ServerConnection against a real TCP server on the local host, from opening and signing in
 * to messages cut at odd places. The fixture collects the messages and the notices in two lists.
 * Socket traffic needs the event loop, which waitFor and settle give time to, while timers follow
 * a clock moved by hand.
 */
#include <random>

#include "Messages.h"
#include "loopback.h"
#include "platform/core/Clock.h"
#include "rules/socketdata/ServerConnection.h"
#include "rules/socketdata/XmlDataHelper.h"
#include "testing.h"

namespace {
struct ConnectionTest : testing::Test, Notifier {
  ConnectionTest() {
    server.listen(QHostAddress::LocalHost);
    connection.listen(this, &ConnectionTest::keep);
    for (const QString type :
         {ServerConnection::kConnected, ServerConnection::kClosed, ServerConnection::kFailed})
      connection.listen(type, this, &ConnectionTest::note);
  }
  void keep(const ServerConnection::MessageEvent& event) { messages << event.xml; }
  void note(const Event& event) {
    notices << event.type;
    // Sending from inside the notice puts the sign-in directly behind the opening request.
    if (event.type == ServerConnection::kConnected) connection.send("<UserLogin/>");
  }

  QTcpSocket* open() {
    connection.open("127.0.0.1", server.serverPort(), "lena");
    EXPECT_TRUE(waitFor([&] { return connection.isConnected() && server.hasPendingConnections(); }));
    return server.nextPendingConnection();
  }

  Clock::ByHand clock;
  QTcpServer server;
  ServerConnection connection;
  QStringList messages, notices;
};
}  // namespace

TEST_F(ConnectionTest, OpensSignsInAndStaysAlive) {
  QTcpSocket* peer = open();
  QByteArray expected = "GET / HTTP/1.1\r\nHost:127.0.0.1:" + QByteArray::number(server.serverPort()) +
                        "\r\n\r\n<UserLogin/>\n";
  // peek leaves the bytes in the buffer, so each check compares the whole stream since the
  // connection was opened.
  const auto hears = [&] { return waitFor([&] { return peer->peek(1000) == expected; }); };
  EXPECT_TRUE(hears());
  clock.advance(59'999);
  settle();
  EXPECT_TRUE(hears());
  // Together with the step before this makes 120,000 ms, so two signs of life are due, one for
  // each full minute.
  clock.advance(60'001);
  expected += "<A><B><N><![CDATA[lena]]></N></B></A>\n<A><B><N><![CDATA[lena]]></N></B></A>\n";
  EXPECT_TRUE(hears());

  peer->disconnectFromHost();
  EXPECT_TRUE(waitFor([&] { return notices.contains(ServerConnection::kClosed); }));
  // While closed, neither the timer nor send() may store anything up: the next peer sees just the
  // request and the sign-in.
  clock.advance(60'000);
  connection.send("nobody hears this");
  peer = open();
  expected.truncate(expected.indexOf("<A>"));
  EXPECT_TRUE(hears());
  EXPECT_EQ(notices, QStringList({"Connected", "Closed", "Connected"}));
}

TEST_F(ConnectionTest, OnlyMakingItMayTakeTooLong) {
  open();
  clock.advance(30'000);
  EXPECT_TRUE(connection.isConnected()) << "nothing was asked";

  server.close();
  connection.open("127.0.0.1", 9, "lena");
  clock.advance(30'000);
  // Opening anew drops the first connection without a Closed notice, and the attempt that gets
  // nowhere ends after 30 seconds.
  EXPECT_EQ(notices, QStringList({"Connected", "IoError"}));
}

TEST_F(ConnectionTest, HearsEveryMessageHoweverItIsCut) {
  const QStringList sent =
      messagesIn("server_messages.txt") +
      QStringList{"", "<UserMessage><r><message>good luck, 村</message></r></UserMessage>"};
  // "</over>" ends a message, and the spaces around one are dropped. The unfinished rest must
  // neither be reported nor leak into the next round's connection.
  const QByteArray stream = " " + sent.join(" </over>\n").toUtf8() + "</over><Half>";
  // A fixed seed gives the same cuts in each run.
  std::mt19937 random(1);
  // With 1, each byte is written alone, which also splits the three bytes of 村; with 100,000, many
  // messages can arrive in one piece.
  for (const unsigned longest : {1u, 7u, 300u, 100'000u}) {
    messages.clear();
    QTcpSocket* peer = open();
    for (qsizetype at = 0; at < stream.size();) {
      at += peer->write(stream.mid(at, 1 + random() % longest));
      peer->flush();
      QCoreApplication::processEvents();
    }
    ASSERT_TRUE(waitFor([&] { return messages.size() == sent.size(); })) << longest;
    EXPECT_EQ(messages, sent);
  }
}
