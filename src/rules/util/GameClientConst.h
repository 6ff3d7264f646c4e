#pragma once
// The types of tables and what goes with each: its name, its roles and how many players it takes to start.
// Also the scenes, and what room hosts and visitors of the lobby may choose from.
#include <QStringList>
#include <array>

#include "rules/util/KillGameConst.h"

struct GameClientConst {
  static constexpr QLatin1String GameRoom_Type_ALL{"All"};  // only in the lobby's filter
  static constexpr QLatin1String GameRoom_Type_2{"2.0"};
  static constexpr QLatin1String GameRoom_Type_3{"3.0"};
  static constexpr QLatin1String GameRoom_Type_4{"4.0"};
  static constexpr QLatin1String GameRoom_Type_5{"5.0"};
  static constexpr QLatin1String GameRoom_Type_6{"6.0"};
  static constexpr QLatin1String GameRoom_Type_7{"7.0"};
  static constexpr QLatin1String GameRoom_Type_8{"8.0"};
  static constexpr QLatin1String GameRoom_Type_9{"9.0"};
  static constexpr QLatin1String GameRoom_Type_10{"10.0"};
  static constexpr QLatin1String GameRoom_Type_REST{"Rest"};  // no games here
  static constexpr QLatin1String GameRoom_Type_USER_DEFINED{"UserDefined"};

  // In the order in which they are offered
  static const QStringList GAMELOBBY_ROOMTYPE_ARR;
  static const QStringList FANGZHU_CHOOSE_TABLE_TYPE_ARR;
  static const QList<int> FANGZHU_CHOOSE_GAMEBG_ID_ARR;
  static const QList<int> FANGZHU_CHOOSE_LOW_SCORE_ARR;  // 0: no minimum
  static const QList<int> FANGZHU_CHOOSE_SHENFEN_ARR;

  // The box of a seated figure
  static constexpr int RENWU_FIGURE_WIDTH = 50, RENWU_FIGURE_HEIGHT = 111;

  // The roles in the order of their cards. A custom table carries its own; this tells where its host begins.
  using Roles = std::array<int, KillGameConst::TABLE_SEAT_COUNT>;
  static const Roles& getShenFenListByGameType(const QString& gameType);
  static int getGameStartMinCountByTableType(const QString& tableType);

  // "" for what is not known
  static QString getTableNameByTableType(const QString& tableType);
  static QString getTableNameByTableTypeNotVersion(const QString& tableType);
  static QString getBGNameById(int bgId);
};
