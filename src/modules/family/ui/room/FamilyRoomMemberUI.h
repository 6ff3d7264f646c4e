#pragma once
#include "widgets/DigitsUI.h"
#include "widgets/LineUI.h"
#include "widgets/PagedGrid.h"
#include "widgets/PortraitUI.h"

namespace family {

// A member who is in the rest room, as the server describes him.
struct RoomMember {
  static RoomMember of(const QString& record);
  QString uid, nickname, charm, picture;
};

class FamilyRoomMemberCellUI : public Sprite {
 public:
  FamilyRoomMemberCellUI();
  void show(const RoomMember& member);

 private:
  Picture background_{"family", "RoomMemberNameNormalrPic"};
  PortraitUI portrait_;
  LineUI name_;
  Picture heart_{"family", "FamilyMemberMeiLiPic"};
  TextField charm_;
};

// The panel that tells who is in the rest room, and how many they are.
class FamilyRoomMemberUI : public Sprite {
 public:
  FamilyRoomMemberUI();

  void allRestRoomMemberInfoToClient(const QString& list);
  void restRoomJoinMemberInfoToClient(const QString& record, const QString& type);
  void restRoomLeaveMemberInfoToClient(const QString& uid);

 private:
  void showChange();

  Picture background_{"family", "FamilyRoomMemberBGPic"}, band_{"family", "GiftDiaTypeBtnBGPic"};
  Picture bubble_{"family", "NumberQiPaoPic"};
  DigitsUI count_{"family", "Number"};
  TextField caption_;
  DJSCPageBtnUI pager_;
  PagedGrid<FamilyRoomMemberCellUI> members_;
};

}  // namespace family
