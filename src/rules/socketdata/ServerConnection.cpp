/*
 * Cuts the incoming text into messages and raises each as an event, and ends each outgoing message
 * with a line feed. open() starts the wait for the connection, begin() ends that wait and starts
 * the sign of life, and each loss goes through end().
 */
#include "rules/socketdata/ServerConnection.h"

#include "rules/socketdata/SendXmlHelper.h"

static const QByteArray kMessageEnd = "</over>";
static constexpr int kSignOfLifeEvery = 60000;

ServerConnection::ServerConnection()
    : connection_(
          kMessageEnd,
          [this](const QString& text) { raise(MessageEvent(text.chopped(kMessageEnd.size()).trimmed())); }),
      signOfLife_([this] { send(SendXmlHelper::buildActiveXml(userName_)); }),
      patience_([this] { end(kFailed); }) {
  // These three stay in place for the object's life, so open() can be called again and again.
  connection_.listen(TextConnection::kConnected, this, &ServerConnection::begin);
  connection_.listen(TextConnection::kClosed, this, [this] { end(kClosed); });
  connection_.listen(TextConnection::kFailed, this, [this] { end(kFailed); });
}

void ServerConnection::open(const QString& host, int port, const QString& userName) {
  close();
  host_ = host;
  port_ = port;
  userName_ = userName;
  connection_.connectTo(host, port);
  patience_.once(kPatience);
}

void ServerConnection::begin() {
  patience_.stop();
  connection_.send("GET / HTTP/1.1\r\nHost:" + host_ + ':' + QString::number(port_) + "\r\n\r\n");
  signOfLife_.every(kSignOfLifeEvery);
  raise(kConnected);
}

void ServerConnection::end(const QString& notice) {
  // Closing comes first, so that a listener may call open() from the notice without the new
  // connection being closed again.
  close();
  raise(notice);
}

void ServerConnection::send(const QString& message) { connection_.send(message + '\n'); }

void ServerConnection::close() {
  signOfLife_.stop();
  patience_.stop();
  connection_.close();
}
