/*
 * Takes the player from the sign-in through loading to the main screens, and back out. startGame
 * fills his record, then dataSync_ and the user info run one after the other, and the result
 * chooses between registration, tutorial and server list. Later changes of the main screen go
 * through show(), which also orders the footer, notices and pop-ups around it. Returns to the
 * login screen go through leave(), where dealUserLogout cancels requests and closes both
 * connections before the event is raised. IS_LoginFlg and myNewUserEntity feed the marks that
 * showFaXianTiShi works out.
 */
#include "text/userplayer/ChoiceSeat.h"

#include <algorithm>

#include "platform/core/Xml.h"
#include "rules/ApplicationConst.h"
#include "rules/ApplicationUserInfo.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "rules/util/KillActivitiesConstant.h"
#include "widgets/BtnSoundHelper.h"

static constexpr double kTopBar = 90, kTopBarOfTable = 65;

ChoiceSeat::ChoiceSeat(LastSignIn& lastSignInIn) : lastSignIn(lastSignInIn) {
  // Points into this object, so it must not be used once the seat is gone.
  PublicCommonEntity::myUserEntity = &myUserEntity;
  myUserEntity.listen(UserEntity::kFigureChangeEvent, this, [this] {
    gameSocket.send(SendXmlHelper::buildClientWoDeXingXiangXml(myUserEntity.uid));
  });
  myUserEntity.listen(Till::kLookedUp, this, [this] {
    profileRelay.tellAll();
    sendMailInfoXml();
  });

  gameServerInfoUI.listen("ReturnLogin", this, [this] { leave("ReturnLogin"); });
  gameServerInfoUI.listen("GetAllMirbGameServerInfoComplete", this,
                          [this] { locationFollower.tryToGoToTheLocation(false); });
  gameLobbyPane.listen("ClickGameLobbyReturnBtn", this, &ChoiceSeat::clickGameLobbyReturnBtn);
  gameLobbyFooterPane.listen("OpenYouXiEvent", this, &ChoiceSeat::openYouXi);
  gameLobbyFooterPane.listen("OpenYouFaXianEvent", this, &ChoiceSeat::showFaXianPane);
  for (const char* tab : {"OpenXiaoXiEvent", "OpenHaoYouEvent"})
    gameLobbyFooterPane.listen(tab, this, &ChoiceSeat::showFriends);
  gameLobbyFooterPane.listen("OpenGeRenEvent", this, &ChoiceSeat::showPersonalInfoPane);
  faXianPane.listen("ClickPHBBtnEvent", this, [this] { gameLobbyPopPane.showPaiHangBangUI(); });

  gameLogicEngine.listen("ClosePopUpsEvent", this, [this] {
    // Counting the children before and after tells whether a pop-up really closed. With 2 before
    // and 1 after, the table ignores hasty taps; with the number unchanged it goes on taking them.
    const size_t open = gameLobbyPopPane.children().size();
    closePopUps();
    if (gameLobbyPopPane.children().size() < open) gamePane.ignoreHastyTaps();
  });

  // The search
  gameLobbyPane.listen("ClickSelectTableBtn", this, [this] { gameLobbyPopPane.showSelectTableUI(); });
  gameLobbyPopPane.listen("ClickConfirmSearchTableBtn", this,
                          [this] { gameLobbyPane.searchTableById(gameLobbyPopPane.getSearchTableId()); });
  gameLobbyPane.listen("CloseSearchTableUI", this, [this] { gameLobbyPopPane.removeSearchTableUI(); });

  // Help
  gameLobbyPane.listen("ClickGameLobbyHelpBtn", this, [this] { gameLobbyPopPane.showHelpFun(); });
  gameLobbyPopPane.listen("ClickFanHui", this, &ChoiceSeat::clickFanHui);

  // The settings
  const auto setSound = [this](bool isOn) {
    // One value goes to the record, the button sounds, the motions and the settings button, which
    // keeps the four in step.
    myUserEntity.soundSet = BtnSoundHelper::isOn = isOn;
    gameLogicEngine.motions.setSound(isOn);
    gameLobbyPopPane.showShengYinBtn(isOn);
  };
  gamePane.listen("ClickSheZhiBtnEvent", this,
                  [this] { gameLobbyPopPane.showSheDingFun(myUserEntity.soundSet); });
  gameLobbyPopPane.listen("ClickShengYinBtnEvent", this, [=] { setSound(false); });
  gameLobbyPopPane.listen("ClickJingYinBtnEvent", this, [=] { setSound(true); });

  // Asked anew at each call: letters wait while the table needs the player, or while the result
  // pane or a notice is on screen.
  gameLobbyPopPane.letters.mustWait = [this] {
    return gameLogicEngine.needsPlayer() || gameLobbyPopPane.jieSuanDiaPane.isOnScreen() ||
           gmNoticeForm.isOnScreen();
  };
  // Invitations may come in the lobby, or at a table without a dialog, but not over the server
  // list or the other main screens.
  gameLobbyPopPane.mayInvite = [this] {
    return has(gameLobbyPane) || (has(gamePane) && !gamePane.hasDialog());
  };
  gmNoticeForm.listen("CloseGMNoticeFormEvent", this, [this] { remove(gmNoticeForm); });

  // The feature modules
  faXianPane.listen("ClickMailBtnEvent", this, [this] {
    myNewUserEntity.mailShineFlg = false;
    showFaXianTiShi();
  });
  moduleHost.openFor(faXianPane);
  moduleHost.openFor(gameLobbyPane);
  moduleHost.openFor(gamePane);
  moduleHost.openFor(gameLobbyPopPane);
}

