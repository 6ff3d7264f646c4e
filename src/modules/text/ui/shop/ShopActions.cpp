#include "text/ui/shop/ShopActions.h"

#include "rules/entity/UserEntity.h"

void ShopActions::ask(const QString& action, const Values& values, Answered answered, WebTerms terms) {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  XmlWriter body;
  body.open("r").open("i").cdata("userName", player.username).cdata("password", player.pwd);
  for (const auto& [name, value] : values) body.cdata(name, value);
  askBody(action, body.take(), std::move(answered), std::move(terms));
}

void ShopActions::askBody(const QString& action, const QString& body, Answered answered, WebTerms terms) {
  giveUp(action);
  terms.failure = "Disconnected";
  terms.root = "root";
  if (!terms.wait) terms.wait = "";
  sendBody(action, body, std::move(answered), std::move(terms));
}
