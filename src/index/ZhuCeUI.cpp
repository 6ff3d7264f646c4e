/*
 * Collects a name and a password typed twice, checks them on the device and posts them to the web
 * server as XML. clickConfirm does the checks and sends the request, readAnswer turns the server's
 * answer into an event or a message, and failed covers a request or an answer that came to
 * nothing. A waiting message is put up after sending, and both ways out have to take it down. The
 * fields keep their text after success, so the owner can read the new account's name and password
 * from them.
 */
#include "index/ZhuCeUI.h"

#include <cmath>
#include <map>

#include "common/ApplicationConst.h"
#include "common/StringHelper.h"
#include "common/ui/BtnSoundHelper.h"
#include "platform/core/Xml.h"
#include "text/dlgform/PublicCommonUICollection.h"

namespace {
constexpr double kFieldWidth = 482;
constexpr double kFieldX = 120;
constexpr double kUserNameY = 168, kPassword1Y = 308, kHintY = 394,
                 kPassword2Y = 532;  // as the background has it
constexpr double kConfirmY = 650;
constexpr int kShortestPassword = 6, kLongestPassword = 16;
const QString kMale = "3";  // the screen offers no choice

// Keyed by the answer's "loginSuccess" attribute, for the values other than "success" that have a
// text to show.
const std::map<QString, QString> kRefusals = {
    {"eNoName", "Username cannot be null!"},
    {"eErroName", "Username shall not contain inappropriate words!"},
    {"eUnuseableName", "Sorry. The name is invalid!"},
    {"eNoPassWord", "Password cannot be blank!"},
    {"eHaveName", "The user exists!"},
    {"eFastRegister", "Your registration is too frequent!"},
};
}  // namespace

ZhuCeUI::ZhuCeUI()
    : userName_(kFieldWidth), password1_(kFieldWidth), password2_(kFieldWidth), hint_({.size = 26}, 500, 86) {
  background_.ignoreTouches();
  background_.moveTo(std::round((ApplicationConst::SCREEN_WIDTH - background_.width()) / 2), 0);
  userName_.moveTo(kFieldX, kUserNameY);
  password1_.moveTo(kFieldX, kPassword1Y);
  password2_.moveTo(kFieldX, kPassword2Y);
  hint_.setText("Please enter a password with 6-16\nletters or numbers.");
  hint_.moveTo(kFieldX - 10, kHintY);
  confirmBtn_.moveTo(std::round((ApplicationConst::SCREEN_WIDTH - confirmBtn_.width()) / 2), kConfirmY);
  for (Sprite* part : std::initializer_list<Sprite*>{&background_, &returnBtn_, &userName_, &password1_,
                                                     &hint_, &password2_, &confirmBtn_})
    add(*part);

  returnBtn_.listen(touch::kClick, this, [this] {
    BtnSoundHelper::playBtnSound();
    raise("ClickZhuCeReturnBtn");
  });
  confirmBtn_.listen(touch::kClick, this, &ZhuCeUI::clickConfirm);
  userName_.listen(InputField::kEnter, this, [this] { password1_.takeFocus(); });
  password1_.listen(InputField::kEnter, this, [this] { password2_.takeFocus(); });
  password2_.listen(InputField::kEnter, this, &ZhuCeUI::clickConfirm);
}

void ZhuCeUI::initZhuCeInfo() {
  // The fields outlive a visit to the screen, so they are emptied here, both passwords included.
  for (InputField* field : std::initializer_list<InputField*>{&userName_, &password1_, &password2_})
    field->setText({});
}

void ZhuCeUI::clickConfirm() {
  BtnSoundHelper::playBtnSound();
  const QString name = StringHelper::trim(userName_.text());
  // The trimmed name goes back into the field, so the player sees, and getUsername returns, the
  // same name that is sent.
  userName_.setText(name);
  const QString password = getPassword1();
  // The order decides the message, since the first check that applies ends the attempt. A blank
  // password is also too short, so the blank check has to stand before the length check. A
  // five-character password is refused for its length even when the second field differs too.
  const std::pair<bool, QString> checks[] = {
      {name.isEmpty(), "Username cannot be null!"},
      {!StringHelper::checkStrLegal(name), "Username shall not contain inappropriate words!"},
      {password.isEmpty(), "Password cannot be blank!"},
      {password.size() < kShortestPassword || password.size() > kLongestPassword,
       "Password must be 6-16 characters!"},
      {password != password2_.text(), "The passwords don't match!"},
      {request_.isRunning(), "Registering..."},
  };
  // A request still running is the last of the checks, so a second tap on the button cannot start
  // another registration beside the first.
  for (const auto& [refused, message] : checks)
    if (refused) return PublicCommonUICollection::setCommonPromptMessage(message);

  // The sex is fixed and the email goes out empty, as the screen has no field for either.
  const QString body = XmlWriter()
                           .open("ROOT")
                           .open("register")
                           .cdata("userName", name)
                           .plain("passWord", password)
                           .plain("sex", kMale)
                           .plain("email", {})
                           .take();
  request_.post(
      ApplicationConst::SERVER_URL + "/web/member/SaveRegisterUserIOS.do", body,
      [this](const QByteArray& answer) { readAnswer(answer); }, [this] { failed(); });
  PublicCommonUICollection::setCommonSystemMessage("Registering...");
}

void ZhuCeUI::failed() {
  PublicCommonUICollection::removeCommonSystemMessage();
  PublicCommonUICollection::setCommonPromptMessage("Please check your internet connection.");
}

void ZhuCeUI::readAnswer(const QByteArray& body) {
  const auto root = XmlNode::read(body);
  // An answer that is no XML is treated like a lost connection. failed takes the waiting message
  // down itself, which is why this return stands before the removal below.
  if (!root) return failed();
  PublicCommonUICollection::removeCommonSystemMessage();
  const QString result = root->attribute("loginSuccess");
  if (result == "success")
    raise("ZhuCeSuccess");
  else if (const auto refusal = kRefusals.find(result); refusal != kRefusals.end())
    PublicCommonUICollection::setCommonPromptMessage(refusal->second);
}
