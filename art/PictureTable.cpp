/*
 * Turns tab-separated text into rows that are found by package and picture name. The constructor
 * splits lines into cells and spreads number ranges into single lines; add then stores the row
 * under each of its packages and names. Nothing is added after construction, so find can hand out
 * pointers that hold as long as the table.
 */
#include "art/PictureTable.h"

#include <QFile>
#include <QRegularExpression>

namespace {
enum Column { Packages, Names, Width, Height, Kind, Look, Caption, Parts, ColumnCount };

const QHash<QString, PictureState> kStates = {{"pressed", PictureState::Pressed},
                                              {"disabled", PictureState::Disabled},
                                              {"selected", PictureState::Selected}};

}  // namespace

// Read once, at the first call. If the file does not open, the table is empty.
const PictureTable& PictureTable::carried() {
  static const PictureTable table([] {
    QFile file(":/pictures.tsv");
    return file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()) : QString();
  }());
  return table;
}

PictureTable::PictureTable(const QString& text) {
  // "Digit{0-9}Pic" stands for ten pictures; the number also takes the place of "{}" in look and caption.
  static const QRegularExpression range("\\{(\\d+)-(\\d+)\\}");
  for (const QString& line : text.split('\n')) {
    QStringList cells = line.split('\t');
    if (line.startsWith('#') || cells.size() <= Kind) continue;
    // Lines with five to seven cells are filled up with empty ones, since add reads all eight.
    cells.resize(ColumnCount);
    const QRegularExpressionMatch numbers = range.match(cells[Names]);
    if (!numbers.hasMatch()) {
      add(cells);
      continue;
    }
    for (int n = numbers.captured(1).toInt(); n <= numbers.captured(2).toInt(); ++n) {
      QStringList numbered = cells;
      // "Seat{1-2} pressed=Seat{1-2}Down" becomes "Seat1 pressed=Seat1Down" first: the bounds come
      // from the first range, the number goes into each.
      numbered[Names].replace(range, QString::number(n));
      for (const Column column : {Look, Caption}) numbered[column].replace("{}", QString::number(n));
      add(numbered);
    }
  }
}

void PictureTable::add(const QStringList& cells) {
  PictureRow row{.kind = cells[Kind],
                 .look = cells[Look],
                 .caption = QString(cells[Caption]).replace("|", "\n"),
                 .parts = cells[Parts],
                 .size = QSizeF(cells[Width].toDouble(), cells[Height].toDouble())};
  // "pressed=Down" gives Pressed and "Down". Without "=" both lambdas take the whole word, and an
  // unknown state becomes the one of value zero.
  const auto stateOf = [](const QString& word) { return kStates.value(word.left(word.indexOf('='))); };
  const auto nameOf = [](const QString& word) { return word.mid(word.indexOf('=') + 1); };
  const QStringList words = cells[Names].split(' ');
  // All names must be in before the loop below stores copies of the row.
  for (const QString& word : words) row.names[int(stateOf(word))] = nameOf(word);
  for (const QString& package : cells[Packages].split(' ')) {
    Package& pictures = rows_[package];
    for (const QString& word : words) {
      row.state = stateOf(word);
      pictures.rows.insert(nameOf(word), row);
      pictures.names << nameOf(word);
    }
  }
}

const PictureRow* PictureTable::find(const QString& package, const QString& name) const {
  const auto found = rows_.find(package);
  if (found == rows_.end()) return nullptr;
  const auto row = found->rows.find(name);
  return row == found->rows.end() ? nullptr : &*row;
}

QStringList PictureTable::names(const QString& package) const { return rows_.value(package).names; }
