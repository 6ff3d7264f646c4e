/*
 * Leads the player through two steps in which name_ and figure_ take each other's place. A name
 * passes the checks here and then the server's before figure_ appears, and completing the figure
 * sends the whole character. Every request goes through ask and shares request_. isSaveUnanswered_
 * spans both steps: set before a save and cleared by a readable answer, it makes ifNotSaved ask
 * first whether the character exists.
 */
#include "text/ui/lobby/RegisterFigureUI.h"

#include "platform/core/ShownText.h"
#include "rules/ApplicationConst.h"
#include "rules/StringHelper.h"
#include "rules/Waiting.h"
#include "rules/entity/UserEntity.h"
#include "rules/util/KillGameConst.h"
#include "terms/Terms.h"
#include "widgets/PublicCommonUICollection.h"
#include "widgets/WebActions.h"

namespace {
constexpr QPointF kReturnBtn(30, 12);
}  // namespace

RegisterFigureUI::RegisterFigureUI() : figure_(KillGameConst::CATEGORY_REGEDITER) {
  returnBtn_.moveTo(kReturnBtn);
  add({background_, head_, returnBtn_, name_});
  returnBtn_.setLeadsBack(false);  // one tap too many on the way back to the name must not sign out
  returnBtn_.onClick(this, &RegisterFigureUI::clickReturnBtn);
  figure_.listen("ClickReturnBtn", this, &RegisterFigureUI::clickReturnBtn);
  name_.listen("CheckRegisterName", this, &RegisterFigureUI::checkRegisterName);
  figure_.listen("RegisterFigureComplete", this, [this] { ifNotSaved([this] { sendRegisterPlayer(); }); });
  // An answer that came after the form has left the screen would still switch steps or raise
  // events.
  listen(kWentOffScreen, this, [this] { request_.cancel(); });
}

void RegisterFigureUI::initRegisterUI() {
  name_.initRegisterFun();
  // A doubt left by an earlier registration must not carry over to the new one.
  isSaveUnanswered_ = false;
  showRegisterNameUI();
}

// Serves both return buttons and tells the steps apart by whether figure_ is on. The typed name
// survives the way back, since nothing here clears name_.
void RegisterFigureUI::clickReturnBtn() { has(figure_) ? showRegisterNameUI() : raise("ReturnLogin"); }

void RegisterFigureUI::showRegisterNameUI() {
  remove(figure_);
  add(name_);
}

void RegisterFigureUI::checkRegisterName() {
  const QString name = StringHelper::trim(visibleName(name_.getNickname()));
  // Goes back into the field because sendRegisterPlayer reads the name from there, not from this
  // variable.
  name_.setNickname(name);
  const QString inappropriate = "The name contains inappropriate words! Please enter again.";
  // The first rule that fails supplies the text, and an empty text means that the name passed.
  const QString trouble =
      name.isEmpty()                       ? "The name cannot be empty! Please input again."
      : !StringHelper::checkStrLegal(name) ? inappropriate
      : StringHelper::getStringByteLength(name) > terms::NICKNAME_LENGTH
          ? QString("The name is more than %1 letters! Please enter again.").arg(terms::NICKNAME_LENGTH)
      : !StringHelper::checkStrForbid(name) ? inappropriate
                                            : "";
  if (!trouble.isEmpty()) return PublicCommonUICollection::setCommonPromptMessage(trouble);
  ifNotSaved([this, name] { sendCheckUserNickname(name); });  // or his own character holds the name
}

void RegisterFigureUI::sendCheckUserNickname(const QString& name) {
  ask("/web/CheckMirbUserNickname.do",
      XmlWriter().open("root").open("checkMirbUserNickname").cdata("nickname", name).take(),
      [this](const XmlNode& answer) {
        // A nickname in the answer replaces the typed one before `res` is looked at, so even a
        // refusal can change the field.
        if (answer.child("nickname")) name_.setNickname(answer.text("nickname"));
        if (answer.text("res") == "1") return registerNameComplete();
        WebActions::promptRefusal(answer.text("message"));
      });
}

void RegisterFigureUI::registerNameComplete() {
  remove(name_);
  add(figure_);
  figure_.showInitCreateFigue();
}

// Goes on unless the last save, whose answer got lost, has reached the server.
void RegisterFigureUI::ifNotSaved(std::function<void()> goOn) {
  if (!isSaveUnanswered_) return goOn();
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  ask("/web/GetUserMirbGameInfo.do",
      XmlWriter()
          .open("ROOT")
          .open("getUserGameInfo")
          .cdata("userName", player.username)
          .plain("passWord", player.pwd)
          .take(),
      [this, goOn = std::move(goOn)](const XmlNode& answer) {
        // "1" means that the lost save did arrive, so goOn is dropped and registration ends.
        // Otherwise goOn may post on the same request_ from inside this callback, and the flag
        // stays set, so the next try asks again.
        answer.text("res") == "1" ? raise("RegisterComplete") : goOn();
      });
}

void RegisterFigureUI::sendRegisterPlayer() {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  // Set before posting, so that a failure on the way leaves it set.
  isSaveUnanswered_ = true;
  ask("/web/MirbKillGame/RegisterMirbGamePlayer.do",
      XmlWriter()
          .open("ROOT")
          .open("RegisterPlayer")
          .cdata("userName", player.username)
          .plain("passWord", player.pwd)
          .cdata("nickname", name_.getNickname())
          .plain("choseSex", QString::number(name_.getChoseSex()))
          .cdata("figure", figure_.getUserChoseFigureWithIdStr())
          .take(),
      [this](const XmlNode& answer) {
        // A refusal settles the matter as well: the server has answered, so nothing is in doubt.
        isSaveUnanswered_ = false;
        if (answer.text("res") == "1") return raise("RegisterComplete");
        WebActions::promptRefusal(answer.text("message"));
      });
}

void RegisterFigureUI::ask(const QString& path, const QString& body, Answered answered) {
  const auto fail = [] { PublicCommonUICollection::setCommonPromptMessage("Disconnected"); };
  // The Waiting belongs to the success callback and lasts as long as that callback is held.
  request_.post(
      ApplicationConst::SERVER_URL + path, body,
      [answered = std::move(answered), fail, wait = Waiting("Connecting...")](const QByteArray& bytes) {
        const auto answer = XmlNode::read(bytes);
        // Unreadable or childless answers count as a lost connection; `answered` is not run, so an
        // open save stays open.
        if (!answer || answer->children.empty()) return fail();
        answered(*answer);
      },
      fail);
}
