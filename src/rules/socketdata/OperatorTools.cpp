/*
 * Builds each operator message with the name and password of the signed-in account and passes it
 * to send_. Nothing here waits for an answer or reports one. PublicCommonEntity::myUserEntity must
 * point to the account before a message is built.
 */
#include "rules/socketdata/OperatorTools.h"

#include "rules/SaveData.h"
#include "rules/entity/UserEntity.h"
#include "rules/socketdata/SendXmlHelper.h"

static const UserEntity& own() { return *PublicCommonEntity::myUserEntity; }

void OperatorTools::sendGMUpdatePW(const QString& updateName, const QString& updatePW) const {
  if (!updateName.isEmpty() && !updatePW.isEmpty())
    send_(SendXmlHelper::buildGMUpdatePWXml(own().username, own().pwd, updateName, updatePW));
}

void OperatorTools::sendGMSaveObjectMsg(const QString& ktName) const {
  if (!ktName.isEmpty()) send_(SendXmlHelper::buildGMSaveObjectXml(own().username, own().pwd, ktName));
}

void OperatorTools::sendGMKTMsg(const QString& ktName) const {
  if (!ktName.isEmpty()) send_(SendXmlHelper::buildGMKTXml(own().username, own().pwd, ktName));
}

// Only the name decides whether this goes out; an empty msg is sent as it is.
void OperatorTools::sendGMMsgToPlayer(const QString& toUserName, const QString& msg) const {
  if (!toUserName.isEmpty())
    send_(SendXmlHelper::buildGMMsgToPlayerXml(own().username, own().pwd, toUserName, msg));
}

void OperatorTools::sendGMAllMsg(const QString& msg) const {
  send_(SendXmlHelper::buildGMAllMsgXml(own().username, own().pwd, msg));
}

void OperatorTools::sendGMAllChatMsg(const QString& msg) const {
  send_(SendXmlHelper::buildGMAllChatMsgXml(own().username, own().pwd, msg));
}

void OperatorTools::getNameListBySaveDate() const {
  send_(SendXmlHelper::buildGMGetRoomPlayerInfoXml(own().username, own().pwd));
}

// Asks nobody: it reads what SaveData holds at this moment, so the list is as old as the last
// answer stored there.
QString OperatorTools::getGMUseRoomAllPlayerInfo() const { return SaveData::userNameList; }
