#pragma once
#include <QSet>

#include "platform/core/Xml.h"

namespace mirbkillfriend {

// What another player is to the signed-in one.
struct Relation {
  static constexpr int Stranger = -1, Friend = 0, Follower = 1, Blocked = 2;
  static QString name(int relation);
};

// Where a player is, from "<game type>_<server>_<table>". Servers are called districts.
struct Location {
  explicit Location(const QString& locate);
  QString text() const;

  bool isEmpty, isThisGame;
  int district, table;  // 0: none; the hall
};

struct FriendEntity {
  static FriendEntity of(const XmlNode& friendInfo);

  int uid = 0;
  QString username, picUrl;
  bool isOnline = false, isMale = true;
  QString locate;
  int relation = Relation::Stranger;
};

// One player as a search finds him.
struct PlayerInfo : FriendEntity {
  static PlayerInfo of(const XmlNode& answer);

  QString score, charm, known;
  bool isMyself = false;
};

// A row of the list of conversations.
struct Conversation {
  static Conversation of(const XmlNode& chat);

  int uid = 0;
  QString username, picUrl;
  int notReadCount = 0;
  int senduid = 0;  // of the last line
  QString content, createtime;
};

// Servers may repeat a player or name none.
template <class Row>
void keepOneOfEach(std::vector<Row>& rows) {
  QSet<int> known{0};
  std::erase_if(rows, [&](const Row& row) {
    const auto count = known.size();
    known.insert(row.uid);
    return known.size() == count;
  });
}

}  // namespace mirbkillfriend
