#pragma once
// The ids that the server hands out so that an answer to old news does no harm: the client sends back the
// last of each kind. One record lives for the whole run, across tables and sign-ins.
#include <QString>

struct GameSyncEntity {
  QString inRoomSynId = "null", outRoomSynId = "null",
          actionSynId = "null";  // "null" until the server sends one
};
