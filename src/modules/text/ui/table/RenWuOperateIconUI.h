#pragma once
#include "platform/view/Picture.h"
#include "text/ui/table/MarkClip.h"

// What the player has done to somebody, as a mark at the figure. One shows at a time. Its origin is the
// corner of the figure's box.
class RenWuOperateIconUI : public Sprite {
 public:
  RenWuOperateIconUI();
  void showIconPic(const QString& operateFlg);  // actions without a mark show none
  void removeIconPic();

 private:
  Picture icon_;
  MarkClip jingCha_{"RenWuBeiJingChaIconMC"}, niuZai_{"RenWuBeiNiuZaiIconMC"};
};
