#include "widgets/CommonAskForm.h"

#include "rules/entity/UserEntity.h"
#include "widgets/TextBlock.h"
#include "widgets/WebActions.h"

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
  close();
  answers_ = answers;
  asker_ = asker;
  question_ = question;
  if (asker) {
    asker->listen(kWentOffScreen, this, &CommonAskForm::close);
    asker->listen(WebActions::kPaid, this, [this] {
      if (confirmed_.contains(question_)) close();
    });
  }

  placeAtBottom(confirmBtn_);
  confirmBtn_.showNomalBtn();
  remove(cancelBtn_);
  if (answers.hasCancel) {
    placeAtBottom(cancelBtn_);
    cancelBtn_.showNomalBtn();
    cancelBtn_.setX(cancelBtn_.x() - kButtonShift);
    confirmBtn_.setX(confirmBtn_.x() + kButtonShift);
  }
  answers.isMarkup ? message_.setMarkup(question) : message_.setText(question);
  layMessage(message_);
  raise("ShowAskForm");
}

// The form leaves before anybody is told, since the answer may put the next question.
void CommonAskForm::finish(bool isConfirmed) {
  const Answers answers = std::exchange(answers_, {});
  const Weak<Sprite> asker = std::exchange(asker_, {});
  for (const QString& end : {kWentOffScreen, QString(WebActions::kPaid)})
    if (asker) asker->unlisten(end, this);
  removeFromParent();
  if (isConfirmed) {
    if (!PublicCommonEntity::myUserEntity || !Till::here().isBusy()) confirmed_.clear();
    confirmed_ << question_;
  }
  for (const auto& action : {isConfirmed ? answers.ok : nullptr, answers.ended})
    if (action && !asker.hasEnded()) action();
}
