#include "text/ui/table/ChatPopUI.h"

#include "rules/ApplicationConst.h"
#include "rules/util/ChatUtil.h"
#include "rules/util/KillGameConst.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
constexpr int kLongest = 15, kStays = 3000;
constexpr int kLowLines = 2;  // more need the high skin
constexpr double kTextWidth = 130, kMiddleX = 72, kMiddleOfLow = -53, kMiddleOfHigh = -70;  // in the skins
}  // namespace

ChatPopUI::ChatPopUI()
    : text_({.size = 24,
             .color = Qt::black,
             .lineSpacing = ApplicationConst::RUN_MOBILE_OS == "Android" ? 0.0 : 2.0,
             .isOwn = true},
            kTextWidth) {
  ignoreTouches();
  add(skin_);
  skin_.listen(ResourceUI::kLoaded, this, &ChatPopUI::showText);
}

void ChatPopUI::setChatText(const QString& markup, int popId) {
  removeAllPic();
  const std::optional<PopInfo> style = KillPopConstant::getObjectByPopId(popId);
  if (!style) return;
  style_ = *style;
  QString words = markup;
  if (const qsizetype end = words.indexOf('\n'); end >= 0) words.remove(end, 1);
  text_.setMarkup(ChatUtil::cut(words, kLongest));
  const QString number = QString::number(popId) + (text_.lineCount() <= kLowLines ? "_1" : "");
  skin_.show(KillGameConst::RenWu_Resource_Type_Pop, number, style_.initcolor.value_or(0));
}

void ChatPopUI::showText() {
  const int lines = text_.lineCount();
  const QString color = QString::number(style_.fontcolor.value_or(0));
  TextStyle look = text_.style();
  look.color = QColor(PublicCommonUICollection::getClothingInfo()->getColorValueByColorId(color));
  look.align = lines == 1 ? TextStyle::Align::Center : TextStyle::Align::Left;
  text_.setStyle(look);
  const double width = lines == 1 ? kTextWidth : text_.textWidth();
  text_.moveTo(std::round(kMiddleX - width / 2),
               std::round((lines <= kLowLines ? kMiddleOfLow : kMiddleOfHigh) - text_.textHeight() / 2));
  add(text_);
  leave_.once(kStays);
}

void ChatPopUI::removeAllPic() {
  leave_.stop();
  skin_.clear();
  remove(text_);
}
