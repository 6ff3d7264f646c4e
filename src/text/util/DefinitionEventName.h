/*
 * Gives each event type a name in C++ and the exact text that stands for it at run time. Those who
 * raise and those who listen meet through that text, so a constant here and a literal elsewhere
 * work together only while they agree in every letter, case included. GameLogicEngine and
 * ModuleNews write such literals themselves: changing a value here does not reach them, and the
 * two sides would no longer meet. The grouping serves the reader; no value depends on the order.
 */
#pragma once
// The types of the main client's notices. Feature modules raise some of them too, letter for letter.
#include <QString>

// No object of this type is needed. The members are static constexpr and, since C++17, thereby
// inline, so the header can be included in many places without a definition in a source file. A
// QLatin1String only points at its literal, which lives for the whole run. Some members share
// their name with an event class, such as ContinueMatchEvent or EffectEvent; the prefix
// DefinitionEventName:: tells the text from the class.
struct DefinitionEventName {
  // Lobby, navigation, help and invitations
  static constexpr QLatin1String BACKCHOICETABLE{"BackChoiceTable"};
  // The names in capitals hide the case of their values: the text here is "BackGameLobby". A
  // search for literals has to use the value, as a search for the constant's name misses them.
  static constexpr QLatin1String BACKGAMELOBBY{"BackGameLobby"};
  // Not another spelling of BACKGAMELOBBY but a type of its own; a listener that should react to
  // both has to register for both.
  static constexpr QLatin1String GOTOGAMELOBBY{"GotoGameLobby"};
  static constexpr QLatin1String ENTERGAME{"EnterGame"};
  static constexpr QLatin1String HELPBTNOPT{"HelpBtnOpt"};
  // Stands beside HELPBTNOPT as a second type about help. Their texts, "HelpBtnOpt" and
  // "ClickHelpBtnEvent", have to be listened for separately.
  static constexpr QLatin1String ClickHelpBtnEvent{"ClickHelpBtnEvent"};
  // Has no ending Event, in the name or in the text. The ending is a habit and not a rule, so a
  // type cannot be built by adding it to a stem.
  static constexpr QLatin1String ShowActivities{"ShowActivities"};
  static constexpr QLatin1String QuickEnterGameEvent{"QuickEnterGameEvent"};
  static constexpr QLatin1String ClickCreateRoomBtnEvent{"ClickCreateRoomBtnEvent"};
  static constexpr QLatin1String SendVipTableCountEvent{"SendVipTableCountEvent"};
  static constexpr QLatin1String LobbyYouXiQuRoomTypeChoseEvent{"LobbyYouXiQuRoomTypeChoseEvent"};
  static constexpr QLatin1String LobbyYouXiQuSearchRoomEvent{"LobbyYouXiQuSearchRoomEvent"};
  static constexpr QLatin1String ShowSystemInfomationFormEvent{"ShowSystemInfomationFormEvent"};
  static constexpr QLatin1String ClickLobbyLuckyBtnEvent{"ClickLobbyLuckyBtnEvent"};
  static constexpr QLatin1String ClickLobbyHuodongEvent{"ClickLobbyHuodongEvent"};
  static constexpr QLatin1String ClickMoreBtnEvent{"ClickMoreBtnEvent"};
  static constexpr QLatin1String InviteTogetherGameEvent{"InviteTogetherGameEvent"};
  static constexpr QLatin1String JoinGameByInputPwdEvent{"JoinGameByInputPwdEvent"};
  static constexpr QLatin1String RemoveSitDownPwdEnterDiaUIEvent{"RemoveSitDownPwdEnterDiaUIEvent"};

