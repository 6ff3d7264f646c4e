#pragma once
#include "text/ui/table/MarkClip.h"
#include "widgets/ClipOnce.h"
#include "widgets/ResourceUI.h"

// What a present leaves around a player: a blessing and a lost charm pass, Cupid's hearts and the riches of a
// chest stay until they are taken away. Several can show at once. Its origin is the corner of the figure's
// box.
class RenWuPropEffectUI : public Sprite {
 public:
  RenWuPropEffectUI();
  void playPropEffectMC(int giftId);
  void removePropEffectMCByGiftId(int giftId);  // also while it is on its way
  void removeAllPropEffectMC();

 private:
  // One that comes from the content server.
  struct Loaded : ResourceUI {
    explicit Loaded(bool lastsIn);
    void begin(const QString& name);
    void end();

    const bool lasts;
    ClipOnce once{[this] { clear(); }};
  };

  Loaded blessWater_{false}, charmZero_{false}, qiuBiTe_{true};
  MarkClip fuJia_{"FuJiaEffectMC"};
};
