/*
 * Collects the payments announced through Question::all while a form is on the screen, and shows a
 * copy of them to the code that follows a yes.
 */
#include "widgets/Question.h"

#include <QScopeGuard>

Question::Question(Sprite& form) {
  form.listen(kCameOnScreen, this, [this] {
    paid_.clear();
    // This listener is also what isOpen() looks for, so it has to go when the form leaves the
    // screen.
    all.listen(this, [this](const PaidEvent& event) { paid_ << event.payment; });
    all.raise(kCame);
  });
  form.listen(kWentOffScreen, this, [this] {
    all.unlisten(PaidEvent::kType, this);
    all.raise(kWent);
  });
}

void Question::follow(const std::function<void()>& yes) const {
  const QSet<QString> paid = paid_;  // the yes may put the next question
  // Puts the former pointer back even if the yes throws. Declared after `paid`, the guard runs
  // before that copy is destroyed, so the pointer doesn't outlive it, and a yes within another
  // gives the outer set back.
  const auto end = qScopeGuard([before = std::exchange(paidBeforeYes_, &paid)] { paidBeforeYes_ = before; });
  yes();
}
