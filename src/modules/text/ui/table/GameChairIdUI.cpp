/*
 * Shows a seat's number on a plate and chooses the plate's colour and sign anew from the table at
 * each showChairInfo().
 */
#include "text/ui/table/GameChairIdUI.h"

#include <cmath>

#include "rules/table/GameRole.h"

static constexpr double kAside = 8;  // where a sign covers the left end

GameChairIdUI::GameChairIdUI(int chair) : chair_(chair) {
  ignoreTouches();
  add({plate_, icon_});
  // Chairs count from 0, their plates from 1.
  plate_.showNumber(chair + 1);
}

void GameChairIdUI::showChairInfo(const UserTableEntity& table) {
  // The host's look goes before that of his role, but only until the game starts, and not at a
  // match table.
  const bool isHost = table.gameStart == KillGameConst::GAME_START_NO && table.fangZhu == chair_ &&
                      table.matchTableFlag != "1";
  const int role = table.seat(chair_).shenFen;
  const QString sign = isHost                                        ? "FangZhu"
                       : role == KillGameConst::ShenFen_Type_PingMin ? ""
                                                                     : GameRole::of(role).sign;
  plate_.showBackground(QString("GameChairId%1BGPic").arg(isHost ? "Yellow" : GameRole::of(role).color));
  if (!sign.isEmpty()) plate_.setGap({plate_.width() / 2 + kAside, plate_.height() / 2});
  icon_.show("text", sign.isEmpty() ? sign : QString("Chair%1IconPic").arg(sign));
  // The sign is centred on the plate's left edge: one 30 wide starts at -15.
  icon_.moveTo(std::trunc(-icon_.width() / 2), std::trunc((plate_.height() - icon_.height()) / 2));
}