  // Lobby chat and loudspeakers
  static constexpr QLatin1String LobbySwitchChatEvent{"LobbySwitchChatEvent"};
  // The prefix is part of the type: "LobbySendChatEvent" does not match "SendChatEvent" from the
  // table chat, although it ends in the same letters.
  static constexpr QLatin1String LobbySendChatEvent{"LobbySendChatEvent"};
  static constexpr QLatin1String LobbySendXiaoLaBaEvent{"LobbySendXiaoLaBaEvent"};
  static constexpr QLatin1String LobbySendDaLaBaEvent{"LobbySendDaLaBaEvent"};
  static constexpr QLatin1String ClickLaBaTiShiInputQDEvent{"ClickLaBaTiShiInputQDEvent"};

  // Settings and sound
  static constexpr QLatin1String ClickSheZhiBtnEvent{"ClickSheZhiBtnEvent"};
  // The type before this one is what the settings button of GameLogicEngine raises, written there
  // as a literal. The two have to change together.
  static constexpr QLatin1String ClickShengYinBtnEvent{"ClickShengYinBtnEvent"};
  static constexpr QLatin1String ClickJingYinBtnEvent{"ClickJingYinBtnEvent"};

  // Registration and figure
  static constexpr QLatin1String RegisterNickNameEvent{"RegisterNickNameEvent"};
  static constexpr QLatin1String RegisterRenWuEvent{"RegisterRenWuEvent"};
  // The value begins with a small c, unlike the many types that begin with "Click", and has no
  // ending Event. Text comparison respects case, so "ClickRenWuXingXiangChangeBtn" would be a
  // different type.
  static constexpr QLatin1String CLICKRENWUXINGXIANGCHANGEBTN{"clickRenWuXingXiangChangeBtn"};
  static constexpr QLatin1String CLICKRENWUXINGXIANGBUYDAOJUBTN{"clickRenWuXingXiangBuyDaoJuBtn"};

  // Balances, VIP and notices
  static constexpr QLatin1String MoneyOrSilverChangeEvent{"MoneyOrSilverChangeEvent"};
  // ModuleNews also listens for "MoneyNotEnough", without the ending, and answers both with the
  // same question. The short form has no constant here, so a change to this value leaves it
  // untouched.
  static constexpr QLatin1String MoneyNotEnoughEvent{"MoneyNotEnoughEvent"};
  // ModuleNews::hear does not subscribe to this type. A module that raises it does not get the
  // question that MoneyNotEnoughEvent brings up.
  static constexpr QLatin1String SilverNotEnoughEvent{"SilverNotEnoughEvent"};
  static constexpr QLatin1String UpdateNicknameAndMoneyEvent{"UpdateNicknameAndMoneyEvent"};
  static constexpr QLatin1String ShowPromptMessageEvent{"ShowPromptMessageEvent"};
  static constexpr QLatin1String UpdateIvipInfoEvent{"UpdateIvipInfoEvent"};
  static constexpr QLatin1String ClickBuyVipBtnEvent{"ClickBuyVipBtnEvent"};
  // Not the news of a finished purchase that ModuleNews handles. That one is "buyVipSuccessEvent",
  // with a small b, and is written there as a literal.
  static constexpr QLatin1String BuyVipEvent{"BuyVipEvent"};
  static constexpr QLatin1String ShowVipChargeEvent{"ShowVipChargeEvent"};
  // The text starts with a small l, whereas LOADMAILPAK further down has "LoadMailPak" with a
  // capital. The names in capitals do not show this difference.
  static constexpr QLatin1String LOADQUORVELVIPPAK{"loadQuorvelVipPak"};

