#pragma once
#include "common/GameConfig.h"
#include "index/AskUpdateGameForm.h"
#include "index/ForeignLoginBtnUI.h"
#include "index/GameLoginBGUI.h"
#include "index/LoginFrameUI.h"
#include "index/ZhuCeUI.h"
#include "platform/core/Http.h"
#include "text/dlgform/PublicCommonUICollection.h"

class GameClient;
class XTNExtension;

namespace mirbkillindex {

// The login screen: entry of the first package, and host of everything that follows. It signs the player in with an
// own, a new or a social account, starts the game client with the servers that the web server named, and comes back
// with a message when the game client has logged the player out.
class MainCDC : public Sprite {
 public:
  MainCDC();

  void setUserNameAndPwd(const QString& username, const QString& password);
  void clickLoginBtn();

 private:
  enum class Source { Own, Facebook, Google, Twitter };

  void restoreLogin();
  void showLogin();
  void openRegistration();
  void closeRegistration();
  void registered();
  void listenToSocial(XTNExtension& extension, Source source);
  void signIn(const QString& username, const QString& password, Source source);
  void readAnswer(const QByteArray& body);
  void askToUpdate(const QString& address);
  void keepLogin();
  void startGame();
  void returnFromGame(const QString& message);

  GameLoginBGUI background_;
  LoginFrameUI frame_;
  ForeignLoginBtnUI foreign_;
  ZhuCeUI registration_;
  CommonPromptForm prompt_{"index"};
  SystemInfomationForm waiting_;
  AskUpdateGameForm update_;

  QString username_, password_;
  bool saveMiMa_ = true;
  Source userSource_ = Source::Own;
  std::vector<GameConfig> gameConfigList_;
  HttpRequest signingIn_, notice_;
  std::unique_ptr<Sprite> gameClient_;
};

}  // namespace mirbkillindex
