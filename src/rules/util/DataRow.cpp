/*
 * Reads a tab-separated table from the program's resources, its first line naming the columns, and
 * gives an empty list when the file cannot be opened.
 */
#include "rules/util/DataRow.h"

#include <QFile>

QVariantList carriedRows(const QString& dataSet) {
  QFile file(":/rows/" + dataSet + ".tsv");
  if (!file.open(QIODevice::ReadOnly)) return {};
  QStringList lines = QString::fromUtf8(file.readAll()).split('\n', Qt::SkipEmptyParts);
  const QStringList columns = lines.takeFirst().split('\t');
  QVariantList rows;
  for (const QString& line : lines) {
    const QStringList values = line.split('\t');
    QVariantMap row;
    // A short line gets "" for the columns that it lacks.
    for (qsizetype i = 0; i < columns.size(); ++i) row[columns[i]] = values.value(i);
    rows += row;
  }
  return rows;
}
