#pragma once
// Expressions, gifts and props: whether the player may choose one, and what everybody sees when it is used.
#include "rules/event/Events.h"
#include "rules/socketdata/MessageHandlers.h"
#include "rules/util/KillGiftConstant.h"

class GameLogicEngine;

class TableGifts : public Notifier {
 public:
  explicit TableGifts(GameLogicEngine& engine);
  bool handle(const ServerMessage& message);

  void sendPlayerUsePropXml(const GiftInfo& gift, int chair);
  void playYanHuoMCAndSound(int giftId, int giftType);  // fireworks over the table
  // Two have agreed, or one has refused; both may sit elsewhere.
  struct Lover {
    int uid;
    QString nickname, familyNickname;
  };
  void showMakeCoupleInfoToPlayerChat(const Lover& answering, const Lover& proposing, bool isAccepted);

 private:
  void playerUseExpressionToClient(const ServerMessage& expression);
  void allUserPropInfoToClient(const ServerMessage& props);
  void playerUsePropToClient(const ServerMessage& use);
  void playerUseShenFenCardResultToClient(const ServerMessage& result);
  void playerRemainPropAndMoneyToClient(const ServerMessage& rest);
  void playerRemainMoneyToClient(const ServerMessage& balances);
  void userTotalCharmToClient(const ServerMessage& charm);

  void playOneExpressionEvent(const PlayOneExpressionEvent& expression);
  void giftDiaClickOneGiftEvent(const GiftDiaClickOneGiftEvent& choice);
  void giftMoveArriveEvent(const GiftMoveArriveEvent& arrival);

  bool tellShortage(int priceType, double price);  // of diamonds or gold, if there is one
  void showPlayerSendGiftInfo(const ServerMessage& use, const GiftInfo& gift, const QList<int>& receivers);
  void showCard(int id, int chair);
  void dealSendAndReceiveMotion(int giftId, int sender, const QList<int>& receivers);

  GameLogicEngine& engine_;
};
