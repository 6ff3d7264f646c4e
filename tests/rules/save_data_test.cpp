/*
 * Checks what SaveData remembers between runs: the login, versions, resources and the last table
 * in the record store, and the password in the credential storage alone. Passwords are read
 * asynchronously through a Notifier that stands for the asker, and they count only for the name
 * they were saved with. Whether a credential storage is there comes from the environment, so the
 * expected passwords depend on it.
 */
#include <QDir>

#include "loopback.h"
#include "platform/core/Credentials.h"
#include "platform/core/Files.h"
#include "platform/core/RecordStore.h"
#include "rules/SaveData.h"
#include "testing.h"

namespace {
const QString kPasswordEntry = "MirbMoblieData/pwd";

struct SaveDataTest : testing::Test {
  // Both stores outlive a test, so each one starts by emptying them.
  SaveDataTest() {
    QDir(RecordStore::folder()).removeRecursively();
    Credentials::erase(kPasswordEntry);
  }
};
}  // namespace

TEST_F(SaveDataTest, FreshInstallationKnowsNothing) {
  EXPECT_EQ(SaveData::getUserName(), "");
  // With no login saved, remembering the password is on by default.
  EXPECT_TRUE(SaveData::getJiZhuMiMa());
  EXPECT_EQ(SaveData::getProgramVersion("index"), std::nullopt);
  EXPECT_EQ(SaveData::getUpdateKillGameResourceVersion(), std::nullopt);
  EXPECT_EQ(SaveData::getKillGameResource("GameBG/1.jpg"), std::nullopt);
  EXPECT_EQ(SaveData::getGameRoomId() + SaveData::getGameTableId() + SaveData::getGameMatchTableFlag(), "");
  EXPECT_EQ(SaveData::getJoinTableSystemTime(), "");
  EXPECT_EQ(SaveData::getBeiFeng(), "0");
}

TEST_F(SaveDataTest, KeepsWhatIsSaved) {
  // An empty password means that it shall not be remembered, while the name is still kept.
  SaveData::saveLogin("wolf", "");
  // An empty version is a saved value, unlike std::nullopt, which stands for none.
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

  // Clearing goes by a bare name and reaches versions as well as resources, but not the room and
  // table.
  for (const QString name : {"GameBG/1.jpg", "index", "GameRoomAndTable"})
    SaveData::clearKillGameResource(name);
  EXPECT_EQ(SaveData::getKillGameResource("GameBG/1.jpg"), std::nullopt);
  EXPECT_EQ(SaveData::getProgramVersion("index"), std::nullopt);
  EXPECT_EQ(SaveData::getGameRoomId(), "3") << "lies in the shared space";
}

TEST_F(SaveDataTest, UnreadableLoginRemembersNoPassword) {
  SaveData::saveLogin("wolf", "moon");
  EXPECT_TRUE(SaveData::getJiZhuMiMa());
  // Cutting the files to 20 bytes leaves them present but unreadable. This must not look like a
  // fresh installation, where remembering is on.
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
  // The answer must come after the call has returned, so a caller can finish its own work first.
  const auto read = [&] {
    SaveData::getPassword(*reader, [&](const QString& answer) { answers << answer; });
    EXPECT_TRUE(answers.isEmpty()) << "an answer inside the call";
  };
  // All three reads are still open when the logins change, yet each must answer for the moment it
  // was asked: nothing, the second password, nothing again.
  read();
  SaveData::saveLogin("wolf", "first");
  SaveData::saveLogin("wolf", password);
  read();
  SaveData::saveLogin("wolf", "");
  read();
  ASSERT_TRUE(waitFor([&] { return answers.size() == 3; }));
  EXPECT_EQ(answers, QStringList({"", canRemember ? password : "", ""}));
  const QFileInfoList files = QDir(RecordStore::folder()).entryInfoList(QDir::Files);
  ASSERT_EQ(files.size(), 1);
  // Even a password that was replaced at once must leave no trace in the record file.
  EXPECT_FALSE(readFile(files[0].filePath()).contains("first"));

  answers.clear();
  read();
  // With the asker gone, its pending answer must be dropped, as the callback may refer to things
  // that went with it.
  reader.reset();
  settle();
  EXPECT_TRUE(answers.isEmpty());
}

TEST_F(SaveDataTest, PasswordBelongsToItsName) {
  const bool canRemember = qEnvironmentVariableIsSet("WITH_KEYRING");
  const QString record = "MirbMoblieData";
  const Notifier reader;
  const auto read = [&] {
    std::optional<QString> password;
    SaveData::getPassword(reader, [&](const QString& answer) { password = answer; });
    EXPECT_TRUE(waitFor([&] { return password.has_value(); }));
    // "none" tells a missing answer from an empty password.
    return password.value_or("none");
  };

  // As an older application left them.
  RecordStore::setValue(record, "userName", "wolf");
  // The name was written directly, without what saveLogin adds, and the stored password must still
  // be accepted.
  Credentials::store(kPasswordEntry, "old");
  EXPECT_EQ(read(), canRemember ? "old" : "");

  // Where the program stops before the credential storage has the new password, the last one is still there.
  SaveData::saveLogin("hare", "moon");
  // Puts a foreign password behind the saved login of "hare"; it must not be handed out under that
  // name.
  Credentials::store(kPasswordEntry, "old");
  EXPECT_EQ(read(), "");
  SaveData::saveLogin("hare", "moon");
  EXPECT_EQ(read(), canRemember ? "moon" : "");
  // Now the password is the right one for "hare" but the name has changed, so it must not be
  // offered to "fox".
  RecordStore::setValue(record, "userName", "fox");
  EXPECT_EQ(read(), "");
}
