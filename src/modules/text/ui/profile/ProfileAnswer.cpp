/*
 * Asks the web server for a player's profile and turns the XML answer into a ShuJuTongJiEntity.
 * askForProfile() sends both uids, the asking player's and the wanted one's; when the answer
 * comes, readProfile() fills a fresh record by the two name tables, followed by the balances, the
 * lover's place, the lists and the tickets. If the player asked about himself, the shared user
 * record is brought up to date before the caller gets the profile.
 */
#include "text/ui/profile/ProfileAnswer.h"

#include <cmath>

#include "rules/entity/UserEntity.h"
#include "rules/util/CommonMethod.h"

namespace {

using Profile = ShuJuTongJiEntity;

// Pairs the name of a child in the answer with the member that takes it, so a further plain field
// needs just a line here. The two names can differ, as with loveknown and knownCount.
const std::pair<const char*, int Profile::*> kNumbers[] = {
    {"uid", &Profile::uid},
    {"sex", &Profile::sex},
    {"totaltime", &Profile::totaltime},
    {"totalscore", &Profile::totalscore},
    {"known", &Profile::known},
    {"charm", &Profile::charm},
    {"canupdatetitleflg", &Profile::canupdatetitleflg},
    {"canaddfriendflg", &Profile::canaddfriendflg},
    {"canaddblackflg", &Profile::canaddblackflg},
    {"competitionlevel", &Profile::competitionlevel},
    {"killerwincount", &Profile::killerwincount},
    {"killerlosecount", &Profile::killerlosecount},
    {"civilianwincount", &Profile::civilianwincount},
    {"civilianlosecount", &Profile::civilianlosecount},
    {"policewincount", &Profile::policewincount},
    {"policelosecount", &Profile::policelosecount},
    {"zombiewincount", &Profile::zombiewincount},
    {"zombielosecount", &Profile::zombielosecount},
    {"escapecount", &Profile::escapecount},
    {"havefimaly", &Profile::havefimaly},
    {"familymembercount", &Profile::familymembercount},
    {"havelover", &Profile::havelover},
    {"fromuid", &Profile::fromuid},
    {"lovevalue", &Profile::lovevalue},
    {"online", &Profile::online},
    {"loveknown", &Profile::knownCount},
};

const std::pair<const char*, QString Profile::*> kTexts[] = {
    {"usetitle", &Profile::usetitle},
    {"nickname", &Profile::nickname},
    {"userFigure", &Profile::userFigure},
    {"largepic", &Profile::largepic},
    {"effectinfo", &Profile::effectinfo},
    {"competitionscore", &Profile::competitionscore},
    {"risescore", &Profile::risescore},
    {"familyname", &Profile::familyname},
    {"familynickname", &Profile::familynickname},
    {"familycreatetime", &Profile::familycreatetime},
    {"familyintroduction", &Profile::familyintroduction},
    {"familyleadernickname", &Profile::familyleadernickname},
    {"familyleaderlagerpic", &Profile::familyleaderlagerpic},
    {"lovername", &Profile::lovername},
    {"loveruid", &Profile::loveruid},
    {"loverlargepic", &Profile::loverlargepic},
    {"fromname", &Profile::fromname},
    {"loverstarttime", &Profile::loverstarttime},
    {"recordid", &Profile::recordid},
    {"systemtime", &Profile::systemtime},
};

int number(const XmlNode& node, const char* name) { return CommonMethod::wholeNumber(node.text(name)); }

void readBalance(const XmlNode& answer, const char* name, double& balance) {
  bool isNumber = false;
  const double value = answer.text(name).toDouble(&isNumber);
  if (isNumber && std::isfinite(value)) balance = value;
}

// Reads each child of the named list, whatever that child is called. If the answer holds two lists
// of the name, with 3 and then 2 items, the result has 2; without such a list it is empty.
template <class Item, class Read>
QList<Item> readList(const XmlNode& answer, const char* name, Read read) {
  QList<Item> items;
  for (const XmlNode& list : answer.children) {
    if (list.name != QLatin1String(name)) continue;
    items.clear();  // the last one counts
    for (const XmlNode& item : list.children) items.push_back(read(item));
  }
  return items;
}

}  // namespace

// Money and silver are noted when the question goes out and compared when the answer arrives. If
// 500 had become 450 in between, the balances of the answer are dropped, while the picture is
// still taken over and answered still called. A root set by the caller is overwritten.
void askForProfile(WebActions& web, int uid, std::function<void(const ShuJuTongJiEntity&)> answered,
                   AskOptions options) {
  const UserEntity& own = *PublicCommonEntity::myUserEntity;
  options.root = "root/c";
  web.askBody(
      kProfileAction,
      XmlWriter()
          .open("r")
          .open("i")
          .cdata("uid", QString::number(own.uid))
          .cdata("searchUid", QString::number(uid))
          .plain("requestFigureFlg", "1")
          .take(),
      [uid, answered = std::move(answered),
       balances = std::pair(own.money, own.silver)](const XmlNode& answer) {
        const ShuJuTongJiEntity player = readProfile(answer);
        // Looked up again, since the answer comes after askForProfile() has returned; the outer
        // reference belongs to the moment of asking.
        UserEntity& own = *PublicCommonEntity::myUserEntity;
        // What has come since the question is newer than this.
        if (uid > 0 && uid == own.uid && std::pair(own.money, own.silver) == balances)
          own.updateMoneyOrSilver(CommonMethod::balanceText(player.money),
                                  CommonMethod::balanceText(player.silvercount));
        // An empty picture in the answer doesn't wipe the one already known.
        if (uid > 0 && uid == own.uid && !player.largepic.isEmpty()) own.largePic = player.largepic;
        // Comes last, so that the caller already finds the new balances and picture in the user
        // record.
        answered(player);
      },
      std::move(options));
}

ShuJuTongJiEntity readProfile(const XmlNode& answer) {
  ShuJuTongJiEntity profile;
  // Only children that are present are written; the others keep what the entity starts with.
  for (const auto& [name, field] : kNumbers)
    if (answer.child(name)) profile.*field = number(answer, name);
  for (const auto& [name, field] : kTexts)
    if (answer.child(name)) profile.*field = answer.text(name) + "";  // not null
  readBalance(answer, "silvercount", profile.silvercount);
  readBalance(answer, "money", profile.money);
  // These three are nested one level deeper than the rest. PersonalLoversUI joins them for its
  // tracks button.
  if (const XmlNode* const place = answer.child("loverInfo")) {
    profile.gameType = place->text("gameType");
    profile.gameRoomId = place->text("gameRoomId");
    profile.tableId = place->text("tableId");
  }
  profile.allTitle = readList<TitleEntity>(answer, "alltitle", [](const XmlNode& item) {
    return TitleEntity{number(item, "titleid"), number(item, "titletype"), item.text("title")};
  });
  profile.allProp = readList<PropEntity>(answer, "allprop", [](const XmlNode& item) {
    return PropEntity{number(item, "proptype"), number(item, "propnumber"), number(item, "propcount")};
  });
  // The tickets lie directly under the answer, one ipropinfo each, not in a list of their own.
  // Kind 0 is gold and 1 silver, other kinds are passed over, and a repeated kind takes the last
  // count.
  for (const XmlNode& item : answer.children) {
    if (item.name != "ipropinfo") continue;
    const int kind = number(item, "propnum"), count = number(item, "propcount");
    if (kind == 0) profile.goldTickets = count;
    if (kind == 1) profile.silverTickets = count;
  }
  return profile;
}
