#pragma once
#include "index/AskUpdateGameForm.h"
#include "index/ForeignLoginBtnUI.h"
#include "index/GameLoginBGUI.h"
#include "index/LoginFrameUI.h"
#include "index/XTNExtension.h"
#include "index/ZhuCeUI.h"
#include "platform/core/Http.h"
#include "widgets/GameClientEntry.h"
#include "widgets/LoginScreen.h"
#include "widgets/PublicCommonUICollection.h"

namespace mirbkillindex {

// The login screen, entry of the first package and host of everything that follows. It signs the player in
// with an own, a new or a social account, starts the game client with the servers that the web server named,
// and comes back with a message when the game client has logged the player out.
class MainCDC : public LoginScreen {
 public:
  MainCDC();

  void setUserNameAndPwd(const QString& username, const QString& password) override;
  void clickLoginBtn() override;

 private:
  void restoreLogin();
  void showLogin();
  void hideLogin();
  void setSaveMiMa(bool save);
  void openRegistration();
  void closeRegistration();
  void registered();
  void signInThrough(XTNExtension& extension, const QString& name);
  void socialSuccess(const ForeignLoginSuccessEvent& event);
  void signIn(const QString& username, const QString& password, bool ownAccount);
  void readAnswer(const QByteArray& body);
  void askToUpdate(const QString& address);
  void keepLogin();
  void startGame(const std::vector<GameConfig>& gameConfigList);
  void returnFromGame(const QString& message);
  void loggedOut();
  void socketClosed();

  GameLoginBGUI background_;
  Shape sides_;  // dims what a wide screen shows beside the game
  LoginFrameUI frame_;
  ForeignLoginBtnUI foreign_;
  ZhuCeUI registration_;
  CommonPromptForm prompt_{"index"};
  SystemInfomationForm waiting_;
  AskUpdateGameForm update_;
  Picture arrival_{"text", "GameServerInfoBGPic"};  // drawn while the sign-in is under way

  QString username_, password_;
  bool saveMiMa_ = true;
  bool ownAccount_ = true;  // and not one that a social network named
  HttpRequest checkUser_, loginNotice_;
  std::unique_ptr<GameClientEntry> gameClient_;
};

}  // namespace mirbkillindex
