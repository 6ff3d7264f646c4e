/*
 * Checks what the saved settings, resources and table data give back when nothing is saved, after
 * saving, after clearing and when the records are damaged. Each test begins by removing the record
 * folder, so that nothing on disk passes from one to the next. The password goes another way: it
 * is answered later through a callback and must not turn up among the records.
 */
#include <gtest/gtest.h>

#include <QDir>

#include "../loopback.h"
#include "common/SaveData.h"
#include "platform/core/RecordStore.h"

namespace {
struct SaveDataTest : testing::Test {
  SaveDataTest() { QDir(RecordStore::folder()).removeRecursively(); }
};
}  // namespace

TEST_F(SaveDataTest, FreshInstallationKnowsNothing) {
  EXPECT_EQ(SaveData::getUserName(), "");
  EXPECT_TRUE(SaveData::getJiZhuMiMa());
  EXPECT_EQ(SaveData::getProgramVersion("index"), std::nullopt);
  EXPECT_EQ(SaveData::getUpdateKillGameResourceVersion(), std::nullopt);
  EXPECT_EQ(SaveData::getKillGameResource("GameBG/1.jpg"), std::nullopt);
  EXPECT_EQ(SaveData::getGameRoomId() + SaveData::getGameTableId() + SaveData::getGameMatchTableFlag(), "");
  EXPECT_EQ(SaveData::getJoinTableSystemTime(), "");
  EXPECT_EQ(SaveData::getBeiFeng(), "0");
}

TEST_F(SaveDataTest, KeepsWhatIsSaved) {
  SaveData::saveUserName("wolf");
  SaveData::saveJiZhuMiMa("0");
  // An empty version is a saved value and must come back as an empty string, not as nullopt, which
  // stands for nothing saved.
  SaveData::saveProgramVersion("index", "");
  SaveData::saveUpdateKillGameResourceVersion("7");
  SaveData::saveKillGameResource("GameBG/1.jpg", "bytes");
  SaveData::saveGameRoomAndTable("3", "12", "1");
  SaveData::saveJoinTableSystemTime("99");
  SaveData::saveBeiFeng("1");
  EXPECT_EQ(SaveData::getUserName(), "wolf");
  EXPECT_FALSE(SaveData::getJiZhuMiMa());
  EXPECT_EQ(SaveData::getProgramVersion("index"), "");
  EXPECT_EQ(SaveData::getUpdateKillGameResourceVersion(), "7");
  EXPECT_EQ(SaveData::getKillGameResource("GameBG/1.jpg"), "bytes");
  EXPECT_EQ(SaveData::getGameRoomId(), "3");
  EXPECT_EQ(SaveData::getGameTableId(), "12");
  EXPECT_EQ(SaveData::getGameMatchTableFlag(), "1");
  EXPECT_EQ(SaveData::getJoinTableSystemTime(), "99");
  EXPECT_EQ(SaveData::getBeiFeng(), "1");

  // One call clears resources and versions alike, but must not reach the table data, although its
  // name is given too.
  for (const QString name : {"GameBG/1.jpg", "index", "GameRoomAndTable"})
    SaveData::clearKillGameResource(name);
  EXPECT_EQ(SaveData::getKillGameResource("GameBG/1.jpg"), std::nullopt);
  EXPECT_EQ(SaveData::getProgramVersion("index"), std::nullopt);
  EXPECT_EQ(SaveData::getGameRoomId(), "3") << "lies in the shared space";
}

TEST_F(SaveDataTest, UnreadableLoginRemembersNoPassword) {
  SaveData::saveJiZhuMiMa("1");
  EXPECT_TRUE(SaveData::getJiZhuMiMa());
  // Setting the files to 20 bytes spoils the records. A spoilt record must answer false here,
  // while a missing one answers true.
  for (const QFileInfo& info : QDir(RecordStore::folder()).entryInfoList(QDir::Files))
    EXPECT_TRUE(QFile::resize(info.filePath(), 20));
  EXPECT_FALSE(SaveData::getJiZhuMiMa());
  EXPECT_EQ(SaveData::getUserName(), "");
}

// Runs twice: by itself, where no credential storage answers, and under with_keyring.sh with a real one.
TEST_F(SaveDataTest, PasswordLiesInTheCredentialStorageOnly) {
  const bool canRemember = qEnvironmentVariableIsSet("WITH_KEYRING");
  const QString password = "p\u00e4ss w\u00f6rd \u6751";
  auto reader = std::make_unique<Notifier>();
  QStringList answers;
  const auto read = [&] {
    SaveData::getPassword(*reader, [&](const QString& answer) { answers << answer; });
    EXPECT_TRUE(answers.isEmpty()) << "an answer inside the call";
  };
  // The three reads stand before the first password, after the second and after the empty one.
  // Their answers come later, yet each must tell what was saved when it was asked for, in the
  // order of asking.
  read();
  SaveData::saveUserName("wolf");
  SaveData::savePassword("first");
  SaveData::savePassword(password);
  read();
  SaveData::savePassword("");
  read();
  ASSERT_TRUE(waitFor([&] { return answers.size() == 3; }));
  EXPECT_EQ(answers, QStringList({"", canRemember ? password : "", ""}));
  EXPECT_EQ(QDir(RecordStore::folder()).entryList(QDir::Files).size(), 1) << "the user name's record";
  EXPECT_EQ(RecordStore::values("MirbMoblieData"), QVariantMap({{"userName", "wolf"}}));

  // The reader is destroyed while its question is still open. Its callback must then never run,
  // and settle() leaves time for a late answer to show up.
  answers.clear();
  read();
  reader.reset();
  settle();
  EXPECT_TRUE(answers.isEmpty());
}
