// The shops, ranks, champions and rules of the competition, and the boards of the week, over the pop-up
// layer.
#include "Finger.h"
#include "Playing.h"
#include "Screenshot.h"
#include "find.h"
#include "halloffame/ChampionUI.h"
#include "loopback.h"
#include "platform/core/ClassRegistry.h"
#include "platform/core/Xml.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "rules/util/DataSetReceiver.h"
#include "server/Couples.h"
#include "server/Matches.h"
#include "server/Profiles.h"
#include "server/Servers.h"
#include "terms/Terms.h"
#include "testing.h"
#include "text/ui/popup/GameLobbyPopPane.h"
#include "widgets/FeatureModule.h"
#include "widgets/HeldFigureUI.h"
#include "widgets/PHBPlayerUI.h"
#include "widgets/TabsUI.h"
#include "widgets/TipTextUI.h"

namespace {

const QString kNoAnswer = "No answer";

// Puts a competition module on a stage with real servers behind it and writes the events that it
// raises for its host into heard. Members are destroyed in reverse order, so the module goes
// before the layer, the player and the servers that it works with.
struct Competition : testing::Test {
  Competition() {
    servers.world.set("oddPhotos", "1");
    // start() answers with an error text, which is empty on success. The addresses are read after
    // it.
    EXPECT_EQ(servers.start(), "");
    PublicCommonEntity::myUserEntity = &player;
    player.url = servers.world.webUrl;
    player.cdnUrl = servers.world.contentUrl;
    player.username = "lena";
    player.pwd = "moonlight1";
    stage.root.add(layer);
  }
  // Builds the module on the first call and opens the same one again later, so a second open()
  // shows what the module has kept. The listeners are added once, or events would be heard twice.
  void open(const QString& package, const Event& request = Event("")) {
    if (!module) {
      module =
          ClassRegistry::create<FeatureModule>("com.vzk.application.mirbkill" + package + ".main.MainCDC");
      ASSERT_TRUE(module) << qPrintable(package);
      module->listen(&player, [this](const MoneyOrSilverChangeEvent& event) {
        heard << event.totlemoney + '/' + event.totlesilver;
      });
      module->listen(&player, [this](const JinOrYinPiaoChangeEvent& event) {
        heard << "tickets " + event.yinpiaoCount + '/' + event.jinpiaoCount;
      });
      module->listen(&player,
                     [this](const ShowPersonalInfoDiaEvent& event) { heard << QString::number(event.uid); });
      for (const QString& type : {QString("MoneyNotEnough"), QString(FeatureModule::kClose)})
        module->listen(type, &player, [this, type] { heard << type; });
    }
    layer.add(*module);
    module->open(request);
  }
  bool sees(const QString& text) { return findText(stage.root, text); }
  bool seesPicture(const QString& name) { return findPicture(*module, name); }
  void waitForText(const QString& text) {
    EXPECT_TRUE(waitFor([&] { return sees(text); })) << qPrintable(text);
  }
  // The clock is moved on and the prompt closed after the text is found, so that the next
  // expectation cannot be met by the same message.
  void expectMessage(const QString& text) {
    waitForText(text);
    clock.advance(5000);  // until it has left
    PublicCommonUICollection::closeCommonPromptForm();
  }
  // The picture's name tells which state a button is in, while the tap goes to the parent that
  // holds it. ASSERT_TRUE leaves this helper alone, so the test itself runs on after a missing
  // picture.
  void press(const QString& name) {
    Picture* const found = findPicture(*module, name);
    ASSERT_TRUE(found) << qPrintable(name);
    tap(*found->parent());
  }
  void tapText(const QString& text) {
    TextField* const found = findText(*module, text);
    ASSERT_TRUE(found) << qPrintable(text);
    tap(*found);
  }
  // Pictures and figures take some turns of the clock.
  void look(const QString& name) { screenshot(stage, clock, name); }

