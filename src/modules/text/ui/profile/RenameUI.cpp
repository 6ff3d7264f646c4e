/*
 * Checks a typed name on the spot, sends it with the player's credentials to the web server and
 * turns the answer into an event. open() refreshes the balance, clickOKBtn() validates and pays,
 * and hear() sorts the answer into lack of money, refusal or success. The new name and money
 * travel in the raised event; nothing here writes them to the player's record.
 */
#include "text/ui/profile/RenameUI.h"

#include "platform/core/ShownText.h"
#include "rules/StringHelper.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "rules/util/CommonMethod.h"
#include "terms/Terms.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
constexpr QPointF kName(64, 190), kPrice(516, 158), kBalance(516, 226);
const QString kAction = "MirbKillGameUserUpdateName";

// Returns the first objection, or a null string if the name passes. The limit is compared with
// what getStringByteLength() returns, not with QString's own count of characters.
QString troubleWith(const QString& name) {
  if (name.isEmpty()) return "Please enter your username.";
  if (!StringHelper::checkStrLegal(name)) return "The name contains inappropriate words! Please enter again.";
  if (StringHelper::getStringByteLength(name) > terms::NICKNAME_LENGTH)
    return QString("The name is more than %1 letters! Please enter again.").arg(terms::NICKNAME_LENGTH);
  if (!StringHelper::checkStrForbid(name))
    return "The name contains inappropriate words! Please enter again.";
  return {};
}
}  // namespace

RenameUI::RenameUI()
    : DialogUI({.background = "RenameBGPic"}),
      name_({.size = 30, .bold = true}, 290, 44),
      price_({.size = 30, .color = QColor(kInk), .bold = true}, 120),
      balance_({.size = 30, .color = QColor(kInk), .bold = true}, 120) {
  name_.limits.length = terms::NICKNAME_LENGTH;
  name_.setPlaceholder(QString("Up to %1 letters").arg(terms::NICKNAME_LENGTH));
  price_.setText(QString::number(terms::NEW_NAME));
  arrange({{name_, kName}, {price_, kPrice}, {balance_, kBalance}}, {background_.x(), background_.y()});
  placeAtBottom(okBtn_, 40);
  addCloseButton();
  okBtn_.onClick(this, &RenameUI::clickOKBtn);
  name_.listen(InputField::kEnter, this, [this] { name_.dropFocus(); });  // it costs money
}

void RenameUI::close() {
  name_.setText({});
  removeFromParent();
}

void RenameUI::open() {
  balance_.setText(CommonMethod::balanceText(PublicCommonEntity::myUserEntity->money));
}

void RenameUI::clickOKBtn() {
  // The checks, the request and the fallback in hear() all use this one string, so the name that
  // was checked is the name that is bought.
  const QString name = visibleName(name_.text());
  if (const QString trouble = troubleWith(name); !trouble.isEmpty())
    return PublicCommonUICollection::setCommonPromptMessage(trouble);
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  // A request can fail after the server has acted on it. If the record bears the wanted name by
  // then, nothing is left to buy and the dialog closes; otherwise it stays open with the typed
  // text.
  const auto failed = [this, name] {
    if (PublicCommonEntity::myUserEntity->nickname == name) close();
  };
  web_.payBody(kAction,
               XmlWriter()
                   .open("ROOT")
                   .open("item")
                   .cdata("userName", player.username)
                   .plain("password", player.pwd)
                   .cdata("newName", name)
                   .take(),
               [this, name](const XmlNode& answer) { hear(name, answer); },
               {.subject = "your name", .failed = failed, .root = "root"});
}

void RenameUI::hear(const QString& wanted, const XmlNode& answer) {
  UpdateNicknameAndMoneyEvent result;
  const std::pair<const char*, QString*> fields[] = {
      {"mess", &result.mess}, {"money", &result.money}, {"name", &result.nickname}};
  // An element is copied only where it is present, so one that the answer lacks stays empty. If
  // several items carry the same element, the last one counts.
  for (const XmlNode& item : answer.children)
    for (const auto& [name, value] : fields)
      if (item.child(name)) *value = item.text(name);

  // The server's wording serves as its status code: these texts must match it exactly, and any
  // other text is treated as a refusal.
  if (result.mess == "Insufficient diamond") return raise("MoneyNotEnoughEvent");
  if (result.mess != "Nickname Successfully Updated") return WebActions::promptRefusal(result.mess);
  if (result.nickname.isEmpty()) result.nickname = wanted;
  name_.setText({});
  raise(result);
}
