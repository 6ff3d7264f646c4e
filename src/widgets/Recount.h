#pragma once
// Counts anew what the player has, when something may have happened to it without a word: it asks the web
// server for as long as that takes and writes the answer into his record.
#include <optional>

#include "platform/core/Clock.h"
#include "platform/core/Http.h"

class UserEntity;

class Recount {
 public:
  struct Belongings {
    double diamonds, gold;
    QString vipDays, figure;
    bool operator==(const Belongings&) const = default;
  };
  using Found = std::function<void(const Belongings& known)>;  // what the player knew of until now

  Recount(UserEntity& player, std::function<bool()> isPaying, Found found);

  Belongings belongings() const;        // by his record
  void begin(const Belongings& known);  // since then something may have happened
  bool isRunning() const { return bool(known_); }
  void know();            // the player has been shown what he has now
  void hurry();           // the player won't wait, or the server answers again
  void check(int pause);  // later; found only if there is something new
  void stop();

 private:
  void look();
  void lookAfter(int pause);

  UserEntity& player_;
  const std::function<bool()> isPaying_;
  const Found found_;
  std::optional<Belongings> known_;
  qint64 looked_ = 0;
  int pause_ = 0, patience_ = 0, overtaken_ = 0;
  HttpRequest looking_;
  Timer nextLook_{[this] { look(); }};
};
