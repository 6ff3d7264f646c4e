/*
 * Runs a profile in one of two looks, a whole page or a card over a shade, for the player whom
 * initShuJuTongJi names. That call empties the pane and asks the server; the answer goes through
 * showProfile into player_ and the five tabs. Later actions read player_, searchUid_ and
 * isZiJiFlg_, so these have to match what is on show. Changes of the player's own record arrive
 * through follow, and partial refreshes through sendTongJiXml. The hint is also a state: while it
 * is visible, there is no profile to refresh.
 */
#include "text/ui/profile/PersonalInfoPane.h"

#include <cmath>

#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "rules/util/CommonMethod.h"
#include "rules/util/KillGameConst.h"
#include "text/ui/profile/ProfileAnswer.h"
#include "widgets/PublicCommonUICollection.h"

namespace {

constexpr double kWidth = ApplicationConst::SCREEN_WIDTH, kHeight = ApplicationConst::SCREEN_HEIGHT;
constexpr double kPageTabsY = 106, kCardTabsBelow = 72, kTabsHeight = 74;
constexpr double kPageButtonsY = 1012, kCardButtonsAbove = 88;
constexpr double kHintY = 250;

enum Tabs { XinXi = 1, TongJi, WuPin, Lovers, JiaZu };

const char* const kNoUser = "Non-existed User";
const char* const kNoRecord = "No Record";

// Answers may come without a message, and then no prompt appears.
void say(const QString& message) {
  if (!message.isEmpty()) PublicCommonUICollection::setCommonPromptMessage(message);
}

}  // namespace

PersonalInfoPane::PersonalInfoPane(Look look)
    : background_("text", look == Look::Page ? "GameLobbyBGPic" : "ZiLiaoBGPic"),
      head_("text", "GameLobbyHeadBGPic"),
      title_("text", "ProfileHeadTitlePic"),
      bagBtn_({"text", "BagBtnPic"}),
      shopBtn_({"text", "ShopBtnPic"}),
      vipBtn_({"text", "BuyVipBtnPic"}),
      kickBtn_({"text", "FangZhuKickBtnPic"}),
      addBtn_({"text", "AddFriendBtnPic"}),
      blockBtn_({"text", "DelFriendBtnPic"}),
      tabs_("text",
            {{{XinXi, "XinXiBtnPic"}},
             {{TongJi, "TongJiBtnPic"}},
             {{WuPin, "WuPinBtnPic"}},
             {{Lovers, "LoversBtnPic"}},
             {{JiaZu, "JiaZuBtnPic"}}},
            5),
      hint_({.size = 30, .color = QColor(0xB9BCE6), .align = TextStyle::Align::Center}, kWidth) {
  // The layout comes first, because the panes and the hint below are placed by the y of the tabs.
  look == Look::Page ? layPage() : layCard();
  for (Sprite* tab : Sprites{&xinXi_, &tongJi_, &wuPin_, &lovers_, &jiaZu_, &hint_}) {
    // The hint is as wide as the screen and centres its own text, so it starts at 0; the panes are
    // centred by their width.
    const double left = tab == &hint_ ? 0 : centred(tab->width(), kWidth);
    tab->moveTo(left, tabs_.y() + (tab == &hint_ ? kHintY : kTabsHeight));
    add(*tab);
  }

  tabs_.listen(this, [this](const ClickTabEvent& tab) { showTab(tab.id); });
  hint_.listen(touch::kClick, this, [this] {
    // A tap while the profile is still being asked for must not send the request twice.
    if (!web_.isAsking(kProfileAction)) askForProfile();
  });
  closeBtn_.onClick(this, [this] { removeFromParent(); });
  shopBtn_.onClick(this, [this] { openDressing(KillGameConst::CATEGORY_SHOP); });
  bagBtn_.onClick(this, [this] { openDressing(KillGameConst::CATEGORY_BAG); });
  vipBtn_.onClick(this, "ClickBuyVipBtnEvent");
  kickBtn_.onClick(this, &PersonalInfoPane::kick);
  addBtn_.onClick(this, [this] { chooseFriend(true); });
  blockBtn_.onClick(this, [this] { chooseFriend(false); });

  xinXi_.listen("ShowAchievementsEvent", this, [this] { raise(ShowChengJiuEvent({.uid = searchUid_})); });
  xinXi_.listen("ShowBenisonEvent", this,
                [this] { blessings_.open(player_.recordid, player_.nickname, player_.lovername); });
  xinXi_.listen("ClickChengHaoBtn", this, &PersonalInfoPane::openTitles);
  xinXi_.listen("ClickRenameBtn", this, [this] {
    rename_.open();
    add(rename_);
  });
  relay(rename_, {"MoneyNotEnoughEvent"});
  rename_.listen(this, &PersonalInfoPane::takeNewName);
  relay(titles_, {UpdateChengHaoEvent::kType, "DelChengHaoSuccessEvent"});

  relay(lovers_, {LoverGameTacksEvent::kType, "ClickMarriageEvent"});
  lovers_.listen(this, &PersonalInfoPane::openLetter);
  letter_.listen(this, &PersonalInfoPane::answerLetter);
  lovers_.listen("ClickFenShouEvent", this, [this] {
    PublicCommonUICollection::ask("Sure you want to break up?", this, {.ok = [this] { breakUp(); }});
  });
  blessings_.listen(this, &PersonalInfoPane::blessed);
  relay(blessings_, {"MoneyNotEnoughEvent", MoneyOrSilverChangeEvent::kType, EffectEvent::kType,
                     CompleteAchievementEvent::kType, CompleteNewTaskEvent::kType});
}

