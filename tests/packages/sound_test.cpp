#include "platform/core/Sound.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QTemporaryDir>
#include <QtEndian>

#include "../loopback.h"

namespace {

QByteArray tone(int milliseconds) {
  const quint32 rate = 8000, size = rate * milliseconds / 1000;
  QByteArray wave("RIFF....WAVEfmt ");
  const auto number = [&](auto value) {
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
  wave += QByteArray(size, '\x90');
  qToLittleEndian(quint32(wave.size() - 8), wave.data() + 4);
  return wave;
}

class SoundTest : public testing::Test {
 protected:
  void SetUp() override {
    for (const auto& [name, bytes] :
         {std::pair("Short", tone(30)), {"Long", tone(60000)}, {"Broken", "RIFFnoise"}}) {
      QFile file(folder_.filePath(QString(name) + ".wav"));
      ASSERT_TRUE(file.open(QIODevice::WriteOnly));
      file.write(bytes);
    }
    Sound::addFolder(folder_.path());
  }
  void TearDown() override { Sound::stopAll(); }

  QTemporaryDir folder_;
};

}  // namespace

TEST_F(SoundTest, TellsWhenASoundHasEnded) {
  int finished = 0;
  const Sound::Channel channel = Sound::play("Short", [&] { ++finished; });
  EXPECT_TRUE(Sound::isPlaying(channel));
  EXPECT_EQ(finished, 0);
  EXPECT_TRUE(waitFor([&] { return finished == 1; }));
  EXPECT_FALSE(Sound::isPlaying(channel));
}

TEST_F(SoundTest, PlaysMoreThanEighteenSeatsNeed) {
  int finished = 0;
  std::vector<Sound::Channel> channels;
  for (int i = 0; i < 3 * 18; ++i)
    channels.push_back(Sound::play(i % 2 ? "Long" : "Short", [&] { ++finished; }));
  for (Sound::Channel channel : channels) EXPECT_TRUE(Sound::isPlaying(channel));

  // A stopped sound tells nothing, and its channel is never mistaken for a later one.
  Sound::stop(channels[1]);
  const Sound::Channel next = Sound::play("Long");
  Sound::stop(channels[1]);
  EXPECT_TRUE(Sound::isPlaying(next));
  EXPECT_TRUE(waitFor([&] { return finished == 27; }));
  Sound::stopAll();
  for (Sound::Channel channel : channels) EXPECT_FALSE(Sound::isPlaying(channel));
  QCoreApplication::processEvents();
  EXPECT_EQ(finished, 27);
}

TEST_F(SoundTest, SilentSoundsGoOn) {
  bool finished = false;
  const Sound::Channel channel = Sound::play("Short", [&] { finished = true; });
  Sound::setVolume(channel, 0);
  EXPECT_TRUE(Sound::isPlaying(channel));
  EXPECT_TRUE(waitFor([&] { return finished; }));
}

TEST_F(SoundTest, PlaysOnePieceOfMusic) {
  const Sound::Channel first = Sound::playMusic(tone(60000), 20);
  EXPECT_TRUE(Sound::isPlaying(first));
  const Sound::Channel second = Sound::playMusic(tone(30), 2);
  EXPECT_FALSE(Sound::isPlaying(first));
  EXPECT_TRUE(Sound::isPlaying(second));
  EXPECT_TRUE(waitFor([&] { return !Sound::isPlaying(second); }));
  EXPECT_EQ(Sound::playMusic("no music", 1), 0);
}

TEST_F(SoundTest, UnknownAndBrokenSoundsAreSilence) {
  for (const char* name : {"Absent", "Broken", "", "../Short", "/etc/passwd"})
    EXPECT_EQ(Sound::play(name), 0) << name;
  Sound::stop(0);
  Sound::stop(12345);
  Sound::setVolume(12345, 1);
  EXPECT_FALSE(Sound::isPlaying(12345));
}
