#include <QGuiApplication>
#include <QTemporaryDir>
#include <QThread>
#include <cstdlib>
#include <filesystem>

#include "Screenshot.h"
#include "art/ThemePictures.h"
#include "platform/core/RecordStore.h"
#include "rules/ApplicationConst.h"
#include "rules/SaveData.h"
#include "testing.h"
#include "widgets/BtnSoundHelper.h"

// The leak check comes last of all. What a thread is just about to free would pass for lost. Some libraries
// keep their threads, so it does not wait for long.
static void letThreadsEnd() {
  using Threads = std::filesystem::directory_iterator;
  for (int wait = 0; wait < 100 && std::distance(Threads("/proc/self/task"), {}) > 1; ++wait)
    QThread::msleep(1);
}

// Each test begins on the same one and fetches its files itself, whatever others have done.
namespace {
struct Screen : testing::EmptyTestEventListener {
  void OnTestStart(const testing::TestInfo&) override {
    ApplicationConst::SCALE_X = double(screenSize().height()) / ApplicationConst::SCREEN_HEIGHT;
    ApplicationConst::SCALE_Y = double(screenSize().width()) / ApplicationConst::SCREEN_WIDTH;
    SaveData::recentResources.clear();
    BtnSoundHelper::isOn = true;
  }
};
}  // namespace

int main(int count, char** words) {
  std::atexit(letThreadsEnd);
  // Tests keep out of the developer's own credential storage.
  if (!qEnvironmentVariableIsSet("WITH_KEYRING")) qputenv("DBUS_SESSION_BUS_ADDRESS", "disabled:");
  QGuiApplication application(count, words);
  const QTemporaryDir records;  // tests leave nothing behind and start from nothing
  RecordStore::setFolder(records.path());
  ThemePictures::install();  // before any screen, as the application does
  testing::InitGoogleTest(&count, words);
  testing::UnitTest::GetInstance()->listeners().Append(new Screen);
  return RUN_ALL_TESTS();
}
