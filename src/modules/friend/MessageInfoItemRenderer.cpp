/*
 * Lays out one row of the conversations: the head with its unread badge, the name, the time at the
 * right edge and the last line below. The constructor places what is fixed, and show() fills in a
 * conversation and places what depends on the width of its texts.
 */
#include "friend/MessageInfoItemRenderer.h"

#include <cmath>

#include "platform/core/ShownText.h"

namespace mirbkillfriend {

namespace {
constexpr double kHeight = 133, kMargin = 15, kHead = 101;
constexpr double kText = kMargin + kHead + 20, kTextTop = 17, kLineBelow = 65, kTimeBelow = 5, kRight = 20;
constexpr double kLongest = 500;   // of a name
constexpr int kLongestText = 300;  // letters; more never fits
constexpr double kBadge = 19, kBadgeStandsOut = 10;
constexpr int kMostCounted = 99;
const QColor kBadgeColor(0xDD2219), kQuiet(0xBAD9FF);
}  // namespace

MessageInfoItemRenderer::MessageInfoItemRenderer()
    : userPicUI_(kHead),
      nicknameTextUI_({.size = 38, .bold = true}, kLongest),
      lastChatTextUI_({.size = 32}),
      lastChatTimeTextUI_({.size = 30, .color = kQuiet}),
      notReadCount_({.size = 26}) {
  background_.setHeight(kHeight);
  userPicUI_.moveTo(kMargin, centred(kHead, kHeight));
  nicknameTextUI_.moveTo(kText, kTextTop);
  lastChatTextUI_.moveTo(kText, kTextTop + kLineBelow - 8);
  notReadCountUI_.fillCircle({kBadge, kBadge}, kBadge, kBadgeColor);
  // The badge sticks out 10 past the head: it starts at 15 + 101 + 10 - 38 = 88 and, being 38
  // wide, ends at 126, where the head ends at 116.
  notReadCountUI_.moveTo(kMargin + kHead + kBadgeStandsOut - 2 * kBadge, userPicUI_.y() - kBadgeStandsOut);
  notReadCountUI_.add(notReadCount_);
  add({background_, userPicUI_, nicknameTextUI_, lastChatTextUI_, lastChatTimeTextUI_, notReadCountUI_});
}

void MessageInfoItemRenderer::show(const Conversation& conversation) {
  userPicUI_.show(conversation.picUrl);
  const int count = conversation.notReadCount;
  notReadCountUI_.setVisible(count > 0);
  // 99 is still written out; from 100 on the circle shows dots, as it does not grow with the
  // number.
  notReadCount_.setText(count > kMostCounted ? "..." : QString::number(count));
  notReadCount_.moveTo(kBadge - notReadCount_.width() / 2, kBadge - notReadCount_.height() / 2);

  lastChatTimeTextUI_.setText(conversation.createtime.left(kLongestText));
  lastChatTimeTextUI_.moveTo(std::round(background_.width() - kRight - lastChatTimeTextUI_.width()),
                             kTextTop + kTimeBelow);
  nicknameTextUI_.setText(conversation.username);
  // The time has to be set and placed first, since the name gets what it leaves: with the time at
  // x 400, 400 - 136 - 20 = 244. The result stays between 101 and 500.
  nicknameTextUI_.setWidthOfLine(std::clamp(lastChatTimeTextUI_.x() - kText - kRight, kHead, kLongest));

  const bool isOwn = conversation.senduid != conversation.uid;
  const auto words = [](const QString& text) { return ownWords(text.left(kLongestText).simplified()); };
  // The player's own line stands alone, another's follows the name of who wrote it. Both are cut
  // to 300 letters before any further work on them.
  lastChatTextUI_.setMarkup((isOwn ? "" : words(conversation.username) + "：") + words(conversation.content));
  lastChatTextUI_.shorten(background_.width() - kText - kRight);
}

}  // namespace mirbkillfriend
