#include "widgets/PHBPlayerUI.h"

static constexpr double kLineStep = 42;

PHBPlayerUI::PHBPlayerUI(const Places& places)
    : nickName({.size = 30, .bold = true}, places.width),
      picture_({.size = {places.size, places.size}, .isCentred = true, .isWhole = true, .isKept = true}),
      value_({.size = 30, .color = QColor(0xFFDF94), .bold = true}, places.width) {
  picture_.ignoreTouches();
  picture_.moveTo(places.picture.x(), places.picture.y());
  nickName.moveTo(places.words.x(), places.words.y());
  value_.moveTo(places.words.x(), places.words.y() + kLineStep);
  add({picture_, nickName, value_});
}

void PHBPlayerUI::show(const QString& largePic, const QString& name, const QString& value) {
  picture_.show(largePic);
  nickName.setText(name);
  value_.setText(value);
}
