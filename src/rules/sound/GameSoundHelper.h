#pragma once
// The music of the table, one track at a time for the whole program. Tracks come from the content server by
// name and are kept until the program ends.
#include <QString>

struct GameSoundHelper {
  static void initSoundHelper(const QString& cdnUrl);

  static void playBGSound(const QString& name);  // goes on if it plays already; "" plays nothing
  static void stopBGSound();                     // and gives up a download that still runs
  static void muteBGSound();  // lets the download finish; the track begins anew when played again
};
