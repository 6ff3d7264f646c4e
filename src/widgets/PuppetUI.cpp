/*
 * Loads the files of a figure together, then plays its motion by the clock. load() counts the
 * answers in hear(); after the last one `loaded` is called, and the renderer answers with act(),
 * which fills the slots and starts the timer. step() then picks the frame until end() clears the
 * hands and reports the motion's number. A failed load takes the same way out through end(), so
 * the owner hears of an end in either case.
 */
#include "widgets/PuppetUI.h"

#include <algorithm>
#include <climits>

#include "rules/util/KillGameConst.h"
#include "rules/util/KillRenWuConstant.h"

namespace {
constexpr int kLast = INT_MAX;  // clips stop at their last frame
}

void PuppetUI::load(int motionNumber, int playType, const std::vector<File>& files) {
  steps_.stop();
  motionNumber_ = motionNumber;
  playType_ = playType;
  isLoaded_ = isShown_ = hasFailed_ = false;
  // An item that was already shown belonged to the last motion. One set since then has
  // isItemShown_ false and is kept for the motion now being loaded.
  if (isItemShown_) itemPic_ = {};
  files_ = files;
  awaited_ = files.size();

  // Parts that the new figure doesn't name go, and so do those to be fetched afresh; the others
  // keep their ResourceUI.
  std::erase_if(assets_, [&](const auto& asset) {
    const auto file = std::ranges::find(files, asset.first, &File::part);
    return file == files.end() || file->isFresh;
  });
  for (const File& file : files) {
    ResourceUI& asset = assets_.try_emplace(file.part, ResourceFit{.isKept = true}).first->second;
    for (const QString& answer : {ResourceUI::kLoaded, ResourceUI::kFailed})
      asset.listen(answer, this, &PuppetUI::hear);
    asset.load(file.url + Clip::kSuffix, file.stored + Clip::kSuffix);
  }
  // Without files no answer would ever come. The timer calls step() after load() has returned, and
  // since isShown_ is false that reports the end.
  if (files.empty()) steps_.once(0);
}

void PuppetUI::hear(const Event& answer) {
  hasFailed_ |= answer.type == ResourceUI::kFailed;
  // With three files the first two answers leave 2 and 1 and return here; the third leaves 0 and
  // goes on. A failure also waits for the rest.
  if (--awaited_ > 0) return;
  // An empty `needs` asks for the root clip, so a file without any clip counts as failed too.
  for (const File& file : files_) hasFailed_ |= !clip(file.part, file.needs);
  if (hasFailed_) return end();
  isLoaded_ = true;
  const auto tell = callbacks.loaded;  // whoever hears it may end this object
  if (tell) tell();
}

void PuppetUI::clear() {
  steps_.stop();
  isLoaded_ = isShown_ = false;
  awaited_ = 0;
  assets_.clear();
  removeAll();
  motion_ = other_ = nullptr;
}

std::shared_ptr<Clip> PuppetUI::clip(const QString& part, const QString& name) const {
  const auto asset = assets_.find(part);
  const std::shared_ptr<Clip> root = asset == assets_.end() ? nullptr : asset->second.clip();
  return root && !name.isEmpty() ? root->child(name) : root;
}

void PuppetUI::setItemPic(Sprite* picture) {
  itemPic_ = picture;
  isItemShown_ = false;
}

void PuppetUI::act(const std::shared_ptr<Clip>& motion, const std::shared_ptr<Clip>& other) {
  motion_ = motion;
  other_ = other;
  isShown_ = isItemShown_ = true;
  const auto slot = [&](const char* name) { return motion ? motion->child(name) : nullptr; };
  // The item hangs in the hand's slot and moves with it. A motion without that slot drops the item
  // instead of saving it for the next one.
  if (const auto hand = slot("MOV_Item"); hand && itemPic_) {
    itemPic_->moveTo(0, 0);
    itemPic_->setScale(1);
    hand->add(*itemPic_);
  } else {
    itemPic_ = {};
  }
  if (const auto place = slot("MOV_Skill"); place && skillPic_) place->add(*skillPic_);

  showFrame(playType_ == KillGameConst::MC_PLAY_FLG_NO ? kLast : 1);
  // A figure that doesn't play reports its end at once, but by tellEnd() and not end(), so that
  // the item and skill pictures stay on it.
  if (!motion || playType_ != KillGameConst::MC_PLAY_FLG_YES ||
      motionNumber_ == KillRenWuConstant::RenWu_MC_Type_Static)
    return tellEnd();
  start_ = Clock::now();
  steps_.everyFrame();
}

void PuppetUI::step() {
  if (!isShown_) return end();
  // Counted from the time that has passed and not from the ticks, so a late tick skips frames
  // instead of slowing the motion. At 20 frames a second, 250 ms would give frame 5. Frame 0, just
  // after the start, leaves the first frame standing.
  const qint64 frame = (Clock::now() - start_) * kFramesPerSecond / 1000;
  // Greater, not equal, so that the last frame gets its full time: a clip of 10 frames ends at 11.
  const bool hasEnded = frame > motion_->frameCount();
  if (frame > 0) showFrame(hasEnded ? kLast : int(frame));
  if (hasEnded) end();
}

void PuppetUI::showFrame(int frame) {
  for (const auto& clip : {motion_, other_})
    if (clip) clip->stopAt(frame);
}

void PuppetUI::end() {
  steps_.stop();
  // Someone may have moved a picture elsewhere during the motion; it is taken off only if it still
  // hangs in this puppet.
  for (const auto& picture : {itemPic_, skillPic_})
    if (picture && picture->isInside(*this)) picture->removeFromParent();
  itemPic_ = {};
  tellEnd();
}

void PuppetUI::tellEnd() {
  const auto tell = callbacks.motionPlayed;  // whoever hears it may end this object
  if (tell) tell(motionNumber_);
}

void PuppetUI::dye(const Clip& part, std::optional<QRgb> color) {
  for (const char* layer : {"Color", "MOV_Ears/Color"})
    if (const auto dyed = part.child(layer)) dyed->setTint(color);
}