  // Stands first, so that time is held by hand before the servers and the stage are made and until
  // they are gone.
  Clock::ByHand clock;
  Servers servers;
  Stage stage{{720, 1280}};
  UserEntity player;
  GameLobbyPopPane layer;
  std::unique_ptr<FeatureModule> module;
  QStringList heard;
};

TEST_F(Competition, SellsTicketsUntilTheGoldIsGone) {
  Account& account = *servers.world.account("lena");
  // Enough for one bundle with 100 left over, so a second purchase must fail. The diamonds are one
  // short of a gold ticket.
  account.gold = terms::TICKETS[1].gold + 100;
  account.diamonds = terms::GOLD_TICKET - 1;
  account.silverTickets = account.goldTickets = 0;
  open("gamematchticket", Event("PKBuyTicket"));
  press("PKGouMaiNormalBtn");
  expectMessage(Characters::NOTHING_CHOSEN);
  look("tickets");
  const QPointF bundle = findText(*module, "× 5")->toStage({10, 10});
  // A finger that stays down for 600 ms brings up the note instead of choosing the bundle.
  stage.fingerDown(0, bundle);
  clock.advance(600);
  EXPECT_TRUE(sees("Buy 5 tickets at once"));
  look("tickets-note");
  // Later children are drawn above earlier ones, so the note has to come after the tabs in this
  // list.
  const auto& parts = findPart<TabsUI>(*module)->parent()->children();
  EXPECT_LT(std::ranges::find(parts, findPart<TabsUI>(*module)),
            std::ranges::find(parts, findPart<TipTextUI>(*module)))
      << "the note lies above the tabs";
  stage.fingerUp(0, bundle, false);
  tapTwice(*findText(*module, QString::number(terms::TICKETS[1].gold)));
  press("PKGouMaiNormalBtn");
  expectMessage("Purchase successfully!");
  // The purchase tells the new number of silver tickets and leaves the gold one empty, hence
  // nothing after the slash.
  EXPECT_EQ(heard, QStringList({QString("%1/100").arg(account.diamonds), "tickets 5/"}));
  press("PKGouMaiNormalBtn");
  expectMessage("Insufficient gold");

  press("GaoJiNormalTabBtn");
  press("PKGouMaiNormalBtn");
  expectMessage(Characters::NOTHING_CHOSEN);
  tapText("× 1");
  heard.clear();
  press("PKGouMaiNormalBtn");
  EXPECT_TRUE(waitFor([&] { return !heard.isEmpty(); }));
  EXPECT_EQ(heard, QStringList("MoneyNotEnough")) << "the host tells the player";
  clock.advance(1000);

  // An answer that cannot be read must not pass for a sale: a message appears, and heard keeps its
  // single entry.
  servers.faults.add("/web/MirbKillGame/BuyCompetitionProp.do=damaged*1");
  press("PKGouMaiNormalBtn");
  expectMessage("No answer about the tickets");
  EXPECT_EQ(heard.size(), 1);
  press("CloseBtnPic");
  EXPECT_EQ(heard.last(), FeatureModule::kClose);
  // This request opens the same module on the gold tickets, where the one before led to the silver
  // ones.
  open("gamematchticket", Event("ClickPKMianChengJiuPic"));
  EXPECT_TRUE(seesPicture("GaoJiPressedTabBtn") && sees("× 1"));
}

TEST_F(Competition, SellsOnceForTwoTaps) {
  servers.world.account("lena")->gold = terms::SILVER_TICKET + 100;
  open("gamematchticket", Event("PKBuyTicket"));
  tapText("× 1");
  // The second press falls while the first purchase is still under way and must buy nothing.
  // Choosing the other bundle and closing in the meantime must not change what was ordered.
  press("PKGouMaiNormalBtn");
  press("PKGouMaiNormalBtn");
  tapText("× 5");
  press("CloseBtnPic");
  // The answers need the event loop, so the closing is all that can be heard at this point.
  EXPECT_EQ(heard, QStringList(FeatureModule::kClose)) << "the rest goes on as ever";
  EXPECT_TRUE(waitFor([&] { return heard.size() == 3; }));
  // Leaves time for a second purchase to show itself before the list is compared.
  settle();
  EXPECT_EQ(heard.mid(1), QStringList({"320/100", "tickets 4/"}));
}

TEST_F(Playing, BuysNoPropAgainWhoseAnswerGotLost) {
  reachLobby();
  tap(*findPicture(stage.root, "PKTabBtnPic"));
  ASSERT_TRUE(waitFor([&] { return sees<PKDaTingUI>(); }));
  raise(seat().gameLobbyPane, "PKBuyProps");
  tap(*findText(stage.root, "soaring wings"));
  // The server sells the prop, but its answer arrives as garbage. The player must still see the
  // prop in use, and 220 is what one purchase leaves of 320.
  servers.faults.add("/web/MirbKillGame/BuyCompetitionProp.do=garbage*1");
  tap(*findPicture(stage.root, "PKGouMaiNormalBtn")->parent());
  EXPECT_TRUE(waitFor([&] { return findPicture(stage.root, "ShiYongZhongIconPic"); }));
  EXPECT_TRUE(waitFor([&] { return seat().myUserEntity.money == 220; }));
}

TEST_F(Competition, MarksThePropsInUse) {
  open("gamematchprops");
  tapText("soaring wings");
  look("props");
  press("PKGouMaiNormalBtn");
  expectMessage("Go to the game!");
  EXPECT_EQ(heard.join(",").toStdString(), "220/15400");
  // The wings set their own flag. The other flag stays empty, so the joined text ends with the
  // slash.
  EXPECT_EQ(player.flyupflag + '/' + player.kangshuaiflag, "1/");
  EXPECT_TRUE(MatchBag::of(servers.world, servers.world.account("lena")->uid).hasWings);
  EXPECT_TRUE(seesPicture("ShiYongZhongIconPic"));
  tapText("soaring wings");
  // A prop in use loses its buying button when it is chosen, while one not yet bought keeps it.
  EXPECT_FALSE(seesPicture("PKGouMaiNormalBtn")) << "it is in use already";
  tapText("anti-aging pill");
  EXPECT_TRUE(seesPicture("PKGouMaiNormalBtn"));

  // A hold explains and chooses nothing.
  module->removeFromParent();
  open("gamematchprops");
  const TextField* const pill = findText(*module, "anti-aging pill");
  stage.fingerDown(0, pill->toStage(pill->bounds().center()));
  clock.advance(600);
  EXPECT_TRUE(sees("It won't deduct recession value"));
  look("props-note");
  stage.fingerUp(0, pill->toStage(pill->bounds().center()), false);
  EXPECT_FALSE(sees("It won't deduct recession value"));
  // The pill was held and not chosen, so this press has nothing to buy and heard must stay at its
  // one entry from the wings.
  press("PKGouMaiNormalBtn");
  settle();
  EXPECT_EQ(heard.size(), 1);

  const auto goods =
      ClassRegistry::classWide<DataSetReceiver>("com.vzk.application.mirbkillgamematchprops.main.MainCDC");
  QVariantList rows;
  for (int i = 1; i <= 6; ++i)
    rows +=
        QVariantMap{{"id", i}, {"name", QString("Prop %1").arg(i)}, {"goldPrice", "0"}, {"sliverPrice", "5"}};
  // The goods are handed to the shared receiver directly, and the module shows them when it is
  // opened again. Of six props, four fit on a page, so the fifth must wait for the next.
  goods->updateInfo("matchpropInfo", rows);
  open("gamematchprops");
  EXPECT_TRUE(sees("Prop 4") && !sees("Prop 5"));
  look("props-four");
  // An empty list has to replace the former goods and not be taken for a missing answer.
  goods->updateInfo("matchpropInfo", {});
  open("gamematchprops");
  EXPECT_TRUE(sees("Nothing is on sale") && !sees("Prop 1"));
  look("props-none");
}

TEST_F(Competition, RanksTheThreeHighestLevels) {
  constexpr int kLevel11 = 40000, kLevel12 = 50000, kLevel13 = 60000;  // points
  const QList<Player*> house = residents(servers.world, World::kOldPlayers);
  // Residents 0 to 7 get 60000 to 60007 points, 8 and 9 get 40000, and the others none. The former
  // scores alternate, so that the top level holds some who rose and some who stayed. Residents 8
  // and 9 come from 50000 and 60000, so both have fallen.
  for (int i = 0; i < int(house.size()); ++i) {  // eight in the highest level, none in the next, two below
    house[i]->score = i < 8 ? kLevel13 + i : i < 10 ? kLevel11 : 0;
    recordOf(servers.world, *house[i]).formerScore = i % 3 ? kLevel12 : kLevel13;
  }
  open("matchscore");
  waitForText("1/2");
  EXPECT_TRUE(seesPicture("Rank13Pic") && seesPicture("UpPic") && seesPicture("FairPic"));
  look("ranks-1");
  press("ShopNextNormalBtn");
  // The second page shows the empty level and the one below it, so the sign for no data and the
  // sign for a fall appear together.
  EXPECT_TRUE(sees("2/2") && !seesPicture("Rank13Pic") && seesPicture("NoDataPic") && seesPicture("DownPic"));
  look("ranks-2");
  // A tap on the name raises an event with the player's uid, and the server must know a player by
  // that number.
  tap(findPart<PHBPlayerUI>(*module)->nickName);
  EXPECT_TRUE(heard.size() == 1 && servers.world.player(heard[0].toInt())) << "the card of the listed player";
  servers.faults.add("/web/MirbKillGame/GetCompetitionRankInfo.do=closed*1");
  open("matchscore");
  expectMessage(kNoAnswer);
  EXPECT_TRUE(sees("2/2")) << "what was on show stays";
}

TEST_F(Competition, RemembersTheChampionsOfEachSeason) {
  servers.faults.add("/web/MirbKillGame/GetCompetitionHallInfo.do=closed*1");
  open("halloffame");
  expectMessage(kNoAnswer);
  tapText("try again");
  waitForText("【Year of the Wolf】");
  EXPECT_TRUE(sees("First Season"));
  look("champions");
  // Two steps lead to the end of the first season's champions, where the button to the right is
  // disabled.
  press("RightBtnPic");
  press("RightBtnPic");
  EXPECT_TRUE(seesPicture("RightDisBtnPic"));
  press("NextNormalBtnPic");
  waitForText("【Lanterns】");
  EXPECT_TRUE(sees("Second Season"));
  // This season fits on one page, so both directions are disabled at once.
  EXPECT_TRUE(seesPicture("LeftDisBtnPic") && seesPicture("RightDisBtnPic"));
  press("NextNormalBtnPic");
  waitForText("Third Season");
  EXPECT_FALSE(seesPicture("CellBGPic") || seesPicture("LeftDisBtnPic"));
  EXPECT_TRUE(seesPicture("NextDisableBtnPic"));
  look("champions-none");
  // Answers are damaged from here on, so the seasons seen below can come from the module's memory
  // alone.
  servers.faults.add("/web/MirbKillGame/GetCompetitionHallInfo.do=damaged");
  press("PreviousNormalBtnPic");
  waitForText("Second Season");
  open("halloffame");
  EXPECT_TRUE(sees("First Season")) << "a season that is over is not asked for again";
}

TEST_F(Competition, NumbersItsIssuesByTwoDigits) {
  // A number above 99 keeps its last two digits, so 105 shows 05, but 7 gets no leading zero. A
  // negative number counts as 0.
  const std::pair<int, const char*> cases[] = {{0, "0"}, {7, "7"}, {12, "12"}, {105, "05"}, {-1, "0"}};
  for (const auto& [number, shown] : cases) {
    halloffame::ChampionUI champion;
    champion.show({.number = number});
    QString digits;
    for (Sprite* digit : findPart<DigitsUI>(champion)->children())
      digits += dynamic_cast<Picture*>(digit)->name()[6];  // "Number5Pic"
    EXPECT_EQ(digits, shown) << number;
  }
}

TEST_F(Competition, LeavesTheTrophyAtTheFeetOfItsChampion) {
  // The bounds must be equal at the first frame and at the 60th, or the trophy would move away
  // from the figure beside it.
  Clip trophy("JiangBeiMC");
  trophy.stopAt(1);
  const QRectF place = trophy.bounds();
  trophy.stopAt(60);
  EXPECT_EQ(trophy.bounds(), place);
}

TEST_F(Competition, ExplainsTheRulesOfTheSeason) {
  open("matchinstructions", ClickPKShuoMingBtnEvent({.currentSeason = 3, .currentSeasonType = "5.0"}));
  settle();
  EXPECT_TRUE(sees("6:00 to 11:00"));
  look("rules-introduction");
  // The first pair is spelled out because it gives the list its type, and the braced ones after it
  // follow.
  for (const auto& [tab, words] : {std::pair("RuleBtnPic", "prepare automatically"),
                                   {"ModeBtnPic", "Counter Strike"},
                                   {"ComplaintBtnPic", "10 times"}}) {
    press(tab);
    EXPECT_TRUE(sees(words)) << tab;
    look(QString("rules-") + tab);
  }
}

TEST_F(Competition, ShowsTheBoardsOfWeekAndMonth) {
  open("soaringlist");
  waitForText("Red Rose");
  EXPECT_TRUE(sees("1/3"));
  look("boards-gifts");
  press("NextPageNormalBtn");
  press("NextPageNormalBtn");
  EXPECT_TRUE(sees("Pearl Milk Tea") && sees("3/3"));
  press("YueBangBtnPic");
  // The player was on page 3 of the week. The month ends at page 2, so the page number has to be
  // brought back into range.
  EXPECT_TRUE(sees("2/2")) << "the month has fewer boards";
  // Pressing the tab that is already chosen leads back to the first page.
  press("LiWuBtnSelPic");
  EXPECT_TRUE(sees("1/2"));
  press("JingYingBtnPic");
  // A list without boards still counts as one page.
  EXPECT_TRUE(sees("1/1") && sees("No boards yet."));

  press("ReLianBtnPic");
  EXPECT_TRUE(sees("1/3") && seesPicture("FlowerListTitleBtnPic"));
  look("boards-couples");
  for (const Player* const player : servers.world.players())  // nobody has been given a flower yet
    if (const Couple* const couple = coupleOf(servers.world, player->uid))
      const_cast<Couple*>(couple)->flowers = 0;
  // The lists are fetched by opening the module, so the emptied flowers show after this and not
  // before.
  open("soaringlist");
  ASSERT_TRUE(waitFor([&] { return sees("Red Rose"); }));
  press("ReLianBtnPic");
  EXPECT_TRUE(sees("No couples yet."));
  press("FlowerListTitleBtnPic");
  // The couples are ranked by closeness too, and that list does not depend on flowers.
  EXPECT_TRUE(sees("1/3") && seesPicture("IntimacyListPic2"));

  // Whoever is held stands above his picture.
  HeldFigureUI& preview = *findPart<HeldFigureUI>(*module);
  // Searches depth first through visible children for a picture that has arrived and is wider than
  // 80, which passes over small icons.
  std::function<ResourceUI*(Sprite&)> loaded = [&](Sprite& sprite) -> ResourceUI* {
    if (const auto resource = dynamic_cast<ResourceUI*>(&sprite))
      return resource->isLoaded() && resource->bounds().width() > 80 ? resource : nullptr;
    for (Sprite* const child : sprite.children())
      if (ResourceUI* const found = child->isVisible() ? loaded(*child) : nullptr) return found;
    return nullptr;
  };
  // Loading needs the clock as well as the event loop, so each round of waiting moves the time by
  // one step.
  ASSERT_TRUE(waitFor([&] { return clock.advance(1), loaded(*module) != nullptr; }));
  look("boards-closeness");
  ResourceUI* const photo = loaded(*module);
  const QPointF finger = photo->toStage({0, 0});
  stage.fingerDown(0, finger);
  clock.advance(150);
  EXPECT_TRUE(preview.isVisible());
  // The preview is visible at once, but its figure needs answers and some time before it can be
  // looked at.
  settle();
  clock.advance(2000);
  look("boards-held");
  stage.fingerUp(0, finger, false);
  EXPECT_FALSE(preview.isVisible());
}

TEST_F(Competition, KnowsNothingOfTheBoardsUntilTheyAreHere) {
  // Two requests fail: the one made on opening and the first retry. The second retry then brings
  // the boards.
  servers.faults.add("/web/MirbKillGame/GetAllUserRankInfo.do=closed*2");
  open("soaringlist");
  for (const char* tab : {"JingYingBtnPic", "YueBangBtnPic", "ReLianBtnPic"}) {
    press(tab);
    // While the answer is out, an empty list means not yet known and must not be reported as
    // having no boards.
    EXPECT_TRUE(sees("Loading...") && !sees("No boards yet.")) << tab;
  }
  expectMessage(kNoAnswer);
  press("LiWuBtnPic");
  EXPECT_FALSE(sees("0/0"));
  tapText("Touch here to try again.");
  EXPECT_TRUE(sees("Loading..."));
  expectMessage(kNoAnswer);
  press("ReLianBtnPic");
  tapText("Touch here to try again.");
  waitForText("Red Rose");
}

}  // namespace
