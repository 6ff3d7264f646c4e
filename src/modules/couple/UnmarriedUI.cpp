/*
 * Turns a record of the singles board into a NoticeEntity and shows it in a cell. show() stores
 * the notice, and the buttons read it when clicked, so a cell that is given another notice acts
 * for the new one. The cell carries nothing out itself: it raises events for its owner.
 */
#include "couple/UnmarriedUI.h"

#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "rules/util/CommonMethod.h"

namespace couple {

namespace {
constexpr QPointF kAuthor(12, 12), kSex(236, 24), kTime(276, 24), kWords(236, 84), kDelete(496, 14);
constexpr double kWordsWidth = 390, kWordsHeight = 226, kTimeWidth = 200;
constexpr double kButtonsY = 340, kMakeFriendsX = 236, kSeeX = 436;
}  // namespace

// Only "1" makes a girl. Any other value, also an absent one, is shown with the boy's icon.
NoticeEntity NoticeEntity::of(const XmlNode& record) {
  return {.recordid = record.text("recordid"),
          .uid = CommonMethod::wholeNumber(record.text("uid")),
          .nickname = record.text("nickname"),
          .isGirl = record.text("sex") == "1",
          .figure = record.text("figure"),
          .words = record.text("words"),
          .starttime = record.text("starttime")};
}

UnmarriedUI::UnmarriedUI()
    : words_({.size = 28, .lineSpacing = 4, .isOwn = true}, kWordsWidth, kWordsHeight),
      time_({.size = 24, .color = QColor(0xCCCCCC)}, kTimeWidth),
      makeFriends_({"couple", "MakeFriendsNormalBtn"}),
      see_({"couple", "SeeNormalBtn"}),
      delete_({"couple", "GmDeleteNormalBtnPic"}) {
  arrange({{background_, {}},
           {author_, kAuthor},
           {sex_, kSex},
           {time_, kTime},
           {words_, kWords},
           {makeFriends_, {kMakeFriendsX, kButtonsY}},
           {delete_, kDelete},
           {see_, {kSeeX, kButtonsY}}});
  setTakesTouches(false);
  for (Sprite* part : Sprites{&background_, &sex_, &words_}) part->ignoreTouches();

  // The three buttons name their target differently: this one by nickname, the card by uid and the
  // deletion by recordid.
  makeFriends_.onClick(
      this, [this] { raise(AddFriendsForChatEvent({.nickName = notice_.nickname, .action = "AddFriend"})); });
  see_.onClick(this, [this] { raise(ShowPersonalInfoDiaEvent({.uid = notice_.uid})); });
  delete_.onClick(this, [this] { raise(GmDeleteEvent({.recordid = notice_.recordid})); });
  relay(author_, {"ShowPersonalInfoDiaEvent"});
}

void UnmarriedUI::show(const NoticeEntity& notice) {
  notice_ = notice;
  author_.show(notice.uid, notice.nickname, notice.figure);
  sex_.show("couple", notice.isGirl ? "GirlIcon" : "BoyIcon");
  time_.setText(notice.starttime);
  words_.setText(notice.words);
  // Decided anew for each notice shown. A change of the flag in between takes effect at the next
  // show().
  delete_.setVisible(PublicCommonEntity::myUserEntity->gmFlg == "1");
}

}  // namespace couple
