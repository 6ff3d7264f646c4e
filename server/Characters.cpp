// The player's character: what the client asks for between the sign-in and the lobby.
#include <QRegularExpression>

#include "server/Answers.h"
#include "server/Mails.h"
#include "terms/Terms.h"

namespace {

// Told to the client in both answers of characterInfo that carry no refusal. The list in
// gameServers doesn't use this number, it leaves out servers by isCommon().
constexpr int kCommonServer = 1;

// The client tells the cases apart by res: 2 is a refusal with its reason, 1 is success, and 0,
// sent by characterInfo alone, means that a character has yet to be made.
QString refused(const QString& message) {
  return element("root", elements({{"res", 2}, {"message", message}}));
}

// A letter brings everybody's first pet.
void settle(World& world, Account& account, const QString& nickname, int sex, const QString& figure) {
  world.createCharacter(account, nickname, sex, figure);
  sendMail(
      world, account,
      {.sender = "Village",
       .title = "Welcome!",
       .text = "A place at the table is yours. This egg was lying at the door of your house, and something "
               "scratches inside. Take it out, and hatch it where the pets live.",
       .goods = "7_28_4_28_Animal Egg_0_1"});
}

// Cuts two letters below the limit so that a number of up to two digits still fits. The bare name
// is tried first, then 2, 3 and so on: with "Anna" and "Anna2" taken, the result is "Anna3".
QString freeNickname(World& world, QString nickname) {
  nickname.truncate(terms::NICKNAME_LENGTH - 2);
  QString free = nickname;
  for (int number = 2; world.playerOfNickname(free); ++number) free = nickname + QString::number(number);
  return free;
}

// A frozen account is turned away before its character is looked at, so none is made for it.
// Without a character the setting decides: "1" sends the client off to make one, anything else
// makes one here and goes on to the full answer.
WebAnswer characterInfo(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["userName"], request["passWord"]);
  if (!account) return refused(kWrongPassword);
  if (account->isFrozen) return refused("This account is frozen.");
  if (!account->hasCharacter()) {
    if (world.setting("askCharacter") == "1") {
      return element("root", elements({{"res", 0}, {"commonServerId", kCommonServer}}));
    }
    // Fills the same account that is read below, so a first sign-in gets the complete answer with
    // res 1. Sex 0 and an empty figure stand in for the choices that nobody was asked for.
    settle(world, *account, freeNickname(world, account->userName), 0, {});
  }
  // The client's words for money differ from the server's: silvercount carries the gold, and money
  // carries the diamonds.
  return element("root", elements({{"res", 1},
                                   {"uid", account->uid},
                                   {"sex", account->sex},
                                   {"nickname", account->nickname},
                                   {"title", account->title},
                                   {"silvercount", account->gold},
                                   {"money", account->diamonds},
                                   {"userFigure", account->figure},
                                   {"totalScore", account->score},
                                   {"vipLevel", account->vipLevel},
                                   {"vipDays", account->vipDays},
                                   {"familyNickname", account->clan},
                                   {"commonServerId", kCommonServer}}));
}

// Gives the first trouble found, or an empty string when the name will do. Both checkNickname and
// createCharacter ask it, because a name that was free at the check may be taken by the time the
// character is made.
QString nicknameTrouble(World& world, const QString& nickname) {
  if (nickname.isEmpty()) return "The name cannot be empty! Please input again.";
  if (!World::isProperName(nickname)) return "The name contains inappropriate words! Please enter again.";
  if (nickname.size() > terms::NICKNAME_LENGTH)
    return QString("The name is more than %1 letters! Please enter again.").arg(terms::NICKNAME_LENGTH);
  if (world.playerOfNickname(nickname)) return "The name is taken! Please enter again.";
  return {};
}

WebAnswer checkNickname(World& world, const WebRequest& request) {
  // Blanks at the ends are dropped before the test, as in createCharacter, and the answer returns
  // the trimmed name, so the client sees what would be stored.
  const QString nickname = request["nickname"].trimmed(), trouble = nicknameTrouble(world, nickname);
  if (!trouble.isEmpty()) return refused(trouble);
  return element("root", elements({{"res", 1}, {"nickname", nickname}}));
}

// The chosen parts come as id_type_number_colour items; a figure is made of type_number_colour.
QString figureOf(const QString& parts) {
  // The anchors demand the whole item, and the group leaves out the leading id: "12_hair_3_4"
  // becomes "hair_3_4,". Items of another form are passed over without an error, and each one kept
  // ends with a comma, the last one too.
  static const QRegularExpression form("^\\d+_([A-Za-z]+_\\d+_\\d+)$");
  QString figure;
  for (const QString& part : parts.split(';', Qt::SkipEmptyParts)) {
    const auto match = form.match(part);
    if (match.hasMatch()) figure += match.captured(1) + ",";
  }
  return figure;
}

// An existing character is refused before anything else is looked at, so a repeated request brings
// neither a second character nor a second letter with a pet.
WebAnswer createCharacter(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["userName"], request["passWord"]);
  if (!account) return refused(kWrongPassword);
  if (account->hasCharacter()) return refused("You have a character already.");
  const QString nickname = request["nickname"].trimmed(), trouble = nicknameTrouble(world, nickname);
  if (!trouble.isEmpty()) return refused(trouble);
  // The comparison gives sex 1 for "1" and 0 for whatever else was sent, including nothing.
  settle(world, *account, nickname, request["choseSex"] == "1", figureOf(request["figure"]));
  return element("root", elements({{"res", 1}, {"message", ""}}));
}

// One item for each server that isn't common, made of its id and its number of players: server 2
// with 15 players is "2_15".
WebAnswer gameServers(World& world, const WebRequest&) {
  QStringList servers;
  for (const GameServer* server : world.gameServers) {
    if (!server->isCommon()) servers.append(QString("%1_%2").arg(server->id()).arg(server->playerCount()));
  }
  return element("root", elements({{"allMirbGameServerInfo", servers.join(',')}}));
}

const WebAnswers kAnswers{
    {"/web/GetUserMirbGameInfo.do", characterInfo},
    {"/web/CheckMirbUserNickname.do", checkNickname},
    {"/web/MirbKillGame/RegisterMirbGamePlayer.do", createCharacter},
    {"/web/GetAllMirbGameServerInfo.do", gameServers},
};

}  // namespace
