#include "gamepet/PetRequests.h"

#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "widgets/PublicCommonUICollection.h"

namespace gamepet {

namespace {

// How an answer tells that it went well.
enum class Success {
  Always,   // it does not tell
  Code,     // `message` is "0"; other codes are refusals of the table
  NoWords,  // `message` is empty, else it says what is wrong
  Flag,     // `res` is "1", else `message` says what is wrong
  BuyFlag,  // the same with `buyRes`
};

enum Traits {
  kByUid = 1,   // names the player by his uid alone
  kAlone = 2,   // not twice at a time, even for other pets or eggs: the next one may cost more
  kSilent = 4,  // the player has not asked for it
  kReads = 8,   // changes nothing
};

constexpr const char* kBusy = "Try Again Later";
constexpr const char* kNoPet = "No This Pet Records";
constexpr const char* kNoDiamonds = "Diamonds Shortage";
constexpr const char* kNoGold = "Gold Shortage";
constexpr const char* kNotUp = "Time isn't up";
constexpr const char* kOver = "Time is over";
constexpr const char* kCannotEvolve = "Cannot evolve in current state";
constexpr const char* kCannotRevive = "Cannot revive in current state";

}  // namespace

struct PetRequests::Action {
  const char* name;
  const char* root;
  Success success;
  const char *pet = "", *diamonds = "", *gold = "";  // what the answer calls them, if it has them
  QStringList refusals = {};                         // by their codes, from 1
  int traits = 0;
};

// clang-format off
const PetRequests::Action PetRequests::kActions[] = {
    {"GetLobbyPetInfo", "r", Success::Code, "", "", "", {}, kReads},
    {"UserOpenPetNest", "r", Success::Code, "", "iMoney", "iSilver",
     {kBusy, "Pet columns open max 5", kNoDiamonds, kNoGold}},
    {"RefreshUserPetRequirement", "r", Success::Always, "userPetId", "", "", {}, kByUid | kSilent},
    {"RefreshUserPetHealth", "r", Success::Always, "userPetId", "", "", {}, kByUid | kSilent},
    {"UserPetSleep", "r", Success::Code, "userpetid", "iMoney", "", {kBusy, kNoPet, kNoDiamonds, "Unable to Sleep"},
     kAlone},
    {"UserPetWakeUp", "r", Success::Always, "userPetId", "", "", {}, kByUid},

    {"GetUserAllPetEggInfo", "root", Success::Always, "", "", "", {}, kReads},
    {"UserBuyPetEggInfo", "root", Success::BuyFlag, "", "money", "silver", {}, kAlone},
    {"UserHatchPet", "root", Success::Flag, "userPetId", "money", "", {}, kAlone},
    {"UserSpeedUpHatchPet", "root", Success::Code, "userPetId", "money", "",
     {kBusy, kNoPet, "Unable to accelerate hatching for incorrect pet state info!", kNoDiamonds,
      "Fail to accelerate hatching for abnormal data!"}},
    {"UserCompleteHatchPet", "root", Success::NoWords, "userPetId"},

    {"UserPetJinhua", "r", Success::Code, "userpetid", "", "",
     {kBusy, kNoPet, kCannotEvolve, "Value of growth is insufficient"}, kByUid},
    {"UserPetJinhuaSpeedUp", "r", Success::Code, "userpetid", "iMoney", "",
     {kBusy, kNoPet, "Unable to accelerate evolution for incorrect pet state info!", kOver, kNoDiamonds}},
    {"UserPetJinhuaComplete", "r", Success::Code, "userpetid", "", "",
     {kBusy, kNoPet, kCannotEvolve, kNotUp, "Fail to Evolve"}, kByUid},

    {"UserPetFuhuo", "r", Success::Code, "userpetid", "iMoney", "iSilver",
     {kBusy, kNoPet, kCannotRevive, kNoDiamonds, kNoGold}},
    {"UserPetFuhuoSpeedUp", "r", Success::Code, "userpetid", "iMoney", "",
     {kBusy, kNoPet, "Unable to accelerate reviving for incorrect pet state info!", kOver, kNoDiamonds}},
    {"UserPetFuhuoComplete", "r", Success::Code, "userpetid", "", "", {kBusy, kNoPet, kCannotRevive, kNotUp}, kByUid},

    {"UserPetRisk", "root", Success::Flag, "userPetId"},
    {"UserSpeedUpPetRisk", "root", Success::Code, "userPetId", "money", "",
     {kBusy, kNoPet, "Unable to accelerate adventure for incorrect pet state info!", kNoDiamonds,
      "Fail to accelerate adventure for abnormal data!"}},
    {"UserCompletePetRisk", "root", Success::Flag, "userPetId", "", "silverCount"},
    {"UserAddPetRiskReward", "root", Success::Flag, "", "money", "silver", {}, kAlone},

    {"UserBuyPetProp", "r", Success::Code, "userPetId", "iMoney", "iSilver",
     {kBusy, "No This Prop", kNoPet, "Unable to use prop in current state", kNoDiamonds, kNoGold}, kAlone},

    {"UserChosePetColor", "root", Success::Flag, "userPetId", "money"},
    {"UserSavePetColor", "root", Success::Flag, "userPetId", "", "", {}, kAlone},

    {"GetAllFreezePetInfo", "r", Success::Always, "", "", "", {}, kReads},
    {"UserOpenMudroomGrid", "r", Success::Flag, "", "money"},
    {"UserReceiveFreezePet", "r", Success::Flag, "userPetId", "money"},
    {"UserFreezePet", "r", Success::Flag, "userPetId"},
    {"UserDeletePet", "r", Success::Code, "userPetId", "", "iSilver",
     {"Non-existed User!", kNoPet, "Unable to delete in current state"}},

    {"UserCompletePetGuide", "root", Success::Always, "", "", "", {}, kByUid | kSilent},
};
// clang-format on

void PetRequests::send(const QString& name, const QList<int>& values, Done done, PetTerms terms) {
  const Action& action = *std::ranges::find(kActions, name, &Action::name);
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  QStringList texts;
  for (const int value : values) texts << QString::number(value);
  const auto rests = [this](const Action& other) {  // after a failure "Buy" may have become "Hatch"
    return other.traits & kAlone && web_.isResting(other.name);
  };
  if (!terms.isPatient && action.traits & kAlone && std::ranges::any_of(kActions, rests)) return;
  const QString key = action.traits & kAlone ? name : name + texts.join(',');
  if (!running_.insert(key).second) {
    if (terms.isPatient) waiting_.emplace_back(key, [=, this] { send(name, values, done, terms); });
    return;
  }
  if (!(action.traits & kSilent)) ++wishes_;

  const QStringList who = action.traits & kByUid ? QStringList{QString::number(player.uid)}
                                                 : QStringList{player.username, player.pwd};
  web_.sendBody(name, WebActions::body(who + texts),
                [this, &action, key, wish = wishes_, done = std::move(done), terms](const XmlNode& answer) {
                  running_.erase(key);
                  hear(action, answer, wish, done, terms);
                  sendNext(key);
                },
                {.failed =
                     [this, &action, key, terms] {
                       running_.erase(key);
                       if (terms.otherwise) terms.otherwise();
                       if (!(action.traits & (kSilent | kReads))) raise("PetsUnclearEvent");
                       sendNext(key);
                     },
                 .failure = action.traits & kSilent ? "" : kBusy,
                 .root = action.root,
                 .wait = terms.wait});
}

void PetRequests::sendNext(const QString& key) {
  const auto next = std::ranges::find(waiting_, key, &std::pair<QString, std::function<void()>>::first);
  if (next == waiting_.end()) return;
  const std::function<void()> send = next->second;
  waiting_.erase(next);
  send();
}

// The next visit would have to wait for the end of what reads.
void PetRequests::leave() {
  waiting_.clear();
  for (const Action& action : kActions) {
    if (!(action.traits & kReads)) continue;
    web_.giveUp(action.name);
    running_.erase(action.name);
  }
}

void PetRequests::hear(const Action& action, const XmlNode& answer, int wish, const Done& done,
                       const PetTerms& terms) {
  const QString message = answer.text("message");
  const bool isWell = action.success == Success::Always    ? true
                      : action.success == Success::Code    ? message == "0"
                      : action.success == Success::NoWords ? message.isEmpty()
                      : action.success == Success::Flag    ? answer.text("res") == "1"
                                                           : answer.text("buyRes") == "1";
  for (const XmlNode& child : answer.children)
    if (child.name == "nextGuiding") raise(NextGuidingEvent({.guiding = child.value.value_or("")}));
  if (isWell) {
    const QString diamonds = answer.text(action.diamonds), gold = answer.text(action.gold);
    if (!diamonds.isEmpty() || !gold.isEmpty())
      raise(MoneyOrSilverChangeEvent({.totlemoney = diamonds, .totlesilver = gold}));
    if (done)
      done({.userpetid = answer.text(action.pet).toInt(), .isNewest = wish == wishes_, .xml = answer});
  } else {
    const QString why =
        action.success == Success::Code ? action.refusals.value(message.toInt() - 1, kBusy) : message;
    PublicCommonUICollection::showMessage(why);
    if (action.success == Success::Code && why == kNoDiamonds) raise("MoneyNotEnoughEvent");
    if (terms.otherwise) terms.otherwise();
    if (!(action.traits & (kSilent | kReads)) && why != kNoDiamonds && why != kNoGold)
      raise("PetsUnclearEvent");
  }
  WebActions::tellCompletions(*this, answer);
}

}  // namespace gamepet
