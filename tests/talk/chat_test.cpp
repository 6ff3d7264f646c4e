/*
 * Drives the footer's chat as the player and the table would. The footer does not switch channels
 * or send by itself: it raises events, which the fixture writes down as text in heard, and the
 * test answers with showChat() where the table would. Chat runs as Android, where lines are typed
 * in a dialog, and ChatInPlace as IOS, where they are typed in the bar. The last test needs no
 * stage and checks how markup is shortened.
 */
#include "Talking.h"
#include "rules/util/ChatUtil.h"

namespace {

using Const = KillGameConst;

struct Chat : Talking {
  Chat() { listenTo(*footer); }
  explicit Chat(const QString& system) : Talking(system) { listenTo(*footer); }
  void listenTo(Notifier& source) {
    source.listen(&ears,
                  [this](const SwitchChatEvent& event) { heard << QString("to %1").arg(event.uiType); });
    source.listen(&ears, [this](const SendChatEvent& line) {
      // Type and content go in with one call, so a "%3" inside a player's words is not taken for a
      // place to fill.
      heard << QString("%1 %2 %3").arg(line.uiType).arg(line.laBaType, line.chatContent);
    });
  }
  void say(int channel, int times = 1) {
    for (; times > 0; --times) footer->addChatContentText(channel, QString("line %1").arg(times));
  }
  // What the badges show, from the left.
  QString unread() {
    // The map sorts the badges by x, which gives the order from the left.
    QMap<double, QString> counts;
    findBadges(stage.root, counts);
    return QStringList(counts.values()).join(' ');
  }
  static void findBadges(Sprite& sprite, QMap<double, QString>& counts) {
    if (dynamic_cast<GiftCellCountTextUI*>(&sprite)) counts[sprite.x()] = findPart<TextField>(sprite)->text();
    for (Sprite* child : sprite.children()) findBadges(*child, counts);
  }
  QString line() {  // what the player reads in the bar
    auto& field = *findPart<InputField>(*findPart<GameFooterUI>(stage.root));
    QStringList words;
    findWords(field, words);
    return words.join("");
  }
  static void findWords(Sprite& sprite, QStringList& words) {
    if (auto text = dynamic_cast<TextField*>(&sprite); text && text->isVisible()) words << text->text();
    for (Sprite* child : sprite.children()) findWords(*child, words);
  }
  void startGame(int role, int status) {
    table.gameStart = Const::GAME_START_YES;
    table.gameStatus = status;
    table.seat(0).gamePlayerFlg = 1;
    table.seat(0).shenFen = role;
    // Comes last because the channel follows from the role and status set above. The footer hears
    // nothing of it until a test calls it.
    table.myTeamChatGroup = TableRules::teamChannel(table);
  }
  // Looked up anew at each call, and null while no dialog is open.
  SendChatForAndroidDiaUI* dialog() { return findPart<SendChatForAndroidDiaUI>(stage.root); }

