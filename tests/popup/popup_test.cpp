/*
 * Builds and destroys both popup panes without putting them on a stage.
 */
#include <gtest/gtest.h>

#include "text/ui/popup/GameLobbyPopPane.h"
#include "text/ui/popup/GameLobbySpecialPopPane.h"
TEST(A, b) { GameLobbyPopPane a; GameLobbySpecialPopPane b; }