void ChoiceSeat::startGame(const QString& userName, const QString& passWord,
                           const std::vector<GameConfig>& gameConfigList) {
  add(gameLobbyPopPane);
  // Another name resets the whole record. The same name keeps what the last sign-in left there,
  // such as commonServerId.
  if (lastSignIn.username != userName) lastSignIn = {.username = userName};
  myUserEntity.soundSet = BtnSoundHelper::isOn;
  myUserEntity.url = ApplicationConst::SERVER_URL;
  myUserEntity.cdnUrl = ApplicationConst::CDN_URL;
  myUserEntity.username = userName;
  myUserEntity.pwd = passWord;
  gameConfigList_ = gameConfigList;
  loadCharacter();
}

void ChoiceSeat::loadCharacter() {
  showGameServerInfoUI(false);  // behind the waiting
  const auto failed = [this](const QString& message) { leave("LoadGameDataErrorAndReturnLogin", message); };
  // The user info is asked for from the callback of the data sync, not beside it. wait is handed
  // on into the answer's handler, so the waiting covers both steps. A failure of either one ends
  // in leave().
  dataSync_.start(
      [this, failed, wait = Waiting("Loading Character Info...")] {
        myUserEntity.ask(
            userInfo_, [this, wait](const XmlNode& info) { getUserGameInfoComplete(info); },
            [failed] { failed("Disconnected"); });
      },
      failed);
}

void ChoiceSeat::connectionLost(const QString& message) {
  // Has to come before userLogout: dealUserLogout leaves the table for good if inGame is still set
  // by then.
  if (gameLogicEngine.inGame) gameLogicEngine.loseTable();
  userLogout(ApplicationUserInfo::YiDiLoginFlg ? QString() : message);  // the login screen tells that instead
}

// The next sign-in does not lead back to the table at which the player logs out.
QString ChoiceSeat::dealUserLogout() {
  if (gameLogicEngine.inGame) gameLogicEngine.userLeaveTableToClient(false);
  // Cancelled before the screens go, or a late answer could bring one up after the logout.
  dataSync_.cancel();
  userInfo_.cancel();
  mailInfo_.cancel();
  const QString unread = Till::here().close();
  removeAll();
  gameTraffic.close();
  commonTraffic.close();
  return unread;
}

void ChoiceSeat::leave(const QString& event, const QString& message, const QString& formType) {
  const QString unread = dealUserLogout();
  raise(event);  // now the login screen is back, and with it the prompt there
  if (!message.isEmpty()) PublicCommonUICollection::setCommonPromptMessage(message, formType);
  // dealUserLogout hands this text over at the start, but it is added last, after the prompt has
  // been set.
  PublicCommonUICollection::addToCommonPrompt(unread);
}

void ChoiceSeat::getUserGameInfoComplete(const XmlNode& info) {
  // Stored before the result is looked at, so an id that comes with "0" or an error is kept too.
  // An empty one does not overwrite the id already known.
  if (const QString id = info.text("commonServerId"); !id.isEmpty()) lastSignIn.commonServerId = id;
  // "0" means that there is no character yet, and "1" that the rest can be read. Any other result
  // goes back to the login screen with the server's message.
  if (info.text("res") == "0") return showRegisterFigureUI();
  if (info.text("res") != "1") return leave("LoadGameDataErrorAndReturnLogin", info.text("message"));

  myUserEntity.learn(info);
  // A new player gets the tutorial instead of the steps below; clickFanHui goes on to the server
  // list when it ends.
  if (lastSignIn.isNewPlayerFlg == 1) return gameLobbyPopPane.showHelpMovieFun();
  showActivities();
  showGameServerInfoFun();
  sendMailInfoXml();
}

