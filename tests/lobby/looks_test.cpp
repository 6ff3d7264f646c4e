// What the lobby's screens show with a full house. With SCREENSHOTS=<folder> they can be looked at.
#include "Screenshot.h"
#include "find.h"
#include "rules/entity/UserEntity.h"
#include "rules/util/GameClientConst.h"
#include "testing.h"
#include "text/ui/lobby/FaXianPane.h"
#include "text/ui/lobby/GameLobbyFooterPane.h"
#include "text/ui/lobby/GameLobbyPane.h"
#include "text/ui/lobby/GameServerInfoUI.h"
#include "text/ui/lobby/SearchTableUI.h"

namespace {
// Sixty records whose remainders mix flags, player counts and limits. As 7 and 10 share no
// divisor, ten tables in a row go through all ten types. Table 1 becomes
// 1_10.0_1_0_0_5_18_0_0__0_0_0, and the seventh gets the id 2031 to try four digits.
QStringList sixtyTables() {
  const QStringList types{"2.0", "3.0", "UserDefined", "5.0", "6.0", "8.0", "9.0", "10.0", "Rest", "4.0"};
  QStringList tables;
  for (int i = 1; i <= 60; ++i)
    tables << QStringLiteral("%1_%2_%3_%4_%5_%6_%7_%8_0__%9_%10_%11")
                  .arg(i == 7 ? 2031 : i)
                  .arg(types[i * 7 % types.size()])
                  .arg(i % 4 == 1)
                  .arg(i % 5 == 0 ? 300 : 0)
                  .arg(i % 6 == 2)
                  .arg(i * 5 % 13)
                  .arg(i % 7 ? 18 : 12)
                  .arg(i % 3 == 0)
                  .arg(i % 8 == 3)
                  .arg(i % 4 == 2)
                  .arg(i % 5 == 3);
  return tables;
}

// How often a picture is seen; with none named, those that the theme does not know.
int count(const Sprite& sprite, const QString& name = {}) {
  // A hidden sprite ends the descent, so pictures beneath it do not count even if they are visible
  // themselves.
  if (!sprite.isVisible()) return 0;
  int found = 0;
  // A picture the theme does not know has a name but a width of 0. One without a name is merely
  // empty and is left out.
  if (const auto picture = dynamic_cast<const Picture*>(&sprite))
    found = name.isEmpty() ? !picture->name().isEmpty() && picture->width() == 0 : picture->name() == name;
  for (const Sprite* child : sprite.children()) found += count(*child, name);
  return found;
}

void pressButtons(Sprite& sprite) {
  if (const auto button = dynamic_cast<ThreeStatusWithNoteCommonBtnUI*>(&sprite))
    return button->showClickBtn();
  // The loop runs over a copy, so it keeps its range even if a press changes the list of children.
  // The descent stops at a button and does not look inside it.
  for (Sprite* child : std::vector(sprite.children())) pressButtons(*child);
}

// Takes the screenshot first, so that there is something to look at when the check for unknown
// pictures fails.
void look(Stage& stage, const char* name) {
  screenshot(stage, name);
  EXPECT_EQ(count(stage.root), 0) << name;
}

TEST(LobbyLooks, OfEveryScreen) {
  Clock::ByHand clock;
  Stage stage({720, 1280});
  UserEntity player;
  player.vipLevel = "1";
  PublicCommonEntity::myUserEntity = &player;
  GameLobbyFooterPane footer;
  GameLobbyPane lobby;

  stage.root.add(lobby);
  stage.root.add(footer);
  look(stage, "lobby-empty");
  lobby.showAllTableInfo(sixtyTables());
  clock.advance(300);
  footer.showUserHaveNewMsg("1");
  footer.showFaXianTiShi(true);
  look(stage, "lobby");
  // The cells at the end come into view only now, so their pictures get checked as well.
  findPart<GameLobbyTableInfoRealListUI>(lobby)->scrollToEnd();
  look(stage, "lobby-end");
  SearchTableUI search;
  stage.root.add(search);
  look(stage, "lobby-search");
  pressButtons(stage.root);
  look(stage, "lobby-pressed");
  stage.root.remove(search);
  stage.root.remove(lobby);

  GameServerInfoUI servers;
  // Of these servers only the one with 120 gets the busy background; 99 is still below that mark.
  findPart<GameServerInfoListUI>(servers)->showAllGameServerInfoDetail("1_35,2_120,3_0,14_99,");
  stage.root.add(servers);
  stage.root.add(footer);
  look(stage, "servers");
  EXPECT_EQ(count(servers, "GameServerInfoCellBG2Pic"), 1);  // only the busy one
  stage.root.remove(servers);

  FaXianPane discover;
  discover.showMessageByIsLoginFlg(false);
  // Two marks are set while no server is chosen. Taking back the one for CHECKIN_BTNID must leave
  // the other, and the hint picture goes when the login flag turns true.
  discover.showTiShi(AllFaXianBtnInfoConstant::MAIL_BTNID, true);
  discover.showTiShi(AllFaXianBtnInfoConstant::CHECKIN_BTNID, true);
  stage.root.add(discover);
  stage.root.add(footer);
  look(stage, "discover-no-server");
  EXPECT_EQ(count(discover, "FaXianTiShiPic"), 1);
  EXPECT_EQ(count(discover, "TanHaoIconPic"), 2);
  discover.showTiShi(AllFaXianBtnInfoConstant::CHECKIN_BTNID, false);
  EXPECT_EQ(count(discover, "TanHaoIconPic"), 1);
  discover.showMessageByIsLoginFlg(true);
  look(stage, "discover");
  EXPECT_EQ(count(discover, "FaXianTiShiPic"), 0);
  pressButtons(stage.root);
  look(stage, "discover-pressed");
}
}  // namespace
