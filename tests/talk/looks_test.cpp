// How everything looks that the player talks and gives with, full of long words and large numbers. With
// SCREENSHOTS=<folder> it can be looked at.
#include "Talking.h"
#include "rules/util/ChatUtil.h"
#include "text/ui/table/ChatPopUI.h"

namespace {

using Const = KillGameConst;

struct TalkLooks : Talking {
  TalkLooks() { fetchPictures(); }
  // The result of waitFor is dropped, so if a picture still loads when time runs out, the
  // screenshot is taken all the same and the expectation below fails with its name.
  void look(const char* name) {
    waitFor([&] { return loading(stage.root) == 0; });
    screenshot(stage, name);
    EXPECT_EQ(loading(stage.root), 0) << name;
  }
  // Walks the whole tree under the sprite and counts each ResourceUI that has not loaded; other
  // sprites add only what lies below them.
  static int loading(Sprite& sprite) {
    const auto picture = dynamic_cast<ResourceUI*>(&sprite);
    int count = picture && !picture->isLoaded();
    for (Sprite* child : sprite.children()) count += loading(*child);
    return count;
  }
};

TEST_F(TalkLooks, OfEverything) {
  player.vipLevel = "";
  footer->addChatContentText(Const::CHAT_UI_TYPE_PUBLIC,
                             R"(<font color="#ffce25">[3][Moon-Greta]</font>:Hello!)");
  for (int i = 0; i < 130; ++i) {
    footer->addChatContentText(Const::CHAT_UI_TYPE_SYSTERM, "Somebody sits down.");
    if (i % 6 == 0) footer->addChatContentText(Const::CHAT_UI_TYPE_PINGMIN, "Psst!");
    // For multiples of 9, i % 18 is either 0 or 9, in step with even and odd: 18 gives 0 and the
    // short greeting, 27 gives 9 and the long line.
    if (i % 9 == 0)
      footer->addChatContentText(
          Const::CHAT_UI_TYPE_PUBLIC,
          ChatUtil::getNicknameText(true, i % 18, "A rather long name", "Moon") +
              ChatUtil::getPublicChatText(
                  i % 2 ? ":This line is so long that it needs two more lines of its own, "
                          "at the very least."
                        : ":Hello!"));
  }
  look("chat");
  tapPicture("ExpressionBtnPic");
  look("expressions");
  tapPicture("ExpressionDiaVipBtnPic");
  look("expressions-vip");
  tapPicture("GiftBtnPic");
  // The last number of an entry is the count, here 150, 7 and 1.
  footer->setAllUserPropInfo("4_3_150,4_2_7,1_4_1");
  look("gifts");
  tapPicture("GiftDiaPropTypeBtnPic");
  look("gifts-props");
  tapPicture("ExpandBtnPic");
  look("more");
  GiftInfo gift = *KillGiftConstant::getGiftObjectById(19);
  footer->showGiftCancelSendUI(gift);
  look("strip");
  footer->removeGiftCancelSendUI();
  tapAt({300, 1120});
  look("chat-large");
  for (const int channel :
       {Const::CHAT_UI_TYPE_VIP, Const::CHAT_UI_TYPE_SYSTERM, Const::CHAT_UI_TYPE_PINGMIN}) {
    footer->showChat(table, channel);
    look(qPrintable(QString("chat-large-%1").arg(channel)));
  }
  footer->showChat(table, Const::CHAT_UI_TYPE_PUBLIC);
  tapPicture("GameChatInputBGPic");
  findPart<SendChatForAndroidDiaUI>(stage.root)
      ->setInputText("Who was it that howled at two o'clock last night?");
  look("dialog");
}

TEST_F(TalkLooks, OfBubbles) {
  for (const bool isLow : {false, true}) {
    // A deque leaves its elements in place when more are appended. Bubbles join the scene while
    // others are still being made, so a vector would move them away as it grows.
    std::deque<ChatPopUI> bubbles;
    int row = 0;
    for (const char* words : {"Hello!", "It was you, you wolf!", "Has anybody seen the old baker today?",
                              "昨晚谁听见狼叫了", "昨晚谁听见狼叫了，我整夜都在家里睡觉"})
      for (int style = 1; style <= 10; ++style) {
        ChatPopUI& bubble = bubbles.emplace_back();
        if (isLow) bubble.stayLow();
        bubble.moveTo((style - 1) % 5 * 144, 127 + row * 126);
        // Counted up after the bubble was placed: style 5 still stands in its row at x 576, and
        // style 6 begins the next one at x 0. The fifty bubbles fill ten rows.
        if (style % 5 == 0) ++row;
        scene.add(bubble);
        bubble.setChatText(words, style == 10 ? 19 : style);
      }
    waitFor([&] {
      return std::ranges::all_of(bubbles, [](auto& bubble) { return findPart<TextField>(bubble); });
    });
    screenshot(stage, isLow ? "bubbles-low" : "bubbles");
    for (ChatPopUI& bubble : bubbles) EXPECT_TRUE(findPart<TextField>(bubble));
  }
}

}  // namespace