  // Tasks and achievements
  static constexpr QLatin1String ClickTaskBtnEvent{"clickTaskBtnEvent"};
  // The type before this one has a constant with a capital C but a value with a small one,
  // "clickTaskBtnEvent". Code that writes the text itself has to follow the value.
  static constexpr QLatin1String CloseTaskEvent{"CloseTaskEvent"};
  // Carries nothing that ModuleNews reads. Its handler takes no event and tells the game server
  // which player is meant by the uid from the player's record.
  static constexpr QLatin1String ReceiveAwardCompleteEvent{"ReceiveAwardCompleteEvent"};
  // The handler in ModuleNews passes the whole event on to the notices, so it has to be raised
  // with an UpdateUnrewardTaskEvent object and not as a bare type.
  static constexpr QLatin1String UpdateUnrewardTaskEvent{"UpdateUnrewardTaskEvent"};
  static constexpr QLatin1String CompleteNewTaskShineEvent{"CompleteNewTaskShineEvent"};
  // Differs from the type above only by the missing "Shine". ModuleNews subscribes to this one and
  // hands its completeNewTask field to the notices.
  static constexpr QLatin1String CompleteNewTaskEvent{"CompleteNewTaskEvent"};
  static constexpr QLatin1String CompleteUserOnlineTimeTaskEvent{"CompleteUserOnlineTimeTaskEvent"};
  static constexpr QLatin1String TotalscoreChangeEvent{"TotalscoreChangeEvent"};
  // This is the one of the two score types that ModuleNews takes. It carries the score as text:
  // "1200" is stored and reported to the game server, while text that is no whole number is
  // dropped without a message.
  static constexpr QLatin1String UpdateTotalscoreEvent{"UpdateTotalscoreEvent"};
  // Changes its name on the way: ModuleNews hands the completeAchievement field to
  // completeNewAchievement of the notices, so a search for the event's name alone does not show
  // the whole path.
  static constexpr QLatin1String CompleteAchievementEvent{"CompleteAchievementEvent"};
  static constexpr QLatin1String CloseChengJiuBtnEvent{"CloseChengJiuBtnEvent"};
  static constexpr QLatin1String ShowChengJiuEvent{"ShowChengJiuEvent"};
  static constexpr QLatin1String ShowTJChengJiuEvent{"ShowTJChengJiuEvent"};

  // Mail
  static constexpr QLatin1String MailBtnShineEvent{"MailBtnShineEvent"};
  // The words stand in another order than in "MailGoodsGetCompleteEvent", for which ModuleNews
  // listens to update the balance. These are two types, and raising this one does not reach that
  // handler.
  static constexpr QLatin1String GetMailGoodsCompleteEvent{"GetMailGoodsCompleteEvent"};
  static constexpr QLatin1String LOADMAILPAK{"LoadMailPak"};
  static constexpr QLatin1String ShowMailMovieEvent{"ShowMailMovieEvent"};
  // Says only that mail is waiting, not how much. ModuleNews sets mailShineFlg and refreshes the
  // marks at the discover tab, so raising it twice leaves the flag as it was after the first time.
  static constexpr QLatin1String UpdateUnreadMailEvent{"UpdateUnreadMailEvent"};
  static constexpr QLatin1String GetNewMailEvent{"GetNewMailEvent"};

