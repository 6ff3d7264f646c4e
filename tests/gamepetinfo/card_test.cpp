/*
 * Puts the card of a pet on a bare stage and checks what it shows, what it tells the rest of the
 * game and how it takes refusals and spoilt answers. Tests change accounts and pets directly in
 * the servers' world, then open the card with a request for somebody's pet or with the details of
 * an own one. Its events collect as text in one list and one question, which a test clears before
 * it looks at a further step. Taking a pet along needs two steps: the press raises a question, and
 * sendUserChangeHoldPet() then sends the request.
 */
#include "Finger.h"
#include "Screenshot.h"
#include "find.h"
#include "gamepetinfo/MainCDC.h"
#include "loopback.h"
#include "rules/ApplicationConst.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "server/Pets.h"
#include "server/Servers.h"
#include "terms/Terms.h"
#include "testing.h"
#include "text/ui/popup/GameLobbyPopPane.h"

namespace {

struct Card : testing::Test {
  Card() {
    // An empty text means that the servers run. They come first because the player's addresses are
    // taken from their world.
    EXPECT_EQ(servers.start(), "");
    PublicCommonEntity::myUserEntity = &player;
    player.url = servers.world.webUrl;
    player.cdnUrl = ApplicationConst::CDN_URL = servers.world.contentUrl;
    signIn("victor", "moonlight2");
    stage.root.add(layer);
    layer.add(card);
    // Closing only takes the card off its layer. The object lives on as a member, which is why
    // open() adds it again.
    card.listen(FeatureModule::kClose, &player, [this] { layer.remove(card); });
    card.listen(&player, [this](const ChangeNicknameEvent& event) {
      heard << QString("%1 is %2").arg(event.userpetid).arg(event.nickname);
    });
    card.listen(&player, [this](const TipChangeHoldPetEvent& event) { question = event.tipMsg; });
    card.listen(&player,
                [this](const MoneyChangeEvent& event) { heard << QString("%1 diamonds").arg(event.money); });
    card.listen(&player, [this](const PetCarryEvent& event) {
      // The two flags stand side by side: "7: 10" is carried for charm, "7: 11" carried for
      // diamonds, "7: 00" put back.
      heard << QString("%1: %2%3").arg(event.userpetid).arg(event.takeflag).arg(event.forcetakeflag);
    });
  }
  void signIn(const QString& name, const QString& password) {
    player.username = name;
    player.pwd = password;
    player.setUserFigureByStr(account().figure);
  }
  Account& account() { return *servers.world.account(player.username); }
  PetHouse& house() { return petsOf(servers.world, account()); }

  void open(const Pet& pet) {
    layer.add(card);
    // The card has to know which pet is carried for diamonds, since taking another along gives
    // that one up. It gets 0 when none is carried or the carried one cost nothing.
    const Pet* const paid = house().carried();
    card.showOwnPet({.userpetid = pet.id,
                     .petid = pet.species,
                     .color = pet.colour,
                     .nickname = pet.name,
                     .birthday = pet.birthday,
                     .takeflag = pet.isCarried,
                     .forcetakeflag = pet.isCarriedForDiamonds},
                    paid && paid->isCarriedForDiamonds ? paid->id : 0, account().charm);
  }
  Pet& addIdle(int species) { return addPet(servers.world, house(), species); }
  void look() {  // until all pictures and figures are there
    // Twenty rounds move the clock on by 1200 in all. Settling in each round lets the answers in
    // before time goes on.
    for (int i = 0; i < 20; ++i) {
      settle();
      clock.advance(60);
    }
  }
  bool sees(const QString& text) { return findText(stage.root, text); }
  // Waits for the words, then clears them away, so that the same words expected next cannot be met
  // by this message.
  void expectMessage(const QString& text) {
    EXPECT_TRUE(waitFor([&] { return sees(text); })) << qPrintable(text);
    clock.advance(5000);  // until it has left
    PublicCommonUICollection::closeCommonPromptForm();
  }
  void press(const QString& picture) {
    Picture* const found = findPicture(card, picture);
    ASSERT_TRUE(found) << qPrintable(picture);
    tap(*found->parent());
  }
  void rename(const QString& name) {
    findPart<InputField>(card)->setText(name);
    press("ChangeNameBtnNormalPic");
  }

