#pragma once
#include "friend/FriendHeadUI.h"
#include "friend/FriendInfoItemRenderer.h"
#include "friend/GroundUI.h"
#include "platform/core/TypedEvent.h"
#include "platform/view/InputField.h"
#include "platform/view/List.h"
#include "widgets/CommonBtnUI.h"
#include "widgets/LineUI.h"
#include "widgets/ListNoteUI.h"

namespace mirbkillfriend {

struct SearchFields {
  QString nickname;
};
using SearchEvent = TypedEvent<"SearchEvent", SearchFields>;

// The friends tab: the three kinds of players that the player knows, the list of one kind, or the search for
// anybody. It keeps all of them in one list, each with his relation. Raises SearchEvent,
// "ClickRefreshFriendListBtn" and ListNoteUI::kTryAgain.
class FriendListInfoPane : public Sprite {
 public:
  FriendListInfoPane();
  void showLoading();
  void showFailure();
  void buildFriendListInfo(std::vector<FriendEntity> players);
  void chageFriendInfo(const FriendEntity& player);  // wherever he stood before
  void chageRelation(int uid, int relation);

 private:
  struct TypeBtn : Sprite {
    Picture background{"friend", "FriendListTypeBtnBGPic"}, icon;
    TextField name{{.size = 30}};
  };
  enum class View { Home, List, Search };
  void show(View view);
  void showList();
  void showGround(size_t rows, const QString& whenEmpty = {});
  void forget(int uid);

  std::vector<FriendEntity> players_;
  bool isLoaded_ = false;
  View view_ = View::Home;
  int relation_ = Relation::Friend;  // of the list

  FriendHeadUI friendHeadUI_;
  std::array<TypeBtn, 3> typeBtns_;  // by relation
  List<FriendInfoItemRenderer> friendListUI_;
  GroundUI ground_{friendListUI_};
  ListNoteUI note_;
  Sprite speech_;  // of the people there, about a list with nobody in it
  Picture bubble_{"friend", "FriendSpeechPic"};
  LineUI words_;
  Sprite search_;
  Picture searchBG_{"friend", "SearchFriendInputBGPic"};
  InputField searchField_;
  CommonBtnUI searchBtn_{{.package = "friend", .normal = "BlueBtnBG1Pic"}, "Search"};
};

}  // namespace mirbkillfriend
