/*
 * Draws one cell of the server list; show() sets both picture and name, so a cell can take on
 * another server.
 */
#include "text/ui/lobby/GameServerInfoItemRenderer.h"

#include "rules/util/CommonMethod.h"

namespace {
constexpr int kBusy = 100;  // players
constexpr QRectF kName(92, 33, 220, 44);
}  // namespace

GameServerInfoItemRenderer::GameServerInfoItemRenderer()
    : name_({.size = 32, .bold = true}, kName.width(), kName.height()) {
  name_.setSingleLine(true);
  name_.moveTo(kName.topLeft());
  add({background_, name_});
}

void GameServerInfoItemRenderer::show(const QString& server) {
  // The limit itself counts as busy: "3_100" gets the second picture, "3_99" the first.
  const bool isBusy = CommonMethod::wholeNumber(server.section('_', 1, 1)) >= kBusy;
  background_.show("text", isBusy ? "GameServerInfoCellBG2Pic" : "GameServerInfoCellBG1Pic");
  name_.setText("SERVER " + server.section('_', 0, 0));
}
