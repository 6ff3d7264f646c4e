/*
 * Ties the pet card to its requests: it fills the pane, sends nicknames and carry changes, and
 * raises events with the results. open() fetches a player's pet by uid to look at, while
 * showOwnPet() takes one that is handed in and lets it be changed. Both go through showPet(),
 * which sets pet_. Answers are checked against pet_, because the card may show another pet by
 * then. A carry that needs a question stops in clickCarryPic() until sendUserChangeHoldPet() is
 * called from outside.
 */
#include "gamepetinfo/MainCDC.h"

#include "platform/core/ClassRegistry.h"
#include "rules/event/Events.h"
#include "rules/util/CommonMethod.h"
#include "terms/Terms.h"
#include "widgets/PublicCommonUICollection.h"

namespace gamepetinfo {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillgamepetinfo.main.MainCDC");

namespace {
const QString kFetch = "GetPersonalPetInfo", kRename = "UserChangePetNickname", kCarry = "UserChangeHoldPet";
const QString kFailed = "Fail to Operate", kNoPet = "No Records", kLoading = "Loading...";
const QString kSameNickname = "Same Nickname!";
const QString kPutBack = "Put the pet back in the cage?(It'll cost diamonds to take it out.)";

// By the servers' numbers
const QStringList kNicknameMessages{"Succeed to Modify!",
                                    "No Records!",
                                    "Incorrect nickname length,  please change another one!",
                                    "A nickname cannot have spaces,  please change another one!",
                                    "Nickname contains sensitive characters,  please change another one!",
                                    "No This Pet Records!",
                                    "Unable to Modify Temporarily!",
                                    kSameNickname};
// The place in the list is the code, so the order must stay. Code 0 is success and is handled
// before this list is asked, hence the empty entry.
const QStringList kCarryMessages{"",
                                 kFailed,
                                 kNoPet,
                                 "Only in the waiting time can change the carrier state",
                                 "Lack of Charm",
                                 "Diamonds Shortage"};

void showAnswer(const QStringList& messages, const QString& code) {
  bool isCode = false;
  // Text that is no number, and a number outside the list, both end as an empty string.
  const int number = code.toInt(&isCode);
  WebActions::showRefusal(isCode ? messages.value(number) : QString());
}
}  // namespace

MainCDC::MainCDC() {
  add(pane_);
  pane_.listen("ClosePetInfoEvent", this, [this] { close(); });
  listen(kWentOffScreen, this, [this] { showPet({}, false); });
  pane_.listen(this, &MainCDC::modifyPetNickname);
  pane_.listen("ClickCarryPicEvent", this, &MainCDC::clickCarryPic);
}

void MainCDC::open(const Event& request) {
  const auto asked = dynamic_cast<const ShowPetInfoEvent*>(&request);
  // The pet before goes first, so neither a refused request nor a slow one leaves it on the card.
  showPet({}, false);
  if (!asked || asked->searchUid <= 0) return pane_.removeAllInfo(kNoPet);
  pane_.removeAllInfo(kLoading);
  web_.askBody(kFetch, WebActions::body({QString::number(asked->searchUid)}),
               [this](const XmlNode& answer) {
                 UserPetInfoEntity pet{.nickname = answer.text("nickname"),
                                       .birthday = answer.text("birthday")};
                 // With any other message petid is not filled in, and showPet() is left to treat
                 // the result as no pet.
                 if (answer.text("message") == "0")
                   pet.petid = CommonMethod::wholeNumber(answer.text("petid"));
                 showPet(pet, false);
                 // Has to follow showPet(), which empties the card without a note.
                 if (!pet_.petid) pane_.removeAllInfo(kNoPet);
               },
               {.failed = [this] { pane_.removeAllInfo(kFailed); }, .failure = ""});
}

void MainCDC::showOwnPet(const UserPetInfoEntity& pet, int forceUserpetid, double charm) {
  forceUserpetid_ = forceUserpetid;
  charm_ = charm;
  showPet(pet, true);
}

void MainCDC::showPet(const UserPetInfoEntity& pet, bool isOwn) {
  const PetInfo species = PetInfoConstant::getPetInfoByPetId(pet.petid);
  // A pet whose species is unknown is stored as none, so a set pet_.petid also means that the
  // species was found. The old value is kept for the comparison below.
  const UserPetInfoEntity before = std::exchange(pet_, species.id ? pet : UserPetInfoEntity());
  takecharm_ = species.takecharm.value_or(0);
  if (!pet_.petid) return pane_.removeAllInfo();
  pane_.showAllInfo(pet_, species, isOwn);
  const bool isKnown = pet_.userpetid == before.userpetid && pet_.nickname == before.nickname;
  if (!isKnown) pane_.setNickname(pet_.nickname);  // else the player may be typing another one
}

void MainCDC::modifyPetNickname(const ModifyPetNicknameEvent& event) {
  if (event.petNickname.isEmpty())
    return PublicCommonUICollection::showMessage("Please enter a pet nickname!");
  if (event.petNickname == pet_.nickname) return PublicCommonUICollection::showMessage(kSameNickname);
  // The pet and the typed name are captured, since both the card and the field may have changed
  // when the answer comes.
  web_.pay(kRename, {QString::number(pet_.userpetid), event.petNickname},
           [this, userpetid = pet_.userpetid, typed = event.petNickname](const XmlNode& answer) {
             if (answer.text("message") == "0") {
               // The server may keep a name other than the typed one; the typed one counts only
               // where newName is empty.
               const QString kept = answer.text("newName"), name = kept.isEmpty() ? typed : kept;
               // Only the card depends on which pet is shown now; the event goes out either way,
               // with the id of the renamed pet.
               if (pet_.userpetid == userpetid) pane_.setNickname(pet_.nickname = name);
               raise(ChangeNicknameEvent({.userpetid = userpetid, .nickname = name}));
             }
             // Success is told as well, as code 0 has its own message in this list.
             showAnswer(kNicknameMessages, answer.text("message"));
           },
           {.subject = "the pet's name"});
}

// Charm, or diamonds for who lacks it. What was paid for is lost with the next change, so that is asked
// first.
void MainCDC::clickCarryPic() {
  // Putting a pet back needs no charm. For a pet that asks 500, a player with 300 lacks charm, and
  // one with exactly 500 does not.
  const bool lacksCharm = !pet_.takeflag && takecharm_ > 0 && charm_ < takecharm_;
  const bool isPaid = pet_.takeflag && pet_.forcetakeflag;
  // Stored because the request may be sent only after the question. It stays false when the
  // question is merely about another pet that was paid for: carrying this one is then sent as "0".
  forcetakeflag_ = lacksCharm || isPaid;
  // Lack of charm goes first: who lacks it while another paid pet is out gets only the question
  // with the price.
  if (lacksCharm)
    raise(TipChangeHoldPetEvent({.tipMsg = QString("Your charm is less than %1 , you must pay %2 diamonds to "
                                                   "carry(The carried pet will be cancelled).")
                                               .arg(takecharm_)
                                               .arg(takecharm_ / terms::CARRYING_CHARM)}));
  else if (isPaid || (!pet_.takeflag && forceUserpetid_ && forceUserpetid_ != pet_.userpetid))
    raise(TipChangeHoldPetEvent({.tipMsg = kPutBack}));
  else
    sendUserChangeHoldPet();
}

void MainCDC::sendUserChangeHoldPet() {
  if (!pet_.userpetid) return;
  web_.pay(
      kCarry, {QString::number(pet_.userpetid), forcetakeflag_ ? "1" : "0"},
      [this, userpetid = pet_.userpetid](const XmlNode& answer) { userChangeHoldPetBack(answer, userpetid); },
      {.subject = "the pet beside you",
       .failed = [this] { pane_.hideCarry(); }});  // the next time would undo what may have been done
}

// The card may show another pet by now, and the lobby hears of this one all the same.
void MainCDC::userChangeHoldPetBack(const XmlNode& answer, int userpetid) {
  if (answer.text("message") != "0") return showAnswer(kCarryMessages, answer.text("message"));
  const QString money = answer.text("iMoney"), takeflag = answer.text("takeflag");
  if (!money.isEmpty()) raise(MoneyChangeEvent({.money = money.toDouble()}));
  if (!takeflag.isEmpty()) {
    // A carry counts as paid when the answer also brings a balance: takeflag "1" with iMoney "250"
    // is paid, "1" without iMoney is free, and "0" is not paid whatever iMoney says.
    const bool isCarried = takeflag == "1", isPaid = isCarried && !money.isEmpty();
    // A free carry clears this too, since it takes the place of the pet that was paid for.
    forceUserpetid_ = isPaid ? userpetid : 0;
    const bool isThis = pet_.userpetid == userpetid;
    // The shown pet takes over the answer if it is its own. If another pet is now carried, the
    // shown one loses its mark; if another was put back, the shown one keeps its state.
    if (isThis || isCarried) {  // and no other pet any more
      pet_.takeflag = isThis && isCarried;
      pet_.forcetakeflag = isThis && isPaid;
      pane_.showCarryPic(pet_.takeflag);
    }
    raise(PetCarryEvent({.userpetid = userpetid, .takeflag = isCarried, .forcetakeflag = isPaid}));
  }
  WebActions::tellCompletions(*this, answer);
}

}  // namespace gamepetinfo
