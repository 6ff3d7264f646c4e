#pragma once
#include "widgets/ClothingInfo.h"
#include "widgets/CommonAskForm.h"
#include "widgets/CommonPromptForm.h"
#include "widgets/Letters.h"
#include "widgets/SystemInfomationForm.h"

// Where any screen finds the shared forms without holding them. Their owner registers them; with none
// registered a call does nothing.
class PublicCommonUICollection {
 public:
  static void setCommonPromptForm(CommonPromptForm& form) { commonPromptForm = &form; }
  static void setCommonPromptMessage(const QString& message, const QString& formType = {});
  static void addToCommonPrompt(const QString& message);  // to read, whatever stands there
  static void closeCommonPromptForm();
  static bool mustRead() { return commonPromptForm && commonPromptForm->mustBeRead(); }
  // What the player has to read before he pays again: a prompt that comes once no game needs him.
  static void promptLater(const QString& message);
  static bool takeBackPrompt(const QString& message);  // false: he has read it

  // ask("Delete this mail?", this, {.ok = [this] { remove(); }});
  // The question leaves with the asker: when that goes off the screen or ends.
  static void setCommonAskForm(CommonAskForm& form) { commonAskForm = &form; }
  static void ask(const QString& question, Sprite* asker = nullptr,
                  const CommonAskForm::Answers& answers = {});

  // A text that floats over every screen and leaves by itself; "" shows nothing.
  static void setMessageText(MessageTextUI& text) { messageText = &text; }
  static void showMessage(const QString& message);
  static void takeBackMessage(const QString& message) {  // it is no longer true
    if (messageText) messageText->takeBack(message);
  }

  static bool isReading();  // the player: a prompt, a question, or words that float

  // For what the player did not ask for just now: proposals, cards, prizes of a screen that he has closed.
  static void setLetters(Letters& shown) { letters = &shown; }
  static void showLetter(const Letters::Letter& letter) {
    if (letters) letters->send(letter);
  }
  static void takeBackLetters(Sprite& form) {
    if (letters) letters->takeBack(form);
  }
  static void showNews(const QString& words) {
    if (letters && !words.isEmpty()) letters->tell(words);
  }
  static bool takeBackNews(const QString& words) { return letters && letters->takeBackWords(words); }
  // While one of these lives, all that is said is news.
  class Unasked {
   public:
    explicit Unasked(bool isUnasked) : before_(std::exchange(isUnasked_, isUnasked)) {}
    ~Unasked() { isUnasked_ = before_; }
    Unasked(const Unasked&) = delete;
    Unasked& operator=(const Unasked&) = delete;

   private:
    const bool before_;
  };

  static void setCommonSystemForm(SystemInfomationForm& form);  // it stands while a `Waiting` lives

  static ClothingInfo* getClothingInfo();  // the clothing catalogue; none without its package

 private:
  static inline Weak<CommonPromptForm> commonPromptForm;
  static inline Weak<CommonAskForm> commonAskForm;
  static inline Weak<MessageTextUI> messageText;
  static inline Weak<Letters> letters;
  static inline Weak<SystemInfomationForm> commonSystemForm;
  static inline bool isUnasked_ = false;
};