  // Daily rewards, draws, auction and ranking boards
  static constexpr QLatin1String ClickLobbyCheckInBtnEvent{"ClickLobbyCheckInBtnEvent"};
  static constexpr QLatin1String CloseCheckInBtnEvent{"CloseCheckInBtnEvent"};
  static constexpr QLatin1String UpdateSignAlertEvent{"UpdateSignAlertEvent"};
  static constexpr QLatin1String ShowLobbySignBtnEvent{"ShowLobbySignBtnEvent"};
  static constexpr QLatin1String ResetOnlineAwardTimeEvent{"ResetOnlineAwardTimeEvent"};
  static constexpr QLatin1String CloseHappyEggBtnEvent{"CloseHappyEggBtnEvent"};
  static constexpr QLatin1String ClickLuckyboxBtnEvent{"ClickLuckyboxBtnEvent"};
  // Closing has no fixed pattern: "CloseLuckyboxEvent" lacks the "Btn" that
  // "CloseHappyEggBtnEvent" has. The text has to be looked up here and not formed from a
  // neighbour.
  static constexpr QLatin1String CloseLuckyboxEvent{"CloseLuckyboxEvent"};
  static constexpr QLatin1String CloseWheelEvent{"CloseWheelEvent"};
  static constexpr QLatin1String SendWheelAllMsgEvent{"SendWheelAllMsgEvent"};
  static constexpr QLatin1String ClickDanjianBtnEvent{"ClickDanjianBtnEvent"};
  static constexpr QLatin1String ClickSuitBtnEvent{"ClickSuitBtnEvent"};
  static constexpr QLatin1String ClickTeshuBtnEvent{"ClickTeshuBtnEvent"};
  static constexpr QLatin1String CloseGiftBagEvent{"CloseGiftBagEvent"};
  static constexpr QLatin1String ClickGiftBagBtnEvent{"ClickGiftBagBtnEvent"};
  static constexpr QLatin1String BuyGiftBagSuccessEvent{"BuyGiftBagSuccessEvent"};
  static constexpr QLatin1String ClickAuctionBtnEvent{"ClickAuctionBtnEvent"};
  static constexpr QLatin1String CloseAuctionBtnEvent{"CloseAuctionBtnEvent"};
  static constexpr QLatin1String SendAhBeCoveredEvent{"SendAhBeCoveredEvent"};
  static constexpr QLatin1String ClickBiaoShengBtnEvent{"ClickBiaoShengBtnEvent"};

  // Pets
  static constexpr QLatin1String ShowPetLobbyEvent{"ShowPetLobbyEvent"};
  // ShowPetLobbyEvent, ShowLobbyPetInfoEvent and ShowPetInfoEvent use nearly the same words but
  // are three types, so check the word order before listening.
  static constexpr QLatin1String ShowLobbyPetInfoEvent{"ShowLobbyPetInfoEvent"};
  static constexpr QLatin1String LoadPetCompleteEvent{"LoadPetCompleteEvent"};
  static constexpr QLatin1String PetMotionPlayOverEvent{"PetMotionPlayOverEvent"};
  static constexpr QLatin1String ShowPetInfoEvent{"ShowPetInfoEvent"};
  static constexpr QLatin1String ClosePetInfoEvent{"ClosePetInfoEvent"};
  static constexpr QLatin1String PetTakeFlagChangeEvent{"PetTakeFlagChangeEvent"};
  static constexpr QLatin1String ChangePetColorEvent{"ChangePetColorEvent"};

  // Friends
  static constexpr QLatin1String AddFriendEvent{"AddFriendEvent"};
  static constexpr QLatin1String ShowFriendTiShiMessEvent{"ShowFriendTiShiMessEvent"};
  static constexpr QLatin1String ClickLobbyFriendBtnEvent{"ClickLobbyFriendBtnEvent"};
  static constexpr QLatin1String ClickGameFriendBtnEvent{"ClickGameFriendBtnEvent"};
  static constexpr QLatin1String TogetherGameEvent{"TogetherGameEvent"};
  static constexpr QLatin1String SendFriendChatEvent{"SendFriendChatEvent"};
  // One type serves two requests. ModuleNews looks at the action field: "AddFriend" adds the named
  // player, "JoinBlack" goes to dealJoinBlackEvent, and another action does nothing. ModuleNews
  // subscribes through the event class's own kType and not through this constant.
  static constexpr QLatin1String AddFriendsForChatEvent{"AddFriendsForChatEvent"};
  // Separate from the chat type above; ModuleNews::hear does not subscribe to it.
  static constexpr QLatin1String AddFriendsForCoupleEvent{"AddFriendsForCoupleEvent"};

