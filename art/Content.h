#pragma once
// What the content server offers below /web/resources/images/, drawn when it is asked for: signed clips and
// plain pictures.
#include <QByteArray>
#include <QString>

// The bytes of a file by its path on the server; empty when there is no such file.
QByteArray drawContent(const QString& path, const QString& secretKeyFile);
