#include "Room.h"

#include <QKeyEvent>

#include "terms/Terms.h"

namespace {
const QString kNoAnswer = "No answer";
const QString kApplications = "PresidentRoomInitiateAskBtnPic", kProfile = "PresidentRoomModifyProfileBtnPic",
              kNotice = "PresidentRoomNoticeBoardBtnPic", kClans = "PresidentFamilyListBtnPic";
}  // namespace

TEST_F(Chamber, EverybodySeesWhatHeMayDo) {
  const struct {
    int position;
    QStringList buttons;
  } cases[] = {
      {3, {kApplications, kProfile, kNotice, kClans}}, {2, {kApplications, kNotice}}, {1, {kApplications}}};
  for (const auto& [position, buttons] : cases) {
    clan.familyPosition = position;
    // The position was written straight into the entity, so the event has to be raised by hand
    // before the room shows other buttons.
    clan.raise(family::FamilyEntity::kChangeEvent);
    say("MyFamilyApplyCount", {"4"});
    // Position 1 has the button for applications too, but not the number of them.
    EXPECT_EQ(sees("4"), position > 1);
    // A negative count is kept as zero.
    say("MyFamilyApplyCount", {"-3"});
    EXPECT_EQ(clan.applyCount, 0);
    for (const QString& button : {kApplications, kProfile, kNotice, kClans})
      EXPECT_EQ(bool(picture(button)), buttons.contains(button)) << position << qPrintable(button);
  }
}

TEST_F(Chamber, SeatsAreSevenAndReturnAsksOnce) {
  // Entries are told apart by colons: Victor is on chair 0, Ann on chair 2, and Eve's five colons
  // put her on chair 7, which is past the last one, 6.
  say("AllLeaderRoomSeatInfo",
      {record(player.uid, "Victor") + "::" + record(5, "Ann") + ":::::" + record(6, "Eve")});
  EXPECT_TRUE(sees("Ann"));
  EXPECT_FALSE(sees("Eve"));
  // An empty record frees the chair.
  say("OneLeaderRoomSeatInfo", {"2", ""});
  EXPECT_FALSE(sees("Ann"));
  // Victor is seated here, yet the room asks to leave at once, without the wish to stand up that
  // the rest room sends first.
  press("PresidentRoomReturnBtnPic");
  EXPECT_EQ(taken(), QStringList("ExitPresidentRoomEvent"));
  // Nobody answers the wish, so the end of the patience takes him to the lobby.
  clock.advance(ServerConnection::kPatience);
  EXPECT_EQ(taken(), QStringList("ReturnToLobbyEvent"));
}

TEST_F(Chamber, ApplicantsAreReadAndDecidedOn) {
  ::Clan& mine = this->mine();
  while (mine.applications.size() < 6) mine.applications.emplace_back(servers.world.hireBot().uid, "Please!");
  // Kept as plain numbers, because the list of applications shrinks with the decisions below.
  const int first = mine.applications[0].first, second = mine.applications[1].first;
  say("MyFamilyApplyCount", {"6"});
  // The comma expression presses the button at each check that still finds no window, so taps pile
  // up while one answer is late. The window has to come all the same.
  const auto insist = [&](const QString& button, const QString& opened) {
    servers.faults.add("/web/MirbKillGame/*=late:50*1");
    EXPECT_TRUE(waitFor([&] { return picture(opened) || (press(button), false); })) << "who taps on and on";
  };
  insist(kApplications, "InitiateAskListDiaBGPic");
  // Six applicants make two pages and the five left after the first decision make one, so a page
  // holds five.
  EXPECT_TRUE(sees("1/2"));

  // The applicant's window closes with the press itself, before an answer can have come, hence the
  // check without waiting.
  const auto decide = [&](const QString& button) {
    insist("InitiateAskListDetailProfileBtnPic", "InitiateAskUserDetailProfileDiaBGPic");
    press(button);
    EXPECT_FALSE(picture("InitiateAskUserDetailProfileDiaBGPic"));
  };
  decide("InitiateAskAgreeBtnPic");
  EXPECT_TRUE(waitFor([&] { return sees("1/1"); }));
  // Only an agreement tells the game of a new member; the refusal below raises no event.
  EXPECT_EQ(taken(), QStringList(QString("joined %1").arg(first)));
  EXPECT_TRUE(mine.members.contains(first));
  EXPECT_EQ(clan.applyCount, 5);
  decide("InitiateAskRefuseBtnPic");
  EXPECT_TRUE(waitFor([&] { return clan.applyCount == 4; }));
  EXPECT_EQ(taken(), QStringList());
  EXPECT_FALSE(mine.hasApplication(second));

  // Spoils one request. The profile does not open and the player is told, and the next try gets
  // through.
  servers.faults.add("/web/MirbKillGame/*=closed*1");
  press("InitiateAskListDetailProfileBtnPic");
  expectMessage(kNoAnswer);
  decide("InitiateAskRefuseBtnPic");
  EXPECT_TRUE(waitFor([&] { return clan.applyCount == 3; }));

  // The server has decided, and the leader hears nothing of it until he asks again.
  servers.faults.add("/web/MirbKillGame/ApproveJoinFamilyApply.do=garbage*1");
  decide("InitiateAskRefuseBtnPic");
  expectMessage(kNoAnswer);
  press("FamilySmallRefreshNormalBtn");
  // The garbled answer left the room at 3 while the server was at 2. The refresh fetches the new
  // count.
  EXPECT_TRUE(waitFor([&] { return clan.applyCount == 2; }));

  // Who closes the list before it comes again does something else by then.
  press("FamilySmallRefreshNormalBtn");
  // The refresh is still under way here, and its answer must not bring the closed list back.
  press("CloseBtnPic");
  settle();
  EXPECT_FALSE(picture("InitiateAskListDiaBGPic"));
}

