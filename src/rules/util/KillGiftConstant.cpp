#include "rules/util/KillGiftConstant.h"

#include <algorithm>

#include "rules/util/KillGameConst.h"

namespace {
// clang-format off
const QList<GiftInfo> kGifts = {
    // The numbers: type, number; for families; price type, price; fame, charisma, intimacy, diamonds for the
    // receiver; hours of effect; whether it can be bought and used at once; discount.
    {67, "Love Ruby",      3,  3, 0, 0, 1000,    0,    0,   0,   0, 0, 1, 1},
    {10, "Horror",         2,  1, 0, 0,    3,    0,    0,   0,   0, 0, 1},
    {11, "Rainbow",        2,  2, 0, 0,    3,    0,    0,   0,   0, 0, 1},
    {12, "Fun",            2,  3, 0, 0,    3,    0,    0,   0,   0, 0, 1},
    {14, "Love",           2,  5, 0, 0,    5,    0,    0,   0,   0, 0, 1},
    {13, "Rage",           2,  4, 0, 1, 1000,    0,    0,   0,   0, 0, 1},
    {15, "Health Potion",  3,  1, 0, 0,   50,    0,    0,   0,   0, 5, 1},
    { 9, "Zombie Card",    1,  9, 0, 0,   30,    0,    0,   0,   0, 0, 0},
    { 3, "Sniper Card",    1,  4, 0, 0,   24,    0,    0,   0,   0, 0, 0},
    { 1, "Hunter Card",    1,  2, 0, 0,    6,    0,    0,   0,   0, 0, 0},
    { 2, "Wolf Card",      1,  1, 0, 0,    6,    0,    0,   0,   0, 0, 0},
    { 4, "Doctor Card",    1,  3, 0, 0,   24,    0,    0,   0,   0, 0, 0},
    { 7, "Cowboy Card",    1,  7, 0, 0,   30,    0,    0,   0,   0, 0, 0},
    { 5, "Agent Card",     1,  5, 0, 0,   30,    0,    0,   0,   0, 0, 0},
    { 6, "Terrorist Card", 1,  6, 0, 0,   30,    0,    0,   0,   0, 0, 0},
    { 8, "Kidnapper Card", 1,  8, 0, 0,   30,    0,    0,   0,   0, 0, 0},
    {16, "Resurrection",   3,  2, 0, 0,  120,    0,    0,   0,   0, 0, 1},
    {19, "Red Rose",       4,  3, 0, 0,    4,   15,   15,   0,   1, 0, 1},
    {18, "White Rose",     4,  2, 0, 0,    3,   15,   15,   0,   0, 0, 1},
    {71, "Lollipop",       4,  5, 0, 0,    3,   15,   15,   0,   0, 0, 1},
    {17, "Yellow Flower",  4,  1, 0, 1,  200,    0,    0,   0,   0, 0, 1},
    {70, "Turkey",         7, 38, 0, 0,  100,  500,  500,   0,  50, 0, 1},
    {62, "Cash",           4,  4, 0, 0,   20,  100,  100,   0,  10, 0, 1},
    {72, "Pile of Cash",   4,  6, 0, 0,  200, 1000, 1000,   0, 100, 0, 1},
    {63, "Cash God",       7, 35, 0, 0,  198,  990,  990,   0,  99, 0, 1},
    {64, "Chest",          7, 36, 0, 0,  888, 4440, 4440,   0, 444, 0, 1},
    {20, "Seal",           5,  3, 0, 0,   20,  100,  -30,   0,   0, 1, 1},
    {23, "Dagger",         5,  1, 0, 0,   20,  100,  -30,   0,   0, 1, 1},
    {68, "Dagger x3",      5,  5, 0, 0,  100,  500, -150,   0,   0, 3, 1},
    {69, "Eight Blades",   5,  6, 0, 0,  200, 1000, -300,   0,   0, 8, 1},
    {22, "Laser Gun",      5,  4, 0, 0,   20,  100,  -30,   0,   0, 1, 1},
    {21, "Missile",        5,  2, 0, 0,   20,  100,  -30,   0,   0, 1, 1},
    {26, "Donkey",         6,  2, 0, 0,   10,   50,  -15,   0,   0, 0, 1},
    {24, "Lightning",      6,  1, 0, 0,   10,   50,  -15,   0,   0, 0, 1},
    {25, "Poopie",         6,  3, 0, 0,   10,   50,  -15,   0,   0, 0, 1},
    {60, "Couple Ring",    8,  1, 0, 0,  198, 1314, 1314, 198,  40, 0, 1, 1},
    {61, "Cupid Arrow",    7, 34, 0, 0,   30,    0,  200,  50,   0, 0, 1},
    {27, "Love Cake",      7,  1, 0, 0,  100,  500,  500, 100,  20, 0, 1},
    {28, "Choco Cake",     7,  2, 0, 0,   60,  300,  300,  60,  12, 0, 1},
    {29, "Chocolate",      7,  3, 0, 0,   20,  100,  100,  20,   4, 0, 1},
    {33, "Blue Roses",     7,  7, 0, 0,  500, 2500, 2500, 500, 200, 0, 1},
    {34, "Red Roses",      7,  8, 0, 0,  200, 1000, 1000, 200,  50, 0, 1},
    {35, "Pink Roses",     7,  9, 0, 0,  100,  500,  500, 100,  20, 0, 1},
    {30, "Bunny",          7,  4, 0, 0,  100,  500,  500, 100,  20, 0, 1},
    {31, "Baby Panda",     7,  5, 0, 0,   60,  300,  300,  60,  12, 0, 1},
    {32, "Teddy Bear",     7,  6, 0, 0,   20,  100,  100,  20,   4, 0, 1},
    {73, "Cannon Cracker", 7, 39, 0, 0,   15,   75,   75,   0,   0, 0, 1},
    {36, "Fizzy Pop",      7, 10, 1, 1,  100,    1,    1,   0,   0, 0, 1},
    {37, "Pearl Milk Tea", 7, 11, 1, 1,  100,    1,    1,   0,   0, 0, 1},
    {38, "Milk",           7, 12, 1, 1,  200,    2,    2,   0,   0, 0, 1},
    {39, "Cappuccino",     7, 13, 1, 1,  200,    2,    2,   0,   0, 0, 1},
    {40, "Orange Juice",   7, 14, 1, 1,  500,    5,    5,   0,   0, 0, 1},
    {41, "Energy Drink",   7, 15, 1, 1,  500,    5,    5,   0,   0, 0, 1},
    {42, "Lemon Tea",      7, 16, 1, 0,   10,   50,   50,   0,   3, 0, 1},
    {43, "Hot Coffee",     7, 17, 1, 0,   10,   50,   50,   0,   3, 0, 1},
    {44, "Fruit Punch",    7, 18, 1, 0,   10,   50,   50,   0,   3, 0, 1},
    {45, "Beer",           7, 19, 1, 0,   10,   50,   50,   0,   3, 0, 1},
    {46, "Grape-wine",     7, 20, 1, 0,   20,  100,  100,   0,   6, 0, 1},
    {47, "Champagne",      7, 21, 1, 0,   20,  100,  100,   0,   6, 0, 1},
    {48, "Apple",          7, 22, 1, 1,  100,    1,    1,   0,   0, 0, 1},
    {49, "Watermelon",     7, 23, 1, 1,  100,    1,    1,   0,   0, 0, 1},
    {50, "Chocolate",      7, 24, 1, 1,  200,    2,    2,   0,   0, 0, 1},
    {51, "Sausage",        7, 25, 1, 1,  200,    2,    2,   0,   0, 0, 1},
    {52, "Cupcake",        7, 26, 1, 1,  500,    5,    5,   0,   0, 0, 1},
    {53, "Hotdog",         7, 27, 1, 1,  500,    5,    5,   0,   0, 0, 1},
    {54, "Hamburger",      7, 28, 1, 0,   10,   50,   50,   0,   3, 0, 1},
    {55, "Pizza",          7, 29, 1, 0,   10,   50,   50,   0,   3, 0, 1},
    {56, "Donut",          7, 30, 1, 0,   10,   50,   50,   0,   3, 0, 1},
    {57, "Drumstick",      7, 31, 1, 0,   10,   50,   50,   0,   3, 0, 1},
    {58, "Sushi",          7, 32, 1, 0,   20,  100,  100,   0,   6, 0, 1},
    {59, "Ice Cream",      7, 33, 1, 0,   20,  100,  100,   0,   6, 0, 1},
};

const std::pair<QList<int>, const char*> kNotes[] = {
    {{67},
     "Charisma will become 0 after use (It doesn't work when Charisma is positive, please use cautiously)"},
    {{10, 11, 12, 14, 13},
     "Let off fireworks in waiting room or game room"},
    {{15},
     "It will be deducted props effect for 5 hours after use and will increase the invincible status for 5 "
     "hours when be used in normal state, the upper limit of 48 hours."},
    {{9},
     "More likely to become a zombie in the next game after using it.If invalidly,it will be returned."},
    {{3},
     "More likely to become a sniper after using it.If use invalidly, it will be returned to players."},
    {{1},
     "More likely to become a hunter after using it.If use invalidly,it will be returned to players."},
    {{2},
     "More likely to become a werewolf after using it.If use invalidly,it will be returned to players."},
    {{4},
     "More likely to become a doctor after using it.If use invalidly,it will be returned to players."},
    {{7},
     "More likely to become a cowboy in the next game after using it.If invalidly,it will be returned."},
    {{5},
     "More likely to become an agent in the next game after using it.If invalidly,it will be returned."},
    {{6},
     "More likely to become a terrorist in the next game after using it.If invalidly,it will be returned."},
    {{8},
     "More likely to become a kidnapper in the next game after using it.If invalidly,it will be returned."},
    {{16},
     "Scores will become any number of 1-300 after use(It doesn't work when scores is positive, please use "
     "cautiously)"},
    {{19},
     "It will be given away to players in the waiting room or game room.(own fame + 15, the other's "
     "charisma + 15,receiver's diamond + 1)"},
    {{18, 71},
     "It will be given away to players in the waiting room or game room.(own fame + 15, the other's "
     "charisma + 15)"},
    {{17},
     "It will be given away to players in the waiting room or game room."},
    {{70},
     "It will be given away to players in the waiting room or game room. (own fame + 500, the other's "
     "charisma + 500, receiver's diamond + 50)"},
    {{62},
     "It will be given away to players in the waiting room or game room. own fame + 100, the other's "
     "charisma + 100, receiver's diamond + 10"},
    {{72},
     "It will be given away to players in the waiting room or game room. own fame + 1000, the other's "
     "charisma + 1000, receiver's diamond + 100"},
    {{63},
     "It will be given away to players in the waiting room or game room. own fame + 990, the other's "
     "charisma + 990, receiver's diamond + 99"},
    {{64},
     "It will be given away to players in the waiting room or game room. own fame + 4440, the other's "
     "charisma + 4440, receiver's diamond + 444"},
    {{20, 23, 22, 21},
     "Against the specified players in the game. It will increase 1 hour's effect after each use, up to 48 "
     "hours. own fame + 100, the other's charisma - 30"},
    {{68},
     "Against the specified players in the game.It will increase 3 hours' effect after each use,up to 48 "
     "hours.(own fame + 500, the other's charisma - 150)"},
    {{69},
     "Against the specified players in the game.It will increase 8 hours' effect after each use,up to 48 "
     "hours.(own fame + 1000, the other's charisma - 300)"},
    {{26},
     "Make specified players become donkeys in the game. Lift when players die or after the match and can "
     "not be used after the death. own fame + 50, the other's charisma - 15"},
    {{24},
     "It can beckon lightning in the game and shock specified game player.Lift when players die or after "
     "the match and can not be used after the death. own fame + 50, the other's charisma - 15"},
    {{25},
     "Make specified players become poo in the game. Lift when players die or after the match and can not "
     "be used after the death. own fame + 50, the other's charisma - 15"},
    {{60},
     "You as a single can give away he/she as a single in the room for expressing your love and be a "
     "enviable couple. own fame + 1314, the other's charisma + 1314, lovers' intimate degree + 198, "
     "receiver's diamond + 40"},
    {{61},
     "Flowers can be given away to players for expressing your love. (If the other is your lover, intimacy "
     "+ 50, the other's charisma + 200)"},
    {{27, 35, 30},
     "It can be given away to players for expressing your love in the room. (If the other is your lover, "
     "intimacy + 100, own fame + 500, the other's charisma + 500, receiver's diamond + 20)"},
    {{28, 31},
     "It can be given away to players for expressing your love in the room. (If the other is your lover, "
     "intimacy + 60, own fame + 300, the other's charisma + 300, receiver's diamond + 12)"},
    {{29, 32},
     "It can be given away to players for expressing your love in the room. (If the other is your lover, "
     "intimacy + 20, own fame + 100, the other's charisma + 100, receiver's diamond + 4)"},
    {{33},
     "It can be given away to players for expressing your love in the room. (If the other is your lover, "
     "intimacy + 500, own fame + 2500, the other's charisma + 2500, receiver's diamond + 200)"},
    {{34},
     "It can be given away to players for expressing your love in the room. (If the other is your lover, "
     "intimacy + 200, own fame + 1000, the other's charisma + 1000, receiver's diamond + 50)"},
    {{73},
     "Can be used in the room to gift to player, the reputation of youself +75, the charm of each other+75."},
};
// clang-format on

QList<GiftInfo> giftsWithNotes() {
  QList<GiftInfo> gifts = kGifts;
  for (GiftInfo& gift : gifts) {
    for (const auto& [ids, note] : kNotes) {
      if (ids.contains(*gift.id)) gift.note = note;
    }
    if (gift.familyflag == 0) continue;
    const bool isForGold = gift.pricetype == KillGameConst::MONEY_TYPE_SILVER;
    gift.note = QString("%1|charisma:%2|fame:%3|cost:%4 %5")
                    .arg(gift.name)
                    .arg(*gift.charm)
                    .arg(*gift.known)
                    .arg(*gift.price)
                    .arg(isForGold ? "gold" : "diamonds");
    if (!isForGold) gift.note += QString("|the other:%1 diamonds").arg(*gift.addgold);
  }
  return gifts;
}
}  // namespace

