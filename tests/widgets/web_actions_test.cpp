#include "loopback.h"
#include "platform/view/Stage.h"
#include "rules/entity/UserEntity.h"
#include "testing.h"
#include "widgets/PublicCommonUICollection.h"
#include "widgets/WebActions.h"

namespace {

struct Actions : testing::Test {
  Actions() {
    PublicCommonEntity::myUserEntity = &player;
    player.username = "lena";
    player.pwd = "a<b";
    player.url = server.url("");
    PublicCommonUICollection::setMessageText(message);
    message.listen("ShowMessageText", &ears, [this] { heard << "message"; });
    PublicCommonUICollection::setCommonSystemForm(form);
    form.listen("ShowSystemInfomation", &ears, [this] { stage.root.add(form); });
  }
  WebTerms terms(WebTerms terms = {}) {
    terms.failed = [this] { heard << "failed"; };
    return terms;
  }
  // How an action ends that gets this answer.
  QString end(const QByteArray& body, const WebTerms& terms) {
    server.answer = LoopbackServer::page(body);
    heard.clear();
    web->send("Ask", {"1"}, answered, terms);
    EXPECT_TRUE(web->isRunning("Ask"));
    EXPECT_TRUE(waitFor([&] { return !web->isRunning("Ask"); }));
    return heard.join(' ');
  }

  LoopbackServer server;
  Clock::ByHand clock;
  Stage stage{{720, 1280}};
  UserEntity player;
  MessageTextUI message;
  SystemInfomationForm form;
  Notifier ears;
  QStringList heard;
  WebActions::Answered answered = [this](const XmlNode& answer) { heard << answer.text("x"); };
  std::unique_ptr<WebActions> web = std::make_unique<WebActions>();
};

TEST_F(Actions, GoOutInThePlayersNameAndEndOnce) {
  EXPECT_EQ(end("<r><x>5</x></r>", terms()), "5");
  EXPECT_TRUE(server.received.startsWith("POST /web/MirbKillGame/Ask.do "));
  EXPECT_TRUE(server.received.contains(
      "<r><i><a><![CDATA[lena]]></a><b><![CDATA[a<b]]></b><c><![CDATA[1]]></c></i></r>"));
  EXPECT_EQ(end("<root><c><x>6</x></c></root>", terms({.root = "root/c"})), "6");
  for (const char* senseless : {"", "nonsense", "<r/>", "<root><x>5</x></root>"})
    EXPECT_EQ(end(senseless, terms()), "message failed") << senseless;
  EXPECT_EQ(end("<r><x>5</x></r>", terms({.root = "r/c"})), "message failed");
  EXPECT_EQ(end("", terms({.failure = ""})), "failed");
  EXPECT_EQ(end("", {}), "message");
  player.listen(UserEntity::kUnclearEvent, &ears, [this] { heard << "unclear"; });
  EXPECT_EQ(end("", {}), "message unclear") << "it may have been done all the same";
  EXPECT_EQ(end("", {.reader = &stage.root}), "message") << "nothing was to be done";
  EXPECT_EQ(WebActions::body({"7"}, "ROOT", "item"), "<ROOT><item><a><![CDATA[7]]></a></item></ROOT>");
}

TEST_F(Actions, RunSideBySideBehindOneWaitForm) {
  server.answer = LoopbackServer::page("<r><x>5</x></r>");
  WebActions others;
  others.send("Slow", {}, answered, {.wait = ""});
  web->send("Ask", {}, answered, {.wait = "Searching..."});
  web->send("Ask", {}, answered);
  EXPECT_TRUE(form.isOnScreen());
  web->giveUp("Ask");
  EXPECT_FALSE(web->isRunning("Ask"));
  EXPECT_TRUE(form.isOnScreen()) << "somebody else waits";
  EXPECT_TRUE(waitFor([&] { return !others.isRunning("Slow"); }));
  EXPECT_FALSE(form.isOnScreen());
  EXPECT_EQ(heard, QStringList{"5"}) << "what was given up does not answer";

  web->send("Ask", {}, answered, {.wait = ""});
  web.reset();
  EXPECT_FALSE(form.isOnScreen());
  settle();
  EXPECT_EQ(heard, QStringList{"5"});
}

TEST_F(Actions, PayOnceForADoubleTapHoweverQuickTheServerIs) {
  EXPECT_EQ(end("<r><x>5</x></r>", {.isOnce = true}), "5");
  clock.advance(200);
  web->send("Ask", {"1"}, answered, {.isOnce = true});
  EXPECT_FALSE(web->isRunning("Ask"));
  clock.advance(300);
  EXPECT_EQ(end("<r><x>6</x></r>", {.isOnce = true}), "6") << "that is another wish";

  clock.advance(500);
  EXPECT_EQ(end("", {.isOnce = true}), "message");
  clock.advance(1500);
  web->send("Ask", {"1"}, answered, {.isOnce = true});
  EXPECT_FALSE(web->isRunning("Ask")) << "nobody reads so fast";
  clock.advance(500);
  EXPECT_EQ(end("<r><x>7</x></r>", {.isOnce = true}), "7");
}

TEST_F(Actions, MayEndTheirOwner) {
  server.answer = LoopbackServer::page("<r><x>5</x></r>");
  web->send("Ask", {}, [this](const XmlNode& answer) {
    web.reset();
    heard << answer.text("x");
  });
  EXPECT_TRUE(waitFor([&] { return !heard.isEmpty(); }));
  server.answer = LoopbackServer::page("");
  web = std::make_unique<WebActions>();
  web->send("Ask", {}, answered, {.failed = [this] {
              web.reset();
              heard << "failed";
            }});
  EXPECT_TRUE(waitFor([&] { return heard.contains("failed"); }));
}

}  // namespace
