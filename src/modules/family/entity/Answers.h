#pragma once
// What the web server tells of clans, as the screens show it. All values are texts as they came, unless they
// are numbers here. "gold" means diamonds and "silver" means gold.
#include "platform/core/Xml.h"

namespace family {

struct OneFamily {
  QString familyId, familyname;
  // In the lists of clans that recruit or are being founded
  QString membercount, maxmembercount, recruitintroduction;
  QString joinrequest;   // the score that a new member needs
  QString recruitlevel;  // "0" to "2"
  // In the ranking
  QString count, intro, strength, num;
};

struct FamilyList {
  std::vector<OneFamily> families;
  QString recruitTaotalCount, createTaotalCount, pageCount;
  // Of the ranking
  QString currentPage;
  QString showflag = "1";  // "0": both totals are told

  static FamilyList of(const XmlNode& answer, bool isRanking);
};

struct FamilyDetail {
  QString familyId;  // that was asked for
  QString familyname, familynickname;
  QString nickname, userPicUrl;  // the leader's
  QString createtime, membercount, maxmembercount;
  QString joinrequest;  // the score that a new member needs
  QString recruitintroduction, familyintroduction;

  static FamilyDetail of(const XmlNode& answer, const QString& familyId);
};

struct CreatingFamily {
  QString familyname, leadernickname, leaderPicUrl;
  QString dayCount;              // that are left to find the founders
  std::vector<QString> members;  // the addresses of their pictures

  static CreatingFamily of(const XmlNode& answer);
};

struct DonateEntity {
  QString userName, position, lastDonateTime;
  QString donateGold, donateSilver;
};
struct ReportEntity {
  QString usePlace, useTime;
  QString useGold, useSilver;
};
struct BankInfo {
  QString goldCount, silverCount;
  std::vector<DonateEntity> donatorList;
  std::vector<ReportEntity> reportList;

  static BankInfo of(const XmlNode& answer);
};

struct Applicant {
  int uid = 0, sex = 0;
  QString nickName, largePic, askContent;

  static std::vector<Applicant> listOf(const XmlNode& answer);
};

struct ApplicantDetail {
  struct Record {
    int wins = 0, losses = 0;
  };
  int uid = 0, sex = 0;
  QString nickName, largePic, useTitle, figureStr, charm, known, rankLevel;
  int totalTime = 0, totalScore = 0, escapeCount = 0;
  Record killer, civilian, police, zombie;

  static ApplicantDetail of(const XmlNode& answer);
};

struct MyFamilyDetail {
  int familyId = 0, memberCount = 0, maxMemberCount = 0, recruitLevel = 0, grade = 0;
  QString familyName, familyNickName, createTime;
  QString nickName, largePic;  // the leader's
  int sex = 0;
  QString joinRequest;  // the score that a new member needs
  QString recruitIntroduction, familyIntroduction;

  static MyFamilyDetail of(const XmlNode& answer);
};

}  // namespace family
