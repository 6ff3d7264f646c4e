#pragma once
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"

// One game server in the list, known by its number. A busy one looks hot.
class GameServerInfoItemRenderer : public Sprite {
 public:
  GameServerInfoItemRenderer();
  void show(const QString& server);  // "<number>_<players>"

 private:
  Picture background_;
  TextField name_;
};
