/*
 * Reads the web server's XML answers into the plain records that the screens show. Each reader is
 * a function of its answer alone and keeps nothing between calls. Texts are copied as they are,
 * numbers pass through `number`, and repeated elements pass through `listOf`. The names of
 * elements are the server's, and their use of capitals differs from answer to answer, so they
 * can't be made uniform here.
 */
#include "family/entity/Answers.h"

#include "rules/util/CommonMethod.h"

namespace family {

namespace {

// The one way from text to number in these records, so what counts as a number is decided by
// `CommonMethod::wholeNumber` alone.
int number(const XmlNode& node, const char* name) { return CommonMethod::wholeNumber(node.text(name)); }

// The records in all lists of this name.
template <class Record>
std::vector<Record> listOf(const XmlNode& answer, const char* listName, const char* recordName,
                           Record (*read)(const XmlNode&)) {
  std::vector<Record> records;
  // Only the answer's direct children are taken for lists, and only their direct children for
  // records; anything nested deeper is not found. An element without children is passed over, so
  // an empty "oneMember" adds no blank entry.
  for (const XmlNode& list : answer.children) {
    if (list.name != QLatin1String(listName)) continue;
    for (const XmlNode& record : list.children)
      if (record.name == QLatin1String(recordName) && !record.children.empty())
        records.push_back(read(record));
  }
  // The records stand in the order of the answer. No list at all and a list without records both
  // give an empty vector, so a caller can't tell them apart.
  return records;
}

}  // namespace

// The two kinds of list differ in spelling: "allfamily", "onefamily" and "pagecount" for the
// ranking, "AllFamily", "oneFamily" and "pageCount" otherwise. With the wrong `isRanking` no
// family would be found.
FamilyList FamilyList::of(const XmlNode& answer, bool isRanking) {
  // One reader serves both kinds and asks for the fields of both. It captures nothing, which lets
  // it turn into the function pointer that `listOf` takes; `listOf` needs its type spelled out
  // because it can't be deduced from a lambda.
  const auto read = [](const XmlNode& row) {
    return OneFamily{.familyId = row.text("id"),
                     .familyname = row.text("familyname"),
                     .membercount = row.text("membercount"),
                     .maxmembercount = row.text("maxmembercount"),
                     .recruitintroduction = row.text("recruitintroduction"),
                     .joinrequest = row.text("joinrequest"),
                     .recruitlevel = row.text("recruitlevel"),
                     .count = row.text("count"),
                     .intro = row.text("intro"),
                     .strength = row.text("strength"),
                     .num = row.text("num")};
  };
  FamilyList list{.families = isRanking ? listOf<OneFamily>(answer, "allfamily", "onefamily", read)
                                        : listOf<OneFamily>(answer, "AllFamily", "oneFamily", read),
                  .recruitTaotalCount = answer.text("recruitTaotalCount"),
                  .createTaotalCount = answer.text("createTaotalCount"),
                  .pageCount = answer.text(isRanking ? "pagecount" : "pageCount"),
                  .currentPage = answer.text("currentpage")};
  // Read only if the element is there, so that the declared "1" survives when it is absent. A
  // ranking with "0" ends with "0"; a list of recruiting clans keeps "1" whatever it carries.
  if (isRanking && answer.child("showflag")) list.showflag = answer.text("showflag");
  return list;
}

// The id is the one the caller asked with; it is not read from the answer.
FamilyDetail FamilyDetail::of(const XmlNode& answer, const QString& familyId) {
  return {.familyId = familyId,
          .familyname = answer.text("familyname"),
          .familynickname = answer.text("familynickname"),
          .nickname = answer.text("nickname"),
          .userPicUrl = answer.text("userPicUrl"),
          .createtime = answer.text("createtime"),
          .membercount = answer.text("membercount"),
          .maxmembercount = answer.text("maxmembercount"),
          .joinrequest = answer.text("joinrequest"),
          .recruitintroduction = answer.text("recruitintroduction"),
          .familyintroduction = answer.text("familyintroduction")};
}

// Of each member only the picture's address is kept. One whose address is empty still gets an
// entry, so the size of `members` tells how many filled records came.
CreatingFamily CreatingFamily::of(const XmlNode& answer) {
  return {.familyname = answer.text("familyname"),
          .leadernickname = answer.text("leadernickname"),
          .leaderPicUrl = answer.text("leaderPicUrl"),
          .dayCount = answer.text("dayCount"),
          .members = listOf<QString>(answer, "allMember", "oneMember",
                                     [](const XmlNode& member) { return member.text("userPicUrl"); })};
}

// The two totals stand directly in the answer, donations and expenses in a list each. If one list
// is missing, the other is still read.
BankInfo BankInfo::of(const XmlNode& answer) {
  return {.goldCount = answer.text("goldcount"),
          .silverCount = answer.text("silvercount"),
          .donatorList = listOf<DonateEntity>(answer, "allDonator", "oneDonator",
                                              [](const XmlNode& donor) {
                                                return DonateEntity{
                                                    .userName = donor.text("nickname"),
                                                    .position = donor.text("position"),
                                                    .lastDonateTime = donor.text("lastDonateTime"),
                                                    .donateGold = donor.text("donateGold"),
                                                    .donateSilver = donor.text("donateSilver")};
                                              }),
          .reportList = listOf<ReportEntity>(answer, "allReport", "oneReport", [](const XmlNode& report) {
            // "useplace" has no capital, unlike its three neighbours. It has to match the server's
            // element, not the field's name.
            return ReportEntity{.usePlace = report.text("useplace"),
                                .useTime = report.text("useTime"),
                                .useGold = report.text("useGold"),
                                .useSilver = report.text("useSilver")};
          })};
}

std::vector<Applicant> Applicant::listOf(const XmlNode& answer) {
  // Inside this member the plain name `listOf` would find the member itself and hide the template,
  // hence the `family::` in front.
  return family::listOf<Applicant>(answer, "allMember", "oneMember", [](const XmlNode& row) {
    return Applicant{.uid = number(row, "uid"),
                     .sex = number(row, "sex"),
                     .nickName = row.text("nickname"),
                     .largePic = row.text("userPicUrl"),
                     .askContent = row.text("applycontent")};
  });
}

// The pairs at the end are filled by position, wins before losses: a "killerwincount" of 12 and a
// "killerlosecount" of 5 give `killer.wins` 12 and `killer.losses` 5. Swapping them would still
// compile.
ApplicantDetail ApplicantDetail::of(const XmlNode& answer) {
  return {.uid = number(answer, "uid"),
          .sex = number(answer, "sex"),
          .nickName = answer.text("nickname"),
          .largePic = answer.text("largepic"),
          .useTitle = answer.text("usetitle"),
          .figureStr = answer.text("figure"),
          .charm = answer.text("charm"),
          .known = answer.text("known"),
          .rankLevel = answer.text("ranklevel"),
          .totalTime = number(answer, "totaltime"),
          .totalScore = number(answer, "totalscore"),
          .escapeCount = number(answer, "escapecount"),
          .killer = {number(answer, "killerwincount"), number(answer, "killerlosecount")},
          .civilian = {number(answer, "civilianwincount"), number(answer, "civilianlosecount")},
          .police = {number(answer, "policewincount"), number(answer, "policelosecount")},
          .zombie = {number(answer, "zombiewincount"), number(answer, "zombielosecount")}};
}

// The named fields must follow the order of their declaration in the struct, or this doesn't
// compile; a field moved there has to move here too. Unlike in `FamilyDetail`, the id and the
// counts are numbers.
MyFamilyDetail MyFamilyDetail::of(const XmlNode& answer) {
  return {.familyId = number(answer, "id"),
          .memberCount = number(answer, "membercount"),
          .maxMemberCount = number(answer, "maxmembercount"),
          .recruitLevel = number(answer, "recruitlevel"),
          .grade = number(answer, "grade"),
          .familyName = answer.text("familyname"),
          .familyNickName = answer.text("familynickname"),
          .createTime = answer.text("createtime"),
          .nickName = answer.text("nickname"),
          .largePic = answer.text("userPicUrl"),
          .sex = number(answer, "sex"),
          .joinRequest = answer.text("joinrequest"),
          .recruitIntroduction = answer.text("recruitintroduction"),
          .familyIntroduction = answer.text("familyintroduction")};
}

}  // namespace family
