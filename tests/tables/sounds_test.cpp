#include <QFile>
#include <QtEndian>
#include <cmath>

#include "art/sounds/Sounds.h"
#include "rules/util/KillGameConst.h"
#include "rules/util/KillRenWuConstant.h"
#include "testing.h"

namespace {
struct Recording {
  explicit Recording(const QByteArray& wav) {
    if (!wav.startsWith("RIFF") || wav.size() <= 44) return;
    channels = qFromLittleEndian<quint16>(wav.data() + 22);
    rate = int(qFromLittleEndian<quint32>(wav.data() + 24));
    for (qsizetype i = 44; i + 1 < wav.size(); i += 2)
      samples.push_back(qFromLittleEndian<qint16>(wav.data() + i) / 32768.0);
  }
  double milliseconds() const { return samples.size() * 1000.0 / channels / rate; }
  double peak() const {
    double peak = 0;
    for (const double sample : samples) peak = std::max(peak, std::abs(sample));
    return peak;
  }
  int channels = 1, rate = 1;
  std::vector<double> samples;
};

Recording carried(const QString& name) {
  QFile file(":/sounds/" + name + ".wav");
  return Recording(file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray());
}
}  // namespace

TEST(CarriedSounds, AreAsLongAsTheirPlayTimes) {
  int motionSounds = 0;
  for (const QString& name : effectNames()) {
    const Recording sound = carried(name);
    ASSERT_FALSE(sound.samples.empty()) << name.toStdString();
    const auto* property = KillRenWuConstant::getRenWuSoundPropertyObjBySoundName(name);
    motionSounds += property != nullptr;
    if (property) {
      EXPECT_NEAR(sound.milliseconds(), property->playTime, 0.1) << name.toStdString();
    }
    EXPECT_GT(sound.peak(), 0.1) << name.toStdString();
    EXPECT_LE(sound.peak(), 0.71) << name.toStdString();
    EXPECT_LT(std::abs(sound.samples.back()), 0.01) << name.toStdString() << " ends with a click";
  }
  EXPECT_EQ(motionSounds, 48);
  EXPECT_TRUE(effectNames().contains("FireworksSound") && effectNames().contains("BtnSoundResource"));
}

TEST(MusicTracks, ExistForEveryScene) {
  QStringList wanted;
  for (const int scene : {0, 4, 5, 12}) {
    for (const int phase : {KillGameConst::GAME_STATUS_SPEAK_VOTE, KillGameConst::GAME_STATUS_NIGHT})
      wanted += KillGameConst::getBGSoundNameByCurrentBGId(scene, phase);
  }
  QStringList tracks = musicNames();
  wanted.sort();
  tracks.sort();
  EXPECT_EQ(tracks, wanted);
}

TEST(MusicTracks, JoinTheirOwnBeginning) {
  const Recording track(drawSound("Night2.0BGSound"));
  ASSERT_EQ(track.channels, 2);
  EXPECT_GE(track.milliseconds(), 30'000);
  EXPECT_LE(track.milliseconds(), 60'000);
  const auto& samples = track.samples;
  EXPECT_LT(std::abs(samples[samples.size() - 2] - samples[0]), 0.03);
  EXPECT_LT(std::abs(samples[samples.size() - 1] - samples[1]), 0.03);
  EXPECT_EQ(drawSound("Night3.0BGSound"), QByteArray());
}
