/*
 * Plays sounds through SDL's disk driver, which writes the mixed output to a file, and judges them
 * by the samples found there. tone() and music() build the input, SetUp() stores the tones as
 * files for Sound to find by name, and hear() waits until enough new output has been written and
 * returns it. Sound and the output file are shared by all tests here, so TearDown() stops whatever
 * still plays.
 */
#include "platform/core/Sound.h"
#include "testing.h"

#include <QFile>
#include <QTemporaryDir>
#include <QtEndian>
#include <algorithm>
#include <cmath>

#include "loopback.h"
#include "platform/core/Clock.h"

namespace {

// A WAV file with one channel and one byte per sample, so 30 milliseconds are 240 bytes of sound.
QByteArray tone(int milliseconds) {
  const quint32 rate = 8000, size = rate * milliseconds / 1000;
  // The four dots keep the place of the length, which is known only at the end.
  QByteArray wave("RIFF....WAVEfmt ");
  const auto number = [&](auto value) {
    // WAV numbers are little-endian, and the type passed in decides how many bytes are written.
    value = qToLittleEndian(value);
    wave.append(reinterpret_cast<const char*>(&value), sizeof(value));
  };
  number(quint32(16));
  number(quint16(1));
  number(quint16(1));
  number(rate);
  number(rate);
  number(quint16(1));
  number(quint16(8));
  wave += "data";
  number(size);
  // Samples of 8 bits have their zero at 128. 0x90 is 144, and 16 / 128 gives the 0.125 of kTone.
  // The level never changes, so a step in the output comes from starting, stopping or mixing.
  wave += QByteArray(size, '\x90');
  // RIFF counts what follows its first 8 bytes: 276 for a tone of 240 bytes, which has 44 bytes
  // before it.
  qToLittleEndian(quint32(wave.size() - 8), wave.data() + 4);
  return wave;
}

// Silent MP3 frames of 26 milliseconds.
QByteArray music(int frames) {
  // The length is given because the head contains a zero byte, where a plain string would end.
  const QByteArray frame = QByteArray("\xFF\xFB\x90\x00", 4) + QByteArray(413, '\0');
  return frame.repeated(frames);
}

constexpr double kTone = 0.125;  // how loud it is

class SoundTest : public testing::Test {
 protected:
  // What would be heard goes into a file.
  static void SetUpTestSuite() {
    static const QTemporaryDir folder;
    heard_.setFileName(folder.filePath("heard"));
    // SDL reads these when it opens the sound device, so they must be set before the first sound
    // is played.
    qputenv("SDL_AUDIODRIVER", "disk");
    qputenv("SDL_DISKAUDIOFILE", heard_.fileName().toLocal8Bit());
  }
  void SetUp() override {
    // Only Short ends by itself within a test; the other tones last a minute. Broken begins like a
    // WAV file but is none.
    for (const auto& [name, bytes] : {std::pair("Short", tone(30)),
                                      {"Long", tone(60000)},
                                      {"Other", tone(60000)},
                                      {"Third", tone(60000)},
                                      {"Broken", "RIFFnoise"}}) {
      QFile file(folder_.filePath(QString(name) + ".wav"));
      ASSERT_TRUE(file.open(QIODevice::WriteOnly));
      file.write(bytes);
    }
    Sound::addFolder(folder_.path());
  }
  void TearDown() override { Sound::stopAll(); }

  // The left channel from now on.
  static std::vector<double> hear(int milliseconds) {
    constexpr int kFrame = 2 * sizeof(qint16), kRate = 44100;
    // Starts at a whole frame of 4 bytes, else left and right could be mixed up. 100 milliseconds
    // are 4410 frames or 17640 bytes. Time is thus measured in sound written, however slow the
    // machine is.
    const qint64 from = heard_.size() / kFrame * kFrame, bytes = qint64(milliseconds) * kRate / 1000 * kFrame;
    EXPECT_TRUE(waitFor([=] { return heard_.size() >= from + bytes; }));
    EXPECT_TRUE(heard_.open(QIODevice::ReadOnly) && heard_.seek(from));
    const QByteArray samples = heard_.read(bytes);
    heard_.close();
    std::vector<double> left;
    for (qsizetype i = 0; i + kFrame <= samples.size(); i += kFrame)
      left.push_back(qFromLittleEndian<qint16>(samples.data() + i) / 32768.0);
    return left;
  }
  // A click is a jump between two neighbouring samples, so this finds the worst one.
  static double biggestStep(const std::vector<double>& samples) {
    double most = 0;
    for (size_t i = 1; i < samples.size(); ++i) most = std::max(most, std::abs(samples[i] - samples[i - 1]));
    return most;
  }

