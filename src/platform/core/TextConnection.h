#pragma once
// A TCP connection that carries texts with an end mark. Bytes are collected, cut at the mark and only then
// decoded, so that no packet border can damage a text. Every connection starts empty. Notices and texts never
// come inside a call; whoever handles one may close, connect anew or end this object.
#include <QPointer>
#include <QString>
#include <functional>

#include "platform/core/Event.h"

class TextConnection : public Notifier {
 public:
  static inline const QString kConnected = QStringLiteral("Connected");
  static inline const QString kClosed = QStringLiteral("Closed");  // by the other side only
  static inline const QString kFailed =
      QStringLiteral("IoError");  // could not connect, broke, flooded us or took nothing more

  // Each received text comes whole, with its end mark. A link that dies without a word shows in what stays
  // unacknowledged for so many milliseconds; without this, systems try for a quarter of an hour.
  TextConnection(QByteArray endMark, std::function<void(const QString&)> onText, int patience = 60000);
  ~TextConnection() override;

  void connectTo(const QString& host, int port);
  void send(const QString& text);  // dropped unless connected
  // Raises nothing. Allowed while a text is being handled, and ends the handling of those after it.
  void close();
  bool isConnected() const;

 private:
  class Socket;
  QPointer<Socket> socket_;
  QByteArray endMark_;
  std::function<void(const QString&)> onText_;
  const int patience_;
};
