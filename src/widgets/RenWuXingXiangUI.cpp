/*
 * Stacks a backdrop, a pet, a default picture, a person and a caption, and fills them from one
 * figure string of items between commas. setRenWuInfoByStr() gives the whole string to the
 * person's renderer and picks the backdrop and the pet out of it. Those two show themselves once
 * loaded; the person is made visible by showLoadRenWu() or addLoadRenWu(), which the owner calls.
 * backdropNumber_ and pet_ keep what was asked for last, so that a repeated string doesn't disturb
 * what already stands there.
 */
#include "widgets/RenWuXingXiangUI.h"

#include "rules/util/GameClientConst.h"
#include "rules/util/KillGameConst.h"

namespace {
constexpr auto kTap = PressAndHold::TapAfterIt::Counts;  // at a table it chooses the seat all the same
constexpr QPointF kPetPlace(-28, 78);                    // beside the feet
constexpr double kCaptionY = 78;
constexpr double kCaptionWidth = 80;  // wider than the figure, and around its middle

// The first item of a type in a figure string: "<type>_<number>_<colour>".
QStringList itemOf(const QStringList& items, const QString& type) {
  // "beijing_12_0" gives "beijing", "12" and "0". Without such an item the list is empty, so
  // callers read it with value(), which then yields an empty string and, as a number, 0.
  for (const QString& item : items)
    if (const QStringList fields = item.split('_'); fields.first() == type) return fields;
  return {};
}
}  // namespace

RenWuXingXiangUI::RenWuXingXiangUI(const FigureCallbacks& callbacks, int longPress)
    : petFigure_({.loaded =
                      [this] {
                        // removePetFigure() empties pet_, so an answer that comes after it doesn't
                        // bring the pet back.
                        isPetThere_ = !pet_.isEmpty();
                        if (isPetThere_) showPetFigure();
                      }}),
      renWu_(callbacks),
      uiText_({.size = 16, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin},
              kCaptionWidth),
      renWuHold_(
          renWu_, longPress, [this] { hold("ShowPersonalInfoDiaEvent"); }, kTap),
      petHold_(
          petFigure_, longPress, [this] { hold("ShowPetInfoEvent"); }, kTap) {
  backdrop_.ignoreTouches();
  renWuDefaultPic_.ignoreTouches();
  uiText_.ignoreTouches();
  // A touch on any part of the person then counts for renWu_ itself, where renWuHold_ listens.
  renWu_.setChildrenTakeTouches(false);
  petFigure_.moveTo(kPetPlace);
  // Negative for a figure narrower than the caption: one 60 wide would give -10, and the text
  // would stick out by 10 on either side.
  uiText_.moveTo((GameClientConst::RENWU_FIGURE_WIDTH - kCaptionWidth) / 2, kCaptionY);
  // Added from back to front, so the pet stands behind the person. The caption is missing here
  // because showUIText() adds it only while it has words.
  for (Sprite* layer : Sprites{&backdrop_, &petFigure_, &renWuDefaultPic_, &renWu_}) {
    layer->setVisible(false);
    add(*layer);
  }
  backdrop_.listen(ResourceUI::kLoaded, this, &RenWuXingXiangUI::showRenWuBG);
}

void RenWuXingXiangUI::hold(const QString& event) {
  if (eventFlag) raise(event);
}

void RenWuXingXiangUI::showDefaultRenWu(int flag) {
  removeAllPic();
  renWuDefaultPic_.setVisible(true);
  // An unknown flag shows the default picture without a caption.
  showUIText(flag == KillGameConst::RENWU_XINGXIANG_STATIC_LOADING   ? "Loading..."
             : flag == KillGameConst::RENWU_XINGXIANG_STATIC_WAITING ? "Waiting..."
             : flag == KillGameConst::RENWU_XINGXIANG_STATIC_OFF     ? "OFF"
                                                                     : "");
}