void PersonalInfoPane::layPage() {
  title_.moveTo(centred(title_.width(), kWidth), centred(title_.height(), head_.height()));
  tabs_.moveTo(centred(tabs_.width(), kWidth), kPageTabsY);
  add({background_, head_, title_, tabs_});
  // The middles of three equal columns: a width of 600 would give 100, 300 and 500.
  double middle = kWidth / 6;
  for (Sprite* button : Sprites{&bagBtn_, &shopBtn_, &vipBtn_}) {
    button->moveTo(std::round(middle - button->width() / 2), kPageButtonsY);
    middle += kWidth / 3;
    add(*button);
  }
}

void PersonalInfoPane::layCard() {
  shade_.setAlpha(0.5);
  background_.setY(centred(background_.height(), kHeight));
  closeBtn_.moveTo(kWidth - closeBtn_.width() - 14, background_.y() + 14);
  tabs_.moveTo(centred(tabs_.width(), kWidth), background_.y() + kCardTabsBelow);
  add({shade_, background_, closeBtn_, tabs_});
}

// What is offered about another player, side by side.
void PersonalInfoPane::layCardButtons() {
  std::vector<Sprite*> shown;
  // The buttons actually on the card decide the layout, so they have to be added or removed before
  // this is called.
  for (Sprite* button : Sprites{&kickBtn_, &addBtn_, &blockBtn_})
    if (has(*button)) shown.push_back(button);
  // The width is split into as many columns as there are buttons. At a width of 600, two stand at
  // 150 and 450, three at 100, 300 and 500.
  double middle = kWidth / double(2 * shown.size());
  for (Sprite* button : shown) {
    button->moveTo(std::round(middle - button->width() / 2),
                   background_.y() + background_.height() - kCardButtonsAbove);
    middle += kWidth / double(shown.size());
  }
}

void PersonalInfoPane::initShuJuTongJi(int searchUid) {
  follow();
  searchUid_ = searchUid;
  // Without the first test, an id of 0 would pass for the own profile whenever the record has 0 as
  // well.
  isZiJiFlg_ = searchUid > 0 && searchUid == PublicCommonEntity::myUserEntity->uid;
  // The last player's values go before the request, so that they are not seen under the new id
  // while the answer is on its way.
  removeAllInfo();
  closeDressing();
  showTab(XinXi);
  askForProfile();
}

