#pragma once
#include <QPainter>
#include <array>

// Where the figures of a clan's members stand: their upper left corners, by their chairs. The first of the
// chamber's seats is the leader's.
inline constexpr std::array<QPointF, 18> kRestRoomSeats{{{55, 214},
                                                         {170, 208},
                                                         {330, 168},
                                                         {477, 185},
                                                         {607, 239},
                                                         {115, 460},
                                                         {230, 490},
                                                         {351, 520},
                                                         {470, 531},
                                                         {584, 412},
                                                         {93, 616},
                                                         {300, 663},
                                                         {480, 704},
                                                         {578, 590},
                                                         {55, 750},
                                                         {210, 734},
                                                         {382, 804},
                                                         {590, 771}}};
inline constexpr std::array<QPointF, 7> kCouncilSeats{
    {{340, 395}, {215, 625}, {415, 625}, {145, 725}, {485, 725}, {75, 825}, {555, 825}}};

// Where the clans are at home, 720 units wide: a rest room with a cushion for each seat round a fire, and the
// chamber of their leaders with a long table, which is drawn apart since somebody sits behind it.
void paintRestRoom(QPainter& painter, const QSizeF& size);
void paintCouncilRoom(QPainter& painter, const QSizeF& size);
void paintCouncilTable(QPainter& painter, const QSizeF& size);
