/*
 * Builds the rows anew at each call, with icon, caption and value lined up on a common middle.
 */
#include "widgets/ColumnUI.h"

#include "rules/ApplicationConst.h"

static constexpr double kIconX = -56;    // of its middle
static constexpr double kMiddle = 0.65;  // of a line, in its letters' sizes

TextStyle ColumnUI::captionOf(double size) {
  return {.size = size * ApplicationConst::uprightWidth(),
          .color = QColor(0xFFF3D6),
          .bold = true,
          .outline = TextStyle::Outline::Thin,
          .outlineColor = QColor(0x1A1440)};
}

void ColumnUI::show(const std::vector<Row>& rows) {
  lines_.clear();
  icons_.clear();
  // The first middle puts the value's top at 0: 0.65 * 28 = 18.2 for letters of size 28. A caption
  // of size 20 then starts at 18.2 - 13 = 5.2.
  double y = kMiddle * look_.value.size;
  for (const Row& row : rows) {
    Picture& icon = icons_.emplace_back("text", row.icon);
    LineUI& caption = lines_.emplace_back(look_.caption, look_.valueX);
    // The deque leaves its elements in place as it grows, so the reference to the caption stays
    // valid here.
    LineUI& value = lines_.emplace_back(look_.value, row.width ? row.width : look_.valueWidth);
    caption.setText(row.caption);
    value.setText(row.value);
    arrange({{icon, {kIconX - icon.width() / 2, y - icon.height() / 2}},
             {caption, {0, y - kMiddle * look_.caption.size}},
             {value, {look_.valueX, y - kMiddle * look_.value.size}}});
    y += look_.height / double(rows.size());
  }
}
