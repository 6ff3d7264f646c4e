#pragma once
// What things cost, how long they take and where they end, for both sides: the client tells its player, and
// the servers charge and count. Gifts, pets, clothes and the props of matches have theirs in catalogues.
// These are no members of a class, so that a package never gets the numbers of an older application.
#include <iterator>

namespace terms {

// In diamonds, where nothing else is said
constexpr int VIP_MONTH = 400, VIP_QUARTER = 960;
constexpr int VIP_SALE = 50;  // percent of these
constexpr int NEW_NAME = 200;
constexpr int MISSED_CHECK_IN = 6;
constexpr int XIAOLABA_COST_MONEY = 10, DALABA_COST_MONEY = 15;  // the small and the large loudspeaker
constexpr int COUPLES_NOTICE = 10;
constexpr struct Flowers {
  int count, fame;  // each flower costs a diamond; the most bring an arrow too
} FLOWERS[] = {{1, 5}, {9, 50}, {99, 500}};
constexpr struct {
  int count, diamonds, gold;  // the gold comes with them; their buttons name the count
} CHESTS[] = {{1, 68, 680}, {11, 680, 6800}};

// For matches
constexpr int SILVER_TICKET = 750, SCORE_MAGNET = 750;  // gold
constexpr int GOLD_TICKET = 10, CRAZY_MAGNET = 10;      // diamonds
constexpr struct {
  int count, diamonds, gold;
} TICKETS[] = {{1, 0, SILVER_TICKET}, {5, 0, 3400}, {20, 0, 13499}, {50, 0, 29999}, {1, GOLD_TICKET, 0}};
constexpr int MATCH_LEVELS[] = {0,     300,   900,   2100,  4500,  8100, 12600,
                                18000, 24000, 30600, 37800, 45300, 52800};  // their first points

// At the tables, in milliseconds
constexpr int REST_AFTER_GAME = 38400, DELAY_BEFORE_MATCH = 9600;
constexpr int LAST_WORDS = 19200;  // to write them

// Letters
constexpr int NICKNAME_LENGTH = 10, PET_NAME_LENGTH = 10;
constexpr int COUPLES_NOTICE_LENGTH = 50;
// What no name may have in it, or it would look like one of the staff. Badminton is a game.
constexpr char STAFF[] = "gm|system|(?<!b)admin|moderator|official|官方|客服";

// Pets: how long they are busy, in seconds
constexpr int PET_FU_HUA_TIME = 30 * 60;        // hatching
constexpr int PET_JIN_HUA_TIME = 60 * 60;       // evolution
constexpr int PET_SLEEP_TIME = 8 * 60 * 60;     // sleep
constexpr int MAO_XIAN_TIME = 30 * 60;          // an adventure
constexpr int PET_FU_HUO_TIME = 3 * 60 * 60;    // revival
constexpr int FREEZE_PET_CD = 3 * 60 * 60;      // fostering, in whole hours
constexpr int HEALTH_TIME_DIFF = 2 * 60 * 60;   // from one loss of health to the next, in whole hours
constexpr int REQUIREMENT_TIME_DIFF = 12 * 60;  // from one need to the next

// What that costs, in diamonds
constexpr int SPEED_UP_PRICE = 2;                       // for each minute that has begun
constexpr int RECEIVE_FREEZE_PRICE = 2;                 // for each whole minute left of fostering
constexpr int SLEEP_PRICE = 100;                        // once the free sleep of the day is used
constexpr int GAOJI_YAO_PRICE = 220;                    // the advanced medicine
constexpr int JIANGLI_PRICE = 10;                       // one more reward of an adventure
constexpr int COLOR_PRICE = 30;                         // with any pen
constexpr int PET_PROP_DIAMONDS = 20;                   // but for the first of each type
constexpr int HATCHING_CHARM = 5, CARRYING_CHARM = 50;  // that one diamond makes up for
constexpr int PET_OPEN_NEST_3 = 100, PET_OPEN_NEST_4 = 200, PET_OPEN_NEST_5 = 500;
constexpr int JIYANG_NEST_PRICE = 50;  // of a place in fostering

// And in gold
constexpr int PUTONG_YAO_PRICE = 2000;  // the ordinary medicine
constexpr int PET_PROP_GOLD = 100;
constexpr int PET_OPEN_NEST_2 = 10000;
constexpr int PET_CHILD_PRICE = 500, PET_PUBERTY_PRICE = 1500, PET_MATURE_PRICE = 4500;  // paid for one

constexpr int NEST_COUNT = 5, FREEZE_TOTAL_COUNT = 30;  // places at home and in fostering
constexpr int MAX_NEEDS = 3, FULL_HEALTH = 100;

// Clans, in diamonds where nothing else is said
constexpr int CREATE_FAMILY_COST_MONEY = 200, CREATE_FAMILY_COST_SILVER = 20000;  // and gold
constexpr int FOUNDERS = 9, DAYS_TO_FOUND = 7;
constexpr int FOUNDER_PRICE = 30;  // for each that is missing
constexpr int MODIFY_FAMILY_NAME_COST = 200, MODIFY_FAMILY_NICKNAME_COST = 300;
constexpr int RECRUIT_PRICE_COMMON = 2000;  // gold
constexpr int RECRUIT_PRICE_HIGH = 15, RECRUIT_PRICE_SPECIAL = 40;
constexpr struct {
  int members, diamonds, gold;  // for how many it has room, and what it costs to get there
} FAMILY_GRADES[] = {{40, 0, 0},         {50, 200, 30000},   {60, 0, 50000},     {70, 0, 70000},
                     {80, 0, 90000},     {90, 0, 110000},    {100, 0, 130000},   {110, 100, 150000},
                     {120, 200, 180000}, {130, 300, 210000}, {140, 400, 240000}, {150, 500, 270000},
                     {160, 600, 300000}, {170, 700, 350000}, {180, 800, 400000}, {190, 900, 450000},
                     {200, 1000, 500000}};
constexpr int Family_Grade_Max = std::size(FAMILY_GRADES) - 1;
constexpr int FAMILY_NAME_LENGTH = 20, FAMILY_NICKNAME_LENGTH = 4;
constexpr int FAMILY_TEXT_LENGTH = 200;  // of what it tells about itself, its notice, and an application
constexpr int FAMILY_MAX_SCORE_LIMITE = 2000000;  // that it may ask of who wants to join

}  // namespace terms
