#pragma once
#include <QString>

// What the wheel gives, as the servers write it: a type from "1" to "10", and for the last two how many.
namespace gamewheel {

constexpr QLatin1String kVipDays{"9"}, kDiamonds{"10"};

inline const QString kNewMail = QStringLiteral("You've received a new mail.");  // brings all others

constexpr int kCells = 22;
// The cell where the light stops for a prize, clockwise from the top; one of them by chance where it has
// several.
int cellOf(const QString& rewardType, const QString& rewardInfo);
QString pictureOf(const QString& rewardType);  // "" for an unknown one

}  // namespace gamewheel
