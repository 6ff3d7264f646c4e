#pragma once
// The column in the middle of the table: the clock, the wait for the next game and the buttons. Up to three
// of them show; the first stands in the middle, the next above it, then below. None moves while it shows.
// Under them all stands what the player may tap now, or what he waits for.
//
// Raises "JoinGameEvent", "WaitNextRoundEvent", "FangZhuSetEvent", "StartGameEvent", "PyromaniaBurnEvent",
// "ZhuanFangZhuEvent" and "CancelZhuanFangZhuEvent".
#include <array>

#include "platform/view/TextField.h"
#include "rules/table/TableScene.h"
#include "widgets/NumberPlateUI.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

class GameCenterBtnUI : public Sprite, public TableMiddle {
 public:
  GameCenterBtnUI();
  void removeAllControls();

  void showButtons(const TableButtons& buttons);
  void showPyromaniaBurnBtn(bool shows) override;
  void showZhuanFangZhuBtn(bool hasVoted, int votes, int total) override;
  void removeZhuanFangZhuBtn() override { hide(zhuanFangZhu_); }

  void showTask(const QString& words) override;
  Sprite& clock() { return time_; }
  void showTimeUI() override;
  void showTimeText(int milliseconds) override;
  void removeTimeUI() override { hide(time_); }
  void showReplayGameWaitTextUI(const UserTableEntity& table, int count) override;
  void setReplayGameWaitText(int count) override { wait_.showNumber(count); }
  void removeReplayGameWaitTextUI() override { hide(wait_); }

 private:
  void show(Sprite& control);
  void hide(Sprite& control);
  void showButton(ThreeStatusWithNoteCommonBtnUI& button, bool shows);
  void placeTask();

  std::array<Sprite*, 3> places_{};  // from above; none where it is free
  NumberPlateUI time_{"text", "TimerClockPic", "TimerNumTxt"};
  NumberPlateUI wait_{"text", "ReplayGameWaitTextBGPic", "ReplayGameWaitNum"};
  ThreeStatusWithNoteCommonBtnUI setBtn_, joinBtn_, startBtn_, waitBtn_, burnBtn_;

  // The vote for another host, with its tally.
  Sprite zhuanFangZhu_;
  ThreeStatusWithNoteCommonBtnUI voteBtn_, cancelBtn_;
  TextField tally_;

  Sprite task_;
  Picture taskPlate_{"text", "TableTaskBGPic"};
  TextField taskWords_;
};
