#pragma once
// A player at a feature module, over the pop-up layer and with the stand-in servers behind it.
#include "Finger.h"
#include "find.h"
#include "loopback.h"
#include "rules/ApplicationConst.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "server/Servers.h"
#include "testing.h"
#include "widgets/FeatureModule.h"
#include "widgets/PublicCommonUICollection.h"

// The layer of everything that pops up, with the shared forms.
struct PopUps : Sprite {
  PopUps() {
    PublicCommonUICollection::setCommonPromptForm(promptForm);
    PublicCommonUICollection::setCommonAskForm(askForm);
    PublicCommonUICollection::setCommonSystemForm(systemForm);
    PublicCommonUICollection::setMessageText(message);
    PublicCommonUICollection::setLetters(letters);
    promptForm.listen("ShowPromptForm", this, [this] { add(promptForm); });
    askForm.listen("ShowAskForm", this, [this] { add(askForm); });
    systemForm.listen("ShowSystemInfomation", this, [this] { add(systemForm); });
    message.listen("ShowMessageText", this, [this] { add(message); });
    letters.listen("ShowLetter", this, [this] { add(letters); });
  }
  CommonPromptForm promptForm;
  CommonAskForm askForm;
  SystemInfomationForm systemForm;
  MessageTextUI message;
  Letters letters;
};

// Modules know the player from the moment they are made.
struct SignedIn : UserEntity {
  SignedIn() { PublicCommonEntity::myUserEntity = this; }
};

template <class Module>
struct AtModule : testing::Test {
  AtModule() {
    EXPECT_EQ(servers.start(), "");
    player.url = servers.world.webUrl;
    player.cdnUrl = ApplicationConst::CDN_URL = servers.world.contentUrl;
    signIn("victor", "moonlight2");
    stage.root.add(layer);
    module.listen(FeatureModule::kClose, &player, [this] { layer.remove(module); });
    module.listen(&player, [this](const MoneyOrSilverChangeEvent& event) {
      player.updateMoneyOrSilver(event.totlemoney, event.totlesilver);
      heard << event.totlemoney + '/' + event.totlesilver;
    });
    module.listen("MoneyNotEnoughEvent", &player, [this] { heard << "MoneyNotEnoughEvent"; });
  }
  void signIn(const QString& name, const QString& password) {
    player.username = name;
    player.pwd = password;
    player.uid = account().uid;
    player.money = account().diamonds;
    player.silver = account().gold;
  }
  Account& account() { return *servers.world.account(player.username); }

  void open() {
    layer.add(module);
    module.open(Event("ClickModuleBtnEvent"));
  }
  bool sees(const QString& text) { return findText(stage.root, text); }
  void expectMessage(const QString& text) {
    EXPECT_TRUE(waitFor([&] { return sees(text); })) << qPrintable(text);
    clock.advance(5000);  // until it has left
    PublicCommonUICollection::closeCommonPromptForm();
  }
  // Asks for an action again and again, and each time the server fails in another way.
  void expectToSurvive(const QString& action, const std::function<void()>& ask,
                       const std::function<void()>& check) {
    for (const QString fault : {"silent", "garbage", "truncated", "empty", "closed", "status:500"}) {
      SCOPED_TRACE(qPrintable(action + '=' + fault));
      servers.faults.add("/web/MirbKillGame/" + action + ".do=" + fault);
      ask();
      if (fault == "silent") waitFor([&] { return clock.advance(1000), sees("No answer"); });
      expectMessage("No answer");  // and maybe what has changed
      servers.faults.clear();
      settle();
      clock.advance(3000);
      check();
    }
  }
  Picture* picture(const QString& name) { return findPicture(stage.root, name); }
  void press(const QString& name) {
    ASSERT_TRUE(picture(name)) << qPrintable(name);
    tap(*picture(name)->parent());
  }
  // Lets files arrive and time pass, as long as it takes.
  bool comes(const std::function<bool()>& condition, int step = 42) {
    return waitFor([&] { return clock.advance(step), condition(); });
  }

  void waitForPictures() {  // where somebody is going to look at them
    waitFor([&] { return clock.advance(1), false; }, qEnvironmentVariableIsSet("SCREENSHOTS") ? 2500 : 1);
  }

  Clock::ByHand clock;
  Servers servers;
  Stage stage{{720, 1280}};
  SignedIn player;
  PopUps layer;
  Module module;
  QStringList heard;
};
