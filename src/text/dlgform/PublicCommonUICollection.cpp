/*
 * Passes calls from any screen on to the shared forms through static pointers. Each call tests its
 * pointer first, so screens may call before the forms are registered.
 */
#include "text/dlgform/PublicCommonUICollection.h"

void PublicCommonUICollection::setCommonPromptMessage(const QString& message, const QString& formType) {
  if (commonPromptForm) commonPromptForm->setPromptMessage(message, formType);
}

void PublicCommonUICollection::closeCommonPromptForm() {
  if (commonPromptForm) commonPromptForm->removeMessage();
}

void PublicCommonUICollection::setCommonAskFormInfo(const QString& message,
                                                    const EventInfoObject& eventInfoObject) {
  if (commonAskForm) commonAskForm->setAskFormInfo(message, eventInfoObject);
}

void PublicCommonUICollection::setCommonSystemMessage(const QString& message) {
  if (commonSystemForm) commonSystemForm->setMessageText(message);
}

void PublicCommonUICollection::removeCommonSystemMessage() {
  if (commonSystemForm) commonSystemForm->removeSystemMessage();
}

void PublicCommonUICollection::setClothingInfo(Notifier& catalogue) {
  // A later catalogue is ignored without a sign, unlike a later form, which replaces the earlier
  // one. getClothingInfo() tells which one counts.
  if (!clothingInfo) clothingInfo = &catalogue;
}
