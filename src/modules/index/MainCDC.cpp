/*
 * Signs the player in, hands him to the game client and takes him back afterwards. The login
 * button, the social networks and an uncertain registration meet in signIn, which posts name and
 * password; readAnswer sorts the reply into refusal, update, error or a list of servers, and
 * startGame then trades the login parts for the game client. username_, password_ and ownAccount_
 * carry the attempt across the asynchronous request, so they must stay as they are until keepLogin
 * and startGame have read them. The game ends through returnFromGame, which shows the login again.
 */
#include "index/MainCDC.h"

#include <QVersionNumber>
#include <cmath>

#include "platform/core/ClassRegistry.h"
#include "platform/core/ShownText.h"
#include "platform/core/Xml.h"
#include "rules/ApplicationConst.h"
#include "rules/ApplicationUserInfo.h"
#include "rules/SaveData.h"
#include "rules/StringHelper.h"
#include "rules/Waiting.h"
#include "widgets/OnStage.h"

namespace mirbkillindex {
namespace {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillindex.main.MainCDC");

constexpr double kFrameTop = 630, kForeignTop = 1160;
constexpr double kEdge = 4;  // of the game, on a wide screen
const QColor kSideShade(0x0D, 0x0E, 0x30, 0x90), kSideEdge(0xF7B24A);

// One server of the answer; elements without content keep their defaults.
GameConfig readServer(const XmlNode& node) {
  GameConfig server;
  const std::pair<const char*, QString GameConfig::*> texts[] = {
      {"gameType", &GameConfig::gameType},
      {"gameFMSProjectName", &GameConfig::gameFMSProjectName},
      {"gameFMSUrl", &GameConfig::gameFMSUrl},
      {"gameWebUrl", &GameConfig::gameWebUrl},
      {"gameSocketIp", &GameConfig::gameSocketIp},
      {"gameSocketPort", &GameConfig::gameSocketPort},
      {"socketCrossPolicyFileIp", &GameConfig::socketCrossPolicyFileIp},
      {"socketCrossPolicyFilePort", &GameConfig::socketCrossPolicyFilePort},
  };
  for (const auto& [name, field] : texts) server.*field = node.text(name);
  const double id = node.text("gameRoomId").trimmed().toDouble();
  // Converting a double outside the range of int is undefined, so such a number leaves gameRoomId
  // as it was; NaN fails the comparison too. Text that is no number reads as 0, and "12.7" becomes
  // 12.
  if (std::abs(id) < 2147483648.0) server.gameRoomId = static_cast<int>(id);
  return server;
}

}  // namespace

MainCDC::MainCDC() {
  frame_.moveTo((ApplicationConst::SCREEN_WIDTH - frame_.width()) / 2, kFrameTop);
  foreign_.moveTo(centredOnStage(foreign_), kForeignTop);
  const double width = ApplicationConst::SCREEN_WIDTH, height = ApplicationConst::SCREEN_HEIGHT,
               beside = TransparentShelterUI::kBeside;
  sides_.fillRect({-beside, 0, beside, height}, kSideShade);
  sides_.fillRect({width, 0, beside, height}, kSideShade);
  sides_.fillRect({-kEdge, 0, kEdge, height}, kSideEdge);
  sides_.fillRect({width, 0, kEdge, height}, kSideEdge);
  showLogin();
  restoreLogin();

  frame_.listen("ClickLoginBtn", this, &MainCDC::clickLoginBtn);
  frame_.listen("SavePassWord", this, [this] { setSaveMiMa(true); });
  frame_.listen("CancelSavePassWord", this, [this] { setSaveMiMa(false); });
  frame_.listen("ClickZhuCeBtn", this, &MainCDC::openRegistration);
  registration_.listen("ClickZhuCeReturnBtn", this, &MainCDC::closeRegistration);
  registration_.listen("ZhuCeSuccess", this, &MainCDC::registered);
  registration_.listen(ZhuCeUI::kMaybeDone, this, [this] {  // a sign-in tells whether the account is his
    signIn(registration_.getUsername(), registration_.getPassword1(), true);
  });
  prompt_.listen("ShowPromptForm", this, [this] { add(prompt_); });
  waiting_.listen("ShowSystemInfomation", this, [this] { add(waiting_); });

  foreign_.listen("ClickFacebookLoginBtn", this,
                  [this] { signInThrough(XTNExtension::facebook(), "Facebook"); });
  foreign_.listen("ClickGoogleLoginBtn", this, [this] { signInThrough(XTNExtension::google(), "Google"); });
  foreign_.listen("ClickTwitterLoginBtn", this,
                  [this] { signInThrough(XTNExtension::twitter(), "Twitter"); });

  // QVersionNumber compares number by number, so 1.10 is newer than 1.9. An unreadable version is
  // null and would compare as older, hence the check before asking for an update.
  const auto installed = QVersionNumber::fromString(Device::installedVersion());
  if (!installed.isNull() && installed < QVersionNumber::fromString(OLDEST_APPLICATION))
    askToUpdate(ApplicationConst::STORE_PAGE);
}

void MainCDC::restoreLogin() {
  frame_.setUsername(SaveData::getUserName());
  setSaveMiMa(SaveData::getJiZhuMiMa());
  if (!saveMiMa_) return;
  SaveData::getPassword(*this, [this](const QString& password) {
    // The player may type while the password is being fetched. Another name or a begun password
    // wins, or else the saved password would stand beside a foreign name or overwrite what he
    // typed.
    const bool playerWasQuicker =
        frame_.getUsername() != SaveData::getUserName() || !frame_.getPassword().isEmpty();
    if (!playerWasQuicker) frame_.setPassword(password);
  });
}

void MainCDC::showLogin() {
  add({background_, frame_, foreign_});
  // The game client brings forms of its own; here these are the ones in use.
  PublicCommonUICollection::setCommonPromptForm(prompt_);
  PublicCommonUICollection::setCommonSystemForm(waiting_);
}

void MainCDC::hideLogin() {
  for (Sprite* part : Sprites{&frame_, &foreign_, &background_}) remove(*part);
  prompt_.removeMessage();  // its shade would keep fingers off the lists of the game
}

void MainCDC::setSaveMiMa(bool save) {
  saveMiMa_ = save;
  save ? frame_.showSavePassSelBtn() : frame_.showSavePassBtn();
}

void MainCDC::openRegistration() {
  remove(frame_);
  remove(foreign_);
  background_.setTitleVisible(false);
  registration_.initZhuCeInfo();
  add(registration_);
}

void MainCDC::closeRegistration() {
  remove(registration_);
  background_.setTitleVisible(true);
  add({frame_, foreign_});
}

// Runs after a fresh registration and, from startGame, after a sign-in that proved an uncertain
// one. The form has left the stage by the time its fields are read, but they still hold their
// text.
void MainCDC::registered() {
  closeRegistration();
  frame_.setUsername(registration_.getUsername());
  frame_.setPassword(registration_.getPassword1());
  prompt_.setPromptMessage("Registration completed. Please press the \"Start Game\" button.");
}

void MainCDC::setUserNameAndPwd(const QString& username, const QString& password) {
  frame_.setUsername(username);
  frame_.setPassword(password);
}

void MainCDC::clickLoginBtn() {
  signIn(StringHelper::trim(frame_.getUsername()), frame_.getPassword(), true);
}

void MainCDC::signInThrough(XTNExtension& extension, const QString& name) {
  extension.listen(XTNExtension::LOGINSUCCESS_EVENT, this, &MainCDC::socialSuccess);
  if (!extension.login()) prompt_.setPromptMessage("This device has no sign-in with " + name + '.');
}

// A network may answer when the player has long signed in otherwise.
void MainCDC::socialSuccess(const ForeignLoginSuccessEvent& event) {
  // frame_ is off the stage during the game and during registration alike, so a late answer is
  // dropped in both cases.
  if (has(frame_)) signIn(event.username, event.password, false);
}

void MainCDC::signIn(const QString& username, const QString& password, bool ownAccount) {
  // Comes before the assignments: a second press during a request must not swap the name and
  // password that its answer will be applied to.
  if (checkUser_.isRunning()) return;
  username_ = username;
  password_ = password;
  ownAccount_ = ownAccount;
  if (username.isEmpty()) return prompt_.setPromptMessage("Please enter username.");
  if (password.isEmpty()) return prompt_.setPromptMessage("Please enter password.");
  const QString body = XmlWriter()
                           .open("ROOT")
                           .open("userLogin")
                           .cdata("userName", username)
                           .cdata("passWord", password)
                           .cdata("gameName", ApplicationConst::GAME_NAME)
                           .cdata("clientType", ApplicationConst::RUN_MOBILE_OS)
                           .cdata("gameVersion", ApplicationConst::GAME_VERSION)
                           .take();
  checkUser_.post(
      ApplicationConst::SERVER_URL + "/web/CheckUser.do", body,
      [this, wait = Waiting("Verifying...")](const QByteArray& answer) { readAnswer(answer); },
      [this] { prompt_.setPromptMessage("Failed to Login"); });
  arrival_.drawAhead(*this);
}

void MainCDC::readAnswer(const QByteArray& body) {
  const auto root = XmlNode::read(body);
  if (!root) return prompt_.setPromptMessage("Failed to Login");
  if (root->attribute("loginSuccess") == "false") {
    // Accounts are registered without the signs that nobody sees, and keyboards write them again.
    const QString registered = visibleName(username_);
    // Tries again with the cleaned name and ends when visibleName has nothing more to take out.
    // The cleaned name is a local copy, because signIn overwrites username_.
    if (registered != username_) return signIn(registered, password_, ownAccount_);
    // With the registration form open, this attempt was the test after an uncertain registration,
    // so a refusal means that the name is somebody else's.
    return prompt_.setPromptMessage(has(registration_) ? "The user exists!"
                                                       : "The username or password is wrong.");
  }
  const QString version = root->attribute("downVersion");
  // Compared as text: any difference counts, also a higher number or "1.0" against "1.0.0". An
  // empty version asks for nothing.
  if (!version.isEmpty() && version != ApplicationConst::GAME_VERSION) {
    const QString address = root->attribute("downUrl");
    if (!Device::isWebOrStoreAddress(address)) return prompt_.setPromptMessage("Wrong Version");
    return askToUpdate(address);
  }
  if (root->children.empty()) return prompt_.setPromptMessage("Error");

  std::vector<GameConfig> servers;
  for (const XmlNode& node : root->children)
    if (!node.isEmpty) servers.push_back(readServer(node));
  // Saved after the server has accepted the login, so a mistyped name or password does not replace
  // the stored one.
  keepLogin();
  startGame(servers);
}

void MainCDC::askToUpdate(const QString& address) {
  update_.setDownloadUrl(address);
  add(update_);
}

// A social sign-in leaves the stored name but clears the password: with "hunter" stored, signing
// in through Twitter saves "hunter" and an empty password. An own account saves its name, and its
// password when saving is switched on.
void MainCDC::keepLogin() {
  SaveData::saveLogin(ownAccount_ ? username_ : SaveData::getUserName(),
                      ownAccount_ && saveMiMa_ ? password_ : QString());
}

void MainCDC::startGame(const std::vector<GameConfig>& gameConfigList) {
  // Must precede hideLogin: registered() puts the login frame back and opens a prompt, and
  // hideLogin then clears both away before the game appears.
  if (has(registration_)) registered();
  hideLogin();
  // Made at the first start and kept for later ones, so the listeners below are attached once.
  // After a failed load the pointer stays null and the next sign-in tries again.
  if (!gameClient_) {
    gameClient_ = ClassRegistry::create<GameClientEntry>(GameClientEntry::kClass);
    if (!gameClient_) return returnFromGame("Fail to load. Please contact.");
    gameClient_->listen("ReturnLogin", this, &MainCDC::loggedOut);
    gameClient_->listen("SocketCloseAndReturnLogin", this, &MainCDC::socketClosed);
    gameClient_->listen("LoadGameDataErrorAndReturnLogin", this,
                        [this] { returnFromGame("Fail to load. Please contact."); });
  }
  add({sides_, *gameClient_});
  const QString notice = XmlWriter().open("ROOT").open("Kill").cdata("userName", username_).take();
  // Sent with empty handlers: the start of the game neither waits for the answer nor depends on
  // it.
  loginNotice_.post(ApplicationConst::SERVER_URL + "/web/TotalMobileLogin.do", notice, {}, {});
  gameClient_->initGameClient();
  gameClient_->startGame(username_, password_, gameConfigList);
}

// The next one to touch "Start Game" may be somebody else.
void MainCDC::loggedOut() {
  if (!saveMiMa_) frame_.setPassword({});
  returnFromGame({});
}

void MainCDC::socketClosed() {
  // Reads the flag and clears it in one step, or the next ordinary disconnection would be reported
  // as a login elsewhere.
  if (!std::exchange(ApplicationUserInfo::YiDiLoginFlg, false))
    return returnFromGame("Disconnected From Server");
  returnFromGame({});
  prompt_.setPromptMessage("Please beware your login location have changed.",
                           CommonPromptForm::kUntilRead);  // perhaps he does not look just now
}

void MainCDC::returnFromGame(const QString& message) {
  // Null after a failed load. Otherwise the client leaves the stage but stays alive for the next
  // start.
  if (gameClient_) remove(*gameClient_);
  remove(sides_);
  showLogin();
  if (!message.isEmpty()) prompt_.setPromptMessage(message);
}

}  // namespace mirbkillindex
