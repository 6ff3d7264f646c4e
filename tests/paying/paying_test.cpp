// Whoever has a poor line pays once for what he has confirmed. Each way to pay is a row: what is tapped, and
// the figure in the servers' books that tells how often it was done. All of them meet the same troubles.
#include "Customer.h"
#include "server/Answers.h"
#include "server/Clans.h"
#include "server/Couples.h"
#include "server/Friends.h"
#include "server/Mails.h"
#include "server/Matches.h"
#include "server/Pets.h"
#include "server/Quests.h"
#include "server/Wheel.h"
#include "terms/Terms.h"

namespace {

// One for all rows: her way to the lobby takes longer than a row.
struct Visit : testing::Environment {
  // The customer goes while the test program still runs normally, not when its statics are
  // destroyed. The pointer is empty afterwards, so lena() builds a new visit if the tests are
  // repeated in one run.
  void TearDown() override { customer.reset(); }
  std::unique_ptr<Customer> customer;
}* const visit = static_cast<Visit*>(testing::AddGlobalTestEnvironment(new Visit));

// Built at the first call from a running test, so listing the tests costs no visit. The rows share
// her and her world, and what one leaves behind is there for the next; that is why Paying's
// constructor and the prepare functions set what a row counts on.
Customer& lena() {
  if (!visit->customer) visit->customer = std::make_unique<Customer>();
  return *visit->customer;
}
World& world() { return lena().world(); }
Account& account() { return lena().account(); }
// Victor is her partner and clan mate in the rows, Greta the one she follows or blocks. The world
// has to know both names.
Account& victor() { return *world().account("victor"); }
Account& greta() { return *world().account("greta"); }
// What the servers answer when she does this on another device.
XmlNode act(const QString& action, const QStringList& values = {}, const Account& who = account()) {
  // Goes straight to the servers' answers, so her own client doesn't learn of it. The fields are
  // named by letters in order: act("DeleteMirbFriend", {"7"}) sends the user name as a, the
  // password as b and 7 as c. A body that can't be read gives an empty node.
  WebRequest request{"/web/MirbKillGame/" + action + ".do"};
  char name = 'a';
  for (const QString& value : QStringList{who.userName, who.password} + values)
    request.message.fields << std::pair(QString(QLatin1Char(name++)), value);
  return XmlNode::read(WebAnswers::find(world(), request).body).value_or(XmlNode());
}

// The days must stay below kNextDays even after the row that buys 30: 27 + 30 = 57. Only then does
// vipDays / kNextDays count nothing but the next payments.
constexpr int kDiamonds = 50'000, kGold = 500'000, kVipDays = 27;
const QString kNext = "ClickBuyVipBtnEvent > Buy90VIPBtnPic > ConfirmBtnPic";
// Splits vipDays into the next payments and the rest. After one of them 27 has become 117: the
// quotient 1 is the payment, the remainder 27 what a row would see. For each such payment
// diamonds() adds the price again, so that only the row's own cost is left.
constexpr int kNextDays = 90;

// ---- The figures, all without the next payment

int diamonds() { return account().diamonds + account().vipDays / kNextDays * terms::VIP_QUARTER; }
// Needs no such correction, because the next payment costs diamonds.
int gold() { return account().gold; }
int follows() { return int(followedBy(world(), account().uid).size()); }
int hasTitle() { return !account().title.isEmpty(); }
int isMarried() { return coupleOf(world(), account().uid) != nullptr; }

PetHouse& house() { return petsOf(world(), account()); }
// Needs a pet in the house, so its rows prepare with havePet(). The state is taken as a number,
// and the rows give the change as a difference of two states, such as Pet::Idle - Pet::Hatching.
int petState() { return house().pets[0].state; }
int pets() { return int(house().pets.size()); }

// Victor stays in the clan if she leaves it.
const Clan& clan() { return *clanOf(world(), victor().uid); }
int clanDiamonds() { return clan().diamonds; }
int members() { return int(clan().members.size()); }
// Counts in Victor's clan. leadClan() makes him a plain member, so his promotion raises this by
// one.
int elders() {
  return int(std::ranges::count_if(
      clan().members, [](const auto& member) { return member.second.position == ClanMember::Elder; }));
}
// Looks through all clans, so an application counts wherever she has sent it.
int applications() {
  return int(std::ranges::count_if(
      allClans(world()), [](const auto& clan) { return clan.second.hasApplication(account().uid); }));
}

// ---- What has to be so before

void passDays(int days) { world().set("days", QString::number(world().setting("days").toInt() + days)); }
// Ends on the third or later, with yesterday skipped and in the same month, so there is a day to
// make up for. From the 30th of a month with 31 days the first step leads to the 1st, which is too
// early, and the second to the 3rd.
void missDay() {  // of this month
  do passDays(2);
  while (world().today().day() < 3);
}
// The skipped day ends any older run, so afterwards she has checked in on exactly this many days
// in a row, the last of them today. The clock moves before each check-in, because today may have
// been used already.
void checkIn(int days) {
  missDay();
  for (; days > 0; --days) {
    passDays(1);
    act("MirbCheckIn");
  }
}
// Asks anew at each call, so a loop over it sees what the last check-in has changed. It returns a
// copy, since the answer it is taken from is gone after the statement.
const XmlNode totalAward() { return *act("GetMirbAllCheckinInfo").child("totalAwardinfo"); }

// Collects what is attached to the mails 1 to 499 and then deletes the read ones. Collecting can
// raise her gold, so this has to come before a row's figure is first taken.
void emptyMailBox() {
  QStringList mails;
  for (int id = 1; id < 500; ++id) mails << QString::number(id);
  act("GetMirbMoreMailGoods", {mails.join(',')});
  act("DeleteMirbReadMail");
}
// The box is emptied first so that collecting all mails brings just these 1500 gold, the change in
// both rows that use it.
void getLetter() {
  emptyMailBox();
  sendMail(world(), account(), {.title = "Harvest", .goods = "1_1500"});
}

// It takes both: she writes the letter, and Victor accepts it in his own name with her uid.
void marry() {
  writeLetter(world(), account().uid, victor().uid);
  act("LoverDealProposeInfo", {"1", QString::number(account().uid)}, victor());
}
// An earlier row may have left them married. The break-up makes isMarried() start at 0, and
// accepting his letter then raises it to 1.
void getProposal() {
  act("LoverBreakUp");
  writeLetter(world(), victor().uid, account().uid);
}

void followNobody() {
  for (const int uid : followedBy(world(), account().uid)) act("DeleteMirbFriend", {QString::number(uid)});
}
// Starts from nobody, so that follows() is 1 before and 0 after she has dropped Greta.
void followGreta() {
  followNobody();
  follow(world(), account().uid, greta().uid);
}

// All clans are as they were first, but she leads hers, and it is rich.
void leadClan() {
  // Copied at the first call only and put back at every later one, which undoes clans founded,
  // renamed or left and applications sent by earlier rows. References to a clan from before the
  // restoring must not be used afterwards.
  static const std::map<int, Clan> first = allClans(world());
  allClans(world()) = first;
  Clan& clan = *clanOf(world(), account().uid);
  clan.members[account().uid].position = ClanMember::Leader;
  // Rows that act on a member need him below her, and a promotion must have a step to take.
  clan.members[victor().uid].position = ClanMember::Plain;
  clan.diamonds = 10'000;
  clan.gold = 1'000'000;
  // The books alone don't move a connection that is already open, so hers are led into the lobby
  // of the restored clan as well.
  for (Visitor* const visitor : world().connections(account().uid, World::OnCommon))
    moveInClan(*visitor, clan, ClanLobby);
}
// Goes through leadClan() because leaving needs a clan to leave, and an earlier row may have ended
// without one. It also brings the other clans back to their first state.
void belongNowhere() {
  leadClan();
  leaveClan(world(), account().uid);
}

// She has one pet. What it is doing is over in so many minutes.
Pet& havePet(Pet::State state = Pet::Idle, int minutes = 0) {
  // She puts down what she carries before the house it belongs to is replaced. The new house drops
  // all earlier pets, eggs and nests, so a row finds only what is set here.
  carry(account(), house(), nullptr);
  house() = {.sleeps = 1, .sleepDay = world().today()};
  Pet& pet = addPet(world(), house(), 3);
  pet.growth = 50;
  // The duration is in seconds. With 0 minutes the state is over at once and a tap on the pet can
  // complete it; with 30 there are 30 minutes left to pay for, which is where kHalfAnHour comes
  // from.
  pet.begin(state, 60 * minutes);
  return pet;
}
// A row's prepare is a plain function without arguments or result, so havePet() can't stand there
// itself.
void haveIdlePet() { havePet(); }

// What she wears before the row that saves a new figure. That row counts any difference from this
// text as done, so the goods she picks there must not be part of it already.
const QString kFigure =
    "Face_29_5,Hair_22_22,EyeBrow_10_0,Eye_22_12,Nose_27_0,Mouth_28_0,UpperCos_11_57,LowerCos_24_42,"
    "Shoe_1_41,";
const QString kGreta = "OpenHaoYouEvent > +Add? > =Greta > Search > ";
const QString kChamber = "ClickFamilyBtnEvent > HuiZhangShiNormalBtn? > ";
const QString kClan = kChamber + "PresidentRoomModifyProfileBtnPic > ";
const QString kMember = "ClickFamilyBtnEvent > FamilyMemberNormalBtnPic > Member > ";
constexpr int kHalfAnHour = -30 * terms::SPEED_UP_PRICE;  // of a pet
const QString kPet = "ClickPetBtnEvent > ", kThePetItself = "@360,690";

// The functions are plain pointers, so the lambdas in the table can't capture anything and reach
// the world through the helpers above. The order of the members matters: the rows fill them by
// position.
struct Way {
  // Names the request that the trouble is ordered for, and is also part of the test's name. Two
  // rows may share it, as those for BuyCompetitionProp do.
  const char* action;
  // The steps are separated by " > ". Tests cut off the last one to tap it alone, so it should be
  // the one that sends the payment.
  QString taps;
  int (*figure)();
  // Compared exactly, so a payment that got lost shows as 0 and a doubled one as twice the amount:
  // -330 gold for the shop, but -660 if it was paid twice. Figures that are only 0 or 1 can't show
  // the second time; there the comparison of diamonds and gold on both sides has to help.
  int change;  // when it is done once
  // Runs after the common books are set, so it may overwrite them, and before the client asks for
  // her record and the figure is first taken.
  void (*prepare)() = {};
  // Refers to a member declared before it, which is filled first. It differs where the screen
  // stays open after paying: for LoverSongKnown she begins at GiveBtnPic instead of going back
  // through the lobby.
  QString again = taps;  // what is tapped to do it once more
};
// The test library finds this by its name and prints the action when a row fails, instead of the
// bytes of the struct.
void PrintTo(const Way& way, std::ostream* out) { *out << way.action; }

// clang-format off
const Way kWays[] = {
    {"MirbBuyVip", "ClickBuyVipBtnEvent > Buy30VIPBtnPic > ConfirmBtnPic",
     [] { return account().vipDays % kNextDays; }, 30},
    {"UserBuyChest", "ClickLuckyboxBtnEvent > RewardConfirmBtnPic? > BuyLessSilverBtnPic > ConfirmBtnPic",
     [] { return account().diamonds % 10; },  // chests hold no single ones
     (10 - terms::CHESTS[0].diamonds % 10) % 10},
    {"ReceiveHappyEgg", "ClickHappyeggBtnEvent > OKBtnPic? > @360,770 > ChouYiCiBtnPic",
     [] { return account().eggTokens[1]; }, -1, [] { act("GetMirbHappyEggInfo"); }},
    {"UserStartWheel", "ClickWheelBtnEvent > GoBtn_NormalPic", [] { return spinsOf(world(), account()); }, -1},
    {"BuyCompetitionProp", "OpenYouXiEvent > PKTabBtnPic > PKMaiPiaoNormalBtn > × 1 > PKGouMaiNormalBtn", gold,
     -terms::SILVER_TICKET},
    {"BuyCompetitionProp", "OpenYouXiEvent > PKTabBtnPic > PKMaiDaoJuNormalBtn > soaring wings > PKGouMaiNormalBtn",
     diamonds, -100, [] { account().score = 100; MatchBag::of(world(), account().uid).hasWings = false; }},

    {"MirbCheckIn", "ClickCheckInBtnEvent > SignInBtnPic",
     [] { return act("GetMirbAllCheckinInfo").text("total").toInt(); }, 1, missDay},
    {"RemedyMirbCheckIn", "ClickCheckInBtnEvent > SupplementSignBtnPic > Confirm", diamonds,
     -terms::MISSED_CHECK_IN, missDay},
    {"ReceiveMirbContinueCheckInAward", "ClickCheckInBtnEvent > ContinuedGiftPic", gold, 500, [] { checkIn(5); }},
    {"ReceiveMirbTotalCheckInAward", "ClickCheckInBtnEvent > AccumulateGiftPic",
     [] { return std::countr_zero(totalAward().text("needCount").toUInt() / 5); }, 1,
     [] { while (totalAward().text("canReceiveFlag") != "1") checkIn(1); }},
    {"ReceiveMirbOnlineAward", "ClickOnlineAwardBtnEvent > ReceiveAwardNormalPic",
     [] { return act("GetMirbAllOnlineAwardInfo").child("onlineAwardinfo")->text("awardid").toInt(); }, 1,
     [] { world().set("speed", "1000000"); }},
    {"GetMirbTaskReward", "ClickTaskBtnEvent > Bless a couple > Jiangli_NormalPic", gold, 100,
     [] { passDays(1); countDeed(world(), account(), Deed::Bless); }},
    {"GetMirbMailGoods", "ClickMailBtnEvent > Harvest > MailContentReceiveFuJianBtnPic", gold, 1500, getLetter},
    {"GetMirbMoreMailGoods", "ClickMailBtnEvent > ReceiveAllBtnPic", gold, 1500, getLetter},
    {"DeleteMirbReadMail", "ClickMailBtnEvent > DeleteReadedMailBtnPic",
     [] { return act("GetMirbMailByPage", {"1"}).child("MailInfo")->text("taotalCount").toInt(); }, -1,
     [] { emptyMailBox(); sendMail(world(), account(), {.title = "Fair", .isRead = true}); }},

    {"CallAhRecord", "ClickAhBtnEvent > NO.2 > BidBtnPic", diamonds, -65, [] { world().set("auction", "next"); }},
    {"BuyRareRecord", "ClickAhBtnEvent > RareRecordsBtnPic > BuyBtnPic#1 > Confirm", diamonds, -40},
    {"ShopBuyGoods", "OpenGeRenEvent > ShopBtnPic > ShopGoodsCellBG1Pic#0 > ShopCartBtnPic > ShopBuyBtn > Confirm",
     gold, -330},
    {"UpdateMirbKillTextUserXingXiang", "OpenGeRenEvent > BagBtnPic > ShopGoodsCellBG1Pic > SaveFigureBtn",
     [] { return int(account().figure != kFigure); }, 1, [] { account().figure = kFigure; }},
    {"MirbKillGameUserUpdateName", "OpenGeRenEvent > ChangeUserNameBtnPic > =Owl > Confirm", diamonds,
     -terms::NEW_NAME, [] { account().nickname = "Lena"; }},
    {"UpdateMirbKillTextUserTitle", "OpenGeRenEvent > ChengHaoSelNormalPic > Scorer Lv.3 > ChengHaoRepBtn",
     hasTitle, 1, [] { account().title.clear(); }},
    {"DeleteMirbKillTextUserTitle", "OpenGeRenEvent > ChengHaoSelNormalPic > ChengHaoDelBtn > Confirm",
     hasTitle, -1, [] { account().title = "Scorer Lv.3"; }},

    {"AddMirbFriend", kGreta + "Follow", follows, 1, followNobody},
    {"DeleteMirbFriend", kGreta + "ExtendsBtn > DeleteFriendBtnPic > Confirm?", follows, -1, followGreta},
    {"PutMirbFriendInBlacklist", kGreta + "Block > Confirm",
     [] { return int(hasBlocked(world(), account().uid, greta().uid)); }, 1,
     [] { act("AddMirbFriend", {"Greta"}); followNobody(); }},  // takes her off the list
    {"LoverBreakUp", "OpenGeRenEvent > LoversBtnPic > FenShouBtnPic > Confirm", isMarried, -1, marry},
    {"LoverDealProposeInfo", "OpenGeRenEvent > LoversBtnPic > QingShuBtn > Confirm", isMarried, 1, getProposal},
    {"LoverSongKnown", "ClickCoupleBtnEvent > SongShangZhuFuBtnPic > GiveBtnPic > Confirm", diamonds,
     -terms::FLOWERS[2].count, {}, "GiveBtnPic > Confirm"},
    {"MakeFriendsCreateInfo", "ClickCoupleBtnEvent > FaTieNormalBtn > =Hello > XinJianNormalBtn", diamonds,
     -terms::COUPLES_NOTICE},
    {"MakeFriendsGmDelete", "ClickCoupleBtnEvent > DanShenGuiZuBtnPic > GmDeleteNormalBtnPic",
     [] { return act("MakeFriendsGetInfo", {"1", "1"}).text("totalPage").toInt(); }, -1,
     [] { account().isOperator = true; lena().record().gmFlg = "1"; }},

    {"UserCreateFamilyApply",
     "ClickFamilyBtnEvent > FamilyCreateNormalBtn > =Old Owls#1 > =Hoot#2 > FamilyFoundNormalBtn > Confirm",
     diamonds, -terms::CREATE_FAMILY_COST_MONEY, belongNowhere},
    {"QuickCreateFamily", "ClickFamilyBtnEvent > QuickCreateBtnPic > Confirm", diamonds,
     (1 - terms::FOUNDERS) * terms::FOUNDER_PRICE,
     [] { belongNowhere(); foundClan(world(), account().uid, "Old Owls", "Hoot", "", ""); }},
    {"UserJoinFamilyApply",
     "ClickFamilyBtnEvent > FamilyCellNormalBtn > FamilyApplyNormalBtn > =Hello > FamilyCommitNormalBtn",
     applications, 1, belongNowhere},
    {"UserCancelJoinFamilyApply", "ClickFamilyBtnEvent > PendingNormalBtn", applications, -1,
     [] { belongNowhere(); applyToClan(world(), allClans(world()).begin()->second, account().uid, "Hello"); }},
    {"UserLeaveFamily", "ClickFamilyBtnEvent > LeaveFamilyBtnPic > Confirm", members, -1,
     [] { belongNowhere(); joinClan(world(), *clanOf(world(), victor().uid), account().uid); }},
    {"UserDonateMoney", "ClickFamilyBtnEvent > BankNormalBtn > =500 > DonationBtnPic > Confirm", gold, -500, leadClan},
    {"UpdateFamilyMemberPosition", kMember + "UpNormalBtn", elders, 1, leadClan},
    {"FireFamilyMember", kMember + "DelNormalBtn > Confirm", members, -1, leadClan},
    {"ApproveJoinFamilyApply", kChamber + "PresidentRoomInitiateAskBtnPic > InitiateAskListDetailProfileBtnPic > "
     "InitiateAskAgreeBtnPic", members, 1, leadClan},
    {"UpdateFamilyNotice", kChamber + "PresidentRoomNoticeBoardBtnPic > =Hello > QDBtnPic",
     [] { return int(clan().notice == "Hello"); }, 1, leadClan},
    {"UpdateFamilyInfo", kClan + "=Hello > QDBtnPic", [] { return int(clan().introduction == "Hello"); }, 1, leadClan},
    {"UpdateFamilyRecruitLevel", kClan + "HighRecruitBtnPic > Confirm", clanDiamonds,
     -terms::RECRUIT_PRICE_HIGH, leadClan},
    {"UpFamilyGrade", kClan + "ModifyFamilyMemberCountBtnPic > UpgradeBtnPic", [] { return clan().grade; }, 1,
     leadClan},
    {"UpdateFamilyName", kClan + "ModifyFamilyNameBtnPic#0 > =Old Owls > CommitBtnPic", clanDiamonds,
     -terms::MODIFY_FAMILY_NAME_COST, leadClan},
    {"UpdateFamilyNickname", kClan + "ModifyFamilyNameBtnPic#1 > =Hoot > CommitBtnPic", clanDiamonds,
     -terms::MODIFY_FAMILY_NICKNAME_COST, leadClan},

    {"UserOpenPetNest", kPet + "NestLockedPic#0 > Confirm", [] { return house().nests; }, 1, haveIdlePet},
    {"UserBuyPetEggInfo", kPet + "ShopBtnNormalPic > Devil Ovum > BuyBtnPic",
     [] { return house().eggs.value(1); }, 1, haveIdlePet},
    {"UserHatchPet", kPet + "ShopBtnNormalPic > Devil Ovum > FuHuaBtnPic", pets, 1,
     [] { havePet(); house().eggs[1] = 2; house().nests = 5; }},
    {"UserSpeedUpHatchPet", kPet + "QuickBtnNormalPic > Confirm", diamonds, kHalfAnHour,
     [] { havePet(Pet::Hatching, 30); }},
    {"UserCompleteHatchPet", kPet + kThePetItself, petState, Pet::Idle - Pet::Hatching, [] { havePet(Pet::Hatching); }},
    {"UserPetJinhua", kPet + "@356,880", petState, Pet::Evolving - Pet::Idle, haveIdlePet},
    {"UserPetJinhuaSpeedUp", kPet + "QuickBtnNormalPic > Confirm", diamonds, kHalfAnHour,
     [] { havePet(Pet::Evolving, 30); }},
    {"UserPetJinhuaComplete", kPet + kThePetItself, petState, Pet::Idle - Pet::Evolving,
     [] { havePet(Pet::Evolving); }},
    {"UserPetFuhuo", kPet + "PuyaoBtnNormalPic", gold, -terms::PUTONG_YAO_PRICE, [] { havePet().health = 0; }},
    {"UserPetFuhuoSpeedUp", kPet + "QuickBtnNormalPic > Confirm", diamonds, kHalfAnHour,
     [] { havePet(Pet::Reviving, 30); }},
    {"UserPetFuhuoComplete", kPet + kThePetItself, petState, Pet::Idle - Pet::Reviving, [] { havePet(Pet::Reviving); }},
    {"UserPetSleep", kPet + "SleepBtnNormalPic > Confirm", diamonds, -terms::SLEEP_PRICE, haveIdlePet},
    {"UserPetWakeUp", kPet + "ClockBtnNormalPic > Confirm", petState, Pet::Idle - Pet::Sleeping,
     [] { havePet(Pet::Sleeping, 30); }},
    {"UserPetRisk", kPet + "MaoxianBtnNormalPic > MaoXianYuanShiSenLiBtn > Confirm", petState,
     Pet::Adventuring - Pet::Idle, haveIdlePet},
    {"UserSpeedUpPetRisk", kPet + "QuickBtnNormalPic > Confirm", diamonds, kHalfAnHour,
     [] { havePet(Pet::Adventuring, 30); }},
    {"UserCompletePetRisk", kPet + kThePetItself, petState, Pet::Idle - Pet::Adventuring,
     [] { havePet(Pet::Adventuring); }},
    {"UserAddPetRiskReward", kPet + kThePetItself + " > HuaQianJiangLiBtn", diamonds, -terms::JIANGLI_PRICE,
     [] { havePet(Pet::Adventuring); }, "HuaQianJiangLiBtn"},
    {"UserBuyPetProp", kPet + "PropWeishiBtnNormalPic > PropCellBGPic#0", gold, -terms::PET_PROP_GOLD,
     [] { havePet().needs = {"1_1"}; }},
    {"UserChosePetColor", kPet + "ChangecolorBtnNormalPic > Color1BtnPic > QDBtnPic > Confirm", diamonds,
     -terms::COLOR_PRICE, haveIdlePet},
    {"UserSavePetColor", kPet + "ChangecolorBtnNormalPic > SaveImageBtnPic", [] { return house().pets[0].colour; }, 65,
     [] { havePet().boughtColour = 65; }},
    {"UserOpenMudroomGrid", kPet + "JiyangBtnNormalPic > JiYangUnlockPic#0 > Confirm", diamonds,
     -terms::JIYANG_NEST_PRICE, haveIdlePet},
    {"UserFreezePet", kPet + "JiyangBtnNormalPic > JiyangNormalPic > Confirm", pets, -1, haveIdlePet},
    {"UserReceiveFreezePet",
     kPet + "JiyangBtnNormalPic > JiYangPetNormalPic#0 > JiYangJieChuNormalBtn > Confirm", diamonds,
     -30 * terms::RECEIVE_FREEZE_PRICE,
     [] { havePet(Pet::Fostered, 30).until += 30'000; std::swap(house().pets, house().fostered); }},  // whole minutes
    {"UserDeletePet", kPet + "ShopBtnNormalPic > SellNormalPic > Confirm", gold, terms::PET_PUBERTY_PRICE,
     haveIdlePet},
    {"UserChangePetNickname", kPet + kThePetItself + " > =Owl > ChangeNameBtnNormalPic",
     [] { return int(house().pets[0].name == "Owl"); }, 1, haveIdlePet},
    {"UserChangeHoldPet", kPet + kThePetItself + " > CarryPic",
     [] { return int(house().pets[0].isCarried); }, 1, haveIdlePet},
};
// clang-format on

struct Paying : testing::TestWithParam<Way> {
  Paying() {
    // A test that failed may have left a fault that never struck; it would hit the preparations
    // here.
    lena().servers.faults.clear();
    Till::here().close();  // it would look once more
    lena().read();
    lena().tapAll("OpenYouXiEvent");
    // Also slows the world down again after the row for the online award, whose prepare sets it to
    // 1000000.
    world().set("speed", "0.01");  // nobody else interferes
    lena().pass(6);                // until the last words have left
    Account& books = account();
    books.diamonds = kDiamonds;
    books.gold = kGold;
    books.vipDays = kVipDays;
    books.vipLevel = 1;
    books.score = 14'200;
    books.charm = 5000;
    // Twenty of both, so that a second spin or egg would be possible and would be noticed.
    spinsOf(world(), books) = books.eggTokens[1] = 20;
    if (way.prepare) way.prepare();
    // The books were changed behind the client's back, so it asks for her record again. The
    // request lives in this constructor, and rest() lets the answer come before it goes.
    HttpRequest learning;
    lena().record().ask(learning, [](const XmlNode& info) { lena().record().learn(info); }, {});
    lena().rest();
    // Comes last, because the preparations may change the figure themselves.
    before = way.figure();
  }
  // Writes a rule such as /web/MirbKillGame/MirbCheckIn.do=late:100*1. The 1 at the end makes it
  // strike once, so a repeated request gets through.
  void order(const char* trouble) {
    EXPECT_TRUE(lena().servers.faults.add(QString("/web/MirbKillGame/%1.do=%2*1").arg(way.action, trouble)));
  }
  // A rule with a count leaves the list when it is used up. Until then its text contains the
  // action.
  bool hasStruck() { return lena().servers.faults.list().filter(way.action).isEmpty(); }

  // What each side knows.
  static QStringList books(double diamonds, double gold, const QString& days, const QString& name,
                           const QString& title, const QString& figure) {
    // Both sides may list the same clothes in a different order, so they are sorted, and entries
    // beginning with suitid are left out. The sums are written with six digits, so they have to
    // stay below a million for a small difference to show; 500000 fits.
    QStringList wear = figure.split(',', Qt::SkipEmptyParts).filter(QRegularExpression("^(?!suitid)"));
    wear.sort();
    return QStringList{QString::number(diamonds), QString::number(gold), days, name, title} + wear;
  }
  static QStringList serversBooks() {
    const Account& books = account();
    // The class name is needed because the local variable books hides the function.
    return Paying::books(books.diamonds, books.gold, QString::number(books.vipDays), books.nickname,
                         books.title, books.figure);
  }
  static QStringList clientsBooks() {
    const UserEntity& record = lena().record();
    return books(record.money, record.silver, record.vipDays, record.nickname, record.title,
                 record.getUserFigureStr());
  }
  // Gives the client up to a minute to catch up with the servers, and stops as soon as both agree.
  // The figure alone wouldn't tell whether she sees the right balance, and equal books alone
  // wouldn't tell whether it was done once.
  void expectDoneOnce() {
    lena().rest();
    for (int second = 0; second < 60 && clientsBooks() != serversBooks(); ++second) lena().pass(1);
    EXPECT_EQ(way.figure() - before, way.change);
    EXPECT_EQ(clientsBooks().join(' '), serversBooks().join(' '));
  }

  const Way way = GetParam();
  int before = 0;
};

// During an outage, in which she can't hear what became of it.
TEST_P(Paying, OnceIfTheAnswerBreaksOffAndSheTapsOn) {
  // Has no count, so it holds until the faults are cleared: her record stays out of reach for the
  // whole outage.
  lena().servers.faults.add("/web/GetUserMirbGameInfo.do=closed");
  order("truncated");
  ASSERT_TRUE(lena().tapAll(way.taps)) << qPrintable(lena().missing);
  lena().rest();
  ASSERT_TRUE(hasStruck());
  // Impatient taps on the last step, half a second apart. It may have gone from the screen, so a
  // missing one is no failure; the same holds for the whole way after the loop.
  for (int i = 0; i < 3; ++i) {
    lena().tapIfThere(QString(way.taps).section(" > ", -1));
    lena().clock.advance(500);
  }
  lena().tapAll(way.taps);
  lena().rest();
  lena().servers.faults.clear();
  // The outage is over. Within two minutes she must be told about the payment without an answer,
  // and only then are the books compared.
  for (int second = 0; second < 120 && !lena().sees("No answer about"); ++second) lena().pass(1);
  EXPECT_TRUE(lena().sees("No answer about"));
  expectDoneOnce();
}

TEST_P(Paying, OnceIfTheAnswerComesAfterTheNextPayment) {
  order("late:100");
  ASSERT_TRUE(lena().tapAll(way.taps)) << qPrintable(lena().missing);
  // The first answer is still on its way. She buys the quarter three times at once, and it must be
  // booked a single time.
  for (int i = 0; i < 3; ++i) ASSERT_TRUE(lena().tapAtOnce(kNext)) << qPrintable(lena().missing);
  expectDoneOnce();
  EXPECT_TRUE(hasStruck());
  // One quarter gives 27 + 90 = 117 days and the quotient 1; two would give 207 and 2. In the row
  // that buys 30 days it is 147, which is 1 as well.
  EXPECT_EQ(account().vipDays / kNextDays, 1);
}

TEST_P(Paying, OnceIfTheRequestGetsLostAndSheDoesItAgain) {
  // Here the first attempt leaves nothing in the books, so the second must go through: a change of
  // 0 fails just as a doubled one does.
  order("closed");
  ASSERT_TRUE(lena().tapAll(way.taps)) << qPrintable(lena().missing);
  EXPECT_TRUE(waitFor([] { return lena().sees("No answer about"); }));
  ASSERT_TRUE(hasStruck());
  lena().read();
  ASSERT_TRUE(lena().tapAll(way.again)) << qPrintable(lena().missing);
  expectDoneOnce();
}

// The index keeps the names unique, which the test library demands: the two rows for
// BuyCompetitionProp become BuyCompetitionProp_4 and BuyCompetitionProp_5.
INSTANTIATE_TEST_SUITE_P(, Paying, testing::ValuesIn(kWays), [](const auto& row) {
  return row.param.action + QString("_%1").arg(row.index).toStdString();
});

// A question that she has opened while she waited asks for what is done by now.
struct PayingAfterAQuestion : Paying {
  static std::vector<Way> ways() {
    std::vector<Way> ways;
    // Takes the rows whose last step begins with Confirm, which includes ConfirmBtnPic and the
    // optional Confirm? of DeleteMirbFriend.
    std::ranges::copy_if(kWays, std::back_inserter(ways),
                         [](const Way& way) { return way.taps.section(" > ", -1).startsWith("Confirm"); });
    return ways;
  }
  void confirm(const std::function<void()>& thenWait) {
    // The local before holds the steps up to the question and hides the member of that name, which
    // expectDoneOnce() still uses.
    const QStringList taps = way.taps.split(" > "), before = taps.first(taps.size() - 1);
    ASSERT_TRUE(lena().tapAll(before.join(" > "))) << qPrintable(lena().missing);
    const QString asked = lena().question();
    ASSERT_TRUE(lena().tapAll(taps.last())) << qPrintable(lena().missing);
    thenWait();
    // Opens the question again but doesn't answer it yet. For LoverSongKnown only GiveBtnPic is
    // tapped here. Steps that the screen no longer offers are passed over.
    for (const QString& thing : way.again.split(" > "))
      if (thing != taps.last()) lena().tapIfThere(thing);
    EXPECT_TRUE(waitFor([this] { return hasStruck(); }));
    lena().pass(10);
    lena().read();
    // Confirms only if the very same question is still open after the first payment is settled.
    // Then it asks for something already done, and the yes must not pay again.
    if (lena().question() == asked) lena().tapIfThere(taps.last());
    expectDoneOnce();
  }
};

TEST_P(PayingAfterAQuestion, OnceIfTheAnswerComesLate) {
  order("late:300");
  // Nothing to wait for: the second question opens while the first payment is still under way.
  confirm([] {});
}

TEST_P(PayingAfterAQuestion, OnceIfTheAnswerGetsLost) {
  // Her record comes late too, so for a while the payment is over but the client doesn't know its
  // outcome. The second question is opened in that gap.
  lena().servers.faults.add("/web/GetUserMirbGameInfo.do=late:300*1");
  order("truncated");
  confirm(
      [this] { ASSERT_TRUE(waitFor([this] { return hasStruck() && !lena().record().till->isPaying(); })); });
}

INSTANTIATE_TEST_SUITE_P(, PayingAfterAQuestion, testing::ValuesIn(PayingAfterAQuestion::ways()),
                         [](const auto& row) { return row.param.action + std::to_string(row.index); });

// Where a list tells what comes next and what it costs: after a lost answer it is asked for anew, and what
// stands there until then is old.
const std::map<QString, std::pair<QString, QString>> kLists{
    {"UpFamilyGrade", {"GetMyFamilyDetailInfo", "UpgradeBtnPic"}},
    {"UserBuyPetEggInfo", {"GetUserAllPetEggInfo", "BuyBtnPic"}},
    {"UserOpenMudroomGrid", {"GetAllFreezePetInfo", "JiYangUnlockPic#0 > Confirm"}},
    {"RemedyMirbCheckIn", {"GetMirbAllCheckinInfo", "SupplementSignBtnPic > Confirm"}}};

struct PayingByAList : Paying {
  static std::vector<Way> ways() {
    std::vector<Way> ways;
    std::ranges::copy_if(kWays, std::back_inserter(ways),
                         [](const Way& way) { return kLists.contains(way.action); });
    return ways;
  }
};

TEST_P(PayingByAList, OnceWhileThatIsSlow) {
  // ways() takes only rows with an entry in kLists, so at() finds one.
  const auto& [list, taps] = kLists.at(way.action);
  order("truncated");
  ASSERT_TRUE(lena().tapAll(way.taps)) << qPrintable(lena().missing);
  // Added after the way has been tapped. Opening the screen may ask for the same list, and that
  // would use up the single strike.
  lena().servers.faults.add("/web/MirbKillGame/" + list + ".do=late:1500*1");
  ASSERT_TRUE(waitFor([] { return lena().sees("No answer about"); }));
  settle(200);  // all others have come
  lena().read();
  // Taps what the old list still shows. If that were taken for a new purchase, the clan would rise
  // two grades or two eggs would be bought.
  for (const QString& thing : taps.split(" > ")) lena().tapIfThere(thing);
  expectDoneOnce();
}

// The action is enough as a name while no two rows share one of the four in kLists; a second row
// would need the index.
INSTANTIATE_TEST_SUITE_P(, PayingByAList, testing::ValuesIn(PayingByAList::ways()),
                         [](const auto& row) { return std::string(row.param.action); });

// The same words ask for every treasure.
TEST(AQuestion, StaysIfSomethingElseIsPaidMeanwhile) {
  Customer& player = lena();
  player.servers.faults.clear();
  player.read();
  account().diamonds = kDiamonds;
  player.servers.faults.add("/web/MirbKillGame/BuyRareRecord.do=late:300*1");
  ASSERT_TRUE(player.tapAll("ClickAhBtnEvent > RareRecordsBtnPic > BuyBtnPic#0 > Confirm"));
  // Opens the question for another treasure while the first is being paid. Unlike in
  // PayingAfterAQuestion, this one asks for something not yet bought and has to survive.
  player.tapIfThere("BuyBtnPic#1");
  ASSERT_TRUE(waitFor([&] { return !player.record().till->isPaying(); }));
  // Taken once the first payment is over, so the 40 diamonds below are those of the second
  // treasure alone.
  const int before = account().diamonds;
  ASSERT_TRUE(player.tapAll("Confirm")) << qPrintable(player.missing);
  player.rest();
  EXPECT_EQ(account().diamonds, before - 40);
}

// The game server takes the ticket.
TEST(Entering, AMatchTakesOneTicket) {
  Customer& player = lena();
  player.servers.faults.clear();
  for (const QString trouble :
       {"UserJoinTable=silent", "UserJoinTable=late:100", "EnterCompetitionTable=silent"}) {
    SCOPED_TRACE(qPrintable(trouble));
    account().silverTickets = 5;
    ASSERT_TRUE(player.tapAll("OpenYouXiEvent > PKTabBtnPic"));
    player.servers.faults.add(trouble + "*1");
    // If the request to enter is lost, no ticket is gone and she has to tap again. In the other
    // two cases she must get to the table by herself.
    const bool isLost = trouble.startsWith("Enter");
    player.rest();
    // Four taps may still cost only one of the five tickets.
    for (int i = 0; i < 4; ++i) player.tapIfThere("PKJiaRuNormalBtn");
    for (int second = 0; second < 60 && !player.sees<GamePane>(); ++second) player.pass(1);
    EXPECT_EQ(account().silverTickets, isLost ? 5 : 4);
    EXPECT_TRUE(!isLost || player.tapAll("PKJiaRuNormalBtn"));
    player.pass(5);
    EXPECT_EQ(account().silverTickets, 4);
    EXPECT_EQ(player.record().silverTicket, "4");
    // The next trouble starts from the lobby, so she has to leave the table first.
    if (player.sees<GamePane>()) player.leaveTable();
  }
}

}  // namespace
