/*
 * Sends the pet actions to the web server and judges their answers, led by one table row for each
 * action. send() finds the row, builds the body and picks one of three ways: silent, a question,
 * or a payment with a subject. The answer comes back to hear(), which decides by the row whether
 * it went well, raises new balances and calls the caller's handler, or else shows the refusal. A
 * new action therefore needs a row, and new code only if its answer tells success in another way.
 */
#include "gamepet/PetRequests.h"

#include "rules/event/Events.h"
#include "terms/Terms.h"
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

// Bits that a row may combine, so each needs a power of two.
enum Traits {
  kByUid = 1,   // names the player by his uid alone
  kSilent = 2,  // the player has not wished for it
};

constexpr const char* kBusy = "Try Again Later";
constexpr const char* kNoPet = "No This Pet Records";
// hear() recognises a shortage by comparing words, so the rows must use these two constants rather
// than texts of their own.
constexpr const char* kNoDiamonds = "Diamonds Shortage";
constexpr const char* kNoGold = "Gold Shortage";
constexpr const char* kNotUp = "Time isn't up";
constexpr const char* kOver = "Time is over";
constexpr const char* kCannotEvolve = "Cannot evolve in current state";
constexpr const char* kCannotRevive = "Cannot revive in current state";

}  // namespace

struct PetRequests::Action {
  const char* name;
  const char* subject;  // of a payment; none for what may be asked twice
  const char* root;
  Success success;
  const char *pet = "", *diamonds = "", *gold = "";  // what the answer calls them, if it has them
  QStringList refusals = {};                         // by their codes, from 1
  int traits = 0;
};

// clang-format off
const PetRequests::Action PetRequests::kActions[] = {
    {"GetLobbyPetInfo", nullptr, "r", Success::Code},
    {"UserOpenPetNest", "the nest", "r", Success::Code, "", "iMoney", "iSilver",
     {kBusy, QString("Pet columns open max %1").arg(terms::NEST_COUNT), kNoDiamonds, kNoGold}},
    {"RefreshUserPetRequirement", nullptr, "r", Success::Always, "userPetId", "", "", {}, kByUid | kSilent},
    {"RefreshUserPetHealth", nullptr, "r", Success::Always, "userPetId", "", "", {}, kByUid | kSilent},
    {"UserPetSleep", "the pet's sleep", "r", Success::Code, "userpetid", "iMoney", "",
     {kBusy, kNoPet, kNoDiamonds, "Unable to Sleep"}},
    {"UserPetWakeUp", "the pet's sleep", "r", Success::Always, "userPetId", "", "", {}, kByUid},

    {"GetUserAllPetEggInfo", nullptr, "root", Success::Always},
    {"UserBuyPetEggInfo", "the egg", "root", Success::BuyFlag, "", "money", "silver"},
    {"UserHatchPet", "the egg", "root", Success::Flag, "userPetId", "money"},
    {"UserSpeedUpHatchPet", "the egg", "root", Success::Code, "userPetId", "money", "",
     {kBusy, kNoPet, "Unable to accelerate hatching for incorrect pet state info!", kNoDiamonds,
      "Fail to accelerate hatching for abnormal data!"}},
    {"UserCompleteHatchPet", "the egg", "root", Success::NoWords, "userPetId"},

    {"UserPetJinhua", "the pet's evolution", "r", Success::Code, "userpetid", "", "",
     {kBusy, kNoPet, kCannotEvolve, "Value of growth is insufficient"}, kByUid},
    {"UserPetJinhuaSpeedUp", "the pet's evolution", "r", Success::Code, "userpetid", "iMoney", "",
     {kBusy, kNoPet, "Unable to accelerate evolution for incorrect pet state info!", kOver, kNoDiamonds}},
    {"UserPetJinhuaComplete", "the pet's evolution", "r", Success::Code, "userpetid", "", "",
     {kBusy, kNoPet, kCannotEvolve, kNotUp, "Fail to Evolve"}, kByUid},

    {"UserPetFuhuo", "the pet's revival", "r", Success::Code, "userpetid", "iMoney", "iSilver",
     {kBusy, kNoPet, kCannotRevive, kNoDiamonds, kNoGold}},
    {"UserPetFuhuoSpeedUp", "the pet's revival", "r", Success::Code, "userpetid", "iMoney", "",
     {kBusy, kNoPet, "Unable to accelerate reviving for incorrect pet state info!", kOver, kNoDiamonds}},
    {"UserPetFuhuoComplete", "the pet's revival", "r", Success::Code, "userpetid", "", "",
     {kBusy, kNoPet, kCannotRevive, kNotUp}, kByUid},

    {"UserPetRisk", "the pet's adventure", "root", Success::Flag, "userPetId"},
    {"UserSpeedUpPetRisk", "the pet's adventure", "root", Success::Code, "userPetId", "money", "",
     {kBusy, kNoPet, "Unable to accelerate adventure for incorrect pet state info!", kNoDiamonds,
      "Fail to accelerate adventure for abnormal data!"}},
    {"UserCompletePetRisk", "the pet's adventure", "root", Success::Flag, "userPetId", "", "silverCount"},
    {"UserAddPetRiskReward", "the pet's adventure", "root", Success::Flag, "", "money", "silver"},

    {"UserBuyPetProp", "the pet's care", "r", Success::Code, "userPetId", "iMoney", "iSilver",
     {kBusy, "No This Prop", kNoPet, "Unable to use prop in current state", kNoDiamonds, kNoGold}},

    {"UserChosePetColor", "the pet's color", "root", Success::Flag, "userPetId", "money"},
    {"UserSavePetColor", "the pet's color", "root", Success::Flag, "userPetId"},

    {"GetAllFreezePetInfo", nullptr, "r", Success::Always},
    {"UserOpenMudroomGrid", "the fostering", "r", Success::Flag, "", "money"},
    {"UserReceiveFreezePet", "the fostering", "r", Success::Flag, "userPetId", "money"},
    {"UserFreezePet", "the fostering", "r", Success::Flag, "userPetId"},
    {"UserDeletePet", "selling the pet", "r", Success::Code, "userPetId", "", "iSilver",
     {"Non-existed User!", kNoPet, "Unable to delete in current state"}},

    {"UserCompletePetGuide", nullptr, "root", Success::Always, "", "", "", {}, kByUid | kSilent},
};
// clang-format on

