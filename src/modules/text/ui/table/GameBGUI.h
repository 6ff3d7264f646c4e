#pragma once
#include "platform/view/Shape.h"
#include "rules/ApplicationConst.h"
#include "rules/entity/UserTableEntity.h"
#include "widgets/ResourceUI.h"

// The place where the table stands. While no game runs, and until the table's own place has come, a picture
// of the application shows, by the kind of the table; then that place by day or by night, small at first and
// sharp as soon as it can. Night falls slowly, on whatever shows until its picture has come, and day breaks
// slowly; both stay on the stage for the whole game, or their pictures would be scaled anew each time.
class GameBGUI : public Sprite {
 public:
  GameBGUI();
  void loadGameBG(const UserTableEntity& table, int gameStatus);  // a game runs
  void showGameBGByGameStatus(const UserTableEntity& table);
  void drawReadyAhead() { ready_.drawAhead(*this); }  // the game is over, and soon no other will run
  void removeAllPic();                                // nothing shows, nor arrives

 private:
  struct Scene : Sprite {  // one place at one time of day
    Scene();
    bool isLoaded() const { return tiny.isLoaded() || large.isLoaded(); }
    ResourceUI tiny, large;
  };
  double wantedDarkness() const { return isRunning_ && !isDay_ ? 1 : 0; }
  void show();
  void fade();

  Picture ready_;
  QString readyName_;
  Scene day_, night_;  // the night lies above the day
  Shape dusk_{ApplicationConst::SCREEN_WIDTH, ApplicationConst::GAMEPANE_HEIGHT, QColor(13, 14, 48, 170)};
  bool isRunning_ = false, isDay_ = false;
  double darkness_ = 0;
  Timer fading_{[this] { fade(); }};
};
