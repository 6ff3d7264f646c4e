/*
 * Defines the lists that the header can only declare, and works out which background sound fits a
 * scene and a phase.
 */
#include "rules/util/KillGameConst.h"

const QStringList KillGameConst::TOU_XIAOFENLEI_ARR{"Face", "Hair", "EyeBrow", "Eye", "Nose", "Mouth"};
const QStringList KillGameConst::YIFU_XIAOFENLEI_ARR{"UpperCos", "LowerCos", "Shoe",
                                                     "BodyAcss", "beijing",  "Mounts"};
const QStringList KillGameConst::GEXING_XIAOFENLEI_ARR{"FaceAcss", "FaceChar", "HairAcss"};
const QStringList KillGameConst::TAOZHUANG_XIAOFENLEI_ARR{"All", "Back"};
const QStringList KillGameConst::REGEDITER_RANDOM_TYPE{
    "Face_1",     "Hair_1", "EyeBrow_1",  "Eye_1",      "Nose_1",     "Mouth_1",   "UpperCos_1",
    "LowerCos_1", "Shoe_1", "BodyAcss_0", "FaceAcss_0", "FaceChar_0", "HairAcss_0"};

// Only GAME_STATUS_SPEAK_VOTE counts as day; the closed day already sounds like night. Scene 12 by
// day gives "Day10.0BGSound", and an unlisted scene such as 7 falls back to "2.0".
QString KillGameConst::getBGSoundNameByCurrentBGId(int currentBGId, int gameStatus) {
  if (currentBGId < 0) return {};
  QString scene = "2.0";
  if (currentBGId == 12) scene = "10.0";
  if (currentBGId == 4) scene = "6.0";
  if (currentBGId == 5 || currentBGId == 1001) scene = "8.0";
  return (gameStatus == GAME_STATUS_SPEAK_VOTE ? "Day" : "Night") + scene + "BGSound";
}
