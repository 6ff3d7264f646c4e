#pragma once
#include "platform/view/TextField.h"
#include "rules/ApplicationConst.h"

// Lays a text into the middle of a box: centred when it takes one line, else as a block whose lines are
// aligned as `lines` says. A text too long for the box is written smaller, down to `smallest` times its size;
// what then still does not fit is left out.
void layTextBlock(TextField& text, const QRectF& box, double smallest = 0.5,
                  TextStyle::Align lines = TextStyle::Align::Left);

// The beginning of a markup, as far as it fits on so many lines of the field.
void showBeginning(TextField& text, const QString& markup, int lines);

// Between the lines of messages: on a PC there is room for it.
inline double pcSpacing(double units) { return ApplicationConst::RUN_MOBILE_OS == "PC" ? units : 0; }
