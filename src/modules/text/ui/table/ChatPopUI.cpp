#include "text/ui/table/ChatPopUI.h"

#include "rules/ApplicationConst.h"
#include "rules/util/KillGameConst.h"
#include "widgets/PublicCommonUICollection.h"
#include "widgets/TextBlock.h"

namespace {
constexpr int kStays = 3000;
constexpr double kTextWidth = 130, kMiddleX = 72, kMiddleOfLow = -53, kMiddleOfHigh = -70;  // in the skins
constexpr int kLeastContrast = 70;  // of words and bubble; less needs an outline

int contrast(const QColor& one, const QColor& other) {
  return std::abs(qGray(one.rgb()) - qGray(other.rgb()));
}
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
  const std::optional<PopInfo> style = KillPopConstant::getObjectByPopId(popId);
  if (!style) return removeAllPic();
  style_ = *style;
  QString words = markup;
  if (const qsizetype end = words.indexOf('\n'); end >= 0) words.remove(end, 1);
  showBeginning(text_, words, mostLines);
  const QString number = QString::number(popId) + (text_.lineCount() <= kLowLines ? "_1" : "");
  if (leave_.isRunning() && number == number_) return showText();  // its skin is here
  removeAllPic();
  number_ = number;
  skin_.show(KillGameConst::RenWu_Resource_Type_Pop, number);
}

void ChatPopUI::showText() {
  const int lines = text_.lineCount();
  const auto colorOf = [](int id) {
    return QColor(PublicCommonUICollection::getClothingInfo()->getColorValueByColorId(QString::number(id)));
  };
  const int skin = style_.initcolor.value_or(0);
  TextStyle look = text_.style();
  look.color = colorOf(style_.fontcolor.value_or(0));
  look.outline = contrast(look.color, skin > 0 ? colorOf(skin) : QColor(Qt::white)) < kLeastContrast
                     ? TextStyle::Outline::Thin
                     : TextStyle::Outline::None;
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
