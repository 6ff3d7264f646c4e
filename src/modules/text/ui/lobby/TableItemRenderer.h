#pragma once
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"
#include "text/ui/lobby/LobbyTableEntity.h"

// One table in the lobby's list: its number, players and state, over a picture of its type.
class TableItemRenderer : public Sprite {
 public:
  TableItemRenderer();
  void show(const LobbyTableEntity& table);
  static QString key(const LobbyTableEntity& table) { return table.tableId; }

 private:
  Picture background_;
  TextField tableId_, playerCount_;
  Picture state_, fast_{"text", "TableInfoFastPic"};
  Picture vip_, lock_, scoreLimit_, lastWords_, ip_;
};
