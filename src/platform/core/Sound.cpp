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
#include <cmath>
#include <future>
#include <map>
#include <memory>
#include <span>
#include <vector>

#include "platform/core/Clock.h"

namespace {

constexpr int kRate = 44100, kStereo = 2, kBufferedSamples = 1024;
constexpr int kChannels = 128;     // of the mixer; eighteen seats may sound three times at once
constexpr int kMusic = kChannels;  // its place after the mixer's channels
constexpr double kEffectFade = 0.04, kMusicFade = 0.125;  // seconds; music fades out and in
constexpr int kFaded = 100;              // milliseconds until a stopped effect is surely silent
constexpr qint64 kKeptSounds = 3 << 20;  // bytes; a long one takes 1 MB, and 4 ms to decode again
constexpr int kTogether = 60;            // milliseconds within which sounds begin together
constexpr int kRest = 2000;              // milliseconds after the last sound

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

// A loudness that moves softly. The application sets the goal, the mixer's own thread goes there.
class Fader {
 public:
  void begin(double level) {
    goal_ = level_ = float(level);
    isHeard_ = false;
  }
  void go(double goal, double seconds) {
    seconds_ = float(seconds);
    goal_ = float(goal);
    if (!isHeard_) level_ = float(goal);
  }
  bool isSilent() const { return level_ == 0 && goal_ == 0; }

  float after(double seconds) {
    const float goal = goal_, most = float(seconds) / seconds_;
    return level_ = level_ + std::clamp(goal - level_, -most, most);
  }
  void apply(std::span<qint16> samples) {
    isHeard_ = true;
    const float goal = goal_, most = 1 / (seconds_ * kRate * kStereo);
    float level = level_;
    if (level == 1 && goal == 1) return;
    for (qint16& sample : samples) {
      level += std::clamp(goal - level, -most, most);
      sample = qint16(level * sample);
    }
    level_ = level;
  }

 private:
  std::atomic<float> goal_ = 0, level_ = 0, seconds_ = 1;
  std::atomic<bool> isHeard_ = true;
};

// Lives from the first sound to the end of the application.
class Mixer : public QObject {
 public:
  static Mixer& get() {
    prepare();
    mixer_->opening_.wait();
    mixer_->wake();
    return *mixer_;
  }
  static void prepare() {
    if (!mixer_) mixer_ = new Mixer;
  }

  Sound::Channel play(const QString& name, std::function<void()> onFinished) {
    Mix_Chunk* sound = find(name);
    const int number = sound ? freeNumber() : -1;
    if (number < 0) return 0;
    const Sound::Channel heard = heardInstead(sound), channel = ++lastChannel_;
    places_[channel] = {number, std::move(onFinished), sound, Clock::now(), heard};
    if (!heard) shareLoudness();
    faders_[number].begin(places_[channel].loudness());
    Mix_RegisterEffect(
        number,
        [](int, void* part, int bytes, void* fader) {
          static_cast<Fader*>(fader)->apply({static_cast<qint16*>(part), bytes / sizeof(qint16)});
        },
        nullptr, &faders_[number]);
    channels_[number] = channel;
    if (Mix_PlayChannel(number, sound, 0) >= 0) return channel;
    channels_[number] = 0;
    Mix_UnregisterAllEffects(number);
    places_.erase(channel);
    return 0;
  }

  Sound::Channel playMusic(const QByteArray& track, int times) {
    std::erase_if(places_, [](const auto& place) { return place.second.number == kMusic; });
    fadeMusic(0, kMusicFade);
    next_ = isMp3(track) ? std::make_unique<Music>(track, times) : nullptr;
    if (!next_ || !next_->decoder) return 0;
    next_->channel = ++lastChannel_;
    places_[lastChannel_] = {kMusic};
    return lastChannel_;
  }

  void stop(Sound::Channel channel) {
    const auto playing = places_.find(channel);
    if (playing == places_.end()) return;
    const Place place = std::move(playing->second);
    places_.erase(playing);
    silence(place);
    Sound::Channel heir = 0;  // an equal sound that was not heard because of this one
    for (auto& [other, follower] : places_) {
      if (follower.heardInstead != channel) continue;
      follower.heardInstead = heir;
      if (heir) continue;
      heir = other;
      follower.share = place.share;
      faders_[follower.number].go(follower.loudness(), kEffectFade);
    }
  }

  void setVolume(Sound::Channel channel, double volume, double seconds) {
    const auto playing = places_.find(channel);
    if (playing == places_.end()) return;
    Place& place = playing->second;
    place.volume = std::clamp(volume, 0.0, 1.0);
    if (place.number != kMusic) return faders_[place.number].go(place.loudness(), seconds);
    if (!music_ || music_->channel != channel) return;  // it will begin like this
    if (place.volume > 0) Mix_ResumeMusic();
    fadeMusic(place.volume, seconds);
  }

