/*
 * Checks the sounds that the program carries as resources against the code that draws them and the
 * tables that time them. Recording turns a WAV file into samples and measures length, peak and the
 * first loud moment, while momentOf looks up in the table of motions when something is seen. Added
 * to a sound's delay, the loud moment must meet the seen one. Music is drawn anew in the tests and
 * checked for its names, its independence of the locale and its seam.
 */
#include <QFile>
#include <QProcess>
#include <QRegularExpression>
#include <QTemporaryDir>
#include <QtEndian>
#include <algorithm>
#include <clocale>
#include <cmath>
#include <optional>

#include "art/sounds/Sounds.h"
#include "rules/util/KillGameConst.h"
#include "rules/util/KillRenWuConstant.h"
#include "testing.h"

namespace {
struct Recording {
  explicit Recording(const QByteArray& wav) {
    // Expects 16-bit samples right behind a header of 44 bytes. Anything else leaves the samples
    // empty and channels and rate at 1, so that the length is 0 and not a division by zero.
    if (!wav.startsWith("RIFF") || wav.size() <= 44) return;
    channels = qFromLittleEndian<quint16>(wav.data() + 22);
    rate = int(qFromLittleEndian<quint32>(wav.data() + 24));
    // A single byte left over at the end is ignored. Dividing by 32768 brings the samples into the
    // range from -1 to just below 1.
    for (qsizetype i = 44; i + 1 < wav.size(); i += 2)
      samples.push_back(qFromLittleEndian<qint16>(wav.data() + i) / 32768.0);
  }
  // The samples of the channels alternate, so 88200 of them in two channels at a rate of 44100
  // last 1000 ms.
  double milliseconds() const { return samples.size() * 1000.0 / channels / rate; }
  double peak() const {
    double peak = 0;
    for (const double sample : samples) peak = std::max(peak, std::abs(sample));
    return peak;
  }
  // In seconds: when it gets half as loud as it ever is.
  double firstLoudMoment() const {
    // The length of a window of 5 ms over all channels. A single sample would say little about
    // loudness, as it may lie anywhere in a wave.
    const size_t step = rate * channels / 200;
    std::vector<double> powers;
    for (size_t start = 0; start < samples.size(); start += step) {
      double power = 0;
      for (size_t i = start; i < std::min(start + step, samples.size()); ++i)
        power += samples[i] * samples[i];
      powers.push_back(power);
    }
    // Power grows with the square of the amplitude, so half as loud means a quarter of the power.
    const double half = *std::ranges::max_element(powers) / 4;
    // The number of the window divided by 200 gives seconds: window 30 begins at 0.15.
    return (std::ranges::find_if(powers, [=](double power) { return power > half; }) - powers.begin()) /
           200.0;
  }
  int channels = 1, rate = 1;
  std::vector<double> samples;
};

Recording carried(const QString& name) {
  QFile file(":/sounds/" + name + ".wav");
  return Recording(file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray());
}
// In seconds: when a motion does something for the first time; none when it never does.
std::optional<double> momentOf(int motion, const QString& act) {
  QFile table(":/motions.tsv");
  if (!table.open(QIODevice::ReadOnly)) return {};
  // The tab behind the number keeps motion 60 from finding the line of 601. Between the act and
  // its time no semicolon, @ or line break may stand, or the time of another act would be taken.
  // The act becomes part of the pattern as it is, so it must be plain words.
  const QRegularExpression call("^" + QString::number(motion) + "\\t.*[\\t ]" + act + "[^;@\\n]* @(\\d+)",
                                QRegularExpression::MultilineOption);
  const QRegularExpressionMatch found = call.match(QString::fromUtf8(table.readAll()));
  // The table counts in frames, 24 to the second: @48 is 2.0 seconds.
  return found.hasMatch() ? std::optional(found.captured(1).toInt() / 24.0) : std::nullopt;
}
}  // namespace

TEST(CarriedSounds, HitWhenItIsSeen) {
  // Each sound with the words by which the table of motions names what is seen at its loud moment.
  const std::pair<const char*, const char*> hits[] = {{"BecomeThunderSound", "lightning"},
                                                      {"VoteSound", "hammer"},
                                                      {"KillSound", "wolf"},
                                                      {"SniperShotSound", "shot"},
                                                      {"TerroristExplodeSound", "explodes"},
                                                      {"MissFireSound", "missed"},
                                                      {"KidnapperKillSound", "sack"},
                                                      {"GuardFireSound", "fires"},
                                                      {"GuardFire3Sound", "fires"},
                                                      {"GuardEattenSound", "bite"},
                                                      {"CowboyAttackSound", "shot"},
                                                      {"CowboySelfFireSound", "struck"},
                                                      {"GuardSniperSound", "shield"},
                                                      {"GuardCowboyAttackSound", "shot"},
                                                      {"GuardKillSound", "wolf"},
                                                      {"GuardGuardSound", "missed"},
                                                      {"GuardInjectSound", "needle"},
                                                      {"GuardSGrendSound", "gas"},
                                                      {"GuardGasSound", "bottle"},
                                                      {"GuardVinemagicSound", "shield"},
                                                      {"GuardDreadwindSound", "shield"},
                                                      {"TerroristRollBombSound", "rolls away"},
                                                      {"ZombieBiteSound", "bite"},
                                                      {"ZombieEattenSound", "bite"},
                                                      {"GlassBreakSound", "bottle"},
                                                      {"NaughtykidBornSound", "burst"},
                                                      {"GiftBaoZhuReceiveSound", "bangs"},
                                                      {"GiftErTiJiaoReceiveSound", "explodes"}};
  for (const auto& [name, act] : hits) {
    const double loud = carried(name).firstLoudMoment();
    int motions = 0;
    // From the number of a motion to the milliseconds after which the sound starts in it. One
    // sound can serve several motions.
    const auto& delays = KillRenWuConstant::getRenWuSoundPropertyObjBySoundName(name)->delays;
    for (auto delay = delays.begin(); delay != delays.end(); ++delay) {
      const std::optional<double> seen = momentOf(delay.key(), act);
      if (!seen) continue;  // over a pig or dung the same present looks different
      ++motions;
      // A delay of 1500 ms and a loud moment at 0.25 s fit an act at frame 42, since 42 / 24 =
      // 1.75. The tolerance is little more than one frame.
      EXPECT_NEAR(delay.value() / 1000.0 + loud, *seen, 0.05) << name << " of " << delay.key();
    }
    // Without this, a misspelled act would match no motion and pass without a single comparison.
    EXPECT_GT(motions, 0) << name;
  }
}

