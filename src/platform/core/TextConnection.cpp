/*
 * Carries texts over TCP with a fresh Socket for each connection. connectTo() lets the former one
 * go and starts the new one from the event loop; received bytes gather there until an end mark
 * completes a text for the handler. Errors and floods lead to end(), which closes the owner before
 * it raises the notice. Once let go, a socket has no owner_, and calls still queued for it do
 * nothing.
 */
#include "platform/core/TextConnection.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>

#include <QCoreApplication>
#include <QTcpSocket>

static constexpr qsizetype kLongestText = 8 << 20, kMostUnsent = 1 << 20;

// Lets the system end a connection on which data stays unacknowledged for so long.
static void limitSilence(qintptr socket, int milliseconds) {
#ifdef TCP_USER_TIMEOUT
  setsockopt(int(socket), IPPROTO_TCP, TCP_USER_TIMEOUT, &milliseconds, sizeof milliseconds);
#else  // Apple's
  const int seconds = milliseconds / 1000;
  setsockopt(int(socket), IPPROTO_TCP, TCP_RXT_CONNDROPTIME, &seconds, sizeof seconds);
#endif
}

// One connection. Its owner may let it go inside a handler that it called, so it lives on until control is
// back in the event loop.
class TextConnection::Socket : public QTcpSocket {
 public:
  // The application is the parent, and mark and handler are copies, because the owner may be
  // destroyed while onText_ is still running.
  explicit Socket(TextConnection& owner)
      : QTcpSocket(QCoreApplication::instance()),
        owner_(&owner),
        endMark_(owner.endMark_),
        onText_(owner.onText_) {
    connect(this, &QTcpSocket::connected, this, [this] {
      setSocketOption(LowDelayOption, 1);
      limitSilence(socketDescriptor(), owner_->patience_);
      owner_->raise(kConnected);
    });
    connect(this, &QTcpSocket::readyRead, this, &Socket::receive);
    // Later, since `send` may find it too, in the middle of what its caller does.
    connect(
        this, &QTcpSocket::errorOccurred, this,
        [this](SocketError error) {
          // Texts that came before the error are still handed out ahead of the notice.
          receive();
          end(error == RemoteHostClosedError ? kClosed : kFailed);
        },
        Qt::QueuedConnection);
  }

  void reach(const QString& host, int port) {
    // A port such as 70000 becomes 0 instead of being cut to 4464 by the 16-bit parameter.
    if (owner_) connectToHost(host, port > 0 && port <= 0xFFFF ? port : 0);
  }

  void send(const QByteArray& text) {
    write(text);
    flush();
    if (bytesToWrite() > kMostUnsent)
      QMetaObject::invokeMethod(
          this, [this] { end(kFailed); }, Qt::QueuedConnection);
  }

  void letGo() {
    owner_ = nullptr;
    blockSignals(true);
    deleteLater();
  }

 private:
  void receive() {
    received_ += readAll();
    // A handler may close the connection, which clears owner_ and so ends the loop.
    while (owner_) {
      const qsizetype mark = received_.indexOf(endMark_, searched_);
      if (mark < 0) break;
      const qsizetype length = mark + endMark_.size();
      const QString text = QString::fromUtf8(QByteArrayView(received_).first(length));
      received_.remove(0, length);
      searched_ = 0;
      onText_(text);
    }
    // The last bytes may be the start of a mark: with 10 bytes left and a mark of 2, the next
    // search begins at 9.
    searched_ = std::max<qsizetype>(received_.size() - endMark_.size() + 1, 0);
    if (received_.size() > kLongestText) end(kFailed);
  }

  void end(const QString& notice) {
    if (!owner_) return;
    // Kept in a reference, as close() clears owner_. Closing first lets the handler of the notice
    // connect anew.
    TextConnection& owner = *owner_;
    owner.close();
    owner.raise(notice);
  }

  TextConnection* owner_;
  const QByteArray endMark_;
  const std::function<void(const QString&)> onText_;
  QByteArray received_;
  qsizetype searched_ = 0;  // no end mark begins before this place
};

TextConnection::TextConnection(QByteArray endMark, std::function<void(const QString&)> onText, int patience)
    : endMark_(std::move(endMark)), onText_(std::move(onText)), patience_(patience) {}

TextConnection::~TextConnection() { close(); }

void TextConnection::connectTo(const QString& host, int port) {
  close();
  socket_ = new Socket(*this);
  QMetaObject::invokeMethod(
      socket_, [socket = socket_.get(), host, port] { socket->reach(host, port); }, Qt::QueuedConnection);
}

void TextConnection::send(const QString& text) {
  if (isConnected()) socket_->send(text.toUtf8());
}

void TextConnection::close() {
  if (socket_) socket_->letGo();
  socket_ = nullptr;
}

bool TextConnection::isConnected() const {
  return socket_ && socket_->state() == QAbstractSocket::ConnectedState;
}
