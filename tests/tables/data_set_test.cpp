/*
 * Checks the tables of gifts, expressions, bubbles, pets and activities, both with their built-in
 * rows and with rows of a data set, whose values arrive as text and may be missing or malformed.
 * The tables are static and shared by the tests, so a test that replaces rows first creates a
 * Keep. rowsOf turns variant maps into typed rows with optional columns, and the lookups then work
 * on these. The last tests store whole data sets as records and read them back.
 */
#include <QDir>

#include "platform/core/RecordStore.h"
#include "rules/SaveData.h"
#include "rules/util/KillActivitiesConstant.h"
#include "rules/util/KillExpressionConstant.h"
#include "rules/util/KillGiftConstant.h"
#include "rules/util/KillPopConstant.h"
#include "rules/util/PetInfoConstant.h"
#include "rules/util/ShareObjectUtils.h"
#include "testing.h"

namespace {
// Puts the built-in rows back after a test.
template <class Table>
struct Keep {
  // It needs a name where it is used: an unnamed one would be destroyed at once and put the rows
  // back before the test has begun.
  explicit Keep(Table& table) : table_(table), rows_(table) {}
  ~Keep() { table_ = rows_; }
  Table& table_;
  // A copy, while table_ refers to the live table. It is assigned back even when an ASSERT ends
  // the test early.
  Table rows_;
};

template <class Row>
QList<int> idsOf(const QList<Row>& rows) {
  QList<int> ids;
  // A row without an id shows up as -1 and does not vanish, so it cannot hide in a comparison of
  // lists.
  for (const Row& row : rows) ids += row.id.value_or(-1);
  return ids;
}

// The column is passed as a pointer to a member, and its type decides that of the sum. Unset
// values count as 0.
template <class Row, class Number>
Number sum(const QList<Row>& rows, std::optional<Number> Row::*column) {
  Number sum = 0;
  for (const Row& row : rows) sum += (row.*column).value_or(0);
  return sum;
}
}  // namespace

TEST(Gifts, LieInTheTabsOfThePicker) {
  using K = KillGiftConstant;
  QList<int> listed;
  for (const int tab : {-1, 0, 1, 2, 3, 4}) listed += idsOf(K::getGiftInfoListByType(tab));
  QList<int> all;  // those of the clans' rooms lie in none
  for (const GiftInfo& gift : K::GIFT_CONST_ARY()) {
    // An unset flag differs from 0 as well, so such a gift would be passed over here.
    if (gift.familyflag != 0) continue;
    all += *gift.id;
    EXPECT_FALSE(gift.note.isEmpty()) << gift.name.toStdString();
  }
  // Repetitions count in this comparison: a gift that lay in two tabs would fail it just like one
  // that lay in none.
  EXPECT_THAT(listed, testing::UnorderedElementsAreArray(all));
  EXPECT_THAT(idsOf(K::getGiftInfoListByType(1)), testing::IsSupersetOf({67, 10, 15, 9}));
  EXPECT_THAT(idsOf(K::getGiftInfoListByType(2)), testing::IsSupersetOf({19, 63, 64, 20, 26}));
  EXPECT_THAT(idsOf(K::getGiftInfoListByType(3)), testing::IsSupersetOf({70, 60, 61}));

  EXPECT_TRUE(K::isYanHuoByGiftId(60) && K::isFlowerByGiftId(17));
  EXPECT_FALSE(K::isYanHuoByGiftId(0) || K::isFlowerByGiftId(62));
  EXPECT_EQ(K::getGiftSoundNameByGiftType(K::GIFT_TYPE_COUPLE_PRENSENT), "FireworksSound");
  EXPECT_EQ(K::getGiftSoundNameByGiftType(K::GIFT_TYPE_EFFECTS), "");
}

TEST(Gifts, OfADataSetAreComparedAsNumbers) {
  using K = KillGiftConstant;
  const Keep keep(K::GIFT_CONST_ARY());
  K::GIFT_CONST_ARY() = rowsOf<GiftInfo>({
      QVariantMap{{"id", "62"}, {"name", "first"}, {"familyflag", "0"}, {"type", "4"}},
      QVariantMap{{"id", "62.0"}, {"name", "second"}, {"familyflag", "0"}, {"type", "7"}},
      QVariantMap{{"id", "63"}, {"familyflag", "0"}},                // belongs to a tab by its id
      QVariantMap{{"id", "5"}, {"type", "1"}},                       // an unset flag is not 0
      QVariantMap{{"id", "6"}, {"familyflag", "0"}, {"type", "x"}},  // no number at all
      QVariantMap{{"familyflag", "0"}, {"type", "99999999999"}},
      "no row",
  });
  // "62.0" is the same number as "62". Two rows therefore have this id, and the first one is
  // found.
  EXPECT_EQ(K::getGiftObjectById(62)->name, "first");
  // One row has no id at all. It must not be taken for number 0.
  EXPECT_EQ(K::getGiftObjectById(0), std::nullopt);
  // The row with id 5 has type 1, but its flag is unset, so even this tab stays empty.
  EXPECT_EQ(idsOf(K::getGiftInfoListByType(1)), QList<int>());
  EXPECT_EQ(idsOf(K::getGiftInfoListByType(2)), QList({62, 63}));
  EXPECT_EQ(idsOf(K::getGiftInfoListByType(3)), QList({62}));
  K::GIFT_CONST_ARY() = rowsOf<GiftInfo>({});
  EXPECT_TRUE(K::getGiftInfoListByType(1).isEmpty());
  // This answer depends on the id alone, so it holds with an empty table too.
  EXPECT_TRUE(K::isYanHuoByGiftId(60));
}

