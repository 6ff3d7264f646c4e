/*
 * Shows one player's card and offers what can be done with him. showPlayerDetailInfo() stores the
 * player and derives everything visible from the relation, the online state and the location. A
 * touched button goes to choose(), which first asks refusal() for an objection and then raises an
 * event, for blocking and deleting only after a confirmation. The card changes no relation itself:
 * MainCDC does so and shows the card again with the new data.
 */
#include "friend/PlayerDetailInfoUI.h"

#include <cmath>

#include "widgets/PublicCommonUICollection.h"

namespace mirbkillfriend {

namespace {

constexpr double kLeft = 40, kHead = 126, kHeadTop = 142, kIconGap = 15, kStatusGap = 5;
constexpr double kNickname = kLeft + kHead + 40, kNicknameWidth = 440;
constexpr double kFactsTop = 315, kButtonsTop = 750, kButtonGap = 30;
constexpr double kMenuTop = 83, kMenuGap = 4, kMenuMargin = 10;
const QColor kStatusColor(0xBAD9FF), kGrey(0x4A4A55);
const TextStyle kTitle{.size = 32, .color = QColor(0xFFD98A), .bold = true};

const QString kNoLocation = "No Location Information", kNoFriend = "He/She is not in your friend list.";

}  // namespace

PlayerDetailInfoUI::PlayerDetailInfoUI()
    : head_(kHead),
      nicknameTextUI_({.size = 38, .bold = true}, kNicknameWidth),
      status_({.size = 30, .color = kStatusColor}, kNicknameWidth),
      facts_({.caption = kTitle, .value = {.size = 32}, .valueX = 215, .valueWidth = 420, .height = 350}),
      deleteFriendBtn_({.package = "friend", .normal = "DeleteFriendBtnPic"}, ""),
      addBlackBtn_({.package = "friend", .normal = "AddBlackBtnPic"}, "Add to Block List") {
  friendHeadUI_.setTitle("Details");
  head_.moveTo(kLeft, kHeadTop);
  nicknameTextUI_.moveTo(kNickname, kHeadTop);
  facts_.moveTo(kLeft, kFactsTop);
  add({background_, friendHeadUI_, head_, nicknameTextUI_, sexIcon_, statusIcon_, status_, facts_});

  const CommonBtnUI::Look blue{.package = "friend", .normal = "BlueBtnBG1Pic"};
  const CommonBtnUI::Look white{.package = "friend", .normal = "WhiteBtnBG1Pic", .color = kGrey};
  for (const auto& [look, name] :
       {std::pair(blue, "Send Message"), {white, "Follow"}, {white, "Block"}, {white, "Teleport"}}) {
    // A button's action is its position, so this list must keep the order of the Action values;
    // showOptBtn() uses the same values to pick buttons by index.
    const Action action = Action(optBtns_.size());
    CommonBtnUI& button = *optBtns_.emplace_back(std::make_unique<CommonBtnUI>(look, name));
    button.setX(centred(button.width(), background_.width()));
    button.onClick(this, [this, action] { choose(action); });
  }

  // The menu goes with any touch.
  extendsShade_.setAlpha(0);
  // Added before the buttons, so it lies beneath them and gets only the touches that miss them.
  // Being fully transparent, it shows nothing itself.
  extendsBtnListUI_.add(extendsShade_);
  double top = kMenuTop;
  for (CommonBtnUI* button : {&deleteFriendBtn_, &addBlackBtn_}) {
    button->moveTo(background_.width() - button->width() - kMenuMargin, top);
    top += button->height() + kMenuGap;
  }
  extendsShade_.listen(touch::kClick, this, [this] { remove(extendsBtnListUI_); });
  const auto chooseInMenu = [this](CommonBtnUI& button, Action action) {
    button.onClick(this, [this, action] {
      // The menu is closed first, so it does not stay open behind a message or a question.
      remove(extendsBtnListUI_);
      choose(action);
    });
  };
  chooseInMenu(deleteFriendBtn_, DeleteFriend);
  chooseInMenu(addBlackBtn_, AddBlack);
  friendHeadUI_.listen("ClickExtendsBtn", this, &PlayerDetailInfoUI::showExtendsBtnList);
  relay(friendHeadUI_, {"ClickReturnBtn"});
}

void PlayerDetailInfoUI::showPlayerDetailInfo(const PlayerInfo& player) {
  player_ = player;
  // A menu left open could carry entries that do not fit the new relation.
  remove(extendsBtnListUI_);
  // Blocked players count as known too, so they can be removed through the menu. Strangers and the
  // player himself get only the way back.
  const bool isKnown = player_.relation != Relation::Stranger && !player_.isMyself;
  friendHeadUI_.showBtns(isKnown ? std::vector{FriendHeadUI::Return, FriendHeadUI::Extends}
                                 : std::vector{FriendHeadUI::Return});
  head_.show(player_.picUrl);
  nicknameTextUI_.setText(player_.username);
  sexIcon_.show("friend", player_.isMale ? "MaleIconPic" : "FemaleIconPic");
  // Follows the real width of the name, so the text has to be set before.
  sexIcon_.moveTo(std::round(kNickname + nicknameTextUI_.textWidth() + kIconGap), kHeadTop + 11);

  // Online state and place are shown for friends and followers only, not for strangers, blocked
  // players or oneself.
  const bool isTold =
      !player_.isMyself && (player_.relation == Relation::Friend || player_.relation == Relation::Follower);
  const Location location(player_.locate);
  statusIcon_.setVisible(isTold);
  status_.setVisible(isTold);
  // A known location outranks the online flag, in the icon as in the text below.
  statusIcon_.show("friend", !location.isEmpty  ? "LocationIconPic"
                             : player_.isOnline ? "OnlineIconPic"
                                                : "OfflineIconPic");
  status_.setText(!location.isEmpty ? location.text() : player_.isOnline ? "Online" : "Offline");
  // Icon and text share this middle line, chosen so that the text ends level with the head: at a
  // height of 36 it is 142 + 126 - 18 = 250, and the text reaches from 232 to 268.
  const double middle = kHeadTop + kHead - status_.height() / 2;
  statusIcon_.moveTo(kNickname, std::round(middle - statusIcon_.height() / 2));
  status_.moveTo(kNickname + statusIcon_.width() + kStatusGap, std::round(middle - status_.height() / 2));

  facts_.show({{"Status", player_.isMyself ? "Myself" : Relation::name(player_.relation)},
               {"Score", player_.score},
               {"Charm", player_.charm},
               {"Popularity", player_.known}});
  showOptBtn();
}

void PlayerDetailInfoUI::showOptBtn() {
  // All buttons are taken off first, as the last player may have had others. The player's own card
  // keeps none.
  for (const auto& button : optBtns_) remove(*button);
  if (player_.isMyself) return;
  std::vector<Action> actions{SendMessage};
  switch (player_.relation) {
    case Relation::Friend: actions.push_back(FindPlayer); break;
    case Relation::Follower: actions.insert(actions.end(), {AddFriend, FindPlayer}); break;
    case Relation::Blocked: actions.push_back(AddFriend); break;
    // Strangers land here and can be followed or blocked directly; friends and followers find
    // blocking in the menu instead.
    default: actions.insert(actions.end(), {AddFriend, AddBlack});
  }
  // Stacks the buttons without gaps for those left out: with a height of 80 three of them stand at
  // 750, 860 and 970.
  double top = kButtonsTop;
  for (const Action action : actions) {
    CommonBtnUI& button = *optBtns_[action];
    button.setY(top);
    add(button);
    top += button.height() + kButtonGap;
  }
}

void PlayerDetailInfoUI::showExtendsBtnList() {
  // Named on each opening, because the same button serves friends, followers and blocked players.
  deleteFriendBtn_.setBtnName(player_.relation == Relation::Friend     ? "Delete Friend"
                              : player_.relation == Relation::Follower ? "Delete Follower"
                                                                       : "Remove");
  extendsBtnListUI_.add(deleteFriendBtn_);
  // The button stays in the menu between openings, so it has to be removed explicitly for someone
  // already blocked.
  if (player_.relation == Relation::Blocked)
    extendsBtnListUI_.remove(addBlackBtn_);
  else
    extendsBtnListUI_.add(addBlackBtn_);
  add(extendsBtnListUI_);
}

// Why the player cannot do this; "" when he can.
QString PlayerDetailInfoUI::refusal(Action action) const {
  // Decides from the stored player alone. The buttons shown do not settle what is allowed: a
  // blocked player's card still has "Send Message", and the reason comes up only on touch.
  const int relation = player_.relation;
  const Location location(player_.locate);
  switch (action) {
    case SendMessage:
      return player_.isMyself                 ? "Can't send message to yourself!"
             : relation == Relation::Stranger ? kNoFriend
             : relation == Relation::Blocked  ? "You've blocked him/her."
                                              : "";
    case AddFriend:
      return player_.isMyself ? "Can't add your own!" : relation == Relation::Friend ? "Your Friend" : "";
    case AddBlack:
      return player_.isMyself                ? "Can't put yourself to block list!"
             : relation == Relation::Blocked ? "You've blocked him/her."
                                             : "";
    case FindPlayer:
      // The first objection that applies is the one told. A follower's card has "Teleport" as
      // well, but ends here, as only friends can be visited; after that the location must exist,
      // lie in this game and name a district other than 0.
      return relation != Relation::Friend ? kNoFriend
             : location.isEmpty           ? kNoLocation
             : !location.isThisGame       ? "He/She is not in the game."
             : location.district == 0     ? kNoLocation
                                          : "";
    case DeleteFriend:
      return player_.isMyself                 ? "Can't delete yourself!"
             : relation == Relation::Stranger ? "He/She is a stranger."
                                              : "";
  }
  return {};
}

void PlayerDetailInfoUI::choose(Action action) {
  // Every action passes here, from the card and from the menu, so no event is raised for one that
  // is refused.
  if (const QString reason = refusal(action); !reason.isEmpty())
    return PublicCommonUICollection::setCommonPromptMessage(reason);
  const auto ask = [this](const QString& question, const QString& event) {
    // The event is raised only on OK; after a cancel nothing has changed.
    PublicCommonUICollection::ask(question, this, {.ok = [this, event] { raise(event); }, .hasCancel = true});
  };
  switch (action) {
    case SendMessage: return raise("ClickSendMessageBtn");
    case AddFriend: return raise("ClickAddFriendBtn");
    case FindPlayer: return raise("ClickFindPlayerBtn");
    case AddBlack: return ask("Add him/her to the block list?", "AddBlackEvent");
    case DeleteFriend: return ask("Delete him/her?", "DeleteFriendEvent");
  }
}

}  // namespace mirbkillfriend
