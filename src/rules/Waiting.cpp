/*
 * Keeps the words of the running waits in a list, the latest at the back; the form is told when
 * one begins and when the latest ends.
 */
#include "rules/Waiting.h"

#include <list>

namespace {
struct Waits {
  Waiting::Form form;
  std::list<QString> words = {};

  void show(bool isNew) const {
    if (form) form(words.empty() ? nullptr : &words.back(), isNew);
  }
};
std::shared_ptr<Waits> current = std::make_shared<Waits>();
}  // namespace

Waiting::Waiting(const QString& words) {
  const auto waits = current;
  const auto own = waits->words.insert(waits->words.end(), words);
  // A shared_ptr runs its deleter even for a null pointer, once the last copy goes. The captured
  // waits keep the list and its form alive after showOn has put a new one in place.
  end_ = std::shared_ptr<void>(nullptr, [waits, own](void*) {
    // Must be asked before erase, which makes the iterator invalid. The end of an older wait
    // changes nothing on the screen.
    const bool wasLatest = std::next(own) == waits->words.end();
    waits->words.erase(own);
    if (wasLatest) waits->show(false);
  });
  waits->show(true);
}

void Waiting::showOn(Form form) { current = std::make_shared<Waits>(Waits{std::move(form)}); }
