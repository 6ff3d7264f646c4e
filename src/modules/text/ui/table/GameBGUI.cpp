/*
 * Shows the background of the table: a ready picture, a day scene and a night scene, blended by
 * one number, darkness_, from 0 to 1. The public calls set isRunning_, isDay_ and readyName_ and
 * then call show(), which derives from them what is visible. The arrival of a picture and each
 * frame of the fade lead back to show() as well.
 */
#include "text/ui/table/GameBGUI.h"

#include "rules/ApplicationConst.h"
#include "rules/table/TableRules.h"
#include "rules/util/GameClientConst.h"

using Const = KillGameConst;

namespace {

const ResourceFit kWhole{.size = {ApplicationConst::SCREEN_WIDTH, ApplicationConst::GAMEPANE_HEIGHT},
                         .isKept = true};
constexpr int kServiceTable = 31;
// A full change takes 0.4 seconds: at 60 frames a second, about 24 steps.
constexpr double kFadeStep = 1 / (0.4 * kFramesPerSecond);  // a frame

bool isDay(int gameStatus) {
  return gameStatus == Const::GAME_STATUS_SPEAK_VOTE || gameStatus == Const::GAME_STATUS_STOP_SPEAK_VOTE;
}

QString readyPicture(const UserTableEntity& table) {
  if (table.matchTableFlag == "1") return "MatchRoomGameReadyBGPic";
  if (table.tableType != GameClientConst::GameRoom_Type_REST) return "GameBGPic";
  return table.tableId == kServiceTable ? "RestRoomGameReady1BGPic" : "RestRoomGameReadyBGPic";
}

}  // namespace

GameBGUI::Scene::Scene() : tiny(kWhole), large(kWhole) {
  add(large);
  tiny.listen(ResourceUI::kLoaded, this, [this] {
    // The small picture may come after the large one and would then be added on top of it.
    if (!large.isLoaded()) add(tiny);
  });
  large.listen(ResourceUI::kLoaded, this, [this] { remove(tiny); });
}

GameBGUI::GameBGUI() {
  ignoreTouches();
  add(ready_);
  night_.add(dusk_);
  for (ResourceUI* picture : {&day_.tiny, &day_.large, &night_.tiny, &night_.large})
    picture->listen(ResourceUI::kLoaded, this, &GameBGUI::show);
}

void GameBGUI::loadGameBG(const UserTableEntity& table, int gameStatus) {
  isRunning_ = true;
  isDay_ = isDay(gameStatus);
  readyName_ = readyPicture(table);
  show();
  if (table.currentBGId < 0) return;
  const auto load = [&](ResourceUI& picture, const QString& folder, const QString& stored, const char* time) {
    const QString name = QString("%1_%2.jpg").arg(time).arg(table.currentBGId);
    picture.load(ApplicationConst::CDN_URL + folder + name, stored + name);
  };
  load(night_.tiny, Const::Mobile_GAME_BG_PATH_TINY, Const::SAVEDATA_GAME_BG_PATH_TINY, "Night");
  load(day_.tiny, Const::Mobile_GAME_BG_PATH_TINY, Const::SAVEDATA_GAME_BG_PATH_TINY, "Day");
  load(night_.large, Const::Mobile_GAME_BG_PATH_LARGE, Const::SAVEDATA_GAME_BG_PATH_LARGE, "Night");
  load(day_.large, Const::Mobile_GAME_BG_PATH_LARGE, Const::SAVEDATA_GAME_BG_PATH_LARGE, "Day");
}

void GameBGUI::showGameBGByGameStatus(const UserTableEntity& table) {
  isRunning_ = TableRules::isRunning(table);
  // A negative status leaves the time of day as it was.
  if (table.gameStatus >= 0) isDay_ = isDay(table.gameStatus);
  readyName_ = readyPicture(table);
  show();
}

void GameBGUI::show() {
  // Without a game the wanted darkness is 0 and is taken at once; during a game the timer moves
  // towards it frame by frame.
  if (!isRunning_ || darkness_ == wantedDarkness()) {
    darkness_ = wantedDarkness();
    fading_.stop();
  } else if (!fading_.isRunning()) {
    fading_.everyFrame();
  }
  // The day stays under the night until that is opaque, and even then while no night picture has
  // come, since dusk_ only tints what lies below it.
  const bool isDaySeen = darkness_ < 1 || !night_.isLoaded();
  dusk_.setVisible(!night_.isLoaded());
  ready_.show("text", readyName_);
  ready_.setVisible(!isRunning_ || (isDaySeen && !day_.isLoaded()));
  for (const auto& [scene, isSeen] : {std::pair(&day_, isDaySeen), {&night_, darkness_ > 0}}) {
    if (isRunning_ != has(*scene)) isRunning_ ? add(*scene) : remove(*scene);
    scene->setVisible(isSeen);
  }
  night_.setAlpha(darkness_);
}

void GameBGUI::fade() {
  // The clamp makes the last step land on exactly 0 or 1, which the comparison in show() needs to
  // stop the timer.
  darkness_ = std::clamp(darkness_ + (wantedDarkness() == 1 ? kFadeStep : -kFadeStep), 0.0, 1.0);
  show();
}

void GameBGUI::removeAllPic() {
  for (ResourceUI* picture : {&day_.tiny, &day_.large, &night_.tiny, &night_.large}) picture->clear();
  readyName_.clear();
  isRunning_ = false;
  show();
}
