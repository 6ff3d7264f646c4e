#pragma once
// What is left to chance.
#include <QRandomGenerator>
#include <iterator>

inline int chance(qsizetype below) { return int(QRandomGenerator::global()->bounded(int(below))); }

template <class List>
auto& pick(List&& list) {  // lives as long as the list
  return list[chance(qsizetype(std::size(list)))];
}