void RenWuXingXiangUI::showUIText(const QString& text) {
  uiText_.setText(text);
  text.isEmpty() ? remove(uiText_) : add(uiText_);
}

void RenWuXingXiangUI::removeAllPic() {
  renWuDefaultPic_.setVisible(false);
  renWu_.setVisible(false);
  showUIText({});
}

void RenWuXingXiangUI::clear() {
  renWu_.clear();
  petFigure_.clear();
  removeAllPic();
  removeRenWuBG();
  removePetFigure();
}

void RenWuXingXiangUI::showLoadRenWu() {
  addLoadRenWu();
  renWu_.dealShowRenWu();  // last, since it may report the end of the motion
}

void RenWuXingXiangUI::addLoadRenWu() { renWu_.setVisible(true); }

void RenWuXingXiangUI::setRenWuInfoByStr(const QString& cdnUrl, const QString& figure, int motionNumber,
                                         int playType) {
  const QStringList items = figure.split(',', Qt::SkipEmptyParts);
  // An empty string leaves the backdrop as it is, while one that names no backdrop takes it off.
  // The pet goes in both cases.
  if (!figure.isEmpty()) showBackdropOf(items, cdnUrl);
  renWu_.setRenWuInfoByStr(cdnUrl, figure);
  renWu_.playActionByMotionNumber(motionNumber, playType);
  // With petShowFlag off, the empty list takes the pet off as if the string had named none.
  showPetOf(petShowFlag ? items : QStringList(), cdnUrl);
}

void RenWuXingXiangUI::showBackdropOf(const QStringList& items, const QString& cdnUrl) {
  const int number = itemOf(items, "beijing").value(1).toInt();
  if (number <= 0) return removeRenWuBG();
  // A seat shows its figure anew at every motion: the backdrop goes on, and a missing one is not asked for
  // again.
  if (std::exchange(backdropNumber_, number) == number) return;
  const QString file = '/' + QString::number(number) + Clip::kSuffix;
  backdrop_.load(cdnUrl + KillGameConst::Mobile_RenWu_Res_Path + "beijing" + file,
                 KillGameConst::SAVEDATA_RENWU_RES_BEIJING + file);
}

void RenWuXingXiangUI::showRenWuBG() {
  keepUpright(backdrop_, PeopleUtil::kFeet);
  backdrop_.setVisible(true);
  // Both the clip and its effect may be missing; a backdrop without them just stands still.
  if (const auto effect = backdrop_.clip() ? backdrop_.clip()->child("MOV_Effect_Ani") : nullptr)
    effect->playFrom(1);
}

void RenWuXingXiangUI::removeRenWuBG() {
  backdropNumber_ = 0;
  backdrop_.setVisible(false);
  backdrop_.clear();
}

void RenWuXingXiangUI::showPetOf(const QStringList& items, const QString& cdnUrl) {
  const QStringList pet = itemOf(items, "Pet");
  const int petId = pet.value(1).toInt();
  if (petId <= 0) return removePetFigure();
  // All fields are compared, so a change from "Pet_12_3" to "Pet_12_4" loads anew. A pet that is
  // the same but hasn't arrived yet is asked for again, as isPetThere_ is still false.
  if (isPetThere_ && pet == pet_) return;  // its owner moves, and it stays
  pet_ = pet;
  isPetThere_ = false;
  petFigure_.setPetInfo(cdnUrl, petId, pet.value(2).toInt());
  petFigure_.playActionByMotionNumber();
}

void RenWuXingXiangUI::removePetFigure() {
  pet_.clear();
  isPetThere_ = false;
  petFigure_.removePetFigure();
  petFigure_.setVisible(false);
}

void RenWuXingXiangUI::showPetFigure() {
  // The former pet is taken off only now that the new one is ready, so its place needn't stand
  // empty during the loading.
  petFigure_.removePetFigure();
  petFigure_.dealShowFigure();
  petFigure_.setVisible(true);
}
