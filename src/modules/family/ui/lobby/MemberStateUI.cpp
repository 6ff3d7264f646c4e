/*
 * Switches between an online picture and the hours a member has been gone, with a dot that follows
 * the same choice.
 */
#include "family/ui/lobby/MemberStateUI.h"

#include <cmath>

namespace family {

namespace {
constexpr double kTextX = 28, kTimeWidth = 106;
constexpr qint64 kHour = 3600;
}  // namespace

MemberStateUI::MemberStateUI() : time_({.size = 20, .color = QColor(0xB4B4C4), .bold = true}, kTimeWidth) {
  ignoreTouches();
  arrange({{dot_, {0, 7}}, {online_, {kTextX, 0}}, {time_, {kTextX, 2}}});
}

void MemberStateUI::show(const FamilyMember& member) {
  const bool isGone = member.online == "0";
  dot_.show("family", isGone ? "MemberOfflineIcon" : "MemberOnlineIcon");
  online_.setVisible(!isGone);
  time_.setVisible(isGone);
  // A started hour counts as a whole one: 5400 seconds give 1 + 1 = 2, shown as "< 2 Hours".
  const qint64 seconds = member.outSecond.toLongLong(), hours = seconds / kHour + (seconds % kHour > 0);
  time_.setText(QString("< %1 Hour%2").arg(hours).arg(hours > 1 ? "s" : ""));
}

}  // namespace family
