/*
 * Writes one text in a box 100 units above the middle of the screen, which works as a button only
 * while a retry is offered.
 */
#include "widgets/ListNoteUI.h"

#include "rules/ApplicationConst.h"
#include "widgets/ButtonUI.h"

namespace {
constexpr double kWidth = 700, kHeight = 150;
}

ListNoteUI::ListNoteUI(double size, const QColor& color)
    : words_({.size = size, .color = color, .bold = true, .align = TextStyle::Align::Center}, kWidth) {
  moveTo((ApplicationConst::SCREEN_WIDTH - kWidth) / 2,
         (ApplicationConst::SCREEN_HEIGHT - kHeight) / 2 - 100);
  add(words_);
  setChildrenTakeTouches(false);
  onSoundingClick(*this, this, kTryAgain);
}

void ListNoteUI::show(const QString& words, bool canTryAgain) {
  words_.setText(words);
  // The click handler stays connected; this decides whether a touch gets to it.
  setTakesTouches(canTryAgain);
}
