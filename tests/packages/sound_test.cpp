#include "platform/core/Sound.h"
#include "testing.h"

#include <QFile>
#include <QTemporaryDir>
#include <QtEndian>

#include "loopback.h"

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

// Silent MP3 frames of 26 milliseconds.
QByteArray music(int frames) {
  const QByteArray frame = QByteArray("\xFF\xFB\x90\x00", 4) + QByteArray(413, '\0');
  return frame.repeated(frames);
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
  const Sound::Channel first = Sound::playMusic(music(2000), 20);
  EXPECT_TRUE(Sound::isPlaying(first));
  const Sound::Channel second = Sound::playMusic(music(4), 2);
  EXPECT_FALSE(Sound::isPlaying(first));
  EXPECT_TRUE(Sound::isPlaying(second));
  EXPECT_TRUE(waitFor([&] { return !Sound::isPlaying(second); }));
}

TEST_F(SoundTest, TakesOnlyMp3ForMusic) {
  const QByteArray title = QByteArray("ID3\x04\0\0\0\0\x01\x02", 10) + QByteArray(130, 'x');
  EXPECT_NE(Sound::playMusic(title + music(3), 1), 0);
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
  for (const char* name : {"Absent", "Broken", "", "../Short", "/etc/passwd"})
    EXPECT_EQ(Sound::play(name), 0) << name;
  Sound::stop(0);
  Sound::stop(12345);
  Sound::setVolume(12345, 1);
  EXPECT_FALSE(Sound::isPlaying(12345));
}