// The end of the tutorial. Whoever knows the game already is back where he was.
void ChoiceSeat::clickFanHui() {
  if (lastSignIn.isNewPlayerFlg != 1) return;
  lastSignIn.isNewPlayerFlg = 0;
  showGameServerInfoFun();
  showActivities();
}

void ChoiceSeat::showActivities() {
  if (KillActivitiesConstant::ACTIVITIES_COUNT > 0) moduleHost.open(Event("ShowActivitiesEvent"));
}

void ChoiceSeat::showGameServerInfoFun() {
  const QString& commonServerId = lastSignIn.commonServerId;
  friendRelay.initFriendClientPane();
  showGameServerInfoUI(false);
  for (Picture* ground : {&messages_, &quests_, &hall_, &clan_}) ground->rehearse(gameServerInfoUI);
  gameServerInfoUI.sendGetAllMirbGameServerInfo(false,
                                                commonServerId.isEmpty() ? "" : "Connecting to Server...");
  // Without an id no common connection is opened, and the request above gets no waiting text.
  if (!commonServerId.isEmpty()) commonTraffic.getCommonServerId(commonServerId);
}

void ChoiceSeat::showRegisterFigureUI() {
  // Made once, because its listeners are attached here; a later visit just resets the form.
  // RegisterComplete sets the new-player flag before loading again, so that
  // getUserGameInfoComplete turns to the tutorial.
  if (!registerFigureUI_) {
    registerFigureUI_ = std::make_unique<RegisterFigureUI>();
    registerFigureUI_->listen("ReturnLogin", this, [this] { leave("ReturnLogin"); });
    registerFigureUI_->listen("RegisterComplete", this, [this] {
      lastSignIn.isNewPlayerFlg = 1;
      loadCharacter();
    });
  }
  registerFigureUI_->initRegisterUI();
  show(*registerFigureUI_);
}

void ChoiceSeat::sendMailInfoXml() {
  // A failed request does nothing, and the mail mark stays as it was.
  mailInfo_.post(
      myUserEntity.url + "/web/MirbKillGame/GetNewMirbMail.do", WebActions::body(WebActions::kByPassword),
      [this](const QByteArray& answer) { sendUnreadMailCountComplete(answer); }, [] {});
}

void ChoiceSeat::sendUnreadMailCountComplete(const QByteArray& answer) {
  const std::optional<XmlNode> root = XmlNode::read(answer);
  // An answer that can't be read, has another root or is empty leaves the mark unchanged, and so
  // does one with a message. Otherwise "3" sets it and "0" clears it; text that is no number
  // counts as 0.
  if (!root || root->name != "root" || root->children.empty()) return;
  const XmlNode& count = root->children.front();
  if (!count.text("message").isEmpty()) return;
  myNewUserEntity.mailShineFlg = count.text("notReadMailCount").toInt() > 0;
  showFaXianTiShi();
}

// The result points into gameConfigList_ and holds until startGame replaces that list. It is null
// when no entry matches both type and room.
const GameConfig* ChoiceSeat::findServer(const QString& gameType, int gameRoomId) const {
  const auto server = std::ranges::find_if(gameConfigList_, [&](const GameConfig& server) {
    return server.gameType == gameType && server.gameRoomId == gameRoomId;
  });
  return server == gameConfigList_.end() ? nullptr : &*server;
}

