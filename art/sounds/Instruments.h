#pragma once
// What both the effects and the music are played on.
#include "art/sounds/Take.h"

Curve swell(double rise, double stay, double fall);  // in, on and out

Take thud(double pitch = 110);
Take wood(double pitch);
Take metal(double pitch, double seconds = 0.7);
Take bell(double pitch, double seconds);
Take chime(double pitch, double seconds = 1);
Take harp(double pitch, double seconds);
Take horn(double pitch, double seconds);
Take wind(double seconds, const Curve& pitch, double sharpness);
