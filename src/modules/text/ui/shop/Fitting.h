#pragma once
#include "platform/core/Event.h"
#include "rules/util/CommonMethod.h"
#include "widgets/ClothingInfo.h"

// What a player tries on: his figure before the mirror, the goods chosen for it, at most one for each part,
// and the one among them whose colours are on offer. The screen shows it, and the player's touches change it.
class Fitting : public Notifier {
 public:
  static inline const QString kChanged = QStringLiteral("FittingChanged");
  explicit Fitting(const QString& category) : category_(category) {}  // KillGameConst::CATEGORY_...

  // What is worn already: the part that comes back when another is taken off.
  void begin(const QString& figure);
  void setBag(const std::vector<Goods>& owned);
  void drawFirstFigure(const ClothingInfo& catalogue, const QString& offeredType);

  void touch(const Goods& goods);  // puts it on, offers its colours, or takes it off
  void putOn(const std::vector<Goods>& all);
  void leave(const Goods& goods);  // in the shop
  void dye(int colorId);           // what is on offer
  // The goods of a page are other objects than those chosen from it before: they take their places.
  void meet(const std::vector<Goods>& inSight);

  enum Status { kNone, kChosen, kOffered };
  Status statusOf(const Goods& goods) const;
  const Goods& offered() const { return offered_; }
  const UserFigure& figure() const { return tried_; }
  // With the effects that the player has now.
  QString figureStr() const;

  std::vector<Goods> toBuy() const;  // what is chosen and can be had
  bool wantsVip() const;             // or could be, by a VIP
  struct Costs {
    qint64 silver = 0, money = 0;
  };
  Costs costs() const;

 private:
  void choose(const Goods& goods);
  void offer(const Goods& goods);
  void takeOff(const QString& type);

  QString category_;
  UserFigure worn_, tried_;
  QMap<QString, Goods> wornGoods_, chosen_;  // by type
  Goods offered_;
};
