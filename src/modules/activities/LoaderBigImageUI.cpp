/*
 * Loads a picture from the content server and switches between the moon, the picture and a request
 * to try again. The text of the note is also the state: the failure handler fills it, hasFailed
 * looks at it, and showBigImage empties it for the next attempt.
 */
#include "activities/LoaderBigImageUI.h"

#include "rules/ApplicationConst.h"
#include "rules/entity/UserEntity.h"
#include "rules/util/KillActivitiesConstant.h"

namespace activities {

LoaderBigImageUI::LoaderBigImageUI(QSizeF largest)
    : picture_({.size = largest, .isCentred = true, .isWhole = true}),
      note_({.size = 28, .bold = true, .align = TextStyle::Align::Center}, largest.width() - 40) {
  // The page itself keeps its proportions.
  picture_.setScale(1 / ApplicationConst::uprightWidth(), 1 / ApplicationConst::uprightHeight());
  add({picture_, loading_, note_});
  picture_.listen(ResourceUI::kLoaded, this, [this] { remove(loading_); });
  picture_.listen(ResourceUI::kFailed, this, [this] {
    remove(loading_);
    note_.setText("Touch here to try again.");
    note_.moveTo(-note_.width() / 2, -note_.height() / 2);
  });
}

void LoaderBigImageUI::showBigImage(const QString& name) {
  const QString file = "MirbActivities/" + name + ".png";
  // The note is emptied and the moon added before the load begins, so that its outcome can undo
  // both.
  note_.setText({});
  add(loading_);
  loading_.playFrom(1);
  picture_.load(PublicCommonEntity::myUserEntity->cdnUrl + "/web/resources/images/MirbMobileEN/" + file +
                    '?' + QString::number(KillActivitiesConstant::ACTIVITIES_VERSION),
                file);
}

}  // namespace activities
