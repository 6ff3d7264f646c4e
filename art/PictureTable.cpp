#include "art/PictureTable.h"

#include <QFile>
#include <QRegularExpression>

namespace {
enum Column { Packages, Names, Width, Height, Kind, Look, Caption, Parts, ColumnCount };

const QHash<QString, PictureState> kStates = {{"pressed", PictureState::Pressed},
                                              {"disabled", PictureState::Disabled},
                                              {"selected", PictureState::Selected}};

QString tableText() {
  QFile file(":/pictures.tsv");
  return file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()) : QString();
}
}  // namespace

PictureTable::PictureTable() : PictureTable(tableText()) {}

PictureTable::PictureTable(const QString& text) {
  // "Digit{0-9}Pic" stands for ten pictures; the number also takes the place of "{}" in look and caption.
  static const QRegularExpression range("\\{(\\d+)-(\\d+)\\}");
  for (const QString& line : text.split('\n')) {
    QStringList cells = line.split('\t');
    if (line.startsWith('#') || cells.size() <= Kind) continue;
    cells.resize(ColumnCount);
    const QStringList packages = cells[Packages].split(' ');
    for (const QString& word : cells[Names].split(' ')) {
      const qsizetype mark = word.indexOf('=');
      const QString name = word.mid(mark + 1);
      PictureRow row{cells[Kind],
                     cells[Look],
                     cells[Caption].replace("|", "\n"),
                     cells[Parts],
                     QSizeF(cells[Width].toDouble(), cells[Height].toDouble()),
                     kStates.value(word.left(mark))};
      const QRegularExpressionMatch numbers = range.match(name);
      if (!numbers.hasMatch()) {
        add(packages, name, row);
        continue;
      }
      for (int n = numbers.captured(1).toInt(); n <= numbers.captured(2).toInt(); ++n) {
        PictureRow numbered = row;
        for (QString* text : {&numbered.look, &numbered.caption}) text->replace("{}", QString::number(n));
        add(packages,
            QString(name).replace(numbers.capturedStart(), numbers.capturedLength(), QString::number(n)),
            numbered);
      }
    }
  }
}

void PictureTable::add(const QStringList& packages, const QString& name, const PictureRow& row) {
  for (const QString& package : packages) {
    rows_[package].rows.insert(name, row);
    rows_[package].names << name;
  }
}

const PictureRow* PictureTable::find(const QString& package, const QString& name) const {
  const auto found = rows_.find(package);
  if (found == rows_.end()) return nullptr;
  const auto row = found->rows.find(name);
  return row == found->rows.end() ? nullptr : &*row;
}

QStringList PictureTable::names(const QString& package) const { return rows_.value(package).names; }
