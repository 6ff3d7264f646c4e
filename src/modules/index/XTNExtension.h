#pragma once
// Sign-in through a social network. A part of the system runs the network's own sign-in and answers with the
// name and password of the player's game account. There is one of each for the whole run, so all listeners
// hear the same answers. Raises "LoginSuccess_Event" and, but for Twitter, "LoginError_Event".
#include <QStringList>

#include "platform/core/Device.h"

struct ForeignLoginSuccessEvent : Event {
  using Event::Event;
  QString username, password;
};

class XTNExtension : public Notifier {
 public:
  static inline const QString LOGINSUCCESS_EVENT = QStringLiteral("LoginSuccess_Event");
  static inline const QString LOGINERROR_EVENT = QStringLiteral("LoginError_Event");

  static XTNExtension& facebook();
  static XTNExtension& google();
  static XTNExtension& twitter();

  bool login();  // with the web server's present address; false where the device has no such sign-in

 private:
  struct Network;
  explicit XTNExtension(const Network& network) : network_(network) {}
  Extension* context();
  void OnStatus(const Extension::Status& status);

  const Network& network_;
};
