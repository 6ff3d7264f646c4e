/*
 * Keeps the tables of one server, tells those who see the lobby about them, and brings them to
 * life with the house's players. fill() makes the standing tables and starts a pulse, which from
 * then on looks at every table once a second. Where somebody is present, the pulse fills seats and
 * gets a game going; elsewhere it moves players at random or removes a deserted temporary table.
 * The map owns the tables, so a reference to one is good only until remove().
 */
#include "server/Lobby.h"

#include "server/Chance.h"
#include "server/Game.h"

namespace {

constexpr int kPulse = 1000, kPageSize = 50, kServiceTable = 31;
constexpr int kTablesStirred = 30;    // one in so many moves at each pulse
constexpr int kHostPatience = 60000;  // then the others may vote for a new host
const char* const kPassword = "owl";

// The number of a table picks its type in turn, so the types that stand here twice are twice as
// frequent. Table 14 takes index 4, "5.0".
const char* const kTypes[] = {"2.0", "2.0", "3.0", "3.0", "5.0", "6.0", "8.0", "9.0", "10.0", "Rest"};

TableRules rulesOf(int id) {
  TableRules rules;
  rules.type = kTypes[id % std::size(kTypes)];
  rules.scene = id % 12;
  rules.isFast = id % 9 == 4;
  // The higher bar wins where both fit: table 5 asks for 4000, while table 12 meets only the
  // second condition and asks for 300.
  rules.lowScore = id % 11 == 5 ? 4000 : id % 7 == 5 ? 300 : 0;
  rules.maxPlayers = id % 8 == 3 ? 12 : 18;
  rules.limitsAddresses = id % 13 == 6;
  rules.forbidsLastWords = id % 10 == 7;
  // The special tables replace the rules as a whole, so what was worked out above is lost and
  // unnamed fields return to their defaults.
  if (id == 2) rules = {.type = "3.0", .password = kPassword};
  if (id == 3)
    rules = {.type = "UserDefined",
             .isVip = true,
             .allowsOwnRoles = true,
             .ownRoles = joined(TableRules{.type = "3.0"}.roles())};
  if (id == kServiceTable) rules = {.type = "Rest"};
  return rules;
}

}  // namespace

// The pulse is only bound here; it doesn't run before fill().
Lobby::Lobby(GameServer& server) : server_(server), pulse_(server.world, [this] { pulse(); }) {}

Lobby::~Lobby() = default;

void Lobby::fill(int tables) {
  while (int(tables_.size()) < tables) {
    // The rules are made for the number that add() is about to give, so both must count in the
    // same way.
    GameTable& table = add(rulesOf(lastId_ + 1));
    // One table in three stays empty. The others get at most one guest less than they hold, so a
    // seat is free at first.
    const int guests = chance(3) ? chance(table.rules.maxPlayers) : 0;
    for (int guest = 0; guest < guests; ++guest) table.sit(server_.world.hireBot());
    if (table.canStart() && chance(2)) table.start();
  }
  pulse_.every(kPulse);
}

GameTable& Lobby::add(const TableRules& rules) {
  // Numbers only go up, so that of a removed table isn't given to another.
  const int id = ++lastId_;
  return *(tables_[id] = std::make_unique<GameTable>(server_, id, rules));
}

QList<GameTable*> Lobby::tables() const {
  QList<GameTable*> tables;
  for (const auto& [id, table] : tables_) tables.append(table.get());
  return tables;
}

GameTable* Lobby::table(int id) const {
  const auto found = tables_.find(id);
  return found == tables_.end() ? nullptr : found->second.get();
}

int Lobby::playerCount() const {
  int count = 0;
  for (const auto& [id, table] : tables_) count += table->seated();
  return count;
}

int Lobby::createdTables() const {
  // Matches are temporary as well, but don't use up the number of tables that players may create.
  return int(std::ranges::count_if(
      tables_, [](const auto& entry) { return entry.second->isTemporary && !entry.second->isMatch(); }));
}

GameTable& Lobby::createTable(const TableRules& rules) {
  GameTable& table = add(rules);
  table.isTemporary = true;
  tell(table, "CreateTable",
       {{"gameRoomId", server_.id()},
        {"gameRoomName", QString("SERVER %1").arg(server_.id())},
        {"createTableInfo", table.record()}});
  return table;
}