  // Family
  static constexpr QLatin1String CloseFamilyEvent{"CloseFamilyEvent"};
  static constexpr QLatin1String ClickLobbyFamilyBtnEvent{"ClickLobbyFamilyBtnEvent"};
  static constexpr QLatin1String UpdateMyMoneyAndSilverToLobbyEvent{"UpdateMyMoneyAndSilverToLobbyEvent"};
  static constexpr QLatin1String ConfirmFormQDEvent{"ConfirmFormQDEvent"};
  static constexpr QLatin1String OverMemberDetailBtnEvent{"OverMemberDetailBtnEvent"};
  static constexpr QLatin1String PositionAdjustmentEvent{"PositionAdjustmentEvent"};
  // The letters "Retuen" stand in both the name and the value. The value is what gets matched, so
  // it may change only together with each place that raises it or listens for it.
  static constexpr QLatin1String RetuenDetailBtnFunEvent{"RetuenDetailBtnFunEvent"};
  static constexpr QLatin1String ReturnMemberDetailBtnEvent{"ReturnMemberDetailBtnEvent"};
  static constexpr QLatin1String ReturnMemberListEvent{"ReturnMemberListEvent"};
  static constexpr QLatin1String ReturnPositionAdjustmentEvent{"ReturnPositionAdjustmentEvent"};
  static constexpr QLatin1String ShowConfirmFormEvent{"ShowConfirmFormEvent"};
  static constexpr QLatin1String UpdateFamilyInfoEvent{"UpdateFamilyInfoEvent"};
  static constexpr QLatin1String ClickPrevBtnEvent{"ClickPrevBtnEvent"};
  static constexpr QLatin1String ClickNextBtnEvent{"ClickNextBtnEvent"};
  static constexpr QLatin1String SendFamilyChatToServerEvent{"SendFamilyChatToServerEvent"};
  static constexpr QLatin1String UpdateUserPositionEvent{"UpdateUserPositionEvent"};

  // Profile, titles and photos
  static constexpr QLatin1String ShowPersonalInfoDiaEvent{"ShowPersonalInfoDiaEvent"};
  // Opening and closing use different words: the type before this one says "Dia", this one says
  // "Pane". For opening, ModuleNews passes the event's uid to showPersonalInfoPane.
  static constexpr QLatin1String ClosePersonalInfoPaneEvent{"ClosePersonalInfoPaneEvent"};
  static constexpr QLatin1String ClickLobbyShuJuTongJiBtnEvent{"ClickLobbyShuJuTongJiBtnEvent"};
  static constexpr QLatin1String ClickTongJiBtnEvent{"ClickTongJiBtnEvent"};
  static constexpr QLatin1String ClickXinXiBtnEvent{"ClickXinXiBtnEvent"};
  static constexpr QLatin1String ClickJiaZuBtnEvent{"ClickJiaZuBtnEvent"};
  static constexpr QLatin1String ClickLoversBtnEvent{"ClickLoversBtnEvent"};
  static constexpr QLatin1String ClickWuPinBtnEvent{"ClickWuPinBtnEvent"};
  static constexpr QLatin1String ClickLobbyRenameBtnEvent{"ClickLobbyRenameBtnEvent"};
  static constexpr QLatin1String CancelDelChengHaoEvent{"CancelDelChengHaoEvent"};
  // This text is contained whole in "CancelDelChengHaoEvent", so the types have to be compared for
  // equality. A test with contains() or endsWith() would take a cancelled deletion for a deletion.
  static constexpr QLatin1String DelChengHaoEvent{"DelChengHaoEvent"};
  static constexpr QLatin1String DelChengHaoSuccessEvent{"DelChengHaoSuccessEvent"};
  static constexpr QLatin1String UpdateChengHaoEvent{"UpdateChengHaoEvent"};
  static constexpr QLatin1String CloseDelChengHaoEvent{"CloseDelChengHaoEvent"};
  static constexpr QLatin1String PlayerRequestFormEvent{"PlayerRequestFormEvent"};
  static constexpr QLatin1String ComplainEvent{"ComplainEvent"};
  static constexpr QLatin1String CancelComplainEvent{"CancelComplainEvent"};
  static constexpr QLatin1String ClickXiangJiBtnEvent{"ClickXiangJiBtnEvent"};
  static constexpr QLatin1String ClickQingLvXiangJiBtnEvent{"ClickQingLvXiangJiBtnEvent"};
  // This type and the next two end without "Event"; adding the ending would make a text that does
  // not equal these.
  static constexpr QLatin1String CloseQingLvXiangJi{"CloseQingLvXiangJi"};
  static constexpr QLatin1String CloseDaTingXiangJi{"CloseDaTingXiangJi"};
  static constexpr QLatin1String CloseRoomXiangJi{"CloseRoomXiangJi"};
  static constexpr QLatin1String PhotoImgNameEvent{"PhotoImgNameEvent"};
  static constexpr QLatin1String TakePhotoEvent{"TakePhotoEvent"};
  static constexpr QLatin1String TakeGameOverJieSuanPhotoEvent{"TakeGameOverJieSuanPhotoEvent"};

