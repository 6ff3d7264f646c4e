/*
 * Runs the sign-ins of three social networks through one class; what differs between them stands
 * in a Network record. login() finds the system's part for the network, attaches OnStatus to it
 * and calls it with the web addresses; the answer comes back later as a status, which OnStatus
 * turns into an event for the listeners.
 */
#include "index/XTNExtension.h"

#include <QJsonDocument>
#include <QJsonObject>

#include "rules/ApplicationConst.h"

struct XTNExtension::Network {
  QString id;
  QStringList paths;                     // on the web server, handed over as whole addresses
  std::optional<QString> clientId = {};  // goes before them
  bool tellsErrors = true;
};

XTNExtension& XTNExtension::facebook() {
  // The extension keeps a reference to this record, so the record has to be static as well and is
  // built first.
  static const Network network{.id = "com.tangrove.xtn.facebookxtn.facebookxtnextension",
                               .paths = {"/web/Killer/MirbFacebookUserForMobile.do"}};
  static XTNExtension extension(network);
  return extension;
}

XTNExtension& XTNExtension::google() {
  static const Network network{.id = "com.tangrove.xtn.googleplusxtn.googleplusxtnextension",
                               .paths = {"/web/Killer/MirbGoogleUserForMobile.do"},
                               .clientId = ApplicationConst::GOOGLE_CLIENT_ID};
  static XTNExtension extension(network);
  return extension;
}

XTNExtension& XTNExtension::twitter() {
  static const Network network{
      .id = "com.tangrove.xtn.twitterxtn.twitterxtnextension",
      .paths = {"/web/Killer/MirbTwitterSignInForMobile.do", "/web/Killer/MirbTwitterUserForMobile.do"},
      .tellsErrors = false};
  static XTNExtension extension(network);
  return extension;
}

Extension* XTNExtension::context() {
  Extension* context = Device::extension(network_.id);
  if (context) context->listen(this, &XTNExtension::OnStatus);
  return context;
}

bool XTNExtension::login() {
  QStringList arguments;
  // Google gets its client id and one address, Twitter two addresses, Facebook one.
  if (network_.clientId) arguments << *network_.clientId;
  for (const QString& path : network_.paths) arguments << ApplicationConst::SERVER_URL + path;
  Extension* extension = context();
  if (extension)
    extension->call("login", arguments);
  else if (network_.tellsErrors)
    raise(LOGINERROR_EVENT);
  return extension;
}

void XTNExtension::OnStatus(const Extension::Status& status) {
  if (status.code == LOGINERROR_EVENT && network_.tellsErrors) return raise(LOGINERROR_EVENT);
  if (status.code != LOGINSUCCESS_EVENT) return;
  // Text that is no JSON object gives an empty object, whose missing fields are no strings; the
  // check below then ends it without an event.
  const QJsonObject account = QJsonDocument::fromJson(status.level.toUtf8()).object();
  if (!account["username"].isString() || !account["password"].isString()) return;
  ForeignLoginSuccessEvent event(LOGINSUCCESS_EVENT);
  event.username = account["username"].toString();
  event.password = account["password"].toString();
  raise(event);
}
