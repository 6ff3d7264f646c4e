#pragma once
// Whole files.
#include <QByteArray>
#include <QString>

QByteArray readFile(const QString& path);  // empty when there is none
// Makes the folder too. True once the bytes are on the disk; otherwise the old file stays as it was.
bool replaceFile(const QString& path, const QByteArray& bytes);
