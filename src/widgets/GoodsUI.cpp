/*
 * Loads the clip of a good and has a fitter of the catalogue shape and dye it. show() keeps type
 * and colour until the file has come, because fit() needs them only then. The fitter is made for
 * the first good and used again for later ones.
 */
#include "widgets/GoodsUI.h"

#include "rules/entity/UserEntity.h"
#include "rules/util/KillGameConst.h"
#include "rules/util/KillPopConstant.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
const QString kBubble = KillGameConst::RenWu_Resource_Type_Pop;

int colorOfBubble(const QString& number) {  // "3", or "3_1" for its low skin
  const std::optional<PopInfo> style = KillPopConstant::getObjectByPopId(number.section('_', 0, 0).toInt());
  return style ? style->initcolor.value_or(0) : 0;
}
}  // namespace

GoodsUI::GoodsUI() {
  file_.listen(ResourceUI::kLoaded, this, &GoodsUI::fit);
  relay(file_, {ResourceUI::kFailed});
}

void GoodsUI::show(const QString& type, const QString& number, int colorId) {
  clear();
  type_ = type;
  colorId_ = type == kBubble ? colorOfBubble(number) : colorId;
  const QString file = type + '/' + number + Clip::kSuffix;
  if (const UserEntity* const player = PublicCommonEntity::myUserEntity)
    file_.load(player->cdnUrl + KillGameConst::Mobile_RenWu_Res_Path + file,
               KillGameConst::SAVEDATA_RENWU_RES_PATH + file);
}

void GoodsUI::dye(int colorId) {
  if (type_ == kBubble) return;
  colorId_ = colorId;
  // Before the first fit() there is no fitter; the colour then waits in colorId_.
  if (fitter_) fitter_->changeChoseWuPinColor(colorId);
}

void GoodsUI::clear() {
  file_.clear();
  // Takes the fitter off the view but does not destroy it.
  removeAll();
}

void GoodsUI::fit() {
  const ClothingInfo* const catalogue = PublicCommonUICollection::getClothingInfo();
  const auto good = file_.clip();
  // The file has come, yet without a catalogue or a clip in it nothing can be shown.
  if (!catalogue || !good) return raise(ResourceUI::kFailed);
  if (fitter_)
    fitter_->loaderPakByRes(type_, *good);
  else
    fitter_ = catalogue->loaderPakByRes(type_, *good);
  fitter_->changeChoseWuPinColor(colorId_);
  add(*fitter_);
  raise(ResourceUI::kLoaded);
}
