#pragma once
// The mixer. Sounds are found by name among those the application carries, or come as downloaded bytes. A missing
// name or device is silence, never an error.
#include <QByteArray>
#include <QString>
#include <functional>

class Sound {
 public:
  using Channel = int;  // 0: nothing plays

  static void addFolder(const QString& folder);  // where carried sounds lie, also inside a package (":/...")
  static Channel play(const QString& name, std::function<void()> onFinished = {});
  static Channel playMusic(const QByteArray& track, int times);
  static void stop(Channel channel);
  static void setVolume(Channel channel, double volume);  // 0 to 1; at 0 it goes on silently
  static bool isPlaying(Channel channel);
  static void stopAll();
};