  // Couples
  static constexpr QLatin1String LoverSongKnownCompleteEvent{"LoverSongKnownCompleteEvent"};
  static constexpr QLatin1String LoverGameTacksEvent{"LoverGameTacksEvent"};
  static constexpr QLatin1String ClickMarriageEvent{"ClickMarriageEvent"};
  static constexpr QLatin1String ClickFenShouEvent{"ClickFenShouEvent"};
  static constexpr QLatin1String FenShouEvent{"FenShouEvent"};
  static constexpr QLatin1String BenisonEvent{"BenisonEvent"};
  // Keeps apart from BenisonEvent and CloseBenisonEvent by its first word alone, so a listener has
  // to name the full text.
  static constexpr QLatin1String ShowBenisonEvent{"ShowBenisonEvent"};
  static constexpr QLatin1String CloseBenisonEvent{"CloseBenisonEvent"};
  static constexpr QLatin1String ClickQDBtnEvent{"ClickQDBtnEvent"};
  static constexpr QLatin1String UpdateLoverClothesEvent{"UpdateLoverClothesEvent"};
  static constexpr QLatin1String ShowQingShuEvent{"ShowQingShuEvent"};
  static constexpr QLatin1String CoupleAgreeOrRefuseEvent{"CoupleAgreeOrRefuseEvent"};
  // ModuleNews sends the event's firstuid and seconduid to the game server and then to the common
  // server, so the event has to carry both.
  static constexpr QLatin1String EffectEvent{"EffectEvent"};

  // Props shop and bag
  static constexpr QLatin1String DJSCGouMaiEvent{"DJSCGouMaiEvent"};
  static constexpr QLatin1String DJSCZiJiMaiEvent{"DJSCZiJiMaiEvent"};
  static constexpr QLatin1String DJSCSongPengYouEvent{"DJSCSongPengYouEvent"};
  static constexpr QLatin1String DJSCXiaoFenLeiBtnEvent{"DJSCXiaoFenLeiBtnEvent"};
  static constexpr QLatin1String ClickBagTabBtnEvent{"ClickBagTabBtnEvent"};
  static constexpr QLatin1String BagSelectColorEvent{"BagSelectColorEvent"};
  static constexpr QLatin1String BagResClickEvent{"BagResClickEvent"};
  static constexpr QLatin1String BagSuitClickEvent{"BagSuitClickEvent"};
  static constexpr QLatin1String BagUpdateCompleteEvent{"BagUpdateCompleteEvent"};
  static constexpr QLatin1String ShowSuitFigureEvent{"ShowSuitFigureEvent"};
  static constexpr QLatin1String ShoppingCartEvent{"ShoppingCartEvent"};

