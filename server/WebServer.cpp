#include "server/WebServer.h"

#include <QHttpServerRequest>
#include <QPointer>
#include <QRandomGenerator>
#include <QTcpSocket>
#include <QTimer>

namespace {

constexpr qsizetype kGarbageSize = 200;

// Every answer ends its connection, so that a fault spoils nothing that comes after it.
void send(QTcpSocket* socket, const WebAnswer& answer, qsizetype bodySent) {
  socket->write("HTTP/1.1 " + QByteArray::number(answer.status) + " Answer\r\nContent-Type: " + answer.type +
                "\r\nContent-Length: " + QByteArray::number(answer.body.size()) +
                "\r\nConnection: close\r\n\r\n");
  socket->write(answer.body.left(bodySent));
  socket->disconnectFromHost();
}

}  // namespace

QByteArray garbage(qsizetype size) {
  QByteArray bytes(size, Qt::Uninitialized);
  for (char& byte : bytes) byte = char(QRandomGenerator::global()->bounded(256));
  return bytes;
}

bool WebServer::handleRequest(const QHttpServerRequest& request, QTcpSocket* socket) {
  const WebRequest asked{request.url().path(), request.query(), WireMessage::read(request.body())};
  const Fault fault = faults_.strike(asked.path);
  if (fault.kind == Fault::Silent) return true;
  if (fault.kind == Fault::Closed) {
    socket->abort();
    return true;
  }

  WebAnswer answer = answer_(asked);
  qsizetype bodySent = answer.body.size();
  switch (fault.kind) {
    case Fault::Garbage:
      answer.body = garbage(kGarbageSize);
      bodySent = kGarbageSize;
      break;
    case Fault::Truncated:
      bodySent /= 2;
      break;
    case Fault::Damaged:
      if (bodySent > 0) answer.body[bodySent / 2] = char(answer.body[bodySent / 2] ^ 1);
      break;
    case Fault::Empty:
      answer.body.clear();
      break;
    case Fault::Status:
      answer.status = fault.value;
      break;
    case Fault::Flood:
      answer.body = QByteArray(qsizetype(fault.value) << 20, ' ');
      bodySent = answer.body.size();
      break;
    default:
      break;
  }
  QTimer::singleShot(fault.kind == Fault::Late ? fault.value : 0, socket,
                     [socket, answer, bodySent] { send(socket, answer, bodySent); });
  return true;
}
