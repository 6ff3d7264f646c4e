/*
 * Draws the colours of the good on offer and turns a finger's height on the strip into a choice. A
 * touch only raises ChangeColorEvent; index_, marker and drop move when the owner has dyed the
 * good and calls show() again.
 */
#include "text/ui/shop/RenWuColorUI.h"

#include <cmath>

#include "platform/view/Stage.h"
#include "rules/util/KillGameConst.h"
#include "widgets/BtnSoundHelper.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
constexpr double kWidth = KillGameConst::COLOR_WIDTH, kHeight = KillGameConst::COLOR_HEIGHT;
constexpr double kBorder = 1, kReach = 34;  // so far beside the strip a finger still counts
constexpr double kDropX = -90, kDropRadius = 36, kDropRim = 4;

QColor colourOf(const QString& id) {
  const ClothingInfo* const catalogue = PublicCommonUICollection::getClothingInfo();
  return QColor(catalogue ? catalogue->getColorValueByColorId(id) : 0);
}
}  // namespace

RenWuColorUI::RenWuColorUI(const QString& category)
    : selector_("text", category == KillGameConst::CATEGORY_SHOP ? "RenWuColorWithLockSelPic"
                                                                 : "RenWuColorWithUnLockSelPic") {
  // The unseen catcher takes the touches for the strip and its surroundings; the other children
  // let them pass.
  catcher_.setAlpha(0);
  swatches_.ignoreTouches();
  selector_.ignoreTouches();
  drop_.ignoreTouches();
  selector_.setX(std::round(kBorder + (kWidth - selector_.width()) / 2));
  drop_.setVisible(false);
  add({catcher_, swatches_, selector_, drop_});
  setVisible(false);
  listen(touch::kDown, this, &RenWuColorUI::touchBegin);
}

void RenWuColorUI::show(const Goods& goods) {
  const QStringList colours = goods ? goods->colours() : QStringList();
  setVisible(!colours.isEmpty());
  if (colours.isEmpty()) return;
  // show() runs after each change of the fitting, so the swatches are drawn again only for another
  // set of colours.
  if (colours != colours_) {
    colours_ = colours;
    const double height = kHeight * double(colours.size());
    catcher_.clear();
    catcher_.fillRect({-kReach, -kReach, kWidth + 2 * kReach, height + 2 * kReach}, Qt::black);
    swatches_.clear();
    swatches_.fillRect({0, 0, kWidth + 2 * kBorder, height + 2 * kBorder}, Qt::black);
    for (int i = 0; i < colours.size(); ++i)
      swatches_.fillRect({kBorder, kBorder + i * kHeight, kWidth, kHeight}, colourOf(colours[i]));
  }
  // The good's colour should be in its list, as Fitting::offer() ensures; an unknown one gives -1.
  // Index 2 puts the middle at the border plus two and a half swatches.
  index_ = int(colours.indexOf(QString::number(goods->initcolor)));
  const double middle = kBorder + (index_ + 0.5) * kHeight;
  selector_.setY(middle - selector_.height() / 2);
  drop_.clear();
  drop_.fillCircle({kDropX, middle}, kDropRadius + kDropRim, Qt::white);
  drop_.fillCircle({kDropX, middle}, kDropRadius, colourOf(colours.value(index_)));
}

void RenWuColorUI::showColorChoseUI(int index) {
  index = std::clamp(index, 0, int(colours_.size()) - 1);
  // Moving within one swatch raises nothing. A finger beyond either end chooses the colour at that
  // end.
  if (index != index_) raise(ChangeColorEvent({.colorId = colours_[index].toInt()}));
}

void RenWuColorUI::touchBegin(const TouchEvent& event) {
  BtnSoundHelper::playBtnSound();
  finger_ = event.id;
  drop_.setVisible(true);
  // Listening on the root lets the choice go on when the finger slides off the strip.
  stage()->root.listen(touch::kMove, this, &RenWuColorUI::follow);
  stage()->root.listen(touch::kUp, this, &RenWuColorUI::touchEnd);
  follow(event);
}

void RenWuColorUI::follow(const TouchEvent& event) {
  if (event.id == finger_ && isVisible())
    showColorChoseUI(int(std::floor((fromStage(event.stage).y() - kBorder) / kHeight)));
}

void RenWuColorUI::touchEnd(const TouchEvent& event) {
  // Other fingers lifting do not end the choice.
  if (event.id != finger_) return;
  finger_ = -1;
  drop_.setVisible(false);
  if (!stage()) return;
  stage()->root.unlisten(touch::kMove, this);
  stage()->root.unlisten(touch::kUp, this);
}
