#pragma once
// What the servers give away, as they write it: "0_20;1_500;" is 20 diamonds and 500 gold. Prizes come with
// mails, check-ins, awards and chests.
#include <QList>
#include <QString>

struct Prize {
  enum Kind {
    None = -1,  // unknown to this version
    Diamonds,
    Gold,
    Clothing,
    GameProp,
    Score,
    CompetitionProp,
    PetProp,
    PetEgg,
    EggTokens,
    WheelTokens
  };

  static Prize of(const QString& item);             // one of them: "0_20"
  static QList<Prize> listOf(const QString& text);  // in their order, without empty ones

  QString text() const;  // "20 Diamonds"; "" for an unknown kind

  Kind kind = None;
  QString count, name;  // as they came; "" for what this kind does not have
  QString days;         // that clothing is lent for; "-1": for ever
  // Among the pictures of its kind: "<type>_<number>", and the colour of clothing. Competition props and
  // tokens have their sort alone.
  QString picture, color;
};
