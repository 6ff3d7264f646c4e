/*
 * Switches the friends tab between its home, a list of one relation and the search, by adding and
 * removing parts that the constructor has built. players_ holds players of all relations, and
 * showList filters and sorts them afresh whenever the list is opened or its data changes. Data may
 * arrive in any view: it is kept, and drawn once the list is open. A tapped row and the search
 * field both end in a SearchEvent, which the owner of the pane has to answer.
 */
#include "friend/FriendListInfoPane.h"

#include <cmath>

#include "rules/ApplicationConst.h"
#include "rules/StringHelper.h"
#include "widgets/BtnSoundHelper.h"
#include "widgets/ButtonUI.h"
#include "widgets/OnStage.h"

namespace mirbkillfriend {

namespace {
constexpr double kTop = 92, kHeight = 1078, kGap = 2;
constexpr double kNameGap = 10;
constexpr double kSpeechTop = 668;
constexpr double kWordsMiddle = 56, kWordsMargin = 32;  // in the bubble
constexpr double kSearchTop = 112, kSearchBtnBelow = 100, kFieldMargin = 20, kFieldHeight = 57;
constexpr int kLongestName = 12;

struct TypeRow {
  const char *name, *icon, *empty;
};
// The index is the relation: Friend 0, Follower 1, Blocked 2. showList compares relation_ with the
// players' relations and reads its title here, so the order must stay.
constexpr TypeRow kTypes[] = {
    {"Friend", "FriendListTypeMyFriendIconPic", "You follow nobody yet"},
    {"Follower", "FriendListTypeFansIconPic", "Nobody follows you yet"},
    {"Blocklist", "FriendListTypeBlackIconPic", "You have blocked nobody"},
};
}  // namespace

FriendListInfoPane::FriendListInfoPane()
    : friendListUI_(ApplicationConst::SCREEN_WIDTH, kHeight, {.gapY = kGap}),
      note_(44, 0xBAD9FF),
      words_({.size = 44, .color = 0x3B2414, .bold = true, .align = TextStyle::Align::Center},
             bubble_.width() - 2 * kWordsMargin),
      searchField_({.size = 36, .color = 0x1B2E45, .align = TextStyle::Align::Center},
                   searchBG_.width() - 2 * kFieldMargin, kFieldHeight) {
  // Some words must be set before their height can be measured for centring. Later sentences keep
  // this position.
  words_.setText(kTypes[0].empty);
  words_.moveTo(kWordsMargin, std::round(kWordsMiddle - words_.height() / 2));
  speech_.add({bubble_, words_});
  speech_.moveTo(centredOnStage(bubble_), kSpeechTop);
  speech_.ignoreTouches();
  double top = kTop;
  for (int i = 0; i < int(typeBtns_.size()); ++i) {
    TypeBtn& button = typeBtns_[i];
    button.icon.show("friend", kTypes[i].icon);
    button.name.setText(kTypes[i].name);
    // The icon keeps the same distance from the left as from the top: a background 133 high and an
    // icon 73 high give 66.5 - 36.5 = 30.
    const double middle = button.background.height() / 2, margin = middle - button.icon.height() / 2;
    button.arrange(
        {{button.background, {}},
         {button.icon, {margin, margin}},
         {button.name,
          {2 * margin + button.icon.width() + kNameGap, std::round(middle - button.name.height() / 2)}}});
    button.setChildrenTakeTouches(false);
    button.setY(top);
    top += button.background.height() + kGap;
    onSoundingClick(button, this, [this, i] {
      // The relation must be set before show, which fills the list by it.
      relation_ = i;
      show(View::List);
    });
  }

  friendListUI_.setY(kTop);
  friendListUI_.setThumb("friend", "Bar2Pic");
  friendListUI_.listen(ItemList::kTap, this, [this](const ItemEvent& tap) {
    BtnSoundHelper::playBtnSound();
    // The index counts the rows as shown, filtered and sorted, so it must be looked up in the
    // list's own items and not in players_.
    raise(SearchEvent({.nickname = friendListUI_.items()[tap.index].username}));
  });

  searchField_.limits.length = kLongestName;
  searchField_.setPlaceholder("Please enter player's name");
  searchBG_.ignoreTouches();
  const auto centre = [this](Sprite& part, double y) {
    part.moveTo(centredOnStage(part), y);
    search_.add(part);
  };
  // The background goes in first, so that the field lies above it.
  centre(searchBG_, kSearchTop);
  centre(searchField_, kSearchTop + centred(kFieldHeight, searchBG_.height()) + 5);
  centre(searchBtn_, kSearchTop + searchBG_.height() + kSearchBtnBelow);
  // The button and the enter key share this. The name is trimmed but not checked, so a listener
  // can get an empty one.
  const auto search = [this] { raise(SearchEvent({.nickname = StringHelper::trim(searchField_.text())})); };
  searchBtn_.onClick(this, search);
  searchField_.listen(InputField::kEnter, this, search);

  add({ground_, friendHeadUI_, speech_});
  friendHeadUI_.listen("ClickReturnBtn", this, [this] { show(View::Home); });
  friendHeadUI_.listen("ClickAddFriendBtn", this, [this] {
    searchField_.setText({});
    show(View::Search);
  });
  relay(friendHeadUI_, {"ClickRefreshFriendListBtn"});
  relay(note_, {ListNoteUI::kTryAgain});
  // Comes last, since it adds the parts that were placed above.
  show(View::Home);
}

// Each change of view goes through here, so that view_ and the parts on the screen agree.
void FriendListInfoPane::show(View view) {
  view_ = view;
  const auto showIf = [this](bool isShown, Sprite& part) { isShown ? add(part) : remove(part); };
  for (TypeBtn& button : typeBtns_) showIf(view == View::Home, button);
  showIf(view == View::List, friendListUI_);
  showIf(view == View::List, note_);
  showIf(view == View::Search, search_);
  // Outside the list the people stand there without speech, as no sentence is given. The list
  // decides about them in showList.
  if (view != View::List) showGround(0);
  switch (view) {
    case View::Home: friendHeadUI_.setTitle("Friend"); return friendHeadUI_.showBtns({FriendHeadUI::Add});
    case View::Search:
      friendHeadUI_.setTitle("Add Friend");
      return friendHeadUI_.showBtns({FriendHeadUI::Return});
    case View::List:
      friendHeadUI_.showBtns({FriendHeadUI::Return, FriendHeadUI::Refresh});
      showList();
      // Opening a list starts it at the top. Updates call showList alone and do not ask for this.
      friendListUI_.scrollTo(0);
  }
}

// Online players first, each group in its order.
void FriendListInfoPane::showList() {
  // In another view the title and the ground belong to that view, so an update must not touch
  // them.
  if (view_ != View::List) return;
  std::vector<FriendEntity> shown;
  std::ranges::copy_if(players_, std::back_inserter(shown),
                       [this](const FriendEntity& player) { return player.relation == relation_; });
  // True counts as greater than false, and stable_sort keeps equal rows in order: A offline, B
  // online, C offline, D online become B, D, A, C.
  std::ranges::stable_sort(shown, std::greater(), &FriendEntity::isOnline);
  friendHeadUI_.setTitle(kTypes[relation_].name, int(shown.size()));
  if (isLoaded_) note_.clear();
  // Until the first answer an empty list means nothing, so the people are hidden and the note has
  // the place. The speech is hidden already, by the view before.
  isLoaded_ ? showGround(shown.size(), kTypes[relation_].empty) : ground_.setVisible(false);
  friendListUI_.replaceAll(std::move(shown));
}

// The bubble needs both no rows and a sentence. The people themselves stay for up to five rows,
// which GroundUI decides.
void FriendListInfoPane::showGround(size_t rows, const QString& whenEmpty) {
  ground_.showBelow(rows);
  speech_.setVisible(rows == 0 && !whenEmpty.isEmpty());
  words_.setText(whenEmpty);
}

void FriendListInfoPane::showLoading() {
  // Once a list has come, a refresh or its failure leaves the old rows on the screen without a
  // note.
  if (!isLoaded_) note_.showLoading();
}

void FriendListInfoPane::showFailure() {
  if (!isLoaded_) note_.showFailure();
}

void FriendListInfoPane::buildFriendListInfo(std::vector<FriendEntity> players) {
  players_ = std::move(players);
  // Drops players with uid 0 and keeps the first of those with the same uid.
  keepOneOfEach(players_);
  // Must be set before showList, which otherwise keeps the note and hides the ground.
  isLoaded_ = true;
  showList();
}

// The old entry is replaced by one at the end, so the player becomes the last of his online or
// offline group.
void FriendListInfoPane::chageFriendInfo(const FriendEntity& player) {
  if (!isLoaded_) return;  // the list will tell
  forget(player.uid);
  players_.push_back(player);
  showList();
}

void FriendListInfoPane::chageRelation(int uid, int relation) {
  const auto player = std::ranges::find(players_, uid, &FriendEntity::uid);
  if (player == players_.end()) return;
  // A copy is needed: chageFriendInfo erases the entry that the iterator points to before it
  // stores the new one. With the relation Stranger he stays in players_ but appears in no list.
  FriendEntity changed = *player;
  changed.relation = relation;
  chageFriendInfo(changed);
}

// Does not redraw; the caller does so after its own change.
void FriendListInfoPane::forget(int uid) {
  std::erase_if(players_, [uid](const FriendEntity& player) { return player.uid == uid; });
}

}  // namespace mirbkillfriend
