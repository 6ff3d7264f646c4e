#pragma once
// Every clip and picture of the content server, by the numbers in its file name. A number without a recipe
// gives an empty one.
#include <QImage>

#include "platform/view/ClipFile.h"

ClipNode gift(int type, int number);  // 50 units wide or high
