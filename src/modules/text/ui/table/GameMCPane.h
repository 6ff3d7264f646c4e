#pragma once
#include <map>
#include <optional>

#include "widgets/ClipOnce.h"
#include "widgets/NumberPlateUI.h"
#include "widgets/ResourceUI.h"

// What plays over the whole table: banners that open a day or a night, the cowboy's draw, fireworks and the
// end of a game. It takes no touches.
//
// Each banner and each draw ends with one "GameCenterActionMCPlayOverEvent", unless another takes its place,
// and the end of a game with one "GameOverMCPlayOverEvent".
class GameMCPane : public Sprite {
 public:
  explicit GameMCPane(Sprite& clock);                          // which gives way to banners
  void playActionMC(const QString& picture, int remainCount);  // a count of 0 does not show
  void playCenterNiuZaiBulletMC(int bulletType);
  void playScenePropMC(int giftId);
  void playGameOverMC();
  void stopAllMC();  // and nothing arrives later

 private:
  void stepBanner();
  void endBanner();
  void stepGameOver();

  Sprite& clock_;
  std::map<QString, NumberPlateUI> banners_;  // made when they are first needed
  NumberPlateUI* banner_ = nullptr;           // the one that plays
  int bannerFrame_ = 0;
  Timer bannerSteps_{[this] { stepBanner(); }};

  std::optional<Clip> bullet_;  // the latest
  ClipOnce shooting_{[this] { raise("GameCenterActionMCPlayOverEvent"); }};

  ResourceUI yanHuo_;
  ClipOnce burning_{[this] { yanHuo_.clear(); }};

  Picture gameOver_{"text", "GameOverPic"};
  qint64 gameOverStart_ = 0;
  Timer gameOverSteps_{[this] { stepGameOver(); }};
};
