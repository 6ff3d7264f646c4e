/*
 * Lays out two names and a row of flower offers, each with a note, a price and a button. The
 * constructor places everything once and writes the offers as paid ones. Showing a couple then
 * raises the question whether the single flower is free, and the owner passes the answer to
 * setNotes, which rewrites only the first offer. A click raises an event with the couple shown
 * last.
 */
#include "widgets/BenisonUI.h"

#include <cmath>

#include "rules/event/Events.h"
#include "terms/Terms.h"

namespace {
constexpr double kNameWidth = 230, kNameHeight = 40, kNameY = 112, kNameMargin = 36;
constexpr double kColumnWidth = 190, kColumnStep = 199, kNoteHeight = 100, kNoteY = 392, kGiveY = 524,
                 kDiamondGap = 4;
const TextStyle kName{.size = 28, .bold = true, .align = TextStyle::Align::Center};
const QString kCount = "#ff78fa", kWords = "#ffffff", kPrice = "#f7e90f";

QString colored(const QString& color, const QString& text) {
  return QString(R"(<font size="26" color="%1">%2</font>)").arg(color, text);
}
}  // namespace

BenisonUI::BenisonUI()
    : DialogUI({.background = "ZhuFuBG", .middle = kStageMiddle}),
      first_(kName, kNameWidth),
      second_(kName, kNameWidth) {
  const double left = background_.x(), top = background_.y(), width = background_.width();
  for (LineUI* name : {&first_, &second_}) {
    name->moveTo(left + (name == &first_ ? kNameMargin : width - kNameMargin - kNameWidth), top + kNameY);
    add(*name);
  }
  hearts_.moveTo(left + centred(hearts_.width(), width),
                 top + kNameY + centred(hearts_.height(), kNameHeight));
  add(hearts_);

  // Centres the row of columns: three of them take 2 * 199 + 190 = 588, and half of the remaining
  // width is the margin.
  const double margin = (width - (std::size(terms::FLOWERS) - 1) * kColumnStep - kColumnWidth) / 2;
  for (size_t i = 0; i < offers_.size(); ++i) {
    auto& [note, diamond, give] = offers_[i];
    const double x = left + margin + double(i) * kColumnStep;
    note.setStyle({.size = 26, .align = TextStyle::Align::Center});
    note.setBox(kColumnWidth, kNoteHeight);
    note.setY(top + kNoteY);
    give.moveTo(x + centred(give.width(), kColumnWidth), top + kGiveY);
    // recordid_ is read at the click, not here, so one handler serves each couple that the dialog
    // shows.
    give.onClick(this, [this, i] {
      raise(BenisonEvent({.recordid = recordid_, .benisonCount = QString::number(terms::FLOWERS[i].count)}));
    });
    add({note, diamond, give});
    // Comes after the button and the note have their places, because write() lines up the note and
    // the diamond by them.
    write(i, false);
  }
  addCloseButton();
}

void BenisonUI::showBenisonInfo(const QString& recordid, const QString& firstnickname,
                                const QString& secondnickname) {
  recordid_ = recordid;
  first_.setText(firstnickname);
  second_.setText(secondnickname);
  raise("LoverGetIfreeSongKnownEvent");
}

void BenisonUI::setNotes(bool isFree) { write(0, isFree); }

void BenisonUI::write(size_t offer, bool isFree) {
  auto& [note, diamond, give] = offers_[offer];
  const QString count = QString::number(terms::FLOWERS[offer].count);
  const QString flowers =
      colored(kCount, count) + colored(kWords, offer == 0 ? " flower" : " flowers") + "<br/>";
  note.setMarkup(flowers + (isFree ? colored(kPrice, "for free")
                                   : colored(kWords, "will cost ") + colored(kPrice, count)));
  diamond.setVisible(!isFree);
  // The diamond's room counts as part of the note, so that the price and diamond together stand
  // centred over the button. A diamond 30 wide makes this 34, and the note moves 17 to the left.
  const double besideIt = isFree ? 0 : diamond.width() + kDiamondGap;
  note.setX(std::round(give.x() + centred(kColumnWidth + besideIt, give.width())));
  // The place of the last character, which is the price's last digit if the offer costs something;
  // the diamond follows it on the same line.
  const QRectF price = note.placesOf(int(note.text().size()) - 1, int(note.text().size())).front();
  diamond.moveTo(note.x() + price.right() + kDiamondGap,
                 std::round(note.y() + price.center().y() - diamond.height() / 2));
}
