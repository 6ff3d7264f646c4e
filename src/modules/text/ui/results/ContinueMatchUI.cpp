/*
 * Presents the choice between the next match and leaving, and works out the whole display from the
 * player's record. setNeedTicket() and setComplete() each store one value and redraw through
 * showAllInfo(), which also runs at a change of balances. MatchEntry combines the record with both
 * values; it decides the ticket picture, whether continuing is possible, and what the player is
 * asked. Taps end in events, and paying is left to whoever hears them.
 */
#include "text/ui/results/ContinueMatchUI.h"

#include <cmath>

#include "rules/ApplicationConst.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "widgets/OnStage.h"
#include "widgets/PublicCommonUICollection.h"
#include "widgets/TextBlock.h"

namespace {
constexpr double kMiddle = ApplicationConst::SCREEN_WIDTH / 2.0;
constexpr double kMoneyY = 240, kShopY = 400, kBoostsY = 88, kBoostsWidth = 552;
constexpr double kTicketY = 718, kTicketGap = 8, kContinueY = 786, kLeaveY = 916;
constexpr double kCountHeight = 44;
// The same order as counts in showAllInfo(): money, silver, silver tickets, gold tickets. A change
// in one needs the same change in the other.
const char* const kPictures[] = {"GiftDiaLargeGoldIconPic", "GiftDiaLargeSilverIconPic",
                                 "ContinueMatchTick1Pic", "ContinueMatchTick2Pic"};

void centre(Sprite& sprite, double y) { sprite.moveTo(centredOnStage(sprite), y); }
}  // namespace

ContinueMatchUI::ContinueMatchUI()
    : ticketCount_({.size = 34, .bold = true}),
      continueBtn_({"text", "ContinueMatchBtnPic", Hover::Pressed}),
      leaveBtn_({"text", "JieSuanLeaveBtnPic", Hover::Pressed}) {
  centre(moneyBackground_, kMoneyY);
  centre(shopBackground_, kShopY);
  centre(continueBtn_, kContinueY);
  centre(leaveBtn_, kLeaveY);
  boosts_.moveTo(kMiddle - kBoostsWidth / 2, kShopY + kBoostsY);
  add({shade_, moneyBackground_, shopBackground_, ticket_, ticketCount_, continueBtn_, leaveBtn_});

  // The background is divided into equal columns, one for each balance. At a width of 600 a column
  // takes 150, and the second picture is centred at 1.5 * 150 = 225 from the left edge.
  const double width = moneyBackground_.width() / double(balances_.size());
  for (size_t i = 0; i < balances_.size(); ++i) {
    Balance& balance = balances_[i];
    balance.picture.show("text", kPictures[i]);
    balance.picture.moveTo(
        std::round(moneyBackground_.x() + (double(i) + 0.5) * width - balance.picture.width() / 2),
        std::round(kMoneyY + 42 - balance.picture.height() / 2));
    add({balance.picture, balance.count});
  }
  add(boosts_);  // whose explanations reach over the balances

  continueBtn_.onClick(this, &ContinueMatchUI::clickContinue);
  leaveBtn_.onClick(this, [this] {
    raise(
        ExitMatchEvent({.competitionAddScoreNum = PublicCommonEntity::myUserEntity->competitionAddScoreNum}));
  });
  relay(boosts_, {ClickZengYiBtnEvent::kType});
}

void ContinueMatchUI::setNeedTicket(int needTicket) {
  // Zero or a negative number counts as one ticket.
  needTicket_ = std::max(1, needTicket);
  showAllInfo();
}

void ContinueMatchUI::setComplete(const QString& isCompleteFlg) {
  // Any text but "1", the empty one included, means not completed; the pane that owns this view
  // resets it that way.
  isComplete_ = isCompleteFlg == "1";
  showAllInfo();
}

void ContinueMatchUI::showAllInfo() {
  UserEntity* player = PublicCommonEntity::myUserEntity;
  // The setters may be called before there is a player. Their values are kept and appear at the
  // next call that finds one.
  if (!player) return;
  player->listen(UserEntity::kBalanceChangeEvent, this, &ContinueMatchUI::showAllInfo);

  const QString counts[] = {CommonMethod::balanceText(player->money),
                            CommonMethod::balanceText(player->silver),
                            QString::number(CommonMethod::wholeNumber(player->silverTicket)),
                            QString::number(CommonMethod::wholeNumber(player->goldTicket))};
  const double width = moneyBackground_.width() / double(balances_.size());
  for (size_t i = 0; i < balances_.size(); ++i) {
    TextField& count = balances_[i].count;
    count.setStyle({.size = 30, .bold = true, .align = TextStyle::Align::Center});
    count.setText(counts[i]);
    // Each count gets its column less 8 on either side: a column of 150 leaves 134 for the text.
    layTextBlock(count,
                 {moneyBackground_.x() + double(i) * width + 8, kMoneyY + 72, width - 16, kCountHeight}, 0.4);
  }

  const MatchEntry entry = this->entry();
  const char* const tickets[] = {"ContinueMatchTickDisPic", "ContinueMatchTick1Pic", "ContinueMatchTick2Pic"};
  // The pictures are indexed by the numeric value of MatchEntry::Ticket, so their order has to
  // follow that enumeration.
  ticket_.show("text", tickets[int(entry.ticket)]);
  ticketCount_.setText(QString("X%1").arg(needTicket_));
  // Picture, gap and count are centred as one line, hence only after both have their content. With
  // widths of 60 and 40 the line is 108 long and starts 54 left of the middle.
  const double line = ticket_.width() + kTicketGap + ticketCount_.width();
  ticket_.moveTo(std::round(kMiddle - line / 2), kTicketY);
  ticketCount_.moveTo(std::round(ticket_.x() + ticket_.width() + kTicketGap),
                      std::round(kTicketY + (ticket_.height() - ticketCount_.height()) / 2));
  continueBtn_.setEnabled(entry.ticket != MatchEntry::Ticket::None);
  boosts_.showChosen(entry);
}

// Built afresh at each call, so it follows the current balances. It needs a player record;
// showAllInfo() checks for one before it calls this.
MatchEntry ContinueMatchUI::entry() const {
  return {*PublicCommonEntity::myUserEntity, isComplete_, needTicket_};
}

void ContinueMatchUI::clickContinue() {
  const MatchEntry entry = this->entry();
  // optFlg is taken when the question is put. The event thus carries the terms the player agreed
  // to, even if his balances change while the question is open.
  PublicCommonUICollection::ask(entry.question(), this, {.ok = [this, optFlg = entry.optFlg()] {
                                  raise(ContinueMatchEvent({.optFlg = optFlg}));
                                }});
}
