/*
 * Runs one table: who is there, who sits where, who is host, and when a game begins and ends.
 * Visitors come through welcome or enter and go through disconnected, while sit and standUp change
 * the seats, tell everybody and inform the lobby and the votes. start creates the Game, which
 * calls endGame when it is over; then the seats are cleared, a rest begins, and after a short
 * curtain everybody gets the new state. What is sent about seats and rules depends on the
 * receiver, since roles and the password are not for everyone.
 */
#include "server/GameTable.h"

#include "server/Game.h"
#include "server/Lobby.h"
#include "server/Matches.h"
#include "terms/Terms.h"

namespace {

// In milliseconds
constexpr int kCurtain = 2000;     // after a game, until the seats are shown anew
constexpr int kTimeToSit = 15000;  // for who has just come, before a game begins without him

constexpr int kPointsForLeaving = 5;  // before the game is over

// A row gives the roles that a type always has. For "3.0" these are ten, so with eighteen chairs
// eight civilians are left; "8.0" names fifteen and leaves three.
struct TypeRow {
  const char* type;
  int startMinimum;
  QList<int> special;  // the roles of eighteen players but for the civilians
};

const TypeRow kTypes[] = {
    {"2.0", 6, {2, 2, 2, 2, 2, 1, 1, 1, 1, 1}},
    {"3.0", 6, {2, 2, 2, 2, 1, 1, 1, 1, 3, 4}},
    {"5.0", 8, {2, 2, 2, 2, 1, 1, 1, 1, 3, 4, 5, 6}},
    {"6.0", 8, {2, 2, 2, 2, 1, 1, 1, 1, 3, 4, 7, 8}},
    {"8.0", 10, {2, 2, 2, 2, 1, 1, 1, 1, 3, 4, 5, 6, 7, 8, 9}},
    {"9.0", 8, {2, 2, 2, 2, 1, 1, 1, 1, 5, 6, 10, 11}},
    {"10.0", 8, {2, 2, 2, 2, 1, 1, 1, 1, 3, 4, 12, 13, 14}},
    {"UserDefined", 6, {}},
    {"Rest", 6, {}},
};

// An unknown type falls back to the first row, so callers always get usable roles. isKnownType
// relies on this: "4.0" gets the row of "2.0", the names differ, and the type counts as unknown.
const TypeRow& rowOf(const QString& type) {
  for (const TypeRow& row : kTypes) {
    if (type == row.type) return row;
  }
  return kTypes[0];
}

}  // namespace

bool TableRules::isKnownType() const { return type == rowOf(type).type; }

QList<int> TableRules::roles() const {
  QList<int> roles = rowOf(type).special;
  if (type == "UserDefined") {
    // A part that is no number becomes 0, a civilian.
    for (const QString& role : ownRoles.split(',', Qt::SkipEmptyParts)) roles.append(role.toInt());
  }
  // Also cuts a list of own roles that is longer than the table has chairs.
  roles.resize(GameTable::kSeats);  // the rest are civilians, number 0
  return roles;
}

GameTable::GameTable(GameServer& serverIn, int idIn, const TableRules& rulesIn)
    : server(serverIn), id(idIn), rules(rulesIn) {}

GameTable::~GameTable() = default;

void GameTable::welcome(Visitor& visitor) {
  visitor.table = this;
  visitor.cameAt = server.world.clock.now();
  visitors_.append(&visitor);
  if (game) game->wakeHouse();
  visitor.leaveId = server.world.newPass();
  visitor.send("OutRoomSynId", {{"outRoomSynId", visitor.leaveId}});
}

void GameTable::enter(Visitor& visitor) {
  welcome(visitor);
  visitor.send("UserJoinTable",
               {{"tableId", id}, {"tableType", rules.type}, {"isMathTableFlg", int(isMatch())}});
  if (!isMatch()) return;
  sendTickets(visitor);
  // In a match newcomers are seated at once. The test of the chair keeps somebody who comes back
  // to his seat from getting a second one.
  if (!game && chairOf(visitor) < 0) sit(*visitor.account);
}

