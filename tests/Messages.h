#pragma once
// The lines of a file of messages.
#include <QFile>
#include <QStringList>

inline QStringList messagesIn(const QString& name) {
  QFile file(":/" + name);
  if (!file.open(QFile::ReadOnly)) return {};
  return QString(file.readAll()).split('\n', Qt::SkipEmptyParts);
}

// The values of all messages of these files: 1, 2, 3 ...
inline QStringList numbered(qsizetype count) {
  QStringList values;
  while (values.size() < count) values << QString::number(values.size() + 1);
  return values;
}
