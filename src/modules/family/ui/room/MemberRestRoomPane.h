#pragma once
// The rest room: eighteen seats around a fire. A free one offers itself while the player stands. At the foot
// are three buttons with their panels, of which one is open at a time: expressions, food and drinks, and who
// is there. A strip lies over them while the player chooses who gets what he has picked.
//
// Besides what every room tells, it raises a ClickRenWuEvent for a touched chair, the pickers'
// PlayOneExpressionEvent, GiftDiaClickOneGiftEvent and "ShowVipChargeEvent", "CancelSendGiftEvent" of the
// strip, and a GiftMoveArriveEvent at the end of a flight.
#include "family/ui/room/FamilyCanYinUI.h"
#include "family/ui/room/FamilyRoomMemberUI.h"
#include "family/ui/room/RoomPane.h"
#include "widgets/ExpressionDiaUI.h"
#include "widgets/GiftDiaCancelSendUI.h"
#include "widgets/GiftFlyMCUI.h"
#include "widgets/TapBeside.h"
#include "widgets/ThreeStatusWithSelectBtnUI.h"

namespace family {

class MemberRestRoomPane : public RoomPane {
 public:
  MemberRestRoomPane();

  void initRoomPane() override;
  void showSeat(const OneUserEntity& seat, bool isOwn) override;
  void removeOneChair(int chair) override;
  void setSeated(bool isSeated);  // the player: then he has expressions, before that all free seats
  void closePanel();

  void showGiftCancelSendUI(const GiftInfo& gift);
  void removeGiftCancelSendUI() { remove(giftCancelSendUI_); }
  void playSendGiftFlowerToPlayerMC(const GiftInfo& gift, int sendChair, int receiveChair);

  FamilyRoomMemberUI members;

 private:
  struct SitDownBtnUI : Sprite {
    SitDownBtnUI();
    Clip normal{"SitDownBtnMC"}, over{"SitDownOverBtnMC"};
    ThreeStatusWithNoteCommonBtnUI button{normal, &over};
  };
  struct FootBtn {
    FootBtn(const QString& name, Sprite& panel);
    ThreeStatusWithSelectBtnUI button;
    Sprite& panel;
  };
  Sprite* shownPanel();  // or none
  void press(Sprite& panel);
  void showFootBtns();
  void showSitDownBtn(int chair);

  std::deque<SitDownBtnUI> sitBtns_;  // by their chairs
  Picture choseChairPrompt_{"family", "ChoseChairPromptPic"};
  std::optional<bool> isSeated_;  // none before the server has told

  ExpressionDiaUI expressionDiaUI_{
      {.height = 384, .package = "family", .background = "FamilyRoomMemberBGPic"},
      "It works only wearing certain cloth."};
  FamilyCanYinUI familyCanYinUI_;
  FootBtn expressionBtn_{"Expression", expressionDiaUI_};
  FootBtn foodBtn_{"RestRoomFood", familyCanYinUI_};
  FootBtn memberBtn_{"RestRoomMember", members};
  GiftDiaCancelSendUI giftCancelSendUI_{"family"};
  GiftFlyMCUI flights_;
  TapBeside tapBeside_{*this, [this] { return shownPanel(); }, [this](Sprite&) { closePanel(); }};
};

}  // namespace family