// A running game goes on with all its players. One who leaves it by choice pays for that with points, and
// gives up his chair only if he is dead.
void GameTable::disconnected(Visitor& visitor, bool isByChoice) {
  // Removed before anything is announced, so what follows goes to those who stay.
  visitors_.removeOne(&visitor);
  visitor.table = nullptr;
  const int chair = chairOf(visitor);
  if (chair < 0) return;
  const bool plays = game && seats[chair].plays;
  if (plays) game->fates.withdrawWords(chair);
  if (plays && isByChoice) seats[chair].player->score -= kPointsForLeaving;
  // A player keeps his chair if only his connection broke or if he is still alive. The chair is
  // freed for somebody who isn't playing, and for a dead player who leaves by choice.
  if (plays && !(isByChoice && seats[chair].isDead)) return game->playerLeft(chair);
  standUp(chair);
}

void GameTable::letGo(Visitor& visitor) {
  disconnected(visitor, true);
  // He gets a new pass for entering, so a request that still shows the old one can be told apart.
  visitor.renewEnterId();
}

void GameTable::leave(Visitor& visitor) {
  letGo(visitor);
  visitor.send("UserLeaveTable", {{"tableId", id}, {"userId", visitor.account->uid}});
}

void GameTable::sendState(Visitor& visitor) {
  sendRules(visitor);
  const int viewer = chairOf(visitor);
  QStringList texts;
  for (int chair = 0; chair < kSeats; ++chair) texts.append(seatText(chair, viewer));
  const bool isOver = restUntil_ > server.world.clock.now();
  // Empty means that no match is waiting to start: it is no match, a game runs, or the table
  // rests. Otherwise "0" or "1" tells whether the start has been announced.
  const QString matchStart = isMatch() && !game && !isOver ? QString::number(startsSoon_) : QString();
  visitor.send("TableAllSeatInfo", {{"tableId", id},
                                    {"gameStart", int(game != nullptr)},
                                    {"fangZhuChairId", host},
                                    {"allSitUserInfo", texts.join(':')},
                                    {"gameStatus", game ? game->phase() : 0},
                                    {"matchStart", matchStart}});
  // Comes after the seats, which the state of the game refers to.
  if (game) game->sendState(visitor);
}

void GameTable::sendRules(Visitor& visitor) {
  const bool isHost = host >= 0 && chairOf(visitor) == host;
  visitor.send("RoomInfo", {{"tableId", id},
                            {"isMathTableFlg", int(isMatch())},
                            {"sitNeedPasswordFlag", int(!rules.password.isEmpty())},
                            {"bgId", rules.scene},
                            {"tableType", rules.type},
                            {"fastFlag", int(rules.isFast)},
                            {"lowScore", rules.lowScore},
                            {"userDefinedTable", int(rules.allowsOwnRoles)},
                            {"userDefinedShenFen", rules.ownRoles},
                            {"vipFlag", int(rules.isVip)},
                            {"ipFlag", int(rules.limitsAddresses)},
                            {"lastwordsFlag", int(rules.forbidsLastWords)},
                            {"maxGamePlayerCount", rules.maxPlayers},
                            {"passWord", isHost ? rules.password : QString()},
                            {"gameStart", int(game != nullptr)},
                            {"gameStatus", game ? game->phase() : 0}});
}

// Takes the lowest free chair. The limit is tested too, so with maxPlayers 10 the eleventh is
// refused although chairs are free. It doesn't look whether the player sits here already; the
// caller must, as enter does.
bool GameTable::sit(Player& player) {
  for (int chair = 0; chair < kSeats && seated() < rules.maxPlayers; ++chair) {
    if (seats[chair].player) continue;
    // Building the seat anew resets everything that belonged to the one before.
    seats[chair] = {.player = &player};
    if (host < 0) passHost(chair);
    sendSeat(chair);
    sendAll("PlaySitDownMCInfo", {{"tableId", id}, {"chairId", chair}});
    seatsChanged();
    votes.satDown(chair);
    return true;
  }
  return false;
}

