/*
 * Plays the effects of gifts, each in its own child so that different ones can run side by side.
 * Three children load a clip by name and start it when it has arrived; the fourth is a MarkClip
 * and starts at once.
 */
#include "text/ui/table/RenWuPropEffectUI.h"

#include "rules/ApplicationConst.h"
#include "rules/util/KillGameConst.h"
#include "rules/util/KillGiftConstant.h"

using Gifts = KillGiftConstant;

RenWuPropEffectUI::Loaded::Loaded(bool lastsIn) : lasts(lastsIn) {
  listen(kLoaded, this, [this] {
    const auto effect = clip() ? clip()->child("MOV_Avatar") : nullptr;
    // A lasting effect plays until end is called. A passing one goes through once, which clears
    // the child when it is done.
    if (effect) lasts ? effect->playFrom(1) : once.play(*effect);
  });
}

void RenWuPropEffectUI::Loaded::begin(const QString& name) {
  // Stops a run still in progress, so that its finish cannot clear the clip that is loaded next.
  end();
  // The same ending serves the address on the server and the place where the file is saved.
  const QString file = KillGameConst::GAME_MC_TYPE_PROPEFFECT + ('/' + name) + Clip::kSuffix;
  load(ApplicationConst::CDN_URL + KillGameConst::Mobile_GAME_MC_PATH + file,
       KillGameConst::SAVEDATA_GAME_MC_PATH + file);
}

void RenWuPropEffectUI::Loaded::end() {
  once.stop();
  clear();
}

RenWuPropEffectUI::RenWuPropEffectUI() {
  ignoreTouches();
  add({blessWater_, charmZero_, qiuBiTe_, fuJia_});
}

void RenWuPropEffectUI::playPropEffectMC(int giftId) {
  switch (giftId) {
    case Gifts::GIFT_ID_CHARMZERO: return charmZero_.begin(QString::number(giftId));
    case Gifts::GIFT_ID_LOVER_QIUBITE: return qiuBiTe_.begin(QString::number(giftId));
    case Gifts::GIFT_ID_BLESSWATER: return blessWater_.begin("15_1");
    case Gifts::GIFT_ID_LOVER_FUJIA: return fuJia_.begin();
  }
  const auto gift = Gifts::getGiftObjectById(giftId);
  // Any other gift of the effects type borrows blessWater_, so it replaces a blessing that is
  // still playing, and goes by itself at its end.
  if (gift && gift->type.value_or(0) == Gifts::GIFT_TYPE_EFFECTS) blessWater_.begin("15_0");
}

void RenWuPropEffectUI::removePropEffectMCByGiftId(int giftId) {
  if (giftId == Gifts::GIFT_ID_CHARMZERO) charmZero_.end();
  if (giftId == Gifts::GIFT_ID_LOVER_QIUBITE) qiuBiTe_.end();
  if (giftId == Gifts::GIFT_ID_BLESSWATER) blessWater_.end();
  if (giftId == Gifts::GIFT_ID_LOVER_FUJIA) fuJia_.rest();
}

void RenWuPropEffectUI::removeAllPropEffectMC() {
  for (const int giftId : {Gifts::GIFT_ID_CHARMZERO, Gifts::GIFT_ID_LOVER_QIUBITE, Gifts::GIFT_ID_BLESSWATER,
                           Gifts::GIFT_ID_LOVER_FUJIA})
    removePropEffectMCByGiftId(giftId);
}
