#include "platform/core/Sound.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <QCoreApplication>
#include <QFile>
#include <QHash>
#include <QtEndian>
#include <algorithm>
#include <array>
#include <atomic>
#include <future>

namespace {

constexpr int kRate = 44100, kStereo = 2, kBufferedSamples = 1024;
constexpr int kChannels = 128;     // of the mixer; eighteen seats may sound three times at once
constexpr int kMusic = kChannels;  // its place after the mixer's channels

QStringList& folders() {
  static QStringList folders{":/sounds"};
  return folders;
}

// The length of the MP3 frame at the beginning, or 0.
qsizetype frameLength(QByteArrayView bytes) {
  constexpr int kVersion1 = 3, kVersion2 = 2, kLayer3 = 1;
  constexpr int kKilobits[][16] = {{0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320, 0},
                                   {0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160, 0}};
  constexpr int kRates[] = {44100, 48000, 32000, 0};
  if (bytes.size() < 4) return 0;
  const quint32 head = qFromBigEndian<quint32>(bytes.data());
  const int version = head >> 19 & 3, rate = kRates[head >> 10 & 3];
  const int kilobits = kKilobits[version != kVersion1][head >> 12 & 15];
  if (head >> 21 != 0x7FF || (head >> 17 & 3) != kLayer3 || version == 1 || !rate || !kilobits) return 0;
  const int padding = head >> 9 & 1;
  return version == kVersion1 ? 144000 * kilobits / rate + padding
                              : 72000 * kilobits / (rate / (version == kVersion2 ? 2 : 4)) + padding;
}

// Two frames in a row, behind what names title and composer.
bool isMp3(QByteArrayView track) {
  constexpr qsizetype kTagHead = 10;
  if (track.startsWith("ID3") && track.size() > kTagHead) {
    qsizetype size = 0;
    for (int i = 6; i < kTagHead; ++i) size = size << 7 | (track[i] & 0x7F);
    track = track.sliced(std::min(kTagHead + size, track.size()));
  }
  const qsizetype first = frameLength(track);
  return first > 0 && first < track.size() && frameLength(track.sliced(first)) > 0;
}

// Lives from the first sound to the end of the application.
class Mixer : public QObject {
 public:
  static Mixer& get() {
    prepare();
    mixer_->opening_.wait();
    return *mixer_;
  }
  static void prepare() {
    if (!mixer_) mixer_ = new Mixer;
  }

  Sound::Channel play(const QString& name, std::function<void()> onFinished) {
    Mix_Chunk* sound = find(name);
    const int place = sound ? freePlace() : -1;
    if (place < 0) return 0;
    const Sound::Channel channel = occupy(place, std::move(onFinished));
    Mix_Volume(place, MIX_MAX_VOLUME);
    if (Mix_PlayChannel(place, sound, 0) < 0) places_.remove(channel);
    return places_.contains(channel) ? channel : 0;
  }

  Sound::Channel playMusic(const QByteArray& track, int times) {
    places_.remove(channels_[kMusic]);
    endMusic();
    if (!isMp3(track)) return 0;
    track_ = track;  // the mixer reads it bit by bit while it plays
    // Left to guess, it would try decoders that damaged files bring down.
    music_ = Mix_LoadMUSType_RW(SDL_RWFromConstMem(track_.constData(), int(track_.size())), MUS_MP3, 1);
    if (!music_) return 0;
    const Sound::Channel channel = occupy(kMusic, {});
    Mix_VolumeMusic(MIX_MAX_VOLUME);
    if (Mix_PlayMusic(music_, times) < 0) places_.remove(channel);
    return places_.contains(channel) ? channel : 0;
  }

  void stop(Sound::Channel channel) {
    const auto playing = places_.constFind(channel);
    if (playing == places_.constEnd()) return;
    const int place = playing->number;
    places_.erase(playing);
    place == kMusic ? endMusic() : void(Mix_HaltChannel(place));
  }

  void setVolume(Sound::Channel channel, double volume) {
    const auto playing = places_.constFind(channel);
    if (playing == places_.constEnd()) return;
    const int loudness = int(std::clamp(volume, 0.0, 1.0) * MIX_MAX_VOLUME);
    playing->number == kMusic ? Mix_VolumeMusic(loudness) : Mix_Volume(playing->number, loudness);
  }

  bool isPlaying(Sound::Channel channel) const { return places_.contains(channel); }

  void stopAll() {
    const QList<Sound::Channel> channels = places_.keys();
    for (Sound::Channel channel : channels) stop(channel);
  }

