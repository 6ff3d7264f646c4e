/*
 * Works out which file and colour each part of a figure gets. setItems() parses the player's own
 * items, and outfit() asks wornOn() about one part after another, given the role and the magic
 * number at that moment. It changes nothing in the entity, so it can be asked again after any
 * setter. The lists in SpecialItems are shared by all figures, and a replaced list counts from the
 * next lookup.
 */
#include "rw/XingXiangEntity.h"

#include <algorithm>

#include "rules/util/CommonMethod.h"
#include "rules/util/KillGameConst.h"

namespace mirbkillrw {

namespace {

const QString kZombieSkin = "71", kThunderSkin = "72";

QHash<QString, QList<int>> specialItems{
    {"rwHeadEffectInfo", {1, 2, 3, 4, 5}},
    {"rwBodyEffectInfo", {1, 2, 3}},
    {"rwBodyAcssInfo", {1, 39, 52, 53, 57, 58, 66, 93, 113}},
};

}  // namespace

bool SpecialItems::contains(const QString& dataSet, int number) {
  // Number 0 stands for costumes and magic and is never a member, whatever a list holds. An
  // unknown list counts as empty.
  return number > 0 && specialItems.value(dataSet).contains(number);
}

void SpecialItems::replace(const QString& dataSet, const QVariantList& numbers) {
  QList<int>& items = specialItems[dataSet];
  items.clear();
  for (const QVariant& number : numbers) items += CommonMethod::wholeNumber(number.toString());
}

const Worn* Outfit::find(const QString& type) const {
  const auto worn = std::ranges::find_if(parts, [&](const Worn& worn) { return worn.part->type == type; });
  return worn == parts.end() ? nullptr : &*worn;
}

void XingXiangEntity::setItems(const QString& figure) {
  items_.clear();
  // "Hair_12_63,Face_3" gives Hair number 12 in colour "63", and Face number 3 without a colour.
  // If a type comes twice, the later one wins.
  for (const QString& item : figure.split(',')) {
    const QStringList fields = item.split('_');
    items_[fields[0]] = {fields.value(1).toInt(), fields.value(2)};
  }
}

// Two of these are other colours than the shop shows for them.
std::optional<unsigned> XingXiangEntity::colorOf(const QString& colorId) {
  if (colorId == "63") return 0xb400ff;
  if (colorId == "69") return 0x343201;
  return RenWuPartConstant::getColorByColorId(colorId);
}

Outfit XingXiangEntity::outfit() const {
  Outfit outfit;
  if (magicNumber == KillGameConst::RenWu_Magic_Number_Pig ||
      magicNumber == KillGameConst::RenWu_Magic_Number_Shit) {
    outfit.shape = magicNumber;
    return outfit;
  }
  for (const RenWuPart& part : RenWuPartConstant::RENWU_PART_ARY) {
    Worn worn = wornOn(part);
    if (worn.file.isEmpty()) continue;
    // The colour moves from the face to the skin, since the body's bare parts must have it too.
    if (part.type == "Face") outfit.skin = std::exchange(worn.color, {});
    outfit.parts += worn;
  }
  // These skins replace the player's own, and the thunder god's goes before the zombie's.
  if (magicNumber == KillGameConst::RenWu_Magic_Number_LeiShen)
    outfit.skin = colorOf(kThunderSkin);
  else if (roleNumber == KillGameConst::ShenFen_Type_JiangShi)
    outfit.skin = colorOf(kZombieSkin);
  return outfit;
}

// The order of the checks decides: magic that removes or changes a part goes before the role, and
// the role's costume before the player's own item. An empty file means that the part is not worn.
Worn XingXiangEntity::wornOn(const RenWuPart& part) const {
  const bool isThunderGod = magicNumber == KillGameConst::RenWu_Magic_Number_LeiShen;
  const bool isZombie = roleNumber == KillGameConst::ShenFen_Type_JiangShi;
  if (part.magic == RenWuPart::AlwaysGoes && magicNumber > 0) return {};
  if (part.magic == RenWuPart::Goes && isThunderGod) return {};
  // The thunder god's hair shows in every role but the bald one.
  if (part.magic == RenWuPart::Turns && isThunderGod && !(isZombie && part.without.contains(roleNumber)))
    return {&part, QString("MagicItem/%1_%2").arg(magicNumber).arg(part.type)};
  if (part.without.contains(roleNumber)) return {};
  if (part.costumes.contains(roleNumber))
    return {&part, QString("RoleItem/%1_%2").arg(roleNumber).arg(part.type)};

  const Item item = items_.value(part.type);
  if (item.number <= 0 || (part.magic == RenWuPart::OwnGoes && isThunderGod)) return {};
  if (part.type == "Hair" && hidesHair()) return {};
  Worn own{&part, QString("%1/%2").arg(part.type).arg(item.number), item.number};
  // Costumes and magic return earlier without a colour, so just the player's own items are dyed.
  if (!part.isEffect && !part.colorless.contains(roleNumber)) own.color = colorOf(item.colorId);
  return own;
}

// Some hats and masks leave no room for hair, but not where the role brings a mask of its own.
bool XingXiangEntity::hidesHair() const {
  if (RenWuPartConstant::getPartByType("FaceAcss")->costumes.contains(roleNumber)) return false;
  return SpecialItems::contains("rwFaceAcssNoHairInfo", items_.value("FaceAcss").number) ||
         SpecialItems::contains("rwHairAcssNoHairInfo", items_.value("HairAcss").number);
}

}  // namespace mirbkillrw
