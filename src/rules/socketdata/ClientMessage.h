#pragma once
// One kind of message to a server, as a row of a table: its type, its elements in order and, where it is not
// "root", the wrapper around them. The value of an element with a star travels in a CDATA section. A call
// with a value for each element, in the same order, gives the text of a message:
//   constexpr ClientMessage<"GetChairStatusData", "uid*"> buildGetChairStatusDataXml;
//   connection.send(buildGetChairStatusDataXml(1234));
#include <QString>
#include <algorithm>
#include <concepts>

#include "platform/core/LiteralText.h"

QString inOneLine(QString text);  // as every value goes: with blanks for its line breaks

// The builder under all rows. Whatever the values hold, the message keeps its elements and stays in one line.
QString clientMessage(const char* type, const char* wrapper, const char* elements,
                      std::initializer_list<QString> values);

template <LiteralText kType, LiteralText kElements, LiteralText kWrapper = "root">
struct ClientMessage {
  template <class... Values>
  QString operator()(const Values&... values) const {
    static_assert(sizeof...(values) == 1 + std::ranges::count(kElements.text, ' '), "One value an element");
    return clientMessage(kType.text, kWrapper.text, kElements.text, {text(values)...});
  }

 private:
  static QString text(const QString& value) { return value; }
  static QString text(std::integral auto value) { return QString::number(value); }
};
