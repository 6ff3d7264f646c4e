/*
 * Runs HttpRequest against a server on this machine and checks which callback comes, when, and how
 * often the server was asked. A test sets server.answer, starts a request and waits for a flag of
 * the fixture or for the server's count of requests. Timeouts follow a Clock::ByHand, but sockets
 * need real time, so tests let the traffic settle before they advance to a limit. Gets for the
 * same address share one transfer and are repeated after silence, while a post goes out once.
 */
#include <sys/stat.h>

#include <QTemporaryDir>
#include <QThread>

#include "loopback.h"
#include "platform/core/Clock.h"
#include "platform/core/Http.h"
#include "testing.h"

namespace {
// Shared by all tests here: done and failed only note the outcome, so a test can look at it after
// waiting. Both flags stay set until someone resets them, which matters wherever a test makes
// several requests.
struct Http : testing::Test {
  HttpRequest::Done done = [this](const QByteArray& bytes) {
    body = bytes;
    isDone = true;
  };
  HttpRequest::Failed failed = [this] { isFailed = true; };

  bool get() {  // false when it failed
    // Without this, the outcome of an earlier request would end the wait at once.
    isDone = isFailed = false;
    request.get(server.url(), done, failed);
    EXPECT_TRUE(waitFor([&] { return isDone || isFailed; }));
    EXPECT_FALSE(request.isRunning());
    return isDone;
  }

  LoopbackServer server;
  HttpRequest request;
  QByteArray body;
  bool isDone = false, isFailed = false;
};
}  // namespace

TEST_F(Http, PostsXml) {
  server.answer = LoopbackServer::page("<r/>");
  request.post(server.url("/web/CheckUser.do"), "<ROOT>\u00e9</ROOT>", done, failed);
  ASSERT_TRUE(waitFor([&] { return isDone; }));
  EXPECT_EQ(body, "<r/>");
  EXPECT_TRUE(server.received.startsWith("POST /web/CheckUser.do HTTP/1.1\r\n"));
  EXPECT_TRUE(server.received.contains("Content-Type: text/xml\r\n"));
  // The one character between the tags must go out as the two bytes of its UTF-8 form.
  EXPECT_TRUE(server.received.endsWith("\r\n\r\n<ROOT>\xc3\xa9</ROOT>"));
}

// Whoever has paid before the connection broke must not pay again.
TEST_F(Http, APostIsSentOnce) {
  request.post(server.url(), "<buy/>", done, failed);
  ASSERT_TRUE(waitFor([&] { return isFailed; }));
  // Gives a repeated request time to reach the server before they are counted.
  settle();
  EXPECT_EQ(server.received.count("POST"), 1);
}

TEST_F(Http, TellsWholeAnswersFromFailures) {
  const QByteArray whole = LoopbackServer::page("0123456789");
  // Good means a success status and a whole body. Chopping 3 bytes leaves 7 of the 10 announced,
  // which is a failure even though the status is 200. A redirect is reported as a failure and not
  // followed.
  const struct {
    const char* what;
    QByteArray answer;
    bool isGood;
  } cases[] = {
      {"whole", whole, true},
      {"no body", LoopbackServer::page("", "204 No Content"), true},
      {"body cut off", whole.chopped(3), false},
      {"chunks", "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n3\r\nabc\r\n0\r\n\r\n", true},
      {"not found", LoopbackServer::page("sorry", "404 Not Found"), false},
      {"moved", "HTTP/1.1 302 Found\r\nLocation: /x\r\nContent-Length: 0\r\n\r\n", false},
      {"not modified", LoopbackServer::page("", "304 Not Modified"), false},
      {"no web server", "220 ready for mail\r\n", false},
      {"nothing", "", false},
  };
  for (const auto& [what, answer, isGood] : cases) {
    server.answer = answer;
    EXPECT_EQ(get(), isGood) << what;
  }
  // These cannot be fetched at all, yet the failure has to wait until get() has returned, so that
  // callers need not expect a callback in the middle of their own call.
  for (const QString url : {"", "nonsense", "file:///etc/hostname", "http://127.0.0.1:1/"}) {
    isFailed = false;
    request.get(url, done, failed);
    EXPECT_FALSE(isFailed) << "an answer inside the call";
    EXPECT_TRUE(waitFor([&] { return isFailed; })) << url.toStdString();
  }
}

