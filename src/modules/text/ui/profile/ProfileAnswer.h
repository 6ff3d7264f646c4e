#pragma once
#include "platform/core/Xml.h"
#include "rules/entity/ShuJuTongJiEntity.h"

// The web server's answer about a player, read into his record. What is missing or no number keeps its
// default.
ShuJuTongJiEntity readProfile(const XmlNode& answer);
