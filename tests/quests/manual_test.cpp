/*
 * Opens the manual from the lobby's help button and turns the pages of its four tabs. On each page
 * the picture, the page number and the two arrows have to agree.
 */
#include "Village.h"
#include "gamemanual/MainCDC.h"

namespace {

TEST_F(Village, TheManualIsReadPageByPage) {
  reachLobby();
  raise(get<GameLobbyPane>(), "ClickGameLobbyHelpBtn");
  press("GameExplainBtnPic");
  const std::pair<QString, int> tabs[] = {
      {"FangJianMoShi", 3}, {"JieMianTiShi", 2}, {"YouXiGuiZe", 5}, {"ZhiYeShuoMing", 8}};
  for (const auto& [name, pages] : tabs) {
    press(name + "BtnPic");
    for (int page = 1; page <= pages; ++page) {
      const Picture* const shown = findPicture(stage.root, QString("%1%2Pic").arg(name).arg(page));
      ASSERT_TRUE(shown) << qPrintable(name) << page;
      EXPECT_GT(shown->width(), 600);
      EXPECT_TRUE(sees(QString("%1/%2").arg(page).arg(pages)));
      // No arrow leads past either end: the one back is missing on page 1, the one on after the
      // last page.
      EXPECT_EQ(bool(findPicture(stage.root, "PreviousNormalBtnPic")), page > 1);
      if (page < pages) press("NextNormalBtnPic");
    }
    EXPECT_FALSE(findPicture(stage.root, "NextNormalBtnPic"));
  }
  press("GameLobbyReturnBtn");
  EXPECT_FALSE(sees<gamemanual::MainCDC>());
  open(Event("ShowManualEvent"));
  // The manual was left on page 8 of its last tab and starts again on page 1.
  EXPECT_TRUE(sees("1/8"));
}

}  // namespace
