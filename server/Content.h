#pragma once
// The content server's answers: module packages as the build made them, everything else drawn when asked for.
#include "server/WebServer.h"
#include "server/World.h"

WebAnswer content(const World& world, const WebRequest& request);
