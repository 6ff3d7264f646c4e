/*
 * Builds the tabs, each from two pictures in the same place of which one shows at a time, and
 * marks a touched tab before its event goes out. choose() also remembers the tab before, so that a
 * listener that cannot open the screen may turn back to it. Of the two marks above the tabs one is
 * shown and hidden, the other added and removed along with its animation.
 */
#include "text/ui/lobby/GameLobbyFooterPane.h"

#include "widgets/ButtonUI.h"
#include "widgets/OnStage.h"

namespace {
constexpr double kHeight = 110;
const QColor kBarColor(0x14163F);
constexpr double kMarkMargin = 1;

struct TabLook {
  const char *normal, *chosen, *event;
};
constexpr TabLook kTabs[] = {
    {"XiaoXiNormalPic", "XiaoXiChosePic", "OpenXiaoXiEvent"},
    {"HaoYouNormalPic", "HaoYouChosePic", "OpenHaoYouEvent"},
    {"YouXiNormalPic", "YouXiChosePic", "OpenYouXiEvent"},
    {"FaXianNormalPic", "FaXianChosePic", "OpenYouFaXianEvent"},
    {"GeRenNormalPic", "GeRenChosePic", "OpenGeRenEvent"},
};
}  // namespace

GameLobbyFooterPane::GameLobbyFooterPane() : bar_(ApplicationConst::SCREEN_WIDTH, kHeight, kBarColor) {
  moveTo(0, ApplicationConst::SCREEN_HEIGHT - kHeight);
  add(bar_);
  double x = 0;
  for (int i = 0; i < kTabCount; ++i) {
    auto& [normal, chosen] = tabs_[i];
    normal.show("text", kTabs[i].normal);
    chosen.show("text", kTabs[i].chosen);
    chosen.ignoreTouches();
    for (Picture* picture : {&normal, &chosen}) {
      picture->setX(x);
      add(*picture);
    }
    x += normal.width();
    onSoundingClick(normal, this, [this, i] {
      choose(i);
      raise(kTabs[i].event);
    });
  }
  choose(kYouXi);

  // In the upper right corners of their tabs.
  for (const auto& [mark, tab] : {std::pair(&newMsg_, kXiaoXi), std::pair(&faXianTiShi_, kFaXian)}) {
    mark->stopAt(1);
    mark->ignoreTouches();
    const Picture& picture = tabs_[tab].normal;
    const QRectF bounds = mark->bounds();
    // Taking off bounds.right() makes the mark's edge, not its origin, keep the margin: with a tab
    // that ends at 288 and bounds that reach to 30, x is 257 and the edge lies at 287.
    mark->moveTo(picture.x() + picture.width() - kMarkMargin - bounds.right(), kMarkMargin - bounds.top());
    keepUpright(*mark, bounds.topRight());
  }
  newMsg_.setVisible(false);
  add(newMsg_);
}

void GameLobbyFooterPane::choose(int tab) {
  // Choosing the same tab again must not touch before_, or showTabBefore() would lead to the tab
  // itself. The parameter is a copy, so showTabBefore() may pass before_ although it changes here.
  if (tab != chosen_) before_ = chosen_;
  chosen_ = tab;
  for (int i = 0; i < kTabCount; ++i) {
    tabs_[i].normal.setVisible(i != tab);
    tabs_[i].chosen.setVisible(i == tab);
  }
}

// Whatever is not "0" shows the mark, even an empty text.
void GameLobbyFooterPane::showUserHaveNewMsg(const QString& hasFlg) { newMsg_.setVisible(hasFlg != "0"); }

void GameLobbyFooterPane::showFaXianTiShi(bool show) {
  // Being a child is the mark's only state. A repeated call returns here, so that a running
  // animation does not start over.
  if (show == has(faXianTiShi_)) return;
  if (show) {
    add(faXianTiShi_);
    faXianTiShi_.playFrom(1);
  } else {
    faXianTiShi_.stopAt(1);
    remove(faXianTiShi_);
  }
}
