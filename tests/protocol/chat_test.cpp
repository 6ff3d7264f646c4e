/*
 * Pins the exact texts that the chat helpers make, from escaping and masking to the coloured HTML
 * for chairs and names.
 */
#include "rules/util/ChatUtil.h"
#include "testing.h"

TEST(ChatUtil, MakesReceivedTextSafe) {
  // Entities in the input are escaped once more, so "&amp;" is shown as it was typed.
  EXPECT_EQ(ChatUtil::getChatStrToHtml("<a href='x'>\"&amp;\\/"),
            "&lt;a href=&apos;x&apos;&gt;&quot;&amp;amp;\\/");
  // Masking puts one star for each character and ignores case. U+9FA5 is still masked while U+9FA6
  // is not, and entities come through unharmed.
  const std::pair<QString, QString> masked[] = {
      {"", ""},
      {"村人 一,龥\u9FA6", "** *,*\u9FA6"},
      {"Oh SHIT, you aSShoLes", "Oh ****, you *******s"},
      {"&amp;&lt;&gt;&quot;&apos;", "&amp;&lt;&gt;&quot;&apos;"},
  };
  for (const auto& [text, expected] : masked) EXPECT_EQ(ChatUtil::getChatToFilter(text), expected);
  EXPECT_EQ(ChatUtil::trim("\t \u3000good luck\r\n"), "good luck");
  // Real line breaks go, and so does a backslash followed by n; other backslashes stay.
  EXPECT_EQ(ChatUtil::chatToNoEnterAndChangeKey("a\r\nb\\nc\\d"), "abc\\d");
}

TEST(ChatUtil, ColoursLines) {
  EXPECT_EQ(ChatUtil::getSystemChatPromptText("a<br>"), "<font color=\"#ff0000\">a<br></font>");
  EXPECT_EQ(ChatUtil::getTeamChatText(""), "");
}

TEST(ChatUtil, NamesChairsAndPlayers) {
  // Chairs count from 0 but are shown from 1. Numbers outside the table give an empty text.
  EXPECT_EQ(ChatUtil::getOneChairIdText(17), "<font color=\"#d9aa1a\">[18]</font>");
  for (int stranger : {-1, 19}) EXPECT_EQ(ChatUtil::getOneChairIdText(stranger), "");
  EXPECT_EQ(ChatUtil::getManyChairIdText("0,,4,99"),
            ChatUtil::getOneChairIdText(0) + ChatUtil::getOneChairIdText(4));

  EXPECT_EQ(ChatUtil::getOneChairIdAndNicknameText(false, 0, "Lena", ""),
            "<font color=\"#d94646\">[1][</font><font color=\"#35fc07\"></font><font "
            "color=\"#d94646\"><bdi>Lena</bdi>]</font>");
  // The bdi tags keep a right-to-left name from reordering the brackets around it.
  EXPECT_EQ(ChatUtil::getNicknameText(true, -1, "<Lena'", "Owls"),
            "<font color=\"#ffffff\">[</font><a href='event:&lt;Lena&apos;'><font "
            "color=\"#35fc07\"><bdi>Owls</bdi>-</font>"
            "<font color=\"#ffffff\"><bdi>&lt;Lena&apos;</bdi></font></a><font color=\"#ffffff\">]</font>");
  // Here chair -1 is not left out but shown as 0.
  EXPECT_TRUE(ChatUtil::getOneChairIdAndNicknameText(true, -1, "Lena", "")
                  .startsWith("<font color=\"#d87561\">[0]["));
}
