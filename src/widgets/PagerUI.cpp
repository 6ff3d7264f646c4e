/*
 * Builds a pager from a Look: a background with two buttons at its ends, a page text across it
 * and, if the Look has a go button, a number field to its right. Clicks and typed numbers only
 * become events; the page shown changes when the owner calls setContentText(). The classes at the
 * end differ just in the Look they pass on.
 */
#include "widgets/PagerUI.h"

#include <cmath>

namespace {
constexpr double kFieldGap = 20, kGoGap = 8;
constexpr double kNumberHeight = 40;
constexpr int kLongestNumber = 7;
}  // namespace

// The text takes its width from the background and the number from the field, so those pictures
// must stay declared before them.
PagerUI::PagerUI(const Look& look)
    : background_(look.package, look.background),
      prev_({look.package, look.prev, Hover::Normal, {}, look.prevDisabled}),
      next_({look.package, look.next, Hover::Normal, {}, look.nextDisabled}),
      text_({.size = look.textSize, .align = TextStyle::Align::Center}, background_.width()),
      field_(look.package, look.field),
      number_({.size = 28, .align = TextStyle::Align::Center}, field_.width(), kNumberHeight),
      go_({look.package, look.go}) {
  const double width = background_.width(), height = background_.height();
  background_.ignoreTouches();
  // The text is as wide as the background and lies over the buttons, so it has to let their clicks
  // through.
  text_.ignoreTouches();
  if (look.isColumn) {
    prev_.moveTo(centred(prev_.width(), width), 0);
    next_.moveTo(centred(next_.width(), width), height - next_.height());
  } else {
    prev_.moveTo(0, centred(prev_.height(), height));
    next_.moveTo(width - next_.width(), centred(next_.height(), height));
  }
  add({background_, prev_, next_, text_});
  prev_.onClick(this, "ClickPrevPageBtnEvent");
  next_.onClick(this, "ClickNextPageBtnEvent");
  if (!look.go.isEmpty()) addField(width + kFieldGap);
}

void PagerUI::addField(double left) {
  const double middle = background_.height() / 2;
  field_.ignoreTouches();
  // Seven digits give 9999999 at most, which fits an int.
  number_.limits = {.length = kLongestNumber, .characters = "0-9"};
  for (Sprite* part : Sprites{&field_, &number_, &go_}) {
    // Each part is centred on the strip by its own height. All start at the same left edge, which
    // puts the number on its field; only the go button moves on afterwards.
    part->moveTo(left, std::round(middle - part->height() / 2));
    add(*part);
  }
  go_.setX(left + field_.width() + kGoGap);
  number_.listen(InputField::kEnter, this, &PagerUI::goPage);
  go_.onClick(this, &PagerUI::goPage);
}

void PagerUI::goPage() {
  // An empty field converts to 0, which is raised only if repeatsPage is set; otherwise nothing
  // happens.
  if (repeatsPage || !number_.text().isEmpty()) raise(GoPageEvent({.page = number_.text().toInt()}));
}

void PagerUI::setContentText(int currentPage, int totalPage) {
  // At 1/3 only the next button works, at 3/3 only the previous one, and at 0/0 neither.
  prev_.setEnabled(currentPage > 1);
  next_.setEnabled(currentPage < totalPage);
  text_.setText(QString("%1/%2").arg(currentPage).arg(totalPage));
  // Centred anew each time, from the height of the text just set.
  text_.setY(centred(text_.textHeight(), background_.height()));
  // Without repeatsPage a typed number is cleared here once a page is shown.
  number_.setText(repeatsPage ? QString::number(currentPage) : QString());
}

// Both field pictures are given or neither, since the go picture alone decides whether the field
// is added.
FenYeUI::FenYeUI(const QString& package, bool hasField)
    : PagerUI({.package = package,
               .background = "FenYeBGPic",
               .prev = "PreviousNormalBtnPic",
               .next = "NextNormalBtnPic",
               .textSize = 28,
               .field = hasField ? "TiaoZhuanBGPic" : "",
               .go = hasField ? "GoNormalPic" : ""}) {}

PageBtnUI::PageBtnUI(const QString& package)
    : PagerUI({.package = package,
               .background = "PageBGPic",
               .prev = "ShopPrevNormalBtn",
               .next = "ShopNextNormalBtn",
               .textSize = 28}) {}

AwardPageBtnUI::AwardPageBtnUI(const QString& package, const QString& background)
    : PagerUI({.package = package,
               .background = background,
               .prev = "LastPageNormalBtn",
               .next = "NextPageNormalBtn",
               .textSize = 28}) {}

// Keeps the default text size of 26.
GeRenWuPinPageBtnUI::GeRenWuPinPageBtnUI(const QString& package)
    : PagerUI({.package = package,
               .background = "WuPinPageBGPic",
               .prev = "WuPinPrevPageBtnPic",
               .next = "WuPinNextPageBtnPic"}) {}

// As a column it has its buttons at the top and bottom edges.
DJSCPageBtnUI::DJSCPageBtnUI()
    : PagerUI({.package = "text",
               .background = "PageBtnPic",
               .prev = "PrevPageBtnPic",
               .next = "NextPageBtnPic",
               .isColumn = true}) {}
