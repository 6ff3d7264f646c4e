/*
 * Fills and animates a notice for each completed achievement. showCompleteAchievement cuts a
 * comma-separated list into items and queues them in the base class; fill then turns one item into
 * picture, name and title, and step moves the pane frame by frame. The moving parts all sit in
 * pane_, so one call moves them together.
 */
#include "text/ui/popup/ChengJiuShowerUI.h"

#include <cmath>

#include "common/ApplicationConst.h"
#include "text/util/KillGameConst.h"

namespace {
constexpr int kFrames = 60, kEffectsFrame = 6;
constexpr double kNameWidth = 230, kNameHeight = 38;
constexpr double kTitleWidth = 480, kTitleHeight = 43;
constexpr QPointF kPicture(130, 130), kName(280, 150), kTitleRow(80, 250);
}  // namespace

ChengJiuShowerUI::ChengJiuShowerUI()
    : NoticeQueueUI(kFrames),
      name_({.size = 26, .align = TextStyle::Align::Center}, kNameWidth, kNameHeight),
      title_({.size = 30}, kTitleWidth, kTitleHeight) {
  picture_.moveTo(kPicture.x(), kPicture.y());
  name_.moveTo(kName.x(), kName.y());
  titleRow_.moveTo(kTitleRow.x(), kTitleRow.y());
  congratulations_.setX(std::round(background_.width() / 2));
  title_.moveTo(ribbon_.width() + 10, 0);
  for (Sprite* part : std::initializer_list<Sprite*>{&ribbon_, &title_, &titleEffect_}) titleRow_.add(*part);
  for (Sprite* part :
       std::initializer_list<Sprite*>{&background_, &picture_, &name_, &titleRow_, &congratulations_})
    pane_.add(*part);
  add(pane_);
}

void ChengJiuShowerUI::showCompleteAchievement(const QString& completeAchievement) {
  append(completeAchievement.split(',', Qt::SkipEmptyParts));
}

// An item reads number_name_title: "7_Hunter_Master" loads chengjiu7.png and shows both texts. A
// first field that is not a number counts as 0, and a missing title hides its whole row, ribbon
// included.
bool ChengJiuShowerUI::fill(const QString& item) {
  const QStringList fields = item.split('_');
  const QString file = QStringLiteral("chengjiu%1.png").arg(fields[0].toInt());
  picture_.load(ApplicationConst::CDN_URL + KillGameConst::CHENGJIU_PIC_PATH + file,
                     KillGameConst::SAVEDATA_CHENGJIU_PIC_PATH + file);
  name_.setText(fields.value(1));
  title_.setText(fields.value(2));
  titleRow_.setVisible(!title_.text().isEmpty());
  // Rewinds both effects, so that they wait on their first frame until step starts them for this
  // item.
  for (Clip* effect : {&congratulations_, &titleEffect_}) effect->stopAt(1);
  return true;
}

void ChengJiuShowerUI::step(int frame) {
  passBy(pane_, frame);
  if (frame != kEffectsFrame) return;
  congratulations_.playFrom(1);
  titleEffect_.playFrom(1);
}