void PetRequests::send(const QString& name, const QList<int>& values, Done done, PetOptions options) {
  // The name has to be one of the table, for the row that is found is used without a check.
  const Action& action = *std::ranges::find(kActions, name, &Action::name);
  QStringList texts;
  for (const int value : values) texts << QString::number(value);
  const QString body =
      WebActions::body(action.traits & kByUid ? WebActions::kByUid : WebActions::kByPassword, texts);
  // Handler and options are copied, as the answer comes after send() has returned; the row may be
  // held by reference because the table is static.
  const auto heard = [=, this, &action](const XmlNode& answer) { hear(action, answer, done, options); };
  // Silent requests are kept by their first value, so they must have one. Another pet's request
  // has its own WebActions, and isAsking() does not see them. `wait` is used only for questions
  // and `again` only for payments; a silent request takes neither.
  if (action.traits & kSilent)
    silent_[values[0]].askBody(name, body, heard,
                               {.failed = options.otherwise, .failure = "", .root = action.root});
  else if (!action.subject)
    web_.askBody(name, body, heard,
                 {.failed = options.otherwise,
                  .failure = kBusy,
                  .root = action.root,
                  .wait = options.wait,
                  .isCounted = true});
  else
    web_.payBody(name, body, heard,
                 {.subject = action.subject,
                  .failed = options.otherwise,
                  .root = action.root,
                  .again = options.again});
}

void PetRequests::hear(const Action& action, const XmlNode& answer, const Done& done,
                       const PetOptions& options) {
  const QString message = answer.text("message");
  // For Always the handler runs whatever the answer holds, so it has to cope with missing fields
  // itself.
  const bool isWell = action.success == Success::Always    ? true
                      : action.success == Success::Code    ? message == "0"
                      : action.success == Success::NoWords ? message.isEmpty()
                      : action.success == Success::Flag    ? answer.text("res") == "1"
                                                           : answer.text("buyRes") == "1";
  // A refusal can carry this as well. A node without a value is passed on as empty text.
  for (const XmlNode& child : answer.children)
    if (child.name == "nextGuiding") raise(NextGuidingEvent({.guiding = child.value.value_or("")}));
  if (isWell) {
    const QString diamonds = answer.text(action.diamonds), gold = answer.text(action.gold);
    // One balance is enough to raise the event; the other then goes along empty.
    if (!diamonds.isEmpty() || !gold.isEmpty())
      raise(MoneyOrSilverChangeEvent({.totlemoney = diamonds, .totlesilver = gold}));
    // PetAnswer only refers to the XML, so a handler that needs something later must copy it. The
    // id becomes 0 if the text is no number.
    if (done) done({.userpetid = answer.text(action.pet).toInt(), .xml = answer});
  } else {
    // Codes count from 1 and the list from 0: for UserPetSleep, "3" takes index 2, the shortage of
    // diamonds. A code outside the list, or text that is no number and so gives index -1, falls
    // back to kBusy.
    const QString why =
        action.success == Success::Code ? action.refusals.value(message.toInt() - 1, kBusy) : message;
    WebActions::showRefusal(why);
    if (action.success == Success::Code && why == kNoDiamonds) raise("MoneyNotEnoughEvent");
    if (options.otherwise) options.otherwise();
    // A shortage says nothing about the pets, so it does not make them unclear. With UserPetSleep,
    // code 2 (no such pet) raises this event, while code 3 raises MoneyNotEnoughEvent instead.
    if (action.subject && why != kNoDiamonds && why != kNoGold) raise("PetsUnclearEvent");
  }
  // Runs after refusals as well, and last, when balances and the handler are done.
  WebActions::tellCompletions(*this, answer);
}

}  // namespace gamepet
