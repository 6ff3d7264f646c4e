/*
 * Leads the panes through their screens in one long test and takes a screenshot of each state. The
 * data are made up here and handed straight to the show methods of the panes, in place of answers
 * from the servers, while buttons are pressed wherever a touch leads on to the next screen. Order
 * matters: a button must be on the stage before it is pressed, and each part takes its dialog away
 * before the next begins. Apart from the presses, which fail if their button is missing, the
 * pictures are left to the eye and only one name is checked.
 */
#include "FamilyScreens.h"
#include "Screenshot.h"
#include "server/Profiles.h"

using namespace family;

// Every screen and state, for somebody to look at.
TEST_F(FamilyScreens, Looks) {
  const auto look = [this](const QString& name) { screenshot(stage, clock, name); };
  const QString picture = portraitOf(servers.world, *servers.world.account("lena"));
  // W is among the widest letters, so twenty of them show whether a name fits its place.
  const QString longName = "WWWWWWWWWWWWWWWWWWWW";

  // Without a clan
  popPane.initShowAllFamilyCell();
  // Taken before a list is handed over, so it shows the waiting state.
  screenshot(stage, "list-loading");
  FamilyList list{.recruitTaotalCount = "27", .createTaotalCount = "3", .pageCount = "5", .currentPage = "1"};
  // Each row tries something else: the first clan is full with 200 of 200, the second has the long
  // name, the third a Chinese one, the fourth asks for two million points. Ranks run 1 to 4 and
  // then jump to 1000 and 1250, to try four digits.
  for (int i = 0; i < 6; ++i)
    list.families.push_back({.familyId = QString::number(i),
                             .familyname = i == 1   ? longName
                                           : i == 2 ? "月光下的守夜人家族会"
                                                    : "Night Owls",
                             .membercount = i ? "12" : "200",
                             .maxmembercount = i ? "50" : "200",
                             .joinrequest = i == 3 ? "2000000" : "0",
                             .recruitlevel = QString::number(i % 3),
                             .count = "200",
                             .strength = "1234567",
                             .num = QString::number(i < 4 ? i + 1 : i * 250)});
  popPane.familyListDiaUI.showAllFamilyCell(list);
  look("list");
  press("FamilyCellNormalBtn");
  // Stands in for the answer to the touch on the cell. The introduction repeats 21 characters ten
  // times and is cut from 210 to 200.
  popPane.familyListDiaUI.showFamilyCellDetailInfo(
      {.familyId = "1",
       .familyname = longName,
       .familynickname = "OWLS",
       .nickname = "Victor of the long name",
       .userPicUrl = picture,
       .createtime = "2025-03-07 12:30:00",
       .membercount = "12",
       .maxmembercount = "50",
       .joinrequest = "300",
       .recruitintroduction = "Come and play with us",
       .familyintroduction = QString("We play every night. ").repeated(10).first(200)});
  look("list-detail");
  press("FamilyApplyNormalBtn");
  screenshot(stage, "list-apply");
  press("FamilyCommitNormalBtn");
  press("CloseBtnPic");
  press("FamilyCreateNormalBtn");
  screenshot(stage, "found");
  press("FamilyFoundNormalBtn");
  screenshot(stage, "found-question");
  popPane.removeFamilyListDiaUI();

  ground.showPending(longName);
  screenshot(stage, "pending");
  ground.removeApplyWaitUI();

  // The leader's nickname is the player's own, which is what makes this the leader's view.
  CreatingFamily founding{.familyname = longName,
                          .leadernickname = record.nickname,
                          .leaderPicUrl = picture,
                          .dayCount = "6",
                          .members = std::vector<QString>(5, picture)};
  popPane.showCreatingMemberList(founding);
  look("founding-leader");
  // With another leader the same list is shown as an ordinary founder sees it.
  founding.leadernickname = "Warden";
  // As long as a name may be, in the widest letters; the check below wants it uncut.
  founding.familyname = QString(terms::FAMILY_NAME_LENGTH, 'W');
  popPane.showCreatingMemberList(founding);
  EXPECT_TRUE(findText(stage.root, founding.familyname)) << "whole";
  screenshot(stage, "founding");
  popPane.removeExamineFamilyDiaUI();

  // In the lobby
  clan.location = 1;
  clan.charm = 4567;
  clan.familyNotice = "Tonight at eight we meet in the rest room. Bring tea! Everybody is welcome.";
  // The fields are plain values, so the event is what tells the screens about them.
  clan.raise(FamilyEntity::kChangeEvent);
  ground.dailyStarUI.show(1, 98765, servers.world.account("lena")->figure, "Lena");
  ground.showFamilyUI();
  popPane.showDiQiu();
  popPane.showMyInfo();
  popPane.diQiuUI.setRankTextValue("12", "1234567");
  popPane.diQiuUI.bankNumber = "3";
  look("lobby");
  // Needs "this" because the local string called picture hides the method.
  Sprite& bank = *this->picture("BankNormalBtn")->parent();
  // A finger held for half a second brings up the tip. It is lifted only after the screenshot, and
  // before the next button is pressed.
  stage.fingerDown(0, bank.toStage({80, 80}));
  clock.advance(500);
  screenshot(stage, "lobby-tip");
  stage.fingerUp(0, bank.toStage({80, 80}), false);
  press("GaoShiBtnPic");
  screenshot(stage, "notice");
  press("CloseBtnPic");
  press("FamilyPaiHangNormalBtn");
  popPane.familyListDiaUI.showAllFamilyRankCell(list);
  screenshot(stage, "ranking");
  popPane.removeFamilyListDiaUI();

  BankInfo bankInfo{.goldCount = "12345", .silverCount = "1234567"};
  // Seven gifts need more than one page. The positions run 3, 2, 1 and over again, and only the
  // first expense has an amount in both currencies.
  for (int i = 0; i < 7; ++i) {
    bankInfo.donatorList.push_back({.userName = i ? "Lena" : longName,
                                    .position = QString::number(3 - i % 3),
                                    .lastDonateTime = "2026-12-03 12:30:00",
                                    .donateGold = "1234567",
                                    .donateSilver = "1000000"});
    bankInfo.reportList.push_back({.usePlace = i ? "New name" : "Enlarging the clan",
                                   .useTime = "2026-12-03 12:30:00",
                                   .useGold = "1000",
                                   .useSilver = i ? "" : "500000"});
  }
  popPane.showFamilyBank(bankInfo);
  screenshot(stage, "bank");
  press("BankReportTipPic");
  screenshot(stage, "bank-spending");
  // The spending tab is still open, so this shows it without entries.
  popPane.showFamilyBank({.goldCount = "0", .silverCount = "0"});
  screenshot(stage, "bank-empty");
  popPane.removeBankUIFun();
}
