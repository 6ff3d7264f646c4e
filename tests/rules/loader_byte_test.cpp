/*
 * Checks how LoaderByteUI and the store behind SaveData work together: a named resource is fetched
 * once and then served from the kept copy, while failures and nameless resources are not kept. The
 * loader reports through two callbacks, which the fixture folds into one answer. The platform name
 * is a global that decides where copies are kept, so the fixture sets it before each test and
 * restores it afterwards.
 */
#include "loopback.h"
#include "platform/core/RecordStore.h"
#include "rules/ApplicationConst.h"
#include "rules/LoaderByteUI.h"
#include "rules/SaveData.h"
#include "testing.h"

namespace {
struct Loader : testing::Test {
  Loader() { ApplicationConst::RUN_MOBILE_OS = "Android"; }
  ~Loader() override {
    SaveData::clearKillGameResource(name);
    ApplicationConst::RUN_MOBILE_OS = "Android";
  }

  // What arrives, or "failed".
  QByteArray load(const QString& resource) {
    // Without this the wait below would end on the answer of an earlier call. An empty answer
    // means that none has come, so a test cannot expect empty bytes.
    answer.clear();
    loader->loadByteResouceAndSave(server.url(), resource);
    EXPECT_TRUE(waitFor([&] { return !answer.isEmpty(); }));
    return answer;
  }

  const QString name = "Gift/1.png";
  LoopbackServer server;
  QByteArray answer;
  std::unique_ptr<LoaderByteUI> loader = std::make_unique<LoaderByteUI>(
      [this](const QByteArray& bytes) { answer = bytes; }, [this] { answer = "failed"; });
};
}  // namespace

TEST_F(Loader, ServesAtOnceWhatItHasFetchedUnderAName) {
  for (const QString system : {"Android", "IOS", "PC"}) {
    ApplicationConst::RUN_MOBILE_OS = system;
    server.requests = 0;
    server.answer = LoopbackServer::page("picture");
    EXPECT_EQ(load(name), "picture");
    answer.clear();
    // This goes past load(), which would also accept an answer that comes later.
    loader->loadByteResouceAndSave(server.url(), name);
    EXPECT_EQ(answer, "picture") << "before the call returns";
    EXPECT_EQ(server.requests, 1);
    // Only Android writes the copy to the record store; on the other two systems it is still
    // served, but not from there.
    EXPECT_EQ(RecordStore::value(name, "gameResource").isValid(), system == "Android");

    EXPECT_EQ(load(""), "picture");
    EXPECT_EQ(load(""), "picture");
    EXPECT_EQ(server.requests, 3) << "without a name nothing is kept";

    // The copy has to go first, or the name would still bring the old picture.
    SaveData::clearKillGameResource(name);
    server.answer = LoopbackServer::page("newer");
    EXPECT_EQ(load(name), "newer");
    SaveData::clearKillGameResource(name);
  }
}

TEST_F(Loader, RemembersOnlyTheLatestWhereItStoresNothing) {
  ApplicationConst::RUN_MOBILE_OS = "PC";
  // Twenty entries of 1 MiB each: at least one must have been dropped by the end, but not the
  // newest.
  for (int i = 0; i < 20; ++i) SaveData::saveKillGameResource(QString::number(i), QByteArray(1 << 20, 'x'));
  int kept = 0;
  for (int i = 0; i < 20; ++i) kept += SaveData::getKillGameResource(QString::number(i)).has_value();
  EXPECT_LT(kept, 20) << "or they would fill a phone";
  EXPECT_TRUE(SaveData::getKillGameResource("19"));
}

TEST_F(Loader, KeepsNoFailure) {
  // An empty page, an error status with a body and a reply that is not HTTP must all count as
  // failures.
  for (const QByteArray& bad :
       {LoopbackServer::page(""), LoopbackServer::page("sorry", "404 Not Found"), QByteArray("nonsense")}) {
    server.answer = bad;
    EXPECT_EQ(load(name), "failed");
    EXPECT_EQ(SaveData::getKillGameResource(name), std::nullopt);
  }
}

TEST_F(Loader, OnlyTheLatestRequestAnswersAndMayEndTheLoader) {
  server.answer = LoopbackServer::page("old");
  loader->loadByteResouceAndSave(server.url(), name);
  // The second request finds a stored copy while the first is still on its way; settle() then
  // gives the late "old" time to do harm.
  SaveData::saveKillGameResource("Gift/2.png", "stored");
  loader->loadByteResouceAndSave(server.url(), "Gift/2.png");
  settle();
  EXPECT_EQ(answer, "stored");

  loader = std::make_unique<LoaderByteUI>(
      [this](const QByteArray& bytes) {
        // The callback destroys the loader that is calling it and reads bytes afterwards, so the
        // loader must keep both the callback and the bytes alive until the call returns.
        loader.reset();
        answer = bytes;
      },
      [] {});
  EXPECT_EQ(load("Gift/2.png"), "stored");
  EXPECT_EQ(loader, nullptr);
}
