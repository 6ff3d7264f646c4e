#pragma once
#include "platform/view/ClipFile.h"

// Where pets go on adventures: an island on old paper, 690 by 760 units, with a volcano, a cave and a forest.
ClipNode adventureMap();
