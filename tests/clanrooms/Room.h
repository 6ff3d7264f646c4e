/*
 * Puts one room engine on a stage under a clock moved by hand, with started servers and a player
 * filled in from a server account. Tests feed the room with say, touch it with press and touch,
 * and read its wishes from heard, which the listeners fill and taken empties. RestRoom and Chamber
 * build on this and start the engine in their own constructors, when the listeners are already in
 * place.
 */
#pragma once
// A player in one of his clan's rooms, over the pop-up layer. What the common server says is spoken by hand;
// the web and the content server are the stand-ins.
#include "Finger.h"
#include "family/Events.h"
#include "family/engine/MemberRestRoomEngine.h"
#include "family/engine/PresidentRoomEngine.h"
#include "family/socketdata/XmlDataHelper.h"
#include "family/util/Constant.h"
#include "find.h"
#include "loopback.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "server/Clans.h"
#include "server/Servers.h"
#include "testing.h"
#include "text/ui/popup/GameLobbyPopPane.h"

template <class Engine>
struct Room : testing::Test {
  Room() {
    // A constructor cannot use the ASSERT macros, since they return, so a failed start is only
    // recorded and the set-up goes on.
    EXPECT_EQ(servers.start(), "");
    ::PublicCommonEntity::myUserEntity = &player;
    player.url = servers.world.webUrl;
    player.cdnUrl = ApplicationConst::CDN_URL = servers.world.contentUrl;
    signIn("victor", "moonlight2");
    stage.root.add(room);
    stage.root.add(layer);
    // Recorded by bare name. The copied pointers outlive the loop because they point to string
    // literals.
    for (const char* type :
         {"PlayerStandUpEvent", "ExitMemberRestRoomEvent", "ExitPresidentRoomEvent", "ReturnToLobbyEvent",
          "ClickBuyVipBtnEvent", "MoneyNotEnoughEvent", "ClickFamilyBankBtnEvent", "ShowFamilyListUIEvent"})
      room.listen(type, &player, [this, type] { heard << type; });
    room.listen(&player, [this](const family::SendChatEvent& line) {
      heard << QString("%1: %2").arg(line.uiType).arg(line.chatStr);
      if (takesLines) room.clearChatInputUI();
    });
    // Joined as deed, chair, uid and gift: "PresentGift 2 51 48" is gift 48 for uid 51 on chair 2.
    room.listen(&player, [this](const family::ClickRenWuEvent& touch) {
      heard << QString("%1 %2 %3 %4")
                   .arg(touch.operateName)
                   .arg(touch.choseChairId)
                   .arg(touch.uid)
                   .arg(touch.giftId);
    });
    room.listen(&player, [this](const family::PlayOneExpressionEvent& choice) {
      heard << QString("expression %1").arg(choice.expressionId);
    });
    room.listen(&player,
                [this](const family::UpdateFamilyInfoEvent& member) { heard << "joined " + member.uidStr; });
  }
  // Sends nothing, only copies the account into player. The name must exist in the world, for the
  // pointer is used unchecked.
  void signIn(const QString& name, const QString& password) {
    const Account& account = *servers.world.account(name);
    player.username = name;
    player.pwd = password;
    player.uid = account.uid;
    player.nickname = account.nickname;
    player.money = account.diamonds;
    player.silver = account.gold;
    player.vipLevel = "0";
    player.vipDays = QString::number(account.vipDays);
  }

  // Puts "7" before the given values, so tests list only what follows it. A message the room does
  // not handle fails the test.
  void say(const QString& type, const QStringList& values) {
    const ServerMessage message = family::XmlDataHelper::types().message(type, QStringList("7") + values);
    ASSERT_TRUE(room.handle(message)) << qPrintable(type);
  }
  // record(51, "Ann") gives "51;Tag;Ann;Title;;0;100". The arg with two strings fills %2 and %3 at
  // once, which leaves %4 for vip.
  static QString record(int uid, const QString& nickname, int vip = 0, const QString& figure = {}) {
    return QString("%1;Tag;%2;Title;%3;%4;100").arg(uid).arg(nickname, figure).arg(vip);
  }

  bool sees(const QString& text) { return findText(stage.root, text); }
  Picture* picture(const QString& name) { return findPicture(stage.root, name); }
  void press(const QString& name) {
    ASSERT_TRUE(picture(name)) << qPrintable(name);
    tap(*picture(name)->parent());
  }
  void touch(QPointF place) {
    stage.fingerDown(0, place);
    stage.fingerUp(0, place, false);
  }
  // Clears the message away afterwards, so that a later check for the same words cannot be met by
  // this one.
  void expectMessage(const QString& text) {
    EXPECT_TRUE(waitFor([&] { return sees(text); })) << qPrintable(text);
    clock.advance(5000);  // until it has left
    ::PublicCommonUICollection::closeCommonPromptForm();
  }
  void load() {  // pictures and figures
    for (int i = 0; i < 15; ++i) {
      settle();
      clock.advance(1);
    }
  }
  QStringList taken() { return std::exchange(heard, {}); }

  // Destroyed in reverse order: the room goes before the clan it was given, then the layer, the
  // player, the stage, the servers and the clock.
  Clock::ByHand clock;
  Servers servers;
  Stage stage{{720, 1280}};
  UserEntity player;
  GameLobbyPopPane layer;
  family::FamilyEntity clan;
  Engine room{clan};
  QStringList heard;
  // Clearing the input is how the room learns that its line was taken. With false the line counts
  // as refused.
  bool takesLines = true;
};

struct RestRoom : Room<family::MemberRestRoomEngine> {
  RestRoom() { room.startRoomEngine(); }

  // Names only the taken chairs. The others become empty entries, so the message has 18 of them.
  void seats(const QMap<int, QString>& taken) {
    QStringList list;
    for (int chair = 0; chair < 18; ++chair) list += taken.value(chair);
    say("AllRestRoomSeatInfo", {list.join(':')});
  }
  static QPointF placeOf(int chair) { return family::Constant::MEMBER_REST_ROOM_RENWU_LOCAL[chair]; }
  // Recognises an offered seat by its build: visible, with a Clip in it and exactly one child.
  int offeredSeats() {
    int count = 0;
    for (Sprite* part : findPart<family::MemberRestRoomPane>(room)->children())
      for (Sprite* child : part->children())
        count += child->isVisible() && findPart<Clip>(*child) && child->children().size() == 1;
    return count;
  }
  QString shownName(const QString& nickname) {
    const TextField* const name = findText(room, nickname);
    return name ? name->style().color.name() : QString();
  }
};

struct Chamber : Room<family::PresidentRoomEngine> {
  // The clan is filled before the engine starts, so the room opens with a leader's rights and the
  // server's notice.
  Chamber() {
    const ::Clan& mine = *clanOf(servers.world, player.uid);
    clan.familyId = mine.id;
    clan.familyPosition = family::Constant::FAMILY_POSITION_HUIZHANG;
    clan.familyNotice = mine.notice;
    room.startRoomEngine();
  }
  ::Clan& mine() { return *clanOf(servers.world, player.uid); }
};
