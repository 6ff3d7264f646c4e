/*
 * Shows one good at a time in a frame. show() empties the box, notes the count and turns to one
 * source: a file of the content server comes before clothing, and a picture of the package is
 * there at once. Files and clothing are placed when they report kLoaded, and the count is written
 * then too, so a good that does not come gets no number. All places follow from the frame's size
 * at construction.
 */
#include "widgets/GoodsBoxUI.h"

#include <cmath>

#include "rules/ApplicationConst.h"
#include "rules/util/KillGameConst.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
constexpr double kCountMargin = 4, kFrameEdge = 3;

BoxedGood file(const QString& folder, const QString& store, const QString& name, const QString& count) {
  return {.folder = folder, .store = store, .file = name, .count = count};
}
}  // namespace

BoxedGood BoxedGood::gift(const QString& picture, const QString& count) {
  return ::file(KillGameConst::GAME_GIFT_PATH, KillGameConst::SAVEDATA_GAME_GIFT_PATH,
                picture + Clip::kSuffix, count);
}
BoxedGood BoxedGood::petProp(const QString& picture, const QString& count) {
  return ::file(KillGameConst::Mobile_PET_PROP_PATH, KillGameConst::SAVEDATA_PET_PROP_PATH,
                picture + Clip::kSuffix, count);
}
BoxedGood BoxedGood::petEgg(const QString& picture, const QString& count) {
  return ::file(KillGameConst::Mobile_PET_ICON_PATH, KillGameConst::SAVEDATA_PET_ICON_PATH, picture + ".png",
                count);
}

// size_ and file_ are computed from frame_ and plate_, which must therefore stay declared before
// them. The file's box is divided by fileScale because the sprite is scaled by it afterwards: in a
// frame 100 wide with a margin of 5 and a scale of 1.5 it is 90 / 1.5 = 60 wide and shows as 90.
GoodsBoxUI::GoodsBoxUI(const QString& package, const QString& frame, const Look& look)
    : package_(package),
      look_(look),
      frame_(package, frame),
      light_(package, "GoodsLightPic"),
      plate_(package, look.countPlate),
      size_(frame_.width(), frame_.height()),
      file_({.size =
                 QSizeF(size_.width() - 2 * look.margin,
                        size_.height() - look.margin - (look.isPlateClear ? plate_.height() : look.margin)) /
                 look.fileScale,
             .isCentred = true,
             .isWhole = true}),
      countText_({.size = 22, .bold = true, .outline = TextStyle::Outline::Thin}) {
  file_.setScale(look.fileScale);
  plate_.moveTo(centred(plate_.width(), size_.width()), size_.height() - plate_.height());
  light_.setScale((size_.width() - 2 * kFrameEdge) / light_.width());
  light_.moveTo(kFrameEdge, centred(light_.height(), size_.height()));
  light_.setVisible(false);
  // Later parts lie above earlier ones: the plate over the good, the count over the plate.
  add({frame_, light_, picture_, file_, clothing_, plate_, countText_});
  ignoreTouches();
  file_.listen(ResourceUI::kLoaded, this, &GoodsBoxUI::showFile);
  clothing_.listen(ResourceUI::kLoaded, this, &GoodsBoxUI::showClothing);
}

void GoodsBoxUI::showFrame(const QString& frame) { frame_.show(package_, frame); }

void GoodsBoxUI::show(const BoxedGood& good) {
  file_.clear();
  clothing_.clear();
  countText_.setText({});
  plate_.setVisible(false);
  light_.setVisible(!good.isEmpty());
  // Must be set before the picture is placed, as middleOf() asks it whether the plate takes room.
  count_ = good.count;
  picture_.show(package_, good.picture);
  picture_.moveTo(centred(picture_.width(), size_.width()),
                  std::round(middleOf(picture_.height()) - picture_.height() / 2));

  const QString& server = ApplicationConst::CDN_URL;
  if (!good.file.isEmpty()) return file_.load(server + good.folder + good.file, good.store + good.file);
  if (good.part.isEmpty()) return showCount();
  // GoodsUI::fit() fails without a catalogue, so clothing_ is used only when there is one.
  if (PublicCommonUICollection::getClothingInfo()) return clothing_.show(good.part, good.number, good.color);
  // Without the catalogue it shows as it was drawn.
  const QString file = good.part + '/' + good.number + Clip::kSuffix;
  file_.load(server + KillGameConst::Mobile_RenWu_Res_Path + file,
             KillGameConst::SAVEDATA_RENWU_RES_PATH + file);
}

void GoodsBoxUI::showFile() {
  file_.moveTo(size_.width() / 2, middleOf(file_.height()));
  showCount();
}

// Chat bubbles come in the size of a text, all other clothes in one size.
void GoodsBoxUI::showClothing() {
  const QRectF box = clothing_.bounds();
  // The longer side fills the room between the margins: in a frame 100 wide with a margin of 5,
  // clothes of 180 by 60 get 90 / 180 = 0.5, and small ones grow. The 1.0 is for empty bounds.
  const double scale = (size_.width() - 2 * look_.margin) / std::max({box.width(), box.height(), 1.0});
  clothing_.setScale(scale);
  // The bounds need not begin at the origin of the clothes, so it is their centre that goes to the
  // middle.
  clothing_.moveTo(size_.width() / 2 - box.center().x() * scale,
                   size_.height() / 2 - box.center().y() * scale);
  showCount();
}

// Of something so high: above the plate, as far as there is room.
double GoodsBoxUI::middleOf(double height) const {
  const double free = size_.height() - (count_.isEmpty() ? 0 : plate_.height());
  // Take a frame 100 high, a plate of 20 and a margin of 5. A picture 50 high gets 40, the middle
  // of the free part. One 80 high gets 45: it keeps the upper margin and reaches under the plate
  // by 5.
  return std::max(free / 2, std::min(look_.margin + height / 2, size_.height() / 2));
}

void GoodsBoxUI::showCount() {
  countText_.setText(count_);
  plate_.setVisible(!count_.isEmpty());
  const bool hasPlate = plate_.width() > 0;
  const double room = (hasPlate ? plate_.width() : size_.width()) - 2 * kCountMargin;
  countText_.setScale(std::min(1.0, room / std::max(1.0, countText_.textWidth())));
  if (hasPlate)
    countText_.moveTo(centred(countText_.width(), size_.width()),
                      std::round(plate_.y() + (plate_.height() - countText_.height()) / 2));
  else
    countText_.moveTo(std::round(size_.width() - kCountMargin - countText_.width()),
                      std::round(size_.height() - countText_.height()));
}
