#pragma once
#include <QString>

// The one click sound of the application. A new click cuts off one that still sounds; a player may switch it
// off.
class BtnSoundHelper {
 public:
  static void setBtnSound(const QString& sound);
  static void playBtnSound();
  static inline bool isOn = true;  // the player's choice, until the application ends
};
