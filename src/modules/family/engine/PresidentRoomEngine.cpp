/*
 * Lets a clan's leader decide on applicants and change the clan's name, tag, size, texts, notice
 * and recruitment level. Events of the pane and its dialogs lead to methods that send web
 * requests, usually through ask, pay or payByClan, and write accepted values into the shared
 * family_. Raising FamilyEntity::kChangeEvent after such a write redraws the pane and the dialogs
 * that show the clan. Requests for something to look at compete for the screen, so wantsToSee
 * gives up those the player has moved on from. When pay or payByClan fails, checkMyFamily fetches
 * the clan's present state.
 */
#include "family/engine/PresidentRoomEngine.h"

#include "family/Events.h"
#include "family/util/Characters.h"
#include "rules/StringHelper.h"
#include "rules/util/CommonMethod.h"
#include "terms/Terms.h"
#include "widgets/PublicCommonUICollection.h"

namespace family {

namespace {
// What an answer leaves out stays as it was.
void take(int& value, const QString& answer) {
  // With a value of 3, an empty answer leaves 3 and "4" makes it 4. Without the test a missing
  // element would be converted as well and overwrite the value.
  if (!answer.isEmpty()) value = CommonMethod::wholeNumber(answer);
}
// What was accepted is in force, even if the answer does not repeat it.
QString inForce(const XmlNode& answer, const QString& element, const QString& wanted) {
  // The test is for the element and not for its text, so an element that is present but empty
  // still wins over what was wanted.
  return answer.child(element) ? answer.text(element) : wanted;
}
}  // namespace

PresidentRoomEngine::PresidentRoomEngine(FamilyEntity& family)
    : RoomEngine(family, std::make_unique<PresidentRoomPane>()),
      pane_(static_cast<PresidentRoomPane&>(room())) {
  using Engine = PresidentRoomEngine;
  pane_.listen("ClickReturnBtnEvent", this, [this] { leave("ExitPresidentRoomEvent"); });
  pane_.listen("ShowInitiateAskUIEvent", this, &Engine::getAllJoinFamilyApplyList);
  pane_.listen("ShowModifyProfileUIEvent", this, &Engine::getMyFamilyDetailInfo);
  pane_.listen("ShowNoticeBoardUIEvent", this, [this] {
    // The notice is already in family_, so this dialog needs no request. Applicants or a profile
    // still being fetched are given up, or their answer would open over it.
    wantsToSee(nullptr);
    pane_.noticeBoardPublishDiaUI.setContentText(family_.familyNotice);
    open(pane_.noticeBoardPublishDiaUI);
  });
  relay(pane_, {"ShowFamilyListUIEvent"});

  pane_.initiateAskListDiaUI.listen("RefreshInitiateAskListEvent", this, &Engine::getAllJoinFamilyApplyList);
  pane_.initiateAskListDiaUI.listen(this, &Engine::applicantEvent);
  // An answer that came after the list was closed would open it again.
  pane_.initiateAskListDiaUI.listen(kWentOffScreen, this, [this] { wantsToSee(nullptr); });
  ModifyProfileDiaUI& profile = pane_.modifyProfileDiaUI;
  profile.listen("ModifyFamilyNameEvent", this, [this] { open(pane_.modifyFamilyNameDiaUI); });
  profile.listen("ModifyFamilyNicknameEvent", this, [this] { open(pane_.modifyFamilyNicknameDiaUI); });
  profile.listen("ModifyFamilyMemberCountEvent", this, &Engine::modifyFamilyMemberCount);
  profile.listen("CommitModifyFamilyProfileEvent", this, &Engine::updateFamilyInfo);
  profile.listen(this, &Engine::clickRecruitLevelBtn);
  // Both name dialogs raise the same event name. Which dialog is listened to decides the payment,
  // the element read from the answer and the field of family_ that rename overwrites.
  pane_.modifyFamilyNameDiaUI.listen("CommitModifyFamilyNameEvent", this, [this] {
    rename(requests::kSetName, pane_.modifyFamilyNameDiaUI, "familyName", family_.familyName);
  });
  pane_.modifyFamilyNicknameDiaUI.listen("CommitModifyFamilyNameEvent", this, [this] {
    rename(requests::kSetNickName, pane_.modifyFamilyNicknameDiaUI, "familyNickname", family_.familyNickName);
  });
  pane_.modifyFamilyMemberCountDiaUI.listen("UpgradeFamilyMemberCountEvent", this,
                                            &Engine::upgradeFamilyMemberCount);
  pane_.noticeBoardPublishDiaUI.listen("PulicNoticeEvent", this, &Engine::updateFamilyNotice);
  family.listen(FamilyEntity::kChangeEvent, this, [this] {
    pane_.showFamily(family_);
    pane_.modifyProfileDiaUI.showFamily(family_);
    pane_.noticeBoardPublishDiaUI.setContentText(family_.familyNotice);
  });
}

void PresidentRoomEngine::startRoomEngine() {
  RoomEngine::startRoomEngine();
  // An answer left over from an earlier stay must not open a dialog in the room just entered.
  wantsToSee(nullptr);
  pane_.showFamily(family_);
}

bool PresidentRoomEngine::handle(const ServerMessage& message) {
  using Engine = PresidentRoomEngine;
  static const MessageHandlers<Engine> handlers = {
      {"AllLeaderRoomSeatInfo", &Engine::allSeatInfoToClient},
      {"OneLeaderRoomSeatInfo", &Engine::oneSeatInfoToClient},
      {"FamilyPlayerUseTitle", &Engine::updateUserTitleToClient},
      {"MyFamilyApplyCount", &Engine::myFamilyApplyCountToClient},
  };
  return handlers.handle(*this, message);
}

// Talking to the web server

static XMLOption::Answered unlessRefused(XMLOption::Answered done) {
  // Wraps a handler so that it runs for answers that are not refused, after their message has been
  // shown. The handler is moved into the closure because the answer comes when this function has
  // long returned.
  return [done = std::move(done)](const XmlNode& answer) {
    if (tellRefusal(answer)) return;
    PublicCommonUICollection::showMessage(answer.text("message"));
    done(answer);
  };
}

void PresidentRoomEngine::ask(const Request& request, const QStringList& values, XMLOption::Answered done) {
  if (web_.isAsking(request, values)) return;  // or whoever taps on would wait for ever
  wantsToSee(&request);
  web_.ask(request, values, unlessRefused(std::move(done)));
}

// A failure does not tell whether the change was made, so the clan's state is fetched instead of
// assumed.
void PresidentRoomEngine::pay(const Payment& payment, const QStringList& values, XMLOption::Answered done) {
  clan_.pay(payment, values, unlessRefused(std::move(done)), [this] { checkMyFamily(); });
}

void PresidentRoomEngine::payByClan(const Payment& payment, const QStringList& values,
                                    XMLOption::Answered done) {
  // A resFlag of "2" is caught before unlessRefused can see it and becomes an offer to open the
  // bank, with the answer's message as the question. Other answers go the usual way.
  const auto answered = [this, done = unlessRefused(std::move(done))](const XmlNode& answer) {
    answer.text("resFlag") == "2" ? offerBank(answer.text("message")) : done(answer);
  };
  clan_.pay(payment, values, answered, [this] { checkMyFamily(); });
}

void PresidentRoomEngine::wantsToSee(const Request* wanted) {
  // Requests are compared by address, so callers have to pass the object from requests itself and
  // not a copy. With &requests::kApplicant the applicant list and the clan's profile are given up;
  // nullptr matches none of the three, so all of them are.
  for (const Request* const request : {&requests::kApplicants, &requests::kApplicant, &requests::kMyFamily})
    if (request != wanted) web_.giveUpAsking(*request);
}

void PresidentRoomEngine::offerBank(const QString& question) {
  if (!question.isEmpty() && isOnScreen())  // or it would lie over a game
    PublicCommonUICollection::ask(question, this, {.ok = [this] { raise("ClickFamilyBankBtnEvent"); }});
}

// Who would like to join

void PresidentRoomEngine::myFamilyApplyCountToClient(const ServerMessage& count) {
  // The count is kept for a leader alone, and a negative one is stored as 0.
  if (!family_.isLeading()) return;
  family_.applyCount = std::max(0, count.number("applyCount"));
  family_.raise(FamilyEntity::kChangeEvent);
}

void PresidentRoomEngine::getAllJoinFamilyApplyList() {
  ask(requests::kApplicants, {}, [this](const XmlNode& answer) {
    std::vector<Applicant> applicants = Applicant::listOf(answer);
    // The fresh list replaces whatever count was kept before. Its size has to be read here, since
    // the vector is moved into the dialog below.
    family_.applyCount = int(applicants.size());
    family_.raise(FamilyEntity::kChangeEvent);
    pane_.initiateAskListDiaUI.showAllInfo(std::move(applicants));
    open(pane_.initiateAskListDiaUI);
  });
}

void PresidentRoomEngine::applicantEvent(const ApplicantEvent& event) {
  if (event.uid <= 0) return;
  // Apart from kDetails every wish is a decision: kAgree admits the applicant, anything else turns
  // him down.
  if (event.wish != ApplicantFields::kDetails)
    return approveJoinFamilyApply(event.uid, event.wish == ApplicantFields::kAgree);
  ask(requests::kApplicant, {QString::number(event.uid)}, [this](const XmlNode& answer) {
    pane_.initiateAskListDiaUI.showDetailProfileDiaUI(ApplicantDetail::of(answer));
  });
}

void PresidentRoomEngine::approveJoinFamilyApply(int uid, bool isApproved) {
  // A list requested before the decision could bring the applicant back after he has been removed,
  // so it is given up.
  wantsToSee(nullptr);
  const auto decided = [this](const XmlNode& answer) {
    if (tellRefusal(answer)) return;
    PublicCommonUICollection::showMessage(answer.text("message"));
    // The element is spelled this way in the answer, and the lookup depends on it. The uid comes
    // from the answer, not from the call that asked.
    const QString applicant = answer.text("applayUid");
    // Counted down here because no new list is requested after a decision: 4 becomes 3, and 0
    // stays 0.
    family_.applyCount = std::max(0, family_.applyCount - 1);
    family_.raise(FamilyEntity::kChangeEvent);
    pane_.initiateAskListDiaUI.deleteOneInfoByUid(CommonMethod::wholeNumber(applicant));
    // Membership changes on an admission, which the answer marks with "1"; after a rejection there
    // is nothing to announce.
    if (answer.text("approveType") == "1")
      raise(UpdateFamilyInfoEvent({.uidStr = applicant, .joinOrLeave = kJoined}));
  };
  // It is unknown whether the decision took effect, so a list still on display is fetched again.
  // This is why web_.pay is called directly: the failure path of pay would renew the clan and not
  // the applicants.
  const auto failed = [this] {
    if (pane_.has(pane_.initiateAskListDiaUI)) getAllJoinFamilyApplyList();
  };
  web_.pay(requests::kDecide, {QString::number(uid), isApproved ? "1" : "0"}, decided, failed);
}

// The clan

void PresidentRoomEngine::getMyFamilyDetailInfo() {
  ask(requests::kMyFamily, {}, [this](const XmlNode& answer) {
    if (pane_.has(pane_.modifyProfileDiaUI)) return;  // somebody may be typing there
    const MyFamilyDetail family = MyFamilyDetail::of(answer);
    // Kept for updateFamilyInfo, which sends it back together with the edited texts.
    joinRequest_ = family.joinRequest;
    pane_.modifyProfileDiaUI.showAllInfo(family);
    myFamilyIs(family);
    open(pane_.modifyProfileDiaUI);
  });
}

// The event is raised once, after the last field is set, so listeners do not see a mixture of old
// and new values.
void PresidentRoomEngine::myFamilyIs(const MyFamilyDetail& family) {
  family_.familyName = family.familyName;
  family_.familyNickName = family.familyNickName;
  family_.familyGrade = family.grade;
  family_.familyMaxMemberCount = family.maxMemberCount;
  family_.familyRecruitLevel = family.recruitLevel;
  family_.raise(FamilyEntity::kChangeEvent);
}

void PresidentRoomEngine::checkMyFamily() {
  clan_.ask(requests::kMyFamily, {},
            [this](const XmlNode& answer) {
              // Any other flag leaves the clan and the open dialogs as they are.
              if (answer.text("resFlag") != "1") return;
              const MyFamilyDetail family = MyFamilyDetail::of(answer);
              // The comparisons have to come before myFamilyIs overwrites the old values. A
              // difference means the change has been made after all, so its dialog is finished;
              // with equal values it stays for another try. Grade 3 here and 4 in the answer
              // removes the upgrade dialog.
              if (family.grade != family_.familyGrade) pane_.remove(pane_.modifyFamilyMemberCountDiaUI);
              if (family.familyName != family_.familyName) pane_.remove(pane_.modifyFamilyNameDiaUI);
              if (family.familyNickName != family_.familyNickName)
                pane_.remove(pane_.modifyFamilyNicknameDiaUI);
              myFamilyIs(family);
            },
            {.failure = ""});
}

void PresidentRoomEngine::modifyFamilyMemberCount() {
  // At the highest grade there is nothing left to offer, so the message takes the place of the
  // dialog.
  if (family_.familyGrade >= terms::Family_Grade_Max)
    return PublicCommonUICollection::showMessage(Characters::UP_FAMILY_GRADE_MAX_MESS);
  pane_.modifyFamilyMemberCountDiaUI.showAllInfo(family_.familyGrade);
  open(pane_.modifyFamilyMemberCountDiaUI);
}

void PresidentRoomEngine::upgradeFamilyMemberCount() {
  payByClan(requests::kUpgrade, {QString::number(family_.familyId)}, [this](const XmlNode& answer) {
    // The new grade and the new limit come from the answer and are not worked out here; one that
    // is missing keeps its old value.
    take(family_.familyGrade, answer.text("grade"));
    take(family_.familyMaxMemberCount, answer.text("maxmembercount"));
    family_.raise(FamilyEntity::kChangeEvent);
    pane_.remove(pane_.modifyFamilyMemberCountDiaUI);
  });
}

void PresidentRoomEngine::rename(const Payment& payment, ModifyFamilyNameDiaUI& dialog,
                                 const QString& element, QString& name) {
  // Read once, when the request is made, so that typing on does not change which name counts as
  // accepted.
  const QString wanted = dialog.getInputNameText();
  // The payment's values and the fallback name are copies, but dialog and name are captured by
  // reference. Callers must therefore pass objects that live until the answer, as the pane's
  // dialogs and the fields of family_ do here.
  payByClan(payment, {QString::number(family_.familyId), wanted},
            [=, this, &dialog, &name](const XmlNode& answer) {
              name = inForce(answer, element, wanted);
              family_.raise(FamilyEntity::kChangeEvent);
              pane_.remove(dialog);
            });
}

void PresidentRoomEngine::updateFamilyInfo() {
  const QString recruiting = pane_.modifyProfileDiaUI.getRecruitIntroduction(),
                introduction = pane_.modifyProfileDiaUI.getFamilyIntroduction();
  // Both texts are checked before anything is sent, so a forbidden word in either one holds back
  // the whole change and leaves the dialog open.
  if (!StringHelper::checkStrForbid(recruiting))
    return PublicCommonUICollection::showMessage(
        "There are inappropriate words in recruitment introduction!");
  if (!StringHelper::checkStrForbid(introduction))
    return PublicCommonUICollection::showMessage("There are inappropriate words in clan introduction!");
  // The score loaded with the profile is sent along, lowered to the limit if it lies above it.
  const int score = std::min(CommonMethod::wholeNumber(joinRequest_), terms::FAMILY_MAX_SCORE_LIMITE);
  // The accepted texts are not copied into family_. The profile is fetched anew whenever it is to
  // be shown, so closing the dialog is enough.
  pay(requests::kSetInfo,
      {QString::number(family_.familyId), introduction, recruiting, QString::number(score)},
      [this](const XmlNode&) { pane_.remove(pane_.modifyProfileDiaUI); });
}

// What is in force can be had again, and more of it; less of it cannot.
void PresidentRoomEngine::clickRecruitLevelBtn(const ClickRecruitLevelBtnEvent& choice) {
  // With level 2 in force, choosing 1 brings the message, 2 is sent without a question and 3 is
  // sent once the player agrees.
  const int level = choice.targetRecruitLevel;
  if (level < family_.familyRecruitLevel)
    PublicCommonUICollection::showMessage(Characters::UPDATE_RECRUIT_LEVEL_HIGH_TO_LOW);
  else if (level == family_.familyRecruitLevel)
    updateFamilyRecruitLevel(level);
  else
    PublicCommonUICollection::ask(Characters::getUpdateRecruitLevelConfirmMess(level), this,
                                  {.ok = [this, level] { updateFamilyRecruitLevel(level); }});
}

void PresidentRoomEngine::updateFamilyRecruitLevel(int level) {
  // The level in force is read from the answer and not taken from the player's choice.
  payByClan(requests::kSetRecruitLevel, {QString::number(family_.familyId), QString::number(level)},
            [this](const XmlNode& answer) {
              take(family_.familyRecruitLevel, answer.text("recruitlevel"));
              family_.raise(FamilyEntity::kChangeEvent);
            });
}

void PresidentRoomEngine::updateFamilyNotice() {
  NoticeBoardPublishDiaUI& dialog = pane_.noticeBoardPublishDiaUI;
  const QString notice = dialog.getContentText();
  // An unchanged notice needs no request, so the dialog simply closes.
  if (notice == family_.familyNotice) return dialog.close();
  pay(requests::kSetNotice, {QString::number(family_.familyId), notice},
      [this, &dialog, notice](const XmlNode& answer) {
        // The captured notice is the text as it was sent, so the fallback does not pick up
        // anything typed since.
        family_.familyNotice = inForce(answer, "note", notice);
        family_.raise(FamilyEntity::kChangeEvent);
        if (dialog.getContentText() == notice) dialog.close();  // who went on typing has more to say
      });
}

}  // namespace family