  Clock::ByHand clock;
  Notifier ears;
  QStringList heard;
};

TEST_F(Chat, CountsWhatIsUnreadElsewhere) {
  say(Const::CHAT_UI_TYPE_PUBLIC);
  say(Const::CHAT_UI_TYPE_JIAZU);  // the table has no such channel
  EXPECT_EQ(unread(), "");
  // The public channel keeps 31 lines, as the next test shows. The count of unread ones must not
  // stop there: one more gives 32, and only the badge ends at 99.
  say(Const::CHAT_UI_TYPE_SYSTERM, 31);
  say(Const::CHAT_UI_TYPE_PINGMIN, 2);
  say(Const::CHAT_UI_TYPE_VIP);  // not for him
  EXPECT_EQ(unread(), "31 2");
  player.vipLevel = "1";
  say(Const::CHAT_UI_TYPE_VIP);
  // Shows 1 and not 2: the line that came before he was a VIP is not counted later.
  EXPECT_EQ(unread(), "31 2 1");
  say(Const::CHAT_UI_TYPE_SYSTERM);
  EXPECT_EQ(unread(), "32 2 1");
  say(Const::CHAT_UI_TYPE_SYSTERM, 100);
  EXPECT_EQ(unread(), "99 2 1");

  player.vipLevel = "0";
  tapPicture("GameChatVipBtnPic");
  EXPECT_EQ(heard, QStringList());
  EXPECT_EQ(unread(), "99 2");
  tapPicture("GameChatPingMinBtnPic");
  // The tap only asks for channel 7. The switch itself is the call of showChat() below.
  EXPECT_EQ(heard, QStringList{"to 7"});
  footer->showChat(table, Const::CHAT_UI_TYPE_PINGMIN);
  say(Const::CHAT_UI_TYPE_PINGMIN);
  EXPECT_EQ(unread(), "99");
  say(Const::CHAT_UI_TYPE_JINGCHA);  // another team's line also where that of the own is read
  EXPECT_EQ(unread(), "99 1");
  footer->clearChatContentText();
  EXPECT_EQ(unread(), "");
}

TEST_F(Chat, ForgetsOnlyItsOldestLine) {
  ScrollText& lines = *findPart<ScrollText>(stage.root);
  const auto firstLine = [&] {
    lines.scrollTo(0);
    return bool(findText(lines, "5 accuses 7"));
  };
  footer->addChatContentText(Const::CHAT_UI_TYPE_PUBLIC, "5 accuses 7");
  say(Const::CHAT_UI_TYPE_PUBLIC, 30);
  EXPECT_TRUE(firstLine());
  say(Const::CHAT_UI_TYPE_PUBLIC);
  EXPECT_FALSE(firstLine());
  EXPECT_TRUE(findText(lines, "line 30"));
}

TEST_F(Chat, NobodySpeaksInTheVoiceOfTheGame) {
  // Players choose their names, so the sign that turns the direction of writing is dropped and the
  // line break becomes a blank. Otherwise a name could begin a line that looks like the game's
  // own.
  const QString name = ChatUtil::getNicknameText(true, -1, "an\u202ena\n", "");
  for (const char* lineBreak : {"\u2028", "\u2029", "\n", "\r\n", "\u0085"}) {
    footer->clearChatContentText();
    const QString words = ChatUtil::getChatStrToHtml(QString("hi") + lineBreak + "3 night.");
    footer->addChatContentText(Const::CHAT_UI_TYPE_PUBLIC, name + ChatUtil::getPublicChatText(':' + words));
    EXPECT_TRUE(findText(stage.root, "[anna ]:hi 3 night."));
  }
  footer->clearChatContentText();
  footer->addChatContentText(
      Const::CHAT_UI_TYPE_PUBLIC,
      name + ChatUtil::getPublicChatText(":ok " + QString(30, 'M') + " [3][Felix] was killed"));
  const TextField& line = *findText(stage.root, "[3][Felix] was killed");
  std::vector<QRectF> lines = line.placesOf(0, int(line.text().size()));
  EXPECT_GT(lines.size(), 1u);
  EXPECT_EQ(lines[0].x(), 0);
  for (size_t i = 1; i < lines.size(); ++i)
    EXPECT_GT(lines[i].x(), 20) << "only a line of its own begins at the margin";
  const QRectF bar = line.children().front()->bounds();
  EXPECT_EQ(bar.top(), lines[1].top()) << "and stands beside no bar";
  EXPECT_EQ(bar.bottom(), lines.back().bottom());
}

TEST_F(Chat, GoesOnWithTheNewTeam) {
  startGame(Const::ShenFen_Type_JingCha, Const::GAME_STATUS_NIGHT);
  footer->showChat(table, Const::CHAT_UI_TYPE_JINGCHA);
  say(Const::CHAT_UI_TYPE_JINGCHA);
  EXPECT_TRUE(findPicture(stage.root, "GameChatJingChaBGPic"));
  table.seat(0).deadFlg = 1;
  table.myTeamChatGroup = TableRules::teamChannel(table);
  footer->changeChatUIByGroup(table);
  EXPECT_TRUE(findPicture(stage.root, "GameChatYouLingSelBtnPic"));
  EXPECT_FALSE(findPicture(stage.root, "GameChatJingChaSelBtnPic"));
  EXPECT_TRUE(findPicture(stage.root, "GameChatPlayerDefaultBGPic"));
  // It was said on the channel of the old team and must still be there after the change.
  EXPECT_TRUE(findText(stage.root, "line 1"));
}

TEST_F(Chat, TellsWhereThePlayerMaySpeak) {
  const struct {
    int role, status, channel;
    const char* line;
  } cases[] = {
      {-1, Const::GAME_STATUS_READY, Const::CHAT_UI_TYPE_PUBLIC, "Say something"},
      {-1, Const::GAME_STATUS_READY, Const::CHAT_UI_TYPE_SYSTERM, "System info can't be used"},
      {-1, Const::GAME_STATUS_READY, Const::CHAT_UI_TYPE_PINGMIN, "Useable after game starts"},
      {-1, Const::GAME_STATUS_READY, Const::CHAT_UI_TYPE_VIP, "Say something"},
      {Const::ShenFen_Type_ShaShou, Const::GAME_STATUS_NIGHT, Const::CHAT_UI_TYPE_PUBLIC,
       "Not Useable at This Stage"},
      {Const::ShenFen_Type_ShaShou, Const::GAME_STATUS_NIGHT, Const::CHAT_UI_TYPE_SHASHOU, "Say something"},
      {Const::ShenFen_Type_PingMin, Const::GAME_STATUS_NIGHT, Const::CHAT_UI_TYPE_PINGMIN, "Team Required"},
      {Const::ShenFen_Type_PingMin, Const::GAME_STATUS_SPEAK_VOTE, Const::CHAT_UI_TYPE_PUBLIC,
       "Say something"},
      {Const::ShenFen_Type_PingMin, Const::GAME_STATUS_SPEAK_VOTE, Const::CHAT_UI_TYPE_VIP,
       "Cannot use during the game!"},
  };
  for (const auto& [role, status, channel, words] : cases) {
    // Rows with -1 leave the table without a game, and their status appears only in the message of
    // a failure. They have to come first, since startGame() is not undone between rows.
    if (role >= 0) startGame(role, status);
    footer->showChat(table, channel);
    EXPECT_EQ(line(), words) << role << ' ' << status << ' ' << channel;
  }
}

TEST_F(Chat, IsTypedInADialog) {
  tapPicture("GameChatInputBGPic");
  ASSERT_TRUE(dialog());
  tapPicture("SendBtnPic");
  EXPECT_EQ(heard, QStringList());  // nothing to say
  // Blanks do count as something to say and are sent unchanged.
  dialog()->setInputText("  ");
  tapPicture("SendBtnPic");
  footer->showChat(table, Const::CHAT_UI_TYPE_VIP);
  dialog()->setInputText("Hey!");
  findPart<InputField>(*dialog())->raise(InputField::kEnter);
  tapPicture("SendSmallLabaBtnPic");
  tapPicture("SendBigLabaBtnPic");
  // Channel 2 is the public one and 10 that of the VIPs. Sending does not empty the dialog: one
  // "Hey!" goes out three times.
  EXPECT_EQ(heard, QStringList({"2 Chat   ", "10 Chat Hey!", "10 XiaoLaBa Hey!", "10 DaLaBa Hey!"}));

  // Closed this way the words are kept for the next dialog, whereas a tap beside the dialog throws
  // them away.
  footer->closeChatInput(true);  // too fast
  EXPECT_FALSE(dialog());
  tapPicture("GameChatInputBGPic");
  EXPECT_EQ(dialog()->getInputText(), "Hey!");
  tapAt({360, 900});
  EXPECT_FALSE(dialog());
  tapPicture("GameChatInputBGPic");
  EXPECT_EQ(dialog()->getInputText(), "");

  footer->showChat(table, Const::CHAT_UI_TYPE_SYSTERM);  // where nobody says anything
  EXPECT_FALSE(dialog());
  tapPicture("GameChatInputBGPic");
  EXPECT_FALSE(dialog());
}

TEST_F(Chat, GoesOnWithEverybodyWhenTheNewTeamNeverSpeaks) {
  startGame(Const::ShenFen_Type_ShaShou, Const::GAME_STATUS_SPEAK_VOTE);
  footer->showChat(table, Const::CHAT_UI_TYPE_SHASHOU);
  tapPicture("GameChatInputBGPic");
  dialog()->setInputText("Well played");
  table.initGameInfo();
  table.myTeamChatGroup = TableRules::teamChannel(table);
  // The game is over and the line was meant for the old team. The dialog stays open with its
  // words, but they now go to the public channel, 2.
  footer->joinTeamChat(table);
  ASSERT_TRUE(dialog()) << "he is in the middle of a line";
  tapPicture("SendBtnPic");
  EXPECT_EQ(heard, QStringList("2 Chat Well played"));
}

struct ChatInPlace : Chat {
  // The system goes through the constructors because the footer is built in the first of them.
  ChatInPlace() : Chat("IOS") {}
  InputField& field() { return *findPart<InputField>(stage.root); }
};

TEST_F(ChatInPlace, HasItsButtonsWhileThePlayerTypes) {
  EXPECT_FALSE(findPicture(stage.root, "GameChatSendBtnPic"));
  tapPicture("ExpressionBtnPic");
  tap(field());
  EXPECT_TRUE(field().hasFocus());
  EXPECT_FALSE(findPart<ExpressionDiaUI>(stage.root));
  field().setText("Hello");
  tapPicture("GameChatSendBtnPic");
  field().raise(InputField::kEnter);
  tapPicture("GameChatLabaBtnPic");
  // The words stay in the field after sending, so all three go out alike. A broadcast from the bar
  // carries 0 for the channel, unlike one from the dialog.
  EXPECT_EQ(heard, QStringList({"2  Hello", "2  Hello", "0 XiaoLaBa Hello"}));

  startGame(Const::ShenFen_Type_PingMin, Const::GAME_STATUS_NIGHT);  // a notice is nothing to broadcast
  footer->changeChatUIByGroup(table);
  heard.clear();
  EXPECT_EQ(line(), "Not Useable at This Stage");
  tapPicture("GameChatDalabaBtnPic");
  EXPECT_EQ(heard, QStringList());
  tapAt({300, 500});
  EXPECT_FALSE(findPicture(stage.root, "GameChatSendBtnPic"));
  EXPECT_TRUE(findPicture(stage.root, "GiftBtnPic"));
}

TEST_F(ChatInPlace, KeepsAHalfTypedLineUntilTheChannelChanges) {
  tap(field());
  field().setText("I thi");
  // The team is the same as before, so the words must survive. A real change of channel drops
  // them, and coming back does not restore them.
  footer->changeChatUIByGroup(table);  // as whenever somebody dies
  EXPECT_EQ(field().text(), "I thi");
  footer->showChat(table, Const::CHAT_UI_TYPE_SYSTERM);
  footer->showChat(table, Const::CHAT_UI_TYPE_PUBLIC);
  EXPECT_EQ(field().text(), "");
}

TEST(Markup, IsCutAfterAWord) {
  const struct {
    QString markup;
    int length;
    const char* shown;
  } cases[] = {
      {"Hello there", 11, "Hello there"},
      {"I have a bad feeling", 15, "I have a bad…"},
      {"I have a bad feeling", 12, "I have a bad…"},
      {"Good evening, everybody!", 15, "Good evening…"},
      {"It&apos;s not me", 11, "It&apos;s not me"},
      {"R &amp; B &amp; C", 8, "R &amp; B &amp;…"},
      {"Rhythm&amp;Blues", 7, "Rhythm&amp;…"},
      {"Donaudampfschifffahrt", 15, "Donaudampfschif…"},
      {"Hi\U0001F43A!", 4, "Hi\U0001F43A!"},
      {"\U0001F469\u200D\U0001F680e\u0301!?", 3, "\U0001F469\u200D\U0001F680e\u0301!…"},
      {"", 3, ""},
  };
  for (const auto& [markup, length, shown] : cases)
    EXPECT_EQ(ChatUtil::cut(markup, length), QString::fromUtf8(shown));
}

}  // namespace
