#pragma once
#include <QFont>

// The program's one type family, with Latin, CJK and full-width signs. The size counts in the units of
// whoever paints; letters keep their exact proportions at every scale, so a text breaks into the same lines
// on all screens.
QFont typeFont(double size, bool bold = false);

// The same letters, but with narrow quotation marks, dashes and dots.
QFont latinSigns(double size, bool bold = false);
