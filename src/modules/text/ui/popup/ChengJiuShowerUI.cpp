/*
 * Plays the card of an achievement over 60 frames. fill takes an item apart and resets what the
 * last one left; step then works out opacity and height from the frame number alone, and starts
 * the effects once the card is in place.
 */
#include "text/ui/popup/ChengJiuShowerUI.h"

#include <cmath>

#include "rules/ApplicationConst.h"
#include "rules/util/KillGameConst.h"
#include "widgets/OnStage.h"
#include "widgets/TextBlock.h"

namespace {
constexpr int kFrames = 60, kFramesIn = 6, kFramesOut = 5;
constexpr double kSink = 4;  // a frame
constexpr QPointF kPicture(95, 93), kRibbon(60, 248);
constexpr QRectF kName(220, 96, 370, 104), kTitle(236, 244, 350, 43);
}  // namespace

ChengJiuShowerUI::ChengJiuShowerUI()
    : name_({.size = 34, .bold = true}), title_({.size = 30, .color = QColor(0xFFD75E)}) {
  setX(centredOnStage(background_));
  for (Sprite* part : Sprites{&placeholder_, &picture_}) part->moveTo(kPicture);
  keepUpright(picture_, placeholder_.bounds().center());  // medals are round
  picture_.listen(ResourceUI::kLoaded, this, [this] { placeholder_.setVisible(false); });
  congratulations_.setX(std::round(background_.width() / 2));
  for (Sprite* part : Sprites{&ribbon_, &titleEffect_}) part->moveTo(kRibbon);
  titleRow_.add({ribbon_, title_, titleEffect_});
  add({background_, placeholder_, picture_, name_, titleRow_, congratulations_});
}

void ChengJiuShowerUI::fill(const QString& item) {
  const QStringList fields = item.split('_');
  // "12_Name" gives chengjiu12.png, and a field that is no number gives chengjiu0.png. split
  // returns at least one field, so the index holds even for an empty item.
  const QString file = QStringLiteral("chengjiu%1.png").arg(fields[0].toInt());
  // Comes before load, so that a kLoaded raised by it has the last word.
  placeholder_.setVisible(true);
  picture_.load(ApplicationConst::CDN_URL + KillGameConst::CHENGJIU_PIC_PATH + file,
                KillGameConst::SAVEDATA_CHENGJIU_PIC_PATH + file);
  // value gives an empty text for a missing field; without a title the row is hidden below.
  name_.setText(fields.value(1));
  layTextBlock(name_, kName);
  title_.setText(fields.value(2));
  layTextBlock(title_, kTitle);
  titleRow_.setVisible(!title_.text().isEmpty());
  for (Clip* effect : {&congratulations_, &titleEffect_}) effect->stopAt(1);
}

// It fades and sinks in to its place, stays there, and rises and fades out again.
bool ChengJiuShowerUI::step(int frame) {
  const int in = std::min(frame, kFramesIn), out = std::max(0, frame - (kFrames - kFramesOut));
  // Frame 3 has in 3 and out 0: half opaque, 12 above its place. Frame 58 has in 6 and out 3:
  // opacity 0.4, again 12 above.
  setAlpha(double(in) / kFramesIn - double(out) / kFramesOut);
  setY((ApplicationConst::SCREEN_HEIGHT - background_.height()) / 2 + kSink * (in - kFramesIn - out));
  if (frame == kFramesIn)
    for (Clip* effect : {&congratulations_, &titleEffect_}) effect->playFrom(1);
  return frame < kFrames;
}
