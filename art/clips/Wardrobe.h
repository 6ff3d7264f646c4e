#pragma once
// How clothes are put together, for players and for the costumes of the roles.
#include "art/clips/Figure.h"

Sketch fine();  // outlines thin enough for a small person

// A pair of clips, the second one the mirror image of the first.
void addPair(Sketch& asset, const QString& first, const QString& second, Sketch left, QPointF joint);

// An upper garment with its sleeves.
struct Outfit {
  enum Sleeves { None, Short, Long } sleeves = Long;
  QColor color;
  bool isDress = false;
  QColor gloves = {};  // none when invalid
  void (*details)(Sketch& top) = [](Sketch&) {};
};
Path dress();
Sketch upperCos(const Outfit& outfit);
