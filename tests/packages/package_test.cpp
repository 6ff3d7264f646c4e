/*
 * Takes the sample library through the whole life of a package: packed with name, version and
 * stamp, signed, read back, loaded, and its classes created by name. Package::read() turns away
 * what is damaged or wrongly signed, and load() what has another stamp or is no library. Classes
 * reach ClassRegistry only through a successful load, so the order within the first test matters.
 */
#include "platform/core/Package.h"
#include "testing.h"

#include <QFile>
#include <QRandomGenerator>
#include <QTemporaryDir>

#include "SigningKey.h"
#include "platform/core/ClassRegistry.h"
#include "platform/core/Signature.h"
#include "sample/News.h"

namespace {

// The name under which the sample module registers its paper and its desk.
const QString kEntry = "com.vzk.application.sample.main.MainCDC";

// Gives a new package each time, so a test can spoil one field without touching the others.
Package sample() {
  QFile library(SAMPLE_LIBRARY);
  EXPECT_TRUE(library.open(QIODevice::ReadOnly));
  return {"sample", "1.20", Package::ourStamp(), library.readAll()};
}

}  // namespace

// One test, since what has been loaded stays: first all that must leave no trace, then the real thing.
TEST(Package, RunsOnlyWhenItIsOursAndFits) {
  ASSERT_EQ(Package::ourStamp().size(), 64);
  EXPECT_FALSE(ClassRegistry::create<NewsPaper>(kEntry));
  EXPECT_FALSE(ClassRegistry::classWide<NewsDesk>(kEntry));

  Package other = sample();
  // As long as a real stamp, so only the value differs. The signature is right, therefore read()
  // accepts the file and only fits() and load() refuse.
  other.stamp = QString(64, '0');
  EXPECT_FALSE(other.load());
  const QByteArray otherFile = other.signedFile(SIGNING_KEY);
  ASSERT_TRUE(Package::read(otherFile));
  EXPECT_FALSE(Package::read(otherFile)->fits());

  Package broken = sample();
  broken.library = "no library";
  EXPECT_FALSE(broken.load());
  EXPECT_FALSE(ClassRegistry::create<NewsPaper>(kEntry));

  const std::optional<Package> package = Package::read(sample().signedFile(SIGNING_KEY));
  ASSERT_TRUE(package);
  EXPECT_EQ(package->name, "sample");
  EXPECT_EQ(package->version, "1.20");
  // Loading runs the constructor of the module's static entry, which makes both classes known.
  ASSERT_TRUE(package->load());

  ClassRegistry::classWide<NewsDesk>(kEntry)->setIssue(7);
  // The desk and the paper are separate objects that share the module's issue number, so the 7 set
  // through one shows in the other.
  EXPECT_EQ(ClassRegistry::create<NewsPaper>(kEntry)->headline(), "7: The bridge is open again.");
  EXPECT_FALSE(ClassRegistry::create<NewsDesk>(kEntry)) << "the class is something else";
  EXPECT_FALSE(ClassRegistry::create<NewsPaper>("com.vzk.application.sample.main.Other"));
}

TEST(Package, RefusesChangedAndRandomBytes) {
  const QByteArray file = sample().signedFile(SIGNING_KEY);
  // A fixed seed, so a failure comes back in the next run.
  QRandomGenerator chance(1);
  for (int round = 0; round < 40; ++round) {
    // In the signature, in the header, then anywhere.
    const qsizetype place = round < 10 ? round * 16 : chance.bounded(file.size());
    QByteArray changed = file;
    // Flips exactly one bit. A random new byte might equal the old one and change nothing.
    changed[place] ^= char(1 << chance.bounded(8));
    EXPECT_FALSE(Package::read(changed)) << "changed byte " << place;
    // The place is below the file's size, so something is missing each time; round 0 leaves an
    // empty file.
    EXPECT_FALSE(Package::read(file.left(place)));
  }
  for (int size : {0, 1, 63, 64, 65, 4096}) {
    QByteArray noise(size, '\0');
    for (char& byte : noise) byte = char(chance.generate());
    EXPECT_FALSE(Package::read(noise));
  }
  // Signed by us, but no package.
  for (const QByteArray& payload :
       {QByteArray(), QByteArray("village clip 1\na\nb\nc\n"), QByteArray("village package 1\na\n")})
    EXPECT_FALSE(Package::read(Signature::sign(payload, SIGNING_KEY) + payload));
}

TEST(Package, TellsTheClaimedStampOfAStoredFile) {
  QTemporaryDir folder;
  QFile file(folder.filePath("sample.pak"));
  ASSERT_TRUE(file.open(QIODevice::WriteOnly));
  file.write(sample().signedFile(SIGNING_KEY));
  file.close();
  EXPECT_EQ(Package::claimedStamp(file.fileName()), Package::ourStamp());
  // Too short for the signature and the 64 characters of the stamp. The answer is empty, as for an
  // absent file.
  ASSERT_TRUE(file.resize(70));
  EXPECT_EQ(Package::claimedStamp(file.fileName()), "");
  EXPECT_EQ(Package::claimedStamp(folder.filePath("absent")), "");
}