  // Members are destroyed from the last to the first, so the card goes before the layer, the
  // player and the servers, and the clock outlives them all.
  Clock::ByHand clock;
  Servers servers;
  Stage stage{{720, 1280}};
  UserEntity player;
  GameLobbyPopPane layer;
  gamepetinfo::MainCDC card;
  QStringList heard;
  QString question;
};

TEST_F(Card, OfAPetAtATableIsOnlyToBeLookedAt) {
  const Account& lena = *servers.world.account("lena");
  card.open(ShowPetInfoEvent({.searchUid = lena.uid}));
  EXPECT_TRUE(waitFor([&] { return sees("Cauliflower Salsa"); }));
  look();
  EXPECT_FALSE(findPicture(card, "CarryPic"));
  EXPECT_FALSE(findPicture(card, "ChangeNameBtnNormalPic"));
  EXPECT_FALSE(findPart<InputField>(card)->typist());
  screenshot(stage, "card-at-a-table");

  card.open(ShowPetInfoEvent({.searchUid = servers.world.account("oskar")->uid}));
  // Looked at without waiting, so the old pet must be gone as soon as the card opens and not just
  // when the new answer comes.
  EXPECT_FALSE(sees("Cauliflower Salsa")) << "nothing of the last pet";
  EXPECT_TRUE(waitFor([&] { return sees("No Records"); }));
  screenshot(stage, "card-empty");

  servers.faults.add("/web/MirbKillGame/GetPersonalPetInfo.do=garbage*1");
  card.open(ShowPetInfoEvent({.searchUid = lena.uid}));
  EXPECT_TRUE(sees("Loading..."));
  expectMessage("Fail to Operate");
  // The passing message has been cleared by now, so these words stand on the card itself.
  EXPECT_TRUE(sees("Fail to Operate")) << "an empty card says why";
}

TEST_F(Card, CountsOnlyTheAnswerForItsLastOpening) {
  servers.faults.add("/web/MirbKillGame/GetPersonalPetInfo.do=late:300*1");
  card.open(ShowPetInfoEvent({.searchUid = servers.world.account("lena")->uid}));
  press("CloseBtnPic");
  open(house().pets[0]);
  // The first answer, held back by 300, falls due in this time, when the card already shows
  // another pet. Were it accepted, the name below would be replaced.
  clock.advance(1000);
  look();
  EXPECT_TRUE(sees("Devil Kara"));
}

TEST_F(Card, RenamesAPet) {
  Pet& pet = house().pets[0];
  open(pet);
  rename("");
  expectMessage("Please enter a pet nickname!");
  rename("biscuit");
  expectMessage("Succeed to Modify!");
  // A single entry: the empty name raised no event, and the accepted one is passed on with the
  // capital letter that the server gave it.
  EXPECT_EQ(heard, QStringList{QString("%1 is Biscuit").arg(pet.id)});
  EXPECT_EQ(findPart<InputField>(card)->text(), "Biscuit") << "as the server keeps it";
  rename("Biscuit");
  expectMessage("Same Nickname!");
  // Each of these names is refused for a different reason, and the card has to show the words for
  // that one.
  for (const auto& [name, refusal] : std::initializer_list<std::pair<QString, QString>>{
           {"a much longer name", "Incorrect nickname length,  please change another one!"},
           {"a b", "A nickname cannot have spaces,  please change another one!"},
           {"gm", "Nickname contains sensitive characters,  please change another one!"}}) {
    rename(name);
    expectMessage(refusal);
  }
}

TEST_F(Card, KeepsANameThatTheServerTakesWithoutRepeatingIt) {
  open(house().pets[0]);
  LoopbackServer server;
  // Success without a name in it. The card then has only what was typed, so the small letter
  // stays, unlike in the test before.
  server.answer = LoopbackServer::page("<r><message>0</message></r>");
  player.url = server.url("");
  rename("biscuit");
  expectMessage("Succeed to Modify!");
  EXPECT_EQ(heard, QStringList{QString("%1 is biscuit").arg(house().pets[0].id)});
  EXPECT_EQ(findPart<InputField>(card)->text(), "biscuit");
  // An empty result and one that the card has no words for must both still tell him something.
  for (const char* wordless : {"", "9"}) {
    server.answer = LoopbackServer::page(QByteArray("<r><message>") + wordless + "</message></r>");
    rename("moony");
    expectMessage("No answer");
  }
}

TEST_F(Card, TakesNamesOfTenBytes) {
  open(house().pets[0]);
  auto& field = *findPart<InputField>(card);
  // A Chinese character counts for two: five of them make exactly 10 and fit, a sixth makes 12.
  // Nine letters leave room for one more letter, but with a Chinese character they come to 11.
  const struct {
    QString text, entry;
    bool fits;
  } cases[] = {{"", "abcdefghij", true},    {"", "abcdefghijk", false}, {"", "宠物宠物宠", true},
               {"宠物宠物宠", "物", false}, {"abcdefghi", "物", false}, {"abcdefghi", "j", true}};
  for (const auto& [text, entry, fits] : cases)
    EXPECT_EQ(field.limits.size(text + entry) <= field.limits.length, fits) << qPrintable(text + '+' + entry);

  card.showOwnPet({.userpetid = 1, .petid = 1, .nickname = QString(10, u'W')}, 0, 0);
  EXPECT_LE(findText(field, "WWW")->textWidth(), field.width()) << "the broadest one shows whole";
}

TEST_F(Card, CarriesAPetForCharmOrDiamonds) {
  // Enough charm for the pet that needs 100, too little for the one that needs 2000, so that one
  // has to be paid for.
  account().charm = 150;
  account().diamonds = 100;
  // Ids are kept instead of references, because adding a pet may move the others in memory.
  const int paid = house().carried()->id;                  // for diamonds
  const int free = addIdle(11).id, dear = addIdle(12).id;  // 100 and 2000 charm
  const int price = 2000 / terms::CARRYING_CHARM;
  // Only a waiting pet can change its carrier state, so the one that is to be put back is made
  // idle first.
  house().find(paid)->state = Pet::Idle;

  open(*house().find(free));
  press("CarryPic");
  EXPECT_EQ(question, "Put the pet back in the cage?(It'll cost diamonds to take it out.)");
  // The press has only asked; nothing may change until the question is answered.
  EXPECT_TRUE(heard.isEmpty());
  card.sendUserChangeHoldPet();
  card.sendUserChangeHoldPet();  // once is enough
  waitFor([&] { return !heard.isEmpty(); });
  settle();
  // Exactly one entry, although the request was called for twice: the second call came while the
  // first was under way.
  EXPECT_EQ(heard, QStringList{QString("%1: 10").arg(free)});
  EXPECT_TRUE(findPicture(card, "CarrySeletedPic"));

  clock.advance(1000);
  heard.clear();
  question.clear();
  // Carrying this pet cost no diamonds, so putting it back loses nothing and goes ahead without a
  // question.
  press("CarrySeletedPic");
  waitFor([&] { return !heard.isEmpty(); });
  EXPECT_EQ(heard, QStringList{QString("%1: 00").arg(free)});
  EXPECT_EQ(question, "");

  clock.advance(1000);
  heard.clear();
  open(*house().find(dear));
  press("CarryPic");
  EXPECT_EQ(question, QString("Your charm is less than 2000 , you must pay %1 diamonds to carry(The carried "
                              "pet will be cancelled).")
                          .arg(price));
  card.sendUserChangeHoldPet();
  open(*house().find(free));  // the answer comes to another card
  waitFor([&] { return heard.size() == 2; });
  // The events still name the pet that was asked for, though the card shows another by now. The
  // diamonds left come first, then the new carrier; the card on show must not be marked as
  // carried.
  EXPECT_EQ(heard, (QStringList{QString("%1 diamonds").arg(100 - price), QString("%1: 11").arg(dear)}));
  EXPECT_FALSE(findPicture(card, "CarrySeletedPic"));

  open(*house().find(dear));
  press("CarryPic");
  // Now this pet is the one paid for, so giving it up has to be confirmed.
  EXPECT_EQ(question, "Put the pet back in the cage?(It'll cost diamonds to take it out.)");
}

TEST_F(Card, TellsWhyAPetStaysAtHome) {
  // With neither charm nor diamonds, the dear pet can be had in no way.
  account().charm = account().diamonds = 0;
  const int dear = addIdle(12).id;
  Pet* const sleeper = house().find(house().pets[3].id);
  open(*house().find(dear));
  press("CarryPic");
  card.sendUserChangeHoldPet();
  expectMessage("Diamonds Shortage");
  open(*sleeper);
  press("CarryPic");
  card.sendUserChangeHoldPet();
  expectMessage("Only in the waiting time can change the carrier state");
  servers.faults.add("/web/MirbKillGame/UserChangeHoldPet.do=garbage*1");
  // A clear refusal leaves the button in place, so it can be pressed again here.
  press("CarryPic");
  card.sendUserChangeHoldPet();
  expectMessage("No answer");
  // None of the three attempts may have told the game of a change.
  EXPECT_TRUE(heard.isEmpty());
  EXPECT_FALSE(findPicture(card, "CarryPic")) << "a second touch would undo what the first may have done";
  // Opening the card anew brings the button back, as it then shows the pet's state afresh.
  open(*sleeper);
  EXPECT_TRUE(findPicture(card, "CarryPic"));
}

TEST_F(Card, ShowsThePlayerWithThePetWhileItIsHeld) {
  open(house().pets[0]);
  Sprite& control = *findPicture(card, "CarryPic")->parent();
  // The stage takes fingers in its own coordinates, so the middle of the control is converted
  // first.
  const QPointF middle = control.toStage(control.bounds().center());
  stage.fingerDown(0, middle);
  // Long enough without lifting the finger for the touch to count as holding and not as a tap.
  clock.advance(600);
  EXPECT_TRUE(findPart<HeldFigureUI>(card));
  look();
  screenshot(stage, "card-held");
  stage.fingerUp(0, middle, false);
  EXPECT_FALSE(findPart<HeldFigureUI>(card));
  EXPECT_EQ(question, "") << "who has looked does not ask for it";
  clock.advance(1000);
  screenshot(stage, "card-own");
}

}  // namespace
