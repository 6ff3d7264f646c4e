/*
 * Fills a framed box with one good and its count. show() empties the box, then takes the first
 * that is given of file, clothing and plain picture. Files and clothing load later, and their
 * kLoaded event brings up the count through showCount(); a plain picture has it at once.
 */
#include "common/ui/GoodsBoxUI.h"

#include <cmath>

#include "common/ApplicationConst.h"
#include "text/dlgform/PublicCommonUICollection.h"
#include "text/util/KillGameConst.h"

namespace {
constexpr double kMargin = 5;       // between the frame and the good
constexpr double kClothing = 80.0;  // the size of its pictures
constexpr double kCountMargin = 4;
}  // namespace

// The file's room comes from the frame's size, so frame_ has to be declared before file_.
GoodsBoxUI::GoodsBoxUI(const QString& package, const QString& frame)
    : package_(package),
      frame_(package, frame),
      file_({.size = {frame_.width() - 2 * kMargin, frame_.height() - 2 * kMargin},
             .isCentred = true,
             .isWhole = true}),
      countText_({.size = 22, .bold = true, .outline = TextStyle::Outline::Thin}) {
  file_.moveTo(frame_.width() / 2, frame_.height() / 2);
  // A frame 90 wide leaves 80 between the margins, which is scale 1; one of 130 gives 1.5.
  clothing_.setScale((frame_.width() - 2 * kMargin) / kClothing);
  clothing_.moveTo(kMargin, kMargin);
  for (Sprite* part : std::initializer_list<Sprite*>{&frame_, &picture_, &file_, &clothing_, &countText_})
    add(*part);
  ignoreTouches();
  for (Sprite* part : std::initializer_list<Sprite*>{&file_, &clothing_})
    part->listen(ResourceUI::kLoaded, this, &GoodsBoxUI::showCount);
}

void GoodsBoxUI::show(const BoxedGood& good) {
  // Nothing of the last good may remain while the new one loads, its count included.
  file_.clear();
  clothing_.clear();
  countText_.setText({});
  count_ = good.count;
  picture_.show(package_, good.picture);
  picture_.moveTo(std::round((frame_.width() - picture_.width()) / 2),
                  std::round((frame_.height() - picture_.height()) / 2));

  const QString& server = ApplicationConst::CDN_URL;
  if (!good.file.isEmpty()) return file_.load(server + good.folder + good.file, good.store + good.file);
  // Nothing to wait for here, so no kLoaded would bring the count.
  if (good.part.isEmpty()) return showCount();
  if (PublicCommonUICollection::getClothingInfo()) return clothing_.show(good.part, good.number, good.color);
  // Without the catalogue it shows as it was drawn.
  const QString file = good.part + '/' + good.number + Clip::kSuffix;
  file_.load(server + KillGameConst::Mobile_RenWu_Res_Path + file,
             KillGameConst::SAVEDATA_RENWU_RES_PATH + file);
}

void GoodsBoxUI::showCount() {
  countText_.setText(count_);
  const double room = frame_.width() - 2 * kCountMargin;
  // Shrinks a long count but enlarges none: 100 wide in a room of 80 gives 0.8. The inner 1.0
  // prevents a division by zero for an empty text.
  countText_.setScale(std::min(1.0, room / std::max(1.0, countText_.textWidth())));
  countText_.moveTo(std::round(frame_.width() - kCountMargin - countText_.width()),
                    std::round(frame_.height() - countText_.height()));
}
