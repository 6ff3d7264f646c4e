/*
 * Builds the competition hall and keeps it in step with a state message and the player's tickets.
 * showPKDaTingUIInfo stores the message and, for some states, the season and the tickets needed;
 * clickJoin and clickRules read these fields later, when their buttons are pressed. Before the
 * first state message_ is empty, which counts as not open. The other buttons, five of the seven,
 * just raise a fixed event name.
 */
#include "text/ui/lobby/PKDaTingUI.h"

#include "platform/core/Xml.h"
#include "rules/entity/UserEntity.h"
#include "rules/util/KillGameConst.h"
#include "widgets/PublicCommonUICollection.h"

using Const = KillGameConst;

namespace {

constexpr QPointF kAchievement(92, 172), kAchievementTip(160, 96);  // its middle, and beside it
constexpr QPointF kBoosts(84, 436);
constexpr QPointF kSpecialCount(338, 38), kNormalCount(558, 38), kPrice(290, 346), kOpenTime(110, 1020);
const QString kAchievementPic = QStringLiteral("PKChengJiuIcon.png");

const QColor kOnGold(0x4B2307);  // as the letters of the button

TextStyle words(TextStyle::Align align) { return {.size = 28, .bold = true, .align = align}; }

// The digits with which a count begins; none is a count that nothing compares with.
std::optional<qint64> count(const QString& text) {
  qsizetype digits = 0;
  while (digits < text.size() && text[digits] >= '0' && text[digits] <= '9') ++digits;
  bool isNumber = false;
  // "12 x" gives 12. Without a leading digit the slice is empty, and with too many digits the
  // number overflows; both make toLongLong fail and return 0, so isNumber has to decide and not
  // the value.
  const qint64 number = text.first(digits).toLongLong(&isNumber);
  return isNumber ? std::optional(number) : std::nullopt;
}

}  // namespace

PKDaTingUI::PKDaTingUI()
    : join_({"text", "PKJiaRuNormalBtn"}),
      rules_({"text", "PKShuoMingNormalBtn"}),
      champions_({"text", "PKRongYuNormalBtn"}),
      scores_({"text", "PKJiFenNormalBtn"}),
      buyTickets_({"text", "PKMaiPiaoNormalBtn"}),
      buyProps_({"text", "PKMaiDaoJuNormalBtn"}),
      specialTicket_({"text", "PKMianChengJiuNormalBtn"}),
      specialCount_(words(TextStyle::Align::Center), 130),
      normalCount_(words(TextStyle::Align::Center), 130),
      price_({.size = 28, .color = kOnGold, .bold = true}, 320),
      openTime_(words(TextStyle::Align::Center), 500),
      achievementHold_(
          achievement_, Const::TIP_DISPLAY_DELAY_TIME,
          [this] {
            tip_.setTipText("After you achieve Doom Star and a normal ticket, then you can join.");
            tip_.moveTo(kAchievementTip);
          }),
      specialTicketHold_(specialTicket_, Const::TIP_DISPLAY_DELAY_TIME, [this] {
        tip_.showOver(specialTicket_, "You join a match game with a special ticket.");
      }) {
  add(background_);
  const struct {
    ThreeStatusWithNoteCommonBtnUI& button;
    QPointF place;
    const char* event;  // none: more than that
  } buttons[] = {{rules_, {24, 22}, nullptr},
                 {specialTicket_, {606, 104}, "ClickPKMianChengJiuPic"},
                 {join_, {84, 248}, nullptr},
                 {champions_, {84, 574}, "ClickPKRongYuBtnEvent"},
                 {scores_, {368, 574}, "ClickPKJiFenBtnEvent"},
                 {buyTickets_, {84, 735}, "PKBuyTicket"},
                 {buyProps_, {368, 735}, "PKBuyProps"}};
  for (const auto& [button, place, event] : buttons) {
    button.moveTo(place);
    add(button);
    // join_ and rules_ carry no event here; their own handlers below raise events filled with
    // data.
    if (event) button.onClick(this, event);
  }
  join_.onClick(this, &PKDaTingUI::clickJoin);
  rules_.onClick(this, &PKDaTingUI::clickRules);

  arrange({{achievement_, kAchievement},
           {specialCount_, kSpecialCount},
           {normalCount_, kNormalCount},
           {price_, kPrice},
           {openTime_, kOpenTime},
           {boosts_, kBoosts}});
  add(tip_);
  relay(boosts_, {ClickZengYiBtnEvent::kType});
  // A finger may lift on the picture or slide off it first, so both ends empty the tip that a hold
  // has set.
  for (Sprite* held : Sprites{&achievement_, &specialTicket_})
    for (const QString& end : {touch::kUp, touch::kLeave})
      held->listen(end, this, [this] { tip_.setTipText({}); });
}

