#pragma once
// A game server, where players choose a table and play, or the common server, which carries what crosses
// tables. It owns its connections; a game server also owns its lobby.
#include <QPointer>
#include <QTcpServer>
#include <QTcpSocket>
#include <memory>

#include "server/Faults.h"
#include "server/Wire.h"
#include "server/World.h"

class GameServer;
class GameTable;
class Lobby;

// One connected client. After the opening lines each line that it sends is a document; each document that it
// gets ends with a mark.
class Visitor : public QObject {
 public:
  Visitor(GameServer& serverIn, QTcpSocket* socket);
  ~Visitor() override { socket_->disconnect(); }  // its end is no news any more

  void send(const QString& type, std::initializer_list<WireField> fields) { send(type, elements(fields)); }
  void send(const QString& type, QStringView inner);
  // A notice for the player; it also ends the client's waiting.
  void tell(const QString& text, int tableId = 0);
  void renewEnterId();
  bool provesItself(const WireMessage& message) const;  // with the name and the password of its account
  void close();
  void write(const QByteArray& text, const Fault& fault);

  GameServer& server;
  Account* account = nullptr;  // after the sign-in
  GameTable* table = nullptr;
  qint64 cameAt = 0;         // to that table
  bool seesLobby = false;    // has asked for the tables and is told of their changes
  QString enterId, leaveId;  // the client shows these to prove that its request is no old one

 private:
  void receive();
  void receiveLine(const QByteArray& line);
  void answer(const WireMessage& message);

  QTcpSocket* socket_;
  QByteArray received_;
  int openingLines_ = 0;
  Fault fault_;  // ordered for the answers to the message in hand
};

class GameServer : public QObject {
 public:
  GameServer(World& worldIn, Faults& faultsIn, int id, bool isCommon);
  ~GameServer() override;

  bool listen(int port) { return listener_.listen(QHostAddress::LocalHost, quint16(port)); }
  int port() const { return listener_.serverPort(); }
  int id() const { return id_; }
  bool isCommon() const { return isCommon_; }
  Lobby* lobby() const { return lobby_.get(); }  // none on the common server
  int playerCount() const;

  const QList<Visitor*>& visitors() const { return visitors_; }
  void sendAll(const QString& type, std::initializer_list<WireField> fields) {
    sendAll(type, elements(fields));
  }
  void sendAll(const QString& type, QStringView inner);

  World& world;
  Faults& faults;

 private:
  void leave(Visitor* visitor);

  int id_;
  bool isCommon_;
  QTcpServer listener_;
  QList<Visitor*> visitors_;
  std::unique_ptr<Lobby> lobby_;
};
