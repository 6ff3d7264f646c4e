/*
 * Keeps a box of mails for each account and answers the web requests that page through, read,
 * claim, delete and count them. A handler signs the player in, gets his box from boxOf and works
 * on the mails in place. sendMail is the one way into a box: it hands out the id and puts the
 * newest first. Attachments are strings that clothesAsGoods and giftAsGoods can write and that
 * give takes apart into the account. Boxes live in the world's data and come into being at the
 * first look, even if that look only counts mails.
 */
#include "server/Mails.h"

#include <QDateTime>
#include <algorithm>

#include "server/Achievements.h"
#include "server/Answers.h"
#include "server/Pets.h"
#include "server/Quests.h"
#include "server/Rows.h"
#include "server/Shop.h"
#include "server/Wheel.h"

namespace {

constexpr int kPage = 8;        // mails
constexpr int kWarnedDays = 3;  // before a mail expires

const char* const kStory =
    "Dear neighbour,\n\nyou asked how the village came by its eighteen houses. Sit down, this takes a "
    "while.\n\n"
    "In the beginning there was only the mill. The miller was deaf, which is why nobody ever managed to rob "
    "him: he simply went on milling. Then came two sisters with a cart full of lanterns, and after them a "
    "doctor who had lost his way, a baker who had lost his hat, and a wolf who had lost nothing at all and "
    "looked very pleased about it.\n\n"
    "For a year they lived in peace. One morning the baker did not open. The villagers met at the well and "
    "everybody accused everybody else, quite politely, and in the end they voted. They were wrong. They met "
    "again the next day and were wrong again, though by a smaller margin, and the doctor said that this was "
    "called progress.\n\n"
    "By the time they had found the wolf the rumour of it had travelled up and down the river. People came "
    "to "
    "see the place where one had to keep one's wits about one, and some of them stayed. The eighteenth house "
    "was finished on a moonless night. Nobody saw who moved in.\n\n"
    "So lock your door, count your neighbours in the morning, and never trust a baker without flour on his "
    "sleeves.\n\nYours, from the house beside the well,\nold Tom";

// Oldest first, because sendMail puts each one in front of the others: the last entry ends up at
// the top of page one. Seven are already read; of the other thirteen, eleven have goods to claim.
const std::vector<Mail>& firstMails() {
  static const std::vector<Mail> mails{
      {"Village", "Spring fair", "The fair is over and the stalls are gone. Thank you for coming!", "", 2,
       "2026-12-01 18:00:00", true},
      {"Rosalie", "Thanks", "That was a close vote last night. I owe you one.", "", 20, "2026-12-02 21:14:00",
       true},
      {"Village", "Score", "For your patience while the well was being cleaned.", "4_50", 25,
       "2026-12-03 09:30:00", true, true},
      {"Mira", "Rematch?", "Table 5, tonight at nine. Bring the doctor.", "", 26, "2026-12-04 16:45:00",
       true},
      {"Auction", "You were outbid", "Your diamonds are back.", "0_120", 28, "2026-12-06 12:00:00", true,
       true},
      {"Village", "A quiet night", "Nobody was killed last night. Please stay alert.", "", 28,
       "2026-12-07 07:00:00", true},
      {"Kai", "Hat", "Did I leave my hat at your place?", "", 29, "2026-12-08 10:20:00", true},
      {"Village", "Lucky wheel", "One turn is on us.", "9_1_2_Wheel Token", 30, "2026-12-10 08:00:00"},
      {"Village", "Egg machine", "Put it in, pull the lever, hope for the best.", "8_1_1_Copper Token", 30,
       "2026-12-11 08:00:00"},
      {"Pet shop", "It moved!", "This one has been knocking all night. Please take it home.",
       "7_1_1_1_Devil Ovum_0_1", 30, "2026-12-12 11:11:00"},
      {"Pet shop", "Soap", "For the bath that nobody wants to take.", "6_15_2_4_Soap_0_5", 30,
       "2026-12-12 11:12:00"},
      {"Arena", "Your ticket", "The competition begins at six.", "5_1_5_Silver Ticket_2", 30,
       "2026-12-13 19:00:00"},
      {"Village", "Well played", "Points for the best last words of the week.", "4_25", 30,
       "2026-12-14 20:00:00"},
      {"Rosalie", "For you", "Let it off when we win.", "3_11_0_Rainbow_3_2_2", 30, "2026-12-15 15:30:00"},
      {"Tailor", "Try it on", "Bring it back in a week, or buy it.", "2_7_0_Moonlight Dress_12_UpperCos_4",
       30, "2026-12-16 13:00:00"},
      {"Old Tom", "The eighteen houses", kStory, "", 30, "2026-12-17 22:05:00"},
      {"Village", "Gold", "Your share of the harvest.", "1_1500", 30, "2026-12-18 09:00:00"},
      {"Village", "Winter gift", "From all of us: something warm, something shiny.", "0_30;1_500;4_10", 30,
       "2026-12-19 09:00:00"},
      {"Village", "Last call", "We keep this only until tomorrow night.", "0_20", 1, "2026-12-20 09:00:00"},
      {"Village of Eighteen", "Welcome back, Lena", "The lanterns are lit. A place at the table is yours.",
       "", 30, "2026-12-21 18:00:00"},
  };
  return mails;
}

// Ids are counted across all boxes, so no two mails share one. The map leaves a box in its place
// while others are added, so references to boxes last.
struct MailBoxes {
  std::map<int, std::vector<Mail>> mails;  // by uid, the newest first
  int lastId = 0;
};

// Lena has had her box for a while; all others begin with an empty one.
std::vector<Mail>& boxOf(World& world, const Account& account) {
  MailBoxes& boxes = world.data<MailBoxes>();
  // The box is in the map before the first mails go in. sendMail calls boxOf again, finds the box
  // no longer new and just adds to it; otherwise the two would call each other for ever.
  const auto [box, isNew] = boxes.mails.try_emplace(account.uid);
  if (isNew && account.userName == "lena")
    for (const Mail& mail : firstMails()) sendMail(world, account, mail);
  return box->second;
}

QString written(const Mail& mail) {
  return elements({{"id", mail.id},
                   {"senduid", 0},
                   {"sendusername", mail.sender},
                   {"title", mail.title},
                   {"content", mail.text},
                   {"statusflag", int(mail.isRead)},
                   {"goodsinfo", mail.goods},
                   {"havegoodsflag", int(mail.isWaiting())},
                   {"remaindate", mail.daysLeft},
                   {"createtime", mail.sent}});
}

// The counts cover the whole box, the records one page. noReadMailCount carries the number of
// mails about to expire, read ones included, and only when the client opens its box. With Lena's
// first mails that is 2: one has two days left, one a single day.
QString page(const std::vector<Mail>& box, int number, bool isOpening) {
  const Page page(qsizetype(box.size()), kPage, number);
  QString mails;
  for (int i = page.begin; i < page.end; ++i) mails += element("oneMail", written(box[i]));
  const auto expiring =
      std::ranges::count_if(box, [](const Mail& mail) { return mail.daysLeft <= kWarnedDays; });
  return element("MailInfo", elements({{"taotalCount", box.size()},
                                       {"pageCount", page.count},
                                       {"haveGoodsMailCount", std::ranges::count_if(box, &Mail::isWaiting)},
                                       {"noReadMailCount", isOpening ? expiring : 0},
                                       {"currentPage", std::min(page.number, page.count)}}) +
                                 element("allMail", mails));
}

WebAnswer refused() { return element("r", elements({{"flg", 0}, {"message", kWrongPassword}})); }

WebAnswer showPage(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refused();
  return element("r", page(boxOf(world, *account), request["c"].toInt(), request["d"] == "1"));
}

// Text that is no number becomes 0, and ids start at 1, so it finds nothing. The pointer leads
// into the vector: adding a mail to the box or erasing one makes it invalid.
Mail* find(std::vector<Mail>& box, const QString& id) {
  const auto found = std::ranges::find(box, id.toInt(), &Mail::id);
  return found == box.end() ? nullptr : &*found;
}

WebAnswer read(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refused();
  if (Mail* const mail = find(boxOf(world, *account), request["c"])) mail->isRead = true;
  return element("r", elements({{"flg", 1}}));
}

// The caller checks isWaiting first, as goods would be paid again otherwise. Marking the mail as
// read too lets deleteRead remove it afterwards.
void claim(World& world, Account& account, Mail& mail) {
  give(world, account, mail.goods);
  mail.isClaimed = mail.isRead = true;
}

// What a claim has brought, under the name that the answer has for the game.
QString results(World& world, const Account& account, const char* game) {
  // The totals are read here, so this has to come after claim. It also calls countDeed, once for a
  // request, however many mails that covered.
  return elements({{game, "MirbKillText"},
                   {"totlemoney", account.diamonds},
                   {"totlesilver", account.gold},
                   {"completeNewAchievement", newAchievements(world, account)},
                   {"completeNewTask", countDeed(world, account, Deed::OpenMail)}});
}

WebAnswer claimOne(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refused();
  std::vector<Mail>& box = boxOf(world, *account);
  Mail* const mail = find(box, request["c"]);
  // A second request for the same mail ends here, because claim has set isClaimed. The answer
  // repeats the id as it was sent, since there may be no mail.
  if (!mail || !mail->isWaiting())
    return element(
        "r", elements({{"flg", 0}, {"message", "Attachment received before."}, {"mailid", request["c"]}}));
  claim(world, *account, *mail);
  return element("r", elements({{"flg", 1}, {"message", "Attachment received."}, {"mailid", mail->id}}) +
                          results(world, *account, "goodsGame"));
}

// Here message is 0 for success and 1 for a failed sign-in. Take the ids 8,99,16, where 8 waits,
// 99 is unknown and 16 has no goods: 8 pays out, 99 is skipped, 16 is merely marked as read, and 8
// and 16 get a record. An id given twice pays once.
WebAnswer claimSeveral(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return element("r", elements({{"message", 1}}));
  std::vector<Mail>& box = boxOf(world, *account);
  QString records;
  for (const QString& id : request["c"].split(',')) {
    Mail* const mail = find(box, id);
    if (!mail) continue;
    if (mail->isWaiting()) claim(world, *account, *mail);
    mail->isRead = true;
    records += element("mailrecords", elements({{"getFlag", 1}, {"mailid", id}}));
  }
  return element("r", elements({{"message", 0}}) + results(world, *account, "gameid") + records);
}

// What still waits to be claimed stays.
WebAnswer deleteRead(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refused();
  std::vector<Mail>& box = boxOf(world, *account);
  const auto count = std::erase_if(box, [](const Mail& mail) { return mail.isRead && !mail.isWaiting(); });
  return element(
      "r", elements({{"flg", 1}, {"message", QString("Deleted: %1").arg(count)}}) + page(box, 1, false));
}

WebAnswer countUnread(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  return element(
      "root", element("mail", elements({{"message", account ? "" : kWrongPassword},
                                        {"notReadMailCount", account ? unreadMails(world, *account) : 0}})));
}

const WebAnswers kAnswers{
    {"/web/MirbKillGame/GetNewMirbMail.do", countUnread},
    {"/web/MirbKillGame/GetMirbMailByPage.do", showPage},
    {"/web/MirbKillGame/ReadMirbMail.do", read},
    {"/web/MirbKillGame/GetMirbMailGoods.do", claimOne},
    {"/web/MirbKillGame/GetMirbMoreMailGoods.do", claimSeveral},
    {"/web/MirbKillGame/DeleteMirbReadMail.do", deleteRead},
};

}  // namespace

