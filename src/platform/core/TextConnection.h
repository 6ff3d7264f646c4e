#pragma once
// A TCP connection that carries texts with an end mark. Bytes are collected, cut at the mark and only then decoded,
// so that no packet border can damage a text. Every connection starts empty.
#include <QString>
#include <functional>
#include <memory>

#include "platform/core/Event.h"

class TextConnection : public Notifier {
 public:
  static inline const QString kConnected = QStringLiteral("Connected");
  static inline const QString kClosed = QStringLiteral("Closed");    // by the other side only
  static inline const QString kFailed = QStringLiteral("IoError");   // could not connect, or broke, or flooded us

  // Each received text comes whole, with its end mark.
  TextConnection(QByteArray endMark, std::function<void(const QString&)> onText);
  ~TextConnection() override;

  void connectTo(const QString& host, int port);
  void send(const QString& text);
  void close();  // raises nothing; allowed while a text is being handled, and ends the handling of those after it
  bool isConnected() const;

 private:
  class Socket;
  std::unique_ptr<Socket> socket_;
  QByteArray endMark_;
  std::function<void(const QString&)> onText_;
};
