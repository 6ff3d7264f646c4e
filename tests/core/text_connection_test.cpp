/*
 * Runs a TextConnection against a real QTcpServer on this machine and checks how it cuts the
 * stream into texts and which notices it sends. The fixture collects texts through the callback
 * and notices through its listeners, and connect() hands each test the server's end of the link.
 * Notices and texts arrive through the event loop, so the tests wait for them instead of looking
 * right after a call.
 */
#include "loopback.h"
#include "platform/core/TextConnection.h"
#include "testing.h"

namespace {
struct Connection : testing::Test, Notifier {
  Connection() {
    server.listen(QHostAddress::LocalHost);
    for (const QString& type : {TextConnection::kConnected, TextConnection::kClosed, TextConnection::kFailed})
      connection->listen(type, this, &Connection::note);
  }
  void note(const Event& event) { notices << event.type; }

  // Returns once both ends know of the link, since either may learn of it first. The socket
  // belongs to the server.
  QTcpSocket* connect() {
    connection->connectTo("127.0.0.1", server.serverPort());
    EXPECT_FALSE(connection->isConnected());
    EXPECT_TRUE(waitFor([&] { return connection->isConnected() && server.hasPendingConnections(); }));
    return server.nextPendingConnection();
  }

  QTcpServer server;
  QStringList texts, notices;
  std::function<void()> reaction = [] {};
  // Declared last and so destroyed first: its callback uses the lists and the reaction above.
  std::unique_ptr<TextConnection> connection =
      std::make_unique<TextConnection>("</over>", [this](const QString& text) {
        // Noted before the reaction runs, because that may destroy the connection and this
        // callback with it.
        texts << text;
        reaction();
      });
};
}  // namespace

TEST_F(Connection, CutsTextsWhereverPacketsEnd) {
  QTcpSocket* peer = connect();
  // The first accented letter takes two bytes and the next character three, so sending single
  // bytes also cuts inside characters. The second "</over>" is a text of its own.
  const QByteArray sent = "<A>\u00e9\u6751 </A></over></over><B/></over>";
  for (const char byte : sent) {
    peer->write(&byte, 1);
    peer->flush();
    QCoreApplication::processEvents();
  }
  ASSERT_TRUE(waitFor([&] { return texts.size() == 3; }));
  EXPECT_EQ(texts, QStringList({"<A>\u00e9\u6751 </A></over>", "</over>", "<B/></over>"}));
  connection->send("<C>\u6751</C>\n");
  EXPECT_TRUE(waitFor([&] { return peer->peek(100) == "<C>\u6751</C>\n"; }));
  EXPECT_EQ(notices, QStringList(TextConnection::kConnected));
}

TEST_F(Connection, StartsEmptyAndTellsOnlyOfTheOtherSidesClose) {
  QTcpSocket* first = connect();
  first->write("<half>");
  first->flush();
  // Connecting again drops the first link without a kClosed, and "<half>" must not end up in front
  // of the next text.
  QTcpSocket* second = connect();
  EXPECT_TRUE(waitFor([&] { return first->state() == QTcpSocket::UnconnectedState; }));
  second->write("<whole/></over><cut");
  second->disconnectFromHost();
  ASSERT_TRUE(waitFor([&] { return notices.size() == 3; }));
  EXPECT_EQ(texts, QStringList("<whole/></over>"));
  EXPECT_EQ(notices,
            QStringList({TextConnection::kConnected, TextConnection::kConnected, TextConnection::kClosed}));
  EXPECT_FALSE(connection->isConnected());
  connection->send("nobody hears this");
}

TEST_F(Connection, MayCloseOrEndWhileATextIsHandled) {
  for (const bool ends : {false, true}) {
    texts.clear();
    // Texts 2 and 3 may already be waiting when the first is handled, yet must not be delivered.
    // The round that destroys the connection comes last, as connect() needs one.
    reaction = [&] { ends ? connection.reset() : connection->close(); };
    connect()->write("1</over>2</over>3</over>");
    ASSERT_TRUE(waitFor([&] { return !texts.isEmpty(); }));
    EXPECT_EQ(texts, QStringList("1</over>"));
  }
}

TEST_F(Connection, FailsWithoutServerAndWhenFlooded) {
  // Cut to 16 bits, -5 would become port 65531 and 1 << 20 port 0; both must fail, and only after
  // connectTo() has returned.
  for (const int closed : {1, 0, -5, 1 << 20}) {
    notices.clear();
    connection->connectTo("127.0.0.1", closed);
    EXPECT_TRUE(notices.isEmpty());
    ASSERT_TRUE(waitFor([&] { return !notices.isEmpty(); })) << closed;
    EXPECT_EQ(notices, QStringList(TextConnection::kFailed));
  }
  notices.clear();
  connect()->write(QByteArray(20 << 20, '<'));
  ASSERT_TRUE(waitFor([&] { return notices.size() == 2; }));
  EXPECT_EQ(notices.last(), TextConnection::kFailed);
}

TEST_F(Connection, GivesUpAServerThatDoesNotListen) {
  // A peer that buffers one byte soon stops taking data, so what is sent piles up on this side.
  // The loop ends after 64 MiB at the latest.
  connect()->setReadBufferSize(1);
  const QString text(1 << 20, 'x');
  for (int i = 0; i < 64 && connection->isConnected(); ++i) {
    connection->send(text);
    QCoreApplication::processEvents();
  }
  EXPECT_EQ(notices, QStringList({TextConnection::kConnected, TextConnection::kFailed}));
}

TEST_F(Connection, TellsOfABreakAfterTheCallThatFoundIt) {
  connect()->abort();
  for (int i = 0; i < 3; ++i) connection->send("nobody hears this");
  EXPECT_FALSE(connection->isConnected());
  EXPECT_EQ(notices, QStringList(TextConnection::kConnected));
  EXPECT_TRUE(waitFor([&] { return notices.size() == 2; }));
}

// To this side, a dead link looks like a peer that takes nothing: what was sent stays unacknowledged.
TEST_F(Connection, GivesUpAServerThatHasGoneWithoutAWord) {
  // The new connection has none of the fixture's listeners. Only kFailed is listened for again, so
  // kConnected does not show up in the notices.
  connection = std::make_unique<TextConnection>(
      "</over>", [](const QString&) {}, 1000);
  connection->listen(TextConnection::kFailed, this, &Connection::note);
  connect()->setReadBufferSize(1);
  connection->send(QString(900'000, 'x'));
  EXPECT_TRUE(waitFor([&] { return notices == QStringList(TextConnection::kFailed); }));
  EXPECT_FALSE(connection->isConnected());
}
