#pragma once
#include <deque>
#include <optional>

#include "widgets/MessageTextUI.h"
#include "widgets/ShieldUI.h"

// All that comes to the player by itself, one after another: proposals and their answers, invitations, votes,
// cards of what he has achieved, news. A letter opens on top of everything when he has nothing else to do or
// to read, or two seconds after that, and is over when its form takes itself off. If a game needs him before
// the letter is over, it comes again; what passes also when there is something else to read, or the player
// types. Raises "ShowLetter" when the owner is to put them on top.
class Letters : public Sprite {
 public:
  enum Kind {  // in this order they come
    Urgent,    // waits for games alone
    ToAnswer,
    Passing,  // cards and news, whose forms take no touches
  };
  struct Letter {
    Sprite* form;  // must live as long as all letters
    Kind kind = ToAnswer;
    QString text = {};                    // of two with the same one on the same form, only one comes
    std::function<void()> write = [] {};  // onto the form, as it opens
    std::function<bool()> mustWait = [] { return false; };  // for more than a game; others go before it
  };
  std::function<bool()> mustWait = [] { return false; };  // for a game; asked again and again

  void send(const Letter& letter);
  void tell(const QString& words);  // that float by
  // All on this form, or the one with this text. False: they are over.
  bool takeBack(const Sprite& form, const std::optional<QString>& text = {});
  bool takeBackWords(const QString& words) { return takeBack(words_, words); }

 private:
  void look();
  void putOnTop();
  void openNext();
  void close();
  bool isHeldUp(const Letter& letter);
  bool isTyping();

  std::deque<Letter> letters_;
  bool isOpen_ = false;  // the first one
  qint64 free_ = 0;      // when he is ready for another
  std::pair<QString, QRectF> typed_;
  qint64 typedAt_ = std::numeric_limits<int>::min();
  MessageTextUI words_;
  ShieldUI shield_;
  Timer looking_{[this] { look(); }};
};
