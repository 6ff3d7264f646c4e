#pragma once
#include "rules/entity/UserTableEntity.h"
#include "widgets/ResourceUI.h"

// The place where the table stands. While no game runs a picture of the application shows, by the kind of the
// table; then the table's own place by day or by night, small at first and sharp as soon as that has come.
// Day and night fade into each other.
class GameBGUI : public Sprite {
 public:
  GameBGUI();
  void loadGameBG(const UserTableEntity& table, int gameStatus);  // a game runs
  void showGameBGByGameStatus(const UserTableEntity& table);
  void removeAllPic();  // nothing shows, nor arrives

 private:
  struct Scene {  // one place at one time of day
    Scene();
    ResourceUI tiny, large;
  };
  void show();
  void fade();

  Picture ready_;
  QString readyName_;
  Scene day_, night_;  // the night lies above the day
  bool isRunning_ = false, wasRunning_ = false, isDay_ = false;
  double darkness_ = 0;
  Timer fading_{[this] { fade(); }};
};