TEST(CarriedSounds, AreDrawnAlikeByEveryProcess) {
  for (const char* name : {"KillSound", "GiftBaoZhuReceiveSound"}) {
    QFile file(":/sounds/" + QString(name) + ".wav");
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    // Compared byte for byte, so anything that changes from run to run, such as the order of a
    // QHash, would show.
    EXPECT_TRUE(file.readAll() == drawSound(name)) << name;
  }
}

TEST(CarriedSounds, AreAsLongAsTheirPlayTimes) {
  int motionSounds = 0;
  for (const QString& name : effectNames()) {
    const Recording sound = carried(name);
    // Has to end the test, because the last sample is read below.
    ASSERT_FALSE(sound.samples.empty()) << name.toStdString();
    const auto* property = KillRenWuConstant::getRenWuSoundPropertyObjBySoundName(name);
    // Sounds that belong to no motion have no property and so no play time to compare with. They
    // are still checked for loudness and their end.
    motionSounds += property != nullptr;
    if (property) {
      EXPECT_NEAR(sound.milliseconds(), property->playTime, 0.1) << name.toStdString();
    }
    EXPECT_GT(sound.peak(), 0.1) << name.toStdString();
    // At most 0.71 of the full range, which leaves about 3 dB of room when several sounds are
    // mixed.
    EXPECT_LE(sound.peak(), 0.71) << name.toStdString();
    EXPECT_LT(std::abs(sound.samples.back()), 0.01) << name.toStdString() << " ends with a click";
  }
  EXPECT_EQ(motionSounds, 48);
  EXPECT_TRUE(effectNames().contains("FireworksSound") && effectNames().contains("BtnSoundResource"));
}

TEST(MusicTracks, ExistForEveryScene) {
  QStringList wanted;
  // Four scenes with a day and a night each give eight names.
  for (const int scene : {0, 4, 5, 12}) {
    for (const int phase : {KillGameConst::GAME_STATUS_SPEAK_VOTE, KillGameConst::GAME_STATUS_NIGHT})
      wanted += KillGameConst::getBGSoundNameByCurrentBGId(scene, phase);
  }
  QStringList tracks = musicNames();
  wanted.sort();
  tracks.sort();
  // Equal after sorting means that no track is missing, none is left over, and no two of these
  // scenes share one.
  EXPECT_EQ(tracks, wanted);
}

TEST(MusicTracks, SoundTheSameInEveryCountry) {
  // Drawn before the locale is changed, as the measure for the second drawing.
  const QByteArray track = drawSound("Night2.0BGSound");
  // Copied into a string, because a later call of setlocale may overwrite the text it returned.
  const std::string locale = std::setlocale(LC_NUMERIC, nullptr);
  const QTemporaryDir folder;  // few machines have this locale
  QProcess::execute("localedef", {"-i", "de_DE", "-f", "UTF-8", folder.filePath("de_DE.UTF-8")});
  // Makes the C library look for locales in the temporary folder. It is only needed during the
  // next call and is removed right after it.
  qputenv("LOCPATH", folder.path().toUtf8());
  const bool isGerman = std::setlocale(LC_NUMERIC, "de_DE.UTF-8");
  qunsetenv("LOCPATH");
  if (!isGerman) GTEST_SKIP() << "this machine cannot make a German locale";
  // Makes sure that the decimal comma is really in force, or the comparison below would prove
  // nothing.
  ASSERT_STREQ(std::localeconv()->decimal_point, ",");
  EXPECT_TRUE(drawSound("Night2.0BGSound") == track);
  // The locale belongs to the whole process and would otherwise stay German for the tests that
  // follow.
  std::setlocale(LC_NUMERIC, locale.c_str());
}

TEST(MusicTracks, JoinTheirOwnBeginning) {
  const Recording track(drawSound("Night2.0BGSound"));
  ASSERT_EQ(track.channels, 2);
  EXPECT_GE(track.milliseconds(), 30'000);
  EXPECT_LE(track.milliseconds(), 60'000);
  const auto& samples = track.samples;
  // The music is repeated, so its end must run into its beginning without a jump that could be
  // heard. The last two samples are the two channels of the last moment, and each is compared with
  // the first sample of its own channel.
  EXPECT_LT(std::abs(samples[samples.size() - 2] - samples[0]), 0.03);
  EXPECT_LT(std::abs(samples[samples.size() - 1] - samples[1]), 0.03);
  // A name without a track gives no bytes at all, not a silent file.
  EXPECT_EQ(drawSound("Night3.0BGSound"), QByteArray());
}
