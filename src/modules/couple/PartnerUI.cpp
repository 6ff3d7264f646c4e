/*
 * Shows one player as a name above a scaled figure, and turns a long press on the figure into a
 * request for the card of the uid shown last.
 */
#include "couple/PartnerUI.h"

#include "rules/event/Events.h"

namespace couple {

namespace {
constexpr double kNameHeight = 40;
constexpr QPointF kFigure(67, 112);
constexpr double kFigureScale = 1.5;
constexpr int kHoldTime = 1000;
}  // namespace

PartnerUI::PartnerUI()
    : name_(
          {.size = 26, .bold = true, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin},
          kWidth),
      touched_(kWidth, kHeight - kNameHeight),
      hold_(touched_, kHoldTime, [this] { raise(ShowPersonalInfoDiaEvent({.uid = uid_})); }) {
  figure_.moveTo(kFigure);
  figure_.setScale(kFigureScale);
  // The invisible touch area begins below the name and is 316 - 40 = 276 high.
  touched_.setY(kNameHeight);
  touched_.setAlpha(0);
  add({figure_, name_, touched_});
}

void PartnerUI::show(int uid, const QString& name, const QString& figure) {
  uid_ = uid;
  name_.setText(name);
  // The old figure is cleared only for a different one, so repeating the same player does not
  // blank it.
  if (std::exchange(shown_, figure) != figure) figure_.clear();
  figure_.show(figure);  // also the same one: what failed to load is asked for again
}

}  // namespace couple