  static inline QFile heard_;
  QTemporaryDir folder_;
};

}  // namespace

TEST_F(SoundTest, TellsWhenASoundHasEnded) {
  int finished = 0;
  const Sound::Channel channel = Sound::play("Short", [&] { ++finished; });
  EXPECT_TRUE(Sound::isPlaying(channel));
  // The callback does not come from within play(), only once events are handled.
  EXPECT_EQ(finished, 0);
  EXPECT_TRUE(waitFor([&] { return finished == 1; }));
  EXPECT_FALSE(Sound::isPlaying(channel));
}

TEST_F(SoundTest, PlaysMoreThanEighteenSeatsNeed) {
  int finished = 0;
  std::vector<Sound::Channel> channels;
  // Even numbers are Short and odd ones Long, 27 of each, so 27 callbacks are due below.
  for (int i = 0; i < 3 * 18; ++i)
    channels.push_back(Sound::play(i % 2 ? "Long" : "Short", [&] { ++finished; }));
  for (Sound::Channel channel : channels) EXPECT_TRUE(Sound::isPlaying(channel));

  // A stopped sound tells nothing, and its channel is never mistaken for a later one.
  Sound::stop(channels[1]);
  const Sound::Channel next = Sound::play("Long");
  // The second stop uses an outdated channel and must not hit the sound that has just begun.
  Sound::stop(channels[1]);
  EXPECT_TRUE(Sound::isPlaying(next));
  EXPECT_TRUE(waitFor([&] { return finished == 27; }));
  Sound::stopAll();
  for (Sound::Channel channel : channels) EXPECT_FALSE(Sound::isPlaying(channel));
  // A callback that stopAll() had wrongly left in the queue would arrive here and be counted.
  QCoreApplication::processEvents();
  EXPECT_EQ(finished, 27);
}

// A present for everybody starts at every seat.
TEST_F(SoundTest, EqualSoundsThatBeginTogetherAreHeardOnce) {
  std::vector<Sound::Channel> seats;
  int finished = 0;
  {
    // The clock stands still in this block, so all 36 sounds begin at the same moment.
    const Clock::ByHand together;
    for (int seat = 0; seat < 18; ++seat) seats.push_back(Sound::play("Long"));
    // Heard once or not, each of them still has to report its own end.
    for (int seat = 0; seat < 18; ++seat) Sound::play("Short", [&] { ++finished; });
  }
  EXPECT_TRUE(waitFor([&] { return finished == 18; }));
  // Lets the short tone die away before the measuring starts.
  hear(100);
  // Two different sounds began together, so each is divided by the root of 2: 0.125 becomes about
  // 0.088. Eighteen separate long tones would add up to far more.
  EXPECT_NEAR(std::ranges::max(hear(100)), kTone / std::sqrt(2), 0.005);

  // Who leaves takes only his own sound along, and nothing stops with a click.
  std::vector<double> heard;
  for (int seat = 0; seat < 17; ++seat) Sound::stop(seats[seat]);
  heard = hear(200);
  // Cutting the tone off at once would be a step of 0.088, so this holds only if it fades.
  EXPECT_LT(biggestStep(heard), 0.01);
  EXPECT_NEAR(heard.back(), kTone / std::sqrt(2), 0.005);
  Sound::stop(seats[17]);
  heard = hear(200);
  EXPECT_LT(biggestStep(heard), 0.01);
  EXPECT_EQ(heard.back(), 0);
}

TEST_F(SoundTest, DifferentSoundsThatBeginTogetherShareTheLoudness) {
  {
    const Clock::ByHand together;
    Sound::play("Long");
    Sound::play("Other");
  }
  hear(150);
  // Two tones of about 0.088 make 0.177.
  EXPECT_NEAR(hear(50).back(), 2 * kTone / std::sqrt(2), 0.005);
  Sound::play("Third");
  hear(150);
  // The third began later and alone, so it comes in at its full 0.125 and leaves the others as
  // they were: about 0.302.
  EXPECT_NEAR(hear(50).back(), 2 * kTone / std::sqrt(2) + kTone, 0.005);
}

TEST_F(SoundTest, SilentMusicWaits) {
  const Sound::Channel channel = Sound::playMusic(music(20), 1);  // half a second
  Sound::setVolume(channel, 0);
  // Twice as long as the piece, which would have ended by now had it gone on at volume 0.
  hear(1000);
  EXPECT_TRUE(Sound::isPlaying(channel));
  Sound::setVolume(channel, 1);
  EXPECT_TRUE(waitFor([&] { return !Sound::isPlaying(channel); }));
}

