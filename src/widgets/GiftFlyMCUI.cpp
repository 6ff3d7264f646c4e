#include "widgets/GiftFlyMCUI.h"

#include <cmath>

namespace {
constexpr double kScale = 1.5;    // while it flies
constexpr double kUnloaded = 50;  // width and height of a picture that has not come yet
constexpr qsizetype kMost = 300;  // fly or load at once: a flood of presents would fill the memory

// Whole steps a frame, so that it is there after a second at the latest.
double moved(double from, double to, qint64 frame) {
  const double way = std::abs(to - from), step = std::ceil(way / kFramesPerSecond);
  return from + std::copysign(std::min(way, step * double(frame)), to - from);
}
}  // namespace

GiftFlyMCUI::GiftFlyMCUI(Look look) : look_(std::move(look)) { ignoreTouches(); }

void GiftFlyMCUI::playSendGiftFlowerToPlayerMC(const GiftInfo& gift, int sendChair,
                                               const QList<int>& receiveChairs) {
  QList<Picture> before;
  for (const Flight& flight : flights_)
    if (flight.sender == sendChair) before += flight.picture;
  arrive(before);

  const std::optional<QPointF> from = look_.seat(sendChair);
  if (!from) return;
  for (const int receiver : receiveChairs) {
    const std::optional<QPointF> to = look_.seat(receiver);
    if (!to || std::max(qsizetype(flights_.size()), HttpRequest::underWay()) >= kMost) continue;
    auto picture = std::make_shared<GiftPicUI>();
    picture->setScale(kScale);
    picture->moveTo(from->x(), from->y());
    picture->show(gift.type.value_or(0), gift.number.value_or(0));
    add(*picture);
    flights_.push_back({gift.id.value_or(0), sendChair, receiver, *from, *to, Clock::now(), picture});
  }
  if (!flights_.empty() && !frames_.isRunning()) frames_.everyFrame();
}

void GiftFlyMCUI::clear() {
  frames_.stop();
  flights_.clear();
}

void GiftFlyMCUI::moveOn() {
  QList<Picture> due;
  for (Flight& flight : flights_) {
    const qint64 frame = (Clock::now() - flight.start) * kFramesPerSecond / 1000;
    const QPointF place(moved(flight.from.x(), flight.to.x(), frame),
                        moved(flight.from.y(), flight.to.y(), frame));
    flight.picture->moveTo(place);
    const int rest = flight.sender == flight.receiver ? 0 : look_.restFrames;
    if (place == flight.to && (rest == 0 || ++flight.rested >= rest)) due += flight.picture;
  }
  arrive(due);
  if (flights_.empty()) frames_.stop();
}

// Whoever hears of an arrival may send the next present, or clear all.
void GiftFlyMCUI::arrive(const QList<Picture>& pictures) {
  for (const Picture& picture : pictures) {
    const auto flight = std::ranges::find(flights_, picture, &Flight::picture);
    if (flight == flights_.end()) continue;
    const int receiver = flight->receiver, giftId = flight->giftId;
    flights_.erase(flight);
    remove(*picture);
    picture->setScale(1);
    const bool isLoaded = picture->isLoaded();
    raise(GiftMoveArriveEvent({.receiveChairId = receiver,
                               .giftId = giftId,
                               .giftPic = picture,
                               .giftWidth = isLoaded ? picture->width() : kUnloaded,
                               .giftHeight = isLoaded ? picture->height() : kUnloaded}));
  }
}