// In 2_7_0_Moonlight Dress_12_UpperCos_4 the 7 is the days and the 12 the colour. give finds the
// parts by position, so no value may contain an underscore or a semicolon.
QString clothesAsGoods(const QStringList& row, int days) {
  const auto value = [&row](const char* column) { return Rows::of("clothingInfo").value(row, column); };
  return QString("2_%1_0_%2_%3_%4_%5")
      .arg(days)
      .arg(value("name"), value("initcolor"), value("type"), value("number"));
}

// With the name Rainbow, type 2 and number 2, three of gift 11 become 3_11_0_Rainbow_3_2_2. The
// count has to stand in the fifth place, where give looks for it.
QString giftAsGoods(int id, int count) {
  const Rows& gifts = Rows::of("giftInfo");
  return QString("3_%1_0_%2_%3_%4_%5")
      .arg(id)
      .arg(gifts.value(id, "name"))
      .arg(count)
      .arg(gifts.value(id, "type"), gifts.value(id, "number"));
}

// Compares whole goods and not pieces of text: 0_20 is not found in 0_200, but 1_500 is found in
// 0_30;1_500;4_10. What has been claimed no longer counts.
bool waitsInMail(World& world, const Account& account, const QString& good) {
  return std::ranges::any_of(boxOf(world, account), [&good](const Mail& mail) {
    return mail.isWaiting() && mail.goods.split(';').contains(good);
  });
}

