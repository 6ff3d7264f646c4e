#pragma once
// What every carried picture is, read from pictures.tsv: its size, its kind and what it says. How a kind
// looks is the theme's business.
#include <QHash>
#include <QSizeF>
#include <array>

#include "art/Brushes.h"

struct PictureRow {
  QString kind, look, caption, parts;
  QSizeF size;
  PictureState state = PictureState::Normal;
  std::array<QString, 4> names;  // of the same picture in each state; none: there is no such look
  const QString& in(PictureState other) const { return names[int(other)]; }
};

class PictureTable {
 public:
  static const PictureTable& carried();  // the table that is built into the program
  explicit PictureTable(const QString& text);

  const PictureRow* find(const QString& package, const QString& name) const;  // null: no such picture
  QStringList packages() const { return rows_.keys(); }
  QStringList names(const QString& package) const;  // in the table's order

 private:
  struct Package {
    QHash<QString, PictureRow> rows;
    QStringList names;
  };
  void add(const QStringList& cells);

  QHash<QString, Package> rows_;
};