// One main screen. Above it lie the footer, the pop-ups and, while there are any, notices.
void ChoiceSeat::show(Sprite& screen) {
  for (Sprite* other : Sprites{&gameServerInfoUI, &gameLobbyPane, &faXianPane, &personalInfoPane, &gamePane})
    if (other != &screen) remove(*other);
  if (registerFigureUI_) remove(*registerFigureUI_);
  Sprite* const friends = friendRelay.module.get();
  if (friends && friends != &screen) remove(*friends);
  add(screen);
  // The table and the registration fill the whole screen and go without the footer.
  const bool isWhole = &screen == &gamePane || &screen == registerFigureUI_.get();
  isWhole ? remove(gameLobbyFooterPane) : add(gameLobbyFooterPane);
  if (friends == &screen) add(screen);  // where a chat covers the tab bar
  const double topBar = has(gamePane) ? kTopBarOfTable : kTopBar;
  const bool hasTabs = &screen == &personalInfoPane || &screen == friends;
  const bool hasNotice = &screen == &faXianPane && !IS_LoginFlg;
  // The notice bar has no place on the personal page, among friends, or on the discover screen
  // before a game server is signed in. At the table it goes into underBar, at y = 65 instead of
  // 90.
  if (hasTabs || hasNotice)
    laBaUI.removeFromParent();
  else
    (has(gamePane) ? gamePane.underBar : screen).add(laBaUI);
  laBaUI.setY(topBar);
  gameLobbyPopPane.setTopBar(topBar);
  // Lifts over the new screen what is already there; has() keeps a closed notice from being opened
  // by this.
  for (Sprite* layer : Sprites{&gameLobbyPopPane, &gmNoticeForm})
    if (has(*layer)) add(*layer);
  // Comes last because the mark on the footer depends on whether faXianPane is now the screen.
  showFaXianTiShi();
}

void ChoiceSeat::sendToBoth(const QString& message) {
  gameSocket.send(message);
  commonSocket.send(message);
}

void ChoiceSeat::showGameServerInfoUI(bool askForList) {
  // Both are reset before show(), which reads IS_LoginFlg for the award mark.
  myUserEntity.gameroomid = 0;
  IS_LoginFlg = false;
  gameLobbyFooterPane.showFootYouXiChose();
  show(gameServerInfoUI);
  if (askForList) gameServerInfoUI.sendGetAllMirbGameServerInfo(false);
}

void ChoiceSeat::showAllLobbyPane() {
  gameLobbyPane.showYouXiTabUIFun();
  gameLobbyFooterPane.showFootYouXiChose();
  show(gameLobbyPane);
}

void ChoiceSeat::showGamePane() {
  closePopUps();
  gameLobbyPopPane.removeInviteNoteUI();
  show(gamePane);
}

void ChoiceSeat::openYouXi() {
  // During a game the tab does nothing, so the table can't be left this way.
  if (gameLogicEngine.inGame) return;
  IS_LoginFlg ? showAllLobbyPane() : showGameServerInfoUI(false);
}

void ChoiceSeat::clickGameLobbyReturnBtn() {
  gameTraffic.close();
  showGameServerInfoUI(true);
}

void ChoiceSeat::showFaXianPane() {
  faXianPane.showMessageByIsLoginFlg(IS_LoginFlg);
  show(faXianPane);
}

void ChoiceSeat::showPersonalInfoPane() {
  show(personalInfoPane);
  personalInfoPane.initShuJuTongJi(myUserEntity.uid);
}

void ChoiceSeat::showFriends(const Event& tab) {
  FriendsModule* const friends = friendRelay.module.get();
  if (!friends) {
    // The footer goes back to the former tab, as the screen does not change.
    gameLobbyFooterPane.showTabBefore();
    return PublicCommonUICollection::showMessage("Coming soon.");
  }
  show(*friends);
  friends->open(tab);
}

void ChoiceSeat::showFaXianTiShi() {
  using Buttons = AllFaXianBtnInfoConstant;
  const NewUserEntity& hints = myNewUserEntity;
  const bool hasTask = hints.meiriCountInt > 0 || hints.chengzhangCountInt > 0 || hints.huodongCountInt > 0 ||
                       hints.meizhouCountInt > 0;
  const bool hasCheckIn = myUserEntity.signAlert == 1;
  // An award counts only while a game server is signed in; the other hints count without one.
  const bool hasAward = IS_LoginFlg && hints.onlineAwardflg;
  faXianPane.showTiShi(Buttons::ONLINEAWARD_BTNID, hasAward);
  faXianPane.showTiShi(Buttons::CHECKIN_BTNID, hasCheckIn);
  faXianPane.showTiShi(Buttons::TASK_BTNID, hasTask);
  faXianPane.showTiShi(Buttons::MAIL_BTNID, hints.mailShineFlg);
  // The footer sums up the four marks, but not while the discover screen itself shows them. Unread
  // mail alone is enough to light it.
  gameLobbyFooterPane.showFaXianTiShi(!has(faXianPane) &&
                                      (hasAward || hasCheckIn || hasTask || hints.mailShineFlg));
}

void ChoiceSeat::closePopUps() {
  moduleHost.closeAll();
  gameLobbyPopPane.closeScreens();
}
