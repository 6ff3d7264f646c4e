#pragma once
// Speaks plain HTTP to a stand-in server over a real socket and waits for the answer.
#include <QTcpSocket>
#include <QVariant>

#include "loopback.h"
#include "server/Servers.h"

class WebClient {
 public:
  explicit WebClient(const Servers& servers) : servers_(servers) {}

  QString post(const QString& server, const QString& path, const QString& xml) {
    return request(server, "POST " + path, xml.toUtf8());
  }
  QString get(const QString& server, const QString& path) { return request(server, "GET " + path, {}); }

  // An action of the game with its values, which are called a, b, c ...
  QString act(const QString& action, std::initializer_list<QVariant> values) {
    QString fields;
    for (char name = 'a'; const QVariant& value : values)
      fields += element(QString(QLatin1Char(name++)), value.toString());
    return post("web", "/web/MirbKillGame/" + action + ".do", "<r><i>" + fields + "</i></r>");
  }

  int status = 0;
  bool isWhole = false;  // as many bytes as announced
  QByteArray body;

 private:
  QString request(const QString& server, const QString& line, const QByteArray& sent) {
    QTcpSocket socket;
    socket.connectToHost("127.0.0.1", quint16(servers_.port(server)));
    socket.write(line.toUtf8() + " HTTP/1.1\r\nHost: localhost\r\nContent-Length: " +
                 QByteArray::number(sent.size()) + "\r\n\r\n" + sent);
    waitFor([&] { return socket.state() == QAbstractSocket::UnconnectedState; });
    const QByteArray answer = socket.readAll();
    const qsizetype end = answer.indexOf("\r\n\r\n"), length = answer.indexOf("Content-Length: ") + 16;
    status = answer.mid(9, 3).toInt();
    body = end < 0 ? QByteArray() : answer.mid(end + 4);
    isWhole = end >= 0 && body.size() == answer.mid(length, answer.indexOf('\r', length) - length).toInt();
    return QString::fromUtf8(body);
  }

  const Servers& servers_;
};
