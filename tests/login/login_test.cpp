/*
 * Takes the login screen through signing in, registering, social sign-ins and the return from the
 * game, against a web server on the same machine and a sample game client. Each test gets an empty
 * record folder and a new screen, and finds the parts it needs by type in the tree of sprites.
 * Answers are set before the button is pressed; afterwards the tests read the words on the screen,
 * the request received and the calls the client noted. The client is created by the login screen
 * itself, through its registered class name, so tests reach it by a static pointer.
 */
#include <QGuiApplication>
#include <QMouseEvent>
#include <QTemporaryDir>

#include "Finger.h"
#include "Screenshot.h"
#include "find.h"
#include "index/MainCDC.h"
#include "loopback.h"
#include "platform/core/ClassRegistry.h"
#include "platform/core/RecordStore.h"
#include "platform/view/StageWindow.h"
#include "rules/ApplicationConst.h"
#include "rules/ApplicationUserInfo.h"
#include "rules/SaveData.h"
#include "testing.h"

namespace {

// The game client as the login screen knows it.
struct SampleClient : GameClientEntry {
  static inline SampleClient* last = nullptr;
  // Counts the instances made. The fixture sets it to 0, so that a test can tell whether the game
  // client was created at all, and whether a second sign-in used the same one.
  static inline int made = 0;
  QStringList calls;
  std::vector<GameConfig> servers;

  SampleClient() {
    last = this;
    ++made;
  }
  void initGameClient() override { calls << "init"; }
  OperatorTools operatorTools() override { return OperatorTools({}); }
  void startGame(const QString& user, const QString&, const std::vector<GameConfig>& list) override {
    calls << "start " + user;
    servers = list;
  }
  void userLogout() override {}
};

// Two servers between things to be skipped: an unknown field and an element without content. The
// room number " 12.7 " is read as 12 and "many" as 0, and CDATA counts as plain text.
const QByteArray kServers =
    "<root><s><gameType>MirbKillText</gameType><gameRoomId> 12.7 "
    "</gameRoomId><gameSocketIp><![CDATA[10.0.0.1]]>"
    "</gameSocketIp><new>x</new></s><empty/><s><gameRoomId>many</gameRoomId></s></root>";

struct Login : testing::Test {
  QTemporaryDir store;
  LoopbackServer web;
  Stage stage{{720, 1280}};
  std::unique_ptr<mirbkillindex::MainCDC> login;

  // Folder and server address are static and must be set before open builds the screen, or it
  // could work with the values of an earlier test.
  Login() {
    RecordStore::setFolder(store.path());
    ApplicationConst::SERVER_URL = web.url("");
    SampleClient::made = 0;
    open();
  }
  // Also called in the middle of a test to start over with a new screen; pointers to parts of the
  // old one are invalid after that.
  void open() {
    login = std::make_unique<mirbkillindex::MainCDC>();
    stage.root.add(*login);
  }

