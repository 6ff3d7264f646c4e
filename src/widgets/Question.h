#pragma once
// Of a form that asks the player before he pays. His yes pays nothing that has been paid since the form came
// on the screen: he could not know that.
#include <QSet>

#include "platform/core/TypedEvent.h"
#include "platform/view/Sprite.h"

struct PaidFields {
  QString payment;  // its key; also of one whose answer got lost
};
using PaidEvent = TypedEvent<"PaidEvent", PaidFields>;

class Question : public Notifier {
 public:
  explicit Question(Sprite& form);
  void follow(const std::function<void()>& yes) const;

  static inline Notifier all;  // raises these two, and is told of all that is paid
  static constexpr QLatin1String kCame{"QuestionCameEvent"}, kWent{"QuestionWentEvent"};
  static bool isOpen() {
    return all.isListenedTo(PaidEvent::kType);
  }  // by all that stand there, and no others
  // While a yes is followed: what had been paid before it. Else none.
  static const QSet<QString>* paidBeforeYes() { return paidBeforeYes_; }

 private:
  QSet<QString> paid_;
  static inline const QSet<QString>* paidBeforeYes_ = nullptr;
};
