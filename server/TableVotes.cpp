/*
 * Runs two votes by chair number, one for a new host and one to put a player out. Each holds the
 * chairs asked and those agreeing, and is won when more than half of the asked agree. A new vote
 * or the loss of an asked chair leads to a fresh count, and that count carries out the result.
 */
#include "server/TableVotes.h"

#include "server/GameTable.h"

constexpr int kThinking = 3000;  // until the house's players vote, in milliseconds

// Answers whether the chair was asked. If so the caller counts again, since fewer voters lower the
// bar: 2 of 4 isn't enough, 2 of 3 is.
bool TableVotes::Vote::forget(int chair) {
  agreeing.removeOne(chair);
  return asked.removeOne(chair);
}

bool TableVotes::isPerson(int chair) const {
  const Player* const player = table_.seats[chair].player;
  return player && !player->isBot;
}

QList<int> TableVotes::playersBeside(int chair) const {
  QList<int> players;
  for (int other = 0; other < GameTable::kSeats; ++other)
    if (table_.seats[other].player && other != chair && other != table_.host) players += other;
  return players;
}

void TableVotes::askForNewHost() {
  if (newHost_.isOpen()) return;
  newHost_.asked = playersBeside(table_.host);
  newHost_.asked.removeIf([this](int chair) { return !isPerson(chair); });
  countForNewHost();
}

void TableVotes::voteForNewHost(int chair, bool agrees) {
  if (!newHost_.asked.contains(chair)) return;
  // Out and in again, so that a chair counts once and the last in the list is the latest to agree;
  // that one is passed the host's place.
  newHost_.agreeing.removeOne(chair);
  if (agrees) newHost_.agreeing += chair;
  countForNewHost();
}

// Only who may vote is told, since the client shows a button with the tally.
void TableVotes::countForNewHost() {
  if (newHost_.isWon()) return table_.passHost(newHost_.agreeing.last());
  for (Visitor* const visitor : table_.visitors()) {
    if (!newHost_.asked.contains(table_.chairOf(*visitor))) continue;
    visitor->send("ChangFangZhuangVoteInfo", {{"tableId", table_.id},
                                              {"startVote", 1},
                                              {"voteChairId", joined(newHost_.agreeing)},
                                              {"totalCount", newHost_.asked.size()}});
  }
}

bool TableVotes::askToPutOut(int chair) {
  accused_ = chair;
  putOut_ = {.asked = playersBeside(chair), .agreeing = {}};
  const Player& player = *table_.seats[chair].player;
  for (Visitor* const visitor : table_.visitors()) {
    if (!putOut_.asked.contains(table_.chairOf(*visitor))) continue;
    visitor->send(
        "StartKickVote",
        {{"tableId", table_.id}, {"chairId", chair}, {"userId", player.uid}, {"nickname", player.nickname}});
  }
  // The uid goes along because another player may be accused by then; agreeToPutOut() compares it.
  WorldTimer::later(table_.server.world, kThinking, &table_, [this, uid = player.uid] { askHouse(uid); });
  return putOut_.isOpen();
}

// Its players do the host the favour, but its VIPs stand by their like.
void TableVotes::askHouse(int uid) {
  // A copy, since the deciding vote empties putOut_ while this loop still runs.
  for (const int chair : QList(putOut_.asked))
    if (!isPerson(chair) && table_.seats[chair].player->vipLevel == 0) agreeToPutOut(chair, uid);
}

void TableVotes::agreeToPutOut(int chair, int uid) {
  if (!putOut_.asked.contains(chair) || putOut_.agreeing.contains(chair)) return;
  if (table_.seats[accused_].player->uid != uid) return;  // an older question
  putOut_.agreeing += chair;
  countToPutOut();
}

void TableVotes::countToPutOut() {
  if (!putOut_.isWon()) return;
  // Closed first, so that a stoodUp() on the way finds no vote to win again.
  putOut_ = {};
  table_.putOut(accused_);
}

void TableVotes::satDown(int chair) {
  if (!newHost_.isOpen() || !isPerson(chair)) return;
  newHost_.asked += chair;
  countForNewHost();
}

void TableVotes::stoodUp(int chair) {
  if (chair == accused_) putOut_ = {};
  if (putOut_.forget(chair)) countToPutOut();
  if (newHost_.forget(chair)) countForNewHost();
}

void TableVotes::end() {
  putOut_ = {};
  // Clients hear of the end only if a vote for a host was open.
  if (std::exchange(newHost_, {}).isOpen())
    table_.sendAll("ChangFangZhuangVoteInfo",
                   {{"tableId", table_.id}, {"startVote", 0}, {"voteChairId", ""}, {"totalCount", 0}});
}
