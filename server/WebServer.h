#pragma once
// One HTTP address. What it answers is decided by whoever makes it; faults strike here, between the answer
// and the wire.
#include <QAbstractHttpServer>
#include <QFuture>
#include <QUrlQuery>
#include <functional>

#include "server/Faults.h"
#include "server/Wire.h"

struct WebRequest {
  QString operator[](const char* name) const { return message[name]; }

  QString path;
  QUrlQuery query;
  WireMessage message;  // the posted document
};

struct WebAnswer {
  WebAnswer(const QString& xml) : body(xml.toUtf8()) {}
  WebAnswer(const QByteArray& bodyIn, const char* typeIn, int statusIn = 200)
      : body(bodyIn), type(typeIn), status(statusIn) {}

  QByteArray body;
  QByteArray type = "text/xml; charset=utf-8";
  int status = 200;
  QFuture<QByteArray> made;  // the body, if another thread is still making it
};

class WebServer : public QAbstractHttpServer {
 public:
  using Answer = std::function<WebAnswer(const WebRequest&)>;

  WebServer(Faults& faults, Answer answer) : faults_(faults), answer_(std::move(answer)) {}

 private:
  bool handleRequest(const QHttpServerRequest& request, QTcpSocket* socket) override;
  void missingHandler(const QHttpServerRequest&, QTcpSocket*) override {}

  Faults& faults_;
  Answer answer_;
};
