#pragma once
#include "widgets/LineUI.h"
#include "widgets/PortraitUI.h"

// A player's picture, name and value, as all rows of the ranking lists show them.
class PHBPlayerUI : public Sprite {
 public:
  struct Places {
    QPointF picture, words;  // the picture's middle
    double size = 97;        // of the picture, at most
    double width = 236;      // of the words
  };
  explicit PHBPlayerUI(const Places& places);
  void show(const QString& largePic, const QString& name, const QString& value);

  LineUI nickName;  // takes touches only where the owner lets it

 private:
  PortraitUI picture_;
  LineUI value_;
};