  // Table scene, seats and host actions
  static constexpr QLatin1String LoadGameBGCompleteEvent{"LoadGameBGCompleteEvent"};
  static constexpr QLatin1String ClickGameJieSuanBtnEvent{"ClickGameJieSuanBtnEvent"};
  static constexpr QLatin1String ClickGameExpressionBtnEvent{"ClickGameExpressionBtnEvent"};
  static constexpr QLatin1String ClickGameGiftBtnEvent{"ClickGameGiftBtnEvent"};
  static constexpr QLatin1String ClickGameExpandBtnEvent{"ClickGameExpandBtnEvent"};
  static constexpr QLatin1String ClickGameShopBtnEvent{"ClickGameShopBtnEvent"};
  static constexpr QLatin1String ClickGamePackageBtnEvent{"ClickGamePackageBtnEvent"};
  // The exit button of GameLogicEngine does not raise this but calls sendExitXml directly. That
  // the player has really left is told by BACKCHOICETABLE, after the server's answer.
  static constexpr QLatin1String ExitGameEvent{"ExitGameEvent"};
  static constexpr QLatin1String TiredEvent{"TiredEvent"};
  // Cancelling is a type of its own here, as with ZhuanFangZhu and FangZhuKick below, and not a
  // flag on the first event. Who handles the action and its withdrawal has to listen for both.
  static constexpr QLatin1String CancelTiredEvent{"CancelTiredEvent"};
  static constexpr QLatin1String ZhuanFangZhuEvent{"ZhuanFangZhuEvent"};
  static constexpr QLatin1String CancelZhuanFangZhuEvent{"CancelZhuanFangZhuEvent"};
  static constexpr QLatin1String JoinGameEvent{"JoinGameEvent"};
  static constexpr QLatin1String StartGameEvent{"StartGameEvent"};
  static constexpr QLatin1String WaitNextRoundEvent{"WaitNextRoundEvent"};
  static constexpr QLatin1String FinalDecisionEvent{"FinalDecisionEvent"};
  static constexpr QLatin1String AbandonVoteEvent{"AbandonVoteEvent"};
  static constexpr QLatin1String FangZhuSetEvent{"FangZhuSetEvent"};
  static constexpr QLatin1String FangZhuKickEvent{"FangZhuKickEvent"};
  static constexpr QLatin1String CancelFangZhuKickEvent{"CancelFangZhuKickEvent"};
  static constexpr QLatin1String ClickRenWuEvent{"ClickRenWuEvent"};
  static constexpr QLatin1String ChangeRenWuMouseModeEvent{"ChangeRenWuMouseModeEvent"};
  static constexpr QLatin1String LoadRenWuCompleteEvent{"LoadRenWuCompleteEvent"};
  static constexpr QLatin1String SendYiYanEvent{"SendYiYanEvent"};
  // The types ending in "PlayOverEvent" differ by what has finished playing. There is no common
  // type for them, so waiting for several means subscribing to each.
  static constexpr QLatin1String RenWuMotionPlayOverEvent{"RenWuMotionPlayOverEvent"};
  static constexpr QLatin1String RenWuOperatePlayOverEvent{"RenWuOperatePlayOverEvent"};
  static constexpr QLatin1String GameCenterActionMCPlayOverEvent{"GameCenterActionMCPlayOverEvent"};
  static constexpr QLatin1String ScenePropMCPlayOverEvent{"ScenePropMCPlayOverEvent"};
  static constexpr QLatin1String GameOverMCPlayOverEvent{"GameOverMCPlayOverEvent"};
  static constexpr QLatin1String PyromaniaBurnEvent{"PyromaniaBurnEvent"};
  static constexpr QLatin1String ClickRoomIdBtnEvent{"ClickRoomIdBtnEvent"};
  static constexpr QLatin1String ShowFangZhuKickBtnEvent{"ShowFangZhuKickBtnEvent"};
  static constexpr QLatin1String AgreeFangZhuKickVipEvent{"AgreeFangZhuKickVipEvent"};

  // Table chat
  static constexpr QLatin1String ClickSendChatBtnEvent{"ClickSendChatBtnEvent"};
  static constexpr QLatin1String SendTeamChatEvent{"SendTeamChatEvent"};
  // Chat is told apart by type: team, player and plain "SendChatEvent" each have their own text
  // here, and friends, family and lobby have theirs in other groups.
  static constexpr QLatin1String SendPlayerChatEvent{"SendPlayerChatEvent"};
  static constexpr QLatin1String SwitchChatEvent{"SwitchChatEvent"};
  static constexpr QLatin1String ScaleChatContentEvent{"ScaleChatContentEvent"};
  static constexpr QLatin1String SetChatMsgCountEvent{"SetChatMsgCountEvent"};
  static constexpr QLatin1String SendChatEvent{"SendChatEvent"};

