#pragma once
// What flies, falls and pops up while figures act. The table of motions calls it by name.
#include <span>

#include "art/clips/Acting.h"

namespace motions {

inline QPointF pointOf(const QString& text) {  // "25,60"
  return {text.section(',', 0, 0).toDouble(), text.section(',', 1).toDouble()};
}

// "rain heart 9 @12..60"
struct Cue {
  QString thing = {};
  QStringList values = {};
  int from = 0, until = 0;  // frames

  double number(int i, double otherwise) const {
    return i < values.size() ? values[i].toDouble() : otherwise;
  }
  QPointF point(int i, QPointF otherwise = {}) const {
    return i < values.size() ? pointOf(values[i]) : otherwise;
  }
};

struct Effect {
  const char* name;
  void (*play)(Acting& figure, const Cue& cue);
};

std::span<const Effect> attacks();   // what roles do to a figure
std::span<const Effect> presents();  // what it is given or hit with
std::span<const Effect> signs();     // what tells how it feels, and what it does itself

bool isDrawn(const QString& thing);
Sketch drawn(const QString& thing);  // "heart" of the tables of people and props, or the gift "7_19"
void popUp(Acting& figure, const Cue& cue);
void puff(Acting& figure, int frame, QPointF at, double size, const QString& cloud = "smoke");
void burst(Acting& figure, int frame, QPointF at, const QString& piece, int pieces, double far = 40);

}  // namespace motions
