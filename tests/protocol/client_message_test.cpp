/*
 * Pins the XML that the builders in SendXmlHelper write. The first test calls them with numbered
 * values and compares the results with a stored list of messages. The second passes values that
 * would break the XML or the framing of the stream if they were written as they are.
 */
#include "Messages.h"
#include "rules/entity/GameSyncEntity.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "testing.h"

using namespace SendXmlHelper;

// The file holds all messages as the servers read them, their values numbered.
TEST(ClientMessages, AreWrittenAsTheServersReadThem) {
  // Each argument is its own position in the call, so two fields that were swapped, or one that
  // was left out, show in the text: the third value has to turn up as 3 in the right element.
  // Whether a number is quoted just follows the parameter's type. The order of the calls is that
  // of the stored list, so a message added here needs its line at the same place there.
  const QStringList messages{
      buildActiveXml("1"),
      buildUserLoginXml("1", "2", "3", "4", "5", "6"),
      buildUserLoginCommonServerXml("1", "2", "3", "4"),
      buildGetChairStatusDataXml("1"),
      buildUserSelectGameTableXml(1, 2, "3", "4", "5"),
      buildVipCreateTableXml(1),
      buildEnterCompetitionTableXml(1, 2),
      buildComeBackCompetitionTableXml(1, 2),
      buildUseCompetitionAddScorePropXml(1, 2),
      buildClientWoDeXingXiangXml(1),
      buildUpdateNickNameXml("1"),
      buildClientUpdateUserTitleXml(1),
      buildClientUpdateUserVipInfoXml(1),
      buildClientUpdateTotalscoreXml(1),
      buildClientCompleteUserOnlineTimeTaskXml(1),
      buildUpdatePlayerAddLoverEffectXml(1, 2),
      buildPlayerProposalReturnXml(1, 2, 3, "4", 5),
      buildClientTaskChangeUserXml(1),
      buildSendFriendChatXml("1", "2", "3"),
      buildClientSendAhBeCoveredMsgXml(1, 2),
      buildClientSendWheelAllMsgXml(1),
      buildUserGetTableAllInfoXml(1, 2),
      buildClientUserSitDownInChairXml(1, 2, 3, "4"),
      buildClientFangZhuStartGameXml(1, 2),
      buildClientFangZhuSetRoomInfoXml(1, 2, "3", 4, "5", 6, "7", "8", "9", "10", "11", "12", "13"),
      buildClientFangZhuKickUserXml(1, 2, 3),
      buildClientPlayerChangeFangZhuVoteXml(1, 2, 3),
      buildKickVipReturnXml(1, 2, 3),
      buildVipYaoQingGameXml(1, 2),
      buildClientTuiChuXml(1, 2, "3"),
      buildClientKillerNightActionXml(1, 2, 3, 4),
      buildClientPoliceNightActionXml(1, 2, 3, 4),
      buildClientDoctorNightActionXml(1, 2, 3, 4),
      buildClientSniperNightActionXml(1, 2, 3, 4),
      buildClientSpyNightActionXml(1, 2, 3, 4),
      buildClientTerroristNightActionXml(1, 2, 3, 4),
      buildClientCowboyNightActionXml(1, 2, 3, 4),
      buildClientKidnapperNightActionXml(1, 2, 3, 4),
      buildClientZombieNightActionXml(1, 2, 3, 4),
      buildClientRiotpoliceNightActionXml(1, 2, 3, 4),
      buildClientPyromaniaNightActionXml(1, 2, 3, 4, 5),
      buildClientVinemagicNightActionXml(1, 2, 3, 4),
      buildClientDreadwindNightActionXml(1, 2, "3", 4, 5),
      buildClientPlayerVoteActionXml(1, 2, 3, 4),
      buildClientPlayerRegretActionXml(1, 2, 3),
      buildClientPlayerSendLastWordsXml(1, 2, "3", 4, 5),
      buildClientPublicChatMessageXml(1, 2, "3"),
      buildClientTeamChatMessageXml(1, 2, "3"),
      buildVipChatContextXml("1", "2"),
      buildClientLaBaXml(1, "2"),
      buildClientDaLaBaXml("1", "2", "3"),
      buildClientGetAllUserPropInfoXml(1, 2),
      buildClientUserBuyPropXml(1, 2, "3", "4", 5, "6"),
      buildClientPlayerUsePropXml(1, 2, "3", "4", 5, "6", 7),
      buildClientPlayerUseExpressionXml(1, 2, "3", "4", 5),
      buildGMUpdatePWXml("1", "2", "3", "4"),
      buildGMAllChatMsgXml("1", "2", "3"),
      buildGMAllMsgXml("1", "2", "3"),
      buildGMSaveObjectXml("1", "2", "3"),
      buildGMKTXml("1", "2", "3"),
      buildGMMsgToPlayerXml("1", "2", "3", "4"),
      buildGMGetRoomPlayerInfoXml("1", "2")};
  // Both lists must agree in length, order and each character; a builder that changes its output
  // needs the stored text changed as well.
  EXPECT_EQ(messages, messagesIn("client_messages.txt"));
}

TEST(ClientMessages, HoldWhateverTheirValuesAre) {
  // Plain elements escape the ampersand and the angle brackets but leave quotes alone. A CDATA
  // section would end at the first "]]>", so it is closed after "]]" and a new one begins with
  // ">". Line breaks become spaces, "\r\n" a single one, because a message on the wire ends with a
  // line break.
  EXPECT_EQ(buildClientPublicChatMessageXml(-1, "1&2<3>\"4'", "a]]></chat>&<b\r\nc\nd\re"),
            "<ClientPublicChatMessage><root><tableId>-1</tableId><userId>1&amp;2&lt;3&gt;\"4'</userId>"
            "<chat><![CDATA[a]]]]><![CDATA[></chat>&<b c d e]]></chat></root></ClientPublicChatMessage>");
  // The outRoomSynId of a fresh GameSyncEntity goes out as the word null and not as an empty
  // section.
  EXPECT_EQ(buildClientTuiChuXml(1, 2, GameSyncEntity().outRoomSynId),
            "<ClientTuiChu><root><tableId>1</tableId><userId>2</userId>"
            "<outRoomSynId><![CDATA[null]]></outRoomSynId></root></ClientTuiChu>");
}
