/*
 * Passes a click on as the event named in its info, and starts enabled with the mark hidden.
 */
#include "text/ui/lobby/AllFaXianBtnGfxUI.h"

#include "widgets/BtnSoundHelper.h"

AllFaXianBtnGfxUI::AllFaXianBtnGfxUI(const FaXianBtnInfo& btnInfo)
    : btnInfo_(btnInfo), button_({"text", btnInfo.picture}) {
  add({button_, tiShiPic_});
  // The mark lies over the button and would otherwise take taps meant for it.
  tiShiPic_.ignoreTouches();
  showTishiPic(false);
  setHasServer(true);
  button_.setPlaySoundFlg(false);  // a press may become a scroll
  button_.onClick(this, [this] {
    BtnSoundHelper::playBtnSound();
    raise(btnInfo_.event);
  });
}
