#pragma once
// What every test includes: the test library, and texts that can be read when a comparison fails.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QByteArray>
#include <QString>

inline void PrintTo(const QString& text, std::ostream* out) { *out << '"' << text.toStdString() << '"'; }
inline void PrintTo(const QByteArray& bytes, std::ostream* out) { *out << '"' << bytes.toStdString() << '"'; }