// The chair must be taken, as its player is dereferenced at once. A bot is dismissed while the
// seat still names him.
void GameTable::standUp(int chair) {
  if (seats[chair].player->isBot) server.world.dismissBot(*seats[chair].player);
  seats[chair] = {};
  // Words from this chair or about it would otherwise be laid to whoever sits there next.
  toSay.removeIf([chair](const auto& words) { return words.first == chair || words.second.other == chair; });
  sendSeat(chair);
  if (chair == host) {
    // The lowest taken chair inherits the host's place; -1 stands for an empty table.
    const auto next = std::find_if(seats.begin(), seats.end(), [](const Seat& seat) { return seat.player; });
    passHost(next == seats.end() ? -1 : int(next - seats.begin()));
  }
  seatsChanged();
  votes.stoodUp(chair);
}

// For a visitor this counts as leaving by choice, so in a running game it costs points, and a
// living player keeps his chair. If nobody is connected for the chair, as with a bot, it is simply
// freed.
void GameTable::putOut(int chair) {
  for (Visitor* const visitor : visitors_) {
    if (chairOf(*visitor) != chair) continue;
    leave(*visitor);
    // Returning at once matters, because leave has changed the list that this loop walks.
    return visitor->tell("You have been asked to leave the room.");
  }
  standUp(chair);
}

void GameTable::passHost(int chair) {
  host = chair;
  idleSince = server.world.clock.now();
  votes.end();
  sendAll("FangZhuChairId", {{"tableId", id}, {"fangZhuChairId", host}});
  for (Visitor* const visitor : QList(visitors_))
    if (host >= 0 && chairOf(*visitor) == host) sendRules(*visitor);  // only hosts are told the password
}

void GameTable::seatsChanged() {
  sendAll("RealInSeatPlayerCount", {{"tableId", id}, {"count", seated()}});
  server.lobby()->tableChanged(*this);
}

// A match waits for a full table, other games only for the minimum of their type.
int GameTable::startMinimum() const { return isMatch() ? rules.maxPlayers : rowOf(rules.type).startMinimum; }

bool GameTable::canStart() const {
  return !game && !rules.isRest() && host >= 0 && seated() >= startMinimum() &&
         server.world.clock.now() >= restUntil_;
}

bool GameTable::isMatch() const { return rules.isMatch || id == server.world.setting("matchTable").toInt(); }

void GameTable::startSoon() {
  // Calls during the delay do nothing, so one announcement leads to one start.
  if (std::exchange(startsSoon_, true)) return;
  say("DelayStartGame", {});
  WorldTimer::later(server.world, terms::DELAY_BEFORE_MATCH, this, [this] {
    startsSoon_ = false;
    // Asked again, because players may have left during the delay.
    if (canStart()) start();
  });
}

void GameTable::start() {
  votes.end();
  toSay.clear();
  // While the constructor deals the roles, game is still null for whatever looks at this table.
  game = std::make_unique<Game>(*this);
  server.lobby()->tableChanged(*this);
}

void GameTable::endGame() {
  // The call comes from inside the Game, so it can't be destroyed here. Releasing it makes the
  // table count as without a game at once.
  game.release()->deleteLater();
  // The idle time starts only when the rest is over.
  restUntil_ = idleSince = server.world.clock.now() + terms::REST_AFTER_GAME;
  for (int chair = 0; chair < kSeats; ++chair) {
    // Read before the next line clears it. Those who are away kept their chairs through the game
    // and lose them now.
    const bool isGone = seats[chair].isAway;
    seats[chair] = {.player = seats[chair].player};
    if (isGone) standUp(chair);
  }
  server.lobby()->tableChanged(*this);
  std::vector<std::pair<Visitor*, QString>> players;  // who leaves and comes again is here for another match
  for (Visitor* const visitor : visitors_) players.emplace_back(visitor, visitor->leaveId);
  WorldTimer::later(server.world, kCurtain, this, [this, players] {
    if (game) return;
    for (Visitor* const visitor : QList(visitors_)) sendState(*visitor);
    if (!isMatch()) return;
    // A match has no second game. The players keep their passes: they may be on the way to another table.
    for (const auto& [player, leaveId] : players) {
      // These pointers may have outlived their visitors. The list is asked first, and only a
      // visitor who is still in it is dereferenced.
      if (visitors_.contains(player) && player->leaveId == leaveId) disconnected(*player);
    }
  });
}

void GameTable::changeRules(const TableRules& newRules) {
  rules = newRules;
  for (Visitor* const visitor : QList(visitors_)) sendRules(*visitor);
  server.lobby()->tableChanged(*this);
}

