#pragma once
// What a server says, and the reader of it. A server's messages are a table: for each type the names of its
// fields, in the order in which the server writes them. A name stands for that position: what the server
// wrote first is the first field, whatever its element is called.
#include <QHash>
#include <QStringList>
#include <optional>

struct ServerMessage {
  QString type;
  QStringList values;
  QStringList fields;  // the names of the values

  // A field that the server left out at the end is "" and 0, and 0 is also what no number is. A name that the
  // table does not give to this type is a mistake: it ends a program built for tests.
  QString text(const char* field) const { return values.value(position(field)); }
  int number(const char* field) const;
  double real(const char* field) const;
  bool has(const char* field) const { return fields.contains(QLatin1StringView(field)); }

 private:
  qsizetype position(const char* field) const;
};

class ServerMessageTypes {
 public:
  // The fields as the elements are called, with these signs:
  //   chat*         a chat text: it arrives escaped and masked, ready for the screen
  //   nickname=c1   an element whose own name says nothing
  //   (shellCount)  known, but never sent, so it has no position
  struct Row {
    const char* type;
    const char* fields;
  };
  ServerMessageTypes(std::initializer_list<Row> rows);

  // Nothing for an unknown type, an empty message and a text that is not XML.
  std::optional<ServerMessage> read(const QString& xml) const;
  // One that no server wrote.
  ServerMessage message(const QString& type, const QStringList& values) const;

 private:
  struct Type {
    QStringList fields, elements, chats;
  };
  QHash<QString, Type> types_;
};
