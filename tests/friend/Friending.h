/*
 * Drives the friend screens by touch. The helpers look a part up by picture name or text, tap its
 * middle and wait for what should follow. openTab() and press() carry the larger steps such as
 * find() and write(), which expect the game to be past the sign-in.
 */
#pragma once
// Lena among her friends, in the whole game.
#include "Finger.h"
#include "Playing.h"
#include "friend/MainCDC.h"
#include "server/Friends.h"
#include "server/Messages.h"

struct Friending : Playing {
  void openMessages() { openTab("XiaoXiNormalPic"); }
  void openFriends() {
    openTab("HaoYouNormalPic");
    if (findPicture(friends(), "FriendReturnBtn")) press("FriendReturnBtn");  // to the first view
  }
  void openTab(const QString& tab) {
    if (hasTalk()) press("FriendReturnBtn");                      // it covers the tabs
    if (!findPicture(stage.root, tab)) press("FaXianNormalPic");  // from elsewhere, since it is chosen
    press(tab);
    settleAnswers();
  }
  // An answer can start further loading, so settling and clock steps take turns after the loading
  // text has gone.
  void settleAnswers() {
    EXPECT_TRUE(waitFor([&] { return !sees("Loading..."); }));
    for (int i = 0; i < 4; ++i) {  // lists, their pictures
      settle();
      clock.advance(150);
    }
  }
  // Touches the part with this text, or the button with this picture.
  void press(const QString& what) {
    // A picture of this name wins over a text. A failed ASSERT below leaves press() only, and the
    // caller goes on.
    const auto see = [&]() -> Sprite* {
      if (Picture* const picture = findPicture(stage.root, what)) return picture;
      return findText(stage.root, what);
    };
    ASSERT_TRUE(waitFor([&] { return see() != nullptr; })) << qPrintable(what);
    Sprite& part = *see();
    const QPointF middle = part.toStage(part.bounds().center());
    stage.fingerDown(0, middle);
    stage.fingerUp(0, middle, false);
  }
  void expect(const QString& text) {
    EXPECT_TRUE(waitFor([&] { return sees(text); })) << qPrintable(text);
  }
  // Closes the prompt itself and does not check that it would go alone.
  void expectMessage(const QString& text) {
    expect(text);
    clock.advance(5000);
    PublicCommonUICollection::closeCommonPromptForm();
  }
  // For names the search knows, since it fails without a card.
  void find(const QString& nickname) {
    openFriends();
    press("+Add");
    findPart<InputField>(friends())->setText(nickname);
    press("Search");
    ASSERT_TRUE(waitFor([&] { return hasCard(); }));
  }
  void write(const QString& line) {
    press("MessageInputBGPic");
    // Sought inside the dialog, because other input fields may lie in friends() too.
    findPart<InputField>(*findPart<SendChatForAndroidDiaUI>(friends()))->setText(line);
    press("SendBtnPic");
  }
  bool hasCard() { return findPart<mirbkillfriend::PlayerDetailInfoUI>(stage.root); }
  bool hasTalk() { return findPart<mirbkillfriend::TalkWithFriendUI>(stage.root); }
  bool hasBadge() { return isMarked(1); }
  Account& account(const char* name) { return *servers.world.account(name); }
  mirbkillfriend::MainCDC& friends() { return get<mirbkillfriend::MainCDC>(); }
};
