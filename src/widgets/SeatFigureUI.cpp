/*
 * Joins the figure of a seat with its name plate and turns the figure's callbacks into seat
 * events. showLoadRenWu() stores the motion and starts loading; arrive() then swaps the
 * placeholder for the person, and tellEnd() raises the end of the motion. isAwaited_ decides
 * whether an arriving figure may still show, and isWaiting_ whether a placeholder stands there
 * that has to change first.
 */
#include "widgets/SeatFigureUI.h"

#include "rules/ApplicationConst.h"
#include "rules/event/Events.h"
#include "rules/util/GameClientConst.h"
#include "rules/util/KillRenWuConstant.h"

namespace {
constexpr double kNameY = -38;      // above the head
constexpr double kNameWidth = 136;  // of a seat's column; the plate behind the own one leaves room beside it
constexpr double kBackgroundY = -35;
constexpr QPointF kCrownPlace(52, -4);  // beside the head
const QColor kOwnName(0xFFC343);
constexpr double kOthersNames = 0.8;  // opacity
}  // namespace

SeatFigureUI::SeatFigureUI(int chair, int longPress)
    : chair_(chair),
      figure_({.loaded = [this] { arrive(true); },
               .motionPlayed = [this](int motion) { tellEnd(motion); },
               .shownAgain =
                   [this] {
                     // A person shown again reports its end at once, as the static motion,
                     // whatever motion was asked for.
                     arrive(false);
                     tellEnd(KillRenWuConstant::RenWu_MC_Type_Static);
                   }},
              longPress),
      name_(
          {.size = 24, .bold = true, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin},
          kNameWidth) {
  ownBackground_.setX(centred(ownBackground_.width(), GameClientConst::RENWU_FIGURE_WIDTH));
  name_.setX(centred(kNameWidth, GameClientConst::RENWU_FIGURE_WIDTH));
  crown_.setX(kCrownPlace.x());
  add(figure_);
  for (Sprite* part : Sprites{&ownBackground_, &name_, &crown_}) {
    part->ignoreTouches();
    add(*part);
  }
  removeNickNameUI();
  figure_.listen("ShowPersonalInfoDiaEvent", this, [this] { raise(ShowPersonalInfoDiaEvent({.uid = uid})); });
  figure_.listen("ShowPetInfoEvent", this, [this] { raise(ShowPetInfoEvent({.searchUid = uid})); });
}

void SeatFigureUI::showNickNameUI(const QString& nickName, bool isOwn, bool hasCrown) {
  name_.setY(PeopleUtil::top() + kNameY);
  ownBackground_.setY(PeopleUtil::top() + kBackgroundY);
  crown_.setY(PeopleUtil::top() + kCrownPlace.y());
  name_.setColor(isOwn ? kOwnName : QColor(Qt::white));
  name_.setAlpha(isOwn ? 1 : kOthersNames);
  name_.setText(nickName);
  name_.setVisible(true);
  ownBackground_.setVisible(isOwn);
  crown_.setVisible(hasCrown);
}

void SeatFigureUI::removeNickNameUI() {
  for (Sprite* part : Sprites{&ownBackground_, &name_, &crown_}) part->setVisible(false);
}

void SeatFigureUI::showLoadRenWu(const OneUserEntity& seat, const RenWuMotion& motion, bool isKnown,
                                 Sprite* skillPic) {
  // Only a seat that stood aside changes to the loading placeholder here; otherwise the earlier
  // figure is left to setRenWuInfoByStr().
  if (std::exchange(isWaiting_, false))  // not any more, even if the figure takes its time
    figure_.showDefaultRenWu(KillGameConst::RENWU_XINGXIANG_STATIC_LOADING);
  isAwaited_ = true;
  motion_ = motion.motionNumber;
  onStart_ = motion.onStart;
  giftPic_ = motion.giftPic;
  figure_.setRoleNumber(seat.shenFen);
  figure_.setMagicNumber(seat.magicNumber);
  // The figure gets a bare pointer, so giftPic_ shares ownership of the picture for as long as the
  // motion may use it.
  figure_.setGiftPic(giftPic_.get());
  figure_.setSkillPic(skillPic);
  figure_.petShowFlag = figure_.eventFlag = isKnown;
  figure_.setRenWuInfoByStr(ApplicationConst::CDN_URL, seat.figureStr, motion.motionNumber, motion.playType);
}

void SeatFigureUI::start() {
  // onStart_ is emptied before the call, so it runs at most once, and a callback that asks for the
  // next motion can store a new one without losing it. If the figure is no longer wanted, it is
  // dropped uncalled.
  if (const auto tell = std::exchange(onStart_, nullptr); tell && isAwaited_) tell();
}

void SeatFigureUI::tellEnd(int motion) {
  // When it could not be loaded, nothing comes any more.
  if (isAwaited_) figure_.showUIText({});
  // After a failed load arrive() has not run, so the start is told here, ahead of the end. After a
  // normal arrival onStart_ is already empty and this does nothing.
  start();
  raise(RenWuMotionPlayOverEvent({.chairId = chair_, .motionNumber = motion}));
}

void SeatFigureUI::arrive(bool isNew) {
  // An unwanted new figure stays hidden, but its end is still raised for those who wait for it.
  // For one shown again nothing is raised here, because the shownAgain callback calls tellEnd()
  // itself right after.
  if (!isAwaited_) return isNew ? tellEnd(motion_) : void();
  start();
  figure_.removeAllPic();
  figure_.setVisible(true);
  isNew ? figure_.showLoadRenWu() : figure_.addLoadRenWu();  // the end can come inside this call
}

void SeatFigureUI::showDefaultRenWu(int type) {
  // From here a figure that is still loading no longer replaces the placeholder when it arrives.
  isAwaited_ = false;
  isWaiting_ = true;
  figure_.showDefaultRenWu(type);
  figure_.setVisible(true);
  figure_.removeRenWuBG();
  figure_.removePetFigure();
}

void SeatFigureUI::removeRenWuUI() {
  isAwaited_ = isWaiting_ = false;
  giftPic_ = nullptr;
  figure_.clear();
  figure_.setVisible(false);
}
