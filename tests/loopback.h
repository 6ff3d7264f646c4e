#pragma once
// For tests that need real connections: waiting while events happen, and a server on this machine that
// answers whatever it is told to.
#include <QCoreApplication>
#include <QEventLoop>
#include <QTcpServer>
#include <QTcpSocket>
#include <QTimer>
#include <functional>

// Lets events happen until the condition holds, at most half a minute on an idle machine. What it counts are
// turns of the event loop: on a busy one they take longer, and so does everything that is waited for.
inline bool waitFor(const std::function<bool()>& condition, int turns = 30'000) {
  bool holds = false;
  QEventLoop loop;
  QTimer look;
  QObject::connect(&look, &QTimer::timeout, &loop, [&] {
    holds = condition();
    if (holds || --turns <= 0) loop.quit();
  });
  look.start(1);
  loop.exec();
  return holds;
}

// Lets what is under way happen, where there is no condition to wait for.
inline void settle(int turns = 50) {
  waitFor([] { return false; }, turns);
}

// Sends `answer` to every request and closes then, unless `staysOpen`.
class LoopbackServer : public QTcpServer {
 public:
  LoopbackServer() {
    listen(QHostAddress::LocalHost);
    connect(this, &QTcpServer::newConnection, this, [this] {
      QTcpSocket* socket = nextPendingConnection();
      connect(socket, &QTcpSocket::readyRead, this, [this, socket] {
        received += socket->readAll();
        ++requests;
        QByteArray sent = answer;  // and the client told, who might ask again on the closing connection
        if (!staysOpen && sent.startsWith("HTTP/"))
          sent.insert(sent.indexOf("\r\n"), "\r\nConnection: close");
        socket->write(sent);
        if (!staysOpen) socket->disconnectFromHost();
      });
      connect(socket, &QTcpSocket::disconnected, socket, &QObject::deleteLater);
    });
  }
  // A whole web answer.
  static QByteArray page(const QByteArray& body, const QByteArray& status = "200 OK") {
    return "HTTP/1.1 " + status + "\r\nContent-Length: " + QByteArray::number(body.size()) + "\r\n\r\n" +
           body;
  }
  QString url(const QString& path = "/") const {
    return "http://127.0.0.1:" + QString::number(serverPort()) + path;
  }

  QByteArray answer;
  QByteArray received;
  int requests = 0;
  bool staysOpen = false;
};
