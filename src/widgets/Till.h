#pragma once
// The player's till: whatever changes what he has goes through it, one payment at a time, whichever screen it
// comes from. Screens pay by `WebActions::pay`.
//
// The next payment waits for the answer to the one before. If none comes, the server may have done it all the
// same: the till looks up what the player has, as long as that takes, writes it into his record and tells
// him. Until he has read it nothing else is paid, and what waited is dropped.
#include <deque>
#include <optional>

#include "platform/core/Clock.h"
#include "platform/core/Event.h"
#include "platform/core/Http.h"
#include "rules/Waiting.h"

class Sprite;
class UserEntity;
class WebActions;
struct XmlNode;

class Till {
 public:
  // Raised on the player's record once that is true again. Who shows more than it holds looks, too.
  static constexpr QLatin1String kLookedUp{"PlayerLookedUpEvent"};

  struct Payment {
    QString action, body;
    Weak<WebActions> payer;
    Weak<Sprite> screen;  // where he has tapped; none if that is no part of it
    std::optional<Waiting> wait;
    QString words;                                           // he reads them when it takes long
    std::function<bool(const QByteArray& answer)> answered;  // false: it makes no sense
    std::function<void()> failed;
    std::function<void()> again;                   // in place of sending it, if it had to wait
    QString key() const { return action + body; }  // of the same wish
  };

  explicit Till(UserEntity& player) : player_(player) {}
  static Till& here();  // the signed-in player's; it ends with his record

  // Whether it is going to be paid, and `answered` or `failed` follows. If not, the player has read why, or
  // he has just paid the same.
  bool pay(Payment payment);
  bool isPaying() const { return !payments_.empty(); }
  bool isPaying(const WebActions& payer) const;
  void lookUp();  // another server may have taken something without being heard
  void close();   // he signs out

 private:
  struct Belongings {
    double diamonds, gold;
    QString vipDays, figure;
    bool operator==(const Belongings&) const = default;
  };
  Belongings belongings() const;

  void send();
  void end(const QByteArray& answer);
  void goOn();
  void remind();
  void look();
  void lookAgain();
  void found(const XmlNode& info);
  void tell(const Belongings& known, bool isLost);

  UserEntity& player_;
  std::deque<Payment> payments_;     // the first is on its way
  std::deque<Payment> lost_;         // that one and those behind it, until the truth is known
  Belongings before_ = {};           // the payment on its way
  std::optional<Belongings> known_;  // to the player, since when something may have happened without a word
  QString last_, news_;
  qint64 tapped_ = 0, sent_ = 0, looked_ = 0, told_ = 0;
  int pause_ = 0;
  HttpRequest paying_, looking_;
  Timer reminding_{[this] { remind(); }}, nextLook_{[this] { look(); }};
};
