#pragma once
// What the web server tells of the player's pet lobby, and how it is read.
#include <QMap>

#include "gamepet/Constant.h"
#include "platform/core/Xml.h"

namespace gamepet {

struct UserLobbyInfoEntity {
  int gridcount = 0;        // nests that are open
  int petEggCount = -1;     // eggs held; -1: the server did not say
  int freesleepcount = 0;   // sleeps of today; the first is free
  QMap<int, int> atlas;     // how many of each species he has ever had
  QString guiding = "1_1";  // where the tutorial stands
};

UserPetInfoEntity readPet(const XmlNode& info);  // in a nest or in fostering
double readGrowth(const QString& text);
// Species with their counts, "<petid>_<count>" joined by ",", in the order of the text.
QList<std::pair<int, int>> readCounts(const QString& text);

}  // namespace gamepet
