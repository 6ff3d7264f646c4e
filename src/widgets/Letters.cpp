#include "widgets/Letters.h"

namespace {
constexpr size_t kMost = 100;  // whatever a server sends
constexpr int kLook = 100;
constexpr int kBreath = 2000;  // the next game may begin right after the wait for it
constexpr int kSurprise = 600;
}  // namespace

Letters::Letters() : busy_(0) { shield_.setAlpha(0); }

void Letters::send(const Letter& letter) {
  if (!looking_.isRunning()) busy_ = Clock::now() - kBreath;  // nobody has looked meanwhile
  look();
  const auto isSame = [&](const Letter& other) {
    return other.form == letter.form && other.text == letter.text;
  };
  const auto isPassing = [](const Letter& other) { return !other.form->takesTouches(); };
  if (waiting_.size() >= kMost || (open_ && isSame(*open_)) || std::ranges::any_of(waiting_, isSame)) return;
  waiting_.insert(isPassing(letter) ? waiting_.end() : std::ranges::find_if(waiting_, isPassing), letter);
  looking_.every(kLook);
  look();
}

void Letters::tell(const QString& words) {
  send({.form = &words_, .text = words, .write = [=, this] { words_.setMessage(words); }});
}

void Letters::takeBack(Sprite& form) {
  std::erase_if(waiting_, [&](const Letter& letter) { return letter.form == &form; });
  remove(form);
}

bool Letters::takeBackWords(const QString& words) {
  return std::erase_if(waiting_, [&](const Letter& letter) {
           return letter.form == &words_ && letter.text == words;
         }) > 0;
}

void Letters::look() {
  const qint64 now = Clock::now();
  if (mustWait()) busy_ = now;
  const bool isFree = now >= busy_ + kBreath;
  if (open_ && !has(*open_->form)) close();  // it is answered, or over
  if (open_ && !isFree) {
    waiting_.push_front(*open_);
    close();
  }
  if (open_ && !open_->form->takesTouches() && parent() && parent()->children().back() != this)
    raise("ShowLetter");  // above what has been opened meanwhile
  if (!open_ && waiting_.empty()) return looking_.stop();
  if (open_ || !isFree) return;
  open_ = waiting_.front();
  waiting_.pop_front();
  open_->write();
  add(*open_->form);
  shield();
  raise("ShowLetter");
}

void Letters::close() {
  remove(*open_->form);
  shield();
  open_.reset();
}

// No tap that was meant for something else answers a letter that has just come, and none that was meant for a
// letter reaches what lies below once it has gone.
void Letters::shield() {
  if (!open_->form->takesTouches()) return;
  const Sprite& form = *open_->form;
  shield_.clear();
  shield_.fillRect(form.bounds().translated(form.x(), form.y()), Qt::black);
  add(shield_);
  unshielding_.once(kSurprise);
}
