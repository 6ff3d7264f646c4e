#pragma once
// The markup on the wire, written and read from the servers' side: small XML documents of named texts.
#include <QByteArray>
#include <QDateTime>
#include <QList>
#include <QString>
#include <initializer_list>
#include <type_traits>
#include <utility>

// One element that holds a text. Numbers become decimal text.
struct WireField {
  WireField(const char* nameIn, const QString& textIn) : name(nameIn), text(textIn) {}
  WireField(const char* nameIn, const char* textIn) : name(nameIn), text(QString::fromUtf8(textIn)) {}
  template <class Number>
  requires std::is_arithmetic_v<Number> WireField(const char* nameIn, Number number)
      : name(nameIn), text(QString::number(number)) {}

  const char* name;
  QString text;
};

QString escaped(const QString& text);  // markup made harmless, characters that XML cannot carry left out
QString element(const QString& name, const QString& inner);
QString elements(std::initializer_list<WireField> fields);
QString joined(const QList<int>& numbers);  // "1,2,3"
QString writtenTime(const QDateTime& time = QDateTime::currentDateTime());

// What a client sent: the name of the outermost element and the texts of the innermost ones, in order.
struct WireMessage {
  static WireMessage read(const QByteArray& utf8);  // without a type when it is no well-formed document

  bool isValid() const { return !type.isEmpty(); }
  QString operator[](const char* name) const;  // the first text of that name, or ""

  QString type;
  QList<std::pair<QString, QString>> fields;
};
