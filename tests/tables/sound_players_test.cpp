/*
 * Checks when SoundTimeHelper starts and stops the sounds of figures, gifts and music by reading a
 * list of what was played. Playing appends a row, and the place of that row is the channel that
 * stopping and setting the volume refer to. The figures' sounds run by a clock moved by hand,
 * while music comes from a loopback server that the test answers when it wants to. The list is
 * shared, so both fixtures clear it first.
 */
#include "loopback.h"
#include "rules/sound/SoundTimeHelper.h"
#include "testing.h"

// This program brings its own mixer, which only writes down what it is told. The linker prefers it to the
// real one.
namespace {
struct Play {
  QString name;  // music: its bytes
  qint64 start = 0;
  int times = 1;
  double volume = 1;
  qint64 end = -1;  // when it was stopped
};
QList<Play> plays;  // a channel is its place, from 1

// Nothing ends by itself here: a sound counts as sounding until it is stopped, however short the
// real one is.
QStringList sounding() {
  QStringList names;
  for (const Play& play : std::as_const(plays)) {
    if (play.end < 0) names += play.name;
  }
  return names;
}
}  // namespace

// The callback is dropped, so nobody is told of a sound's end. The channel is the size after
// appending, which leaves 0 free to mean none.
Sound::Channel Sound::play(const QString& name, std::function<void()>) {
  plays.append({name, Clock::now()});
  return int(plays.size());
}
Sound::Channel Sound::playMusic(const QByteArray& track, int times) {
  plays.append({track, Clock::now(), times});
  return int(plays.size());
}
void Sound::stop(Channel channel) {
  // A second stop keeps the first end, on which the tests of the times rely.
  if (channel && plays[channel - 1].end < 0) plays[channel - 1].end = Clock::now();
}
void Sound::setVolume(Channel channel, double volume, double) {
  if (channel) plays[channel - 1].volume = volume;
}
void Sound::stopAll() {
  for (int channel = 1; channel <= plays.size(); ++channel) stop(channel);
}

namespace {
struct FigureSounds : testing::Test {
  FigureSounds() { plays.clear(); }
  Clock::ByHand clock;
  // Has to stand after the clock: members are initialized in this order, and the start is read
  // from the clock moved by hand.
  const qint64 start = Clock::now();
  SoundTimeHelper table{true};
};

struct Music : testing::Test {
  Music() {
    plays.clear();
    server.staysOpen = true;
    table.initSoundHelper(server.url(""));
  }
  // Runs before the members are destroyed, so the music is stopped while the table and the server
  // still exist.
  ~Music() override { table.stopBGSound(); }

  // The server keeps requests waiting until they are answered here.
  void answer(const QByteArray& page) {
    // Every open connection gets the same page, so a test should have only one request waiting.
    for (QTcpSocket* socket : server.findChildren<QTcpSocket*>()) {
      socket->write(page);
      socket->disconnectFromHost();
    }
  }
  void play(const QString& name, const QByteArray& track) {
    const int before = server.requests;
    table.playBGSound(name);
    // Waits for a new request, so this helper only suits music that has not been kept from an
    // earlier download. It thereby also proves that the server was asked.
    ASSERT_TRUE(waitFor([&] { return server.requests > before; }));
    answer(LoopbackServer::page(track));
    ASSERT_TRUE(waitFor([&] { return sounding() == QStringList(track); }));
  }

  LoopbackServer server;
  SoundTimeHelper table{true};
};
}  // namespace

TEST_F(FigureSounds, StartInTimeAndEndWithTheLastOfTheList) {
  table.playRenWuSoundByChairId(17, 601);  // the shot would sound 133 ms longer than the last of the list
  clock.advance(10000);
  ASSERT_EQ(plays.size(), 3);
  const std::pair<const char*, int> starts[] = {
      {"MissFireSound", 1667}, {"SniperShotSound", 3042}, {"DeadSound", 3875}};
  for (int i = 0; i < 3; ++i) {
    EXPECT_EQ(plays[i].name, starts[i].first);
    // Allows a start from 0 to 20 ms after the planned time, but none before it.
    EXPECT_NEAR(plays[i].start - start, starts[i].second + 10, 10);
    // All three end together with the last sound. Left alone, the shot would go on until 4831 +
    // 133 = 4964.
    EXPECT_NEAR(plays[i].end - start, 4831 + 10, 10);
  }
}