int GameTable::chairOf(const Player* player) const {
  for (int chair = 0; chair < kSeats; ++chair) {
    // Without the test for null, a missing player would match the first empty chair.
    if (player && seats[chair].player == player) return chair;
  }
  return -1;
}

int GameTable::seated() const {
  return int(std::count_if(seats.begin(), seats.end(), [](const Seat& seat) { return seat.player; }));
}

// Counts those without a chair who came less than 15 seconds ago: 14,999 ms still counts, 15,000
// doesn't.
int GameTable::newcomers() const {
  const qint64 before = server.world.clock.now() - kTimeToSit;
  return int(std::ranges::count_if(
      visitors_, [&](const Visitor* visitor) { return visitor->cameAt > before && chairOf(*visitor) < 0; }));
}

// The client reads these thirteen fields by position, so their order is fixed. Of the password it
// learns only whether there is one.
QString GameTable::record() const {
  return QStringList{QString::number(id),
                     rules.type,
                     QString::number(rules.isFast),
                     QString::number(rules.lowScore),
                     QString::number(!rules.password.isEmpty()),
                     QString::number(seated()),
                     QString::number(rules.maxPlayers),
                     QString::number(game != nullptr),
                     QString::number(rules.allowsOwnRoles),
                     rules.ownRoles,
                     QString::number(rules.isVip),
                     QString::number(rules.limitsAddresses),
                     QString::number(rules.forbidsLastWords)}
      .join('_');
}

void GameTable::sendAll(const QString& type, std::initializer_list<WireField> fields) {
  for (Visitor* const visitor : QList(visitors_)) visitor->send(type, fields);
}

void GameTable::say(const QString& type, const QString& fields, const Ears& ears) {
  // All who hear this message get the same mark, and the next message gets a new one.
  const int mark = newMark();
  for (Visitor* const visitor : QList(visitors_)) {
    // Without ears everybody hears it. Watchers are asked about with chair -1.
    if (ears && !ears(chairOf(*visitor))) continue;
    visitor->send(type, elements({{"tableId", id}}) + fields + elements({{"filterId", mark}}));
  }
}

void GameTable::chat(const Player& speaker, const QString& text) {
  const int chair = chairOf(&speaker);
  sendAll("PublicChatMessage", {{"tableId", id},
                                {"chairId", chair < 0 ? QString() : QString::number(chair)},
                                {"familynickname", speaker.clan},
                                {"nickname", speaker.nickname},
                                {"chat", text},
                                {"vipLevel", speaker.vipLevel},
                                {"gmflg", int(speaker.isOperator)}});
}

// The text is made for each visitor separately, as it may name the role to one and hide it from
// another.
void GameTable::sendSeat(int chair, bool onlyFigure) {
  for (Visitor* const visitor : QList(visitors_)) {
    visitor->send("OneSitUserInfo", {{"tableId", id},
                                     {"chairId", chair},
                                     {"oneSitUserInfo", seatText(chair, chairOf(*visitor))},
                                     {"updateFigure", int(onlyFigure)},
                                     {"isMathTableFlg", int(isMatch())}});
  }
}

// Sixteen fields by position, joined by semicolons; sendState joins the seats with colons, so an
// empty chair must still give its empty text to keep the later ones in place. A hidden role is -1,
// because 0 would mean a civilian.
QString GameTable::seatText(int chair, int viewer) const {
  const Seat& seat = seats[chair];
  if (!seat.player) return {};
  const Player& player = *seat.player;
  const bool isKnown = game && game->villagers.knowsRole(viewer, chair);
  const bool isGone = seat.isAway && !seat.isDead;  // the dead leave their bodies
  return QStringList{QString::number(player.uid),
                     player.clan,
                     player.nickname,
                     player.title,
                     player.figure,
                     QString::number(player.vipLevel),
                     QString::number(seat.plays),
                     QString::number(seat.magic),
                     "0",
                     QString::number(player.sex),
                     QString::number(player.score),
                     QString::number(seat.isDead),
                     QString::number(seat.deathReason),
                     QString::number(isKnown ? seat.role : -1),
                     QString::number(isGone),
                     QString::number(isGone)}
      .join(';');
}
