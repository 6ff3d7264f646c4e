/*
 * Decides for each seat which motion plays now and which ones wait. push() asks TableRules for the
 * turn of a new motion, and play() marks and shows it. When a motion is over, end() must be called
 * before playNext(), since it clears the seat and playNext() only starts what is first in the
 * list.
 */
#include "rules/table/MotionQueue.h"

#include "rules/table/TableRules.h"
#include "rules/util/KillRenWuConstant.h"

static OneUserEntity::Motion shared(RenWuMotion motion) {
  motion.motionType = KillRenWuConstant::getRenWuMotionType(motion.motionNumber);
  return std::make_shared<RenWuMotion>(std::move(motion));
}

bool MotionQueue::push(RenWuMotion wanted) {
  OneUserEntity& seat = table_.seat(wanted.chairId);
  const auto turn = TableRules::turnOf(seat, wanted.motionNumber, TableRules::isRunning(table_));
  // The turn is decided above because wanted is moved from here. The last motion is read before
  // the list changes, as the result speaks of what stood there before.
  const auto last = seat.getLastPlayMotionObject(), motion = shared(std::move(wanted));
  switch (turn) {
    case TableRules::MotionTurn::Dropped: return false;
    case TableRules::MotionTurn::Waits:
      seat.pushOneRenWuMotion(motion);
      return last && last->motionType == KillRenWuConstant::RENWU_MOTION_TYPE_STATIC;
    case TableRules::MotionTurn::ReplacesTheLast: seat.replaceLastRenWuMotion(motion); break;
    case TableRules::MotionTurn::PlaysNow: seat.renWuMotionList = {motion}; play(motion);
  }
  return last != nullptr;
}

// Takes the first place in the list, and what waits behind it stays.
void MotionQueue::playInstead(RenWuMotion wanted) {
  const auto motion = shared(std::move(wanted));
  table_.seat(motion->chairId).replaceFisrtRenWuMotion(motion);
  play(motion);
}

bool MotionQueue::end(int chair, int motion) {
  OneUserEntity& seat = table_.seat(chair);
  // A late report about a motion that has since been replaced must not end the new one.
  if (!seat.isPlayRenWuMotionObject || seat.isPlayRenWuMotionObject->motionNumber != motion) return false;
  seat.isPlayRenWuMotionObject = nullptr;
  seat.getNextRenWuMotion();
  // Motions that waited may have become unfit meanwhile, so they are dropped until one may play.
  while (!seat.renWuMotionList.isEmpty() &&
         TableRules::isHeldBack(seat, seat.renWuMotionList.first()->motionNumber))
    seat.renWuMotionList.removeFirst();
  return true;
}

bool MotionQueue::playNext(int chair) {
  const auto& waiting = table_.seat(chair).renWuMotionList;
  if (waiting.isEmpty()) return false;
  play(waiting.first());
  return true;
}

void MotionQueue::play(OneUserEntity::Motion motion) {
  motion->playFlg = 1;
  table_.seat(motion->chairId).isPlayRenWuMotionObject = motion;
  show_(*motion);
}
