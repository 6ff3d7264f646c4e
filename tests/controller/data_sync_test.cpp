// The tables that come from the web server: what is asked, stored and handed over.
#include <QTemporaryDir>

#include "loopback.h"
#include "platform/core/ClassRegistry.h"
#include "platform/core/RecordStore.h"
#include "platform/core/Xml.h"
#include "rules/ApplicationConst.h"
#include "rules/util/DataSetReceiver.h"
#include "rules/util/KillActivitiesConstant.h"
#include "rules/util/KillGiftConstant.h"
#include "rules/util/KillPopConstant.h"
#include "rules/util/PetInfoConstant.h"
#include "rules/util/ShareObjectUtils.h"
#include "server/Servers.h"
#include "testing.h"
#include "text/userplayer/DataSync.h"

namespace {

// A module that draws figures, as far as the sync knows it.
struct Figures : DataSetReceiver {
  // Static, so that the tests can read them without holding an instance. They outlive a test, so
  // updates is set to 0 before it is counted.
  static inline QMap<QString, QVariantList> rows;
  static inline int updates = 0;
  void updateInfo(const QString& dataSet, const QVariantList& newRows) override {
    rows[dataSet] = newRows;
    ++updates;
  }
};
// Registered under this class name, by which a module can be found without including its header.
const EntryClass<Notifier, Figures> kFigures("com.vzk.application.mirbkillrw.Main");

// The members are constructed before the body runs, so the folder and the server exist when their
// paths are handed over, and DataSync exists before either is set. Both are in place before the
// first start().
struct DataSyncTest : testing::Test {
  DataSyncTest() {
    RecordStore::setFolder(store.path());
    ApplicationConst::SERVER_URL = web.url("");
  }
  // Signs in once, in this run of the application or in a new one. The message of a failure, or "done".
  QString sync(bool newRun = false) {
    // A new DataSync forgets what the old one held in memory, while the records in the folder
    // stay.
    if (newRun) dataSync.emplace();
    // Otherwise asked() could read the request of an earlier sign-in.
    web.received.clear();
    QString result;
    dataSync->start([&] { result = "done"; }, [&](const QString& message) { result = message; });
    waitFor([&] { return !result.isEmpty(); });
    return result;
  }
  // The body begins after the blank line that ends the HTTP header, hence the 4 characters of
  // "\r\n\r\n". A body without a readable <p> gives "nothing".
  QString asked(const char* version) {
    const QByteArray body = web.received.mid(web.received.indexOf("\r\n\r\n") + 4);
    const auto root = XmlNode::read(body);
    return root && root->child("p") ? root->child("p")->text(version) : "nothing";
  }

