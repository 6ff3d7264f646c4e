#pragma once
// Speaks to a game server or the common server over a real socket, line by line, and keeps what it hears.
#include <QTcpSocket>

#include "loopback.h"
#include "server/Servers.h"

class GameClient {
 public:
  GameClient(const Servers& servers, const QString& server) : isCommon_(server == "common") {
    socket_.connectToHost("127.0.0.1", quint16(servers.port(server)));
    socket_.write("GET / HTTP/1.1\r\nHost:127.0.0.1:1\r\n\r\n");
  }

  // The fields are written as they stand.
  void send(const QString& type, const QString& fields) {
    socket_.write(("<" + type + "><root>" + fields + "</root></" + type + ">\n").toUtf8());
  }
  void signIn(const QString& userName, const QString& password) {
    const QString room = isCommon_ ? "" : "<gameroomId>1</gameroomId><version>1.00</version>";
    send("UserLogin", "<userName>" + userName + "</userName><passWord>" + password + "</passWord>" + room +
                          "<isMobile>1</isMobile><platName>Test</platName>");
  }
  // Signs in and enters a table; the client's player then has this uid.
  void enter(const QString& userName, const QString& password, int table) {
    signIn(userName, password);
    uid = await("LoginInfo")["uid"].toInt();
    enterTable(table);
  }
  void enterTable(int table) {
    send("UserSelectGameTable", QString("<tableId>%1</tableId><inRoomSynId>%2</inRoomSynId>")
                                    .arg(table)
                                    .arg(await("InRoomSynId")["inRoomSynId"]));
  }

  // The next message of that type; what came before it is dropped. Invalid when none comes.
  WireMessage await(const QString& type) {
    WireMessage message;
    waitFor([&] {
      while (!(message = next()).type.isEmpty() && message.type != type) {
      }
      return message.type == type || isClosed();
    });
    return message;
  }
  // The next one that says this; the house's players do much of the same.
  WireMessage await(const QString& type, const char* field, const QString& value) {
    WireMessage message = await(type);
    while (message.isValid() && message[field] != value) message = await(type);
    return message;
  }
  WireMessage next() {
    buffer_ += socket_.readAll();
    const qsizetype end = buffer_.indexOf("</over>");
    if (end < 0) return {};
    const QByteArray text = buffer_.left(end);
    buffer_.remove(0, end + 7);
    const WireMessage message = WireMessage::read(text);
    return message.isValid() ? message : WireMessage{.type = "?", .fields = {}};
  }
  bool isClosed() const {
    return socket_.state() == QAbstractSocket::UnconnectedState && !socket_.bytesAvailable();
  }
  bool awaitEnd() {
    return waitFor([this] { return socket_.state() == QAbstractSocket::UnconnectedState; });
  }

  int uid = 0;
  QTcpSocket& socket() { return socket_; }

 private:
  bool isCommon_;
  QTcpSocket socket_;
  QByteArray buffer_;
};
