#include "text/ui/table/ChatPopUI.h"

#include "rules/ApplicationConst.h"
#include "rules/util/KillGameConst.h"
#include "widgets/PublicCommonUICollection.h"
#include "widgets/TextBlock.h"

namespace {
constexpr int kStays = 3000;
constexpr int kLowLines = 2, kHighLines = 3;  // for which each skin has room
constexpr double kThirdLine = 0.76;           // how small three lines are on a low one
constexpr double kTextWidth = 130, kMiddleX = 72, kMiddleOfLow = -53, kMiddleOfHigh = -70;  // in the skins
constexpr int kLeastContrast = 85;  // of words and bubble; less needs an outline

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
  setTextScale(1);
  showBeginning(text_, words, kHighLines);
  isLow_ = isAlwaysLow || text_.lineCount() <= kLowLines;
  if (isLow_ && text_.lineCount() > kLowLines) {
    setTextScale(kThirdLine);
    showBeginning(text_, words, kHighLines);
  }
  const QString number = QString::number(popId) + (isLow_ ? "_1" : "");
  if (leave_.isRunning() && number == number_) return showText();  // its skin is here
  removeAllPic();
  number_ = number;
  skin_.show(KillGameConst::RenWu_Resource_Type_Pop, number);
}

void ChatPopUI::setTextScale(double scale) {
  text_.setScale(scale);
  text_.setBox(kTextWidth / scale);
}

void ChatPopUI::showText() {
  const int lines = text_.lineCount();
  const auto colorOf = [](int id) {
    return QColor(PublicCommonUICollection::getClothingInfo()->getColorValueByColorId(QString::number(id)));
  };
  const int skin = style_.initcolor.value_or(0);
  const QColor ground = skin > 0 ? colorOf(skin) : QColor(Qt::white);
  TextStyle look = text_.style();
  look.color = colorOf(style_.fontcolor.value_or(0));
  look.outline =
      contrast(look.color, ground) < kLeastContrast ? TextStyle::Outline::Thin : TextStyle::Outline::None;
  look.outlineColor = ground.lightness() < 128 ? Qt::white : Qt::black;
  look.align = lines == 1 ? TextStyle::Align::Center : TextStyle::Align::Left;
  text_.setStyle(look);
  const double scale = text_.scaleX(), width = lines == 1 ? kTextWidth : text_.textWidth() * scale;
  text_.moveTo(std::round(kMiddleX - width / 2),
               std::round((isLow_ ? kMiddleOfLow : kMiddleOfHigh) - text_.textHeight() * scale / 2));
  add(text_);
  leave_.once(kStays);
}

void ChatPopUI::removeAllPic() {
  leave_.stop();
  skin_.clear();
  remove(text_);
}
