/*
 * Puts a portrait and two bold lines in the places its owner gives, once in the constructor;
 * show() then only swaps their contents, so one object can serve player after player.
 */
#include "widgets/PHBPlayerUI.h"

static constexpr double kLineStep = 42;

PHBPlayerUI::PHBPlayerUI(const Places& places)
    : nickName({.size = 30, .bold = true}, places.width),
      picture_({.size = {places.size, places.size}, .isCentred = true, .isWhole = true, .isKept = true}),
      value_({.size = 30, .color = QColor(0xFFDF94), .bold = true}, places.width) {
  picture_.ignoreTouches();
  // With words at y = 10 the value stands at 52.
  arrange({{picture_, {places.picture.x(), places.picture.y()}},
           {nickName, {places.words.x(), places.words.y()}},
           {value_, {places.words.x(), places.words.y() + kLineStep}}});
}

void PHBPlayerUI::show(const QString& largePic, const QString& name, const QString& value) {
  picture_.show(largePic);
  nickName.setText(name);
  value_.setText(value);
}
