// How everything looks that the player talks and gives with, full of long words and large numbers. With
// SCREENSHOTS=<folder> it can be looked at.
#include "Talking.h"
#include "rules/util/ChatUtil.h"
#include "text/ui/table/ChatPopUI.h"

namespace {

using Const = KillGameConst;

struct TalkLooks : Talking {
  TalkLooks() { fetchPictures(); }
  void look(const char* name) {
    waitFor([&] { return loading(stage.root) == 0; });
    screenshot(stage, name);
    EXPECT_EQ(loading(stage.root), 0) << name;
  }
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
  std::deque<ChatPopUI> bubbles;
  for (int chair = 0; chair < 18; ++chair) {
    const int place = chair + (chair >= 7) + (chair >= 11), style = chair % 10 + 1;
    ChatPopUI& bubble = bubbles.emplace_back();
    bubble.moveTo(place % 5 * 144, 142 + place / 5 * 234 + 5);
    scene.add(bubble);
    bubble.setChatText(QStringList{"Hello!", "R &amp; B or Rock &amp; Roll", "WWWWWWWWWWWWWWW",
                                   "It was you, you wolf!"}[chair % 4],
                       style == 10 ? 19 : style);
  }
  waitFor(
      [&] { return std::ranges::all_of(bubbles, [](auto& bubble) { return findPart<TextField>(bubble); }); });
  screenshot(stage, "bubbles");
  for (ChatPopUI& bubble : bubbles) EXPECT_TRUE(findPart<TextField>(bubble));
}

}  // namespace
