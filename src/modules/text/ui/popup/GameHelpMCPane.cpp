/*
 * Takes the film from an earlier run, from the program itself on "IOS", or from a download, and
 * all three ways end in show(). That plays it, or tells the player of the failure and raises the
 * same event as a normal end, so the owner needs only one way back.
 */
#include "text/ui/popup/GameHelpMCPane.h"

#include "rules/entity/UserEntity.h"
#include "rules/util/Characters.h"
#include "rules/util/KillGameConst.h"
#include "widgets/ButtonUI.h"
#include "widgets/OnStage.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
const QString kFilm = QStringLiteral("MirbKillHelpMovieForMobileClient");
}

GameHelpMCPane::GameHelpMCPane() {
  film_.listen(ResourceUI::kLoaded, this, [this] { show(film_.clip()); });
  film_.listen(ResourceUI::kFailed, this, [this] { show(nullptr); });
  listen(kWentOffScreen, this, [this] { waiting_ = {}; });
}

void GameHelpMCPane::playScenePropMC() {
  if (clip_) return show(clip_);
  if (ApplicationConst::RUN_MOBILE_OS == "IOS") return show(std::make_shared<Clip>(kFilm));
  // Set before the load starts, since show() clears it when the load has ended.
  waiting_ = Waiting("");
  const QString file = kFilm + Clip::kSuffix;
  film_.load(PublicCommonEntity::myUserEntity->cdnUrl + KillGameConst::MOBILE_GAME_HELP_MC_PATH + file,
             KillGameConst::SAVEDATA_HELP_PAK_PATH + file);
}

void GameHelpMCPane::show(const std::shared_ptr<Clip>& film) {
  waiting_ = {};
  // A film that comes too late is not kept in clip_, so the next call asks for it again.
  if (!isOnScreen()) return;  // a table has taken the player away
  const std::shared_ptr<Clip> exit = film ? film->child("TuiChuJiaoXueBtn") : nullptr;
  if (!exit) {  // there is none, or one that nobody could leave
    PublicCommonUICollection::showMessage(Characters::NO_ANSWER);
    return raise("ClickFanHui");
  }
  // Done once for the pane: a second round would add the listeners again, and end() would run
  // twice.
  if (!clip_) {
    clip_ = film;
    clip_->listen("ClickKaiShi", this, &GameHelpMCPane::end);
    onSoundingClick(*exit, this, [this] { end(); });
    keepUpright(*clip_, {ApplicationConst::SCREEN_WIDTH / 2, 0});  // high and broad screens show more of it
    clip_->setMask(&stage_);
    add(*clip_);
  }
  clip_->playFrom(1);
}

void GameHelpMCPane::end() {
  clip_->stopAt(1);
  raise("ClickFanHui");
}
