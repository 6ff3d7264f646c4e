/*
 * Leads both rooms through their states and takes a screenshot of each, with few checks of its
 * own. Spoken messages, hired bots and overlong texts fill the rooms, and load and the clock let
 * pictures and movements get as far as the shot needs. The steps build on each other, so moving
 * one changes the shots after it.
 */
#include "Room.h"
#include "Screenshot.h"

// Every state of the rooms, for somebody to look at.

namespace {

// The player gets chair 4, so chairs must be at least 5 for him to appear. Chairs 2, 7, 12 and 17
// get a long name, and the VIP value runs 0, 1, 2 and over again.
QMap<int, QString> fullHouse(World& world, int myUid, int chairs) {
  QMap<int, QString> seats;
  for (int chair = 0; chair < chairs; ++chair) {
    const Player& player = chair == 4 ? *world.player(myUid) : world.hireBot();
    seats[chair] = QString("%1;Tag;%2;;%3;%4;100")
                       .arg(player.uid)
                       .arg(chair % 5 == 2 ? "Bartholomew the Longnamed" : player.nickname, player.figure)
                       .arg(chair % 3);
  }
  return seats;
}

const QString kGiftLine =
    "<font color=\"#ffffff\">[Rosalie]</font><font color=\"#ff0000\"> proposed </font><font "
    "color=\"#ffffff\">[Bo]</font> <font color=\"#ff0000\">donate Lemon Tea.</font>";

}  // namespace

TEST_F(RestRoom, Looks) {
  screenshot(stage, "rest-entered");
  // One chair is taken by somebody else, so the player still stands and the other 17 are offered.
  seats({{3, record(51, "Rosalie")}});
  screenshot(stage, "rest-standing");
  seats(fullHouse(servers.world, player.uid, 18));
  load();
  clock.advance(2000);
  for (int i = 0; i < 6; ++i)
    room.addChatContentText(1, i % 2 ? kGiftLine : "[Ann]: Sit down, it is warm here.");
  room.addChatContentText(3, "Good evening");
  screenshot(stage, "rest-full");
  for (int i = 0; i < 20; ++i)
    room.addChatContentText(1, i % 2 ? kGiftLine : "[Ann]: Sit down, it is warm here.");
  tap(*findPart<GameChatContentUI>(room));
  screenshot(stage, "rest-large-chat");
  // The second tap undoes the first, so the log is small again before the next panel opens.
  tap(*findPart<GameChatContentUI>(room));
  press("ExpressionBtnPic");
  load();
  screenshot(stage, "rest-expressions");
  press("RestRoomFoodBtnPic");
  load();
  screenshot(stage, "rest-food");
  QStringList members;
  for (int i = 0; i < 120; ++i) {
    const Player& player = servers.world.hireBot();
    // The separator is "#,#", so a member is uid, an empty field, nickname, an empty field, a
    // number and an empty end. The third one has the number 274.
    members += QString("%1#,##,#%2#,##,#%3#,#").arg(player.uid).arg(player.nickname).arg(i * 137);
  }
  say("FamilyRestRoomAllUserInfo", {members.join("&;&")});
  press("RestRoomMemberBtnPic");
  load();
  screenshot(stage, "rest-members");
  press("RestRoomFoodBtnPic");
  // Picking a food closes the panel and lets the player aim; CANCEL ends that before the next
  // shot.
  tap(*findPart<family::FamilyCanYinPropCellUI>(room));
  settle();
  screenshot(stage, "rest-aiming");
  tap(*findText(stage.root, "CANCEL"));
  say("FamilyPlayerUsePropResult", {"1", "Ann", "16", "Bo", "42", "0", "50"});
  settle();
  // A gift flies for about a second: 400 ms catch it on its way, and the 1000 ms after the shot
  // bring it to its end.
  clock.advance(400);
  screenshot(stage, "rest-flight");
  clock.advance(1000);
  load();
  clock.advance(700);
  screenshot(stage, "rest-drinking");
  press("GameChatInputBGPic");
  screenshot(stage, "rest-typing");
}

TEST_F(Chamber, Looks) {
  // QMap hands out its values in the order of the keys, so the position in the list is the chair.
  QStringList seats = fullHouse(servers.world, player.uid, 7).values();
  say("AllLeaderRoomSeatInfo", {seats.join(':')});
  say("MyFamilyApplyCount", {"12"});
  load();
  clock.advance(2000);
  for (int i = 0; i < 6; ++i) room.addChatContentText(1, "[Ann]: Who reads the applications?");
  screenshot(stage, "chamber");
  ::Clan& mine = this->mine();
  // Seven applicants are enough for a second page, and the long text shows how it wraps.
  while (mine.applications.size() < 7)
    mine.applications.emplace_back(
        servers.world.hireBot().uid,
        "Hello! I am looking for a quiet clan with good tea, a warm fire and people who "
        "vote with their heads. I play every evening and never leave early, promise!");
  // The name of the awaited picture also names the screenshot.
  const auto open = [this](const QString& button, const QString& what) {
    press(button);
    EXPECT_TRUE(waitFor([&] { return picture(what); }));
    load();
    clock.advance(5000);
    screenshot(stage, "chamber-" + what);
  };
  open("PresidentRoomInitiateAskBtnPic", "InitiateAskListDiaBGPic");
  open("InitiateAskListDetailProfileBtnPic", "InitiateAskUserDetailProfileDiaBGPic");
  // Starting the engine again closes the open windows, so the next button can be reached.
  room.startRoomEngine();
  mine.introduction = QString("Meet at the mill when the moon is up. ").repeated(5);
  open("PresidentRoomModifyProfileBtnPic", "ModifyProfileDiaBGPic");
  Sprite& button = *picture("SpecialRecruitBtnPic")->parent();
  stage.fingerDown(0, button.toStage(button.bounds().center()));
  clock.advance(500);
  screenshot(stage, "chamber-recruiting");
  // Lifted at the corner of the stage, away from the button, so that no recruiting is chosen.
  stage.fingerUp(0, {}, false);
  open("ModifyFamilyNameBtnPic", "ModifyFamilyNameTextBGPic");
  room.startRoomEngine();
  press("PresidentRoomModifyProfileBtnPic");
  EXPECT_TRUE(waitFor([&] { return picture("ModifyProfileDiaBGPic"); }));
  // Set only when the profile has come, so that its answer cannot put the server's grade back.
  clan.familyGrade = 15;
  open("ModifyFamilyMemberCountBtnPic", "ModifyFamilyMemberCountTextBGPic");
  room.startRoomEngine();
  open("PresidentRoomNoticeBoardBtnPic", "NoticeBoardBGPic");
}
