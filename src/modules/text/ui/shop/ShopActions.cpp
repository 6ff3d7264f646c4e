/*
 * Builds an XML body that opens with the player's name and password, adds the caller's values in
 * their order, and hands it to the base class as a question or a payment.
 */
#include "text/ui/shop/ShopActions.h"

#include "rules/entity/UserEntity.h"

QString ShopActions::bodyOf(const Values& values) {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  XmlWriter body;
  body.open("r").open("i").cdata("userName", player.username).cdata("password", player.pwd);
  for (const auto& [name, value] : values) body.cdata(name, value);
  return body.take();
}

void ShopActions::ask(const QString& action, const Values& values, Answered answered, AskOptions options) {
  // These two overwrite what the caller set; his wait text is kept.
  options.failure = "Disconnected";
  options.root = "root";
  if (!options.wait) options.wait = "";
  askBody(action, bodyOf(values), std::move(answered), std::move(options));
}

void ShopActions::pay(const QString& action, const Values& values, Answered answered, Subject subject) {
  payBody(action, bodyOf(values), std::move(answered),
          {.subject = subject, .root = "root", .wait = "Connecting..."});
}
