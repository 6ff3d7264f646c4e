/*
 * Checks how the text of a prize, with its fields separated by underscores, becomes a kind, a
 * count, a picture, a color and a phrase for the player, and how a list of such texts is read.
 */
#include "rules/util/Prize.h"
#include "testing.h"

TEST(Prizes, AreReadAndNamed) {
  const struct {
    const char *item, *text;
    // The first field decides the kind and thereby where the others lie. Unknown numbers such as
    // 10 and -1, and an empty text, give None and no words.
    Prize::Kind kind;
    // The count stays text, so "many" passes unchanged. Clothing has days in its place: -1 is
    // permanent, 1 gives "1 Day" and 7 gives "7 Days". A lone "3" keeps its kind and leaves the
    // missing fields empty.
    const char *count, *picture, *color;
  } cases[] = {
      {"0_1", "1 Diamond", Prize::Diamonds, "1", "", ""},
      {"0_20", "20 Diamonds", Prize::Diamonds, "20", "", ""},
      {"0_many", "many Diamonds", Prize::Diamonds, "many", "", ""},
      {"1_500", "500 Gold", Prize::Gold, "500", "", ""},
      {"2_-1_0_Red Dress_12_UpperCos_4", "Red Dress Permanent", Prize::Clothing, "", "UpperCos_4", "12"},
      {"2_1_0_Red Dress_12_UpperCos_4", "Red Dress 1 Day", Prize::Clothing, "", "UpperCos_4", "12"},
      {"2_7_0_Red Dress_12_UpperCos_4", "Red Dress 7 Days", Prize::Clothing, "", "UpperCos_4", "12"},
      {"3_11_0_Rainbow_3_2_5", "Rainbow * 3", Prize::GameProp, "3", "2_5", ""},
      {"4_25", "25 score", Prize::Score, "25", "", ""},
      {"5_1_5_Silver Ticket_2", "Silver Ticket * 2", Prize::CompetitionProp, "2", "5", ""},
      {"6_1_1_2_Soap_0_5", "Soap * 5", Prize::PetProp, "5", "1_2", ""},
      {"7_1_1_3_Devil Ovum_0_1", "Devil Ovum * 1", Prize::PetEgg, "1", "1_3", ""},
      {"8_3_1_Gold Token", "Gold Token * 1", Prize::EggTokens, "1", "3", ""},
      {"9_1_2_Wheel Token", "Wheel Token * 2", Prize::WheelTokens, "2", "1", ""},
      {"10_5", "", Prize::None, "", "", ""},
      {"", "", Prize::None, "", "", ""},
      {"-1_5", "", Prize::None, "", "", ""},
      {"3", " * ", Prize::GameProp, "", "", ""},
  };
  for (const auto& row : cases) {
    SCOPED_TRACE(row.item);
    const Prize prize = Prize::of(row.item);
    EXPECT_EQ(prize.text(), row.text);
    EXPECT_EQ(prize.kind, row.kind);
    EXPECT_EQ(prize.count, row.count);
    EXPECT_EQ(prize.picture, row.picture);
    EXPECT_EQ(prize.color, row.color);
  }
  // Splitting at the semicolons gives five pieces. The three empty ones are dropped.
  const QList<Prize> several = Prize::listOf(";0_20;;1_500;");
  ASSERT_EQ(several.size(), 2);
  EXPECT_EQ(several[1].text(), "500 Gold");
}
