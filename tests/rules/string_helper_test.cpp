/*
 * Pins down the text rules for names and messages: trimming, measuring and cutting by width, and
 * refusing signs, staff names and forbidden words. Both checks return true for a text that may be
 * used. Width counts a Chinese character as two Latin letters.
 */
#include "rules/StringHelper.h"
#include "testing.h"

TEST(StringHelper, TrimsThreeKindsOfBlanks) {
  EXPECT_EQ(StringHelper::trim(" \u3000\r a b \r\u3000 "), "a b");
  EXPECT_EQ(StringHelper::trim(" \u3000\r"), "");
  EXPECT_EQ(StringHelper::trim(""), "");
  // Tabs and line feeds are not trimmed, so trimming stops at them.
  EXPECT_EQ(StringHelper::trim(" \ta\n "), "\ta\n");
}

TEST(StringHelper, MeasuresTheWidthOnTheScreen) {
  EXPECT_EQ(StringHelper::getStringByteLength("abc"), 3);
  EXPECT_EQ(StringHelper::getStringByteLength("\u00e9"), 1);
  EXPECT_EQ(StringHelper::getStringByteLength("五个汉字吗"), 10);
  // The wolf takes two UTF-16 units, and each counts as 2.
  EXPECT_EQ(StringHelper::getStringByteLength("🐺"), 4);
}

TEST(StringHelper, CutsWhatIsTooWide) {
  // The limit of 8 applies to the text without its dots. "ab五个汉字" measures 10 and keeps 2 + 6.
  // "a🐺🐺" measures 9 and stops at 5, as half a wolf may not remain.
  for (const auto& [whole, cut] :
       std::initializer_list<std::pair<QString, QString>>{{"", ""},
                                                          {"12345678", "12345678"},
                                                          {"123456789", "12345678..."},
                                                          {"五个汉字", "五个汉字"},
                                                          {"五个汉字吗", "五个汉字..."},
                                                          {"ab五个汉字", "ab五个汉..."},
                                                          {"a🐺🐺", "a🐺..."}})
    EXPECT_EQ(StringHelper::subStr(whole, 8), cut);
}

TEST(StringHelper, RefusesSignsAndNamesOfTheStaff) {
  // "Badminton" contains "admin" and "g-m" has both letters apart, yet both are allowed.
  for (const QString legal :
       {"", "Wolf-7", "(a+b=c?)~", "村民", "g-m", "\t", "Badminton", "Волк7", "DJСлон", "Ωmega"})
    EXPECT_TRUE(StringHelper::checkStrLegal(legal)) << legal.toStdString();
  for (const QChar sign : QString(",;|:\"'./!@#$%^&*_{}\\<>[] \u3000"))
    EXPECT_FALSE(StringHelper::checkStrLegal(QString("a") + sign + "b")) << sign.toLatin1();
  // GM is refused inside a word and in either case, and look-alike letters from other alphabets,
  // full width forms and accents do not help.
  for (const QString staff :
       {"GM", "xgmx", "gM1", "Gm", "官方号", "客服", "ＧＭ", "𝐆𝐌", "GМ", "Gṁ", "System", "Ѕуѕтем", "Αdmın"})
    EXPECT_FALSE(StringHelper::checkStrLegal(staff)) << staff.toStdString();
}

TEST(StringHelper, FindsForbiddenWordsLetterForLetter) {
  // A forbidden word is found inside a longer one, but capitals make it a different word.
  EXPECT_FALSE(StringHelper::checkStrForbid("abastard1"));
  EXPECT_TRUE(StringHelper::checkStrForbid("BASTARD"));
  EXPECT_FALSE(StringHelper::checkStrForbid("我是管理员"));
  EXPECT_TRUE(StringHelper::checkStrForbid("狼人与村民"));
  EXPECT_TRUE(StringHelper::checkStrForbid(""));
}
