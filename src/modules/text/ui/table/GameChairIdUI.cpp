#include "text/ui/table/GameChairIdUI.h"

#include <cmath>

namespace {
struct Plate {
  const char *color, *icon;
};
// By role.
constexpr Plate kLooks[] = {{"Black", ""},         {"Red", "ShaShou"},     {"Blue", "JingCha"},
                            {"Blue", "YiSheng"},   {"Red", "JuJi"},        {"Blue", "TeGong"},
                            {"Red", "KongBu"},     {"Blue", "NiuZai"},     {"Red", "BangFei"},
                            {"Green", "JiangShi"}, {"Blue", "Riotpolice"}, {"Red", "Pyromania"},
                            {"Red", "TengMo"},     {"Blue", "TianSha"},    {"Green", "XiongHaiZi"}};
constexpr double kAside = 8;  // where a sign covers the left end
constexpr Plate kHost = {"Yellow", "FangZhu"};
}  // namespace

GameChairIdUI::GameChairIdUI(int chair) : chair_(chair) {
  ignoreTouches();
  add({plate_, icon_});
  plate_.showNumber(chair + 1);
}

void GameChairIdUI::showChairInfo(const UserTableEntity& table) {
  const bool isHost = table.gameStart == KillGameConst::GAME_START_NO && table.fangZhu == chair_ &&
                      table.matchTableFlag != "1";
  const int role = table.seat(chair_).shenFen;
  const Plate& look = isHost ? kHost : role > 0 && role < int(std::size(kLooks)) ? kLooks[role] : kLooks[0];
  plate_.showBackground(QString("GameChairId%1BGPic").arg(look.color));
  if (*look.icon) plate_.setGap({plate_.width() / 2 + kAside, plate_.height() / 2});
  icon_.show("text", *look.icon ? QString("Chair%1IconPic").arg(look.icon) : QString());
  icon_.moveTo(std::trunc(-icon_.width() / 2), std::trunc((plate_.height() - icon_.height()) / 2));
}