TEST(Expressions, AreListedByWhoMayPlayThem) {
  using K = KillExpressionConstant;
  const Keep keep(K::EXPRESSION_CONST_ARY());
  EXPECT_EQ(idsOf(K::getExpressionInfoListByType(0)), QList({1, 2, 3, 4, 5, 6, 7, 8, 9}));
  // Number 22 is in neither list.
  EXPECT_EQ(idsOf(K::getExpressionInfoListByType(1)),
            QList({10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 23, 24}));
  EXPECT_TRUE(K::getExpressionInfoListByType(2).isEmpty());

  K::EXPRESSION_CONST_ARY() = rowsOf<ExpressionInfo>(
      {QVariantMap{{"id", "26"}, {"suitid", "7"}}, QVariantMap{{"id", "26"}, {"suitid", "8"}},
       QVariantMap{{"id", "27"}}, QVariantMap{{"suitid", "9"}}});
  // Of two rows with the same id the first decides. 0 stands for no suit, whether the row lacks
  // one, as 27 does, or there is no such row, as for 28. The row without an id answers neither to
  // 0 nor to -1.
  EXPECT_EQ(K::getSuitIdByExpressionId(26), 7);
  for (const int id : {27, 28, 0, -1}) EXPECT_EQ(K::getSuitIdByExpressionId(id), 0);
  // None of the new rows has a type, and an unset type is not type 0.
  EXPECT_TRUE(K::getExpressionInfoListByType(0).isEmpty());
}

TEST(Bubbles, AreFoundByTheirLastNumber) {
  using K = KillPopConstant;
  const Keep keep(K::POP_CONST_ARY());
  // The search goes by the number, not by the id: the bubble with number 1 has the id 41, and
  // searching for 41 finds nothing.
  EXPECT_EQ(K::getObjectByPopId(1)->id, 41);
  EXPECT_EQ(K::getObjectByPopId(19)->fontcolor, 0);
  EXPECT_FALSE(K::getObjectByPopId(41));
  K::POP_CONST_ARY() = rowsOf<PopInfo>(
      {QVariantMap{{"number", "3"}, {"id", "1"}}, QVariantMap{{"number", "3"}, {"id", "2"}}, QVariantMap()});
  // Here the last of two equal numbers wins, while for gifts and expressions it is the first.
  EXPECT_EQ(K::getObjectByPopId(3)->id, 2);
  EXPECT_FALSE(K::getObjectByPopId(0));
}

TEST(Pets, AreFoundByTheirIds) {
  const Keep keep(PetInfoConstant::PET_INFO_ARR());
  PetInfoConstant::PET_INFO_ARR() =
      rowsOf<PetInfo>({QVariantMap{{"name", "No number"}}, QVariantMap{{"id", "7"}},
                       QVariantMap{{"id", "2"}, {"level", "1"}}});
  EXPECT_EQ(PetInfoConstant::getPetInfoByPetId(2).level, 1);
  // An unknown pet comes back as an empty PetInfo, not as an empty optional, so a caller has to
  // look at its id.
  for (const int unknown : {0, 1, 3, -1}) EXPECT_FALSE(PetInfoConstant::getPetInfoByPetId(unknown).id);
}

TEST(Pets, GrowFromEggs) {
  const QList<PetInfo>& pets = PetInfoConstant::PET_INFO_ARR();
  ASSERT_EQ(pets.size(), 57);
  // From a father's id to the summed probabilities of the pets that can grow from him.
  QHash<int, int> probability;
  for (int i = 0; i < pets.size(); ++i) {
    const PetInfo& pet = pets[i];
    EXPECT_EQ(pet.id, i + 1);
    EXPECT_EQ(pet.number, i + 1);
    EXPECT_TRUE(pet.introduction.size() >= 29 && pet.introduction.size() <= 137) << i;
    // A pet without a father is an egg: level 0, and a price of 5000 if the shop shows it or else
    // 400.
    if (pet.fatherid == 0) {
      EXPECT_EQ(pet.level, 0);
      EXPECT_EQ(pet.price, pet.showinshop == 1 ? 5000 : 400);
      continue;
    }
    const PetInfo father = PetInfoConstant::getPetInfoByPetId(*pet.fatherid);
    EXPECT_EQ(father.type, pet.type);
    // A pet is exactly one level above its father, so a chain of fathers cannot run in a circle.
    EXPECT_EQ(*father.level, *pet.level - 1);
    probability[*pet.fatherid] += *pet.appearprobability;
  }
  // The children of one father share out 100 percent. Fathers without children have no entry and
  // are not checked.
  EXPECT_THAT(probability.values(), testing::Each(100));
  // The sums notice a mistyped value in rows that are not checked one by one.
  EXPECT_EQ(sum(pets, &PetInfo::takecharm), 943600);
  EXPECT_EQ(sum(pets, &PetInfo::starlevel), 164);
  EXPECT_EQ(sum(pets, &PetInfo::upgrow), 740);
  EXPECT_EQ(sum(pets, &PetInfo::strange), 26);
  EXPECT_EQ(sum(pets, &PetInfo::showinshop), 5);

  const PetInfo pet = PetInfo::of({{"id", "3"}, {"takecharm", "1000"}, {"introduction", "Hello."}});
  EXPECT_EQ(pet.takecharm, 1000);
  EXPECT_EQ(pet.upgrow, std::nullopt);
  EXPECT_EQ(pet.introduction, "Hello.");
}

