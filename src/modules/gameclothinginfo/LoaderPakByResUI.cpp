/*
 * Makes the picture of a good by putting its clips into the matching places of a holder clip, then
 * fitting the holder to the cell. One table picks the holder by type, and piecesOf() says which
 * clip goes where. The clips that were placed are remembered in dyed_, so a colour can be applied
 * only after a good has been loaded.
 */
#include "gameclothinginfo/LoaderPakByResUI.h"

#include "rules/ApplicationConst.h"
#include "rules/util/RenWuPartConstant.h"
#include "widgets/PuppetUI.h"

namespace mirbkillgameclothinginfo {

namespace {

constexpr double kSize = 80;

const QHash<QString, QString> kHolders{
    {"Face", "MianBu"},    {"Hair", "TouFa"},      {"EyeBrow", "WuGuan"},   {"Eye", "WuGuan"},
    {"Nose", "WuGuan"},    {"Mouth", "ZuiBa"},     {"UpperCos", "ShangYi"}, {"LowerCos", "KuZi"},
    {"Shoe", "XieZi"},     {"FaceChar", "WuGuan"}, {"FaceAcss", "WuGuan"},  {"BodyAcss", "ShenTiZhuangShi"},
    {"HairAcss", "MaoZi"}, {"beijing", "BeiJing"}, {"Pop", "Pop"},          {"Mounts", "Mounts"},
};

QList<RenWuPart::Piece> piecesOf(const QString& type) {
  if (type == "beijing") return {{"MOV_Effect_Ani", "MOV_beijing"}};
  if (type == "Pop") return {{"MOV_Dialogbox", "MOV_POP"}};
  const RenWuPart* part = RenWuPartConstant::getPartByType(type);
  return part ? part->pieces : QList<RenWuPart::Piece>();
}

}  // namespace

void LoaderPakByResUI::loaderPakByRes(const QString& goodsType, const Clip& good) {
  // The old holder leaves the display before reset() destroys it.
  removeGoodsInfo();
  dyed_.clear();
  holder_.reset();
  if (!kHolders.contains(goodsType)) return;
  holder_ = std::make_unique<Clip>(kHolders[goodsType]);
  QStringList filled;  // of two clips for the same place the first one shows
  for (const RenWuPart::Piece& piece : piecesOf(goodsType)) {
    // Only the last part of the path names the place, with the prefix added if it lacks one: "A/B"
    // becomes "MOV_B".
    QString place = piece.slot.section('/', -1);
    if (!place.startsWith("MOV_")) place.prepend("MOV_");
    const auto clip = good.child(piece.clip), slot = holder_->child(place);
    if (!clip || !slot || filled.contains(place)) continue;
    filled += place;
    slot->add(*clip);
    if (goodsType != "beijing") dyed_.push_back(clip);
  }
  add(*holder_);
  if (goodsType == "Pop") return;  // a bubble has the size of its text
  const QRectF box = holder_->bounds();
  // The longer side becomes 80: a box of 160 by 40 gets 0.5. The 1.0 prevents a division by zero
  // for an empty box.
  const double scale = kSize / std::max({box.width(), box.height(), 1.0});
  const double width = scale * ApplicationConst::uprightWidth(),  // faces are round on all screens
      height = scale * ApplicationConst::uprightHeight();
  holder_->setScale(width, height);
  // Brings the middle of the drawing, not the holder's origin, to (40, 40).
  holder_->moveTo(kSize / 2 - box.center().x() * width, kSize / 2 - box.center().y() * height);
}

void LoaderPakByResUI::changeChoseWuPinColor(int colorId) {
  const auto color = RenWuPartConstant::getColorByColorId(QString::number(colorId));
  if (!color) return;
  for (const auto& clip : dyed_) PuppetUI::dye(*clip, color);
}

}  // namespace mirbkillgameclothinginfo