TEST_F(Http, NeverOpensAFileOfTheDevice) {
  const QTemporaryDir folder;
  const QString pipe = folder.filePath("pipe");  // whoever opens it waits for ever
  ASSERT_EQ(mkfifo(pipe.toLocal8Bit().constData(), 0600), 0);
  request.get("file://" + pipe, done, failed);
  EXPECT_TRUE(waitFor([&] { return isFailed; }));
}

TEST_F(Http, TakesNoMoreThanWhatWasAskedForMayHave) {
  // 17 MiB is over what a get or a post may receive by default. The same answer passes once the
  // last argument raises the limit to 20 MiB.
  server.answer = LoopbackServer::page(QByteArray(17 << 20, 'x'));
  EXPECT_FALSE(get());
  request.get(server.url(), done, failed, {}, 20 << 20);  // a package
  EXPECT_TRUE(waitFor([&] { return isDone; }));
  isFailed = false;
  request.post(server.url(), "<r/>", done, failed);
  EXPECT_TRUE(waitFor([&] { return isFailed; }));
}

TEST_F(Http, GivesUpAfterThirtySecondsOfSilence) {
  Clock::ByHand clock;
  server.staysOpen = true;
  constexpr qint64 kMuch = 100'000;  // with less here, it would be asked for once more
  // The last 5 bytes of the announced body never come and the connection stays open, so only the
  // timeout can end this request.
  server.answer = LoopbackServer::page(QByteArray(kMuch + 5, 'x')).chopped(5);
  qint64 arrived = 0, size = 0;
  request.get(server.url(), done, failed, [&](qint64 received, qint64 total) {
    arrived = received;
    size = total;
  });
  // The 30 seconds count from the last arrival. 29 000 ms pass before the bytes come and 29 999
  // after them, 58 999 in all, without a failure; one more millisecond ends it.
  clock.advance(29'000);
  ASSERT_TRUE(waitFor([&] { return arrived == kMuch; }));
  EXPECT_EQ(size, kMuch + 5);
  clock.advance(29'999);
  EXPECT_FALSE(isFailed);
  clock.advance(1);
  EXPECT_TRUE(isFailed);
}

TEST_F(Http, GivesUpAServerThatTrickles) {
  Clock::ByHand clock;
  server.staysOpen = true;
  constexpr int kMuch = 100'000;
  // The missing 1000 bytes are more than will trickle in: 1200 seconds at one byte every 20 make
  // 60, so the body never becomes whole.
  server.answer = LoopbackServer::page(QByteArray(kMuch + 1000, 'x')).chopped(1000);
  qint64 arrived = 0;
  // Lets a byte arrive every 20 seconds.
  const auto secondsUntilFailure = [&](auto hasArrived) {
    isFailed = false;
    const int before = server.requests;
    EXPECT_TRUE(waitFor([&] { return server.requests > before; }));
    int seconds = 0;
    // The second condition keeps a request that never fails from looping for ever; 3600 would then
    // come back and miss the expected value.
    for (; !isFailed && seconds < 3600; seconds += 20) {
      for (QTcpSocket* socket : server.findChildren<QTcpSocket*>()) socket->write("x");
      // The byte must be noticed before time moves on, or two steps of 20 seconds would add up to
      // more than 30 of silence. In the first step the expected size is 100 000 + 0 + 1.
      hasArrived(kMuch + seconds / 20 + 1);
      clock.advance(20'000);
    }
    return seconds;
  };
  // No silence reaches 30 seconds here, so what ends the requests is a limit on their whole
  // duration: 120 seconds for a post, 1200 for a get.
  request.post(server.url(), "<r/>", done, failed);
  EXPECT_EQ(secondsUntilFailure([](int) { settle(); }), 120);
  request.get(server.url(), done, failed, [&](qint64 received, qint64) { arrived = received; });
  EXPECT_EQ(secondsUntilFailure([&](int bytes) { waitFor([&] { return arrived >= bytes; }); }), 1200)
      << "files may be large, and lines slow";
  EXPECT_FALSE(isDone);
}

TEST_F(Http, WaitingForAFreeConnectionIsNoSilence) {
  Clock::ByHand clock;
  server.staysOpen = true;
  constexpr int kAtOnce = 6;
  // One more than may be under way to a server at once, so the seventh has to wait for a
  // connection.
  HttpRequest requests[kAtOnce + 1];
  int failures = 0;
  for (HttpRequest& each : requests) each.post(server.url(), "<r/>", {}, [&] { ++failures; });
  ASSERT_TRUE(waitFor([&] { return server.requests == kAtOnce; }));
  settle();
  clock.advance(30'000);
  // The seventh is as old as the others but has not failed, because its 30 seconds begin only when
  // it is sent.
  EXPECT_EQ(failures, kAtOnce);
  ASSERT_TRUE(waitFor([&] { return server.requests == kAtOnce + 1; }));
  settle();
  clock.advance(30'000);
  EXPECT_EQ(failures, kAtOnce + 1);
}

TEST_F(Http, WhoWantsTheSameFileMeanwhileSharesIt) {
  server.answer = LoopbackServer::page("rose");
  std::vector<HttpRequest> others(50);
  int answers = 0;
  for (HttpRequest& other : others)
    other.get(server.url(), [&](const QByteArray& file) { answers += file == "rose"; }, {});
  // Gives up 25 of the 50. The transfer they share must go on for the rest, and the server must
  // see a single request.
  for (size_t i = 0; i < others.size(); i += 2) others[i].cancel();
  EXPECT_TRUE(waitFor([&] { return answers == 25; }));
  EXPECT_EQ(server.requests, 1);
  EXPECT_TRUE(get());
  EXPECT_EQ(server.requests, 2) << "later it is fetched anew";
}

TEST_F(Http, WhoAsksAgainAfterSilenceGetsANewAnswer) {
  Clock::ByHand clock;
  server.staysOpen = true;
  HttpRequest other;
  // Asks again from within its own failure, while the shared transfer is just ending. This has to
  // start a new transfer; joining the old one would leave it without an answer.
  request.get(server.url(), done, [&] { request.get(server.url(), done, failed); });
  other.get(server.url(), done, failed);
  // Small steps with pauses let each repeated request really reach the server before the clock
  // moves on. Leaving the loop takes a final failure, from other or from the second asking.
  while (!isFailed) {
    settle(5);
    clock.advance(3000);
  }
  server.answer = LoopbackServer::page("here");
  EXPECT_TRUE(waitFor([&] { return isDone; }));
}

// At a table everybody asks for his files in the first second.
TEST_F(Http, FilesThatHangAreAskedForAgain) {
  constexpr int kAtOnce = 6;
  // A file can hang in two ways: nothing comes at all, or 2 of 4 announced bytes come and then
  // silence.
  for (const QByteArray beginning : {"", "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nro"}) {
    Clock::ByHand clock;
    server.staysOpen = true;
    server.answer = beginning;
    const int before = server.requests;
    // Twelve requests for six addresses: numbers 0 and 6 share a file, 1 and 7 the next, and so
    // on. Only six go out, and they take up all connections, so other has to wait.
    HttpRequest requests[2 * kAtOnce], other;
    int answers = 0;
    const auto count = [&](const QByteArray& file) { answers += file == "rose"; };
    for (HttpRequest& each : requests)
      each.get(server.url('/' + QString::number((&each - requests) % kAtOnce)), count, failed);
    ASSERT_TRUE(waitFor([&] { return server.requests == before + kAtOnce; }));
    other.get(server.url("/other"), count, failed);
    settle();
    int asked = kAtOnce;
    for (const int silence : {3000, 6000}) {
      server.answer = "";
      // One millisecond short of the limit nothing may be repeated. The next one brings six new
      // requests, so asked goes from 6 to 12 after 3 seconds and to 18 after 6 more.
      clock.advance(silence - 1);
      settle();
      EXPECT_EQ(server.requests, before + asked);
      clock.advance(1);
      asked += kAtOnce;
      ASSERT_TRUE(waitFor([&] { return server.requests == before + asked; }));
      settle();
    }
    clock.advance(29'999);
    EXPECT_FALSE(isFailed) << "the last ones have their own time";
    server.answer = LoopbackServer::page("rose");
    // Answers on every connection still open, whichever attempt it belongs to. Each file must be
    // counted once for each of its two takers, which with other makes 13.
    for (QTcpSocket* connection : server.findChildren<QTcpSocket*>()) connection->write(server.answer);
    EXPECT_TRUE(waitFor([&] { return answers == 2 * kAtOnce + 1; }));
    // The extra one is other, which could be sent only after a connection became free.
    EXPECT_EQ(server.requests, before + asked + 1);
    // Attempts that are no longer needed must not linger and hold connections.
    EXPECT_TRUE(waitFor([] { return HttpRequest::underWay() == 0; }));
  }
}

TEST_F(Http, AServerThatIsAwayIsSoonAskedOnceOnly) {
  Clock::ByHand clock;
  server.staysOpen = true;
  const auto requestsUntilFailure = [&] {
    const int before = server.requests;
    isFailed = false;
    request.get(server.url(), done, failed);
    while (!isFailed) {
      settle(5);
      clock.advance(3000);
    }
    return server.requests - before;
  };
  // The first request and two repeats. Each failure in a row counts against the server, and after
  // four of them a single attempt has to do; one success restores the repeats.
  EXPECT_EQ(requestsUntilFailure(), 3);
  for (int i = 0; i < 3; ++i) requestsUntilFailure();
  EXPECT_EQ(requestsUntilFailure(), 1);
  server.answer = LoopbackServer::page("here");
  EXPECT_TRUE(get());
  server.answer = "";
  EXPECT_EQ(requestsUntilFailure(), 3) << "it has been there again";
}

TEST_F(Http, WhatCallbacksHoldEndsWithTheRequest) {
  server.staysOpen = true;
  auto held = std::make_shared<int>();
  // Watches the value without keeping it alive, so it expires when the last callback holding a
  // copy is destroyed.
  const std::weak_ptr<int> life = held;
  HttpRequest other;
  other.get(server.url(), done, failed);
  request.get(
      server.url(), [held](const QByteArray&) {}, [held] {});
  held.reset();
  EXPECT_FALSE(life.expired());
  // Only this taker leaves the shared transfer. Its callbacks must be freed at once and not when
  // the file arrives for the other.
  request.cancel();
  EXPECT_TRUE(life.expired()) << "though others still wait for that file";
}

TEST_F(Http, GivenUpRequestsCallNobody) {
  server.answer = LoopbackServer::page("late");
  const auto wronglyDone = [this](const QByteArray&) { isFailed = true; };
  request.get(server.url(), wronglyDone, failed);
  request.cancel();
  // Not cancelled this time: get() below starts anew on the same object, and that alone must
  // silence this one.
  request.get(server.url(), wronglyDone, failed);
  EXPECT_TRUE(get());
  EXPECT_FALSE(isFailed);
}

// At whatever moment that happens, the server can be reached afterwards.
TEST_F(Http, GivenUpRequestsLeaveTheirConnectionsFree) {
  QThread thread;  // where the server answers at its own pace
  LoopbackServer far;
  far.answer = LoopbackServer::page(QByteArray(4000, 'x'));
  // Asked for before the move, as the server belongs to the other thread afterwards.
  const QString url = far.url();
  far.moveToThread(&thread);
  thread.start();
  for (int i = 0; i < 5000; ++i) {
    i % 2 ? request.get(url, done, failed) : request.post(url, "<x/>", done, failed);
    // Each request is given up by the next one after 0 to 590 microseconds: round 59 waits 590,
    // round 60 none. This spreads the moment over connecting, sending and receiving, for posts and
    // gets in turn.
    const QDeadlineTimer end(std::chrono::microseconds(i % 60 * 10));
    do QCoreApplication::processEvents();
    while (!end.hasExpired());
  }
  // One of the many may have succeeded, so the flag is cleared. If given-up requests still held
  // connections, this last one would wait in vain.
  isDone = false;
  request.get(url, done, failed);
  EXPECT_TRUE(waitFor([&] { return isDone; }));
  // The thread must have ended before far and thread are destroyed; destroying a running QThread
  // aborts the program.
  thread.quit();
  thread.wait();
}

TEST_F(Http, AnsweredOnesMayAskAgainOrEnd) {
  server.answer = LoopbackServer::page("x");
  auto other = std::make_unique<HttpRequest>();
  int answers = 0;
  // The answer's callback starts a new request on the very object that is calling it, and the
  // progress callback of that one destroys the object. Neither may be followed by a use of what is
  // gone.
  other->get(server.url(),
             [&](const QByteArray&) {
               ++answers;
               other->get(server.url(), {}, {}, [&](qint64, qint64) { other.reset(); });
             },
             {});
  EXPECT_TRUE(waitFor([&] { return !other; }));
  EXPECT_EQ(answers, 1);
}

// The leak check at the end of this program sees what becomes of it.
TEST_F(Http, ARequestMayOutliveTheApplication) {
  // Static, so it is destroyed after main() has returned, with its request still open.
  static HttpRequest last;
  auto* const silent = new LoopbackServer;
  // The application deletes its children, so the server needs no delete here and lives on after
  // the test.
  silent->setParent(QCoreApplication::instance());
  silent->staysOpen = true;
  last.get(
      silent->url(), [](const QByteArray&) {}, [] {});
  // Makes sure the request is really under way when the test ends, not merely planned.
  EXPECT_TRUE(waitFor([&] { return silent->requests > 0; }));
}
