/*
 * Checks that RecordStore gives back what was stored, keeps names and spaces apart, and neither
 * trusts a damaged file nor loses an old record to a failed write. Records points the store at a
 * temporary folder for each test and puts the earlier one back. That folder is state of the whole
 * process, as is the size limit that FullDisk lowers for one write.
 */
#include <sys/resource.h>

#include <QDir>
#include <QTemporaryDir>
#include <csignal>

#include "platform/core/RecordStore.h"
#include "testing.h"

namespace {
// While it lives, the disk takes only the first bytes of each file.
class FullDisk {
 public:
  explicit FullDisk(rlim_t room) {
    // Writing past the limit raises SIGXFSZ, which by default ends the process; once ignored, the
    // write merely fails.
    std::signal(SIGXFSZ, SIG_IGN);
    getrlimit(RLIMIT_FSIZE, &before_);
    // Only the soft limit sinks. As the hard one stays, the destructor may raise it again without
    // privileges.
    const rlimit full{room, before_.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
  }
  ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before_); }

 private:
  rlimit before_;
};

struct Records : testing::Test {
  // Neither "new" nor "store" exists yet, so the store has to make both. The member `before` was
  // filled before this body runs.
  Records() { RecordStore::setFolder(folder.path() + "/new/store"); }
  ~Records() override { RecordStore::setFolder(before); }
  QFileInfoList files() { return QDir(RecordStore::folder()).entryInfoList(QDir::Files); }
  const QString before = RecordStore::folder();
  QTemporaryDir folder;
};
}  // namespace

TEST_F(Records, KeepsValuesOfEveryKind) {
  const QVariantMap values{
      {"text", "村\n"},     {"bytes", QByteArray("\0\xff\x80", 3)},
      {"whole", 1LL << 60}, {"real", 0.1},
      {"yes", true},        {"rows", QVariantList{QVariantMap{{"id", 7}, {"name", ""}}, "x"}}};
  EXPECT_TRUE(RecordStore::setValues("rows", values));
  EXPECT_TRUE(RecordStore::setValue("rows", "text", "new"));
  EXPECT_EQ(RecordStore::value("rows", "text"), "new");
  QVariantMap expected = values;
  expected["text"] = "new";
  EXPECT_EQ(RecordStore::values("rows"), expected);
  EXPECT_FALSE(RecordStore::value("rows", "absent").isValid());
  EXPECT_TRUE(RecordStore::clear("rows"));
  EXPECT_TRUE(RecordStore::clear("rows"));
  EXPECT_TRUE(RecordStore::values("rows").isEmpty());
}

TEST_F(Records, NamesMayBeAnythingAndSpacesAreApart) {
  const QStringList names{"", "a", "A", "../../a", "PropEffect//61", "C:\\a", "a\n", QString(5000, 'x')};
  for (const QString& name : names) {
    EXPECT_TRUE(RecordStore::setValue(name, "name", name));
    EXPECT_TRUE(RecordStore::setValue(name, "name", name + "!", RecordStore::Space::Shared));
  }
  for (const QString& name : names) {
    EXPECT_EQ(RecordStore::value(name, "name"), name);
    EXPECT_EQ(RecordStore::value(name, "name", RecordStore::Space::Shared), name + "!");
  }
  // Eight names in two spaces make 16 files, all directly in the folder, even for "../../a".
  EXPECT_EQ(files().size(), 2 * names.size());
}

TEST_F(Records, SurvivesDamageAndFailedWrites) {
  EXPECT_FALSE(RecordStore::isDamaged("login"));
  ASSERT_TRUE(RecordStore::setValue("login", "name", "wolf"));
  QFile file(files().first().filePath());
  ASSERT_TRUE(file.open(QIODevice::ReadWrite));
  // Replaces the last byte and keeps the length, so the size alone cannot give the damage away.
  file.seek(file.size() - 1);
  file.write("!");
  file.close();
  EXPECT_TRUE(RecordStore::isDamaged("login"));
  EXPECT_TRUE(RecordStore::values("login").isEmpty());
  EXPECT_TRUE(RecordStore::setValue("login", "name", "wolf"));
  EXPECT_FALSE(RecordStore::isDamaged("login"));

  // /dev/null is no folder, so nothing can be made beneath it, whatever rights the process has.
  RecordStore::setFolder("/dev/null/nowhere");
  EXPECT_FALSE(RecordStore::setValue("login", "name", "hare"));
}

TEST_F(Records, AFullDiskLeavesTheOldRecord) {
  ASSERT_TRUE(RecordStore::setValue("login", "name", "wolf"));
  for (const int size : {100, 10'000, 100'000, 1'000'000}) {
    // Declared outside the block so that the limit is lifted before the checks print; it would
    // also cut a log file.
    bool isStored;
    {
      const FullDisk disk(60);
      isStored = RecordStore::setValue("login", "picture", QByteArray(size, 'x'));
    }
    EXPECT_FALSE(isStored) << size;
    EXPECT_EQ(RecordStore::values("login"), QVariantMap({{"name", "wolf"}})) << size;
    EXPECT_EQ(files().size(), 1);
  }
}