TEST_F(FigureSounds, BelongToTheirSeats) {
  table.playRenWuSoundByChairId(0, 301);
  table.playRenWuSoundByChairId(1, 901);
  // Chairs run from 0 to 17, and these are the nearest numbers outside. They must neither play
  // anything nor stop the sounds of others.
  for (const int noChair : {-1, 18}) {
    table.playRenWuSoundByChairId(noChair, 301);
    table.stopAndClearRenWuSoundListByChairId(noChair);
  }
  table.playRenWuSoundByChairId(2, 1);  // a silent motion
  clock.advance(1300);
  EXPECT_EQ(sounding(), QStringList({"KidnapperKillSound", "KillSound"}));
  table.stopAndClearRenWuSoundListByChairId(1);
  EXPECT_EQ(sounding(), QStringList({"KillSound"}));
  table.stopAndClearAllRenWuSoundList();
  clock.advance(10000);
  EXPECT_EQ(sounding(), QStringList());
  // No further sound has begun in the ten seconds since: clearing also drops those that were still
  // to come.
  EXPECT_EQ(plays.size(), 2);
}

TEST_F(FigureSounds, OnlyBeginWhileTheSwitchIsOn) {
  table.playRenWuSoundByChairId(3, 101);
  table.playGiftSound("FireworksSound");
  // The switch is asked when a motion is ordered, not when its sounds are due. The vote of chair 3
  // therefore still sounds, and nothing ordered from here on does.
  table.soundOpenFlg = false;
  table.playRenWuSoundByChairId(4, 101);
  table.playGiftSound("FireworksSound");
  table.playBGSound("Day2.0BGSound");
  clock.advance(1000);
  EXPECT_EQ(sounding(), QStringList({"FireworksSound", "VoteSound"}));
  table.stopAllSound();
  EXPECT_EQ(sounding(), QStringList());
}

TEST_F(Music, IsFetchedOnceAndPlaysTwentyTimes) {
  play("Day2.0BGSound", "day");
  EXPECT_TRUE(server.received.startsWith(
      "GET /web/resources/images/MirbMobileEN/GameSound/BGSound/Day2.0BGSound.mp3 "));
  EXPECT_EQ(plays[0].times, 20);
  table.playBGSound("Day2.0BGSound");
  EXPECT_EQ(plays.size(), 1) << "it goes on";

  play("Night2.0BGSound", "night");
  // Played without waiting for the server, as the track was kept from the first time. The number
  // of requests stays at 2.
  table.playBGSound("Day2.0BGSound");
  EXPECT_EQ(sounding(), QStringList("day"));
  EXPECT_EQ(server.requests, 2);
  table.playBGSound("");
  EXPECT_EQ(sounding(), QStringList());
}

TEST_F(Music, BeginsAnewAfterAMute) {
  play("Day6.0BGSound", "six");
  table.muteBGSound();
  EXPECT_EQ(plays[0].volume, 0);
  EXPECT_EQ(sounding(), QStringList("six"));
  // Muted music still sounds at volume 0, yet the same name must not be taken for music that
  // simply goes on. It gets a new channel at full volume, and the old one is stopped.
  table.playBGSound("Day6.0BGSound");
  EXPECT_EQ(plays.size(), 2);
  EXPECT_EQ(plays[1].volume, 1);
  EXPECT_GE(plays[0].end, 0);
}

TEST_F(Music, DownloadsFinishAfterAMuteButNotAfterAStop) {
  table.playBGSound("Night6.0BGSound");
  ASSERT_TRUE(waitFor([&] { return server.requests == 1; }));
  table.muteBGSound();
  answer(LoopbackServer::page("muted"));
  // Gives a wrongly started track the chance to show up before the list is checked.
  settle();
  EXPECT_EQ(plays.size(), 0);
  table.playBGSound("Night6.0BGSound");
  // The download was finished in silence and kept, so the music begins at once.
  EXPECT_EQ(sounding(), QStringList("muted"));

  table.playBGSound("Night8.0BGSound");
  ASSERT_TRUE(waitFor([&] { return server.requests == 2; }));
  table.stopBGSound();
  answer(LoopbackServer::page("stopped"));
  settle();
  play("Night8.0BGSound", "again");  // asks the server once more
}

TEST_F(Music, TriesAgainAfterAFailure) {
  table.playBGSound("Day8.0BGSound");
  ASSERT_TRUE(waitFor([&] { return server.requests == 1; }));
  answer(LoopbackServer::page("", "404 Not Found"));
  settle();
  // The failure must not be kept as if it were a track, for this asks the server again.
  play("Day8.0BGSound", "eight");
}
