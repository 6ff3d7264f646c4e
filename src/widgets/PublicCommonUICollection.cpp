/*
 * Passes what the screens say to the shared forms, which are held weakly and therefore tested
 * before they are used. Words go straight to a form, or through showNews() to the letters while an
 * `Unasked` says so. promptLater() takes a third way: it sends a letter that fills the prompt form
 * when its turn comes.
 */
#include "widgets/PublicCommonUICollection.h"

#include "platform/core/ClassRegistry.h"
#include "rules/Waiting.h"

void PublicCommonUICollection::setCommonPromptMessage(const QString& message, const QString& formType) {
  // A prompt that must be read may not be overwritten, so what comes meanwhile turns into news.
  // Its form type is dropped on that way.
  if (isUnasked_ || mustRead()) return showNews(message);
  if (commonPromptForm) commonPromptForm->setPromptMessage(message, formType);
}

void PublicCommonUICollection::addToCommonPrompt(const QString& message) {
  if (commonPromptForm && !message.isEmpty()) commonPromptForm->addMessage(message);
}

void PublicCommonUICollection::promptLater(const QString& message) {
  // The closure copies the message, as it is written only later. An ordinary prompt on the screen
  // makes the letter wait; a closed form, or one that must be read, does not.
  if (commonPromptForm)
    showLetter(
        {.form = commonPromptForm.get(),
         .kind = Letters::Urgent,
         .text = message,
         .write = [message] { commonPromptForm->setPromptMessage(message, CommonPromptForm::kUntilRead); },
         .mustWait = [] { return commonPromptForm->isOnScreen() && !mustRead(); }});  // another one is read
}

bool PublicCommonUICollection::takeBackPrompt(const QString& message) {
  return letters && commonPromptForm && letters->takeBack(*commonPromptForm, message);
}

void PublicCommonUICollection::closeCommonPromptForm() {
  if (commonPromptForm) commonPromptForm->removeMessage();
}

void PublicCommonUICollection::ask(const QString& question, Sprite* asker,
                                   const CommonAskForm::Answers& answers) {
  if (commonAskForm) commonAskForm->ask(question, asker, answers);
}

void PublicCommonUICollection::showMessage(const QString& message) {
  if (isUnasked_) return showNews(message);
  if (messageText && !message.isEmpty()) messageText->setMessage(message);
}

bool PublicCommonUICollection::isReading() {
  // Questions are found through Question::isOpen() and not through commonAskForm, so those of
  // other forms count too.
  return Question::isOpen() || (commonPromptForm && commonPromptForm->isOnScreen()) ||
         (messageText && messageText->isOnScreen());
}

void PublicCommonUICollection::setCommonSystemForm(SystemInfomationForm& form) {
  if (commonSystemForm.get() == &form) return;
  commonSystemForm = &form;
  // The closure has its own weak copy and falls silent when that form ends. Null words take the
  // message off.
  Waiting::showOn([shown = commonSystemForm](const QString* words, bool isNew) {
    if (shown) words ? shown->setMessageText(*words, isNew) : shown->removeSystemMessage();
  });
}

ClothingInfo* PublicCommonUICollection::getClothingInfo() {
  return ClassRegistry::classWide<ClothingInfo>(ClothingInfo::kClass);
}
