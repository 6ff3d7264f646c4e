#include "family/socketdata/XMLOption.h"

#include "rules/entity/UserEntity.h"

namespace family {

QString XMLOption::bodyOf(const Request& request, const QStringList& values) {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  QStringList all;
  if (request.player == Request::kByUid) all << QString::number(player.uid);
  if (request.player == Request::kByPassword) all << player.username << player.pwd;
  all += values;
  return request.body == Request::kRI ? body(all) : body(all, QStringLiteral("ROOT"), QStringLiteral("item"));
}

bool tellRefusal(const XmlNode& answer) {
  const bool isRefused = answer.text("resFlag") != "1";
  if (isRefused) WebActions::showRefusal(answer.text("message"));
  return isRefused;
}

}  // namespace family