TEST_F(SoundTest, SilentSoundsGoOn) {
  bool finished = false;
  const Sound::Channel channel = Sound::play("Short", [&] { finished = true; });
  // Unlike music, a sound at volume 0 runs on to its end, and whoever waits for its callback gets
  // it.
  Sound::setVolume(channel, 0);
  EXPECT_TRUE(Sound::isPlaying(channel));
  EXPECT_TRUE(waitFor([&] { return finished; }));
}

TEST_F(SoundTest, PlaysOnePieceOfMusic) {
  // About 52 seconds long, so it is the second piece that ends it.
  const Sound::Channel first = Sound::playMusic(music(2000), 20);
  EXPECT_TRUE(Sound::isPlaying(first));
  const Sound::Channel second = Sound::playMusic(music(4), 2);
  EXPECT_FALSE(Sound::isPlaying(first));
  EXPECT_TRUE(Sound::isPlaying(second));
  EXPECT_TRUE(waitFor([&] { return !Sound::isPlaying(second); }));
}

TEST_F(SoundTest, TakesOnlyMp3ForMusic) {
  // An ID3 head of 10 bytes gives its length in four bytes of 7 bits each: 1 * 128 + 2 = 130, just
  // the text that follows.
  const QByteArray title = QByteArray("ID3\x04\0\0\0\0\x01\x02", 10) + QByteArray(130, 'x');
  EXPECT_NE(Sound::playMusic(title + music(3), 1), 0);
  // A title has to end within the data and be followed by music, and a single frame is not enough:
  // another must come right behind it.
  const std::pair<const char*, QByteArray> others[] = {
      {"nothing", ""},
      {"text", "no music"},
      {"another format", tone(1000)},
      {"a title", title},
      {"a title that promises more", "ID3\x04" + QByteArray(6, '\x7F') + music(3)},
      {"one frame", music(1)},
      {"half a head", music(1) + "\xFF\xFB"},
      {"noise behind a frame", music(1) + tone(1000)},
  };
  for (const auto& [what, bytes] : others) EXPECT_EQ(Sound::playMusic(bytes, 1), 0) << what;
}

TEST_F(SoundTest, UnknownAndBrokenSoundsAreSilence) {
  // The last two try to leave the folder. Such names give channel 0, like any unknown sound.
  for (const char* name : {"Absent", "Broken", "", "../Short", "/etc/passwd"})
    EXPECT_EQ(Sound::play(name), 0) << name;
  // Callers may pass on a 0 from play(), or a channel long gone, without asking first.
  Sound::stop(0);
  Sound::stop(12345);
  Sound::setVolume(12345, 1);
  EXPECT_FALSE(Sound::isPlaying(12345));
}

TEST_F(SoundTest, TheBackgroundIsSilentAndSoundsGoOn) {
  int finished = 0;
  const Sound::Channel channel = Sound::play("Long");
  Sound::setSilent(true);
  Sound::play("Short", [&] { ++finished; });
  hear(100);
  // The tone lies above zero throughout, so the maximum alone shows whether any of it gets
  // through.
  EXPECT_EQ(std::ranges::max(hear(100)), 0);
  // Short has run to its end unheard, and its callback came all the same.
  EXPECT_EQ(finished, 1);
  EXPECT_TRUE(Sound::isPlaying(channel));
  Sound::setSilent(false);
  hear(100);
  EXPECT_GT(std::ranges::max(hear(100)), 0.05);
}

// A device at rest takes nothing, and what is played next loses neither its beginning nor its end.
TEST_F(SoundTest, RestsBetweenSounds) {
  for (int times = 0; times < 3; ++times) {
    Clock::ByHand time;
    const Sound::Channel channel = Sound::play("Short");
    EXPECT_TRUE(waitFor([=] { return !Sound::isPlaying(channel); }));
    hear(50);  // its end is still on the way
    qint64 size = -1;
    EXPECT_TRUE(waitFor([&] {
      time.advance(5000);
      settle(100);
      return std::exchange(size, heard_.size()) == size;
    }));
    Sound::play("Short");
    const std::vector<double> heard = hear(150);
    const auto isHeard = [](double sample) { return sample > kTone / 2; };
    // 30 milliseconds are 1323 samples. The 30 to spare are for the edges, where the level passes
    // through half the loudness.
    EXPECT_NEAR(double(std::ranges::count_if(heard, isHeard)), 0.030 * 44100, 30);
    // It has to begin within 3072 samples, about 70 milliseconds. With its 1323 samples it then
    // still fits into the 6615 that were heard.
    EXPECT_LT(std::ranges::find_if(heard, isHeard) - heard.begin(), 3 * 1024);
  }
}
