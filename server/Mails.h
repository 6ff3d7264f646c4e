#pragma once
// The players' mail boxes. Whatever a feature gives to a player who is not there to take it arrives here.
#include "server/World.h"

struct Mail {
  QString sender, title, text;
  QString goods;  // "0_20;1_500"; empty when nothing is attached
  int daysLeft = 30;
  QString sent;  // now when empty
  bool isRead = false, isClaimed = false;
  int id = 0;  // given by the box

  bool isWaiting() const { return !goods.isEmpty() && !isClaimed; }
};

// Goods as mails write them: a row of the clothing catalogue, for so many days or for ever; a gift.
QString clothesAsGoods(const QStringList& row, int days = -1);
QString giftAsGoods(int id, int count);

// Goods, spelled as in mails, straight into the account.
void give(World& world, Account& account, const QString& goods);
bool waitsInMail(World& world, const Account& account, const QString& good);  // one good
void sendMail(World& world, const Account& account, Mail mail);
// Of one that came by itself. What a player's own requests bring, his client knows by their answers.
void announceMail(World& world, const Account& account);
int unreadMails(World& world, const Account& account);
