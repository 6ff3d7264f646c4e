#pragma once
// The player's till: whatever changes what he has goes through it, one payment at a time, whichever screen it
// comes from. Screens pay by `WebActions::pay`.
//
// The next payment waits for the answer to the one before. If none comes, the server may have done it all the
// same: the till has a `Recount` find out what the player has, and tells him what has changed. What waited is
// dropped, and nothing else is paid until he has been told.
#include <deque>

#include "platform/core/Event.h"
#include "rules/Waiting.h"
#include "widgets/Recount.h"

class Sprite;

class Till : public Notifier {
 public:
  // Raised on the player's record once that is true again. A screen that shows more than it
  // holds asks the server, too.
  static constexpr QLatin1String kLookedUp{"PlayerLookedUpEvent"};

  struct Payment {
    QString action, body, subject;
    Weak<Notifier> payer;
    Weak<Sprite> screen;          // where he has tapped; none if that is no part of it
    std::optional<QString> wait;  // while it is on its way, the waiting form covers the screen with this
    std::function<bool(const QByteArray& answer)> answered;  // false: it makes no sense
    std::function<void()> failed;
    std::function<void()> again;                   // in place of sending it, if it had to wait
    QString key() const { return action + body; }  // of the same wish
  };

  explicit Till(UserEntity& player);
  static Till& here();  // the signed-in player's; it ends with his record

  // Whether it is going to be paid, and `answered` or `failed` follows. If not, the player has read why, or
  // he has just paid the same.
  bool pay(Payment payment);
  bool isPaying() const { return paying_.isRunning(); }
  bool isPaying(const Notifier& payer) const;
  void lookUp();      // another server may have taken something without being heard
  void hearServer();  // it answers, so what became of a lost payment can be known at once
  QString close();    // he signs out; what he has not been told of a payment

 private:
  using Belongings = Recount::Belongings;

  void send();
  void remind();
  void end(const QByteArray& answer);
  void goOn();
  void found(const Belongings& known);
  void say(const QString& words);  // until there is more to say, or it is no longer true
  void takeBackWords();

  UserEntity& player_;
  std::deque<Payment> payments_;  // the first is on its way, or lost
  bool isLost_ = false;           // until the truth is known
  Belongings before_ = {};        // the payment on its way
  QString last_, said_, news_;
  qint64 tapped_ = 0, quietUntil_ = 0;  // the last one; until then another tap is the same one
  bool isImpatient_ = false;            // he has tapped on while that was on its way
  HttpRequest paying_;
  Waiting waiting_;
  Timer reminding_{[this] { remind(); }};
  Recount recount_{player_, [this] { return isPaying(); }, [this](const Belongings& known) { found(known); }};
};
