#include "rules/sound/GameSoundHelper.h"

#include <QHash>
#include <map>

#include "platform/core/Http.h"
#include "platform/core/Sound.h"
#include "rules/util/KillGameConst.h"

namespace {
constexpr int kTimes = 20;     // then it is silent until another track is wanted
constexpr double kMuting = 1;  // seconds, under the words of the game's end

struct Music {
  QString cdnUrl;
  QHash<QString, QByteArray> tracks;
  std::map<QString, HttpRequest> downloads;
  QString name;
  bool isWanted = false;  // asked for and neither stopped nor muted since
  Sound::Channel channel = 0;

  void start() { channel = Sound::playMusic(tracks[name], kTimes); }
};

Music& music() {
  static Music music;
  return music;
}

void download(const QString& name) {
  const QString url = music().cdnUrl + KillGameConst::Mobile_BG_SOUND_PATH + name + ".mp3";
  const auto end = [name](const QByteArray* track) {
    Music& m = music();
    m.downloads.erase(name);
    const bool isAwaited = m.isWanted && m.name == name;
    if (track) m.tracks[name] = *track;
    if (track && isAwaited) m.start();
    if (!track && isAwaited) m.isWanted = false;  // the next request tries again
  };
  music().downloads[name].get(
      url, [end](const QByteArray& track) { end(&track); }, [end] { end(nullptr); });
}
}  // namespace

void GameSoundHelper::initSoundHelper(const QString& cdnUrl) { music().cdnUrl = cdnUrl; }

void GameSoundHelper::playBGSound(const QString& name) {
  Music& m = music();
  if (m.isWanted && m.name == name) return;
  stopBGSound();
  if (name.isEmpty()) return;
  m.name = name;
  m.isWanted = true;
  if (m.tracks.contains(name)) {
    m.start();
  } else if (!m.downloads.contains(name)) {  // one may go on from before a mute
    download(name);
  }
}

void GameSoundHelper::stopBGSound() {
  Music& m = music();
  Sound::stop(std::exchange(m.channel, 0));
  if (std::exchange(m.isWanted, false)) m.downloads.erase(m.name);
}

void GameSoundHelper::muteBGSound() {
  Sound::setVolume(music().channel, 0, kMuting);
  music().isWanted = false;
}
