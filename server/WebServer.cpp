/*
 * Answers HTTP requests straight on the socket and works in a fault where one is due.
 * handleRequest() asks for the fault first; two kinds end the matter before an answer is made, the
 * others take effect in finish(), which leaves the writing to send(). A body still being made
 * passes through the same finish() once it is ready.
 */
#include "server/WebServer.h"

#include <QFutureWatcher>
#include <QHttpServerRequest>
#include <QTcpSocket>
#include <QTimer>

namespace {

// Every answer ends its connection, so that a fault spoils nothing that comes after it.
void send(QTcpSocket* socket, const WebAnswer& answer, qsizetype bodySent) {
  // The length is that of the whole body, even when bodySent is less; so a truncated answer shows
  // as one.
  socket->write("HTTP/1.1 " + QByteArray::number(answer.status) + " Answer\r\nContent-Type: " + answer.type +
                "\r\nContent-Length: " + QByteArray::number(answer.body.size()) +
                "\r\nConnection: close\r\n\r\n");
  socket->write(answer.body.left(bodySent));
  socket->disconnectFromHost();
}

void finish(QTcpSocket* socket, WebAnswer answer, const Fault& fault) {
  if (fault.kind == Fault::Garbage) answer.body = garbage();
  if (fault.kind == Fault::Damaged) answer.body = damaged(answer.body);
  if (fault.kind == Fault::Flood) answer.body = flood(fault);
  if (fault.kind == Fault::Empty) answer.body.clear();
  if (fault.kind == Fault::Status) answer.status = fault.value;
  const qsizetype bodySent = answer.body.size() / (fault.kind == Fault::Truncated ? 2 : 1);
  // The socket is the timer's context: if it is destroyed before, nothing is sent.
  QTimer::singleShot(fault.kind == Fault::Late ? fault.value : 0, socket,
                     [socket, answer, bodySent] { send(socket, answer, bodySent); });
}

}  // namespace

bool WebServer::handleRequest(const QHttpServerRequest& request, QTcpSocket* socket) {
  const WebRequest asked{request.url().path(), request.query(), WireMessage::read(request.body())};
  const Fault fault = faults_.strike(asked.path);
  // True without an answer: the request counts as handled, and the client is left waiting.
  if (fault.kind == Fault::Silent) return true;
  if (fault.kind == Fault::Closed) {
    socket->abort();
    return true;
  }

  const WebAnswer answer = answer_(asked);
  if (!answer.made.isValid()) {
    finish(socket, answer, fault);
  } else {
    // Several may wait for the same body, and a future keeps only the last one's `then`.
    auto* const watcher = new QFutureWatcher<QByteArray>(socket);
    QObject::connect(watcher, &QFutureWatcherBase::finished, socket, [socket, watcher, fault] {
      finish(socket, {watcher->result(), "application/octet-stream"}, fault);
    });
    // Set after connecting, so that the signal of a future that has already finished isn't missed.
    watcher->setFuture(answer.made);
  }
  return true;
}
