#include "text/ui/shop/ShopActions.h"

#include "rules/entity/UserEntity.h"

void ShopActions::ask(const QString& action, const Values& values, Answered answered,
                      std::function<void()> failed, const QString& wait) {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  XmlWriter body;
  body.open("r").open("i").cdata("userName", player.username).cdata("password", player.pwd);
  for (const auto& [name, value] : values) body.cdata(name, value);
  askBody(action, body.take(), std::move(answered), std::move(failed), wait);
}

void ShopActions::askBody(const QString& action, const QString& body, Answered answered,
                          std::function<void()> failed, const QString& wait) {
  giveUp(action);
  sendBody(action, body, std::move(answered),
           {.failed = std::move(failed), .failure = "Disconnected", .root = "root", .wait = wait});
}
