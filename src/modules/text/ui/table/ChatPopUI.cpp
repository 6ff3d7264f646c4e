#include "text/ui/table/ChatPopUI.h"

#include "platform/view/Contrast.h"
#include "rules/ApplicationConst.h"
#include "rules/util/KillGameConst.h"
#include "widgets/PublicCommonUICollection.h"
#include "widgets/TextBlock.h"

namespace {
constexpr int kStays = 3000;
constexpr int kLowLines = 2, kHighLines = 3;  // for which each skin has room
constexpr double kWidth = 130;
constexpr QRectF kLow(7, -68, kWidth, 64), kHigh(7, -121, kWidth, 102);  // for words, in the skins
constexpr double kSmallest = 0.86;                                       // of letters, where many are to fit
constexpr double kTight = -6;                                            // between three lines in a low one
constexpr double kLight = 0.8, kDark = 0.11;                             // words that have to stand out

// Words about as light as their bubble get lighter or darker, in their own hue or else in that of the bubble.
QColor readable(const QColor& words, const QColor& bubble) {
  if (contrast(words, bubble) >= kReadable) return words;
  const QColor& hue = words.hslSaturation() ? words : bubble;
  const bool isDark = contrast(bubble, Qt::white) > contrast(bubble, Qt::black);
  return QColor::fromHslF(hue.hslHueF(), hue.hslSaturationF(), isDark ? kLight : kDark);
}
}  // namespace

ChatPopUI::ChatPopUI()
    : text_({.size = 24,
             .color = Qt::black,
             .lineSpacing = ApplicationConst::RUN_MOBILE_OS == "Android" ? 0.0 : 2.0,
             .isOwn = true}) {
  ignoreTouches();
  add(skin_);
  skin_.listen(ResourceUI::kLoaded, this, &ChatPopUI::showText);
}

void ChatPopUI::stayLow() {
  isAlwaysLow_ = true;
  TextStyle look = text_.style();
  look.lineSpacing = kTight;
  text_.setStyle(look);
}

void ChatPopUI::setChatText(const QString& markup, int popId) {
  const std::optional<PopInfo> style = KillPopConstant::getObjectByPopId(popId);
  if (!style) return removeAllPic();
  style_ = *style;
  QString words = markup;
  if (const qsizetype end = words.indexOf('\n'); end >= 0) words.remove(end, 1);
  text_.setBox(kWidth / kSmallest);
  showBeginning(text_, words, kHighLines);
  const bool isLow = isAlwaysLow_ || text_.lineCount() <= kLowLines;
  layTextBlock(text_, isLow ? kLow : kHigh);
  const QString number = QString::number(popId) + (isLow ? "_1" : "");
  if (leave_.isRunning() && number == number_) return showText();  // its skin is here
  removeAllPic();
  number_ = number;
  skin_.show(KillGameConst::RenWu_Resource_Type_Pop, number);
}

void ChatPopUI::showText() {
  const auto colorOf = [](int id) {
    return QColor(PublicCommonUICollection::getClothingInfo()->getColorValueByColorId(QString::number(id)));
  };
  const int skin = style_.initcolor.value_or(0);
  TextStyle look = text_.style();
  look.color = readable(colorOf(style_.fontcolor.value_or(0)), skin > 0 ? colorOf(skin) : QColor(Qt::white));
  text_.setStyle(look);
  add(text_);
  leave_.once(kStays);
}

void ChatPopUI::removeAllPic() {
  leave_.stop();
  skin_.clear();
  remove(text_);
}
