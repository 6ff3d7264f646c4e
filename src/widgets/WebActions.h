#pragma once
// What a screen asks of the web server, in the name of the signed-in player:
//
//   web_.send("GetMirbMailGoods", {mail.id}, [this](const XmlNode& answer) { claimed(answer); },
//             {.failed = [this] { offerAgain(); }, .wait = "Searching..."});
//
// Any number of actions run side by side. Each ends in exactly one of the two calls, unless it is given up or
// its owner ends before: then nobody is called. Whoever is called may send the next or end this object.
#include <list>
#include <map>
#include <optional>

#include "platform/core/Event.h"
#include "platform/core/Http.h"
#include "platform/core/Xml.h"
#include "rules/Waiting.h"
#include "rules/util/Characters.h"

class Sprite;

// How an action ends, where the usual end does not do.
struct WebTerms {
  std::function<void()> failed = {};        // no answer came, or none that makes sense
  QString failure = Characters::NO_ANSWER;  // floats then; "" for silence
  // The element whose values come back, from the outermost one: "root", or "r/MailInfo". An answer without
  // it, or with nothing in it, makes no sense. Where nobody reads the answer it is "", and nothing may come.
  QString root = QStringLiteral("r");
  bool mayBeEmpty = false;  // but for this one, where nothing is an answer too
  // What one tap pays or claims: nothing is sent while the last one is unanswered, for the second half of a
  // double tap, which a quick server has answered in between, or before a failure can be read.
  bool isOnce = false;
  std::optional<QString> wait = {};  // the wait form covers the screen with this text until the end
  Sprite* reader = nullptr;  // who only wants to show the answer: given up once this has left the screen
};

class WebActions {
 public:
  using Answered = std::function<void(const XmlNode& answer)>;

  // The values follow the player's name and password.
  void send(const QString& action, const QStringList& values, Answered answered, WebTerms terms = {});
  // For an action that wants another body.
  void sendBody(const QString& action, const QString& body, Answered answered, WebTerms terms = {});
  // The usual form of one: elements a, b, c ... with these values.
  static QString body(const QStringList& values, const QString& outer = "r", const QString& inner = "i");

  // A refusal floats by in the server's words, or stands in a dialog; one without any reads like no answer.
  static void showRefusal(const QString& words);
  static void promptRefusal(const QString& words);
  // What an answer says besides, if it does: finished achievements and quests.
  static void tellCompletions(Notifier& screen, const XmlNode& answer);

  bool isRunning() const { return !running_.empty(); }
  bool isRunning(const QString& action) const;
  bool isResting(const QString& action) const;  // since a failure of it can't have been read yet
  void giveUp(const QString& action);

 private:
  struct Running {
    QString action;
    HttpRequest request;
    Waiting wait;
    Notifier reading;  // listens to the reader
  };

  std::list<Running> running_;
  std::map<QString, qint64> rests_;  // until when nobody means to send the same again
};
