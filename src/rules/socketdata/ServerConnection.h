#pragma once
// A connection to the game server or to the common server: its opening line, whole messages in both
// directions and a sign of life each minute. The client controller owns one of each, signs in over them and
// handles what arrives; the table engine and the family module send over them too. A lost connection stays
// lost until it is opened anew.
#include "platform/core/Clock.h"
#include "platform/core/TextConnection.h"

class ServerConnection : public Notifier {
 public:
  // Raised as plain events. An end that this side wanted raises nothing.
  static constexpr QLatin1String kConnected{"Connected"};  // ready for the sign-in
  static constexpr QLatin1String kClosed{"Closed"};        // by the server
  static constexpr QLatin1String kFailed{"IoError"};  // never connected, broke, or said nothing for too long

  struct MessageEvent : Event {
    static constexpr QLatin1String kType{"Message"};
    explicit MessageEvent(QString xmlIn) : Event(kType), xml(std::move(xmlIn)) {}
    QString xml;  // one message as it came, for XmlDataHelper
  };

  ServerConnection();

  void open(const QString& host, int port, const QString& userName);  // closes an open one
  void send(const QString& message);                                  // dropped unless connected
  void close();
  static constexpr int kPatience = 30000;  // for the connection to be made, and for each answer
  bool isConnected() const { return connection_.isConnected(); }

 private:
  void begin();
  void end(const QString& notice);

  QString host_, userName_;
  int port_ = 0;
  TextConnection connection_;
  Timer signOfLife_, patience_;
};