  // Gifts, props and expressions
  static constexpr QLatin1String GiftMoveArriveEvent{"GiftMoveArriveEvent"};
  static constexpr QLatin1String GiftListTurnPageOverEvent{"GiftListTurnPageOverEvent"};
  static constexpr QLatin1String GiftDiaClickBuyVipBtnEvent{"GiftDiaClickBuyVipBtnEvent"};
  static constexpr QLatin1String GiftDiaClickOneGiftEvent{"GiftDiaClickOneGiftEvent"};
  static constexpr QLatin1String UserBuyPropEvent{"UserBuyPropEvent"};
  static constexpr QLatin1String PlayerUsePropEvent{"PlayerUsePropEvent"};
  static constexpr QLatin1String CancelSendGiftEvent{"CancelSendGiftEvent"};
  // Paging in the expression list and in the gift list has separate types, so the end of a page
  // turn in one is not taken for that in the other.
  static constexpr QLatin1String ExpressionListTurnPageOverEvent{"ExpressionListTurnPageOverEvent"};
  static constexpr QLatin1String PlayOneExpressionEvent{"PlayOneExpressionEvent"};
  static constexpr QLatin1String ShowTipEvent{"ShowTipEvent"};
  static constexpr QLatin1String RemoveTipEvent{"RemoveTipEvent"};

  // Game results and host settings
  static constexpr QLatin1String InitJieSuanInfoEvent{"InitJieSuanInfoEvent"};
  static constexpr QLatin1String SaveJieSuanInfoEvent{"SaveJieSuanInfoEvent"};
  static constexpr QLatin1String JobMissionInfoEvent{"JobMissionInfoEvent"};
  static constexpr QLatin1String ShowJieSuanDiaEvent{"ShowJieSuanDiaEvent"};
  static constexpr QLatin1String CloseJieSuanDiaEvent{"CloseJieSuanDiaEvent"};
  // Differs from the type above only in "UI" for "Dia". A listener for one does not hear the
  // other.
  static constexpr QLatin1String CloseJieSuanUIEvent{"CloseJieSuanUIEvent"};
  static constexpr QLatin1String FangZhuChooseCellEvent{"FangZhuChooseCellEvent"};
  static constexpr QLatin1String FangZhuSetQDEvent{"FangZhuSetQDEvent"};
  static constexpr QLatin1String FangZhuSetSelectedEvent{"FangZhuSetSelectedEvent"};
  static constexpr QLatin1String FangZhuSetClickShenFenBtnEvent{"FangZhuSetClickShenFenBtnEvent"};

  // Competition
  static constexpr QLatin1String ClickPKJiaRuBtnEvent{"ClickPKJiaRuBtnEvent"};
  static constexpr QLatin1String ClickPKShuoMingBtnEvent{"ClickPKShuoMingBtnEvent"};
  // ResultRelay's handler for this takes a ClickZengYiBtnEvent object, so the event has to bring
  // its data along. The same holds there for joining and continuing a match.
  static constexpr QLatin1String ClickZengYiBtnEvent{"ClickZengYiBtnEvent"};
  static constexpr QLatin1String ContinueMatchEvent{"ContinueMatchEvent"};
  // Unlike ContinueMatchEvent, whose handler in ResultRelay takes the match with it, the handler
  // for leaving takes no event at all.
  static constexpr QLatin1String ExitMatchEvent{"ExitMatchEvent"};
  static constexpr QLatin1String MatchAchievementCompleteEvent{"MatchAchievementCompleteEvent"};
};
