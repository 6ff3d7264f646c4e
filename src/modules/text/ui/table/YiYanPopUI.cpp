/*
 * Switches the bubble between dots, words and the button that brings the words back.
 * showYiYanContent clears the former state before it builds the next, and words_ keeps the markup
 * so that the button can show it again after the fold.
 */
#include "text/ui/table/YiYanPopUI.h"

#include "widgets/TextBlock.h"

namespace {
constexpr int kShown = 4000, kLines = 4;
constexpr QRectF kTextBox(8, 5, 124, 56);  // inside the bubble
constexpr double kButtonY = 4;             // below the name
const QColor kInk(0x3B2414);
}  // namespace

YiYanPopUI::YiYanPopUI()
    : text_({.size = 21, .color = kInk, .bold = true, .isOwn = true}), button_({"text", "ChairYiYanBtnPic"}) {
  setTakesTouches(false);
  for (Sprite* part : Sprites{&bubble_, &text_, &printMC_}) part->ignoreTouches();
  const double left = -bubble_.width() / 2, top = -bubble_.height();
  bubble_.moveTo(left, top);
  printMC_.moveTo(left, top);
  button_.moveTo(-button_.width() / 2, kButtonY);
  button_.onClick(this, [this] { showYiYanContent(QString(words_)); });
}

void YiYanPopUI::showYiYanContent(const QString& markup) {
  removeAllPic();
  words_ = markup;
  add(bubble_);
  if (markup.isEmpty()) {
    add(printMC_);
    return printMC_.begin();
  }
  QString words = markup;
  // Takes out the first line break alone: "a\nb\nc" becomes "ab\nc". words_ keeps the markup as it
  // came.
  if (const qsizetype end = words.indexOf('\n'); end >= 0) words.remove(end, 1);
  text_.setBox(kTextBox.width());
  showBeginning(text_, words, kLines);
  layTextBlock(text_, kTextBox.translated(bubble_.x(), bubble_.y()));
  add(text_);
  fold_.once(kShown);
}

void YiYanPopUI::removeAllPic() {
  // Stopped first, or the countdown of earlier words would fold the new ones, or the dots, too
  // soon.
  fold_.stop();
  printMC_.rest();
  removeAll();
}

void YiYanPopUI::fold() {
  removeAll();
  add(button_);
}
