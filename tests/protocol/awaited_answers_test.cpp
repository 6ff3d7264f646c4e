/*
 * Checks how answers are awaited by message type: what ends a wait, what the player is told when
 * none comes within 30 seconds, and which words show meanwhile. The fixture records both, the
 * notices in told and the waiting words in form, where "-" means that nothing shows. Time passes
 * only through pass().
 */
#include "rules/socketdata/AwaitedAnswers.h"
#include "rules/socketdata/XmlDataHelper.h"
#include "testing.h"

namespace {

struct Awaiting : testing::Test {
  Awaiting() {
    Waiting::showOn([this](const QString* words, bool) { form << (words ? *words : "-"); });
  }
  static ServerMessage left(int uid) {
    return XmlDataHelper::types().message("UserLeaveTable", {"7", QString::number(uid)});
  }
  void pass(int seconds) { clock.advance(seconds * 1000); }

  Clock::ByHand clock;
  QStringList told, form;
  // As the last member this is destroyed first, while the lists that its callbacks write to still
  // exist.
  std::unique_ptr<AwaitedAnswers> awaited =
      std::make_unique<AwaitedAnswers>([this](const QString& words) { told << words; });
};

TEST_F(Awaiting, TheAnswerIsWhatThePlayerAskedFor) {
  // With has, an answer counts only if that field matches: user 6 leaving does not end the wait
  // for user 5.
  awaited->await("UserLeaveTable", {.wait = "Leaving...", .has = {"userId", "5"}});
  awaited->await("UserJoinTable", {.wait = "Entering Room..."});
  awaited->hear(left(6));
  EXPECT_TRUE(awaited->isAwaited("UserLeaveTable")) << "somebody else has left";
  {
    // The type is no longer awaited at once, but the returned object keeps its words up until the
    // end of the block; then the older wait shows again.
    const Waiting answered = awaited->settle("UserJoinTable");
    EXPECT_FALSE(awaited->isAwaited("UserJoinTable"));
    EXPECT_EQ(form.back(), "Entering Room...") << "until what follows has begun";
  }
  EXPECT_EQ(form.back(), "Leaving...");
  awaited->hear(left(5));
  EXPECT_EQ(form.back(), "-");
  pass(60);
  EXPECT_EQ(told, QStringList());
}

TEST_F(Awaiting, SilenceIsToldOnceAndOneGoesOn) {
  const auto askAgain = [this] {
    EXPECT_FALSE(awaited->isAwaited("UserJoinTable"));
    // The callback destroys the very object that is calling it. The empty failure text keeps this
    // second silence from being told.
    awaited->await("UserJoinTable", {.failed = [this] { awaited.reset(); }, .failure = ""});
  };
  awaited->await("UserJoinTable", {.wait = ""});
  pass(20);
  // Asking again after 20 seconds does not extend the deadline: it still falls 30 seconds after
  // the first request.
  awaited->await("UserJoinTable", {.failed = askAgain, .wait = "Entering Room..."});
  pass(9);
  EXPECT_EQ(told, QStringList());
  pass(1);
  EXPECT_EQ(told, QStringList("No answer from the server.")) << "who asks again waits no longer for that";
  EXPECT_EQ(form.back(), "-");
  pass(30);
  EXPECT_FALSE(awaited);
  EXPECT_EQ(told.size(), 1);
}

TEST_F(Awaiting, ARefusalEndsAllButWhatMustCome) {
  awaited->await("VipCreateTableResult", {.wait = "Creating..."});
  awaited->await("LoginInfo", {.wait = "Verifying...", .mustCome = true});
  // A refusal hides the waiting words altogether, yet LoginInfo stays awaited and its silence is
  // told after 30 seconds. clear() further down ends even that kind of wait without a notice.
  awaited->refuse();
  EXPECT_FALSE(awaited->isAwaited("VipCreateTableResult"));
  EXPECT_EQ(form.back(), "-") << "the player reads why";
  pass(30);
  EXPECT_EQ(told.size(), 1);
  awaited->await("LoginInfo", {.wait = "Verifying..."});
  awaited->clear();
  EXPECT_EQ(form.back(), "-");
  pass(30);
  EXPECT_EQ(told.size(), 1);
}

}  // namespace
