#include "family/socketdata/XMLOption.h"

#include "rules/entity/UserEntity.h"

namespace family {

void XMLOption::ask(const Request& request, const QStringList& values, Answered answered, WebTerms terms) {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  QStringList all;
  if (request.player == Request::kByUid) all << QString::number(player.uid);
  if (request.player == Request::kByPassword) all << player.username << player.pwd;
  all += values;
  sendBody(
      request.action,
      request.body == Request::kRI ? body(all) : body(all, QStringLiteral("ROOT"), QStringLiteral("item")),
      std::move(answered), std::move(terms));
}

bool tellRefusal(const XmlNode& answer) {
  const bool isRefused = answer.text("resFlag") != "1";
  if (isRefused) WebActions::showRefusal(answer.text("message"));
  return isRefused;
}

}  // namespace family
