// What the screens look like, for somebody to look at.
#include "Results.h"
#include "Screenshot.h"
#include "rules/entity/UserTableEntity.h"
#include "text/ui/hosting/FangZhuSetDiaUI.h"
#include "text/ui/results/JieSuanDiaPane.h"

// The screens are members of the derived fixture, so they are built after the stage and the layer
// and destroyed before them.
struct ResultLooks : Results {
  JieSuanDiaPane pane;
  FangZhuSetDiaUI dialog;
};

TEST_F(ResultLooks, Results) {
  // Index 0 puts the pane below the layer, so that questions cover it.
  stage.root.addAt(pane, 0);
  const JobMissionInfoFields missions{
      .jobInfo = "1,9", .allCompleteJobMission = "12,15,16,24", .totalContribution = "100", .score = "12"};
  pane.setJobMissionInfo(missions);
  pane.showAllInfo(fullResult());
  screenshot(stage, "results-lost");
  // Missions serve for one result and are forgotten after it, so they are handed over again before
  // the next.
  pane.setJobMissionInfo(missions);
  pane.showAllInfo(fullResult(2, 2));
  screenshot(stage, "results-won");
  pane.showJieSuanDiaFun();
  screenshot(stage, "results-list");
  pane.clearAllInfo();
  pane.showAllInfo(fullResult(-1, 3));
  screenshot(stage, "results-watcher");
  pane.setJobMissionInfo({});
  pane.showAllInfo(fullResult());
  screenshot(stage, "results-without-missions");

  JobMissionInfoFields match = missions;
  // A long negative score beside a short contribution tries the width of the fields.
  match.silver = "1250", match.score = "-123456", match.totalContribution = "7";
  pane.setJobMissionInfo(match);
  pane.showAllInfo(fullResult(2, 2, "1"));
  screenshot(stage, "results-match");
  pane.showJieSuanDiaFun();
  screenshot(stage, "results-match-list");

  // The purse is filled before the list closes, because closing it in a match leads to the page
  // for the next one, which shows these amounts.
  player.money = 35, player.silver = 1234567;
  player.silverTicket = "3", player.goldTicket = "0";
  findPart<JieSuanDiaUI>(pane)->raise("CloseJieSuanUIEvent");
  screenshot(stage, "match");
  player.updateBoost("1");
  tap(*findPicture(pane, "ContinueMatchBtnPic"));
  screenshot(stage, "match-question");
  // The question lives in the layer and not in the pane, so its close button is looked for there.
  tap(*findPicture(layer, "CloseBtnPic"));
  player.updateMoneyOrSilver("0", "0");
  screenshot(stage, "match-poor");
  Sprite& boost = *findPicture(pane, "PKFengKuangCiTieNormalBtn");
  // The finger stays down on purpose: the explanation of the boost appears after a long press and
  // goes when the finger lifts.
  stage.fingerDown(0, boost.toStage(boost.bounds().center()));
  clock.advance(600);
  screenshot(stage, "match-boost");
}

TEST_F(ResultLooks, HostSettings) {
  stage.root.addAt(dialog, 0);
  UserTableEntity table;
  table.tableType = "8.0", table.currentBGId = 7, table.lastwordsFlag = "1", table.vipFlag = "1",
  table.ipFlag = "0";
  table.maxGamePlayerCount = "18";
  // At VIP level 0 the dialog is shown locked. Below, level 1 and enough score open it, and the
  // same table gets a password and a score limit.
  player.vipLevel = "0";
  dialog.showAllInfo(table);
  screenshot(stage, "host-locked");
  table.userDefinedTable = "1", table.passwordFlag = "1", table.pwdText = "MMMMMM", table.lowScore = 300;
  player.vipLevel = "1", player.score = 1000;
  dialog.showAllInfo(table);
  screenshot(stage, "host");
  for (int i = 0; i < 3; ++i) {
    QList<Sprite*> buttons;
    // A std::function, because the search calls itself for the children and a plain lambda has no
    // name for itself. It goes depth first, so the index follows the order of the sprites.
    const std::function<void(Sprite&)> collect = [&](Sprite& sprite) {
      if (auto picture = dynamic_cast<Picture*>(&sprite);
          picture && picture->name().startsWith("FangZhuSetDiaChooseBtn"))
        buttons += picture;
      for (Sprite* child : sprite.children()) collect(*child);
    };
    // Collected anew in each round, since opening a chooser may change the sprites.
    collect(dialog);
    tap(*buttons[i]);
    screenshot(stage, QString("host-chooser-%1").arg(i + 1));
    // The second tap closes the chooser again, so the next picture shows one chooser alone.
    tap(*buttons[i]);
  }
  FangZhuSetDiaShenFenUI& editor = *findPart<FangZhuSetDiaShenFenUI>(dialog);
  // The points are in the editor's own coordinates. One stroke from slot to slot chooses a range
  // of them, and the role given afterwards goes to that choice.
  stage.fingerDown(0, editor.toStage({450, 40}));
  stage.fingerMove(0, editor.toStage({250, 120}));
  stage.fingerUp(0, editor.toStage({250, 120}), false);
  screenshot(stage, "host-roles");
  editor.raise(FangZhuSetClickShenFenBtnEvent({.roleType = 9}));
  screenshot(stage, "host-custom");
}
