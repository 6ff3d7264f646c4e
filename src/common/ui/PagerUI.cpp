/*
 * Lays out two page buttons and a page text on a background and turns button clicks into the
 * pager's own events. It keeps no page number: the owner hears the event, fetches the page and
 * calls setContentText(), which sets the text and both buttons. The two classes at the end supply
 * nothing but pictures and direction.
 */
#include "common/ui/PagerUI.h"

#include <cmath>

#include "common/CommonEventName.h"

// The text is as wide as the background, which centres it across; background_ must therefore be
// declared before text_.
PagerUI::PagerUI(const Look& look)
    : background_(look.package, look.background),
      prev_({look.package, look.prev, look.prev, look.prevClick, look.prevDisabled}),
      next_({look.package, look.next, look.next, look.nextClick, look.nextDisabled}),
      text_({.size = look.textSize, .align = TextStyle::Align::Center}, background_.width()) {
  const double width = background_.width(), height = background_.height();
  background_.ignoreTouches();
  text_.ignoreTouches();
  // A column has its buttons at the top and bottom edge, a strip at the left and right. In a
  // column 300 high, a next button of 40 stands at 260.
  if (look.isColumn) {
    prev_.moveTo(std::round((width - prev_.width()) / 2), 0);
    next_.moveTo(std::round((width - next_.width()) / 2), height - next_.height());
  } else {
    prev_.moveTo(0, std::round((height - prev_.height()) / 2));
    next_.moveTo(width - next_.width(), std::round((height - next_.height()) / 2));
  }
  for (Sprite* part : {static_cast<Sprite*>(&background_), static_cast<Sprite*>(&prev_),
                       static_cast<Sprite*>(&next_), static_cast<Sprite*>(&text_)})
    add(*part);
  prev_.listen(CommonEventName::CommonBtnClickEvent, this, [this] { raise("ClickPrevPageBtnEvent"); });
  next_.listen(CommonEventName::CommonBtnClickEvent, this, [this] { raise("ClickNextPageBtnEvent"); });
}

// Pages count from 1. Page 1 of 3 leaves just the next button alive, 3 of 3 just the previous one;
// 1 of 1 and 1 of 0 turn both off.
void PagerUI::setContentText(int currentPage, int totalPage) {
  currentPage > 1 ? prev_.showNomalBtn() : prev_.showDisBtn();
  currentPage < totalPage ? next_.showNomalBtn() : next_.showDisBtn();
  text_.setText(QString("%1/%2").arg(currentPage).arg(totalPage));
  text_.setY(std::round((background_.height() - text_.textHeight()) / 2));
}

GeRenWuPinPageBtnUI::GeRenWuPinPageBtnUI()
    : PagerUI({.package = "text",
               .background = "WuPinPageBGPic",
               .prev = "WuPinPrevPageBtnPic",
               .prevClick = "WuPinPrevPageBtnClickPic",
               .prevDisabled = "WuPinPrevPageBtnDisPic",
               .next = "WuPinNextPageBtnPic",
               .nextClick = "WuPinNextPageBtnClickPic",
               .nextDisabled = "WuPinNextPageBtnDisPic"}) {}

DJSCPageBtnUI::DJSCPageBtnUI()
    : PagerUI({.package = "text",
               .background = "PageBtnPic",
               .prev = "PrevPageBtnPic",
               .prevClick = "PrevPageBtnClickPic",
               .prevDisabled = "PrevPageDisBtnPic",
               .next = "NextPageBtnPic",
               .nextClick = "NextPageBtnClickPic",
               .nextDisabled = "NextPageDisBtnPic",
               .isColumn = true}) {}