TEST_F(Chamber, TheLeaderChangesHisClan) {
  const auto openProfile = [this] {
    press(kProfile);
    EXPECT_TRUE(waitFor([&] { return picture("ModifyProfileDiaBGPic"); }));
  };
  ::Clan& mine = this->mine();
  const auto& grades = terms::FAMILY_GRADES;
  const auto roomOf = [&](int grade) { return QString::number(grades[grade].members); };
  const auto goldFor = [&](int grade) { return QString::number(grades[grade].gold); };
  // Pays for one new name and leaves 50, which also shows further down that the refused names cost
  // nothing.
  mine.diamonds = terms::MODIFY_FAMILY_NAME_COST + 50;
  // One gold short of grade 3, so that the first upgrade is refused.
  mine.gold = grades[3].gold - 1;
  press(kProfile);
  // The profile asked for in the visit before is still on its way. Its answer must not open a
  // window in the new visit.
  room.startRoomEngine();  // the next visit
  settle();
  EXPECT_FALSE(picture("ModifyProfileDiaBGPic"));
  openProfile();
  EXPECT_TRUE(sees(mine.name));

  press("ModifyFamilyNameBtnPic");
  const auto rename = [this](const QString& name) {
    findPart<InputField>(*findPart<family::ModifyFamilyNameDiaUI>(stage.root))->setText(name);
    press("CommitBtnPic");
  };
  // The dialog stays open after a refusal, since the next rename looks for its field again. A
  // leading space is refused, but the spaces inside "Moon and Stars" pass.
  const std::pair<const char*, const char*> refused[] = {
      {"", "Please enter Clan Name."}, {" Owls", "Clan Name cannot contain space! Please enter again."}};
  for (const auto& [name, why] : refused) {
    rename(name);
    expectMessage(why);
  }
  rename("Moon and Stars");
  EXPECT_TRUE(waitFor([&] { return !findPart<family::ModifyFamilyNameDiaUI>(stage.root); }));
  EXPECT_TRUE(sees("Moon and Stars"));
  EXPECT_EQ(mine.diamonds, 50);

  // Two touches buy one grade, and the next one is beyond the clan's means.
  press("ModifyFamilyMemberCountBtnPic");
  // The window shows the room of the present grade, that of the next one, and its price.
  EXPECT_TRUE(sees(roomOf(2)) && sees(roomOf(3)) && sees(goldFor(3)));
  press("UpgradeBtnPic");
  expectMessage("The clan's funds are short.");
  // Confirming the message about short funds leads to the clan's bank.
  press("ConfirmFormQDBtnPic");
  EXPECT_EQ(taken(), QStringList("ClickFamilyBankBtnEvent"));
  mine.gold = 500000;
  press("UpgradeBtnPic");
  press("UpgradeBtnPic");
  EXPECT_TRUE(waitFor([&] { return !picture("UpgradeBtnPic"); }));
  settle();
  // The second press came before the first answer and must not pay for grade 4.
  EXPECT_EQ(mine.grade, 3);
  EXPECT_TRUE(sees("/" + roomOf(3)));

  // The clan has paid, though nobody says so: the next price is that of the next grade.
  servers.faults.add("/web/MirbKillGame/UpFamilyGrade.do=garbage*1");
  clock.advance(600);  // no double tap
  press("ModifyFamilyMemberCountBtnPic");
  press("UpgradeBtnPic");
  expectMessage("Look whether it worked");
  // After an unreadable answer the room cannot know the result, so it says so and shows the clan
  // as the server has it, now at grade 4.
  EXPECT_TRUE(waitFor([&] { return sees("/" + roomOf(4)); }));
  EXPECT_FALSE(picture("UpgradeBtnPic"));
  press("ModifyFamilyMemberCountBtnPic");
  EXPECT_TRUE(sees(roomOf(5)) && sees(goldFor(5)));
}

