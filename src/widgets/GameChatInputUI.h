#pragma once
#include "platform/view/InputField.h"
#include "platform/view/Picture.h"

// The line for what the player says. On "IOS" he types in it; elsewhere it only looks like a line, and a tap
// asks for the send dialog. While it is closed it tells why instead, and has no text.
//
// Raises "ClickGameChatInputUIEvent", or on "IOS" "FocusInChatInputEvent" and "KeyEnterChatInputEvent".
class GameChatInputUI : public Sprite {
 public:
  explicit GameChatInputUI(const QString& package = "text", const QString& background = "GameChatInputBGPic",
                           int longest = 0);  // 0: no limit

  void open(const QString& hint);  // empty
  void close(const QString& notice);
  bool isOpen() const { return isOpen_; }
  void setInputText(const QString& text) { field_.setText(text); }
  const QString& getInputText() const { return field_.text(); }
  void takeFocus() { field_.takeFocus(); }
  void dropFocus() { field_.dropFocus(); }

 private:
  void show(bool isOpen, const QString& words);

  Picture background_;
  InputField field_;
  bool isOpen_ = false;
};
