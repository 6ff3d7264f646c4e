/*
 * Keeps the figure being tried on and the goods behind it in step. tried_ and chosen_ are keyed by
 * type and change together, while worn_ and wornGoods_ hold what returns when a part is taken off.
 * Goods are shared objects: a colour set here shows wherever the same object is held. begin()
 * comes first, and setBag() builds on it. Changes are announced through kChanged, but setBag()
 * raises nothing and leaves the redrawing to its caller.
 */
#include "text/ui/shop/Fitting.h"

#include <QRandomGenerator>

#include "rules/entity/UserEntity.h"
#include "rules/util/KillGameConst.h"

namespace {

bool isMustHave(const QString& type) {
  // The commas make whole types match: "1" is not found in ",11,". The list therefore needs a
  // comma at both ends.
  return QString(KillGameConst::FIGURE_MUST_HAVE).contains(',' + type + ',');
}

// Compares numbers alone, so the caller must have matched the types first.
bool isSame(const FigureItem& item, const Goods& goods) { return item.number.toInt() == goods->number; }

bool isOnSale(const Goods& goods) { return goods->price > 0 && goods->notsale == 0; }
bool isForOthers(const Goods& goods) {
  return goods->vipflag != 0 && !PublicCommonEntity::myUserEntity->isVip();
}

// The list must not be empty, since bounded(n) draws from 0 to n - 1.
template <class List>
auto anyOf(const List& list) {
  return list[QRandomGenerator::global()->bounded(int(list.size()))];
}

}  // namespace

void Fitting::begin(const QString& figure) {
  // A figure string names no goods objects, so nothing counts as chosen until setBag(), a touch or
  // a draw supplies them.
  worn_ = tried_ = CommonMethod::getUserFigureObjectByStr(figure);
  wornGoods_.clear();
  chosen_.clear();
  offered_ = nullptr;
  raise(kChanged);
}

// Beyond the goods in it only what nobody can go without stays worn.
void Fitting::setBag(const std::vector<Goods>& owned) {
  worn_.removeIf([](const std::pair<const QString&, FigureItem&>& item) { return !isMustHave(item.first); });
  for (const Goods& goods : owned) {
    // A good that is on the figure becomes the chosen one and takes over the figure's colour,
    // which the lines below then also record as worn.
    const bool isTried = tried_.contains(goods->type) && isSame(tried_[goods->type], goods);
    if (isTried) {
      goods->initcolor = tried_[goods->type].color;
      chosen_[goods->type] = goods;
    }
    if (!goods->initflag) continue;
    worn_[goods->type] = {.number = QString::number(goods->number), .color = goods->initcolor};
    wornGoods_[goods->type] = goods;
  }
}

void Fitting::drawFirstFigure(const ClothingInfo& catalogue, const QString& offeredType) {
  const QHash<QString, QList<Goods>> all = catalogue.getCreateFigureObject();
  tried_.clear();
  chosen_.clear();
  offered_ = nullptr;
  for (const QString& entry : KillGameConst::REGEDITER_RANDOM_TYPE) {
    const QList<Goods> rows = all.value(entry.section('_', 0, 0));
    // An entry is a type, an underscore and a digit. Ending in 1 it is drawn each time, otherwise
    // with an even chance.
    const bool isWanted = entry.endsWith('1') || QRandomGenerator::global()->bounded(2) == 1;
    if (rows.isEmpty() || !isWanted) continue;
    const Goods goods = anyOf(rows);
    goods->initcolor = anyOf(goods->allcolor.split(',')).toInt();
    choose(goods);
  }
  if (worn_.isEmpty()) {  // the very first one stays
    worn_ = tried_;
    wornGoods_ = chosen_;
  }
  // value() gives a null good for a type that was not drawn, and then nothing is offered.
  if (const Goods goods = chosen_.value(offeredType)) offer(goods);
  raise(kChanged);
}

// Replaces whatever was chosen for the same type. It raises nothing, so that a caller can choose
// several goods and announce them once.
void Fitting::choose(const Goods& goods) {
  chosen_[goods->type] = goods;
  tried_[goods->type] = {.number = QString::number(goods->number), .color = goods->initcolor};
}

