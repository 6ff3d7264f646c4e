// Signing in to the game servers and the common server, and what players tell them about changes made
// elsewhere.
#include "server/Achievements.h"
#include "server/Answers.h"
#include "server/GameTable.h"
#include "server/Mails.h"
#include "server/Messages.h"
#include "server/Profiles.h"
#include "server/Quests.h"
#include "server/Rewards.h"

namespace {

// renewCommonConnection sends the same number written out, so the two have to change together.
constexpr int kCommonServer = 1;

// An account plays in one place at a time: the older connection is told and closed.
Account* signIn(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  Account* const account = world.signIn(message["userName"], message["passWord"]);
  // A wrong password, a frozen account and one without a character get the same words. The callers
  // must stop on the null that follows.
  if (!account || account->isFrozen || !account->hasCharacter()) {
    visitor.tell("The server refused the sign-in.");
    visitor.close();
    return nullptr;
  }
  for (Visitor* const other : world.connections(account->uid)) {
    // Only connections of the same kind compete. Signing in to another game server closes the
    // older game connection but leaves the one to the common server open.
    if (other == &visitor || other->server.isCommon() != visitor.server.isCommon()) continue;
    // Sent before the close, so that the older client can learn why it is cut off.
    other->send("YiDiLoginMsg", {{"userId", account->uid}});
    other->close();
  }
  // From here on the visitor counts as signed in; visitorsInClan, for one, passes over those
  // without an account.
  visitor.account = account;
  return account;
}

void signInToGame(Visitor& visitor, const WireMessage& message) {
  // A client that reached another server than it meant is closed without a word, before its
  // password is looked at. A missing id reads as 0.
  if (message["gameroomId"].toInt() != visitor.server.id()) return visitor.close();
  const Account* const account = signIn(visitor, message);
  if (!account) return;
  // Goes out before the greetings, so the client knows who it is when they come. Here silvercount
  // carries the gold and money the diamonds.
  visitor.send("LoginInfo", {{"uid", account->uid},
                             {"username", account->userName},
                             {"userFigure", account->figure},
                             {"familyNickname", account->clan},
                             {"nickname", account->nickname},
                             {"sex", account->sex},
                             {"title", account->title},
                             {"silvercount", account->gold},
                             {"money", account->diamonds},
                             {"totalScore", account->score},
                             {"vipLevel", account->vipLevel},
                             {"vipDays", account->vipDays},
                             {"largePic", portraitOf(visitor.server.world, *account)},
                             {"gmflg", int(account->isOperator)}});
  visitor.renewEnterId();
  greetWithRewards(visitor);
  greetWithQuests(visitor);
  tellAchievements(visitor.server.world, account->uid);
  // Somebody who only changes game servers keeps his common connection and isn't sent there again.
  if (visitor.server.world.connections(account->uid, World::OnCommon).isEmpty())
    visitor.send("CommonServerId", {{"commonServerId", kCommonServer}});
}

void signInToCommon(Visitor& visitor, const WireMessage& message) {
  const Account* const account = signIn(visitor, message);
  if (!account) return;
  // Goes out in either case, with 0 or 1, while the mail message below is sent only when there are
  // unread ones, with their number.
  visitor.send("UserHaveNewMsg",
               {{"haveNewMsg", int(unreadMessages(visitor.server.world, account->uid) > 0)}});
  if (const int count = unreadMails(visitor.server.world, *account))
    visitor.send("HaveNewMail", {{"count", count}});
}

// Needs no answer; it is listed so that this message has a handler on both kinds of server.
void keepAlive(Visitor&, const WireMessage&) {}

// The player's name, title, figure, score or VIP level is another one now.
void refreshPlayer(Visitor& visitor, const WireMessage& message) {
  // Nothing is taken over from the message: its type only picks what to send, and the values come
  // from the server's own data. Without a table or a chair there is nobody to show the change to.
  if (!visitor.table) return;
  const int chair = visitor.table->chairOf(visitor);
  if (chair < 0) return;
  // A new title has a short message of its own; any other change sends the whole seat again.
  if (message.type == "ClientUpdateUserTitle") {
    visitor.table->sendAll(
        "PlayerUseTitle",
        {{"tableId", visitor.table->id}, {"chairId", chair}, {"useTitle", visitor.account->title}});
  } else {
    visitor.table->sendSeat(chair, true);
  }
}

// UserLogin stands in this table and in the common one, so the kind of server decides which
// sign-in runs.
const GameAnswers kGameAnswers(GameAnswers::kGame, {{"UserLogin", signInToGame},
                                                    {"ClientWoDeXingXiang", refreshPlayer},
                                                    {"UpdateNickName", refreshPlayer},
                                                    {"ClientUpdateUserTitle", refreshPlayer},
                                                    {"UpdateUserVipInfo", refreshPlayer},
                                                    {"TaskChangeUser", refreshPlayer},
                                                    {"UpdateTotalscore", refreshPlayer}});
const GameAnswers kCommonAnswers(GameAnswers::kCommon, {{"UserLogin", signInToCommon}});
const GameAnswers kBothAnswers(GameAnswers::kBoth, {{"A", keepAlive}});

}  // namespace
