// Signing in and registering, with an own account or through another service.
#include <QDateTime>

#include "server/Answers.h"
#include "server/Matches.h"

namespace {

// Counted in QString characters, and the limit itself still passes: a password of 16 is accepted,
// one of 17 is refused.
constexpr int kNameLimit = 20, kPasswordLimit = 16;
constexpr qint64 kMinute = 60000;
const char* const kBadWords[] = {"idiot", "moron"};

// Describes one server for the client's list. The socket and its policy file are announced at the
// same port.
QString gameServer(const World& world, const GameServer& server) {
  return elements({{"gameType", server.isCommon() ? "MirbKillTextCommon" : "MirbKillText"},
                   {"gameRoomId", server.id()},
                   {"gameFMSProjectName", "village"},
                   {"gameFMSUrl", "127.0.0.1"},
                   {"gameWebUrl", world.webUrl},
                   {"gameSocketIp", "127.0.0.1"},
                   {"gameSocketPort", server.port()},
                   {"socketCrossPolicyFileIp", "127.0.0.1"},
                   {"socketCrossPolicyFilePort", server.port()}});
}

// Signs in first and touches the player's match data after that, so a failed attempt changes
// nothing here.
WebAnswer checkUser(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["userName"], request["passWord"]);
  if (!account) return QString("<root loginSuccess=\"false\"/>");
  MatchBag::of(world, account->uid).boost = 0;  // a client that begins shows none

  QString attributes = " loginSuccess=\"true\"";
  const QString version = world.setting("newestVersion"), url = world.setting("downloadUrl");
  // The attributes are put together by hand, so a quote or an ampersand in a setting must be
  // escaped to keep the XML readable. An empty setting leaves its attribute out.
  if (!version.isEmpty()) attributes += " downVersion=\"" + escaped(version) + "\"";
  if (!url.isEmpty()) attributes += " downUrl=\"" + escaped(url) + "\"";

  QString servers;
  // With any other value the answer still reports success, but has no server entries.
  if (world.setting("serverEntries") == "1") {
    for (const GameServer* const server : world.gameServers) {
      servers += element("gameConfig", gameServer(world, *server));
    }
  }
  return "<root" + attributes + ">" + servers + "</root>";
}

WebAnswer noteSignIn(World&, const WebRequest&) { return QString("<root/>"); }

// One word tells the client why a new account is refused.
QString refusal(World& world, const QString& userName, const QString& password) {
  // Finds the word anywhere and in any case, so "Idiotic" is refused too.
  const auto holds = [&](const char* word) { return userName.contains(word, Qt::CaseInsensitive); };

  // The first reason that fits is the answer, so the order decides which word the client sees when
  // a name breaks several rules.
  if (userName.isEmpty()) return "eNoName";
  if (!World::isProperName(userName) || std::any_of(std::begin(kBadWords), std::end(kBadWords), holds)) {
    return "eErroName";
  }
  if (userName.size() > kNameLimit || holds("server")) return "eUnuseableName";
  if (password.isEmpty() || password.size() > kPasswordLimit) return "eNoPassWord";
  if (world.account(userName)) return "eHaveName";

  // Holds the times of the registrations let through in the last minute. With a limit of 3, a
  // fourth one waits until the oldest entry is more than 60 seconds old. A setting that is no
  // number reads as 0 and refuses everybody.
  QList<qint64>& times = world.registrationTimes;
  const qint64 now = QDateTime::currentMSecsSinceEpoch();
  times.removeIf([&](qint64 time) { return time < now - kMinute; });
  if (times.size() >= world.setting("registrationsPerMinute").toInt()) return "eFastRegister";
  // Passing the check takes a place in the count, so call this once for an account that is really
  // to be made. Refused attempts are not counted.
  times.append(now);
  return {};
}

// An empty reason stands for consent and becomes "success" in the answer.
WebAnswer registerUser(World& world, const WebRequest& request) {
  const QString userName = request["userName"], password = request["passWord"];
  const QString reason = refusal(world, userName, password);
  if (reason.isEmpty()) world.createAccount(userName, password);
  return "<root loginSuccess=\"" + (reason.isEmpty() ? "success" : reason) + "\"/>";
}

// The other service has already proved who the player is; each service has one player here. The answer is for
// the sign-in extension, which hands it to the client.
template <const char* service>
WebAnswer foreignUser(World& world, const WebRequest&) {
  // Gives "facebook-player" for kFacebook. The account is made at the first visit, without
  // refusal(), so it takes no place in the count of registrations.
  const QString userName = QString(service) + "-player", password = "foreign1";
  if (!world.account(userName)) world.createAccount(userName, password);
  return WebAnswer(QString(R"({"username":"%1","password":"%2"})").arg(userName, password).toUtf8(),
                   "application/json");
}
// Arrays and not plain literals, because a template argument must point to an object with static
// storage.
constexpr char kFacebook[] = "facebook", kGoogle[] = "google", kTwitter[] = "twitter";

// This service takes two steps: the answer names the page to open, and that page is answered by
// foreignUser<kTwitter>. The path here must match the one in the table below.
WebAnswer foreignSignInPage(World& world, const WebRequest&) {
  return WebAnswer(
      QString(R"({"url":"%1/web/Killer/MirbTwitterUserForMobile.do"})").arg(world.webUrl).toUtf8(),
      "application/json");
}

const WebAnswers kAnswers{
    {"/web/CheckUser.do", checkUser},
    {"/web/TotalMobileLogin.do", noteSignIn},
    {"/web/member/SaveRegisterUserIOS.do", registerUser},
    {"/web/Killer/MirbFacebookUserForMobile.do", foreignUser<kFacebook>},
    {"/web/Killer/MirbGoogleUserForMobile.do", foreignUser<kGoogle>},
    {"/web/Killer/MirbTwitterSignInForMobile.do", foreignSignInPage},
    {"/web/Killer/MirbTwitterUserForMobile.do", foreignUser<kTwitter>},
};

}  // namespace
