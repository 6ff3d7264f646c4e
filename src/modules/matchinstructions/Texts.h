#pragma once
#include <QString>

namespace matchinstructions {

// What players read about the competition, as markup. `currentSeasonType` stands for the name of the rules by
// which this season is played.
extern const QString IntroductionStr, EnterRoomStr, GameModeStr, ComplaintStr;

QString getTableNameByTableType(const QString& tableType);  // "" for an unknown one

}  // namespace matchinstructions