  // All that can be read on the screen now, bottom first.
  static void collect(const Sprite& sprite, QStringList& texts) {
    if (auto text = dynamic_cast<const TextField*>(&sprite); text && !text->text().isEmpty())
      texts << text->text();
    for (const Sprite* child : sprite.children()) collect(*child, texts);
  }
  bool shows(const QString& text) {
    // Texts are joined by line breaks, so words cannot match across two fields. A part of a text
    // is enough, as with "please update".
    QStringList texts;
    collect(stage.root, texts);
    return texts.join('\n').contains(text);
  }
  template <class Part>
  static Part* find(Sprite& sprite) {
    // Searches depth first, starting with the sprite itself, and gives the first match or null.
    // Tests also use the null to see that a part is absent.
    if (auto part = dynamic_cast<Part*>(&sprite)) return part;
    for (Sprite* child : sprite.children())
      if (Part* part = find<Part>(*child)) return part;
    return nullptr;
  }
  // Returns the request the server received, which stays empty if the screen refused the input
  // itself. The wait ends at once when "Verifying..." was never shown.
  QString signIn(const QByteArray& answer, const QString& name = "mia",
                 const QString& password = "moon1234") {
    web.answer = answer;
    web.received.clear();
    login->setUserNameAndPwd(name, password);
    login->clickLoginBtn();
    waitFor([&] { return !shows("Verifying..."); });
    return web.received;
  }
};

TEST_F(Login, RefusesWithTheRightWords) {
  // An update is offered only with an https address; without one, or with a file address, the
  // words are "Wrong Version". Broken XML, an error status and an empty reply all end in "Failed
  // to Login".
  const struct {
    QByteArray answer;
    QString words;
  } cases[] = {
      {LoopbackServer::page("<r loginSuccess='false'><s><a>1</a></s></r>"),
       "The username or password is wrong."},
      {LoopbackServer::page("<r downVersion='9.9'/>"), "Wrong Version"},
      {LoopbackServer::page("<r downVersion='9.9' downUrl='file:///etc/passwd'/>"), "Wrong Version"},
      {LoopbackServer::page("<r downVersion='1.1.6'/>"), "Error"},
      {LoopbackServer::page("<r><s>"), "Failed to Login"},
      {LoopbackServer::page("", "500 Trouble"), "Failed to Login"},
      {"", "Failed to Login"},
      {LoopbackServer::page("<r downVersion='9.9' downUrl='https://example.org/new'/>"), "please update"},
  };
  for (const auto& [answer, words] : cases) {
    signIn(answer);
    EXPECT_TRUE(shows(words)) << qPrintable(words) << answer.constData();
  }
  EXPECT_EQ(SampleClient::made, 0);

  const int requests = web.requests;
  // The name holds a zero-width non-joiner. After the refusal the screen tries once more without
  // it, which makes two requests, and the last one carries the plain spelling.
  signIn(cases[0].answer, "می\u200cروم");
  EXPECT_TRUE(waitFor([&] { return web.requests == requests + 2; })) << "it was registered without that sign";
  EXPECT_TRUE(web.received.contains("<![CDATA[میروم]]>"));
}

TEST_F(Login, SendsTooOldApplicationsToTheStore) {
  // The border lies at 1.2.1, which still passes. An application without a version is let through,
  // and 2.0 passes although it has only two parts.
  const std::pair<const char*, bool> cases[] = {{"", false},      {"1.2.0", true},   {"1.1.10", true},
                                                {"1.2.1", false}, {"1.2.10", false}, {"2.0", false}};
  // The version belongs to the whole process, so it is put back at the end for the tests that
  // follow.
  const QString version = QCoreApplication::applicationVersion();
  for (const auto& [installed, isTooOld] : cases) {
    QCoreApplication::setApplicationVersion(installed);
    open();
    EXPECT_EQ(shows("please update"), isTooOld) << installed;
  }
  QCoreApplication::setApplicationVersion(version);
}

TEST_F(Login, AsksForWhatIsMissingWithoutAskingTheServer) {
  // Two ideographic spaces count as no name. The empty return value shows that no request went
  // out.
  EXPECT_TRUE(signIn("", QString(2, QChar(0x3000)), "x").isEmpty());
  EXPECT_TRUE(shows("Please enter username."));
  EXPECT_TRUE(signIn("", "mia", "").isEmpty());
  EXPECT_TRUE(shows("Please enter password."));
}

TEST_F(Login, StartsTheGameClientOnceAndComesBackWithItsMessage) {
  // Registers the sample under the class name the login screen asks for, so that signing in
  // creates it in place of the real game client.
  const EntryClass<SampleClient> entry("com.vzk.application.mirbkilltext.main.MainCDC");
  // The blank and the carriage return around the name must be gone from the request, from the
  // start of the game and from the saved name.
  const QString request = signIn(LoopbackServer::page(kServers), " mia\r");
  EXPECT_TRUE(
      request.contains("<ROOT><userLogin><userName><![CDATA[mia]]></userName><passWord><![CDATA[moon1234]]>"
                       "</passWord><gameName><![CDATA[MirbMobile_16vs]]></gameName>"));
  SampleClient& client = *SampleClient::last;
  EXPECT_EQ(client.calls, (QStringList{"init", "start mia"}));
  ASSERT_EQ(client.servers.size(), 2u);
  EXPECT_EQ(client.servers[0].gameRoomId, 12);
  EXPECT_EQ(client.servers[0].gameSocketIp, "10.0.0.1");
  EXPECT_EQ(client.servers[1].gameRoomId, 0);
  EXPECT_EQ(SaveData::getUserName(), "mia");
  EXPECT_TRUE(SaveData::getJiZhuMiMa());

  // Selects the warning for the next disconnection only: the second one, with the flag not set
  // again, shows the ordinary words.
  ApplicationUserInfo::YiDiLoginFlg = true;
  {
    Clock::ByHand clock;
    client.raise("SocketCloseAndReturnLogin");
    // The message must still be there after 60000 on the clock, since the player may not be
    // looking. It goes only when he confirms it.
    clock.advance(60000);  // he was away
    EXPECT_TRUE(shows("Please beware your login location have changed."));
    EXPECT_FALSE(client.isOnScreen());
    tap(*findPicture(stage.root, "ConfirmFormQDBtnPic")->parent());
    EXPECT_FALSE(shows("Please beware your login location have changed."));
  }
  client.raise("SocketCloseAndReturnLogin");
  EXPECT_TRUE(shows("Disconnected From Server"));
  client.raise("LoadGameDataErrorAndReturnLogin");
  EXPECT_TRUE(shows("Fail to load. Please contact."));

  signIn(LoopbackServer::page(kServers));
  // The second sign-in adds two calls to the same object, which is why the number of instances
  // stays at 1.
  EXPECT_EQ(client.calls.size(), 4);
  EXPECT_EQ(SampleClient::made, 1);
}

TEST_F(Login, LoggingOutEmptiesAPasswordThatIsNotToBeRemembered) {
  const EntryClass<SampleClient> entry("com.vzk.application.mirbkilltext.main.MainCDC");
  // The password is emptied only when both hold: it is not to be saved, and the player left by
  // ReturnLogin. A lost connection keeps it, so that he can sign in again right away. The name
  // stays in every case.
  const struct {
    const char *box, *end, *password;
  } cases[] = {{"CancelSavePassWord", "SocketCloseAndReturnLogin", "moon1234"},
               {"CancelSavePassWord", "ReturnLogin", ""},
               {"SavePassWord", "ReturnLogin", "moon1234"}};
  auto* frame = find<LoginFrameUI>(*login);
  for (const auto& [box, end, password] : cases) {
    frame->raise(box);
    signIn(LoopbackServer::page(kServers));
    SampleClient::last->raise(end);
    EXPECT_EQ(frame->getUsername(), "mia");
    EXPECT_EQ(frame->getPassword(), password) << box << ' ' << end;
  }
}

// A social network's part of the system, which signs in at once, or when it is told to.
struct SampleNetwork : Extension {
  QStringList called;
  bool isLate = false;
  void call(const QString& function, const QStringList& arguments) override {
    // Function and arguments go into one flat list, so a test compares the name and its parameters
    // in a single step.
    called << function << arguments;
    // Unless isLate is set, the event is raised while the call is still running, so the screen has
    // to be ready for it before it calls.
    if (!isLate) signIn();
  }
  void signIn() { raise(Status("LoginSuccess_Event", R"({"username":"from afar","password":"secret"})")); }
};

TEST_F(Login, SocialSignInForgetsThePasswordAndKeepsTheName) {
  const EntryClass<SampleClient> entry("com.vzk.application.mirbkilltext.main.MainCDC");
  SaveData::saveLogin("mia", "");
  SampleNetwork network;
  Device::setExtension("com.tangrove.xtn.twitterxtn.twitterxtnextension", &network);
  // The answer has to be in place before the button is raised, because this network signs in at
  // once.
  web.answer = LoopbackServer::page(kServers);
  find<ForeignLoginBtnUI>(*login)->raise("ClickTwitterLoginBtn");
  waitFor([&] { return SampleClient::made > 0; });
  EXPECT_EQ(network.called, (QStringList{"login", web.url("/web/Killer/MirbTwitterSignInForMobile.do"),
                                         web.url("/web/Killer/MirbTwitterUserForMobile.do")}));
  EXPECT_EQ(SampleClient::last->calls.last(), "start from afar");
  // The game starts as "from afar", yet the saved name stays "mia", so the form offers the
  // player's own name next time.
  EXPECT_EQ(SaveData::getUserName(), "mia");
  EXPECT_FALSE(SaveData::getJiZhuMiMa());
  // The network is a local object, so its registration has to end before it does.
  Device::setExtension("com.tangrove.xtn.twitterxtn.twitterxtnextension", nullptr);
}

TEST_F(Login, GoogleHearsFirstWhoseSignInItIs) {
  SampleNetwork network;
  // Without this the sign-in would run on at once; here only the call and its arguments matter.
  // The client id goes first even when it is empty, so the address keeps its place.
  network.isLate = true;
  const QString id = "com.tangrove.xtn.googleplusxtn.googleplusxtnextension";
  Device::setExtension(id, &network);
  find<ForeignLoginBtnUI>(*login)->raise("ClickGoogleLoginBtn");
  EXPECT_EQ(network.called, (QStringList{"login", ApplicationConst::GOOGLE_CLIENT_ID,
                                         web.url("/web/Killer/MirbGoogleUserForMobile.do")}))
      << "also when it is empty";
  Device::setExtension(id, nullptr);
}

TEST_F(Login, ALateSocialSignInDisturbsNobodyWhoPlays) {
  const EntryClass<SampleClient> entry("com.vzk.application.mirbkilltext.main.MainCDC");
  SampleNetwork network;
  network.isLate = true;
  Device::setExtension("com.tangrove.xtn.twitterxtn.twitterxtnextension", &network);
  find<ForeignLoginBtnUI>(*login)->raise("ClickTwitterLoginBtn");
  signIn(LoopbackServer::page(kServers));
  SampleClient& client = *SampleClient::last;
  network.signIn();
  // Gives a wrong second start time to happen; without it the unchanged calls would prove little.
  settle();
  EXPECT_EQ(client.calls, (QStringList{"init", "start mia"}));
  EXPECT_TRUE(client.isOnScreen());
  client.raise("SocketCloseAndReturnLogin");
  network.signIn();
  // Back on the login screen the same event counts again. A third call shows that the client has
  // been started anew.
  waitFor([&] { return client.calls.size() > 2; });
  EXPECT_EQ(client.calls.last(), "start from afar");
  Device::setExtension("com.tangrove.xtn.twitterxtn.twitterxtnextension", nullptr);
}

TEST_F(Login, SaysWhenTheDeviceHasNoSuchSignIn) {
  for (const QString name : {"Facebook", "Google", "Twitter"}) {
    find<ForeignLoginBtnUI>(*login)->raise("Click" + name + "LoginBtn");
    EXPECT_TRUE(shows("This device has no sign-in with " + name + '.'));
  }
}

TEST_F(Login, WithoutAGameClientTheScreenComesBack) {
  // No package has brought the class here.
  signIn(LoopbackServer::page(kServers));
  // If the class is registered after all, the client is created and there is nothing to check.
  if (SampleClient::made == 0) {
    EXPECT_TRUE(shows("Fail to load. Please contact."));
    EXPECT_NE(find<LoginFrameUI>(*login), nullptr);
  }
}

// "Lena" cannot sign in as "lena".
TEST_F(Login, KeyboardsProposeNoCapitalsAndWordsForAUserName) {
  find<LoginFrameUI>(*login)->raise("ClickZhuCeBtn");
  find<LoginUsernameInputTextUI>(*find<ZhuCeUI>(*login))->takeFocus();
  const int hints = stage.focus()->composing(Qt::ImHints).toInt();
  EXPECT_TRUE(hints & Qt::ImhNoAutoUppercase);
  EXPECT_TRUE(hints & Qt::ImhNoPredictiveText);
}

// The window shrinks from 800 to 370 in height as if a keyboard had opened, and the button of the
// registration must stay above that edge and still react where it is seen.
TEST_F(Login, ATallKeyboardLeavesTheRegistrationInSight) {
  constexpr int kWidth = 480, kHeight = 800, kFree = 370;
  Clock::ByHand clock;
  StageWindow window(stage);
  const auto resize = [&](int height) {
    window.resize(kWidth, height);
    QGuiApplication::processEvents();
  };
  resize(kHeight);
  window.show();
  find<LoginFrameUI>(*login)->raise("ClickZhuCeBtn");
  // Each field takes the focus from the one before, so the lowest has it in the end, which is the
  // hardest one to keep in sight.
  for (Sprite* const part : find<ZhuCeUI>(*login)->children())  // the last one is the lowest
    if (const auto field = dynamic_cast<InputField*>(part)) field->takeFocus();
  QGuiApplication::processEvents();  // the window asks for the keyboard
  resize(kFree);

  const Picture& button = *findPicture(*login, "ZhuCeQueDingBtn");
  // The scale is that of the full window, 800 / 1280 = 0.625. The smaller window must move the
  // stage and not shrink it, or the computed place would miss the button.
  const double scale = double(kHeight) / stage.size().height();
  const QPointF end = button.toStage(button.bounds().bottomRight()) * scale;
  EXPECT_LT(end.y(), kFree);
  const QPointF place(kWidth / 2, end.y() - 5);
  for (const auto type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
    QMouseEvent event(type, place, place, Qt::LeftButton, Qt::LeftButton, Qt::NoModifier);
    QGuiApplication::sendEvent(&window, &event);
  }
  // The message can only come from the button, so it proves that the press arrived at the place
  // computed before.
  EXPECT_TRUE(shows("Username cannot be null!")) << "nothing has moved";
}

TEST_F(Login, RegistrationChecksAndFillsTheLoginIn) {
  find<LoginFrameUI>(*login)->raise("ClickZhuCeBtn");
  auto* registration = find<ZhuCeUI>(*login);
  ASSERT_NE(registration, nullptr);
  // The fields are collected in the order of the children: name, password, repeated password.
  std::vector<InputField*> fields;
  for (Sprite* child : registration->children())
    if (auto field = dynamic_cast<InputField*>(child)) fields.push_back(field);
  const auto confirm = [&](const QString& name, const QString& password1, const QString& password2) {
    fields[0]->setText(name);
    fields[1]->setText(password1);
    fields[2]->setText(password2);
    // Enter in the last field confirms the form, so no button has to be found.
    fields[2]->raise(InputField::kEnter);
    waitFor([&] { return !shows("Registering..."); });
  };
  web.answer = LoopbackServer::page("<r loginSuccess='eHaveName'/>");
  const QStringList cases[] = {
      {"  ", "secret", "secret", "Username cannot be null!"},
      {"a gm", "secret", "secret", "Username shall not contain inappropriate words!"},
      {"mia", "", "", "Password cannot be blank!"},
      {"mia", "12345", "12345", "Password must be 6-16 characters!"},
      {"mia", "Secret", "secret", "The passwords don't match!"},
      {"mia", "secret", "secret", "The user exists!"},
  };
  for (const QStringList& c : cases) {
    confirm(c[0], c[1], c[2]);
    EXPECT_TRUE(shows(c[3])) << qPrintable(c[3]);
  }
  // Name and password travel differently: the name is wrapped in CDATA, the password is not.
  EXPECT_TRUE(
      web.received.contains("<ROOT><register><userName><![CDATA[mia]]></userName><passWord>secret</"
                            "passWord><sex>3</sex><email></email>"));
  web.answer = LoopbackServer::page("nonsense");
  confirm("mia", "secret", "secret");
  EXPECT_TRUE(shows("Please check your internet connection."));
  // The last attempt ended without a clear answer, so the account may exist already. The same
  // reply that meant "The user exists!" before now leads to a sign-in with the name and password
  // just entered.
  web.answer = LoopbackServer::page("<r loginSuccess='eHaveName'/>");
  confirm("mia", "secret", "secret");
  EXPECT_TRUE(waitFor([&] { return web.received.contains("<userLogin><userName><![CDATA[mia]]>"); }))
      << "it may be hers";

  web.answer = LoopbackServer::page("<r loginSuccess='success'/>");
  confirm("mia", "secret", "secret");
  EXPECT_TRUE(shows("Registration completed."));
  EXPECT_EQ(find<LoginFrameUI>(*login)->getPassword(), "secret");
}

// Its button would look as if it signed in, and only close the sheet.
TEST_F(Login, TheSheetToTypeOnHidesTheForm) {
  auto* frame = find<LoginFrameUI>(*login);
  // A touch on the name field, given in the frame's own coordinates, opens the sheet. Its start
  // button takes the place of the login button until the sheet is removed.
  stage.fingerDown(0, frame->toStage({200, 70}));
  stage.fingerUp(0, frame->toStage({200, 70}), false);
  EXPECT_TRUE(findPicture(*login, "StartGameBtnPic"));
  EXPECT_FALSE(findPicture(*login, "LoginBtnPic"));
  find<LoginTextUI>(*login)->raise("RemoveLoginTextUIEvent");
  EXPECT_TRUE(findPicture(*login, "LoginBtnPic"));
}

TEST_F(Login, LooksFinished) {
  screenshot(stage, "login");
  auto* frame = find<LoginFrameUI>(*login);
  frame->setUsername("Mia Moonlight");
  frame->setPassword("moon1234");
  stage.fingerDown(0, frame->toStage({200, 70}));
  stage.fingerUp(0, frame->toStage({200, 70}), false);
  EXPECT_NE(stage.focus(), nullptr);
  screenshot(stage, "login_typing");
  // A new screen for each picture keeps the sheet, the prompt and the entered text of the last one
  // out of it.
  open();
  find<LoginFrameUI>(*login)->raise("ClickZhuCeBtn");
  screenshot(stage, "registration");
  open();
  login->clickLoginBtn();
  screenshot(stage, "login_prompt");
  open();
  signIn(LoopbackServer::page("<r downVersion='9.9' downUrl='https://example.org/new'/>"));
  screenshot(stage, "login_update");
}

}  // namespace
