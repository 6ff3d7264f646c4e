/*
 * Reads a catalogue from its resource file when it is first asked for and answers later calls from
 * memory. Lookups go by column name, so the order of columns in a file is free for them.
 */
#include "server/Rows.h"

#include <QFile>

const Rows& Rows::of(const QString& name) {
  static QHash<QString, Rows> all;
  auto found = all.find(name);
  if (found == all.end()) {
    Rows rows;
    QFile file(":/rows/" + name + ".tsv");
    if (file.open(QIODevice::ReadOnly)) {
      QStringList lines = QString::fromUtf8(file.readAll()).split('\n', Qt::SkipEmptyParts);
      rows.columns = lines.takeFirst().split('\t');
      for (const QString& line : lines) rows.rows.append(line.split('\t'));
    }
    // A file that cannot be opened is kept too, as an empty table where lookups find nothing.
    found = all.insert(name, rows);
  }
  return *found;
}

QString Rows::value(int id, const QString& column) const {
  const qsizetype idColumn = columns.indexOf("id");
  for (const QStringList& row : rows) {
    if (row.value(idColumn).toInt() == id) return value(row, column);
  }
  return {};
}

QList<QStringList> Rows::with(const QString& column, const QStringList& values) const {
  const qsizetype place = columns.indexOf(column);
  QList<QStringList> found;
  for (const QStringList& row : rows) {
    if (values.contains(row.value(place))) found += row;
  }
  return found;
}