  void setSilent(bool isSilent) { all_.go(isSilent ? 0 : 1, kEffectFade); }

  bool isPlaying(Sound::Channel channel) const { return places_.contains(channel); }

  void stopAll() {
    for (const auto& [channel, place] : std::exchange(places_, {})) silence(place);
  }

 private:
  struct Place {
    int number;
    std::function<void()> onFinished = {};
    Mix_Chunk* sound = nullptr;
    qint64 start = 0;
    Sound::Channel heardInstead = 0;  // an equal sound that began just before
    double share = 1, volume = 1;

    double loudness() const { return heardInstead ? 0 : share * volume; }
  };

  struct Music {
    Music(const QByteArray& bytes, int playTimes) : track(bytes), times(playTimes) {
      // Left to guess, it would try decoders that damaged files bring down.
      decoder = Mix_LoadMUSType_RW(SDL_RWFromConstMem(track.constData(), int(track.size())), MUS_MP3, 1);
    }
    ~Music() { Mix_FreeMusic(decoder); }
    Music(const Music&) = delete;
    Music& operator=(const Music&) = delete;

    const QByteArray track;  // the mixer reads it bit by bit while it plays
    const int times;
    Mix_Music* decoder;
    Sound::Channel channel = 0;
  };

  Mixer()
      : QObject(QCoreApplication::instance()), opening_(std::async(std::launch::async, [this] { open(); })) {
    rest_.once(kRest);
  }

  ~Mixer() override {
    opening_.wait();
    wake();
    Mix_ChannelFinished(nullptr);
    Mix_HookMusicFinished(nullptr);
    Mix_SetPostMix(nullptr, nullptr);
    Mix_HaltChannel(-1);
    music_.reset();
    next_.reset();
    for (Mix_Chunk* sound : std::as_const(sounds_)) Mix_FreeChunk(sound);
    Mix_CloseAudio();
    mixer_ = nullptr;
  }

  void open() {
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    SDL_SetMainReady();  // phones ask: the main function is ours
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
    all_.begin(1);
    Mix_SetPostMix(
        [](void* mixer, Uint8* mixed, int bytes) {
          static_cast<Mixer*>(mixer)->all_.apply({reinterpret_cast<qint16*>(mixed), bytes / sizeof(qint16)});
          static_cast<Mixer*>(mixer)->turnMusic(bytes);
          static_cast<Mixer*>(mixer)->isResting_.wait(true);
        },
        this);
  }

  // Between sounds the mixer's thread stands still in its last silent buffer. It holds the mixer's lock
  // there, so whoever calls the mixer wakes it first.
  void wake() {
    isResting_ = false;
    isResting_.notify_one();
    rest_.once(kRest);
  }
  void rest() {
    opening_.wait();
    const bool isMusicHeard = Mix_PlayingMusic() && !Mix_PausedMusic();
    if (isMusicHeard || !isSilenceTold_ || Mix_Playing(-1) > 0) return rest_.once(kRest);
    isResting_ = true;
  }

  // Called by the mixer's own thread, or inside a stop.
  void finishedLater(int number) {
    const Sound::Channel channel = channels_[number].exchange(0);
    QMetaObject::invokeMethod(
        this, [this, channel] { finished(channel); }, Qt::QueuedConnection);
  }

  void finished(Sound::Channel channel) {
    const auto playing = places_.find(channel);
    if (playing == places_.end()) return;  // stopped
    const std::function<void()> onFinished = std::move(playing->second.onFinished);
    places_.erase(playing);
    if (onFinished) onFinished();
  }

  int freeNumber() const {
    std::array<bool, kChannels + 1> taken{};
    for (const auto& [channel, place] : places_) taken[place.number] = true;
    for (int number = 0; number < kChannels; ++number)
      if (!taken[number] && !channels_[number]) return number;  // nor does one fade out there
    return -1;
  }

  static bool isNew(const Place& place) { return place.sound && Clock::now() - place.start < kTogether; }

  Sound::Channel heardInstead(const Mix_Chunk* sound) const {
    for (const auto& [channel, place] : places_) {
      const Sound::Channel heard = place.heardInstead ? place.heardInstead : channel;
      if (place.sound == sound && isNew(place) && places_.contains(heard)) return heard;
    }
    return 0;
  }

