/*
 * Turns a text into a row of pictures centred on the origin. A first pass loads the pictures and
 * adds up their widths, a second one places them from left to right. pictures_ grows to the
 * longest text so far and is reused for shorter ones.
 */
#include "widgets/DigitsUI.h"

#include <QHash>
#include <cmath>

namespace {
const QHash<QChar, QString> kWords{{'0', "Zero"},  {'1', "One"},  {'2', "Two"},    {'3', "Three"},
                                   {'4', "Four"},  {'5', "Five"}, {'6', "Six"},    {'7', "Seven"},
                                   {'8', "Eight"}, {'9', "Nine"}, {':', "Maohao"}, {'/', "Fenhao"},
                                   {'+', "JiaHao"}};
}

DigitsUI::DigitsUI(const QString& package, const QString& digits, const QString& ending)
    : package_(package), digits_(digits), ending_(ending) {
  ignoreTouches();
}

void DigitsUI::show(int number, int places) {
  show(number < 0 ? QString() : QString::number(number).rightJustified(places, '0'));
}

void DigitsUI::show(const QString& text) {
  if (text == shown_) return;
  shown_ = text;
  removeAll();
  double width = 0;
  for (qsizetype i = 0; i < text.size(); ++i) {
    if (i == qsizetype(pictures_.size())) pictures_.emplace_back();
    // With digits_ "VoteChairIdNumTxt", 5 becomes "VoteChairIdNumTxt5Pic"; with none it becomes
    // "FivePic". Signs such as ":" go by their word in both cases.
    pictures_[i].show(
        package_, digits_ +
                      (digits_.isEmpty() || !text[i].isDigit() ? kWords.value(text[i]) : QString(text[i])) +
                      ending_);
    width += pictures_[i].width();
  }
  // Widths of 20, 20 and 15 make 55, so the row starts at -27, on a whole pixel.
  double x = std::trunc(-width / 2);
  for (qsizetype i = 0; i < text.size(); ++i) {
    pictures_[i].moveTo(x, std::trunc(-pictures_[i].height() / 2));
    add(pictures_[i]);
    x += pictures_[i].width();
  }
}
