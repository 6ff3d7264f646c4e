#include "loader/MainCDC.h"

#include <cmath>

#include "platform/core/Sound.h"
#include "rules/ApplicationConst.h"
#include "rules/SaveData.h"
#include "widgets/BtnSoundHelper.h"

namespace loader {
namespace {
// Width to height; wider ones get fillers at the sides. A window on a desktop gets them at once.
constexpr double kWideScreen = 0.625, kWideWindow = 0.5625;
constexpr double kOverlap = 1;  // the game's edge may end within a pixel, and black would show through
}  // namespace

MainCDC::MainCDC(Stage& stage, Notifier& window, ModuleUpdater::Folders folders)
    : awake_(window), updater_(loaderPane_, std::move(folders)) {
  fitToScreen(stage.size());
  window.listen(StageWindow::kStageResized, this, [this, &stage] { fitToScreen(stage.size()); });
  add(loaderPane_);
  stage.root.add(*this);

  Sound::prepare();
  BtnSoundHelper::setBtnSound("BtnSoundResource");
  window.listen(StageWindow::kBackKey, this, &MainCDC::pressBackKey);
  exitAskForm_.listen("CloseExitAskFormEvent", this, [this] { remove(exitAskForm_); });
  updater_.listen(ModuleUpdater::kLoaded, this, &MainCDC::showLogin);
  updater_.start();
}

// The names are crossed: SCALE_X is the factor for heights.
void MainCDC::fitToScreen(QSizeF screen) {
  const double height = ApplicationConst::SCREEN_HEIGHT, width = ApplicationConst::SCREEN_WIDTH;
  const bool isWindow = ApplicationConst::RUN_MOBILE_OS == "PC";
  const bool isWide = screen.width() / screen.height() > (isWindow ? kWideWindow : kWideScreen);
  const int gameWidth = int(isWide ? width * screen.height() / height : screen.width());
  const int offset = (int(screen.width()) - gameWidth) / 2;
  ApplicationConst::SCALE_X = screen.height() / height;
  ApplicationConst::SCALE_Y = gameWidth / width;
  setScale(ApplicationConst::SCALE_Y, ApplicationConst::SCALE_X);
  moveTo(offset, 0);
  remove(leftFiller_);
  remove(rightFiller_);
  if (!isWide) return;

  // The pictures are as wide as wide screens need, and fit to the stage at their inner edges.
  const double band = std::ceil((screen.width() - gameWidth) / 2 / ApplicationConst::SCALE_Y);
  const double all = Picture("loader", "IpadBGLeftPic").width(), seen = std::min(band, all);
  leftFiller_.showPart("loader", "IpadBGLeftPic", {all - seen, 0, seen, height});
  rightFiller_.showPart("loader", "IpadBGRightPic", {0, 0, seen, height});
  leftFiller_.setX(-band);
  rightFiller_.setX(width - kOverlap);
  for (Picture* filler : {&leftFiller_, &rightFiller_}) {
    filler->setWidth(band + kOverlap);
    addAt(*filler, 0);
  }
}

void MainCDC::pressBackKey() { add(exitAskForm_); }

void MainCDC::showLogin() {
  login_ = updater_.takeLogin();
  add(*login_);
  if (exitAskForm_.parent()) add(exitAskForm_);
  remove(loaderPane_);
  if (ApplicationConst::RUN_MOBILE_OS != "Android") signInLaunched();
}

// A player named at the launch signs in at once. The password comes with the launch or, for the remembered
// player, from the system's credential storage.
void MainCDC::signInLaunched() {
  const QString userName = Device::launchParameters.value("userName");
  if (userName.isEmpty()) return;
  const auto signIn = [this, userName](const QString& password) {
    login_->setUserNameAndPwd(userName, password);
    login_->clickLoginBtn();
  };
  const QString password = Device::launchParameters.value("password");
  if (password.isEmpty() && userName == SaveData::getUserName())
    SaveData::getPassword(*this, signIn);
  else
    signIn(password);
}

}  // namespace loader
