#pragma once
#include <QString>
#include <vector>

struct XmlNode;

namespace halloffame {

// Who won a day of a season.
struct Champion {
  QString nickname, userpic, userfigure, gamedate;
  int score = 0, number = 0;  // of the day within the season
};

struct Season {
  int number = 1;
  QString name;
  bool isLatest = true;
  std::vector<Champion> champions;  // in the order of the days

  static Season read(const XmlNode& answer, int asked);
  QString ordinal() const;
};

}  // namespace halloffame
