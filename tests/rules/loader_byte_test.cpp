#include "loopback.h"
#include "rules/ApplicationConst.h"
#include "rules/LoaderByteUI.h"
#include "rules/SaveData.h"
#include "testing.h"

namespace {
struct Loader : testing::Test {
  Loader() { ApplicationConst::RUN_MOBILE_OS = "Android"; }
  ~Loader() override { SaveData::clearKillGameResource(name); }

  // What arrives, or "failed".
  QByteArray load(const QString& resource) {
    answer.clear();
    loader->loadByteResouceAndSave(server.url(), resource);
    EXPECT_TRUE(waitFor([&] { return !answer.isEmpty(); }));
    return answer;
  }

  const QString name = "Gift/1.png";
  LoopbackServer server;
  QByteArray answer;
  std::unique_ptr<LoaderByteUI> loader = std::make_unique<LoaderByteUI>(
      [this](const QByteArray& bytes) { answer = bytes; }, [this] { answer = "failed"; },
      [](const QByteArray& bytes) { return bytes != "damaged"; });
};
}  // namespace

TEST_F(Loader, ServesStoredResourcesAtOnceOnAndroidOnly) {
  server.answer = LoopbackServer::page("picture");
  EXPECT_EQ(load(name), "picture");
  answer.clear();
  loader->loadByteResouceAndSave(server.url(), name);
  EXPECT_EQ(answer, "picture") << "from the store, before the call returns";
  EXPECT_EQ(server.requests, 1);

  EXPECT_EQ(load(""), "picture");
  EXPECT_EQ(load(""), "picture");
  EXPECT_EQ(server.requests, 3) << "without a name nothing is stored";

  for (const QString system : {"IOS", "PC"}) {
    ApplicationConst::RUN_MOBILE_OS = system;
    server.answer = LoopbackServer::page("newer");
    EXPECT_EQ(load(name), "newer");
    EXPECT_EQ(SaveData::getKillGameResource(name), "picture");
  }
}

TEST_F(Loader, NeitherStoresNorServesDamage) {
  for (const QByteArray& bad :
       {LoopbackServer::page("damaged"), LoopbackServer::page(""), QByteArray("nonsense")}) {
    server.answer = bad;
    EXPECT_EQ(load(name), "failed");
    EXPECT_EQ(SaveData::getKillGameResource(name), std::nullopt);
  }
  SaveData::saveKillGameResource(name, "damaged");
  server.answer = LoopbackServer::page("picture");
  EXPECT_EQ(load(name), "picture");
  EXPECT_EQ(SaveData::getKillGameResource(name), "picture");
}

TEST_F(Loader, OnlyTheLatestRequestAnswersAndMayEndTheLoader) {
  server.answer = LoopbackServer::page("old");
  loader->loadByteResouceAndSave(server.url(), name);
  SaveData::saveKillGameResource("Gift/2.png", "stored");
  loader->loadByteResouceAndSave(server.url(), "Gift/2.png");
  settle();
  EXPECT_EQ(answer, "stored");

  loader = std::make_unique<LoaderByteUI>(
      [this](const QByteArray& bytes) {
        loader.reset();
        answer = bytes;
      },
      nullptr);
  EXPECT_EQ(load("Gift/2.png"), "stored");
  EXPECT_EQ(loader, nullptr);
}
