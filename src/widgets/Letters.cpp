#include "widgets/Letters.h"

#include "widgets/PublicCommonUICollection.h"

namespace {
constexpr size_t kMost = 100;  // whatever a server sends
constexpr int kLook = 100;
constexpr int kBreath = 2000;  // the next game may begin right after the wait for it
constexpr int kSurprise = 600;

bool isPassing(const Letters::Letter& letter) { return !letter.form->takesTouches(); }
}  // namespace

void Letters::send(const Letter& letter) {
  look();  // the last one may just have been answered
  const auto isSame = [&](const Letter& other) {
    return other.form == letter.form && other.text == letter.text;
  };
  if (letters_.size() >= kMost || std::ranges::any_of(letters_, isSame)) return;
  const auto waiting = letters_.begin() + isOpen_;
  letters_.insert(isPassing(letter) ? letters_.end() : std::find_if(waiting, letters_.end(), isPassing),
                  letter);
  looking_.every(kLook);
  look();
}

void Letters::tell(const QString& words) {
  send({.form = &words_, .text = words, .write = [=, this] { words_.setMessage(words); }});
}

bool Letters::takeBack(const Sprite& form, const std::optional<QString>& text) {
  const auto isMeant = [&](const Letter& letter) {
    return letter.form == &form && (!text || letter.text == text);
  };
  if (isOpen_ && isMeant(letters_.front())) close();
  return std::erase_if(letters_, isMeant) > 0;
}

void Letters::look() {
  const bool isNeeded = mustWait(), isReading = PublicCommonUICollection::isReading();
  if (isNeeded || isReading) free_ = Clock::now() + kBreath;
  if (isOpen_) {
    const bool isOver = !has(*letters_.front().form);
    if (isOver || isNeeded || (isReading && isPassing(letters_.front()))) close();
    if (isOver) letters_.pop_front();
  }
  if (letters_.empty()) return looking_.stop();
  if (!isOpen_ && Clock::now() >= free_) return open();
  if (isOpen_ && isPassing(letters_.front()) && parent() && parent()->children().back() != this)
    raise("ShowLetter");  // above what has been opened meanwhile
}

void Letters::open() {
  isOpen_ = true;
  letters_.front().write();
  add(*letters_.front().form);
  shield();
  raise("ShowLetter");
}

void Letters::close() {
  isOpen_ = false;
  remove(*letters_.front().form);
  shield();
}

// No tap that was meant for something else answers a letter that has just come, and none that was meant for a
// letter reaches what lies below once it has gone.
void Letters::shield() {
  if (isPassing(letters_.front())) return;
  const Sprite& form = *letters_.front().form;
  shield_.clear();
  shield_.fillRect(form.bounds().translated(form.x(), form.y()), Qt::black);
  add(shield_);
  unshielding_.once(kSurprise);
}
