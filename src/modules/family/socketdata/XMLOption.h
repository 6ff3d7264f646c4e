#pragma once
// What the clans ask of the web server: a row a request. A call gives what the row lists, and the answer
// comes as the element `r`:
//
//   web_.ask(requests::kJoin, {familyId, text}, [this](const XmlNode& answer) { joined(answer); });
//
// Most answers tell whether it is done; Answers.h reads the longer ones.
#include "widgets/WebActions.h"

namespace family {

struct Request {
  enum Body { kRootItem, kRI };

  const char* action;
  WebActions::Player player;  // who asks comes before the values
  Body body;
};

namespace requests {
using enum WebActions::Player;
using enum Request::Body;

// Finding, founding, joining and leaving a clan
inline constexpr Request kStatus{"GetMyFamilyStatus", kByUid, kRootItem};
inline constexpr Request kList{"GetMirbFamilyListInfo", kNobody, kRootItem};  // page, search, type, page size
inline constexpr Request kRanking{"GetMirbFamilyRankingListInfo", kNobody,
                                  kRootItem};  // page, search, showflag, page size
inline constexpr Request kDetail{"GetMirbFamilyListDetailInfo", kNobody, kRootItem};  // clan
inline constexpr Request kFound{"UserCreateFamilyApply", kByUid,
                                kRootItem};  // name, tag, recruiting text, introduction
inline constexpr Request kFounders{"GetCreatingFamilyDetailInfo", kByUid, kRootItem};
inline constexpr Request kFoundAtOnce{"QuickCreateFamily", kByPassword, kRootItem};
inline constexpr Request kJoin{"UserJoinFamilyApply", kByUid, kRootItem};  // clan, text
inline constexpr Request kWithdraw{"UserCancelJoinFamilyApply", kByUid, kRootItem};
inline constexpr Request kLeave{"UserLeaveFamily", kByUid, kRootItem};

// The bank
inline constexpr Request kBank{"GetMyFamilyGoldRoomInfo", kByUid, kRootItem};
inline constexpr Request kDonate{"UserDonateMoney", kByPassword, kRootItem};  // diamonds, gold

// The members
inline constexpr Request kMembers{"GetAllMyFamilyMemberListInfo", kByUid, kRootItem};
inline constexpr Request kMember{"GetOneFamilyMemberInfo", kNobody, kRootItem};  // member
inline constexpr Request kSetPosition{"UpdateFamilyMemberPosition", kByUid,
                                      kRootItem};                          // member, "1" up or "0" down
inline constexpr Request kDismiss{"FireFamilyMember", kByUid, kRootItem};  // member

// The leader's chamber. After the first four the clan is named before all else.
inline constexpr Request kApplicants{"GetAllJoinFamilyApplyList", kByUid, kRI};
inline constexpr Request kDecide{"ApproveJoinFamilyApply", kByUid, kRI};  // applicant, "1" yes or "0" no
inline constexpr Request kApplicant{"GetOneJoinFamilyApplyUserDetail", kByUid, kRI};  // applicant
inline constexpr Request kMyFamily{"GetMyFamilyDetailInfo", kByUid, kRI};
inline constexpr Request kUpgrade{"UpFamilyGrade", kByUid, kRI};
inline constexpr Request kSetName{"UpdateFamilyName", kByUid, kRI};          // name
inline constexpr Request kSetNickName{"UpdateFamilyNickname", kByUid, kRI};  // tag
inline constexpr Request kSetInfo{"UpdateFamilyInfo", kByUid, kRI};  // introduction, recruiting text, score
inline constexpr Request kSetRecruitLevel{"UpdateFamilyRecruitLevel", kByUid, kRI};  // level
inline constexpr Request kSetNotice{"UpdateFamilyNotice", kByUid, kRI};              // text
}  // namespace requests

// True if the `resFlag` says that the wish is refused. Then the player has read why.
bool tellRefusal(const XmlNode& answer);

class XMLOption : public WebActions {
 public:
  using WebActions::WebActions;
  void ask(const Request& request, const QStringList& values, Answered answered, AskOptions options = {}) {
    askBody(request.action, bodyOf(request, values), std::move(answered), std::move(options));
  }
  bool pay(const Request& request, const QStringList& values, Answered answered, PayOptions options = {}) {
    return payBody(request.action, bodyOf(request, values), std::move(answered), std::move(options));
  }
  bool isAsking(const Request& request) const { return WebActions::isAsking(request.action); }
  void giveUpAsking(const Request& request) { giveUp(request.action); }

 private:
  static QString bodyOf(const Request& request, const QStringList& values) {
    return request.body == Request::kRI ? body(request.player, values)
                                        : body(request.player, values, "ROOT", "item");
  }
};

}  // namespace family
