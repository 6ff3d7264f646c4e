/*
 * Keeps the signed-in player's record in step with what the server reports and tells listeners
 * through events. An answer fetched by ask() can be handed to learn(), which passes the figure to
 * setUserFigureByStr() and the balances to updateMoneyOrSilver(), then raises the person event
 * last. A figure with timed effects starts the minute timer, and countDownEffects() works on that
 * same figure until no timed effect is left.
 */
#include "rules/entity/UserEntity.h"

#include <cmath>

static constexpr int kMinute = 60000;
static const QString kPet = "Pet";

UserEntity* PublicCommonEntity::myUserEntity = nullptr;

// How strong an effect shows.
static QString stage(int minutes) { return minutes > 120 ? "3" : minutes > 60 ? "2" : "1"; }

// Clears the shared pointer only if it still points here, so a record that has taken its place
// stays reachable.
UserEntity::~UserEntity() {
  if (PublicCommonEntity::myUserEntity == this) PublicCommonEntity::myUserEntity = nullptr;
}

void UserEntity::ask(HttpRequest& request, std::function<void(const XmlNode& info)> answered,
                     std::function<void()> failed) const {
  request.post(
      url + "/web/GetUserMirbGameInfo.do",
      XmlWriter()
          .open("ROOT")
          .open("getUserGameInfo")
          .cdata("userName", username)
          .plain("passWord", pwd)
          .take(),
      [answered = std::move(answered)](const QByteArray& answer) {
        // An answer that can't be read arrives as an empty node, which learn() takes as "nothing
        // new".
        answered(XmlNode::read(answer).value_or(XmlNode()));
      },
      std::move(failed));
}

// What is missing stays as it was.
void UserEntity::learn(const XmlNode& info) {
  const std::pair<const char*, QString*> texts[] = {
      {"nickname", &nickname}, {"sex", &sex},        {"title", &title}, {"familyNickname", &familyNickname},
      {"vipLevel", &vipLevel}, {"vipDays", &vipDays}};
  for (const auto& [name, text] : texts)
    if (info.child(name)) *text = info.text(name);
  if (info.child("uid")) uid = info.text("uid").toInt();
  if (info.child("totalScore")) score = info.text("totalScore").toInt();
  if (const QString figure = info.text("userFigure"); !figure.isEmpty()) setUserFigureByStr(figure, true);
  updateMoneyOrSilver(info.text("money"), info.text("silvercount"));
  raise(kPersonChangeEvent);
}

void UserEntity::setUserFigureByStr(const QString& userFigureStr, bool dispatchEventFlag) {
  // Must be compared before figure_ is replaced, or the new figure would be compared with itself.
  const bool isNew = userFigureStr != getUserFigureStr();
  figure_ = CommonMethod::getUserFigureObjectByStr(userFigureStr);
  if (figure_.contains("suitid")) suitId_ = figure_["suitid"].number.toInt();
  for (FigureItem& item : figure_)
    if (item.minutes > 0) {
      // The number is overwritten by the stage of the time left: 121 minutes give "3", 120 give
      // "2", 60 give "1".
      item.number = stage(*item.minutes);
      effectTimer_.every(kMinute);
    }
  if (dispatchEventFlag && isNew) raise(kFigureChangeEvent);
}

QString UserEntity::getUserFigureStr() const { return CommonMethod::getUserFigureStrByObject(figure_); }

void UserEntity::updateMoneyOrSilver(const QString& money, const QString& silver) {
  bool isChanged = false;
  const auto update = [&](double& balance, const QString& text) {
    bool isNumber = false;
    const double value = text.toDouble(&isNumber);
    if (!isNumber || value < 0 || !std::isfinite(value)) return;
    isChanged |= std::exchange(balance, value) != value;
  };
  update(this->money, money);
  update(this->silver, silver);
  if (isChanged) raise(kBalanceChangeEvent);
}

void UserEntity::updateTickets(const QString& silver, const QString& gold) {
  if (!silver.isEmpty()) silverTicket = silver;
  if (!gold.isEmpty()) goldTicket = gold;
  raise(kBalanceChangeEvent);
}

void UserEntity::updateBoost(const QString& number) {
  competitionAddScoreNum = number;
  raise(kBalanceChangeEvent);
}

// Replaces just the pet and raises no event, so the caller has to announce the new look. The same
// holds for changePetColor().
void UserEntity::carryPet(const QString& petInfo) {
  const UserFigure pet = CommonMethod::getUserFigureObjectByStr(petInfo);
  figure_.remove(kPet);
  if (pet.contains(kPet)) figure_[kPet] = pet[kPet];
}

bool UserEntity::changePetColor(int color) {
  const auto pet = figure_.find(kPet);
  if (pet == figure_.end()) return false;
  pet->color = color;
  return true;
}

void UserEntity::countDownEffects() {
  bool isChanged = false, isAnyLeft = false;
  // keys() returns a copy, so removing an entry below doesn't disturb the loop.
  for (const QString& type : figure_.keys()) {
    FigureItem& item = figure_[type];
    if (!item.minutes) continue;
    if (*item.minutes > 1) {
      const QString before = std::exchange(item.number, stage(--*item.minutes));
      // Listeners hear of a new stage, not of every minute: 121 to 120 turns "3" into "2" and
      // counts, 120 to 119 doesn't.
      isChanged |= item.number != before;
      isAnyLeft = true;
    } else {
      figure_.remove(type);
      isChanged = true;
    }
  }
  if (!isAnyLeft) effectTimer_.stop();
  if (isChanged) raise(kFigureChangeEvent);
}
