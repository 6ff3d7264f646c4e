#pragma once
// What the pet screens tell the engine, with its values. Screens pass these up by relay(). Notices without
// values are plain events:
//
//   "ClickGoBackBtnEvent", "UserOpenPetNestEvent", "ClickShopBtnEvent", "ClickSleepBtnEvent",
//   "ClickUpFullMCEvent", "ClickPetFigureEvent", "ClickPuyaoBtnEvent", "ClickGaoyaoBtnEvent",
//   "ClickMaoxianBtnEvent", "ClickTujianBtnEvent", "ClickChangecolorBtnEvent", "ClickJiYangBtnEvent"
//
// Unless an event names a pet, it is about the one that is shown.
#include "gamepet/Constant.h"
#include "gamepet/PetPropConstant.h"
#include "platform/core/TypedEvent.h"

namespace gamepet {

// The lobby

struct ClickPetLobbyNestCellFields {
  int nestIndex = 0;  // 1 to 5; a pet lives there
};
using ClickPetLobbyNestCellEvent = TypedEvent<"ClickPetLobbyNestCell", ClickPetLobbyNestCellFields>;

struct NestPetFields {
  int userpetid = 0;
};
using UserDeletePetEvent =
    TypedEvent<"UserDeletePetEvent", NestPetFields>;  // to sell it, or to delete a dead one
using JiyangPetEvent = TypedEvent<"JiyangPetEvent", NestPetFields>;
using RefreshRequestEvent = TypedEvent<"RefreshRequestEvent", NestPetFields>;  // its next need is due
using RefreshHealthEvent = TypedEvent<"RefreshHealthEvent", NestPetFields>;  // its next loss of health is due

// A touch on a pet whose time runs or is over. The engine knows its state.
struct ClickDianjiFields {
  int userpetid = 0;
  int speedFlag = 0;   // 0: the time is over, 1: the player is impatient, or a sleeper has slept out
  int remainTime = 0;  // minutes, the last one counts in full
};
using ClickDianjiEvent = TypedEvent<"ClickDianjiEvent", ClickDianjiFields>;

struct RespondPetFields {
  int propType = 0;  // of the need that was touched, or of the button for its props
};
using RespondPetEvent = TypedEvent<"RespondPetEvent", RespondPetFields>;

struct ClickPropCellFields {
  const PetProp* propInfo = nullptr;
};
using ClickPropCellEvent = TypedEvent<"ClickPropCellEvent", ClickPropCellFields>;

// What the player sees of the lobby: another pet, the same one in another state, a panel or a screen.
inline constexpr QLatin1String kLobbyChangedEvent{"PetLobbyChangedEvent"};

// The egg shop

struct BuyPetEggFields {
  int petId = 0;
};
using BuyPetEggEvent = TypedEvent<"BuyPetEggEvent", BuyPetEggFields>;

struct HatchPetFields {
  int petId = 0;
  bool moneyFlag = false;  // the player lacks charm and would pay diamonds instead
};
using HatchPetEvent = TypedEvent<"HatchPetEvent", HatchPetFields>;

// Fostering

struct ClickJieChuBtnFields {
  int userpetid = 0;  // to take back
  int receivePrice = 0;
};
using ClickJieChuBtnEvent = TypedEvent<"ClickJieChuBtnEvent", ClickJieChuBtnFields>;

inline constexpr QLatin1String kClickJiYangUnlockEvent{"ClickJiYangUnlockEvent"};  // one more grid, please

// Adventures

struct PetMaoXianFields {
  int riskid = 0;  // the map
  QString mapName;
};
using PetMaoXianEvent = TypedEvent<"PetMaoXianEvent", PetMaoXianFields>;

struct ClickHuaQianJiangLiBtnFields {
  int jiangLiFlg = 0;  // which extra reward: 1 or 2
};
using ClickHuaQianJiangLiBtnEvent = TypedEvent<"clickHuaQianJiangLiBtnEvent", ClickHuaQianJiangLiBtnFields>;

// Colours

struct BuyColorQDFields {
  int colorId = 0, colorValue = 0;  // the pen and its shade
};
using BuyColorQDEvent = TypedEvent<"BuyColorQDEvent", BuyColorQDFields>;

struct ClickSaveImageBtnFields {
  int saveFlag = 0;  // 0: keep the old colour, 1: take the new one
};
using ClickSaveImageBtnEvent = TypedEvent<"ClickSaveImageBtnEvent", ClickSaveImageBtnFields>;

}  // namespace gamepet
