/*
 * Turns the server's answer into boards sorted by category, keeping the answer's order within
 * each; other elements and unusable entries are skipped.
 */
#include "soaringlist/Boards.h"

#include "platform/core/Xml.h"

namespace soaringlist {

// Nobody is listed for an entry without a player.
static std::vector<Entry> readEntries(const XmlNode& board) {
  std::vector<Entry> entries;
  for (const XmlNode& row : board.children) {
    if (row.name != "oneInfo") continue;
    Entry entry{.count = row.text("count")};
    for (const XmlNode& player : row.children)
      if (player.name == "userInfo")
        entry.players.push_back(
            {player.text("nickname"), player.text("largePic"), player.text("userFigure")});
    if (!entry.players.empty()) entries.push_back(std::move(entry));
  }
  return entries;
}

Boards readBoards(const XmlNode& answer, const QString& period) {
  Boards boards;
  for (const XmlNode& board : answer.children) {
    // Text that is no number would be read as 0 and land among the gifts, hence the flag. The
    // unsigned type makes category < kCategories a sufficient bound for the index.
    bool isNumber = false;
    const uint category = board.text("type").toUInt(&isNumber);
    if (board.name == period && isNumber && category < kCategories)
      boards[category].push_back({board.text("rankName"), readEntries(board)});
  }
  return boards;
}

}  // namespace soaringlist
