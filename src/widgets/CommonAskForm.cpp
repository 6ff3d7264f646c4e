/*
 * Puts one question at a time and reports its end. Each way out, be it a button, the asker's
 * leaving or the next question, goes through finish(), which clears the state before it calls
 * anybody.
 */
#include "widgets/CommonAskForm.h"

#include "widgets/TextBlock.h"

namespace {
constexpr double kTextWidth = 580;
constexpr double kButtonShift = 100;  // of two buttons from the middle
}  // namespace

CommonAskForm::CommonAskForm()
    : DialogUI({.title = "Tips"}),
      message_({.size = 28, .color = QColor(kInk), .lineSpacing = pcSpacing(2)}, kTextWidth),
      confirmBtn_(confirmPictures()),
      cancelBtn_({"text", "ConfirmFormCancelBtnPic", Hover::Pressed}) {
  addCloseButton();
  cancelBtn_.onClick(this, &CommonAskForm::close);
  confirmBtn_.onClick(this, [this] { finish(true); });
}

void CommonAskForm::ask(const QString& question, Sprite* asker, const Answers& answers) {
  // Ends the question before this one, and tells its owner, while its answers are still stored.
  close();
  answers_ = answers;
  asker_ = asker;
  if (asker) asker->listen(kWentOffScreen, this, &CommonAskForm::close);

  // Back to the place for a single button, since an earlier question may have shifted it.
  placeAtBottom(confirmBtn_);
  confirmBtn_.showNomalBtn();
  remove(cancelBtn_);
  if (answers.hasCancel) {
    placeAtBottom(cancelBtn_);
    cancelBtn_.showNomalBtn();
    cancelBtn_.setX(cancelBtn_.x() + kButtonShift);
    confirmBtn_.setX(confirmBtn_.x() - kButtonShift);
  }
  answers.isMarkup ? message_.setMarkup(question) : message_.setText(question);
  layMessage(message_);
  raise("ShowAskForm");
}

// The form leaves before anybody is told, since the answer may put the next question.
void CommonAskForm::finish(bool isConfirmed) {
  const Answers answers = std::exchange(answers_, {});
  const Weak<Sprite> asker = std::exchange(asker_, {});
  if (asker) asker->unlisten(kWentOffScreen, this);
  removeFromParent();
  // An asker that was destroyed gets no answer, since the callbacks may refer to it; a question
  // put without an asker still gets one.
  if (isConfirmed && answers.ok && !asker.hasEnded()) question_.follow(answers.ok);
  if (answers.ended && !asker.hasEnded()) answers.ended();
}
