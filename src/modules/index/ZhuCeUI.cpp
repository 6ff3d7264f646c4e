/*
 * Checks a registration on the device, posts it and reports the outcome to its host by events or
 * to the player by prompts. An answer can get lost after the account was made, so unanswered_
 * keeps the last posted body until a clear answer arrives; when the same body meets a taken name,
 * the host is asked to find out by signing in.
 */
#include "index/ZhuCeUI.h"

#include <map>

#include "platform/core/ShownText.h"
#include "platform/core/Xml.h"
#include "rules/ApplicationConst.h"
#include "rules/StringHelper.h"
#include "rules/Waiting.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
constexpr double kTop = 30;  // a tall keyboard leaves the button in sight
constexpr QPointF kReturn(18, 14);
constexpr double kWellX = 40, kUserNameY = 112, kPassword1Y = 200,
                 kPassword2Y = 288;  // as the background has them
constexpr double kHintY = 372, kConfirmY = 450;
constexpr int kShortestPassword = 6, kLongestPassword = 16;
const QString kMale = "3";  // the screen offers no choice

const std::map<QString, QString> kRefusals = {
    {"eNoName", "Username cannot be null!"},
    {"eErroName", "Username shall not contain inappropriate words!"},
    {"eUnuseableName", "Sorry. The name is invalid!"},
    {"eNoPassWord", "Password cannot be blank!"},
    {"eHaveName", "The user exists!"},
    {"eFastRegister", "Your registration is too frequent!"},
};
}  // namespace

ZhuCeUI::ZhuCeUI() : hint_({.size = 24}, 500) {
  background_.ignoreTouches();
  hint_.setText("Please enter a password with 6-16\nletters or numbers.");
  hint_.ignoreTouches();
  userName_.placeInWell(kWellX, kUserNameY);
  password1_.placeInWell(kWellX, kPassword1Y);
  password2_.placeInWell(kWellX, kPassword2Y);
  hint_.moveTo(kWellX, kHintY);
  returnBtn_.moveTo(kReturn);
  confirmBtn_.moveTo((background_.width() - confirmBtn_.width()) / 2, kConfirmY);
  add({background_, returnBtn_, userName_, password1_, password2_, hint_, confirmBtn_});
  moveTo((ApplicationConst::SCREEN_WIDTH - background_.width()) / 2, kTop);

  returnBtn_.onClick(this, "ClickZhuCeReturnBtn");
  confirmBtn_.onClick(this, &ZhuCeUI::clickConfirm);
  userName_.listen(InputField::kEnter, this, [this] { password1_.takeFocus(); });
  password1_.listen(InputField::kEnter, this, [this] { password2_.takeFocus(); });
  password2_.listen(InputField::kEnter, this, [this] {
    password2_.dropFocus();  // without the keyboard he sees the answer
    clickConfirm();
  });
}

// unanswered_ is left alone: the same registration typed again after reopening the form still
// counts as repeated.
void ZhuCeUI::initZhuCeInfo() {
  for (InputField* field : std::initializer_list<InputField*>{&userName_, &password1_, &password2_})
    field->setText({});
}

void ZhuCeUI::clickConfirm() {
  const QString name = StringHelper::trim(visibleName(userName_.text()));
  // Written back because the host later reads the name from this field and must get the one that
  // was registered.
  userName_.setText(name);
  const QString password = getPassword1();
  // The first true row decides the message, so emptiness stands before the length. Passwords of 6
  // and of 16 characters pass, 5 and 17 do not. The running request comes last; it keeps a second
  // press from replacing unanswered_.
  const std::pair<bool, QString> checks[] = {
      {name.isEmpty(), "Username cannot be null!"},
      {!StringHelper::checkStrLegal(name), "Username shall not contain inappropriate words!"},
      {password.isEmpty(), "Password cannot be blank!"},
      {password.size() < kShortestPassword || password.size() > kLongestPassword,
       "Password must be 6-16 characters!"},
      {password != password2_.text(), "The passwords don't match!"},
      {request_.isRunning(), "Registering..."},
  };
  for (const auto& [refused, message] : checks)
    if (refused) return PublicCommonUICollection::setCommonPromptMessage(message);

  const QString body = XmlWriter()
                           .open("ROOT")
                           .open("register")
                           .cdata("userName", name)
                           .plain("passWord", password)
                           .plain("sex", kMale)
                           .plain("email", {})
                           .take();
  // Stores the new body and compares the old one with it. On a first press unanswered_ is empty,
  // which gives false; after a lost connection the same entries give true, while another password
  // makes another body and false again.
  const bool isRepeated = std::exchange(unanswered_, body) == body;
  request_.post(
      ApplicationConst::SERVER_URL + "/web/member/SaveRegisterUserIOS.do", body,
      [this, isRepeated, wait = Waiting("Registering...")](const QByteArray& answer) {
        readAnswer(answer, isRepeated);
      },
      [this] { failed(); });
}

void ZhuCeUI::failed() {
  PublicCommonUICollection::setCommonPromptMessage("Please check your internet connection.");
}

void ZhuCeUI::readAnswer(const QByteArray& body, bool isRepeated) {
  const auto root = XmlNode::read(body);
  // unanswered_ stays, since an unreadable answer doesn't tell whether the account was made.
  if (!root) return failed();
  const QString result = root->attribute("loginSuccess");
  // Leaves before the clearing below, so a further press with the same entries is again taken as
  // repeated.
  if (result == "eHaveName" && isRepeated) return raise(kMaybeDone);
  unanswered_.clear();
  if (result == "success")
    raise("ZhuCeSuccess");
  else if (const auto refusal = kRefusals.find(result); refusal != kRefusals.end())
    PublicCommonUICollection::setCommonPromptMessage(refusal->second);
}
