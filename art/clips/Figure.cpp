/*
 * Picks by the slot's name which rows of the "people" table draw that part of the body; a name
 * that fits no branch gives an empty Sketch.
 */
#include "art/clips/Figure.h"

namespace body {

Sketch bare(const QString& slot) {
  const ShapeTable& people = ShapeTable::of("people");
  // Only one arm is drawn, so for `_R_` slots negating x mirrors it about its joint at x = 0.
  const ShapeLook look{.place = slot.contains("_R_") ? QTransform(-1, 0, 0, 1, 0, 0) : QTransform()};
  const QString line = slot.endsWith("_02") ? " line" : "";
  Sketch node;
  if (slot == "MOV_Body_Bottom_Group") {
    node.add("MOV_Body_Bottom", people.sketch("Body", "legs").from(kHips));
    // Ankles count from the hips: 18.7 - 25 = -6.3 across here, 6.3 for the other.
    node.add("MOV_Shoes_L", {}, {.x = kAnkle.x() - kHips.x(), .y = kAnkle.y() - kHips.y()});
    node.add("MOV_Shoes_R", {}, {.x = kHips.x() - kAnkle.x(), .y = kAnkle.y() - kHips.y()});
    node.add("MOV_Cloths_Bottom", {});  // over the legs of boots
  } else if (slot == "MOV_Body_Top") {
    node = people.sketch("Body", "torso").from(kHips);
  } else if (slot.startsWith("MOV_AfterArm")) {
    node.add("MOV_AfterArm", people.sketch("Body", "upper arm" + line, {}, look));
  } else if (slot.startsWith("MOV_ForeArm")) {
    node.add("MOV_ForeArm", people.sketch("Body", "forearm" + line, {}, look));
  } else if (slot.startsWith("MOV_Hand")) {
    node.add("MOV_Hand", people.sketch("Body", "hand " + slot.last(1), {}, look));
  }
  return node;
}

}  // namespace body
