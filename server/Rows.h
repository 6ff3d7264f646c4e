#pragma once
// The catalogues that the web server sends and the game servers play by: tables of texts, one file each in
// carried/rows/, or in src/rules/util/carried/rows/ where clients begin with them.
#include <QHash>
#include <QString>
#include <QStringList>

struct Rows {
  static const Rows& of(const QString& name);

  // The value of that column in the first row with this id, or "".
  QString value(int id, const QString& column) const;
  int number(int id, const QString& column) const { return value(id, column).toInt(); }
  QString value(const QStringList& row, const QString& column) const {
    return row.value(columns.indexOf(column));
  }
  QList<QStringList> with(const QString& column, const QStringList& values) const;

  QStringList columns;
  QList<QStringList> rows;
};
