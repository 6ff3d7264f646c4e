#pragma once
#include "family/entity/FamilyEntity.h"
#include "platform/view/Picture.h"
#include "widgets/LineUI.h"

namespace family {

// The player's own panel: his name, his charm in the clan, his diamonds and his gold. The clans have one,
// which stands in the lobby and moves into each room with him. It follows the player's records by itself.
class MyInfoUI : public Sprite {
 public:
  explicit MyInfoUI(FamilyEntity& family);

 private:
  void showPlayer();

  const FamilyEntity& family_;
  Picture background_{"family", "MyInfoBGPic"};
  LineUI name_, charm_, money_, silver_;
};

}  // namespace family
