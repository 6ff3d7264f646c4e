#pragma once
// Rows of the tables that the web server keeps up to date. Numbers are spelt as text, and what is empty may
// be missing.
#include <QVariant>
#include <climits>
#include <cmath>
#include <optional>

// The number of a column. Unset is not 0: it equals no number.
using DataNumber = std::optional<int>;

// Prices may have a fraction.
inline std::optional<double> decimalOf(const QVariantMap& row, const QString& column) {
  bool isNumber = false;
  const double number = row[column].toString().toDouble(&isNumber);
  return isNumber && std::abs(number) <= INT_MAX ? std::optional(number) : std::nullopt;
}

inline DataNumber numberOf(const QVariantMap& row, const QString& column) {
  const std::optional<double> number = decimalOf(row, column);
  return number && *number == std::trunc(*number) ? DataNumber(int(*number))
                                                  : DataNumber();  // "3.0" is 3 too
}

// The data set that the program carries, until the server sends a newer one: carried/rows/<data set>.tsv.
QVariantList carriedRows(const QString& dataSet);

// A whole data set as rows of a table, in its order.
template <class Row>
QList<Row> rowsOf(const QVariantList& dataSet) {
  QList<Row> rows;
  for (const QVariant& row : dataSet) rows += Row::of(row.toMap());
  return rows;
}
