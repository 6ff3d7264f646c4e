#pragma once
// All that a player can give or use at a table and in the family rooms. A data set of the web server may
// replace the whole table.
#include "rules/util/DataRow.h"

// With "<type>_<number>" the content server and the player's own stock name a gift.
struct GiftInfo {
  DataNumber id;
  QString name;
  DataNumber type, number;
  DataNumber familyflag;        // 1: only for the family rooms
  DataNumber pricetype;         // 0: diamonds, 1: gold
  std::optional<double> price;  // 0 is not shown
  DataNumber known;             // fame for the giver, for each receiver
  DataNumber charm;             // for the receiver, also below 0
  DataNumber lovevalue;         // intimacy for both partners
  DataNumber addgold;           // diamonds (!) for the receiver
  DataNumber effecttime;        // hours
  DataNumber buyuseflag;
  DataNumber discount = {};  // 1: the cell carries the discount badge
  QString note = {};
  int giftCount = 0;  // how many the player owns; the gift picker fills it in

  static GiftInfo of(const QVariantMap& row);
};

struct KillGiftConstant {
  // Types of gifts
  static constexpr int GIFT_TYPE_SHEN_FEN_CARD = 1;    // makes one role likelier in the next game
  static constexpr int GIFT_TYPE_SCENE_PROP = 2;       // fireworks over the whole table
  static constexpr int GIFT_TYPE_FUNCTION_CARD = 3;    // for oneself
  static constexpr int GIFT_TYPE_PRENSENT = 4;         // for one or all players
  static constexpr int GIFT_TYPE_EFFECTS = 5;          // harms a player for hours
  static constexpr int GIFT_TYPE_MAGIC = 6;            // changes a figure, or strikes it
  static constexpr int GIFT_TYPE_LOVER_PRENSENT = 7;   // also food and drinks of the family rooms
  static constexpr int GIFT_TYPE_COUPLE_PRENSENT = 8;  // the ring

  // Gifts that are treated in a way of their own
  static constexpr int GIFT_ID_BLESSWATER = 15;            // Health Potion
  static constexpr int GIFT_ID_REBORN = 16;                // Resurrection
  static constexpr int GIFT_ID_Mobster = 20;               // Seal
  static constexpr int GIFT_ID_MISSILE = 21;               // Missile
  static constexpr int GIFT_ID_RAILGUN = 22;               // Laser Gun
  static constexpr int GIFT_ID_FLYKNIFE = 23;              // Dagger
  static constexpr int GIFT_ID_LEISHEN = 24;               // Lightning
  static constexpr int GIFT_ID_SHIT = 25;                  // Poopie
  static constexpr int GIFT_ID_PIG = 26;                   // Donkey
  static constexpr int GIFT_ID_COUPLE_PRENSENT_RING = 60;  // Couple Ring
  static constexpr int GIFT_ID_LOVER_QIUBITE = 61;         // Cupid Arrow
  static constexpr int GIFT_ID_REDENVELOPE = 62;           // Cash
  static constexpr int GIFT_ID_LOVER_CAISHEN = 63;         // Cash God
  static constexpr int GIFT_ID_LOVER_FUJIA = 64;           // Chest
  static constexpr int GIFT_ID_CHARMZERO = 67;             // Love Ruby
  static constexpr int GIFT_ID_THREE_FLYKNIFE = 68;        // Dagger x3
  static constexpr int GIFT_ID_EIGHT_FLYKNIFE = 69;        // Eight Blades
  static constexpr int GIFT_ID_LOVER_HUOJI = 70;           // Turkey
  static constexpr int GIFT_ID_AllREDENVELOPE = 72;        // Pile of Cash
  static constexpr int GIFT_ID_LOVER_ERTIJIAO = 73;        // Cannon Cracker

  static QList<GiftInfo>& GIFT_CONST_ARY();

  static QList<GiftInfo> getGiftInfoListByType(int listType);  // a tab of the gift picker
  static std::optional<GiftInfo> getGiftObjectById(int giftId);
  static bool isFlowerByGiftId(int giftId);                 // lands on the receiver's pile of gifts
  static bool isYanHuoByGiftId(int giftId);                 // plays fireworks over the whole screen
  static QString getGiftSoundNameByGiftType(int giftType);  // "" for a silent one
};
