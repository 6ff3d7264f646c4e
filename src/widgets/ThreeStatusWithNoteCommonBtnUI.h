#pragma once
#include <memory>

#include "art/PictureTable.h"
#include "platform/view/Picture.h"
#include "widgets/ButtonUI.h"

// How a button looks under the pointer and after a click.
enum class Hover { Normal, Pressed };

// What a button shows. {"text", "HelpBtnPic"} is enough: the picture's row in pictures.tsv names those for
// its other states. Without one the button has no such look.
struct ButtonPictures {
  QString package, normal;
  Hover hover = Hover::Normal;
  QString pressed = {}, disabled = {};  // where this button differs from the row

  QString in(PictureState state) const;
};

// The common picture button: normal, highlighted under the pointer and after a click, pressed and disabled,
// with an optional note badge over the highlighted and the pressed picture. With a disabled picture it starts
// disabled.
class ThreeStatusWithNoteCommonBtnUI : public ButtonUI {
 public:
  explicit ThreeStatusWithNoteCommonBtnUI(const ButtonPictures& pictures, Sprite* notePic = nullptr);
  // For buttons that show something else than named pictures; the owner keeps these sprites.
  explicit ThreeStatusWithNoteCommonBtnUI(Sprite& nomalBtn, Sprite* selBtn = nullptr,
                                          Sprite* clickBtn = nullptr, Sprite* notePic = nullptr,
                                          Sprite* disBtn = nullptr);

  void showNomalBtn();  // and enable
  void showSelBtn();
  void showClickBtn();
  void showDisBtn();  // and disable; nothing without a disabled picture
  void setEnabled(bool isEnabled) { isEnabled ? showNomalBtn() : showDisBtn(); }
  void removeAllBtn();
  bool getFlg() const { return flg_; }
  void lookPressed(bool pressed) override;
  void setPlaySoundFlg(bool play) { playSoundFlg_ = play; }

 private:
  void start();
  void showOnly(Sprite& picture, bool withNote);
  void overBtn();
  void outBtn();
  void downBtn();
  void mouseClickBtn();

  std::vector<std::unique_ptr<Picture>> owned_;
  Sprite* nomalBtn_;
  Sprite* selBtn_;
  Sprite* clickBtn_;
  Sprite* disBtn_;
  Sprite* notePic_;
  bool flg_ = false;
  bool playSoundFlg_ = true;
};
