#pragma once
// What the three views of the atlas share.
#include "rules/util/PetInfoConstant.h"
#include "widgets/PagerUI.h"

namespace gamepet {

struct AtlasEntry {
  PetInfo species;
  int count = 0;  // that the player has ever had
};

struct ShowSpeciesFields {
  int petId = 0;
};
using ShowSpeciesEvent = TypedEvent<"ShowPetInfoEvent", ShowSpeciesFields>;  // open its page

// Two arrows below a view. They look the same on every page; those of a round book turn from the last page to
// the first, and tell the page.
struct AtlasPagerUI : PagerUI {
  explicit AtlasPagerUI(bool isRound = false)
      : PagerUI({.package = "gamepet",
                 .background = "PetPagerPic",
                 .prev = "LeftBtnPic",
                 .next = "RightBtnPic",
                 .prevDisabled = isRound ? "" : "LeftBtnPic",
                 .nextDisabled = isRound ? "" : "RightBtnPic"}) {
    if (!isRound) remove(text_);
  }
};

}  // namespace gamepet
