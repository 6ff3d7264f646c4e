#pragma once
// One figure as it was asked for: what the player wears, the role, and the shape that a gift has given it.
// From that it decides what is to be seen of it.
#include <QHash>
#include <QVariant>

#include "rules/util/RenWuPartConstant.h"

namespace mirbkillrw {

struct Worn {
  const RenWuPart* part;
  QString file;                   // below the folder of all parts
  int number = 0;                 // of the player's own; 0 for the role's costume and for magic
  std::optional<unsigned> color;  // none: as it was drawn

  bool operator==(const Worn&) const = default;
};

struct Outfit {
  int shape = 0;  // the magic number of a pig or dung, which wears nothing
  QList<Worn> parts;
  std::optional<unsigned> skin;  // of the face and all that is bare

  const Worn* find(const QString& type) const;
  bool operator==(const Outfit&) const = default;
};

class XingXiangEntity {
 public:
  int roleNumber = 0, magicNumber = 0;

  void setItems(const QString& figure);
  Outfit outfit() const;
  static std::optional<unsigned> colorOf(const QString& colorId);

 private:
  struct Item {
    int number = 0;
    QString colorId;
  };
  Worn wornOn(const RenWuPart& part) const;
  bool hidesHair() const;

  QHash<QString, Item> items_;
};

// Lists of items with ways of their own. The web server may replace each of them.
struct SpecialItems {
  static bool contains(const QString& dataSet, int number);
  static void replace(const QString& dataSet, const QVariantList& numbers);
};

}  // namespace mirbkillrw
