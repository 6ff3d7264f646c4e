#pragma once
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"

// The badge of a score: one of 15 grades, with the step inside it.
class ScoreGradeUI : public Sprite {
 public:
  ScoreGradeUI();
  void show(int score);

 private:
  Picture grade_;
  TextField step_;
};
