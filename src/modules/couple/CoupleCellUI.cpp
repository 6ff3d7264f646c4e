/*
 * Lays out the fixed parts once; show then fills them with a couple and may be called again for
 * another. It keeps a copy of the couple, which the button sends along in its event, so the owner
 * learns whom the flowers are for without asking the cell.
 */
#include "couple/CoupleCellUI.h"

#include "rules/util/LoverStateConstant.h"

namespace couple {

namespace {
constexpr double kMargin = 12, kPartnersY = 12;
constexpr double kRingY = 14, kFlowersY = 152, kCountY = 190, kBlessY = 246;
constexpr double kSince = 332, kLove = 376;  // the two lines at the bottom
constexpr double kLeft = 30, kRight = 330, kLineWidth = 290;
constexpr double kPlateIcon = 36, kHeart = 42;  // what stands before the numbers
const TextStyle kWords{.size = 26, .outline = TextStyle::Outline::Thin, .outlineColor = QColor(0x5A1030)};

TextStyle words(TextStyle::Align align) {
  TextStyle style = kWords;
  style.align = align;
  return style;
}
}  // namespace

// The lines take their widths from the pictures, so countPlate_ has to stay declared before
// count_. The love line is narrower by the width of the heart before it, which lets it end where
// the date above it ends.
CoupleCellUI::CoupleCellUI()
    : flowers_(words(TextStyle::Align::Center), 190),
      count_(words(TextStyle::Align::Center), countPlate_.width() - kPlateIcon - 8),
      date_(words(TextStyle::Align::Left), kLineWidth),
      love_(words(TextStyle::Align::Left), kLineWidth - kHeart),
      title_(words(TextStyle::Align::Right), kLineWidth),
      days_(words(TextStyle::Align::Right), kLineWidth),
      bless_({"couple", "SongShangZhuFuBtnPic"}) {
  const double width = background_.width();
  arrange({{background_, {}},
           {ring_, {centred(129, width), kRingY}},
           {partners_[0], {kMargin, kPartnersY}},
           {partners_[1], {width - kMargin - PartnerUI::kWidth, kPartnersY}},
           {flowers_, {centred(190, width), kFlowersY}},
           {countPlate_, {centred(countPlate_.width(), width), kCountY}},
           {count_, {centred(countPlate_.width(), width) + kPlateIcon, kCountY + 2}},
           {bless_, {centred(bless_.width(), width), kBlessY}},
           {date_, {kLeft, kSince}},
           {days_, {kRight, kSince}},
           {heart_, {kLeft, kLove + 4}},
           {love_, {kLeft + kHeart, kLove}},
           {title_, {kRight, kLove}}});
  setTakesTouches(false);
  // The button and the partners must stay out of this list, as they answer to touches.
  for (Sprite* part : Sprites{&background_, &ring_, &countPlate_, &heart_, &days_}) part->ignoreTouches();
  flowers_.setText("Flowers");
  // The couple is read at the click, so the event names the one shown last.
  bless_.onClick(this, [this] { raise(BenisonEvent({.couple = couple_})); });
  // The partners' event is passed on, so that the owner need listen only to the cell.
  for (PartnerUI& partner : partners_) relay(partner, {"ShowPersonalInfoDiaEvent"});
}

void CoupleCellUI::show(const CoupleEntity& couple) {
  couple_ = couple;
  // Pictures count against the grades: grade 2 shows Ring3BGPic, grade 4 shows Ring1BGPic.
  ring_.show("couple", QString("Ring%1BGPic").arg(5 - LoverStateConstant::getRingGrade(couple.benisonCount)));
  for (size_t i = 0; i < partners_.size(); ++i) {
    // The names are bound by position and must follow the order of the fields in Partner.
    const auto& [uid, name, figure] = couple.partners[i];
    partners_[i].show(uid, name, figure);
  }
  count_.setText(QString::number(couple.benisonCount));
  date_.setText(couple.createDate);
  // Only the number is coloured, hence markup. 1 gives "1 Day", 2 gives "2 Days".
  days_.setMarkup(QString(R"(<font color="#f7e90f">%1</font> Day%2)")
                      .arg(couple.createNum)
                      .arg(couple.createNum > 1 ? "s" : ""));
  // The value reached stands before the slash, the next one to reach after it.
  love_.setText(couple.affectiveStates + '/' + LoverStateConstant::getNextValue(couple.affectiveStates));
  title_.setText(LoverStateConstant::getTitle(couple.affectiveStates));
}

}  // namespace couple
