/*
 * Carries the connections of one server. Bytes from a socket are cut into lines, the first three
 * are checked as the opening, and each later one is read as a message and handed to the answer
 * registered for its type. What goes out passes through send and write, where an ordered fault can
 * delay, damage or drop it. When a socket disconnects, the server takes the visitor from its list,
 * its table and its clan before deleting it.
 */
#include "server/GameServer.h"

#include <QTimer>

#include "server/Answers.h"
#include "server/Clans.h"
#include "server/Lobby.h"

namespace {

const QByteArray kEndMark = "</over>";
constexpr qsizetype kLineLimit = 64 * 1024;

// The client opens like a browser, line for line, and then speaks documents.
bool isOpening(int line, const QByteArray& text) {
  return line == 0 ? text == "GET / HTTP/1.1" : line == 1 ? text.startsWith("Host:") : text.isEmpty();
}
constexpr int kOpeningLines = 3;

}  // namespace

Visitor::Visitor(GameServer& serverIn, QTcpSocket* socket) : server(serverIn), socket_(socket) {
  socket->setParent(this);
  connect(socket, &QTcpSocket::readyRead, this, &Visitor::receive);
}

void Visitor::receive() {
  received_ += socket_->readAll();
  qsizetype end;
  // Several lines may arrive at once, or half a line, whose rest then waits in received_. The test
  // of the socket stops the loop when a line has led to closing.
  while ((end = received_.indexOf('\n')) >= 0 && socket_->isOpen()) {
    const QByteArray line = received_.left(end);
    received_.remove(0, end + 1);
    receiveLine(line.trimmed());
  }
  // Only an unfinished line is left by now, so the limit holds for one line and not for all that
  // came together.
  if (received_.size() > kLineLimit) close();
}

void Visitor::receiveLine(const QByteArray& line) {
  if (openingLines_ < kOpeningLines) {
    if (!isOpening(openingLines_++, line)) close();
    return;
  }
  const WireMessage message = WireMessage::read(line);
  server.world.note(QString("%1 < %2").arg(account ? account->userName : "?", message.type));
  const Fault fault = message.isValid() ? server.faults.strike(message.type) : Fault();
  switch (fault.kind) {
    case Fault::Silent: return;
    case Fault::Closed: return close();
    // The visitor is the timer's context, so a delayed answer is dropped if he is deleted first.
    case Fault::Late: QTimer::singleShot(fault.value, this, [this, message] { answer(message); }); return;
    default:
      // While the answer runs, each send to this visitor uses this fault and asks for none of its
      // own. It is cleared at once, so that later messages don't inherit it.
      fault_ = fault;
      answer(message);
      fault_ = {};
  }
}

void Visitor::answer(const WireMessage& message) {
  const GameAnswers::Answer answer = GameAnswers::find(server.isCommon(), message.type);
  const bool isSigningIn = message.type == "UserLogin";
  // Before the sign-in only UserLogin is answered, and after it everything but UserLogin. Types
  // without an answer are ignored.
  if (answer && isSigningIn == !account) answer(*this, message);
}

void Visitor::send(const QString& type, QStringView inner) {
  server.world.note(QString("%1 > %2").arg(account ? account->userName : "?", type));
  const QString document = element(type, element("root", inner.toString()));
  if (account && !server.isCommon()) server.world.record(account->userName, document);
  const QByteArray text = document.toUtf8();
  const Fault fault = fault_.kind == Fault::None ? server.faults.strike(type) : fault_;
  if (fault.kind == Fault::Late) {
    // Messages sent during the delay are written at once and so overtake this one.
    QTimer::singleShot(fault.value, this, [this, text] { write(text, {}); });
  } else {
    write(text, fault);
  }
}

void Visitor::write(const QByteArray& text, const Fault& fault) {
  if (!socket_->isOpen()) return;
  switch (fault.kind) {
    case Fault::Silent: return;
    case Fault::Closed: return close();
    case Fault::Garbage: socket_->write(garbage() + kEndMark); return;
    case Fault::Empty: socket_->write(kEndMark); return;
    case Fault::Truncated: socket_->write(text.left(text.size() / 2)); return close();
    case Fault::Flood: socket_->write(flood(fault)); return;
    case Fault::Damaged: socket_->write(damaged(text) + kEndMark); return;
    default: socket_->write(text + kEndMark);
  }
}

void Visitor::tell(const QString& text, int tableId) {
  send("UserMessage", {{"tableId", tableId}, {"message", text}, {"deleteLoadFlg", 1}});
}

void Visitor::renewEnterId() {
  enterId = server.world.newPass();
  send("InRoomSynId", {{"inRoomSynId", enterId}});
}

bool Visitor::provesItself(const WireMessage& message) const {
  return server.world.signIn(message["username"], message["password"]) == account;
}

void Visitor::close() { socket_->disconnectFromHost(); }

GameServer::GameServer(World& worldIn, Faults& faultsIn, int id, bool isCommon)
    : world(worldIn), faults(faultsIn), id_(id), isCommon_(isCommon) {
  if (!isCommon) lobby_ = std::make_unique<Lobby>(*this);
  connect(&listener_, &QTcpServer::newConnection, this, [this] {
    while (QTcpSocket* const socket = listener_.nextPendingConnection()) {
      auto* const visitor = new Visitor(*this, socket);
      visitor->setParent(this);
      visitors_.append(visitor);
      // Queued, so that nobody leaves in the middle of an answer.
      connect(
          socket, &QTcpSocket::disconnected, this, [this, visitor] { leave(visitor); }, Qt::QueuedConnection);
    }
  });
}

// As children the visitors would be deleted anyway, but only after the lobby and the other members
// are gone.
GameServer::~GameServer() { qDeleteAll(visitors_); }

void GameServer::leave(Visitor* visitor) {
  // Taken out first, so that nothing that his leaving sets off is sent to all visitors including
  // him.
  visitors_.removeOne(visitor);
  if (visitor->table) visitor->table->disconnected(*visitor);
  if (isCommon_) disconnectedFromClan(*visitor);
  visitor->deleteLater();
}

int GameServer::playerCount() const { return lobby_ ? lobby_->playerCount() : int(visitors_.size()); }

void GameServer::sendAll(const QString& type, QStringView inner) {
  for (Visitor* const visitor : QList(visitors_)) {
    if (visitor->account) visitor->send(type, inner);
  }
}