 private:
  struct Place {
    int number;
    std::function<void()> onFinished;
  };

  Mixer() : QObject(QCoreApplication::instance()), opening_(std::async(std::launch::async, open)) {}

  ~Mixer() override {
    opening_.wait();
    Mix_ChannelFinished(nullptr);
    Mix_HookMusicFinished(nullptr);
    stopAll();
    endMusic();
    for (Mix_Chunk* sound : std::as_const(sounds_)) Mix_FreeChunk(sound);
    Mix_CloseAudio();
    mixer_ = nullptr;
  }

  static void open() {
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    const auto openDevice = [] {
      return Mix_OpenAudio(kRate, MIX_DEFAULT_FORMAT, kStereo, kBufferedSamples) == 0;
    };
    if (!openDevice()) {  // there is none: the sounds pass silently
      SDL_QuitSubSystem(SDL_INIT_AUDIO);
      SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE);
      openDevice();
    }
    Mix_AllocateChannels(kChannels);
    Mix_ChannelFinished([](int place) { mixer_->finishedLater(place); });
    Mix_HookMusicFinished([] { mixer_->finishedLater(kMusic); });
  }

  // Called by the mixer's own thread, or inside a stop.
  void finishedLater(int place) {
    const Sound::Channel channel = channels_[place];
    QMetaObject::invokeMethod(
        this, [this, channel] { finished(channel); }, Qt::QueuedConnection);
  }

  void finished(Sound::Channel channel) {
    const auto playing = places_.find(channel);
    if (playing == places_.end()) return;  // stopped
    const std::function<void()> onFinished = std::move(playing->onFinished);
    places_.erase(playing);
    if (onFinished) onFinished();
  }

  Sound::Channel occupy(int place, std::function<void()> onFinished) {
    channels_[place] = ++lastChannel_;
    places_.insert(lastChannel_, {place, std::move(onFinished)});
    return lastChannel_;
  }

  int freePlace() const {
    std::array<bool, kChannels + 1> taken{};
    for (const Place& place : places_) taken[place.number] = true;
    const auto free = std::find(taken.begin(), taken.end() - 1, false);
    return free == taken.end() - 1 ? -1 : int(free - taken.begin());
  }

  // Sounds are short and come again and again, so they are kept as they are played.
  Mix_Chunk* find(const QString& name) {
    if (name.contains('/')) return nullptr;
    if (const auto known = sounds_.constFind(name); known != sounds_.constEnd()) return *known;
    for (const QString& folder : std::as_const(folders())) {
      for (const char* ending : {".ogg", ".wav"}) {
        QFile file(folder + '/' + name + ending);
        if (!file.open(QIODevice::ReadOnly)) continue;
        const QByteArray bytes = file.readAll();
        Mix_Chunk* sound = Mix_LoadWAV_RW(SDL_RWFromConstMem(bytes.constData(), int(bytes.size())), 1);
        if (sound) return *sounds_.insert(name, sound);
      }
    }
    return nullptr;  // not kept: a package loaded later may bring it
  }

  void endMusic() {
    if (!music_) return;
    Mix_HaltMusic();
    Mix_FreeMusic(music_);
    music_ = nullptr;
  }

  static inline Mixer* mixer_ = nullptr;
  std::future<void> opening_;
  QHash<QString, Mix_Chunk*> sounds_;
  Mix_Music* music_ = nullptr;
  QByteArray track_;
  QHash<Sound::Channel, Place> places_;  // of all that plays
  Sound::Channel lastChannel_ = 0;
  std::array<std::atomic<Sound::Channel>, kChannels + 1> channels_{};  // the last of each place
};

}  // namespace

void Sound::prepare() { Mixer::prepare(); }
void Sound::addFolder(const QString& folder) { folders() += folder; }

Sound::Channel Sound::play(const QString& name, std::function<void()> onFinished) {
  return Mixer::get().play(name, std::move(onFinished));
}

Sound::Channel Sound::playMusic(const QByteArray& track, int times) {
  return Mixer::get().playMusic(track, times);
}

void Sound::stop(Channel channel) {
  if (channel) Mixer::get().stop(channel);
}

void Sound::setVolume(Channel channel, double volume) {
  if (channel) Mixer::get().setVolume(channel, volume);
}

bool Sound::isPlaying(Channel channel) { return channel && Mixer::get().isPlaying(channel); }
void Sound::stopAll() { Mixer::get().stopAll(); }