// In one of its own colours, whatever the servers say.
void Fitting::offer(const Goods& goods) {
  // The good must already be in tried_. With colours 3 and 5 and an initcolor of 9, both the good
  // and the figure get 3. A good without colours is still offered, so the next touch takes it off.
  offered_ = goods;
  const QStringList colours = goods->colours();
  if (colours.isEmpty()) return;
  if (!colours.contains(QString::number(goods->initcolor))) goods->initcolor = colours[0].toInt();
  tried_[goods->type].color = goods->initcolor;
}

void Fitting::takeOff(const QString& type) {
  chosen_.remove(type);
  if (offered_ && offered_->type == type) offered_ = nullptr;
  // In the shop any worn part returns; elsewhere only one that nobody can go without, and other
  // parts are left bare.
  const bool comesBack = category_ == KillGameConst::CATEGORY_SHOP || isMustHave(type);
  if (!comesBack || !worn_.contains(type)) {
    tried_.remove(type);
    return;
  }
  tried_[type] = worn_[type];
  if (const Goods goods = wornGoods_.value(type)) {
    chosen_[type] = goods;
    offer(goods);
  }
}

// Successive touches go round: a new good is put on and offered, a chosen one is offered, and the
// offered one is taken off.
void Fitting::touch(const Goods& goods) {
  const Status status = statusOf(goods);
  if (status == kOffered) {
    takeOff(goods->type);
  } else {
    if (status == kNone) choose(goods);
    offer(goods);
  }
  raise(kChanged);
}

void Fitting::putOn(const std::vector<Goods>& all) {
  if (all.empty()) return;
  for (const Goods& goods : all) choose(goods);
  // Looked up in chosen_ rather than taken from the list, because a later good of the same type
  // has replaced the first.
  offer(chosen_[all[0]->type]);
  raise(kChanged);
}

void Fitting::leave(const Goods& goods) {
  takeOff(goods->type);
  raise(kChanged);
}

void Fitting::dye(int colorId) {
  if (!offered_) return;
  offered_->initcolor = tried_[offered_->type].color = colorId;
  raise(kChanged);
}

// The number finds the good chosen earlier. In the shop the new object takes over its colour and
// place; elsewhere it must be the same object to count. The first chosen one in sight is offered.
void Fitting::meet(const std::vector<Goods>& inSight) {
  offered_ = nullptr;
  for (const Goods& goods : inSight) {
    const Goods before = chosen_.value(goods->type);
    if (!before || before->number != goods->number) continue;
    if (category_ == KillGameConst::CATEGORY_SHOP) {
      goods->initcolor = before->initcolor;
      chosen_[goods->type] = goods;
    }
    if (!offered_ && statusOf(goods) == kChosen) offer(goods);
  }
  raise(kChanged);
}

// Compares objects, not numbers: an equal good loaded anew is kNone until meet() has put it in
// place.
Fitting::Status Fitting::statusOf(const Goods& goods) const {
  return goods == offered_ ? kOffered : chosen_.value(goods->type) == goods ? kChosen : kNone;
}

QString Fitting::figureStr() const {
  UserFigure figure = tried_;
  const auto isEffect = [](const std::pair<const QString&, FigureItem&>& item) {
    return item.second.minutes.has_value();
  };
  figure.removeIf(isEffect);
  const UserFigure own =
      CommonMethod::getUserFigureObjectByStr(PublicCommonEntity::myUserEntity->getUserFigureStr());
  // Effects are taken from the player's record as it is now, not from the figure begin() was
  // given, as they can have changed since.
  for (const auto& [type, item] : own.asKeyValueRange())
    if (item.minutes) figure[type] = item;
  return CommonMethod::getUserFigureStrByObject(figure);
}

std::vector<Goods> Fitting::toBuy() const {
  std::vector<Goods> goods;
  for (const Goods& one : chosen_)
    if (isOnSale(one) && !isForOthers(one)) goods.push_back(one);
  return goods;
}

bool Fitting::wantsVip() const {
  return std::ranges::any_of(chosen_, [](const Goods& one) { return isOnSale(one) && isForOthers(one); });
}

Fitting::Costs Fitting::costs() const {
  Costs costs;
  // Price type 0 is paid in money, other types in silver: charges of 5 and 30 with types 0 and 1
  // give 5 money and 30 silver.
  for (const Goods& goods : toBuy()) (goods->pricetype == 0 ? costs.money : costs.silver) += goods->charge();
  return costs;
}
