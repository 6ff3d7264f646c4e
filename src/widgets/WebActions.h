#pragma once
// What a screen wants of the web server, in the name of the signed-in player. There are two ways:
//
//   web_.ask("GetMirbMailByPage", {page}, [this](const XmlNode& mails) { show(mails); });
//   web_.pay("UserBuyChest", {type}, bought, {.subject = "the chest"});
//
// `ask` is for whatever may be asked twice: what a screen shows, and marks such as "read". A newer question
// takes the place of an older one, and the answer is wanted only as long as the screen is there. Who wants
// none at all has it done wherever the player goes.
//
// `pay` is for whatever changes what the player has: he buys, claims, gives, draws. It goes through his till,
// once, and is answered wherever he has gone meanwhile. What this screen asks at the same time it asks anew
// afterwards, so it ends with what is true.
//
// Whoever is called may go on with the next or end this object.
#include <QStringList>
#include <list>

#include "platform/core/Xml.h"
#include "rules/util/Characters.h"
#include "widgets/Till.h"

struct AskOptions {
  std::function<void()> failed = {};        // no answer came, or none that makes sense
  QString failure = Characters::NO_ANSWER;  // floats then; "" for silence
  // The element whose values come back, from the outermost one: "root", or "r/MailInfo". An answer without
  // it, or with nothing in it, makes no sense.
  QString root = QStringLiteral("r");
  bool mayBeEmpty = false;           // but for this one, where nothing is an answer too
  std::optional<QString> wait = {};  // the wait form covers the screen with this text until the end
  bool isCounted = false;  // later payments change it bit by bit, so it is shown anew if one was on its way
};

// What a payment is about, for the news of a lost answer: "the tickets". None goes without.
struct Subject {
  constexpr Subject(const char* wordsIn) : words(wordsIn) {}
  const char* words;
};

struct PayOptions {
  Subject subject;
  // No answer came, or it still waited when the player left the screen. He is told: show the screen anew.
  std::function<void()> failed = {};
  QString root = QStringLiteral("r");
  std::optional<QString> wait = {};
  // What the player has confirmed, from there on. For what may be or cost something else after another
  // payment: if it had to wait for one, this follows in its place.
  std::function<void()> again = {};
};

class WebActions : public Notifier {
 public:
  using Answered = std::function<void(const XmlNode& answer)>;

  explicit WebActions(Sprite* screen = nullptr);  // without one the answers are always wanted

  // The values follow the player's name and password.
  void ask(const QString& action, const QStringList& values, Answered answered = {}, AskOptions options = {});
  bool pay(const QString& action, const QStringList& values, Answered answered, PayOptions options);
  // For an action that wants another body.
  void askBody(const QString& action, const QString& body, Answered answered, AskOptions options = {});
  // Whether one of the two calls follows. If not, the player has read why, or has just paid the same.
  bool payBody(const QString& action, const QString& body, Answered answered, PayOptions options);
  // The usual form of one: elements a, b, c ... with these values.
  static QString body(const QStringList& values, const QString& outer = "r", const QString& inner = "i");
  // The same, where the player comes first.
  enum Player { kNobody, kByUid, kByPassword };
  static QString body(Player player, const QStringList& values = {}, const QString& outer = "r",
                      const QString& inner = "i");

  // A refusal floats by in the server's words, or stands in a dialog; one without any reads like no answer.
  static void showRefusal(const QString& words);
  static void promptRefusal(const QString& words);
  // What an answer says besides, if it does: finished achievements and quests.
  static void tellCompletions(Notifier& screen, const XmlNode& answer);

  bool isAsking(const QString& action, const QString& body = {}) const;  // none: any
  void giveUp(const QString& action);
  bool isPaying() const { return Till::here().isPaying(*this); }
  bool isRunning() const { return isPaying() || !asked_.empty(); }

 private:
  struct Asked {
    QString action, body;
    Answered answered;
    AskOptions options;
    Waiting wait = {};
    HttpRequest request = {};
  };
  using Place = std::list<Asked>::iterator;
  Place note(const QString& action, const QString& body, Answered answered, AskOptions options);
  void post(Place asked);
  void end(Place asked, const std::optional<QByteArray>& bytes);  // none: the connection failed
  void askAnew();
  bool awaitsAnswers() const;

  Weak<Sprite> screen_;
  std::list<Asked> asked_;  // and what is to be asked anew
  bool isStale_ = false;  // a payment got lost, and the screen shows what was before it until all these come
};
