#pragma once
#include "text/ui/profile/ShuJuTongJiEntity.h"
#include "widgets/WebActions.h"

// Asks the web server about a player. The own balances go into the player's record by themselves: the answer
// to a payment may have been lost.
inline const QString kProfileAction = QStringLiteral("GetMirbKillTextPersonalInfo");
void askForProfile(WebActions& web, int uid, std::function<void(const ShuJuTongJiEntity&)> answered,
                   AskOptions options = {});

// The web server's answer about a player, read into his record. What is missing or no number keeps its
// default.
ShuJuTongJiEntity readProfile(const XmlNode& answer);