QList<GiftInfo> KillGiftConstant::GIFT_CONST_ARY = giftsWithNotes();

QList<GiftInfo> KillGiftConstant::builtInGifts() { return giftsWithNotes(); }

GiftInfo GiftInfo::of(const QVariantMap& row) {
  const auto number = [&row](const char* column) { return numberOf(row, column); };
  return {.id = number("id"),
          .name = row["name"].toString(),
          .type = number("type"),
          .number = number("number"),
          .familyflag = number("familyflag"),
          .pricetype = number("pricetype"),
          .price = decimalOf(row, "price"),
          .known = number("known"),
          .charm = number("charm"),
          .lovevalue = number("lovevalue"),
          .addgold = number("addgold"),
          .effecttime = number("effecttime"),
          .buyuseflag = number("buyuseflag"),
          .discount = number("discount"),
          .note = row["note"].toString()};
}

QList<GiftInfo> KillGiftConstant::getGiftInfoListByType(int listType) {
  const auto isInTab = [listType](const GiftInfo& gift) {
    // These two lover presents are for everybody.
    const bool isForAll = gift.id == GIFT_ID_LOVER_CAISHEN || gift.id == GIFT_ID_LOVER_FUJIA;
    const auto isOneOf = [&gift](std::initializer_list<int> types) {
      return std::find(types.begin(), types.end(), gift.type) != types.end();
    };
    switch (listType) {
      case KillGameConst::GIFT_LIST_TYPE_PROP:
        return isOneOf({GIFT_TYPE_SHEN_FEN_CARD, GIFT_TYPE_SCENE_PROP, GIFT_TYPE_FUNCTION_CARD});
      case KillGameConst::GIFT_LIST_TYPE_TRICKY:
        return isForAll || isOneOf({GIFT_TYPE_PRENSENT, GIFT_TYPE_EFFECTS, GIFT_TYPE_MAGIC});
      case KillGameConst::GIFT_LIST_TYPE_LOVER:
        return !isForAll && isOneOf({GIFT_TYPE_LOVER_PRENSENT, GIFT_TYPE_COUPLE_PRENSENT});
    }
    return false;
  };
  QList<GiftInfo> gifts;
  for (const GiftInfo& gift : std::as_const(GIFT_CONST_ARY)) {
    if (gift.familyflag == 0 && isInTab(gift)) gifts += gift;
  }
  return gifts;
}

std::optional<GiftInfo> KillGiftConstant::getGiftObjectById(int giftId) {
  for (const GiftInfo& gift : std::as_const(GIFT_CONST_ARY)) {
    if (gift.id == giftId) return gift;
  }
  return {};
}

bool KillGiftConstant::isFlowerByGiftId(int giftId) { return QList{17, 18, 19, 71}.contains(giftId); }
bool KillGiftConstant::isYanHuoByGiftId(int giftId) {
  return QList{10, 11, 12, 13, 14, GIFT_ID_COUPLE_PRENSENT_RING}.contains(giftId);
}

QString KillGiftConstant::getGiftSoundNameByGiftType(int giftType) {
  return giftType == GIFT_TYPE_SCENE_PROP || giftType == GIFT_TYPE_COUPLE_PRENSENT ? "FireworksSound" : "";
}