// What changes there, the pane hears of from the player's record.
void PersonalInfoPane::openDressing(const QString& category) {
  closeDressing();
  const bool isShop = category == KillGameConst::CATEGORY_SHOP;
  // A reference to the member, so that the room made below is kept there. A room is built at its
  // first opening and used again after that, with its listeners set once.
  std::unique_ptr<DJSCUI>& room = isShop ? shop_ : bag_;
  if (!room) {
    room = std::make_unique<DJSCUI>(category);
    room->listen("ClickReturnBtn", this, &PersonalInfoPane::closeDressing);
    room->listen("ClickShopGoToBagBtn", this, [this] { openDressing(KillGameConst::CATEGORY_BAG); });
    room->listen("ClickBagGoToShopBtn", this, [this] { openDressing(KillGameConst::CATEGORY_SHOP); });
    relay(*room, {CompleteAchievementEvent::kType, CompleteNewTaskEvent::kType, "MoneyNotEnoughEvent"});
  }
  add(*room);
  isShop ? room->showInitShop() : room->showInitBag();
}

void PersonalInfoPane::closeDressing() {
  // A room that was never opened is still null.
  for (const auto& room : {&shop_, &bag_})
    if (*room) remove(**room);
}

// The pane is older than the record, so it begins with its first opening.
void PersonalInfoPane::follow() {
  UserEntity& own = *PublicCommonEntity::myUserEntity;
  own.listen(UserEntity::kBalanceChangeEvent, this, &PersonalInfoPane::showOwnBalances);
  for (const QLatin1String& change : {UserEntity::kPersonChangeEvent, UserEntity::kFigureChangeEvent})
    own.listen(change, this, &PersonalInfoPane::showOwnPerson);
  own.listen(UserEntity::kLoverChangeEvent, this, &PersonalInfoPane::refreshLoverInfo);
  own.listen(Till::kLookedUp, this, &PersonalInfoPane::lookAgain);
}

void PersonalInfoPane::lookAgain() {
  // Off the screen there is nothing to bring up to date, and the next opening asks anyway.
  if (isOnScreen())
    sendTongJiXml([this](const ShuJuTongJiEntity& player) { showProfile(player); }, {.failure = {}});
}

void PersonalInfoPane::showOwnBalances() {
  // The record also changes while another player's profile is open, and the own balances must not
  // be written into that.
  if (isZiJiFlg_) xinXi_.showOwnBalances();
}

void PersonalInfoPane::showOwnPerson() {
  if (!isZiJiFlg_) return;
  // player_ has to follow, because the blessings and the friend events take the nickname from it.
  player_.nickname = PublicCommonEntity::myUserEntity->nickname;
  xinXi_.showOwnPerson();
}

void PersonalInfoPane::removeAllInfo() {
  player_ = {};
  blessings_.close();
  xinXi_.removeAllPic();
  tongJi_.clear();
  wuPin_.clear();
  lovers_.clear();
  jiaZu_.clear();
  // Removing addBtn_ matters beyond its look: showFangZhuKickBtn takes its presence as the sign
  // that another player's profile has arrived.
  for (Sprite* part : Sprites{&titles_, &rename_, &letter_, &kickBtn_, &addBtn_, &blockBtn_}) remove(*part);
}

void PersonalInfoPane::showTab(int tab) {
  tabs_.select(tab);
  const std::pair<int, Sprite*> tabs[] = {
      {XinXi, &xinXi_}, {TongJi, &tongJi_}, {WuPin, &wuPin_}, {Lovers, &lovers_}, {JiaZu, &jiaZu_}};
  // The five panes stay on the pane and just change visibility, so an answer can fill those that
  // are hidden too.
  for (const auto& [id, sprite] : tabs) sprite->setVisible(id == tab);
}

