#pragma once
#include <QString>
#include <array>
#include <vector>

struct XmlNode;

namespace soaringlist {

struct Player {
  QString nickname, largePic, userFigure;
};

struct Entry {
  QString count;
  std::vector<Player> players;  // one, or the two partners of a couple
};

struct Board {
  QString rankName;
  std::vector<Entry> entries;  // the best first
};

// All boards of a week or a month, by their categories. Those of couples are the board of closeness and the
// board of flowers, in this order.
enum Category { Gifts, Elite, Couples, kCategories };
using Boards = std::array<std::vector<Board>, kCategories>;
Boards readBoards(const XmlNode& answer, const QString& period);  // the name of its elements

}  // namespace soaringlist