  // Between all that are heard and have just begun.
  void shareLoudness() {
    std::vector<Place*> beginning;
    for (auto& [channel, place] : places_)
      if (isNew(place) && !place.heardInstead) beginning.push_back(&place);
    for (Place* place : beginning) {
      place->share = std::min(place->share, 1 / std::sqrt(double(beginning.size())));
      faders_[place->number].go(place->loudness(), kEffectFade);
    }
  }

  void silence(const Place& place) {
    if (place.number == kMusic) return fadeMusic(0, kMusicFade);
    faders_[place.number].go(0, kEffectFade);
    Mix_ExpireChannel(place.number, kFaded);
  }

  void fadeMusic(double volume, double seconds) {
    musicFader_.go(volume, seconds);
    isSilenceTold_ = volume > 0;
  }

  // On the mixer's thread, after each buffer.
  void turnMusic(int bytes) {
    const float level = musicFader_.after(double(bytes) / (kRate * kStereo * sizeof(qint16)));
    Mix_VolumeMusic(int(level * MIX_MAX_VOLUME));
    if (level > 0 || isSilenceTold_.exchange(true)) return;
    QMetaObject::invokeMethod(
        this, [this] { musicIsSilent(); }, Qt::QueuedConnection);
  }

  // Now it can wait, or make room for the next.
  void musicIsSilent() {
    wake();
    if (!musicFader_.isSilent()) return;  // it has been turned up since
    if (music_ && places_.contains(music_->channel)) return Mix_PauseMusic();
    music_ = std::move(next_);
    if (!music_ || !places_.contains(music_->channel)) return;
    const double volume = places_[music_->channel].volume;
    channels_[kMusic] = music_->channel;
    if (Mix_PlayMusic(music_->decoder, music_->times) < 0) return finishedLater(kMusic);
    if (volume > 0) return fadeMusic(volume, kMusicFade);
    Mix_PauseMusic();
  }

  // Sounds are short and come again and again, so the latest are kept as they are played.
  Mix_Chunk* find(const QString& name) {
    if (name.contains('/')) return nullptr;
    played_.removeOne(name);
    if (!sounds_.contains(name)) makeRoom();
    played_ += name;
    if (const auto known = sounds_.constFind(name); known != sounds_.constEnd()) return *known;
    for (const QString& folder : std::as_const(folders())) {
      for (const char* ending : {".ogg", ".wav"}) {
        QFile file(folder + '/' + name + ending);
        if (!file.open(QIODevice::ReadOnly)) continue;
        const QByteArray bytes = file.readAll();
        Mix_Chunk* sound = Mix_LoadWAV_RW(SDL_RWFromConstMem(bytes.constData(), int(bytes.size())), 1);
        if (!sound) continue;
        // Decoding needs more room than what comes out.
        if (void* samples = SDL_realloc(sound->abuf, std::max(sound->alen, 1u)))
          sound->abuf = static_cast<Uint8*>(samples);
        return *sounds_.insert(name, sound);
      }
    }
    return nullptr;  // not kept: a package loaded later may bring it
  }

  void makeRoom() {
    qint64 bytes = 0;
    for (const Mix_Chunk* sound : std::as_const(sounds_)) bytes += sound->alen;
    for (qsizetype i = 0; i < played_.size() && bytes > kKeptSounds;) {
      Mix_Chunk* sound = sounds_.value(played_[i]);
      bool isHeard = false;
      for (int number = 0; number < kChannels; ++number)
        isHeard |= Mix_Playing(number) && Mix_GetChunk(number) == sound;
      if (isHeard) {
        ++i;
        continue;
      }
      if (sound) bytes -= sound->alen, Mix_FreeChunk(sound);
      sounds_.remove(played_.takeAt(i));
    }
  }

  static inline Mixer* mixer_ = nullptr;
  QHash<QString, Mix_Chunk*> sounds_;
  QStringList played_;  // the latest last
  std::unique_ptr<Music> music_, next_;
  std::map<Sound::Channel, Place> places_;  // of all that plays, in the order of their beginning
  Sound::Channel lastChannel_ = 0;
  std::array<std::atomic<Sound::Channel>, kChannels + 1> channels_{};  // what sounds at each number
  std::array<Fader, kChannels> faders_;
  Fader musicFader_, all_;
  std::atomic<bool> isSilenceTold_ = true, isResting_ = false;
  Timer rest_{[this] { rest(); }};
  std::future<void> opening_;  // needs all the others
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

void Sound::setVolume(Channel channel, double volume, double seconds) {
  if (channel) Mixer::get().setVolume(channel, volume, seconds);
}

bool Sound::isPlaying(Channel channel) { return channel && Mixer::get().isPlaying(channel); }
void Sound::stopAll() { Mixer::get().stopAll(); }
void Sound::setSilent(bool isSilent) { Mixer::get().setSilent(isSilent); }
