#pragma once
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"

// One game server in the list, known by its number. A busy one looks hot.
class GameServerInfoItemRenderer : public Sprite {
 public:
  GameServerInfoItemRenderer();
  void show(const QString& server);  // "<number>_<players>"
  static QString key(const QString& server) { return server.section('_', 0, 0); }

 private:
  Picture background_;
  TextField name_;
};
