#pragma once
// The mixer. Sounds are found by name among those the application and its packages carry, or come as
// downloaded music. A missing name is silence, never an error. The device opens with the first sound; without
// one, sounds pass silently.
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
  // One piece of music at a time: a new one ends the old. Only MP3, for it may come from anywhere.
  static Channel playMusic(const QByteArray& track, int times);
  static void stop(Channel channel);
  static void setVolume(Channel channel, double volume);  // 0 to 1; at 0 it goes on silently
  static bool isPlaying(Channel channel);
  static void stopAll();
};
