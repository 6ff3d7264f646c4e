#include "widgets/Letters.h"

#include "widgets/PublicCommonUICollection.h"

namespace {
constexpr size_t kMost = 100;  // whatever a server sends
constexpr int kLook = 100;
constexpr int kBreath = 2000;  // the next game may begin right after the wait for it
constexpr int kThinking = 10'000;
}  // namespace

void Letters::send(const Letter& letter) {
  look();  // the last one may just have been answered
  const auto isSame = [&](const Letter& other) {
    return other.form == letter.form && other.text == letter.text;
  };
  if (letters_.size() >= kMost || std::ranges::any_of(letters_, isSame)) return;
  if (letter.kind == Urgent && isOpen_ && letters_.front().kind == Passing) close();  // that comes again
  letters_.push_back(letter);
  looking_.every(kLook);
  look();
}

void Letters::tell(const QString& words) {
  send({.form = &words_, .kind = Passing, .text = words, .write = [=, this] { words_.setMessage(words); }});
}

bool Letters::takeBack(const Sprite& form, const std::optional<QString>& text) {
  look();  // it may just have been read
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
    const Letter& letter = letters_.front();
    const bool isOver = !has(*letter.form);
    if (isOver || isNeeded || isHeldUp(letter) || (isReading && letter.kind == Passing)) close();
    if (isOver) letters_.pop_front();
  }
  if (letters_.empty()) return looking_.stop();
  if (!isOpen_ && !isNeeded) return openNext();
  if (isOpen_ && letters_.front().kind == Passing) putOnTop();  // above what has been opened meanwhile
}

void Letters::putOnTop() {
  if (!parent() || parent()->children().back() != this) raise("ShowLetter");
}

// Cards and news cover nothing that the player types. What he has to answer does not wait for that: a vote
// would be over before he has done with chatting.
bool Letters::isHeldUp(const Letter& letter) {
  return letter.mustWait() || (letter.kind == Passing && isTyping());
}

// A text counts until the player has left it alone for a while: on a desktop the chat keeps the cursor. While
// a keyboard still composes a word, only the cursor moves.
bool Letters::isTyping() {
  const Typist* const typist = stage() ? stage()->focus() : nullptr;
  const QString text = typist ? typist->composing(Qt::ImSurroundingText).toString() : QString();
  const QRectF cursor = typist ? typist->composing(Qt::ImCursorRectangle).toRectF() : QRectF();
  if (std::exchange(typed_, {text, cursor}) != std::pair(text, cursor)) typedAt_ = Clock::now();
  return Clock::now() < typedAt_ + (text.isEmpty() ? kBreath : kThinking);
}

// By its kind, then by its age.
void Letters::openNext() {
  const bool isFree = Clock::now() >= free_;
  if (isFree) putOnTop();  // where it can know whether he types
  std::ranges::stable_sort(letters_, {}, &Letter::kind);
  const auto next = std::ranges::find_if(
      letters_, [&](const Letter& letter) { return (isFree || letter.kind == Urgent) && !isHeldUp(letter); });
  if (next == letters_.end()) return;
  std::rotate(letters_.begin(), next, next + 1);
  putOnTop();
  isOpen_ = true;
  letters_.front().write();
  add(*letters_.front().form);
  letters_.front().form->ignoreHastyTaps();
}

void Letters::close() {
  isOpen_ = false;
  Sprite& form = *letters_.front().form;
  if (!has(form)) return;  // the player has closed it
  remove(form);
  if (letters_.front().kind != Passing) shield_.replace(form, *this);
}
