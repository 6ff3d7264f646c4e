#pragma once
#include "text/dlgform/CommonAskForm.h"
#include "text/dlgform/CommonPromptForm.h"
#include "text/dlgform/SystemInfomationForm.h"

// Where any screen finds the shared forms without holding them. Their owner registers them; with none
// registered a call does nothing.
class PublicCommonUICollection {
 public:
  static void setCommonPromptForm(CommonPromptForm& form) { commonPromptForm = &form; }
  static void setCommonPromptMessage(const QString& message, const QString& formType = {});
  static void closeCommonPromptForm();

  static void setCommonAskForm(CommonAskForm& form) { commonAskForm = &form; }
  static void setCommonAskFormInfo(const QString& message, const EventInfoObject& eventInfoObject = {});

  static void setCommonSystemForm(SystemInfomationForm& form) { commonSystemForm = &form; }
  static void setCommonSystemMessage(const QString& message);
  static void removeCommonSystemMessage();

  static void setClothingInfo(Notifier& catalogue);  // the first one of the run stays
  static Notifier* getClothingInfo() { return clothingInfo.get(); }

  static inline Weak<Sprite> GAME_CHAT_VIEW_LOCATION;  // where the chat at the table lies

 private:
  static inline Weak<CommonPromptForm> commonPromptForm;
  static inline Weak<CommonAskForm> commonAskForm;
  static inline Weak<SystemInfomationForm> commonSystemForm;
  static inline Weak<Notifier> clothingInfo;
};