  QTemporaryDir store;
  LoopbackServer web;
  std::optional<DataSync> dataSync{std::in_place};
};

// The version is 7 whatever the number, so the tests know which version should be asked for next.
const QByteArray kBubble =
    "<r><popInfo><maxVersion>7</maxVersion><i><id>1</id><number>%1</number></i></popInfo></r>";
QByteArray bubble(int number) { return QByteArray(kBubble).replace("%1", QByteArray::number(number)); }

TEST_F(DataSyncTest, TakesEverySetOfTheServerAndAsksForNoneTwice) {
  Servers servers;
  ASSERT_EQ(servers.start(), "");
  ApplicationConst::SERVER_URL = servers.world.webUrl;
  servers.world.set("activities", "3");
  // These lists are shared by the whole process, so rows of an earlier test could pass for new
  // ones.
  KillGiftConstant::GIFT_CONST_ARY().clear();
  PetInfoConstant::PET_INFO_ARR().clear();
  EXPECT_EQ(sync(), "done");
  const qsizetype gifts = carriedRows("giftInfo").size();
  EXPECT_EQ(KillGiftConstant::GIFT_CONST_ARY().size(), gifts);
  EXPECT_EQ(KillGiftConstant::getGiftObjectById(62)->type, 4);
  EXPECT_EQ(PetInfoConstant::PET_INFO_ARR().size(), carriedRows("petInfo").size());
  // Ids count from 1 and positions from 0.
  EXPECT_EQ(PetInfoConstant::PET_INFO_ARR()[12].id, 13);
  EXPECT_EQ(KillActivitiesConstant::ACTIVITIES_COUNT, 3);
  EXPECT_EQ(Figures::rows["rwBodyAcssInfo"].size(), 9);
  EXPECT_EQ(Figures::rows["rwHeadEffectInfo"].value(1), "2");

  // The next sign-in of this run brings nothing new, and that of the next run takes the stored sets.
  ApplicationConst::SERVER_URL = web.url("");
  // The answer holds no set, so rows that turn up from here on can only come from the store.
  web.answer = LoopbackServer::page("<r/>");
  Figures::updates = 0;
  KillGiftConstant::GIFT_CONST_ARY().clear();
  EXPECT_EQ(sync(), "done");
  EXPECT_EQ(asked("giftInfoVersion"), servers.world.setting("dataVersion"));
  EXPECT_EQ(asked("rwBodyAcssInfoVersion"), servers.world.setting("dataVersion"));
  EXPECT_EQ(Figures::updates, 0);
  EXPECT_TRUE(KillGiftConstant::GIFT_CONST_ARY().isEmpty());
  EXPECT_EQ(sync(true), "done");
  EXPECT_EQ(Figures::updates, 8);
  EXPECT_EQ(KillGiftConstant::GIFT_CONST_ARY().size(), gifts);
}

TEST_F(DataSyncTest, RaisesAVersionOnlyWithItsRows) {
  // Something in the way of the record keeps the rows from being stored.
  RecordStore::setValue("popInfoAry", "key", 1);
  QDir folder(store.path());
  const QString record = folder.entryList(QDir::Files).value(0);
  folder.remove(record);
  folder.mkdir(record);

  web.answer = LoopbackServer::page(bubble(3));
  EXPECT_EQ(sync(), "done");
  EXPECT_TRUE(KillPopConstant::getObjectByPopId(3)) << "rows count also when they cannot be stored";
  EXPECT_EQ(asked("popInfoVersion"), "0");
  sync();
  EXPECT_EQ(asked("popInfoVersion"), "0");
  folder.rmdir(record);
  // Two are needed: the request leaves before the answer comes, so the first stores version 7 and
  // the second asks with it.
  sync();
  sync();
  EXPECT_EQ(asked("popInfoVersion"), "7");
  ShareObjectUtils::saveCurrentKillGameTextDataVersionObject({{"popInfoVersion", "7"}});
  sync();
  EXPECT_EQ(asked("popInfoVersion"), "0") << "stored by a release that did it in another way";
  // The last sign-in has stored the rows and version 7 again, so only the missing rows can bring
  // back the 0.
  RecordStore::clear("popInfoAry");
  sync();
  EXPECT_EQ(asked("popInfoVersion"), "0") << "the stored rows are gone";
}

TEST_F(DataSyncTest, SkipsWhatIsDamaged) {
  KillActivitiesConstant::ACTIVITIES_COUNT = 4;
  web.answer = LoopbackServer::page(
      "<r><popInfo/><unknown><i><a>1</a></i></unknown><activitiesInfo><maxVersion>9</maxVersion>"
      "</activitiesInfo><rwBodyAcssInfo><i>5</i></rwBodyAcssInfo><giftInfo><maxVersion>x</maxVersion><i/>"
      "<i>text</i><i><id>-99999999999</id><name><b/></name><note/></i></giftInfo></r>");
  EXPECT_EQ(sync(true), "done");
  EXPECT_EQ(KillActivitiesConstant::ACTIVITIES_COUNT, 4) << "no first row tells another number";
  // Of the three rows sent two remain, and an id like -99999999999, below the smallest 32-bit
  // integer, spoils neither the sync nor the other row.
  EXPECT_EQ(KillGiftConstant::GIFT_CONST_ARY().size(), 2);
  EXPECT_EQ(KillGiftConstant::GIFT_CONST_ARY().value(1).id, DataNumber());
}

TEST_F(DataSyncTest, TellsWhatWentWrong) {
  // The length 2 is given because the text begins with a zero byte, at which it would otherwise
  // end and repeat the empty case.
  for (const QByteArray& answer : {QByteArray(), QByteArray("<r><popInfo>"), QByteArray("\0\xFF", 2)}) {
    web.answer = LoopbackServer::page(answer);
    EXPECT_EQ(sync(), "Fail to load. Please contact.");
  }
  // The body is sound here, so the status alone makes the failure, which has its own message.
  web.answer = LoopbackServer::page("<r/>", "500 Trouble");
  EXPECT_EQ(sync(), "Disconnected");
}

TEST_F(DataSyncTest, AnEmptyVersionIsNone) {
  // The 7 stands only in maxVersion, so just the version is emptied and the row stays whole.
  web.answer = LoopbackServer::page(bubble(3).replace("7", ""));
  EXPECT_EQ(sync(), "done");
  sync();
  EXPECT_EQ(asked("popInfoVersion"), "0");
}

}  // namespace
