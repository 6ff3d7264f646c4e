#include "rules/util/KillGameConst.h"

namespace {
struct Role {
  QString name, nightFlag;
};
const Role kRoles[] = {
    {"civilian", ""},
    {"werewolf", KillGameConst::RENWU_OPERATE_FLG_SHAREN},
    {"werewolf hunter", KillGameConst::RENWU_OPERATE_FLG_YANREN},
    {"doctor", KillGameConst::RENWU_OPERATE_FLG_SHIZHEN},
    {"sniper", KillGameConst::RENWU_OPERATE_FLG_JUJI},
    {"agent", KillGameConst::RENWU_OPERATE_FLG_BAOHU},
    {"terrorist", KillGameConst::RENWU_OPERATE_FLG_BOMB},
    {"cowboy", KillGameConst::RENWU_OPERATE_FLG_QIANGJI},
    {"kidnapper", KillGameConst::RENWU_OPERATE_FLG_BANGJIA},
    {"zombie", KillGameConst::RENWU_OPERATE_FLG_SIYAO},
    {"riot police", KillGameConst::RENWU_OPERATE_FLG_RIOTPOLICE},
    {"arsonist", KillGameConst::RENWU_OPERATE_FLG_PYROMANIA},
    {"vine moster", KillGameConst::RENWU_OPERATE_FLG_VINEMAGIC},
    {"dreadwind", ""},  // depends on the skill
    {"notty boy", ""},
};
const Role kUnknownRole;

const Role& role(int number) {
  return number >= 0 && number < int(std::size(kRoles)) ? kRoles[number] : kUnknownRole;
}
}  // namespace

const QStringList KillGameConst::TOU_XIAOFENLEI_ARR{"Face", "Hair", "EyeBrow", "Eye", "Nose", "Mouth"};
const QStringList KillGameConst::YIFU_XIAOFENLEI_ARR{"UpperCos", "LowerCos", "Shoe",
                                                     "BodyAcss", "beijing",  "Mounts"};
const QStringList KillGameConst::GEXING_XIAOFENLEI_ARR{"FaceAcss", "FaceChar", "HairAcss"};
const QStringList KillGameConst::TAOZHUANG_XIAOFENLEI_ARR{"All", "Back"};
const QStringList KillGameConst::REGEDITER_RANDOM_TYPE{
    "Face_1",     "Hair_1", "EyeBrow_1",  "Eye_1",      "Nose_1",     "Mouth_1",   "UpperCos_1",
    "LowerCos_1", "Shoe_1", "BodyAcss_0", "FaceAcss_0", "FaceChar_0", "HairAcss_0"};

const std::array<KillGameConst::CiTieInfo, 2> KillGameConst::CiTieInfoArr{{
    {"8", "scores magnets", "Next match's score x1.3.", "4", "1", "30", "0", "750"},
    {"9", "crazy magnets", "Automatically used after entering a game, giving you twice the score this match.",
     "4", "2", "100", "10", "0"},
}};

QString KillGameConst::getNightOperateFlgByShenFen(int shenFen, const QString& skillType) {
  if (shenFen == ShenFen_Type_Dreadwind && skillType == "0") return RENWU_OPERATE_FLG_DREADWIND_ABSORB;
  if (shenFen == ShenFen_Type_Dreadwind && skillType == "1") return RENWU_OPERATE_FLG_DREADWIND_BURST;
  return role(shenFen).nightFlag;
}

QString KillGameConst::getShenFenNameByType(int shenFenType) { return role(shenFenType).name; }

QString KillGameConst::getBGSoundNameByCurrentBGId(int currentBGId, int gameStatus) {
  if (currentBGId < 0) return {};
  QString scene = "2.0";
  if (currentBGId == 12) scene = "10.0";
  if (currentBGId == 4) scene = "6.0";
  if (currentBGId == 5 || currentBGId == 1001) scene = "8.0";
  return (gameStatus == GAME_STATUS_SPEAK_VOTE ? "Day" : "Night") + scene + "BGSound";
}
