#pragma once
#include <deque>
#include <optional>

#include "widgets/MessageTextUI.h"
#include "widgets/TransparentShelterUI.h"

// All that comes to the player by itself, one after another: proposals and their answers, invitations, votes,
// cards of what he has achieved, news. A letter opens on top of everything once nothing else has needed him
// for two seconds, and is open until its form takes itself off. If something needs him before that, it comes
// again. Raises "ShowLetter" when the owner is to put them on top.
class Letters : public Sprite {
 public:
  struct Letter {
    Sprite* form;                         // one that takes no touches lets others go first
    QString text = {};                    // of two with the same one on the same form, only one comes
    std::function<void()> write = [] {};  // onto the form, as it opens
  };
  Letters();
  std::function<bool()> mustWait = [] { return false; };  // asked all the time, so nobody has to tell

  void send(const Letter& letter);
  void tell(const QString& words);  // that float by
  void takeBack(Sprite& form);
  bool takeBackWords(const QString& words);  // false: he has read them

 private:
  void look();
  void close();
  void shield();

  std::deque<Letter> waiting_;
  std::optional<Letter> open_;
  qint64 busy_;  // when something else last needed him
  MessageTextUI words_;
  TransparentShelterUI shield_;
  Timer looking_{[this] { look(); }}, unshielding_{[this] { remove(shield_); }};
};
