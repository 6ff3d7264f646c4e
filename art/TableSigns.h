#pragma once
#include <QPainter>

// What stands and hangs about a table with a number on it. The number is added in the middle of each.
void paintHangingSign(QPainter& painter);  // 48 by 48 units: the votes that somebody got, hung from his neck
void paintHeldSign(QPainter& painter);     // 44 by 60 units: his own vote, on a stick beside his head
void paintAlarmClock(QPainter& painter);   // 141 by 85 units: three digits fit
