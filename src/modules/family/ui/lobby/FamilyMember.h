#pragma once
#include "platform/core/Xml.h"

namespace family {

// A member of the player's clan, as the web server tells it: the first values in the list of all, the last
// ones of one whose card was asked for.
struct FamilyMember {
  QString uid, nickname;
  QString position;                  // "3" leads the clan, "2" is an elder, "1" is a member
  QString userInfo;                  // "<game>_<district>_<table>"
  QString online, outSecond;         // "0": gone for so many seconds
  QString jindou = {}, yindou = {};  // diamonds and gold given to the clan
  QString userPicUrl = {}, charm = {}, known = {}, ranklevel = {};

  static FamilyMember of(const XmlNode& record);
};

}  // namespace family
