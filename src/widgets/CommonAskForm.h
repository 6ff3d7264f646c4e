#pragma once
#include "widgets/DialogUI.h"
#include "widgets/Question.h"

// A question with an OK and a close button, and a Cancel button if wanted. Raises "ShowAskForm" when its
// owner is to put it on top.
class CommonAskForm : public DialogUI {
 public:
  struct Answers {
    std::function<void()> ok = {};
    std::function<void()> ended = {};  // follows any end: OK, too, or the next question in its place
    bool hasCancel = false;
    bool isMarkup = false;  // the question is
  };

  CommonAskForm();
  // The question leaves with its asker: when that goes off the screen or ends. Without one it stays until it
  // is answered.
  void ask(const QString& question, Sprite* asker, const Answers& answers);

 private:
  void close() override { finish(false); }
  void finish(bool isConfirmed);

  TextField message_;
  ThreeStatusWithNoteCommonBtnUI confirmBtn_, cancelBtn_;
  Answers answers_;
  Weak<Sprite> asker_;
  Question question_{*this};
};
