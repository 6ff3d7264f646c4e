#pragma once
// What a player's score is worth: 15 grades of 5 steps each. Also the shares of games won, lost and escaped.
#include <QString>

struct GradeCount {
  static int getGrade(double score);            // 1 to 75, counting steps
  static QString getGradeAndNum(double score);  // "<grade>_<step>"
  static QString getGradeName(double score);    // "Lv.<step> <name>"

  // Counts come as texts, shares go out as "66%".
  static qint64 countGameNumber(const QString& wins, const QString& losses, const QString& escapes);
  static QString countWinning(const QString& wins, const QString& losses, const QString& escapes);
  static QString countLosing(const QString& wins, const QString& losses, const QString& escapes);
  static QString countEscapening(const QString& wins, const QString& losses, const QString& escapes);
};