TEST(Activities, KeepTheirNumberWithoutARow) {
  using K = KillActivitiesConstant;
  const Keep keep(K::ACTIVITIES_COUNT);
  // Neither an empty data set nor a row without the count may change the number, so the built-in 4
  // remains.
  K::setFrom({});
  K::setFrom({QVariantMap{}});
  EXPECT_EQ(K::ACTIVITIES_COUNT, 4);
  K::setFrom({QVariantMap{{"activitiesCount", "0"}}, QVariantMap{{"activitiesCount", "6"}}});
  // Only the first row counts, and its 0 is a real value, not a missing one.
  EXPECT_EQ(K::ACTIVITIES_COUNT, 0);
  K::setFrom({QVariantMap{{"activitiesCount", "2000000000"}}});
  // Counts are kept between 0 and kMost: two billion is cut down to the limit, and -4 is raised to
  // 0.
  EXPECT_EQ(K::ACTIVITIES_COUNT, K::kMost);
  K::setFrom({QVariantMap{{"activitiesCount", "-4"}}});
  EXPECT_EQ(K::ACTIVITIES_COUNT, 0);
}

TEST(Activities, ForgetAllTheirPictures) {
  const auto name = [](const char* kind, int number) {
    return QString("MirbActivities/Activities%1Pic%2.png").arg(kind).arg(number);
  };
  for (const char* kind : {"Btn", "Show"}) {
    // 5 and 30 lie above the built-in count of 4. Clearing must reach them too, since pictures may
    // be left from a time with more activities.
    for (const int i : {1, 5, 30}) SaveData::saveKillGameResource(name(kind, i), "picture");
  }
  KillActivitiesConstant::clearLocalActivitiesInfo();
  for (const char* kind : {"Btn", "Show"}) {
    for (const int i : {1, 5, 30}) EXPECT_FALSE(SaveData::getKillGameResource(name(kind, i)));
  }
}

TEST(DataSets, ComeBackAsTheyWereStored) {
  using S = ShareObjectUtils;
  // Nothing has been stored yet, which must read differently from a stored empty list.
  EXPECT_EQ(S::getCurrentKillGameTextDataInfoAry("giftInfoAry"), std::nullopt);
  EXPECT_EQ(S::getCurrentKillGameTextDataVersionObject(), std::nullopt);

  // Markup, a quote and a letter outside ASCII, which a careless text format would damage.
  const QVariantList rows{QVariantMap{{"id", "2"}, {"name", "<b>\"Ü"}}, QVariantMap{{"id", "1"}}};
  EXPECT_TRUE(S::saveCurrentKillGameTextDataInfoAry("giftInfoAry", rows));
  EXPECT_EQ(S::getCurrentKillGameTextDataInfoAry("giftInfoAry"), rows);
  EXPECT_TRUE(S::saveCurrentKillGameTextDataInfoAry("giftInfoAry", {}));
  EXPECT_EQ(S::getCurrentKillGameTextDataInfoAry("giftInfoAry"), QVariantList());  // empty, but there

  const QVariantMap versions{{"dataVersionObjVersion", 0}, {"giftInfoVersion", "12"}};
  EXPECT_TRUE(S::saveCurrentKillGameTextDataVersionObject(versions));
  EXPECT_EQ(S::getCurrentKillGameTextDataVersionObject(), versions);

  RecordStore::setValue("popInfoAry", "dataInfoAry", "something else");
  // A record that holds something other than a list counts as if nothing had been stored.
  EXPECT_EQ(S::getCurrentKillGameTextDataInfoAry("popInfoAry"), std::nullopt);
}

TEST(DataSets, TellWhenTheyCannotBeStored) {
  const QString folder = RecordStore::folder();
  // /dev/null is no folder, so nothing can be created below it, whatever rights the user has.
  RecordStore::setFolder("/dev/null/records");
  EXPECT_FALSE(ShareObjectUtils::saveCurrentKillGameTextDataInfoAry("giftInfoAry", {}));
  // The folder applies to the whole program, and later tests need the old one.
  RecordStore::setFolder(folder);
}