// Shows the hint and leaves the request to the free function of the same name. The "::" is needed
// there, as this method hides that name. On failure the hint stays and takes the tap that tries
// again.
void PersonalInfoPane::askForProfile() {
  showHint("Loading...");
  ::askForProfile(web_, searchUid_, [this](const ShuJuTongJiEntity& player) { showProfile(player); },
                  {.failed = [this] { showHint("Touch here to try again."); }});
}

void PersonalInfoPane::showHint(const QString& words) {
  hint_.setText(words);
  hint_.setVisible(!words.isEmpty());  // or it would take touches
}

// For refreshes that redraw a part. If the hint is still up, that part alone would leave the rest
// empty, so answered and options are dropped and the full request is made instead.
void PersonalInfoPane::sendTongJiXml(std::function<void(const ShuJuTongJiEntity&)> answered,
                                     AskOptions options) {
  if (hint_.isVisible()) return askForProfile();  // which shows all of it
  ::askForProfile(web_, searchUid_, std::move(answered), std::move(options));
}

void PersonalInfoPane::showProfile(const ShuJuTongJiEntity& player) {
  // Hidden first, since from here on a refresh may count on a profile being there.
  showHint({});
  player_ = player;
  // Has to come before xinXi_.setInfoFun, which reads the tickets of the own profile from the
  // record and not from the answer.
  if (isZiJiFlg_)
    PublicCommonEntity::myUserEntity->updateTickets(QString::number(player.silverTickets),
                                                    QString::number(player.goldTickets));
  xinXi_.setInfoFun(isZiJiFlg_, player);
  tongJi_.setInfoFun(player);
  wuPin_.setInfoFun(player);
  jiaZu_.setJiaZuInfo(player);
  showLovers(player);
  if (isZiJiFlg_) return;
  addBtn_.setEnabled(player.canaddfriendflg == 1);
  blockBtn_.setEnabled(player.canaddblackflg == 1);
  // Added before the two calls that follow: layCardButtons places what is on the pane, and whoever
  // answers the event with showFangZhuKickBtn would be turned away without addBtn_.
  add({addBtn_, blockBtn_});
  layCardButtons();
  raise("ShowFangZhuKickBtnEvent");
}

void PersonalInfoPane::showLovers(const ShuJuTongJiEntity& player) {
  titles_.setAllTitle(player.allTitle);
  // The known states are 0 to 2. With any other, the lovers keep what they show, while the titles
  // above are renewed all the same.
  if (player.havelover < 0 || player.havelover > 2) return;
  lovers_.show(isZiJiFlg_, player);
  xinXi_.showLoverState(player.havelover);
}

void PersonalInfoPane::refreshLoverInfo() {
  if (!isZiJiFlg_ || !isOnScreen()) return;
  // The answer is a whole profile and replaces player_, but just the titles and the lovers are
  // redrawn from it.
  sendTongJiXml(
      [this](const ShuJuTongJiEntity& player) {
        player_ = player;
        showLovers(player);
      },
      {.failure = {}});
}

void PersonalInfoPane::chooseFriend(bool isFriend) {
  raise(
      AddFriendsForChatEvent({.nickName = player_.nickname, .action = isFriend ? "AddFriend" : "JoinBlack"}));
  if (!Till::here().isPaying()) return;  // he has read why
  // The two buttons exclude each other: after adding a friend, only blocking him is left to do,
  // and the other way round. This happens at once, without waiting for an answer.
  addBtn_.setEnabled(!isFriend);
  blockBtn_.setEnabled(isFriend);
}