TEST_F(Chamber, ANoticeIsKeptUntilItIsPublished) {
  // Looked up at each use, because the dialog is closed and opened again during the test.
  const auto field = [this] {
    return findPart<InputField>(*findPart<family::NoticeBoardPublishDiaUI>(stage.root));
  };
  press(kNotice);
  EXPECT_EQ(field()->text(), mine().notice);
  clan.familyNotice = "Bring a lantern.";  // says another leader meanwhile
  clan.raise(family::FamilyEntity::kChangeEvent);
  // As long as nobody has edited the field, it follows the clan's notice.
  EXPECT_EQ(field()->text(), "Bring a lantern.");
  field()->takeFocus();
  // Keys go to whatever has the focus on the stage, so the field must have taken it before.
  const auto type = [&](int key, const QString& letter = {}) {
    QKeyEvent press(QEvent::KeyPress, key, Qt::NoModifier, letter);
    stage.focus()->key(press);
  };
  type(Qt::Key_Home);
  // The notice is the same as before, so the field must leave its cursor at the front, where Home
  // has put it. Setting the text anew could move it.
  clan.raise(family::FamilyEntity::kChangeEvent);  // somebody applies
  type(0, "*");
  EXPECT_EQ(field()->text(), "*Bring a lantern.") << "where he was about to type";
  // Takes the star away again, so the text equals the notice and the button closes the window at
  // once.
  type(Qt::Key_Backspace);
  press("QDBtnPic");  // unchanged
  EXPECT_FALSE(picture("NoticeBoardBGPic"));

  press(kNotice);
  // From here on the text is a draft. It has to outlast another leader's notice, a failed
  // publishing and a new visit, until the server has taken it.
  field()->setText("Tea at eight.");
  clan.familyNotice = "Somebody else was faster.";
  clan.raise(family::FamilyEntity::kChangeEvent);
  servers.faults.add("/web/MirbKillGame/*=closed*1");
  press("QDBtnPic");
  expectMessage("No answer");
  settle();  // until the clan is known again
  EXPECT_EQ(field()->text(), "Tea at eight.");
  room.startRoomEngine();  // thrown out and back again
  press(kNotice);
  EXPECT_EQ(field()->text(), "Tea at eight.");
  press("QDBtnPic");
  EXPECT_TRUE(waitFor([&] { return !picture("NoticeBoardBGPic"); }));
  EXPECT_EQ(clan.familyNotice, "Tea at eight.");
  EXPECT_EQ(mine().notice, "Tea at eight.");
}

TEST_F(Chamber, RecruitingIsRenewedRaisedAndNeverLowered) {
  ::Clan& mine = this->mine();
  // Of the three buttons, common lies below level 1 and is refused, high renews level 1 for its
  // price, and special raises it to 2, but only after a confirmation.
  mine.recruitLevel = 1;
  mine.diamonds = 100;
  press(kProfile);
  EXPECT_TRUE(waitFor([&] { return picture("ModifyProfileDiaBGPic"); }));
  press("CommonRecruitBtnPic");
  expectMessage("Unable to modify for requested lv below current lv!");
  press("HighRecruitBtnPic");
  EXPECT_TRUE(waitFor([&] { return mine.diamonds == 100 - terms::RECRUIT_PRICE_HIGH; }));
  expectMessage("The clan is recruiting.");
  press("SpecialRecruitBtnPic");
  EXPECT_TRUE(sees("Cancel current recruitment to start Super Recruitment?"));
  press("ConfirmFormQDBtnPic");
  EXPECT_TRUE(waitFor([&] { return clan.familyRecruitLevel == 2; }));
  // Both prices come off the 100 once each, so neither the refusal nor the question has cost
  // anything.
  const int left = 100 - terms::RECRUIT_PRICE_HIGH - terms::RECRUIT_PRICE_SPECIAL;
  EXPECT_EQ(mine.diamonds, left);

  // Holding one explains it, and chooses nothing.
  Sprite& button = *picture("SpecialRecruitBtnPic")->parent();
  const QPointF middle = button.toStage(button.bounds().center());
  stage.fingerDown(0, middle);
  clock.advance(500);
  EXPECT_TRUE(sees("Super Recruitment"));
  // After a long hold, lifting the finger only ends the explanation. Settling then gives a
  // mistaken request time to reach the server before the diamonds are compared.
  stage.fingerUp(0, middle, false);
  EXPECT_FALSE(sees("Last 3 days"));
  settle();
  EXPECT_EQ(mine.diamonds, left);
}
