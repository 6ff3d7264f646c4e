#pragma once
// The content server's answers: module packages as the build made them, everything else drawn when first
// asked for.
#include "server/WebServer.h"
#include "server/World.h"

WebAnswer content(World& world, const WebRequest& request);
