/*
 * Holds the wording of player messages in one place, so that screens which say the same thing use
 * the same words. Fixed texts are compile-time constants over literals and need no setup, while
 * texts with a price, card or role in them are built on request by static functions. There is no
 * state, so nobody needs an object of this struct.
 */
#pragma once
// Messages that more than one screen shows.
#include <QString>

struct Characters {
  static constexpr QLatin1String NO_ANSWER{"No answer from the server."};  // or none that makes sense
  static constexpr QLatin1String Game_Chat_Vip_GameStart_Mess{"Cannot use during the game!"};
  static constexpr QLatin1String Player_ExitGame_REDUCE_SCORE_WARNING{
      "Sure you want to exit the room? Points will be taken!"};
  static constexpr QLatin1String SCORE_NOT_ENOUGH{"Require Higher Score Points to Join"};
  static constexpr QLatin1String MONEY_NOT_ENOUGH{"Require More Diamonds"};
  static constexpr QLatin1String SILVER_NOT_ENOUGH{"Gold Shortage"};
  static constexpr QLatin1String NOTHING_CHOSEN{"You haven't selected an item, or item doesn't exist."};
  static constexpr QLatin1String AH_BE_COVERED_MSG{
      "Your auction price has been surpassed. Diamonds have been returned. Please check your mailbox!"};

  // These follow a player's "[nickname]".
  static constexpr QLatin1String COUPLE_REQUEST_MESS{
      " sent love confession to you:\"Do you want to be my one and only?\""};
  // The leading blank parts the text from the bracket, as in "[Ann] accepted your confession."
  static constexpr QLatin1String COUPLE_AGREE_MESS{" accepted your confession. Bless you two love birds!"};
  static constexpr QLatin1String COUPLE_REFUSE_MESS{
      " rejected your confession. Don't lose hope. True love will find its way!"};

  static constexpr QLatin1String GIFT_CARD_IS_USEING{"You've already got this buff."};
  static constexpr QLatin1String GIFT_CARD_USE_REBORN{"Will you reset the score to 0?"};
  static constexpr QLatin1String GIFT_CARD_USE_CHARMZERO{"Will you reset the charm?"};

  static QString getSendLaBaCostMess(const QString& chatType);  // "" when the line costs nothing
  static QString getGiftCardUseOtherMess(const QString& giftName);
  static QString getGiftCardQDUseMess(const QString& giftName);
  static QString getGiftCardUseSuccessMess(const QString& roleName);
  static QString getGiftCardUseFailMess(const QString& roleName);
};
