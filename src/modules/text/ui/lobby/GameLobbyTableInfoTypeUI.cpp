/*
 * Steps through the table types by index and shows the picture of each. The index is set before
 * "ChangeTableType" goes out, so a listener reads the new type from getType().
 */
#include "text/ui/lobby/GameLobbyTableInfoTypeUI.h"

#include "rules/util/GameClientConst.h"

namespace {
constexpr double kGap = 20;
}

GameLobbyTableInfoTypeUI::GameLobbyTableInfoTypeUI() {
  typePic_.moveTo(upBtn_.width() + kGap, 0);
  typePic_.ignoreTouches();
  downBtn_.moveTo(typePic_.x() + typePic_.width() + kGap, 0);
  add({upBtn_, typePic_, downBtn_});
  upBtn_.onClick(this, [this] { step(-1); });
  downBtn_.onClick(this, [this] { step(1); });
}

const QString& GameLobbyTableInfoTypeUI::getType() const {
  return GameClientConst::GAMELOBBY_ROOMTYPE_ARR[currentTypeIndex_];
}

void GameLobbyTableInfoTypeUI::step(int places) {
  const int count = static_cast<int>(GameClientConst::GAMELOBBY_ROOMTYPE_ARR.size());
  // The remainder of a negative number is negative in C++, so count is added first: with 5 types,
  // one step back from 0 gives (0 - 1 + 5) % 5 = 4, the last.
  currentTypeIndex_ = (currentTypeIndex_ + places + count) % count;
  showTableTypePic();
}

// Raises the event even if the first type showed already; the lobby needs it to show a new list.
void GameLobbyTableInfoTypeUI::intTableTypeFun() {
  currentTypeIndex_ = 0;
  showTableTypePic();
}

void GameLobbyTableInfoTypeUI::showTableTypePic() {
  // remove() changes its string, hence the copy. "1.0" becomes "TableType1Pic".
  typePic_.show("text", QStringLiteral("TableType%1Pic").arg(QString(getType()).remove(".0")));
  raise("ChangeTableType");
}
