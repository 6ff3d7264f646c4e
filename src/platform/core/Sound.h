#pragma once
// The mixer. Sounds are found by name among those the application and its packages carry, or come as
// downloaded music. A missing name is silence, never an error. The device opens with the first sound; without
// one, sounds pass silently. Nothing ends with a click: all that stops fades out quickly.
//
// Many seats may do the same at once, so of equal sounds that begin together only one is heard, and different
// ones share the loudness.
#include <QByteArray>
#include <QString>
#include <functional>

class Sound {
 public:
  using Channel = int;  // never used twice; 0: nothing plays

  // Opens the device in the background, so that the first sound need not wait for it.
  static void prepare();

  // Where else sounds lie, besides carried/sounds/ of the application and its packages.
  static void addFolder(const QString& folder);

  // `onFinished` is called later when the sound has ended by itself.
  static Channel play(const QString& name, std::function<void()> onFinished = {});
  // One piece of music at a time: a new one follows when the old has faded out. Only MP3, for it may come
  // from anywhere.
  static Channel playMusic(const QByteArray& track, int times);
  static void stop(Channel channel);
  // 0 to 1. At 0 a sound goes on silently, while music waits; both still count as playing.
  static void setVolume(Channel channel, double volume, double seconds = 0.125);
  static bool isPlaying(Channel channel);
  static void stopAll();
  // While the application is in the background, all goes on silently.
  static void setSilent(bool isSilent);
};
