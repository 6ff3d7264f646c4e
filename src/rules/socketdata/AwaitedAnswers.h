#pragma once
// What a server was asked for over a connection and has not answered yet. An answer is the next message of
// its type. After half a minute without one the player reads so, and whoever asked goes on:
//
//   seat_.gameSocket.send(request);
//   awaited_.await("UserJoinTable", {.wait = "Entering Room..."});
//
// The owner hands over every message that arrives.
#include <map>
#include <optional>

#include "rules/Waiting.h"
#include "rules/socketdata/ServerConnection.h"
#include "rules/socketdata/ServerMessage.h"
#include "rules/util/Characters.h"

// How the wait for an answer ends, where the usual end does not do.
struct AnswerOptions {
  std::function<void()> failed = {};        // none came in time
  QString failure = Characters::NO_ANSWER;  // the player reads it then; "" for silence
  std::optional<QString> wait = {};         // the waiting form covers the screen with this text until the end
  std::pair<const char*, QString> has = {};  // a field and its value, where others get such messages too
  bool mustCome = false;                     // whatever the server refuses meanwhile
};

class AwaitedAnswers {
 public:
  // Lets the player read what is wrong.
  explicit AwaitedAnswers(std::function<void(const QString& words)> tell) : tell_(std::move(tell)) {}

  void await(const QString& answer, AnswerOptions options = {});  // who asks again waits no longer for that
  bool isAwaited(const QString& answer) const { return awaited_.contains(answer); }

  // These two end the wait for an answer. The waiting form stands as long as the result, so that it does not
  // flicker when the next wait follows.
  Waiting hear(const ServerMessage& message);
  Waiting settle(const QString& answer);  // it has come in another way
  void refuse();                          // the server has said why nothing comes of it
  void clear() { awaited_.clear(); }

 private:
  struct Awaited {
    explicit Awaited(std::function<void()> noAnswer) : patience(std::move(noAnswer)) {}
    AnswerOptions options;
    Waiting waiting;
    Timer patience;
  };
  void giveUp(const QString& answer);

  std::function<void(const QString&)> tell_;
  std::map<QString, Awaited> awaited_;
};
