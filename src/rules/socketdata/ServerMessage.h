#pragma once
// What a server says, and the reader of it. A server's messages are a table: for each type the names of its
// fields. Values are known by their position alone, in the order in which the server wrote them.
#include <QHash>
#include <QStringList>
#include <optional>

struct ServerMessage {
  QString type;
  QStringList values;

  // The first value has position 1. Past the end there is only "" and 0, and 0 is also what no number is.
  QString text(int position) const { return values.value(position - 1); }
  int number(int position) const;
  double real(int position) const;
};

class ServerMessageTypes {
 public:
  // A star marks a chat text: it arrives escaped and masked, ready for the screen.
  struct Row {
    const char* type;
    const char* fields;
  };
  ServerMessageTypes(std::initializer_list<Row> rows);

  // Nothing for an unknown type, an empty message and a text that is not XML.
  std::optional<ServerMessage> read(const QString& xml) const;

 private:
  struct Field {
    QString name;
    bool isChat;
  };
  QHash<QString, std::vector<Field>> types_;
};
