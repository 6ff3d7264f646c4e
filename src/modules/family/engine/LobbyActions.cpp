/*
 * Turns what a player does in the clan lobby into web requests and applies the answers to the
 * panes and the engine. The constructor binds pane events to handlers; requests that just look
 * something up go through web.ask, while those that change something go through pay, which adds a
 * shared failure path. A handler usually lets tellRefusal end it first, then closes dialogs,
 * passes on new balances and has the engine renew the player's clan status. The bank has its own
 * loop: openBank shows it, donate pays into it and renewBank asks for it again.
 */
#include "family/engine/LobbyActions.h"

#include "family/engine/FamilyEngine.h"
#include "family/socketdata/SendXmlHelper.h"
#include "family/util/Characters.h"
#include "rules/StringHelper.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "rules/util/Characters.h"
#include "widgets/PublicCommonUICollection.h"

namespace family {

namespace {

// Why such a clan cannot be founded; "" when it can.
QString foundingTrouble(const ClickFamilyFoundEvent& clan) {
  // checkStrForbid returns true for acceptable text, so the lambda turns its result round.
  const auto isForbidden = [](const QString& text) { return !StringHelper::checkStrForbid(text); };
  // The first check that fails wins, so a field is tested for being empty before its words are
  // looked at. The two introductions have no empty test. A clan with a good name, an empty tag and
  // a forbidden introduction gets "Clan tag cannot be empty!".
  return clan.familyName.isEmpty()               ? "Clan name cannot be empty!"
         : isForbidden(clan.familyName)          ? "Clan name contains inappropriate words!"
         : clan.familyNickname.isEmpty()         ? "Clan tag cannot be empty!"
         : isForbidden(clan.familyNickname)      ? "Clan tag contains inappropriate words!"
         : isForbidden(clan.recruitIntroduction) ? "Recruitment profile contains inappropriate words!"
         : isForbidden(clan.familyIntroduction)  ? "Clan introduction contains inappropriate words!"
                                                 : "";
}

}  // namespace

LobbyActions::LobbyActions(FamilyEngine& engine) : engine_(engine) {
  // Both panes can raise this event, so the handler is bound here and again below, and it takes
  // down the waiting display of either pane.
  engine.familyPane.listen("ClickJieChuBtnFun", this, &LobbyActions::clickJieChuBtnFun);

  FamilyPopPane& layer = engine.familyPopPane;
  layer.listen(this, &LobbyActions::clickTabIconEvent);
  layer.listen(this, &LobbyActions::clickDetailBtnFunEvent);
  layer.listen(this, &LobbyActions::clickFamilyFoundEvent);
  layer.listen(this, &LobbyActions::quickCreateFamilyEvent);
  layer.listen(this, &LobbyActions::familyApplyRequestEvent);
  layer.listen("ClickJieChuBtnFun", this, &LobbyActions::clickJieChuBtnFun);
  layer.listen("ClickUserLeaveFamilyEvent", this, &LobbyActions::clickUserLeaveFamilyEvent);
  layer.listen("ClickFamilyBankBtnEvent", this, &LobbyActions::openBank);
  layer.listen("CloseFamilyBankEvent", this, &LobbyActions::closeFamilyBankEvent);
  layer.listen(this, &LobbyActions::donationEvent);
  // A changed position goes out on the common socket and not as a web request, so no answer is
  // handled here.
  layer.listen(this, [this](const UpdateUserPositionEvent& change) {
    engine_.commonSocket->send(SendXmlHelper::buildUpdateUserPositionXml(change.uidStr));
  });
  layer.listen(this, [this](const UpdateFamilyInfoEvent& change) {
    engine_.tellMembership(change.uidStr, change.joinOrLeave);
  });
  // The condition is checked before moving: a player who is not leading gets the message and stays
  // where he is. The rest room below has no such condition.
  layer.listen("ClickPresidentRoomBtnEvent", this, [this] {
    engine_.myFamily.isLeading()
        ? engine_.goTo(Constant::FAMILY_LOCATIN_LEADER_ROOM)
        : PublicCommonUICollection::showMessage(Characters::ENTER_PRESIDENT_ROOM_POSITION_DEMAND_MESS);
  });
  layer.listen("ClickMemberRestRoomBtnEvent", this,
               [this] { engine_.goTo(Constant::FAMILY_LOCATIN_REST_ROOM); });
}

// Gives the lobby's payments one failure path. After a failure the player's status is checked and
// an open bank is asked for again, so that the screen follows what the server holds.
void LobbyActions::pay(const Payment& payment, const QStringList& values, XMLOption::Answered answered) {
  const auto failed = [this] {
    engine_.checkStatus();
    renewBank();
  };
  engine_.web.pay(payment, values, std::move(answered), failed);
}

// What the answer does not name stays as it was.
void LobbyActions::tellBalances(const XmlNode& answer) {
  engine_.raise(
      MoneyOrSilverChangeEvent({.totlemoney = answer.text("money"), .totlesilver = answer.text("silver")}));
}

// Finding a clan

void LobbyActions::clickTabIconEvent(const ClickTabIconEvent& page) {
  // A listType of "2" selects the ranking, any other value the plain list. Both requests take four
  // values and differ in the third: showflag for the ranking, listType for the list.
  const bool isRanking = page.listType == "2";
  FamilyListDiaUI& dialog = engine_.familyPopPane.familyListDiaUI;
  // A late answer for the tab just left would otherwise fill the dialog over the page now wanted.
  engine_.web.giveUpAsking(isRanking ? requests::kList : requests::kRanking);  // the other tab's
  engine_.web.ask(
      isRanking ? requests::kRanking : requests::kList,
      {QString::number(page.currentPage), page.searchkey, isRanking ? page.showflag : page.listType,
       QString::number(Constant::FAMILY_ONE_PAGE_COUNT)},
      [&dialog, isRanking](const XmlNode& answer) {
        // The two answers spell their elements differently, pagecount and allfamily against
        // pageCount and AllFamily. One of the pair is enough, so a page count without clans still
        // reaches the dialog as a list; with neither, the player sees the failure.
        const bool hasCounts = answer.child(isRanking ? "pagecount" : "pageCount");
        if (!hasCounts && !answer.child(isRanking ? "allfamily" : "AllFamily")) {
          PublicCommonUICollection::showMessage(::Characters::NO_ANSWER);
          return dialog.showFailure();
        }
        const FamilyList list = FamilyList::of(answer, isRanking);
        isRanking ? dialog.showAllFamilyRankCell(list) : dialog.showAllFamilyCell(list);
      },
      {.failed = [&dialog] { dialog.showFailure(); }});
}

void LobbyActions::clickDetailBtnFunEvent(const ClickDetailBtnFunEvent& choice) {
  // The id is copied into the callback, because the answer comes after the event is gone and
  // FamilyDetail::of needs the id beside the answer.
  engine_.web.ask(requests::kDetail, {choice.familyId}, [this, id = choice.familyId](const XmlNode& answer) {
    if (!tellRefusal(answer))
      engine_.familyPopPane.familyListDiaUI.showFamilyCellDetailInfo(FamilyDetail::of(answer, id));
  });
}

// Founding one

void LobbyActions::clickFamilyFoundEvent(const ClickFamilyFoundEvent& clan) {
  if (const QString trouble = foundingTrouble(clan); !trouble.isEmpty())
    return PublicCommonUICollection::showMessage(trouble);
  pay(requests::kFound,
      {clan.familyName, clan.familyNickname, clan.recruitIntroduction, clan.familyIntroduction},
      [this](const XmlNode& answer) {
        if (tellRefusal(answer)) return;
        // A refusal has returned above, so the dialog stays for another try. The status is fetched
        // at the end because this handler, unlike quickCreateFamilyEvent, takes no clan id from
        // the answer.
        engine_.familyPopPane.removeFamilyListDiaUI();
        tellBalances(answer);
        engine_.getMyFamilyStatus();
      });
}

// Founds a clan without sending any name or text. The price is compared first: 100 diamonds
// against a needMoney of 200 end with the message and no request. The answer names the clan and
// the user, so joined can be called directly.
void LobbyActions::quickCreateFamilyEvent(const QuickCreateFamilyEvent& price) {
  if (::PublicCommonEntity::myUserEntity->money < price.needMoney)
    return PublicCommonUICollection::showMessage("Insufficient Diamonds");
  pay(requests::kFoundAtOnce, {}, [this](const XmlNode& answer) {
    if (tellRefusal(answer)) return;
    PublicCommonUICollection::showMessage(answer.text("message"));
    engine_.familyPopPane.removeFamilyListDiaUI();
    tellBalances(answer);
    engine_.joined(answer.text("familyId"), answer.text("userIdStr"));
  });
}

// Joining and leaving

void LobbyActions::familyApplyRequestEvent(const FamilyApplyRequestEvent& application) {
  if (!StringHelper::checkStrForbid(application.applyRequest))
    return PublicCommonUICollection::showMessage("Request contains inappropriate words!");
  pay(requests::kJoin, {application.familyId, application.applyRequest}, [this](const XmlNode& answer) {
    // A resFlag of "2" means that the applicant is a member at once. It is tested first so that
    // tellRefusal is not consulted about it; any other answer that is not refused leads to a fresh
    // status.
    const bool isMember = answer.text("resFlag") == "2";
    if (!isMember && tellRefusal(answer)) return;
    engine_.familyPopPane.removeFamilyListDiaUI();
    isMember ? engine_.joined(answer.text("familyId"), answer.text("userIdStr"))
             : engine_.getMyFamilyStatus();
  });
}

void LobbyActions::clickJieChuBtnFun() {
  pay(requests::kWithdraw, {}, [this](const XmlNode& answer) {
    if (tellRefusal(answer)) return engine_.checkStatus();  // the clan may have decided meanwhile
    engine_.familyPopPane.removeExamineFamilyDiaUI();
    engine_.familyPane.removeApplyWaitUI();
    engine_.getMyFamilyStatus();
  });
}

void LobbyActions::clickUserLeaveFamilyEvent() {
  const auto leave = [this] {
    pay(requests::kLeave, {}, [this](const XmlNode& answer) {
      if (tellRefusal(answer)) return;
      // The departure is told while familyId still holds the clan being left. Then the id is
      // zeroed, so that code running before the new status arrives no longer finds the old clan.
      engine_.tellMembership(QString::number(::PublicCommonEntity::myUserEntity->uid), kLeft);
      engine_.myFamily.familyId = 0;
      engine_.getMyFamilyStatus();
    });
  };
  PublicCommonUICollection::ask("Leave the clan?", &engine_, {.ok = leave});
}

// The bank

void LobbyActions::openBank() {
  // The gold room is entered after the answer, so a refusal leaves the player where he is.
  engine_.web.ask(requests::kBank, {}, [this](const XmlNode& answer) {
    if (tellRefusal(answer)) return;
    engine_.familyPopPane.showFamilyBank(BankInfo::of(answer));
    engine_.goTo(Constant::FAMILY_LOCATIN_GOLD_ROOM);
  });
}

void LobbyActions::renewBank() {
  // The entered donation is cleared even if the bank is closed. A new request needs the bank to be
  // open, or openBank would show it again and move a player who had left to the gold room.
  engine_.familyPopPane.familyBankUI.clearDonation();
  if (engine_.isOpen() && engine_.familyPopPane.isFamilyBankOpen()) openBank();
}

void LobbyActions::closeFamilyBankEvent() {
  // An answer still under way would reopen the bank and lead the player back, so the request is
  // dropped first. Somebody who is already outside the gold room is not moved.
  engine_.web.giveUpAsking(requests::kBank);
  if (engine_.myFamily.location == Constant::FAMILY_LOCATIN_GOLD_ROOM)
    engine_.goTo(Constant::FAMILY_LOCATIN_LOBBY);
}

void LobbyActions::donationEvent(const DonationEvent& donation) {
  const UserEntity& player = *::PublicCommonEntity::myUserEntity;
  // Text that is no number counts as 0. One amount may be 0 but not both: "5" and an empty text
  // pass as 5 diamonds and no gold.
  const qint64 diamonds = donation.donateGold.toLongLong(), gold = donation.donateSilver.toLongLong();
  if (diamonds == 0 && gold == 0) return PublicCommonUICollection::ask("Illegal Donation Figure", &engine_);
  if (diamonds > player.money) return engine_.raise("MoneyNotEnoughEvent");
  if (gold > player.silver) return PublicCommonUICollection::ask("Insufficient Gold to Donate", &engine_);
  QString question = "Sure you want to donate ";
  // An amount of 0 is left out: 3 and 0 ask "Sure you want to donate 3 diamonds?", 1 and 50 ask
  // "Sure you want to donate 1 diamond 50 gold?".
  if (diamonds != 0) question += QString::number(diamonds) + (diamonds > 1 ? " diamonds" : " diamond");
  if (gold != 0) question += ' ' + QString::number(gold) + " gold";
  PublicCommonUICollection::ask(question + '?', &engine_, {.ok = [this, donation] { donate(donation); }});
}

void LobbyActions::donate(const DonationEvent& donation) {
  pay(requests::kDonate, {donation.donateGold, donation.donateSilver}, [this](const XmlNode& answer) {
    // With the engine closed this flag falls through to tellRefusal instead of raising the event.
    if (answer.text("resFlag") == "2" && engine_.isOpen()) return engine_.raise("MoneyNotEnoughEvent");
    if (tellRefusal(answer)) return;
    tellBalances(answer);
    // Without an open bank the player would not see the donation arrive, so news tells him.
    if (!engine_.isOpen() || !engine_.familyPopPane.isFamilyBankOpen())
      PublicCommonUICollection::showNews("Your clan has received your donation.");
    renewBank();
  });
}

}  // namespace family