void PersonalInfoPane::showFangZhuKickBtn(KickBtn state) {
  // Taken off first in every case, so that Hidden needs no branch of its own. The layout runs
  // again at the end, as two buttons may have become three or the reverse.
  remove(kickBtn_);
  if (!has(addBtn_)) return;  // the own profile, or nobody's yet
  if (state != KickBtn::Hidden) {
    kickBtn_.setEnabled(state == KickBtn::Enabled);
    add(kickBtn_);
  }
  layCardButtons();
}

void PersonalInfoPane::kick() {
  raise(FangZhuKickEvent({.choseUid = searchUid_}));
  if (searchUid_ > 0) removeFromParent();
}

void PersonalInfoPane::takeNewName(const UpdateNicknameAndMoneyEvent& name) {
  remove(rename_);
  say(name.mess);
  // A new event with the name and the money alone, since the message has been shown here.
  raise(UpdateNicknameAndMoneyEvent({.nickname = name.nickname, .money = name.money}));
}

void PersonalInfoPane::openTitles() {
  titles_.open();
  add(titles_);
}

void PersonalInfoPane::openLetter(const ShowQingShuEvent& letter) {
  // A letter without a sender could not be answered, so it is not opened.
  if (letter.fromuid <= 0 || letter.fromName.isEmpty()) return;
  letter_.setObj({.fromUid = letter.fromuid, .fromNickname = letter.fromName});
  add(letter_);
}

void PersonalInfoPane::answerLetter(const CoupleAgreeOrRefuseEvent& choice) {
  const auto answered = [this](const XmlNode& answer) {
    const char* const results[] = {"Successful Operation", kNoUser,
                                   "You Married",          "No Proposal Records",
                                   "Incorrect Suitors",    "The Suitors Married"};
    bool isNumber = false;
    // The message is an index into results: "2" says "You Married". A text, a negative number or
    // one past the end says nothing.
    const uint result = answer.text("message").toUInt(&isNumber);
    if (isNumber && result < std::size(results)) say(results[result]);
    // Raised on the record and not on the pane, so it comes back through follow to
    // refreshLoverInfo, and other listeners of the record hear it too.
    if (isNumber && result == 0) PublicCommonEntity::myUserEntity->raise(UserEntity::kLoverChangeEvent);
    WebActions::tellCompletions(*this, answer);
  };
  if (web_.pay("LoverDealProposeInfo", {choice.operateFlg, QString::number(choice.obj->fromUid)}, answered,
               {.subject = "the proposal"}))
    remove(letter_);  // if not, he has read why
}

void PersonalInfoPane::breakUp() {
  const auto answered = [this](const XmlNode& answer) {
    const QString uid = answer.text("uid"), partner = answer.text("loverUid");
    // Neither id means that no couple was parted: "1" stands for a missing user, anything else for
    // a bond that had already ended.
    if (uid.isEmpty() && partner.isEmpty()) {
      if (answer.text("message") == "1") return say(kNoUser);
      refreshLoverInfo();  // the partner was faster
      return say(kNoRecord);
    }
    if (isZiJiFlg_) {
      // Shown at once from the stored profile. The event below then asks the server for the real
      // state.
      player_.havelover = 0;
      showLovers(player_);
    }
    raise(EffectEvent({.firstuid = uid, .seconduid = partner}));
    PublicCommonEntity::myUserEntity->raise(UserEntity::kLoverChangeEvent);
    WebActions::tellCompletions(*this, answer);
  };
  web_.pay("LoverBreakUp", {}, answered, {.subject = "the break-up"});
}

void PersonalInfoPane::blessed(const BlessedEvent& couple) {
  // The pane may have moved on to another player while the blessing was under way; his lovers must
  // not get this couple's number.
  if (couple.recordid == player_.recordid) lovers_.refreshKnown(couple.known);
  // On the own profile the player's own number is asked for anew, and nothing else of the answer
  // is used.
  if (isZiJiFlg_)
    sendTongJiXml([this](const ShuJuTongJiEntity& player) { xinXi_.refreshMingQi(player.known); },
                  {.failure = {}});
}
