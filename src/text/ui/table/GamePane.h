#pragma once
// The table as the player sees it, so far plainly: figures, names, numbers, roles and votes of eighteen seats
// around the clock and the buttons, and the talk below. It shows what the table engine says and reports
// touches.
#include <deque>

#include "common/ui/RenWuXingXiangUI.h"
#include "common/ui/ThreeStatusWithNoteCommonBtnUI.h"
#include "platform/view/InputField.h"
#include "platform/view/ScrollText.h"
#include "text/table/TableScene.h"

class GamePane : public Sprite, public TableScene {
 public:
  GamePane();
  Notifier& events() override { return *this; }
  void initNewGameUI() override;

  void prompt(const QString& message) override;
  void wait(const QString& message) override;
  void ask(const QString& question, std::function<void()> ok) override;

  void setRoomBasicInfo(const UserTableEntity& table) override;
  void showGameBGByGameStatus(const UserTableEntity& table) override;
  void showButtons(const TableButtons& buttons) override;
  void showPyromaniaBurnBtn(bool shows) override { burnBtn_.setVisible(shows); }
  void showTimeText(int milliseconds) override;
  void removeTimeUI() override { time_.setText({}); }

  void setRenWuMessage(const UserTableEntity& table, int chair, bool onlyFigure) override;
  void removeOneChair(int chair) override;
  void playRenWuMotion(const UserTableEntity& table, const RenWuMotion& motion) override;
  void showChairIdUI(const UserTableEntity& table, int chair) override;
  void showTicketCount(int chair, int count) override;
  void removeAllVotes() override;

  void showYiYanInputDiaUI() override;
  QString getYiYanInputText() override { return hasLastWords_ ? input_.text() : QString(); }
  void removeYiYanInputDiaUI() override;

  void addChatContentText(int channel, const QString& markup) override;
  void clearChatContentText() override { chat_.clear(); }
  void changeChatUIByGroup(const UserTableEntity& table) override { channel_ = table.myTeamChatGroup; }
  void clearChatInput() override { input_.setText({}); }

 private:
  struct Seat : Sprite {
    explicit Seat(std::function<void(int motion)> motionPlayed);
    Shape area;
    RenWuXingXiangUI figure;
    TextField name, plate, votes;
  };
  void say();

  Picture background_, head_{"text", "GameLobbyHeadBGPic"};
  TextField title_, time_;
  std::deque<Seat> seats_;
  ThreeStatusWithNoteCommonBtnUI exitBtn_, settingsBtn_;
  ThreeStatusWithNoteCommonBtnUI joinBtn_, waitBtn_, startBtn_, burnBtn_;
  ScrollText chat_;
  Shape inputFrame_;
  InputField input_;
  bool hasLastWords_ = false;
  int channel_ = 0;  // of the player's team
};
