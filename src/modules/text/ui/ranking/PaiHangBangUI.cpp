/*
 * Shows seven ranking lists and keeps the ones already fetched in boards_. showBoard() makes a
 * board current, then lays out its stored players or asks the web server for them. hear() files an
 * answer under the board it was asked for and displays it only if that board is still current. The
 * tab ids, kBoards and boards_ share one index, so they have to grow and be reordered together.
 */
#include "text/ui/ranking/PaiHangBangUI.h"

#include <cmath>

#include "rules/entity/UserEntity.h"
#include "rules/util/Characters.h"
#include "rules/util/CommonMethod.h"
#include "text/ui/profile/ProfileAnswer.h"
#include "widgets/PublicCommonUICollection.h"

namespace {

constexpr QPointF kReturn(12, 12), kTabs(5, 96), kBoard(181, 88), kOwn(196, 104), kList(199, 256);
constexpr double kPagerY = 1108;

struct BoardLook {
  const char *tab, *background, *row, *action;
};
// The last column completes the name of the request: "Score" leads to
// GetMirbKillGameScorePaiHangBang.
constexpr BoardLook kBoards[] = {
    {"PHBJiFenBtnPic", "PHBJiFenBgPic", "JiFenCellBGPic", "Score"},
    {"PHBShaShouBtnPic", "PHBShaShouBgPic", "ShaShouCellBGPic", "ShaShou"},
    {"PHBJingChaBtnPic", "PHBJingChaBgPic", "JingChaCellBGPic", "JingCha"},
    {"PHBPingMinBtnPic", "PHBPingMinBgPic", "PingMinCellBGPic", "PingMin"},
    {"PHBJiangShiBtnPic", "PHBJiangShiBgPic", "JiangShiCellBGPic", "JiangShi"},
    {"PHBMeiLiBtnPic", "PHBMeiLiBgPic", "MeiLiCellBGPic", "Charm"},
    {"PHBMingQiBtnPic", "PHBMingQiBgPic", "MingQiCellBGPic", "Known"},
};

TabsUI::Places tabs() {
  TabsUI::Places places;
  for (const BoardLook& board : kBoards) places.push_back({{int(places.size()), board.tab}});
  return places;
}

PHBEntity readPlayer(const XmlNode& row) {
  return {.uid = CommonMethod::wholeNumber(row.text("uid")),
          .nickName = row.text("nickname"),
          .paihangvalue = CommonMethod::wholeNumber(row.text("paihangvalue")),
          .figure = row.text("figure"),
          .largepic = row.text("largepic")};
}

}  // namespace

PaiHangBangUI::PaiHangBangUI()
    : tabs_("text", tabs(), 0, TabsUI::Direction::Down), own_({.picture = {76, 63}, .words = {150, 22}}) {
  arrange({{background_, {}},
           {returnBtn_, kReturn},
           {boardBackground_, kBoard},
           {tabs_, kTabs},
           {ownBackground_, kOwn},
           {own_, kOwn},
           {pager_, {kList.x() + 32, kPagerY}},
           {list_, kList}});
  returnBtn_.onClick(this, [this] { removeFromParent(); });
  tabs_.listen(this, [this](const ClickTabEvent& tab) { showBoard(tab.id); });
  // Goes through showBoard() again, which lays out stored players or, if there are none, repeats
  // the request.
  list_.listen(PageWantedEvent::kType, this, [this] { showBoard(shown_); });
}

void PaiHangBangUI::initPaiHangBang() {
  PublicCommonEntity::myUserEntity->listen(UserEntity::kPersonChangeEvent, this,
                                           &PaiHangBangUI::updateMyInfo);
  // Must come before showBoard(), which would otherwise display the lists of the previous opening
  // instead of asking.
  boards_ = {};  // others have played on
  showBoard(0);
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  if (player.largePic.isEmpty())  // the game servers bring it, and none is chosen yet
    askForProfile(web_, player.uid, [this](const ShuJuTongJiEntity&) { showOwn(); }, {.failure = {}});
}

