/*
 * Builds the short player messages that need a value put in: a price, a card or a role. Each call
 * makes its text afresh and keeps no state.
 */
#include "rules/util/Characters.h"

#include "rules/util/KillGameConst.h"
#include "terms/Terms.h"

QString Characters::getSendLaBaCostMess(const QString& chatType) {
  const QString message = "%1 broadcast will cost %2 diamonds each time.";
  // The first arg() fills %1 with the channel and the next fills %2 with the price, so the order
  // of the calls matters.
  if (chatType == KillGameConst::CHAT_TYPE_XIAOLABA) {
    return message.arg("Local").arg(terms::XIAOLABA_COST_MONEY);
  }
  if (chatType == KillGameConst::CHAT_TYPE_DALABA) {
    return message.arg("World").arg(terms::DALABA_COST_MONEY);
  }
  return {};
}

QString Characters::getGiftCardUseOtherMess(const QString& giftName) {
  return giftName + " is in use. Replace it or not?";
}

QString Characters::getGiftCardQDUseMess(const QString& giftName) {
  return "Make sure to use \"" + giftName + "\" in the next round. Won't lose the card if it didn't work.";
}

QString Characters::getGiftCardUseSuccessMess(const QString& roleName) {
  return "You've successfully become \"" + roleName + "\".";
}

QString Characters::getGiftCardUseFailMess(const QString& roleName) {
  return "You failed to become \"" + roleName + "\". Your card is returned.";
}
