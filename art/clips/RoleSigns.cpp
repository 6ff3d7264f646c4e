// A sign for each role, wherever the role appears: cards, plates, counters, banners, gifts, medals.
#include "art/clips/Recipes.h"
#include "art/clips/ShapeTable.h"

ClipNode roleSign(int role) { return ShapeTable::of("signs").sketch("Sign", QString::number(role)); }