void PaiHangBangUI::showBoard(int board) {
  shown_ = board;
  tabs_.select(board);
  boardBackground_.show("text", kBoards[board].background);
  // A list that was answered without any players is also empty here, so it is asked for again at
  // the next visit.
  if (!boards_[board].players.empty()) return showPlayers();
  // The player's name and picture appear at once; his value stays blank until the answer is in.
  showOwn();
  list_.awaitAnotherList();
  askForBoard();
}

void PaiHangBangUI::askForBoard() {
  // The board is captured by value, as shown_ may have moved on to another tab when the answer or
  // the failure arrives.
  const int board = shown_;
  const QString action = QString("GetMirbKillGame%1PaiHangBang").arg(kBoards[board].action);
  if (isOnScreen() && web_.isAsking(action)) return;  // or whoever taps on would wait for ever
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  web_.askBody(
      action, XmlWriter().open("ROOT").open("info").plain("a", player.username).plain("b", player.pwd).take(),
      [this, board](const XmlNode& answer) { hear(board, answer); },
      {.failed = [this, board] { offerAgain(board); }, .failure = "", .root = "root"});
}

void PaiHangBangUI::offerAgain(int board) {
  if (isOnScreen()) PublicCommonUICollection::showMessage(Characters::NO_ANSWER);
  // A failure for a board that was left meanwhile does not disturb the tabs or the list of the
  // current one.
  if (board != shown_) return;
  tabs_.select(-1);  // so that this one can be touched again
  list_.showLastPage();
}

void PaiHangBangUI::hear(int board, const XmlNode& answer) {
  Board& heard = boards_[board];
  // Zero, unlike an unset value, means that the server has answered: without a "myinfo" part the
  // own row then reads 0 instead of staying blank.
  heard = {.players = {}, .ownValue = 0};
  for (const XmlNode& part : answer.children) {
    if (part.name == "phlist") {
      heard.players.clear();
      for (const XmlNode& row : part.children)
        if (!row.children.empty()) heard.players.push_back(readPlayer(row));
    } else if (part.name == "myinfo" && !part.children.empty() && part.children.front().name == "value") {
      heard.ownValue = CommonMethod::wholeNumber(part.text("value"));
    }
  }
  // Told before the check below, so that completions count even if the answer brings no list.
  WebActions::tellCompletions(*this, answer);
  if (!answer.child("phlist")) {
    // Back to "not here yet": the own value is unset again and the next visit asks anew.
    heard = {};
    return offerAgain(board);
  }
  if (board == shown_) showPlayers();
}

void PaiHangBangUI::showPlayers() {
  const Board& board = boards_[shown_];
  // Each place is the number of rows already collected, so the first player gets 0 and the order
  // of the answer is the ranking.
  std::vector<PHBRow> rows;
  for (const PHBEntity& entity : board.players)
    rows.push_back({entity, int(rows.size()), kBoards[shown_].row, &preview_});
  list_.showAll(std::move(rows));
  showOwn();
}

void PaiHangBangUI::showOwn() {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  const std::optional<int>& value = boards_[shown_].ownValue;
  own_.show(player.largePic, player.nickname, value ? QString::number(*value) : QString());
}

// The player's name, wherever he is listed.
void PaiHangBangUI::updateMyInfo() {
  // The rows in list_ hold copies of the stored players, so both are changed. With the rows alone,
  // the old name would return at the next change of tabs; with the boards alone, it would stay on
  // display until then.
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  for (Board& board : boards_)
    for (PHBEntity& entity : board.players)
      if (entity.uid == player.uid) entity.nickName = player.nickname;
  for (PHBRow& row : list_.items)
    if (row.player.uid == player.uid) row.player.nickName = player.nickname;
  list_.redraw();
  showOwn();
}