// What the state does not tell stays as it was.
void PKDaTingUI::showPKDaTingUIInfo(const QString& message, const XmlNode& competition) {
  // Kept for clickJoin, which decides by the last state shown.
  message_ = message;
  // Only these two states bring the season. After "1" or "2" the season fields keep their earlier
  // values, and clickRules goes on sending those.
  if (message == "0" || message == "3") {
    showAchievement();
    currentSeason_ = competition.text("season").toInt();
    currentSeasonName_ = competition.text("title");
    currentSeasonType_ = competition.text("type");
  }
  if (message == "0") {
    // Stays text, because the label and the join event take it as it came; clickJoin reads the
    // number out of it only to compare.
    needticketcount_ = competition.text("needticketcount");
    price_.setText(needticketcount_);
    openTime_.setText("Opening Hours: " + competition.text("everydaystarttime") + '-' +
                      competition.text("everydayendtime"));
  } else if (message == "1") {
    PublicCommonUICollection::showMessage("Looking for user's data...Please try again later.");
  } else if (message == "2") {
    PublicCommonUICollection::showMessage("Match haven't finished yet. Please wait.");
    // Changes just the label. needticketcount_ keeps its last value, which plays no part while
    // clickJoin stops at every state but "0".
    price_.setText("0");
    openTime_.setText("Opening Hours: Please wait.");
    // Stays hidden until state "0" or "3" calls showAchievement again.
    achievement_.setVisible(false);
  } else if (message == "3") {
    price_.setText("0");
    openTime_.setText("Opening Hours:" + competition.text("startdate"));
  }
  showTickets();
}

void PKDaTingUI::showTickets() {
  UserEntity& player = *PublicCommonEntity::myUserEntity;
  // The method subscribes itself, so the counts follow the balances only after a first call, made
  // by a state or by the owner.
  player.listen(UserEntity::kBalanceChangeEvent, this, &PKDaTingUI::showTickets);
  specialCount_.setText(player.goldTicket);
  normalCount_.setText(player.silverTicket);
  boosts_.showChosen(MatchEntry(player, true, 0));  // who joins here has his tickets
}

void PKDaTingUI::showAchievement() {
  achievement_.setVisible(true);
  achievement_.load(PublicCommonEntity::myUserEntity->cdnUrl + Const::PK_CHENGJIU_PIC_PATH + kAchievementPic,
                    Const::SAVEDATA_PK_CHENGJIU_PIC_PATH + kAchievementPic);
}

// The tickets of one kind must do.
void PKDaTingUI::clickJoin() {
  // Also ends here while message_ is still empty, before any state has come.
  if (message_ != "0")
    return PublicCommonUICollection::showMessage(
        "Match haven't finished yet. Next round will be next Monday.");
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  const auto needed = count(needticketcount_);
  // In a comparison of optionals an empty one is less than any number, so tickets without a number
  // never reach a real `needed`. An empty `needed` would be reached by everything, hence the test
  // in front: an unreadable price lets nobody join.
  const auto isEnough = [&needed](const QString& tickets) { return needed && count(tickets) >= needed; };
  // The kinds are not added up: with 3 needed, 2 silver and 2 gold tickets are refused, while 3 of
  // either will do.
  if (!isEnough(player.silverTicket) && !isEnough(player.goldTicket))
    return PublicCommonUICollection::showMessage("You don't have enough tickets. Please purchase more.");
  raise(ClickPKJiaRuBtnEvent({.buyTicketsFlg = "0",
                              .needticketcount = needticketcount_,
                              .competitionAddScoreNum = player.competitionAddScoreNum}));
}

void PKDaTingUI::clickRules() {
  // Before a state has brought a season, this sends season 0 with an empty name and type.
  raise(ClickPKShuoMingBtnEvent({.currentSeasonName = currentSeasonName_,
                                 .currentSeason = currentSeason_,
                                 .currentSeasonType = currentSeasonType_}));
}
