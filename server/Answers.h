#pragma once
// What the servers answer. Each feature has a file of its own that ends in tables from path or message type
// to the function that answers it:
//
//   const WebAnswers kAnswers{{"/web/GetNews.do", news}, ...};
//   const GameAnswers kGameAnswers(GameAnswers::kGame, {{"ReadNews", readNews}, ...});
//
// A table enters itself; nothing else needs to know of the file.
#include <algorithm>
#include <initializer_list>
#include <utility>

#include "server/GameServer.h"
#include "server/WebServer.h"
#include "server/World.h"

inline constexpr char kWrongPassword[] = "The username or password is wrong.";

// Which part of a list a request asks for, or the nearest one that there is.
struct Page {
  Page(qsizetype items, int size, int wanted)
      : count(int(items / size) + int(items % size > 0)),
        number(std::clamp(wanted, 1, std::max(1, count))),
        begin((number - 1) * size),
        end(std::min(int(items), begin + size)) {}
  int count, number;  // of pages, and of this one, from 1
  int begin, end;     // its items
};

class WebAnswers {
 public:
  using Answer = WebAnswer (*)(World& world, const WebRequest& request);

  WebAnswers(std::initializer_list<std::pair<const char*, Answer>> answers);
  static WebAnswer find(World& world, const WebRequest& request);
};

// Messages of signed-in players, on the game servers, the common server or both.
class GameAnswers {
 public:
  using Answer = void (*)(Visitor& visitor, const WireMessage& message);
  static constexpr int kGame = 1, kCommon = 2, kBoth = kGame | kCommon;

  GameAnswers(int servers, std::initializer_list<std::pair<const char*, Answer>> answers);
  static Answer find(bool onCommonServer, const QString& type);
};