void Lobby::remove(GameTable& table) {
  // The house gets its players back and the lobby hears the number while the table still exists.
  // Erasing comes last, as it destroys the table behind the reference.
  for (const Seat& seat : table.seats)
    if (seat.player && seat.player->isBot) server_.world.dismissBot(*seat.player);
  tell(table, "DeleteTable", {{"gameRoomId", server_.id()}, {"tableId", table.id}});
  tables_.erase(table.id);
}

void Lobby::sendTables(Visitor& visitor) const {
  QList<GameTable*> listed = tables();
  listed.removeIf([](const GameTable* table) { return table->isMatch(); });
  // Clients compare this with the VIP tables that they see.
  const auto vipTables = std::ranges::count_if(listed, [](const auto* table) { return table->rules.isVip; });
  // The tables that may still be created are added to the VIP tables in sight: with 4 of those,
  // and 3 created where 10 are allowed, the client gets 11 and finds room for 7.
  const int mostVipTables = int(vipTables) + kMostCreated - createdTables();
  QStringList records;
  for (const GameTable* const table : listed) {
    records.append(table->record());
    const bool isLast = table == listed.last();
    // A page goes out when it is full or the list ends: 120 tables make 50, 50 and 20, and only
    // the last carries the mark.
    if (!isLast && records.size() < kPageSize) continue;
    visitor.send("TeamTableInfo", {{"gameRoomId", server_.id()},
                                   {"gameRoomName", QString("SERVER %1").arg(server_.id())},
                                   {"createtablemaxcount", mostVipTables},
                                   {"allTableInfo", records.join(';')},
                                   {"lastOne", int(isLast)}});
    records.clear();
  }
}

void Lobby::tableChanged(const GameTable& table) {
  tell(table, "OneTableInfo",
       {{"gameRoomId", server_.id()}, {"tableId", table.id}, {"tableInfo", table.record()}});
}

// Matches are not listed: the way there is a ticket.
void Lobby::tell(const GameTable& table, const QString& type, std::initializer_list<WireField> fields) const {
  if (table.isMatch()) return;
  for (Visitor* const visitor : server_.visitors())
    if (visitor->seesLobby) visitor->send(type, fields);
}

void Lobby::pulse() {
  // Removing erases from the map that the loop walks through, so it waits until the loop is over.
  std::vector<GameTable*> deserted;
  for (const auto& [id, table] : tables_) {
    if (!table->visitors().isEmpty()) {
      keepCompany(*table);
    } else if (table->isTemporary && !table->game) {
      deserted.push_back(table.get());
    } else if (chance(kTablesStirred) == 0) {
      stir(*table);
    }
  }
  for (GameTable* const table : deserted) remove(*table);
}

// Where people are, the house's players fill the seats that a game needs, and a host of theirs starts it, but
// not before newcomers could sit down. An empty table they leave to whoever has come, who may want to be its
// host.
void Lobby::keepCompany(GameTable& table) {
  if (table.game || table.rules.isRest() || table.seated() == 0) return;
  const int newcomers = table.newcomers(), free = table.rules.maxPlayers - table.seated();
  const int company = server_.world.setting("company").toInt();
  // One player comes at each pulse, and a seat is kept free for every newcomer. With a minimum of
  // 6 and a company of 3, they stop coming once nine sit.
  if (free > newcomers && table.seated() < table.startMinimum() + company) {
    table.sit(server_.world.hireBot());
  } else if (newcomers > 0 && free > 0) {
    return;
  } else if (table.isMatch()) {
    if (table.canStart()) table.startSoon();
  } else if (table.canStart() && table.seats[table.host].player->isBot) {
    table.start();
  } else if (table.canStart() && server_.world.clock.now() - table.idleSince > kHostPatience) {
    table.votes.askForNewHost();
  }
}

void Lobby::stir(GameTable& table) {
  if (table.game || table.rules.isMatch) return;
  if (table.canStart() && chance(2)) {
    table.start();
  } else if (table.seated() < table.rules.maxPlayers && chance(5) < 3) {
    table.sit(server_.world.hireBot());
  } else if (table.seated() > 0) {
    // From a random chair the search goes on to the next one taken, from 17 back to 0. It ends
    // because somebody is seated.
    int chair = chance(GameTable::kSeats);
    while (!table.seats[chair].player) chair = (chair + 1) % GameTable::kSeats;
    table.standUp(chair);
  }
}