// The first field is the kind, which decides where the number stands. 0_30;1_500;4_10 adds 30
// diamonds, 500 gold and 10 points; 5_1_5_Silver Ticket_2 adds two silver tickets, by the 5 in its
// third field and the 2 in its fifth. A missing or unreadable number counts as 0, and empty goods
// do nothing.
void give(World& world, Account& account, const QString& goods) {
  for (const QString& item : goods.split(';', Qt::SkipEmptyParts)) {
    const QStringList fields = item.split('_');
    const int amount = fields.value(1).toInt(), count = fields.value(4).toInt();
    if (fields[0] == "0") account.diamonds += amount;
    if (fields[0] == "1") account.gold += amount;
    if (fields[0] == "2")
      giveClothes(world, account, fields.value(5), fields.value(6), fields.value(4), amount);
    if (fields[0] == "3") account.props[amount] += count;  // here the first is the gift's id
    if (fields[0] == "4") account.score += amount;
    if (fields[0] == "5") (fields.value(2) == "5" ? account.silverTickets : account.goldTickets) += count;
    if (fields[0] == "8") account.eggTokens[amount] += fields.value(2).toInt();
    if (fields[0] == "9") spinsOf(world, account) += fields.value(2).toInt();
    // Gets each item, whatever its kind; 6 and 7, which the pet shop's mails carry, have no branch
    // above.
    takePetGoods(world, account, item);
  }
}

// boxOf comes before the id is drawn, so if this call creates Lena's box, her first mails get the
// lower ids and stay below the new one. Inserting in front shifts the others, so pointers to mails
// don't outlast it.
void sendMail(World& world, const Account& account, Mail mail) {
  std::vector<Mail>& box = boxOf(world, account);
  mail.id = ++world.data<MailBoxes>().lastId;
  if (mail.sent.isEmpty()) mail.sent = writtenTime();
  box.insert(box.begin(), std::move(mail));
}

// Call it after sendMail, or the count misses the new mail. Without a connection nothing is sent,
// and the mail simply waits in the box.
void announceMail(World& world, const Account& account) {
  for (Visitor* const visitor : world.connections(account.uid, World::OnCommon))
    visitor->send("HaveNewMail", {{"count", unreadMails(world, account)}});
}

int unreadMails(World& world, const Account& account) {
  return int(std::ranges::count(boxOf(world, account), false, &Mail::isRead));
}
