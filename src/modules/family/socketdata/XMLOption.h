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
struct Payment : Request {
  Subject subject;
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
inline constexpr Payment kFound{{"UserCreateFamilyApply", kByUid, kRootItem},
                                "the new clan"};  // name, tag, recruiting text, introduction
inline constexpr Request kFounders{"GetCreatingFamilyDetailInfo", kByUid, kRootItem};
inline constexpr Payment kFoundAtOnce{{"QuickCreateFamily", kByPassword, kRootItem}, "the new clan"};
inline constexpr Payment kJoin{{"UserJoinFamilyApply", kByUid, kRootItem}, "the application"};  // clan, text
inline constexpr Payment kWithdraw{{"UserCancelJoinFamilyApply", kByUid, kRootItem}, "the application"};
inline constexpr Payment kLeave{{"UserLeaveFamily", kByUid, kRootItem}, "leaving the clan"};

// The bank
inline constexpr Request kBank{"GetMyFamilyGoldRoomInfo", kByUid, kRootItem};
inline constexpr Payment kDonate{{"UserDonateMoney", kByPassword, kRootItem},
                                 "the donation"};  // diamonds, gold

// The members
inline constexpr Request kMembers{"GetAllMyFamilyMemberListInfo", kByUid, kRootItem};
inline constexpr Request kMember{"GetOneFamilyMemberInfo", kNobody, kRootItem};  // member
inline constexpr Payment kSetPosition{{"UpdateFamilyMemberPosition", kByUid, kRootItem},
                                      "the member of your clan"};  // member, "1" up or "0" down
inline constexpr Payment kDismiss{{"FireFamilyMember", kByUid, kRootItem},
                                  "the member of your clan"};  // member

// The leader's chamber. After the first four the clan is named before all else.
inline constexpr Request kApplicants{"GetAllJoinFamilyApplyList", kByUid, kRI};
inline constexpr Payment kDecide{{"ApproveJoinFamilyApply", kByUid, kRI},
                                 "the application"};  // applicant, "1" yes or "0" no
inline constexpr Request kApplicant{"GetOneJoinFamilyApplyUserDetail", kByUid, kRI};  // applicant
inline constexpr Request kMyFamily{"GetMyFamilyDetailInfo", kByUid, kRI};
inline constexpr Payment kUpgrade{{"UpFamilyGrade", kByUid, kRI}, "the clan's size"};
inline constexpr Payment kSetName{{"UpdateFamilyName", kByUid, kRI}, "the clan's name"};          // name
inline constexpr Payment kSetNickName{{"UpdateFamilyNickname", kByUid, kRI}, "the clan's name"};  // tag
inline constexpr Payment kSetInfo{{"UpdateFamilyInfo", kByUid, kRI},
                                  "the clan's introduction"};  // introduction, recruiting text, score
inline constexpr Payment kSetRecruitLevel{{"UpdateFamilyRecruitLevel", kByUid, kRI},
                                          "the clan's recruiting"};                             // level
inline constexpr Payment kSetNotice{{"UpdateFamilyNotice", kByUid, kRI}, "the clan's notice"};  // text
}  // namespace requests

// True if the `resFlag` says that the wish is refused. Then the player has read why.
bool tellRefusal(const XmlNode& answer);

class XMLOption : public WebActions {
 public:
  using WebActions::WebActions;
  void ask(const Request& request, const QStringList& values, Answered answered, AskOptions options = {}) {
    askBody(request.action, bodyOf(request, values), std::move(answered), std::move(options));
  }
  bool pay(const Payment& payment, const QStringList& values, Answered answered,
           std::function<void()> failed) {
    return payBody(payment.action, bodyOf(payment, values), std::move(answered),
                   {.subject = payment.subject, .failed = std::move(failed)});
  }
  bool isAsking(const Request& request, const QStringList& values = {}) const {
    return WebActions::isAsking(request.action, bodyOf(request, values));
  }
  void giveUpAsking(const Request& request) { giveUp(request.action); }

 private:
  static QString bodyOf(const Request& request, const QStringList& values) {
    return request.body == Request::kRI ? body(request.player, values)
                                        : body(request.player, values, "ROOT", "item");
  }
};

}  // namespace family
