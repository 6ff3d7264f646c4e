#pragma once
// The tables of one game server. The house's players come, start games and go, so that something is always
// moving.
#include <map>
#include <memory>

#include "server/GameTable.h"

class Lobby : public QObject {
 public:
  static constexpr int kMostCreated = 3;  // tables that players have made

  explicit Lobby(GameServer& server);
  ~Lobby() override;

  void fill(int tables);
  GameTable* table(int id) const;
  QList<GameTable*> tables() const;
  int playerCount() const;
  int createdTables() const;  // by players
  GameTable& createTable(const TableRules& rules);

  void sendTables(Visitor& visitor) const;
  void tableChanged(const GameTable& table);

 private:
  GameTable& add(const TableRules& rules);
  void tell(const GameTable& table, const QString& type, std::initializer_list<WireField> fields) const;
  void pulse();
  void keepCompany(GameTable& table);
  void stir(GameTable& table);
  void remove(GameTable& table);

  GameServer& server_;
  std::map<int, std::unique_ptr<GameTable>> tables_;
  WorldTimer pulse_;
  int lastId_ = 0;
};
