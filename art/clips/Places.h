#pragma once
// The places where the tables stand, as pictures: the sky and the village above, four terraces below with a
// stand for each of the eighteen seats.
#include <QImage>

inline constexpr double kPlaceHeight = 1020;  // of 720 units width; the seats end there

// By their numbers in art/carried/places.tsv. None for an unknown one. Where the picture will be stretched
// upwards, the moon and what stands on the ground keep their proportions.
QImage paintedPlace(int number, bool isNight, double scale = 1, double height = kPlaceHeight,
                    double stretch = 1);
